#pragma once

#include "ui/panel/UIBase.h"

#include <memory>

namespace game {

class UIOptFuncMovableTimeBaseAlpha;
class UIWrapImage;

// An arrow that prompts the player to touch the screen. Its position is that of its upper left corner. Set it after
// instantiation.
class UIIconPushButton : public UIBase {
public:
    using UIBase::UIBase;
    void setPosition(std::int32_t newX, std::int32_t newY) override;

protected:
    void createObjects() override;

private:
    std::shared_ptr<UIWrapImage> uiImagePushKey;
    UIOptFuncMovableTimeBaseAlpha* optFuncMovablePushKey = nullptr; // owned by the image
};

// A small arrow that indicates that a text continues.
class UIIconScrollMark : public UIBase {
public:
    enum DIRECTION : std::int32_t { UP = 0, DOWN = 1 };

    UIIconScrollMark(UICanvas& canvas, DIRECTION direction);
    void setPosition(std::int32_t newX, std::int32_t newY) override;

protected:
    void createObjects() override;

private:
    std::shared_ptr<UIWrapImage> uiImage;
    UIOptFuncMovableTimeBaseAlpha* optFuncScrollButtonMove; // owned by the image
    DIRECTION direction;
    bool placed = false;
};

} // namespace game
