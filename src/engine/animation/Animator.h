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

// CullUpdateTransforms lets the states go on while no renderer of the object is seen, CullCompletely stops them too.
enum class AnimatorCulling { AlwaysAnimate = 0, CullUpdateTransforms = 1, CullCompletely = 2 };

// What a layer of an animator plays.
struct AnimatorStateInfo {
    std::uint32_t fullPathHash = 0; // of "Layer.State"; 0 when the layer has no states
    std::uint32_t nameHash = 0;     // of "State"
    float normalizedTime = 1;       // in rounds; goes on past 1, and is 1 when there is nothing to play
    bool loops = false;

    bool IsName(std::string_view name) const; // "State" or "Layer.State"
};

// Plays the states of a controller on the objects below its own: one in each layer. A state is named by the CRC-32 of
// its name or of its full path.
class Animator final : public Animated {
public:
    Animator() = default;
    Animator(const Animator& other);

    float speed = 1;
    AnimatorCulling culling = AnimatorCulling::AlwaysAnimate;

    const std::shared_ptr<const AnimatorController>& GetController() const { return _controller; }
    void SetController(std::shared_ptr<const AnimatorController> controller); // starts every layer anew

    // Layer -1 stands for the first that has the state. The state begins at `normalizedTime`, in rounds; without one it
    // begins at 0, or just goes on if it plays already.
    void Play(std::uint32_t stateHash, std::int32_t layer = -1, std::optional<float> normalizedTime = {});
    void Play(std::string_view stateName, std::int32_t layer = -1, std::optional<float> normalizedTime = {});
    AnimatorStateInfo GetCurrentState(std::int32_t layer) const;

    std::int32_t GetLayerCount() const { return static_cast<std::int32_t>(_layers.size()); }
    const std::string& GetLayerName(std::int32_t layer) const { return _layers[layer].name; }
    float GetLayerWeight(std::int32_t layer) const;
    void SetLayerWeight(std::int32_t layer, float weight);

    void Rebind(); // looks for the objects again, and starts every layer anew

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
    // Takes the layers from the controller. Those that are the same as before go on with what they play.
    void MakeLayers();
    void FollowController(); // makes the layers anew if the controller's have changed

    std::shared_ptr<const AnimatorController> _controller;
    std::uint32_t _controllerVersion = 0;
    std::vector<Layer> _layers;
    PoseMixer _mixer;
    bool _posed = false;
};

} // namespace engine
