/*
 * Gives each player one stamp with a present per calendar day. GiveLoginBonus advances the card,
 * hands over the present and returns what the client shows. The card then counts as unseen until
 * RememberSeen runs when the player enters a field, and until then a further login on that day
 * returns the same bonus without a second present.
 */
#include "data/master/event/MasterLoginBonusCardData.h"
#include "data/master/quest/MasterQuestRewardData.h"
#include "net/message/item/DeliveryMessages.h"
#include "server/game/Missions.h"
#include "world/tables/Missions.h"

#include <iterator>
#include <utility>

namespace server {
PACKET_MEMBERS(StampCard, {0, &Self::day}, {1, &Self::stamps}, {2, &Self::isSeen})

namespace {

// Items that don't fit into the bag go to the present box.
bool GiveStampPresent(Player& player, const game::QuestRewardData& present) {
    Exchange exchange(player);
    const Exchange::Result result = GiveReward(player, exchange, present);
    if (result == Exchange::Result::BagIsFull) // the client receives the present box after the login response
        player.world.last.push_back(
            [&player, &present] { PresentForFullBag(player, MakeBargain(present).get, game::LoginBonusType::Dayly); });
    return result == Exchange::Result::Success || result == Exchange::Result::BagIsFull;
}

void RememberSeen(Player& player) {
    StampCard card = player.Get(stampCardShelf);
    // Reads the old value and sets the new one together. A card already marked isn't written
    // again.
    if (std::exchange(card.isSeen, true))
        return;
    player.Put(stampCardShelf, card);
}

} // namespace

// A full card is followed by a new one. After a disconnect before the card was shown, the same stamp is sent again.
std::vector<game::LoginBonusParameter> GiveLoginBonus(Player& player) {
    const game::MasterDatas& tables = player.world.tables;
    const game::LoginBonusCardData* const row = tables.masterLoginBonusCardData->GetById(world::DailyCard);
    const std::int64_t today = GetRealCalendar(player.world).GetDate().ticks;
    StampCard card = player.Get(stampCardShelf);
    const bool isNew = card.day != today;
    if (!row || (!isNew && card.isSeen))
        return {};
    if (isNew) {
        card.day = today;
        // With a maximum of 7, stamp 3 is followed by 4, and 7 by 1.
        card.stamps = card.stamps % row->max + 1;
        card.isSeen = false;
    }
    // Stamps count from 1 and the rewards are numbered consecutively, so stamp 1 belongs to the
    // first ID.
    const game::QuestRewardData* const present =
        tables.masterQuestRewardData->GetById(world::FirstLoginBonus + card.stamps - 1);
    // If the present can't be given, the card isn't saved, so the next login tries the same stamp
    // again.
    if (!present || (isNew && !GiveStampPresent(player, *present)))
        return {};
    player.Put(stampCardShelf, card);
    game::LoginBonusParameter bonus;
    bonus.CardID = row->id;
    bonus.Contents.DaysCount = card.stamps;
    bonus.Contents.Gold = present->rewardGold;
    bonus.Contents.Gem = present->rewardGem;
    // Only the first item of the reward is shown.
    if (!present->rewardItemIds.empty()) {
        bonus.Contents.ItemMstId = present->rewardItemIds.front();
        bonus.Contents.ItemStack = present->rewardItemNums.front();
    }
    return {bonus};
}

bool IsLoginBonus(std::int32_t rewardId) {
    // The rewards have consecutive IDs, one for each entry of loginPresents.
    return rewardId >= world::FirstLoginBonus && rewardId - world::FirstLoginBonus < std::ssize(world::loginPresents);
}

void AddLoginBonus(Services& services) { services.enterField.push_back(RememberSeen); }

} // namespace server
