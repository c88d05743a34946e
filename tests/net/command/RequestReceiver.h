/*
 * Links a command buffer to a server host within the test, so that requests are examined after
 * real serialisation and transport. Commands queued on `requests` stay there until a Take method
 * waits for the connection, sends them and services both ends until enough messages have reached
 * `_arrived`.
 */
#pragma once

#include "net/NetworkCommandBuffer.h"
#include "net/PeerConnection.h"
#include "net/packet/NetworkReader.h"
#include "server/game/PeerHost.h"

#include <chrono>
#include <string>
#include <utility>
#include <vector>

#include <gtest/gtest.h>

namespace game {

// The receiving end of a request queue: returns the requests that arrive.
class RequestReceiver final : server::PeerHandler {
public:
    // Returns the only request that was queued.
    template <class Request>
    Request Take() {
        Request request;
        const std::vector<std::uint8_t> bytes = TakeBytes();
        // The first byte is the request code. On a mismatch the test fails but continues with a
        // default request.
        if (bytes.empty() || bytes[0] != request.GetCode()) {
            ADD_FAILURE() << "another request came: " << (bytes.empty() ? -1 : bytes[0]);
            return request;
        }
        NetworkReader reader(bytes);
        request.Read(reader);
        return request;
    }
    std::vector<std::uint8_t> TakeBytes() { return TakeAll(1)[0]; }
    // Returns the queued requests, which have to be `count`.
    std::vector<std::vector<std::uint8_t>> TakeAll(std::size_t count) {
        WaitUntil([&] { return _peer.Connected(); });
        requests.Send(_peer);
        WaitUntil([&] { return _arrived.size() >= count; });
        EXPECT_EQ(_arrived.size(), count);
        // Pads with empty messages after a timeout, so that TakeBytes can still index the first
        // one and Take reports -1.
        _arrived.resize(count);
        return std::exchange(_arrived, {});
    }

    NetworkCommandBuffer requests;

private:
    bool OnConnect(server::ClientId, const std::string&) override { return true; }
    void OnOperation(server::ClientId, const engine::PeerMessage& operation) override {
        const auto bytes = operation.Get(0);
        _arrived.emplace_back(bytes.begin(), bytes.end());
    }
    void OnDisconnect(server::ClientId) override {}

    template <class Condition>
    void WaitUntil(Condition condition) {
        // Turns a lost message into a failed expectation instead of an endless loop.
        const auto end = std::chrono::steady_clock::now() + std::chrono::seconds(120);
        while (!condition() && std::chrono::steady_clock::now() < end) {
            _peer.FlushSendBuffer();
            _host.Service(1);
            _peer.Receive();
        }
    }

    std::vector<std::vector<std::uint8_t>> _arrived;
    // Port 0 lets the system choose a free port. The host must be declared before the peer, whose
    // address contains that port.
    server::PeerHost _host{*this, {.port = 0}};
    PeerConnection _peer{{"127.0.0.1:" + std::to_string(_host.GetPort())}, "test"};
};

} // namespace game
