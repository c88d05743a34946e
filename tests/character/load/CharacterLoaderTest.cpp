/*
 * Drives a character loader from request to finished model and checks what the character wears,
 * which files stay in use and what happens when a load is interrupted. CreateCharacter and the
 * CreateHuman..., CreateWeapon calls make a request; loader.Update() and driver->Frames(1) advance
 * it step by step, while LoadEverything() and LoadHuman() carry it through to a result. The inputs
 * are shared state: rows in masters, the appearance in look and the settings in saveData, some of
 * them changed on purpose between two requests. CountUsers(file) shows whether models, running
 * loads and the cache have given a file back.
 */
#include "character/custom/HumanCustom.h"
#include "character/load/LoadedCharacters.h"
#include "character/runtime/CharacterRideController.h"
#include "data/master/MasterEnemyData.h"
#include "data/master/avatar/MasterAvatarAccessoryData.h"
#include "data/master/avatar/MasterAvatarEffectData.h"
#include "data/master/avatar/MasterAvatarEquipData.h"
#include "data/master/avatar/MasterAvatarRideData.h"
#include "data/master/avatar/MasterColorPaletteData.h"
#include "data/master/avatar/MasterCoordinateData.h"
#include "data/master/ride/MasterRideCoordinateData.h"
#include "data/player/CharacterCustom.h"

