/*
 * Runs Lua text against the registered camera commands and checks what the script camera and
 * CameraManager make of it. The fixture prepares the Lua state and a battle with known places, Run
 * executes a chunk, and Go advances a frame and returns the resulting posture. Most positions in
 * the commands are relative to a reference point chosen by a mode number, and the last test checks
 * these points directly.
 */
#include "battle/BattleMain.h"
#include "camera/CameraBattle.h"
#include "camera/CameraField.h"
#include "camera/CameraFixture.h"
#include "camera/script/CameraScript.h"
#include "camera/script/CameraScriptCommands.h"
#include "camera/script/CameraScriptUtil.h"
#include "character/runtime/CharacterBattleContext.h"
#include "engine/assets/TextAsset.h"
#include "field/FieldContext.h"

namespace game {
namespace {

using engine::Vector3;

class CameraScriptCommandsTest : public CameraFixture {
protected:
    CameraScriptCommandsTest() {
        // The state has to exist before the package and the commands are added, and the commands
        // have to be registered before the first Run uses them.
        lua.Create();
        lua.LoadCoroutinePackage2();
        lua.SetRegister(CameraScriptCommands::Commands);
        // Ease type 0 makes changes run evenly, so half the duration gives half the change in the
        // tests.
        Run("CameraEnable() CameraSetEaseType(0)");
        battle.encountPosition = {10, 0, 0};
        battle.encountPlayerPosition = {10, 0, -6};
        CameraManager::GetCameraBattle().battle = &battle;
    }
    ~CameraScriptCommandsTest() override { lua.Destroy(); }
    void Run(std::string_view text) {
        const engine::TextAsset chunk({text.begin(), text.end()});
        lua.ExecuteString(&chunk);
    }
    // Returns a reference to the live posture, so a value that has to outlast the next frame must
    // be copied.
    const CameraPosture& Go(float seconds = 0.5f) {
        Frame(seconds);
        return CameraManager::GetCameraScript().Posture;
    }

    LuaScript lua;
    FieldContext context;
    BattleMain battle{context};
};

TEST_F(CameraScriptCommandsTest, ScriptsMoveTheCamera) {
    Run("CameraSetPosition(1000, 1, 2, 3) CameraSetLookAtPosition(1000, 1, 2, 8) CameraSetRoll(5)");
    ExpectPlace(Go().Position, {1, 2, 3});
    EXPECT_EQ(Go().Roll, 5);
    Run("CameraMoveBy(1, 1100, 0, 0, -3) CameraFovTo(1, 20)");
    // Mode 1100 starts from encountPosition, so the whole move is (10, 0, 0) + (0, 0, -3). Half of
    // it added to (1, 2, 3) gives (6, 2, 1.5).
    ExpectPlace(Go().Position, {6, 2, 1.5f});
    EXPECT_NEAR(Go(0).Fov, 30, 0.01f);
    EXPECT_TRUE(CameraManager::IsScriptCameraProcess());
    // Left-out arguments count as 0, so this is a move of no duration to the origin and takes
    // effect at once.
    Run("CameraMoveTo()");
    ExpectPlace(Go(0).Position, {});
    Run("CameraSetLookAtPosition(1000) CameraSetOrbit(1200, 0, 180, -4)");
    ExpectPlace(Go().Position, {0, 0, -4});
    Run("CameraClearMoveAnimation() CameraAddMoveAnimation(0, 1, 1, 1) CameraAddMoveAnimation(1, 3, 1, 1)"
        "CameraPlayMoveToAnimation()");
    // Halfway between the key (1, 1, 1) at 0 seconds and the key (3, 1, 1) at 1 second.
    ExpectPlace(Go().Position, {2, 1, 1});
    Run("CameraPlayShake(1, 0, 0, 0.5, 1, true, false)");
    const Vector3 still = Go(0.25f).Position;
    // A quarter of a cycle is the peak of the shake, 0.5 upwards. It shows in the position of
    // CameraManager, while the script camera's own posture stays still.
    ExpectPlace(CameraManager::GetCameraPosition(), still + Vector3{0, 0.5f, 0});
    Run("CameraStopShake()");
    Go();
    ExpectPlace(CameraManager::GetCameraPosition(), Go(0).Position);
}

TEST_F(CameraScriptCommandsTest, ScriptsCanWait) {
    Run("function main() CameraWait() CameraSetFov(12) end");
    lua.CP2_RegistCoroutine(0, "main");
    // CameraWait suspends the coroutine and hands its name to the caller, so the field of view is
    // set by the second resume.
    EXPECT_EQ(lua.CP2_ResumeCoroutine(0, {}), (std::vector<LuaValue>{true, 0.0, std::string("rCMD_CamWait")}));
    lua.CP2_ResumeCoroutine(0, {});
    EXPECT_EQ(Go().Fov, 12);
}

TEST_F(CameraScriptCommandsTest, PositionsAreRelativeToPresentCharacters) {
    const std::shared_ptr<Character> hero = AddCharacter({1, 0, 0}), enemy = AddCharacter({5, 0, 4});
    CameraManager::GetCameraField().SetCharacter(hero);
    // The pivot is the origin as long as the battle has no characters, although encountPosition is
    // already set.
    ExpectPlace(CameraScriptUtil::GetWorldPosition(CameraScriptUtil::CAMERA_BATTLE_PIVOT), {});
    battle.battleCharacters = {hero, enemy};
    battle.currentCharacter = hero;
    // Mode 1101 is the middle of the two encounter positions, (0 - 6) / 2 = -3 in depth, and 1102
    // is the middle of hero and enemy, ((1 + 5) / 2, 0, (0 + 4) / 2). Mode 1104 gives the origin
    // because the hero has no target yet.
    for (const auto& [mode, place] : {std::pair{1000, Vector3{}},
                                      {1001, {1, 0, 0}},
                                      {1100, {10, 0, 0}},
                                      {1101, {10, 0, -3}},
                                      {1102, {3, 0, 2}},
                                      {1103, {1, 0, 0}},
                                      {1104, {}}}) {
        SCOPED_TRACE(mode);
        ExpectPlace(CameraScriptUtil::GetWorldPosition(mode), place);
        EXPECT_EQ(CameraScriptUtil::GetWorldAngle(mode), engine::Vector2{});
    }
    hero->battleContext = std::make_unique<CharacterBattleContext>(*hero);
    hero->battleContext->mainTarget = enemy;
    ExpectPlace(CameraScriptUtil::GetWorldPosition(CameraScriptUtil::CAMERA_BATTLE_TARGET), {5, 0, 4});
    EXPECT_NEAR(CameraScriptUtil::GetWorldAngle(CameraScriptUtil::CAMERA_BATTLE_AXIS).y, 180, 0.01f);
    CameraManager::GetCameraField().SetCharacter(nullptr);
    ExpectPlace(CameraScriptUtil::GetWorldPosition(CameraScriptUtil::CAMERA_PLAYER), {});
}

} // namespace
} // namespace game
