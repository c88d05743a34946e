/*
 * Sets up the tables for a small group content and the helpers to play it. A test takes the
 * content from MakeContent, changes it as needed and then either passes it to Start, which skips
 * the group finder, or puts it into the table with Add and applies through Want. Win reports
 * victories without a fight, and updates let time limits pass. Rewards are found through IDs: the
 * content's rewardId 1 leads to a route, and this to quest reward 11 with 50 gold.
 */
#pragma once

#include "data/master/activity/MasterGroupFinderConditionData.h"
#include "data/master/activity/MasterGroupFinderData.h"
#include "data/master/activity/MasterGroupFinderRewardData.h"
#include "data/master/item/MasterItemData.h"
#include "data/master/quest/MasterQuestRewardData.h"
#include "net/message/ConnectionMessages.h"
#include "net/message/battle/GroupMessages.h"
#include "net/message/item/DeliveryMessages.h"
#include "server/ServiceFixture.h"
#include "server/game/GroupContents.h"
#include "world/supply/Encounters.h"
#include "world/tables/Ids.h"

#include <cstdint>
#include <utility>

namespace game {

// Plays group contents, without the battles: what players pay and win, also when they are offline at the end.
class GroupRules : public ServiceFixture {
protected:
    using Player = server::Player;

    // Holds what a player couldn't receive while offline, until it is collected.
    static constexpr server::Shelf<LoginBonusParameter> presents{"presents"};
    static constexpr std::int32_t ticket = 1, reward = 11;

    GroupRules() {
        ItemData& item = world.tables.masterItemData->records.emplace_back();
        item.id = ticket;
        // Tickets are stackable, so three of them can be one item with a stack of 3.
        item.flags = static_cast<int>(ItemFlag::StackEnabled);
        for (const auto& [id, gold] : {std::pair<std::int32_t, std::int32_t>{reward, 50},
                                       {world::CupForWinners, 9},
                                       {world::CupForEverybody, 4}}) {
            QuestRewardData& row = world.tables.masterQuestRewardData->records.emplace_back();
            row.id = id;
            row.rewardGold = gold;
        }
        GroupFinderRewardData& rewards = world.tables.masterGroupFinderRewardData->records.emplace_back();
        rewards.id = 1;
        // This route keeps its default ID and applies to contents that are entered directly. Tests
        // add a second route with the ID of a roulette.
        rewards.routes.emplace_back().questRewardId = reward;
        GroupFinderConditionData& condition = world.tables.masterGroupFinderConditionData->records.emplace_back();
        condition.id = 1;
        condition.elems.emplace_back().maxLevel = 99;
    }

    // Leaves minPlayerNum at its default. The result isn't in the table yet.
    static GroupFinderData MakeContent() {
        GroupFinderData content;
        content.id = world::LanternWalk;
        content.mapId = world::LanternPath;
        content.maxPlayerNum = 4;
        content.rewardId = content.conditionId = 1;
        content.needItemId = ticket;
        content.needItemCount = 3;
        return content;
    }
    // Stores a copy. Later changes have to be made to the record in the table.
    void Add(const GroupFinderData& content) { world.tables.masterGroupFinderData->records.push_back(content); }
    GroupFinderMatchResult Want(Player& player, GroupFinderOperationCode operation, std::int32_t content) {
        GroupFinderReq request;
        request.Operation = operation;
        request.MstGroupFinderId = content;
        return Ask<GroupFinderEvent>(player, request).Result;
    }
    // Enters the map to which the server has sent the player.
    void Arrive(Player& player) {
        EnterFieldReq request;
        request.readyMapId = player.GetPlace().mapId;
        Ask(player, request);
    }
    // Takes no tickets. Where 0 is passed, another test passes the ID of the roulette that led to
    // the content.
    void Start(const GroupFinderData& content, const server::Group& group) {
        server::StartContent(world, content, 0, group);
        for (Player* const player : group)
            Arrive(*player);
    }
    // Advances in small steps, so that whatever falls due on the way is handled in its turn. The
    // loop ends because Update moves seconds forward.
    void Pass(double time) {
        for (const double end = seconds + time; seconds < end;)
            Update(1);
    }
    // Calls the handlers that the services have registered for won battles. The encounter must
    // exist, as the pointer is dereferenced.
    void Win(Player& player, std::int32_t encounter) {
        for (const auto win : world.services.winBattle)
            win(player, *world::FindEncounter(encounter));
    }
    static std::int32_t GetGold(const Player& player) { return player.Get(server::walletShelf).gold; }
    static std::int32_t CountTickets(const Player& player) { return Count(player)[ticket]; }
};

} // namespace game
