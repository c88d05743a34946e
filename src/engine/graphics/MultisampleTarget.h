#pragma once

#include <cstdint>

namespace engine {

class RenderTexture;

// Where a picture is drawn with several samples for each pixel, before they are brought together in it.
class MultisampleTarget {
public:
    MultisampleTarget(const RenderTexture& picture, std::int32_t samples);
    ~MultisampleTarget();
    MultisampleTarget(const MultisampleTarget&) = delete;

    bool Fits(const RenderTexture& picture, std::int32_t samples) const;
    std::uint32_t GetFramebuffer() const { return _framebuffer; }
    void Resolve(const RenderTexture& picture, std::int32_t x, std::int32_t y, std::int32_t width,
                 std::int32_t height) const;

private:
    std::int32_t _width, _height, _samples;
    std::uint32_t _framebuffer = 0, _color = 0, _depth = 0;
};

} // namespace engine
