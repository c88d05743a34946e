#pragma once

#include <cstdint>
#include <string>

namespace game {

enum class NetworkProtocol { Udp = 0, Tcp = 1, WebSocket = 2, WebSocketSecure = 3 };

// Address and transport settings of a game server.
struct ServerDestination {
    std::string host;
    NetworkProtocol protocol = NetworkProtocol::Udp; // any value except Udp selects TCP
    bool crcEnabled = false;
    std::int32_t maximumTransferUnit = 1200; // bytes
    bool encryptEnabled = false;
    std::string serverKey = {}; // the server's public key, which it must prove to own if encryption is enabled
};

} // namespace game
