/*
 * Tests a message window that scrolls through lines of text by dragging. The fixture opens it in a
 * popup, fills it with plain lines of 28 pixels each, and moves a finger frame by frame. Tests
 * then measure how far the first line has moved up, and check the limits of scrolling and what
 * happens to old lines when the buffer is full.
 */
#include "ui/panel/PanelFixture.h"
#include "ui/panel/menu/UIScrollBar.h"
#include "ui/panel/message/UIScrollableMessageWindowEX.h"
#include "ui/panel/popup/UIPopupWindow.h"

#include <initializer_list>

namespace game {
namespace {

class LineWindow : public PanelFixture {
protected:
    LineWindow() {
        const auto popup = UIPopupWindow::createNewPopupWindow(POPUPWINDOW_TYPE::SCROLLABLE_EX);
        window = &popup->getScrollableMessageAreaEX(); // 624 x 216 pixels
        window->setBufferLineMax(100);
        UIGlobal::uiManager->instantiateAndAdd(popup);
        driver->Frames(15);
    }
    void AddLines(int count) {
        for (int i = 0; i < count; ++i)
            window->addEachLine(std::make_shared<UIScrollableEachLineBase>(GetLayer(), *window));
    }
    // Returns by how much the lines are scrolled up.
    std::int32_t GetScrolled() const { return window->getTopY() - window->getUILine(0).getTopY(); }
    // The distances are measured from the starting point, not from the previous frame. The finger
    // is released at the last one, so the list must not be empty.
    void Drag(std::initializer_list<std::int32_t> distances) { // one distance per frame
        const std::int32_t x = window->getX(), y = window->getY();
        driver->Press(ToScreen(x, y));
        driver->Frames(1);
        for (const std::int32_t distance : distances) {
            driver->Move(ToScreen(x, y + distance));
            driver->Frames(1);
        }
        driver->Release(ToScreen(x, y + std::data(distances)[distances.size() - 1]));
        driver->Frames(1);
    }

    UIScrollableMessageWindowEX* window;
};

TEST_F(LineWindow, ContinuesScrollingAfterAFlick) {
    AddLines(100);
    Drag({-27, -53, -80}); // releases at 1600 pixels per second
    driver->Frames(30);
    EXPECT_NEAR(GetScrolled(), 80 + 620, 20);
    driver->Frames(60);
    // The speed fades out over about one second, so the lines go on for 1600 * 1 / 2 = 800 pixels
    // after the 80 of the drag.
    EXPECT_NEAR(GetScrolled(), 80 + 800, 20);
    // Two equal distances mean no speed at the release, so just the 100 pixels of the drag are
    // added to 880.
    Drag({-60, -100, -100}); // the finger stops before the release
    driver->Frames(5);
    EXPECT_NEAR(GetScrolled(), 980, 20);
    Drag({0, 0}); // a tap
    driver->Frames(5);
    EXPECT_NEAR(GetScrolled(), 980, 20);
    Drag({100, 200, 300});
    driver->Frames(90);
    EXPECT_EQ(GetScrolled(), 0);
}

TEST_F(LineWindow, ScrollsOnlyWithinItsContent) {
    // 10 * 28 = 280 pixels of lines in a window of 216 leave 64 to scroll, so dragging by 90 stops
    // there.
    AddLines(10); // 64 pixels higher than the window
    EXPECT_FALSE(window->checkEnableScrollUp());
    EXPECT_TRUE(window->checkEnableScrollDown());
    EXPECT_FALSE(window->getScrollBar().getSuspendFlag());
    Drag({50});
    EXPECT_EQ(GetScrolled(), 0);
    Drag({-90});
    EXPECT_EQ(GetScrolled(), 64);
    EXPECT_TRUE(window->checkEnableScrollUp());
    EXPECT_FALSE(window->checkEnableScrollDown());
    EXPECT_EQ(window->getViewingHeadIndex(), 2);
    window->deleteAllLine();
    AddLines(3);
    EXPECT_EQ(GetScrolled(), 0);
    // Three lines take 84 pixels and fit into the window, so the scroll bar isn't needed.
    EXPECT_TRUE(window->getScrollBar().getSuspendFlag());
}

TEST_F(LineWindow, RemovesTheOldestLineWhenFull) {
    window->setBufferLineMax(16);
    AddLines(16);
    // Taken before the new line is added, because the indices move down by one when the oldest
    // line is dropped.
    const UIScrollableEachLineBase &first = window->getUILine(0), &second = window->getUILine(1);
    window->absolutelyScrollOffsetEndLine();
    const auto added = std::make_shared<UIScrollableEachLineBase>(GetLayer(), *window);
    added->calculateHeight(20);
    // 28 is the least height of a line; the 50 set next is above it and is kept.
    EXPECT_EQ(added->getHeight(), 28);
    added->calculateHeight(50);
    window->addEachLine(added);
    // The dropped line is just marked here and must be checked before the next frame, which may
    // destroy it.
    EXPECT_EQ(first.getMode(), UIBase::RESERVED_DESTROY);
    EXPECT_EQ(&window->getUILine(0), &second);
    EXPECT_EQ(&window->getUILine(15), added.get());
    // The lowest offset is the window's height minus that of the lines: 216 - 420 - 50 = -254.
    EXPECT_EQ(window->getMaxMinusOffset(), 216 - 15 * 28 - 50);
    driver->Frames(1);
}

} // namespace
} // namespace game
