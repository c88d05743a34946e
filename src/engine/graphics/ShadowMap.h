#pragma once

#include "engine/graphics/RenderQueue.h"

#include <cstdint>
#include <memory>

namespace engine {

class Camera;
class Painter;
class Shader;
struct FrameValues;

// The scene as the sun sees it, around a camera, as far as Lighting::shadowDistance.
class ShadowMap {
public:
    ShadowMap();
    ~ShadowMap();
    ShadowMap(const ShadowMap&) = delete;

    // The texture, or 0 without shadows. Adds to `frame` what the shaders need to look it up.
    std::uint32_t Draw(const Camera& camera, Painter& painter, FrameValues& frame);

private:
    std::shared_ptr<const Shader> _shader;
    std::uint32_t _texture = 0, _framebuffer = 0;
    RenderQueue _queue;
};

} // namespace engine
