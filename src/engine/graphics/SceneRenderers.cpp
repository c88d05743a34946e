/*
 * Keeps a list of the registered renderers and decides which of them a camera or a light gets to
 * draw. The list doesn't own them, so a renderer must be removed before it is destroyed.
 * BeginFrame resets the visible flags; then Collect runs for a camera, skips what it can't see,
 * and lets the other renderers add their draw calls. CollectShadows does the same for a light, but
 * leaves the state of the renderers alone.
 */
#include "engine/graphics/SceneRenderers.h"

#include "engine/graphics/Camera.h"
#include "engine/graphics/Material.h"
#include "engine/graphics/Renderer.h"
#include "engine/graphics/Shader.h"
#include "engine/scene/SceneObject.h"

#include <algorithm>
#include <cmath>

namespace engine {
namespace {

std::vector<Renderer*> sceneRenderers;

} // namespace

// Each plane is the matrix's fourth row plus or minus one of the first three. Its value at a point
// is therefore w + x, w - x and so on in clip space, which is negative outside. The planes aren't
// normalized, since only the sign matters.
Frustum::Frustum(const Matrix4x4& viewProjection) {
    const auto& m = viewProjection.m;
    for (int i = 0; i < 6; ++i) {
        const int axis = i / 2;
        const float side = i % 2 ? -1.f : 1.f;
        _planes[i] = {m[0][3] + side * m[0][axis], m[1][3] + side * m[1][axis], m[2][3] + side * m[2][axis],
                      m[3][3] + side * m[3][axis]};
    }
}

// Tests the box, extended along `way`, against each plane. For the plane x + 5 >= 0, a box with
// centre -7 and extent 1 gives -2 + 1 = -1 and is unseen, but a `way` of 3 along X raises this to
// 2. Boxes near a corner of the frustum can pass although they are outside.
bool Frustum::Sees(const Bounds& bounds, Vector3 way) const {
    for (const Vector4& plane : _planes) {
        const float middle =
            plane.x * bounds.center.x + plane.y * bounds.center.y + plane.z * bounds.center.z + plane.w;
        const float reach = std::abs(plane.x) * bounds.extents.x + std::abs(plane.y) * bounds.extents.y +
                            std::abs(plane.z) * bounds.extents.z +
                            std::max(plane.x * way.x + plane.y * way.y + plane.z * way.z, 0.f);
        if (middle + reach < 0)
            return false;
    }
    return true;
}

void SceneRenderers::Add(Renderer& renderer) { sceneRenderers.push_back(&renderer); }
void SceneRenderers::Remove(Renderer& renderer) {
    std::erase(sceneRenderers, &renderer); // keeps the order, in which draw calls with equal sorting are rendered
    renderer._visible = false;
}

void SceneRenderers::BeginFrame() {
    for (Renderer* renderer : sceneRenderers)
        renderer->_visible = false;
}

void SceneRenderers::Collect(const Camera& camera, RenderQueue* queue) {
    const Frustum frustum(camera.GetProjection() * camera.GetWorldToCamera());
    const Vector3 eye = camera.GetTransform().GetPosition();
    const Vector3 forward = camera.GetTransform().GetForward();
    // World size of a pixel at distance 1, or at any distance if orthographic. With a projection
    // factor of 1 and 1000 pixels, it is 0.002.
    const float pixel = 2 / (camera.GetProjection().m[1][1] * static_cast<float>(camera.GetPixelHeight()));
    const LightProbes* probes = Lighting::Get().probes.get();
    for (Renderer* renderer : sceneRenderers) {
        const int layer = renderer->GetObject().GetLayer();
        if (!(camera.cullingMask & 1u << layer))
            continue;
        const Bounds bounds = renderer->GetBounds();
        const float farthest = camera.cullDistances[static_cast<std::size_t>(layer)];
        // A cull distance of 0 means no limit.
        if ((farthest > 0 && Length(bounds.center - eye) > farthest) || !frustum.Sees(bounds))
            continue;

        RenderItem item;
        item.overrides = renderer->_overrides.IsEmpty() ? nullptr : &renderer->_overrides;
        item.sortingLayer = renderer->sortingLayer;
        item.sortingOrder = renderer->sortingOrder;
        item.distance = Dot(bounds.center - eye, forward);
        item.receivesShadows = renderer->receiveShadows;
        // Hysteresis: ignores small movements, to avoid flickering between levels of detail.
        const float covered = camera.orthographic ? pixel : pixel * std::max(item.distance, 0.f);
        // If `covered` is 1, a previous 0.95 stays, while 1.2 becomes 1 and 0.5 becomes 0.9. The
        // initial huge value becomes `covered` itself.
        item.pixel = renderer->_pixel = std::clamp(renderer->_pixel, covered * 0.9f, covered);
        if (probes && renderer->lightProbes != LightProbeUse::Off) {
            if (!renderer->_visible) // sample the light only once per frame, for the first camera
                renderer->_light =
                    probes->Sample(renderer->probeAnchor ? renderer->probeAnchor->GetPosition() : bounds.center);
            item.light = &renderer->_light;
        }
        // Must follow the sampling above, which relies on the flag still being unset for the first
        // camera.
        renderer->_visible = true;
        // Without a queue, the call only updates visibility, light and pixel size.
        if (queue)
            renderer->Collect(item, *queue);
    }
}

void SceneRenderers::CollectShadows(const Camera& camera, const Frustum& light, Vector3 way, float pixel, bool isKept,
                                    RenderQueue& queue) {
    const Frustum seen(camera.GetProjection() * camera.GetWorldToCamera());
    const float soft = pixel * 4; // width of soft shadow edges
    RenderItem item;
    item.pixel = pixel;
    for (Renderer* renderer : sceneRenderers) {
        if (!renderer->castShadows || !(camera.cullingMask & 1u << renderer->GetObject().GetLayer()))
            continue;
        Bounds bounds = renderer->GetBounds();
        bounds.extents += Vector3{soft, soft, soft};
        item.posed = renderer->posed;
        // A caster outside the camera's view still counts if its box, extended along `way`,
        // reaches into the view. With `isKept`, casters that aren't posed skip this test.
        if (light.Sees(bounds) && ((isKept && !item.posed) || seen.Sees(bounds, way)))
            renderer->Collect(item, queue);
    }
    // Transparent surfaces don't cast shadows.
    queue.Remove([](const RenderItem& it) {
        // Items without a material or shader stay in the queue and cast shadows.
        const Shader* const shader = it.material ? it.material->GetShader().get() : nullptr;
        return shader && shader->GetDepth() != ShaderDepth::Write;
    });
}

} // namespace engine
