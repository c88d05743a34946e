#pragma once

#include "ui/panel/UIBase.h"

#include <memory>

namespace game {

class UIOptFuncMovableTimeBaseAlpha;
class UIWrapImage;

// The arrow that asks for a touch. Its place is the upper left corner; set it once it is instantiated.
class UIIconPushButton : public UIBase {
public:
    using UIBase::UIBase;
    void setPosition(std::int32_t newX, std::int32_t newY) override;

protected:
    void createObjects() override;

private:
    std::shared_ptr<UIWrapImage> uiImagePushKey;
    UIOptFuncMovableTimeBaseAlpha* optFuncMovablePushKey = nullptr; // the image owns it
};

// The small arrow beside a text that goes on.
class UIIconScrollMark : public UIBase {
public:
    enum DIRECTION : std::int32_t { UP = 0, DOWN = 1 };

    UIIconScrollMark(UICanvas& canvas, DIRECTION direction);
    void setPosition(std::int32_t newX, std::int32_t newY) override;

protected:
    void createObjects() override;

private:
    std::shared_ptr<UIWrapImage> uiImage;
    UIOptFuncMovableTimeBaseAlpha* optFuncScrollButtonMove; // the image owns it
    DIRECTION direction;
    bool placed = false;
};

} // namespace game
