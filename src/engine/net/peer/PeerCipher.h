#pragma once

#include "engine/net/peer/PeerMessage.h"

#include <array>
#include <cstdint>
#include <optional>
#include <span>
#include <string>
#include <string_view>

namespace engine {

// A server's lasting identity. Clients know its public half and take no other server for it.
struct PeerIdentity {
    std::array<std::uint8_t, 32> publicKey{};
    std::array<std::uint8_t, 64> secretKey{};

    static PeerIdentity Create();
    std::string GetPublicKeyText() const; // as PeerOptions::serverKey takes it
};

// The encryption of one connection. Both ends make new keys for it; the server signs its own, so nobody can step in
// between, and what was recorded can't be read later.
class PeerCipher {
public:
    PeerCipher();
    ~PeerCipher(); // forgets the keys

    PeerMessage MakeRequest() const; // the client begins
    // The server answers, and can encrypt from then on. Nothing for a request that isn't one.
    std::optional<PeerMessage> Answer(const PeerMessage& request, const PeerIdentity& identity);
    // The client can, too, once the answer is that server's. `serverKey` is the identity's public key as text.
    bool Accept(const PeerMessage& answer, std::string_view serverKey);

    bool IsReady() const { return _ready; }
    PeerBytes Encrypt(std::span<const std::uint8_t> bytes);
    std::optional<PeerBytes> Decrypt(std::span<const std::uint8_t> bytes); // in the order in which they were sent

private:
    using Key = std::array<std::uint8_t, 32>;
    Key _publicKey, _secretKey, _sendKey{}, _receiveKey{};
    std::uint64_t _sent = 0, _received = 0; // each message has a number of its own
    bool _ready = false;
};

} // namespace engine
