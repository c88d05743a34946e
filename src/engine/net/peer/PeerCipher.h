#pragma once

#include "engine/net/peer/PeerMessage.h"

#include <array>
#include <cstdint>
#include <optional>
#include <span>
#include <string>
#include <string_view>

namespace engine {

// A server's long-term key pair. Clients know the public key, and use it to authenticate the server.
struct PeerIdentity {
    std::array<std::uint8_t, 32> publicKey{};
    std::array<std::uint8_t, 64> secretKey{};

    static PeerIdentity Create();
    std::string GetPublicKeyText() const; // format of PeerOptions::serverKey
};

// Encryption of one connection. Both ends generate ephemeral keys, and the server signs them. This prevents
// man-in-the-middle attacks, and provides forward secrecy.
class PeerCipher {
public:
    PeerCipher();
    ~PeerCipher(); // erases the keys from memory

    PeerMessage MakeRequest() const; // first step of the key exchange, by the client
    // Second step of the key exchange, by the server, which can encrypt from then on. Returns nothing for an invalid
    // request.
    std::optional<PeerMessage> Answer(const PeerMessage& request, const PeerIdentity& identity);
    // Last step of the key exchange, by the client, which can encrypt from then on. Returns false if the response isn't
    // from the server with this public key.
    bool Accept(const PeerMessage& answer, std::string_view serverKey);

    bool IsReady() const { return _ready; }
    PeerBytes Encrypt(std::span<const std::uint8_t> bytes);
    std::optional<PeerBytes> Decrypt(std::span<const std::uint8_t> bytes); // call in the order of encryption

private:
    using Key = std::array<std::uint8_t, 32>;
    Key _publicKey, _secretKey, _sendKey{}, _receiveKey{};
    std::uint64_t _sent = 0, _received = 0; // message counters, used as nonces
    bool _ready = false;
};

} // namespace engine
