#pragma once

#include "ui/panel/wrap/UIWrapImage.h"

#include <memory>

namespace game {

// Draws the virtual joystick that moves the player's character: a ring where the drag began, and a knob that follows
// the finger. Display only; CharacterInput evaluates the input.
class UIFieldControlStick : public UIBase {
public:
    explicit UIFieldControlStick(UICanvas& canvas);

    // Positions are in screen pixels, from the lower left corner.
    void startDrag(float startX, float startY, float nowX, float nowY);
    void endDrag() { setSuspend(); }

protected:
    void createObjects() override;

private:
    void Layout();

    std::shared_ptr<UIWrapImage> uiImageBackground, uiImagePointer;
    engine::Vector2 start, now; // in virtual screen coordinates
};

} // namespace game
