/*
 * Checks where the battle camera stands and looks as targets, zoom, cut-ins, modes and the
 * previous camera change. Tests change a setting, then call Go, which runs one frame and returns
 * the posture of CameraBattle itself rather than that of the main camera. The hero at z 5 and the
 * enemy at z 15 are the starting targets, and both face +z, so the expected offsets can be read
 * straight from the axes.
 */
#include "battle/BattleMain.h"
#include "camera/CameraBattle.h"
#include "camera/CameraFixture.h"
#include "camera/script/CameraScript.h"
#include "core/const/ConfigTypes.h"
#include "field/FieldContext.h"

namespace game {
namespace {

using engine::Vector3;

class CameraBattleTest : public CameraFixture {
protected:
    // The base class and the members below are initialised before this body runs, so the manager
    // is ready and both characters exist.
    CameraBattleTest() { CameraManager::SetBattleCameraTarget(hero, enemy); }
    // One second lets the smoothing arrive within a single frame. Tests of the movement itself
    // pass 0.1.
    Vector3 Go(float seconds = 1) {
        Frame(seconds);
        return battle.Posture.Position;
    }
    Vector3 GetView() const { return Normalize(battle.Posture.LookAt - battle.Posture.Position); }

    CameraBattle& battle = CameraManager::GetCameraBattle();
    std::shared_ptr<Character> hero = AddCharacter({0, 0, 5}), enemy = AddCharacter({0, 0, 15});
};

TEST_F(CameraBattleTest, LooksOverTheShoulderAtTheTarget) {
    EXPECT_TRUE(CameraManager::IsBattleCamera());
    battle.SetOffsetLookAt({});
    // The camera is 1 to the right of the hero, 2 above and 6 behind: z is 5 - 6 = -1.
    ExpectPlace(Go(), {1, 2, -1});
    const Vector3 ahead = GetView();
    EXPECT_LT(ahead.x, 0);
    EXPECT_LT(ahead.y, 0);
    battle.MoveDistanceTarget(2);
    ExpectPlace(Go(), {1, 2, 1});
    battle.MoveDistanceTarget(2);
    ExpectPlace(Go(), {1, 2, 3});
    battle.SetDistRatio(3);
    ExpectPlace(Go(), {1, 4, 3});

    CameraManager::SetBattleCameraTarget(enemy, hero); // the camera moves gradually to the new target
    const Vector3 between = Go(0.1f);
    EXPECT_GT(between.z, 4);
    EXPECT_LT(between.z, 10);
    // From the enemy towards the hero, right and behind are reversed: x becomes -1 and z is 15 + 2
    // = 17.
    ExpectPlace(Go(), {-1, 4, 17});
    enemy->GetTransform().GetObject().DestroyImmediate();
    ExpectPlace(Go(), {-1, 4, 17});
}

TEST_F(CameraBattleTest, ReturnsToTargetAfterDrag) {
    Go();
    const Vector3 ahead = GetView();
    battle.SetIsDrag(true);
    battle.AddLookatOffset({0, 40, 0});
    Go();
    EXPECT_NEAR(std::acos(Dot(GetView(), ahead)), 0.5f, 0.2f);
    battle.SetIsDrag(false);
    Go();
    Go();
    ExpectPlace(GetView(), ahead);
}

TEST_F(CameraBattleTest, ShowsCutIns) {
    Go();
    AddBody(*enemy);
    enemy->GetTransform().SetLocalEulerAngles({0, 180, 0});
    battle.StartCutinForFixedBust(enemy, 3);
    const Vector3 head = enemy->GetHeadPosition();
    // The enemy now faces -z, so the camera is in front of it. A head height of 1.5 gives 1.5 *
    // 0.866 + 2 = 3.3 units along z.
    ExpectPlace(Go(), head + Vector3{-0.5f, 0.5f, -(head.y * 0.8660254f + 2)});
    ExpectPlace(battle.Posture.LookAt, head);
    enemy->isDead = true;
    EXPECT_GT(Length(Go() - head), 5);

    battle.StartCutinForFixed({10, 0, 0}, {10, 0, 10}, 2); // a fixed cut-in needs no character
    ExpectPlace(Go(), {11, 2, 0});
    // This second frame uses up the cut-in's 2 seconds, so the camera returns to the hero.
    EXPECT_LT(Go().x, 5);
    enemy->isDead = false;
    battle.StartCutinForRandom(enemy, 60);
    Go();
    ExpectPlace(battle.Posture.LookAt, head);
    battle.SetCutinTime(0.5f);
    EXPECT_GT(Length(Go() - head), 5);
}

TEST_F(CameraBattleTest, UsesCameraModeFromSettings) {
    for (const auto& [setting, mode] : {std::pair{BattleCameraType::Camera1, CameraBattle::CameraMode::Normal},
                                        {BattleCameraType::Fixed, CameraBattle::CameraMode::Fixed},
                                        {BattleCameraType::Camera2, CameraBattle::CameraMode::Free}}) {
        battle.Init(setting);
        EXPECT_EQ(battle.GetBattleCameraMode(), mode);
    }
    battle.InitCameraPosition(hero, {30, 200, 0});
    // The pitch of 30 is kept, but the yaw of 200 gives way to 0, the hero's own yaw.
    ExpectPlace(battle.GetNormalEulerAngle(), {30, 0, 0});
    battle.SetCameraPosition({90, 0, 0});
    ExpectPlace(Go(), {0, 7.4f, 5});
    battle.SetDistanceTarget(0);
    ExpectPlace(Go(), {0, 0.6f, 5});

    battle.ChangeBattleCameraMode();
    battle.encountPosition = {1, 0, 0};
    ExpectPlace(Go(), {1, 6, 8});
    FieldContext context;
    BattleMain main(context);
    main.encountPosition = {2, 0, 0};
    // The battle's encounter position now takes precedence over the camera's. This is a plain
    // pointer to a local, so frames may run only while main exists.
    battle.battle = &main;
    ExpectPlace(Go(), {2, 6, 8});
    battle.ChangeBattleCameraMode();
    EXPECT_EQ(battle.GetBattleCameraMode(), CameraBattle::CameraMode::Normal);
}

TEST_F(CameraBattleTest, MovesSmoothlyFromPreviousCamera) {
    const Vector3 own = Go();
    CameraManager::SetScriptCamera(false);
    CameraScript& script = CameraManager::GetCameraScript();
    script.SetPosition({20, 2, -1});
    script.SetLookAtPosition({20, 0, 5});
    script.SetFov(20);
    Frame();
    CameraManager::SetBattleCamera(true);
    const Vector3 first = Go(0.1f);
    // In 0.1 seconds the camera covers 0.3 of the way: x is 20 - 19 * 0.3 = 14.3, and the field of
    // view is 20 + 20 * 0.3 = 26.
    EXPECT_NEAR(first.x, 20 + (own.x - 20) * 0.3f, 0.01f);
    EXPECT_NEAR(battle.Posture.Fov, 26, 0.01f);
    for (int frame = 0; frame < 30; ++frame)
        Go(0.1f);
    ExpectPlace(Go(0.1f), own);
    // The comparison is exact, so the transition has to end at 40 and not just approach it.
    EXPECT_EQ(battle.Posture.Fov, 40);

    // In the next battle, the camera has no target until the player acts.
    CameraManager::SetScriptCamera(false);
    script.SetPosition({20, 2, -1});
    Frame();
    enemy->GetTransform().GetObject().DestroyImmediate();
    CameraManager::SetBattleCamera(true);
    ExpectPlace(Go(), {20, 2, -1});
    CameraManager::SetBattleCameraTarget(hero, AddCharacter({0, 0, 15}));
    ExpectPlace(Go(), own);
}

} // namespace
} // namespace game
