/*
 * Keeps a cached mesh for a visible element and rebuilds it only on demand. Setters just raise
 * flags; UpdateMesh() later checks the mesh flag together with the rectangle's version, calls
 * BuildMesh() and lets the enabled effects on the object alter the result. Enabling or disabling a
 * graphic also raises the order version in CanvasSystem.
 */
#include "engine/canvas/Graphic.h"

#include "engine/canvas/Canvas.h"
#include "engine/canvas/CanvasSystem.h"
#include "engine/canvas/RectTransform.h"
#include "engine/scene/SceneObject.h"

#include <cmath>

namespace engine {

void Graphic::SetColor(Color color) {
    if (color == _color)
        return;
    _color = color;
    MarkMeshChanged();
}

void Graphic::SetMaterial(std::shared_ptr<const Material> material) {
    _material = std::move(material);
    MarkMaterialChanged();
}

// The cast is unchecked and relies on OnWake() having given the object a RectTransform.
RectTransform& Graphic::GetRectTransform() const { return static_cast<RectTransform&>(GetTransform()); }

Canvas* Graphic::GetCanvas() const {
    Canvas* canvas = GetObject().GetComponentInParent<Canvas>();
    return canvas ? &canvas->GetDrawingCanvas() : nullptr;
}

Vector2 Graphic::AdjustToPixels(Vector2 point) const {
    const Canvas* canvas = GetCanvas();
    if (!canvas || !canvas->GetRoot().pixelPerfect)
        return point;
    // The canvas has a fixed number of pixels per unit, and its lower-left corner is aligned to a pixel.
    const RectTransform& root = canvas->GetRoot().GetRectTransform();
    const float scale = canvas->GetRoot().GetScaleFactor();
    const Vector3 onCanvas = root.InverseTransformPoint(GetTransform().TransformPoint({point.x, point.y, 0}));
    const Rect rect = root.GetRect();
    // Rounds the distance from the canvas edge rather than the coordinate itself. With scale 2 and
    // an edge at 0.25, 3.4 becomes 6.3 pixels, then 6, and returns as 3.25.
    const auto round = [scale](float value, float from) { return std::round((value - from) * scale) / scale + from; };
    const Vector3 moved = GetTransform().InverseTransformPoint(
        root.TransformPoint({round(onCanvas.x, rect.x), round(onCanvas.y, rect.y), onCanvas.z}));
    return {moved.x, moved.y};
}

Rect Graphic::GetAdjustedRect() const {
    const Rect rect = GetRectTransform().GetRect();
    const Vector2 min = AdjustToPixels({rect.x, rect.y});
    // The far corner is rounded by itself, so graphics that share an edge still meet after
    // rounding.
    const Vector2 size = AdjustToPixels({rect.Right(), rect.Top()}) - min;
    return {min.x, min.y, size.x, size.y};
}

void Graphic::OnWake() { GetObject().MakeTransform<RectTransform>(); }

void Graphic::OnEnable() {
    MarkMeshChanged();
    CanvasSystem::MarkOrderChanged();
}

void Graphic::OnDisable() { CanvasSystem::MarkOrderChanged(); }

void Graphic::BuildMesh(CanvasMesh& mesh) {
    const Rect rect = GetAdjustedRect();
    mesh.AddQuad({rect.x, rect.y}, {rect.Right(), rect.Top()}, _color, {0, 0}, {1, 1});
}

bool Graphic::UpdateMesh() {
    const std::uint32_t rectVersion = GetRectTransform().GetRectVersion();
    if (!_meshChanged && rectVersion == _rectVersion && !IsOutdated())
        return false;
    // Cleared before building, so a MarkMeshChanged() call from BuildMesh() or an effect survives
    // until the next update.
    _meshChanged = false;
    _rectVersion = rectVersion;
    _mesh.Clear();
    BuildMesh(_mesh);
    GetObject().ForEachComponent([this](Component& component) {
        if (auto* effect = dynamic_cast<MeshEffect*>(&component); effect && effect->IsActiveAndEnabled())
            effect->ModifyMesh(_mesh);
    });
    return true;
}

// The cached mesh contains the effect's changes, so switching it on or off needs a rebuild.
void MeshEffect::OnEnable() { MarkMeshChanged(); }

void MeshEffect::OnDisable() { MarkMeshChanged(); }

void MeshEffect::MarkMeshChanged() {
    GetObject().ForEachComponent([](Component& component) {
        if (auto* graphic = dynamic_cast<Graphic*>(&component))
            graphic->MarkMeshChanged();
    });
}

} // namespace engine
