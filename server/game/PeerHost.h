#pragma once

#include "engine/net/peer/PeerCipher.h"
#include "engine/net/peer/PeerMessage.h"

#include <cstdint>
#include <memory>
#include <string>

namespace server {

using ClientId = std::int32_t;

// Receives the events of a PeerHost's clients.
class PeerHandler {
public:
    virtual ~PeerHandler() = default;
    virtual bool OnConnect(ClientId client, const std::string& applicationName) = 0; // false rejects the client
    virtual void OnOperation(ClientId client, const engine::PeerMessage& operation) = 0;
    virtual void OnDisconnect(ClientId client) = 0;
};

struct PeerHostOptions {
    std::uint16_t port = 0; // for UDP and TCP; another one is used if it isn't free
    bool crc = false;
    engine::PeerIdentity identity = engine::PeerIdentity::Create();
};

// The server side of engine::RealtimePeer, for clients on this machine.
class PeerHost {
public:
    PeerHost(PeerHandler& handler, const PeerHostOptions& options);
    ~PeerHost();

    std::uint16_t GetPort() const;
    void Service(std::int32_t milliseconds); // waits up to this long for an event
    void Wake();                             // ends the current wait or the next one; thread-safe
    void SendEvent(ClientId client, const engine::PeerParameters& parameters);
    // `reason`: a value of engine::PeerStatus, from TimeoutDisconnect on.
    void Disconnect(ClientId client, std::int32_t reason);

private:
    struct State;
    std::unique_ptr<State> _state;
};

} // namespace server
