/*
 * Creates a character for each row of the NPC and enemy tables with the data of the local server,
 * and checks that each gets a model, a name and, unless it is an enemy, its message. The character
 * manager makes the characters, the loader then builds their models over several frames, and only
 * when it has no more work are they switched on and checked. They stand in two rows that face the
 * camera, for optional pictures.
 */
#include "app/GlobalData.h"
#include "camera/CameraManager.h"
#include "character/load/CharacterLoader.h"
#include "character/model/ModelObject.h"
#include "character/runtime/Character.h"
#include "character/runtime/CharacterManager.h"
#include "character/runtime/CharacterShadowManager.h"
#include "data/master/MasterDatas.h"
#include "data/master/MasterEnemyData.h"
#include "data/master/map/MasterMapNpcData.h"
#include "data/player/SaveData.h"
#include "data/text/FieldMessageResource.h"
#include "engine/graphics/Camera.h"
#include "field/FieldResource.h"
#include "field/MapManager.h"
#include "world/SampleWorld.h"

#include <cstdlib>

namespace game {
namespace {

TEST_F(SampleWorld, NpcsHaveFacesAndVoices) {
    GlobalData::LoadForTitle(true);
    GlobalData::LoadForField();
    // The message resource is only looked at once the global data is ready, which the order of the
    // two conditions ensures.
    Wait([] { return GlobalData::IsReady() && GlobalData::messageResource->IsReady(); });
    Wait([] { return GlobalData::fieldResource->IsReady(); });
    GlobalData::messageResource->Apply();
    EnterField();

    const MasterDatas& tables = *GlobalData::masterDatas;
    // The loader works with these three objects, so they are declared before it and destroyed
    // after it.
    MapManager map;
    CharacterShadowManager shadows;
    CharacterManager manager;
    CharacterLoader loader(shadows, map, tables, *GlobalData::saveData);
    map.ChangeMap(122, 12, tables);
    Wait([&] { return map.IsReady(); });
    std::vector<std::shared_ptr<Character>> people;
    for (const MapNpcData& row : tables.masterMapNpcData->records) {
        // A row with 0.9 metres between neighbours, from x = -4 to the right: the second character
        // is at -3.1.
        const engine::Vector3 place{static_cast<float>(people.size()) * 0.9f - 4, 0.02f, -3};
        people.push_back(manager.AddFieldNPC(place, 180, row, tables, *GlobalData::messageResource));
        // Ends the test here because the next line dereferences the character.
        ASSERT_TRUE(people.back()) << row.npcId;
        loader.CreateCharacter(people.back(), people.back()->avatarData, manager);
    }
    EXPECT_FALSE(people.empty());
    for (const EnemyData& row : tables.masterEnemyData->records) {
        // The count goes on from the NPCs, and the offset makes up for them: after nine NPCs, the
        // first enemy is at 9 * 1.1 - 13.5 = -3.6. This row is 1.4 metres closer to the camera.
        const engine::Vector3 place{static_cast<float>(people.size()) * 1.1f - 13.5f, 0.02f, -4.4f};
        people.push_back(
            manager.AddFieldEnemy(place, 180, row.id, row.id, {}, false, tables, *GlobalData::messageResource));
        loader.CreateCharacter(people.back(), people.back()->avatarData, manager);
    }
    // The loader advances only when it is updated, so the condition does this itself each time it
    // is asked.
    Wait([&] {
        loader.Update();
        return loader.GetRunCount() == 0;
    });
    for (const auto& person : people) {
        person->SetActive(true);
        person->SetField();
        // Updates the character without letting time pass, before its state is checked.
        person->Update(0);
        EXPECT_TRUE(person->modelObject) << person->GetDisplayName();
        EXPECT_FALSE(person->GetDisplayName().empty()) << person->NetworkId();
        // Enemies are exempt as they have nothing to say.
        EXPECT_TRUE(person->IsEnemy() || person->IsMessageReady()) << person->GetDisplayName();
    }
    if (const char* folder = std::getenv("BRIGHTMERE_PICTURES")) {
        CameraManager::active = false;
        CameraManager::SetCullingMask(-1);
        engine::Transform& camera = CameraManager::GetCamera().GetTransform();
        CameraManager::GetCamera().fieldOfView = 40;
        camera.SetLocalEulerAngles({2, 0, 0});
        // Plays one second of animation. The characters belong to the manager of this test, so
        // they are updated by hand before each frame.
        for (int frame = 0; frame < 60; ++frame) {
            for (const auto& person : people)
                person->Update(1 / 60.f);
            driver->Frames(1);
        }
        // Two pictures from the left and the right take in the whole width of the rows.
        for (const float x : {-2.2f, 2.2f}) {
            camera.SetPosition({x, 1.3f, -8});
            driver->Frames(1);
            driver->Picture(folder + std::string(x < 0 ? "/people1.png" : "/people2.png"));
        }
    }
}

} // namespace
} // namespace game
