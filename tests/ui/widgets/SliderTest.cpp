/*
 * Exercises whole-number, fractional and two-axis sliders by touch, keys and menu navigation. Each
 * slider is created in code or from a JSON template, then passes through Prepare, which counts its
 * change reports and runs a frame. Touch helpers take offsets from the middle of the screen, where
 * the sliders are placed, and run frames so that a test can read the value right away. Tests share
 * the call counter and reset it by reading it.
 */
#include "engine/assets/AssetFixture.h"
#include "engine/canvas/Image.h"
#include "engine/canvas/RawImage.h"
#include "engine/canvas/RectTransform.h"
#include "engine/scene/Template.h"
#include "ui/panel/PanelFixture.h"
#include "ui/panel/SampleTextures.h"
#include "ui/widgets/LegacyUICreator.h"
#include "ui/widgets/image/LegacyUIImage.h"
#include "ui/widgets/input/LegacyUIMenuInputNavigation.h"
#include "ui/widgets/slider/LegacyUISlider.h"
#include "ui/widgets/slider/LegacyUISliderRawImage.h"
#include "ui/widgets/slider/LegacyUISliderRawImageInputNavigation.h"
#include "ui/widgets/slider/LegacyUISquareSlider.h"

#include <string>

namespace game {
namespace {

using engine::KeyCode;
using engine::Vector2;

class Sliders : public PanelFixture {
protected:
    LegacyUISliderRawImage& AddSlider() {
        engine::SceneObject& object = main->GetUICreator().CreateRawImageSlider();
        object.GetTransform().SetParent(&GetLayer().getTransform(), false);
        return Prepare(*object.GetComponent<LegacyUISliderRawImage>());
    }
    // Adds a slider of type `T`, built like those in menu templates. `text` contains the JSON of its rectangle and its
    // fields.
    template <class T>
    T& AddPrepared(std::string text) {
        // Completes the JSON begun by the caller. It first closes the last component, which text
        // must leave open so that it can end with fields of its own. The thumb is the third child,
        // where the tests look for it, and carries both image types to suit either kind of slider.
        constexpr const char* rest = R"(}], "children": [
            {"rect": {}, "components": [{"type": "CustomText"}]}, {"rect": {}, "components": [{"type": "CustomText"}]},
            {"name": "Thumb", "rect": {"size": [40, 40]}, "components": [{"type": "Image"}, {"type": "RawImage"}]}]})";
        const auto prepared = std::dynamic_pointer_cast<engine::Template>(
            known.Import("slider.template", R"({"layer": 5, "rect": )" + std::move(text) + rest));
        return Prepare(
            *engine::SceneObject::Instantiate(*prepared, &GetLayer().getTransform()).template GetComponent<T>());
    }
    template <class T>
    T& Prepare(T& slider) {
        // The generic parameter lets one callback serve slider types that pass different
        // arguments.
        slider.valueChanged = [this](auto&) { ++calls; };
        driver->Frames(1);
        return slider;
    }

    void Press(float x, float y = 0) { At(&engine::Driver::Press, x, y); }
    void Move(float x, float y = 0) { At(&engine::Driver::Move, x, y); }
    void Release(float x, float y = 0) { At(&engine::Driver::Release, x, y); }
    void Tap(float x, float y = 0) {
        Press(x, y);
        Release(x, y);
    }
    // Reading resets the counter, so each check covers the reports since the previous one.
    int TakeCalls() { return std::exchange(calls, 0); }

    engine::KnownAssets known;
    int calls = 0;

private:
    void At(void (engine::Driver::*act)(Vector2, std::int32_t), float x, float y) {
        ((*driver).*act)(ToScreen(static_cast<std::int32_t>(640 + x), static_cast<std::int32_t>(360 - y)), 0);
        driver->Frames(2);
    }
};

TEST_F(Sliders, FollowTheFinger) {
    auto& slider = AddSlider();
    slider.SetSize({200, 32});
    slider.SetBoxColliderSize({200, 64});
    slider.SetValue(5);
    EXPECT_EQ(TakeCalls(), 1);
    Press(0);
    EXPECT_TRUE(slider.IsHighlighted());
    // Values are rounded down: with 0 to 10 across 200 units, -1 gives 4.95 and so 4, and 40 gives
    // 7. Fingers beyond either end give the limit.
    for (const auto& [x, value] : {std::pair{100, 10}, {-1, 4}, {300, 10}, {-300, 0}, {40, 7}}) {
        Move(static_cast<float>(x));
        EXPECT_EQ(slider.GetValue(), value) << x;
    }
    Release(40);
    EXPECT_FALSE(slider.IsHighlighted());
    // Discards the reports of the drag, so that the three taps below are counted alone.
    TakeCalls();
    Tap(95);
    EXPECT_EQ(slider.GetValue(), 8) << "one step towards the press beside the thumb";
    Tap(-95);
    Tap(-95);
    EXPECT_EQ(slider.GetValue(), 6);
    EXPECT_EQ(TakeCalls(), 3);

    Press(10);
    // Disabling the slider in mid-drag ends the drag: the later move has no effect and the pointer
    // is let go.
    slider.SetEnabled(false);
    Move(90);
    Release(90);
    EXPECT_LT(slider.GetValue(), 7);
    EXPECT_FALSE(slider.IsPointerSelected());
}

