/*
 * Checks how the server moves items and gold between a player's bag, wallet, warehouse and
 * dresser, and with which result it refuses. The fixture fills the item table with kinds that
 * differ in flags, limits and used places, and logs in Mira, whose shelves the tests edit
 * directly. Some tests use server::Exchange itself: it collects changes in its own bag and wallet,
 * Check judges them, and Finish also writes them back. The others send requests as a client does
 * and compare the shelves afterwards.
 */
#include "data/master/item/MasterItemData.h"
#include "data/master/quest/MasterQuestRewardData.h"
#include "net/message/item/DresserMessages.h"
#include "net/message/item/ItemStorageMessages.h"
#include "server/ServiceFixture.h"
#include "server/game/Characters.h"

#include <functional>
#include <tuple>

namespace game {
namespace {

// The rules of the bag, the wallet and the warehouse, which all services share.
class Bag : public ServiceFixture {
protected:
    using Result = InventoryUpdateResponseCode;

    enum Thing : std::int32_t { Apple = 1, Pear, Sword, Crown, Letter, Receipt, Feather, Heirloom };

    // The kinds differ by the rule they test. Swords and heirlooms don't stack, a letter may not
    // be stored, a receipt is a recipe, and a feather uses no place. Three crowns and one heirloom
    // are the most a player may own, while a maxStack of 0 sets no such limit.
    Bag() {
        for (const std::int32_t id : {Apple, Pear, Sword, Crown, Letter, Receipt, Feather, Heirloom}) {
            ItemData& item = world.tables.masterItemData->records.emplace_back();
            item.id = id;
            item.flags = (id == Sword || id == Heirloom ? 0 : static_cast<int>(ItemFlag::StackEnabled)) |
                         (id == Letter ? 0 : static_cast<int>(ItemFlag::WarehouseEnabled));
            item.itemCategory = id == Receipt ? ItemCategory::Recipe : ItemCategory::None;
            item.maxStack = id == Crown ? 3 : id == Heirloom ? 1 : 0;
            item.bagSlotConsumption = id != Feather;
        }
        mira = &LogIn("mira");
    }

    // Changes an item without asking the rules of the exchange. The change is made to a copy, so
    // it must be put back under the same ID.
    void Change(std::int64_t uniqueId, const std::function<void(ItemDataPacketParameter& item)>& change) const {
        ItemDataPacketParameter item = mira->Get(server::bagShelf, uniqueId);
        change(item);
        mira->Put(server::bagShelf, item, uniqueId);
    }
    // The item stays in the bag, and only the character's status refers to it. The character may
    // be the player or the partner.
    void Wear(std::int64_t uniqueId, std::int32_t characterId) const {
        PlayerStatusPacket status = mira->Get(server::statusShelf, characterId);
        status.equipItemUniqueIds[0] = uniqueId;
        mira->Put(server::statusShelf, status, characterId);
    }
    // Sets all places, not the free ones. The number may be lower than what is already used.
    void SetPlaces(std::int32_t bag, std::int32_t warehouse) const {
        ChangeWallet(*mira, [=](TradePacketParameter& wallet) {
            wallet.bagQuota = bag;
            wallet.itemStorageQuota = warehouse;
        });
    }

