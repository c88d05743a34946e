#pragma once

#include "engine/assets/Asset.h"

#include <cstdint>
#include <string>
#include <vector>

namespace engine {

enum class TrackTarget : std::uint8_t { Position, Rotation, Scale, Morphs };
enum class TrackInterpolation : std::uint8_t { Step, Linear, Cubic };

// How one local value of one scene object changes.
struct AnimationTrack {
    // The names on the way down from the player's object. Where that way no longer leads there, the name at its end
    // counts: a skeleton may have moved its bones to another parent.
    std::string path;
    TrackTarget target = TrackTarget::Position;
    TrackInterpolation interpolation = TrackInterpolation::Linear;
    std::int32_t width = 3;    // floats in a value: 3, 4 for a rotation, the number of morphs
    std::vector<float> times;  // rising, at least one
    std::vector<float> values; // one for each key; three with Cubic: slope before, value, slope after

    // `key` remembers where the last sample was; start with 0. Rotations come out nearly, not quite, of unit length.
    void Sample(float time, std::uint32_t& key, float* result) const;
};

// What happens when a clip's time runs past its end. Default leaves it to the clip; in a clip it means Once. A clip
// without length is a pose, which stays until it is stopped.
enum class AnimationWrap { Default, Once, Loop, PingPong, Clamp };

// A motion: tracks that run together.
class AnimationClip final : public Asset {
public:
    float length = 0; // seconds
    AnimationWrap wrap = AnimationWrap::Default;
    std::vector<AnimationTrack> tracks;
};

// Where in a clip of that length `time` is, which runs on past the clip's end.
float WrapTime(float time, float length, AnimationWrap wrap);

} // namespace engine
