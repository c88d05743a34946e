#pragma once

#include <cstdint>
#include <string>

namespace game {

enum class NetworkProtocol { Udp = 0, Tcp = 1, WebSocket = 2, WebSocketSecure = 3 };

// A game server and how to talk to it.
struct ServerDestination {
    std::string host;
    NetworkProtocol protocol = NetworkProtocol::Udp; // whatever isn't UDP goes over TCP
    bool crcEnabled = false;
    std::int32_t maximumTransferUnit = 1200; // bytes
    bool encryptEnabled = false;
    std::string serverKey = {}; // the public key that the server has to show when encryption is on
};

} // namespace game