    server::Player* mira = nullptr;
};

// Runs each case in a new Exchange on the same bag and undoes it afterwards. A refused case must
// change nothing, so its expected gain is empty.
TEST_F(Bag, ChangesCompletelyOrNotAtAll) {
    // There is one sword for each way of being in use, so none is left that TakeAny could find.
    const std::int64_t apples = Give(*mira, Apple, 9990), locked = Give(*mira, Pear, 5), worn = Give(*mira, Sword),
                       partners = Give(*mira, Sword), reserve = Give(*mira, Sword), look = Give(*mira, Sword);
    Give(*mira, Crown);
    Change(locked, [](ItemDataPacketParameter& item) { item.Locked = true; });
    Wear(worn, mira->id);
    Wear(partners, mira->GetPartnerId());
    ChangeStatus(*mira, mira->id, [=](PlayerStatusPacket& status) {
        status.subEquipItemUniqueIds = {reserve};
        status.avatarEquipItemUniqueIds = {look};
    });
    // The apples, the pears, four swords and the crown use seven places. The cases about stacks
    // and swords depend on the single place that is left.
    SetPlaces(8, 0);
    // This piece brings its own ID, so the exchange gets a whole item instead of a kind and a
    // count.
    ItemDataPacketParameter heirloom;
    heirloom.itemUniqueId = 4711;
    heirloom.itemId = Heirloom;
    heirloom.itemStack = heirloom.buildup = 1;
    using Exchange = server::Exchange;
    const Amounts before = Count(*mira);
    // A stack holds up to 9999. The 9990 apples have room for 9 more, 10 also use the free place,
    // and 9 + 9999 + 1 would need a ninth one. Apples of level 2 can't join the stack, so even 9
    // of them use the free place.
    const struct {
        const char* what;
        std::function<void(Exchange&)> change;
        Result result;
        Amounts gained;
    } cases[] = {
        {"all gold", [](Exchange& e) { e.wallet.gold -= 1000; }, Result::Success, {}},
        {"more than all gold", [](Exchange& e) { e.wallet.gold -= 1001; }, Result::NotEnoughMoney, {}},
        {"nothing of a stack", [=](Exchange& e) { e.Take(apples, 0); }, Result::InvalidQuantity, {}},
        {"more than the stack", [=](Exchange& e) { e.Take(apples, 9991); }, Result::InvalidQuantity, {}},
        {"the whole stack", [=](Exchange& e) { e.Take(apples, 9990); }, Result::Success, {{Apple, -9990}}},
        {"locked things", [=](Exchange& e) { e.Take(locked); }, Result::ItemLocked, {}},
        {"a worn sword", [=](Exchange& e) { e.Take(worn); }, Result::ItemEquipped, {}},
        {"the partner's sword", [=](Exchange& e) { e.Take(partners); }, Result::ItemEquipped, {}},
        {"the second weapon", [=](Exchange& e) { e.Take(reserve); }, Result::ItemEquipped, {}},
        {"a sword that is only seen", [=](Exchange& e) { e.Take(look); }, Result::ItemEquipped, {}},
        {"any sword that isn't worn", [](Exchange& e) { e.TakeAny(Sword); }, Result::NotEnoughMaterial, {}},
        {"what the stack has room for", [](Exchange& e) { e.Give(Apple, 9); }, Result::Success, {{Apple, 9}}},
        {"a second stack", [](Exchange& e) { e.Give(Apple, 10); }, Result::Success, {{Apple, 10}}},
        {"a third stack", [](Exchange& e) { e.Give(Apple, 9 + 9999 + 1); }, Result::BagIsFull, {}},
        {"apples of another level", [](Exchange& e) { e.Give(Apple, 9, 2); }, Result::Success, {{Apple, 9}}},
        {"two swords", [](Exchange& e) { e.Give(Sword, 2); }, Result::BagIsFull, {}},
        {"a second sword for gold",
         [=](Exchange& e) {
             e.Give(Sword);
             e.wallet.gold -= 1001;
         },
         Result::NotEnoughMoney,
         {}},
        {"what needs no place", [](Exchange& e) { e.Give(Feather, 5); }, Result::Success, {{Feather, 5}}},
        {"as many crowns as possible", [](Exchange& e) { e.Give(Crown, 2); }, Result::Success, {{Crown, 2}}},
        {"an heirloom of another player", [=](Exchange& e) { e.Give(heirloom); }, Result::Success, {{Heirloom, 1}}},
        {"a second heirloom",
         [=](Exchange& e) {
             // Two heirlooms also need two places where only one is free. Both rules are broken,
             // and the limit of ownership is the one to report.
             e.Give(Heirloom);
             e.Give(heirloom);
         },
         Result::AcquisitionUpperLimit,
         {}},
        {"a crown too many", [](Exchange& e) { e.Give(Crown, 3); }, Result::AcquisitionUpperLimit, {}},
    };
    for (const auto& [what, change, result, gained] : cases) {
        const auto items = mira->GetAll(server::bagShelf);
        Exchange exchange(*mira);
        change(exchange);
        EXPECT_EQ(exchange.Finish(), result) << what;
        // A kind that has gone completely starts at 0 here, so taking the whole stack of apples
        // gives 0 - 9990 = -9990.
        Amounts changes = Count(*mira);
        for (const auto& [item, count] : before)
            changes[item] -= count;
        std::erase_if(changes, [](const auto& entry) { return entry.second == 0; });
        EXPECT_EQ(changes, gained) << what;
        // Writes back the items from before the case, with their IDs and states. Otherwise the
        // next case could find no apples or no free place.
        server::Keep(*mira, server::bagShelf, server::Compare(mira->GetAll(server::bagShelf), items));
        ChangeWallet(*mira, [](TradePacketParameter& wallet) { wallet.gold = 1000; });
    }
}

// Mining, fishing and the reward box ask for room before they give something.
TEST_F(Bag, HasRoomForWhatCanBeGiven) {
    // HasRoom is a forecast, and Give followed by Check shows whether it was right. The test only
    // demands that both agree, so it lists no expected values.
    Give(*mira, Apple, 9990);
    Give(*mira, Crown);
    // With one place the bag is already too full, and with two it is just full. The counts lie on
    // both sides of the limits: 9 apples fill the stack, 10 begin a second one, 10'008 = 9 + 9999
    // fill that too, and 10'009 need a third.
    for (const std::int32_t places : {1, 2, 3, 4}) // the stacks that are there use two
        for (const std::int32_t thing : {Apple, Pear, Sword, Crown, Feather})
            for (const std::int32_t count : {1, 2, 3, 9, 10, 10'008, 10'009})
                for (const std::int32_t level : {1, 2}) {
                    SetPlaces(places, 0);
                    // The exchange is never finished, so the bag stays the same. HasRoom must come
                    // before Give, which uses up the room.
                    server::Exchange exchange(*mira);
                    const bool hasRoom = exchange.HasRoom(thing, count, level);
                    exchange.Give(thing, count, level);
                    EXPECT_EQ(exchange.Check() == Result::Success, hasRoom)
                        << places << " places, " << count << " of " << thing << ", level " << level;
                }
}

// The pieces are created in the reverse order of their use, so taking them simply in the order of
// creation would fail.
TEST_F(Bag, GivesTheLeastValuablePiecesAsMaterials) {
    // The values are also indices into swords, so the loop below must create the pieces in this
    // order.
    enum Piece { Unlimited, Better, Reworked, Opened, Dyed, New, Locked, Worn, PartnersOwn };
    std::vector<std::int64_t> swords;
    for (std::int32_t i = Unlimited; i <= PartnersOwn; ++i)
        swords.push_back(Give(*mira, Sword));
    Change(swords[Better], [](ItemDataPacketParameter& item) { item.buildup = 3; });
    Change(swords[Unlimited], [](ItemDataPacketParameter& item) { item.LimitBreak = 1; });
    Change(swords[Reworked], [](ItemDataPacketParameter& item) { item.recycleAbilities.emplace_back().abilityId = 1; });
    Change(swords[Opened], [](ItemDataPacketParameter& item) { item.Slot.emplace(2).at(0).OpenFlg = true; });
    Change(swords[Dyed], [](ItemDataPacketParameter& item) { item.Custom.emplace_back(); });
    Change(swords[Locked], [](ItemDataPacketParameter& item) { item.Locked = true; });
    Wear(swords[Worn], mira->id);
    Wear(swords[PartnersOwn], mira->GetPartnerId());
    // A least level of 3 leaves only Better, which is otherwise the fifth to be taken. No sword
    // reaches level 4.
    const struct {
        std::int32_t count, leastLevel;
        std::vector<Piece> taken; // none if there are too few
    } cases[] = {
        {1, 0, {New}},
        {2, 0, {New, Dyed}},
        {3, 0, {New, Dyed, Opened}},
        {4, 0, {New, Dyed, Opened, Reworked}},
        {5, 0, {New, Dyed, Opened, Reworked, Better}},
        {6, 0, {New, Dyed, Opened, Reworked, Better, Unlimited}},
        {7, 0, {}},
        {1, 3, {Better}},
        {2, 3, {}},
        {1, 4, {}},
    };
    for (const auto& [count, leastLevel, taken] : cases) {
        server::Exchange exchange(*mira);
        EXPECT_EQ(exchange.CountFree(Sword), 6);
        exchange.TakeAny(Sword, count, leastLevel);
        EXPECT_EQ(exchange.Check(), taken.empty() ? Result::NotEnoughMaterial : Result::Success) << count;
        // The pieces leave only the exchange's own bag, so the next case finds all of them again.
        // Where too few are free, only the result is checked.
        std::vector<std::int64_t> ids;
        for (const Piece piece : taken)
            ids.push_back(swords[piece]);
        for (const std::int64_t id : ids)
            EXPECT_FALSE(exchange.bag.contains(id)) << count << " from level " << leastLevel;
    }
}

// A core that is set into two swords is in use twice, but can't be seen as such in the bag.
TEST_F(Bag, KeepsCoresAndWhatIsInUse) {
    for (ItemData& item : world.tables.masterItemData->records)
        if (item.id != Letter)
            item.flags |= static_cast<int>(ItemFlag::TradeEnabled);
    const std::int64_t cores = Give(*mira, Pear, 5), apples = Give(*mira, Apple, 2), letter = Give(*mira, Letter);
    std::vector<std::int64_t> swords;
    for (int i = 0; i < 5; ++i)
        swords.push_back(Give(*mira, Sword));
    // Both swords refer to the same stack by its ID. Two of its five cores are thus in use, though
    // its count is still 5.
    for (const int i : {0, 1})
        Change(swords[static_cast<std::size_t>(i)],
               [=](ItemDataPacketParameter& item) { item.Slot.emplace(1).at(0).JewelUID = cores; });
    Change(swords[2], [](ItemDataPacketParameter& item) { item.Locked = true; });
    Change(swords[3], [](ItemDataPacketParameter& item) { item.recycleAbilities.emplace_back().abilityId = 1; });
    const struct {
        const char* what;
        std::int64_t item;
        std::int32_t count;
        bool canGiveAway; // to another player
    } cases[] = {
        {"all apples", apples, 2, true},
        {"more than all", apples, 3, false},
        {"nothing", apples, 0, false},
        {"what belongs to the player", letter, 1, false},
        {"the cores that are free", cores, 3, true},
        {"one that isn't", cores, 4, false},
        {"a sword with a core", swords[0], 1, false},
        {"a locked sword", swords[2], 1, false},
        {"a reworked sword", swords[3], 1, false},
        {"a simple sword", swords[4], 1, true},
    };
    server::Exchange exchange(*mira);
    for (const auto& [what, item, count, canGiveAway] : cases)
        EXPECT_EQ(exchange.CanGiveAway(exchange.bag.at(item), count), canGiveAway) << what;
    EXPECT_EQ(exchange.CountFree(Pear), 3);
    // Taking has the same limit as giving away: 3 of 5 cores leave the two that are set into
    // swords, 4 don't.
    for (const std::int32_t taken : {3, 4}) {
        server::Exchange use(*mira);
        use.Take(cores, taken);
        EXPECT_EQ(use.Check(), taken == 3 ? Result::Success : Result::ItemEquipped) << taken;
    }
}

// The warehouse

class Warehouse : public Bag {
protected:
    using Moves = std::vector<ItemUniqueIdWithStackParameter>;

