/*
 * Drives a UISelectMenu2 with simulated touches and checks its size, scrolling, results and reuse
 * of buttons. AddCommands fills the menu and Touch presses, drags and releases at a command, with
 * frames in between so that the menu can react. Positions are compared relative to the menu's
 * centre, and rows are 52 units high.
 */
#include "ui/panel/PanelFixture.h"
#include "ui/panel/menu/UIScrollBar.h"
#include "ui/panel/menu/UISelectMenu2.h"
#include "ui/panel/wrap/UIWrapText.h"

#include <string>

namespace game {
namespace {

class SelectMenu : public PanelFixture {
protected:
    // The member initializer of the menu has already opened it when this body runs.
    SelectMenu() { menu->setPosition(640, 360); }

    // Gives command i the tag 10 * i, so that a tag can't be mistaken for an index. The numbering
    // restarts with each call, so later calls repeat tags.
    void AddCommands(int count) {
        for (int i = 0; i < count; ++i)
            menu->addCommand("Command " + std::to_string(i), 10 * i);
        driver->Frames(2);
    }
    std::int32_t GetTop(std::int32_t i) const { return menu->getButton(i).getTopY() - menu->getY(); }
    // Drags from a command's centre. Returns the menu's result.
    std::int32_t Touch(std::int32_t i, std::int32_t distance = 0) {
        // Read before the press, since the button itself moves while the menu scrolls.
        const std::int32_t x = menu->getButton(i).getX(), y = menu->getButton(i).getY();
        driver->Press(ToScreen(x, y));
        driver->Frames(1);
        driver->Move(ToScreen(x, y + distance));
        driver->Frames(2);
        driver->Release(ToScreen(x, y + distance));
        driver->Frames(2);
        // Must be read now: the result is cleared again a frame later.
        return menu->getResultTag();
    }

    std::shared_ptr<UISelectMenu2> menu = Open<UISelectMenu2>();
};

TEST_F(SelectMenu, SizeFollowsItsCommands) {
    AddCommands(3);
    EXPECT_EQ(menu->getWidth(), 296);
    EXPECT_EQ(menu->getHeight(), 156);
    // Half the height of 156 is 78, and the first button starts 4 units below the menu's upper
    // edge.
    EXPECT_EQ(GetTop(0), -74);
    EXPECT_EQ(GetTop(2), -74 + 104);
    EXPECT_EQ(Touch(1), 10);
    EXPECT_EQ(menu->getResult(), 1);
    driver->Frames(1);
    EXPECT_EQ(menu->getResult(), -1);
    AddCommands(1);
    EXPECT_EQ(menu->getHeight(), 208);
    // The fourth command came from a second call of AddCommands, so its tag is 0 and not 30.
    EXPECT_EQ(Touch(3), 0);
    menu->getButton(3).setEnableControl(false);
    EXPECT_EQ(Touch(3), -1);
    menu->setColumn(3);
    EXPECT_EQ(menu->getHeight(), 104);
    // Three columns put command 3 at the start of the second row. The height of 104 gives -52 + 4
    // = -48 for the first row, plus 52 for the next.
    EXPECT_EQ(GetTop(3), -48 + 52);
}

TEST_F(SelectMenu, ScrollsIfNotAllCommandsFit) {
    menu->setVisibleRow(3);
    AddCommands(5);
    EXPECT_EQ(menu->getHeight(), 180);
    EXPECT_FALSE(menu->checkScrollUp());
    EXPECT_TRUE(menu->checkScrollDown());
    EXPECT_FALSE(menu->getScrollBar().getSuspendFlag());
    const std::int32_t top = GetTop(0);
    // A drag of 25 units scrolls by that distance and selects nothing.
    EXPECT_EQ(Touch(1, -25), -1);
    EXPECT_EQ(GetTop(1), top + 52 - 25);
    EXPECT_TRUE(menu->getButton(0).getSuspendFlag()); // the first button is scrolled out of view
    EXPECT_EQ(Touch(1, -15), 10);                     // a short drag counts as a tap
    Touch(2, -200);
    EXPECT_FALSE(menu->checkScrollDown());
    // The drag of 200 stops at the end. Five commands with three visible rows can scroll by 2 * 52
    // = 104, so the last one rests at 4 * 52 - 104 = 104 below the top.
    EXPECT_EQ(GetTop(4), top + 104);
    menu->setFirstClickAbsolutely(1);
    EXPECT_EQ(GetTop(1), top);
    Touch(1, 45); // the first button is 5 pixels beyond the edge
    EXPECT_FLOAT_EQ(menu->getButton(0).getAlphaColor(), 0.5f);
    // The second call deletes the former command 1, because the indices move up. The three
    // commands left fit in the visible rows, so the scroll bar goes away.
    menu->deleteCommand(0);
    menu->deleteCommand(0);
    driver->Frames(1);
    EXPECT_EQ(GetTop(0), top);
    EXPECT_TRUE(menu->getScrollBar().getSuspendFlag());
}

TEST_F(SelectMenu, ScrollsWhileItsCommandsAreDisabled) {
    menu->setVisibleRow(3);
    AddCommands(9);
    // Disabling the buttons must stop selection but not dragging.
    menu->setEnableControlWithChildren(false);
    driver->Frames(2);
    EXPECT_EQ(Touch(1), -1);
    Touch(2, -100);
    EXPECT_TRUE(menu->checkScrollUp());
}

TEST_F(SelectMenu, SecondTapConfirmsInDoubleClickMode) {
    menu->setDoubleClickToDecide(true);
    AddCommands(5);
    // The steps build on each other: tapping 4 after 2 only moves the choice, the repeated tap
    // confirms it, and a tap on 2 then starts over.
    for (const auto& [command, first, second] :
         {std::tuple{2, true, false}, {4, true, false}, {4, false, true}, {2, true, false}}) {
        Touch(command);
        EXPECT_EQ(menu->getResultFirstClick(), first ? command : -1);
        EXPECT_EQ(menu->getResultSecondClick(), second ? command : -1);
    }
}

TEST_F(SelectMenu, ReusesButtons) {
    AddCommands(2);
    // The reference stays usable after deleteAllCommand, because the menu suspends its buttons and
    // hands them out again.
    UIMenuButton& button = menu->getButton(0);
    button.setRightText("x5");
    button.setEnableControl(false);
    menu->deleteAllCommand();
    EXPECT_TRUE(button.getSuspendFlag());
    EXPECT_EQ(&menu->addCommand("Talk"), &button);
    EXPECT_EQ(&menu->getLastAddedButton(), &button);
    EXPECT_EQ(button.getRightText()->getText(), "");
    driver->Frames(1);
    // A result of 0 instead of -1 shows that the reused button is enabled again.
    EXPECT_EQ(Touch(0), 0);
}

} // namespace
} // namespace game
