#pragma once

#include "ui/widgets/button/LegacyUIRawImageButton.h"

#include <cstdint>

namespace game {

// A square button with an icon, which shows whether it is selected.
class UICameraSnapMenuButton {
public:
    enum class IconType : std::int32_t { End = 0, Move = 1, Rotation = 2, Reset = 3, Filter = 4, Visible = 5 };
    static constexpr float ButtonSizeX = 72, ButtonSizeY = 72;

    UICameraSnapMenuButton(engine::RectTransform& parent, const LegacyUICreator& uiCreator, IconType icon);

    void SetSelected(bool selected);

    LegacyUIRawImageButton Button;

private:
    LegacyUIRawImage Icon;
};

} // namespace game
