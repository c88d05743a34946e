#pragma once

#include "engine/scene/Object.h"

#include <cstdint>
#include <vector>

namespace engine {

class AnimationClip;
struct AnimationTrack;
class SkinnedMeshRenderer;
class Transform;

// The targets of a clip's tracks. Created once, so that no lookups are needed per frame.
struct ClipBinding {
    struct Track {
        std::int32_t node = -1; // index in the mixer; -1 if the object doesn't exist
        std::uint32_t key = 0;
    };
    std::vector<Track> tracks;
    bool complete = false; // all tracks have a target object
};

// Mixes clips into one pose of the objects below a root, and writes their local transforms. For each frame:
//
//     mixer.Begin();
//     mixer.BeginLayer();           // from the topmost layer down; each gets the remaining weight
//     mixer.Add(clip, binding, time, weight);
//     mixer.Write();
class PoseMixer {
public:
    void Bind(const Transform& root, const AnimationClip& clip, ClipBinding& binding);
    void Clear();         // invalidates all bindings
    bool HasLost() const; // whether a bound object has been destroyed

    void Begin() { _frameStart = _layer + 1; }
    void BeginLayer() { ++_layer; }
    // The weights of a layer must add up to at most 1. If the total of all layers is less than 1, it is scaled up to 1.
    void Add(const AnimationClip& clip, ClipBinding& binding, float time, float weight);
    // Additive blending: adds the clip's change since its start to the mixed pose. Call this after all Add calls.
    void AddOnTop(const AnimationClip& clip, ClipBinding& binding, float time, float weight);
    // Writes the mixed pose to the objects. Can be called repeatedly for the same pose.
    void Write();

private:
    // The weight that a value has received so far.
    struct Share {
        std::uint32_t layer = 0; // the last layer that has changed the value
        // Layers are mixed from the top down. `total` is the weight of all layers so far, `openAbove` the weight that
        // remains for `layer`: 1 minus the total of the layers above it.
        float total = 0, openAbove = 1;
    };
    struct Value { // three or four floats
        Share share;
        float sum[4];
    };
    struct Node {
        Ref<Transform> transform;
        Value position, rotation, scale;
    };
    struct Morphs {
        Ref<SkinnedMeshRenderer> renderer;
        Share share;
        std::vector<float> sums;
    };

    std::int32_t FindNode(const Transform& transform);
    std::int32_t FindMorphs(const Transform& transform, std::int32_t count);
    // Returns null if the track's target is unknown.
    Share* Find(const AnimationTrack& track, std::int32_t node, float*& sums);
    bool IsMixed(const Share& share) const { return share.layer >= _frameStart && share.total > 0; }

    std::vector<Node> _nodes;
    std::vector<Morphs> _morphs;
    std::vector<float> _sample, _start; // buffers for a value of the widest track
    std::uint32_t _layer = 0, _frameStart = 1;
};

} // namespace engine
