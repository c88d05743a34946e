#pragma once

#include "ui/widgets/button/LegacyUIRawImageButton.h"

namespace game {

// A button with an icon on its face. The owner gives both their pictures and sizes.
class LegacyUIIconButton final : public LegacyUIRawImageButton {
public:
    LegacyUIIconButton(engine::RectTransform& parent, const LegacyUICreator& uiCreator);

    LegacyUIRawImage iconImage;
};

} // namespace game
