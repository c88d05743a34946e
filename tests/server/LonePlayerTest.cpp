/*
 * Sends the requests of a single player and checks that the sample world lets her get everything
 * that the long test at the end asks for. The helpers add the time of each action to `seconds`,
 * which drives the server's clock, so plants grow, recipes finish and a new day brings new picks.
 * `Buy` calls `Earn`, which sells what `Dig` finds, and this can take several days. It also moves
 * the player, so nobody can count on her place after a purchase. The answers are ignored, and
 * success shows in the bag.
 */
#include "data/master/equip/MasterEquipCoreSlotData.h"
#include "data/master/item/MasterItemData.h"
#include "data/master/item/MasterRecipeData.h"
#include "data/master/map/MasterTreasureHuntMapData.h"
#include "data/master/quest/MasterQuestRewardData.h"
#include "data/master/ride/MasterRideCharacterData.h"
#include "data/player/item/EquipSlotUtil.h"
#include "data/player/item/UniqueItemData.h"
#include "engine/app/Paths.h"
#include "net/message/ConnectionMessages.h"
#include "net/message/activity/FieldServiceMessages.h"
#include "net/message/activity/RideMessages.h"
#include "net/message/item/ComposeMessages.h"
#include "net/message/item/InventoryMessages.h"
#include "net/message/item/RuneMessages.h"
#include "net/message/item/TradeMessages.h"
#include "net/message/shop/BazarMessages.h"
#include "net/message/social/PartnerMessages.h"
#include "server/ServiceFixture.h"
#include "server/game/Market.h"
#include "world/supply/Spots.h"
#include "world/tables/Ids.h"
#include "world/tables/Songs.h"

#include <algorithm>
#include <cmath>

namespace game {
namespace {

// Plays alone in the sample world, from the first bag on, without any help. Simulates the way to each place, and the
// time that everything takes.
class LonePlayer : public ServiceFixture {
protected:
    LonePlayer() : ServiceFixture(engine::Paths::GetData() + "/../world/assets") {
        // Reads `seconds` anew in each call, so adding to it is enough to move the server's clock.
        // It is set before the login, so the player's first day is already on this clock.
        world.machineTime = [this] {
            return DateTime(DateTime(2026, 5, 1).ticks + static_cast<std::int64_t>(seconds) * DateTime::TicksPerSecond);
        };
        player = &LogIn("mira");
    }

    // Hides the fixture's method to leave out the player, and drops the answer. A refused request
    // goes unnoticed here, so callers have to look at the bag.
    template <class Request>
    void Ask(const Request& request) {
        ServiceFixture::Ask(*player, request);
    }
    // The way from (0, -2) to (-4.9, 7) on one map is about 10.2 metres long and takes two
    // seconds. Between maps, each step from one map ID to the next takes 25 seconds, whatever the
    // positions are.
    void Go(std::int32_t map, float x, float z) {
        constexpr double speed = 5, betweenMaps = 25; // metres per second; seconds to the next map and to load it
        server::Place place = player->GetPlace();
        const engine::Vector3 from = place.position;
        seconds +=
            map == place.mapId ? std::hypot(x - from.x, z - from.z) / speed : betweenMaps * std::abs(map - place.mapId);
        place.mapId = map;
        place.position = engine::Vector3(x, 0.02f, z);
        // Leaves the old place and discards the objects announced so far. What arrives after
        // `EnterFieldReq` then belongs to this visit, which `Pick` relies on.
        player->LeaveField();
        player->SetPlace(place);
        Receive<FieldEntrantEvent>(*player);
        EnterFieldReq enter;
        enter.readyMapId = map;
        Ask(enter);
    }

    // The bag

    std::int32_t Count(std::int32_t item) const { return ServiceFixture::Count(*player)[item]; }
    std::int64_t Find(std::int32_t item) const {
        for (const auto& [id, each] : player->GetAll(server::bagShelf))
            if (each.itemId == item)
                return id;
        return 0;
    }
    std::int32_t GetGold() const { return player->Get(server::walletShelf).gold; }

