/*
 * Copies player state and event data into the widgets of the field screen. The widgets hang off
 * two roots, `uiField` and `uiCommon`, which are tested separately because either may be null; a
 * method whose root is missing leaves the screen alone. Contents are set before a widget is
 * resumed or activated, so that it doesn't appear with those of the previous event. The group
 * battle timer is the one display that draws on both roots, and it also records in the field
 * context that the battle has begun.
 */
#include "app/GlobalData.h"
#include "data/player/UserData.h"
#include "field/FieldMain.h"
#include "field/hud/LegacyUIPanelMissionIcon.h"
#include "field/hud/LegacyUITemporaryRewardBoxButton.h"
#include "field/hud/UICommonField.h"
#include "field/hud/UIField.h"
#include "field/hud/UIFieldAssistant.h"
#include "field/hud/UIFieldBossMatchingMessage.h"
#include "field/hud/UIFieldMiniMap.h"
#include "field/hud/UIGroupBattlePointGauge.h"
#include "field/hud/UIGroupBattleTimer.h"
#include "field/hud/UIGroupFinderJoinStopButton.h"
#include "field/hud/UIGroupFinderStateInfo.h"
#include "field/hud/UIReceiveAssistantInfoMessage.h"
#include "field/hud/UIRideHarvestIcon.h"
#include "field/hud/nameplate/UIFieldCharacterManager.h"
#include "field/info/OtherPlayers.h"
#include "field/net/FieldNetworkReceiver.h"
#include "net/message/battle/GroupMessages.h"

// Updates the HUD after server events, if there is a HUD.

