#pragma once

#include "engine/assets/Asset.h"

#include <cstdint>
#include <string>
#include <vector>

namespace engine {

enum class TrackTarget : std::uint8_t { Position, Rotation, Scale, Morphs };
enum class TrackInterpolation : std::uint8_t { Step, Linear, Cubic };

// Animates one local property of a scene object.
struct AnimationTrack {
    // Path of object names below the object that plays the clip. If it doesn't exist, the first object with the last
    // name is used, since a skeleton may have reparented its bones.
    std::string path;
    TrackTarget target = TrackTarget::Position;
    TrackInterpolation interpolation = TrackInterpolation::Linear;
    std::int32_t width = 3;    // number of floats per value: 3, 4 for a rotation, or the number of morphs
    std::vector<float> times;  // ascending; at least one
    std::vector<float> values; // one per key; with Cubic three: in-tangent, value, out-tangent

    // `key`: the index of the last key used, initially 0. Speeds up the search. Rotations are only approximately
    // normalised.
    void Sample(float time, std::uint32_t& key, float* result) const;
};

// Behaviour at the end of a clip. Default uses the clip's own mode; in a clip, it means Once. A clip with length 0 is a
// pose, which stays until it is stopped.
enum class AnimationWrap { Default, Once, Loop, PingPong, Clamp };

// An animation clip: tracks that play together.
class AnimationClip final : public Asset {
public:
    float length = 0; // seconds
    AnimationWrap wrap = AnimationWrap::Default;
    std::vector<AnimationTrack> tracks;
};

// Converts `time`, which can exceed the length, to a time within the clip.
float WrapTime(float time, float length, AnimationWrap wrap);

} // namespace engine
