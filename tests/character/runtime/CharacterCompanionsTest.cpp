/*
 * Checks what goes along with a character in the running client: shadows, footprints, the touch
 * area, and its message and motion files. AddBundle writes asset files into the cache and
 * registers them, so the client can load them from there. Loading takes several frames, so the
 * tests call RunUntilTrue before they rely on a result. FindActive then counts or inspects objects
 * in the scene by name.
 */
#include "app/RunningGame.h"
#include "camera/CameraManager.h"
#include "character/animation/AnimationEventList.h"
#include "character/runtime/CharacterCommands.h"
#include "character/runtime/CharacterFixture.h"
#include "character/runtime/CharacterFootEffect.h"
#include "character/runtime/CharacterShadowManager.h"
#include "core/BuildBytes.h"
#include "core/asset/AssetInfo.h"
#include "core/asset/AssetManager.h"
#include "core/const/ConfigTypes.h"
#include "core/message/Message.h"
#include "core/resource/ResourceManager.h"
#include "engine/app/Time.h"
#include "engine/assets/AssetFixture.h"
#include "engine/graphics/Camera.h"
#include "engine/scene/SceneTree.h"
#include "field/MapManager.h"
#include "platform/effect/IEffect.h"

#include <filesystem>
#include <fstream>

namespace game {
namespace {

using engine::SceneObject;
using engine::Vector3;
using MotionState = CharacterMotionStateType;

// Runs the client with a few files in the device's cache.
class LivingCharacter : public RunningGame {
protected:
    LivingCharacter() {
        EnterField();
        // The entry repeats the last part of the bundle's name: "models/shadow/shadow" holds
        // "models/shadow/shadow/shadow.template". FindActive later looks for objects by that last
        // part.
        for (const std::string name : {"models/shadow/shadow", "effects/foot_soil_1", "effects/foot_footprint_1"})
            AddBundle(name, engine::MakeBundle({{name + "/" + name.substr(name.rfind('/') + 1) + ".template", "{}"}}));
        GlobalData::saveData->GetPlayer().id = 1;
        GlobalData::saveData->configData.SetShadowType(ShadowType::Circle);
    }
    ~LivingCharacter() override { characters.clear(); }

    static void AddBundle(const std::string& name, const std::vector<std::uint8_t>& bytes) {
        const std::string path = AssetManager::GetCachePath() + name + ResourceManager::AssetBundleExtension;
        std::filesystem::create_directories(std::filesystem::path(path).parent_path());
        // The temporary stream closes at the end of this statement, so the file is complete before
        // it's registered. The hash below is taken from the same bytes and so matches the file.
        std::ofstream(path, std::ios::binary)
            .write(reinterpret_cast<const char*>(bytes.data()), static_cast<std::streamsize>(bytes.size()));
        const auto info = std::make_shared<AssetInfo>(name + ResourceManager::AssetBundleExtension);
        AssetManager::SetAssetHash(*info, MD5Hash::GetHexHash(bytes));
        AssetManager::AddAssetInfo(info);
    }
    std::shared_ptr<Character> Add(CharacterType type, std::int32_t id, Vector3 position = {}) {
        const auto character = std::make_shared<Character>(SceneObject::Create("Character"), type);
        character->SetNetworkId(id);
        character->SetPosition(position);
        character->SetField();
        character->collisionMaskType = CharacterCollisionMaskType::None;
        characters.push_back(character);
        return character;
    }
    void Frame() {
        // The client's frame comes first, so that the characters are updated with the delta of
        // that frame.
        driver->Frames(1);
        for (const std::shared_ptr<Character>& character : characters)
            character->Update(engine::Time::GetDelta());
    }
    template <class Condition>
    void RunUntilTrue(Condition condition) {
        // Gives up after 1000 frames. ASSERT_TRUE then calls the condition once more, so a
        // condition with side effects, as in LeavesFootprints, has them at least twice. A failure
        // leaves this function, not the calling test.
        for (int i = 0; i < 1000 && !condition(); ++i)
            Frame();
        ASSERT_TRUE(condition());
    }
    void LoadGlobalData() {
        GlobalData::LoadForTitle(true);
        GlobalData::LoadForField();
        RunUntilTrue([] { return GlobalData::IsReady(); });
    }
    // Looks at root objects only and keeps their order, which lets the tests pick a shadow or
    // footprint by its index.
    static std::vector<SceneObject*> FindActive(std::string_view name) {
        std::vector<SceneObject*> found;
        for (const auto& root : engine::SceneTree::GetRoots())
            if (root->name == name && root->IsActive())
                found.push_back(root.get());
        return found;
    }

