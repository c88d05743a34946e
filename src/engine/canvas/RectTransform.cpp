/*
 * Derives a rectangle's local position and size from its parent's rectangle, the anchors, the
 * pivot, an offset and a size delta. Setters store their value and call Layout(), which passes
 * size changes down to the children. OnMoved() works the other way and recovers the offset from
 * the local position. The screen functions intersect a camera ray with the rectangle's plane and
 * build on each other.
 */
#include "engine/canvas/RectTransform.h"

#include "engine/canvas/CanvasSystem.h"
#include "engine/graphics/Camera.h"

namespace engine {

RectTransform::RectTransform(SceneObject& object) : Transform(object) { _tellsMoves = true; }

void RectTransform::SetAnchors(Vector2 min, Vector2 max) {
    _anchorMin = min;
    _anchorMax = max;
    Layout();
}

void RectTransform::SetPivot(Vector2 pivot) {
    if (pivot == _pivot)
        return;
    _pivot = pivot;
    Layout(true); // the rectangle has moved relative to the pivot
}

void RectTransform::SetAnchoredPosition(Vector2 position) {
    _anchoredPosition = position;
    Layout();
}

void RectTransform::SetAnchoredPosition3D(Vector3 position) {
    _anchoredPosition = {position.x, position.y};
    // Layout() writes only x and y, so a new depth is stored and reported here.
    if (position.z != _localPosition.z) {
        _localPosition.z = position.z;
        MarkChanged();
    }
    Layout();
}

void RectTransform::SetSizeDelta(Vector2 size) {
    _sizeDelta = size;
    Layout();
}

void RectTransform::GetWorldCorners(Vector3 (&corners)[4]) const {
    const Rect rect = GetRect();
    corners[0] = TransformPoint({rect.x, rect.y, 0});
    corners[1] = TransformPoint({rect.x, rect.Top(), 0});
    corners[2] = TransformPoint({rect.Right(), rect.Top(), 0});
    corners[3] = TransformPoint({rect.Right(), rect.y, 0});
}

bool RectTransform::ScreenToWorldPoint(Vector2 screen, const Camera* camera, Vector3& world) const {
    if (!camera) {
        world = {screen.x, screen.y, 0};
        return true;
    }
    const Ray ray = camera->ScreenPointToRay(screen);
    const Vector3 normal = GetForward();
    const float slope = Dot(ray.direction, normal);
    if (slope == 0)
        return false;
    // If the pivot is 10 units away along the normal and the slope is 0.5, the ray travels 20.
    world = ray.GetPoint(Dot(GetPosition() - ray.origin, normal) / slope);
    return true;
}

bool RectTransform::ScreenToLocalPoint(Vector2 screen, const Camera* camera, Vector2& local) const {
    Vector3 world;
    if (!ScreenToWorldPoint(screen, camera, world))
        return false;
    const Vector3 point = InverseTransformPoint(world);
    local = {point.x, point.y};
    return true;
}

bool RectTransform::ContainsScreenPoint(Vector2 screen, const Camera* camera) const {
    Vector2 local;
    return ScreenToLocalPoint(screen, camera, local) && GetRect().Contains(local);
}

// Returns the point between the anchors that corresponds to the pivot, in the parent's space. `stretch` receives the
// distance between the anchors.
Vector2 RectTransform::GetReference(Vector2& stretch) const {
    // Under a parent of another kind, or none, the empty rectangle makes stretch and reference
    // zero, leaving the size equal to the size delta.
    const auto* parent = dynamic_cast<const RectTransform*>(GetParent());
    const Rect above = parent ? parent->GetRect() : Rect{};
    stretch = above.Size() * (_anchorMax - _anchorMin);
    // For a parent from -50 with width 100, anchors 0.25 and 0.75 and pivot 0.5, x is -50 + 25 +
    // 25 = 0.
    return Vector2{above.x, above.y} + above.Size() * _anchorMin + stretch * _pivot;
}

void RectTransform::Layout(bool reshaped) {
    Vector2 stretch;
    const Vector2 position = GetReference(stretch) + _anchoredPosition;
    if (position.x != _localPosition.x || position.y != _localPosition.y) {
        _localPosition.x = position.x;
        _localPosition.y = position.y;
        MarkChanged();
    }
    const Vector2 size = _sizeDelta + stretch;
    // A pure move ends here, because children are placed relative to this transform.
    if (size == _size && !reshaped)
        return;
    // Must be stored before the loop, since each child's Layout() reads this rectangle through
    // GetReference().
    _size = size;
    ++_rectVersion;
    for (int i = 0; i < GetChildCount(); ++i)
        if (auto* child = dynamic_cast<RectTransform*>(&GetChild(i)))
            child->Layout();
}

void RectTransform::OnTreeChanged() {
    Layout();
    CanvasSystem::MarkOrderChanged();
}

void RectTransform::OnMoved() {
    Vector2 stretch;
    // Without this, the next Layout() would put the transform back at its old place.
    _anchoredPosition = Vector2{_localPosition.x, _localPosition.y} - GetReference(stretch);
}

std::unique_ptr<Transform> RectTransform::CloneFor(SceneObject& object) const {
    auto clone = std::make_unique<RectTransform>(object);
    clone->_localPosition = _localPosition;
    clone->_localRotation = _localRotation;
    clone->_localScale = _localScale;
    clone->_anchorMin = _anchorMin;
    clone->_anchorMax = _anchorMax;
    clone->_pivot = _pivot;
    clone->_anchoredPosition = _anchoredPosition;
    clone->_sizeDelta = _sizeDelta;
    // The size comes along, so a later Layout() under an equal parent finds no change.
    clone->_size = _size;
    return clone;
}

} // namespace engine
