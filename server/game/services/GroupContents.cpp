#include "server/game/GroupContents.h"

#include "data/master/activity/MasterGroupFinderData.h"
#include "data/master/activity/MasterGroupFinderRewardData.h"
#include "data/master/quest/MasterQuestRewardData.h"
#include "data/player/SaveData.h"
#include "data/player/quest/GroupFinderUtil.h"
#include "net/ServerTime.h"
#include "server/game/ActivityWarps.h"
#include "server/game/Characters.h"
#include "server/game/Inventory.h"
#include "server/game/Progress.h"
#include "server/game/battle/Battles.h"
#include "world/tables/Ids.h"

#include <algorithm>
#include <set>
#include <utility>

// Instanced dungeons of the group finder ("group contents"). Each group has its own instance of a map, from the
// departure until the last player has left. The goal is to defeat certain monsters there.

namespace server {
namespace {

using game::GroupFinderEvent, game::GroupFinderReq;
using GroupOperation = game::GroupFinderOperationCode;
using MatchResult = game::GroupFinderMatchResult;

constexpr double longestRun = 900, farewell = 90; // seconds; farewell: time on the map after the end
constexpr double latestArrival = longestRun / 2; // seconds before the end; later, there would be too little time to win

// A player's payment for a run, while it can still be refunded. Stored in the database, so that players who are offline
// when the run ends get their refund at the next login, even after a restart of the server.
constexpr Shelf<game::TradePacketParameter> costShelf{"cost of an outing"};
// The reward of a player who was offline when the run was won.
constexpr Shelf<game::IntegerParameter> lateRewardShelf{"reward of an outing"};

// The encounters to win in each content. A content with several rows requires all of them.
constexpr std::pair<std::int32_t, std::int32_t> goals[] = {{world::LanternWalk, world::Capnaps},
                                                           {world::LanternWalk, world::Barkbits},
                                                           {world::LanternWalk, world::LanternThieves},
                                                           {world::TeaParty, world::TeaGuests},
                                                           {world::Picnic, world::DewDance}};

struct Runner {
    std::int32_t playerId = 0;
    double leaves = 0; // when the player is warped back from the run's map; 0 until the run is over
};
struct Run {
    const game::GroupFinderData* content = nullptr;
    std::int32_t rouletteId = 0;
    Channel channel;
    std::vector<Runner> runners;
    double end = 0;
    std::set<std::int32_t> beaten;            // IDs of defeated encounters
    bool isClosed = false, isCleared = false; // closed: accepts no more players
};
using Runs = std::vector<Run>;

Runs& GetRuns(World& world) { return world.serviceStates.Get<Runs>(); }

// Returns the run that the player takes part in, or null. If `own` is given, sets it to the player's entry in the run.
// Players who have left by another warp don't take part, although the run lists them until its next update.
Run* FindRun(const Player& player, Runner** own = nullptr) {
    if (!IsInActivity(player))
        return nullptr;
    for (Run& run : GetRuns(player.world))
        if (const auto runner = std::ranges::find(run.runners, player.id, &Runner::playerId);
            runner != run.runners.end()) {
            if (own)
                *own = &*runner;
            return &run;
        }
    return nullptr;
}

bool CanJoin(const World& world, const Run& run) {
    return !run.isClosed && !run.isCleared && world.clock() < run.end - latestArrival &&
           std::ssize(run.runners) < run.content->maxPlayerNum;
}

void SendUpdate(const Player& player, const Run& run) {
    SendPlayingState(player, run.content->id, run.runners.size(), CanJoin(player.world, run));
}

void SendGoods(const Player& player, const Run& run, GroupOperation operation, MatchResult result,
               const game::TradePacketParameter& goods) {
    GroupFinderEvent event;
    event.Operation = operation;
    event.Result = result;
    event.State = game::GroupFinderState::PlayingGroupFinder;
    event.MstGroupFinderId = run.content->id;
    event.Member = static_cast<std::int32_t>(run.runners.size());
    event.GetItems = goods;
    player.Send(event);
}

std::int32_t GetRewardId(const World& world, const Run& run) { // 0 for none
    const auto* const row = world.tables.masterGroupFinderRewardData->GetById(run.content->rewardId);
    if (!row)
        return 0;
    const auto route = std::ranges::find(row->routes, run.rouletteId, &game::GroupFinderRewardRouteData::id);
    return route == row->routes.end() ? 0 : route->questRewardId;
}

void WinBattle(Player& player, const Encounter& encounter) {
    World& world = player.world;
    Run* const run = FindRun(player);
    if (!run || run->isCleared ||
        std::ranges::find(goals, std::pair{run->content->id, encounter.id}) == std::end(goals))
        return;
    run->beaten.insert(encounter.id);
    if (std::ranges::any_of(goals, [&](const auto& goal) {
            return goal.first == run->content->id && !run->beaten.contains(goal.second);
        }))
        return;
    run->isCleared = true;
    run->end = world.clock() + farewell;
    const std::int32_t rewardId = GetRewardId(world, *run);
    for (const Runner& runner : run->runners) {
        world.store.Remove(costShelf, runner.playerId);
        Player* const member = world.FindPlayer(runner.playerId);
        if (!member) {
            world.store.Put(lateRewardShelf, runner.playerId, 0, rewardId);
            continue;
        }
        SendUpdate(*member, *run);
        if (const GroupReward reward = GiveGroupReward(*member, rewardId, game::TradeType::GroupRouletteReward);
            reward.isGiven || reward.isPresent) {
            member->Send(reward.update);
            SendGoods(*member, *run, GroupOperation::InfoRewardItem, MatchResult::GetRewardInfo, reward.goods);
        }
    }
}

void Enter(Player& player) {
    if (const Run* const run = FindRun(player))
        SendUpdate(player, *run);
}

void Remove(const Player& player) {
    player.world.store.Remove(costShelf, player.id);
    if (Run* const run = FindRun(player))
        std::erase_if(run->runners, [&](const Runner& runner) { return runner.playerId == player.id; });
}

void Exit(Player& player, const GroupFinderReq& request) {
    const bool isPlaying = FindRun(player);
    Answer(player, request, isPlaying ? MatchResult::ChangeEnterField : MatchResult::Failure);
    if (!isPlaying)
        return;
    Remove(player);
    ReturnFromActivity(player);
}

void StopJoining(Player& player, const GroupFinderReq& request) {
    Run* const run = FindRun(player);
    if (run)
        run->isClosed = true;
    Answer(player, request, run ? MatchResult::StopJoinSuccess : MatchResult::Failure);
}

// Called when the player has read the refund message. Warps the player back from the run's map.
void TakeBack(Player& player, const GroupFinderReq& request) {
    Runner* runner = nullptr;
    const bool isOver = FindRun(player, &runner) && runner->leaves != 0;
    Answer(player, request, isOver ? MatchResult::TargetNotClearItemBackSuccess : MatchResult::Failure);
    if (!isOver)
        return;
    Remove(player);
    ReturnFromActivity(player);
}

std::optional<game::TradePacketParameter> TakeCost(const Player& player) {
    auto cost = player.world.store.Find(costShelf, player.id);
    player.world.store.Remove(costShelf, player.id);
    return cost;
}

// Handles the end of the time limit. Players who haven't won get a refund.
void Finish(Player& player, Run& run, Runner& runner) {
    runner.leaves = player.world.clock();
    const auto cost = TakeCost(player);
    if (!cost)
        return;
    Exchange gains(player);
    gains.Give(*cost);
    if (gains.Finish() != Exchange::Result::Success)
        return PresentForFullBag(player, *cost);
    gains.SendUpdate(game::TradeType::GiveBackCost);
    runner.leaves += farewell;
    SendGoods(player, run, GroupOperation::GroupStateInfo, MatchResult::TargetNotClearItemBackInfo, *cost);
}

void GiveLate(Player& player) {
    SendLateReward(player, lateRewardShelf);
    if (IsInActivity(player))
        return;
    if (const auto cost = TakeCost(player))
        SendPresent(player, *cost);
}

// Once the run is over, warps the player back. Returns true if the player no longer takes part in the run.
bool Update(World& world, Run& run, Runner& runner) {
    Player* const player = world.FindPlayer(runner.playerId);
    const bool isOver = world.clock() > run.end;
    if (!player) {
        if (isOver)
            ForgetActivity(world, runner.playerId);
        return isOver;
    }
    if (player->IsInField() && !IsInActivity(*player)) {
        TakeCost(*player);
        return true;
    }
    if (!isOver || !player->IsInField() || world.serviceStates.Get<Battles>().FindOf(*player))
        return false;
    if (runner.leaves == 0)
        Finish(*player, run, runner);
    if (world.clock() < runner.leaves)
        return false;
    ReturnFromActivity(*player);
    return true;
}

void UpdateRuns(World& world) {
    Runs& runs = GetRuns(world);
    for (Run& run : runs)
        std::erase_if(run.runners, [&](Runner& runner) { return Update(world, run, runner); });
    std::erase_if(runs, [](const Run& run) { return run.runners.empty(); });
}

} // namespace

void Answer(const Player& player, const GroupFinderReq& request, MatchResult result) {
    GroupFinderEvent answer;
    answer.Operation = request.Operation;
    answer.MstGroupFinderId = request.MstGroupFinderId;
    answer.Result = result;
    player.Send(answer);
}

MatchResult CheckEntry(Player& player, const game::GroupFinderData& content) {
    game::SaveData progress;
    progress.FromPacket(GetProgress(player));
    const game::GroupFinderUtil::Applicant applicant{
        .saveData = progress,
        .level = player.Get(statusShelf, player.id).jobLevel,
        .getSequence =
            [&](std::int32_t questId) {
                const game::OfferQuestData* const quest = progress.GetOfferQuest(questId);
                return quest ? quest->data[0] : 0;
            },
        .countItem = [&](std::int32_t itemId) { return Exchange(player).CountFree(itemId); }};
    auto result = MatchResult::ForbidGroupFinderMap;
    if (IsInActivity(player) || !player.IsInField())
        return result;
    const game::DateTime now = game::ServerTime::UtcTicksToServerTime(player.world.GetTime().ticks);
    return game::GroupFinderUtil::CanEnter(content, now, applicant, player.world.tables, result) ||
                   result != MatchResult::ChangeWaitMatching
               ? result
               : MatchResult::Failure;
}

Channel MakeGroupChannel(World& world) {
    return {game::SoloMode::Multi, game::GameConstant::ChannelMaxLimit + world.store.MakeNumber()};
}

Place GetEntrance(std::int32_t mapId) {
    Place place;
    place.mapId = mapId;
    place.position = engine::Vector3(0, 0.02f, 25);
    place.rotationY = 180;
    return place;
}

void SendPlayingState(const Player& player, std::int32_t contentId, std::size_t members, bool canJoinStop) {
    GroupFinderEvent event;
    event.Operation = GroupOperation::GroupStateInfo;
    event.Result = MatchResult::PlayGroupFinder;
    event.State = game::GroupFinderState::PlayingGroupFinder;
    event.MstGroupFinderId = contentId;
    event.Member = event.MaxMember = static_cast<std::int32_t>(members);
    event.CanJoinStop.emplace().value = canJoinStop;
    player.Send(event);
}

GroupReward GiveGroupReward(Player& player, std::int32_t questRewardId, game::TradeType type) {
    GroupReward reward;
    const game::QuestRewardData* const row = player.world.tables.masterQuestRewardData->GetById(questRewardId);
    if (!row)
        return reward;
    Exchange gains(player);
    const Exchange::Result result = GiveReward(player, gains, *row);
    reward.isGiven = result == Exchange::Result::Success;
    reward.isPresent = result == Exchange::Result::BagIsFull;
    if (reward.isGiven || reward.isPresent)
        reward.goods = MakeBargain(*row).get;
    if (reward.isPresent) {
        CountReward(player, *row);
        PresentForFullBag(player, reward.goods);
    }
    reward.update.tradeType = type; // if the reward is sent to the present box, the client receives an empty change
    if (reward.isGiven)
        reward.update = gains.MakeAnswer(type);
    return reward;
}

std::int32_t TakeReward(const Player& player, Shelf<game::IntegerParameter> shelf) {
    const std::int32_t reward = player.Get(shelf).Value;
    player.world.store.Remove(shelf, player.id);
    return reward;
}

void SendLateReward(Player& player, Shelf<game::IntegerParameter> shelf) {
    const auto* const row = player.world.tables.masterQuestRewardData->GetById(TakeReward(player, shelf));
    if (!row || !IsRewardLeft(player, *row))
        return;
    CountReward(player, *row);
    SendPresent(player, MakeBargain(*row).get);
}

void StartContent(World& world, const game::GroupFinderData& content, std::int32_t rouletteId, const Group& group) {
    if (content.contentCategory == game::GroupFinderContentCategory::GroupBattle)
        return StartGroupBattle(world, content, group);
    Runs& runs = GetRuns(world);
    auto run = std::ranges::find_if(runs, [&](const Run& each) { // a run with enough space
        return each.content == &content && each.rouletteId == rouletteId && CanJoin(world, each) &&
               each.runners.size() + group.size() <= static_cast<std::size_t>(content.maxPlayerNum);
    });
    if (run == runs.end())
        run = runs.insert(run, {&content, rouletteId, MakeGroupChannel(world), {}, world.clock() + longestRun, {}});
    game::TradePacketParameter cost;
    game::ItemDataPacketParameter& item = cost.itemDatas.emplace_back();
    content.GetNeedItemData(game::ServerTime::UtcTicksToServerTime(world.GetTime().ticks).ticks, item.itemId,
                            item.itemStack);
    for (const Player* const player : group) {
        run->runners.push_back({.playerId = player->id});
        if (rouletteId == 0 && item.itemId != 0)
            player->Put(costShelf, cost);
    }
    const Channel channel = run->channel;
    for (Player* const player : group)
        WarpToActivity(*player, GetEntrance(content.mapId), channel);
}

void AddGroupContents(Services& services) {
    services.login.push_back(GiveLate);
    services.enterField.push_back(Enter);
    services.winBattle.push_back(WinBattle);
    services.tick.push_back(UpdateRuns);
    services.On(&GroupFinderReq::Operation, GroupOperation::ReplaceTemporarySavePosition, Exit);
    services.On(&GroupFinderReq::Operation, GroupOperation::JoinStop, StopJoining);
    services.On(&GroupFinderReq::Operation, GroupOperation::ItemBackRecieve, TakeBack);
}

} // namespace server