    static ItemUniqueIdWithStackParameter Make(std::int64_t uniqueId, std::int32_t count) {
        ItemUniqueIdWithStackParameter move;
        move.ItemUniqueId = uniqueId;
        move.Stack = count;
        return move;
    }
    // Sends both directions in one request, so that they are judged together. What goes into the
    // warehouse is in azuke, what returns to the bag in ireru.
    Result Move(const Moves& in, const Moves& out = {}) {
        ItemStorageMoveReq request;
        request.azuke = in;
        request.ireru = out;
        return Ask<InventoryUpdateEvent>(*mira, request).responseCode;
    }
    Amounts CountStored() const { return Count(*mira, server::storageShelf); }
};

TEST_F(Warehouse, KeepsWhatMayLeaveTheBag) {
    const std::int64_t apples = Give(*mira, Apple, 5), locked = Give(*mira, Pear, 5), sword = Give(*mira, Sword),
                       letter = Give(*mira, Letter), receipt = Give(*mira, Receipt);
    const std::int64_t toms = Give(LogIn("tom"), Apple);
    Change(locked, [](ItemDataPacketParameter& item) { item.Locked = true; });
    Wear(sword, mira->GetPartnerId());
    // The receipt is refused although its flag allows the warehouse. The request has to be judged
    // as a whole: each part of 3 apples would be possible, but 3 + 3 exceeds the 5 that are there.
    const struct {
        const char* what;
        Moves moves;
        Result result;
    } refused[] = {
        {"what must stay in the bag", {Make(letter, 1)}, Result::ForbiddenRemoveItem},
        {"what no bag shows", {Make(receipt, 1)}, Result::ForbiddenRemoveItem},
        {"one of them", {Make(apples, 1), Make(letter, 1)}, Result::ForbiddenRemoveItem},
        {"what is worn", {Make(sword, 1)}, Result::ItemEquipped},
        {"another player's", {Make(toms, 1)}, Result::NotFoundItem},
        {"more than there are", {Make(apples, 6)}, Result::InvalidQuantity},
        {"more than there are, in two parts", {Make(apples, 3), Make(apples, 3)}, Result::InvalidQuantity},
        {"nothing", {Make(apples, 0)}, Result::InvalidQuantity},
    };
    const Amounts before = Count(*mira);
    for (const auto& [what, moves, result] : refused) {
        EXPECT_EQ(Move(moves), result) << what;
        EXPECT_EQ(Count(*mira), before) << what;
        EXPECT_TRUE(CountStored().empty()) << what;
    }
    // A lock keeps an exchange from taking the pears, but it doesn't prevent this move. They go as
    // a whole and keep their ID, while the two apples are split off.
    EXPECT_EQ(Move({Make(apples, 2), Make(locked, 5)}), Result::Success);
    EXPECT_EQ(CountStored(), (Amounts{{Apple, 2}, {Pear, 5}}));
    EXPECT_TRUE(mira->Get(server::storageShelf, locked).Locked);
    EXPECT_EQ(mira->GetAll(server::storageShelf).count(apples), 0u); // the part has an ID of its own
}

// The level keeps stacks apart, but a lock doesn't. One locked pear joins two that aren't locked,
// and the resulting stack of 3 is locked.
TEST_F(Warehouse, JoinsOnlyWhatIsTheSame) {
    const std::int64_t apples = Give(*mira, Apple, 5), better = Give(*mira, Apple, 5), pears = Give(*mira, Pear, 5);
    Give(*mira, Pear, 2, server::storageShelf);
    Change(better, [](ItemDataPacketParameter& item) { item.buildup = 2; });
    Change(pears, [](ItemDataPacketParameter& item) { item.Locked = true; });
    EXPECT_EQ(Move({Make(apples, 5), Make(better, 5), Make(pears, 1)}), Result::Success);
    std::vector<std::tuple<std::int32_t, std::int32_t, std::int32_t, bool>>
        stored; // with the level, and whether locked
    for (const auto& [id, item] : mira->GetAll(server::storageShelf))
        stored.emplace_back(item.itemId, item.buildup, item.itemStack, item.Locked);
    std::ranges::sort(stored);
    EXPECT_EQ(stored, (decltype(stored){{Apple, 1, 5, false}, {Apple, 2, 5, false}, {Pear, 1, 3, true}}));
}

TEST_F(Warehouse, LosesNothingOfStacksThatAreFull) {
    const std::int64_t apples = Give(*mira, Apple, 9999);
    EXPECT_EQ(Move({Make(apples, 5)}), Result::Success);
    // After the first move 9994 apples were left. With 9998, only one of the five that return
    // fits, and four need a stack of their own.
    Change(apples, [](ItemDataPacketParameter& item) { item.itemStack = 9998; });
    EXPECT_EQ(Move({}, {Make(mira->GetAll(server::storageShelf).begin()->first, 5)}), Result::Success);
    EXPECT_EQ(Count(*mira), (Amounts{{Apple, 9998 + 5}}));
    EXPECT_EQ(mira->GetAll(server::bagShelf).size(), 2u);
}

TEST_F(Warehouse, TakesNoMoreThanItsPlaces) {
    const std::int64_t apples = Give(*mira, Apple, 5), pears = Give(*mira, Pear), feather = Give(*mira, Feather);
    const std::int64_t sword = Give(*mira, Sword, 1, server::storageShelf);
    // The apples and pears fill the bag, as the feather needs no place. The sword leaves one place
    // in the warehouse.
    SetPlaces(2, 2);
    EXPECT_EQ(Move({Make(apples, 1), Make(pears, 1)}), Result::StorageIsFull);
    EXPECT_EQ(Move({Make(apples, 1), Make(feather, 1)}), Result::Success); // a feather takes no place
    EXPECT_EQ(Move({Make(apples, 1)}), Result::Success);                   // on the stack that is there
    EXPECT_EQ(Move({}, {Make(sword, 1)}), Result::BagIsFull);
    // Both sides are full, so neither half would work alone. Places must be counted after the
    // whole swap.
    EXPECT_EQ(Move({Make(pears, 1)}, {Make(sword, 1)}), Result::Success);
    EXPECT_EQ(CountStored(), (Amounts{{Apple, 2}, {Pear, 1}, {Feather, 1}}));
}

TEST_F(Warehouse, KeepsSwordsWithoutTheirCores) {
    const std::int64_t cores = Give(*mira, Pear, 2), sword = Give(*mira, Sword);
    // One of the two cores is now in use, so they couldn't both leave the bag. Storing the sword
    // clears its reference to the core, which has been in the bag all the time.
    Change(sword, [=](ItemDataPacketParameter& item) { item.Slot.emplace(1).at(0).JewelUID = cores; });
    EXPECT_EQ(Move({Make(sword, 1)}), Result::Success);
    EXPECT_EQ(mira->Get(server::storageShelf, sword).Slot.value().at(0).JewelUID, 0);
    EXPECT_EQ(Move({Make(cores, 2)}), Result::Success); // nothing uses them any more
}

// It may hold more than its places, after rewards or a change of its size.
TEST_F(Warehouse, GivesBackWhatIsTooMuch) {
    const std::int64_t apples = Give(*mira, Apple, 5, server::storageShelf), pears = Give(*mira, Pear);
    Give(*mira, Sword, 1, server::storageShelf);
    Give(*mira, Crown, 1, server::storageShelf);
    // Three stacks now share one place. Nothing may be added, but taking out two of the five
    // apples must work, although three stacks still remain afterwards.
    SetPlaces(5, 1);
    EXPECT_EQ(Move({Make(pears, 1)}), Result::StorageIsFull);
    ItemStorageMoveReq request;
    request.ireru = {Make(apples, 2)};
    const auto taken = Ask<InventoryUpdateEvent>(*mira, request);
    EXPECT_EQ(taken.responseCode, Result::Success);
    EXPECT_EQ(taken.inventoryGet.itemDatas.at(0).itemStack, 2);
    EXPECT_EQ(taken.Storage.value().ItemChange.itemDatas.at(0).itemStack, 3);
}

// The dresser keeps looks, not equipment.
TEST_F(Bag, GivesLooksToTheDresserForGood) {
    // The IDs stay clear of those in Thing. Without the flag for stacks, each Give makes a
    // separate piece.
    enum Look : std::int32_t { Hat = 20, Earring, Stone };
    for (const std::int32_t id : {Hat, Earring, Stone}) {
        ItemData& item = world.tables.masterItemData->records.emplace_back();
        item.id = id;
        // Apart from its ID, only the category distinguishes an earring from a hat, and it allows
        // three instead of one.
        item.itemCategory = id == Earring ? ItemCategory::Accessory : ItemCategory::HeadAccessory;
        item.flags =
            static_cast<int>(ItemFlag::AvatarEnabled) | (id == Stone ? 0 : static_cast<int>(ItemFlag::DresserEnabled));
    }
    const auto keep = [this](std::int64_t item) {
        ItemDresserMoveReq request;
        request.itemUniqueIds = {item};
        return Ask<ItemDresserMoveEvent>(*mira, request).resultList.at(0).moveResult;
    };
    using enum ItemDresserMoveResult;
    const std::int64_t hat = Give(*mira, Hat), locked = Give(*mira, Hat), worn = Give(*mira, Hat);
    Change(locked, [](ItemDataPacketParameter& item) { item.Locked = true; });
    Wear(worn, mira->GetPartnerId());
    EXPECT_EQ(keep(locked), Failure);
    EXPECT_EQ(keep(worn), Equipped);
    EXPECT_EQ(keep(Give(*mira, Stone)), Failure);
    EXPECT_EQ(keep(hat), Success);
    EXPECT_EQ(keep(hat), NotFoundItem);
    EXPECT_EQ(keep(Give(*mira, Hat)), Registered);
    for (const ItemDresserMoveResult result : {Success, Success, Success, Registered}) // three can be worn at once
        EXPECT_EQ(keep(Give(*mira, Earring)), result);
    // The locked, the worn and the surplus hat are still there, as refused pieces stay in the bag.
    EXPECT_EQ(Count(*mira), (Amounts{{Hat, 3}, {Earring, 1}, {Stone, 1}}));
    EXPECT_EQ(Count(*mira, server::dresserShelf), (Amounts{{Hat, 1}, {Earring, 3}}));
}

} // namespace
} // namespace game
