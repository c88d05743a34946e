/*
 * Tests the photo menu alone, without camera or characters: which buttons count as selected and
 * which filter events it sends. The fixture plays the part of the menu's owner, as its handlers
 * answer a click by selecting the button or closing the menu. Filter events are written to heard
 * as a sign and a number, and Take empties that log between checks.
 */
#include "field/hud/snap/UICameraSnapMenu.h"
#include "ui/widgets/WidgetFixture.h"

#include <string>

namespace game {
namespace {

using ButtonType = UICameraSnapMenu::ButtonType;
using FilterType = UICameraSnapMenu::FilterType;

class CameraSnapMenuTest : public WidgetFixture {
protected:
    CameraSnapMenuTest() {
        LoadForField();
        menu.emplace(UICanvasManager::getCanvas(UICanvasList::UICANVAS_CAMERABUTTON), creator);
        // The handlers ask for a selection and leave it to the menu to deselect others. Filter
        // gets no handler here, because the menu steps through the filters by itself.
        for (const ButtonType type : {ButtonType::Move, ButtonType::Rotation, ButtonType::Reset, ButtonType::Visible})
            menu->SetOnButtonEvent(type, [this, type] { menu->SetSelectedButton(true, type); });
        menu->SetOnButtonEvent(ButtonType::End, [this] { menu->Close(); });
        for (const FilterType type : {FilterType::None, FilterType::Monochrome, FilterType::Sepia})
            menu->SetOnFilterEvent(type, [this, type](bool enabled) {
                heard += (enabled ? '+' : '-') + std::to_string(static_cast<int>(type));
            });
    }
    ~CameraSnapMenuTest() override { menu->Destroy(); }

    void Frames(int count) {
        for (int i = 0; i < count; ++i) {
            driver->Frames(1);
            menu->Update();
        }
    }
    void Push(ButtonType type) {
        const engine::Vector2 place = ToScreen(52 + 72 * static_cast<std::int32_t>(type), 108);
        driver->Press(place);
        Frames(2);
        driver->Release(place);
        Frames(3);
    }
    // Lists the selected values in ascending order: "135" stands for Move, Reset and Visible.
    std::string GetSelected() const {
        std::string selected;
        for (int i = 0; i < 6; ++i)
            if (menu->IsSelectedButton(static_cast<ButtonType>(i)))
                selected += std::to_string(i);
        return selected;
    }
    std::string Take() { return std::exchange(heard, {}); }

    std::optional<UICameraSnapMenu> menu;
    std::string heard;
};

TEST_F(CameraSnapMenuTest, PressedButtonsAreSelected) {
    EXPECT_FALSE(menu->Close());
    EXPECT_TRUE(menu->Show());
    EXPECT_FALSE(menu->Show());
    Push(ButtonType::Visible); // the button is still sliding in
    // Push lasts just five frames, so the click on Visible is ignored and Move, selected by Show,
    // remains.
    EXPECT_EQ(GetSelected(), "1");
    Frames(30);
    Push(ButtonType::Visible);
    Push(ButtonType::Reset);
    EXPECT_EQ(GetSelected(), "135");
    // Move and Rotation exclude each other, while Reset and Visible stay selected.
    Push(ButtonType::Rotation);
    EXPECT_EQ(GetSelected(), "235");
    menu->SetSelectedButton(false, ButtonType::Reset);
    EXPECT_EQ(GetSelected(), "25");
    Push(ButtonType::Move);
    EXPECT_EQ(GetSelected(), "15");
    // Selecting End clears all the others.
    menu->SetSelectedButton(true, ButtonType::End);
    EXPECT_EQ(GetSelected(), "0");
}

TEST_F(CameraSnapMenuTest, CyclesThroughFiltersAndRemovesThemAtTheEnd) {
    menu->Show();
    Frames(30);
    // Events come in the order of the filter values, not with the removal first: the step from
    // Sepia back to None gives "+0-2".
    for (const char* expected : {"-0+1", "-1+2", "+0-2", "-0+1"}) {
        Push(ButtonType::Filter);
        EXPECT_EQ(Take(), expected);
    }
    Push(ButtonType::End);
    // Closing switches off all three filters, even those that weren't active.
    EXPECT_EQ(Take(), "-0-1-2");
    EXPECT_FALSE(menu->Close());
    Frames(30);
    Push(ButtonType::Filter);
    EXPECT_EQ(Take(), "");
    EXPECT_TRUE(menu->Show());
    // A reopened menu starts afresh with Move selected and no filter, so the next push gives
    // "-0+1" again.
    EXPECT_EQ(GetSelected(), "1");
    Frames(30);
    Push(ButtonType::Filter);
    EXPECT_EQ(Take(), "-0+1");
}

} // namespace
} // namespace game
