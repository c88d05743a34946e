#include "data/master/event/MasterLoginBonusCardData.h"
#include "data/master/quest/MasterQuestRewardData.h"
#include "net/message/item/DeliveryMessages.h"
#include "server/game/Missions.h"
#include "world/tables/Missions.h"

#include <iterator>

namespace server {
PACKET_MEMBERS(StampCard, {0, &Self::day}, {1, &Self::stamps})

// A full card is followed by a new one. What has no room in the bag waits in the present box.
std::vector<game::LoginBonusParameter> GiveLoginBonus(Player& player) {
    const game::MasterDatas& tables = player.world.tables;
    const game::LoginBonusCardData* const row = tables.masterLoginBonusCardData->GetById(world::DailyCard);
    const std::int64_t today = GetCalendar(player.world).GetDate().ticks;
    StampCard card = player.Get(stampCardShelf);
    if (!row || card.day == today)
        return {};
    card.day = today;
    card.stamps = card.stamps % row->max + 1;
    const game::QuestRewardData* const present =
        tables.masterQuestRewardData->GetById(world::FirstLoginBonus + card.stamps - 1);
    Exchange exchange(player);
    if (!present)
        return {};
    const Exchange::Result result = GiveReward(player, exchange, *present);
    if (result == Exchange::Result::BagIsFull) // the game hears of that box once its login has been answered
        player.world.last.push_back(
            [&player, present] { SendPresent(player, MakeBargain(*present).get, game::LoginBonusType::Dayly); });
    else if (result != Exchange::Result::Success)
        return {};
    player.Put(stampCardShelf, card);
    game::LoginBonusParameter bonus;
    bonus.CardID = row->id;
    bonus.Contents.DaysCount = card.stamps;
    bonus.Contents.Gold = present->rewardGold;
    bonus.Contents.Gem = present->rewardGem;
    if (!present->rewardItemIds.empty()) {
        bonus.Contents.ItemMstId = present->rewardItemIds.front();
        bonus.Contents.ItemStack = present->rewardItemNums.front();
    }
    return {bonus};
}

bool IsLoginBonus(std::int32_t rewardId) {
    return rewardId >= world::FirstLoginBonus && rewardId - world::FirstLoginBonus < std::ssize(world::loginPresents);
}

} // namespace server
