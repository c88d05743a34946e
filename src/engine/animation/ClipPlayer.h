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

// Stores the playback state of a clip in a ClipPlayer. While enabled, the clip affects the pose by its weight.
class ClipState {
public:
    ClipState(std::string_view stateName, std::shared_ptr<const AnimationClip> stateClip)
        : name(stateName), clip(std::move(stateClip)), wrap(clip->wrap) {}

    std::string name;
    std::shared_ptr<const AnimationClip> clip;
    AnimationWrap wrap; // initially the clip's own mode, also used for Default
    bool enabled = false;
    std::int32_t layer = 0; // higher layers override lower ones
    float time = 0;         // seconds; keeps increasing when looping
    float speed = 1;
    ClipBlend blend = ClipBlend::Blend;

    float GetLength() const { return clip->length; }
    float GetNormalizedTime() const { return clip->length > 0 ? time / clip->length : 0; }
    void SetNormalizedTime(float rounds) { time = rounds * clip->length; }
    float GetWeight() const { return _weight; }
    void SetWeight(float weight); // cancels a fade

private:
    friend class ClipPlayer;

    AnimationWrap GetUsedWrap() const { return wrap == AnimationWrap::Default ? clip->wrap : wrap; }
    float GetClipTime() const { return WrapTime(time, clip->length, GetUsedWrap()); }
    bool IsBound() const { return _binding.tracks.size() == clip->tracks.size(); }
    void FadeTo(float weight, float seconds);
    void Stop();
    void Advance(float delta);

    float _weight = 0;
    float _fadeTarget = 0, _fadeRate = 0; // target weight and change per second; rate 0: no fade
    bool _ran = false;                    // whether the clip played in the previous frame
    bool _ended = false;
    ClipBinding _binding;
};

enum class ClipCulling { Always, WhenSeen };

// Plays clips by name on the objects below its own: one at a time, cross-faded, or mixed by weight.
class ClipPlayer final : public Animated {
public:
    ClipPlayer() = default;
    ClipPlayer(const ClipPlayer& other);

    // WhenSeen: while no renderer of the object is visible, time continues, but the pose isn't updated.
    ClipCulling culling = ClipCulling::Always;
    std::string playOnWake; // name of a state, or empty

    // The states in the order in which they were added. A removed state has no effect any more, even if other code
    // still holds it.
    const std::vector<std::shared_ptr<ClipState>>& GetStates() const { return _states; }
    std::shared_ptr<ClipState> Find(std::string_view name) const; // null if not found
    // Replaces the clip if the name exists.
    std::shared_ptr<ClipState> AddClip(std::string_view name, std::shared_ptr<const AnimationClip> clip);
    void RemoveClip(std::string_view name);

    // Playback continues from the state's current time, which Stop and Rewind reset.
    void Play(ClipState& state); // stops the other states of its layer
    void CrossFade(ClipState& state, float seconds);
    void Blend(ClipState& state, float weight, float seconds); // doesn't affect other states
    void Stop(ClipState& state) { state.Stop(); }
    void Rewind(ClipState& state) { state.time = 0; }
    bool IsPlaying() const; // whether any state is playing

    void OnWake() override;

private:
    void Evaluate(float delta) override;
    void Mix();

    std::vector<std::shared_ptr<ClipState>> _states;
    std::vector<ClipState*> _running; // clips that play in this frame
    PoseMixer _mixer;
    bool _posed = false;
};

} // namespace engine
