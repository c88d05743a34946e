#pragma once

#include "engine/scene/Transform.h"

namespace engine {

class Camera;

// A transform with a size, for canvas elements. Anchors are normalised points in the parent's rectangle, from its lower
// left. If the two anchors differ, the rectangle stretches with its parent. Create it with SceneObject::MakeTransform.
class RectTransform final : public Transform {
public:
    explicit RectTransform(SceneObject& object);

    Vector2 GetAnchorMin() const { return _anchorMin; }
    Vector2 GetAnchorMax() const { return _anchorMax; }
    void SetAnchors(Vector2 min, Vector2 max);
    // The centre of rotation and scaling, as a normalised point in the rectangle.
    Vector2 GetPivot() const { return _pivot; }
    void SetPivot(Vector2 pivot);
    // Position of the pivot relative to the anchors.
    Vector2 GetAnchoredPosition() const { return _anchoredPosition; }
    void SetAnchoredPosition(Vector2 position);
    Vector3 GetAnchoredPosition3D() const { return {_anchoredPosition.x, _anchoredPosition.y, GetLocalPosition().z}; }
    void SetAnchoredPosition3D(Vector3 position);
    // Size relative to the distance between the anchors. If these are equal, this is the size.
    Vector2 GetSizeDelta() const { return _sizeDelta; }
    void SetSizeDelta(Vector2 size);

    // In local space, where the pivot is the origin.
    Rect GetRect() const { return {-_pivot.x * _size.x, -_pivot.y * _size.y, _size.x, _size.y}; }
    // Clockwise from the lower left.
    void GetWorldCorners(Vector3 (&corners)[4]) const;

    // Projects a screen point in pixels onto the rectangle's plane, as seen by the camera. Without a camera, the point
    // is already in world space. Returns false if the plane is seen edge-on.
    bool ScreenToWorldPoint(Vector2 screen, const Camera* camera, Vector3& world) const;
    bool ScreenToLocalPoint(Vector2 screen, const Camera* camera, Vector2& local) const;
    bool ContainsScreenPoint(Vector2 screen, const Camera* camera = nullptr) const;

    // Incremented when the size or pivot changes.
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
