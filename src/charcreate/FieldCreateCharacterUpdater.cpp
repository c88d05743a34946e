/*
 * Runs the change as a small state machine. Start sends the change at once or, without a
 * connection, logs in first; Update then moves through Login, EnterField and WaitPacket until
 * Finish calls a callback. Requests collect in _sendBuffer and answers in _receiveEventList, and
 * Receive exchanges both with the peer. A server can redirect to another host, which leads back
 * from EnterField to Login.
 */
#include "charcreate/FieldCreateCharacterUpdater.h"

#include "charcreate/CharacterCreateType.h"
#include "data/player/GameConfigData.h"
#include "data/player/SaveData.h"
#include "data/player/item/UniqueItemData.h"
#include "field/net/FieldNetworkReceiver.h"
#include "net/NetworkClient.h"
#include "net/PeerConnection.h"
#include "net/message/activity/QuestMessages.h"
#include "net/message/item/InventoryMessages.h"

#include <utility>

namespace game {

using Type = CharacterCreateType;

FieldCreateCharacterUpdater::FieldCreateCharacterUpdater(std::int32_t startFieldId, CharacterCreateType bootType,
                                                         std::shared_ptr<const UniqueItemData> useItem,
                                                         FieldNetworkReceiver& receiver, EventPacketQueue& fieldEvents,
                                                         NetworkClient& networkClient, const Authenticate& authenticate,
                                                         const SaveData& saveData, const GameConfigData& gameConfigData)
    : _startFieldId(startFieldId),
      _bootType(bootType),
      _useItem(std::move(useItem)),
      _receiver(receiver),
      _fieldEvents(fieldEvents),
      _networkClient(networkClient),
      _authenticate(authenticate),
      _saveData(saveData),
      _gameConfigData(gameConfigData) {}
FieldCreateCharacterUpdater::~FieldCreateCharacterUpdater() = default;

// Can be called again after a failure; _useItem is then null if the item was already sent for
// consumption, and the retry doesn't send it again. A callback may run before Start returns, if
// there is no server to log in to or nothing to change.
void FieldCreateCharacterUpdater::Start(std::string name, const HumanAvatarData& humanAvatar) {
    _name = std::move(name);
    _humanAvatar = humanAvatar;
    _sendBuffer.emplace(); // discards data of a failed attempt
    if (_networkClient.IsConnected())
        return SendCoordinate();
    if (const ServerDestination* server = _gameConfigData.GetGameServerForRandom())
        SendLogin(*server);
    else
        Finish(false);
}

// The checks are separate and in step order, so that a finished step lets the next one begin in
// the same frame. A redirect goes backwards, so its login is first updated in the next frame.
void FieldCreateCharacterUpdater::Update() {
    if (_step == Step::Login)
        UpdateLogin();
    if (_step == Step::EnterField)
        UpdateEnterField();
    if (_step == Step::WaitPacket)
        UpdateWaitPacket();
}

// Resets _step before the callback, so that a callback can call Start without its new step being
// overwritten. The callbacks run inside Update, which reads _step again afterwards, so they
// mustn't destroy this object.
void FieldCreateCharacterUpdater::Finish(bool success) {
    _step = Step::None;
    while (auto event = _receiveEventList.PopEvent())
        _fieldEvents.Add(std::move(*event));
    success ? completeCallback() : errorCallback();
}

// ---- re-entering the field

void FieldCreateCharacterUpdater::SendLogin(const ServerDestination& server) {
    _netLogin = std::make_unique<NetworkControllerLogin>();
    _networkClient.Destroy();
    _netLogin->StartLogin(_networkClient, server, _authenticate, _gameConfigData);
    _step = Step::Login;
}

void FieldCreateCharacterUpdater::UpdateLogin() {
    _netLogin->Update();
    if (!_netLogin->IsFinished())
        return;
    // Taking the login out makes _netLogin null before Finish can run a callback that starts
    // another login.
    const std::unique_ptr<NetworkControllerLogin> login = std::move(_netLogin);
    if (!login->loginEvent) {
        login->Destroy();
        return Finish(false);
    }
    // Set before the result is checked, so that a refused login counts, too: SendLogin has already
    // dropped the field's old connection.
    _hasLoggedIn = true;
    if (login->loginEvent->result != LoginResponseCode::Success)
        return Finish(true); // the field's own login will fail, too, and the field shows the reason
    // Keeps the events that the login received besides its own. After a redirect, this also
    // replaces what was left from the previous host.
    _receiveEventList = std::move(login->receiveEventList);
    _sendBuffer->SendEnterField(_startFieldId);
    _step = Step::EnterField;
}

bool FieldCreateCharacterUpdater::Receive() {
    PeerConnection* peer = _networkClient.peer.get();
    if (!peer || !peer->Connected())
        return false;
    // Hands over the queued requests before the flush, so that those added earlier in this frame
    // leave in this frame.
    _sendBuffer->Send(*peer);
    peer->ExpectEvent();
    peer->ReceiveBuffer(_receiveEventList);
    peer->FlushSendBuffer();
    return true;
}

void FieldCreateCharacterUpdater::UpdateEnterField() {
    if (!Receive())
        return Finish(false);
    bool error = false;
    // The loop also ends when a handler changes the step. The remaining events then stay queued
    // for the next step, such as the replies that UpdateWaitPacket needs. Unknown events are
    // dropped here, since the field has to reconnect anyway.
    while (_step == Step::EnterField && _receiveEventList.PeekEvent()) {
        if (const auto location = _receiveEventList.PopEventPacket<LocationEvent>(error)) {
            OnLocation(location->host);
        } else if (const auto field = _receiveEventList.PopEventPacket<EnterFieldEvent>(error)) {
            if (field->entered) {
                SendCoordinate();
            } else if (field->EnableEnterRoom) { // the player is in a house
                _sendBuffer->SendEnterRoom();
            } else {
                // Not admitted to the requested field, so ask for the one the server named. It is
                // stored because a redirect would request it again after the login.
                _startFieldId = field->mapId;
                _sendBuffer->SendEnterField(_startFieldId);
            }
        } else if (!error) {
            _receiveEventList.PopEvent();
        }
        if (error)
            return Finish(false);
    }
}

void FieldCreateCharacterUpdater::OnLocation(const std::string& host) {
    const ServerDestination* server = _gameConfigData.GetGameServerForRandom();
    if (!server)
        return Finish(false);
    // Only the host comes from the server's answer; the other connection data is that of the
    // configured server.
    ServerDestination destination = *server;
    destination.host = host;
    SendLogin(destination);
}

// ---- requests to change the name or appearance

void FieldCreateCharacterUpdater::SendCoordinate() {
    const bool isPlayer = _bootType == Type::BeautySalonForPlayer || _bootType == Type::PlayerRename;
    const std::int32_t target = (isPlayer ? _saveData.GetPlayer() : _saveData.GetPartner()).id;
    const bool isLook = _bootType == Type::PartnerCoordinate || _bootType == Type::BeautySalonForPlayer ||
                        _bootType == Type::BeautySalonForPartner || _bootType == Type::DefaultPartner;
    const bool isName = _bootType == Type::PartnerName || _bootType == Type::PlayerRename ||
                        _bootType == Type::PartnerRename || _bootType == Type::DefaultPartner;
    // One reply is expected per request. PlayerRename sends just the name and waits for 1,
    // DefaultPartner sends look and name and waits for 2, and a type in neither list waits for 0
    // and succeeds at once.
    _waitedReplies = int{isLook} + int{isName};
    _recvInventory = true;
    if (isLook)
        _sendBuffer->SendAvatarHuman(target, _humanAvatar, _gameConfigData);
    if (isName)
        _sendBuffer->SendNameChange(target, _name);
    if (_waitedReplies == 0)
        return Finish(true);
    _step = Step::WaitPacket;
}

// The item is only consumed after the server has accepted the change, so a rejection costs nothing. It is consumed only
// once, even if the response is lost and the player retries.
void FieldCreateCharacterUpdater::SendUseItem() {
    auto request = std::make_unique<InventoryUpdateReq>();
    request->tradeType = TradeType::ItemUse;
    request->tradeId = NetworkCommandBuffer::InventoryForCharacterCreate;
    request->tradeSubId = _saveData.GetLeader().id;
    request->tradeNum = 1;
    request->itemUniqueId = std::exchange(_useItem, nullptr)->uniqueId;
    _sendBuffer->AddPacket(std::move(request));
    _recvInventory = false;
}

void FieldCreateCharacterUpdater::UpdateWaitPacket() {
    if (!Receive())
        return Finish(false);
    bool error = false;
    while (_step == Step::WaitPacket && _receiveEventList.PeekEvent()) {
        if (const auto inventory = _receiveEventList.PopEventPacket<InventoryUpdateEvent>(error)) {
            _receiver.UpdateInventoryForInventoryUpdateEvent(*inventory);
            // Each inventory event is applied, but only the one that answers SendUseItem ends the
            // wait. Others may arrive at any time, even before the item was sent, when
            // _recvInventory is still true.
            if (inventory->tradeType == TradeType::ItemUse &&
                inventory->tradeId == NetworkCommandBuffer::InventoryForCharacterCreate && !_recvInventory)
                Finish(true);
        } else if (const auto reply = _receiveEventList.PopEventPacket<ScenarioInputEvent>(error)) {
            OnReply(reply->result == ScenarioInputResponseCode::Success);
        } else if (!error) {
            _fieldEvents.Add(*_receiveEventList.PopEvent());
        }
        if (error)
            return Finish(false);
    }
}

void FieldCreateCharacterUpdater::OnReply(bool success) {
    if (!success)
        return Finish(false);
    // The first failure ends the attempt, while success needs every reply. With 2 outstanding, the
    // first success leaves 1 and returns, and the second reaches 0 and goes on to the payment.
    if (--_waitedReplies > 0)
        return;
    if (_useItem && _bootType != Type::PartnerCoordinate && _bootType != Type::PartnerName &&
        _bootType != Type::DefaultPartner)
        SendUseItem();
    else
        Finish(true);
}

} // namespace game
