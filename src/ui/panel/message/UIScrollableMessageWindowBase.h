#pragma once

#include "ui/panel/UIControllable.h"

#include <memory>

namespace game {

class UIScrollBar;
class UIWrapButton;
class UIWrapImage;

// Base class of windows with a scrolling list of lines. Lines begin at the top, and fade near the edges. The player
// scrolls by dragging the lines or the scroll bar.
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
    void checkOffsetAndRelocateObject(); // limits the scroll offset to its range

    void setPosition(std::int32_t newX, std::int32_t newY) override;
    void setSize(std::int32_t newWidth, std::int32_t newHeight) override;
    void setAlphaColor(float alpha) override;

protected:
    enum class SCROLLBAR_TYPE { ALWAYS_SHOW = 0, AUTO_SHOW_AND_HIDE = 1, ALWAYS_HIDE = 2 };

    void createObjects() override;
    virtual std::int32_t calculateContentHeight() const = 0;
    virtual void locateLines() = 0;     // must call locateLine for each line
    virtual void locateScrollers() = 0; // must position the scroll bar, and the scroll buttons or arrows
    // Positions a line, and hides it if it is outside the window. Returns the top of the next line.
    std::int32_t locateLine(UIBase& line, std::int32_t lineX, std::int32_t top) const;
    void locateObjects();

    std::int32_t getLowestOffset() const; // returns the offset at which the last line is at the bottom
    std::int32_t getOffsetOfScrollBar() const;
    void setScrollBarSizeAndPos();
    void setScrollBarType(SCROLLBAR_TYPE type);
    void setDefaultBackground();

    std::shared_ptr<UIWrapImage> uiBackground;
    std::shared_ptr<UIScrollBar> uiScrollBar;
    std::shared_ptr<UIWrapButton> uiAreaButton;
    std::int32_t dragAreaForScrollWidth = -1; // width of the area for dragging; -1: the window's width
    std::int32_t maxLine = -1;
    std::int32_t scrollOffset = 0; // 0 at the top, negative below

private:
    void checkShowScrollBar();

    SCROLLBAR_TYPE scrollBarType = SCROLLBAR_TYPE::AUTO_SHOW_AND_HIDE;
};

} // namespace game
