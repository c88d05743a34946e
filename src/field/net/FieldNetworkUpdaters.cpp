/*
 * Moves queued network events from the field's network controller to the receiver, and sends the
 * player's position the other way. Most updaters peek at the code of the oldest event, then either
 * pop it as its typed packet and call a handler, or drop it. Peeking leaves an event in its queue,
 * so returning before the pop keeps it for a later call. Battle events go to the battle scene
 * through GiveToMenu, while group finder events come from an info list that is given a receiver
 * object. Typed pops share the controller's packetError.
 */
#include "field/net/FieldNetworkUpdaters.h"

#include "character/runtime/Character.h"
#include "engine/app/Time.h"
#include "field/FieldMain.h"
#include "field/info/OtherPlayers.h"
#include "field/net/FieldNetworkReceiver.h"
#include "net/message/StatusMessages.h"
#include "net/message/battle/BattleMessages.h"
#include "net/message/battle/BattleStartMessages.h"
#include "net/message/battle/RaidMessages.h"
#include "net/message/bond/BondMessages.h"
#include "net/message/social/ChatMessages.h"
#include "net/message/social/CommunityMessages.h"
#include "net/message/social/DealingMessages.h"
#include "net/message/social/FriendMessages.h"
#include "net/message/social/PartnerMessages.h"
#include "net/message/social/PartyMessages.h"

