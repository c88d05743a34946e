#pragma once

#include <cstddef>
#include <cstdint>
#include <memory>
#include <span>

namespace engine {

// A decoded image: 4 bytes per pixel, from the bottom row up, like textures.
struct Picture {
    std::int32_t width = 0, height = 0;
    std::shared_ptr<std::uint8_t[]> pixels; // null if the file is invalid
    const char* fault = nullptr;            // why the file is invalid, such as "is damaged"
    std::int32_t scans = 1; // set by ReadSize: how often decoding passes over all pixels, for progressive JPEGs

    std::span<const std::uint8_t> GetBytes() const {
        return {pixels.get(), static_cast<std::size_t>(width) * static_cast<std::size_t>(height) * 4};
    }
    // Decodes PNG or JPEG. Thread-safe.
    static Picture Decode(std::span<const std::uint8_t> bytes);
    // Only returns the width, height and scans; a width of 0 for other formats.
    static Picture ReadSize(std::span<const std::uint8_t> bytes);
};

} // namespace engine
