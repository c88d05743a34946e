/*
 * Opens the mission, panel mission, campaign and login bonus screens. Missions are a start type of
 * the quest menu and share its path, while the others have scenes of their own. What happens on
 * closing differs: auto-run resumes, a campaign choice is handed on, or hidden characters
 * reappear.
 */
#include "field/FieldMain.h"
#include "field/FieldNews.h"
#include "field/director/FieldSceneDirector.h"
#include "menus/campaign/CampaignMenuMain.h"
#include "menus/loginbonus/LoginBonusMain.h"
#include "menus/panelmission/PanelMissionMain.h"
#include "menus/quest/QuestMenuStartInfo.h"

namespace game {

void FieldSceneDirector::TransitionMissionMenuMode(bool bootSystemMenu) {
    TransitionQuestMenuModeWithParam(QuestMenuStartInfo::InitByStartType(QuestMenuStartType::Mission, bootSystemMenu));
}

void FieldSceneDirector::TransitionPanelMissionMode() {
    RememberAutoRun();
    Open(FieldState::PanelMissionMode, _field->sceneList.panelMission, {}, [this](const PanelMissionMain&) {
        ResumeAutoRun();
    }).Start(_field->fieldContext);
}

// FieldNews opens the target of the chosen campaign when walking starts again.
void FieldSceneDirector::TransitionCampaignMenuMode() {
    Open(FieldState::CampaignMenu, _field->sceneList.campaignMenu, {.isSideMenu = false},
         [this](const CampaignMenuMain& menu) {
             // Stored before walking restarts, because that is when the result gets read.
             _field->fieldContext.news->campaignResult = menu.GetResult();
             // A default category counts as no choice. If the field is in another state than
             // normal walking, the result just stays stored.
             if (menu.GetResult().resultCategory != CampaignCategory{} && _field->GetState() == FieldState::WalkNormal)
                 _field->TransitionWalkStart();
         })
        .Start(_field->fieldContext);
}

void FieldSceneDirector::TransitionLoginBonusMode(const std::vector<LoginBonusParameter>& items) {
    Open(FieldState::LoginBonus, _field->sceneList.loginBonus, {.isSideMenu = false}, [this](const LoginBonusMain&) {
        _field->SetCharactersVisible(true);
    }).Start(items, _field->fieldContext);
    // Paired with the closing callback above, which shows the characters again.
    _field->SetCharactersVisible(false);
}

} // namespace game
