#pragma once

#include "engine/scene/Transform.h"

namespace engine {

class Camera;

// A transform with a size: the rectangle of something on a canvas. Anchors are points of the parent's rectangle, in
// fractions from its lower left; where the two lie apart the rectangle stretches with the parent. Made with
// SceneObject::MakeTransform.
class RectTransform final : public Transform {
public:
    explicit RectTransform(SceneObject& object);

    Vector2 GetAnchorMin() const { return _anchorMin; }
    Vector2 GetAnchorMax() const { return _anchorMax; }
    void SetAnchors(Vector2 min, Vector2 max);
    // The point of the rectangle, in fractions, that its position is about and that it turns around.
    Vector2 GetPivot() const { return _pivot; }
    void SetPivot(Vector2 pivot);
    // The pivot's place relative to the anchors.
    Vector2 GetAnchoredPosition() const { return _anchoredPosition; }
    void SetAnchoredPosition(Vector2 position);
    Vector3 GetAnchoredPosition3D() const { return {_anchoredPosition.x, _anchoredPosition.y, GetLocalPosition().z}; }
    void SetAnchoredPosition3D(Vector3 position);
    // How much larger it is than the anchors' distance: its size, where they are one point.
    Vector2 GetSizeDelta() const { return _sizeDelta; }
    void SetSizeDelta(Vector2 size);

    // In its own space, where the pivot is the origin.
    Rect GetRect() const { return {-_pivot.x * _size.x, -_pivot.y * _size.y, _size.x, _size.y}; }
    // From the lower left, clockwise.
    void GetWorldCorners(Vector3 (&corners)[4]) const;

    // What a point of the screen, in pixels, is on the rectangle's plane as the camera sees it; without a camera the
    // point lies in the world as it is. False where the plane is seen from its edge.
    bool ScreenToWorldPoint(Vector2 screen, const Camera* camera, Vector3& world) const;
    bool ScreenToLocalPoint(Vector2 screen, const Camera* camera, Vector2& local) const;
    bool ContainsScreenPoint(Vector2 screen, const Camera* camera = nullptr) const;

    // Changes with the rectangle's size and pivot.
    std::uint32_t GetRectVersion() const { return _rectVersion; }

protected:
    std::unique_ptr<Transform> CloneFor(SceneObject& object) const override;
    void OnTreeChanged() override;
    void OnMoved() override;

private:
    void Layout(bool reshaped = false);
    Vector2 GetReference(Vector2& stretch) const;

    Vector2 _anchorMin{0.5f, 0.5f}, _anchorMax{0.5f, 0.5f}, _pivot{0.5f, 0.5f};
    Vector2 _anchoredPosition, _sizeDelta{100, 100}, _size{100, 100};
    std::uint32_t _rectVersion = 0;
};

} // namespace engine
