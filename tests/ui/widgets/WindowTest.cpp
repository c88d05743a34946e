/*
 * Drives popup windows, menu windows and a scrolling button list with simulated touches and checks
 * what they report. A touch takes effect as frames pass, so the helpers tap, advance the driver
 * and then read the result. Popup and menu results are polled frame by frame, while the list menu
 * reports through a callback that leaves the item's title in a string of the fixture. Reading that
 * string empties it, so an empty result means that nothing was chosen since the last read.
 */
#include "engine/canvas/RectTransform.h"
#include "ui/panel/PanelFixture.h"
#include "ui/widgets/LegacyUICreator.h"
#include "ui/widgets/window/LegacyUIMenuWindow.h"
#include "ui/widgets/window/LegacyUIPopupWindow.h"
#include "ui/widgets/window/UISimpleButtonListMenu.h"

#include <string>

namespace game {
namespace {

using engine::Vector2;

class Windows : public PanelFixture {
protected:
    // Taps this position, and returns the window's result, which is only available for one frame.
    template <class Get>
    auto Tap(int x, int y, Get get) {
        // The idle value is sampled before the press, so one loop serves getters that rest at -1,
        // 0 or false.
        const auto nothing = get();
        // x and y count from the middle of a 1280 by 720 layout, with y upwards: (160, -124)
        // becomes (800, 484).
        driver->Press(ToScreen(640 + x, 360 - y));
        driver->Frames(1);
        driver->Release(ToScreen(640 + x, 360 - y));
        auto answer = nothing;
        for (int i = 0; i < 4; ++i) {
            driver->Frames(1);
            if (get() == nothing)
                continue;
            // Fails if a second frame reports something too.
            EXPECT_EQ(answer, nothing);
            answer = get();
        }
        return answer;
    }

    const LegacyUICreator& creator = main->GetUICreator();
};

TEST_F(Windows, PopupReportsThePressedButton) {
    LegacyUIPopupWindow popup(GetLayer().getTransform(), creator);
    popup.SetSize(680, 360);
    popup.CreateYesNo("Yes", "No", false);
    const auto getButton = [&] { return popup.GetPushedExtensionButtonType(); };
    const auto getClose = [&] { return static_cast<int>(popup.GetPushedButtonType()); };
    EXPECT_EQ(Tap(160, -124, getButton), LegacyUIPopupWindow::Yes);
    EXPECT_EQ(Tap(-160, -124, getButton), LegacyUIPopupWindow::No);
    EXPECT_EQ(Tap(304, 148, getClose), 1);
    popup.SetEnableControl(false);
    EXPECT_EQ(Tap(160, -124, getButton), -1);
    EXPECT_EQ(Tap(304, 148, getClose), 0);
}

TEST_F(Windows, TitleDecorationsFollowTextWidth) {
    LegacyUIPopupWindow popup(GetLayer().getTransform(), creator);
    const auto getLeft = [&] {
        return static_cast<engine::RectTransform&>(popup.GetTransform().GetChild(1)).GetAnchoredPosition().x;
    };
    EXPECT_EQ(getLeft(), -30);
    popup.SetTitle("売却する");
    // Four characters push the decoration 44 units further left, from -30 to -74.
    EXPECT_EQ(getLeft(), -74);
}

TEST_F(Windows, MenuButtonsCanBeResized) {
    LegacyUIMenuWindow menu(GetLayer().getTransform(), creator);
    menu.SetSize(552, 636);
    menu.CreateButtons(2);
    menu.SetButton(1, LegacyUIMenuWindow::ButtonType::Cancel, "Back");
    menu.SetButtonSize(1, 120);
    EXPECT_EQ(menu.GetButton(1).GetSize(), (Vector2{240, 80}));
    // The size stays 240 wide and the requested width is reached by scaling: 120 / 240 = 0.5.
    EXPECT_EQ(menu.GetButton(1).baseImage.GetRectTransform().GetLocalScale().x, 0.5f);
    menu.SetButtonPosition(1, 100);
    const auto getPushed = [&] { return menu.GetButton(1).GetPushedFlag(); };
    // Centred at x = 100 and 120 wide, the button ends at 160, so 158 hits and 165 misses.
    EXPECT_TRUE(Tap(158, -285, getPushed));
    EXPECT_FALSE(Tap(165, -285, getPushed)) << "beside it";
}

class ButtonListMenu : public Windows {
protected:
    ButtonListMenu() {
        menu.pointerUpCallBack = [this](const UISystemMenuItemData& item) { chosen = item.title; };
        menu.SetPosition(320, 360);
        Fill(14);
        menu.StartOpenAnimation();
        for (int i = 0; i < 15; ++i) {
            driver->Frames(1);
            menu.Update();
        }
    }
    ~ButtonListMenu() override { menu.Destroy(); }
    void Fill(int count) {
        menu.ClearData();
        // The type is 100 plus the index, so type 111 belongs to "Entry 11" and 7 to no entry.
        for (int i = 0; i < count; ++i)
            menu.AddData(100 + i, "Entry " + std::to_string(i));
        menu.CreateList();
    }
    std::string TapRow(int row) { // taps one of the visible rows
        // A row is 68 high and 34 leads to its middle: row 2 is tapped at y = 104 + 34 + 136 =
        // 274.
        driver->Tap(ToScreen(320, 360 - 256 + 34 + 68 * row));
        driver->Frames(1);
        return std::exchange(chosen, {});
    }
    std::string Submit() {
        menu.InputNavigationSubmit();
        return std::exchange(chosen, {});
    }

