#pragma once

#include "ui/widgets/button/LegacyUIRawImageButton.h"

namespace game {

// A button with an icon. The owner sets the textures and sizes of the button and the icon.
class LegacyUIIconButton final : public LegacyUIRawImageButton {
public:
    LegacyUIIconButton(engine::RectTransform& parent, const LegacyUICreator& uiCreator);

    LegacyUIRawImage iconImage;
};

} // namespace game
