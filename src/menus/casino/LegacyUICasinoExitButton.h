#pragma once

#include "ui/widgets/button/LegacyUIRawImageButton.h"

namespace game {

class UICanvas;
struct FieldContext;

// The button to leave a casino game, at the top right of the screen. The back key also triggers it.
class LegacyUICasinoExitButton : public LegacyUIRawImageButton {
public:
    LegacyUICasinoExitButton(const FieldContext& context, UICanvas& canvas);
    void LocateObjects();
};

} // namespace game
