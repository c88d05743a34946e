/*
 * Advances the enabled clips each frame, mixes them by layer and weight, and writes the pose to
 * the objects. The public calls only change the fields of the states; Evaluate then collects the
 * enabled ones, binds those that need it, advances them, mixes and writes. Clips that end are
 * stopped after the pose is written. The bindings of all states refer to the one mixer, so
 * clearing it means resetting each of them.
 */
#include "engine/animation/ClipPlayer.h"

#include "engine/scene/SceneObject.h"

#include <algorithm>
#include <cmath>

namespace engine {

void ClipState::SetWeight(float weight) {
    _weight = weight;
    _fadeRate = 0;
}

void ClipState::FadeTo(float weight, float seconds) {
    if (seconds <= 0) {
        SetWeight(weight);
        if (weight <= 0)
            Stop();
        return;
    }
    _fadeTarget = weight;
    // The rate is always positive and Advance chooses the direction. From 0.25 to 1 in 0.5
    // seconds, it is 0.75 / 0.5 = 1.5 per second.
    _fadeRate = std::abs(weight - _weight) / seconds;
    // With rate 0, Advance sees no fade and would never end the clip, so a clip that already has
    // weight 0 is stopped here.
    if (_fadeRate == 0 && weight <= 0)
        Stop();
}

void ClipState::Stop() {
    enabled = false;
    time = 0;
    SetWeight(0);
}

void ClipState::Advance(float delta) {
    time += delta * speed;
    const AnimationWrap used = GetUsedWrap();
    // Other wrap modes don't end by time, nor do clips of length 0. Backward playback ends at 0,
    // so it needs a start time above 0 to last.
    _ended = clip->length > 0 && (used == AnimationWrap::Once || used == AnimationWrap::Default) &&
             (speed < 0 ? time <= 0 : time >= clip->length);
    if (_fadeRate <= 0)
        return;
    // Fading uses the unscaled delta, so the clip's speed doesn't change its duration. The last
    // step is cut to land exactly on the target.
    const float left = _fadeTarget - _weight, step = _fadeRate * delta;
    if (std::abs(left) > step) {
        _weight += left > 0 ? step : -step;
        return;
    }
    SetWeight(_fadeTarget);
    _ended = _ended || _fadeTarget <= 0;
}

ClipPlayer::ClipPlayer(const ClipPlayer& other)
    : Animated(other), culling(other.culling), playOnWake(other.playOnWake) {
    // The copy gets new states that are stopped, at time 0 and unbound, because a binding is only
    // valid for the mixer that made it.
    for (const auto& state : other._states) {
        const std::shared_ptr<ClipState> copy = AddClip(state->name, state->clip);
        copy->layer = state->layer;
        copy->speed = state->speed;
        copy->wrap = state->wrap;
        copy->blend = state->blend;
    }
}

std::shared_ptr<ClipState> ClipPlayer::Find(std::string_view name) const {
    const auto found = std::find_if(_states.begin(), _states.end(), [&](const auto& s) { return s->name == name; });
    return found != _states.end() ? *found : nullptr;
}

std::shared_ptr<ClipState> ClipPlayer::AddClip(std::string_view name, std::shared_ptr<const AnimationClip> clip) {
    if (std::shared_ptr<ClipState> state = Find(name)) {
        // Code that holds the state keeps a valid one, with its time and weight. The clip must not
        // be null, as its wrap mode is read here.
        state->clip = std::move(clip);
        state->wrap = state->clip->wrap;
        // The new clip may have as many tracks as the old one, and IsBound would then accept the
        // old binding.
        state->_binding = {};
        return state;
    }
    return _states.emplace_back(std::make_shared<ClipState>(name, std::move(clip)));
}

void ClipPlayer::RemoveClip(std::string_view name) {
    if (const std::shared_ptr<ClipState> state = Find(name)) {
        // Other code may still hold the state, so it is disabled before it leaves the list.
        state->Stop();
        std::erase(_states, state);
    }
}

void ClipPlayer::Play(ClipState& state) {
    for (const auto& other : _states)
        if (other.get() != &state && other->layer == state.layer)
            other->Stop();
    state.enabled = true;
    state.SetWeight(1);
}

void ClipPlayer::CrossFade(ClipState& state, float seconds) {
    for (const auto& other : _states)
        if (other.get() != &state && other->layer == state.layer && other->enabled)
            other->FadeTo(0, seconds);
    Blend(state, 1, seconds);
}

void ClipPlayer::Blend(ClipState& state, float weight, float seconds) {
    // A stopped state fades in from 0, whereas a running one continues from its present weight
    // without a jump.
    if (!state.enabled)
        state.SetWeight(0);
    state.enabled = true;
    state.FadeTo(weight, seconds);
}

bool ClipPlayer::IsPlaying() const {
    return std::any_of(_states.begin(), _states.end(), [](const auto& state) { return state->enabled; });
}

void ClipPlayer::OnWake() {
    if (const std::shared_ptr<ClipState> state = Find(playOnWake))
        Play(*state);
}

void ClipPlayer::Evaluate(float delta) {
    _running.clear();
    bool started = false, incomplete = false;
    for (const auto& state : _states) {
        if (state->enabled) {
            _running.push_back(state.get());
            started = started || !state->_ran;
            // This is about a clip that was bound earlier without finding all of its objects and
            // now starts again. They may exist by now.
            incomplete = incomplete || (!state->_ran && state->IsBound() && !state->_binding.complete);
        }
        state->_ran = state->enabled;
    }
    if (_running.empty())
        return;
    // Body parts are added and removed at runtime. Binding again whenever a clip starts is enough.
    if (started && (incomplete || _mixer.HasLost())) {
        _mixer.Clear();
        // The cleared mixer has no pose to write, so this frame must mix even if the object is
        // unseen.
        _posed = false;
        for (const auto& state : _states)
            state->_binding = {};
    }
    for (ClipState* state : _running) {
        if (!state->IsBound())
            _mixer.Bind(GetTransform(), *state->clip, state->_binding);
        state->Advance(delta);
    }
    if (culling == ClipCulling::Always || !_posed || IsSeen())
        Mix();
    // If Mix was skipped, this writes the previous pose again.
    _mixer.Write();
    // A clip that has ended still shows its last pose in this frame, and stops before the next.
    for (ClipState* state : _running)
        if (state->_ended)
            state->Stop();
}

void ClipPlayer::Mix() {
    std::sort(_running.begin(), _running.end(),
              [](const ClipState* a, const ClipState* b) { return a->layer > b->layer; });
    _mixer.Begin();
    for (std::size_t i = 0; i < _running.size();) {
        std::size_t end = i;
        float sum = 0;
        // Weights are scaled down only if they exceed 1 in total: 1 and 0.5 become 0.67 and 0.33,
        // but a single 0.3 stays and leaves 0.7 to the layers below.
        for (; end < _running.size() && _running[end]->layer == _running[i]->layer; ++end)
            if (_running[end]->blend == ClipBlend::Blend)
                sum += _running[end]->_weight;
        _mixer.BeginLayer();
        for (; i < end; ++i)
            if (_running[i]->blend == ClipBlend::Blend)
                _mixer.Add(*_running[i]->clip, _running[i]->_binding, _running[i]->GetClipTime(),
                           _running[i]->_weight / std::max(sum, 1.f));
    }
    // Additive clips of all layers come last, because they change the finished mix.
    for (ClipState* state : _running)
        if (state->blend == ClipBlend::Additive)
            _mixer.AddOnTop(*state->clip, state->_binding, state->GetClipTime(), state->_weight);
    _posed = true;
}

} // namespace engine
