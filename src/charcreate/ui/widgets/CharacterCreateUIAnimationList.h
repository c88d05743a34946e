/*
 * Hands out consecutive animation IDs, beginning at a given start, and remembers by address which
 * view got which ID, so asking again for the same view returns the same one.
 */
#pragma once

#include "ui/widgets/LegacyUIView.h"

#include <cstdint>
#include <vector>

namespace game {

// Assigns an animation ID to each view that is animated.
class CharacterCreateUIAnimationList {
public:
    // The start must not be negative, since CreateAnimationId takes a negative result as "not
    // found" and would add the view again.
    explicit CharacterCreateUIAnimationList(std::int32_t start) : _animationId(start) {}

    std::int32_t CreateAnimationId(const LegacyUIView& view) {
        const std::int32_t id = GetAnimationId(view);
        if (id >= 0)
            return id;
        _animations.push_back({&view, _animationId});
        return _animationId++;
    }
    std::int32_t GetAnimationId(const LegacyUIView& view) const { // -1 if the view isn't animated
        for (const UIAnimationPair& pair : _animations)
            if (pair.view == &view)
                return pair.animationId;
        return -1;
    }

private:
    struct UIAnimationPair {
        const LegacyUIView* view;
        std::int32_t animationId;
    };
    std::vector<UIAnimationPair> _animations;
    std::int32_t _animationId;
};

} // namespace game