    // Shops and people: takes the reward or the article that gives this item for the lowest price in gold.
    void Trade(std::int32_t reward, std::int32_t times = 1) {
        InventoryUpdateReq request;
        request.tradeType = TradeType::QuestReward;
        request.tradeId = reward;
        request.tradeNum = times;
        Ask(request);
        seconds += 5;
    }
    // Looks in two ranges of IDs for a row that gives this item alone and takes no other items, so
    // that gold is enough. Returns 0 if there is none.
    std::int32_t FindArticle(std::int32_t item) const {
        for (const QuestRewardData& row : world.tables.masterQuestRewardData->records)
            if (((row.id > 10'000 && row.id < 11'000) || (row.id > 69'000 && row.id < 69'100)) &&
                row.rewardItemIds == std::vector{item} && row.costItemIds.empty())
                return row.id;
        return 0;
    }
    // Takes the first row that gives nothing but this item, even if it costs other items. There
    // must be such a row.
    std::int32_t FindReward(std::int32_t item) const {
        const auto& rows = world.tables.masterQuestRewardData->records;
        return std::ranges::find(rows, std::vector{item}, &QuestRewardData::rewardItemIds)->id;
    }
    // `count` is the number to have, not the number to buy: with two in the bag, `Buy(item, 3)`
    // buys one.
    void Buy(std::int32_t item, std::int32_t count) {
        if (Count(item) >= count)
            return;
        const std::int32_t article = FindArticle(item), missing = count - Count(item);
        ASSERT_NE(article, 0) << item;
        // This comes before the way to the shop, since `Earn` may walk to the market and into the
        // cave.
        Earn(world.tables.masterQuestRewardData->GetById(article)->costGold * missing);
        Go(world::Village, 0, -2);
        Trade(article, missing);
        ASSERT_GE(Count(item), count) << item;
    }

