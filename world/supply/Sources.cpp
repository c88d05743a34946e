/*
 * Gathers the ways to get items from the master tables into one flat list of sources, and checks
 * the economy with it. ListSources has SourceList walk the tables, and each source records what it
 * costs, what it gives and where it is. From that list, FindLastingItems works out what can be had
 * repeatedly, and GetWorths estimates each item's value in gold. FindFaults combines both with a
 * check of the prize boxes and returns its findings as text. Throughout, positive `gold` is paid
 * by the player, and negative `gold` is received.
 */
#include "world/supply/Sources.h"

#include "data/master/activity/MasterFishingData.h"
#include "data/master/activity/MasterGroupFinderRewardData.h"
#include "data/master/activity/MasterMiningData.h"
#include "data/master/casino/MasterCasinoNumbersShopData.h"
#include "data/master/equip/MasterEquipAwakenData.h"
#include "data/master/equip/MasterEquipRecycleData.h"
#include "data/master/event/MasterChoiceData.h"
#include "data/master/event/MasterRandomEventData.h"
#include "data/master/event/MasterScriptEventData.h"
#include "data/master/event/ScriptEventTypes.h"
#include "data/master/guild/MasterBondHideoutData.h"
#include "data/master/item/MasterItemBoxData.h"
#include "data/master/item/MasterItemData.h"
#include "data/master/item/MasterRecipeData.h"
#include "data/master/job/MasterJobWeaponItemData.h"
#include "data/master/map/MasterMapNpcData.h"
#include "data/master/map/MasterTreasureHuntMapData.h"
#include "data/master/quest/MasterMissionAchievementData.h"
#include "data/master/quest/MasterPanelMissionData.h"
#include "data/master/quest/MasterQuestData.h"
#include "data/master/quest/MasterQuestEventData.h"
#include "data/master/quest/MasterQuestRewardData.h"
#include "data/master/ride/MasterRideCharacterData.h"
#include "data/master/shop/MasterBoxGachaData.h"
#include "data/master/shop/MasterEtherStoneShopData.h"
#include "data/master/shop/MasterLotteryShopData.h"
#include "data/master/shop/MasterNpcShopData.h"
#include "net/message/item/TradeMessages.h"
#include "world/supply/Encounters.h"
#include "world/supply/Spots.h"
#include "world/tables/PrizeDraws.h"
#include "world/tables/WebShop.h"

#include <algorithm>
#include <limits>

namespace world {
namespace {

using game::QuestRewardData;
using Help = game::ItemHelpChunkType;
using Kind = Source::Kind;

// Pairs the lists by position and stops at the end of the shorter one. Entries with ID 0 or
// without a positive count are dropped: items {5, 0, 7} with counts {2, 1} give just two of item
// 5. Callers rely on this to turn empty columns of a table into an empty list, and later code can
// divide by the counts.
Amounts MakeAmounts(const std::vector<std::int32_t>& items, const std::vector<std::int32_t>& counts) {
    Amounts amounts;
    for (std::size_t i = 0; i < std::min(items.size(), counts.size()); ++i)
        if (items[i] != 0 && counts[i] > 0)
            amounts.emplace_back(items[i], counts[i]);
    return amounts;
}

// Collects the sources, a function for each way to get items.
class SourceList {
public:
    // Keeps a reference, so the tables must outlive the list.
    explicit SourceList(const game::MasterDatas& tables) : _tables(tables) {}

