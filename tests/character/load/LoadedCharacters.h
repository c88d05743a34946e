/*
 * Prepares a running client in which avatars can really be loaded from files. The constructor
 * enters the field, copies the sample world's bundles into the asset cache, loads the master
 * tables through them, and then swaps the avatar tables for small ones that match the names and
 * IDs used by the look. Tests derive from the fixture, queue characters in the loader and call
 * LoadEverything, or LoadHuman for the ready-made character. The loader works on the same master
 * and save data that the game's globals point to, so rows changed here are seen by both.
 */
#pragma once

#include "app/GlobalData.h"
#include "app/RunningGame.h"
#include "character/avatar/CharacterAvatarData.h"
#include "character/load/CharacterLoader.h"
#include "character/model/ModelObject.h"
#include "character/runtime/Character.h"
#include "character/runtime/CharacterManager.h"
#include "character/runtime/CharacterShadowManager.h"
#include "core/asset/AssetInfo.h"
#include "core/asset/AssetManager.h"
#include "core/const/ConfigTypes.h"
#include "core/const/EquipmentTypes.h"
#include "core/file/LocalFile.h"
#include "core/hash/MD5Hash.h"
#include "core/resource/ResourceManager.h"
#include "data/master/MasterDatas.h"
#include "data/master/avatar/MasterAvatarArmorData.h"
#include "data/master/avatar/MasterAvatarFaceData.h"
#include "data/master/avatar/MasterAvatarHairData.h"
#include "data/master/avatar/MasterAvatarWeaponData.h"
#include "data/player/SaveData.h"
#include "data/player/status/CharacterStatus.h"
#include "field/MapManager.h"

#include <filesystem>

namespace game {

// Runs the client with the sample world's files in its cache. Each avatar table (faces, hair, clothes, weapons)
// contains a single part, with ID 1.
class LoadedCharacters : public RunningGame {
protected:
    template <class Table>
    static auto& AddRow(Table& table, const char* modelName) {
        // The ID is the table's size after the row is added, so the first row of an emptied table
        // gets ID 1. On a table that still has 12 rows, it would get 13 and the look wouldn't find
        // it.
        auto& row = table->records.emplace_back();
        row.id = static_cast<std::int32_t>(table->records.size());
        row.modelName = modelName;
        row.textureName = "human_c";
        row.utilityTextureName = "human_u";
        return row;
    }

    LoadedCharacters() {
        EnterField();
        namespace fs = std::filesystem;
        // Names are relative to this folder, so a bundle in a subfolder keeps that subfolder in
        // its asset name and in the cache.
        const fs::path world = engine::Paths::GetData() + "/../world/assets/android/assets/2018";
        for (const auto& file : fs::recursive_directory_iterator(world))
            if (file.path().extension() == ResourceManager::AssetBundleExtension)
                Cache(file.path(), fs::relative(file.path(), world).string());
        GlobalData::LoadForTitle(true);
        GlobalData::LoadForCharacterCreate();
        // Loading takes several frames. The limit keeps a load that never finishes from hanging
        // the test run.
        for (int frame = 0; frame < 1000 && !GlobalData::IsReady(); ++frame)
            driver->Skip(1);

        // The rows from the sample world have to go before AddRow runs, because it derives IDs
        // from the table size. The list names the base class, as the tables have different types.
        for (MasterTableBase* table : std::initializer_list<MasterTableBase*>{
                 masters.masterAvatarFaceData, masters.masterAvatarHairData, masters.masterAvatarBackHairData,
                 masters.masterAvatarTopData, masters.masterAvatarBottomData, masters.masterAvatarHeadData,
                 masters.masterAvatarWeaponData})
            table->Unload();
        AddRow(masters.masterAvatarFaceData, "face_1");
        AddRow(masters.masterAvatarHairData, "hair_1");
        AddRow(masters.masterAvatarBackHairData, "backhair_1");
        AddRow(masters.masterAvatarTopData, "top_1").colorBit = 2;
        AddRow(masters.masterAvatarBottomData, "bottom_1").armorType = ArmorType::Bottom;
        AddRow(masters.masterAvatarHeadData, "hat_1").armorType = ArmorType::Helm;
        AddRow(masters.masterAvatarWeaponData, "sword_1");
        // Selects the rows added above. The hat and the sword have rows too, but the look doesn't
        // select them here.
        look->faceId = look->hairId = look->backHairId = look->topId = look->bottomId = 1;
        look->skinColor = {255, 220, 190, 255};
        saveData.SetCharacter(0, 10, "Mira", {}, std::make_shared<CharacterStatus>());
        saveData.SetCharacter(1, 11, "Rill", {}, std::make_shared<CharacterStatus>());
        // The same number as that of the first saved character, Mira.
        chara->SetNetworkId(10);
        chara->SetField();
    }

    // The file must be in the cache before it's hashed, as the hash is taken from the cached copy.
    // ASSERT_EQ needs a function that returns void, so it couldn't stand in the constructor
    // itself. If it fails, only this function returns, and the asset stays unregistered.
    static void Cache(const std::filesystem::path& file, const std::string& name) {
        const std::filesystem::path cached = AssetManager::GetCachePath() + name;
        std::filesystem::create_directories(cached.parent_path());
        // Throws if the target exists, so a name can be cached only once while the cache is kept.
        std::filesystem::copy_file(file, cached);
        AssetBytes bytes;
        ASSERT_EQ(LocalFile::Load(cached.string(), bytes), ResultCode::Success);
        const auto info = std::make_shared<AssetInfo>(name);
        AssetManager::SetAssetHash(*info, MD5Hash::GetHexHash(bytes));
        AssetManager::AddAssetInfo(info);
    }

    static std::shared_ptr<Character> MakeCharacter(CharacterType type) {
        return std::make_shared<Character>(engine::SceneObject::Create("Character"), type);
    }

    // Alternates loader updates with game frames until no load is running. A load that is still
    // running after 100 frames fails the test instead of blocking it.
    void LoadEverything() {
        for (int frame = 0; frame < 100 && loader.GetRunCount() > 0; ++frame) {
            loader.Update();
            driver->Skip(1);
        }
        ASSERT_EQ(loader.GetRunCount(), 0);
    }
    void LoadHuman() {
        loader.CreateCharacter(chara, std::make_shared<CharacterHumanAvatarData>(look), manager);
        LoadEverything();
        // A failed assertion in LoadEverything returns only from that function, so the result is
        // checked here again.
        ASSERT_TRUE(chara->modelObject);
    }

    // Returns the number of references to a file.
    static int CountUsers(const char* filename) {
        // Loading the file adds a reference of its own, which is subtracted from the count and
        // then given back. With two users, the count reads 3 and the result is 2.
        const auto file = ResourceManager::Load(filename);
        const int count = file->GetRefCount() - 1;
        ResourceManager::UnloadImmidiate(file);
        return count;
    }

    // These references are bound before the constructor's body runs, so the base class must
    // already have created the global data.
    MasterDatas& masters = *GlobalData::masterDatas;
    SaveData& saveData = *GlobalData::saveData;
    CharacterShadowManager shadows;
    CharacterManager manager;
    MapManager map;
    // Declared after the objects that it's constructed from, since members are initialized in the
    // order of their declaration.
    CharacterLoader loader{shadows, map, masters, saveData};
    std::shared_ptr<Character> chara = MakeCharacter(CharacterType::Player);
    std::shared_ptr<HumanAvatarData> look = std::make_shared<HumanAvatarData>();
};

} // namespace game
