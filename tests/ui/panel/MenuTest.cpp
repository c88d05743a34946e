/*
 * Drives the menu widgets inside a running client and checks their state, layout and visible text.
 * A test adds a widget to the side menu layer, sets it up, lets `driver` run frames, then reads
 * getters or the transforms of the layer's children. Positions are virtual coordinates, so
 * `ToScreen` converts them before they serve as touch points or are compared with found text. Part
 * of the state changes only when a frame runs, which makes the frame counts between steps part of
 * what is checked.
 */
#include "engine/canvas/RawImage.h"
#include "engine/canvas/RectTransform.h"
#include "ui/panel/PanelFixture.h"
#include "ui/panel/SampleTextures.h"
#include "ui/panel/menu/UIAnimationImage.h"
#include "ui/panel/menu/UIFade.h"
#include "ui/panel/menu/UIGauge.h"
#include "ui/panel/menu/UIHintMarks.h"
#include "ui/panel/menu/UIImageNumber.h"
#include "ui/panel/menu/UIMenuBack.h"
#include "ui/panel/menu/UIMenuButton.h"
#include "ui/panel/menu/UIPageDot.h"
#include "ui/panel/menu/UIRepeatButton.h"
#include "ui/panel/menu/UIScrollBar.h"
#include "ui/panel/wrap/UIWrapImage.h"
#include "ui/panel/wrap/UIWrapText.h"

#include <algorithm>
#include <vector>

