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
    std::shared_ptr<const AnimationClip> clip; // null for a state that moves nothing and is over at once
    float speed = 1;
};

// States of which one plays at a time, at first the first one.
struct AnimatorLayer {
    std::string name;
    float weight = 1;
    std::vector<AnimatorState> states;
};

// What an Animator can play. Where two layers move the same thing, the later one wins, by its weight.
class AnimatorController : public Asset {
public:
    AnimatorController() = default;
    explicit AnimatorController(std::vector<AnimatorLayer> layers) : _layers(std::move(layers)) {}

    const std::vector<AnimatorLayer>& GetLayers() const { return _layers; }
    std::uint32_t GetVersion() const { return _version; } // changes with the layers

protected:
    std::vector<AnimatorLayer> _layers;
    std::uint32_t _version = 0;
};

// The states of another controller with some of the clips replaced, by the name of the clip.
class AnimatorOverride final : public AnimatorController {
public:
    explicit AnimatorOverride(std::shared_ptr<const AnimatorController> base) { SetBase(std::move(base)); }

    void SetBase(std::shared_ptr<const AnimatorController> base);                       // the replacements stay
    void SetClip(std::string_view clipName, std::shared_ptr<const AnimationClip> clip); // null brings the old one back
    std::int32_t GetClipCount() const;                                                  // different clips of the base

private:
    void Apply();

    std::shared_ptr<const AnimatorController> _base; // may be null
    std::map<std::string, std::shared_ptr<const AnimationClip>, std::less<>> _replacements;
};

} // namespace engine