    // Adds a reward, with what it costs. `extra` is a cost that the reward's row doesn't contain.
    void AddReward(std::int32_t id, Kind kind, Help help = {}, game::ItemHelpChunk::Entry place = {},
                   const Amounts& extra = {}) {
        const QuestRewardData* const row = _tables.masterQuestRewardData->GetById(id);
        // Callers pass IDs straight from the tables or compute them, and those without a row add
        // nothing.
        if (!row)
            return;
        Source source{.kind = kind,
                      .costs = MakeAmounts(row->costItemIds, row->costItemNums),
                      .gains = MakeAmounts(row->rewardItemIds, row->rewardItemNums),
                      .gold = row->costGold - row->rewardGold,
                      .help = help,
                      .place = place};
        source.costs.insert(source.costs.end(), extra.begin(), extra.end());
        // Casino medals have their own columns in the row. Here they become an ordinary item, so
        // that their worth and availability are calculated like those of others.
        if (row->costCasinoMedal > 0)
            source.costs.emplace_back(CasinoMedal, row->costCasinoMedal);
        if (row->rewardCasinoMedal > 0)
            source.gains.emplace_back(CasinoMedal, row->rewardCasinoMedal);
        // A limit that is renewed doesn't matter in the long run. A limit without renewal makes
        // the source unusable for lasting supply, whatever kind the caller asked for.
        const bool isLimited = row->maxCharge > 0, isRenewed = row->chargeType > game::QuestRewardChargeType::NoCharge;
        // A present must not stay a trade, or GetWorths would see a price of 0 and pull the worth
        // of its items down to 0. The test looks at the row's cost rather than at `source.gold`,
        // which is also lowered by gold that the reward gives.
        if (isLimited && !isRenewed)
            source.kind = Kind::Once;
        else if (source.costs.empty() && row->costGold == 0 && kind == Kind::Trade)
            source.kind = Kind::Find; // a present
        list.push_back(std::move(source));
    }

    // The shops and rewards to which people, quests and maps lead by their scripts.
    void AddScripts() {
        // The three tables share one record type, so one loop serves them all. Comparing the
        // pointer `scripts` tells later where a script comes from, which matters because the ID of
        // an actor's script also identifies the seller.
        for (const game::MasterScriptEventData* const scripts :
             {_tables.masterActorScriptData, _tables.masterQuestScriptData, _tables.masterMapScriptData})
            for (const game::ScriptEventData& script : scripts->records)
                for (const game::ScriptEventTimingData& timing : script.timings)
                    for (const game::ScriptEventTimingCommandData& command : timing.commands)
                        switch (command.executeType) {
                            case game::ScriptEventExecuteType::QuestReward:
                                // Only a real sale gets the place of a shop. GetWorths takes the
                                // shop's place as a sign that the gold is a regular price.
                                if (scripts == _tables.masterActorScriptData && IsForSale(command.executeValue1))
                                    AddReward(command.executeValue1, Kind::Trade, Help::NpcShopPlace,
                                              GetPlaceOf(script.id));
                                else
                                    AddReward(command.executeValue1, Kind::Trade);
                                break;
                            case game::ScriptEventExecuteType::NpcShop:
                                if (scripts == _tables.masterActorScriptData)
                                    AddShop(command.executeValue1, script.id);
                                break;
                            case game::ScriptEventExecuteType::HistoryScriptChoices:
                                // A list of choices can open shops or further lists, so it is
                                // followed to its end.
                                AddShopsOfChoices(command.executeValue1, script.id);
                                break;
                            default:
                                break;
                        }
    }

    // What villagers sell on the players' market.
    void AddMarketOffers() {
        for (const QuestRewardData& row : _tables.masterQuestRewardData->records)
            if (row.id >= FirstVillagersOffer && row.id <= LastVillagersOffer)
                AddReward(row.id, Kind::Trade);
    }

    // Three ways to turn items into others: recipes, the awakening of weapons and the recycling of
    // equipment. A recipe's place is its own ID, because it isn't tied to a map.
    void AddCrafts() {
        for (const game::RecipeData& recipe : _tables.masterRecipeData->records)
            list.push_back({.costs = MakeAmounts(recipe.materialItemIds, recipe.materialItemNums),
                            .gains = {{recipe.finishedItemId, recipe.finishedItemNum}},
                            .help = Help::AlchemyMethod,
                            .place = {recipe.id}});
        for (const game::EquipAwakenData& weapon : _tables.masterEquipAwakenData->records)
            for (const game::EquipAwakenNeedData& need : weapon.awakeness) {
                Source source{.costs = MakeAmounts(need.costItemMstIds, need.costItemNumbers),
                              .gains = {{need.awakenItemMstId, 1}},
                              .gold = need.costZell};
                // The weapon is used up along with the materials. Without it in the costs, the
                // awakened weapon would seem available to players who can't get the plain one, and
                // its worth would be held down to the price of the materials.
                source.costs.emplace_back(weapon.id, 1);
                list.push_back(std::move(source));
            }
        for (const game::EquipRecycleConvertItemData& piece : _tables.masterEquipRecycleConvertItemData->records) {
            Source source{.costs = {{piece.id, 1}}};
            // One piece yields all its parts together, so they are gains of a single source and
            // not alternatives.
            for (const game::EquipRecycleConvertedItemData& part : piece.convertedItemData)
                source.gains.emplace_back(part.itemId, part.itemNum);
            list.push_back(std::move(source));
        }
    }

