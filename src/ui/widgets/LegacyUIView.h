#pragma once

#include "core/util/RectTransformExtension.h"
#include "engine/scene/Component.h"

#include <cstdint>

namespace engine {
class BoxCollider2D;
class RectTransform;
} // namespace engine

namespace game {

// A part of a canvas that takes fingers and mouse, through a box collider on its object.
class LegacyUIView : public engine::Component {
public:
    engine::RectTransform* GetRectTransform() const; // null where the object has another transform
    void SetPosition(engine::Vector2 position);
    engine::Vector2 GetPosition() const;
    void SetDepth(float z); // of overlapping views, the one with the lowest z takes the pointer
    float GetDepth() const;
    void SetSize(engine::Vector2 size);
    engine::Vector2 GetSize() const;
    void SetAnchor(RectTransformAnchor anchor);
    // For the owner to remember; it doesn't move the view.
    void SetRootPosition(engine::Vector2 position) { _rootPosition = position; }
    engine::Vector2 GetRootPosition() const { return _rootPosition; }
    void SetViewTag(std::int32_t tag) { _viewTag = tag; }
    std::int32_t GetViewTag() const { return _viewTag; }

    void SetUserInteractionEnabled(bool enabled);
    bool IsUserInteractionEnabled() const { return _userInteractionEnabled; }
    engine::BoxCollider2D* GetBoxCollider(); // null when there is none
    engine::BoxCollider2D& AddBoxCollider();
    // Without a collider nothing is set, and (0, 0) answered.
    void SetColliderOffset(engine::Vector2 offset);
    engine::Vector2 GetColliderOffset();
    void SetBoxColliderSize(engine::Vector2 size);
    engine::Vector2 GetBoxColliderSize();

    void RequestFocus();
    void LostFocus();
    bool HasFocus() const;
    bool IsActive() const;

    void OnCloned(const engine::CloneMap& copies) override; // call the base

private:
    std::int32_t _viewTag = 0;
    bool _userInteractionEnabled = true;
    engine::Vector2 _rootPosition;
    engine::Ref<engine::BoxCollider2D> _collider;
};

} // namespace game
