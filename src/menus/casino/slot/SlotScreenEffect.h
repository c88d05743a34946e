#pragma once

#include "engine/math/Vector.h"

#include <memory>
#include <optional>
#include <string_view>

namespace game {

class IResource;
class UIWrapEffect;

// A fullscreen effect, such as the flash when the reels start.
class SlotScreenEffect {
public:
    explicit SlotScreenEffect(std::string_view path); // starts loading
    ~SlotScreenEffect();
    SlotScreenEffect(const SlotScreenEffect&) = delete;

    bool IsReady() const;
    void Play(std::optional<engine::Color> color = {}); // does nothing while the previous effect is playing
    bool IsPlaying() const;

private:
    std::shared_ptr<IResource> _resource;
    std::shared_ptr<UIWrapEffect> _effect; // null until the first call of Play
};

} // namespace game
