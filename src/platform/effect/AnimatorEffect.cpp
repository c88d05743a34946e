/*
 * Controls an effect made of animators, renderers, particle systems and camera-facing parts as if
 * it were one object. Each kind of part is searched for below the effect's object on first use and
 * then cached, and nearly all methods loop over these caches. The caches hold references that
 * notice when a part has been destroyed, so an effect can lose parts while it plays.
 */
#include "platform/effect/AnimatorEffect.h"

#include "engine/animation/Animator.h"
#include "engine/graphics/ParticleSystem.h"
#include "engine/graphics/Renderer.h"
#include "engine/scene/SceneObject.h"
#include "platform/effect/CameraFacing.h"
#include "platform/material/MaterialPropertyEditor.h"

namespace game {
namespace {

template <class T>
const std::vector<engine::Ref<T>>& FindPartsOnce(const engine::SceneObject& object,
                                                 std::optional<std::vector<engine::Ref<T>>>& parts) {
    // An empty optional means that no search has been made yet, while an empty vector means that
    // nothing was found, so an effect without such parts is not searched again. Parts added to the
    // object after the first search are not picked up.
    if (!parts) {
        const std::vector<T*> found = object.GetComponentsInChildren<T>();
        parts.emplace(found.begin(), found.end());
    }
    return *parts;
}

// Calls a function for each part of the effect, and skips parts that have been destroyed.
template <class T, class Call>
void ForEachPart(const std::vector<engine::Ref<T>>& parts, Call call) {
    for (const engine::Ref<T>& part : parts)
        if (T* alive = part.Get())
            call(*alive);
}

void SetRendererColor(engine::Renderer& renderer, engine::Color color) {
    MaterialPropertyEditor editor(renderer, true);
    editor.SetMainColor(color);
    editor.Apply();
}

} // namespace

const std::vector<engine::Ref<engine::Animator>>& AnimatorEffect::GetAnimators() const {
    return FindPartsOnce(GetObject(), _animators);
}

const std::vector<engine::Ref<engine::Renderer>>& AnimatorEffect::GetRenderers() const {
    return FindPartsOnce(GetObject(), _renderers);
}

const std::vector<engine::Ref<engine::ParticleSystem>>& AnimatorEffect::GetParticleSystems() const {
    return FindPartsOnce(GetObject(), _particleSystems);
}

const std::vector<engine::Ref<CameraFacing>>& AnimatorEffect::GetCameraFacings() const {
    return FindPartsOnce(GetObject(), _cameraFacings);
}

void AnimatorEffect::Play() {
    // Restarts the state that layer 0 is in by playing it again from time 0; other layers are left
    // alone. The speed is not changed, so animators that Pause or Stop has set to 0 also need
    // Pause(false) or SetSpeed.
    ForEachPart(GetAnimators(),
                [](engine::Animator& animator) { animator.Play(animator.GetCurrentState(0).fullPathHash, 0, 0.f); });
    ForEachPart(GetParticleSystems(), [](engine::ParticleSystem& system) { system.Play(); });
}

void AnimatorEffect::Pause(bool pause) {
    // Resuming sets the speed to 1 and not to an earlier value, so an effect with a different
    // speed needs SetSpeed again afterwards.
    ForEachPart(GetAnimators(), [=](engine::Animator& animator) { animator.speed = pause ? 0.f : 1.f; });
    ForEachPart(GetParticleSystems(), [=](engine::ParticleSystem& system) {
        if (pause)
            system.Pause();
        else
            system.Play();
    });
}

void AnimatorEffect::Stop() {
    // Animators are only frozen in their current pose; Play sets them back to the start.
    ForEachPart(GetAnimators(), [](engine::Animator& animator) { animator.speed = 0; });
    ForEachPart(GetParticleSystems(), [](engine::ParticleSystem& system) { system.Stop(); });
}

void AnimatorEffect::Clear() {
    ForEachPart(GetParticleSystems(), [](engine::ParticleSystem& system) { system.Clear(); });
}

// Parts that are destroyed count as finished, and so does an effect without particle systems and
// animators. A single looping part keeps the effect unfinished for good, even after Stop.
bool AnimatorEffect::IsFinished() const {
    for (const auto& system : GetParticleSystems())
        if (system && (system->settings.loop || system->IsPlaying()))
            return false;
    for (const auto& animator : GetAnimators()) {
        if (!animator)
            continue;
        const engine::AnimatorStateInfo state = animator->GetCurrentState(0);
        // A normalised time of 1 is one complete run of the state, so 0.8 still counts as playing.
        // Only layer 0 is checked.
        if (state.loops || state.normalizedTime < 1)
            return false;
    }
    return true;
}

void AnimatorEffect::SetColor(engine::Color color) {
    ForEachPart(GetRenderers(), [=](engine::Renderer& renderer) { SetRendererColor(renderer, color); });
}

void AnimatorEffect::SetColor(std::int32_t index, engine::Color color) {
    const auto& renderers = GetRenderers();
    // A negative index becomes a huge number in the cast and fails the same test. The index
    // follows the order in which the search found the renderers, and destroyed ones keep their
    // place, so indices do not shift.
    if (static_cast<std::size_t>(index) < renderers.size() && renderers[index]) // the effect may have fewer renderers
        SetRendererColor(*renderers[index], color);
}

void AnimatorEffect::SetEnabled(bool enabled) {
    ForEachPart(GetAnimators(), [=](engine::Animator& animator) { animator.SetEnabled(enabled); });
    ForEachPart(GetRenderers(), [=](engine::Renderer& renderer) { renderer.SetEnabled(enabled); });
    // The base version handles this component itself; the loops above cover only the parts.
    Component::SetEnabled(enabled);
}

void AnimatorEffect::SetActive(bool active) { GetObject().SetActive(active); }

bool AnimatorEffect::IsActive() const { return GetObject().IsActiveSelf(); }

void AnimatorEffect::SetLayer(std::int32_t layer) {
    // Only objects that carry a renderer change their layer, not the other children.
    ForEachPart(GetRenderers(), [=](engine::Renderer& renderer) { renderer.GetObject().SetLayer(layer); });
}

void AnimatorEffect::SetOrderInLayer(std::int32_t order) {
    ForEachPart(GetRenderers(), [=](engine::Renderer& renderer) { renderer.sortingOrder = order; });
}

void AnimatorEffect::SetSortingLayerId(std::int32_t id) {
    ForEachPart(GetRenderers(), [=](engine::Renderer& renderer) { renderer.sortingLayer = id; });
}

void AnimatorEffect::SetScale(engine::Vector3 scale) {
    selfTransform->SetLocalScale(scale);
    // Particle size is a single factor, so an uneven scale is averaged: (1, 2, 3) counts as 2.
    const float mean = (scale.x + scale.y + scale.z) * 0.33333334f;
    if (mean == _prevScale || mean == 0) // after scaling by 0, no factor could restore the size
        return;
    // The multiplier is changed relative to the previous scale, which keeps the size differences
    // between the systems. Going from 1 to 2 doubles each multiplier, and going back to 1 halves
    // it again.
    ForEachPart(GetParticleSystems(),
                [&](engine::ParticleSystem& system) { system.settings.sizeMultiplier *= mean / _prevScale; });
    // Must always match the factor already contained in the multipliers, so it is updated only
    // when they are.
    _prevScale = mean;
}

void AnimatorEffect::SetSpeed(float speed) {
    ForEachPart(GetParticleSystems(), [=](engine::ParticleSystem& system) { system.settings.simulationSpeed = speed; });
    // This is the same value that Pause uses, so setting a speed during a pause starts the
    // animators again.
    ForEachPart(GetAnimators(), [=](engine::Animator& animator) { animator.speed = speed; });
}

void AnimatorEffect::SetCameraFacingTarget(engine::Transform& target, BillboardType type) {
    ForEachPart(GetCameraFacings(), [&](CameraFacing& facing) { facing.SetTarget(&target, type); });
}

} // namespace game
