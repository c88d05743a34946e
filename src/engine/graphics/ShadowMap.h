#pragma once

#include "engine/graphics/RenderQueue.h"

#include <array>
#include <cstdint>
#include <memory>
#include <vector>

namespace engine {

class Camera;
class Light;
class Painter;
class Shader;
struct FrameValues;

// The shadow map of the directional light, around the camera and up to Lighting::shadowDistance.
class ShadowMap {
public:
    ShadowMap();
    ShadowMap(const ShadowMap&) = delete;

    // Returns the texture, or 0 without shadows. Sets the values in `frame` that shaders need to sample it.
    std::uint32_t Draw(const Camera& camera, Painter& painter, FrameValues& frame);

private:
    struct DepthMap {
        const std::int32_t size;
        std::uint32_t texture = 0, framebuffer = 0;
        ~DepthMap();
        void Bind(); // as the render target
    };
    // The area that a shadow map covers, in light space. Lengths are in pixels of the map.
    struct Area {
        Matrix4x4 toSun;
        float pixel = 0;
        std::array<std::int32_t, 3> center{};

        static Area Find(const Camera& camera, const Light& light, float distance);
        bool IsNear(const Area& other) const;
        Matrix4x4 GetProjection(std::int32_t size, std::int32_t depth) const;
    };
    void KeepStill(Painter& painter, FrameValues frame);

    std::shared_ptr<const Shader> _shader;
    DepthMap _map;
    RenderQueue _queue;

    // Static objects are cached in a larger map. While the camera stays near, each frame starts with a copy of a part
    // of it.
    DepthMap _keptMap;
    Area _keptArea;
    RenderQueue _still;
    std::vector<std::uint64_t> _things, _lastThings; // hashes of all static objects, sorted
    std::vector<std::uint64_t> _kept, _lastKept;     // hashes of the objects in the cached map
};

} // namespace engine
