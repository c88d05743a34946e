#pragma once

#include <cstdint>
#include <optional>
#include <string_view>
#include <vector>

namespace game {

class ByteArrayInputStream;

// A pack: one file that holds many, found by name.
class Package {
public:
    static constexpr std::int32_t Signature = 0x206B6370; // "pck "
    static constexpr std::int16_t Version = 256;

    // False for another kind of file or version; the pack that was loaded before stays.
    bool LoadBinary(std::vector<std::uint8_t> data);

    // A reader at the start of the named file, or none. It reads this pack's memory, and nothing stops it where the
    // file ends. A damaged table throws.
    std::optional<ByteArrayInputStream> GetData(std::string_view filename) const;

private:
    std::vector<std::uint8_t> _buffer;
};

} // namespace game
