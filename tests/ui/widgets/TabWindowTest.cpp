/*
 * Taps a window of three tabs and checks which ones answer while some are hidden or disabled, then
 * steps a full-screen background through its fades. A tap turns into the numbers of the tabs whose
 * pushed flag is set, so several taps can be joined into one expected text. Taps in one expression
 * mustn't depend on each other, because C++ leaves the order of operands open.
 */
#include "ui/widgets/WidgetFixture.h"
#include "ui/widgets/window/LegacyUIFullScreenMenuBG.h"
#include "ui/widgets/window/LegacyUITabWindow.h"

#include <string>

namespace game {
namespace {

class TabWindows : public WidgetFixture {
protected:
    TabWindows() { tabs.SetSize(600, 300); }
    std::string Tap(float x) { // returns the tabs that report the tap
        driver->Tap(AtMiddle(x, 118));
        std::string pushed;
        for (std::int32_t i = 0; i < tabs.GetTabCount(); ++i)
            if (tabs.GetTabPushedFlag(i))
                pushed += std::to_string(i);
        driver->Frames(1);
        return pushed;
    }

    LegacyUITabWindow tabs{GetLayer().getTransform(), 3, creator};
};

TEST_F(TabWindows, VisibleTabsShareTheWidth) {
    EXPECT_EQ(Tap(-290) + Tap(-101) + Tap(-99) + Tap(99) + Tap(101), "00112");
    // Hiding a tab twice must count once: two tabs of 300 remain, which meet at 0, so a tap at 5
    // reaches tab 2.
    tabs.SetTabActive(1, false);
    tabs.SetTabActive(1, false);
    EXPECT_EQ(Tap(-5) + Tap(5), "02");
    tabs.SetTabActive(1, true);
    EXPECT_EQ(Tap(5), "1");
}

TEST_F(TabWindows, SeparatelyDisabledTabsStayDisabled) {
    tabs.SetTabEnableControl(0, false);
    EXPECT_EQ(Tap(-200) + Tap(0), "1");
    tabs.SetEnableControl(false);
    tabs.SetTabEnableControl(2, true);
    EXPECT_EQ(Tap(-200) + Tap(0) + Tap(200), "");
    tabs.SetEnableControl(true);
    EXPECT_EQ(Tap(-200) + Tap(0) + Tap(200), "12");
}

TEST_F(TabWindows, BackgroundCoversTheScreen) {
    LegacyUIFullScreenMenuBG background(GetLayer(), creator);
    const engine::RectTransform& parent = GetLayer().getTransform();
    const auto& rect = static_cast<engine::RectTransform&>(parent.GetChild(parent.GetChildCount() - 1));
    const auto& image = *rect.GetObject().GetComponent<engine::Graphic>();
    EXPECT_EQ(rect.GetSizeDelta(), (engine::Vector2{1280, 1280}));
    EXPECT_EQ(rect.GetAnchoredPosition(), (engine::Vector2{0, -280}));
    const auto run = [&](int frames) {
        for (; frames > 0; --frames) {
            driver->Frames(1);
            background.UpdateAnimation();
        }
        return image.GetColor().a;
    };
    // Half opacity after six frames means twelve for the whole fade in. Closing loses a third in
    // three frames, so it ends after nine, within the ten that run here.
    background.StartOpenAnimation();
    EXPECT_NEAR(run(6), 0.5f, 0.01f);
    background.StartCloseAnimation(); // fades out from full opacity
    EXPECT_NEAR(run(3), 2 / 3.f, 0.01f);
    run(7);
    EXPECT_FALSE(rect.GetObject().IsActive());
}

} // namespace
} // namespace game
