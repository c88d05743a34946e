#pragma once

#include "core/util/RectTransformExtension.h"
#include "engine/scene/Component.h"

#include <cstdint>

namespace engine {
class BoxCollider2D;
class RectTransform;
} // namespace engine

namespace game {

// Base class of canvas elements that receive touches and mouse events, through a box collider on their object.
class LegacyUIView : public engine::Component {
public:
    engine::RectTransform* GetRectTransform() const; // null if the object has another type of transform
    void SetPosition(engine::Vector2 position);
    engine::Vector2 GetPosition() const;
    void SetDepth(float z); // of overlapping views, the one with the lowest z receives the pointer events
    float GetDepth() const;
    void SetSize(engine::Vector2 size);
    engine::Vector2 GetSize() const;
    void SetAnchor(RectTransformAnchor anchor);
    // Stores a position for the owner, without moving the view.
    void SetRootPosition(engine::Vector2 position) { _rootPosition = position; }
    engine::Vector2 GetRootPosition() const { return _rootPosition; }
    void SetViewTag(std::int32_t tag) { _viewTag = tag; }
    std::int32_t GetViewTag() const { return _viewTag; }

    void SetUserInteractionEnabled(bool enabled);
    bool IsUserInteractionEnabled() const { return _userInteractionEnabled; }
    engine::BoxCollider2D* GetBoxCollider(); // null if the view has no collider
    engine::BoxCollider2D& AddBoxCollider();
    // Functions for the collider. Without one, setters have no effect, and getters return (0, 0).
    void SetColliderOffset(engine::Vector2 offset);
    engine::Vector2 GetColliderOffset();
    void SetBoxColliderSize(engine::Vector2 size);
    engine::Vector2 GetBoxColliderSize();

    void RequestFocus();
    void LostFocus();
    bool HasFocus() const;
    bool IsActive() const;

    void OnCloned(const engine::CloneMap& copies) override; // overrides must call the base function

private:
    std::int32_t _viewTag = 0;
    bool _userInteractionEnabled = true;
    engine::Vector2 _rootPosition;
    engine::Ref<engine::BoxCollider2D> _collider;
};

} // namespace game