    // The weapons of jobs: the first comes from a quest, the others are made of it.
    void AddJobWeapons() {
        const auto& rows = _tables.masterJobWeaponItemData->records;
        for (const game::JobWeaponItemData& row : rows) {
            // A weapon that no row builds is the first of its line, and gets a source without
            // costs. The others are reached through the upgrades below.
            if (!game::FindRow(rows, &game::JobWeaponItemData::buildedItemMstId, row.id))
                list.push_back({.kind = Kind::Once, .gains = {{row.id, 1}}});
            // The old weapon is the first cost, with a count of 1. Where a row builds nothing and
            // has ID 0 there, MakeAmounts leaves the gains empty.
            Source upgrade{.kind = Kind::Once,
                           .costs = MakeAmounts({row.id, row.costItemId1, row.costItemId2, row.costItemId3},
                                                {1, row.costItemNum1, row.costItemNum2, row.costItemNum3}),
                           .gains = MakeAmounts({row.buildedItemMstId}, {1}),
                           .gold = row.costZell};
            list.push_back(std::move(upgrade));
        }
    }

    // Monsters, plants and chests on maps.
    void AddMaps() {
        // A set, because the same monster stands at several points of a map and often more than
        // once in a group. Each pair of map and monster should give one source per drop: the many
        // Pufflings of the Meadow count once.
        std::set<std::pair<std::int32_t, std::int32_t>> places; // of monsters: map and monster
        for (const SpawnPoint& point : GetSpawnPoints())
            for (const std::int32_t monster : FindEncounter(point.encounter)->monsters)
                places.emplace(point.mapId, monster);
        // The drop rate is ignored. For the question of whether an item can be had at all, a rare
        // drop is as good as a frequent one.
        for (const auto& [map, monster] : places)
            for (const auto& [item, percent] : FindMonster(monster)->drops)
                list.push_back(
                    {.kind = Kind::Find, .gains = {{item, 1}}, .help = Help::DropPlace, .place = {map, monster}});
        for (const Spot& spot : spots)
            list.push_back({.kind = Kind::Find,
                            .gains = {{spot.item, spot.count}},
                            .help = spot.type == game::TradeType::Harvest ? Help::HarvestPlace : Help::TreasurePlace,
                            .place = {spot.mapId}});
    }

    void AddCatches() {
        // Follows the tables from a fishing place to its times of day, the bites at that time and
        // the finds of a bite. Every combination becomes a source, so the same fish can be listed
        // often, with different baits or places. Bites of other categories give no items and are
        // skipped.
        for (const game::FishingData& place : _tables.masterFishingData->records)
            for (const game::FishingPointData& time :
                 _tables.masterFishingPointData->GetListByFishingPointId(place.fishingPointId))
                for (const game::FishingDropData& bite :
                     _tables.masterFishingDropData->GetListByFishingDropId(time.fishingDropId))
                    if (bite.dropCategory == game::FishingDropCategory::Item)
                        for (const game::FishingRewardData& find :
                             _tables.masterFishingRewardData->GetListByFishingRewardId(bite.rewardId))
                            list.push_back({.kind = Kind::Find,
                                            .costs = {{bite.groupId, 1}}, // the ID of a bait is that of its group
                                            .gains = {{find.rewardItemId, find.rewardItemNum}},
                                            .help = Help::FishingPlace,
                                            .place = {place.id}});
        // Each find costs a CandyPick, so what is mined counts as lasting only if the pick can be
        // had again and again.
        for (const game::MiningData& rock : _tables.masterMiningData->records)
            for (const game::MiningDropData& drop : _tables.masterMiningDropData->GetListByMiningId(rock.miningId))
                for (const game::MiningRewardData& find :
                     _tables.masterMiningRewardData->GetListByMiningRewardId(drop.rewardId))
                    list.push_back({.kind = Kind::Find,
                                    .costs = {{CandyPick, 1}},
                                    .gains = {{find.rewardItemId, find.rewardItemNum}},
                                    .help = Help::MiningPlace,
                                    .place = {rock.id}});
    }

