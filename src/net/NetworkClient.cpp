/*
 * Holds at most one connection: Connect and Destroy end an existing peer with DisconnectNow, while
 * Disconnect keeps the object so that IsDisconnected can poll it.
 */
#include "net/NetworkClient.h"

#include "net/PeerConnection.h"

namespace game {

NetworkClient::NetworkClient() = default;
// Defined here because deleting the peer needs the complete PeerConnection.
NetworkClient::~NetworkClient() = default;

void NetworkClient::Connect(const ServerDestination& server) {
    if (peer)
        peer->DisconnectNow();
    peer = std::make_unique<PeerConnection>(server, "Dravik.Server");
}

void NetworkClient::Disconnect() {
    if (peer)
        peer->Disconnect();
}

void NetworkClient::Destroy() {
    if (peer)
        peer->DisconnectNow();
    peer.reset();
}

bool NetworkClient::IsConnected() const { return peer && peer->Connected(); }
bool NetworkClient::IsDisconnected() const { return !peer || peer->DisconnectCompleted(); }

} // namespace game
