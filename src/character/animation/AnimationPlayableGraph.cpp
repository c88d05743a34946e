/*
 * Groups the rows of a playable list into blend trees, and turns blend parameters into clip
 * weights. Create builds the trees, which start disabled; a tree affects its clips once both it
 * and the graph are enabled. SetBlendParam only stores a value, and the next Update passes it on
 * to the animation system as weights. Destroy must run while that system still exists, because it
 * resets the clips there.
 */
#include "character/animation/AnimationPlayableGraph.h"

#include "platform/animation/AnimationGroupList.h"
#include "platform/animation/AnimationSystem.h"

#include <algorithm>

namespace game {
namespace {

bool IsSameTree(const AnimationPlayableData& a, const AnimationPlayableData& b) {
    return a.id == b.id && a.blendTreeType == b.blendTreeType && a.blendParamType1 == b.blendParamType1 &&
           a.blendParamType2 == b.blendParamType2;
}

} // namespace

void AnimationPlayableGraph::Create(const AnimationPlayableList& list, AnimationSystem& animation) {
    _animation = &animation;
    _blendParams = {};
    AddTrees(list);
    _enabled = true;
}

void AnimationPlayableGraph::AddTrees(const AnimationPlayableList& list) {
    _blendTrees.clear();
    const AnimationPlayableData* previous = nullptr;
    for (const AnimationPlayableData& data : list.records) {
        // A tree is a run of adjacent matching rows, as only the previous row is compared. Rows of
        // trees A, A, B, A make three trees, two of them with the same ID.
        if (!previous || !IsSameTree(*previous, data))
            _blendTrees.push_back({data.id, data.blendTreeType, data.blendParamType1, {}});
        previous = &data;
        // Rows whose clip the model lacks are skipped, so a tree can end up with one child or
        // none.
        if (const auto group = _animation->SearchAnimationGroup(data.animGroupId))
            _blendTrees.back().children.push_back({group->GetHash(0), data.GetThreshold()});
    }
}

void AnimationPlayableGraph::Destroy() {
    if (!_animation)
        return;
    // Must come before the trees and the pointer are cleared, since it uses both to reset the
    // clips. It also makes later Update calls return early.
    SetEnabled(false);
    _blendTrees.clear();
    _animation = nullptr;
}

void AnimationPlayableGraph::SetBlendParam(AnimationBlendParameterType type, float value) {
    _blendParams[static_cast<std::size_t>(type)] = value;
}

float AnimationPlayableGraph::GetBlendParam(AnimationBlendParameterType type) const {
    const auto index = static_cast<std::size_t>(type);
    return index < _blendParams.size() ? _blendParams[index] : 0;
}

void AnimationPlayableGraph::SetEnabled(std::int32_t blendTreeId, bool enabled) {
    for (BlendTree& tree : _blendTrees) {
        // The loop goes on after a match, because several trees can share an ID.
        if (tree.blendTreeId != blendTreeId)
            continue;
        tree.enabled = enabled;
        // While the graph is disabled, only the state is stored; enabling the graph applies it.
        if (_enabled)
            EnableChildren(tree, enabled);
    }
}

void AnimationPlayableGraph::SetEnabled(bool enabled) {
    _enabled = enabled;
    for (const BlendTree& tree : _blendTrees)
        if (tree.enabled)
            EnableChildren(tree, enabled);
}

void AnimationPlayableGraph::EnableChildren(const BlendTree& tree, bool enabled) {
    for (const BlendTreeChild& child : tree.children) {
        // Enabling merely moves the clips to the tree's layer; the next Update sets their weights.
        // Disabling also silences them before they return to the base layer.
        if (!enabled) {
            _animation->SetWeight(child.stateNameHash, 0);
            _animation->SetEnabled(child.stateNameHash, false);
        }
        _animation->SetLayer(child.stateNameHash, enabled ? BlendTreeMotionLayer : AnimationSystem::BaseLayerId);
    }
}

void AnimationPlayableGraph::Update() {
    if (!_enabled)
        return;
    for (BlendTree& tree : _blendTrees) {
        if (!tree.enabled)
            continue;
        const float value = GetBlendParam(tree.blendParam);
        if (tree.type == AnimationBlendTreeType::Simple1D)
            UpdateSimple1D(tree, value);
        else if (tree.type == AnimationBlendTreeType::Direct) // its clips are already played by the character's motions
            for (const BlendTreeChild& child : tree.children)
                _animation->SetWeight(child.stateNameHash, std::clamp(value, 0.f, 1.f));
    }
}

// Blends the two motions whose thresholds enclose the value.
void AnimationPlayableGraph::UpdateSimple1D(BlendTree& tree, float value) {
    const std::vector<BlendTreeChild>& children = tree.children;
    if (children.size() < 2) { // the model may lack some clips
        for (const BlendTreeChild& child : children)
            SetWeight(child, 1);
        return;
    }
    // Finds the lower clip of the pair, and stops early enough that index + 1 is valid. With
    // thresholds 0, 2 and 6, a value of 3 gives index 1.
    std::size_t index = 0;
    while (index + 2 < children.size() && value > children[index + 1].threshold)
        ++index;
    // Clips that leave the active pair must be silenced, or they would keep their last weight.
    // Moving from clips 0 and 1 to 1 and 2 silences only clip 0.
    for (const std::size_t old : {tree.currentIndex, tree.currentIndex + 1})
        if (old != index && old != index + 1)
            SetWeight(children[old], 0);
    tree.currentIndex = index;

    const float low = children[index].threshold, high = children[index + 1].threshold;
    // For 3 between 2 and 6 this is 0.25, so the clips get 0.75 and 0.25. Values beyond the outer
    // thresholds play the outer clip alone. Equal thresholds select the upper clip and avoid a
    // division by zero.
    const float weight = low < high ? std::clamp((value - low) / (high - low), 0.f, 1.f) : 1;
    SetWeight(children[index], 1 - weight);
    SetWeight(children[index + 1], weight);
}

// Clips with a weight of 0 are disabled.
void AnimationPlayableGraph::SetWeight(const BlendTreeChild& child, float weight) {
    _animation->SetEnabled(child.stateNameHash, weight > 0);
    _animation->SetWeight(child.stateNameHash, weight);
}

} // namespace game
