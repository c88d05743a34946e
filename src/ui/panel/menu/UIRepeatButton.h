#pragma once

#include "ui/panel/UIBase.h"

#include <functional>
#include <memory>

namespace game {

class UIWrapButton;
class UIWrapImage;

// An image with a touch area. Calls a function when pressed, and repeatedly while held.
class UIRepeatButton : public UIBase {
public:
    explicit UIRepeatButton(UICanvas& canvas);

    void SetClickInterval(float seconds) { clickInterval = seconds, clickTimer = 0; }
    void SetRepeatStartInterval(float seconds) { repeatStartInterval = seconds; } // delay before the first repetition

    // The image and touch area have their own positions and sizes. Those of this element are ignored.
    UIWrapImage& GetImage() const { return *image; }
    UIWrapButton& GetCollider() const { return *button; }

    std::function<void()> onClick, onDoubleClick;

protected:
    void createObjects() override;
    void updateNormal() override;

private:
    void UpdateRepeatPush();

    std::shared_ptr<UIWrapButton> button;
    std::shared_ptr<UIWrapImage> image;
    float clickTimer = 0, clickInterval = 0;
    float repeatStartTimer = 0, repeatStartInterval = 0;
};

} // namespace game
