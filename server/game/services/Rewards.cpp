#include "core/const/ContentConstants.h"
#include "data/master/event/MasterRandomEventData.h"
#include "data/master/event/MasterScriptEventData.h"
#include "data/master/event/ScriptEventTypes.h"
#include "data/master/quest/MasterQuestEventData.h"
#include "data/master/quest/MasterQuestRewardData.h"
#include "data/master/shop/MasterNpcShopData.h"
#include "data/player/SaveData.h"
#include "data/player/quest/QuestEventManager.h"
#include "net/ServerTime.h"
#include "net/message/item/TradeMessages.h"
#include "server/game/Boxes.h"
#include "server/game/Characters.h"
#include "server/game/GuildHideouts.h"
#include "server/game/Inventory.h"
#include "server/game/Missions.h"
#include "server/game/Progress.h"
#include "server/game/Shops.h"
#include "world/tables/Ids.h"

#include <algorithm>

namespace server {
namespace {

using game::QuestRewardData, game::RewardWithChargeParameter;

// Quests, event scripts and NPC shops use the rows of one reward table for what they give and take. This shelf counts
// how often the player has used each row.
constexpr Shelf<RewardWithChargeParameter> rewardsShelf{"rewards"};
// The state of the player's run through a dungeon. No record exists before the first victory.
enum RunState : std::uint8_t { RunRewarded, RunWon };
constexpr Shelf<game::ByteParameter> runShelf{"rewarded run"};

std::int64_t GetNextPeriod(game::QuestRewardChargeType type, const World& world) { // 0 for never
    const game::DateTime now = GetRealCalendar(world), day = now.GetDate();
    game::DateTime next;
    switch (type) {
        case game::QuestRewardChargeType::Hour:
            next.ticks = now.ticks - now.ticks % game::DateTime::TicksPerHour + game::DateTime::TicksPerHour;
            break;
        case game::QuestRewardChargeType::Daily:
            next.ticks = day.ticks + game::DateTime::TicksPerDay;
            break;
        case game::QuestRewardChargeType::Weekly: // resets on Mondays
            next.ticks = day.ticks + (7 - (day.GetDayOfWeek() + 6) % 7) * game::DateTime::TicksPerDay;
            break;
        case game::QuestRewardChargeType::Month:
            next = game::DateTime(day.GetYear() + day.GetMonth() / 12, day.GetMonth() % 12 + 1, 1);
            break;
        default:
            return 0;
    }
    return game::ServerTime::ServerTimeToUtcTime(next).ticks;
}

bool HasPrice(const Bargain& bargain) {
    return bargain.lose.gold > 0 || bargain.lose.casinoMedal > 0 || !bargain.lose.itemDatas.empty();
}

// Returns false if the goods only contain what the player can't gain any more.
bool HasEffect(const Player& player, const game::TradePacketParameter& goods) {
    const auto lists = {&game::TradePacketParameter::recipeIds, &game::TradePacketParameter::skillIds,
                        &game::TradePacketParameter::TrophyId};
    game::TradePacketParameter others = goods;
    others.baseExp = 0;
    for (const auto list : lists)
        (others.*list).clear();
    if (ToBytes(goods) == ToBytes(others)) // money and items
        return true;
    if (ToBytes(others) != ToBytes(game::TradePacketParameter()) || (goods.baseExp > 0 && CanGainExperience(player)))
        return true;
    const game::TradePacketParameter wallet = player.Get(walletShelf);
    return std::ranges::any_of(lists, [&](const auto list) {
        return std::ranges::any_of(goods.*list,
                                   [&](std::int32_t id) { return std::ranges::count(wallet.*list, id) == 0; });
    });
}

bool IsLeft(const Player& player, const QuestRewardData& row, const RewardWithChargeParameter& charge) {
    if (charge.MaxCharge > 0) // the rewards of quests, which players have to be able to finish
        return charge.NowCharge < charge.MaxCharge;
    const Bargain bargain = MakeBargain(row);
    return !HasPrice(bargain) || HasEffect(player, bargain.get);
}

// Gives the starting items to new players.
void Welcome(Player& player) {
    constexpr std::int32_t welcome = 1;
    const QuestRewardData* const row = player.world.tables.masterQuestRewardData->GetById(welcome);
    if (!row || player.world.store.Find(rewardsShelf, player.id, welcome))
        return;
    Exchange exchange(player);
    exchange.Give(MakeBargain(*row).get);
    if (exchange.Finish() == Exchange::Result::Success)
        player.Put(rewardsShelf, GetCharge(player, *row), welcome);
}

bool IsOfDungeon(const Player& player, const QuestRewardData& row) {
    return std::ranges::count(player.world.tables.masterQuestEventData->records, row.id,
                              &game::QuestEventData::hollinRewardId) > 0;
}

// Resets the state of the dungeon run once the player enters a map outside. Until then, the run can't be rewarded
// again, even if the client has disconnected before it saved the reward.
void EndRun(Player& player) {
    if (!player.world.tables.masterQuestEventData->ExistQuestEventId(player.GetPlace().mapId))
        player.world.store.Remove(runShelf, player.id);
}

// Records the first victory of a run through a dungeon, without which the run isn't rewarded. The client counts the
// defeated enemies itself, but the server can't rely on that.
void MarkVictory(Player& player, const Encounter&) {
    if (player.world.tables.masterQuestEventData->ExistQuestEventId(player.GetPlace().mapId) &&
        !player.world.store.Find(runShelf, player.id))
        player.Put(runShelf, RunWon);
}

void RewardRun(Player& player, Exchange& exchange, const QuestRewardData& row) {
    game::SaveData progress;
    progress.FromPacket(GetProgress(player));
    game::QuestEventManager dungeons;
    dungeons.Load(player.GetPlace().mapId, player.world.tables, progress);
    const game::QuestEventManagerData& run = dungeons.EventData;
    const auto state = player.world.store.Find(runShelf, player.id);
    if (!run.isQuestEvent || !run.masterData || run.masterData->hollinRewardId != row.id || !state)
        return exchange.Fail(Exchange::Result::NotFoundQuestRewardId);
    if (state->value == RunRewarded)
        return exchange.Fail(Exchange::Result::AlreadyRewarded);
    if (GiveReward(player, exchange, row) != Exchange::Result::Success)
        return;
    player.Put(runShelf, RunRewarded);
    CountForMissions(player, game::MissionAchievementMissionCategory::QuestEvent);
}

bool IsOfHunt(const game::MasterDatas& tables, std::int32_t rewardId) {
    return std::ranges::count(tables.masterRandomEventData->records, rewardId, &game::RandomEventData::questRewardId) >
           0;
}

// Puts the reward of a random event into the reward box if the bag is full, as the event ends and the player can't
// collect the reward later. Returns false if it has stored nothing.
bool KeepForHunter(Player& player, const QuestRewardData& row) {
    const game::MasterDatas& tables = player.world.tables;
    const game::TradePacketParameter reward = MakeBargain(row).get;
    Exchange trial(player);
    trial.Give(reward);
    if (!IsOfHunt(tables, row.id) || !IsRewardLeft(player, row) || trial.Check() != Exchange::Result::BagIsFull)
        return false;
    const std::int32_t mapId = player.GetPlace().mapId;
    std::vector<std::int32_t> source; // map and enemy, if known to the server
    if (const auto enemies = tables.masterRandomEventEnemyData->GetListByMapId(mapId); enemies.size() == 1)
        source = {mapId, enemies[0].enemyId};
    if (!PutIntoRewardBox(player, reward, game::TemporaryRewardBoxType::NormalEnemy, source))
        return false;
    CountReward(player, row);
    return true;
}

// Returns true if an NPC, a quest, a shop or a random event gives this reward.
bool IsGivenAway(const game::MasterDatas& tables, std::int32_t rewardId) {
    const auto gives = [=](const game::ScriptEventTimingCommandData& command) {
        return command.executeType == game::ScriptEventExecuteType::QuestReward && command.executeValue1 == rewardId;
    };
    for (const game::MasterScriptEventData* const scripts :
         {tables.masterQuestScriptData, tables.masterMapScriptData, tables.masterActorScriptData})
        for (const game::ScriptEventData& script : scripts->records)
            for (const game::ScriptEventTimingData& timing : script.timings)
                if (std::ranges::any_of(timing.commands, gives))
                    return true;
    return IsOfHunt(tables, rewardId) ||
           std::ranges::count(tables.masterNpcShopData->records, rewardId, &game::NpcShopData::quest_reward) > 0;
}

// Gives a reward that the client requested. As the client may be modified, a reward that has neither a cost nor a limit
// must belong to an NPC, a quest, a shop or a random event, and is limited to `mostPerHour`.
Exchange::Result GiveAsked(Player& player, Exchange& exchange, QuestRewardData row, std::int32_t times) {
    constexpr std::int32_t mostPerHour = 5;
    if (row.maxCharge <= 0 && !HasPrice(MakeBargain(row))) {
        if (!IsGivenAway(player.world.tables, row.id))
            exchange.Fail(Exchange::Result::NotFoundQuestRewardId);
        row.chargeType = game::QuestRewardChargeType::Hour;
        row.maxCharge = mostPerHour;
    }
    return KeepForHunter(player, row) ? Exchange::Result::Success : GiveReward(player, exchange, row, times);
}

void Reward(Player& player, const game::InventoryUpdateReq& request) {
    Exchange exchange(player);
    const QuestRewardData* const row = player.world.tables.masterQuestRewardData->GetById(request.tradeId);
    if (!row || IsHideoutReward(player.world, row->id) || IsLoginBonus(row->id))
        exchange.Fail(Exchange::Result::NotFoundQuestRewardId);
    else if (IsRewardLeft(player, *row) && IsOfUnfinishedQuest(player, row->id))
        exchange.Fail(Exchange::Result::NotFoundQuestRewardId);
    else if (IsSaleOver(player, *row))
        exchange.Fail(Exchange::Result::AlreadyRewarded);
    else if (IsOfDungeon(player, *row))
        RewardRun(player, exchange, *row);
    else if (IsOfMission(player, *row))
        RewardMission(player, exchange, *row);
    else if (GiveAsked(player, exchange, *row, std::max(request.tradeNum, 1)) == Exchange::Result::Success &&
             row->id == world::FirstApples)
        CountForMissions(player, game::MissionAchievementMissionCategory::HarvestCount, 0,
                         game::TutorialConstant::LessonHarvests);
    exchange.SendUpdate(request.tradeType, request.tradeId, request.tradeSubId);
}

void ShowReward(Player& player, const game::TradeReq& request) {
    game::TradeEvent answer;
    answer.tradeType = request.tradeType;
    answer.tradeId = request.tradeId;
    answer.tradeSubId = request.tradeSubId;
    if (const QuestRewardData* const row = player.world.tables.masterQuestRewardData->GetById(request.tradeId)) {
        Bargain bargain = MakeBargain(*row);
        answer.tradeGet = std::move(bargain.get);
        answer.tradeLose = std::move(bargain.lose);
        if (!IsRewardLeft(player, *row))
            answer.responseCode = game::TradeEventResponseCode::AlreadyRewarded;
    } else {
        answer.responseCode = game::TradeEventResponseCode::NotFoundQuestRewardId;
    }
    player.Send(answer);
}

} // namespace

RewardWithChargeParameter GetCharge(const Player& player, const QuestRewardData& row) {
    RewardWithChargeParameter charge = player.Get(rewardsShelf, row.id);
    charge.QuestRewardID = row.id;
    charge.MaxCharge = row.maxCharge;
    charge.ChargeType = row.chargeType;
    std::int64_t& end = charge.TimeLimit.ticksOfUniversalTime;
    const std::int64_t ownEnd = GetNextPeriod(row.chargeType, player.world);
    if (end != 0 && end != ownEnd) // counted in an earlier period
        charge.NowCharge = 0;
    end = ownEnd;
    return charge;
}

Exchange::Result GiveReward(Player& player, Exchange& exchange, const QuestRewardData& row, std::int32_t times) {
    const RewardWithChargeParameter charge = GetCharge(player, row);
    if (!IsLeft(player, row, charge) || (charge.MaxCharge > 0 && times > charge.MaxCharge - charge.NowCharge))
        exchange.Fail(Exchange::Result::AlreadyRewarded);
    const Bargain bargain = MakeBargain(row);
    exchange.Take(bargain.lose, times);
    exchange.Give(bargain.get, times);
    const Exchange::Result result = exchange.Finish();
    if (result == Exchange::Result::Success)
        CountReward(player, row, times);
    return result;
}

void CountReward(const Player& player, const QuestRewardData& row, std::int32_t times) {
    RewardWithChargeParameter charge = GetCharge(player, row);
    if (charge.MaxCharge <= 0)
        return;
    charge.NowCharge += times;
    player.Put(rewardsShelf, charge, row.id);
}

bool IsRewardLeft(const Player& player, const QuestRewardData& row) {
    return IsLeft(player, row, GetCharge(player, row));
}

void AddRewards(Services& services) {
    services.login.insert(services.login.begin(), Welcome); // before the client receives the inventory
    services.enterField.push_back(EndRun);
    services.winBattle.push_back(MarkVictory);
    services.On(&game::InventoryUpdateReq::tradeType, game::TradeType::QuestReward, Reward);
    services.On(&game::TradeReq::tradeType, game::TradeType::QuestReward, ShowReward);
}

} // namespace server
