#pragma once

#include <cstdint>
#include <span>
#include <string>

namespace game {

class ByteArrayInputStream;
class ByteArrayOutputStream;

// An MD5 hash as stored in manifests and in the local hash list: the digest's bytes as four little-endian words. All
// zeros mean "unknown".
struct MD5Hash {
    std::uint32_t hash0 = 0, hash1 = 0, hash2 = 0, hash3 = 0;

    static const MD5Hash Empty; // the MD5 of empty data, which isn't all zeros

    bool operator==(const MD5Hash&) const = default;
    bool IsValid() const { return (hash0 | hash1 | hash2 | hash3) != 0; }
    std::int32_t GetHashCode() const { return static_cast<std::int32_t>(hash0 ^ hash1 ^ hash2 ^ hash3); }

    static MD5Hash Read(ByteArrayInputStream& stream);
    void Write(ByteArrayOutputStream& stream) const;

    static MD5Hash GetHexHash(std::span<const std::uint8_t> data);
    static std::string GetHexHashString(std::span<const std::uint8_t> data); // 32 digits in upper case
};

inline constexpr MD5Hash MD5Hash::Empty = {0xD98C1DD4, 0x04B2008F, 0x980980E9, 0x7E42F8EC};

} // namespace game
