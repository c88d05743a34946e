#pragma once

#include "engine/net/RealtimePeer.h"
#include "net/AwaitedAnswers.h"
#include "net/ServerDestination.h"

#include <cstdint>
#include <string>
#include <vector>

namespace game {

class EventPacketQueue;
struct RequestPacketBase;
enum class ErrorCode : std::uint32_t;

// Keeps what a peer reports until the frame takes it.
class PeerHeardQueue : public engine::PeerListener {
public:
    void OnStatusChanged(engine::PeerStatus status) override { statusBuffer.push_back(status); }
    void OnEvent(engine::PeerMessage event) override { receiveBuffer.push_back(std::move(event)); }
    void OnOperationResponse() override { receivedOperationResponse = true; }

    std::vector<engine::PeerMessage> receiveBuffer;
    std::vector<engine::PeerStatus> statusBuffer;
    bool receivedOperationResponse = false;
};

// One connection to a game server, from its opening to its end; another one needs another object. It goes on while
// Receive is called.
class PeerConnection {
public:
    // Seconds after which the connection counts as lost: LongestSilence while it opens and until the first event,
    // LongestDebt afterwards.
    static constexpr float LongestSilence = 30, LongestDebt = 60;

    enum class State { InitialClose = 0, TryingToConnect = 1, Connected = 2, TryingToDisconnect = 3, Disconnected = 4 };

    PeerConnection(const ServerDestination& server, const std::string& applicationName);

    // Whether the peer has taken it. A request that can't be written throws NetworkWriteError, and nothing is sent.
    bool Send(const RequestPacketBase& request);
    void Receive();
    void ReceiveBuffer(EventPacketQueue& queue); // Receive, and adds the events that came
    void FlushSendBuffer();
    void Disconnect();
    void DisconnectNow();
    // Call this in each frame in which the game can't continue without an event, such as in a login or a map change.
    // The connection is lost when that lasts too long, even if the server still answers pings.
    void Await() { _isAwaited = true; }

    bool IsConnect() const { return _state == State::TryingToConnect || _state == State::Connected; }
    bool Connected() const { return _state == State::Connected; }
    bool Disconnecting() const { return _state >= State::TryingToDisconnect; }
    bool DisconnectCompleted() const { return _state == State::Disconnected; }
    bool ErrorHasOccurred() const { return Disconnecting() && !_isWanted; } // it ended, and not by Disconnect
    engine::PeerStatus DisconnectCause() const { return _disconnectCause; }
    ErrorCode GetErrorCode() const;
    std::int32_t GetRoundTripTime() const { return _peer.GetRoundTripTime(); } // milliseconds

    AwaitedAnswers awaitedAnswers; // to what was sent

private:
    void ApplyStatus(engine::PeerStatus status);
    void ApplyStatusWhileConnecting(engine::PeerStatus status);
    void Fail(engine::PeerStatus cause);
    void MeasureWaiting();
    void Close();

    const float _beginTime;                  // unscaled
    float _receiveTime = 0;                  // unscaled, of the last ReceiveBuffer
    float _silentTime = 0, _awaitedTime = 0; // seconds without any event, and of frames with Await
    bool _isAwaited = false, _hasHeard = false;
    State _state = State::TryingToConnect;
    engine::PeerStatus _disconnectCause = engine::PeerStatus::Disconnect;
    bool _isWanted = false; // somebody has called Disconnect
    bool _encryptEnabled;
    PeerHeardQueue _heardBuffer;
    engine::RealtimePeer _peer;
};

} // namespace game
