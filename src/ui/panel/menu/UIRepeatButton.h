#pragma once

#include "ui/panel/UIBase.h"

#include <functional>
#include <memory>

namespace game {

class UIWrapButton;
class UIWrapImage;

// A picture with a touch area that calls back when it is pressed, and again and again while it is held.
class UIRepeatButton : public UIBase {
public:
    explicit UIRepeatButton(UICanvas& canvas);

    void SetClickInterval(float seconds) { clickInterval = seconds, clickTimer = 0; }
    void SetRepeatStartInterval(float seconds) { repeatStartInterval = seconds; } // before it repeats

    // These two have places and sizes of their own; those of this element don't count.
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
