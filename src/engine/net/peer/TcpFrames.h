#pragma once

#include "engine/net/peer/PeerMessage.h"

#include <cstddef>
#include <cstdint>
#include <functional>
#include <span>

namespace engine {

// Frames messages in a byte stream: 4-byte length, CRC-32 if enabled on both ends, and the message.
class TcpFrames {
public:
    static constexpr std::size_t largestMessage = 16 << 20;

    explicit TcpFrames(bool crc) : _crc(crc) {}

    void Append(PeerBytes& stream, std::span<const std::uint8_t> message) const;
    // Processes received data, and passes on each complete message. Returns false if the stream is corrupt.
    bool Read(std::span<const std::uint8_t> received,
              const std::function<void(std::span<const std::uint8_t>)>& handler);

private:
    bool _crc;
    PeerBytes _rest;
};

} // namespace engine
