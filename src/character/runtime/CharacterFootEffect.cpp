/*
 * Plays step effects from two small pools, one for dust and one for footprints. UpdateFootEffect
 * counts down to the next step and calls PlayStep, which adds a footprint to what PlayMountStep
 * does. Both use Play, which restarts the pool's next effect at the character's position.
 */
#include "character/runtime/CharacterFootEffect.h"

#include "character/runtime/Character.h"
#include "core/sound/SoundManager.h"
#include "field/MapManager.h"
#include "platform/effect/EffectManager.h"
#include "platform/effect/IEffect.h"

#include <cmath>

namespace game {

CharacterFootEffect::~CharacterFootEffect() {
    // The effects are kept across scenes, so they have to be destroyed here.
    for (const engine::Ref<IEffect>& effect : _footEffects.effects)
        EffectManager::DestroyEffect(effect.Get());
    for (const engine::Ref<IEffect>& effect : _footPrints.effects)
        EffectManager::DestroyEffect(effect.Get());
}

void CharacterFootEffect::UpdateFootEffect(float timeStep) {
    if (!_footEffectEnabled || _footEffectTime <= 0)
        return;
    _footEffectTime -= timeStep;
    if (_footEffectTime > 0)
        return;
    // Carries the overshoot into the next interval: with 0.5 between steps and a time of -0.1, 0.4
    // remains. A very long frame still plays just one step.
    _footEffectTime = _footEffectPulseTime - std::fmod(-_footEffectTime, _footEffectPulseTime);
    PlayStep();
}

void CharacterFootEffect::PlayStep() {
    PlayMountStep();
    const MapManager& map = MapManager::GetInstance();
    if (IEffect* print = Play(_footPrints, [&] { return map.CreateFootPrintEffect(); }))
        print->GetTransform().SetLocalRotation(_chara.GetRotation());
}

void CharacterFootEffect::PlayMountStep() {
    const MapManager& map = MapManager::GetInstance();
    SoundManager::PlayAmbient(map.footAmbientId);
    Play(_footEffects, [&] { return map.CreateFootEffect(); });
}

template <std::size_t Count, class Create>
IEffect* CharacterFootEffect::Play(Effects<Count>& effects, Create create) {
    engine::Ref<IEffect>& effect = effects.effects[effects.next];
    if (!effect) {
        effect = create();
        // The index hasn't moved yet, so the next step tries the same slot again.
        if (!effect)
            return nullptr;
        effect->GetObject().KeepAcrossScenes();
        // A finished effect is only disabled, which lets its slot be reused.
        effect->EffectFinished = [](IEffect& finished) { finished.SetEnabled(false); };
    }
    // With four footprints, the fifth step takes the oldest one, even if it is still playing.
    effects.next = (effects.next + 1) % Count;
    effect->GetTransform().SetLocalPosition(_chara.GetPosition());
    effect->SetEnabled(true);
    effect->Play();
    return effect.Get();
}

} // namespace game
