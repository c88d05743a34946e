/*
 * Queues requests in call order and feeds them to a connection until it refuses one.
 */
#include "net/NetworkCommandBuffer.h"

#include "net/PeerConnection.h"
#include "net/packet/NetworkWriter.h"
#include "net/packet/Packet.h"

#include <cstdio>
#include <utility>

namespace game {

NetworkCommandBuffer::NetworkCommandBuffer() = default;
NetworkCommandBuffer::~NetworkCommandBuffer() = default;

void NetworkCommandBuffer::AddPacket(std::unique_ptr<const RequestPacketBase> request) {
    _sendCommands.push_back(std::move(request));
}

bool NetworkCommandBuffer::Send(PeerConnection& peer) {
    bool sent = false;
    while (!_sendCommands.empty()) {
        const RequestPacketBase& request = *_sendCommands.front();
        try {
            // A refused request stays at the front, so the next call retries it first.
            if (!peer.Send(request))
                break;
            sent = true;
        } catch (const NetworkWriteError& error) {
            std::fprintf(stderr, "Dropped request %d: %s.\n", request.GetCode(), error.what());
        }
        // Also reached after a NetworkWriteError, so a request that can't be serialized doesn't
        // block those behind it.
        _sendCommands.pop_front();
    }
    return sent;
}

} // namespace game
