#include "platform/effect/IEffect.h"

#include "platform/effect/EffectManager.h"

namespace game {

void IEffect::OnWake() { selfTransform = &GetTransform(); }

void IEffect::OnUpdate() {
    if (!IsFinished())
        return;
    if (const EffectFinishedCallback listener = EffectFinished) // which may take itself off
        listener(*this);
    if (_autoDestroy)
        EffectManager::DestroyEffect(this);
}

} // namespace game
