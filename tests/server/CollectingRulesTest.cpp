/*
 * Checks the rules around fishing, digging, treasure maps and monthly rankings. The fixture class
 * registers the items and logs Mira in, and each of its tests adds the table rows that lead from a
 * place to a reward before sending requests. Outcomes are read from the answers, the bag and the
 * stored records, and often once more after a new login, which shows that they were saved. The
 * ranking test works without a server: it writes scores to a database file and then queries that
 * file by its path.
 */
#include "core/const/CommandEffectType.h"
#include "data/master/activity/MasterFishData.h"
#include "data/master/activity/MasterFishingData.h"
#include "data/master/activity/MasterMiningData.h"
#include "data/master/item/MasterItemData.h"
#include "data/master/map/MasterTreasureHuntMapData.h"
#include "data/master/quest/MasterAchieveData.h"
#include "data/master/quest/MasterQuestRewardData.h"
#include "menus/ranking/RankingListRequest.h"
#include "net/ServerTime.h"
#include "net/message/activity/AchievementMessages.h"
#include "net/message/activity/CollectionMessages.h"
#include "net/message/activity/FieldServiceMessages.h"
#include "net/message/item/InventoryMessages.h"
#include "net/message/item/TradeMessages.h"
#include "server/ServiceFixture.h"
#include "server/game/Parties.h"
#include "server/game/Rankings.h"
#include "world/tables/Ids.h"

#include <limits>
#include <optional>
#include <set>

namespace game {
namespace {

// Fishing, digging and hunting for treasures, beyond what a single catch or find shows.
class CollectingRules : public ServiceFixture {
protected:
    // The numbers double as building blocks for other IDs in the tests, such as 1300 for the trout
    // as a fish and 1013 for its reward.
    static constexpr std::int32_t bait = 11, tool = 12, trout = 13, pike = 14, scale = 15, gem = 16, sand = 17;

    CollectingRules() {
        for (const std::int32_t id : {bait, tool, trout, pike, scale, gem, sand})
            AddItem(id,
                    id == tool                  ? CommandEffectType::MiningTool
                    : id == trout || id == pike ? CommandEffectType::Fish
                                                : CommandEffectType{},
                    id * 100); // the IDs of fish differ from those of their items
        mira = &LogIn("mira");
    }
    // Stacking lets a test hand out several pieces of an item and address them by a single unique
    // ID. The effect and its value tell the server what the item is good for, and for fish and
    // maps the value leads to rows in other tables.
    void AddItem(std::int32_t id, CommandEffectType effect, std::int32_t value) {
        ItemData& item = world.tables.masterItemData->records.emplace_back();
        item.id = id;
        item.flags = static_cast<int>(ItemFlag::StackEnabled);
        item.itemEffects[0] = {{}, effect, value, 0};
    }

