#pragma once

#include "net/EventPacketQueue.h"
#include "net/MergingDividedTransEvents.h"
#include "net/NetworkCommandBuffer.h"
#include "net/field/NetworkControllerForDealing.h"
#include "net/field/NetworkControllerForDuel.h"
#include "net/field/NetworkControllerForWalk.h"
#include "net/message/battle/BattleEntryMessages.h"

#include <cstdint>
#include <optional>

namespace game {

class FieldNetworkReceiver;
class NetworkClient;
struct EnterFieldEvent;
struct HouseExitForceEvent;
struct LocationEvent;
struct LogoutEvent;
struct StoryProgressPacket;
enum class SoloMode;

// Exchanges messages with the game server while the player is in the field, over the connection that was opened for the
// login. The field creates one controller for each login, and calls Service once a frame.
//
// Most events are passed to their handler immediately. Events that have to wait for a certain point of the frame are
// added to one of the …ReceiveBuffer queues, without being decoded. The owner of each queue removes the events from its
// front.
class NetworkControllerForField {
public:
    static constexpr float SendingInterval = 0.1f;     // seconds between two flushes
    static constexpr float KeepAliveInterval = 3;      // seconds without a request or an event before a ping
    static constexpr double PopEventLimitTime = 0.002; // time budget of the handlers, in seconds per frame

    NetworkControllerForField(NetworkClient& networkClient, EventPacketQueue receiveEventList);

    void Service(FieldNetworkReceiver& receiver);
    // Events that the field hasn't handled yet. A class that temporarily receives events instead of the field, such as
    // FieldCreateCharacterUpdater, adds the field's events to this queue.
    EventPacketQueue& GetUnhandledEvents() { return _receiveEventList; }
    bool ErrorHasOccurred() const;
    bool IsConnect() const;
    bool IsForMenus() const { return _isForMenus; } // whether menus may receive the event that is being handled

    // Call this in each frame in which the client can't continue without an event. If that takes too long, the
    // connection counts as lost, even if the server still responds to pings.
    void ExpectEvent();
    float GetSecondsSinceResponse() const; // seconds since the last response, ignoring responses to pings
    // GetNextRequestId returns the number of the next request. AbandonRequests first sends queued requests, then marks
    // all pending requests from number `first` on as abandoned: menus won't receive their responses.
    std::uint32_t GetNextRequestId() const;
    void AbandonRequests(std::uint32_t first = 0);

    // Requests about map changes have their own queue, the only one that is sent during a map change. At other times,
    // only `sendBuffer` is sent. StartExitField sends the queued requests before the change. From then on, no moves are
    // sent, because the server would apply them to the next map.
    void StartEnterField();
    void StartExitField();

    void SendEnterField(std::int32_t readyMapId);
    void SendExitFieldAck();
    void SendReplaceField(std::int32_t mapGameId, const engine::Vector3& position, float rotationY);
    void SendNewReplaceField(std::int32_t mapPosId);
    void SendSoloMode(SoloMode soloMode);
    void SendTryEnterHouseRoom(std::int32_t characterId, std::int32_t roomId, std::int32_t portalId);
    void SendGroupBattleEnterBattleMapReq();
    void SendEnterRoom();
    // Sends the player's story progress, even during a map change. After the map change, the server may send the whole
    // progress, including flags that depend on other players, such as those of a guild hall. So it must receive the
    // player's own changes first.
    void SendStoryProgressUpdate(StoryProgressPacket progress);
    void SendKPIAppStartStatesRequest(std::int64_t appStart, std::int64_t titleStart);

    // The Pop functions return the event if it is the oldest one in the queue for entering and leaving maps.
    std::optional<EnterFieldEvent> PopEnterFieldEvent();
    std::optional<LocationEvent> PopLocationEvent();
    std::optional<HouseExitForceEvent> PopHouseExitForceEvent();
    std::optional<LogoutEvent> PopLogoutEvent();
    bool HasLogoutEvent();  // whether a LogoutEvent is anywhere in the queue
    bool LeadsAway() const; // whether a battle or a map change is pending
    // Returns the battle that is about to start, or nullopt if there is none or its event is invalid.
    std::optional<EnterBattleEvent> PopEnterBattleEvent();

    // Functions that hide the other characters, show them again in their current state, or remove them.
    void InvisibleSymbolForStartBattle();
    void VisibleForEndBattle();
    void InvisibleSymbolForStartCutScene() { netWalk.Invisible(); }
    void VisibleSymbolForEndCutScene();
    void ClearSymbolInField();

    NetworkCommandBuffer sendBuffer; // requests of the field and its menus

    EventPacketQueue battleReceiveBuffer;
    EventPacketQueue dealingReceiveBuffer;
    EventPacketQueue pvpDuelReceiveBuffer;
    EventPacketQueue chatReceiveBuffer;
    EventPacketQueue partyReceiveBuffer;
    MergingStatusDividedTransEvent mergingStatusBuffer;

    NetworkControllerForWalk netWalk{sendBuffer};
    NetworkControllerForDealing netDealing{sendBuffer};
    NetworkControllerForDuel netPvPDuel;

    bool packetError = false; // set by any code that receives an invalid event

private:
    struct Dispatch; // table of event handlers

    void SendRequests();
    void FilterReceiveEvent(FieldNetworkReceiver& receiver);

    NetworkClient& _networkClient;
    EventPacketQueue _receiveEventList;
    EventPacketQueue _topReceiveBuffer; // events about entering and leaving maps
    NetworkCommandBuffer _topSendBuffer;
    NetworkCommandBuffer* _currentSendBuffer = &_topSendBuffer;

    MergingInventoryDividedTransEvent _mergingBuffer;
    MergingFriendCollectionDividedTransEvent _mergingFriendCollectionBuffer;
    std::optional<EnterBattleEvent> _enterBattlePacket;
    bool _inBattle = false;
    bool _awaitsPing = false; // whether no event has arrived since the last ping
    bool _isForMenus = true;

    // Times of the next ping, the last event and the next flush, in seconds of unscaled time.
    float _pingTime = 0;
    float _lastEventTime = 0;
    float _flushTime = 0;
};

} // namespace game
