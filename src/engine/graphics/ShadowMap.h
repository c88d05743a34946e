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

// The scene as the sun sees it, around a camera, as far as Lighting::shadowDistance.
class ShadowMap {
public:
    ShadowMap();
    ShadowMap(const ShadowMap&) = delete;

    // The texture, or 0 without shadows. Adds to `frame` what the shaders need to look it up.
    std::uint32_t Draw(const Camera& camera, Painter& painter, FrameValues& frame);

private:
    struct DepthMap {
        const std::int32_t size;
        std::uint32_t texture = 0, framebuffer = 0;
        ~DepthMap();
        void Bind(); // to be drawn into
    };
    // Along the sun's own axes, in pixels of the map.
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

    // What stands still is drawn once into a wider map. Each frame begins with a part of it, as long as the camera
    // stays near.
    DepthMap _keptMap;
    Area _keptArea;
    RenderQueue _still;
    std::vector<std::uint64_t> _things, _lastThings; // the numbers of all that nobody poses, in order
    std::vector<std::uint64_t> _kept, _lastKept;     // of those in the kept map
};

} // namespace engine
