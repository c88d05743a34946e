#include "data/player/item/TemporaryRewardBox.h"
#include "field/hud/LegacyUIFieldIconMenu.h"
#include "field/hud/LegacyUITemporaryRewardBoxButton.h"
#include "net/message/item/DeliveryMessages.h"
#include "ui/widgets/WidgetFixture.h"

namespace game {
namespace {

class FieldIcons : public WidgetFixture {
protected:
    FieldIcons() { LoadForField(); }

    void Tap(std::int32_t x, std::int32_t y) {
        driver->Press(ToScreen(x, y));
        driver->Frames(2);
        driver->Release(ToScreen(x, y));
        driver->Frames(1);
    }

    engine::RectTransform& parent = GetLayer().getTransform();
    const FieldMessageResource& message = *GlobalData::messageResource;
};

TEST_F(FieldIcons, CountWhatWaits) {
    LegacyUIFieldIconMenu menu(parent, creator);
    menu.SetPosition(-200, -100);
    menu.SetPresentBoxCount(100, message);
    menu.SetFreeGachaCount(99, message);
    menu.UpdateAnimation();
    driver->Frames(2);
    EXPECT_TRUE(driver->FindText("99⁺"));
    EXPECT_TRUE(driver->FindText("99"));
    menu.SetPresentBoxCount(0, message);
    driver->Frames(2);
    EXPECT_FALSE(driver->FindText("99⁺") || driver->FindText("0"));

    const auto getPushed = [&] {
        return std::vector<bool>{menu.GetPushedFlagNotice(), menu.GetPushedFlagPresentBox(), menu.GetPushedFlagShop()};
    };
    Tap(1012, 100);
    EXPECT_EQ(getPushed(), (std::vector<bool>{true, false, false}));
    Tap(1080, 100);
    EXPECT_EQ(getPushed(), (std::vector<bool>{false, true, false}));
    Tap(1151, 100);
    EXPECT_EQ(getPushed(), (std::vector<bool>{false, false, true}));
    menu.SetActive(false);
    menu.SetActive(true);
    EXPECT_EQ(getPushed(), (std::vector<bool>{false, false, false}));
    menu.Destroy();
}

TEST_F(FieldIcons, OfferRewardsThatWait) {
    TemporaryRewardBox box;
    const auto fill = [&](std::int32_t count) {
        TemporaryRewardBoxParameter packet;
        packet.Operation = TemporaryRewardBoxOperationCode::GetNumber;
        packet.NumberParam.emplace().Number = count;
        box.FromPacket(packet);
    };
    LegacyUITemporaryRewardBoxButton button(parent, box, creator);
    button.SetPosition(-200, 200);
    button.SetActive(true);
    EXPECT_FALSE(button.IsActive());
    fill(100);
    button.UpdateBadge(message);
    button.SetActive(true);
    button.Update();
    driver->Frames(2);
    EXPECT_TRUE(driver->FindText("99⁺"));
    Tap(1080, 520);
    EXPECT_TRUE(button.GetPushedFlag());
    fill(99);
    button.UpdateBadge(message);
    driver->Frames(1);
    EXPECT_TRUE(driver->FindText("99"));
    EXPECT_FALSE(button.GetPushedFlag() || driver->FindText("99⁺"));
    button.Destroy();
}

} // namespace
} // namespace game
