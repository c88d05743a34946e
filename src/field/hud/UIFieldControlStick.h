#pragma once

#include "ui/panel/wrap/UIWrapImage.h"

#include <memory>

namespace game {

// The pad under the finger that walks the player's character: a ring where the finger began, and a knob that follows
// it. It only shows that; CharacterInput does what it means.
class UIFieldControlStick : public UIBase {
public:
    explicit UIFieldControlStick(UICanvas& canvas);

    // In pixels of the screen, from the lower left.
    void startDrag(float startX, float startY, float nowX, float nowY);
    void endDrag() { setSuspend(); }

protected:
    void createObjects() override;

private:
    void Layout();

    std::shared_ptr<UIWrapImage> uiImageBackground, uiImagePointer;
    engine::Vector2 start, now; // on the virtual screen
};

} // namespace game
