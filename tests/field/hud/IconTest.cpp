/*
 * Drives the icon menu, the reward button and the shop icon with simulated touches, then checks
 * the drawn texts, the sampled colours and the pushed flags. The fixture loads the field first;
 * the tests then build their widget on the shared parent and call Destroy on it at the end. Counts
 * reach the widgets through setters or a reward packet, and frames have to pass before the result
 * can be read from the screen. The shop icon also needs Update after the frames, because its slide
 * is advanced there.
 */
#include "data/player/item/TemporaryRewardBox.h"
#include "field/hud/LegacyUIFieldIconMenu.h"
#include "field/hud/LegacyUIShopIcon.h"
#include "field/hud/LegacyUITemporaryRewardBoxButton.h"
#include "net/message/item/DeliveryMessages.h"
#include "ui/widgets/WidgetFixture.h"

namespace game {
namespace {

class FieldIcons : public WidgetFixture {
protected:
    FieldIcons() { LoadForField(); }

    // The press is held for two frames and the release gets one, so a pushed flag can be read
    // right after the call.
    void Tap(std::int32_t x, std::int32_t y) {
        driver->Press(ToScreen(x, y));
        driver->Frames(2);
        driver->Release(ToScreen(x, y));
        driver->Frames(1);
    }

    engine::RectTransform& parent = GetLayer().getTransform();
    const FieldMessageResource& message = *GlobalData::messageResource;
};

TEST_F(FieldIcons, ShowNumberOfPresentsAndFreeDraws) {
    LegacyUIFieldIconMenu menu(parent, creator);
    menu.SetPosition(-200, -100);
    // 100 no longer fits the badge and becomes "99+", while 99 is still shown as it is.
    menu.SetPresentBoxCount(100, message);
    menu.SetFreeGachaCount(99, message);
    menu.UpdateAnimation();
    driver->Frames(2);
    EXPECT_TRUE(driver->FindText("99+"));
    EXPECT_TRUE(driver->FindText("99"));
    menu.SetPresentBoxCount(0, message);
    driver->Frames(2);
    EXPECT_FALSE(driver->FindText("99+") || driver->FindText("0"));

    const auto getPushed = [&] {
        return std::vector<bool>{menu.GetPushedFlagNotice(), menu.GetPushedFlagPresentBox(), menu.GetPushedFlagShop()};
    };
    // The x offset of -200 fits the middle icon at 1280 - 200 = 1080; its neighbours are about 70
    // units away.
    Tap(1012, 100);
    EXPECT_EQ(getPushed(), (std::vector<bool>{true, false, false}));
    Tap(1080, 100);
    EXPECT_EQ(getPushed(), (std::vector<bool>{false, true, false}));
    Tap(1151, 100);
    EXPECT_EQ(getPushed(), (std::vector<bool>{false, false, true}));
    // Switching the menu off and on must drop the shop push that is still pending from the last
    // tap.
    menu.SetActive(false);
    menu.SetActive(true);
    EXPECT_EQ(getPushed(), (std::vector<bool>{false, false, false}));
    menu.Destroy();
}

TEST_F(FieldIcons, RewardButtonAppearsWithWaitingRewards) {
    TemporaryRewardBox box;
    // NumberParam is optional, so emplace has to create it before Number can be set.
    const auto fill = [&](std::int32_t count) {
        TemporaryRewardBoxParameter packet;
        packet.Operation = TemporaryRewardBoxOperationCode::GetNumber;
        packet.NumberParam.emplace().Number = count;
        box.FromPacket(packet);
    };
    LegacyUITemporaryRewardBoxButton button(parent, box, creator);
    button.SetPosition(-200, 200);
    button.SetActive(true);
    // The box has no count yet, so the activation has no effect. It has to be repeated after fill.
    EXPECT_FALSE(button.IsActive());
    fill(100);
    button.UpdateBadge(message);
    button.SetActive(true);
    button.Update();
    driver->Frames(2);
    EXPECT_TRUE(driver->FindText("99+"));
    Tap(1080, 520);
    EXPECT_TRUE(button.GetPushedFlag());
    fill(99);
    button.UpdateBadge(message);
    driver->Frames(1);
    EXPECT_TRUE(driver->FindText("99"));
    EXPECT_FALSE(button.GetPushedFlag() || driver->FindText("99+"));
    button.Destroy();
}

TEST_F(FieldIcons, SlideTheShopInAndOut) {
    constexpr std::int32_t inset = 40;
    LegacyUIShopIcon icon(parent, creator);
    // Stops early when the icon deactivates itself. The extra frame at the end brings the last
    // state to the screen before colours are read.
    const auto update = [&](int frames) {
        for (int i = 0; i < frames && icon.IsActive(); ++i) {
            driver->Frames(1);
            icon.Update();
        }
        driver->Frames(1);
    };
    const auto isSeen = [](std::int32_t x) { return GetColor(x, 120).r > 60; };
    icon.SetOffset(inset);
    // Half the width plus the inset puts the left edge at x = 40 for a centred icon, so inset + 60
    // samples x = 100, well inside it.
    icon.SetPosition(icon.GetSize().x / 2 + inset, 92);
    icon.SetActive(false);
    icon.SetFreeGachaCount(100, message);
    EXPECT_FALSE(driver->FindText("99+"));

    icon.StartOpenAnimation();
    driver->Frames(1);
    EXPECT_FALSE(isSeen(inset + 60));
    update(30);
    EXPECT_TRUE(isSeen(inset + 60) && driver->FindText("99+"));
    Tap(inset + 110, 92);
    EXPECT_TRUE(icon.GetPushedFlag());
    Tap(inset - 10, 92); // the face image isn't part of the button
    EXPECT_FALSE(icon.GetPushedFlag());

    const std::uint8_t bright = GetColor(inset + 60, 120).r;
    icon.SetEnableControl(false);
    icon.TotalizedEnableStatedChanged(true);
    driver->Frames(1);
    // Disabled icons are dimmed: a red value of 180, for example, must fall below 120.
    EXPECT_LT(GetColor(inset + 60, 120).r, bright * 2 / 3);
    Tap(inset + 60, 92);
    EXPECT_FALSE(icon.GetPushedFlag());

    const std::uint8_t badge = GetColor(128, 60).g; // the badge is drawn over the face image
    icon.SetFreeGachaCount(0, message);
    driver->Frames(1);
    EXPECT_NE(GetColor(128, 60).g, badge);
    EXPECT_FALSE(driver->FindText("0"));
    icon.StartCloseAnimation();
    // Closing takes time. The icon stays active until the updates have finished the slide.
    EXPECT_TRUE(icon.IsActive());
    update(30);
    EXPECT_FALSE(icon.IsActive() || isSeen(inset + 60));
    icon.SetActive(true);
    driver->Frames(1);
    EXPECT_FALSE(driver->FindText("0"));
    icon.Destroy();
}

} // namespace
} // namespace game
