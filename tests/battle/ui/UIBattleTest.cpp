/*
 * Operates the battle's screen in real battles against the sample server: by gamepad, by taps and
 * by dragging. Meet starts a battle against a given party and sets the battle member that the
 * helpers use. Where a situation is hard to reach by playing, the tests bring it about directly,
 * by changing a character or by adding an event to the buffer for the server's messages. They then
 * let some frames pass and look at what the screen shows.
 */
#include "battle/ActionData.h"
#include "battle/BattleFixture.h"
#include "battle/BattleMain.h"
#include "battle/BattleStatus.h"
#include "battle/ui/UIBattle.h"
#include "battle/ui/UIBattleControlPanel.h"
#include "battle/ui/UIBattleSkillPanel.h"
#include "battle/ui/UIBattleStatusOnHead.h"
#include "camera/CameraBattle.h"
#include "camera/CameraManager.h"
#include "character/runtime/CharacterBattleContext.h"
#include "core/const/ParameterEffectType.h"
#include "core/const/msgno/FieldMsgNo.h"
#include "data/player/SaveData.h"
#include "engine/graphics/Camera.h"
#include "field/FieldFixture.h"
#include "net/field/EventFrames.h"
#include "net/field/NetworkControllerForField.h"
#include "net/message/battle/BattleMessages.h"
#include "ui/panel/menu/UIMenuButton.h"
#include "ui/panel/wrap/UIWrapButton.h"
#include "world/tables/Ids.h"

#include <cmath>

namespace game {
namespace {

class UIBattleTest : public FieldFixture {
protected:
    void Meet(std::int32_t enemyParty) {
        Walk();
        main->field->fieldContext.encountInfo.eventBattleId = enemyParty;
        main->field->TransitionWalkStart();
        battle = main->field->sceneList.battle.get();
        Wait([&] { return battle->GetState() == BattleState::Normal; });
        // The battle's state is normal before its screen takes input, so the tests give it another
        // second at 60 frames.
        driver->Skip(60);
    }
    enum Button { Cross = 0, Square = 2, L1 = 4, R1 = 5 };
    void Push(Button button) {
        driver->PressKey(engine::GetJoystickKey(1, button));
        driver->Skip(10);
    }
    UIBattleControlPanel& GetControl() const { return *battle->uiBattle->uiControlPanel; }
    // Any step other than SELECTABLE counts, so a skill that is being cast is used just like one
    // that is over.
    bool IsUsed(std::size_t panel) const {
        return GetControl().uiSkillPanel[panel]->getPanelStep() != UIBattleSkillPanel::SKILLPANEL_STEP::SELECTABLE;
    }

