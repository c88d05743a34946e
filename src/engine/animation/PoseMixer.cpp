/*
 * Accumulates weighted samples of animation tracks per object and writes the result to transforms
 * and morph weights. Bind turns the paths of a clip into indices of `_nodes` and `_morphs`, which
 * Add and AddOnTop then use without searching. The layer counter keeps rising across frames, so
 * comparing a share's layer with `_frameStart` tells whether its value belongs to the current
 * pose, and nothing has to be reset per frame. Write divides by the collected weight, or
 * normalizes in the case of rotations.
 */
#include "engine/animation/PoseMixer.h"

#include "engine/animation/AnimationClip.h"
#include "engine/graphics/SkinnedMeshRenderer.h"
#include "engine/scene/SceneObject.h"

#include <algorithm>
#include <cmath>
#include <string_view>

namespace engine {
namespace {

// Inline version of Normalize. Calling that for each bone would take longer than the rest of PoseMixer::Write.
Quaternion ToBoneRotation(const float* sum) {
    const float square = sum[0] * sum[0] + sum[1] * sum[1] + sum[2] * sum[2] + sum[3] * sum[3];
    // Opposite rotations can cancel out to a zero sum, which has no direction to normalize.
    if (square <= 0)
        return {};
    const float scale = 1 / std::sqrt(square);
    return {sum[0] * scale, sum[1] * scale, sum[2] * scale, sum[3] * scale};
}

// Searches depth first, so a match deep below the first child wins over the second child. `above`
// itself isn't tested.
const Transform* FindBoneByName(const Transform& above, std::string_view name) {
    for (int i = 0; i < above.GetChildCount(); ++i) {
        const Transform& child = above.GetChild(i);
        if (child.GetObject().name == name)
            return &child;
        if (const Transform* below = FindBoneByName(child, name))
            return below;
    }
    return nullptr;
}

const Transform* FindAnimated(const Transform& root, std::string_view path) {
    if (path.empty())
        return &root;
    if (const Transform* found = root.Find(path))
        return found;
    // The fallback finds an object that sits elsewhere in the hierarchy: for "Hips/Spine/Head", it
    // looks for any "Head" below the root.
    return FindBoneByName(root, path.substr(path.rfind('/') + 1)); // if the path has no '/', npos + 1 is 0
}

} // namespace

void PoseMixer::Bind(const Transform& root, const AnimationClip& clip, ClipBinding& binding) {
    // From here on, callers see the binding as done, because they compare the number of tracks.
    // This holds even if some objects are missing.
    binding.tracks.resize(clip.tracks.size());
    binding.complete = true;
    const std::string* path = nullptr; // path of the previous track, which usually has the same object
    const Transform* transform = nullptr;
    for (std::size_t i = 0; i < clip.tracks.size(); ++i) {
        const AnimationTrack& track = clip.tracks[i];
        // `path` points into the clip, which doesn't change during the loop, so no string is
        // copied.
        if (!path || *path != track.path) {
            path = &track.path;
            transform = FindAnimated(root, track.path);
        }
        binding.tracks[i].node = !transform                            ? -1
                                 : track.target == TrackTarget::Morphs ? FindMorphs(*transform, track.width)
                                                                       : FindNode(*transform);
        binding.complete = binding.complete && binding.tracks[i].node >= 0;
        // The buffers only grow, so they fit each clip bound so far, and Add needs no allocation.
        if (_sample.size() < static_cast<std::size_t>(track.width)) {
            _sample.resize(track.width);
            _start.resize(track.width);
        }
    }
}

void PoseMixer::Clear() {
    _nodes.clear();
    _morphs.clear();
}

bool PoseMixer::HasLost() const {
    return !std::all_of(_nodes.begin(), _nodes.end(), [](const Node& node) { return bool(node.transform); }) ||
           !std::all_of(_morphs.begin(), _morphs.end(), [](const Morphs& morphs) { return bool(morphs.renderer); });
}

std::int32_t PoseMixer::FindNode(const Transform& transform) {
    // The cast is needed because Write will move the object later, although binding only reads it.
    const Ref<Transform> wanted(const_cast<Transform&>(transform));
    // The last node is the most likely match.
    for (std::size_t i = _nodes.size(); i-- > 0;)
        if (_nodes[i].transform == wanted)
            return static_cast<std::int32_t>(i);
    // The new shares have layer 0, which is below `_frameStart`, so Write ignores the node until a
    // clip adds to it.
    _nodes.push_back({wanted, {}, {}, {}});
    return static_cast<std::int32_t>(_nodes.size() - 1);
}

std::int32_t PoseMixer::FindMorphs(const Transform& transform, std::int32_t count) {
    const Ref<SkinnedMeshRenderer> wanted(transform.GetObject().GetComponent<SkinnedMeshRenderer>());
    if (!wanted)
        return -1;
    std::size_t i = 0;
    while (i < _morphs.size() && _morphs[i].renderer != wanted)
        ++i;
    if (i == _morphs.size())
        _morphs.push_back({wanted, {}, {}});
    // Clips with different numbers of morphs share one entry, which is sized for the widest.
    if (_morphs[i].sums.size() < static_cast<std::size_t>(count))
        _morphs[i].sums.resize(count);
    return static_cast<std::int32_t>(i);
}

// `sums` points into the vectors and is only valid until the next Bind, which may make them grow.
PoseMixer::Share* PoseMixer::Find(const AnimationTrack& track, std::int32_t node, float*& sums) {
    if (node < 0)
        return nullptr;
    if (track.target == TrackTarget::Morphs) {
        sums = _morphs[node].sums.data();
        return &_morphs[node].share;
    }
    Node& moved = _nodes[node];
    Value& value = track.target == TrackTarget::Position   ? moved.position
                   : track.target == TrackTarget::Rotation ? moved.rotation
                                                           : moved.scale;
    sums = value.sum;
    return &value.share;
}

void PoseMixer::Add(const AnimationClip& clip, ClipBinding& binding, float time, float weight) {
    float* sample = _sample.data();
    for (std::size_t i = 0; i < clip.tracks.size(); ++i) {
        const AnimationTrack& track = clip.tracks[i];
        float* sums = nullptr;
        Share* share = Find(track, binding.tracks[i].node, sums);
        if (!share)
            continue;
        // The first clip that touches a value in this frame starts it anew. The first clip of a
        // further layer fixes what the layers above have left, and other clips of that layer use
        // the same remainder. With 0.75 from the top layer, a full-weight layer below gets 1 * (1
        // - 0.75) = 0.25, and the next one nothing.
        if (share->layer < _frameStart)
            *share = {_layer, 0, 1};
        else if (share->layer != _layer)
            *share = {_layer, share->total, 1 - share->total};
        const float part = weight * share->openAbove;
        // Values fully covered by upper layers aren't even sampled.
        if (part <= 0)
            continue;
        // The first sample goes straight into the sum and overwrites what is left from the
        // previous frame.
        if (share->total == 0) {
            track.Sample(time, binding.tracks[i].key, sums);
            for (std::int32_t j = 0; j < track.width; ++j)
                sums[j] *= part;
        } else {
            track.Sample(time, binding.tracks[i].key, sample);
            // A quaternion and its negative are the same rotation. Flip the sign if necessary, so that they can be
            // added.
            const bool turned =
                track.target == TrackTarget::Rotation &&
                sums[0] * sample[0] + sums[1] * sample[1] + sums[2] * sample[2] + sums[3] * sample[3] < 0;
            for (std::int32_t j = 0; j < track.width; ++j)
                sums[j] += sample[j] * (turned ? -part : part);
        }
        share->total += part;
    }
}

void PoseMixer::AddOnTop(const AnimationClip& clip, ClipBinding& binding, float time, float weight) {
    for (std::size_t i = 0; i < clip.tracks.size(); ++i) {
        const AnimationTrack& track = clip.tracks[i];
        float* sums = nullptr;
        const Share* share = Find(track, binding.tracks[i].node, sums);
        // Without a value from Add, there is nothing to build on, so a purely additive track has
        // no effect.
        if (!share || !IsMixed(*share))
            continue;
        float* now = _sample.data();
        float* start = _start.data();
        track.Sample(0, binding.tracks[i].key, start);
        track.Sample(time, binding.tracks[i].key, now);
        if (track.target == TrackTarget::Rotation) {
            // The change is relative to the start of the clip and is applied after the mixed
            // rotation. The sum needn't have unit length here, since Write normalizes it.
            const Quaternion change = Normalize(Inverse(Quaternion{start[0], start[1], start[2], start[3]}) *
                                                Quaternion{now[0], now[1], now[2], now[3]});
            const Quaternion sum = Quaternion{sums[0], sums[1], sums[2], sums[3]} * Slerp({}, change, weight);
            sums[0] = sum.x, sums[1] = sum.y, sums[2] = sum.z, sums[3] = sum.w;
        } else if (track.target == TrackTarget::Scale) {
            for (int j = 0; j < 3; ++j)
                if (start[j] != 0)
                    sums[j] *= 1 + (now[j] / start[j] - 1) * weight;
        } else {
            for (std::int32_t j = 0; j < track.width; ++j)
                sums[j] += (now[j] - start[j]) * weight * share->total;
        }
    }
}

void PoseMixer::Write() {
    for (const Node& node : _nodes) {
        const bool moves = IsMixed(node.position.share), turns = IsMixed(node.rotation.share),
                   grows = IsMixed(node.scale.share);
        // Objects that no clip has touched since Begin keep their transforms.
        if (!moves && !turns && !grows)
            continue;
        Transform* transform = node.transform.Get();
        if (!transform)
            continue;
        const float *p = node.position.sum, *r = node.rotation.sum, *s = node.scale.sum;
        // Parts that aren't animated are written back with their current values, so other code can
        // control them.
        transform->SetLocal(
            moves ? Vector3{p[0], p[1], p[2]} / node.position.share.total : transform->GetLocalPosition(),
            turns ? ToBoneRotation(r) : transform->GetLocalRotation(),
            grows ? Vector3{s[0], s[1], s[2]} / node.scale.share.total : transform->GetLocalScale());
    }
    // Morph weights have one share per renderer, so they are all divided by the same total. A
    // destroyed renderer is skipped.
    for (const Morphs& morphs : _morphs)
        if (SkinnedMeshRenderer* renderer = IsMixed(morphs.share) ? morphs.renderer.Get() : nullptr)
            for (std::size_t i = 0; i < morphs.sums.size(); ++i)
                renderer->SetMorphWeight(static_cast<std::int32_t>(i), morphs.sums[i] / morphs.share.total);
}

} // namespace engine
