#include "character/runtime/CharacterManager.h"
#include "core/const/ConfigTypes.h"
#include "engine/net/RealtimePeer.h"
#include "field/Guest.h"
#include "menus/PlayedMenu.h"
#include "menus/market/MarketMenuMain.h"
#include "menus/market/MarketSearchLimiter.h"
#include "net/message/shop/BazarMessages.h"
#include "world/tables/Ids.h"

#include <string>

namespace game {
namespace {

class MarketMenu : public PlayedMenu {
protected:
    MarketMenu() : PlayedMenu("market") {}

    void OpenMenu() {
        main->field->sceneDirector.TransitionMarketMode(world::Tansy, 10001);
        WaitFor([&] { return IsShown("いらっしゃい！"); });
        Pass();
    }
    void TapButton(std::string_view name) { TapRow(name, 600); }
    std::int32_t GetGold() const { return GetInventory().gold.money; }
    void SetWallet(std::int32_t gold, std::int32_t room) {
        ChangeRecord(server::walletShelf, 0, [=](TradePacketParameter& wallet) {
            wallet.gold = gold;
            wallet.bagQuota = room;
        });
    }
    void TellAndGoOn(std::string_view text) {
        WaitFor([&] { return IsShown(text); });
        Tap("OK");
    }
};

// From Tansy to the thing in the bag, and what may be in the way.
TEST_F(MarketMenu, BuysWhatOthersSell) {
    Walk();
    const auto talk = [this](std::string_view answer) {
        main->field->TransitionActorMode(main->field->fieldContext.characterManager->GetActorById(world::Tansy));
        for (int i = 0; i < 200 && !IsShown(answer) && !IsWalking(); ++i) {
            for (const std::string_view text : {"OK", "決定"})
                if (IsShown(text))
                    driver->Tap(*driver->FindText(text));
            Pass(10);
        }
    };
    talk("ここまで"); // she welcomes newcomers
    WaitFor([&] { return IsWalking(); });
    EXPECT_EQ(Count(world::MarketTag), 3);
    talk("市を見る");
    Picture("tansy");
    Tap("市を見る");
    WaitFor([&] { return IsShown("店を\n出す"); });
    Pass();
    Picture("root");
    Tap("買う");
    Picture("categories");
    Tap("武器");
    Picture("weapons");
    Tap("短剣");
    Picture("names");
    driver->Tap({250, driver->FindText("短剣")->y - 40}); // tried on
    Pass(120);
    Picture("preview");
    driver->Tap({250, driver->FindText("短剣")->y - 40});
    Pass(60);
    driver->PressKey(engine::KeyCode::Escape); // to the kinds of weapons
    Pass();
    driver->PressKey(engine::KeyCode::Escape);
    Pass();

    Tap("道具");
    TapButton("きずぐすり");
    WaitFor([&] { return IsShown("見つかった品"); });
    Pass();
    Picture("offers");
    const std::int32_t salves = Count(world::Salve), gold = GetGold();
    const auto choose = [this](std::string_view price) {
        TapButton(price);
        Tap("買う");
    };
    SetWallet(100, 100);
    choose("のこり");
}

} // namespace
} // namespace game
