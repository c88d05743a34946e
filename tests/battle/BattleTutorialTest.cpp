/*
 * Plays the first lesson's battle as a player would, and checks that the tutorial accepts only the
 * input that it is teaching. Begin starts a battle and leaves it in the battle member, which the
 * other helpers read, so it must come first. The test escapes from one battle, restarts the game,
 * and then goes through the lesson: wrong taps, the taught skill, a cancelled skill, and finally
 * the choice of another target.
 */
#include "battle/BattleMain.h"
#include "battle/BattleTutorialContext.h"
#include "battle/ui/UIBattle.h"
#include "battle/ui/UIBattleControlPanel.h"
#include "battle/ui/UIBattleEscapePanel.h"
#include "battle/ui/UIBattleSkillPanel.h"
#include "battle/ui/UIBattleStatusOnHead.h"
#include "data/player/UserData.h"
#include "engine/input/KeyCode.h"
#include "field/FieldFixture.h"
#include "net/field/EventFrames.h"
#include "net/field/NetworkControllerForField.h"
#include "net/message/battle/BattleMessages.h"
#include "ui/panel/message/UIPopupMessageManager.h"
#include "ui/panel/wrap/UIWrapButton.h"
#include "world/tables/Ids.h"

#include <cmath>

namespace game {
namespace {

// Starts battle tutorials, and follows their steps.
class BattleTutorial : public FieldFixture {
protected:
    // The encounter's party and tutorial are set before the transition that starts the battle. The
    // battle is looked up anew each time, because the test restarts the game between two calls.
    void Begin(std::int32_t enemyParty, std::int32_t tutorial) {
        main->field->fieldContext.encountInfo.eventBattleId = enemyParty;
        main->field->fieldContext.encountInfo.tutorialId = tutorial;
        main->field->TransitionWalkStart();
        battle = main->field->sceneList.battle.get();
        Wait([&] { return battle->GetState() == BattleState::Normal; });
    }
    // Taps everything except the skill that is taught and the exit.
    void TapEverythingElse() {
        // Compared at the end: an unchanged revision shows that no tap has altered the bag, for
        // example by using an item.
        const std::uint32_t bag = main->field->fieldContext.userData->inventory.bag.GetRevision();
        const UIBase& skill = *GetControl().uiSkillPanel[0];
        // Keeps taps out of a square that reaches 90 units from the element's position in each
        // direction.
        const auto isNear = [](const UIBase& element, float x, float y) {
            return std::abs(x - static_cast<float>(element.getX())) < 90 &&
                   std::abs(y - static_cast<float>(element.getY())) < 90;
        };
        // The grid has 13 rows, from 20 to 692, and 15 columns, from 30 to 1262, so it covers the
        // whole screen of 1280 by 720.
        for (float y = 20; y < 720; y += 56)
            for (float x = 30; x < 1280; x += 88)
                if (!isNear(skill, x, y) && !isNear(*GetControl().uiEscapePanel, x, y))
                    TapAt(x, y);
        for (const char key : {'x', 'c', 'e', 'q', 'b', 'j'}) {
            driver->PressKey(static_cast<engine::KeyCode>(key));
            driver->Skip(10);
        }
        driver->Skip(30);
        EXPECT_EQ(battle->GetState(), BattleState::Normal);
        EXPECT_FALSE(battle->uiBattle->uiBattleStartButton->getSuspendFlag()) << "It has begun.";
        EXPECT_TRUE(IsOpen(0) && !IsOpen(1) && !IsOpen(2));
        EXPECT_EQ(main->field->fieldContext.userData->inventory.bag.GetRevision(), bag);
    }
    UIBattleControlPanel& GetControl() const { return *battle->uiBattle->uiControlPanel; }
    bool IsOpen(std::size_t panel) const { return GetControl().uiSkillPanel[panel]->getEnablePushFlag(); }
    void TapElement(const UIBase& element) {
        TapAt(static_cast<float>(element.getX()), static_cast<float>(element.getY()));
    }
    // Uses all available skills every 30 frames until the condition is met. Fails after 400 attempts.
    template <class Condition>
    void FightUntil(Condition condition) {
        for (int i = 0; i < 400 && !condition(); ++i) {
            for (std::size_t panel = 0; panel < 3; ++panel)
                if (IsOpen(panel))
                    TapElement(*GetControl().uiSkillPanel[panel]);
            driver->Skip(30);
        }
        // A failure here ends only this helper, not the test that calls it.
        ASSERT_TRUE(condition());
    }