TEST_F(Sliders, VerticalSlidersHaveTheirMinimumAtTheBottom) {
    auto& slider = AddSlider();
    slider.SetOrientation(LegacyUISliderOrientation::Vertical);
    Tap(0, 120);
    EXPECT_EQ(slider.GetValue(), 8);
    const engine::Transform& thumb = slider.GetTransform().GetChild(2);
    EXPECT_GT(thumb.GetPosition().y, slider.GetTransform().GetPosition().y);
    Tap(0, -155);
    EXPECT_EQ(slider.GetValue(), 0);
    // The first text child must stay upright although the slider stands.
    EXPECT_NEAR(slider.GetTransform().GetChild(0).GetRotation().EulerAngles().z, 0, 0.01f);
}

TEST_F(Sliders, ReportOnlyChangedValues) {
    auto& slider = AddSlider();
    slider.SetValue(8);
    slider.SetValue(8);
    EXPECT_EQ(TakeCalls(), 1);
    slider.SetRange(0, 6);
    EXPECT_EQ(slider.GetValue(), 6);
    // SetRange lowers the value to 6 silently, whereas SetMax below reports the value it had to
    // lower to 4.
    EXPECT_EQ(TakeCalls(), 0);
    slider.SetMax(4);
    EXPECT_EQ(TakeCalls(), 1);
    slider.SetRange(4, 4);
    EXPECT_EQ(slider.GetTransform().GetChild(2).GetLocalPosition().x, -124) << "an empty range";
    // The value is still 4, so adding a step of INT32_MAX would overflow. The sum must stop at the
    // maximum, also when the step is added again.
    slider.SetRange(INT32_MIN, INT32_MAX);
    slider.SetStep(INT32_MAX);
    for (int i = 0; i < 2; ++i)
        slider.AddToValue(slider.GetStep());
    EXPECT_EQ(slider.GetValue(), INT32_MAX);
}

TEST_F(Sliders, CanBeMovedByTheMenuCursor) {
    using Direction = LegacyUIMenuInputNavigationMoveEvent::Direction;
    auto &slider = AddSlider(), &other = AddSlider();
    const auto getColor = [](const LegacyUISliderRawImage& s) {
        return s.GetTransform().GetChild(2).GetObject().GetComponent<engine::RawImage>()->GetColor();
    };
    LegacyUISliderRawImageInputNavigation navigation;
    navigation.InputNavigationMove({Direction::Up, {}, true}); // no slider is attached yet
    navigation.Attach(&other);
    navigation.Attach(&slider);
    // Attaching a slider moves the highlight to it, and the one attached before returns to white.
    EXPECT_EQ(getColor(slider), UIGlobal::SELECT_CURSOR_COLOR);
    EXPECT_EQ(getColor(other), engine::Color::White());
    struct Case {
        Direction direction;
        int lying, standing;
    };
    // Keys along the slider change the value by 1 and keys across it by 10, so the two columns
    // swap when it stands.
    for (const Case& c : {Case{Direction::Left, -1, -10},
                          {Direction::Right, 1, 10},
                          {Direction::Up, 10, 1},
                          {Direction::Down, -10, -1},
                          {Direction::None, 0, 0}})
        for (const bool isStanding : {false, true}) {
            slider.SetOrientation(isStanding ? LegacyUISliderOrientation::Vertical
                                             : LegacyUISliderOrientation::Horizontal);
            slider.SetRange(-50, 50);
            // Starting from 0 for each case keeps a change of 10 well inside the range, so no
            // limit hides it.
            slider.SetValue(0);
            navigation.InputNavigationMove({c.direction, {}, true});
            EXPECT_EQ(slider.GetValue(), isStanding ? c.standing : c.lying) << static_cast<int>(c.direction);
        }
}

