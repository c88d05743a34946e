#pragma once

#include "engine/net/peer/PeerMessage.h"

#include <cstdint>
#include <functional>
#include <memory>
#include <span>
#include <string>

namespace engine {

struct PeerOptions;

// Transport for messages: reliable, ordered and complete. Must be used on the thread that opens it.
class PeerLink {
public:
    enum class Signal { Open, Message, Refused, NoSuchHost, TimedOut, Broken, Closed };
    using Handler = std::function<void(Signal, std::span<const std::uint8_t>)>;

    static constexpr int MostAtOnce = 1000; // maximum number of packets per call of Service

    static std::unique_ptr<PeerLink> Create(const PeerOptions& options);
    virtual ~PeerLink() = default;

    // These functions are asynchronous: Service reports their results to its handler. `host` is "name" or "name:port".
    virtual void Open(const std::string& host) = 0;
    virtual void Close() = 0; // sends pending messages first
    virtual void Send(std::span<const std::uint8_t> message) = 0;
    virtual void Service(const Handler& handler) = 0; // handles a limited number of packets per call

    virtual int GetSocket() const = 0; // to wait for with poll(); -1 if there is none
    virtual bool WantsToWrite() const { return false; }
    virtual std::int32_t GetRoundTripTime() const = 0; // milliseconds
};

struct PeerAddress {
    std::string name;
    std::uint16_t port;
    static constexpr std::uint16_t defaultPort = 5055;
    static PeerAddress Parse(const std::string& host); // an invalid port is returned as 0
};

} // namespace engine
