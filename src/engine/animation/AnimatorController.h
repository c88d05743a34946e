#pragma once

#include "engine/assets/Asset.h"

#include <cstdint>
#include <map>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

namespace engine {

class AnimationClip;

struct AnimatorState {
    std::string name;
    std::shared_ptr<const AnimationClip> clip; // null for a state without animation, which ends immediately
    float speed = 1;
};

// A layer plays one of its states at a time, beginning with the first.
struct AnimatorLayer {
    std::string name;
    float weight = 1;
    std::vector<AnimatorState> states;
};

// The layers and states that an Animator plays. If several layers animate the same property, later layers override
// earlier ones by their weight.
class AnimatorController : public Asset {
public:
    AnimatorController() = default;
    explicit AnimatorController(std::vector<AnimatorLayer> layers) : _layers(std::move(layers)) {}

    const std::vector<AnimatorLayer>& GetLayers() const { return _layers; }
    std::uint32_t GetVersion() const { return _version; } // incremented when the layers change

protected:
    std::vector<AnimatorLayer> _layers;
    std::uint32_t _version = 0;
};

// Uses the states of another controller, but replaces some of the clips by name.
class AnimatorOverride final : public AnimatorController {
public:
    explicit AnimatorOverride(std::shared_ptr<const AnimatorController> base) { SetBase(std::move(base)); }

    void SetBase(std::shared_ptr<const AnimatorController> base); // keeps the clips set by SetClip
    void SetClip(std::string_view clipName, std::shared_ptr<const AnimationClip> clip); // null restores the original
    std::int32_t GetClipCount() const; // number of distinct clips in the base controller

private:
    void Apply();

    std::shared_ptr<const AnimatorController> _base; // may be null
    std::map<std::string, std::shared_ptr<const AnimationClip>, std::less<>> _replacements;
};

} // namespace engine