    BattleMain* battle = nullptr;
};

TEST_F(UIBattleTest, CanBePlayedWithGamepad) {
    driver->PlugIn("Broadcom Bluetooth HID pad");
    Meet(4); // enemy party 4 has three enemies
    Push(R1);
    EXPECT_TRUE(battle->uiBattle->uiBattleStartButton->getSuspendFlag()); // the battle has started
    EXPECT_EQ(GetControl().getSelectedTargetIndex(), 0);
    // The selection goes round: L1 leads from the first target, 0, to the last of three, 2, and R1
    // leads from there back to 0.
    Push(L1);
    EXPECT_EQ(GetControl().getSelectedTargetIndex(), 2);
    Push(R1);
    EXPECT_EQ(GetControl().getSelectedTargetIndex(), 0);

    driver->Skip(30);
    Push(Square);
    EXPECT_TRUE(IsUsed(0));
    EXPECT_FALSE(GetControl().uiSkillPanel[1]->getEnablePushFlag()); // only one skill can be used at a time
    Push(Cross);
    EXPECT_TRUE(main->field->fieldContext.saveData->autoBattleEnabled);

    // Tapping a member in the party panel lists the member's active effects.
    BattleStatusEffectList& buffs = main->field->leaderCharacter->battleContext->battleStatus->buffStatus;
    // Removes what the battle may have added, so that the list shows just the one buff. Its 60'000
    // ms outlast the taps below.
    buffs.Clear();
    buffs.AddStatus(BattleStatusEffectRemoveType::Time, 1,
                    {.type = ParameterEffectType::AddAttack, .value1 = 5, .value2 = 60'000});
    TapAt(30, 64);
    driver->Skip(30);
    TapAt(64, 34);
    driver->Skip(30);
    EXPECT_TRUE(IsShown(FieldMsgNo{3703}));
    driver->PressKey(engine::KeyCode::Escape);
    driver->Skip(30);
    EXPECT_FALSE(IsShown(FieldMsgNo{3703}));
}

TEST_F(UIBattleTest, HidesAttackWarningOfDefeatedEnemy) {
    Meet(4);
    const std::shared_ptr<Character> enemy = battle->uiBattle->uiEnemyStatusOnHead.front()->getCharacter();
    battle->uiBattle->startPreparingAttack(*enemy);
    driver->Skip(20);
    EXPECT_TRUE(IsShown(FieldMsgNo::FIELD_MSG_BATTLE_PREPARE_ATTACK));
    // Only the hit points change, without any event about the defeat. The screen has to notice by
    // itself that the warning is out of date.
    enemy->hitPoint = 0;
    driver->Skip(20);
    EXPECT_FALSE(IsShown(FieldMsgNo::FIELD_MSG_BATTLE_PREPARE_ATTACK));
}

// A character that is stunned while escaping can't run away, but can continue the battle.
TEST_F(BattleFixture, PlayerCanFightOnAfterFailedEscape) {
    Meet();
    const engine::Vector2 escape{450, 655};
    for (int i = 0; i < 2; ++i) { // a second tap must make no difference
        TapAt(escape.x, escape.y);
        driver->Skip(30);
    }
    // The answer that the server gives when a sudden effect, such as a stun, interrupts the
    // escape. It goes through the same buffer as real events.
    ActionEvent prevented;
    prevented.actionResponse = ActionResponse::SuddenEffect;
    prevented.attackerId = battle->GetCurrentCharacterId();
    prevented.actionId = world::Escape;
    AddEvents(main->field->netField->battleReceiveBuffer, prevented);
    driver->Skip(60);
    const UIBattleControlPanel& control = *battle->uiBattle->uiControlPanel;
    // The start button must not come back, as the battle goes on, but the button for auto-battle
    // must be there again.
    EXPECT_TRUE(battle->uiBattle->uiBattleStartButton->getSuspendFlag());
    EXPECT_FALSE(control.uiAutoBattleEnabledButton->getSuspendFlag());
    UIBattleSkillPanel& skill = *control.uiSkillPanel[0];
    TapAt(static_cast<float>(skill.getX()), static_cast<float>(skill.getY()));
    driver->Skip(5);
    // Reaching the cast step shows that the failed escape no longer blocks other actions.
    EXPECT_EQ(skill.getPanelStep(), UIBattleSkillPanel::SKILLPANEL_STEP::CAST);
}

TEST_F(UIBattleTest, DraggingTurnsTheCamera) {
    Meet(4);
    const UIBase& skill = *GetControl().uiSkillPanel[0];
    TapAt(static_cast<float>(skill.getX()), static_cast<float>(skill.getY()));
    // The camera can be turned by dragging once the battle camera has taken over, which the use of
    // a skill brings about.
    Wait([&] { return IsUsed(0) && CameraManager::IsBattleCamera(); });
    const auto getHeading = [] { return engine::Camera::GetMain()->GetTransform().GetRotation().EulerAngles().y; };
    // Dragging anywhere turns the camera, also over an enemy.
    const UIBattleStatusOnHead& enemy = *battle->uiBattle->uiEnemyStatusOnHead.front();
    // Elements count their height from the top and the pointer counts from the bottom, so a y of
    // 200 becomes 520.
    const engine::Vector2 onEnemy{static_cast<float>(enemy.getX()), 720 - static_cast<float>(enemy.getY())};
    for (const engine::Vector2 from : {onEnemy, engine::Vector2{900, 100}}) {
        const float before = getHeading();
        const std::int32_t target = GetControl().getSelectedTargetIndex();
        driver->Press(from);
        // Moves 10 units in each of 20 frames, up to the 200 at which the pointer is released. One
        // single jump wouldn't resemble a drag.
        for (int i = 1; i <= 20; ++i) {
            driver->Move(from + engine::Vector2{static_cast<float>(i) * 10, 0});
            driver->Skip(1);
        }
        // Read before the release, so that only the drag itself is measured.
        const float now = getHeading();
        driver->Release(from + engine::Vector2{200, 0});
        driver->Skip(5);
        // The remainder gives the shorter way round the circle: from 350 to 10 degrees the
        // difference is -340, which becomes 20.
        EXPECT_GT(std::abs(std::remainder(now - before, 360.f)), 3);
        // A drag that begins on an enemy must not count as a tap that selects it.
        EXPECT_EQ(GetControl().getSelectedTargetIndex(), target);
    }
}

} // namespace
} // namespace game
