#pragma once

#include <cstdint>
#include <map>
#include <optional>
#include <span>
#include <string>
#include <vector>

namespace engine {

using PeerBytes = std::vector<std::uint8_t>;
using PeerParameters = std::map<std::uint8_t, PeerBytes>;

// A message between client and server.
struct PeerMessage {
    enum class Type : std::uint8_t {
        Hello = 1,      // from the client: code 0, and the name of the requested application
        Welcome = 2,    // from the server
        Operation = 3,  // from the client
        Event = 4,      // from the server
        Response = 5,   // from the server, to one operation
        KeyRequest = 6, // from the client: its public key
        KeyAnswer = 7,  // from the server: its public key and signature
        Disconnect = 8, // from the server: the reason, as PeerStatus minus 1040
        Ping = 9,       // from either end; the other responds with Pong
        Pong = 10,
    };

    Type type = Type::Ping;
    std::uint8_t code = 0;
    PeerParameters parameters;

    PeerBytes Encode() const;
    static std::optional<PeerMessage> Decode(std::span<const std::uint8_t> bytes); // nothing if invalid

    PeerMessage& Add(std::uint8_t key, std::span<const std::uint8_t> value) {
        parameters[key].assign(value.begin(), value.end());
        return *this;
    }
    std::span<const std::uint8_t> Get(std::uint8_t key) const { // empty if missing
        const auto found = parameters.find(key);
        return found != parameters.end() ? std::span<const std::uint8_t>(found->second)
                                         : std::span<const std::uint8_t>();
    }
};

} // namespace engine
