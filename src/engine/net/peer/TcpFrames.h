#pragma once

#include "engine/net/peer/PeerMessage.h"

#include <cstddef>
#include <cstdint>
#include <functional>
#include <span>

namespace engine {

// Messages in a stream of bytes: each behind its length in four bytes and, where both ends want it, its CRC-32.
class TcpFrames {
public:
    static constexpr std::size_t largestMessage = 16 << 20;

    explicit TcpFrames(bool crc) : _crc(crc) {}

    void Append(PeerBytes& stream, std::span<const std::uint8_t> message) const;
    // Takes what came, and hands on each message that is whole. False for a stream that is broken.
    bool Read(std::span<const std::uint8_t> received,
              const std::function<void(std::span<const std::uint8_t>)>& handler);

private:
    bool _crc;
    PeerBytes _rest;
};

} // namespace engine