    // What treasure maps lead to, what is in parcels, and what mounts find.
    void AddPacked() {
        // Only the first effect of an item is looked at, so every item needs at least one. The
        // meaning of `value` depends on the type: it selects either treasure maps or the contents
        // of a box.
        for (const game::ItemData& item : _tables.masterItemData->records) {
            const auto& [target, type, value, other] = item.itemEffects[0];
            // The item itself is passed as an extra cost, because the reward's row doesn't know
            // what was used to reach it. So the contents of a parcel are lasting only if the
            // parcel is. The rewards of treasures have IDs of their own, found by adding the
            // treasure's ID to `treasureRewards`.
            if (type == game::CommandEffectType::TreasureHuntMap)
                for (const game::TreasureHuntMapData* const treasure :
                     _tables.masterTreasureHuntMapData->GetListById(value))
                    AddReward(treasureRewards + treasure->id, Kind::Find, Help::TreasureHuntOwnPlace, {item.id},
                              {{item.id, 1}});
            else if (type == game::CommandEffectType::ItemBoxId)
                for (const game::ItemBoxData& content : _tables.masterItemBoxData->GetListById(value))
                    AddReward(content.questRewardId, Kind::Find, {}, {}, {{item.id, 1}});
        }
        // The reward is the same on all four maps. It is added once for each so that the item's
        // help can name every place.
        for (const game::RideCharacterData& ride : _tables.masterRideCharacterData->records)
            for (const Map map : {Village, Meadow, Forest, Cave})
                AddReward(rideFinds + ride.id, Kind::Find, Help::RideHarvestPlace, {map});
    }

    // Rewards for quests, missions, dungeons, hunts, group content and guilds. They are finds and
    // not trades, because the effort behind them has no price in gold and must not lower the worth
    // of the items. AddReward still changes those that are limited and not renewed to Kind::Once.
    void AddDeeds() {
        for (const game::QuestData& quest : _tables.masterQuestData->records)
            AddReward(quest.questRewardId, Kind::Find);
        for (const game::MissionAchievementData& mission : _tables.masterMissionAchievementData->records)
            AddReward(mission.questRewardId, Kind::Find);
        for (const game::QuestEventData& dungeon : _tables.masterQuestEventData->records)
            AddReward(dungeon.hollinRewardId, Kind::Find);
        for (const game::RandomEventData& hunt : _tables.masterRandomEventData->records)
            AddReward(hunt.questRewardId, Kind::Find);
        for (const game::GroupFinderRewardData& content : _tables.masterGroupFinderRewardData->records)
            for (const game::GroupFinderRewardRouteData& route : content.routes)
                AddReward(route.questRewardId, Kind::Find);
        const game::MasterBondHideoutData& guilds = *_tables.masterBondHideoutData;
        for (const game::BondHideoutMissionData& mission : guilds.masterBondHideoutMissionData.records)
            for (const game::BondHideoutMissionLevelData& level : mission.levels)
                AddReward(level.rewardId, Kind::Find);
        for (const game::BondHideoutPointExchangeData& row : guilds.masterBondHideoutPointExchangeData.records)
            AddReward(row.rewardId, Kind::Find);
    }