TEST_F(Sliders, EmptyRangeKeepsTheThumbInTheMiddle) {
    auto& slider = AddPrepared<LegacyUIEnableZeroRangeSliderRawImage>(
        R"({"size": [200, 40]}, "components": [{"type": "NinePatchRawImage"},
            {"type": "BoxCollider2D", "size": [200, 40]}, {"type": "LegacyUIEnableZeroRangeSliderRawImage")");
    slider.SetRange(5, 5);
    // This type centres the thumb on an empty range, while the ordinary slider puts it at the
    // lower end.
    EXPECT_EQ(slider.GetTransform().GetChild(2).GetLocalPosition().x, 0);
    Tap(0);
    Tap(90);
    EXPECT_EQ(slider.GetValue(), 5);
    slider.SetRange(0, 100);
    driver->HoldKey(KeyCode::RightArrow);
    driver->Frames(3);
    EXPECT_EQ(slider.GetValue(), 5) << "the slider isn't held";
    driver->HoldKey(KeyCode::Return);
    driver->Frames(4);
    // Arrow keys act while Return holds the slider, here by one step per frame: 5 plus 4 frames
    // gives 9.
    EXPECT_EQ(slider.GetValue(), 9);
}

TEST_F(Sliders, SpriteSlidersFollowFingersAndKeys) {
    auto& slider = AddPrepared<LegacyUISlider>(
        R"({"size": [200, 40]}, "components": [{"type": "LegacyUIImage"},
            {"type": "BoxCollider2D", "size": [200, 40]}, {"type": "LegacyUISlider", "thumb": "Thumb")");
    auto& thumb = *slider.GetTransform().GetChild(2).GetObject().GetComponent<engine::Image>();
    const auto texture = SampleTextures::Fields();
    slider.SetThumbImage(LegacyUIImage::CreateSprite(texture, 0, 0, 32, 32), LegacyUIControlState::Normal);
    slider.SetThumbImage(LegacyUIImage::CreateSprite(texture, 32, 0, 32, 32), LegacyUIControlState::Highlighted);
    slider.SetValue(0.5f);
    slider.SetValue(0.5f);
    // Setting the same value twice is reported twice, unlike with the whole-number slider.
    EXPECT_EQ(TakeCalls(), 2);
    Press(0);
    Move(50);
    // The finger is measured over the full 200 units, (50 + 100) / 200 = 0.75, but the 40 unit
    // wide thumb travels 160, so it sits at 0.25 * 160 = 40.
    EXPECT_NEAR(slider.GetValue(), 0.75f, 0.01f);
    EXPECT_NEAR(thumb.GetTransform().GetLocalPosition().x, 40, 1);
    // The highlighted sprite overrides the normal one while the thumb is held and must be removed
    // on release.
    EXPECT_TRUE(thumb.GetOverrideSprite());
    Release(50);
    EXPECT_FALSE(thumb.GetOverrideSprite());

    slider.SetValue(0);
    driver->HoldKey(KeyCode::Return);
    driver->HoldKey(KeyCode::RightArrow);
    driver->Frames(3);
    EXPECT_NEAR(slider.GetValue(), 0.3f, 1e-5f);
    driver->Frames(20);
    // At 0.1 per frame the 20 further frames would pass 1, so the value stops at its maximum.
    EXPECT_EQ(slider.GetValue(), 1);
    EXPECT_TRUE(slider.IsHighlighted());
    driver->ReleaseKey(KeyCode::Return);
    driver->Frames(2);
    EXPECT_FALSE(slider.IsHighlighted());
}

TEST_F(Sliders, OfTwoAxesSetBothValues) {
    auto& pad = AddPrepared<LegacyUISquareSlider>(
        R"({"size": [200, 200]}, "components": [{"type": "Image"},
            {"type": "BoxCollider2D", "size": [200, 200]}, {"type": "LegacyUISquareSlider", "thumb": "Thumb")");
    pad.SetRange({0, -1}, {10, 1});
    pad.SetValue({5, 0});
    Press(0, 0);
    Move(50, 30); // selects the point 20 units above the finger
    // The selected point is (50, 50), three quarters along both axes: 7.5 of 0 to 10, and 0.5 of
    // -1 to 1.
    EXPECT_NEAR(pad.GetValue().x, 7.5f, 0.1f);
    EXPECT_NEAR(pad.GetValue().y, 0.5f, 0.02f);
    Release(50, 30);
    pad.SetValue({5, 0});
    Tap(80, 60);
    EXPECT_EQ(pad.GetValue(), (Vector2{5, 0.1f})) << "up goes before sideways";
    pad.SetStep({1, 0.5f});
    driver->HoldKey(KeyCode::Return);
    driver->HoldKey(KeyCode::LeftArrow);
    driver->HoldKey(KeyCode::DownArrow);
    driver->Frames(2);
    // Unlike a tap, held keys change both axes in the same frame. Two frames take x from 5 to 3
    // and y from 0.1 to -0.9.
    EXPECT_EQ(pad.GetValue().x, 3);
    EXPECT_NEAR(pad.GetValue().y, -0.9f, 1e-5f);
}

} // namespace
} // namespace game
