/*
 * Tests points against a sphere, an upright cylinder or a box around the volume's position, and
 * keeps the visual effect's visibility in step with the enabled flag.
 */
#include "field/map/TriggerVolume.h"

#include "engine/scene/SceneObject.h"
#include "platform/effect/EffectManager.h"

#include <cmath>

namespace game {

void TriggerVolume::Destroy() { EffectManager::DestroyEffect(_effect.Get()); }

bool TriggerVolume::Collide(engine::Vector3 point) const {
    const engine::Vector3 way = point - _position;
    switch (_volumeType) {
        case TriggerVolumeType::Sphere:
            // Comparing squares avoids a root: with radius 2, a point 1.5 away gives 2.25 <= 4 and
            // is inside.
            return Dot(way, way) <= _radius.x * _radius.x;
        case TriggerVolumeType::Cylinder:
            return std::abs(way.y) <= _radius.y && way.x * way.x + way.z * way.z <= _radius.x * _radius.x;
        default:
            return std::abs(way.x) <= _radius.x && std::abs(way.y) <= _radius.y && std::abs(way.z) <= _radius.z;
    }
}

void TriggerVolume::SetEnabled(bool enabled) {
    // A repeated call changes nothing, so an effect hidden through SetEffectVisible stays hidden.
    if (enabled == _enabled)
        return;
    _enabled = enabled;
    // SetEffectVisible combines this with `_enabled`, so disabling still hides the effect.
    SetEffectVisible(true);
}

void TriggerVolume::SetEffect(const engine::Template* prefab, engine::Vector3 position, float rotationY,
                              engine::Vector3 scale) {
    _effect = EffectManager::CreateEffect(prefab);
    _effect->selfTransform->SetLocalPosition(position);
    _effect->selfTransform->SetLocalEulerAngles({0, rotationY, 0});
    _effect->SetScale(scale);
    _effect->SetEnabled(_enabled);
    _effect->Play();
    _effect->GetObject().KeepAcrossScenes();
}

void TriggerVolume::SetEffectVisible(bool visible) {
    if (_effect)
        _effect->SetEnabled(visible && _enabled);
}

} // namespace game
