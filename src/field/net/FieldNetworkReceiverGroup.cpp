/*
 * Applies the server's party, matchmaking, assistance, group finder and group battle events.
 * Handlers first update shared state, mainly `partyInfo` in the user data and the lists and states
 * in `_field.others`, and then show the outcome in the HUD, the chat, a popup or a menu.
 * Matchmaking, assistance and the group finder share `matchingInfo`, so a start in one of them is
 * ended by a result or cancel event. Group finder events are only queued on arrival; the handlers
 * that act on them read and replace the content in `groupFinderInfoList`, so the order of those
 * steps matters.
 */
#include "core/command/Commands.h"
#include "core/const/ChatTypes.h"
#include "core/const/NetworkVersionConstant.h"
#include "core/const/msgno/FieldMsgNo.h"
#include "data/player/GameConfigData.h"
#include "data/player/SaveData.h"
#include "data/player/UserData.h"
#include "data/text/FieldMessageResource.h"
#include "data/text/TextUtil.h"
#include "field/FieldMain.h"
#include "field/info/OtherPlayers.h"
#include "field/info/ServerMessenger.h"
#include "field/net/FieldNetworkReceiver.h"
#include "field/net/GroupBattleCommands.h"
#include "net/NetworkCommandBuffer.h"
#include "net/message/battle/BattleHelpMessages.h"
#include "net/message/battle/GroupMessages.h"
#include "net/message/social/PartyMessages.h"