    void AddPrizes() {
        // Weights are ignored here, as any prize with a chance can be had. CheckBoxes uses them
        // for the average worth of a ticket.
        for (const Draw& draw : draws)
            for (const Chance& chance : draw.chances)
                Win(chance.item, chance.count, draw.ticket);
        for (const game::BoxGachaGroupData& group : _tables.masterBoxGachaData->records)
            for (const game::BoxGachaData& box : group.datas) {
                // A box without a lineup still has the reward for emptying it, which is added in
                // either case.
                if (const auto* const lineup = _tables.masterBoxGachaItemData->GetById(box.boxGachaId))
                    for (const game::BoxGachaItemData& prize : lineup->items)
                        Win(prize.itemId, prize.itemNum, box.costItemId);
                Win(box.completeGetItemId, box.completeGetItemNum, box.costItemId);
            }
        // Every ticket of a lottery wins at least the consolation prize, so that is for sale.
        for (const game::LotteryShopData& lottery : _tables.masterLotteryShopData->records)
            if (const auto* const lineup = _tables.masterLotteryShopItemData->GetById(lottery.id))
                for (const game::LotteryShopItemData& prize : lineup->items) {
                    // The sure prize is a trade, so GetWorths limits its worth to the price of a
                    // ticket. The other prizes stay finds: otherwise a main prize would be valued
                    // as if every ticket won it.
                    const bool isSure = prize.matchDigitType == game::ZephLotteryMatchDigitType::NotMatch;
                    list.push_back({.kind = isSure ? Kind::Trade : Kind::Find,
                                    .gains = MakeAmounts({prize.rewardItemId}, {prize.itemNum}),
                                    .gold = lottery.costZell});
                }
        for (const game::CasinoNumbersRewardData& prize : _tables.masterCasinoNumbersRewardData->records)
            if (const auto* const shop = _tables.masterCasinoNumbersShopData->GetById(prize.numbersId)) {
                // The same distinction as in the lottery, but the stake is paid in casino medals,
                // whose worth GetSum adds to the price.
                const bool isSure = prize.digitType == game::NumbersMatchDigitType::NotMatch;
                list.push_back({.kind = isSure ? Kind::Trade : Kind::Find,
                                .costs = {{CasinoMedal, shop->baseCostCasinoMedal}},
                                .gains = MakeAmounts({prize.rewardItemId}, {prize.itemNum})});
            }
    }

    // The products of the web shop, for gems and other currencies that gold doesn't buy.
    void AddWebShop() {
        // These are finds even though they cost something, because a price in gems says nothing
        // about gold. A product with a limit is counted as available once.
        for (const Goods& product : goods)
            AddReward(firstWebShopReward + product.id, product.limit > 0 ? Kind::Once : Kind::Find);
        // Products with an end time are left out, since an item that is sold for a while isn't a
        // lasting supply.
        for (const game::EtherStoneShopData& product : _tables.masterEtherStoneShopData->records)
            if (product.endTimeIntervalString.empty())
                for (const game::EtherStoneShopItemData& item : product.items)
                    list.push_back({.kind = product.maxNum > 0 ? Kind::Once : Kind::Find,
                                    .gains = {{item.itemMstId, item.quantity}}});
    }

    // Public so that ListSources can move it out when all functions have run.
    std::vector<Source> list;

private:
    void AddShop(std::int32_t shop, std::int32_t seller) {
        // A shop is listed once, under the first seller who leads to it. Further sellers of the
        // same shop add nothing.
        if (!_shops.insert(shop).second)
            return;
        for (const game::NpcShopData* const article : _tables.masterNpcShopData->GetListByShopId(shop))
            AddReward(article->quest_reward, Kind::Trade, Help::NpcShopPlace, GetPlaceOf(seller));
    }

    game::ItemHelpChunk::Entry GetPlaceOf(std::int32_t seller) const {
        // Takes the person's first entry on a map. Someone who is on no map gets 0 as the place,
        // but keeps the ID of the seller.
        const game::MapNpcData* const person =
            game::FindRow(_tables.masterMapNpcData->records, &game::MapNpcData::npcId, seller);
        return {person ? person->id : 0, seller};
    }

    // Whether a person gives items for gold or other items, not as a present.
    bool IsForSale(std::int32_t reward) const {
        const QuestRewardData* const row = _tables.masterQuestRewardData->GetById(reward);
        return row && !row->rewardItemIds.empty() && (row->costGold > 0 || !row->costItemIds.empty());
    }

