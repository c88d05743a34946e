#pragma once

#include "ui/widgets/button/LegacyUIRawImageButton.h"

namespace game {

class UICanvas;
struct FieldContext;

// The button by which the player leaves a game of the casino, in the upper right of the screen. Keys lead out, too.
class LegacyUICasinoExitButton : public LegacyUIRawImageButton {
public:
    LegacyUICasinoExitButton(const FieldContext& context, UICanvas& canvas);
    void LocateObjects();
};

} // namespace game
