/*
 * Opens the quest menu, its achievement variant, the reward and skip screens, and two battle
 * helpers. Every quest menu entry goes through TransitionQuestMenuModeWithParam, and
 * FinishQuestMenu turns the menu's result into navigation, warps, matching or a follow-up screen.
 * Quest rewards and skips also write their outcome to the shared script result, where a script can
 * read it.
 */
#include "battle/ui/AutoBattleConfirmMain.h"
#include "battle/ui/BattleQuestRewardMenuMain.h"
#include "battle/ui/ReceiveAssistantMenu.h"
#include "character/input/CharacterInput.h"
#include "data/player/UserData.h"
#include "field/FieldMain.h"
#include "field/director/FieldSceneDirector.h"
#include "field/info/OtherPlayers.h"
#include "field/quest/TimedDungeon.h"
#include "field/tutorial/QuestAutoRunTutorialMain.h"
#include "menus/quest/QuestMenuMain.h"
#include "menus/quest/QuestRewardMain.h"
#include "menus/quest/QuestSkipMain.h"
#include "menus/raid/RaidRewardMenuMain.h"
#include "ui/panel/message/UIPopupMessageManager.h"

namespace game {

// Auto battle is only paused while the player decides. On closing, the run flag settles the
// matter: still set means resume, cleared means stop, so the pause never outlasts the dialog.
void FieldSceneDirector::TransitionAutoBattleConfirm(ConfirmType type) {
    _field->PauseAutoBattle();
    Open(FieldState::AutoBattleConfirm, _field->sceneList.autoBattleConfirmMain, {.isSideMenu = false},
         [this](const AutoBattleConfirmMain&) {
             _field->CheckAutoBattleButtonView();
             if (_field->fieldContext.userData->autoBattleData.IsRun())
                 _field->ResumeAutoBattle();
             else
                 _field->StopAutoBattleWithoutNotify();
         })
        .Start(_field->fieldContext, type);
}

void FieldSceneDirector::TransitionReceiveAssistantMode(std::int32_t) {
    Open(FieldState::ReceiveAssistant, _field->sceneList.receiveAssistantMenu,
         {.isSideMenu = false, .runsScripts = true})
        .Start(_field->fieldContext);
}

// The quest menu and its entry points

void FieldSceneDirector::TransitionQuestMenuMode(bool bootSystemMenu) {
    TransitionQuestMenuModeWithParam(QuestMenuStartInfo::InitByStartType(QuestMenuStartType::None, bootSystemMenu));
}
void FieldSceneDirector::TransitionAchieveMenuMode(bool bootSystemMenu) {
    TransitionQuestMenuModeWithParam(
        QuestMenuStartInfo::InitByStartType(QuestMenuStartType::Achievement, bootSystemMenu));
}

// Common path for all start types; the start info alone decides how the menu begins.
void FieldSceneDirector::TransitionQuestMenuModeWithParam(const QuestMenuStartInfo& startInfo) {
    _field->fieldContext.uiPopupMessageManager->deleteAll(); // removes the partner's last comments
    Open(FieldState::QuestMenuMode, _field->sceneList.questMenu, {.hasPartner = true},
         [this](const QuestMenuMain& menu) { FinishQuestMenu(menu); })
        .Start(startInfo, _field->fieldContext);
}

void FieldSceneDirector::FinishQuestMenu(const QuestMenuMain& menu) {
    const QuestMenuResult& result = menu.result;
    NavigateInfo& navigateInfo = _field->navigateInfo;
    // Navigation changes only if the quest differs. With quest 12 as the current target, a result
    // of 12 leaves the route alone, 15 starts a route to quest 15, and 0 clears the target.
    if (navigateInfo.GetNavigateQuestId() != result.questNavigateId) {
        if (result.questNavigateId != 0)
            navigateInfo.StartNavigateByQuestId(result.questNavigateId);
        else
            navigateInfo.SetNavigateByQuestId(0);
    }
    // Comes after the navigation update, so the auto-run button acts on the newly chosen quest. A
    // running auto battle is stopped first.
    if (result.pushedAutoRun) {
        if (_field->fieldContext.userData->autoBattleData.IsRun())
            _field->StopAutoBattleWithoutNotify();
        _field->leaderInput->OnPushedAutoRunButton();
    }
    _field->fieldContext.uiPopupMessageManager->deleteAll();
    // Warp and matching are independent checks, so neither rules out the steps after it.
    if (result.selectWarpData)
        _field->MapChangeForWarp(*result.selectWarpData);
    if (result.isMatchingStart)
        _field->others->matchingInfo.MatchingStart(MatchingType::BossMatching);
    _field->CheckAutoButtonView();
    // At most one of these follows: leaving or departing for a quest event takes precedence over
    // the status menu, which is then not opened even if it was wanted.
    if (result.questEventResultType == QuestEventResultType::Exit)
        _field->fieldContext.timedDungeon->ExitQuestEvent();
    else if (result.questEventResultType == QuestEventResultType::Deperture)
        _field->fieldContext.timedDungeon->DepartToQuestEvent();
    else if (result.isStatusWanted)
        TransitionStatusMenuMode(false);
}

// Rewards

QuestRewardMain& FieldSceneDirector::OpenQuestReward() {
    return Open(FieldState::QuestRewardMode, _field->sceneList.questReward, {.isSideMenu = false},
                [this](const QuestRewardMain& menu) {
                    using Result = QuestRewardMain::QuestRewardMenuResult;
                    const Result result = menu.GetResult();
                    // Set for every outcome, including a full bag.
                    _field->fieldContext.scriptResult.Set({static_cast<std::int32_t>(result)});
                    // Only a reward menu that closes over the clear menu of a quest event finishes
                    // that event. A full bag passes false, every other result true.
                    if (_field->GetState() == FieldState::QuestEventClearMenu)
                        _field->fieldContext.timedDungeon->FinishQuestEvent(result != Result::BagIsFull);
                });
}

void FieldSceneDirector::TransitionQuestSkip(std::int32_t questSkipId, std::int32_t skipStartMissionId,
                                             std::int32_t skipEndMissionId, bool forceSkip) {
    Open(FieldState::QuestSkip, _field->sceneList.questSkip, {.isSideMenu = false}, [this](const QuestSkipMain& menu) {
        _field->fieldContext.scriptResult.Set({static_cast<std::int32_t>(menu.GetResult())});
        // The script result is already set here, so a script also learns of a skip that changes no
        // map.
        if (menu.GetResult() != QuestSkipMenuResult::MapChange)
            return;
        // The auto-run tutorial is dropped before the map change begins.
        _field->questAutoRunTutorial.reset();
        _field->MapChangeForQuestSkip();
    }).Start(questSkipId, skipStartMissionId, skipEndMissionId, forceSkip, _field->fieldContext);
}

void FieldSceneDirector::TransitionQuestRewardMode(std::int32_t questRewardId, bool noCancellation) {
    OpenQuestReward().Start(questRewardId, noCancellation, false, _field->fieldContext);
}

// Always forbids cancelling and sets the third argument, which TransitionQuestRewardMode leaves
// false.
void FieldSceneDirector::TransitionCanGetQuestRewardMode(std::int32_t questRewardId) {
    OpenQuestReward().Start(questRewardId, true, true, _field->fieldContext);
}

void FieldSceneDirector::TransitionBattleQuestRewardMenuMode(std::span<const std::int32_t> questRewardIds) {
    Open(FieldState::BattleQuestRewardMenuMode, _field->sceneList.battleQuestRewardMenu, {.isSideMenu = false})
        .Start(questRewardIds, _field->fieldContext);
}

void FieldSceneDirector::TransitionRaidRewardMenuMode(bool bootSystemMenu, std::int64_t raidRewardId) {
    FieldContext& context = _field->fieldContext;
    // The callback copies bootSystemMenu because it runs later, when it may pass the flag on to
    // the present box. Other results simply close the menu.
    Open(FieldState::RaidRewardMenuMode, _field->sceneList.raidRewardMenu, {},
         [=, this](const RaidRewardMenuMain& menu) {
             if (menu.GetResult() == RaidRewardMenuMain::MenuResult::PresentBox)
                 TransitionPresentBoxMenuMode(bootSystemMenu);
         })
        .Start(context, context.raidRewardAnnounceList, raidRewardId);
}

} // namespace game
