/*
 * Checks the rules for using items: what is granted, what is refused, how much of a stack is left
 * and what is still there after another login. The fixture adds six items with one effect each to
 * the tables and logs in mira. The tests give her items, send the requests of a client and compare
 * both the answers and the stored shelves. Time stands still unless a test adds to seconds. After
 * LogInAgain, the events sent at the login show what was saved.
 */
#include "core/const/CommandEffectType.h"
#include "data/master/item/MasterItemBoxData.h"
#include "data/master/item/MasterItemData.h"
#include "data/master/map/MasterMapData.h"
#include "data/master/map/MasterMapPosData.h"
#include "data/master/quest/MasterQuestRewardData.h"
#include "data/master/social/MasterStampData.h"
#include "net/message/SortIdMessages.h"
#include "net/message/activity/CollectionMessages.h"
#include "net/message/activity/FieldBuffMessages.h"
#include "net/message/item/InventoryMessages.h"
#include "net/message/social/ChatMessages.h"
#include "server/ServiceFixture.h"
#include "server/game/ActivityWarps.h"
#include "server/game/Characters.h"
#include "world/tables/Ids.h"

#include <set>

namespace game {
namespace {

// What using an item does, and what remains of it after the next login.
class ItemRules : public ServiceFixture {
protected:
    using Result = InventoryUpdateResponseCode;

    enum Thing : std::int32_t { Book = 1, Parcel, LunchBox, Cocoa, StampSheet, WayStone };
    // Ids that link the tables: a parcel or lunch box names box 7, whose content is reward 8, and
    // that is one gold. The gold gained therefore equals the number of boxes opened.
    static constexpr std::int32_t taught = 31, box = 7, coin = 8, warmth = 3, stamp = 5;

    ItemRules() {
        // Each item can be used and stacked, and its first effect carries the value. Without a
        // third argument for the flags, no more than these two are set.
        const auto add = [this](Thing id, CommandEffectType effect, std::int32_t value, ItemFlag flag = {}) {
            ItemData& item = world.tables.masterItemData->records.emplace_back();
            item.id = id;
            item.flags = static_cast<int>(ItemFlag::UseEnabled) | static_cast<int>(ItemFlag::StackEnabled) |
                         static_cast<int>(flag);
            item.itemEffects[0] = {{}, effect, value, 0};
        };
        add(Book, CommandEffectType::LearnSkill, taught);
        add(Parcel, CommandEffectType::ItemBoxId, box);
        add(LunchBox, CommandEffectType::ItemBoxId, box, ItemFlag::Unlimited);
        add(Cocoa, CommandEffectType::BuffId, warmth);
        add(StampSheet, CommandEffectType::StampId, stamp);
        add(WayStone, CommandEffectType::Teleport, 0);
        world.tables.masterItemBoxData->records.push_back({{box}, 1, 1, coin});
        QuestRewardData& content = world.tables.masterQuestRewardData->records.emplace_back();
        content.id = coin;
        content.rewardGold = 1;
        mira = &LogIn("mira");
    }
    // Sends one request for the whole count and returns the server's answer. A refusal is a result
    // like any other here, so tests also check what became of the stack.
    Result Use(std::int64_t item, std::int32_t count = 1) {
        InventoryUpdateReq request;
        request.tradeType = TradeType::ItemUse;
        request.tradeNum = count;
        request.itemUniqueId = item;
        return Ask<InventoryUpdateEvent>(*mira, request).responseCode;
    }
    std::int32_t GetStack(std::int64_t item) const { return mira->Get(server::bagShelf, item).itemStack; }
    // The pointer is renewed because the login provides the player anew. References taken from
    // mira before this call must not be used after it.
    void LogInAgain() {
        LogOut(*mira);
        mira = &LogIn("mira");
    }

