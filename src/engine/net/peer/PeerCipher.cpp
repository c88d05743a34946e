/*
 * Sets up and applies the encryption of a connection with libsodium. Each end makes a temporary
 * key pair in the constructor; the client's MakeRequest, the server's Answer and the client's
 * Accept then derive one key per direction. The server's signature ties that exchange to its
 * long-term identity. Afterwards, Encrypt and Decrypt count messages separately, and the two ends
 * stay in step only if messages arrive complete and in order.
 */
#include "engine/net/peer/PeerCipher.h"

#include <algorithm>
#include <stdexcept>

#include <sodium.h>

namespace engine {
namespace {

constexpr std::uint8_t kPublicKey = 1, kSignature = 2; // parameter keys

using Nonce = std::array<std::uint8_t, crypto_aead_chacha20poly1305_ietf_NPUBBYTES>;

void StartSodium() {
    // A repeated call returns 1, which is fine; only a negative result is a failure.
    if (sodium_init() < 0)
        throw std::runtime_error("Encryption isn't available: the operating system provides no random numbers.");
}

Nonce MakeNonce(std::uint64_t number) {
    Nonce nonce{};
    // Lowest byte first: 258 gives 2, 1 and then zeros. The last four bytes stay 0. A nonce must
    // not repeat under the same key, hence the counters.
    for (std::size_t i = 0; i < 8; ++i)
        nonce[i] = static_cast<std::uint8_t>(number >> 8 * i);
    return nonce;
}

// Returns the data that the server signs: both public keys of this connection.
PeerBytes JoinKeys(std::span<const std::uint8_t> client, std::span<const std::uint8_t> server) {
    PeerBytes joined(client.begin(), client.end());
    joined.insert(joined.end(), server.begin(), server.end());
    return joined;
}

} // namespace

PeerIdentity PeerIdentity::Create() {
    StartSodium();
    PeerIdentity identity;
    crypto_sign_keypair(identity.publicKey.data(), identity.secretKey.data());
    return identity;
}

std::string PeerIdentity::GetPublicKeyText() const {
    // Two digits per byte plus the terminator that sodium_bin2hex writes: 65 characters, of which
    // pop_back leaves 64.
    std::string text(publicKey.size() * 2 + 1, '\0');
    sodium_bin2hex(text.data(), text.size(), publicKey.data(), publicKey.size());
    text.pop_back();
    return text;
}

PeerCipher::PeerCipher() {
    StartSodium();
    crypto_kx_keypair(_publicKey.data(), _secretKey.data());
}

PeerCipher::~PeerCipher() {
    for (Key* key : {&_secretKey, &_sendKey, &_receiveKey})
        sodium_memzero(key->data(), key->size());
}

PeerMessage PeerCipher::MakeRequest() const {
    return PeerMessage{PeerMessage::Type::KeyRequest, 0, {}}.Add(kPublicKey, _publicKey);
}

std::optional<PeerMessage> PeerCipher::Answer(const PeerMessage& request, const PeerIdentity& identity) {
    const auto client = request.Get(kPublicKey);
    // libsodium reads a fixed 32 bytes, so the size must be checked first; a missing parameter has
    // size 0. A second request is refused because it would replace keys already in use.
    if (_ready || client.size() != _publicKey.size() ||
        crypto_kx_server_session_keys(_receiveKey.data(), _sendKey.data(), _publicKey.data(), _secretKey.data(),
                                      client.data()) != 0)
        return std::nullopt;
    std::array<std::uint8_t, crypto_sign_BYTES> signature;
    const PeerBytes keys = JoinKeys(client, _publicKey);
    crypto_sign_detached(signature.data(), nullptr, keys.data(), keys.size(), identity.secretKey.data());
    _ready = true;
    return PeerMessage{PeerMessage::Type::KeyAnswer, 0, {}}.Add(kPublicKey, _publicKey).Add(kSignature, signature);
}

bool PeerCipher::Accept(const PeerMessage& answer, std::string_view serverKey) {
    const auto server = answer.Get(kPublicKey), signature = answer.Get(kSignature);
    Key known;
    std::size_t length = 0;
    // Fails on characters other than hex digits. The length check catches a shorter key: 62 digits
    // give only 31 bytes.
    if (sodium_hex2bin(known.data(), known.size(), serverKey.data(), serverKey.size(), nullptr, &length, nullptr) !=
            0 ||
        length != known.size() || server.size() != _publicKey.size() || signature.size() != crypto_sign_BYTES)
        return false;
    const PeerBytes keys = JoinKeys(_publicKey, server);
    // The signature comes first, so no session keys are derived from an unverified public key.
    _ready = crypto_sign_verify_detached(signature.data(), keys.data(), keys.size(), known.data()) == 0 &&
             crypto_kx_client_session_keys(_receiveKey.data(), _sendKey.data(), _publicKey.data(), _secretKey.data(),
                                           server.data()) == 0;
    return _ready;
}

PeerBytes PeerCipher::Encrypt(std::span<const std::uint8_t> bytes) {
    PeerBytes result(bytes.size() + crypto_aead_chacha20poly1305_ietf_ABYTES);
    crypto_aead_chacha20poly1305_ietf_encrypt(result.data(), nullptr, bytes.data(), bytes.size(), nullptr, 0, nullptr,
                                              MakeNonce(_sent++).data(), _sendKey.data());
    return result;
}

std::optional<PeerBytes> PeerCipher::Decrypt(std::span<const std::uint8_t> bytes) {
    // Without the size check, the subtraction below would wrap around for input shorter than the
    // authentication tag.
    if (!_ready || bytes.size() < crypto_aead_chacha20poly1305_ietf_ABYTES)
        return std::nullopt;
    PeerBytes result(bytes.size() - crypto_aead_chacha20poly1305_ietf_ABYTES);
    // The counter advances even if decryption fails. After a lost message, the numbers differ and
    // later messages fail too.
    if (crypto_aead_chacha20poly1305_ietf_decrypt(result.data(), nullptr, nullptr, bytes.data(), bytes.size(), nullptr,
                                                  0, MakeNonce(_received++).data(), _receiveKey.data()) != 0)
        return std::nullopt;
    return result;
}

} // namespace engine
