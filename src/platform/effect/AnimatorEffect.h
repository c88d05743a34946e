/*
 * Groups playback, colour, sorting and speed control for a whole object tree behind the IEffect
 * interface. The private getters supply the component lists, and IsPlaying is simply the opposite
 * of IsFinished. Looping and the pause query are not overridden, so SetLoop does nothing here and
 * IsPause returns false even after Pause(true).
 */
#pragma once

#include "engine/scene/Object.h"
#include "platform/effect/IEffect.h"

#include <optional>
#include <vector>

namespace engine {
class Animator;
class ParticleSystem;
class Renderer;
} // namespace engine

namespace game {

class CameraFacing;

// Controls all animators, particle systems, renderers and billboards in the tree of a template as one effect. It is
// finished when all of them are.
class AnimatorEffect : public IEffect {
public:
    void Play() override;
    void Pause(bool pause) override;
    void Stop() override;
    void Clear() override;
    bool IsPlaying() const override { return !IsFinished(); }
    bool IsFinished() const override;
    bool IsReady() const override { return true; }
    void SetColor(engine::Color color) override;
    void SetColor(std::int32_t index, engine::Color color) override;
    void SetEnabled(bool enabled) override;
    // Reports the flag of this component alone, not the state of the controlled components.
    bool IsEnabled() const override { return Component::IsEnabled(); }
    void SetActive(bool active) override;
    bool IsActive() const override;
    void SetLayer(std::int32_t layer) override;
    void SetOrderInLayer(std::int32_t order) override;
    void SetSortingLayerId(std::int32_t id) override;
    void SetScale(engine::Vector3 scale) override;
    void SetSpeed(float speed) override;
    void SetCameraFacingTarget(engine::Transform& target, BillboardType type) override;

private:
    // The getters are const so that queries such as IsFinished can use them, which is why the
    // caches below are mutable.
    const std::vector<engine::Ref<engine::Animator>>& GetAnimators() const;
    const std::vector<engine::Ref<engine::Renderer>>& GetRenderers() const;
    const std::vector<engine::Ref<engine::ParticleSystem>>& GetParticleSystems() const;
    const std::vector<engine::Ref<CameraFacing>>& GetCameraFacings() const;

    // Cached component lists, filled lazily.
    mutable std::optional<std::vector<engine::Ref<engine::Animator>>> _animators;
    mutable std::optional<std::vector<engine::Ref<engine::Renderer>>> _renderers;
    mutable std::optional<std::vector<engine::Ref<engine::ParticleSystem>>> _particleSystems;
    mutable std::optional<std::vector<engine::Ref<CameraFacing>>> _cameraFacings;
    float _prevScale = 1;
};

} // namespace game