namespace game {

using AssistantState = AssistantRequestState::StateId;

// Party

void FieldNetworkReceiver::OnRecvPartyMemberChangedEvent(const PartyMemberChangedEvent& event) {
    // The event carries the whole party, so the old list goes first. If a party shrinks from four
    // to two, the loop writes only slots 0 and 1; without this call, slots 2 and 3 would keep the
    // ids of members who left.
    _saveData.RemoveAllPartyMember();
    for (std::size_t i = 0; i < event.partyMembers.size(); ++i)
        _saveData.SetPartyMemberId(static_cast<std::int32_t>(i), event.partyMembers[i]);
}

void FieldNetworkReceiver::OnRecvPartyInfoEvent(const PartyInfoEvent& event) {
    // The same event type reports the player's own changes and those of others. For joining and
    // leaving, only the player's own change touches `partyInfo`.
    const bool isPlayer = event.PlayerId == _saveData.GetPlayer().id;
    switch (event.Type) {
        case PartyNotifyType::Join:
            if (isPlayer)
                _userData.partyInfo.FromPacket(event);
            else if (_gameConfigData.IsNetworkVersionLater(NetworkVersionConstant::CommunityContactVer) &&
                     !_userData.blockList.IsContains(event.PlayerId))
                AddContact(
                    event.PlayerId, event.PlayerName,
                    _field.others->groupFinderInfoList.IsActive() ? ContactType::GroupFinder : ContactType::Party);
            return SayInParty(event, FieldMsgNo::FIELD_MSG_CHATLOG_PARTY_JOIN);
        case PartyNotifyType::Expulsion:
        case PartyNotifyType::Leave:
            // Another member's departure only produces the chat line; the player's own party data
            // stays.
            if (isPlayer)
                _userData.partyInfo.Clear();
            return SayInParty(event, event.Type == PartyNotifyType::Leave
                                         ? FieldMsgNo::FIELD_MSG_CHATLOG_PARTY_LEAVE
                                         : FieldMsgNo::FIELD_MSG_CHATLOG_PARTY_EXPULSION);
        case PartyNotifyType::InfoPartyId:
        case PartyNotifyType::ChangeRole:
            return _userData.partyInfo.FromPacket(event);
        case PartyNotifyType::Invite:
            return _field.others->partyInviteList.Add({event.PlayerId, event.PlayerName, event.PartyId});
        default:
            return;
    }
}

// `fieldMessage` must be a text that takes the player's name as its word.
void FieldNetworkReceiver::SayInParty(const PartyInfoEvent& event, std::int32_t fieldMessage) {
    const Message& texts = _field.fieldContext.messageResource->fieldMessage;
    _field.AddChatData(event.PlayerId, {}, TextUtil::Replace(texts.GetMessage(fieldMessage), event.PlayerName),
                       ChatType::Party, false, 0, 0);
}

// Matchmaking: players wait until there are enough of them.

void FieldNetworkReceiver::OnRecvMatchingStartEvent(const MatchingStartEvent& event) {
    // Must not survive from an earlier request: if the state were still `Request`, a failed result
    // would make OnRecvMatchingResultEvent send a cancel for it.
    _field.others->requestAssistantState.Clear();
    _field.others->matchingInfo.MatchingStart(event.type);
    ShowMatching(event.remainingTime, event.currentPeople, event.minPeople, event.maxPeople);
    _field.AssistantRequestConfilm(event.HostCharacterId);
}

void FieldNetworkReceiver::OnRecvMatchingChangedEvent(const MatchingChangedEvent& event) {
    // Refreshes the displayed numbers only; the matching type stays as the start event set it.
    ShowMatching(event.remainingTime, event.currentPeople, event.minPeople, event.maxPeople);
    _field.AssistantRequestConfilm(event.HostCharacterId);
}

void FieldNetworkReceiver::OnRecvMatchingResultEvent(const MatchingResultEvent& event) {
    HideMatching();
    if (event.result != MatchingResponseCode::Success) {
        // Read the state before it is cleared below, since it decides whether the server must be
        // told to cancel the request. On success this whole block is skipped, and the request
        // state is kept.
        if (_field.others->requestAssistantState.GetState() == AssistantState::Request)
            _field.fieldContext.sendBuffer->SendAssistantRecruitmentReq(AssistantReqCode::Cancel);
        _field.fieldContext.serverMessenger->setServerMessageForAssistantRequest("");
        _field.others->requestAssistantState.Clear();
    }
    // Runs for success as well as failure, because the waiting is over in both cases.
    _field.others->matchingInfo.MatchingAbort();
}

// Assistance in another player's battle, which the player has offered.

void FieldNetworkReceiver::OnRecvAssistantMatchingEvent(const AssistantMatchingEvent& event) {
    ShowHelp(AssistantState::Received, event.RecruiterName);
    _field.others->requestAssistantState.SetState(AssistantState::Received);
}

// `Receive`, set here on acceptance, is a different state from `Received`, which
// OnRecvAssistantMatchingEvent sets when the recruiter is announced. Result codes other than these
// two change nothing.
void FieldNetworkReceiver::OnRecvAssistantApplicationEvent(const AssistantApplicationEvent& event) {
    if (event.ResultCode == AssistanEventCode::Accepted) {
        ShowHelp(AssistantState::Receive);
        _field.others->matchingInfo.MatchingStart(MatchingType::Assistant);
        _field.others->requestAssistantState.SetState(AssistantState::Receive);
    } else if (event.ResultCode == AssistanEventCode::Cancel) {
        ShowHelp(AssistantState::None);
        _field.others->matchingInfo.MatchingAbort();
        _field.others->requestAssistantState.Clear();
    }
}

void FieldNetworkReceiver::OnRecvAssistantTargetBattleFinishedEvent(const AssistantTargetBattleFinishedEvent&) {
    if (_gameConfigData.IsNetworkVersionLater(NetworkVersionConstant::SendBattleAssistantVer))
        _field.others->requestAssistantState.SetState(AssistantState::targetFinished);
}

// Group finder

void FieldNetworkReceiver::OnRecvGroupFinderEvent(const GroupFinderEvent& event) {
    if (_gameConfigData.IsNetworkVersionLater(NetworkVersionConstant::GroupFinder))
        _field.others->groupFinderInfoList.OnRecvGroupFinderEvent(event);
}

void FieldNetworkReceiver::SetGroupFinderContent(const GroupFinderEvent& event) {
    _field.others->groupFinderInfoList.SetContentInfo(event.MstGroupFinderId, event.State, event.Member);
}

void FieldNetworkReceiver::OnRecvGroupFinderEntryCancel(const GroupFinderEvent& event) {
    // The content is replaced only while the finder is active, so a late cancel can't put content
    // into an idle one.
    if (event.Result == GroupFinderMatchResult::CancelOther && _field.others->groupFinderInfoList.IsActive())
        SetGroupFinderContent(event);
}

bool FieldNetworkReceiver::OnRecvGroupFinderStateInfo(const GroupFinderEvent& event) {
    using Result = GroupFinderMatchResult;
    GroupFinderInfoList& groupFinder = _field.others->groupFinderInfoList;
    switch (event.Result) {
        case Result::ChangeWaitMatching:
        case Result::ChangeEnterField:
        case Result::CancelOther:
        case Result::AddMember:
        case Result::PlayGroupFinder:
        case Result::LimitMatchingFixParty:
            // Once the finder is canceled, these events are dropped before they can change its
            // content.
            return !groupFinder.IsCanceled() && ChangeGroupFinderState(event);
        case Result::TargetNotClearItemBackInfo:
            SetGroupFinderContent(event);
            OnRecvGroupFinderInfoRewardItem(event);
            return true;
        case Result::CancelParty:
            if (!groupFinder.IsActive())
                return false;
            SetGroupFinderContent(event);
            _field.sceneDirector.TransitionGroupFinderPopupForCancelParty(groupFinder);
            return true;
        default:
            return false;
    }
}

// Handles an event in four steps: remember whether the finder was active, store the new content,
// start matching if this is the first event, then show the most important state. Leaving the field
// takes precedence over a fixed group. Example: a first event with fixed members starts boss
// matching, opens the popup and returns true; a later one that only waits for members changes the
// content and returns false.
bool FieldNetworkReceiver::ChangeGroupFinderState(const GroupFinderEvent& event) {
    GroupFinderInfoList& groupFinder = _field.others->groupFinderInfoList;
    // Has to be read before the content is replaced, as it tells the first event from later ones.
    const bool wasActive = groupFinder.IsActive();
    SetGroupFinderContent(event);
    // Content already being played needs no matching or popup, only its state and the HUD.
    if (groupFinder.IsPlayingGroupFinderState()) {
        groupFinder.SetContentState(event, _field.fieldContext, _masterDatas, _userData);
        ShowGroupFinder();
        return false;
    }
    const bool isExit = groupFinder.IsExitFieldState(), isFix = groupFinder.IsAnyFixMemberState();
    // Skipped if the finder was already active, so that later events don't restart the matching.
    if (!wasActive && (isExit || isFix || groupFinder.IsWaitingGroupMemberState()))
        _field.others->matchingInfo.MatchingStart(MatchingType::BossMatching);
    if (isExit)
        _field.MapChangeForGroupFinderContentEnter();
    else if (isFix)
        _field.sceneDirector.TransitionGroupFinderPopupForFixMember(groupFinder);
    else if (!wasActive)
        ShowGroupFinder();
    return isExit || isFix;
}

void FieldNetworkReceiver::OnRecvGroupFinderInfoRewardItem(const GroupFinderEvent& event) {
    // Open the popup before giving it the event: GiveToMenu looks for an open menu and drops the
    // event if it finds none. While the popup is still opening, the event is held for it.
    _field.sceneDirector.TransitionGroupFinderPopupForContentReward(_field.others->groupFinderInfoList);
    GiveToMenu(event, {&Scenes().groupFinderPopupMenu});
}

bool FieldNetworkReceiver::OnRecvGroupFinderInfoParyEntry(const GroupFinderEvent& event) {
    if (_field.others->groupFinderInfoList.IsActive())
        return false;
    _field.sceneDirector.TransitionGroupFinderPopupForPartyEntry(_field.others->groupFinderInfoList);
    GiveToMenu(event, {&Scenes().groupFinderPopupMenu});
    return true;
}

// Group battles

void FieldNetworkReceiver::OnRecvGroupBattleEvent(const GroupBattleEvent& event) {
    using Code = GroupBattleOperationCode;
    if (!_gameConfigData.IsNetworkVersionLater(NetworkVersionConstant::GroupBattleVer))
        return;
    // Points go to the HUD and rankings to their menu, if it is open. Other operations are
    // ignored.
    if (event.Operation == Code::GroupBattlePoint)
        ShowGroupBattlePoints(event);
    else if (event.Operation == Code::GetRanking)
        GiveToMenu(event, {&Scenes().groupBattleRankingMenu});
    else if (event.Operation == Code::GroupBattleStartTimeInfo)
        OnRecvGroupBattleStartTimeInfo(event);
}

void FieldNetworkReceiver::OnRecvGroupBattleStartTimeInfo(const GroupBattleEvent& event) {
    FieldContext& context = _field.fieldContext;
    context.groupBattleInfo.OnRecvGroupBattleStateInfo(event);

    const std::int64_t start = event.StartTime.ticksOfUniversalTime, end = event.EndTime.ticksOfUniversalTime;
    // The sequence runs in list order, so the wait for the map change comes before the effects,
    // and the start effect before the end effect.
    std::vector<std::shared_ptr<ICommand>> commands = {std::make_shared<GroupBattleWaitMapChangeEndCommand>(_field)};
    // Without a positive start time the start effect is left out, and the sequence has two
    // commands instead of three.
    if (start > 0)
        commands.push_back(std::make_shared<GroupBattlePlayEffectCommand>("system_count_2", start, context));
    commands.push_back(std::make_shared<GroupBattlePlayEffectCommand>("system_count_4", end, context));
    // The server may send the times again. Removing the earlier sequence by its tag keeps one with
    // outdated times from running beside the new one.
    _field.RemoveCommandByTag(FieldCommandTag::GroupBattle);
    _field.AddCommand(std::make_shared<SequenceCommand>(std::move(commands)), FieldCommandTag::GroupBattle);
    ShowGroupBattleTimer(event);
}

} // namespace game