    BattleMain* battle = nullptr;
};

TEST_F(BattleTutorial, AllowsOnlyTheNextStep) {
    Walk();
    main->field->MapChangeForEvent(122, {2, 0.1f, 21}, 0);
    Wait([&] { return main->field->fieldContext.saveData->fieldData.mapId == 122 && IsWalking(); });

    Begin(world::FirstLesson, 1);
    EXPECT_TRUE(!IsOpen(0) && !IsOpen(1) && !IsOpen(2));
    Wait([&] { return IsOpen(0); }); // the skill becomes available after its explanation
    const auto speaks = [&] { return main->field->fieldContext.uiPopupMessageManager->getNonSpeakerPopupMessage(); };
    Wait([&] { return !speaks(); });
    TapElement(*GetControl().uiEscapePanel);
    // The check inside runs at each poll, so praise is noticed at any moment until the player
    // walks again.
    Wait([&] {
        EXPECT_FALSE(speaks()) << "Nobody is praised for running away.";
        return IsWalking();
    });
    Quit();
    Start();
    Walk();

    main->field->fieldContext.saveData->autoBattleEnabled = true; // the tutorial must ignore auto-battle
    Begin(world::FirstLesson, 1);
    EXPECT_TRUE(!IsOpen(0) && !IsOpen(1) && !IsOpen(2));
    Wait([&] { return IsOpen(0); });
    TapEverythingElse();
    TapElement(*GetControl().uiSkillPanel[0]);
    // The tap leads to a selected target first and to the use of the skill later, so the test
    // waits for both in turn.
    Wait([&] { return GetControl().getSelectedTargetIndex() == 0; });
    const auto isUsed = [&] {
        return GetControl().uiSkillPanel[0]->getPanelStep() != UIBattleSkillPanel::SKILLPANEL_STEP::SELECTABLE;
    };
    Wait(isUsed);
    GameClock& time = *main->GetObject().GetComponent<GameClock>();
    // Stops the server's time too, so that it can't carry on with the skill while the test plays
    // its cancellation.
    time.SetEnabled(false);
    driver->Skip(5);
    battle->uiBattle->UsingSkillCutinEnd(); // simulates that the server has cancelled the skill
    Wait([&] { return IsOpen(0); });
    // Long enough for auto-battle, which was switched on above, to use the skill if the tutorial
    // let it.
    driver->Skip(300);
    EXPECT_TRUE(IsOpen(0)) << "Only the player uses it.";
    time.SetEnabled(true);

    // Uses the next skill until an enemy is defeated. Then another target must be selected, unless that was the last
    // enemy.
    const UIBattleStatusOnHead& last = *battle->uiBattle->uiEnemyStatusOnHead[2];
    FightUntil([&] { return GetControl().uiTargetPanelLock[2] || last.getSuspendFlag(); });
    time.SetEnabled(false); // pauses the server, so that no character acts
    // Lets the enemies in the first two places leave, as if the server had said so. Those already
    // gone are skipped, since they have no id to report. With one enemy left there is nothing to
    // select, so the lock must end. If the last enemy was the one defeated, the wait can end at
    // once.
    for (std::size_t place = 0; place < 2; ++place)
        if (const auto& enemy = GetControl().GetEnemies()[place]; !Character::IsNullOrDestroy(enemy)) {
            BattleLeavingEvent leaving;
            leaving.objectId = enemy->NetworkId();
            AddEvents(main->field->netField->battleReceiveBuffer, leaving);
        }
    Wait([&] { return !GetControl().uiTargetPanelLock[2]; });
}

} // namespace
} // namespace game
