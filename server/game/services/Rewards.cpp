#include "data/master/quest/MasterQuestRewardData.h"
#include "data/master/shop/MasterNpcShopData.h"
#include "net/message/item/TradeMessages.h"
#include "server/game/Inventory.h"

#include <algorithm>

namespace server {
namespace {

using game::QuestRewardData, game::RewardWithChargeParameter, game::TradePacketParameter;

// Quests, event scripts and people's shops give and take by the rows of one table. How often the player has had one:
constexpr Shelf<RewardWithChargeParameter> rewardsShelf{"rewards"};

std::int32_t GetAt(const std::vector<std::int32_t>& list, std::size_t index) {
    return index < list.size() ? list[index] : 0;
}

struct Bargain {
    TradePacketParameter get, lose;
};

Bargain MakeBargain(const QuestRewardData& row) {
    Bargain bargain;
    TradePacketParameter& get = bargain.get;
    get.gold = row.rewardGold;
    get.gem = row.rewardGem;
    get.baseExp = row.rewardExp;
    get.likePoint = row.rewardLike;
    get.kariGold = row.rewardKariGold;
    get.casinoMedal = row.rewardCasinoMedal;
    get.bazarQuota = row.rewardMarketExhibitQuota;
    get.composeQuota = row.rewardComposeQuota;
    get.bagQuota = row.rewardBagQuota;
    get.bondQuota = row.rewardBondQuota;
    get.itemStorageQuota = row.rewardWarehouseQuota;
    get.skillIds = row.rewardSkillIds;
    get.TrophyId = row.rewardTrophyIds;
    get.recipeIds = row.rewardRecipeIds;
    for (std::size_t i = 0; i < row.rewardItemIds.size(); ++i) {
        game::ItemDataPacketParameter& item = get.itemDatas.emplace_back();
        item.itemId = row.rewardItemIds[i];
        item.buildup = GetAt(row.rewardItemLevels, i);
        item.LimitBreak = GetAt(row.rewardItemLimitBreaks, i);
        item.itemStack = GetAt(row.rewardItemNums, i);
    }
    bargain.lose.gold = row.costGold;
    bargain.lose.casinoMedal = row.costCasinoMedal;
    for (std::size_t i = 0; i < row.costItemIds.size(); ++i) {
        game::ItemDataPacketParameter& item = bargain.lose.itemDatas.emplace_back();
        item.itemId = row.costItemIds[i];
        item.buildup = GetAt(row.costItemLevels, i);
        item.itemStack = GetAt(row.costItemNums, i);
    }
    return bargain;
}

std::int64_t GetNextPeriod(game::QuestRewardChargeType type, game::DateTime now) { // 0 for never
    const game::DateTime day = now.GetDate();
    switch (type) {
        case game::QuestRewardChargeType::Hour:
            return now.ticks - now.ticks % game::DateTime::TicksPerHour + game::DateTime::TicksPerHour;
        case game::QuestRewardChargeType::Daily:
            return day.ticks + game::DateTime::TicksPerDay;
        case game::QuestRewardChargeType::Weekly: // on Mondays
            return day.ticks + (7 - (day.GetDayOfWeek() + 6) % 7) * game::DateTime::TicksPerDay;
        case game::QuestRewardChargeType::Month:
            return game::DateTime(day.GetYear() + day.GetMonth() / 12, day.GetMonth() % 12 + 1, 1).ticks;
        default:
            return 0;
    }
}

RewardWithChargeParameter GetCharge(const Player& player, const QuestRewardData& row) {
    RewardWithChargeParameter charge = player.Get(rewardsShelf, row.id);
    charge.QuestRewardID = row.id;
    charge.MaxCharge = row.maxCharge;
    charge.ChargeType = row.chargeType;
    std::int64_t& end = charge.TimeLimit.ticksOfUniversalTime;
    if (end == 0 || end <= player.world.GetTime().ticks) {
        if (end != 0)
            charge.NowCharge = 0;
        end = GetNextPeriod(row.chargeType, player.world.GetTime());
    }
    return charge;
}

void Reward(Player& player, const game::InventoryUpdateReq& request) {
    Exchange exchange(player);
    const std::int32_t times = std::max(request.tradeNum, 1);
    if (const QuestRewardData* const row = player.world.tables.masterQuestRewardData->GetById(request.tradeId)) {
        RewardWithChargeParameter charge = GetCharge(player, *row);
        if (charge.MaxCharge > 0 && times > charge.MaxCharge - charge.NowCharge)
            exchange.Fail(Exchange::Result::AlreadyRewarded);
        const Bargain bargain = MakeBargain(*row);
        exchange.Take(bargain.lose, times);
        exchange.Give(bargain.get, times);
        charge.NowCharge += charge.MaxCharge > 0 ? times : 0;
        if (exchange.Finish() == Exchange::Result::Success && charge.MaxCharge > 0)
            player.Put(rewardsShelf, charge, row->id);
    } else {
        exchange.Fail(Exchange::Result::NotFoundQuestRewardId);
    }
    exchange.Tell(request.tradeType, request.tradeId, request.tradeSubId);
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
        const RewardWithChargeParameter charge = GetCharge(player, *row);
        if (charge.MaxCharge > 0 && charge.NowCharge >= charge.MaxCharge)
            answer.responseCode = game::TradeEventResponseCode::AlreadyRewarded;
    } else {
        answer.responseCode = game::TradeEventResponseCode::NotFoundQuestRewardId;
    }
    player.Send(answer);
}

void ListCharges(Player& player, const game::NpcShopChargeReq& request) {
    const game::MasterDatas& tables = player.world.tables;
    game::NpcShopChargeEvent answer;
    for (const game::NpcShopData* const article : tables.masterNpcShopData->GetListByShopId(request.ShopID))
        if (const QuestRewardData* const row = tables.masterQuestRewardData->GetById(article->quest_reward))
            if (row->maxCharge > 0)
                answer.ShowCase.push_back(GetCharge(player, *row));
    player.Send(answer);
}

} // namespace

void AddRewards(Services& services) {
    services.On(&game::InventoryUpdateReq::tradeType, game::TradeType::QuestReward, Reward);
    services.On(&game::TradeReq::tradeType, game::TradeType::QuestReward, ShowReward);
    services.On(ListCharges);
}

} // namespace server
