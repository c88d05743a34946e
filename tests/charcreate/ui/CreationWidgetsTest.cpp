/*
 * Checks single widgets of the character creation without a running game: each test puts a widget
 * on the fixture's layer, sends keys or taps or sets values, and reads back values, texts or
 * positions. Time passes only through the driver's frames, so input is followed by frames before
 * the result is read. Widgets with a prepared layout are built from loaded templates, the others
 * by their own code.
 */
#include "charcreate/ui/widgets/LegacyUICharacterCreateBodyShape.h"
#include "charcreate/ui/widgets/LegacyUICharacterCreateHelp.h"
#include "charcreate/ui/widgets/LegacyUICharacterCreateSideButtons.h"
#include "charcreate/ui/widgets/LegacyUICharacterCreateSlider.h"
#include "charcreate/ui/widgets/LegacyUICharacterCreateSliders.h"
#include "charcreate/ui/widgets/LegacyUICharacterCreateSquareSlider.h"
#include "charcreate/ui/widgets/LegacyUICharacterCreateTitle.h"
#include "core/const/CharacterTypes.h"
#include "core/message/Message.h"
#include "core/resource/ResourceManager.h"
#include "engine/canvas/RawImage.h"
#include "engine/input/KeyCode.h"
#include "engine/scene/Template.h"
#include "ui/widgets/LegacyUICreator.h"
#include "ui/widgets/WidgetFixture.h"
#include "ui/widgets/button/LegacyUIButton.h"
#include "ui/widgets/slider/LegacyUISlider.h"
#include "ui/widgets/slider/LegacyUISquareSlider.h"
#include "ui/widgets/text/CustomText.h"

#include <string>

