/*
 * Shows an effect one unit above a character and turns it towards a position. SetEnable() creates
 * the effect and destroys it again, while Update() moves it along with the character. Init() has
 * to come before the first SetEnable(true), which reads the prefab from the field resource.
 */
#include "character/navigate/NavigateArrow.h"

#include "character/runtime/Character.h"
#include "core/asset/IResource.h"
#include "engine/scene/Template.h"
#include "field/FieldResource.h"
#include "platform/effect/EffectManager.h"
#include "platform/effect/IEffect.h"

namespace game {

void NavigateArrow::SetEnable(bool enable) {
    if (!enable) {
        EffectManager::DestroyEffect(_effect.Get());
        _effect = nullptr;
        return;
    }
    // An arrow that is already enabled keeps its effect and just plays it again, so repeated calls
    // don't create a second one.
    if (!_effect) {
        const std::shared_ptr<IResource>& resource = _fieldResource->naviGuideEffectResource;
        const auto prefab =
            std::dynamic_pointer_cast<const engine::Template>(resource ? resource->GetResource() : nullptr);
        _effect = EffectManager::CreateEffect(prefab.get());
        _effect->GetObject().KeepAcrossScenes();
    }
    _effect->SetEnabled(true);
    _effect->Play();
}

void NavigateArrow::SetActive(bool active) {
    if (_effect)
        _effect->SetActive(active);
}

void NavigateArrow::Update() {
    if (!_effect || Character::IsNullOrDestroy(_character))
        return;
    const engine::Vector3 position = _character->GetPosition() + engine::Vector3::Up();
    // The height is left out, so the arrow stays level even if the destination is higher or lower.
    const engine::Vector3 way{_lookPosition.x - position.x, 0, _lookPosition.z - position.z};
    _effect->selfTransform->SetLocalPosition(position);
    // At the destination there is no direction left to look in, so the last rotation stays.
    if (Length(way) > 1e-5f)
        _effect->selfTransform->SetLocalRotation(engine::Quaternion::LookRotation(way));
}

} // namespace game
