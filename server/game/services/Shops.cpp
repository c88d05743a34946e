/*
 * Tells the client which goods of a shop are limited, collected or on sale for a time, and lets
 * other code ask whether goods can still be bought. Both functions compare the sale interval of an
 * article with the current calendar time and check what the player has already collected.
 */
#include "server/game/Shops.h"

#include "data/master/quest/MasterQuestRewardData.h"
#include "data/master/shop/MasterNpcShopData.h"
#include "net/ServerTime.h"
#include "net/message/item/TradeMessages.h"
#include "server/game/Collection.h"
#include "server/game/Inventory.h"
#include "server/game/Missions.h"

#include <algorithm>

// NPC shops. Their goods are rewards with a cost, which Rewards.cpp gives and takes.

namespace server {
namespace {

// Sends the remaining number of limited goods, and when the limit is reset or the sale ends.
void ListCharges(Player& player, const game::NpcShopChargeReq& request) {
    const game::MasterDatas& tables = player.world.tables;
    const std::int64_t now = GetCalendar(player.world).ticks;
    game::NpcShopChargeEvent answer;
    for (const game::NpcShopData* const article : tables.masterNpcShopData->GetListByShopId(request.ShopID)) {
        const game::QuestRewardData* const row = tables.masterQuestRewardData->GetById(article->quest_reward);
        const bool isForever = article->GetEndTime() == game::DateTime::MaxTicks;
        const bool isCollected = row && HasCollected(player, *row);
        // Articles without a limit, an end or a collected reward have nothing to report and are
        // left out, like those not on sale now.
        if (!row || !article->IsInnerInterval(now) || (row->maxCharge <= 0 && isForever && !isCollected))
            continue;
        game::RewardWithChargeParameter charge = GetCharge(player, *row);
        // Collected goods get equal counts of at least 1, so a MaxCharge of 0 becomes 1 of 1.
        if (isCollected)
            charge.MaxCharge = charge.NowCharge = std::max(charge.MaxCharge, 1);
        charge.TimeLimit = player.world.ToInGameTime(charge.TimeLimit);
        std::int64_t& end = charge.TimeLimit.ticksOfUniversalTime;
        if (!isForever) {
            const std::int64_t saleEnd = game::ServerTime::ServerTimeToUtcTime(article->GetEndDateTime()).ticks;
            // The earlier of reset and sale end is sent. An `end` of 0 means no reset and must not
            // win the comparison.
            end = end == 0 ? saleEnd : std::min(end, saleEnd);
        }
        answer.ShowCase.push_back(charge);
    }
    player.Send(answer);
}

} // namespace

// True if articles offer the goods but none is on sale now, or the player has collected them.
// Goods that no article offers give false, as they were never for sale here.
bool IsSaleOver(const Player& player, const game::QuestRewardData& goods) {
    const std::int64_t now = GetCalendar(player.world).ticks;
    bool isSold = false;
    for (const game::NpcShopData& article : player.world.tables.masterNpcShopData->records)
        if (article.quest_reward == goods.id) {
            if (article.IsInnerInterval(now) && !HasCollected(player, goods))
                return false;
            isSold = true;
        }
    return isSold;
}

void AddShops(Services& services) { services.On(ListCharges); }

} // namespace server
