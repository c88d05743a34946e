#include "menus/PlayedMenu.h"
#include "server/game/Missions.h"

namespace game {
namespace {

class LoginBonus : public PlayedMenu {
protected:
    LoginBonus() : PlayedMenu("login", true) {}

    void Forget(std::int32_t stamps) { // as if the last one were long ago
        ChangeRecord(server::stampCardShelf, 0, [=](server::StampCard& card) {
            card.day = 0;
            card.stamps = stamps;
        });
    }
    void CloseCard() {
        Pass(120);
        driver->Tap({640, 360});
        Wait([&] { return IsWalking(); });
    }
};

TEST_F(LoginBonus, GreetsOnceADay) {
    Enter(FieldState::LoginBonus);
    Pass(120);
    Picture("first");
    CloseCard();
    const std::int32_t gold = GetInventory().gold.money, gems = GetInventory().gem.money;
    EXPECT_GE(gold, 200);
    ComeBack();
    EXPECT_EQ(GetInventory().gold.money, gold);

    Forget(6);
    ComeBack(FieldState::LoginBonus);
    EXPECT_EQ(GetInventory().gem.money, gems + 20);
    Pass(120);
    Picture("last");
    CloseCard();
    Forget(7); // and a new card
    ComeBack(FieldState::LoginBonus);
    EXPECT_EQ(GetInventory().gold.money, gold + 200);
    CloseCard();
}

} // namespace
} // namespace game
