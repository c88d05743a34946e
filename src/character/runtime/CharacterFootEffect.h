#pragma once

#include "engine/scene/Object.h"

#include <array>
#include <cstddef>

namespace game {

class Character;
class IEffect;

// The dust, prints and sound of somebody's steps: at the pace that his motion sets, or when it says so.
class CharacterFootEffect {
public:
    explicit CharacterFootEffect(const Character& chara) : _chara(chara) {}
    ~CharacterFootEffect();

    void SetFootEffectEnabled(bool enabled) { _footEffectEnabled = enabled; } // off at first
    bool IsFootEffectEnabled() const { return _footEffectEnabled; }
    void SetFootEffectTime(float seconds) { _footEffectTime = seconds; }           // until the next step; 0 for none
    void SetFootEffectPulseTime(float seconds) { _footEffectPulseTime = seconds; } // from one to the next
    void UpdateFootEffect(float timeStep);

    void PlayStep();      // with dust, print and sound
    void PlayMountStep(); // it leaves no print

private:
    // They are used in turn, and made when they are first needed.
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
