#pragma once

#include <memory>

namespace game {

class PeerConnection;
struct ServerDestination;

// Owns the connection to the game server.
class NetworkClient {
public:
    NetworkClient();
    ~NetworkClient();

    void Connect(const ServerDestination& server); // closes any previous connection
    void Disconnect();
    void Destroy(); // closes the connection immediately

    bool IsConnected() const;
    bool IsDisconnected() const; // also true if never connected

    std::unique_ptr<PeerConnection> peer; // null if there is no connection
};

} // namespace game
