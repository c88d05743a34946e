#pragma once

#include "engine/scene/Object.h"
#include "platform/effect/IEffect.h"

namespace engine {
class ParticleSystem;
}

namespace game {

// Controls the particle system of its own scene object. Used in templates.
class FlurrinParticle : public IEffect {
public:
    void Play() override;
    void Pause(bool pause) override;
    void Stop() override;
    bool IsPlaying() const override;
    bool IsPause() const override;
    bool IsFinished() const override; // true once no particles are left
    void SetLoop(bool loop) override;
    bool IsLoop() const override;
    bool IsReady() const override { return static_cast<bool>(_particleSystem); }
    using IEffect::SetColor;
    void SetColor(engine::Color color) override; // only affects particles emitted later
    void SetEnabled(bool enabled) override;
    bool IsEnabled() const override { return Component::IsEnabled(); }
    void SetActive(bool active) override;
    bool IsActive() const override;
    void SetLayer(std::int32_t layer) override;
    void SetScale(engine::Vector3 scale) override;

    void OnWake() override;

private:
    engine::Ref<engine::ParticleSystem> _particleSystem;
};

} // namespace game
