/*
 * Puts messages into length-prefixed frames, and cuts a received stream back into messages. A TCP
 * read can end anywhere, even within a frame head, so Read collects data in _rest and keeps the
 * incomplete end for the next call.
 */
#include "engine/net/peer/TcpFrames.h"

#include <zlib.h>

namespace engine {
namespace {

void AppendUInt32(PeerBytes& stream, std::size_t value) {
    for (int shift = 0; shift < 32; shift += 8)
        stream.push_back(static_cast<std::uint8_t>(value >> shift));
}
std::uint32_t GetUInt32(const std::uint8_t* bytes) {
    return bytes[0] | bytes[1] << 8 | bytes[2] << 16 | static_cast<std::uint32_t>(bytes[3]) << 24;
}
std::uint32_t GetFrameCrc(std::span<const std::uint8_t> message) {
    return static_cast<std::uint32_t>(crc32(0, message.data(), static_cast<uInt>(message.size())));
}

} // namespace

void TcpFrames::Append(PeerBytes& stream, std::span<const std::uint8_t> message) const {
    AppendUInt32(stream, message.size());
    if (_crc)
        AppendUInt32(stream, GetFrameCrc(message));
    stream.insert(stream.end(), message.begin(), message.end());
}

bool TcpFrames::Read(std::span<const std::uint8_t> received,
                     const std::function<void(std::span<const std::uint8_t>)>& handler) {
    _rest.insert(_rest.end(), received.begin(), received.end());
    const std::size_t head = _crc ? 8 : 4;
    std::span<const std::uint8_t> left = _rest;
    while (left.size() >= head) {
        const std::size_t length = GetUInt32(left.data());
        // Checked before waiting for the message, so that a corrupt length fails at once and
        // doesn't make _rest grow towards 4 GiB.
        if (length > largestMessage)
            return false;
        if (left.size() - head < length)
            break;
        const auto message = left.subspan(head, length);
        if (_crc && GetUInt32(left.data() + 4) != GetFrameCrc(message))
            return false;
        handler(message);
        left = left.subspan(head + length);
    }
    // Removes the processed frames in one step. With CRC, a 5-byte message takes 13 bytes; of 20
    // received bytes, 7 stay, too few for another head.
    _rest.erase(_rest.begin(), _rest.end() - static_cast<std::ptrdiff_t>(left.size()));
    return true;
}

} // namespace engine
