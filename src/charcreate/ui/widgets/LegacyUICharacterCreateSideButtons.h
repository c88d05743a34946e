#pragma once

#include "ui/widgets/LegacyUIView.h"

#include <array>
#include <cstdint>
#include <functional>

namespace game {

class LegacyUIButton;

// Two buttons at the sides of the screen. While the confirm key is held, the left and right keys select one.
class LegacyUICharacterCreateSideButtons final : public LegacyUIView {
public:
    static constexpr std::int32_t ButtonCount = 2;
    using PadMoveCallback = std::function<void(std::int32_t index)>;

    PadMoveCallback padMove; // called before keyboard or gamepad input changes the selected button
    std::array<engine::Ref<LegacyUIButton>, ButtonCount> buttons;

    LegacyUIButton& LButton() const { return *buttons[0]; }
    LegacyUIButton& RButton() const { return *buttons[1]; }
    void SetSelectIndex(std::int32_t index) { _selectIndex = index; }
    std::int32_t GetSelectIndex() const { return _selectIndex; } // -1: no button is selected
    void ButtonOffsetY(float offset);

    void OnUpdate() override;

private:
    std::int32_t _selectIndex = -1;
};

} // namespace game
