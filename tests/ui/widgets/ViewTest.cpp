/*
 * Drives buttons, grids and a linear layout with taps, drags and keys, and checks what they report
 * and where they put their views. The fixture builds a view from an object with an image and a
 * collider of the same size, and its callbacks append short words to `heard`. `Take` runs one more
 * frame, then returns that text and empties it, so a check covers what happened since the one
 * before.
 */
#include "engine/canvas/Image.h"
#include "engine/canvas/RectTransform.h"
#include "engine/input/KeyCode.h"
#include "engine/pointer/BoxCollider2D.h"
#include "ui/panel/PanelFixture.h"
#include "ui/panel/SampleTextures.h"
#include "ui/widgets/LegacyUICreator.h"
#include "ui/widgets/LegacyUIFocusManager.h"
#include "ui/widgets/button/LegacyUIRepeatButton.h"
#include "ui/widgets/image/LegacyUIImage.h"
#include "ui/widgets/list/LegacyUILinearView.h"
#include "ui/widgets/list/LegacyUIScrollButtons.h"

#include <string>

namespace game {
namespace {

using engine::KeyCode;
using engine::Vector2;
using State = LegacyUIControlState;

class Views : public PanelFixture {
protected:
    template <class T>
    T& AddView(Vector2 size) {
        engine::SceneObject& object = engine::SceneObject::Create("View", &GetLayer().getTransform());
        object.SetLayer(5);
        object.MakeTransform<engine::RectTransform>();
        object.AddComponent<engine::Image>();
        T& view = object.AddComponent<T>();
        view.SetSize(size);
        view.AddBoxCollider().size = size;
        return view;
    }
    template <class T>
    T& AddButton() {
        T& button = AddView<T>({200, 80});
        const auto note = [this](const char* what) {
            return [this, what](LegacyUIView&, engine::PointerEvent&) { heard += what; };
        };
        button.pointerDown = note("down ");
        button.pointerDragInside = note("i");
        button.pointerDragOutside = note("o");
        button.pointerDragEnter = note("enter ");
        button.pointerDragExit = note("exit ");
        button.pointerUpInside = note("up");
        button.pointerUpOutside = note("lost");
        return button;
    }
    // Adds a grid with three buttons per row, 60 x 40 each with gaps of 10. The last button has its own row.
    template <class T>
    T& AddGrid() {
        T& grid = AddView<T>({200, 100});
        grid.SetColumn(3);
        grid.SetMargin(10, 10);
        for (int i = 0; i < 7; ++i) {
            auto& button = AddView<LegacyUIButton>({60, 40});
            button.SetUserInteractionEnabled(false);
            button.SetViewTag(i);
            grid.AddView(button);
        }
        grid.padMove = [this](std::int32_t index) { heard += std::to_string(index) + ' '; };
        grid.NeedLayout();
        return grid;
    }
    void PressKey(KeyCode key) {
        driver->HoldKey(key);
        driver->Frames(1);
        driver->ReleaseKey(key);
        driver->Frames(1);
    }
    std::string Take() {
        driver->Frames(1);
        return std::exchange(heard, {});
    }
    static Vector2 At(int x, int y) { return ToScreen(640 + x, 360 - y); }
    void Press() {
        driver->Press(At(0, 0));
        driver->Frames(1);
    }
    void Move(int x) {
        driver->Move(At(x, 0));
        driver->Frames(1);
    }

