#pragma once

#include "engine/scene/Object.h"

#include <array>
#include <cstddef>

namespace game {

class Character;
class IEffect;

// Creates the dust, footprints and sounds of a character's steps: at intervals, or when PlayStep is called.
class CharacterFootEffect {
public:
    explicit CharacterFootEffect(const Character& chara) : _chara(chara) {}
    ~CharacterFootEffect();

    void SetFootEffectEnabled(bool enabled) { _footEffectEnabled = enabled; } // off by default
    bool IsFootEffectEnabled() const { return _footEffectEnabled; }
    void SetFootEffectTime(float seconds) { _footEffectTime = seconds; } // time until the next step; 0: no step
    void SetFootEffectPulseTime(float seconds) { _footEffectPulseTime = seconds; } // time between steps
    void UpdateFootEffect(float timeStep);

    void PlayStep();      // with dust, footprint and sound
    void PlayMountStep(); // without footprint

private:
    // A pool of effects, which are created lazily and reused in turn.
    template <std::size_t Count>
    struct Effects {
        std::array<engine::Ref<IEffect>, Count> effects;
        std::size_t next = 0;
    };
    template <std::size_t Count, class Create>
    IEffect* Play(Effects<Count>& effects, Create create);

    const Character& _chara;
    bool _footEffectEnabled = false;
    float _footEffectTime = 0, _footEffectPulseTime = 0;
    Effects<2> _footEffects;
    Effects<4> _footPrints;
};

} // namespace game
