/*
 * Checks the basic UI elements (images, texts and buttons) and the optional functions that animate
 * images. Elements are created on the fixture's layer and handed to the UI manager, which
 * instantiates them. The tests then run frames, send touches to a fixed place, and read either the
 * element's own values or those of the engine objects behind it. The expected numbers depend on
 * the length of a frame, about a sixtieth of a second except where a test sets up its own driver.
 */
#include "engine/app/Time.h"
#include "engine/canvas/RawImage.h"
#include "engine/canvas/RectTransform.h"
#include "engine/input/InputEvent.h"
#include "engine/math/Matrix.h"
#include "ui/panel/PanelFixture.h"
#include "ui/panel/SampleTextures.h"
#include "ui/panel/UIOptFuncs.h"
#include "ui/panel/wrap/UIImageData.h"
#include "ui/panel/wrap/UIWrapButton.h"
#include "ui/panel/wrap/UIWrapImage.h"
#include "ui/panel/wrap/UIWrapText.h"

#include <algorithm>
#include <vector>

namespace game {
namespace {

class WrappedParts : public PanelFixture {
protected:
    template <class T>
    static std::shared_ptr<T> Add(std::shared_ptr<T> element) {
        return UIGlobal::uiManager->instantiateAndAdd(std::move(element));
    }
    static const engine::RawImage& GetImage(const UIWrapImageBase& element) {
        // The image component belongs to the element's main object, so the element must have been
        // added before.
        return *element.getMainObj()->getGameObject().GetComponent<engine::RawImage>();
    }
    std::shared_ptr<UIWrapButton> AddButton() {
        auto button = Add(std::make_shared<UIWrapButton>(GetLayer(), true));
        button->setSize(100, 40);
        // Tap and the presses in the tests aim at this point, so it must stay the same in all of
        // them.
        button->setPosition(400, 300);
        driver->Frames(2);
        return button;
    }
    void Tap() { driver->Tap(ToScreen(400, 300)); }
};

TEST_F(WrappedParts, ImagesKeepPropertiesSetBeforeCreation) {
    auto image = std::make_shared<UIWrapImage>(GetLayer(), UICanvas::NINE_PATCH);
    image->setUVPixel(0, 0, 24, 24);
    image->setColor({1, 0, 0, 1});
    image->setAlphaColor(0.5f);
    image->setRotation(0, 0, 90);
    image->setPosition(100, 200);
    // Keeps the image disabled until setImage provides a texture, although the element already
    // exists.
    image->setHideBeforeLoading(true);
    Add(image);
    EXPECT_GT(image->getWidth(), 0); // the template defines the size
    EXPECT_FALSE(GetImage(*image).IsEnabled());
    // The separate alpha value replaces the one in the colour, so 1 becomes 0.5.
    EXPECT_EQ(GetImage(*image).GetColor(), (engine::Color{1, 0, 0, 0.5f}));
    EXPECT_EQ(image->getMainObj()->getX(), 100);
    image->setImage(SampleTextures::Frame());
    EXPECT_TRUE(GetImage(*image).IsEnabled());
    // The frame texture is 48 pixels wide, so 24 pixels are 0.5. Pixel rows count from the top but
    // UV from the bottom, so the upper half starts at 1 - 24 / 48 = 0.5.
    EXPECT_EQ(GetImage(*image).GetUVRect(), (engine::Rect{0, 0.5f, 0.5f, 0.5f}));

    UIImageData data(SampleTextures::Frame());
    EXPECT_EQ(data.getWidth(), 48);
    image->setSize(7, 7);
    image->setImageFromImageData(data);
    // Image data without a pixel area leaves the size of the element alone. With an area of 20 x
    // 10, as set below, the element takes over that size.
    EXPECT_EQ(image->getWidth(), 7);
    data.setUVPixel(0, 0, 20, 10);
    image->setImageFromImageData(data);
    EXPECT_EQ(image->getHeight(), 10);
    // A draw width takes precedence over the 20 pixels of the area.
    data.drawWidth = 30;
    EXPECT_EQ(data.getWidth(), 30);
}

TEST_F(WrappedParts, TextsCountTheirLines) {
    const auto text = std::make_shared<UIWrapText>(GetLayer());
    // Successive line breaks count as one, so "a\n\nb" has 2 lines, while a break at the end
    // begins another line.
    for (const auto& [content, lines] : {std::pair{"", 1}, {"a\nb\nc", 3}, {"a\n\nb", 2}, {"a\n", 2}}) {
        text->setText(content);
        EXPECT_EQ(text->countReturn(), lines) << content;
    }
    text->setFontSize(32);
    text->setText("Brightmere");
    // There is no text object to measure before the element is added.
    EXPECT_EQ(text->getTextWidth(), 0);
    Add(text);
    EXPECT_GT(text->getTextWidth(), 100);
    EXPECT_EQ(text->getHeight(), 32);
}

TEST_F(WrappedParts, ButtonsDistinguishShortLongAndDoublePresses) {
    const auto button = AddButton();
    button->setEnableLongPush(true);
    driver->Press(ToScreen(400, 300));
    // A press becomes long somewhere between 12 and 24 frames, about 0.2 to 0.4 seconds.
    driver->Frames(12);
    EXPECT_FALSE(button->getLongPushingFlag());
    driver->Frames(12);
    EXPECT_TRUE(button->getLongPushingFlag());
    driver->Release(ToScreen(400, 300));
    driver->Frames(1);
    // Releasing after a long press must not count as a push as well.
    EXPECT_FALSE(button->getPushedFlag());

    Tap();
    EXPECT_TRUE(button->getPushedFlag());
    EXPECT_FALSE(button->getDoubleClick());
    driver->Frames(2);
    Tap();
    EXPECT_TRUE(button->getDoubleClick());
    // This pause is too long for a double click, so the next tap counts as a single one.
    driver->Frames(12);
    Tap();
    EXPECT_FALSE(button->getDoubleClick());
}

// Presses and releases may occur within a frame or several frames apart.
TEST_F(WrappedParts, ButtonsDistinguishPressesAtLowFrameRates) {
    const auto button = AddButton();
    button->setEnableLongPush(true);
    struct Told {
        int pushes = 0, doubles = 0, longs = 0;
        bool operator==(const Told&) const = default;
    };
    struct Case {
        const char* name;
        std::vector<double> changes; // seconds at which the finger presses and releases, alternately
        Told expected;
    };
    for (const float rate : {3.f, 5.f, 10.f, 60.f}) {
        // Drives the same engine with longer frames. At 3 frames a second, a whole double tap of
        // 0.18 seconds can fall into one frame.
        engine::Driver slow(*engine, 1 / rate);
        for (const Case& c : {Case{"tap", {0, 0.15}, {1, 0, 0}},
                              {"double tap", {0, 0.06, 0.12, 0.18}, {2, 1, 0}},
                              {"two taps", {0, 0.1, 0.3, 0.4}, {2, 0, 0}},
                              {"long press", {0, 1.1}, {0, 0, 1}}})
            for (double delay = 0; delay < 1 / rate; delay += 0.06) {
                // The delay shifts the touches within a frame in steps of 0.06 seconds. At 3
                // frames a second there are six runs, from 0 to 0.30, and at 60 just one.
                Told told;
                double last = engine::Time::GetRealSinceStart();
                const double begin = last + delay;
                // Runs for three seconds after the first touch. The longest case ends after 1.1,
                // so nothing carries over into the next run.
                for (std::size_t next = 0; last < begin + 3; last = engine::Time::GetRealSinceStart()) {
                    // Posts the changes that fall into the coming frame, each with its exact time,
                    // because the frame alone is too coarse to tell the cases apart. Even entries
                    // press and odd ones release.
                    for (; next < c.changes.size() && begin + c.changes[next] < last + 1 / rate; ++next)
                        engine::Input::Post(
                            {engine::TouchEvent{0, next % 2 ? engine::TouchPhase::Ended : engine::TouchPhase::Began,
                                                ToScreen(400, 300)},
                             begin + c.changes[next]});
                    slow.Skip(1);
                    told.pushes += button->getPushedFlag();
                    told.doubles += button->getDoubleClick();
                    // The flag can be set in many frames of one press, so the maximum is taken
                    // instead of the sum.
                    told.longs = std::max<int>(told.longs, button->getLongPushingFlag());
                }
                EXPECT_EQ(told, c.expected) << c.name << " after " << delay << " s at " << rate << " frames a second";
            }
    }
}

TEST_F(WrappedParts, ButtonsGrowWhilePressed) {
    const auto button = AddButton();
    button->setColliderBig(UIWrapButton::BIG);
    // The larger touch area adds 20 to both sides of the 100 x 40 button.
    EXPECT_EQ(button->getMainObj()->getSize(), (engine::Vector2{120, 60}));
    button->setEnteringScale(1.2f);
    driver->Press(ToScreen(400, 300));
    driver->Frames(2);
    EXPECT_NEAR(button->getMainObj()->GetScale().x, 1.2f, 0.001f);
    driver->Release(ToScreen(400, 300));
    // The button shrinks by a third of the extra 0.2 in each frame, about 0.0667. The second 1
    // shows that it stops there.
    for (const float scale : {1.1333f, 1.0667f, 1.f, 1.f}) {
        driver->Frames(1);
        EXPECT_NEAR(button->getMainObj()->GetScale().x, scale, 0.001f);
    }
    button->setDestroyImmediately();
    driver->Frames(1);
    EXPECT_FALSE(button->getPushedFlag()); // a destroyed button reports no press
    // Setters must do nothing on a destroyed button. There is no value to compare, but a crash
    // would fail the test.
    button->setSize(1, 1);
}

TEST_F(WrappedParts, ImagesCanBlinkAndExpire) {
    const auto image = Add(std::make_shared<UIWrapImage>(GetLayer()));
    auto blink = std::make_unique<UIOptFuncAlphaAnime>(*image);
    blink->setAlphaRange(0.2f, 1);
    image->addOptionalfunction(std::move(blink));
    auto life = std::make_unique<UIOptFuncAutoDestroy>(*image);
    // After three seconds, about 180 frames, the image is suspended and not destroyed. The checks
    // below come after 175 and 185 frames.
    life->setLifeTime(3, UIOptFuncAutoDestroy::SUSPEND);
    image->addOptionalfunction(std::move(life));
    driver->Frames(60);
    EXPECT_NEAR(image->getAlphaColor(), 1, 0.06f);
    driver->Frames(30);
    // Half a second after its peak the alpha is midway between the limits, (0.2 + 1) / 2 = 0.6.
    EXPECT_NEAR(image->getAlphaColor(), 0.6f, 0.06f);
    driver->Frames(85);
    EXPECT_FALSE(image->getSuspendFlag());
    driver->Frames(10);
    EXPECT_TRUE(image->getSuspendFlag());
}

TEST_F(WrappedParts, ImagesAccelerateAndBrake) {
    const auto image = Add(std::make_shared<UIWrapImage>(GetLayer()));
    image->setPosition(100, 100);
    auto function = std::make_unique<UIOptFuncMovableTimeBase>(*image);
    // The image takes over the function in the next line. The reference stays valid because only
    // the pointer moves, not the object.
    UIOptFuncMovableTimeBase& move = *function;
    image->addOptionalfunction(std::move(function));
    move.setMoveSpeedTimeBase(10);
    move.setDestinationPosition(200, 100);
    driver->Frames(5);
    // Five frames at a speed of 10 cover 50 of the 100 pixels.
    EXPECT_NEAR(image->getX(), 150, 1);
    // The function must continue from the new position and not from one it remembers, so it needs
    // five more frames to get to 150.
    image->setPosition(100, 100); // the owner moves the image meanwhile
    driver->Frames(5);
    EXPECT_NEAR(image->getX(), 150, 1);
    driver->Frames(6);
    EXPECT_EQ(image->getX(), 200);
    EXPECT_TRUE(move.getArrivedFlag());

    // Speeding up from 1 to 20 takes about 1 + 2 + ... + 20 = 210 pixels, and braking about as
    // many. Of the 1000 pixels, more than half remain for full speed, so the middle step is close
    // to 20.
    move.setMoveSpeedTimeBase(1);
    move.setAccelerationTimeBase(1);
    move.setMaxSpeed(20);
    move.setBrakeFlag(true);
    move.setDestinationPosition(1200, 100);
    std::vector<std::int32_t> steps;
    // The limit of 500 steps ends the loop if the image never arrives.
    for (std::int32_t before = image->getX(); !move.getArrivedFlag() && steps.size() < 500; before = image->getX()) {
        driver->Frames(1);
        steps.push_back(image->getX() - before);
    }
    EXPECT_TRUE(move.getArrivedFlag());
    EXPECT_NEAR(steps[steps.size() / 2], 20, 1);
    EXPECT_LT(steps[3], 8);
    EXPECT_LT(steps[steps.size() - 4], 12);
}

TEST_F(WrappedParts, ImagesShakeAroundTheirPosition) {
    const auto image = Add(std::make_shared<UIWrapImage>(GetLayer()));
    image->setPosition(100, 100);
    auto function = std::make_unique<UIOptFuncVibration>(*image);
    UIOptFuncVibration& shake = *function;
    image->addOptionalfunction(std::move(function));
    shake.setFixedVibrationFlag(true);
    shake.setFixedVibrationXY(5, 0);
    shake.startVibration(0.5f);
    driver->Frames(10);
    // Only the main object is displaced. The element keeps reporting its real position, so code
    // that reads it isn't disturbed by the shaking.
    EXPECT_EQ(image->getMainObj()->getX(), 105);
    EXPECT_EQ(image->getX(), 100);
    // The shaking lasts 0.5 seconds, about 30 frames, so it is over after 40 and the offset is
    // gone.
    driver->Frames(30);
    EXPECT_EQ(image->getMainObj()->getX(), 100);
}

} // namespace
} // namespace game
