#pragma once

#include <cstdint>
#include <span>
#include <vector>

namespace engine {

// The pixels of a picture file: four bytes each, from the bottom row up, as textures have them.
struct Picture {
    std::int32_t width = 0, height = 0;
    std::vector<std::uint8_t> pixels; // none where the file was no sound picture

    static Picture Decode(std::span<const std::uint8_t> bytes); // PNG or JPEG, on any thread
};

} // namespace engine
