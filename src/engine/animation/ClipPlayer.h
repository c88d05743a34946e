#pragma once

#include "engine/animation/AnimationClip.h"
#include "engine/animation/Animations.h"
#include "engine/animation/PoseMixer.h"

#include <cstdint>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

namespace engine {

enum class ClipBlend { Blend = 0, Additive = 1 };

// A clip on a player, under a name of its own. It counts while it is enabled, by its weight.
class ClipState {
public:
    ClipState(std::string_view stateName, std::shared_ptr<const AnimationClip> stateClip)
        : name(stateName), clip(std::move(stateClip)), wrap(clip->wrap) {}

    std::string name;
    std::shared_ptr<const AnimationClip> clip;
    AnimationWrap wrap; // at first the clip's own, as is Default
    bool enabled = false;
    std::int32_t layer = 0; // where two move the same thing, the higher layer wins
    float time = 0;         // seconds; runs on through the rounds of a loop
    float speed = 1;
    ClipBlend blend = ClipBlend::Blend;

    float GetLength() const { return clip->length; }
    float GetNormalizedTime() const { return clip->length > 0 ? time / clip->length : 0; }
    void SetNormalizedTime(float rounds) { time = rounds * clip->length; }
    float GetWeight() const { return _weight; }
    void SetWeight(float weight); // ends a fade

private:
    friend class ClipPlayer;

    AnimationWrap GetUsedWrap() const { return wrap == AnimationWrap::Default ? clip->wrap : wrap; }
    float GetClipTime() const { return WrapTime(time, clip->length, GetUsedWrap()); }
    bool IsBound() const { return _binding.tracks.size() == clip->tracks.size(); }
    void FadeTo(float weight, float seconds);
    void Stop();
    void Advance(float delta);

    float _weight = 0;
    float _fadeTarget = 0, _fadeRate = 0; // the weight to reach, and its change a second; 0 for no fade
    bool _ran = false;                    // in the frame before
    bool _ended = false;
    ClipBinding _binding;
};

enum class ClipCulling { Always, WhenSeen };

// Plays clips by name on the objects below its own, one at a time, faded into each other or mixed by weight.
class ClipPlayer final : public Animated {
public:
    ClipPlayer() = default;
    ClipPlayer(const ClipPlayer& other);

    // With WhenSeen time still goes on while no renderer of the object is seen, but the pose stands still.
    ClipCulling culling = ClipCulling::Always;
    std::string playOnWake; // a state; empty for none

    // In the order in which they were added. Who still holds a state that was removed can do nothing with it.
    const std::vector<std::shared_ptr<ClipState>>& GetStates() const { return _states; }
    std::shared_ptr<ClipState> Find(std::string_view name) const; // null when there is none
    // A name that is there already gets the new clip.
    std::shared_ptr<ClipState> AddClip(std::string_view name, std::shared_ptr<const AnimationClip> clip);
    void RemoveClip(std::string_view name);

    // A state plays on from its own time, which Stop and Rewind set back.
    void Play(ClipState& state); // stops the others of its layer
    void CrossFade(ClipState& state, float seconds);
    void Blend(ClipState& state, float weight, float seconds); // leaves the others alone
    void Stop(ClipState& state) { state.Stop(); }
    void Rewind(ClipState& state) { state.time = 0; }
    bool IsPlaying() const; // any state

    void OnWake() override;

private:
    void Evaluate(float delta) override;
    void Mix();

    std::vector<std::shared_ptr<ClipState>> _states;
    std::vector<ClipState*> _running; // in this frame
    PoseMixer _mixer;
    bool _posed = false;
};

} // namespace engine