namespace game {
namespace {

class MenuElements : public PanelFixture {
protected:
    // The layer goes first to the constructor and the other arguments are taken by value. Setup on
    // the result happens after the manager has instantiated the widget; the gauge and number tests
    // set theirs up beforehand and so call `instantiateAndAdd` themselves.
    template <class T, class... Arguments>
    std::shared_ptr<T> Add(Arguments... arguments) {
        return UIGlobal::uiManager->instantiateAndAdd(std::make_shared<T>(GetLayer(), arguments...));
    }
    std::shared_ptr<UIMenuButton> AddMenuButton() {
        auto button = Add<UIMenuButton>();
        button->setBGType(UIMenuButton::NORMAL);
        button->setText("Buy");
        button->setSize(UIMenuButton::DEFAULT_BUTTON_WIDTH, UIMenuButton::DEFAULT_BUTTON_HEIGHT);
        button->setPosition(400, 300);
        driver->Frames(2);
        return button;
    }
    // Runs one frame with the finger down, so callers see the state of the first frame of the
    // touch. The finger stays down until `Release`.
    void Press(std::int32_t x, std::int32_t y) {
        driver->Press(ToScreen(x, y));
        driver->Frames(1);
    }
    void Release(std::int32_t x, std::int32_t y) {
        driver->Release(ToScreen(x, y));
        driver->Frames(1);
    }
};

TEST_F(MenuElements, ButtonColoursShowTheirState) {
    const auto button = AddMenuButton();
    const auto getColor = [&] { return button->getBackImage().getColor(); };
    EXPECT_EQ(getColor(), engine::Color::White());
    Press(400, 300);
    EXPECT_TRUE(button->getPushStartFlag());
    EXPECT_EQ(getColor(), UIGlobal::PUSHED_COLOR);
    // The start flag lasts for a single frame, although the finger is still down.
    driver->Frames(1);
    EXPECT_FALSE(button->getPushStartFlag());
    Release(400, 300);
    EXPECT_TRUE(button->getPushedFlag());
    // Disabling the button masks a push that was already registered: the normal getter turns false
    // at once, while the other one still reports it. The colour follows only after the next frame.
    button->setEnableControl(false);
    EXPECT_FALSE(button->getPushedFlag());
    EXPECT_TRUE(button->getPushedFlagIgnoreEnableControl());
    driver->Frames(1);
    EXPECT_EQ(getColor(), UIGlobal::DISABLED_COLOR);
    // With the colour change switched off, a disabled button keeps the colour of its background
    // type instead of `DISABLED_COLOR`.
    button->setChangeColorInUnableControl(false);
    button->setBGType(UIMenuButton::TARGET_PC);
    driver->Frames(1);
    EXPECT_EQ(getColor(), engine::Color(engine::Color32(190, 217, 253, 255)));
}

TEST_F(MenuElements, ButtonsShowCounts) {
    const auto button = AddMenuButton();
    // The text on the right doesn't exist until it is first set. After that the object stays, and
    // an empty string only suspends it.
    EXPECT_EQ(button->getRightText(), nullptr);
    button->setRightText("x5");
    ASSERT_TRUE(button->getRightText());
    EXPECT_EQ(button->getRightText()->getX(), 400 + 144 - 16);
    EXPECT_FALSE(button->getRightText()->getSuspendFlag());
    // Resuming the button must bring back a count that was visible before, but must not reveal one
    // that was hidden by an empty string, which the end of the test checks.
    button->setSuspendImmediately();
    button->resume();
    driver->Frames(1);
    EXPECT_FALSE(button->getRightText()->getSuspendFlag());
    button->setRightText("");
    driver->Frames(1);
    EXPECT_TRUE(button->getRightText()->getSuspendFlag());
    button->resume();
    EXPECT_TRUE(button->getRightText()->getSuspendFlag());
}

TEST_F(MenuElements, BackgroundsHaveATitle) {
    const auto back = Add<UIMenuBack>();
    back->setSize(400, 200);
    back->setEnableTitle(true);
    back->setTitleText("Shop");
    back->setPosition(640, 360);
    const std::optional<engine::Vector2> title = driver->FindText("Shop");
    ASSERT_TRUE(title);
    // The title belongs at virtual y 291, which is 69 above the centre of the background at 360.
    EXPECT_NEAR(title->y, ToScreen(640, 280 + 11).y, 2);
    back->setEnableTitle(false);
    EXPECT_FALSE(driver->FindText("Shop"));
}

TEST_F(MenuElements, ScrollBarsFollowTheFinger) {
    const auto bar = Add<UIScrollBar>();
    bar->setSize(8, 216);
    // 216 of 432 units are visible, so the level runs from 0 to 432 - 216 = 216, which makes 217
    // levels. The cursor covers half of the bar, 108 units.
    bar->setVisibleRange(216, 432);
    bar->setPosition(600, 300);
    EXPECT_EQ(bar->getVirticalLevelMax(), 217);
    driver->Frames(2);
    Press(600, 246); // the centre of the cursor, which is at the top
    // The bar spans y 192 to 408, so the cursor's centre can travel from 246 to 354. Dragging to
    // 300 covers 54 of these 108 units, hence 0.5 and level 108. The points 500 and 10 lie beyond
    // the bar and are clamped to its ends.
    for (const auto& [y, fraction, level] : {std::tuple{300, 0.5f, 108}, {500, 1.f, 216}, {10, 0.f, 0}}) {
        driver->Move(ToScreen(600, y));
        driver->Frames(1);
        EXPECT_TRUE(bar->getDraggingFlag());
        EXPECT_NEAR(bar->getCurrentValueVirticalFloat(), fraction, 0.02f);
        EXPECT_NEAR(bar->getCurrentValueVirtical(), level, 3);
    }
    Release(600, 10);
    driver->Frames(2);
    // The cursor is back at the top and covers y 192 to 300. A tap on the bar below it advances by
    // one level instead of jumping to the tapped place.
    driver->Tap(ToScreen(600, 400));
    EXPECT_EQ(bar->getCurrentValueVirtical(), 1);
}

TEST_F(MenuElements, RepeatButtonsRepeatWhileHeld) {
    const auto button = Add<UIRepeatButton>();
    button->GetCollider().setSize(40, 40);
    button->GetCollider().setPosition(200, 200);
    button->SetClickInterval(0.08f);
    button->SetRepeatStartInterval(0.6f);
    int clicks = 0;
    button->onClick = [&] { ++clicks; };
    driver->Frames(2);
    driver->Press(ToScreen(200, 200));
    // At 60 frames per second this is 0.3 s, less than the 0.6 s before repeating starts, so only
    // the initial click counts.
    driver->Frames(18);
    EXPECT_EQ(clicks, 1);
    // One second has now passed. The 0.4 s after the start of repeating hold five intervals of
    // 0.08 s, which gives six clicks with the first one.
    driver->Frames(42);
    EXPECT_NEAR(clicks, 6, 1);
    driver->Release(ToScreen(200, 200));
    // Half a second more would add about six clicks if the release didn't stop them.
    driver->Frames(30);
    EXPECT_LE(clicks, 7);
}

TEST_F(MenuElements, DotsRepresentPages) {
    const auto dots = Add<UIPageDot>(5);
    // Collects the x positions of the active children of canvas 11, where the dots are placed.
    // Other active objects on that canvas would be counted too, so the first check makes sure that
    // it starts empty.
    const auto getPlaces = [] {
        std::vector<float> places;
        const engine::RectTransform& layer = UICanvasManager::getCanvas(11).getTransform();
        for (int i = 0; i < layer.GetChildCount(); ++i)
            if (layer.GetChild(i).GetObject().IsActiveSelf())
                places.push_back(static_cast<engine::RectTransform&>(layer.GetChild(i)).GetAnchoredPosition().x);
        return places;
    };
    EXPECT_TRUE(getPlaces().empty());
    dots->SetPage(0, 3);
    dots->setPosition(640, 500);
    // The second argument of `SetPage` decides how many dots are active. Three dots, 30 apart,
    // start at -45.
    EXPECT_EQ(getPlaces(), (std::vector<float>{-45, -15, 15}));
    dots->SetPage(2, 2);
    EXPECT_EQ(getPlaces().size(), 2u);
    dots->setSuspendImmediately();
    EXPECT_TRUE(getPlaces().empty());
    // Only the two dots in use may return, not all five that were created.
    dots->resume();
    EXPECT_EQ(getPlaces().size(), 2u);
}

TEST_F(MenuElements, ScrollMarkersMoveRepeatedly) {
    const auto mark = Add<UIIconScrollMark>(UIIconScrollMark::DOWN);
    const engine::RectTransform& layer = GetLayer().getTransform();
    // The marker was added last, so its image is the last child of the layer.
    auto& image = static_cast<engine::RectTransform&>(layer.GetChild(layer.GetChildCount() - 1));
    float lowest = 0, before = 0;
    int returns = 0;
    for (int frame = 0; frame < 40; ++frame) {
        mark->setPosition(640, 360); // an unchanged position must not restart the animation
        driver->Frames(1);
        const float y = image.GetAnchoredPosition().y;
        // Counts the frames in which the image moves up. It sinks gradually to -16 and jumps back
        // in one frame, so each cycle adds one; a gradual way back would add several.
        returns += y > before;
        lowest = std::min(lowest, y);
        before = y;
    }
    EXPECT_NEAR(lowest, -16, 1);
    EXPECT_EQ(returns, 2);
}

TEST_F(MenuElements, FadesOutAndIn) {
    const auto fade = Add<UIFade>();
    driver->Frames(1);
    fade->FadeOut();
    driver->Frames(10);
    EXPECT_TRUE(fade->IsPlaying());
    driver->Frames(12);
    EXPECT_FALSE(fade->IsPlaying());
    // The screen stays covered after the animation has ended, until `FadeIn` has run.
    EXPECT_TRUE(fade->IsFade());
    fade->FadeIn();
    driver->Frames(22);
    EXPECT_FALSE(fade->IsFade());
    fade->ColorTo(10, {1, 1, 1, 0.5f});
    driver->Frames(5);
    fade->Finish();
    EXPECT_FALSE(fade->IsPlaying());
}

TEST_F(MenuElements, AnimationsShowTheirCellsInOrder) {
    const auto animation = Add<UIAnimationImage>();
    animation->getImage().setImage(
        SampleTextures::Make(256, 128, [](int, int) { return engine::Color32(255, 255, 255, 255); }));
    animation->setAnimationPatternMax(8);
    // Cells of 64 by 64 divide the 256 by 128 texture into four columns and two rows, the eight
    // patterns set above.
    animation->setAnimationPatternSimple(64, 64);
    animation->setAnimationTime(100);
    animation->setAnimationOneTimeOnlyFlag(true, true);
    animation->setPosition(300, 200);
    EXPECT_EQ(animation->getImage().getX(), 300);
    // 34 frames are about 567 ms, and at 100 ms per cell that is cell 5, counting from 0: second
    // column, second row. After 54 frames, or 900 ms, all eight cells have been shown and the
    // animation reserves its own destruction.
    driver->Frames(34);
    const auto* image = animation->getImage().getMainObj()->getGameObject().GetComponent<engine::RawImage>();
    EXPECT_EQ(image->GetUVRect(), (engine::Rect{0.25f, 0, 0.25f, 0.5f}));
    driver->Frames(20);
    EXPECT_EQ(animation->getMode(), UIBase::RESERVED_DESTROY);
}

TEST_F(MenuElements, GaugesFollowTheirValue) {
    const auto gauge = std::make_shared<UIGauge>(GetLayer());
    gauge->setSize(136, 24);
    gauge->setGaugeType(UIGauge::HP_ONHEAD);
    gauge->setPosition(640, 300);
    UIGlobal::uiManager->instantiateAndAdd(gauge);
    gauge->setPercentage(40);
    driver->Frames(1);
    // The front is 120 wide when full, so 40 % gives 48. It shrinks at once, while the damage part
    // starts near the full width and follows slowly.
    EXPECT_EQ(gauge->uiGaugeFront->getWidth(), 48);
    EXPECT_GT(gauge->uiGaugeTakenDamage->getWidth(), 110);
    driver->Frames(30);
    // The getter returns the animated value, here about halfway from 100 to 40.
    EXPECT_NEAR(gauge->getPercentage(), 70, 3);
    driver->Frames(40);
    EXPECT_EQ(gauge->uiGaugeTakenDamage->getWidth(), 48);
    EXPECT_EQ(gauge->uiGaugeBack->getX(), 640); // the gauge has returned to its position
    // The left edge of the gauge is at 640 - 68; the front starts 7 further in, and half its width
    // of 48 leads to its centre.
    EXPECT_EQ(gauge->uiGaugeFront->getX(), 640 + 7 + 24 - 68);
    gauge->setPercentageImmediately(5);
    EXPECT_EQ(gauge->uiGaugeFront->getWidth(), 6);
}

TEST_F(MenuElements, NumbersShowSignificantDigits) {
    const auto number = std::make_shared<UIImageNumber>(GetLayer());
    number->setDigitMax(3);
    number->setType(UIImageNumber::CHAIN);
    number->setDrawLeftSideZero(false, true);
    number->setMaxNumber(99);
    number->setPosition(640, 360);
    const engine::RectTransform& layer = GetLayer().getTransform();
    // Digits are added to the layer as children, so those from this index on belong to the numbers
    // created below.
    const int first = layer.GetChildCount();
    UIGlobal::uiManager->instantiateAndAdd(number);
    const auto getPlaces = [&] {
        std::vector<float> places; // positions of the digits, starting with the last one
        for (int i = first; i < layer.GetChildCount(); ++i)
            if (layer.GetChild(i).GetObject().IsActiveSelf())
                places.push_back(static_cast<engine::RectTransform&>(layer.GetChild(i)).GetAnchoredPosition().x);
        return places;
    };
    struct Case {
        std::int32_t number, kept;
        std::vector<float> places;
    };
    // Values are clamped to 99 in both directions, and zero still shows one digit. Digits are 40
    // apart and centred on the position, so two of them are at 20 and -20. A minus sign adds no
    // place.
    for (const Case& c :
         {Case{7, 7, {0}}, {0, 0, {0}}, {250, 99, {20, -20}}, {-250, -99, {20, -20}}, {10, 10, {20, -20}}}) {
        number->setNumber(c.number);
        EXPECT_EQ(number->getNumber(), c.kept);
        EXPECT_EQ(getPlaces(), c.places) << c.number;
    }
    number->setDrawLeftSideZero(true, false);
    EXPECT_EQ(getPlaces().size(), 3u);

    const auto damage = std::make_shared<UIImageNumber>(GetLayer());
    damage->setDigitMax(4);
    damage->setType(UIImageNumber::HP_DAMAGE_ON_ENEMY);
    damage->setPosition(700, 360);
    UIGlobal::uiManager->instantiateAndAdd(damage);
    // `getPlaces` now covers the digits of both numbers, and the last one belongs to `damage`: 700
    // - 640 = 60.
    EXPECT_EQ(getPlaces().back(), 60);
    EXPECT_EQ(number->getTotalSize(), 120);
}

} // namespace
} // namespace game