    std::vector<std::shared_ptr<Character>> characters;
};

TEST_F(LivingCharacter, AtMostTwentyShadowsAreShown) {
    LoadGlobalData();
    CharacterShadowManager shadows;
    for (int id = 1; id <= 21; ++id) {
        const auto character = Add(CharacterType::Person, id, {static_cast<float>(id), 0, 0});
        AddModel(*character, {"Hips"});
        shadows.AddOneLegCharacter(character);
        shadows.AddOneLegCharacter(character); // this character already has a shadow
    }
    shadows.Update();
    EXPECT_EQ(FindActive("shadow").size(), 20u);
    EXPECT_EQ(FindActive("shadow")[2]->GetTransform().GetPosition(), (Vector3{3, 0.02f, 0}));
    characters[2]->SetVisible(false);
    EXPECT_EQ(FindActive("shadow").size(), 19u);
    characters[2]->DestroyModel();
    EXPECT_FALSE(characters[2]->shadow);
    shadows.Update();
    // The freed shadow has gone to the 21st character, which had none so far. This takes an
    // Update: after SetVisible alone the count stayed at 19.
    EXPECT_EQ(FindActive("shadow")[2]->GetTransform().GetPosition().x, 21);
    ConfigData& config = GlobalData::saveData->configData; // the player can change the shadow type at any time
    config.SetShadowType(ShadowType::RealtimeLow);
    shadows.Update();
    EXPECT_TRUE(FindActive("shadow").empty());
    config.SetShadowType(ShadowType::Circle);
    shadows.Update();
    EXPECT_EQ(FindActive("shadow").size(), 20u);
}

TEST_F(LivingCharacter, ShadowFollowsFeetAndGround) {
    LoadGlobalData();
    CharacterShadowManager shadows;
    const auto character = Add(CharacterType::Person, 1);
    AddModel(*character, {"Hips", "LeftFoot", "RightFoot"}, ModelType::Default);
    shadows.AddTwoLegsCharacter(character);
    for (const auto& [stride, length] : {std::pair{0.2f, 1.f}, {0.8f, 1.6f}}) {
        // The left foot stays at z = 0, so moving the right foot sets the stride. Widening it from
        // 0.2 to 0.8 stretches the shadow from 1 to 1.6.
        character->modelObject->GetRightFootBone()->SetPosition({0, 1, stride});
        shadows.Update();
        EXPECT_NEAR(FindActive("shadow")[0]->GetTransform().GetLocalScale().z, length, 1e-4f);
    }
    character->groundNormal = Normalize(Vector3{0, 1, 1});
    shadows.Update();
    // The normalised (0, 1, 1) has z = 1 / sqrt(2) = 0.7071, so the shadow's up axis follows the
    // ground's normal.
    EXPECT_NEAR(FindActive("shadow")[0]->GetTransform().GetUp().z, 0.7071f, 1e-3f);
}

TEST_F(LivingCharacter, LeavesFootprints) {
    MapManager::GetInstance().ChangeMap(1, 12, *GlobalData::masterDatas);
    const auto player = Add(CharacterType::Player, 1);
    AddModel(*player);
    RunUntilTrue([] { return MapManager::GetInstance().CreateFootPrintEffect() != nullptr; });
    // Asking whether the effect is loaded also creates footprints, which would spoil the counts
    // below.
    for (SceneObject* trial : FindActive("foot_footprint_1"))
        trial->DestroyImmediate();
    player->footEffect->SetFootEffectEnabled(true);
    const auto count = [](const char* name) { return FindActive(name).size(); };
    player->footEffect->SetFootEffectTime(0.1f);
    player->footEffect->SetFootEffectPulseTime(0.4f);
    // Each pass moves the player by one unit and adds one footprint, as 0.45 s exceeds the pulse
    // of 0.4 s. Footprints stop at four and foot_soil_1 at two, so the fifth pass moves the first
    // footprint from z = 1 to z = 5.
    for (const std::size_t prints : {1, 2, 3, 4, 4}) {
        player->SetPosition(player->GetPosition() + Vector3{0, 0, 1});
        player->footEffect->UpdateFootEffect(0.45f);
        EXPECT_EQ(count("foot_footprint_1"), prints);
        EXPECT_EQ(count("foot_soil_1"), std::min<std::size_t>(prints, 2));
    }
    EXPECT_EQ(FindActive("foot_footprint_1")[0]->GetTransform().GetPosition().z, 5); // the first footprint is reused
    // The player hasn't moved, so the second footprint now lies at z = 5 too. One more would have
    // moved the third away from 3.
    player->footEffect->UpdateFootEffect(10);
    EXPECT_EQ(FindActive("foot_footprint_1")[2]->GetTransform().GetPosition().z, 3); // a long frame adds one footprint
    player->Destroy();
    driver->Frames(1);
    EXPECT_EQ(count("foot_footprint_1"), 0u);
}

TEST_F(LivingCharacter, TouchAreaCoversHeadAndHips) {
    const auto partner = Add(CharacterType::FollowingCharacter, 2, {0, -1, 5});
    AddModel(*partner, {"Hips", "Head"});
    CameraManager::SetFieldCamera(false);
    Frame();
    const engine::Camera& camera = CameraManager::GetCamera();
    const Vector3 right = camera.GetTransform().GetRight();
    // The partner stands at y = -1 and its bones are 1 and 2 higher, so heights 0 and 1 are those
    // of hips and head. Offsets along the camera's right axis shift the point sideways on the
    // screen; the edge lies between 0.28 and 0.34.
    for (const float height : {0.f, 1.f})
        for (const auto& [beside, hits] : {std::pair{0.f, true}, {-0.28f, true}, {0.28f, true}, {0.34f, false}}) {
            const Vector3 place = partner->GetPosition() + Vector3{0, 1 + height, 0} + right * beside;
            const Vector3 screen = camera.WorldToScreenPoint(place);
            EXPECT_EQ(partner->ContainsTouchArea({screen.x, screen.y}), hits) << height << ' ' << beside;
        }
}

TEST_F(LivingCharacter, LoadsItsOwnMessageFile) {
    const std::string path = GlobalData::saveData->GetLanguagePath("messages/", "npc/1.msg");
    const std::vector<std::uint8_t> table = BuildBytes([](ByteArrayOutputStream& out) {
        out.WriteInt(Message::Signature);
        out.WriteShort(Message::Version);
        out.WriteByte(1);
    });
    AddBundle(path, engine::MakeBundle({{"1.bytes", {table.begin(), table.end()}}})); // a truncated file
    const auto villager = Add(CharacterType::NonPlayer, 1);
    villager->LoadMessage(); // fails, as the file is truncated
    Frame();
    EXPECT_FALSE(villager->IsMessageReady());
    // Until now the villager had no script path. "npc/1" leads to the bundle above, whose table
    // breaks off early but still counts as loaded, with no messages.
    villager->SetScriptPath("npc/1");
    villager->LoadMessage();
    RunUntilTrue([&] { return villager->IsMessageReady(); });
    EXPECT_EQ(villager->message->GetMessageCount(), 0);
}

TEST_F(LivingCharacter, LoadsMotionFiles) {
    const std::string assets = engine::Paths::GetData() + "/../world/assets/android/assets/2018/animations/";
    const auto character = Add(CharacterType::Person, 1);
    AnimationSystem& animation = AddModel(*character).GetAnimation();
    for (const std::string file : {"common", "sword", "osk", "lute"}) {
        std::ifstream stream(assets + (file == "common" ? "walk" : "run") + ".vorel3d", std::ios::binary);
        // The common file is made from "walk" and the others from "run", so the clip found below
        // tells which kind was applied.
        AddBundle("pc/" + file, {std::istreambuf_iterator<char>(stream), {}});
    }
    EXPECT_TRUE(character->IsMotionReady()); // no motion was requested
    character->SetMotionPath("pc/");
    character->animationResource.LoadCommonMotion("pc/");
    // Ready means that no requested load is pending: true before the first request, false after
    // it. The tests wait for it before they apply a motion.
    EXPECT_FALSE(character->IsMotionReady());
    RunUntilTrue([&] { return character->IsMotionReady(); });
    character->ApplyCommonMotion();
    EXPECT_TRUE(animation.GetData("walk"));

    character->LoadBattleMotion(3, "sword");
    character->LoadBattleMotion(4, "axe"); // ignored, as the sword's motions are already requested
    EXPECT_EQ(character->weaponMotionCategoryName, "_sword");
    EXPECT_FALSE(character->IsMotionReady());
    RunUntilTrue([&] { return character->IsMotionReady(); });
    character->ApplyBattleMotion();
    EXPECT_TRUE(animation.GetData("run"));
    // Drops the battle motions alone: the category returns to 0, and the common "walk" stays.
    character->DestroyBattleMotion();
    EXPECT_EQ(character->weaponMotionCategoryType, 0);
    EXPECT_TRUE(animation.GetData("walk"));
}

} // namespace
} // namespace game
