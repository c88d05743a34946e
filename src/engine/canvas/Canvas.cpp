/*
 * Manages when a canvas is drawn and how it fits its camera. Enabling creates a batcher and
 * registers the canvas with CanvasSystem; disabling undoes both. Changes to sorting and masks only
 * mark the order as changed, and the batchers react to that in their next update.
 */
#include "engine/canvas/Canvas.h"

#include "engine/canvas/CanvasBatcher.h"
#include "engine/canvas/CanvasSystem.h"
#include "engine/canvas/RectTransform.h"
#include "engine/graphics/Camera.h"
#include "engine/scene/SceneObject.h"

#include <cmath>

namespace engine {

Canvas::Canvas() = default;

// Leaves out the batcher, which belongs to one canvas. The copy creates its own when it is
// enabled.
Canvas::Canvas(const Canvas& other)
    : Component(other),
      mode(other.mode),
      camera(other.camera),
      planeDistance(other.planeDistance),
      pixelPerfect(other.pixelPerfect),
      sortingLayer(other.sortingLayer),
      _scaleFactor(other._scaleFactor),
      _sortingOrder(other._sortingOrder),
      _overrideSorting(other._overrideSorting) {}

Canvas::~Canvas() = default;

void Canvas::SetScaleFactor(float factor) {
    _scaleFactor = factor;
    FitToCamera();
}

void Canvas::SetSortingOrder(std::int32_t order) {
    _sortingOrder = order;
    CanvasSystem::MarkOrderChanged();
}

void Canvas::SetOverrideSorting(bool override) {
    _overrideSorting = override;
    CanvasSystem::MarkOrderChanged();
}

bool Canvas::IsRoot() const {
    const Transform* parent = GetTransform().GetParent();
    return !parent || !parent->GetObject().GetComponentInParent<Canvas>();
}

Canvas& Canvas::GetRoot() {
    Canvas* root = this;
    for (Transform* t = GetTransform().GetParent(); t; t = t->GetParent())
        if (Canvas* above = t->GetObject().GetComponent<Canvas>())
            root = above;
    return *root;
}

// Climbs until a canvas overrides sorting or is the root. Below the root there is another canvas
// above, so the lookup in the loop finds one.
Canvas& Canvas::GetDrawingCanvas() {
    Canvas* canvas = this;
    while (!canvas->_overrideSorting && !canvas->IsRoot())
        canvas = canvas->GetTransform().GetParent()->GetObject().GetComponentInParent<Canvas>();
    return *canvas;
}

// The cast relies on OnWake, which gives the object a RectTransform.
RectTransform& Canvas::GetRectTransform() const { return static_cast<RectTransform&>(GetTransform()); }

void Canvas::OnWake() { GetObject().MakeTransform<RectTransform>(); }

void Canvas::OnEnable() {
    // The batcher exists before the canvas is registered and until after it is removed, so
    // CanvasSystem doesn't meet an enabled canvas without one.
    _batcher = std::make_unique<CanvasBatcher>(*this);
    CanvasSystem::Add(*this);
}

void Canvas::OnDisable() {
    CanvasSystem::Remove(*this);
    _batcher.reset();
}

void Canvas::FitToCamera() {
    const Camera* view = camera.Get();
    if (mode != CanvasMode::Camera || !view || !IsRoot())
        return;
    // A view of 1920 x 1080 pixels with a scale factor of 2 makes 960 x 540 units. If the camera
    // sees a height of 10, the scale is 10 / 540, about 0.0185.
    const Vector2 size =
        Vector2{static_cast<float>(view->GetPixelWidth()), static_cast<float>(view->GetPixelHeight())} / _scaleFactor;
    const float seen =
        view->orthographic
            ? 2 * view->orthographicSize
            : 2 * planeDistance * std::tan(view->fieldOfView * 0.00872664626f); // half the angle, in radians
    const float scale = seen / size.y;
    const Transform& eye = view->GetTransform();

    RectTransform& rect = GetRectTransform();
    if (rect.GetSizeDelta() != size)
        rect.SetSizeDelta(size);
    const Vector3 position = eye.GetPosition() + eye.GetForward() * planeDistance;
    const Vector3 scales{scale, scale, scale};
    const Quaternion rotation = eye.GetRotation();
    // Writes only on a difference, so a resting camera leaves the transform untouched.
    if (position != rect.GetLocalPosition() || rotation != rect.GetLocalRotation() || scales != rect.GetLocalScale())
        rect.SetLocal(position, rotation, scales);
}

// Batchers search for masks again only when the order version changes.
void RectMask::OnEnable() { CanvasSystem::MarkOrderChanged(); }

void RectMask::OnDisable() { CanvasSystem::MarkOrderChanged(); }

} // namespace engine