    std::string heard;
};
using Grids = Views;

TEST_F(Views, ButtonsReportTheirEvents) {
    auto& button = AddButton<LegacyUIButton>();
    driver->Tap(At(0, 0));
    EXPECT_EQ(Take(), "down up");
    EXPECT_TRUE(button.HasFocus());

    Press();
    Move(50);
    Move(300);
    EXPECT_FALSE(button.IsHighlighted());
    Move(20);
    Move(300);
    driver->Release(At(300, 0));
    // The half width is 100, so 50 and 20 are inside and 300 isn't. Leaving reports `exit` before
    // the outside drag, and coming back reports `enter` before the inside drag.
    EXPECT_EQ(Take(), "down iexit oenter iexit olost");

    Press();
    // Switching interaction off during a press ends it at once with `exit`, and the release adds
    // nothing.
    button.SetUserInteractionEnabled(false);
    driver->Release(At(0, 0));
    EXPECT_EQ(Take(), "down exit ");
    EXPECT_FALSE(button.IsHighlighted());

    button.SetUserInteractionEnabled(true);
    button.SetEnabled(false);
    // The first tap gave the button the focus. It's cleared so that the last check tells whether
    // this tap gives it again.
    LegacyUIFocusManager::MoveFocus(nullptr);
    driver->Tap(At(0, 0));
    EXPECT_EQ(Take(), "");
    EXPECT_FALSE(button.HasFocus());
}

TEST_F(Views, ButtonsShowTheirState) {
    auto& button = AddButton<LegacyUIButton>();
    const auto& image = *button.GetObject().GetComponent<engine::Image>();
    const auto texture = SampleTextures::Fields();
    // The sprite of a state starts at 8 times the state's number, so x / 8 gives the state back:
    // 32 / 8 = 4 is `Selected`.
    for (const State state : {State::Normal, State::Highlighted, State::Disabled, State::Selected})
        button.SetBackgroundImage(LegacyUIImage::CreateSprite(texture, 8 * static_cast<float>(state), 0, 8, 8), state);
    const auto getShown = [&] {
        return static_cast<int>((image.GetOverrideSprite() ? image.GetOverrideSprite() : image.GetSprite()).rect.x) / 8;
    };
    EXPECT_EQ(getShown(), 0);
    Press();
    EXPECT_EQ(getShown(), 0) << "highlighting is off";
    button.SetHighlightEnabled(true);
    button.NeedLayout();
    EXPECT_EQ(getShown(), 1);
    // The press still highlights the button. Highlighted and selected together have no picture of
    // their own, so the normal one returns.
    button.SetSelected(true);
    EXPECT_EQ(getShown(), 0) << "two states at once";
    driver->Release(At(0, 0));
    driver->Frames(1);
    EXPECT_EQ(getShown(), 4);
    button.SetSelected(false);
    button.SetEnabled(false);
    EXPECT_EQ(getShown(), 2);
}

TEST_F(Views, RepeatButtonsRepeatWhileHeld) {
    auto& button = AddButton<LegacyUIRepeatButton>();
    int calls = 0;
    button.pointerDown = [&](LegacyUIView&, engine::PointerEvent&) { ++calls; };
    Press();
    EXPECT_EQ(calls, 1);
    // Three repeats in 33 frames. Outside the button there are none, and coming back starts the
    // wait over: ten frames bring nothing, twelve more bring one.
    driver->Frames(33); // 0.55 seconds
    EXPECT_EQ(calls, 4);
    Move(300);
    driver->Frames(30);
    EXPECT_EQ(calls, 4);
    Move(0);
    driver->Frames(10);
    EXPECT_EQ(calls, 4);
    driver->Frames(12);
    EXPECT_EQ(calls, 5);
    button.SetInterval(0);
    driver->Frames(10);
    EXPECT_GT(calls, 8);
    button.GetObject().SetActive(false);
    calls = 0;
    driver->Frames(10);
    EXPECT_EQ(calls, 0);
}

TEST_F(Grids, KeysMoveTheSelection) {
    auto& grid = AddGrid<LegacyUIGridView>();
    EXPECT_EQ(grid.GetView(4).GetPosition(), (Vector2{0, -20}));
    PressKey(KeyCode::DownArrow);
    EXPECT_EQ(Take(), "") << "the key that decides isn't held";
    driver->HoldKey(KeyCode::Return);
    grid.GetView(0).SetEnabled(false);
    grid.GetView(4).SetEnabled(false);
    // 0 is disabled, so the first key selects 1. Right goes to 2, down adds a row of three to
    // reach 5, and left passes over the disabled 4 to 3.
    for (const KeyCode key : {KeyCode::DownArrow, KeyCode::RightArrow, KeyCode::DownArrow, KeyCode::LeftArrow})
        PressKey(key);
    EXPECT_EQ(Take(), "1 2 5 3 ");
    PressKey(KeyCode::DownArrow);
    EXPECT_EQ(Take(), "") << "only the disabled one is there";

    grid.SetColumn(1);
    // With one column, Return works the other way round: the selection doesn't move while it's
    // held.
    PressKey(KeyCode::DownArrow);
    EXPECT_EQ(Take(), "");
    driver->ReleaseKey(KeyCode::Return);
    driver->Frames(1);
    // The selection is still 3, and a row is a single view now. Down passes over 4 to 5, then goes
    // to 6; right does nothing, and up returns to 5.
    for (const KeyCode key : {KeyCode::DownArrow, KeyCode::DownArrow, KeyCode::RightArrow, KeyCode::UpArrow})
        PressKey(key);
    EXPECT_EQ(Take(), "5 6 5 ");
}

TEST_F(Grids, ScrollToTheSelection) {
    auto& view = AddGrid<LegacyUIScrollButtons>();
    view.pointerUpInside = [this](LegacyUIView& sender, engine::PointerEvent&) {
        heard += std::to_string(sender.GetViewTag());
    };
    view.SetScrollViewSize({200, 100});
    // Three rows of 40 and two gaps of 10 make 140, so 40 can be scrolled.
    EXPECT_EQ(view.GetContentSize(), (Vector2{200, 140}));
    driver->Frames(1);
    driver->Tap(At(0, -20));
    EXPECT_EQ(Take(), "4");

    driver->Press(At(0, -20));
    driver->Move(At(60, -20));
    driver->Frames(1);
    driver->Release(At(60, -20));
    EXPECT_EQ(Take(), "") << "it began on another one";
    driver->Press(At(0, -20));
    driver->Frames(1);
    // Sixty units up are more than the 40 available. The frames let the list settle at its end,
    // where the position is 0. Button 6 then spans -50 to -10, where button 3 was touched before.
    driver->Move(At(0, 20));
    driver->Frames(1);
    driver->Move(At(0, 40));
    driver->Frames(1);
    driver->Release(At(0, 40));
    driver->Frames(60);
    EXPECT_EQ(Take(), "");
    EXPECT_NEAR(view.GetScrollPosition().y, 0, 0.01f);
    driver->Tap(At(-60, -20));
    EXPECT_EQ(Take(), "6");

    view.GetObject().SetActive(false);
    view.GetObject().SetActive(true);
    EXPECT_NEAR(view.GetScrollPosition().y, 1, 0.001f);
}

TEST_F(Grids, LayOutTheirViews) {
    auto& line = AddView<LegacyUILinearView>({200, 100});
    LegacyUIButton* views[] = {&AddButton<LegacyUIButton>(), &AddButton<LegacyUIButton>()};
    line.AddView(*views[0]->GetRectTransform(), {10, 20});
    line.AddView(*views[1]->GetRectTransform());
    line.NeedLayout();
    // Positions are centres, measured from the middle of the 200 x 100 line: -100 + 10 + 100 = 10
    // and 50 - 20 - 40 = -10. The second view starts where the first one ends, so its x includes
    // that offset: -100 + 210 + 100 = 210.
    EXPECT_EQ(views[0]->GetPosition(), (Vector2{10, -10}));
    EXPECT_EQ(views[1]->GetPosition(), (Vector2{210, 10}));
    line.SetOrientation(LegacyUILinearViewOrientation::Vertical);
    line.NeedLayout();
    // The offset of 20 and the height of 80 come first: 50 - 100 - 40 = -90.
    EXPECT_EQ(views[1]->GetPosition(), (Vector2{0, -90}));
}

} // namespace
} // namespace game
