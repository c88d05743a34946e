/*
 * Makes effects follow bones without parenting them: Update writes each bone's world position and
 * rotation, with the effect's offset, into the effect's transform, while ApplyScale handles size
 * separately. Starting is deferred through one flag for the whole list. Adding or showing effects
 * leaves them stopped until the next enabled Update, which places them first and then plays them.
 */
#include "character/model/AvatarEffectController.h"

#include "character/model/ModelAttachments.h"
#include "core/asset/IResource.h"
#include "core/const/SceneConstants.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Template.h"
#include "platform/effect/EffectManager.h"
#include "platform/effect/IEffect.h"

#include <utility>

namespace game {

template <class Call>
void AvatarEffectController::ForEachEffect(Call call) {
    // Entries whose effect no longer exists are skipped but stay in the list until Destroy.
    for (const AvatarEffectUpdateInfo& info : _avatarEffectList)
        if (IEffect* effect = info.effect.Get())
            call(*effect);
}

void AvatarEffectController::AddAvatarEffect(const std::shared_ptr<IResource>& handle, engine::Transform& parent,
                                             engine::Vector3 position, engine::Quaternion rotation,
                                             engine::Vector3 scale) {
    const auto prefab = std::dynamic_pointer_cast<const engine::Template>(handle ? handle->GetResource() : nullptr);
    AddAvatarEffect(prefab.get(), parent, position, rotation, scale);
}

void AvatarEffectController::AddAvatarEffect(const engine::Template* prefab, engine::Transform& parent,
                                             engine::Vector3 position, engine::Quaternion rotation,
                                             engine::Vector3 scale) {
    IEffect& effect = EffectManager::CreateEffect(prefab);
    effect.GetObject().KeepAcrossScenes();
    // The position is stored twice: the first copy stays unscaled, and ApplyScale overwrites the
    // second.
    _avatarEffectList.push_back({effect, parent, position, position, rotation, scale});
    ApplyScale(_avatarEffectList.back());
    // Kept stopped and inactive until Update has moved it to its bone, or it would emit from where
    // it was created.
    effect.Clear();
    effect.Stop();
    effect.SetActive(false);
    // The flag covers the whole list, so adding one effect also calls Play again on those already
    // running.
    _delayedPlay = _visible;
}

void AvatarEffectController::Destroy() {
    ForEachEffect([](IEffect& effect) { EffectManager::DestroyEffect(&effect); });
    _avatarEffectList.clear();
}

void AvatarEffectController::Update() {
    // A pending start survives being disabled and happens at the first Update after enabling.
    if (!_enabled)
        return;
    for (const AvatarEffectUpdateInfo& info : _avatarEffectList) {
        if (!info.effect || !info.parent)
            continue;
        const engine::Quaternion rotation = info.parent->GetRotation();
        engine::Transform& transform = *info.effect->selfTransform;
        // The offset turns with the bone: for a bone at (10, 0, 0) turned 180 degrees about y, an
        // offset of (1, 0, 0) gives (9, 0, 0). The local scale is passed back unchanged because
        // ApplyScale owns it.
        transform.SetLocal(info.parent->GetPosition() + rotation * info.position, rotation * info.rotation,
                           transform.GetLocalScale());
    }
    if (std::exchange(_delayedPlay, false))
        ForEachEffect([](IEffect& effect) {
            effect.SetActive(true);
            effect.Pause(false);
            effect.Play();
        });
}

void AvatarEffectController::ApplyScale() {
    for (AvatarEffectUpdateInfo& info : _avatarEffectList)
        ApplyScale(info);
}

void AvatarEffectController::ApplyScale(AvatarEffectUpdateInfo& info) {
    if (!info.effect || !info.parent)
        return;
    const engine::Vector3 parentScale = info.parent->GetLossyScale();
    // Computed from the unscaled position, so repeated calls don't accumulate: at a parent scale
    // of 2, (0, 1, 0) becomes (0, 2, 0) each time.
    info.position = parentScale * info.basePosition;
    info.effect->SetScale(GetStretch(parentScale, info.rotation) * info.scale);
}

void AvatarEffectController::SetVisible(bool visible) {
    // Set before the call because SetActive reads it to decide whether the effects may start.
    _visible = visible;
    SetActive(visible);
}

void AvatarEffectController::SetActive(bool active) {
    _delayedPlay = active && _visible;
    ForEachEffect([](IEffect& effect) {
        effect.Clear();
        effect.Stop();
        effect.SetActive(false);
    });
}

void AvatarEffectController::SetLayer(std::int32_t layer) {
    ForEachEffect(
        [=](IEffect& effect) { effect.SetLayer(layer == LayerNumber::UI ? LayerNumber::UI : LayerNumber::Effect); });
}

void AvatarEffectController::SetOrderInLayer(std::int32_t order) {
    ForEachEffect([=](IEffect& effect) { effect.SetOrderInLayer(order); });
}

void AvatarEffectController::SetCameraFacingTarget(engine::Transform& target, BillboardType type) {
    ForEachEffect([&](IEffect& effect) { effect.SetCameraFacingTarget(target, type); });
}

} // namespace game
