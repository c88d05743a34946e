#pragma once

#include "ui/panel/menu/InertialDragging.h"
#include "ui/panel/message/UIScrollableMessageWindowBase.h"

#include <array>
#include <memory>
#include <vector>

namespace game {

class UIIconScrollMark;
class UIScrollableMessageWindowEX;

// Base class of lines in a UIScrollableMessageWindowEX. Derived classes add the content and set the height.
class UIScrollableEachLineBase : public UIBase {
public:
    static constexpr std::int32_t DEFAULT_HEIGHT = 28;

    using UIBase::UIBase;
    UIScrollableEachLineBase(UICanvas& canvas, const UIScrollableMessageWindowEX& window); // has the width of `window`

    void calculateHeight(std::int32_t neededHeight); // the height is at least `neededHeight`, and never decreases
};

// Shows custom lines in a scrolling window, with arrows as scroll indicators. Set the maximum number of lines before
// instantiation, and add lines afterwards:
//
//     _window = std::make_shared<UIScrollableMessageWindowEX>(*uiCanvas);
//     _window->setMessageWindowType(UIScrollableMessageWindowEX::MESSAGE_WINDOW_TYPE::TRANSPARENT_BACKGROUND);
//     _window->setBufferLineMax(16);
//     _window->setSize(624, 216);
//     addOptionalUIAndInstantiate(_window);
//     _window->addEachLine(std::make_shared<PriceLine>(*uiCanvas, *_window, price));
class UIScrollableMessageWindowEX : public UIScrollableMessageWindowBase {
public:
    explicit UIScrollableMessageWindowEX(UICanvas& canvas);

    void setMessageWindowType(MESSAGE_WINDOW_TYPE type);
    void setBufferLineMax(std::int32_t lines) { maxLine = lines; }
    void setScrollBarOffset(std::int32_t offsetX, std::int32_t offsetY); // offset from the window's centre

    void addEachLine(std::shared_ptr<UIScrollableEachLineBase> line); // if the window is full, removes the oldest line
    void deleteAllLine();
    void absolutelyScrollOffsetEndLine();

    bool checkEnableScrollUp() const { return scrollOffset < 0; }
    bool checkEnableScrollDown() const { return getMaxMinusOffset() < scrollOffset; }
    std::int32_t getMaxMinusOffset() const { return getLowestOffset(); } // returns the offset at the end of the list
    std::int32_t getMaxLine() const { return maxLine; }
    std::int32_t getNotNullLineNumber() const { return static_cast<std::int32_t>(uiEachLine.size()); }
    std::int32_t getViewingHeadIndex() const; // index of the first visible line, or -1
    UIScrollableEachLineBase& getUILine(std::int32_t i) const { return *uiEachLine[static_cast<std::size_t>(i)]; }
    UIScrollBar& getScrollBar() const { return *uiScrollBar; }

protected:
    void createObjects() override;
    void updateNormal() override;
    void afterInstantiateOrResume(bool instantiate) override;
    std::int32_t calculateContentHeight() const override;
    void locateLines() override;
    void locateScrollers() override;

private:
    std::vector<std::shared_ptr<UIScrollableEachLineBase>> uiEachLine; // lines from top to bottom
    std::array<std::shared_ptr<UIIconScrollMark>, 2> uiScrollMark;     // arrows for up and down
    std::int32_t scrollBarOffsetX = 0, scrollBarOffsetY = 0;           // 0, 0: the scroll bar is inside the right edge
    InertialDragging inertialDragging;
};

} // namespace game