namespace game {
namespace {

constexpr std::int32_t kHelperCountDown = 5; // seconds until a helper leaves for the battle

} // namespace

void FieldNetworkReceiver::RefreshBuffs() {
    // Stands outside the null check, so the parameters are recalculated even when there is no HUD
    // to show the buffs.
    CalculateParameters();
    if (const auto& hud = _field.uiField)
        hud->RefreshBuffs();
}

void FieldNetworkReceiver::RefreshPanelMission() const {
    if (const auto& hud = _field.uiField)
        hud->uiPanelMissionIcon->SetAchievedNum(_userData.panelMissionData.GetAchievedBlockNum(),
                                                *_field.fieldContext.messageResource);
}

void FieldNetworkReceiver::RefreshTemporaryRewardBox() const {
    if (const auto& common = _field.uiCommon)
        common->uiTemporaryRewardBoxButton->UpdateBadge(*_field.fieldContext.messageResource);
}

void FieldNetworkReceiver::RefreshNamePlate(std::int32_t characterId) const {
    if (const auto& hud = _field.uiField)
        hud->uiFieldCharacterManager->updateCharacter(characterId);
}

void FieldNetworkReceiver::RefreshRideButton() const {
    if (_field.uiCommon)
        _field.UpdateRideStartButtonText();
}

void FieldNetworkReceiver::ShowRideHarvest() const {
    if (!_field.uiField)
        return;
    UIRideHarvestIcon& icon = *_field.uiField->uiRideHarvestIcon;
    icon.SetCharacter(_field.GetLeaderCharacter());
    icon.LoadEffect(*GlobalData::fieldResource);
    // If the icon can't activate, its active state stays as it was; nothing here switches it off.
    if (icon.CanActivate())
        icon.SetActive(true);
}

// Sets the countdown and the player numbers first and resumes the message last. HideMatching is
// the counterpart, which suspends the message together with the assistant popup.
void FieldNetworkReceiver::ShowMatching(std::int32_t remainingTime, std::int32_t people, std::int32_t minPeople,
                                        std::int32_t maxPeople) const {
    if (!_field.uiField)
        return;
    UIFieldBossMatchingMessage& message = *_field.uiField->uiFieldSystemMessage;
    message.startCountDown(remainingTime);
    message.setNumberOfPlayers(people, minPeople, maxPeople);
    message.resume();
}

void FieldNetworkReceiver::HideMatching() const {
    const auto& hud = _field.uiField;
    if (!hud)
        return;
    hud->uiFieldSystemMessage->setSuspend();
    hud->uiAssistantPopWindow->SuspendPopup();
}

// Distinguishes three cases: None suspends both popup and message, Received shows the request with
// its countdown, and the other states switch the message to matching.
void FieldNetworkReceiver::ShowHelp(AssistantRequestState::StateId state, const std::string& recruiterName) const {
    using State = AssistantRequestState::StateId;
    const auto& hud = _field.uiField;
    if (!hud)
        return;
    UIReceiveAssistantInfoMessage& message = *hud->uiFieldAssistantMessage;
    if (state == State::None) {
        hud->uiAssistantPopWindow->SuspendPopup(); // the open popup may be about a request that was just cancelled
        return message.setSuspend();
    }
    if (state == State::Received) {
        // Compares the stored state, not the argument. The popup is opened unless a request was
        // already stored as received and its popup is still open, so a further request doesn't
        // open it a second time.
        if (_field.others->requestAssistantState.GetState() != State::Received ||
            !hud->uiAssistantPopWindow->IsOpen()) {
            _field.ChangeVRMode(FieldStereoCameraType::None);      // panels aren't visible in VR
            hud->uiAssistantPopWindow->ShowRequestMatchingPopup(); // the popup stays open for further requests
        }
        // Runs for each received request: if a second one comes after 3 seconds, the countdown
        // starts again at 5 and the new recruiter's name replaces the old one.
        message.startCountDown(kHelperCountDown);
        message.setMatchingInfo(recruiterName);
    } else {
        message.startMatching();
    }
    message.resume();
}

void FieldNetworkReceiver::ShowGroupFinder() const {
    const auto& hud = _field.uiField;
    if (!hud)
        return;
    // These widgets hide themselves when they don't apply to the current state.
    hud->uiGroupFinderStateInfo->SetActive(true);
    hud->uiGroupFinderJoinStopButton->SetActive(true);
    // The group finder can also allow the player to leave the dungeon, so update the button.
    hud->SetShowDungeonExitButton(hud->IsShowDungeonExitButton());
}

void FieldNetworkReceiver::ShowGroupBattlePoints(const GroupBattleEvent& event) const {
    if (const auto& common = _field.uiCommon)
        common->uiGroupBattlePointGauge->SetGauge(event.PlayerTotalPoint, event.EnemyTotalPoint);
}

void FieldNetworkReceiver::ShowGroupBattleTimer(const GroupBattleEvent& event) const {
    // Both roots are needed: the timer and the gauge belong to `uiCommon`, the minimap to
    // `uiField`.
    if (!_field.uiCommon || !_field.uiField)
        return;
    UIGroupBattleTimer& timer = *_field.uiCommon->uiGroupBattleTimer;
    // Without a positive start time, the timer keeps the one it already has, while the end time is
    // replaced each time.
    if (event.StartTime.ticksOfUniversalTime > 0)
        timer.SetStartTime(event.StartTime.ticksOfUniversalTime);
    timer.SetEndTime(event.EndTime.ticksOfUniversalTime);
    // The timer first counts towards the start; the check further down switches it to the end if
    // the battle is already running.
    timer.SetTimeToStart();
    timer.SetActiveEnabled(true);
    timer.LocateObjects();
    // Fills the gauge before it may be enabled below, so it has the current points when it
    // appears.
    ShowGroupBattlePoints(event);
    if (timer.IsEndTimer()) { // the battle has already begun
        timer.SetTimeToEnd();
        _field.uiCommon->uiGroupBattlePointGauge->SetActiveEnabled(true);
        _field.fieldContext.groupBattleInfo.SetBattleStart();
    }
    _field.uiField->uiMiniMap->CalledChangedScreenSize(); // makes space for the timer and the gauge
}

} // namespace game
