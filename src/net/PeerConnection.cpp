/*
 * Takes one server connection from TryingToConnect to Disconnected. The peer reports statuses and
 * events to _heardBuffer; Receive applies the statuses, and ReceiveBuffer also cuts the deliveries
 * into events, lets pendingRequests mark them and appends them to the caller's queue. Send only
 * hands a request to the peer, so FlushSendBuffer has to follow for it to go out.
 */
#include "net/PeerConnection.h"

#include "core/const/ErrorCode.h"
#include "core/stream/ByteBuffer.h"
#include "engine/app/Time.h"
#include "net/EventPacketQueue.h"
#include "net/packet/NetworkWriter.h"
#include "net/packet/Packet.h"

#include <algorithm>
#include <memory>
#include <utility>

namespace game {
namespace {

using engine::PeerStatus;

constexpr std::uint8_t kRequestKey = 0; // ID of the message parameter that contains the request
constexpr int kMostAtOnce = 1000;       // messages handled per frame, so that a flood of them can't block the client

engine::PeerOptions MakePeerOptions(const ServerDestination& server) {
    return {server.protocol != NetworkProtocol::Udp, server.crcEnabled, server.maximumTransferUnit, server.serverKey};
}

// Each event is preceded by its length, an unsigned 16-bit integer. An invalid length discards the rest of the
// delivery.
void CutIntoFrames(engine::PeerBytes delivery, PendingRequests& pendingRequests, EventPacketQueue& queue) {
    // All events of a delivery share its bytes, and each one refers to its own part by offset and
    // count.
    const auto bytes = std::make_shared<const engine::PeerBytes>(std::move(delivery));
    const auto length = static_cast<std::int32_t>(bytes->size());
    for (std::int32_t offset = 0; length - offset >= 2;) {
        const auto at = static_cast<std::size_t>(offset);
        // The low byte comes first: the bytes 5 and 1 give 5 + 1 * 256 = 261.
        const std::int32_t count = (*bytes)[at] | (*bytes)[at + 1] << 8;
        offset += 2;
        // Events cut before this point stay in the queue. In a delivery of 10 bytes, a first event
        // of length 3 ends at offset 5; a second length of 4 is then invalid, because only 3 bytes
        // follow it.
        if (count > length - offset)
            return;
        SerializedEventBytes event{bytes, offset, count};
        // Must precede the move into the queue, because it sets the event's isForMenus.
        pendingRequests.Receive(event);
        queue.Add(std::move(event));
        offset += count;
    }
}

} // namespace

PeerConnection::PeerConnection(const ServerDestination& server, const std::string& applicationName)
    : _beginTime(engine::Time::GetUnscaled()),
      _encryptEnabled(server.encryptEnabled),
      _peer(_heardBuffer, MakePeerOptions(server)) {
    // A failure here doesn't throw: the object is created already disconnected, and
    // ErrorHasOccurred returns true.
    if (_peer.Connect(server.host, applicationName))
        return;
    _disconnectCause = PeerStatus::ExceptionOnConnect;
    _state = State::Disconnected;
}

bool PeerConnection::Send(const RequestPacketBase& request) {
    ByteBuffer buffer(64);
    NetworkWriter writer(buffer);
    request.Write(writer);
    const auto bytes = buffer.AsArraySegment();
    engine::PeerParameters parameters;
    parameters[kRequestKey].assign(bytes.begin(), bytes.end());
    // The first serialized byte also serves as the operation code, so Write must produce at least
    // one byte.
    if (!_peer.SendOperation(bytes[0], std::move(parameters), _encryptEnabled))
        return false;
    // Register the request only once the peer has accepted it; otherwise a response would be
    // awaited that can't come.
    pendingRequests.Add(request);
    return true;
}

void PeerConnection::FlushSendBuffer() {
    while (_peer.SendOutgoingCommands()) {
    }
}

void PeerConnection::Receive() {
    for (int i = 0; i < kMostAtOnce && _peer.DispatchIncomingCommands(); ++i) {
    }
    if (_state == State::TryingToConnect && engine::Time::GetUnscaled() - _beginTime > ConnectTimeout)
        return Fail(PeerStatus::TimeoutDisconnect);
    if (_state == State::Disconnected || _heardBuffer.statusBuffer.empty())
        return;
    // Take the statuses out of the buffer first: handling one can call the peer, and a status
    // reported meanwhile must not change the vector being iterated.
    for (const PeerStatus status : std::exchange(_heardBuffer.statusBuffer, {}))
        ApplyStatus(status);
    if (_heardBuffer.receivedOperationResponse) // invalid, because game servers only send events
        Close();
}

void PeerConnection::Fail(PeerStatus cause) {
    _disconnectCause = cause;
    Close();
}

void PeerConnection::ApplyStatusWhileConnecting(PeerStatus status) {
    // With encryption, Connect is only half of the way. The state remains TryingToConnect until
    // EncryptionEstablished arrives, so ConnectTimeout covers both steps.
    if (status == PeerStatus::Connect && _encryptEnabled) {
        _peer.EstablishEncryption();
    } else if (status == PeerStatus::Connect || status == PeerStatus::EncryptionEstablished) {
        _state = State::Connected;
        _peer.SetEventExpected(false);
    } else {
        Fail(status);
        // Fail has set TryingToDisconnect, but the peer has already reported the end, so there is
        // nothing left to wait for.
        if (status == PeerStatus::Disconnect)
            _state = State::Disconnected;
    }
}

void PeerConnection::ApplyStatus(PeerStatus status) {
    if (_state == State::TryingToConnect)
        return ApplyStatusWhileConnecting(status);
    switch (status) {
        case PeerStatus::SecurityExceptionOnConnect:
        case PeerStatus::ExceptionOnConnect:
        case PeerStatus::Exception:
        case PeerStatus::SendError:
        case PeerStatus::ExceptionOnReceive:
        case PeerStatus::ServerAddressInvalid:
        case PeerStatus::DnsExceptionOnConnect:
            Fail(status);
            break;
        case PeerStatus::Disconnect:
            // The cause is left alone, so that one stored earlier by Fail or by a server status is
            // still available to GetErrorCode.
            _state = State::Disconnected;
            break;
        case PeerStatus::TimeoutDisconnect:
        case PeerStatus::DisconnectByServerTimeout:
        case PeerStatus::DisconnectByServerUserLimit:
        case PeerStatus::DisconnectByServerLogic:
        case PeerStatus::DisconnectByServerReasonUnknown:
            _disconnectCause = status; // only store the cause: the peer is already closing
            break;
        default:
            break;
    }
}

void PeerConnection::ReceiveBuffer(EventPacketQueue& queue) {
    // The order matters: Receive collects the events, CheckTimeouts looks at whether there are
    // any, and only then is the buffer emptied.
    Receive();
    CheckTimeouts();
    for (engine::PeerMessage& event : std::exchange(_heardBuffer.receiveBuffer, {}))
        if (const auto found = event.parameters.find(static_cast<std::uint8_t>(ParameterCode::EventBytes));
            found != event.parameters.end())
            CutIntoFrames(std::move(found->second), pendingRequests, queue);
    if (queue.GetSize() > engine::RealtimePeer::MostUnread) {
        queue.Clear();
        Fail(PeerStatus::ExceptionOnReceive);
    }
    if (!Connected())
        return;
    _peer.SetEventExpected(_awaitedTime > 0 || pendingRequests.IsResponsePending());
    // A response restarts the waiting limit through the minimum. After 70 seconds of waiting with
    // a response 20 seconds ago, 20 counts and the connection stays; with the last response 65
    // seconds ago, 65 exceeds the limit of 60 and it fails. Silence counts separately.
    if (std::max(_silentTime, std::min(_awaitedTime, pendingRequests.GetSecondsSinceResponse())) >=
        (_hasReceivedEvent ? ResponseTimeout : ConnectTimeout))
        Fail(PeerStatus::TimeoutDisconnect);
}

void PeerConnection::CheckTimeouts() {
    constexpr float longestStep = 1; // in seconds: during longer pauses of the client, no events can be received
    // A pause of 10 seconds counts as 1, and so does a first call that comes late, when
    // _receiveTime is still 0.
    const float now = engine::Time::GetUnscaled(), step = std::min(now - std::exchange(_receiveTime, now), longestStep);
    const bool isSilent = _heardBuffer.receiveBuffer.empty();
    _hasReceivedEvent = _hasReceivedEvent || !isSilent;
    _silentTime = isSilent ? _silentTime + step : 0;
    // Reading the mark also clears it, so a frame without ExpectEvent sets the waiting time back
    // to 0.
    if (step > 0) // ignore further calls in the same frame
        _awaitedTime = std::exchange(_isAwaited, false) ? _awaitedTime + step : 0;
}

void PeerConnection::Disconnect() {
    // Stays false if the connection was already closing, so that calling Disconnect after a
    // failure doesn't hide the error.
    _isWanted = _isWanted || !Disconnecting();
    Close();
}

void PeerConnection::Close() {
    if (Disconnecting())
        return;
    _state = State::TryingToDisconnect;
    _peer.SetEventExpected(false);
    _peer.Disconnect();
}

void PeerConnection::DisconnectNow() {
    // Flush before stopping the thread, so that the disconnect command is still sent. The final
    // state is then set without waiting for the peer's Disconnect status.
    if (_state != State::Disconnected) {
        Disconnect();
        FlushSendBuffer();
    }
    _peer.StopThread();
    _state = State::Disconnected;
}

ErrorCode PeerConnection::GetErrorCode() const {
    switch (_disconnectCause) {
        case PeerStatus::SecurityExceptionOnConnect:
            return ErrorCode::NetworkSecurityExceptionOnConnect;
        case PeerStatus::ExceptionOnConnect:
            return ErrorCode::NetworkExceptionOnConnect;
        case PeerStatus::Exception:
            return ErrorCode::NetworkException;
        case PeerStatus::SendError:
            return ErrorCode::NetworkSendError;
        case PeerStatus::ExceptionOnReceive:
            return ErrorCode::NetworkExceptionOnReceive;
        case PeerStatus::TimeoutDisconnect:
            return ErrorCode::NetworkTimeoutDisconnect;
        case PeerStatus::DisconnectByServerTimeout:
            return ErrorCode::NetworkDisconnectByServerTimeout;
        case PeerStatus::DisconnectByServerUserLimit:
            return ErrorCode::NetworkDisconnectByServerUserLimit;
        case PeerStatus::DisconnectByServerLogic:
            return ErrorCode::NetworkDisconnectByServerLogic;
        case PeerStatus::DisconnectByServerReasonUnknown:
            return ErrorCode::NetworkDisconnectByServerReasonUnknown;
        case PeerStatus::ServerAddressInvalid:
            return ErrorCode::NetworkServerAddressInvalid;
        case PeerStatus::DnsExceptionOnConnect:
            return ErrorCode::NetworkDnsExceptionOnConnect;
        // Includes Disconnect, the initial value, which remains if no specific cause was ever
        // stored.
        default:
            return ErrorCode::NetworkError;
    }
}

} // namespace game