namespace game {
namespace {

using Part = BodyPartsType;
using Color32 = engine::Color32;

// The monster and mount tests load this same file through the model path "pc/top_1", so its user
// count covers them as well.
constexpr const char* kTopFile = "models/pc/top_1";

TEST_F(LoadedCharacters, WearThePartsOfTheirAppearance) {
    masters.masterAvatarTopData->records[0].heightOffset = 0.05f;
    look->topSubColors[0] = {1, 2, 3, 255};
    LoadHuman();
    const ModelObject& model = *chara->modelObject;
    // Goes through every part, not just the worn ones, so that a shape appearing on a part nobody
    // asked for fails too. The printed index tells which part it was.
    for (int i = 0; i < static_cast<int>(Part::Max); ++i) {
        const auto part = static_cast<Part>(i);
        const bool isWorn = part == Part::Face || part == Part::Hair || part == Part::BackHair || part == Part::Top ||
                            part == Part::Bottom;
        EXPECT_EQ(model.GetShapeByBodyParts(part) != nullptr, isWorn) << i;
    }
    EXPECT_EQ(Color32(model.humanModelCustom->GetSubColor(Part::Top, 0)), look->topSubColors[0]);
    EXPECT_EQ(Color32(model.humanModelCustom->GetSkinColor()), look->skinColor);
    EXPECT_EQ(model.humanModelCustom->GetColorByIndex(Part::Hair, 0).r, 0.5f);
    // The top's offset from its master row is added to the model's own height offset and doesn't
    // replace it.
    EXPECT_FLOAT_EQ(model.GetTransform().GetLocalPosition().y, model.GetHeightOffset() + 0.05f);
    EXPECT_EQ(model.GetTransform().GetParent(), &chara->GetTransform());
    EXPECT_TRUE(model.humanFacialAnimation);

    EXPECT_EQ(CountUsers(kTopFile), 2); // used by the model and the cache
    // The two users are released separately: DestroyModel() gives up the model's use, ClearCache()
    // the cache's. With either call left out, the counts below wouldn't reach zero.
    chara->DestroyModel();
    loader.ClearCache();
    for (const char* file : {kTopFile, "models/pc/human_c", "models/pc/human_u", "models/pc/face_1"})
        EXPECT_EQ(CountUsers(file), 0) << file;
}

TEST_F(LoadedCharacters, ReleaseFilesWhenLoadingIsStopped) {
    const auto avatarData = std::make_shared<CharacterHumanAvatarData>(look);
    loader.CreateCharacter(chara, avatarData, manager);
    loader.Update();
    EXPECT_EQ(CountUsers(kTopFile), 1);
    // The load is unfinished here. StopAll() has to give back the files it already holds, without
    // help from ClearCache().
    loader.StopAll();
    EXPECT_EQ(CountUsers(kTopFile), 0);

    loader.CreateCharacter(chara, avatarData, manager);
    loader.Update();
    // This time nobody stops the loader. The next Update() has to notice that the character is
    // gone, end the run and release its files, without creating a model.
    chara->Destroy();
    loader.Update();
    EXPECT_EQ(loader.GetRunCount(), 0);
    EXPECT_EQ(CountUsers(kTopFile), 0);
    EXPECT_FALSE(chara->modelObject);
}

TEST_F(LoadedCharacters, UseAppearanceChangedDuringLoading) {
    loader.CreateCharacter(chara, std::make_shared<CharacterHumanAvatarData>(look), manager);
    // Three steps bring the load under way without finishing it, so the changes to look below
    // arrive in the middle.
    for (int i = 0; i < 3; ++i) {
        loader.Update();
        driver->Frames(1);
    }
    // The avatar data was built from look, so the running load sees these new IDs: a helm is
    // added, and ID 0 takes the bottom away.
    look->headId = 1;
    look->bottomId = 0;
    LoadEverything();
    EXPECT_TRUE(chara->modelObject->GetShapeByBodyParts(Part::Head));
    EXPECT_FALSE(chara->modelObject->GetShapeByBodyParts(Part::Bottom));
    // Zero users means that not even the cache keeps the file of the dropped bottom.
    EXPECT_EQ(CountUsers("models/pc/bottom_1"), 0);
}

TEST_F(LoadedCharacters, LoadFilesInSequenceForOtherPlayers) {
    chara->characterType = CharacterType::Person;
    loader.CreateCharacter(chara, std::make_shared<CharacterHumanAvatarData>(look), manager);
    // After one update a character of type Person has a user for its face but none for its top. In
    // ReleaseFilesWhenLoadingIsStopped, one update was enough for the top to be in use.
    loader.Update();
    EXPECT_EQ(CountUsers("models/pc/face_1"), 1);
    EXPECT_EQ(CountUsers(kTopFile), 0);
    LoadEverything();
    EXPECT_TRUE(chara->modelObject);
}

TEST_F(LoadedCharacters, CanChangeSinglePartsForPreview) {
    LoadHuman();
    HumanCustom& custom = *chara->modelObject->humanModelCustom;

    loader.CreateHumanArmorForEquipMenu(chara, 99, Part::Top, {}); // no such item
    loader.CreateHumanArmorForEquipMenu(chara, 1, Part::Head, {});
    LoadEverything();
    EXPECT_TRUE(chara->modelObject->GetShapeByBodyParts(Part::Head));
    // The preview writes the new helm into look, while the request for the missing item 99 leaves
    // topId at 1.
    EXPECT_EQ(look->headId, 1);
    EXPECT_EQ(look->topId, 1);
    // Equipping a helm disables the fixed hair colour, unless its type is HalfHelm.
    EXPECT_EQ(custom.GetColorByIndex(Part::Hair, 0), CharacterCustom::ColorsDefaultColor);

    // ID 0 takes the part off at once. No run is started, so the shape is already gone without
    // LoadEverything().
    loader.CreateHumanArmorForEquipMenu(chara, 0, Part::Head, {});
    EXPECT_EQ(loader.GetRunCount(), 0);
    EXPECT_FALSE(chara->modelObject->GetShapeByBodyParts(Part::Head));

    // The colour is found in two steps: the top's row lists palette ID 5, and the palette row 5
    // holds {9, 8, 7}. Sub colour 0 therefore becomes {9, 8, 7}, while sub colour 1 has no ID in
    // the list and gets the default colour.
    masters.masterColorPaletteData->records = {{{5}, {9, 8, 7, 255}}};
    masters.masterAvatarTopData->records[0].subColorIds = {5};
    EXPECT_TRUE(loader.CreateHumanArmorForCutscene(chara, 1, Part::Top));
    // For a cutscene, ID 0 returns false, and the colours requested by the call before it still
    // arrive.
    EXPECT_FALSE(loader.CreateHumanArmorForCutscene(chara, 0, Part::Top));
    LoadEverything();
    EXPECT_EQ(Color32(custom.GetSubColor(Part::Top, 0)), (Color32{9, 8, 7, 255}));
    EXPECT_EQ(custom.GetSubColor(Part::Top, 1), CharacterCustom::ColorsDefaultColor);
}

TEST_F(LoadedCharacters, KeepHelmHairShapeWhenOtherPartsChange) {
    masters.masterAvatarHeadData->records[0].flags = static_cast<int>(AvatarArmorFlag::HairHelmFit);
    LoadHuman();
    // Finishes pending loads first, then reads the weight of the hair's helm morph: 0 is the free
    // shape, 100 the one pressed down by a helm. The hair is looked up anew on each call because
    // the steps below may replace it.
    const auto getFit = [&] {
        LoadEverything();
        constexpr std::string_view fit[] = {"Hair_Cus_HelmFit"};
        return chara->modelObject->humanModelCustom->GetMorphTargets(Part::Hair, fit)[0].GetWeight();
    };
    EXPECT_EQ(getFit(), 0);
    loader.CreateHumanArmorForEquipMenu(chara, 1, Part::Head, {});
    EXPECT_EQ(getFit(), 100);
    loader.CreateHumanArmorForEquipMenu(chara, 1, Part::Bottom, {});
    EXPECT_EQ(getFit(), 100);
    // The hair itself is replaced here while the helm stays on, so the weight has to be applied to
    // the new hair too.
    loader.CreateHumanHairForEquipMenu(chara, 1, Part::Hair);
    EXPECT_EQ(getFit(), 100);
    loader.CreateHumanArmorForEquipMenu(chara, 0, Part::Head, {});
    EXPECT_EQ(getFit(), 0);

    // A top with a hood changes the shape of the hair like a helm.
    masters.masterAvatarTopData->records[0].flags = static_cast<int>(AvatarArmorFlag::HairHelmFit);
    // From here on the top and the helm both carry the flag. Taking off the helm must leave the
    // weight at 100 because the top still asks for it; it drops to 0 only when the top goes as
    // well.
    loader.CreateHumanArmorForEquipMenu(chara, 1, Part::Top, {});
    loader.CreateHumanArmorForEquipMenu(chara, 1, Part::Head, {});
    EXPECT_EQ(getFit(), 100);
    loader.CreateHumanArmorForEquipMenu(chara, 0, Part::Head, {});
    EXPECT_EQ(getFit(), 100);
    loader.CreateHumanArmorForEquipMenu(chara, 0, Part::Top, {});
    EXPECT_EQ(getFit(), 0);
}

TEST_F(LoadedCharacters, WearTheLastRequestedPart) {
    LoadHuman();
    loader.CreateHumanArmorForEquipMenu(chara, 1, Part::Head, {});
    loader.Update();
    loader.CreateHumanArmorForEquipMenu(chara, 0, Part::Head, {}); // removes the helm while it is still loading
    // If the helm's load were still allowed to finish, it would put the helm back on here, after
    // its removal.
    LoadEverything();
    EXPECT_FALSE(chara->modelObject->GetShapeByBodyParts(Part::Head));

    AvatarWeaponInfo sword;
    sword.id = 1;
    // Requests replace each other per slot. The empty weapon info for slot 0 overrides the sword
    // ordered there first, but leaves the same sword in slot 1 alone.
    loader.CreateWeaponForEquipMenu(chara, 0, sword);
    loader.CreateWeaponForEquipMenu(chara, 1, sword);
    loader.CreateWeaponForEquipMenu(chara, 0, {});
    LoadEverything();
    EXPECT_FALSE(chara->modelObject->HasWeapon(0));
    EXPECT_TRUE(chara->modelObject->HasWeapon(1));
}

TEST_F(LoadedCharacters, LoadTheirWeapons) {
    AvatarEquipData back, belt;
    back.id = 1;
    back.equipmentBoneType = EquipmentBoneType::Spine1;
    belt.id = 2;
    belt.equipmentBoneType = EquipmentBoneType::Hips;
    masters.masterAvatarEquipData->records = {back, belt};
    AvatarWeaponData& sword = masters.masterAvatarWeaponData->records[0];
    // Both hands carry the same weapon row, so the slot decides which sheath counts: slot 0 takes
    // sheatheId 1, which is back on Spine1, and slot 1 takes subSheatheId 2, which is belt on
    // Hips.
    sword.sheatheId = 1;
    sword.subSheatheId = 2;
    AvatarAttachmentEffectData effects;
    effects.id = 1;
    effects.elems.resize(1);
    effects.elems[0].effectName = "sparkle";
    masters.masterAvatarWeaponEffectData->records = {effects};

    look->mainWeapon.id = look->subWeapon.id = 1;
    look->mainWeapon.scale = look->subWeapon.scale = engine::Vector3::One();
    // Requests the main weapon on its own, apart from the character's model. The test uses it once
    // before the model exists and once after.
    const auto order = [&] {
        loader.CreateWeapon(chara, 0, ModelWeaponData::AttachType::FieldSheathe, look->mainWeapon);
    };
    order();
    EXPECT_EQ(loader.GetRunCount(), 0); // the weapon doesn't occupy a loader while waiting for the model
    LoadHuman();
    ModelObject& model = *chara->modelObject;
    ASSERT_TRUE(model.HasWeapon(0) && model.HasWeapon(1));
    EXPECT_EQ(model.GetWeapon(0).parent.Get(), model.GetSpine1Bone());
    EXPECT_EQ(model.GetWeapon(1).parent.Get(), model.GetHipsBone());
    EXPECT_EQ(CountUsers("effects/sparkle"), 3); // used by both weapons and the cache

    // This setting only affects the player's own characters.
    saveData.configData.SetWeaponAvatarVisibleType(VisibleWeaponType::VisiblePartner);
    // The character is loaded anew so that its weapons are decided under the changed setting.
    chara->DestroyModel();
    LoadHuman();
    EXPECT_FALSE(chara->modelObject->HasWeapon(0));
    EXPECT_FALSE(chara->IsWeaponVisible());
    // Of the three users only the cache is left, so neither slot holds a weapon with this effect.
    EXPECT_EQ(CountUsers("effects/sparkle"), 1);

    // The order is set before the weapon exists, so the weapon has to take it over from the model
    // when it is attached. StopModels() in between must not cancel the weapon's request.
    chara->modelObject->SetOrderInLayer(3);
    order();
    loader.StopModels();
    LoadEverything();
    ASSERT_TRUE(chara->modelObject->HasWeapon(0));
    EXPECT_EQ(chara->modelObject->GetWeapon(0).model->GetOrderInLayer(), 3);
}

TEST_F(LoadedCharacters, HideHeadAccessoriesBySetting) {
    AddRow(masters.masterAvatarAccessoryData, "sword_1");
    look->headAccessory.id = look->accessories[2].id = 1;
    // Rebuilds the model so that the current settings apply. It also checks on every call that the
    // ordinary accessory in slot 2 stays visible, since the setting concerns head accessories
    // alone.
    const auto isHatVisible = [&] {
        chara->DestroyModel();
        LoadHuman();
        EXPECT_TRUE(chara->modelObject->GetAccessory(2).model->IsVisible());
        return chara->modelObject->GetHeadAccessory().model->IsVisible();
    };
    saveData.configData.SetHeadAvatarVisibleType(VisibleHeadAccessoryType::Invisible);
    EXPECT_TRUE(isHatVisible()); // the setting only hides hats of party members
    // The setting is unchanged; only the membership of ID 10, which is chara's, makes the hat
    // disappear.
    saveData.AddPartyMemberId(10);
    EXPECT_FALSE(isHatVisible());
    saveData.configData.SetHeadAvatarVisibleType(VisibleHeadAccessoryType::VisiblePlayer);
    EXPECT_TRUE(isHatVisible());
}

TEST_F(LoadedCharacters, LoadMonsterModels) {
    CoordinateData coordinate;
    coordinate.id = 7;
    coordinate.modelPath = "pc/top_1";
    coordinate.texturePath = "pc/human_c";
    coordinate.positionOffset = {0, 0.5f, 0};
    masters.masterCoordinateData->records = {coordinate};
    EnemyData wolf;
    wolf.avatarId = 7;
    // The scale is given in percent, and equal limits leave a single possible result: 110 becomes
    // 1.1.
    wolf.scaleMin = wolf.scaleMax = 110;
    const auto enemy = MakeCharacter(CharacterType::Enemy);
    const auto avatarData = std::make_shared<CharacterEnemyAvatarData>(wolf, std::vector<std::int32_t>(), masters);
    loader.CreateCharacter(enemy, avatarData, manager);
    loader.Update();
    loader.StopAll();
    EXPECT_EQ(CountUsers(kTopFile), 0);

    loader.CreateCharacter(enemy, avatarData, manager);
    LoadEverything();
    ASSERT_TRUE(enemy->modelObject);
    EXPECT_FLOAT_EQ(enemy->GetScale(), 1.1f);
    EXPECT_EQ(enemy->modelObject->GetTransform().GetLocalPosition(), coordinate.positionOffset);
    // The motion path is built from the coordinate's model path: "pc/top_1" gives
    // "animations/pc/top_1/".
    EXPECT_EQ(enemy->motionPath, "animations/pc/top_1/");
    EXPECT_TRUE(loader.enemyCache.Get(kTopFile));

    // If a character's model can't be loaded, it isn't requested again.
    const auto ghost = MakeCharacter(CharacterType::Enemy), stranger = MakeCharacter(CharacterType::Enemy);
    // avatarData was made before this change, yet the load follows the row's new path. That is why
    // the same object can be reused for a failing load.
    masters.masterCoordinateData->records[0].modelPath = "pc/nothing";
    loader.CreateCharacter(ghost, avatarData, manager);
    LoadEverything();
    EXPECT_FALSE(ghost->modelObject);
    EXPECT_FALSE(ghost->useModelObject);
    // Without a coordinate row there is nothing to load, so the request is given up at once and no
    // run starts. The ghost above had a row and failed only during its load.
    masters.masterCoordinateData->records.clear();
    loader.CreateCharacter(stranger, avatarData, manager);
    EXPECT_EQ(loader.GetRunCount(), 0);
    EXPECT_FALSE(stranger->useModelObject);
}

TEST_F(LoadedCharacters, LoadTheirMounts) {
    AvatarRideData row;
    row.id = 4;
    row.modelPath = "pc/top_1";
    row.texturePath = "pc/human_c";
    row.rideCoordId = 5;
    masters.masterAvatarRideData->records = {row};
    RideCoordinateData seat;
    seat.id = 5;
    seat.seats[0].boneType = EquipmentBoneType::Hips;
    masters.masterRideCoordinateData->records = {seat};

    const auto mount = MakeCharacter(CharacterType::Pet);
    // These IDs tie the pair together: the mount has network ID 20, which sitDown uses as
    // objectId, and names character 10 as its parent.
    mount->SetNetworkId(20);
    mount->parentCharacterId = 10;
    mount->useModelObject = false;
    mount->avatarData = std::make_shared<CharacterRideAvatarData>(row);
    manager.characters = {chara, mount};
    chara->rideController = std::make_unique<CharacterRideController>(*chara);
    CharacterRideController& ride = *chara->rideController;
    ride.mainRider = ride.mainSeat = true;
    // Starts a ride from scratch with a new RideAvatar. Its rideCoordData points into the master
    // records, so they must not be replaced while the ride lasts.
    const auto sitDown = [&] {
        ride.avatar = std::make_shared<RideAvatar>();
        ride.avatar->objectId = 20;
        ride.avatar->rideCoordData = &masters.masterRideCoordinateData->records[0];
        ride.AttachRide(mount, *masters.animPlayableList);
        ride.SetRiding(true);
    };

    sitDown();
    LoadHuman(); // also loads the mount
    EXPECT_TRUE(mount->modelObject);
    driver->Frames(1);
    EXPECT_TRUE(chara->IsRiding());

    mount->DestroyModel();
    mount->useModelObject = true;
    sitDown();
    // SetRiding(true) isn't enough while the mount has no model. Riding starts once the mount is
    // loaded and a frame has passed.
    EXPECT_FALSE(chara->IsRiding());
    loader.CreateCharacter(mount, mount->avatarData, manager);
    LoadEverything();
    // The flag is cleared when the load is done, as it is after a failed load, so the mount isn't
    // requested again.
    EXPECT_FALSE(mount->useModelObject);
    driver->Frames(1);
    EXPECT_TRUE(chara->IsRiding());

    chara->DestroyModel();
    mount->DestroyModel();
    sitDown();
    loader.CreateCharacter(chara, chara->avatarData, manager);
    // The limit of 100 steps keeps the test from hanging if the mount never becomes inactive.
    for (int i = 0; i < 100 && mount->isActive; ++i) { // until the mount is loading, too, and therefore hidden
        loader.Update();
        driver->Frames(1);
    }
    loader.StopAll();
    loader.ClearCache();
    // The rider's top and the mount's model are the same file, so zero means that both interrupted
    // loads have let go of it.
    EXPECT_EQ(CountUsers(kTopFile), 0);
}

TEST_F(LoadedCharacters, LoadObjectsAndEffects) {
    const auto lamp = MakeCharacter(CharacterType::Gimmick);
    loader.CreateCharacter(lamp, std::make_shared<CharacterGimmickAvatarData>(3, "sparkle", ModelCategory::Effect),
                           manager);
    LoadEverything();
    ASSERT_TRUE(lamp->modelObject);
    EXPECT_EQ(lamp->motionPath, "animations/gimmick/sparkle/");

    // Plain avatar data names no model, so no run starts, but the character still takes the data
    // over, with ID -1.
    loader.CreateCharacter(lamp, std::make_shared<ICharacterAvatarData>(), manager);
    EXPECT_EQ(loader.GetRunCount(), 0);
    EXPECT_EQ(lamp->avatarData->GetId(), -1);
}

} // namespace
} // namespace game