    UISimpleButtonListMenu menu{GetLayer().getTransform(), creator};
    std::string chosen;
};

TEST_F(ButtonListMenu, ReportsTheSelectedButton) {
    EXPECT_TRUE(menu.IsOpen());
    EXPECT_EQ(TapRow(2), "Entry 2");
    menu.SetEnableControlByType(102, false);
    EXPECT_EQ(TapRow(2), "");
    menu.SetListViewSelectCursorByIndex(2);
    EXPECT_EQ(Submit(), "");
    menu.SetIgnoreItemEnable(true);
    EXPECT_EQ(TapRow(2), "Entry 2");
    EXPECT_EQ(Submit(), "Entry 2");
    menu.SetEnableControl(false);
    EXPECT_EQ(TapRow(3), "");
    menu.SetEnableControl(true);

    menu.pointerUpCallBack = [this](const UISystemMenuItemData& item) {
        // Replaces the list while one of its items is being reported. The title is read after
        // that, so the menu must keep the item alive until the callback returns.
        Fill(1);
        chosen = item.title;
    };
    EXPECT_EQ(TapRow(3), "Entry 3") << "though the list is another one by now";
    menu.StartCloseAnimation();
    driver->Frames(15);
    EXPECT_FALSE(menu.IsActive());
}

TEST_F(ButtonListMenu, CursorCanBePlaced) {
    EXPECT_EQ(menu.GetListViewSelectCursorData(), nullptr);
    menu.SetListViewDefaultSelectCursorAndScrollByType(111);
    driver->Frames(1);
    EXPECT_EQ(Submit(), "Entry 11");
    EXPECT_TRUE(menu.GetButtonTransform(111));
    EXPECT_FALSE(menu.GetButtonTransform(100)) << "it is out of sight";
    menu.SetListViewDefaultSelectCursorAndScrollByType(7);
    EXPECT_EQ(Submit(), "Entry 11") << "there is no such button";
    Fill(3);
    menu.SetListViewRefreshSelectCursor();
    // The cursor was at index 11, beyond the new end, and moves to the last of the three entries.
    EXPECT_EQ(Submit(), "Entry 2");
    Fill(0);
    menu.SetListViewDefaultSelectCursorAndScroll();
    EXPECT_EQ(menu.GetListViewSelectCursorData(), nullptr);
}

} // namespace
} // namespace game
