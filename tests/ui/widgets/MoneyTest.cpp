/*
 * Checks which currencies the money displays show, how the window slides in and out, and when the
 * gem button reacts. Both displays read one inventory, whose three amounts differ so that a text
 * found on screen identifies its currency. Positions are compared after fixed numbers of frames,
 * so the tests depend on the animation's length.
 */
#include "data/player/item/Inventory.h"
#include "ui/widgets/WidgetFixture.h"
#include "ui/widgets/window/LegacyUIMoneyWindow.h"
#include "ui/widgets/window/UIMoneyHeader.h"

namespace game {
namespace {

using engine::Vector2;

class Money : public WidgetFixture {
protected:
    Money() {
        inventory.gold.Set(1234567);
        inventory.gem.Set(80);
        inventory.likePoint.Set(9);
    }

    Inventory inventory;
};

TEST_F(Money, WindowSlidesInAndShowsItsCurrencies) {
    LegacyUIMoneyWindow window(GetLayer(), MoneyWindowType::Status, creator, inventory);
    EXPECT_TRUE(driver->FindText("1,234,567") && driver->FindText("80") && !driver->FindText("9"));
    EXPECT_EQ(window.GetPosition(), (Vector2{-190, -52}));
    window.StartOpenAnimation();
    // Opening starts 370 units to the right of the resting place.
    EXPECT_EQ(window.GetPosition(), (Vector2{180, -52}));
    driver->Frames(6);
    // After 6 frames a quarter of the way is left, x = -97.5, which fits a quadratic ease-out
    // halfway through 12 frames: 0.5 squared is 0.25.
    EXPECT_NEAR(window.GetPosition().x, -190 + 370 / 4.f, 0.1f);
    driver->Frames(7);
    EXPECT_EQ(window.GetPosition(), (Vector2{-190, -52}));
    window.StartCloseAnimation();
    driver->Frames(10);
    // The first window must be hidden by now, since it still exists when the shop check below
    // expects its gold text not to be found.
    EXPECT_FALSE(window.IsActive());
    const LegacyUIMoneyWindow shop(GetLayer(), MoneyWindowType::Shop, creator, inventory);
    EXPECT_TRUE(driver->FindText("9") && !driver->FindText("1,234,567"));
}

TEST_F(Money, GemButtonCanBeTapped) {
    UIMoneyHeader header(GetLayer().getTransform(), creator, inventory);
    const Vector2 plus = ToScreen(1280 - 124 + 84, 32), edge = ToScreen(1280 - 124 + 84 + 22, 32 + 22);
    driver->Frames(1);
    driver->Tap(plus);
    EXPECT_TRUE(header.GetPushedFlagGem());
    driver->Tap(edge); // the touch area is larger than the button
    EXPECT_TRUE(header.GetPushedFlagGem());
    header.SetEnableControl(false);
    // A control disabled on its own stays disabled even when the combined state is reported as
    // enabled.
    header.TotalizedEnableStatedChanged(true);
    driver->Tap(plus);
    EXPECT_FALSE(header.GetPushedFlagGem());

    driver->SetSafeInsets(0, 36, 72, 0);
    driver->Frames(2);
    // The header adapts to the insets through this call. The button moves 72 left and 36 down,
    // from (1240, 32) to (1168, 68), so the old spot no longer reacts.
    header.CalledChangedScreenSize();
    header.SetEnableControl(true);
    driver->Tap(plus);
    EXPECT_FALSE(header.GetPushedFlagGem());
    driver->Tap(ToScreen(1280 - 124 + 84 - 72, 32 + 36));
    EXPECT_TRUE(header.GetPushedFlagGem());
}

} // namespace
} // namespace game
