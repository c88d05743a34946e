#include "battle/ui/AutoBattleConfirmMain.h"
#include "battle/ui/BattleQuestRewardMenuMain.h"
#include "battle/ui/ReceiveAssistantMenu.h"
#include "data/player/UserData.h"
#include "field/FieldMain.h"
#include "field/director/FieldSceneDirector.h"
#include "menus/raid/RaidRewardMenuMain.h"

namespace game {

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
         {.isSideMenu = false, .sendsProgress = true, .runsScripts = true})
        .Start(_field->fieldContext);
}

void FieldSceneDirector::TransitionBattleQuestRewardMenuMode(std::span<const std::int32_t> questRewardIds) {
    Open(FieldState::BattleQuestRewardMenuMode, _field->sceneList.battleQuestRewardMenu, {.isSideMenu = false})
        .Start(questRewardIds, _field->fieldContext);
}

void FieldSceneDirector::TransitionRaidRewardMenuMode(bool bootSystemMenu, std::int64_t raidRewardId) {
    FieldContext& context = _field->fieldContext;
    Open(FieldState::RaidRewardMenuMode, _field->sceneList.raidRewardMenu, {},
         [=, this](const RaidRewardMenuMain& menu) {
             if (menu.GetResult() == RaidRewardMenuMain::MenuResult::PresentBox)
                 TransitionPresentBoxMenuMode(bootSystemMenu);
         })
        .Start(context, context.raidRewardAnnounceList, raidRewardId);
}

} // namespace game
