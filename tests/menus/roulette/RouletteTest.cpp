#include "camera/CameraManager.h"
#include "engine/app/Application.h"
#include "engine/graphics/Camera.h"
#include "field/Guest.h"
#include "menus/PlayedMenu.h"
#include "menus/casino/roulette/RouletteUtility.h"
#include "net/message/activity/CasinoMessages.h"
#include "net/message/item/InventoryMessages.h"

namespace game {
namespace {

constexpr std::string_view betTitle = "賭けてください！", leaveCaption = "やめる";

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
    void SitDown(std::string_view title = betTitle) {
        main->field->sceneDirector.TransitionRouletteMode();
        AwaitRound(title);
    }
    void AwaitRound(std::string_view title = betTitle) {
        WaitFor([&] { return IsShown(title); });
        Pass(40);
    }
    engine::Vector2 GetPlaceOf(BettingRule rule, std::int32_t index) const { // where its chips lie, on the screen
        const engine::Vector3 point = CameraManager::GetCamera().WorldToScreenPoint(
            RouletteUtility::GetCenterPositionByBettingRuleAndIndex(rule, index) +
            RouletteUtility::GetOffsetByBettingRuleForBetChip(rule) + engine::Vector3{0, 0, 0.01f});
        return {point.x, point.y};
    }
    void Bet(BettingRule rule, std::int32_t index = 0) {
        driver->Tap(GetPlaceOf(rule, index));
        Pass(20);
    }
    void Leave() {
        Tap(leaveCaption);
        Tap("はい");
        WaitFor([&] { return IsWalking(); });
    }
};

TEST_F(Roulette, IsWonAndLost) {
    WalkWithMedals(100);
    SitDown();
    Picture("table");
    driver->Press(GetPlaceOf(BettingRule::Red, 0));
    Pass(20);
    Picture("red");
    driver->Release(GetPlaceOf(BettingRule::Red, 0));
    Pass(20);

    Bet(BettingRule::DozenFirst);
    Bet(BettingRule::DozenSecond);
    Picture("bets");
    Pass(60 * 28);
    Picture("no_more_bets");
    Pass(60 * 3);
    Picture("wheel");
    Pass(60 * 3);
    Picture("ball");
    Pass(60 * 10);
    Picture("result");
    AwaitRound();
    Picture("next");
    Leave();
}

} // namespace
} // namespace game
