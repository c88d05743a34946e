#pragma once

#include "ui/widgets/LegacyUIView.h"

#include <array>
#include <string_view>

namespace engine {
struct Sprite;
}

namespace game {

class CustomText;
class LegacyUIRepeatButton;
class LegacyUISquareSlider;

// A two-dimensional slider with the names of both values and four arrows, created from the template
// "ui/002square_slider".
class LegacyUICharacterCreateSquareSlider final : public LegacyUIView {
public:
    engine::Ref<LegacyUISquareSlider> slider;

    void SetText(std::string_view left, std::string_view down);
    void SetArrowImage(const engine::Sprite& sprite);

    void OnWake() override;

private:
    engine::Ref<CustomText> _left, _down;
    std::array<engine::Ref<LegacyUIRepeatButton>, 4> _arrows; // left, down, right, up
};

} // namespace game
