#pragma once

#include <deque>
#include <memory>

namespace game {

class PeerConnection;
struct RequestPacketBase;

// Requests on their way to the game server, sent in the order in which they came.
class NetworkCommandBuffer {
public:
    NetworkCommandBuffer();
    ~NetworkCommandBuffer();

    void AddPacket(std::unique_ptr<const RequestPacketBase> request);
    // Hands over what the peer takes; the rest waits for the next time. False when it has taken nothing. A request that
    // can't be written is dropped.
    bool Send(PeerConnection& peer);

private:
    std::deque<std::unique_ptr<const RequestPacketBase>> _sendCommands;
};

} // namespace game
