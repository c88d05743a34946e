#pragma once

#include "data/master/avatar/AnimationPlayableList.h"

#include <array>
#include <cstddef>
#include <cstdint>
#include <vector>

namespace game {

class AnimationSystem;

// Blends a character's animations by parameters such as its speed. It contains all blend trees of the list. A tree that
// is enabled plays its clips on a layer above the normal motions. The character updates the graph once a frame, and
// destroys it before its animations.
class AnimationPlayableGraph {
public:
    static constexpr std::int32_t BlendTreeMotionLayer = 1;

    void Create(const AnimationPlayableList& list, AnimationSystem& animation);
    void Destroy();
    void Update();

    void SetBlendParam(AnimationBlendParameterType type, float value);
    float GetBlendParam(AnimationBlendParameterType type) const; // 0 for an unknown type
    void SetEnabled(std::int32_t blendTreeId, bool enabled);
    void SetEnabled(bool enabled); // enables or disables the whole graph; each tree keeps its own state

private:
    struct BlendTreeChild {
        std::uint32_t stateNameHash;
        float threshold;
    };
    struct BlendTree {
        std::int32_t blendTreeId;
        AnimationBlendTreeType type;
        AnimationBlendParameterType blendParam;
        std::vector<BlendTreeChild> children;
        std::size_t currentIndex = 0; // lower index of the two active children
        bool enabled = false;
    };

    void AddTrees(const AnimationPlayableList& list);
    void EnableChildren(const BlendTree& tree, bool enabled);
    void UpdateSimple1D(BlendTree& tree, float value);
    void SetWeight(const BlendTreeChild& child, float weight);

    AnimationSystem* _animation = nullptr;
    std::vector<BlendTree> _blendTrees;
    std::array<float, static_cast<std::size_t>(AnimationBlendParameterType::Max)> _blendParams{};
    bool _enabled = false;
};

} // namespace game
