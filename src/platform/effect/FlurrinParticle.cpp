/*
 * Forwards effect calls to the particle system found on the same object in OnWake. The playback,
 * loop and colour calls need that system to exist, which IsReady reports. Activity, layer and
 * scale go to the scene object and its transform instead.
 */
#include "platform/effect/FlurrinParticle.h"

#include "engine/graphics/ParticleSystem.h"
#include "engine/scene/SceneObject.h"

namespace game {

void FlurrinParticle::OnWake() {
    // The base version sets selfTransform, which SetScale needs.
    IEffect::OnWake();
    _particleSystem = GetObject().GetComponent<engine::ParticleSystem>();
}

void FlurrinParticle::Play() { _particleSystem->Play(); }

void FlurrinParticle::Pause(bool pause) {
    if (pause)
        _particleSystem->Pause();
    else
        _particleSystem->Play();
}

void FlurrinParticle::Stop() { _particleSystem->Stop(); }

bool FlurrinParticle::IsPlaying() const { return _particleSystem->IsPlaying(); }

bool FlurrinParticle::IsPause() const { return _particleSystem->IsPaused(); }

// A missing particle system counts as finished, so the base class can still report and
// auto-destroy the effect.
bool FlurrinParticle::IsFinished() const { return !_particleSystem || _particleSystem->GetParticleCount() < 1; }

void FlurrinParticle::SetLoop(bool loop) { _particleSystem->settings.loop = loop; }

bool FlurrinParticle::IsLoop() const { return _particleSystem->settings.loop; }

void FlurrinParticle::SetColor(engine::Color color) {
    _particleSystem->settings.color = color;
    _particleSystem->settings.color2 = color;
}

void FlurrinParticle::SetEnabled(bool enabled) {
    // Switches the emission as well as the component, since the particle system is a separate
    // component.
    _particleSystem->settings.emits = enabled;
    Component::SetEnabled(enabled);
}

void FlurrinParticle::SetActive(bool active) { GetObject().SetActive(active); }

bool FlurrinParticle::IsActive() const { return GetObject().IsActiveSelf(); }

void FlurrinParticle::SetLayer(std::int32_t layer) { GetObject().SetLayer(layer); }

void FlurrinParticle::SetScale(engine::Vector3 scale) { selfTransform->SetLocalScale(scale); }

} // namespace game
