#include "battle/BattleMain.h"
#include "battle/BattleTutorialContext.h"
#include "battle/ui/UIBattle.h"
#include "battle/ui/UIBattleControlPanel.h"
#include "battle/ui/UIBattleEscapePanel.h"
#include "battle/ui/UIBattleSkillPanel.h"
#include "battle/ui/UIBattleStatusOnHead.h"
#include "field/PlayedField.h"
#include "ui/panel/message/UIPopupMessageManager.h"
#include "world/tables/Ids.h"

namespace game {
namespace {

// Somebody has asked for a lesson, and does what it says.
class BattleTutorial : public PlayedField {
protected:
    void Begin(std::int32_t enemyParty, std::int32_t tutorial) {
        main->field->fieldContext.encountInfo.eventBattleId = enemyParty;
        main->field->fieldContext.encountInfo.tutorialId = tutorial;
        main->field->TransitionWalkStart();
        battle = main->field->sceneList.battle.get();
        Wait([&] { return battle->GetState() == BattleState::Normal; });
    }
    UIBattleControlPanel& GetControl() const { return *battle->uiBattle->uiControlPanel; }
    bool IsOpen(std::size_t panel) const { return GetControl().uiSkillPanel[panel]->getEnablePushFlag(); }
    void TapElement(const UIBase& element) {
        TapAt(static_cast<float>(element.getX()), static_cast<float>(element.getY()));
    }
    // With whatever may be used. A lesson takes its time, so this looks twice a second.
    template <class Condition>
    void FightUntil(Condition condition) {
        for (int i = 0; i < 400 && !condition(); ++i) {
            for (std::size_t panel = 0; panel < 3; ++panel)
                if (IsOpen(panel))
                    TapElement(*GetControl().uiSkillPanel[panel]);
            driver->Skip(30);
        }
        ASSERT_TRUE(condition());
    }

    BattleMain* battle = nullptr;
};

TEST_F(BattleTutorial, OpensOnlyWhatComesNext) {
    Walk();
    main->field->MapChangeForEvent(122, {2, 0.1f, 21}, 0);
    Wait([&] { return main->field->fieldContext.saveData->fieldData.mapId == 122 && IsWalking(); });

    Begin(world::FirstLesson, 1);
    EXPECT_TRUE(!IsOpen(0) && !IsOpen(1) && !IsOpen(2));
    Wait([&] { return IsOpen(0); }); // once it is explained
    const auto speaks = [&] { return main->field->fieldContext.uiPopupMessageManager->getNonSpeakerPopupMessage(); };
    Wait([&] { return !speaks(); });
    TapElement(*GetControl().uiEscapePanel);
    Wait([&] {
        EXPECT_FALSE(speaks()) << "Nobody is praised for running away.";
        return IsWalking();
    });
    Quit();
    Start();
    Walk();

    Begin(world::FirstLesson, 1);
    EXPECT_TRUE(!IsOpen(0) && !IsOpen(1) && !IsOpen(2));
    Wait([&] { return IsOpen(0); });
    EXPECT_TRUE(!IsOpen(1) && !IsOpen(2));
    TapElement(*GetControl().uiSkillPanel[0]);
    Wait([&] { return GetControl().getSelectedTargetIndex() == 0; });

    // The next skill, until somebody is beaten. Then another target is to be chosen, unless the partner has got it.
    const UIBattleStatusOnHead& last = *battle->uiBattle->uiEnemyStatusOnHead[2];
    FightUntil([&] { return GetControl().uiTargetPanelLock[2] || last.getSuspendFlag(); });
    for (int i = 0; i < 40 && GetControl().uiTargetPanelLock[2] && !last.getSuspendFlag(); ++i) {
        TapElement(last); // it moves
        driver->Skip(30);
    }
    EXPECT_TRUE(!GetControl().uiTargetPanelLock[2] || last.getSuspendFlag());
}

} // namespace
} // namespace game
