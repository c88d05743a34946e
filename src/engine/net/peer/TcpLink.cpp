/*
 * Runs a non-blocking TCP connection as a state machine that advances in Service. Open resolves
 * the name and begins to connect; Service then completes the connection, queues pings, writes, and
 * reads, in this order. Send only appends a frame to _outgoing, so messages can be queued before
 * the connection is open. A failure in Open is stored for the next Service call, and End closes
 * the socket and reports the final signal.
 */
#include "engine/net/peer/TcpLink.h"

#include "engine/net/RealtimePeer.h"

#include <cerrno>
#include <utility>

#include <fcntl.h>
#include <netdb.h>
#include <netinet/in.h>
#include <netinet/tcp.h>
#include <sys/socket.h>
#include <unistd.h>

namespace engine {
namespace {

using namespace std::chrono_literals;
constexpr auto kPingInterval = 2s, kSilence = 15s;

} // namespace

TcpLink::TcpLink(const PeerOptions& options) : _frames(options.crc) {}
TcpLink::~TcpLink() {
    if (_socket >= 0)
        close(_socket);
}

void TcpLink::Open(const std::string& host) {
    const PeerAddress target = PeerAddress::Parse(host);
    addrinfo hints{};
    hints.ai_socktype = SOCK_STREAM;
    addrinfo* found = nullptr;
    // Failure is assumed until the steps below succeed, so the early return leaves NoSuchHost for
    // Service to report.
    _state = State::Failed;
    _failure = Signal::NoSuchHost;
    _heard = Clock::now();
    if (target.port == 0 || getaddrinfo(target.name.c_str(), std::to_string(target.port).c_str(), &hints, &found) != 0)
        return;
    // If this fails, connect fails on the descriptor -1 as well, and the result is Refused.
    _socket = socket(found->ai_family, SOCK_STREAM | SOCK_CLOEXEC | SOCK_NONBLOCK, 0);
    const int on = 1;
    // Sends small messages at once instead of collecting them while earlier data is
    // unacknowledged.
    setsockopt(_socket, IPPROTO_TCP, TCP_NODELAY, &on, sizeof on);
    const bool begun = connect(_socket, found->ai_addr, found->ai_addrlen) == 0 || errno == EINPROGRESS;
    freeaddrinfo(found);
    _failure = Signal::Refused;
    if (begun)
        _state = State::Connecting;
}

void TcpLink::Close() {
    // An open link still sends its queue. One that is connecting is given up, and the next Service
    // call reports Refused.
    if (_state == State::Open)
        _state = State::Closing;
    else if (_state == State::Connecting)
        _state = State::Failed;
}

void TcpLink::Send(std::span<const std::uint8_t> message) { _frames.Append(_outgoing, message); }

void TcpLink::End(const Handler& handler, Signal signal) {
    // The socket and state are reset before the handler runs, so it already sees a link that has
    // ended.
    if (_socket >= 0)
        close(std::exchange(_socket, -1));
    _state = State::None;
    handler(signal, {});
}

void TcpLink::Service(const Handler& handler) {
    if (_state == State::None)
        return;
    if (_state == State::Failed)
        return End(handler, _failure);
    // Open sets _heard too, so this also limits the time for connecting.
    if (Clock::now() - _heard > kSilence)
        return End(handler, Signal::TimedOut);
    if (_state == State::Connecting)
        FinishConnecting(handler);
    if (_state == State::None || _state == State::Connecting)
        return;
    Ping();
    if (!Write())
        return End(handler, Signal::Broken);
    if (_state == State::Closing && _outgoing.empty())
        return End(handler, Signal::Closed);
    Read(handler);
}

void TcpLink::FinishConnecting(const Handler& handler) {
    sockaddr_storage peer;
    socklen_t size = sizeof peer;
    int error = 0;
    socklen_t errorSize = sizeof error;
    // An asynchronous connect leaves its error here. No error can also mean that it is still in
    // progress, which getpeername tells apart.
    getsockopt(_socket, SOL_SOCKET, SO_ERROR, &error, &errorSize);
    if (error != 0)
        return End(handler, Signal::Refused);
    if (getpeername(_socket, reinterpret_cast<sockaddr*>(&peer), &size) != 0)
        return; // still connecting
    _state = State::Open;
    _heard = _pinged = Clock::now();
    handler(Signal::Open, {});
}

void TcpLink::Ping() {
    if (Clock::now() - _pinged < kPingInterval)
        return;
    _pinged = Clock::now();
    Send(PeerMessage{PeerMessage::Type::Ping, 0, {}}.Encode());
}

bool TcpLink::Write() {
    while (!_outgoing.empty()) {
        const ssize_t written = send(_socket, _outgoing.data(), _outgoing.size(), MSG_NOSIGNAL);
        // A full send buffer isn't a failure: the unsent bytes stay in _outgoing for the next
        // call.
        if (written < 0)
            return errno == EAGAIN || errno == EINTR;
        _outgoing.erase(_outgoing.begin(), _outgoing.begin() + written);
    }
    return true;
}

void TcpLink::Read(const Handler& handler) {
    std::uint8_t buffer[16384];
    // The handler may call Close, which changes the state and stops further reading.
    for (int piece = 0; piece < MostAtOnce && _state == State::Open; ++piece) {
        const ssize_t length = recv(_socket, buffer, sizeof buffer, 0);
        if (length < 0 && (errno == EAGAIN || errno == EINTR))
            return;
        if (length <= 0)
            return End(handler, length == 0 ? Signal::Closed : Signal::Broken);
        _heard = Clock::now();
        const bool whole = _frames.Read({buffer, static_cast<std::size_t>(length)}, [&](auto message) {
            // A Pong without parameters is just the 3-byte header. It is used up here to measure
            // the time since the latest ping.
            if (message.size() == 3 && message[0] == static_cast<std::uint8_t>(PeerMessage::Type::Pong))
                _roundTripTime = static_cast<std::int32_t>(
                    std::chrono::duration_cast<std::chrono::milliseconds>(_heard - _pinged).count());
            else
                handler(Signal::Message, message);
        });
        if (!whole)
            return End(handler, Signal::Broken);
    }
}

} // namespace engine
