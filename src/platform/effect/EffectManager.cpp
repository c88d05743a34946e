#include "platform/effect/EffectManager.h"

#include "engine/scene/SceneObject.h"
#include "platform/effect/AnimatorEffect.h"
#include "platform/effect/NullEffect.h"

namespace game {

IEffect& EffectManager::CreateEffect(const engine::Template* prefab) {
    if (!prefab)
        return engine::SceneObject::Create("NullEffect").AddComponent<NullEffect>();
    IEffect& effect = engine::SceneObject::Instantiate(*prefab).AddComponent<AnimatorEffect>();
    effect.selfTransform = &effect.GetTransform(); // if the template is inactive, OnWake hasn't set the transform yet
    return effect;
}

void EffectManager::DestroyEffect(IEffect* effect) {
    if (effect)
        effect->GetObject().Destroy();
}

} // namespace game
