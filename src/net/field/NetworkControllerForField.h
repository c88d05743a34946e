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

// The talk with the game server while the player is in the field, over the connection that the login has left open.
// The field makes one for each login, and calls Service once a frame.
//
// Most events reach their handler at once. Those that have to wait for the right moment of a frame go undecoded to one
// of the smaller queues, whose owners take them from its head.
class NetworkControllerForField {
public:
    static constexpr float SendingInterval = 0.1f;     // seconds from one flush to the next
    static constexpr float KeepAliveInterval = 3;      // seconds without a request or an event until a ping
    static constexpr double PopEventLimitTime = 0.002; // seconds a frame for handlers

    NetworkControllerForField(NetworkClient& networkClient, EventPacketQueue receiveEventList);

    void Service(FieldNetworkReceiver& receiver);
    // Whoever receives in the field's place for a while puts here what it leaves for the field.
    EventPacketQueue& GetUnheardEvents() { return _receiveEventList; }
    bool ErrorHasOccurred() const;
    bool IsConnect() const;
    bool IsForMenus() const { return _isForMenus; } // whether menus may hear the event that is being handled

    void Await();             // as in PeerConnection
    float GetSilence() const; // as in AwaitedAnswers
    // As in AwaitedAnswers. AbandonQuestions first sends what is queued, so that it counts as asked.
    std::uint32_t GetNextQuestion() const;
    void AbandonQuestions(std::uint32_t first = 0);

    // Between two maps, only requests about maps are sent, and on a map only those of the field and its menus; the
    // others wait. StartExitField sends what was asked before, and from then on no moves: the server would take them
    // for moves on the next map.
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
    // Sent between two maps as well: when the player enters the next, the server may send the whole progress back, with
    // what others have changed in it, so it has to know the player's own changes before.
    void SendStoryProgressUpdate(StoryProgressPacket progress);
    void SendKPIAppStartStatesRequest(std::int64_t appStart, std::int64_t titleStart);

    // Each takes the event if it is the oldest of those about entering and leaving.
    std::optional<EnterFieldEvent> PopEnterFieldEvent();
    std::optional<LocationEvent> PopLocationEvent();
    std::optional<HouseExitForceEvent> PopHouseExitForceEvent();
    std::optional<LogoutEvent> PopLogoutEvent();
    bool HasLogoutEvent();  // also if other events have to be taken first
    bool LeadsAway() const; // into a battle, or to a map
    // The battle that begins; nothing if there is none, or if its event was broken.
    std::optional<EnterBattleEvent> PopEnterBattleEvent();

    // Hide the other characters, show them again as they are then, or forget them.
    void InvisibleSymbolForStartBattle();
    void VisibleForEndBattle();
    void InvisibleSymbolForStartCutScene() { netWalk.Invisible(); }
    void VisibleSymbolForEndCutScene();
    void ClearSymbolInField();

    NetworkCommandBuffer sendBuffer; // also for the field's menus

    EventPacketQueue battleReceiveBuffer;
    EventPacketQueue dealingReceiveBuffer;
    EventPacketQueue pvpDuelReceiveBuffer;
    EventPacketQueue chatReceiveBuffer;
    EventPacketQueue partyReceiveBuffer;
    MergingStatusDividedTransEvent mergingStatusBuffer;

    NetworkControllerForWalk netWalk{sendBuffer};
    NetworkControllerForDealing netDealing{sendBuffer};
    NetworkControllerForDuel netPvPDuel;

    bool packetError = false; // an event was broken; for whoever decodes one

private:
    struct Dispatch; // what is done with each event

    void SendRequests();
    void FilterReceiveEvent(FieldNetworkReceiver& receiver);

    NetworkClient& _networkClient;
    EventPacketQueue _receiveEventList;
    EventPacketQueue _topReceiveBuffer; // entering and leaving
    NetworkCommandBuffer _topSendBuffer;
    NetworkCommandBuffer* _currentSendBuffer = &_topSendBuffer;

    MergingInventoryDividedTransEvent _mergingBuffer;
    MergingFriendCollectionDividedTransEvent _mergingFriendCollectionBuffer;
    std::optional<EnterBattleEvent> _enterBattlePacket;
    bool _inBattle = false;
    bool _awaitsPing = false; // a ping was sent, and nothing has come since
    bool _isForMenus = true;

    // In seconds of unscaled time.
    float _pingTime = 0;
    float _heardTime = 0;
    float _flushTime = 0;
};

} // namespace game
