#pragma once

#include "ui/panel/UIControllable.h"

#include <memory>

namespace game {

class UIScrollBar;
class UIWrapButton;
class UIWrapImage;

// Base class of scrolling windows of lines. Lines are stacked from the top and fade near the edges. The player scrolls
// by dragging them or the scroll bar.
class UIScrollableMessageWindowBase : public UIControllable {
public:
    enum class MESSAGE_WINDOW_TYPE : std::int32_t {
        DEFAULT = 0,
        CHAT_WINDOW = 1,
        ON_POPUP_WINDOW = 2,
        TRANSPARENT_BACKGROUND = 3,
    };

    explicit UIScrollableMessageWindowBase(UICanvas& canvas);

    UIWrapImage& getBackgroundImage() const { return *uiBackground; }
    void checkOffsetAndRelocateObject(); // clamps the offset

    void setPosition(std::int32_t newX, std::int32_t newY) override;
    void setSize(std::int32_t newWidth, std::int32_t newHeight) override;
    void setAlphaColor(float alpha) override;

protected:
    enum class SCROLLBAR_TYPE { ALWAYS_SHOW = 0, AUTO_SHOW_AND_HIDE = 1, ALWAYS_HIDE = 2 };

    void createObjects() override;
    virtual std::int32_t calculateContentHeight() const = 0;
    virtual void locateLines() = 0;     // calls locateLine for each line
    virtual void locateScrollers() = 0; // positions the scroll bar and other controls for scrolling
    // Positions a line, and hides it if it is outside the window. Returns the top of the next line.
    std::int32_t locateLine(UIBase& line, std::int32_t lineX, std::int32_t top) const;
    void locateObjects();

    std::int32_t getLowestOffset() const; // the offset at which the last line is at the bottom
    std::int32_t getOffsetOfScrollBar() const;
    void setScrollBarSizeAndPos();
    void setScrollBarType(SCROLLBAR_TYPE type);
    void setDefaultBackground();

    std::shared_ptr<UIWrapImage> uiBackground;
    std::shared_ptr<UIScrollBar> uiScrollBar;
    std::shared_ptr<UIWrapButton> uiAreaButton;
    std::int32_t dragAreaForScrollWidth = -1; // -1: the width of the window
    std::int32_t maxLine = -1;
    std::int32_t scrollOffset = 0; // 0 at the top, negative below

private:
    void checkShowScrollBar();

    SCROLLBAR_TYPE scrollBarType = SCROLLBAR_TYPE::AUTO_SHOW_AND_HIDE;
};

} // namespace game
