#pragma once

#include "engine/math/Vector.h"
#include "engine/scene/Object.h"

namespace engine {
class BoxCollider2D;
class Camera;
} // namespace engine

namespace game {

// The touch area of an image, for widgets that do their own hit tests. If it is empty, it contains no point.
class LegacyUIRawImageCollider {
public:
    explicit LegacyUIRawImageCollider(engine::BoxCollider2D* collider = nullptr);

    bool IsEmpty() const { return !_collider; }
    void SetCollider(engine::BoxCollider2D* collider);
    void SetColliderSize(float width, float height);
    void SetColliderEnable(bool enable);
    bool OverlapPoint(engine::Vector2 screen, const engine::Camera& camera) const;

private:
    engine::Ref<engine::BoxCollider2D> _collider;
};

} // namespace game
