/*
 * Provides a connected client and a local server for tests of code that needs a whole
 * NetworkClient. The constructor returns once the client is connected or the time limit is over.
 * Afterwards the test itself updates the client, and TakeRequests services the server to collect
 * the codes of what was sent.
 */
#pragma once

#include "engine/app/Time.h"
#include "net/NetworkClient.h"
#include "net/PeerConnection.h"
#include "net/ServerDestination.h"
#include "net/packet/RequestCode.h"
#include "server/game/PeerHost.h"

#include <chrono>
#include <string>
#include <utility>
#include <vector>

namespace game {

// A client that is connected to a server, which records the requests it receives.
class FieldConnection : server::PeerHandler {
protected:
    FieldConnection() {
        engine::Time::Reset(false);
        client.Connect({"127.0.0.1:" + std::to_string(_host.GetPort())});
        WaitUntil([&] { return client.IsConnected(); });
    }

    // Receives requests without updating the client.
    std::vector<RequestCode> TakeRequests(std::size_t count) {
        // The client isn't flushed here, so requests must have been flushed before. After two
        // minutes, whatever has arrived is returned, even if it is less than `count`.
        const auto end = std::chrono::steady_clock::now() + std::chrono::seconds(120);
        while (_requests.size() < count && std::chrono::steady_clock::now() < end)
            _host.Service(1);
        return std::exchange(_requests, {});
    }

    NetworkClient client;

private:
    bool OnConnect(server::ClientId, const std::string&) override { return true; }
    void OnOperation(server::ClientId, const engine::PeerMessage& operation) override {
        // Only the code in the first byte is kept, as the tests compare the kind and order of
        // requests.
        _requests.push_back(static_cast<RequestCode>(operation.Get(0)[0]));
    }
    void OnDisconnect(server::ClientId) override {}

    template <class Condition>
    void WaitUntil(Condition condition) {
        const auto end = std::chrono::steady_clock::now() + std::chrono::seconds(120);
        while (!condition() && std::chrono::steady_clock::now() < end) {
            client.peer->Receive();
            client.peer->FlushSendBuffer();
            _host.Service(1);
        }
    }

    std::vector<RequestCode> _requests;
    server::PeerHost _host{*this, {.port = 0}};
};

} // namespace game
