/*
 * Tests recipes that need time in a player's slots: starting them, waiting, paying to finish
 * early, cancelling and collecting the product. The fixture sets up one recipe and one player, and
 * its helpers send requests as a client would and return the server's reply. Tests move the clock
 * themselves, by adding to seconds or setting now, and then ask for the slot again to see what the
 * server makes of the time.
 */
#include "data/master/item/MasterItemData.h"
#include "data/master/item/MasterRecipeData.h"
#include "net/message/item/ComposeMessages.h"
#include "net/message/item/InventoryMessages.h"
#include "net/message/item/RuneMessages.h"
#include "net/message/item/TradeMessages.h"
#include "net/message/social/ChatMessages.h"
#include "server/ServiceFixture.h"

namespace game {
namespace {

// Syntheses that take time, in the slots of one player.
class SynthesisRules : public ServiceFixture {
protected:
    enum Thing : std::int32_t { Plum = 1, Jam };
    static constexpr std::int32_t pot = 5, slot = 2, minutes = 45;

    SynthesisRules() {
        for (const std::int32_t id : {Plum, Jam}) {
            ItemData& item = world.tables.masterItemData->records.emplace_back();
            item.id = id;
            item.flags = static_cast<int>(ItemFlag::StackEnabled);
        }
        // One Plum becomes two Jam in 45 minutes, and a larger stack takes no longer: 3 at once
        // use 3 of the 20 Plum and give 6 Jam after the same 45 minutes.
        world.tables.masterRecipeData->records.push_back({{pot}, "", "", Jam, 2, minutes, {Plum}, {1}, 1});
        mira = &LogIn("mira");
        Give(*mira, Plum, 20);
        ChangeWallet(*mira, [](TradePacketParameter& wallet) {
            wallet.recipeIds = {pot};
            wallet.gem = 100;
        });
    }
    ComposeResponseCode Begin(std::int32_t place, std::int32_t count) {
        ComposeStartReq2 request;
        request.recipeId = pot;
        request.slotIndex = place;
        request.ComposeStartParam.emplace().stack = count;
        return Ask<ComposeStartEvent>(*mira, request).result;
    }
    ComposeSlotPacket GetSlot() { return Ask<ComposeListEvent>(*mira, ComposeListReq()).slots.at(slot); }
    // Asks what a trade would give or cost without carrying it out: the work can still be
    // collected or shortened afterwards.
    TradeEvent Show(TradeType type) {
        TradeReq request;
        request.tradeType = type;
        request.tradeId = slot;
        return Ask<TradeEvent>(*mira, request);
    }
    InventoryUpdateResponseCode Collect() {
        InventoryUpdateReq request;
        request.tradeType = TradeType::ComposeGet;
        request.tradeId = slot;
        return Ask<InventoryUpdateEvent>(*mira, request).responseCode;
    }

