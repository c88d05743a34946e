#pragma once

#include <cstdint>

namespace engine {

class RenderTexture;

// A render target with several samples per pixel, for anti-aliasing. Resolve() averages them into a texture.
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
