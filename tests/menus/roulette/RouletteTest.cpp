#include "camera/CameraManager.h"
#include "engine/app/Application.h"
#include "engine/graphics/Camera.h"
#include "engine/net/RealtimePeer.h"
#include "field/Guest.h"
#include "field/MapManager.h"
#include "menus/PlayedMenu.h"
#include "menus/casino/roulette/RouletteUtility.h"
#include "net/message/activity/CasinoMessages.h"
#include "net/message/item/InventoryMessages.h"
#include "world/tables/Ids.h"

namespace game {
namespace {

constexpr std::string_view betTitle = "賭けてください！";

class Roulette : public PlayedMenu {
protected:
    Roulette() : PlayedMenu("roulette") {}

    void WalkWithMedals(std::int32_t medals) {
        Walk();
        ChangeRecord(server::walletShelf, 0, [&](TradePacketParameter& wallet) { wallet.casinoMedal = medals; });
        ComeBack();
        ASSERT_EQ(GetMedals(), medals);
    }
    std::int32_t GetMedals() const { return GetInventory().casinoMedal.money; }
    std::int32_t GetStoredMedals() const {
        return server::Store(services / "characters.db")
            .Get(server::walletShelf, main->field->fieldContext.saveData->GetPlayer().id)
            .casinoMedal;
    }

    void GoToCasino() {
        const auto isThere = [&] {
            return IsWalking() && main->field->fieldContext.mapManager->mapId == world::CasinoHall;
        };
        if (isThere())
            return;
        main->field->MapChangeForEvent(world::CasinoHall, {-5.6f, 0.02f, -2.5f}, 0);
        WaitFor(isThere);
        Pass();
    }
    void SitDown(std::string_view wish = "ルーレットで遊ぶ", std::string_view title = betTitle) {
        GoToCasino();
        Touch(world::Rosetta, wish);
        Tap(wish);
        WaitFor([&] { return IsShown(title); });
        Pass(40);
    }
    engine::Vector2 GetPlaceOf(BettingRule rule, std::int32_t index = 0) const { // where its chips lie, on the screen
        const engine::Vector3 point = CameraManager::GetCamera().WorldToScreenPoint(
            RouletteUtility::GetCenterPositionByBettingRuleAndIndex(rule, index) +
            RouletteUtility::GetOffsetByBettingRuleForBetChip(rule) + engine::Vector3{0, 0, 0.01f});
        return {point.x, point.y};
    }
    void Point(BettingRule rule, std::int32_t index, const std::string& picture) { // and thinks better of it
        driver->Press(GetPlaceOf(rule, index));
        Pass(20);
        Picture(picture);
        driver->Move({640, 60});
        Pass(5);
        driver->Release({640, 60});
        Pass(20);
    }
    void Bet(BettingRule rule, std::int32_t index = 0) {
        driver->Tap(GetPlaceOf(rule, index));
        Pass(30);
    }
    void BetOnEverything() {
        for (const BettingRule dozen : {BettingRule::DozenFirst, BettingRule::DozenSecond, BettingRule::DozenThird})
            Bet(dozen);
        Bet(BettingRule::Single, 0);
    }
    void LowerStake(int steps) {
        for (int i = 0; i < steps; ++i) {
            TapAt(1040, 650);
            Pass(10);
        }
    }
    void WaitForDraw(std::int32_t medals) {
        WaitFor([&] { return GetMedals() != medals; });
    }
    void WatchRound(const std::string& name) {
        Pass(90);
        Picture(name + "_start");
        Pass(60 * 3);
        Picture(name + "_wheel");
        for (int i = 0; i < 12; ++i) {
            Pass(60 * 2);
            Picture(name + "_" + std::to_string(i));
        }
    }
    void AwaitRound() {
        WaitFor([&] { return IsShown(betTitle); });
        Pass(40);
    }
    void Leave() {
        Tap("やめる");
        Picture("leave");
        Tap("はい");
        WaitFor([&] { return IsWalking(); });
    }
};

TEST_F(Roulette, IsWonAndLost) {
    WalkWithMedals(500);
    SitDown();
    Picture("table");
    LowerStake(3);
    Point(BettingRule::Red, 0, "red");
    Point(BettingRule::Corner, 11, "corner");
    for (int i = 0; i < 5; ++i)
        Bet(BettingRule::Single, 17);
    Bet(BettingRule::Red);
    Bet(BettingRule::Line, 3);
    Picture("bets");
    Tap("取消");
    BetOnEverything();
    WaitForDraw(500);
    EXPECT_TRUE(GetMedals() == 500 - 20 + 15 || GetMedals() == 500 - 20 + 180) << GetMedals();
    EXPECT_EQ(GetMedals(), GetStoredMedals());
    WatchRound("won");
    AwaitRound();
    Picture("next");

    std::int32_t medals = GetMedals();
    Bet(BettingRule::Single, 7);
    WaitForDraw(medals);
    WatchRound("lost");
    medals = GetMedals();
    AwaitRound();
    Bet(BettingRule::Single, 7);
    Leave();
    EXPECT_EQ(GetMedals(), medals);
    ComeBack();
    EXPECT_EQ(GetMedals(), medals);
}

} // namespace
} // namespace game
