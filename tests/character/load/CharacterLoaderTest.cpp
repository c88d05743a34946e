#include "app/GlobalData.h"
#include "app/ServedGame.h"
#include "app/const/ConfigTypes.h"
#include "app/const/EquipmentTypes.h"
#include "character/CharacterCustom.h"
#include "character/avatar/CharacterAvatarData.h"
#include "character/custom/HumanCustom.h"
#include "character/custom/HumanFacialAnimation.h"
#include "character/load/CharacterLoader.h"
#include "character/load/CharacterLoaderUtil.h"
#include "character/model/ModelObject.h"
#include "character/runtime/Character.h"
#include "character/runtime/CharacterManager.h"
#include "character/runtime/CharacterShadowManager.h"
#include "data/master/MasterDatas.h"
#include "data/master/avatar/MasterAvatarAccessoryData.h"
#include "data/master/avatar/MasterAvatarArmorData.h"
#include "data/master/avatar/MasterAvatarFaceData.h"
#include "data/master/avatar/MasterAvatarHairData.h"
#include "data/master/avatar/MasterAvatarWeaponData.h"
#include "engine/graphics/Camera.h"
#include "field/MapManager.h"

namespace game {
namespace {

// The sample world's players, weapons and models, as the server gives them.
class LoadedCharacters : public ServedGame {
protected:
    LoadedCharacters() {
        const std::string served = remote / "android/assets";
        std::filesystem::remove_all(served);
        std::filesystem::create_directory_symlink(engine::Paths::GetData() + "/../world/assets/android/assets", served);
        PassTitle();
        GlobalData::LoadForCharacterCreate();
        for (int frame = 0; frame < 1000 && !GlobalData::IsReady(); ++frame)
            driver->Frames(1);
    }
};

TEST_F(LoadedCharacters, Stand) {
    MasterDatas& masters = *GlobalData::masterDatas;
    const auto setRow = [](auto& table, const char* name) -> auto& {
        auto& row = table->records.emplace_back();
        row.id = 1;
        row.modelName = name;
        row.textureName = "human_c";
        row.utilityTextureName = "human_u";
        return row;
    };
    setRow(masters.masterAvatarFaceData, "face_1");
    setRow(masters.masterAvatarHairData, "hair_1");
    setRow(masters.masterAvatarBackHairData, "backhair_1");
    setRow(masters.masterAvatarTopData, "top_1");
    setRow(masters.masterAvatarBottomData, "bottom_1");
    setRow(masters.masterAvatarHeadData, "hat_1");

    CharacterShadowManager shadows;
    CharacterManager manager;
    MapManager map;
    CharacterLoader loader(shadows, map, masters, *GlobalData::saveData);
    auto chara = std::make_shared<Character>(engine::SceneObject::Create("Player"));
    auto look = std::make_shared<HumanAvatarData>();
    look->faceId = look->hairId = look->backHairId = look->topId = look->bottomId = look->headId = 1;
    look->skinColor = {255, 220, 190, 255};
    look->hairColor = look->backHairColor = {120, 60, 30, 255};
    loader.CreateCharacter(chara, std::make_shared<CharacterHumanAvatarData>(look), manager);
    int frames = 0;
    for (; frames < 1000 && loader.GetRunCount() > 0; ++frames) {
        driver->Frames(1);
        loader.Update();
    }
    std::printf("%d frames\n", frames);
    ASSERT_TRUE(chara->modelObject);
    auto& camera = engine::SceneObject::Create("Camera").AddComponent<engine::Camera>();
    camera.GetTransform().SetLocalPosition({0, 1, 3});
    camera.GetTransform().SetLocalEulerAngles({0, 180, 0});
    driver->Frames(3);
    driver->Picture("/work/tmp/load/player.png");
}

} // namespace
} // namespace game
