#pragma once

#include "engine/net/peer/PeerMessage.h"

#include <cstdint>
#include <functional>
#include <memory>
#include <span>
#include <string>

namespace engine {

struct PeerOptions;

// The way that messages take to the server and back: whole, in order and without loss. It lives on the thread that
// opens it.
class PeerLink {
public:
    enum class Signal { Open, Message, Refused, NoSuchHost, TimedOut, Broken, Closed };
    using Handler = std::function<void(Signal, std::span<const std::uint8_t>)>;

    static constexpr int MostAtOnce = 1000; // pieces that Service reads

    static std::unique_ptr<PeerLink> Create(const PeerOptions& options);
    virtual ~PeerLink() = default;

    // How each of these went is told by Service, to its handler. The host is "name" or "name:port".
    virtual void Open(const std::string& host) = 0;
    virtual void Close() = 0; // what was sent before still arrives
    virtual void Send(std::span<const std::uint8_t> message) = 0;
    virtual void Service(const Handler& handler) = 0; // returns also while more keeps coming

    virtual int GetSocket() const = 0; // to be polled, so that the thread can sleep; -1 for none
    virtual bool WantsToWrite() const { return false; }
    virtual std::int32_t GetRoundTripTime() const = 0; // milliseconds
};

struct PeerAddress {
    std::string name;
    std::uint16_t port;
    static constexpr std::uint16_t defaultPort = 5055;
    static PeerAddress Parse(const std::string& host); // port 0 when that part isn't a number
};

} // namespace engine
