#pragma once

#include "engine/animation/Animations.h"
#include "engine/animation/PoseMixer.h"

#include <cstdint>
#include <memory>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

namespace engine {

class AnimationClip;
class AnimatorController;

// If no renderer of the object is visible: CullUpdateTransforms only advances the states, CullCompletely stops them,
// too.
enum class AnimatorCulling { AlwaysAnimate = 0, CullUpdateTransforms = 1, CullCompletely = 2 };

// The current state of an animator layer.
struct AnimatorStateInfo {
    std::uint32_t fullPathHash = 0; // hash of "Layer.State"; 0 if the layer has no states
    std::uint32_t nameHash = 0;     // hash of "State", the name without its layer
    float normalizedTime = 1;       // in loops; continues beyond 1, and is 1 if nothing plays
    bool loops = false;

    bool IsName(std::string_view name) const; // "State" or "Layer.State"
};

// Plays the states of a controller on the objects below its own, one state per layer. States are identified by the
// CRC-32 of their name or full path.
class Animator final : public Animated {
public:
    Animator() = default;
    Animator(const Animator& other);

    float speed = 1;
    AnimatorCulling culling = AnimatorCulling::AlwaysAnimate;

    const std::shared_ptr<const AnimatorController>& GetController() const { return _controller; }
    void SetController(std::shared_ptr<const AnimatorController> controller); // restarts all layers

    // Layer -1 selects the first layer that has the state. The state starts at `normalizedTime`, measured in loops.
    // Without it, the state starts at 0, or continues if it is already playing.
    void Play(std::uint32_t stateHash, std::int32_t layer = -1, std::optional<float> normalizedTime = {});
    void Play(std::string_view stateName, std::int32_t layer = -1, std::optional<float> normalizedTime = {});
    AnimatorStateInfo GetCurrentState(std::int32_t layer) const;

    std::int32_t GetLayerCount() const { return static_cast<std::int32_t>(_layers.size()); }
    const std::string& GetLayerName(std::int32_t layer) const { return _layers[layer].name; }
    float GetLayerWeight(std::int32_t layer) const;
    void SetLayerWeight(std::int32_t layer, float weight);

    void Rebind(); // binds to the objects again and restarts all layers

private:
    struct State {
        std::uint32_t fullPathHash, nameHash;
        std::shared_ptr<const AnimationClip> clip;
        float speed;
        ClipBinding binding;
    };
    struct Layer {
        std::string name;
        float weight;
        std::vector<State> states;
        std::size_t current = 0;
        float normalizedTime = 0;
    };

    void Evaluate(float delta) override;
    void Advance(float delta);
    void Mix();
    // Copies the layers from the controller. Unchanged layers continue playing.
    void MakeLayers();
    void FollowController(); // rebuilds the layers if the controller has changed

    std::shared_ptr<const AnimatorController> _controller;
    std::uint32_t _controllerVersion = 0;
    std::vector<Layer> _layers;
    PoseMixer _mixer;
    bool _posed = false;
};

} // namespace engine
