/*
 * Records the raids a player has fought in, with the rewards they earned, and lets the client
 * count, page through and collect them. KeepRaid writes a record with its promised rewards, and
 * ReceiveRewards later pays these through an Exchange. The ReceiveStatus of the rewards ties the
 * functions together: it decides under which filter a won raid is listed, whether the player is
 * notified of it at login, and whether RemoveOldRaids may delete it.
 */
#include "server/game/battle/Raids.h"

#include "server/game/Characters.h"
#include "server/game/Inventory.h"
#include "world/tables/Ids.h"

#include <algorithm>
#include <utility>

// The raids in which players have taken part, and their rewards.

namespace server {
namespace {

using game::RaidRankingParameter, game::RaidRewardParameter;
using RaidRewardType = RaidRewardParameter::RaidRewardType;
using Status = RaidRewardParameter::ReceivesStatus;

constexpr Shelf<RaidRankingParameter> raidsShelf{"raids"}; // by raid ID
// Bits of ReqFilter. They can be combined: 1 + 4 = 5 asks for won raids with waiting rewards and
// for lost ones.
constexpr std::int32_t notReceived = 1, received = 2, lost = 4, all = 0x8000;

// True as long as at least one reward is uncollected. A lost raid has no rewards, so it is never
// waiting.
bool IsWaiting(const RaidRankingParameter& raid) {
    return std::ranges::find(raid.RewardStatus, Status::STAY_RECEIVE, &RaidRewardParameter::ReceiveStatus) !=
           raid.RewardStatus.end();
}

void Promise(RaidRankingParameter& raid, RaidRewardType type, std::int32_t gold, std::int32_t item,
             std::int32_t count) {
    RaidRewardParameter& reward = raid.RewardStatus.emplace_back();
    reward.RewardType = type;
    reward.ReceiveStatus = Status::STAY_RECEIVE;
    reward.TradeParam.gold = gold;
    reward.TradeParam.itemDatas.emplace_back().itemId = item;
    reward.TradeParam.itemDatas.back().itemStack = count;
}

void Announce(const Player& player, const RaidRankingParameter& raid) {
    game::RaidAnnounceEvent event;
    event.RaidId = raid.RaidId;
    player.Send(event);
}

void SendRaidCount(Player& player, const game::RaidListCountReq&) {
    game::RaidListCountEvent answer;
    // Counts every stored raid, whatever its state, unlike the filtered total that ListRaids
    // sends.
    answer.ListCount = static_cast<std::int32_t>(player.GetAll(raidsShelf).size());
    player.Send(answer);
}

// Lists the newest raids first.
void ListRaids(Player& player, const game::RaidRankingReq& request) {
    game::RaidRankingEvent answer;
    std::int32_t count = 0;
    const auto raids = player.GetAll(raidsShelf);
    // The raids are ordered by ID, so walking backwards starts with the highest, most recently
    // made number.
    for (auto raid = raids.rbegin(); raid != raids.rend(); ++raid) {
        const std::int32_t kind = !raid->second.IsDestroy ? lost : IsWaiting(raid->second) ? notReceived : received;
        if ((request.ReqFilter & (kind | all)) == 0)
            continue;
        // `count` is the position among the matching raids only. With StartIndex 20 and ReqCount
        // 10, the matches at positions 20 to 29 are copied. The loop goes on after the page is
        // full, because the total below must include all matches.
        if (count >= request.StartIndex && std::ssize(answer.RaidList) < std::clamp(request.ReqCount, 0, 20))
            answer.RaidList.push_back(raid->second);
        ++count;
    }
    answer.filterTotalCount.emplace(count);
    player.Send(answer);
}

void ReceiveRewards(Player& player, const game::RaidRewardReq& request) {
    using Response = game::RaidRewardEvent::RequestSuccess;
    game::RaidRewardEvent answer;
    auto raid = player.world.store.Find(raidsShelf, player.id, request.RaidId);
    // Lost raids and those already collected are both refused as InvalidStatus.
    if (!raid || !IsWaiting(*raid)) {
        answer.Response = raid ? Response::InvalidStatus : Response::NotFound;
        return player.Send(answer);
    }
    Exchange gains(player);
    // Each status is set to DONE while its old value is tested, so a reward collected earlier
    // isn't given again.
    for (RaidRewardParameter& reward : raid->RewardStatus)
        if (std::exchange(reward.ReceiveStatus, Status::DONE) == Status::STAY_RECEIVE)
            gains.Give(reward.TradeParam);
    if (gains.Finish() == Exchange::Result::Success) {
        // The new statuses are stored only after the exchange has succeeded. Storing them earlier
        // would mark rewards as collected that the player never got.
        player.Put(raidsShelf, *raid, raid->RaidId);
        gains.SendUpdate(game::TradeType::None);
    } else {
        answer.Response = Response::BagIsFull;
    }
    player.Send(answer);
    if (answer.Response != Response::Success)
        Announce(player, *raid); // the client has removed the notice, but the rewards are still uncollected
}

// Deletes the oldest raids above the limit, except those with uncollected rewards.
void RemoveOldRaids(World& world, std::int32_t player) {
    constexpr std::size_t most = 100;
    const auto raids = world.store.GetAll(raidsShelf, player);
    std::size_t count = raids.size();
    // Goes from the lowest ID upwards and stops deleting once the limit is met. With 103 raids of
    // which the oldest is waiting, the next three that aren't waiting go. If too many are waiting,
    // the player keeps more than the limit.
    for (const auto& [id, raid] : raids)
        if (count > most && !IsWaiting(raid)) {
            world.store.Remove(raidsShelf, player, id);
            --count;
        }
}

void AnnounceAll(Player& player) {
    for (const auto& [id, raid] : player.GetAll(raidsShelf))
        if (IsWaiting(raid))
            Announce(player, raid);
}

} // namespace

// Works by player ID and through the store, because the player may have left by the time the raid
// is recorded.
void KeepRaid(World& world, std::int32_t player, const RaidContribution& contribution) {
    RaidRankingParameter raid;
    raid.RaidId = world.store.MakeNumber();
    raid.CreatedAt.ticksOfUniversalTime = world.GetTime().ticks;
    raid.JoinCount = contribution.players;
    raid.IsDestroy = contribution.isWon;
    raid.FirstName = world.store.Get(statusShelf, player, player).name;
    raid.MonsterDisplayId = contribution.monster;
    // The rewards add up: a player who did the most damage and also landed the last attack gets
    // all three, 600 gold in total.
    if (contribution.isWon) {
        Promise(raid, RaidRewardType::Join, 300, world::StrongSalve, 2);
        if (contribution.hasDoneMost)
            Promise(raid, RaidRewardType::TotalDamageTop, 200, world::BlueCrystal, 2);
        if (contribution.hasBeatenIt)
            Promise(raid, RaidRewardType::LastAttack, 100, world::EtherShard, 2);
    }
    world.store.Put(raidsShelf, player, raid.RaidId, raid);
    // Must follow Put, so that the new raid counts towards the limit.
    RemoveOldRaids(world, player);
    const Player* const there = world.FindPlayer(player);
    if (there && contribution.isWon)
        Announce(*there, raid);
}

void AddRaids(Services& services) {
    services.On(SendRaidCount);
    services.On(ListRaids);
    services.On(ReceiveRewards);
    services.login.push_back(AnnounceAll);
}

} // namespace server
