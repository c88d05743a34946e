#pragma once

#include "engine/graphics/RenderQueue.h"

#include <cstdint>
#include <memory>
#include <vector>

namespace engine {

class Camera;
class Painter;
class Shader;
struct FrameValues;

// The scene as the sun sees it, around a camera, as far as Lighting::shadowDistance.
class ShadowMap {
public:
    ShadowMap();
    ShadowMap(const ShadowMap&) = delete;

    // The texture, or 0 without shadows. Adds to `frame` what the shaders need to look it up.
    std::uint32_t Draw(const Camera& camera, Painter& painter, FrameValues& frame);

private:
    struct DepthMap {
        std::uint32_t texture = 0, framebuffer = 0;
        ~DepthMap();
        void Bind(); // to be drawn into
    };
    std::uint64_t PartStill(const Matrix4x4& projection);

    std::shared_ptr<const Shader> _shader;
    DepthMap _map;
    RenderQueue _queue;

    // While the projection stays, what stands still is drawn only once, into a map that each frame begins with.
    DepthMap _keptMap;
    RenderQueue _still;
    Matrix4x4 _projection;                          // of the last frame, like what follows
    std::vector<std::uint64_t> _things, _newThings; // the numbers of all that bones don't move, in order
    std::uint64_t _lastSum = 0, _keptSum = 0;       // of what stood still, and of what is in the kept map
};

} // namespace engine
