/*
 * Lets a widget test whether a screen position hits its image's box collider, which can be
 * attached later with SetCollider.
 */
#include "ui/widgets/image/LegacyUIRawImageCollider.h"

#include "engine/graphics/Camera.h"
#include "engine/pointer/BoxCollider2D.h"

namespace game {

LegacyUIRawImageCollider::LegacyUIRawImageCollider(engine::BoxCollider2D* collider) : _collider(collider) {}

void LegacyUIRawImageCollider::SetCollider(engine::BoxCollider2D* collider) { _collider = collider; }
// Needs a collider, as does SetColliderEnable, so check IsEmpty() first. OverlapPoint does that
// check itself.
void LegacyUIRawImageCollider::SetColliderSize(float width, float height) { _collider->size = {width, height}; }
void LegacyUIRawImageCollider::SetColliderEnable(bool enable) { _collider->SetEnabled(enable); }

bool LegacyUIRawImageCollider::OverlapPoint(engine::Vector2 screen, const engine::Camera& camera) const {
    if (!_collider)
        return false;
    const engine::Vector3 world = camera.ScreenToWorldPoint({screen.x, screen.y, 0});
    return _collider->OverlapPoint({world.x, world.y});
}

} // namespace game
