/*
 * Keeps its own copy of a controller's layers, moves the current state of each layer forward in
 * time and blends their clips into one pose. Evaluate drives this: it picks up controller changes,
 * then advances, then mixes, and culling can skip the mixing or both later steps. The bindings
 * inside the states are indices into `_mixer`, so the states and the mixer's contents are replaced
 * together.
 */
#include "engine/animation/Animator.h"

#include "engine/animation/AnimationClip.h"
#include "engine/animation/AnimatorController.h"
#include "engine/scene/SceneObject.h"
#include "engine/text/Hash.h"

namespace engine {

bool AnimatorStateInfo::IsName(std::string_view name) const {
    const std::uint32_t hash = Crc32(name);
    return hash == nameHash || hash == fullPathHash;
}

Animator::Animator(const Animator& other) : Animated(other), speed(other.speed), culling(other.culling) {
    SetController(other._controller);
}

void Animator::SetController(std::shared_ptr<const AnimatorController> controller) {
    _controller = std::move(controller);
    Rebind();
}

void Animator::Rebind() {
    // With no old layers left, MakeLayers has nothing to carry over, so each layer starts at time
    // 0 in its first state.
    _layers.clear();
    MakeLayers();
}

void Animator::MakeLayers() {
    std::vector<Layer> layers;
    if (_controller) {
        _controllerVersion = _controller->GetVersion();
        for (const AnimatorLayer& source : _controller->GetLayers()) {
            Layer& layer = layers.emplace_back(Layer{source.name, source.weight, {}});
            for (const AnimatorState& state : source.states)
                layer.states.push_back(
                    {Crc32(source.name + "." + state.name), Crc32(state.name), state.clip, state.speed, {}});
        }
    }
    // A layer carries on only if its index still has the same full path at the same state index.
    // It then keeps its weight as well, so a value from SetLayerWeight outlives the rebuild. The
    // size checks cover layers without states, where `current` is 0.
    for (std::size_t i = 0; i < layers.size() && i < _layers.size(); ++i) {
        const Layer& old = _layers[i];
        if (old.current < old.states.size() && old.current < layers[i].states.size() &&
            old.states[old.current].fullPathHash == layers[i].states[old.current].fullPathHash) {
            layers[i].current = old.current;
            layers[i].normalizedTime = old.normalizedTime;
            layers[i].weight = old.weight;
        }
    }
    _layers = std::move(layers);
    // The new states have empty bindings and will be bound again, so the old nodes are dropped.
    _mixer.Clear();
    _posed = false;
}

void Animator::FollowController() {
    if (_controller && _controller->GetVersion() != _controllerVersion)
        MakeLayers();
}

void Animator::Play(std::string_view stateName, std::int32_t layer, std::optional<float> normalizedTime) {
    Play(Crc32(stateName), layer, normalizedTime);
}

void Animator::Play(std::uint32_t stateHash, std::int32_t layer, std::optional<float> normalizedTime) {
    // Done before the search, so that a state the controller has just gained can be found.
    FollowController();
    for (std::int32_t i = 0; i < GetLayerCount(); ++i) {
        if (layer >= 0 && i != layer)
            continue;
        Layer& target = _layers[i];
        for (std::size_t j = 0; j < target.states.size(); ++j) {
            if (target.states[j].fullPathHash != stateHash && target.states[j].nameHash != stateHash)
                continue;
            // Only the current state without an explicit time keeps its time. An unknown hash or
            // layer changes nothing.
            if (normalizedTime || j != target.current)
                target.normalizedTime = normalizedTime.value_or(0);
            target.current = j;
            return;
        }
    }
}

AnimatorStateInfo Animator::GetCurrentState(std::int32_t layer) const {
    if (layer < 0 || layer >= GetLayerCount() || _layers[layer].states.empty())
        return {};
    const Layer& playing = _layers[layer];
    const State& state = playing.states[playing.current];
    return {state.fullPathHash, state.nameHash, playing.normalizedTime,
            state.clip && state.clip->wrap == AnimationWrap::Loop};
}

float Animator::GetLayerWeight(std::int32_t layer) const {
    return layer >= 0 && layer < GetLayerCount() ? _layers[layer].weight : 0;
}

void Animator::SetLayerWeight(std::int32_t layer, float weight) {
    if (layer >= 0 && layer < GetLayerCount())
        _layers[layer].weight = weight;
}

void Animator::Evaluate(float delta) {
    FollowController();
    // Until a pose has been mixed, an unseen object counts as seen, so that it gets a first pose
    // under each culling mode.
    const bool seen = culling == AnimatorCulling::AlwaysAnimate || !_posed || IsSeen();
    if (!seen && culling == AnimatorCulling::CullCompletely)
        return;
    Advance(delta * speed);
    if (seen)
        Mix();
}

void Animator::Advance(float delta) {
    for (Layer& layer : _layers) {
        if (layer.states.empty())
            continue;
        const State& state = layer.states[layer.current];
        // For a clip of 2 seconds, a state speed of 1.5 and a delta of 0.1, the time grows by 0.1
        // * 1.5 / 2 = 0.075 loops. The length check also prevents a division by zero.
        if (state.clip && state.clip->length > 0)
            layer.normalizedTime += delta * state.speed / state.clip->length;
        else
            layer.normalizedTime = 1;
    }
}

void Animator::Mix() {
    _mixer.Begin();
    // The mixer expects the topmost layer first, which is the last one here. The test comes before
    // the decrement, so the unsigned index ends correctly at 0.
    for (std::size_t i = _layers.size(); i-- > 0;) {
        if (_layers[i].states.empty())
            continue;
        State& state = _layers[i].states[_layers[i].current];
        if (!state.clip)
            continue;
        const AnimationClip& clip = *state.clip;
        // A new binding has no tracks, so the sizes differ until Bind has run once.
        if (state.binding.tracks.size() != clip.tracks.size())
            _mixer.Bind(GetTransform(), clip, state.binding);
        _mixer.BeginLayer();
        _mixer.Add(clip, state.binding, WrapTime(_layers[i].normalizedTime * clip.length, clip.length, clip.wrap),
                   _layers[i].weight);
    }
    _mixer.Write();
    _posed = true;
}

} // namespace engine
