#include "engine/net/peer/UdpLink.h"

#include "engine/net/RealtimePeer.h"

#include <algorithm>
#include <mutex>
#include <stdexcept>
#include <utility>

#include <enet/enet.h>

namespace engine {
namespace {

// Timeouts in milliseconds. In a bad network, a packet takes five seconds each way, and the first response arrives
// after a round trip.
constexpr enet_uint32 kConnectTimeout = 12000, kShortestTimeout = 10000, kLongestTimeout = 20000;

} // namespace

UdpLink::UdpLink(const PeerOptions& options) {
    static std::once_flag started;
    std::call_once(started, [] { enet_initialize(); });
    _host = enet_host_create(nullptr, 1, 1, 0, 0);
    if (!_host)
        throw std::runtime_error("The client can't open a UDP socket. Check the limit of open files (ulimit -n).");
    _host->mtu = static_cast<enet_uint32>(std::clamp(options.maximumTransferUnit, 576, 4096));
    _host->checksum = options.crc ? enet_crc32 : nullptr;
}

UdpLink::~UdpLink() {
    if (_peer)
        enet_peer_disconnect_now(_peer, 0); // notifies the server without waiting for a response
    enet_host_destroy(_host);
}

void UdpLink::Open(const std::string& host) {
    const PeerAddress target = PeerAddress::Parse(host);
    ENetAddress address{};
    address.port = target.port;
    _badName = target.port == 0 || enet_address_set_host(&address, target.name.c_str()) != 0;
    if (_badName)
        return;
    _peer = enet_host_connect(_host, &address, 1, 0);
    _opened = enet_time_get();
    if (_peer)
        enet_peer_timeout(_peer, 0, kShortestTimeout, kLongestTimeout);
}

void UdpLink::Close() {
    if (_peer)
        enet_peer_disconnect_later(_peer, 0);
}

void UdpLink::Send(std::span<const std::uint8_t> message) {
    if (!_peer)
        return;
    ENetPacket* packet = enet_packet_create(message.data(), message.size(), ENET_PACKET_FLAG_RELIABLE);
    if (enet_peer_send(_peer, 0, packet) < 0) // on failure, the packet must be freed here
        enet_packet_destroy(packet);
}

void UdpLink::Service(const Handler& handler) {
    if (_badName) {
        _badName = false;
        handler(Signal::NoSuchHost, {});
        return;
    }
    ENetEvent event;
    for (int piece = 0; piece < MostAtOnce && enet_host_service(_host, &event, 0) > 0; ++piece) {
        if (event.type == ENET_EVENT_TYPE_CONNECT) {
            _open = true;
            handler(Signal::Open, {});
        } else if (event.type == ENET_EVENT_TYPE_RECEIVE) {
            handler(Signal::Message, {event.packet->data, event.packet->dataLength});
            enet_packet_destroy(event.packet);
        } else if (event.type == ENET_EVENT_TYPE_DISCONNECT) {
            // ENet reports the same event when the server has disconnected and when it hasn't acknowledged packets for
            // too long, even if data still arrives from it.
            const bool silent = !_open || (_unanswered != 0 && enet_time_get() - _unanswered >= kShortestTimeout);
            _peer = nullptr;
            handler(silent ? Signal::TimedOut : Signal::Closed, {});
            return;
        }
    }
    if (_open && _peer) {
        _unanswered = _peer->earliestTimeout;
    } else if (_peer && enet_time_get() - _opened >= kConnectTimeout) {
        enet_peer_reset(std::exchange(_peer, nullptr));
        handler(Signal::TimedOut, {});
    }
}

int UdpLink::GetSocket() const { return _host->socket; }
std::int32_t UdpLink::GetRoundTripTime() const { return _peer ? static_cast<std::int32_t>(_peer->roundTripTime) : 0; }

} // namespace engine
