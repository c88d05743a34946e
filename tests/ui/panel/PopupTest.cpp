/*
 * Checks popup windows and the scrolling message window: results of taps and keys, locking of the
 * panels below, button layout, keyboard selection and scrolling. Popups go through the UI manager
 * and need some frames to open before they accept input. A result can be read for one frame only,
 * so the helpers read it before they run the next one.
 */
#include "engine/input/KeyCode.h"
#include "ui/panel/PanelFixture.h"
#include "ui/panel/menu/UIMenuButton.h"
#include "ui/panel/message/UIScrollableMessageEachLineSimple.h"
#include "ui/panel/message/UIScrollableMessageWindowSimple.h"
#include "ui/panel/popup/UIPopupWindow.h"

#include <cstdlib>
#include <string>
#include <utility>

namespace game {
namespace {

using engine::KeyCode;

class Popups : public PanelFixture {
protected:
    // The 20 frames let the opening animation finish; until then the popup ignores keys.
    std::shared_ptr<UIPopupWindow> Show(std::shared_ptr<UIPopupWindow> popup) {
        UIGlobal::uiManager->instantiateAndAdd(popup);
        driver->Frames(20);
        return popup;
    }
    void Tap(const UIBase& element) { driver->Tap(ToScreen(element.getX(), element.getY())); }
    // Reads the result while the key is down, since it's gone a frame later. The last frame lets
    // the release register, so that the next call counts as a new press.
    std::int32_t Press(UIPopupWindow& popup, KeyCode key) {
        driver->HoldKey(key);
        driver->Frames(1);
        const std::int32_t result = popup.getResult();
        driver->ReleaseKey(key);
        driver->Frames(1);
        return result;
    }
};

TEST_F(Popups, ReportTapsAndKeysOnce) {
    const auto popup = UIPopupWindow::createNewPopupWindowWithNoYes("Leave", "Really?", "No", "Yes");
    UIGlobal::uiManager->instantiateAndAdd(popup);
    EXPECT_EQ(Press(*popup, KeyCode::Return), UIPopupWindow::NONE); // the popup is still opening
    driver->Frames(20);
    EXPECT_EQ(popup->getResult(), UIPopupWindow::NONE);
    Tap(popup->getButton(UIPopupWindow::YES));
    EXPECT_EQ(popup->getResult(), UIPopupWindow::YES);
    driver->Frames(1);
    EXPECT_EQ(popup->getResult(), UIPopupWindow::NONE);
    EXPECT_EQ(Press(*popup, KeyCode::Escape), UIPopupWindow::NO);
    EXPECT_EQ(Press(*popup, KeyCode::Return), UIPopupWindow::YES);
    // A key stands for its button, so it does nothing while that button is disabled. Once
    // destruction has been requested, keys have no effect either, even though the popup still
    // exists.
    popup->getButton(UIPopupWindow::YES).setEnableControl(false);
    EXPECT_EQ(Press(*popup, KeyCode::Return), UIPopupWindow::NONE);
    popup->setDestroy();
    EXPECT_EQ(Press(*popup, KeyCode::Escape), UIPopupWindow::NONE);
}

TEST_F(Popups, BlockInputToOtherPanels) {
    const auto below = Open<UIMenuButton>();
    const auto popup = Show(UIPopupWindow::createNewPopupWindowWithOK("Shop", "Sold out.", "OK"));
    // Only the topmost popup accepts input. Each new one locks what is below it, including earlier
    // popups, and the lock moves back when it's destroyed or suspended.
    EXPECT_TRUE(below->getLockFlagByExclusiveControl());
    EXPECT_FALSE(popup->getLockFlagByExclusiveControl());
    const auto above = Show(UIPopupWindow::createNewPopupWindowWithOK("", "The connection was lost.", "OK"));
    EXPECT_TRUE(popup->getLockFlagByExclusiveControl());
    above->setDestroyImmediately();
    driver->Frames(1);
    EXPECT_FALSE(popup->getLockFlagByExclusiveControl());
    // Suspending plays an animation, and the panel below is free after it. Resuming locks that
    // panel again at once, without a frame.
    popup->setSuspend();
    driver->Frames(20);
    EXPECT_FALSE(below->getLockFlagByExclusiveControl());
    popup->resume();
    EXPECT_TRUE(below->getLockFlagByExclusiveControl());
}

TEST_F(Popups, PutTheirButtonsInRows) {
    using Places = std::vector<std::pair<std::int32_t, std::int32_t>>; // positions relative to the centre
    struct Case {
        int buttons, columns;
        bool bottomCancel;
        Places places;
    };
    // Rows are filled from the left and normally 80 apart, with the last one at 124; a single
    // button is centred. With `bottomCancel` the last button has the bottom row to itself and the
    // others start at -76. Six buttons leave five for the upper rows, which need three rows and
    // move together to a distance of 60: -56, 4 and 64.
    for (const Case& c : {Case{1, 2, false, {{0, 124}}},
                          {2, 2, false, {{-160, 124}, {160, 124}}},
                          {3, 2, false, {{-160, 44}, {160, 44}, {-160, 124}}},
                          {3, 1, false, {{0, -36}, {0, 44}, {0, 124}}},
                          {3, 2, true, {{-160, -76}, {160, -76}, {0, 124}}},
                          {5, 2, true, {{-160, -76}, {160, -76}, {-160, 4}, {160, 4}, {0, 124}}},
                          {6, 2, true, {{-160, -56}, {160, -56}, {-160, 4}, {160, 4}, {-160, 64}, {0, 124}}}}) {
        const auto popup = UIPopupWindow::createNewPopupWindow(POPUPWINDOW_TYPE::SIMPLE);
        popup->getPopupWindowBackground().setColumnMax(c.columns);
        popup->getPopupWindowBackground().setBottomCancel(c.bottomCancel);
        for (int i = 0; i < c.buttons; ++i)
            popup->addCommand({.caption = std::to_string(i)});
        UIGlobal::uiManager->instantiateAndAdd(popup);
        Places places;
        for (int i = 0; i < c.buttons; ++i)
            places.emplace_back(popup->getButton(i).getX() - popup->getX(), popup->getButton(i).getY() - popup->getY());
        EXPECT_EQ(places, c.places) << c.buttons << " in " << c.columns;
        // Removes the popup before the next case, so that only one is open at a time.
        popup->setDestroyImmediately();
        driver->Frames(1);
    }
}

TEST_F(Popups, CanBeUsedWithKeyboard) {
    const auto popup = UIPopupWindow::createNewPopupWindow(POPUPWINDOW_TYPE::ONLINE_MESSAGE_AND_BUTTON);
    for (const char* caption : {"Wave", "Bow", "Dance"})
        popup->addCommand({.caption = caption});
    Show(popup);
    popup->getPopupWindowBackground().SetInputControlTarget(true);
    // Nothing is selected at first, so Return has no result. Later results are the indices of the
    // commands in the order they were added.
    EXPECT_EQ(Press(*popup, KeyCode::Return), UIPopupWindow::NONE);
    Press(*popup, KeyCode::RightArrow); // selects the first button
    Press(*popup, KeyCode::RightArrow);
    EXPECT_EQ(Press(*popup, KeyCode::Return), 1);
    Press(*popup, KeyCode::DownArrow);
    EXPECT_EQ(Press(*popup, KeyCode::Return), 2);
}

TEST_F(Popups, ScrollLongMessages) {
    const auto window = std::make_shared<UIScrollableMessageWindowSimple>(GetLayer());
    window->setMessageWindowType(UIScrollableMessageWindowSimple::MESSAGE_WINDOW_TYPE::ON_POPUP_WINDOW);
    window->setSize(624, 216);
    window->setPosition(640, 360);
    UIGlobal::uiManager->instantiateAndAdd(window);
    // Sixteen lines is the capacity before any text is set. Longer text raises it, as the twenty
    // lines below show.
    EXPECT_EQ(window->getMaxLine(), 16);
    window->setTextArray("a\n\n");
    // The empty second line counts, but nothing is counted after the final line break.
    EXPECT_EQ(window->getNotNullLineNumber(), 2);
    std::string text;
    for (int i = 0; i < 20; ++i)
        text += "Line " + std::to_string(i) + "\n";
    window->setTextArray(text);
    EXPECT_EQ(window->getMaxLine(), 20);
    // The lowest scroll offset is the height of the window minus that of all lines, 216 - 560 =
    // -344.
    EXPECT_EQ(window->calculateMinLimit(), 216 - 20 * 28);
    EXPECT_EQ(window->getViewingHeadIndex(), 0);
    driver->Frames(2);

    driver->Press(ToScreen(640, 400));
    driver->Frames(1);
    driver->Move(ToScreen(640, 300));
    driver->Frames(2);
    // The drag moves the text up by 100, and 100 / 28 is about 3.6 lines, which rounds to 4.
    EXPECT_EQ(window->getViewingHeadIndex(), 4); // more than half of the fourth line is beyond the edge
    driver->Release(ToScreen(640, 300));
    window->forceEndScroll();
    EXPECT_TRUE(window->isResumeLastLine());
    window->addTextAndColor("The end", {1, 0, 0, 1});
    EXPECT_EQ(window->getUILine(19).getText(), "The end");
    EXPECT_EQ(window->getUILine(0).getText(), "Line 1");
    window->setSuspendImmediately();
    // Resuming shows the text from its first line again, although it was scrolled to the end
    // before.
    window->resume();
    EXPECT_EQ(window->getViewingHeadIndex(), 0);

    constexpr std::string_view isLong = "It can't be traded now. What you wear or have locked stays with you.";
    window->setTextArray(std::vector<std::string_view>{isLong, "The end"});
    EXPECT_GT(window->getUILine(0).getHeight(), 50); // wraps to a second line
    // Lines can differ in height, so each must start below the actual end of the one before, not
    // at a multiple of 28.
    EXPECT_GE(window->getUILine(1).getTopY(), window->getUILine(0).getBottomY());
    driver->Frames(1);
    // The wrapped text is still found as one string, because no line breaks are inserted into it.
    EXPECT_TRUE(driver->FindText(isLong));
}

} // namespace
} // namespace game
