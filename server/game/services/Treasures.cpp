/*
 * Remembers which treasure map a player follows and where it leads, and trades the map for its
 * reward. Follow chooses the destination and stores it as a Hunt; Find shows the trade or carries
 * it out, then clears the hunt. Handlers read the stored hunt through GetHunt, which checks it
 * against the bag, so a hunt whose map is gone counts as none. The client learns the current state
 * at login, and party members are told when a new destination is chosen.
 */
#include "data/master/item/MasterItemData.h"
#include "data/master/map/MasterTreasureHuntMapData.h"
#include "data/master/quest/MasterQuestRewardData.h"
#include "net/message/item/TradeMessages.h"
#include "server/game/Inventory.h"
#include "server/game/Limits.h"
#include "server/game/Parties.h"
#include "world/tables/Ids.h"

#include <algorithm>
#include <random>

// Treasure maps. A player follows one at a time, and exchanges it for the treasure.

namespace server {
namespace {

using game::TreasureHuntEvent, game::TreasureHuntReq, game::TreasureHuntOperationCode;
using game::TreasureHuntOperationResult;

// Both members are set together in Follow and reset together in Find, so they describe the same
// map.
struct Hunt : game::ParameterPacketBase {
    game::PacketMembers GetMembers() const override;

    std::int32_t treasureId = 0; // 0 for none
    std::int32_t itemId = 0;     // item ID of the active treasure map
};
PACKET_MEMBERS(Hunt, {0, &Self::treasureId}, {1, &Self::itemId})

constexpr Shelf<Hunt> huntShelf{"hunt"};

// Returns an empty hunt if the player has no treasure map of the active kind in the bag. The client also treats this as
// abandoned. The hunt continues if such a map returns to the bag, for example from the warehouse.
Hunt GetHunt(const Player& player) {
    const Hunt hunt = player.Get(huntShelf);
    const Items bag = player.GetAll(bagShelf);
    // Compares the kind of item, not the unique ID, so another copy of the same map keeps the hunt
    // going.
    return std::ranges::any_of(bag, [&](const auto& item) { return item.second.itemId == hunt.itemId; }) ? hunt
                                                                                                         : Hunt();
}

// This is sent even if there is no hunt, with both IDs 0.
void SendTreasureHunt(Player& player) {
    const Hunt hunt = GetHunt(player);
    TreasureHuntEvent event;
    event.Operation = TreasureHuntOperationCode::TreasureHuntMapIDPlayerInfo;
    event.Result = TreasureHuntOperationResult::Success;
    event.TreasureMapId = hunt.treasureId;
    event.SettingMapItemId = hunt.itemId;
    player.Send(event);
}

// Reasons without a case here, such as a locked item, are answered as a plain Failure.
TreasureHuntOperationResult ToHuntResult(Exchange::Result result) {
    switch (result) {
        case Exchange::Result::Success:
            return TreasureHuntOperationResult::Success;
        case Exchange::Result::BagIsFull:
            return TreasureHuntOperationResult::BagIsFull;
        case Exchange::Result::NotFoundItem:
            return TreasureHuntOperationResult::ItemNotFound;
        default:
            return TreasureHuntOperationResult::Failure;
    }
}

// Returns the destination of a treasure map: the current one if the player already follows this map, or else a random
// one. Returns null if there is none.
const game::TreasureHuntMapData* Draw(const Player& player, const Hunt& before, const game::ItemData& map) {
    const auto& table = *player.world.tables.masterTreasureHuntMapData;
    // Keeping the stored destination means that asking again with the same map can't draw a better
    // place.
    if (before.itemId == map.id)
        return table.GetById(before.treasureId);
    // The first effect of the map names the group of destinations to draw from. Follow has checked
    // the type of that effect before calling this.
    const auto places = table.GetListById(map.itemEffects[0].value1);
    // The test for an empty list has to come first, because a remainder by 0 is undefined.
    return places.empty() ? nullptr : places[std::random_device{}() % places.size()];
}

void ShowToParty(Player& player) {
    TreasureHuntEvent event;
    event.Operation = TreasureHuntOperationCode::TreasureHuntMapIDPartyMemberInfo;
    event.Result = TreasureHuntOperationResult::Success;
    // The destination is read from the stored hunt, so Follow has to store it before this runs.
    event.TreasureMapId = GetHunt(player).treasureId;
    // Members who can't be found in this world are skipped, as is the player, who gets a separate
    // answer. Without a hunt nobody is told anything.
    for (const auto& [id, role] : parties.GetMembers(player.world.store, GetParty(player)))
        if (const Player* const member = player.world.FindPlayer(static_cast<std::int32_t>(id));
            member && member != &player && event.TreasureMapId != 0)
            member->Send(event);
}

// Serves both operations that select a map. Only a change can take an item from the bag and send
// an inventory update.
void Follow(Player& player, const TreasureHuntReq& request) {
    const bool isChange = request.Operation == TreasureHuntOperationCode::ChangeTreasureHuntMapID;
    const Hunt before = GetHunt(player);
    Exchange exchange(player);
    TreasureHuntEvent answer;
    answer.Operation = request.Operation;
    // Remains the answer if the chosen item isn't a treasure map or no destination can be found
    // for it.
    answer.Result = TreasureHuntOperationResult::Failure;
    const auto item = exchange.bag.find(request.CheckItemUniqueId);
    const game::ItemData* const map =
        item == exchange.bag.end() ? nullptr : player.world.tables.masterItemData->GetById(item->second.itemId);
    const auto given = exchange.bag.find(request.RemoveItemUniqueId);
    // The item offered must be of the kind being followed. A player who follows map A can't pay
    // for the change to B with some other item.
    const bool hasGiven = given != exchange.bag.end() && given->second.itemId == before.itemId;
    if (!map) {
        answer.Result = TreasureHuntOperationResult::ItemNotFound;
    } else if (isChange && before.itemId != 0 && before.itemId != map->id && !hasGiven) { // a change costs the old map
        answer.Result = TreasureHuntOperationResult::EnabledOtherTreasureMap;
    } else if (const auto* const treasure = map->itemEffects[0].type == game::CommandEffectType::TreasureHuntMap
                                                ? Draw(player, before, *map)
                                                : nullptr) {
        // An ID of 0 means that no item was offered, so nothing is taken.
        if (isChange && request.RemoveItemUniqueId != 0)
            exchange.Take(request.RemoveItemUniqueId);
        answer.Result = ToHuntResult(exchange.Finish());
        if (answer.Result == TreasureHuntOperationResult::Success) {
            Hunt hunt;
            hunt.treasureId = answer.TreasureMapId = treasure->id;
            hunt.itemId = answer.SettingMapItemId = map->id;
            player.Put(huntShelf, hunt);
            // Selecting the same map again keeps its destination, so the party isn't told a second
            // time.
            if (hunt.treasureId != before.treasureId)
                RunRateLimited(player, RateLimitedAction::HuntTreasure, ShowToParty);
        }
    }
    player.Send(answer);
    if (isChange && answer.Result == TreasureHuntOperationResult::Success)
        exchange.SendUpdate(game::TradeType::Treasurehunt);
}

// Serves the preview and the actual trade with the same checks. Only GetTreasure changes the bag
// and the hunt.
void Find(Player& player, const TreasureHuntReq& request) {
    const Hunt hunt = GetHunt(player);
    // Rewards for treasures have their own range of IDs: destination 12 uses the row
    // treasureRewards + 12.
    const game::QuestRewardData* const reward =
        player.world.tables.masterQuestRewardData->GetById(world::treasureRewards + hunt.treasureId);
    Exchange exchange(player);
    TreasureHuntEvent answer;
    answer.Operation = request.Operation;
    const auto map = exchange.bag.find(request.RemoveItemUniqueId);
    // The map handed in must be of the kind being followed, since the reward belongs to that map's
    // destination.
    if (!reward || map == exchange.bag.end() || map->second.itemId != hunt.itemId) {
        answer.Result = TreasureHuntOperationResult::ItemNotFound;
        return player.Send(answer);
    }
    answer.Result = TreasureHuntOperationResult::Success;
    answer.RewardTradeParam = MakeBargain(*reward).get;
    answer.CostTradeParam.emplace().itemDatas.push_back(map->second);
    // A single map pays for the treasure. If the player holds a stack of 5, the copied entry would
    // otherwise show all 5 as the cost.
    answer.CostTradeParam->itemDatas[0].itemStack = 1;
    if (request.Operation == TreasureHuntOperationCode::GetTreasure) {
        exchange.Take(request.RemoveItemUniqueId);
        // Gives the same reward object that the answer shows, so the two can't differ.
        exchange.Give(*answer.RewardTradeParam);
        answer.Result = ToHuntResult(exchange.Finish());
    }
    player.Send(answer);
    // The preview ends here, and so does a failed trade, which leaves the hunt in place for
    // another attempt.
    if (request.Operation != TreasureHuntOperationCode::GetTreasure ||
        answer.Result != TreasureHuntOperationResult::Success)
        return;
    // Needed even though the map was taken: with a second copy in the bag, GetHunt would still
    // accept the old hunt, and Draw would return the same destination again.
    player.Put(huntShelf, Hunt());
    exchange.SendUpdate(game::TradeType::Treasurehunt);
}

} // namespace

// The four operations share one request type, so each handler is registered for the values of
// Operation that it serves. The login entry reports the stored hunt when a session starts.
void AddTreasures(Services& services) {
    services.login.push_back(SendTreasureHunt);
    services.On(&TreasureHuntReq::Operation, TreasureHuntOperationCode::GetTreasureHuntMapID, Follow);
    services.On(&TreasureHuntReq::Operation, TreasureHuntOperationCode::ChangeTreasureHuntMapID, Follow);
    services.On(&TreasureHuntReq::Operation, TreasureHuntOperationCode::GetTreasureTradeParam, Find);
    services.On(&TreasureHuntReq::Operation, TreasureHuntOperationCode::GetTreasure, Find);
}

} // namespace server
