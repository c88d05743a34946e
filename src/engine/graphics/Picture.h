#pragma once

#include <cstddef>
#include <cstdint>
#include <memory>
#include <span>

namespace engine {

// The pixels of a picture file: four bytes each, from the bottom row up, as textures have them.
struct Picture {
    std::int32_t width = 0, height = 0;
    std::shared_ptr<std::uint8_t[]> pixels; // null where the file was no sound picture
    const char* fault = nullptr;            // then this is why, such as "is damaged"

    std::span<const std::uint8_t> GetBytes() const {
        return {pixels.get(), static_cast<std::size_t>(width) * static_cast<std::size_t>(height) * 4};
    }
    // PNG or JPEG, on any thread.
    static Picture Decode(std::span<const std::uint8_t> bytes);
    static Picture ReadSize(std::span<const std::uint8_t> bytes); // without the pixels; 0 for no such file
};

} // namespace engine