    // A pointer, because tests log Mira out and in again and then have to continue with the new
    // object.
    server::Player* mira = nullptr;
};

TEST_F(CollectingRules, FishingDiaryKeepsTheRecordsOfEachFish) {
    constexpr std::int32_t tooSlow = gem; // as if it were a fish
    MasterDatas& tables = world.tables;
    FishingData& water = tables.masterFishingData->records.emplace_back();
    water.id = world::Village;
    water.fishingId = 1;
    water.fishingPointId = 2;
    // The water lies where Mira stands, so she is in reach without walking.
    water.position = mira->GetPlace().position;
    // The rows form a chain: water 1 uses point 2, the point names drop 3, and the bait's group 4
    // selects among the rows of that drop. Such a row then names the reward, and the reward names
    // the items.
    FishingPointData& point = tables.masterFishingPointData->records.emplace_back();
    point.id = 2;
    point.fishingDropId = 3;
    FishingBaitData& worm = tables.masterFishingBaitData->records.emplace_back();
    worm.id = bait;
    worm.groupId = 4;
    worm.hitTimeMsMin = 1000;
    worm.hitTimeMsMax = 5000;
    for (const std::int32_t fish : {trout, pike, tooSlow}) {
        FishingDropData& bite = tables.masterFishingDropData->records.emplace_back();
        bite.id = 3;
        bite.groupId = 4;
        // The worm attracts fish between 1000 and 5000 ms. 5001 is just outside, so the third kind
        // can't be caught with it although its other rows are complete.
        bite.timeMs = fish == tooSlow ? 5001 : 4000;
        bite.dropCategory = FishingDropCategory::Item;
        bite.rewardId = fish + 1000;
        FishData& kind = tables.masterFishData->records.emplace_back();
        // This has to equal the effect value that the constructor gave to the item, since that is
        // how a caught item leads to its kind of fish: 13 becomes 1300.
        kind.id = fish * 100;
        kind.minSize = 50;
        kind.maxSize = 500;
        // A catch brings two items, one fish and two scales, and just the fish belongs in the
        // diary.
        for (const std::int32_t item : {fish, scale}) {
            FishingRewardData& reward = tables.masterFishingRewardData->records.emplace_back();
            reward.id = fish + 1000;
            reward.rewardItemId = item;
            reward.rewardItemNum = item == scale ? 2 : 1;
        }
    }
    for (const std::int32_t id : {1, 2, 3}) { // any fish, a trout, or a pike
        AchieveData& achievement = tables.masterAchieveData->records.emplace_back();
        achievement.id = id;
        achievement.ReferParam = id == 1 ? AchievementCategory::FISHING_TOTAL : AchievementCategory::FISHING_MST_ID;
        achievement.ConditionIDAry = {id == 1 ? 0 : id == 2 ? trout * 100 : pike * 100};
        // More than the seven valid catches, so the achievements stay unfinished and show their
        // counters.
        achievement.ConditionCount = 99;
    }

    using News = FishingDiaryInfoEvent::FishingInfoCategory;
    // The order matters, as each row is judged by the records left by those before it. After
    // trouts of 200 and 260, one of 230 sets no record, 90 is the new minimum, and 120 lies
    // between 90 and 260 again. An empty entry means that the player must not be told anything.
    const struct {
        std::int32_t fish, size;
        std::optional<News> news;
    } catches[] = {{trout, 200, News::SignUpByFish},
                   {trout, 200, {}},
                   {trout, 260, News::UpdateMaxSize},
                   {trout, 230, {}},
                   {pike, 400, News::SignUpByFish},
                   {trout, 90, News::UpdateMinSize},
                   {trout, 120, {}},
                   {tooSlow, 100, {}}, // costs no bait, as it never bites on this one
                   {trout, 49, {}},    // too small
                   {trout, 501, {}},   // too large
                   {0, 0, {}}};        // escaped with the bait
    const std::int64_t baits = Give(*mira, bait, 10);
    for (const auto& [fish, size, news] : catches) {
        // A long pause, so that none of these attempts fails for coming too soon after the last.
        seconds += 60;
        TryFishingReq request;
        request.FishingBaitUID = baits;
        // The client names the reward row and not the fish. 0 stands for a fish that got away.
        request.CatchID = fish == 0 ? 0 : fish + 1000;
        request.Size = size;
        request.FishingID.emplace().Value = 1;
        request.FishingDropID.emplace().Value = 3;
        Ask(*mira, request);
        const auto told = Receive<FishingDiaryInfoEvent>(*mira);
        ASSERT_EQ(told.size(), news ? 1u : 0u) << fish << " " << size;
        if (!news)
            continue;
        EXPECT_EQ(told[0].category, *news) << fish << " " << size;
        EXPECT_EQ(told[0].FishID, fish * 100);
        EXPECT_EQ(told[0].Size, size);
    }
    // Seven catches and the escape cost 8 of the 10 baits. The slow fish and the two impossible
    // sizes cost none and bring nothing, so there are 6 trouts, 1 pike and 7 * 2 = 14 scales.
    EXPECT_EQ(Count(*mira), (Amounts{{bait, 2}, {trout, 6}, {pike, 1}, {scale, 14}}));

    TryFishingReq soon; // after the last catch
    soon.FishingBaitUID = baits;
    soon.FishingID.emplace().Value = 1;
    soon.FishingDropID.emplace().Value = 3;
    // Two baits are left, so the refusal isn't for want of bait: 1.9 seconds are too short a
    // pause.
    seconds += 1.9;
    EXPECT_NE(Ask<InventoryUpdateEvent>(*mira, soon).responseCode, InventoryUpdateResponseCode::Success);

    // The diary and the achievements have to survive the logout. The old object must not be used
    // afterwards.
    LogOut(*mira);
    mira = &LogIn("mira");
    const FishingListEvent diary = Ask<FishingListEvent>(*mira, FishingListReq());
    ASSERT_EQ(diary.fishingList.size(), 2u);
    const FishingDiaryParam &trouts = diary.fishingList[0], &pikes = diary.fishingList[1];
    // Kind, number, smallest and largest size. The repeated sizes and those between the records
    // raise the number only.
    EXPECT_EQ((std::array{trouts.MstFishID, trouts.FishingCounter, trouts.MinSize, trouts.MaxSize}),
              (std::array{trout * 100, 6, 90, 260}));
    EXPECT_EQ((std::array{pikes.MstFishID, pikes.FishingCounter, pikes.MinSize, pikes.MaxSize}),
              (std::array{pike * 100, 1, 400, 400}));
    std::vector<std::int32_t> counts;
    for (const AchievementParameter& each : Ask<AchievementMidListEvent>(*mira, AchievementMidListReq()).Achievement)
        counts.push_back(each.CurrentState);
    // In the order of the achievement IDs: 7 fish in all, 6 trouts and 1 pike.
    EXPECT_EQ(counts, (std::vector{7, 6, 1}));
}

// Each tool can find a gem, sand or nothing.
TEST_F(CollectingRules, EveryFindOfADigScoresPoints) {
    MiningData& place = world.tables.masterMiningData->records.emplace_back();
    place.id = world::Village;
    place.miningId = 1;
    place.miningPos = mira->GetPlace().position;
    // The weights 1, 3 and 3 add up to 7, so a tool has one chance in seven for a gem and three
    // each for sand and for nothing.
    for (const std::int32_t item : {gem, sand, 0}) {
        MiningDropData& drop = world.tables.masterMiningDropData->records.emplace_back();
        drop.id = 1;
        drop.weight = item == gem ? 1 : 3;
        drop.rewardId = item;
        drop.dropCategory = item == gem ? MiningDropCategory::GreatSuccess : MiningDropCategory::Success;
        // The drop without an item needs no reward row.
        if (item == 0)
            continue;
        MiningRewardData& find = world.tables.masterMiningRewardData->records.emplace_back();
        find.id = find.rewardItemId = item;
        find.rewardItemNum = 1;
    }
    // Before the first dig there is no entry for Mira, and the score then has to read as 0 for the
    // differences below to hold.
    const auto getScore = [this] {
        return world.store.Get(server::rankingShelf, server::GetRankingMonth(1, now), mira->id).points;
    };
    // One tool more than a single dig may use.
    TryMiningReq tooMany;
    tooMany.CatchID = 1;
    tooMany.MiningToolUID = Give(*mira, tool, 51);
    tooMany.Quantity.emplace().Value = 51;
    EXPECT_NE(Ask<TryMiningEvent>(*mira, tooMany).Result, MiningResult::Success);
    // The refused dig has not used up the tools. They have to go, as the loop expects an empty
    // stack after each dig.
    world.store.Remove(server::bagShelf, mira->id, tooMany.MiningToolUID);
    // Zero points must not create an entry, or players who have scored nothing would appear in the
    // ranking.
    server::AddPoints(*mira, server::Ranking::Digging, 0);
    EXPECT_FALSE(world.store.Find(server::rankingShelf, server::GetRankingMonth(1, now), mira->id));
    // The finds are random, so each round compares them with the points and the category instead
    // of expecting certain numbers.
    for (int dig = 0; dig < 5; ++dig) {
        // Counted before the new tools are handed out, so the difference below consists of finds
        // alone.
        const Amounts before = Count(*mira);
        const std::int32_t score = getScore();
        TryMiningReq request;
        request.CatchID = 1;
        request.MiningToolUID = Give(*mira, tool, 50);
        request.Quantity.emplace().Value = 50;
        const auto result = Ask<TryMiningEvent>(*mira, request);
        EXPECT_EQ(result.Result, MiningResult::Success);
        Amounts found = Count(*mira);
        EXPECT_FALSE(found.contains(tool));
        for (const auto& [item, count] : before)
            found[item] -= count;
        // Some tool has to come back empty. That all 50 find something has a chance of (4/7)^50,
        // far less than one in a billion.
        EXPECT_LT(found[gem] + found[sand], 50);
        // A gem scores 10 points and sand 1, so 7 gems and 20 sand would add 90.
        EXPECT_EQ(getScore() - score, 10 * found[gem] + found[sand]);
        // One gem among the 50 tools is enough to make the whole dig a great success.
        EXPECT_EQ(result.DropCategory, found[gem] > 0 ? MiningDropCategory::GreatSuccess : MiningDropCategory::Success);
    }
}

TEST_F(CollectingRules, TreasureMapsLeadThePartyToOnePlace) {
    constexpr std::int32_t old = 21, torn = 22; // maps, with ten possible places each
    for (const std::int32_t map : {old, torn}) {
        // The map's own number is its effect value and also the lottery group of its places, which
        // ties the two together.
        AddItem(map, CommandEffectType::TreasureHuntMap, map);
        for (std::int32_t i = 0; i < 10; ++i) {
            TreasureHuntMapData& place = world.tables.masterTreasureHuntMapData->records.emplace_back();
            // The places of the old map are 210 to 219 and those of the torn one 220 to 229, so
            // dividing by 10 tells which map a place belongs to.
            place.id = map * 10 + i;
            place.lotteryGroup = map;
            QuestRewardData& reward = world.tables.masterQuestRewardData->records.emplace_back();
            reward.id = world::treasureRewards + place.id;
            // 21 or 22 gold, so the payment shows which map was redeemed.
            reward.rewardGold = map;
            reward.rewardItemIds = {gem, scale};
            reward.rewardItemNums = {2, 3};
        }
    }
    server::Player &tom = LogIn("tom"), &ada = LogIn("ada");
    // Ada is online but stays outside the party, to show who is not told.
    for (const server::Player* const member : {mira, &tom})
        server::parties.Join(world.store, 5, member->id, {});
    const std::int64_t olds = Give(*mira, old, 3), torns = Give(*mira, torn, 2);
    // The two IDs play different roles: the first is the map to be read, the second the one to be
    // given away. 0 means none.
    const auto ask = [&](TreasureHuntOperationCode operation, std::int64_t read, std::int64_t given) {
        TreasureHuntReq request;
        request.Operation = operation;
        request.CheckItemUniqueId = read;
        request.RemoveItemUniqueId = given;
        return Ask<TreasureHuntEvent>(*mira, request);
    };
    const auto getHunt = [&] { // as the client hears of it at the login
        LogOut(*mira);
        mira = &LogIn("mira");
        return Receive<TreasureHuntEvent>(*mira).at(0);
    };
    using enum TreasureHuntOperationCode;
    using enum TreasureHuntOperationResult;
    EXPECT_EQ(getHunt().TreasureMapId, 0);
    // Empties the queues, so that the next events come from reading the map.
    Receive<TreasureHuntEvent>(tom);
    Receive<TreasureHuntEvent>(ada);
    const TreasureHuntEvent first = ask(GetTreasureHuntMapID, olds, 0);
    EXPECT_EQ(first.Result, Success);
    EXPECT_EQ(first.TreasureMapId / 10, old);
    const auto told = Receive<TreasureHuntEvent>(tom);
    ASSERT_EQ(told.size(), 1u);
    EXPECT_EQ(told[0].Operation, TreasureHuntMapIDPartyMemberInfo);
    EXPECT_EQ(told[0].TreasureMapId, first.TreasureMapId);
    EXPECT_TRUE(Receive<TreasureHuntEvent>(ada).empty()) << "not a member";
    // With ten places to draw from, a new draw would hit the same one five times in a row just
    // once in 100,000 tries.
    for (int i = 0; i < 5; ++i) // reading it again leads to the same place
        EXPECT_EQ(ask(GetTreasureHuntMapID, olds, 0).TreasureMapId, first.TreasureMapId);
    Update(60);
    EXPECT_TRUE(Receive<TreasureHuntEvent>(tom).empty()) << "told again";
    EXPECT_EQ(getHunt().TreasureMapId, first.TreasureMapId);

    // To change the hunt, Mira has to give up the map in use. Offering none, or the new map
    // itself, is refused and leaves the first hunt as it was.
    EXPECT_EQ(ask(ChangeTreasureHuntMapID, torns, 0).Result, EnabledOtherTreasureMap);
    EXPECT_EQ(ask(ChangeTreasureHuntMapID, torns, torns).Result, EnabledOtherTreasureMap);
    EXPECT_EQ(getHunt().TreasureMapId, first.TreasureMapId);
    const TreasureHuntEvent second = ask(ChangeTreasureHuntMapID, torns, olds);
    EXPECT_EQ(second.Result, Success);
    EXPECT_EQ(second.TreasureMapId / 10, torn);
    EXPECT_EQ(Count(*mira), (Amounts{{old, 2}, {torn, 2}})) << "the change costs the first map";
    EXPECT_EQ(getHunt().SettingMapItemId, torn);

    // A copy, since the entry is about to be removed. The hunt is only hidden while its map is out
    // of the bag, and returns when the map is put back under the same unique ID.
    const ItemDataPacketParameter map = mira->Get(server::bagShelf, torns);
    world.store.Remove(server::bagShelf, mira->id, torns);
    EXPECT_EQ(getHunt().TreasureMapId, 0) << "without the map";
    mira->Put(server::bagShelf, map, torns);
    EXPECT_EQ(getHunt().TreasureMapId, second.TreasureMapId) << "with the map again";
    // An answer without a reward reads as 0 gold and fails the comparison instead of throwing.
    EXPECT_EQ(ask(GetTreasureTradeParam, 0, torns).RewardTradeParam.value_or(TradePacketParameter()).gold, torn);
    EXPECT_EQ(Count(*mira), (Amounts{{old, 2}, {torn, 2}})) << "only a question";
    EXPECT_EQ(ask(GetTreasure, 0, torns).Result, Success);
    // The treasure costs one torn map and brings the items of the reward row. Its 22 gold come on
    // top of the 1000 that Mira had.
    EXPECT_EQ(Count(*mira), (Amounts{{old, 2}, {torn, 1}, {gem, 2}, {scale, 3}}));
    EXPECT_EQ(mira->Get(server::walletShelf).gold, 1000 + torn);
    EXPECT_EQ(getHunt().TreasureMapId, 0) << "the next map has to be read first";
}

// Players with equal points share a rank. The first who had them is listed first.
TEST(Rankings, ListEachMonthByPointsAndTime) {
    const TempFolder folder;
    const std::string database = folder / "characters.db";
    // Two hours apart but in different months, so the lists must not share any scores.
    const DateTime december(2026, 12, 31, 23), january(2027, 1, 1, 1);
    {
        // The store lives in its own block and is closed before the lists are read from the same
        // file.
        server::Store store(database);
        const struct {
            std::int32_t player, points, time;
        } scores[] = {{1, 50, 9}, {2, 80, 5}, {3, 50, 7}, {4, 50, 8}, {5, 10, 1}};
        for (const auto& [player, points, time] : scores) {
            server::RankingScore score;
            score.points = points;
            score.time = time;
            store.Put(server::rankingShelf, server::GetRankingMonth(1, december), player, score);
        }
        for (std::int32_t player = 100; player < 130; ++player) {
            server::RankingScore score;
            // Points fall as the player ID rises, from 900 for player 100 to 871 for player 129,
            // so line n belongs to player 99 + n.
            score.points = 1000 - player;
            store.Put(server::rankingShelf, server::GetRankingMonth(1, january), player, score);
        }
    }
    // Passes the query as text, the way it arrives over the web, and reads the reply with the
    // client's own parser. A reply that can't be parsed ends the test with an exception.
    const auto list = [&](const DateTime& date, const char* player, const char* begin, const char* end) {
        return RankingListRequest::Parse(
                   server::ListRanking(database, {{"type", "1"}, {"uid", player}, {"start", begin}, {"end", end}},
                                       ServerTime::ServerTimeToUtcTime(date)))
            .value();
    };
    std::vector<std::string> players;
    std::vector<std::int32_t> ranks;
    const RankingPointDataList all = list(december, "4", "1", "20");
    for (const RankingPointData& line : all.RankingList) {
        players.push_back(line.PlayerId);
        ranks.push_back(line.Rank);
    }
    // Players 3, 4 and 1 have 50 points each and are listed by their times 7, 8 and 9. They share
    // rank 2, and the next player gets rank 5, not 3.
    EXPECT_EQ(players, (std::vector<std::string>{"2", "3", "4", "1", "5"}));
    EXPECT_EQ(ranks, (std::vector{1, 2, 2, 2, 5}));
    EXPECT_EQ(all.MyRanking.Rank, 2);
    // The line is the position in the list, unlike the rank: player 4 has rank 2 but stands third.
    EXPECT_EQ(all.MyRanking.LineNumber, 3);
    EXPECT_EQ(all.PeriodForCalculatingEnd, "2027/01/01");

    const RankingPointDataList next = list(january, "127", "11", "99");
    EXPECT_EQ(next.TotalRankingDataAmount, 30);
    ASSERT_EQ(next.RankingList.size(), 20u);
    EXPECT_EQ(next.RankingList[0].PlayerId, "110");
    EXPECT_EQ(next.MyRanking.LineNumber, 28) << "beyond the first page";
    EXPECT_EQ(list(january, "4", "1", "20").MyRanking.Rank, 0) << "no points in this month";
}

} // namespace
} // namespace game
