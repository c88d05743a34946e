#pragma once

#include "ui/panel/menu/InertialDragging.h"
#include "ui/panel/menu/UIMenuButton.h"

#include <array>
#include <cstdint>
#include <memory>
#include <string_view>
#include <vector>

namespace game {

class UIIconScrollMark;
class UIScrollBar;

// A list of commands to choose from by tapping. It scrolls if they don't fit.
//
//     _menu = addUI<UISelectMenu2>();
//     _menu->setVisibleRow(5);
//     for (const Member& member : members)
//         _menu->addCommand(member.name, member.id);
//     _menu->setPosition(640, 360);
//     ... // each frame
//     if (const std::int32_t id = _menu->getResultTag(); id != -1)
class UISelectMenu2 : public UIControllable {
public:
    explicit UISelectMenu2(UICanvas& canvas);

    void setVisibleRow(std::int32_t rows); // limits the number of visible rows; the menu scrolls if there are more
    void setColumn(std::int32_t columns);
    void setButtonSize(std::int32_t newWidth, std::int32_t newHeight);
    void setSpaceYButtonAndButton(std::int32_t space);                 // distance between commands, and from the edges
    void setFixiedSize(std::int32_t newWidth, std::int32_t newHeight); // default: the total size of the commands
    void setMenuTextAnchor(UIMenuButton::MENUCOMMAND_TEXT_ANCHOR anchor);
    void setScrollBarOffset(std::int32_t offsetX, std::int32_t offsetY); // from the centre; 0, 0: at the right edge
    void setScrollBarSize(std::int32_t newWidth, std::int32_t newHeight);

    UIMenuButton& addCommand(std::string_view text, std::int32_t tag = 0);
    void deleteCommand(std::int32_t i);
    void deleteAllCommand(); // keeps the buttons for reuse
    std::int32_t getCommandMax() const { return commandMax; }
    UIMenuButton& getButton(std::int32_t i) const { return *uiMenuButton[static_cast<std::size_t>(i)]; }
    const std::shared_ptr<UIMenuButton>& getSharedButton(std::int32_t i) const {
        return uiMenuButton[static_cast<std::size_t>(i)];
    }
    UIMenuButton& getLastAddedButton() const { return getButton(commandMax - 1); }

    // Returns the command chosen in this frame, or -1.
    std::int32_t getResult() const;
    std::int32_t getResultTag() const;

    // If set, a first tap selects a command, and a second tap on the same command chooses it.
    void setDoubleClickToDecide(bool doubleClick) { doubleClickToDecideFlag = doubleClick; }
    std::int32_t getResultFirstClick() const { return singleClickedIndex; }
    std::int32_t getResultSecondClick() const;
    void showFirstClickMark(std::int32_t i);      // has the same effect as tapping the command
    void setFirstClickAbsolutely(std::int32_t i); // also scrolls to the command
    void showSelectedMark(std::int32_t i);        // only shows the selection frame
    void cancelSingleClicked();

    bool checkScrollUp() const { return scrollOffset < 0; }
    bool checkScrollDown() const { return scrollOffset > -getScrollMaxOffset(); }
    UIScrollBar& getScrollBar() const { return *uiScrollBar; } // only valid after setVisibleRow

    void setPosition(std::int32_t newX, std::int32_t newY) override;
    void setAnimationOffsetPosition(std::int32_t offsetX, std::int32_t offsetY) override;

protected:
    void createObjects() override;
    void updateNormal() override;
    void afterInstantiateOrResume(bool instantiate) override;

private:
    template <class T>
    std::shared_ptr<T> addLater(std::shared_ptr<T> element);
    std::int32_t getOneLineHeight() const { return buttonHeight + spaceYButtonAndButton; }
    std::int32_t getRowMax() const { return (commandMax + columnMax - 1) / columnMax; }
    std::int32_t getScrollMaxOffset() const;
    void forwardTouch();
    void updateScrolling();
    void layOut();
    void locateObjects();
    void locateCommands(std::int32_t left, std::int32_t top);

    std::shared_ptr<UIWrapButton> uiButtonBack;              // touch area in front of the commands, for dragging them
    std::vector<std::shared_ptr<UIMenuButton>> uiMenuButton; // buttons from index commandMax on are kept for reuse
    std::int32_t commandMax = 0;
    // Null if the menu doesn't scroll.
    std::array<std::shared_ptr<UIIconScrollMark>, 2> uiScrollMark; // arrows for up and down
    std::shared_ptr<UIScrollBar> uiScrollBar;
    std::int32_t visibleRow = 0;
    bool scrollBarOffsetFlag = false;
    std::int32_t scrollBarOffsetX = 0, scrollBarOffsetY = 0;
    std::int32_t scrollBarWidth = 0, scrollBarHeight = 0; // 0: default width, and the height of the menu
    std::int32_t scrollOffset = 0;                        // 0 at the top, negative below
    InertialDragging inertialDragging;
    std::int32_t spaceYButtonAndButton = 4;
    std::int32_t buttonWidth = UIMenuButton::DEFAULT_BUTTON_WIDTH, buttonHeight = UIMenuButton::DEFAULT_BUTTON_HEIGHT;
    std::int32_t columnMax = 1;
    bool fixedSizeFlag = false;
    UIMenuButton::MENUCOMMAND_TEXT_ANCHOR menuCommandTextAnchor = UIMenuButton::MENUCOMMAND_TEXT_ANCHOR::LEFT;
    bool doubleClickToDecideFlag = false;
    std::int32_t firstClickedMarkedIndex = -1;
    std::int32_t singleClickedIndex = -1; // command selected in this frame, or -1
};

} // namespace game
