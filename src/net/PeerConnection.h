#pragma once

#include "engine/net/RealtimePeer.h"
#include "net/PendingRequests.h"
#include "net/ServerDestination.h"

#include <cstdint>
#include <string>
#include <vector>

namespace game {

class EventPacketQueue;
struct RequestPacketBase;
enum class ErrorCode : std::uint32_t;

// Stores the notifications of a peer until PeerConnection handles them in the next frame.
class PeerHeardQueue : public engine::PeerListener {
public:
    void OnStatusChanged(engine::PeerStatus status) override { statusBuffer.push_back(status); }
    void OnEvent(engine::PeerMessage event) override { receiveBuffer.push_back(std::move(event)); }
    void OnOperationResponse() override { receivedOperationResponse = true; }

    std::vector<engine::PeerMessage> receiveBuffer;
    std::vector<engine::PeerStatus> statusBuffer;
    bool receivedOperationResponse = false;
};

// A connection to a game server. It can't be reopened: create a new object instead. Call Receive or ReceiveBuffer
// regularly to keep it alive.
class PeerConnection {
public:
    // Timeouts in seconds without an event: ConnectTimeout applies until the first event has been received,
    // ResponseTimeout afterwards.
    static constexpr float ConnectTimeout = 30, ResponseTimeout = 60;

    enum class State { InitialClose = 0, TryingToConnect = 1, Connected = 2, TryingToDisconnect = 3, Disconnected = 4 };

    PeerConnection(const ServerDestination& server, const std::string& applicationName);

    // Returns whether the request was queued for sending. Throws NetworkWriteError, without sending anything, if the
    // request can't be serialized.
    bool Send(const RequestPacketBase& request);
    void Receive();
    void ReceiveBuffer(EventPacketQueue& queue); // calls Receive, and appends the received events
    void FlushSendBuffer();
    void Disconnect();
    void DisconnectNow();
    // Call this in each frame in which the game can't continue without an event, such as during a login or a map
    // change. If that takes too long, the connection counts as lost, even if the server still responds to pings.
    void ExpectEvent() { _isAwaited = true; }

    bool IsConnect() const { return _state == State::TryingToConnect || _state == State::Connected; }
    bool Connected() const { return _state == State::Connected; }
    bool Disconnecting() const { return _state >= State::TryingToDisconnect; }
    bool DisconnectCompleted() const { return _state == State::Disconnected; }
    bool ErrorHasOccurred() const { return Disconnecting() && !_isWanted; } // closed, but not by calling Disconnect()
    engine::PeerStatus DisconnectCause() const { return _disconnectCause; }
    ErrorCode GetErrorCode() const;
    std::int32_t GetRoundTripTime() const { return _peer.GetRoundTripTime(); } // in milliseconds

    PendingRequests pendingRequests; // tracks responses to the sent requests

private:
    void ApplyStatus(engine::PeerStatus status);
    void ApplyStatusWhileConnecting(engine::PeerStatus status);
    void Fail(engine::PeerStatus cause);
    void CheckTimeouts();
    void Close();

    const float _beginTime;                  // when the connection was created, in unscaled time
    float _receiveTime = 0;                  // when ReceiveBuffer was last called, in unscaled time
    float _silentTime = 0, _awaitedTime = 0; // seconds without events; seconds spent waiting for an expected event
    bool _isAwaited = false, _hasReceivedEvent = false;
    State _state = State::TryingToConnect;
    engine::PeerStatus _disconnectCause = engine::PeerStatus::Disconnect;
    bool _isWanted = false; // whether Disconnect closed the connection
    bool _encryptEnabled;
    PeerHeardQueue _heardBuffer;
    engine::RealtimePeer _peer;
};

} // namespace game
