#pragma once

#include <cstdint>
#include <optional>
#include <string_view>
#include <vector>

namespace game {

class ByteArrayInputStream;

// An archive (.pck): one file that contains many, found by name.
class Package {
public:
    static constexpr std::int32_t Signature = 0x206B6370; // "pck "
    static constexpr std::int16_t Version = 256;

    // Returns false for another file type or version, and keeps the previous archive.
    bool LoadBinary(std::vector<std::uint8_t> data);

    // Returns a stream that starts at the named file, or nothing if it doesn't exist. The stream reads this archive's
    // memory and doesn't stop at the end of the file. Throws if the file table is damaged.
    std::optional<ByteArrayInputStream> GetData(std::string_view filename) const;

private:
    std::vector<std::uint8_t> _buffer;
};

} // namespace game
