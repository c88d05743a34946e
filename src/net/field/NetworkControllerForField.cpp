/*
 * Drives the connection of the field: each call of Service reads new events, sends queued requests
 * or a ping, and then has the waiting events handled. Requests go through one of two queues, and
 * _currentSendBuffer selects the one that is being sent; StartEnterField and StartExitField switch
 * it around a map change. Events about maps and battles are kept until the matching Pop function
 * takes them. Most functions tolerate a missing peer, but SendRequests relies on the check in
 * Service.
 */
#include "net/field/NetworkControllerForField.h"

#include "engine/app/Time.h"
#include "net/NetworkClient.h"
#include "net/PeerConnection.h"
#include "net/message/ConnectionMessages.h"
#include "net/message/activity/HousingMessages.h"
#include "net/message/activity/QuestMessages.h"

#include <algorithm>
#include <utility>

namespace game {

NetworkControllerForField::NetworkControllerForField(NetworkClient& networkClient, EventPacketQueue receiveEventList)
    : _networkClient(networkClient), _receiveEventList(std::move(receiveEventList)) {}

void NetworkControllerForField::Service(FieldNetworkReceiver& receiver) {
    if (!IsConnect())
        return;
    // Events can be left over from the previous frame, so only growth of the list shows that
    // something has arrived. With 3 events left and 5 after reading, 2 are new, and the connection
    // counts as alive.
    const std::size_t unread = _receiveEventList.GetSize();
    _networkClient.peer->ReceiveBuffer(_receiveEventList);
    if (_receiveEventList.GetSize() != unread) {
        _awaitsPing = false;
        _lastEventTime = engine::Time::GetUnscaled();
    }
    // Comes before the handlers, so requests that they add to the queue normally go out in the
    // next call.
    SendRequests();
    FilterReceiveEvent(receiver);
}

void NetworkControllerForField::SendRequests() {
    PeerConnection& peer = *_networkClient.peer;
    const float now = engine::Time::GetUnscaled();
    if (_currentSendBuffer->Send(peer))
        _pingTime = now + KeepAliveInterval;
    // Sent requests alone don't prove that the connection works, because some, such as moves, have no response.
    const bool isSilent = !_awaitsPing && now > _lastEventTime + KeepAliveInterval;
    // The first condition covers a client that sends nothing: after a request at 10 s, a ping is
    // due once 13 s have passed. The second covers one that keeps sending, which moves _pingTime
    // on each time, but has received nothing for 3 s. It applies once per silence, because
    // _awaitsPing stays set until an event arrives.
    if (now > _pingTime || isSilent) {
        _currentSendBuffer->SendPing();
        _awaitsPing = true;
        _pingTime = now + KeepAliveInterval; // prevents further pings while this ping is queued
    }
    // Limits flushes to one per SendingInterval: after a flush at 5.0 s, the next is due at 5.1 s.
    // Setting _flushTime to 0 elsewhere makes it due in the next call.
    if (now >= _flushTime) {
        peer.FlushSendBuffer();
        _flushTime = now + SendingInterval;
    }
}

bool NetworkControllerForField::ErrorHasOccurred() const {
    return !_networkClient.peer || _networkClient.peer->ErrorHasOccurred() || packetError;
}

bool NetworkControllerForField::IsConnect() const { return _networkClient.peer && _networkClient.peer->IsConnect(); }

void NetworkControllerForField::ExpectEvent() {
    if (_networkClient.peer)
        _networkClient.peer->ExpectEvent();
}

float NetworkControllerForField::GetSecondsSinceResponse() const {
    return _networkClient.peer ? _networkClient.peer->pendingRequests.GetSecondsSinceResponse() : 0;
}

std::uint32_t NetworkControllerForField::GetNextRequestId() const {
    return _networkClient.peer ? _networkClient.peer->pendingRequests.GetNextRequestId() : 0;
}

void NetworkControllerForField::AbandonRequests(std::uint32_t first) {
    if (!IsConnect())
        return;
    _currentSendBuffer->Send(*_networkClient.peer);
    _networkClient.peer->pendingRequests.Abandon(first);
}

void NetworkControllerForField::StartEnterField() {
    // Must precede the switch of queues, because AbandonRequests sends the current one. After the
    // switch, requests left in the old queue would wait until it becomes current again.
    AbandonRequests();
    _currentSendBuffer = &sendBuffer;
    netWalk.isOnMap = true;
}

void NetworkControllerForField::StartExitField() {
    AbandonRequests(); // loading can take a long time, and requests that caused the map change get no other response
    _currentSendBuffer = &_topSendBuffer;
    netWalk.isOnMap = false;
}

void NetworkControllerForField::SendEnterField(std::int32_t readyMapId) {
    _topSendBuffer.SendEnterField(readyMapId);
    // Makes the next call of SendRequests flush at once instead of waiting for the rest of the
    // interval.
    _flushTime = 0;
}

void NetworkControllerForField::SendExitFieldAck() {
    _topSendBuffer.SendExitFieldAck();
    _flushTime = 0;
}

void NetworkControllerForField::SendReplaceField(std::int32_t mapGameId, const engine::Vector3& position,
                                                 float rotationY) {
    _topSendBuffer.SendReplaceField(mapGameId, position, rotationY);
}

void NetworkControllerForField::SendNewReplaceField(std::int32_t mapPosId) {
    _topSendBuffer.SendNewReplaceField(mapPosId);
}

void NetworkControllerForField::SendSoloMode(SoloMode soloMode) { _topSendBuffer.SendSoloMode(soloMode); }

void NetworkControllerForField::SendTryEnterHouseRoom(std::int32_t characterId, std::int32_t roomId,
                                                      std::int32_t portalId) {
    _topSendBuffer.SendTryEnterHouseRoom(characterId, roomId, portalId);
}

void NetworkControllerForField::SendGroupBattleEnterBattleMapReq() {
    _topSendBuffer.SendGroupBattleEnterBattleMapReq();
}

void NetworkControllerForField::SendEnterRoom() { _topSendBuffer.SendEnterRoom(); }

void NetworkControllerForField::SendStoryProgressUpdate(StoryProgressPacket progress) {
    _currentSendBuffer->SendStoryProgressUpdate(std::move(progress));
}

void NetworkControllerForField::SendKPIAppStartStatesRequest(std::int64_t appStart, std::int64_t titleStart) {
    // Always uses the field's own queue, so a request made during a map change waits until
    // StartEnterField selects that queue.
    sendBuffer.SendKPIAppStartStatesReq(appStart, titleStart);
}

std::optional<EnterFieldEvent> NetworkControllerForField::PopEnterFieldEvent() {
    return _topReceiveBuffer.PopEventPacket<EnterFieldEvent>(packetError);
}
std::optional<LocationEvent> NetworkControllerForField::PopLocationEvent() {
    return _topReceiveBuffer.PopEventPacket<LocationEvent>(packetError);
}
std::optional<HouseExitForceEvent> NetworkControllerForField::PopHouseExitForceEvent() {
    return _topReceiveBuffer.PopEventPacket<HouseExitForceEvent>(packetError);
}
std::optional<LogoutEvent> NetworkControllerForField::PopLogoutEvent() {
    return _topReceiveBuffer.PopEventPacket<LogoutEvent>(packetError);
}
bool NetworkControllerForField::HasLogoutEvent() {
    const auto isWaiting = [](const EventPacketQueue& queue) {
        return std::ranges::find(queue.EventList(), EventCode::Logout, &SerializedEventBytes::GetEventCode) !=
               queue.EventList().end();
    };
    // The receive list is searched too, because a logout may still be waiting there when the time
    // budget ended the handling early.
    return isWaiting(_topReceiveBuffer) || isWaiting(_receiveEventList);
}
bool NetworkControllerForField::LeadsAway() const {
    // A battle without characters doesn't count. An ExitField event counts only at the front of
    // its queue, so the character events that arrived before it are handled first.
    return (_enterBattlePacket && !_enterBattlePacket->characterIds.empty()) ||
           netWalk.receiveBuffer.PeekEventCode() == EventCode::ExitField;
}
std::optional<EnterBattleEvent> NetworkControllerForField::PopEnterBattleEvent() {
    // Empties the slot, so each battle is returned once and LeadsAway stops reporting it.
    return std::exchange(_enterBattlePacket, std::nullopt);
}

void NetworkControllerForField::InvisibleSymbolForStartBattle() {
    _inBattle = true;
    netWalk.Invisible();
}

void NetworkControllerForField::VisibleForEndBattle() {
    _inBattle = false;
    netWalk.Visible();
}

void NetworkControllerForField::VisibleSymbolForEndCutScene() {
    // A cutscene can end while a battle is running. The characters then stay hidden until
    // VisibleForEndBattle shows them.
    if (!_inBattle)
        netWalk.Visible();
}

void NetworkControllerForField::ClearSymbolInField() {
    // Reset along with the characters, or a later cutscene would leave the new ones hidden.
    _inBattle = false;
    netWalk.ClearSymbol();
}

} // namespace game
