#pragma once

#include "data/master/avatar/AnimationPlayableList.h"

#include <array>
#include <cstddef>
#include <cstdint>
#include <vector>

namespace game {

class AnimationSystem;

// Blends motions of one character by what it does. It has every tree of the list; whoever needs one enables it, and
// then it drives its clips on a layer above the ordinary motions. The character updates it once a frame and destroys it
// before its animations.
class AnimationPlayableGraph {
public:
    static constexpr std::int32_t BlendTreeMotionLayer = 1;

    void Create(const AnimationPlayableList& list, AnimationSystem& animation);
    void Destroy();
    void Update();

    void SetBlendParam(AnimationBlendParameterType type, float value);
    float GetBlendParam(AnimationBlendParameterType type) const; // 0 for an unknown one
    void SetEnabled(std::int32_t blendTreeId, bool enabled);
    void SetEnabled(bool enabled); // all together; each tree keeps its own state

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
        std::size_t currentIndex = 0; // index of the lower one of the two children that play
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