    server::Player* mira = nullptr;
};

// The first of three books is used up and two remain. The second use is refused, since the skill
// is known by then, and must not cost a book.
TEST_F(ItemRules, BooksTeachOnce) {
    const std::int64_t books = Give(*mira, Book, 3);
    EXPECT_EQ(Use(books), Result::Success);
    EXPECT_EQ(
        std::ranges::count(mira->Get(server::statusShelf, mira->id).haveSkills, taught, &HaveSkillPacket::skillId), 1);
    EXPECT_EQ(Use(books), Result::ForbiddenUseItem);
    EXPECT_EQ(GetStack(books), 2);
}

TEST_F(ItemRules, FiftyBoxesOpenAtOnce) {
    const std::int64_t parcels = Give(*mira, Parcel, 60), lunch = Give(*mira, LunchBox);
    // The rows build on each other: 60 parcels stay 60 after the refused 51, and the accepted 50
    // leave 10 for the remaining rows.
    const struct {
        std::int64_t item;
        std::int32_t count;
        Result result;
        std::int32_t gold, left; // the gold that is inside; the parcels that are left
    } cases[] = {{parcels, 51, Result::InvalidQuantity, 0, 60},
                 {parcels, 50, Result::Success, 50, 10},
                 {lunch, 1, Result::Success, 1, 10},
                 {lunch, 1, Result::Success, 1, 10}}; // never used up
    for (const auto& [item, count, result, gold, left] : cases) {
        // Taken anew for each row, so that the gold column means the gain of this one request and
        // not the total.
        const std::int32_t before = mira->Get(server::walletShelf).gold;
        EXPECT_EQ(Use(item, count), result) << count;
        EXPECT_EQ(mira->Get(server::walletShelf).gold - before, gold) << count;
        EXPECT_EQ(GetStack(parcels), left) << count;
        EXPECT_EQ(GetStack(lunch), 1) << count;
    }
}

TEST_F(ItemRules, EachCupWarmsForHalfAnHour) {
    constexpr std::int32_t halfHour = 30 * 60;
    // Two gifts make two stacks with their own ids, which allows one request to draw from both.
    const std::int64_t cups = Give(*mira, Cocoa, 5), lastCup = Give(*mira, Cocoa);
    const auto drink = [&](std::vector<std::pair<std::int64_t, std::int32_t>> used) {
        FieldBuffStartReq request;
        request.TargetItems.emplace();
        for (const auto& [item, count] : used) {
            request.TargetItems->emplace_back().ItemUniqueId = item;
            request.TargetItems->back().Stack = count;
        }
        return Ask<FieldBuffStartEvent>(*mira, request);
    };
    const FieldBuffStartEvent first = drink({{cups, 2}, {lastCup, 1}});
    // Two cups and one cup last 3 × 1800 = 5400 seconds. The first stack falls from 5 to 3 and is
    // reported as changed, while the other is empty and reported as lost.
    EXPECT_EQ(first.BuffStarted.at(0).RemainingTimeSec, 3 * halfHour);
    ASSERT_EQ(first.InventoryChanged.InventoryChange.size(), 1u);
    EXPECT_EQ(first.InventoryChanged.InventoryChange[0].itemStack, 3);
    ASSERT_EQ(first.InventoryChanged.InventoryLose.size(), 1u);
    EXPECT_EQ(first.InventoryChanged.InventoryLose[0].itemUniqueId, lastCup);
    seconds += halfHour;
    // After half an hour 3600 seconds are left, and another cup adds 1800 to them. The time is
    // extended, not started again, and comes to 5400 once more.
    EXPECT_EQ(drink({{cups, 1}}).BuffStarted.at(0).RemainingTimeSec, 3 * halfHour);
    LogInAgain();
    EXPECT_EQ(Receive<FieldBuffListEvent>(*mira).at(0).BuffList.at(0).RemainingTimeSec, 3 * halfHour);
    // Moves the clock exactly to the end of the buff. At that moment it has already expired, and
    // the login then sends no list at all.
    seconds += 3 * halfHour;
    LogInAgain();
    EXPECT_TRUE(Receive<FieldBuffListEvent>(*mira).empty());
}

TEST_F(ItemRules, LocksStayUntilTheyAreOpened) {
    const std::int64_t books = Give(*mira, Book), parcels = Give(*mira, Parcel), cups = Give(*mira, Cocoa);
    // Sends one request for the items and returns the ids that are locked in the bag afterwards,
    // including those the request did not mention.
    const auto lock = [&](const std::vector<std::int64_t>& items, bool isLocked) {
        ItemPropertyReq request;
        for (const std::int64_t item : items) {
            request.Items.emplace_back().ItemUniqueId = item;
            request.Items.back().Property = isLocked;
        }
        Ask(*mira, request);
        std::set<std::int64_t> locked;
        for (const auto& [id, item] : mira->GetAll(server::bagShelf))
            if (item.Locked)
                locked.insert(id);
        return locked;
    };
    EXPECT_EQ(lock({books, parcels}, true), (std::set{books, parcels}));
    // The cups were never locked, and unlocking them does no harm. The books are not in the
    // request and keep their lock.
    EXPECT_EQ(lock({cups, parcels}, false), (std::set{books}));
}

TEST_F(ItemRules, StampsAreSentByThoseWhoHaveThem) {
    world.tables.masterStampData->records.emplace_back().id = stamp;
    // Marks the stamp as one that a player must first obtain. The first call of isHeard depends on
    // it.
    world.tables.masterStampData->records.back().lockFlag = true;
    const server::Player& tom = LogIn("tom");
    // Mira sends the stamp as a chat line, and tom's events tell whether it was passed on.
    const auto isHeard = [&] {
        ChatReq line;
        line.message = "/stamp " + std::to_string(stamp);
        Ask(*mira, line);
        return !Receive<ChatEvent>(tom).empty();
    };
    EXPECT_FALSE(isHeard());
    const std::int64_t sheets = Give(*mira, StampSheet, 2);
    EXPECT_EQ(Use(sheets), Result::Success);
    // A second sheet for a stamp that she already has is refused, like the second book.
    EXPECT_EQ(Use(sheets), Result::ForbiddenUseItem);
    EXPECT_TRUE(isHeard());
    LogInAgain();
    EXPECT_EQ(Receive<CollectedStampEvent>(*mira).at(0).StampIdList, std::vector{stamp});
}

TEST_F(ItemRules, WayStonesLeadOutUnlessThePlayerIsOnTheWay) {
    constexpr std::int32_t door = 9;
    MapData& cave = world.tables.masterMapData->records.emplace_back();
    cave.id = world::Cave;
    // The way out is found in two steps: the cave names the position door, and door names the
    // meadow as its target.
    cave.warpMapPosId = door;
    world.tables.masterMapData->records.emplace_back().id = world::Meadow;
    // Puts the maps in order of their ids, whichever of the two is smaller. The reference cave may
    // stand for another map afterwards, so the cave is filled in before.
    std::ranges::sort(world.tables.masterMapData->records, {}, &MapData::id);
    MapPosData& end = world.tables.masterMapPosData->records.emplace_back();
    end.id = door;
    end.warpMapId = world::Meadow;
    const std::int64_t stones = Give(*mira, WayStone, 5);
    server::Place inside;
    inside.mapId = world::Cave;
    mira->SetPlace(inside);
    const auto getSaved = [&] { return mira->Get(server::placeShelf).mapId; };
    // The warp is complete only with EnterField. Without that call the stone would be tried on the
    // way and not in the activity.
    server::WarpToActivity(*mira, inside, {});
    mira->EnterField();
    Use(stones);
    EXPECT_EQ(getSaved(), world::Cave) << "in an activity with others";
    server::ReturnFromActivity(*mira);
    // Counted after the first attempt, whose cost is not checked here. The refusal during the warp
    // must leave this number as it is.
    const std::int32_t left = GetStack(stones);
    ASSERT_TRUE(mira->IsWarping());
    EXPECT_EQ(Use(stones), Result::ForbiddenUseItem);
    EXPECT_EQ(GetStack(stones), left);
    // Ends the way back. The same stone that was just refused now works and changes the saved map.
    mira->EnterField();
    EXPECT_EQ(Use(stones), Result::Success);
    EXPECT_EQ(getSaved(), world::Meadow);
}

// The client learns everything that the player owns at the login, and then asks for the items in parts.
TEST_F(ItemRules, EverythingIsListedAfterTheLogin) {
    std::set<std::int64_t> bag, stored;
    for (int i = 0; i < 120; ++i)
        bag.insert(Give(*mira, Parcel));
    for (int i = 0; i < 60; ++i)
        stored.insert(Give(*mira, Parcel, 1, server::storageShelf));
    // The amounts all differ, so that two fields exchanged in the event would be noticed.
    ChangeWallet(*mira, [](TradePacketParameter& wallet) {
        wallet.gold = 1;
        wallet.kariGold = 2;
        wallet.gem = 3;
        wallet.likePoint = 4;
        wallet.casinoMedal = 5;
        wallet.bagQuota = 200;
    });
    LogInAgain();
    const InventoryAllGetEvent wallet = Receive<InventoryAllGetEvent>(*mira).at(0);
    EXPECT_EQ(wallet.gold, 1);
    EXPECT_EQ(wallet.kariGold, 2);
    EXPECT_EQ(wallet.gem, 3);
    EXPECT_EQ(wallet.likePoint, 4);
    EXPECT_EQ(wallet.casinoMedal, 5);
    EXPECT_EQ(wallet.bag.bagMax, 200);
    for (int visit = 0; visit < 2; ++visit) // the client may ask for everything again
        for (const auto& [type, owned] : {std::pair{InventoryType::Bag, bag}, {InventoryType::Storage, stored}}) {
            SortIdReq request;
            request.OperationBinary = SortIdOperationCode::GetInventory;
            request.ItemDividedTransParam.emplace().inventoryType = type;
            // A multiset keeps duplicates, so an item that is listed in two parts makes the
            // comparison fail, just as a missing one does.
            std::multiset<std::int64_t> listed;
            // The same request is sent each time, so the server has to remember which part comes
            // next, separately for bag and storage, and to start again after the end. The limit of
            // ten stops the loop if the end never comes.
            for (int part = 0; part < 10; ++part) {
                const auto answer = Ask<SortIdEvent>(*mira, request).ItemDividedTransParam.value();
                for (const ItemDataPacketParameter& item : answer.items.value())
                    listed.insert(item.itemUniqueId);
                if (answer.result == ItemDividedTransParameter::ItemDividedTransResult::End)
                    break;
            }
            EXPECT_EQ(listed, std::multiset<std::int64_t>(owned.begin(), owned.end())) << visit;
        }
}

} // namespace
} // namespace game