    void AddShopsOfChoices(std::int32_t choices, std::int32_t seller) {
        if (!_choices.insert(choices).second) // lists can lead back to each other
            return;
        // The first value is the ID of a shop or of another list, depending on the category. A
        // choice of either category without values throws an exception from at().
        for (const game::ChoiceData& choice : _tables.masterChoiceData->GetListById(choices))
            if (choice.category == game::ScriptChoiceCategory::NpcShop)
                AddShop(choice.values.at(0), seller);
            else if (choice.category == game::ScriptChoiceCategory::ScriptChoiceId)
                AddShopsOfChoices(choice.values.at(0), seller);
    }

    // A ticket of 0 stands for a draw without one. MakeAmounts drops it, so the prize then has no
    // cost.
    void Win(std::int32_t item, std::int32_t count, std::int32_t ticket) {
        list.push_back(
            {.kind = Kind::Find, .costs = MakeAmounts({ticket}, {1}), .gains = MakeAmounts({item}, {count})});
    }

    const game::MasterDatas& _tables;
    std::set<std::int32_t> _shops, _choices; // those that have been added
};

// Items that players never own: bare hands, and the furnishings of guild halls.
bool IsNobodys(const game::ItemData& item) {
    // The furnishings are a range of IDs including both ends, so an item that gets an ID between
    // them is exempted as well.
    return item.itemCategory == game::ItemCategory::Hands || (item.id >= HallHearth && item.id <= HallPlants);
}

// Items that teach something or grow with their owner, so that a player needs only one.
bool IsForOnce(const game::ItemData& item, const game::MasterDatas& tables) {
    // Only the first effect decides. Job weapons are recognised by their row in the table of
    // weapons, as their sources are all of Kind::Once.
    const game::CommandEffectType effect = item.itemEffects[0].type;
    return effect == game::CommandEffectType::JukeboxId || effect == game::CommandEffectType::StampId ||
           tables.masterJobWeaponItemData->GetById(item.id);
}

using Worths = std::map<std::int32_t, std::int32_t>;

// Items without a worth count as 0, which CheckBoxes uses to leave items out. The sum has 64 bits,
// because a worth times a count can exceed 32.
std::int64_t GetSum(const Amounts& amounts, const Worths& worths) {
    std::int64_t sum = 0;
    for (const auto& [item, count] : amounts)
        if (const auto worth = worths.find(item); worth != worths.end())
            sum += std::int64_t{worth->second} * count;
    return sum;
}

// Returns what a draw from a box brings on average, in gold, if the player refills the box as soon as its special prize
// is drawn. The reward for an empty box doesn't count, because each player gets it only once.
std::int32_t GetDrawWorth(const game::BoxGachaItemLineupData& lineup, const Worths& worths) {
    // The weight of the special prize decides how many of the others come out before it. Without
    // such a prize it stays 0, and the box is taken to be emptied.
    std::int32_t specialWeight = 0;
    for (const game::BoxGachaItemData& prize : lineup.items)
        if (prize.IsResetReward())
            specialWeight = prize.weight;
    double draws = 0, gain = 0;
    for (const game::BoxGachaItemData& prize : lineup.items) {
        // The chance that one copy of this prize is drawn before the special one depends on these
        // two weights alone. With weight 3 against 1 it is 0.75, so of 4 copies 3 are drawn on
        // average. If those are worth 10 each and the single special prize 50, the round brings 80
        // gold in 4 draws, which is 20 for a draw.
        const double beforeSpecial = static_cast<double>(prize.weight) / (prize.weight + specialWeight);
        const double count = prize.maxBuyNum * (prize.IsResetReward() ? 1 : beforeSpecial);
        draws += count;
        gain += count * static_cast<double>(prize.zell + GetSum({{prize.itemId, prize.itemNum}}, worths));
    }
    return static_cast<std::int32_t>(gain / draws);
}

// Adds a line for each box that players can refill, and whose prizes sell for more gold than its draws cost. Prizes
// that pay for other draws are worth what those bring on average.
void CheckBoxes(const game::MasterDatas& tables, Worths worths, std::vector<std::string>& faults) {
    // `worths` is a copy, so this doesn't affect the caller. Items that can't be sold to other
    // players bring no gold, and without an entry GetSum counts them as 0.
    std::erase_if(worths,
                  [&](const auto& worth) { return tables.masterItemData->GetById(worth.first)->banTradeInBazar; });
    // Runs twice with different boxes: first those paid with an item, whose average sets the worth
    // of that item, and then those paid with gold, whose prizes may include such items.
    const auto checkBoxes = [&](bool areForGold) {
        for (const game::BoxGachaGroupData& group : tables.masterBoxGachaData->records)
            for (const game::BoxGachaData& box : group.datas) {
                const auto* const lineup = tables.masterBoxGachaItemData->GetById(box.boxGachaId);
                if (!lineup || !box.IsResetGachaBox() || (box.costItemId == 0) != areForGold)
                    continue;
                const std::int32_t worth = GetDrawWorth(*lineup, worths);
                // For example, if a draw brings 90 gold and costs 3 tickets, a ticket is worth 30.
                // When several boxes take the same ticket, the last one sets its worth.
                if (!areForGold)
                    worths[box.costItemId] = worth / box.costItemNum;
                else if (worth > box.costZell)
                    faults.push_back("the prizes of \"" + box.name + "\" sell for " + std::to_string(worth) +
                                     " gold on average, and a draw costs " + std::to_string(box.costZell));
            }
    };
    checkBoxes(false);
    // Tickets of prize draws are valued after the boxes for tickets and before those for gold, so
    // that gold boxes count both kinds of ticket at what they bring.
    for (const Draw& draw : draws)
        if (draw.ticket != 0) {
            std::int64_t gain = 0, weights = 0;
            for (const Chance& chance : draw.chances) {
                weights += chance.weight;
                // The average is weighted: worths of 100 and 20 with weights 1 and 3 give (100 +
                // 60) / 4 = 40. The weights of a draw must add up to more than 0.
                gain += chance.weight * GetSum({{chance.item, chance.count}}, worths);
            }
            worths[draw.ticket] = static_cast<std::int32_t>(gain / weights);
        }
    checkBoxes(true);
}

} // namespace

std::vector<Source> ListSources(const game::MasterDatas& tables) {
    SourceList sources(tables);
    sources.AddScripts();
    sources.AddMarketOffers();
    sources.AddCrafts();
    sources.AddJobWeapons();
    sources.AddMaps();
    sources.AddCatches();
    sources.AddPacked();
    sources.AddDeeds();
    sources.AddPrizes();
    sources.AddWebShop();
    // A member isn't moved on return by itself, so without std::move the whole list would be
    // copied.
    return std::move(sources.list);
}

// Starts with nothing and repeats until a pass adds no item. Sources without costs qualify at
// once, since a condition on an empty list holds, and their gains then unlock others. Two items
// that are only traded for each other never get in, because neither can come first. Amounts and
// gold are ignored. The loop ends because the set only grows and the sources name a limited number
// of items.
std::set<std::int32_t> FindLastingItems(const std::vector<Source>& sources) {
    std::set<std::int32_t> items;
    std::size_t before = 0;
    do {
        before = items.size();
        for (const Source& source : sources)
            if (source.kind != Kind::Once &&
                std::ranges::all_of(source.costs, [&](const auto& cost) { return items.contains(cost.first); }))
                for (const auto& [item, count] : source.gains)
                    items.insert(item);
    } while (items.size() > before);
    return items;
}

// Estimates worths in three steps: a guess by rarity, then known prices of shops and buyers, and
// finally a reduction until no trade gives more than it costs. The order matters, because the last
// step can only lower what the first two have set.
std::map<std::int32_t, std::int32_t> GetWorths(const game::MasterDatas& tables, const std::vector<Source>& sources) {
    constexpr std::int32_t byRarity[] = {10, 20, 60, 180, 500, 1500};
    std::map<std::int32_t, std::int32_t> worths;
    // Every item gets a start value, so that one without any price still counts in sums. Ranks
    // outside the table use its nearest end.
    for (const game::ItemData& item : tables.masterItemData->records)
        worths[item.id] = byRarity[std::clamp(item.rareRank, 0, 5)];
    const auto isOneKind = [](const Amounts& amounts) { return amounts.size() == 1; };
    for (const Source& source : sources) {
        // A sale for nothing but gold, of a single kind of item, shows the price directly: 5
        // pieces for 100 gold make 20 each. If several shops sell an item, the last one in the
        // list counts here, and the loop below lowers the worth to a cheaper offer.
        if (source.help == Help::NpcShopPlace && source.costs.empty() && isOneKind(source.gains))
            worths[source.gains[0].first] = source.gold / source.gains[0].second;
        // An item is worth at least what somebody pays for it: 300 gold for 2 pieces raise it to
        // 150, unless it is already higher.
        if (source.gold < 0 && source.kind == Kind::Trade && isOneKind(source.costs)) { // somebody pays for it
            std::int32_t& worth = worths[source.costs[0].first];
            worth = std::max(worth, -source.gold / source.costs[0].second);
        }
    }
    // Lowering one item can turn another trade into a bargain, for example where the item is a
    // material. So all sources are gone through again after any change.
    for (bool isChanged = true; isChanged;) { // ends, because worths only fall
        isChanged = false;
        for (const Source& source : sources) {
            if (source.kind != Kind::Trade)
                continue;
            // The price includes the worth of the items given. It is kept from going below 0, or
            // the scaling below would produce negative worths.
            const std::int64_t price = std::max(source.gold + GetSum(source.costs, worths), std::int64_t{0});
            const std::int64_t gain = GetSum(source.gains, worths);
            if (gain <= price)
                continue;
            // All gains shrink by the same factor, which keeps their proportions. If 100 gold buy
            // 2 pieces worth 80 each, the gain is 160, and each falls to 80 * 100 / 160 = 50.
            // Division rounds down, so positive worths really fall and the loop can't stall on a
            // fraction.
            for (const auto& [item, count] : source.gains)
                worths[item] = static_cast<std::int32_t>(worths[item] * price / gain);
            isChanged = true;
        }
    }
    return worths;
}

// Reports every finding instead of stopping at the first. An empty result means that none of the
// checks found anything.
std::vector<std::string> FindFaults(const game::MasterDatas& tables, const std::vector<Source>& sources) {
    std::vector<std::string> faults;
    const std::set<std::int32_t> lasting = FindLastingItems(sources);
    // Despite its name, this contains the gains of all sources, of any kind. It is consulted for
    // items of which a player needs only one.
    std::set<std::int32_t> once;
    for (const Source& source : sources)
        for (const auto& [item, count] : source.gains)
            once.insert(item);
    // An item must have a lasting supply, unless players never own it, or need it once and have
    // some source for it.
    for (const game::ItemData& item : tables.masterItemData->records)
        if (!lasting.contains(item.id) && !IsNobodys(item) && !(IsForOnce(item, tables) && once.contains(item.id)))
            faults.push_back("players can't get \"" + item.name + "\" (item " + std::to_string(item.id) +
                             ") again and again");
    const std::map<std::int32_t, std::int32_t> worths = GetWorths(tables, sources);
    for (const Source& source : sources) {
        // Costs and gains are both checked, since a mistyped ID can be in either. An ID that
        // appears in several sources is reported for each.
        for (const Amounts* const amounts : {&source.costs, &source.gains})
            for (const auto& [item, count] : *amounts)
                if (!tables.masterItemData->GetById(item))
                    faults.push_back("item " + std::to_string(item) + " is asked for or given, but doesn't exist");
        // Finds players who could earn gold in a circle. If somebody pays 120 for an item that can
        // be had for 100, the sum is -120 + 100 = -20 and is reported. This can happen although
        // GetWorths raises the worth to the buyer's price, because a cheaper trade may lower it
        // again afterwards.
        const std::int64_t worth = GetSum(source.costs, worths);
        if (source.kind == Kind::Trade && source.gold + worth < 0)
            faults.push_back("somebody pays " + std::to_string(-source.gold) + " gold for item " +
                             std::to_string(source.costs.empty() ? 0 : source.costs[0].first) +
                             ", which can be had for " + std::to_string(worth));
    }
    // Gets the finished worths, and adds its lines after the others.
    CheckBoxes(tables, worths, faults);
    return faults;
}

} // namespace world