namespace game {
namespace {

using Receiver = FieldNetworkReceiver;

// Declared without a body because it is only named inside decltype. It deduces the event type from
// a handler's parameter, so a handler must be a non-const member function that takes one const
// reference and returns void.
template <class Event>
Event EventOfHandler(void (Receiver::*)(const Event&));

// Limits the time that events may take per frame.
class Budget {
public:
    bool IsSpent() const { return engine::Time::GetRealSinceStart() >= _end; }

private:
    // The end time is fixed when the object is created, so create a Budget right before the loop
    // it limits. Time spent in handlers counts too, but a running handler isn't interrupted.
    double _end = engine::Time::GetRealSinceStart() + NetworkControllerForField::PopEventLimitTime;
};

} // namespace

// The handler alone selects the packet type to pop, so the case label that leads here must match
// that handler's event.
template <auto handler>
void FieldNetworkUpdater::Deliver(EventPacketQueue& queue) {
    using Event = decltype(EventOfHandler(handler));
    // If the pop yields no packet, the handler is skipped and the caller's loop simply goes on.
    if (const auto event = queue.PopEventPacket2<Event>(_field.netField->packetError))
        (_netReceiver.*handler)(*event);
}

void FieldNetworkChatUpdater::Update() {
    EventPacketQueue& queue = _field.netField->chatReceiveBuffer;
    const Budget budget;
    while (queue.PeekEvent()) {
        switch (queue.PeekEventCode()) {
            case EventCode::BondTalk:
                Deliver<&Receiver::OnRecvBondTalkEvent>(queue);
                break;
            case EventCode::Chat:
                Deliver<&Receiver::OnRecvChatEvent>(queue);
                break;
            default:
                // Without this pop, an unknown event would stay at the head and block the chat
                // behind it.
                queue.PopEvent();
        }
        // Checked after the switch, since a break inside it would leave only the switch. The check
        // follows the work, so at least one queued event is taken per call, however small the
        // limit.
        if (budget.IsSpent())
            break;
    }
}

// Pops events of one kind until none is left or the time is up. At least one pop is tried, so each
// kind makes progress in every call.
template <auto pop, auto handler>
void FieldNetworkWalkUpdater::UpdateRun() {
    NetworkControllerForField& net = *_field.netField;
    const Budget budget;
    while (const auto event = (net.netWalk.*pop)(net.packetError)) {
        (_netReceiver.*handler)(*event);
        if (budget.IsSpent())
            break;
    }
}

// Within a call, arrivals are handled before departures, and both before movement. Each run
// creates its own Budget, so a busy kind can't use up the time of the next, but one call may last
// for about five limits.
void FieldNetworkWalkUpdater::Update() {
    using Walk = NetworkControllerForWalk;
    UpdateRun<&Walk::PopEntrantEventForField, &Receiver::OnRecvFieldEntrantEvent>();
    UpdateRun<&Walk::PopFieldLeavingEvent, &Receiver::OnRecvFieldLeavingEvent>();
    UpdateRun<&Walk::PopMoveEvent, &Receiver::OnRecvMoveEvent>();
    UpdateRun<&Walk::PopEntrantBattleChangedEvent, &Receiver::OnRecvEntrantBattleChangedEvent>();
    UpdateRun<&Walk::PopAbleToEnterBattleEvent, &Receiver::OnRecvAbleToEnterBattleEvent>();
}

void FieldNetworkWalkUpdater::SendMove(engine::Vector3 position, float rotationY, MoveInterpolation moveMode) {
    _field.netField->netWalk.SendMove(position, rotationY, moveMode);
}

// The next time is counted from the actual send, so a late frame shifts the schedule and causes no
// burst. For example, a send at 10.0 s sets 10.3; a call at 10.25 returns, and one at 10.32 sends
// and sets 10.62.
void FieldNetworkWalkUpdater::SendMoveRegularInterval(const Character& player) {
    const float now = engine::Time::GetUnscaled();
    if (now <= _nextTimeMoveSend)
        return;
    _nextTimeMoveSend = now + MovePacketInterval;
    SendMove(player.GetPosition(), player.GetRotationY(), MoveInterpolation::Run);
}

// Sends at once, whatever the timer says, and restarts the interval so that a regular move doesn't
// follow immediately. SendMove by itself leaves the timer alone.
void FieldNetworkWalkUpdater::SendMoveForTeleportation(engine::Vector3 position, float rotationY) {
    _nextTimeMoveSend = engine::Time::GetUnscaled() + MovePacketInterval;
    SendMove(position, rotationY, MoveInterpolation::Teleportation);
}

// There is no time limit here, so the loop runs until the queue is empty or a level-up must wait.
// Every other path has to take an event off the queue, or the loop wouldn't end.
void FieldNetworkPartyUpdater::Update() {
    EventPacketQueue& queue = _field.netField->partyReceiveBuffer;
    while (queue.PeekEvent()) {
        switch (queue.PeekEventCode()) {
            case EventCode::PartnerBuildUpValue:
                Deliver<&Receiver::OnRecvPartnerBuildStateEvent>(queue);
                break;
            case EventCode::LevelUp:
                // The level-up has only been peeked at, so returning keeps it at the head. With
                // Status, LevelUp and LikeNotify queued during a battle, Status is handled and the
                // other two stay for a later call.
                if (_field.sceneList.IsBattleRun() || _field.sceneList.IsQuestRewardRun())
                    return;
                Deliver<&Receiver::OnRecvLevelUpEvent>(queue);
                break;
            case EventCode::Status:
                TakeStatus();
                break;
            case EventCode::MatchingStart:
                // During a map change request, the matching start is discarded rather than
                // postponed, so it won't show up afterwards.
                if (_field.IsMapChangeRequest())
                    queue.PopEvent();
                else
                    Deliver<&Receiver::OnRecvMatchingStartEvent>(queue);
                break;
            case EventCode::MatchingChanged:
                if (_field.IsMapChangeRequest())
                    queue.PopEvent();
                else
                    Deliver<&Receiver::OnRecvMatchingChangedEvent>(queue);
                break;
            case EventCode::MatchingResult:
                Deliver<&Receiver::OnRecvMatchingResultEvent>(queue);
                break;
            case EventCode::FriendTalkPushNotice:
                Deliver<&Receiver::OnRecvFriendTalkPushNoticeEvent>(queue);
                break;
            case EventCode::LikeNotify:
                Deliver<&Receiver::OnRecvLikeNotifyEvent>(queue);
                break;
            default:
                queue.PopEvent();
        }
    }
}

// A status arrives either whole, as All, or in parts: a header, items and a footer. Parts are
// collected in the controller's mergingStatusBuffer, which keeps them between calls, so they may
// be spread over several frames.
void FieldNetworkPartyUpdater::TakeStatus() {
    NetworkControllerForField& net = *_field.netField;
    // Not const, because an item is moved into the merging buffer below.
    auto event = net.partyReceiveBuffer.PopEventPacket2<StatusEvent>(net.packetError);
    if (!event)
        return;
    switch (event->operation) {
        case StatusEventOperationCode::All:
            return _netReceiver.OnRecvStatusEvent(*event);
        case StatusEventOperationCode::Header:
            return net.mergingStatusBuffer.OnRecvStatusDividedTransEventHeader(*event);
        case StatusEventOperationCode::SendPlayerStatus:
        case StatusEventOperationCode::SendPartnerStatus:
        case StatusEventOperationCode::SendPlayerHaveSkills:
        case StatusEventOperationCode::SendPartnerHaveSkills:
            return net.mergingStatusBuffer.OnRecvStatusDividedTransEventItem(std::move(*event));
        case StatusEventOperationCode::Footer:
            // The footer makes the merged status available. If the buffer yields none, the
            // receiver isn't told anything.
            if (const auto status = net.mergingStatusBuffer.PopStatusEvent())
                _netReceiver.OnRecvStatusEvent(*status);
    }
}

void FieldNetworkDealingUpdater::Update() {
    EventPacketQueue& queue = _field.netField->dealingReceiveBuffer;
    while (queue.PeekEvent()) {
        if (queue.PeekEventCode() == EventCode::DealingrRefusal)
            Deliver<&Receiver::OnRecvDealingRefusalEvent>(queue);
        else if (queue.PeekEventCode() == EventCode::DealingState)
            Deliver<&Receiver::OnRecvDealingStateEvent>(queue);
        else
            queue.PopEvent();
    }
}

void FieldNetworkDuelUpdater::Update() {
    EventPacketQueue& queue = _field.netField->pvpDuelReceiveBuffer;
    while (queue.PeekEvent()) {
        if (queue.PeekEventCode() == EventCode::ApplyPvPBattleInfo)
            Deliver<&Receiver::OnRecvApplyPvPBattleInfoEvent>(queue);
        else if (queue.PeekEventCode() == EventCode::ApplyPvPBattle)
            Deliver<&Receiver::OnRecvApplyPvPBattleEvent>(queue);
        else
            queue.PopEvent();
    }
}

// Returns whether the head was of this kind, not whether it was delivered. It must stay true when
// the pop yields no packet; otherwise callers that drop unmatched events would pop once more and
// lose the following one. False means that the queue is unchanged.
template <class Event>
bool FieldNetworkBattleUpdater::Take() {
    NetworkControllerForField& net = *_field.netField;
    if (net.battleReceiveBuffer.PeekEventCode() != Event::Code)
        return false;
    if (const auto event = net.battleReceiveBuffer.PopEventPacket2<Event>(net.packetError))
        _netReceiver.GiveToMenu(*event, {&_field.sceneList.battle});
    return true;
}

// Stops at the first event of another kind. With Action, Action and ActionFinished queued,
// UpdateAction takes two if time allows and leaves the third for UpdateActionFinished. Take comes
// first in the condition, so one event is handled before the time is checked.
template <class Event>
void FieldNetworkBattleUpdater::TakeRun() {
    const Budget budget;
    while (Take<Event>() && !budget.IsSpent()) {
    }
}

void FieldNetworkBattleUpdater::UpdateBattleEntrant() { TakeRun<BattleEntrantEvent>(); }
void FieldNetworkBattleUpdater::UpdateBattleLeaving() { TakeRun<BattleLeavingEvent>(); }
void FieldNetworkBattleUpdater::UpdateBattleSelect() { TakeRun<BattleSelectEvent>(); }
void FieldNetworkBattleUpdater::UpdateAction() { TakeRun<ActionEvent>(); }
void FieldNetworkBattleUpdater::UpdateActionFinished() { Take<ActionFinishedEvent>(); }
void FieldNetworkBattleUpdater::UpdateResurrectionChoices() { Take<ResurrectionChoicesEvent>(); }
void FieldNetworkBattleUpdater::UpdateResurrectionChoicesReply() { Take<ResurrectionChoicesReplyEvent>(); }
void FieldNetworkBattleUpdater::UpdateRaidInformation() { Take<RaidInformationEvent>(); }

// Leaves the entrant event at the head for UpdateBattleEntrant. From Action, RaidInformation,
// BattleEntrant, the first is dropped, the second delivered and the third kept. If no entrant
// event is queued, this empties the queue.
void FieldNetworkBattleUpdater::PassToEntrant() {
    _field.netField->ExpectEvent();
    EventPacketQueue& queue = _field.netField->battleReceiveBuffer;
    while (queue.PeekEvent() && queue.PeekEventCode() != BattleEntrantEvent::Code)
        if (!Take<RaidInformationEvent>())
            queue.PopEvent();
}

void FieldNetworkBattleUpdater::UpdateExitBattle() {
    _field.netField->ExpectEvent();
    EventPacketQueue& queue = _field.netField->battleReceiveBuffer;
    // Doesn't stop at the exit event, so events queued behind it are removed as well.
    while (queue.PeekEvent())
        if (!Take<ExitBattleEvent>())
            queue.PopEvent();
}

// The first matching Take ends the chain, so each pass consumes one event and delivery follows the
// queue's order, not the order of the kinds listed here.
void FieldNetworkBattleUpdater::Update() {
    EventPacketQueue& queue = _field.netField->battleReceiveBuffer;
    while (queue.PeekEvent())
        if (!(Take<ActionEvent>() || Take<BattleEntrantEvent>() || Take<BattleLeavingEvent>() ||
              Take<ExitBattleEvent>() || Take<BattleSelectEvent>() || Take<ActionFinishedEvent>() ||
              Take<RaidInformationEvent>() || Take<ResurrectionChoicesEvent>() ||
              Take<ResurrectionChoicesReplyEvent>()))
            queue.PopEvent();
}

// Binds a reference to the list inside field.others, so others must exist by now and its list must
// outlive this updater.
FieldNetworkGroupFinderUpdater::FieldNetworkGroupFinderUpdater(FieldMain& field, FieldNetworkReceiver& netReceiver)
    : groupFinderInfoList(field.others->groupFinderInfoList), groupFinderReceiver(netReceiver) {}

bool FieldNetworkGroupFinderUpdater::IsEventReceived() const { return groupFinderInfoList.HasGroupFinderEvent(); }
bool FieldNetworkGroupFinderUpdater::Update() { return groupFinderInfoList.ExecuteRecvEvent(groupFinderReceiver); }

// Cancelling an entry and unknown operations give false, and reward information gives true. For
// the other two, the receiver decides.
bool FieldNetworkGroupFinderUpdater::GroupFinderEventReceiver::OnRecvGroupFinderEvent(const GroupFinderEvent& event) {
    using Code = GroupFinderOperationCode;
    switch (event.Operation) {
        case Code::EntryCancel:
            netReceiver.OnRecvGroupFinderEntryCancel(event);
            return false;
        case Code::GroupStateInfo:
            return netReceiver.OnRecvGroupFinderStateInfo(event);
        case Code::InfoRewardItem:
            netReceiver.OnRecvGroupFinderInfoRewardItem(event);
            return true;
        case Code::InfoPartyEntry:
            return netReceiver.OnRecvGroupFinderInfoParyEntry(event);
        default:
            return false;
    }
}

} // namespace game
