#pragma once

#include <deque>
#include <memory>
#include <utility>

namespace game {

class PeerConnection;
struct RequestPacketBase;

// Requests on their way to the game server, sent in the order in which they came. Each Send... queues one request; the
// field's network controller hands them over once a frame.
class NetworkCommandBuffer {
public:
    NetworkCommandBuffer();
    ~NetworkCommandBuffer();

    void AddPacket(std::unique_ptr<const RequestPacketBase> request);
    // Hands over what the peer takes; the rest waits for the next time. False when it has taken nothing. A request that
    // can't be written is dropped.
    bool Send(PeerConnection& peer);

private:
    // A new request at the end of the queue, to be filled in.
    template <class Request>
    Request& Add() {
        auto request = std::make_unique<Request>();
        Request& added = *request;
        AddPacket(std::move(request));
        return added;
    }

    std::deque<std::unique_ptr<const RequestPacketBase>> _sendCommands;
};

} // namespace game
