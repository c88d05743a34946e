#include "menus/MenuFixture.h"
#include "net/NetworkCommandBuffer.h"
#include "server/game/Missions.h"
#include "world/tables/Ids.h"

namespace game {
namespace {

class LoginBonus : public MenuFixture {
protected:
    LoginBonus() : MenuFixture("login", true) {}

    void Forget(std::int32_t stamps) { // resets the day of the last stamp, and sets the number of stamps
        ChangeRecord(server::stampCardShelf, 0, [=](server::StampCard& card) {
            card.day = 0;
            card.stamps = stamps;
        });
    }
    void CloseCard() {
        Pass(120);
        driver->Tap({1000, 600}); // a tap beside the card closes it
        Wait([&] { return IsWalking(); });
    }
};

TEST_F(LoginBonus, IsGivenOnceADay) {
    Enter(FieldState::LoginBonus);
    Pass(120);
    Picture("first");
    CloseCard();
    const std::int32_t gold = GetInventory().gold.money, gems = GetInventory().gem.money;
    EXPECT_EQ(gold, 1200);
    EXPECT_GE(Count(world::Salve), 10) << "what a new player begins with";
    // Simulates that the connection was lost before the card appeared.
    ChangeRecord(server::stampCardShelf, 0, [](server::StampCard& card) { card.isSeen = false; });
    ComeBack(FieldState::LoginBonus);
    CloseCard();
    EXPECT_EQ(GetInventory().gold.money, gold) << "It is only shown again.";
    ComeBack();
    main->field->fieldContext.sendBuffer->SendQuestRewardInventory(world::FirstLoginBonus,
                                                                   *main->field->fieldContext.gameConfigData);
    Pass();
    EXPECT_EQ(GetInventory().gold.money, gold) << "asking for it doesn't help";

    Forget(6);
    ComeBack(FieldState::LoginBonus);
    EXPECT_EQ(GetInventory().gem.money, gems + 20);
    Pass(120);
    Picture("last");
    CloseCard();
    Forget(7); // starts a new card
    ComeBack(FieldState::LoginBonus);
    EXPECT_EQ(GetInventory().gold.money, gold + 200);
    CloseCard();

    // If the bag has no free slot, the reward goes into the present box.
    Forget(5);
    ChangeRecord(server::walletShelf, 0, [](TradePacketParameter& wallet) { wallet.bagQuota = 0; });
    server::Store(services / "characters.db")
        .Remove(server::bagShelf, main->field->fieldContext.saveData->GetPlayer().id, Find(world::Whetstone)->uniqueId);
    ComeBack(FieldState::LoginBonus);
    EXPECT_EQ(Count(world::Whetstone), 0) << "They wait in the present box.";
    CloseCard();
    Wait([&] { return IsPartShown("BOX"); }); // the log says where the reward is
    Picture("full");
}

} // namespace
} // namespace game
