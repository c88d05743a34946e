#pragma once

#include "engine/scene/Object.h"

#include <cstdint>
#include <vector>

namespace engine {

class AnimationClip;
struct AnimationTrack;
class SkinnedMeshRenderer;
class Transform;

// Where the tracks of one clip lead. Made once, so that a frame looks nothing up.
struct ClipBinding {
    struct Track {
        std::int32_t node = -1; // its place in the mixer; -1 when there is no such object
        std::uint32_t key = 0;
    };
    std::vector<Track> tracks;
    bool complete = false; // every track has found its object
};

// Mixes clips into one pose of the objects below a root, and writes their local values. For each frame:
//
//     mixer.Begin();
//     mixer.BeginLayer();           // the topmost layer first; a lower one gets what it leaves
//     mixer.Add(clip, binding, time, weight);
//     mixer.Write();
class PoseMixer {
public:
    void Bind(const Transform& root, const AnimationClip& clip, ClipBinding& binding);
    void Clear();         // bindings made before are no longer good
    bool HasLost() const; // something that was bound has been destroyed

    void Begin() { _frameStart = _layer + 1; }
    void BeginLayer() { ++_layer; }
    // The weights of a layer must add up to at most 1. Where those of all layers add up to less, they are scaled up
    // to 1.
    void Add(const AnimationClip& clip, ClipBinding& binding, float time, float weight);
    // Puts the clip's change since its start on top of what was mixed before. Comes after every Add.
    void AddOnTop(const AnimationClip& clip, ClipBinding& binding, float time, float weight);
    // May be repeated without mixing anew.
    void Write();

private:
    // How much weight a value has got already.
    struct Share {
        std::uint32_t layer = 0;        // the last one that has moved the value
        float total = 0, openAbove = 1; // weight of all layers so far; what those above `layer` have left
    };
    struct Value { // of three or four numbers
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
    // Null when what the track moves is unknown.
    Share* Find(const AnimationTrack& track, std::int32_t node, float*& sums);
    bool IsMixed(const Share& share) const { return share.layer >= _frameStart && share.total > 0; }

    std::vector<Node> _nodes;
    std::vector<Morphs> _morphs;
    std::vector<float> _sample, _start; // as wide as the widest track
    std::uint32_t _layer = 0, _frameStart = 1;
};

} // namespace engine
