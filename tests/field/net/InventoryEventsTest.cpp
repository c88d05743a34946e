/*
 * Applies inventory, wallet, quota and shop events to the player's data and compares the resulting
 * amounts and chat lines. An item list is given as gains, losses and changes, where a change
 * carries the new size of a stack rather than a difference, so the receiver has to compare it with
 * the bag before overwriting it. The trade type decides whether an update is logged. Most tests
 * apply several updates in a row, and later expectations build on the state that earlier ones left
 * behind.
 */
#include "battle/BattleMain.h"
#include "data/master/item/MasterItemData.h"
#include "data/master/social/MasterTrophyData.h"
#include "data/player/item/TradeData.h"
#include "field/housing/HousingManager.h"
#include "field/net/ReceiverFixture.h"
#include "net/command/RequestReceiver.h"
#include "net/message/SortIdMessages.h"
#include "net/message/battle/BattleMessages.h"
#include "net/message/item/InventoryMessages.h"
#include "net/message/shop/ShopMessages.h"
#include "net/message/shop/WebApiResponse.h"

#include <array>
#include <limits>
#include <map>
#include <utility>
#include <vector>

namespace game {
namespace {

ItemDataPacketParameter MakeItem(std::int64_t uniqueId, std::int32_t itemId, std::int32_t stack,
                                 std::int32_t buildup = 0) {
    ItemDataPacketParameter item;
    item.itemUniqueId = uniqueId;
    item.itemId = itemId;
    item.itemStack = stack;
    item.buildup = buildup;
    return item;
}

// Item 1 is a plain stackable herb and item 2 a sword that can be improved. The message texts
// stand for their own IDs, so an expected line such as "3012 herb 3" shows which message was
// chosen and with which values.
struct InventoryEvents : ReceiverTest {
    InventoryEvents() {
        auto& rows = masterDatas.masterItemData->records;
        rows.resize(2);
        rows[0].id = 1;
        rows[0].name = "herb";
        rows[1].id = 2;
        rows[1].name = "sword";
        rows[1].equipLevelupId = 4;
        messages.fieldMessage =
            MakeTexts({1071, 1682, 1683, 1701, 1702, 3012, 3013, 3014, 3015, 3016, 3017, 3018, 3042, 3058});
    }
};

TEST_F(InventoryEvents, InventoryChangesAreLogged) {
    // The sword has a buildup of 5, so its name is itself built from message 1071, which is why
    // two IDs appear in its line.
    receiver.UpdateInventory({MakeItem(10, 1, 3), MakeItem(11, 2, 1, 5)}, {}, {}, TradeType::None);
    EXPECT_EQ(TakeLines(ChatCategory::Item), (Lines{"3012 herb 3", "3012 1071 sword 5 1"}));
    // Stack 10 grows from 3 to 5, so the line reports 2 gained herbs. The bag has no stack 99, and
    // a change to an unknown stack is neither logged nor added.
    receiver.UpdateInventory({}, {}, {MakeItem(10, 1, 5), MakeItem(99, 1, 5)}, TradeType::None);
    EXPECT_EQ(TakeLines(ChatCategory::Item), Lines{"3012 herb 2"});
    // Here stack 10 shrinks from 5 to 4, so the change is logged as a loss of 1, after the sword
    // from the list of losses.
    receiver.UpdateInventory({}, {MakeItem(11, 2, 1)}, {MakeItem(10, 1, 4)}, TradeType::ItemPresent);
    EXPECT_EQ(TakeLines(ChatCategory::Item), (Lines{"3013 sword 1", "3013 herb 1"}));
    // Extra drops change the bag without a chat line, because they are logged separately after the
    // battle.
    receiver.UpdateInventory({}, {}, {MakeItem(10, 1, 1)}, TradeType::ExtraDrop);
    EXPECT_TRUE(TakeLines(ChatCategory::Item).empty());
    ASSERT_EQ(userData.inventory.bag.items.size(), 1u);
    EXPECT_EQ(userData.inventory.bag.items[0]->stack, 1);
}

// An item that changes to an unknown ID is replaced in the bag, not modified: a menu that still shows the old object
// looks up its ID in the master tables.
TEST_F(InventoryEvents, ItemWithUnknownNewIdIsReplacedNotModified) {
    receiver.UpdateInventory({MakeItem(10, 2, 1)}, {}, {}, TradeType::None);
    const auto shown = userData.inventory.bag.GetItemData(10);
    receiver.UpdateInventory({}, {}, {MakeItem(10, 2, 1, 5)}, TradeType::None);
    // The object that the menu holds sees the new buildup, so a change that keeps the item ID
    // modifies it in place.
    EXPECT_EQ(shown->buildup, 5);
    receiver.UpdateInventory({}, {}, {MakeItem(10, 99, 1)}, TradeType::None);
    // The old object still has ID 2 and finds its row, while the bag now holds a different object
    // with ID 99.
    EXPECT_TRUE(shown->GetItemData(masterDatas));
    EXPECT_EQ(userData.inventory.bag.GetItemData(10)->itemId, 99);
}

TEST_F(InventoryEvents, WalletsStayInRange) {
    constexpr std::int32_t most = std::numeric_limits<std::int32_t>::max();
    TradePacketParameter get, lose;
    get.gold = 100;
    lose.gold = 30;
    get.casinoMedal = 5;
    lose.casinoMedal = 20;
    userData.inventory.casinoMedal.money = 10;
    // Gold ends at 0 - 30 + 100 limited to the valid range only if the order allows it.
    receiver.UpdateWallet(get, lose, TradeType::None);
    EXPECT_EQ(userData.inventory.gold.money, 70);
    EXPECT_EQ(userData.inventory.casinoMedal.money, 5); // losses are applied first, and the result is never negative
    // The lines report the amounts that the server sent, so the loss reads 20 although the wallet
    // held only 10 medals.
    EXPECT_EQ(TakeLines(ChatCategory::Money), (Lines{"3015 100 ", "3016 30 ", "1702 20 ", "1701 5 "}));

    // Adding 100 to a balance that is 47 below the maximum would overflow, so the result must stop
    // at the maximum.
    userData.inventory.gem.money = most - 47;
    userData.inventory.gemSeparationFlag = true;
    get = {};
    get.gem = 100;
    receiver.UpdateWallet(get, {}, TradeType::GiveBackCost);
    EXPECT_EQ(userData.inventory.gem.money, most);
    EXPECT_FALSE(userData.inventory.gemSeparationFlag);
    // The balance already has this value, so there is no difference to log. The empty log also
    // covers the returned cost above.
    receiver.UpdateWalletGem(most);
    EXPECT_TRUE(TakeLines(ChatCategory::Money).empty());

    userData.inventory.likePoint.money = 15;
    // This call takes the new balance, not a difference: going from 15 to 10 is logged as a loss
    // of 5.
    receiver.UpdateWalletLikePoint(10);
    EXPECT_EQ(TakeLines(ChatCategory::None), Lines{"1683 5 "});
}

TEST_F(InventoryEvents, AsksForTheNextPartOfTheBag) {
    RequestReceiver server;
    context.sendBuffer = &server.requests;
    SortIdEvent event;
    event.OperationBinary = SortIdOperationCode::GetInventory;
    auto& part = event.ItemDividedTransParam.emplace();
    part.items = {MakeItem(1, 1, 1), MakeItem(2, 1, 1)};
    // Next means that more of the bag is to come, so the receiver must ask for the following part
    // and must not yet report the bag as complete.
    part.result = ItemDividedTransParameter::ItemDividedTransResult::Next;
    receiver.OnRecvSortIdEvent(event);
    const auto request = server.Take<SortIdReq>();
    ASSERT_TRUE(request.ItemDividedTransParam);
    EXPECT_EQ(request.ItemDividedTransParam->inventoryType, InventoryType::Bag);
    EXPECT_FALSE(field.recvInventoryBag);

    // The two parts overlap in item 2. Four entries therefore give three stacks, and the later
    // entry wins, with a stack of 5 instead of 1.
    part.items = {MakeItem(3, 1, 1), MakeItem(2, 1, 5)}; // the bag already contains the second
    part.result = ItemDividedTransParameter::ItemDividedTransResult::End;
    receiver.OnRecvSortIdEvent(event);
    EXPECT_TRUE(field.recvInventoryBag);
    EXPECT_EQ(userData.inventory.bag.items.size(), 3u);
    EXPECT_EQ(userData.inventory.bag.GetItemData(2)->stack, 5);
}

TEST_F(InventoryEvents, FailedUpdatesChangeNothing) {
    messages.fieldMessage = MakeTexts({3012, 3043, 3047});
    InventoryUpdateEvent event;
    event.inventoryGet.itemDatas = {MakeItem(1, 1, 2)};
    event.inventoryGet.bagQuota = 10;
    event.inventoryGet.itemStorageQuota = 5;
    // The event carries items and quotas, but with a failure code none of them may be applied. The
    // same event is sent again as a success below, so only the code makes the difference.
    event.responseCode = InventoryUpdateResponseCode::BagIsFull;
    receiver.OnRecvInventoryUpdateEvent(event);
    EXPECT_TRUE(userData.inventory.bag.IsEmpty());
    event.responseCode = InventoryUpdateResponseCode::Success;
    receiver.OnRecvInventoryUpdateEvent(event);
    EXPECT_EQ(userData.inventory.bag.maxNum, 10);
    EXPECT_EQ(userData.warehouse.capacity, 5);
    EXPECT_EQ(userData.warehouse.freeCapacity, 5);
    EXPECT_EQ(userData.inventory.bag.items.size(), 1u);

    BuyStoreEvent purchase;
    purchase.GetItems = {MakeItem(2, 1, 1)};
    for (const WebApiResponse result : {WebApiResponse::InvalidId, WebApiResponse::BagIsFull}) {
        purchase.Result = result;
        receiver.OnRecvBuyStoreEvent(purchase);
        EXPECT_EQ(userData.inventory.bag.items.size(), 1u);
    }
    // A partial success still delivers items, so unlike the two failures before it, this result
    // must add the purchase to the bag.
    purchase.Result = WebApiResponse::SucceedsPartially3;
    receiver.OnRecvBuyStoreEvent(purchase);
    EXPECT_EQ(userData.inventory.bag.items.size(), 2u);
}

TEST_F(InventoryEvents, CalculatesGainsAndLossesOfAnUpdate) {
    receiver.UpdateInventory({MakeItem(10, 1, 2), MakeItem(11, 1, 9)}, {}, {}, TradeType::ExtraDrop);
    InventoryUpdateEvent event;
    // The changes hold final stacks and take precedence over the gains. Stack 10 goes from 2 to 5,
    // a gain of 3 and not 6. Stack 12 is new and ends at 4, so all 4 are gained. Stack 13 is
    // gained and used up within one update, so it appears in neither result. Stack 11 falls from 9
    // to 5, a loss of 4.
    event.inventoryGet.itemDatas = {MakeItem(10, 1, 3), MakeItem(12, 2, 1), MakeItem(13, 1, 1)};
    event.inventoryChange.itemDatas = {MakeItem(10, 1, 5), MakeItem(11, 1, 5), MakeItem(12, 2, 4), MakeItem(13, 1, 0)};
    event.inventoryGet.gold = 30;
    // Currencies are netted: 30 gained and 100 lost give a loss of 70 and no gain. The equal gem
    // amounts cancel each other out.
    event.inventoryLose.gold = 100;
    event.inventoryGet.gem = event.inventoryLose.gem = 7;
    event.inventoryGet.likePoint = 4;
    event.inventoryGet.bagQuota = 5;
    TradeData gained, lost;
    receiver.CreateInventoryDiffTradeData(event, gained, lost);
    using Stacks = std::vector<std::pair<std::int64_t, std::int32_t>>;
    const auto getStacks = [](const TradeData& data) {
        Stacks stacks;
        for (const auto& item : data.items)
            stacks.emplace_back(item->uniqueId, item->stack);
        return stacks;
    };
    EXPECT_EQ(getStacks(gained), (Stacks{{12, 4}, {10, 3}}));
    EXPECT_EQ(getStacks(lost), (Stacks{{11, 4}}));
    EXPECT_EQ(gained.gold, 0);
    EXPECT_EQ(lost.gold, 70);
    EXPECT_EQ(gained.gem + lost.gem, 0);
    EXPECT_EQ(gained.likePoint, 4);
    EXPECT_EQ(gained.bagQuota, 5);
}

TEST_F(InventoryEvents, LogsBattleDropsAfterTheBattle) {
    field.sceneList.battle.Set(std::make_unique<BattleMain>(field.fieldContext));
    ActionFinishedEvent event;
    // Without a bag difference there is nothing to keep for the result of the battle, so
    // extraDropGet stays empty.
    receiver.UpdateInventoryForExtraDrop(event);
    EXPECT_FALSE(field.sceneList.battle->GetResult().extraDropGet);
    InventoryDiffPacketParameter& diff = event.RewardParam.BagDiff.emplace();
    diff.ItemGet.itemDatas = {MakeItem(10, 2, 1, 5)};
    diff.ItemGet.baseExp = 20;
    // The items enter the bag at once, but the log stays empty. The gains are kept in the battle's
    // result, from which LogForExtraDrop writes the lines later.
    receiver.UpdateInventoryForExtraDrop(event);
    EXPECT_EQ(userData.inventory.bag.items.size(), 1u);
    EXPECT_TRUE(saveData.chatLogMessages.records.empty());
    ASSERT_TRUE(field.sceneList.battle->GetResult().extraDropGet);
    receiver.LogForExtraDrop(*field.sceneList.battle->GetResult().extraDropGet);
    ASSERT_EQ(saveData.chatLogMessages.records.size(), 2u);
    EXPECT_EQ(saveData.chatLogMessages.records[0].msg, "3012 1071 sword 5 1");
    EXPECT_EQ(saveData.chatLogMessages.records[1].msg, "3042 20 ");
}

TEST_F(InventoryEvents, KeepsQuotasMissingInAResponse) {
    SortIdEvent event;
    event.OperationBinary = SortIdOperationCode::GetFreeAndPaidQuota;
    QuotaParameter& quota = event.FreeAndPaidQuotaParam.emplace().housingBlockAffiliation.emplace();
    quota.freeNum = 3000;
    quota.paidNum = 50;
    quota.paidLimitNum = 500;
    // This is a result other than Success, so the quota in the event is ignored and the free block
    // count keeps its initial 2000.
    event.Result = SortIdResult{1};
    receiver.OnRecvSortIdEvent(event);
    EXPECT_EQ(field.housingManager->GetFreeBlockCount(), 2000);
    event.Result = SortIdResult::Success;
    receiver.OnRecvSortIdEvent(event);
    EXPECT_EQ(field.housingManager->GetFreeBlockCount(), 3000);
    EXPECT_EQ(field.housingManager->GetPaidBlockCount(), 50);
    EXPECT_EQ(field.housingManager->GetPaidBlockLimit(), 500);
    // The response contains only the block quota. The furniture quota is absent, and must keep its
    // value rather than become zero.
    EXPECT_EQ(field.housingManager->GetFreeFurnitureCount(), 100);
}

TEST_F(InventoryEvents, UnlocksEachTrophyOnce) {
    auto& trophy = masterDatas.masterTrophyData->records.emplace_back();
    trophy.id = 7;
    trophy.name = "Hero";
    TradePacketParameter get;
    // ID 7 appears twice but is announced once, and ID 8 has no row in the trophy table, so it
    // adds no line.
    get.TrophyId = {7, 8, 7};
    receiver.UpdateTrophy(get, TradeType::None);
    EXPECT_EQ(TakeLines(ChatCategory::None), Lines{"3058 Hero "});
    EXPECT_TRUE(userData.usableTrophyData.IsUsable(7));
}

TEST_F(InventoryEvents, PurchasesEndWithTheAmountsThatTheServerSends) {
    Inventory& inventory = userData.inventory;
    // All four wallets start at 100, so an amount that was added instead of assigned would show up
    // as more than 100.
    for (Wallet* const wallet : {&inventory.gold, &inventory.gem, &inventory.kariGold, &inventory.likePoint})
        wallet->money = 100;
    BuyStoreEvent store;
    store.Result = WebApiResponse::Success;
    store.AfterGem = 1;
    receiver.OnRecvBuyStoreEvent(store);
    GachaAfterStatusEvent draw;
    draw.Gold = 2;
    receiver.OnRecvGachaAfterStatusEvent(draw);
    BuyThirdCurrencyShopEvent stones;
    stones.Result = InventoryUpdateResponseCode::Success;
    stones.AfterKariGold = 3;
    stones.AfterLikePoint = 4;
    receiver.OnRecvBuyThirdCurrencyShopEvent(stones);
    // Each wallet is given a different amount, so a value that lands in the wrong wallet is
    // noticed.
    EXPECT_EQ(
        (std::array{inventory.gem.money, inventory.gold.money, inventory.kariGold.money, inventory.likePoint.money}),
        (std::array{1, 2, 3, 4}));
}

TEST_F(InventoryEvents, NewPlacesGoWhereTheyBelong) {
    messages.fieldMessage = MakeTexts({3043, 3044, 3045, 3046, 3047});
    TradePacketParameter get;
    // The amounts 1 to 5 follow the order of the places in getPlaces, so place i must grow by i +
    // 1 and a mix-up of two places fails.
    get.bagQuota = 1;
    get.bondQuota = 2;
    get.bazarQuota = 3;
    get.composeQuota = 4;
    get.itemStorageQuota = 5;
    const auto getPlaces = [this] {
        return std::array{userData.inventory.bag.maxNum, userData.bondSlot, userData.marketExhibitQuota,
                          userData.composeSlotList.composeSlotNum, userData.warehouse.capacity};
    };
    // Only the growth is compared, because the places need not start at zero.
    const auto before = getPlaces();
    receiver.UpdateExtendItem(get, TradeType::None);
    const auto after = getPlaces();
    for (std::int32_t i = 0; i < std::ssize(after); ++i)
        EXPECT_EQ(after[i] - before[i], i + 1);

    SortIdEvent event;
    event.OperationBinary = SortIdOperationCode::GetFreeAndPaidQuota;
    event.Result = SortIdResult::Success;
    QuotaParameter& quota = event.FreeAndPaidQuotaParam.emplace().storageAffiliation.emplace();
    quota.freeNum = 60;
    quota.paidNum = 20;
    quota.paidLimitNum = 40;
    // Unlike the extension above, this response sets the quota: the capacity becomes 60 + 20 = 80,
    // without the 5 places added before. The limit of 40 applies to paid places and is not part of
    // the sum.
    receiver.OnRecvSortIdEvent(event);
    const ItemWarehouse& warehouse = userData.warehouse;
    EXPECT_EQ(
        (std::array{warehouse.capacity, warehouse.freeCapacity, warehouse.paidCapacity, warehouse.paidCapacityLimit}),
        (std::array{80, 60, 20, 40}));
}

TEST_F(InventoryEvents, ThingsMoveBetweenTheBagAndTheWarehouse) {
    // The map is ordered by unique ID, so the comparison does not depend on the order of the items
    // in their place.
    const auto getStacks = [](const ItemBag& place) {
        std::map<std::int64_t, std::int32_t> stacks;
        for (const auto& item : place.items)
            stacks[item->uniqueId] = item->stack;
        return stacks;
    };
    using Stacks = std::map<std::int64_t, std::int32_t>;
    // The stored items are in inventory.warehouse, whereas userData.warehouse, used in other
    // tests, holds the capacities.
    for (const auto& item : {MakeItem(1, 1, 5), MakeItem(2, 2, 1)})
        userData.inventory.warehouse.AddItem(item);
    InventoryUpdateEvent event;
    event.responseCode = InventoryUpdateResponseCode::Success;
    event.tradeType = TradeType::Storage;
    // The outer lists describe the bag and the nested Storage lists the warehouse. Sword 2 moves
    // over with its unique ID. Two of the five herbs move as the new stack 3, so stack 1 is left
    // with 3. Stack 4 arrives in the warehouse only.
    event.inventoryGet.itemDatas = {MakeItem(2, 2, 1), MakeItem(3, 1, 2)};
    InventoryDiffPacketParameter& storage = event.Storage.emplace();
    storage.ItemLose.itemDatas = {MakeItem(2, 2, 1)};
    storage.ItemChange.itemDatas = {MakeItem(1, 1, 3)};
    storage.ItemGet.itemDatas = {MakeItem(4, 1, 7)};
    receiver.OnRecvInventoryUpdateEvent(event);
    EXPECT_EQ(getStacks(userData.inventory.bag), (Stacks{{2, 1}, {3, 2}}));
    EXPECT_EQ(getStacks(userData.inventory.warehouse), (Stacks{{1, 3}, {4, 7}}));
}

} // namespace
} // namespace game
