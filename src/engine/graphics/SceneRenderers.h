#pragma once

#include "engine/math/Matrix.h"

#include <cstdint>

namespace engine {

class Camera;
class Renderer;
class RenderQueue;

// What a projection sees.
class Frustum {
public:
    explicit Frustum(const Matrix4x4& viewProjection);
    bool Sees(const Bounds& bounds, Vector3 way = {}) const; // anywhere on its way, for what throws a shadow along it

private:
    Vector4 _planes[6];
};

// Every renderer that is active and enabled.
class SceneRenderers {
public:
    static void Add(Renderer& renderer);
    static void Remove(Renderer& renderer);

    static void BeginFrame();                                      // nothing was seen yet
    static void Collect(const Camera& camera, RenderQueue* queue); // without one, only says what is visible
    // All whose shadow the camera may see. `way` is how far that reaches, and `pixel` what one of the shadow map
    // covers. For a map that is kept, what nobody poses comes from all around.
    static void CollectShadows(const Camera& camera, const Frustum& light, Vector3 way, float pixel, bool isKept,
                               RenderQueue& queue);
};

} // namespace engine