namespace game {
namespace {

using engine::KeyCode;
using engine::Vector2;

class CreationWidgets : public WidgetFixture {
protected:
    // Runs frames until the template is loaded, since loading needs them to go on, then puts a
    // copy under the parent and adds the component to it. A resource of another kind makes the
    // cast throw.
    template <class T>
    T& AddPrepared(const char* name, engine::Transform& parent) {
        const auto prepared = ResourceManager::Load(name);
        while (!prepared->IsReady())
            driver->Frames(1);
        return engine::SceneObject::Instantiate(dynamic_cast<const engine::Template&>(*prepared->GetResource()),
                                                &parent)
            .template AddComponent<T>();
    }
    void Press(KeyCode key) {
        driver->PressKey(key);
        driver->Frames(1);
    }
    // The child is counted by its place in the hierarchy and must have a CustomText, as the
    // component isn't tested for null.
    template <class T>
    std::string GetShownText(const T& widget, int child) {
        return widget.GetTransform().GetChild(child).GetObject().template GetComponent<CustomText>()->GetText();
    }
};

TEST_F(CreationWidgets, SideButtonsNeedAHeldKey) {
    auto& sides = Add<LegacyUICharacterCreateSideButtons>(1280, 720);
    std::string chosen;
    sides.padMove = [&](std::int32_t index) { chosen += std::to_string(index); };
    // Without Return held down, an arrow key has no effect.
    Press(KeyCode::LeftArrow);
    EXPECT_EQ(chosen, "");
    driver->HoldKey(KeyCode::Return);
    driver->Frames(1);
    // Right first selects 0, left goes around to 1, left again returns to 0, and right leads to 1.
    for (const KeyCode key : {KeyCode::RightArrow, KeyCode::LeftArrow, KeyCode::LeftArrow, KeyCode::RightArrow})
        Press(key);
    EXPECT_EQ(chosen, "0101") << "the first press begins at the left, and the others go around";
    // Return is still held here, so only the disabled interaction can stop the key.
    sides.SetUserInteractionEnabled(false);
    Press(KeyCode::RightArrow);
    EXPECT_EQ(chosen, "0101");
}

TEST_F(CreationWidgets, KeysSelectAndMoveSliders) {
    auto& window = Add<LegacyUICharacterCreateSliders>(496, 384);
    for (int i = 0; i < 4; ++i) {
        window.sliders.emplace_back(AddPrepared<LegacyUICharacterCreateSlider>("ui/002slider", window.GetTransform()));
        window.sliders.back()->slider->SetRange(-100, 100);
        window.sliders.back()->slider->SetStep(1);
    }
    // One slider is disabled and another one hidden, and the selection has to pass over both: down
    // gives 0, 2 and 0 again, and up from 0 goes around to 2.
    window.sliders[1]->slider->SetEnabled(false);
    window.sliders[3]->GetObject().SetActive(false);
    Press(KeyCode::DownArrow);
    // An index of -1 means that nothing is selected yet.
    EXPECT_EQ(window.GetSelectIndex(), -1);
    driver->HoldKey(KeyCode::Return);
    driver->Frames(1);
    for (const int index : {0, 2, 0}) {
        Press(KeyCode::DownArrow);
        EXPECT_EQ(window.GetSelectIndex(), index);
    }
    Press(KeyCode::UpArrow);
    EXPECT_EQ(window.GetSelectIndex(), 2);
    // Holding the key moves only the selected slider 2; slider 0 stays where it was.
    driver->HoldKey(KeyCode::RightArrow);
    driver->Frames(3);
    EXPECT_GT(window.sliders[2]->slider->GetValue(), 0);
    EXPECT_EQ(window.sliders[0]->slider->GetValue(), 0);
}

TEST_F(CreationWidgets, ArrowButtonsMoveSlidersByOneStep) {
    auto& slider = AddPrepared<LegacyUICharacterCreateSlider>("ui/002slider", GetLayer().getTransform());
    slider.slider->SetRange(-1, 100);
    slider.slider->SetStep(1);
    // Three steps up and one down lead from 0 to 2. Of the five taps that follow, three reach the
    // minimum of -1 and the other two must change nothing.
    for (const float x : {216, 216, 216, -216})
        driver->Tap(AtMiddle(x));
    EXPECT_EQ(slider.slider->GetValue(), 2);
    for (int i = 0; i < 5; ++i)
        driver->Tap(AtMiddle(-216));
    EXPECT_EQ(slider.slider->GetValue(), -1);
    // Sixty frames of holding have to make more than 21 steps, from -1 to above 20, where a single
    // tap makes one.
    driver->Press(AtMiddle(216));
    driver->Frames(60);
    driver->Release(AtMiddle(216));
    driver->Frames(1);
    EXPECT_GT(slider.slider->GetValue(), 20) << "it goes on while it is held";
    // A half is rounded away from zero, so -2.5 is shown as -3.
    slider.SetValueText(-2.5f);
    EXPECT_EQ(GetShownText(slider, 1), "-3");
    // Hidden so that it can't take the taps meant for the pad on the same layer.
    slider.GetObject().SetActive(false);

    auto& pad = AddPrepared<LegacyUICharacterCreateSquareSlider>("ui/002square_slider", GetLayer().getTransform());
    pad.slider->SetRange({-100, -100}, {100, 100});
    // The steps differ, so mixed up axes would show: one tap to the left gives x = -1, and two
    // downwards give y = -4. Two to the right and one upwards then lead to 1 and -2.
    pad.slider->SetStep({1, 2});
    driver->Tap(AtMiddle(-104, -56));
    driver->Tap(AtMiddle(56, -216));
    driver->Tap(AtMiddle(56, -216));
    EXPECT_EQ(pad.slider->GetValue(), (Vector2{-1, -4}));
    for (const Vector2 arrow : {Vector2{216, -56}, {216, -56}, {56, 104}})
        driver->Tap(AtMiddle(arrow.x, arrow.y));
    EXPECT_EQ(pad.slider->GetValue(), (Vector2{1, -2}));
}

TEST_F(CreationWidgets, LongHelpTextScrolls) {
    CustomText& text = creator.CreateText();
    text.GetTransform().SetParent(&GetLayer().getTransform(), false);
    auto& help = text.GetObject().AddComponent<LegacyUICharacterCreateHelp>();
    help.SetAnchor(RectTransformAnchor::Left | RectTransformAnchor::Bottom);
    help.SetRootPosition({472, 93});
    help.SetPosition({472, 93});
    help.SetMargin(0, 112);
    // A text that fits must stay at its place, even after more frames than the long one needs to
    // start moving.
    help.SetText("Short.");
    driver->Frames(200);
    EXPECT_EQ(help.GetPosition().x, 472);

    std::string line;
    for (int i = 0; i < 30; ++i)
        line += "as long as that ";
    help.SetText(line);
    driver->Frames(100);
    EXPECT_EQ(help.GetPosition().x, 472) << "it can be read first";
    driver->Frames(60);
    EXPECT_LT(help.GetPosition().x, 472);
    float x = help.GetPosition().x;
    // The text moves left, so x falls or stays the same. The loop ends at the first frame in which
    // x grows, which is the jump back to the right side.
    for (int i = 0; i < 5000 && help.GetPosition().x <= x; ++i) {
        x = help.GetPosition().x;
        driver->Frames(1);
    }
    // The tolerance allows for a little movement in the frame of the jump.
    EXPECT_NEAR(help.GetPosition().x, 360 + 1280, 4) << "it comes in again from the right";
}

TEST_F(CreationWidgets, TitleDecorationsFollowTextWidth) {
    auto& title = Add<LegacyUICharacterCreateTitle>(1280, 72);
    title.CreateObjects(creator);
    for (const auto& [name, x] : {std::pair{"Age", 93.5f}, {"体型名", 131}}) {
        title.texts[0]->SetText(name);
        // Called after the text is set, because the decorations are placed by its width: the
        // longer text moves them from 93.5 to 131 on both sides.
        title.ResizeText();
        EXPECT_EQ(title.decorations[0]->GetRectTransform().GetAnchoredPosition().x, -x) << name;
        EXPECT_EQ(title.decorations[1]->GetRectTransform().GetAnchoredPosition().x, x) << name;
    }
}

TEST_F(CreationWidgets, ShowsHeightAndWeight) {
    const auto file = ResourceManager::Load("messages/ja/character_create.msg");
    // The message file is loaded in the background and must be ready before it is parsed.
    while (!file->IsReady())
        driver->Frames(1);
    Message message;
    ASSERT_TRUE(message.Load(file->GetResource().get()));
    auto& display = Add<LegacyUICharacterCreateBodyShape>(208, 80);
    display.CreateObjects(creator);
    display.SetMessage(message);
    struct Case {
        GenderType gender;
        int age, weight, height;
        const char *tall, *heavy;
    };
    // Each case has a different age, which is enough to tell in a failure message which one it
    // was.
    for (const Case& c : {Case{GenderType::Female, 0, 0, 0, "160.0", "55.0"},
                          {GenderType::Male, 50, 50, -50, "166.8", "80.8"},
                          {GenderType::Female, -100, -100, 100, "140.0", "18.0"},
                          {GenderType::Male, 20, 0, 0, "176.4", "66.6"}}) {
        display.SetBodyShape(c.gender, c.age, c.weight, c.height);
        // Child 3 shows the height and child 4 the weight. Only the beginning is compared, so the
        // text after the number doesn't matter.
        EXPECT_TRUE(GetShownText(display, 3).starts_with(c.tall)) << c.age;
        EXPECT_TRUE(GetShownText(display, 4).starts_with(c.heavy)) << c.age;
    }
}

} // namespace
} // namespace game
