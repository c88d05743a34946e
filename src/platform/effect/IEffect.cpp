#include "platform/effect/IEffect.h"

#include "platform/effect/EffectManager.h"

namespace game {

void IEffect::OnWake() { selfTransform = &GetTransform(); }

void IEffect::OnUpdate() {
    if (!IsFinished())
        return;
    if (const EffectFinishedCallback listener = EffectFinished) // a copy, since the callback may remove itself
        listener(*this);
    if (_autoDestroy)
        EffectManager::DestroyEffect(this);
}

} // namespace game
