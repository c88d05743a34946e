#pragma once

#include <memory>

namespace game {

class PeerConnection;
struct ServerDestination;

// Holds the connection to the game server for the whole run.
class NetworkClient {
public:
    NetworkClient();
    ~NetworkClient();

    void Connect(const ServerDestination& server); // ends what there was
    void Disconnect();
    void Destroy(); // at once

    bool IsConnected() const;
    bool IsDisconnected() const; // or never connected

    std::unique_ptr<PeerConnection> peer; // null while there is none
};

} // namespace game
