/*
 * Forwards playback, speed and layer calls to an engine animator, and keeps the override
 * controller through which clips are replaced. Both members are null until Create, and the other
 * methods use them without a check.
 */
#pragma once

#include "engine/animation/Animator.h"
#include "engine/scene/Object.h"

#include <cstdint>
#include <memory>
#include <string_view>

namespace engine {
class AnimationClip;
class AnimatorController;
class AnimatorOverride;
} // namespace engine

namespace game {

// Controls an object animated by a state machine: plays states, and replaces clips by name at runtime.
class KintraAnimation {
public:
    void Create(engine::SceneObject& object);
    void SetController(std::shared_ptr<const engine::AnimatorController> controller); // keeps the clips set by SetClip
    void SetClip(std::string_view clipName, std::shared_ptr<const engine::AnimationClip> clip);
    std::int32_t GetCount() const;

    void Play(std::uint32_t hash, std::int32_t layer = -1) { _animator->Play(hash, layer); }
    void Play(std::string_view name, std::int32_t layer = -1) { _animator->Play(name, layer); }
    // The explicit third argument of 0 is the difference from Play.
    void Rewind(std::uint32_t hash) { _animator->Play(hash, -1, 0.f); }
    void Rewind(std::string_view name) { _animator->Play(name, -1, 0.f); }
    // Looks at layer 0 only, so a state that plays on another layer isn't found. The hash must be
    // that of the full path; the overload below leaves the comparison to IsName.
    bool IsPlaying(std::uint32_t hash) const { return _animator->GetCurrentState(0).fullPathHash == hash; }
    bool IsPlaying(std::string_view name) const { return _animator->GetCurrentState(0).IsName(name); }

    void SetSpeed(float speed) { _animator->speed = speed; }
    float GetSpeed() const { return _animator->speed; }
    std::int32_t GetLayerCount() const { return _animator->GetLayerCount(); }
    std::string_view GetLayerName(std::int32_t layer) const { return _animator->GetLayerName(layer); }
    void SetLayerWeight(std::int32_t layer, float weight) { _animator->SetLayerWeight(layer, weight); }
    float GetLayerWeight(std::int32_t layer) const { return _animator->GetLayerWeight(layer); }
    void Rebind() { _animator->Rebind(); }
    void SetCullingMode(engine::AnimatorCulling mode) { _animator->culling = mode; }

private:
    engine::Ref<engine::Animator> _animator;
    // Shared with _animator, so changes made through this pointer reach the controller that the
    // animator uses.
    std::shared_ptr<engine::AnimatorOverride> _animatorController;
};

} // namespace game
