#pragma once

#include "engine/math/Matrix.h"

#include <cstdint>

namespace engine {

class Camera;
class Renderer;
class RenderQueue;

// The view frustum of a projection.
class Frustum {
public:
    explicit Frustum(const Matrix4x4& viewProjection);
    // `way`: for shadow casters, also tests the volume that the shadow sweeps along this vector.
    bool Sees(const Bounds& bounds, Vector3 way = {}) const;

private:
    Vector4 _planes[6];
};

// Registry of all active and enabled renderers.
class SceneRenderers {
public:
    static void Add(Renderer& renderer);
    static void Remove(Renderer& renderer);

    static void BeginFrame();                                      // resets the visibility of all renderers
    static void Collect(const Camera& camera, RenderQueue* queue); // null `queue`: only updates the visibility
    // Collects all renderers whose shadow may be visible to the camera. `way` is the length and direction of shadows,
    // `pixel` the world size of a shadow map pixel. `isKept`: for a cached shadow map, includes static objects outside
    // the camera's view.
    static void CollectShadows(const Camera& camera, const Frustum& light, Vector3 way, float pixel, bool isKept,
                               RenderQueue& queue);
};

} // namespace engine
