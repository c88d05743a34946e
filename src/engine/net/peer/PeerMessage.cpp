/*
 * Converts messages to bytes and back. Decode checks each size before it reads, and returns
 * nothing if the data ends early.
 */
#include "engine/net/peer/PeerMessage.h"

namespace engine {
namespace {

constexpr std::size_t kHeadSize = 3; // type, code, number of parameters

} // namespace

// Format: header, then each parameter as key, 4-byte length and value.
PeerBytes PeerMessage::Encode() const {
    PeerBytes bytes{static_cast<std::uint8_t>(type), code, static_cast<std::uint8_t>(parameters.size())};
    for (const auto& [key, value] : parameters) {
        bytes.push_back(key);
        // Lowest byte first: a length of 300 becomes 44, 1, 0, 0.
        for (int shift = 0; shift < 32; shift += 8)
            bytes.push_back(static_cast<std::uint8_t>(value.size() >> shift));
        bytes.insert(bytes.end(), value.begin(), value.end());
    }
    return bytes;
}

std::optional<PeerMessage> PeerMessage::Decode(std::span<const std::uint8_t> bytes) {
    if (bytes.size() < kHeadSize)
        return std::nullopt;
    PeerMessage message{static_cast<Type>(bytes[0]), bytes[1], {}};
    int left = bytes[2];
    for (bytes = bytes.subspan(kHeadSize); left > 0; --left) {
        if (bytes.size() < 5)
            return std::nullopt;
        const std::size_t length = bytes[1] | bytes[2] << 8 | bytes[3] << 16 | static_cast<std::size_t>(bytes[4]) << 24;
        // Compared with what remains after the 5 bytes of key and length. Adding 5 to the length
        // instead could overflow where size_t has 32 bits.
        if (length > bytes.size() - 5)
            return std::nullopt;
        // If a key occurs twice, the later value replaces the earlier one.
        message.Add(bytes[0], bytes.subspan(5, length));
        bytes = bytes.subspan(5 + length);
    }
    return message;
}

} // namespace engine