    // Must be set again after a new login, since LogIn returns the player to use from then on.
    server::Player* mira = nullptr;
};

TEST_F(SynthesisRules, GoOnWhileThePlayerIsAway) {
    EXPECT_EQ(Ask<RecipeListEvent>(*mira, RecipeListReq()).recipeIDs, std::vector{pot});
    EXPECT_EQ(Begin(slot, 3), ComposeResponseCode::Success);
    EXPECT_EQ(GetSlot().remainingTimeMinute, minutes);
    LogOut(*mira);
    // 45 less 10.5 minutes leaves 34.5, which is reported as 35, so minutes are rounded up. The 35
    // added later make 45.5, and the work is done.
    seconds += 10.5 * 60;
    mira = &LogIn("mira");
    const ComposeSlotPacket work = GetSlot();
    EXPECT_EQ(work.recipeId, pot);
    EXPECT_EQ(work.finishedItemId, Jam);
    EXPECT_EQ(work.remainingTimeMinute, 35);
    EXPECT_EQ(Collect(), InventoryUpdateResponseCode::NotFoundItemComposeId);
    const TradePacketParameter product = Show(TradeType::ComposeGet).tradeGet.value();
    EXPECT_EQ(product.itemDatas.at(0).itemId, Jam);
    EXPECT_EQ(product.itemDatas.at(0).itemStack, 6);
    seconds += 35 * 60;
    EXPECT_EQ(GetSlot().remainingTimeMinute, 0);
    EXPECT_EQ(Collect(), InventoryUpdateResponseCode::Success);
    EXPECT_EQ(GetSlot().recipeId, 0);
    EXPECT_EQ(Count(*mira), (Amounts{{Plum, 17}, {Jam, 6}}));
}

TEST_F(SynthesisRules, CostLessToFinishWhenLessTimeIsLeft) {
    Begin(slot, 1);
    seconds += 31 * 60;
    // The price shown beforehand must be the one that is charged, so it is kept and compared with
    // the loss and the wallet.
    const std::int32_t cost = Show(TradeType::ComposeShortening).tradeLose->gem;
    EXPECT_EQ(cost, 20); // for 14 minutes
    ComposeShorteningReq request;
    request.SlotIndex = slot;
    EXPECT_EQ(Ask<InventoryUpdateEvent>(*mira, request).inventoryLose.gem, cost);
    EXPECT_EQ(mira->Get(server::walletShelf).gem, 100 - cost);
    EXPECT_EQ(Collect(), InventoryUpdateResponseCode::Success);
}

TEST_F(SynthesisRules, AnnounceWhyTheyCannotEndNow) {
    Begin(slot, 20);
    Give(*mira, Jam);
    // Jam fills the only place in the bag, so the 20 Plum cannot come back on cancelling, and
    // without gems the work cannot be shortened. Both refusals must leave it running with its full
    // time.
    ChangeWallet(*mira, [](TradePacketParameter& wallet) { wallet.bagQuota = 1, wallet.gem = 0; });
    ComposeCancelReq cancel;
    cancel.slotIndex = slot;
    EXPECT_EQ(Ask<ComposeCancelEvent>(*mira, cancel).result, ComposeResponseCode::BagIsFull);
    EXPECT_EQ(Receive<AnnounceEvent>(*mira).size(), 1u);
    ComposeShorteningReq finish;
    finish.SlotIndex = slot;
    EXPECT_EQ(Ask<InventoryUpdateEvent>(*mira, finish).responseCode, InventoryUpdateResponseCode::NotEnoughGem);
    EXPECT_EQ(Receive<AnnounceEvent>(*mira).size(), 1u);
    EXPECT_EQ(GetSlot().remainingTimeMinute, minutes);
}

TEST_F(SynthesisRules, UseAllSlotsThatThePlayerHas) {
    for (const std::int32_t slots : {3, 4}) { // the player buys another one
        ChangeWallet(*mira, [=](TradePacketParameter& wallet) { wallet.composeQuota = slots; });
        EXPECT_EQ(Ask<ComposeListEvent>(*mira, ComposeListReq()).slotMax, slots);
        // Slots count from 0, so this one is just past the end. With 3 slots, slot 3 is refused
        // and 2 works; with 4, slot 3 works too.
        EXPECT_EQ(Begin(slots, 1), ComposeResponseCode::Failure);
        EXPECT_EQ(Begin(slots - 1, 1), ComposeResponseCode::Success);
    }
}

TEST_F(SynthesisRules, AreFinishedIfTheClockWasWrongAtTheStart) {
    const DateTime today = now;
    now = DateTime(2030, 1, 1);
    Begin(slot, 1);
    // The stored start no longer fits the clock. Such work must count as finished, or it could
    // block its slot for years.
    now = today;
    EXPECT_EQ(GetSlot().remainingTimeMinute, 0);
    EXPECT_EQ(Collect(), InventoryUpdateResponseCode::Success);
}

} // namespace
} // namespace game