    // Breaks rocks with picks, the free ones of the day first, and sells gems to the pedlar and on the market.
    void Dig() {
        Go(world::Cave, -4, 12);
        // Gives nothing if today's picks are already taken, so the count decides how to go on.
        Trade(57100);
        if (Count(world::CandyPick) == 0 && GetGold() >= 1000)
            Trade(57101);
        if (Count(world::CandyPick) == 0) { // waits for tomorrow's picks
            // Goes on to one minute after the next midnight, for example from 100,000 seconds, on
            // the second day, to 172,860. There was nothing to dig with this time, so callers
            // repeat `Dig` until they have enough.
            seconds = (std::floor(seconds / 86'400) + 1) * 86'400 + 60;
            return;
        }
        Go(world::Cave, 13.2f, -14);
        // Ends because each attempt uses up a pick.
        while (Count(world::CandyPick) > 0) {
            TryMiningReq dig;
            dig.CatchID = 2;
            dig.MiningToolUID = Find(world::CandyPick);
            Ask(dig);
            seconds += 6;
        }
    }
    void Earn(std::int32_t gold) {
        while (GetGold() < gold) {
            // The second number stays in the bag for the test: eight ores for the axe and two
            // crystals for the map. Of eleven ores, three are sold. If the test needs more of
            // them, these numbers have to grow as well, or `Earn` sells what `Dig` has just found.
            for (const auto& [item, kept] : {std::pair<std::int32_t, std::int32_t>{world::RoseQuartz, 0},
                                             {world::IronOre, 8},
                                             {world::BlueCrystal, 2},
                                             {world::SunOpal, 0},
                                             {world::StarFragment, 0}})
                if (GetGold() < gold && Count(item) > kept) {
                    Go(world::Village, -2.5f, -9.6f);
                    BazarTradeInReq sell;
                    sell.tradeItems.emplace(1);
                    sell.tradeItems->front().ItemUniqueId = Find(item);
                    sell.tradeItems->front().Stack = Count(item) - kept;
                    Ask(sell);
                    Ask(BazarTradeInFixReq());
                    seconds += 10;
                }
            // One piece of amber is kept for the map, too. This trades once and then starts over
            // with the gems, and only digs if there is nothing left to sell.
            if (GetGold() < gold && Count(world::Amber) > 1) {
                Go(world::Village, -4.9f, 7);
                Trade(69'011);
            } else if (GetGold() < gold) {
                Dig();
            }
            // Without this limit, a world in which nothing can be sold would keep the loop running
            // forever.
            ASSERT_LT(seconds, 100 * 86'400.) << "earns nothing";
        }
    }

    void Pick(std::int32_t item) { // waits until the plant has grown again
        const world::Spot& spot = *std::ranges::find(world::spots, item, &world::Spot::item);
        Go(spot.mapId, spot.x, spot.z);
        // Entering the map has announced its objects. While the plant is still growing, none of
        // them matches, so the visit takes nothing but time and the caller has to come again.
        for (const FieldEntrantEvent& plant : Receive<FieldEntrantEvent>(*player))
            if (plant.objectType == ObjectType::Harvest && std::abs(plant.position.x - spot.x) < 0.1f) {
                InventoryUpdateReq take;
                take.tradeType = TradeType::Harvest;
                take.tradeId = plant.objectId;
                Ask(take);
            }
        seconds += 60;
    }

    void Make(std::int32_t item) {
        const RecipeData* const recipe =
            FindRow(world.tables.masterRecipeData->records, &RecipeData::finishedItemId, item);
        ASSERT_TRUE(recipe);
        const std::int32_t before = Count(item);
        ComposeStartReq start;
        start.recipeId = recipe->id;
        Ask(start);
        seconds += 5;
        // A recipe that takes time needs a second request to collect the item: one of three
        // minutes takes 5 + 180 seconds. The others put it into the bag at once.
        if (recipe->timeMinute > 0) {
            seconds += 60 * recipe->timeMinute;
            InventoryUpdateReq take;
            take.tradeType = TradeType::ComposeGet;
            Ask(take);
        }
        EXPECT_GT(Count(item), before) << item;
    }

    // Opens the first closed slot that this tool fits.
    void OpenSlot(std::int32_t item, std::int32_t tool) {
        Buy(tool, 1);
        // Comes after the purchase of the tool, which would otherwise spend the gold meant for the
        // slot.
        Earn(world.tables.masterEquipSlotExpandToolData->GetById(tool)->gold);
        // Reads the item from the bag again, because the request changes the stored one and not
        // `piece`.
        const auto isOpen = [&](std::size_t slot) {
            return player->Get(server::bagShelf, Find(item)).Slot->at(slot).OpenFlg;
        };
        OpenJewelAttachmentReq open;
        open.EquipUID = Find(item);
        open.ToolUID = Find(tool);
        // The choice of the slot is left to the game's own helper, which needs the item in its
        // unpacked form. A negative number means that the tool fits no slot.
        UniqueItemData piece;
        piece.FromPacket(player->Get(server::bagShelf, open.EquipUID));
        open.TargetSlotNum = EquipSlotUtil::GetSlotExpandIndex(
            piece, *world.tables.masterEquipSlotExpandToolData->GetById(tool), world.tables);
        ASSERT_GE(open.TargetSlotNum, 0) << item;
        Ask(open);
        EXPECT_TRUE(isOpen(static_cast<std::size_t>(open.TargetSlotNum))) << item;
    }

    server::Player* player = nullptr;
};

TEST_F(LonePlayer, CanObtainEverything) {
    Go(world::Village, 0, -2);
    for (const std::int32_t item : {world::Carrot, world::Cheese, world::Pumpkin, world::Egg, world::SpringWater})
        Buy(item, 2);
    for (const std::int32_t dish : {world::CarrotSoup, world::CheeseToast, world::PumpkinPudding})
        Make(dish);

    Buy(world::HoneyBread, 5);
    Go(world::Village, -4.9f, 7);
    Trade(FindReward(world::StarryPostcard)); // the pedlar takes bread for it
    PartnerBuildUpReq grow;
    for (const std::int32_t treat :
         {world::MorningPorridge, world::CrunchyCarrot, world::KnittedScarf, world::StarryPostcard, world::SleepyTea}) {
        // Does nothing for the postcard, which the pedlar has just handed over.
        Buy(treat, 1);
        PartnerBuildUpCostParameter& cost = grow.costItems.emplace_back();
        cost.ItemUId = Find(treat);
        cost.Stack = 1;
        const std::int32_t before = Count(treat);
        Ask(grow);
        EXPECT_EQ(Count(treat), before - 1);
        // The next request must offer its own treat alone. `cost` refers into this list, so it
        // can't be used after this.
        grow.costItems.clear();
    }
    Buy(world::MatchingBracelet, 1);
    Ask(PartnerBuildUpLimitBreakReq());
    EXPECT_EQ(Count(world::MatchingBracelet), 0);

    const auto ride = [this](CharacterRideOperationCode what, std::int32_t look = 0) {
        CharacterRideReq request;
        request.Operation = what;
        request.RideCharacter = world::CloudSheep;
        request.RideCharacterLookId = look;
        Ask(request);
    };
    Buy(world::SugarLump, 3);
    ride(CharacterRideOperationCode::OpenRideCharacter);
    Buy(world::GoldenBrush, 1);
    ride(CharacterRideOperationCode::OpenLookRideCharacter, 10 * world::CloudSheep + 2);
    EXPECT_EQ(Count(world::GoldenBrush), 0);
    Buy(world::GoldenBrush, 1); // for the next mount, as the first bag has only one

    // A call of `Dig` may do no more than wait for the next day, so the loop looks at the bag
    // instead of counting calls.
    while (Count(world::IronOre) < 8)
        Dig();
    Make(world::LoggersAxe);

    Buy(world::Greatsword, 1);
    OpenSlot(world::Greatsword, world::RedAwl);
    // The iron sword and the dagger are neither bought nor made in this test, so the first bag
    // must contain them.
    OpenSlot(world::IronSword, world::BlueAwl);
    OpenSlot(world::Dagger, world::YellowAwl);
    // `Earn` doesn't sell moonstones, so those found while earning gold count as well.
    while (Count(world::Moonstone) < 2)
        Dig();
    while (Count(world::MoonbellPetal) < 3)
        Pick(world::MoonbellPetal);
    Make(world::MoonRod);
    OpenSlot(world::MoonRod, world::GreenAwl);

    // `Earn` has left these amounts in the bag, so there may be nothing more to dig.
    while (Count(world::BlueCrystal) < 2 || Count(world::Amber) < 1)
        Dig();
    Go(world::Village, -4.9f, 7);
    Trade(FindReward(world::MoonlitMap));
    TreasureHuntReq hunt;
    hunt.Operation = TreasureHuntOperationCode::GetTreasureHuntMapID;
    hunt.CheckItemUniqueId = Find(world::MoonlitMap);
    ASSERT_NE(hunt.CheckItemUniqueId, 0);
    Ask(hunt);
    // The treasure is in the cave, so the player has to be there for the second request. That one
    // names the map twice, to check it and to remove it.
    Go(world::Cave, -3, 1);
    hunt.Operation = TreasureHuntOperationCode::GetTreasure;
    hunt.RemoveItemUniqueId = hunt.CheckItemUniqueId;
    Ask(hunt);
    EXPECT_EQ(Count(world::MoonlitMap), 0);
    EXPECT_GT(Count(world::firstSheet + world::CaveSong), 0);
    // Limits the simulated time of the whole test, not just that of a single call of `Earn`.
    EXPECT_LT(seconds, 100 * 86'400.);
}

} // namespace
} // namespace game
