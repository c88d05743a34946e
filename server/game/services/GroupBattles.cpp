#include "data/master/activity/MasterGroupFinderData.h"
#include "server/game/ActivityWarps.h"
#include "server/game/Characters.h"
#include "server/game/GroupContents.h"
#include "server/game/Inventory.h"
#include "server/game/Parties.h"
#include "server/game/battle/Battles.h"
#include "world/tables/Ids.h"

#include <algorithm>
#include <array>
#include <string_view>

// Runs group battles, in which two sides compete for defeating more monsters within the time limit. Players gather on
// the map in front of the battleground, whose gate opens at the beginning. NPC villagers fill up a side with too few
// players.

namespace server {
namespace {

using game::GroupBattleEvent, game::GroupBattleReq;
using ContestOperation = game::GroupBattleOperationCode;

constexpr double gathering = 25, length = 240, applause = 120; // seconds before, during and after the contest
constexpr std::int32_t pointsPerLevel = 10;
constexpr std::size_t fewest = 2; // players on each side
constexpr std::array<std::string_view, 8> villagers = {"Aldo", "Mina",  "Garrick", "Lise",
                                                       "Finn", "Hazel", "Tobin",   "Wren"};

// The reward row of a finished contest, until the player has received it. Also kept for players who are offline at the
// end of the contest.
constexpr Shelf<game::IntegerParameter> cupRewardShelf{"cup reward"};

struct Contestant {
    std::int32_t id = 0; // of a villager or a player
    std::string name;
    std::int32_t side = 0;
    std::int32_t points = 0;
    bool isPlayer = true;
    bool isHere = true; // false once the player has returned from the contest
};
struct Contest {
    const game::GroupFinderData* content = nullptr;
    Channel channel;
    std::vector<Contestant> people;
    double begin = 0, end = 0;
    double nextHelp = 0; // when the NPC villagers score next
    bool isDecided = false;
};
using Contests = std::vector<Contest>;

Contest* FindContest(const Player& player, Contestant** own = nullptr) {
    if (!IsInActivity(player)) // players who have left by another warp no longer take part
        return nullptr;
    for (Contest& contest : player.world.serviceStates.Get<Contests>())
        for (Contestant& each : contest.people)
            if (each.isPlayer && each.isHere && each.id == player.id) {
                if (own)
                    *own = &each;
                return &contest;
            }
    return nullptr;
}

std::size_t CountSide(const Contest& contest, std::int32_t side) {
    return static_cast<std::size_t>(std::ranges::count(contest.people, side, &Contestant::side));
}
std::int32_t GetSmallerSide(const Contest& contest) { return CountSide(contest, 0) > CountSide(contest, 1); }

std::int32_t Sum(const Contest& contest, std::int32_t side) {
    std::int32_t sum = 0;
    for (const Contestant& each : contest.people)
        sum += each.side == side ? each.points : 0;
    return sum;
}

// Describes the contest from the point of view of the player's side.
GroupBattleEvent Describe(const Contest& contest, const Contestant& own, ContestOperation operation) {
    GroupBattleEvent event;
    event.Operation = operation;
    event.PlayerTotalPoint = Sum(contest, own.side);
    event.EnemyTotalPoint = Sum(contest, 1 - own.side);
    event.OwnTotalPoint = own.points;
    return event;
}

void SendPoints(World& world, const Contest& contest) {
    for (const Contestant& each : contest.people)
        if (const Player* const player = each.isPlayer && each.isHere ? world.FindPlayer(each.id) : nullptr)
            player->Send(Describe(contest, each, ContestOperation::GroupBattlePoint));
}

void EnterContest(Player& player) {
    Contestant* own = nullptr;
    const Contest* const contest = FindContest(player, &own);
    if (!contest)
        return;
    GroupBattleEvent event = Describe(*contest, *own, ContestOperation::GroupBattleStartTimeInfo);
    const auto toTicks = [&](double time) {
        return player.world.GetTime().ticks +
               static_cast<std::int64_t>((time - player.world.clock()) * double{game::DateTime::TicksPerSecond});
    };
    event.StartTime.ticksOfUniversalTime = toTicks(contest->begin);
    event.EndTime.ticksOfUniversalTime = toTicks(contest->end);
    player.Send(event);
    SendPlayingState(player, contest->content->id, contest->people.size(), false);
}

void WinContestBattle(Player& player, const Encounter& encounter) {
    Contestant* own = nullptr;
    const Contest* const contest = FindContest(player, &own);
    const double now = player.world.clock();
    if (!contest || now < contest->begin || now > contest->end)
        return;
    for (const std::int32_t monster : encounter.monsters)
        if (const MonsterKind* const kind = FindMonster(monster))
            own->points += kind->level * pointsPerLevel;
    SendPoints(player.world, *contest);
}

void GoToGround(Player& player, const GroupBattleReq&) {
    if (player.IsWarping()) // the player is already being warped back from the contest
        return;
    Contestant* own = nullptr;
    const Contest* const contest = FindContest(player, &own);
    const double now = player.world.clock();
    if (!contest || now < contest->begin || now > contest->end || player.GetPlace().mapId != contest->content->mapId)
        return player.Send(game::ReplaceFieldEvent()); // lets the client continue without a warp
    Place place = GetEntrance(world::CupGround);
    if (own->side == 1) { // the sides start at opposite ends
        place.position.z = -place.position.z;
        place.rotationY = 0;
    }
    WarpToActivity(player, place, Channel(contest->channel));
}

void ShowPoints(Player& player, const GroupBattleReq&) {
    Contestant* own = nullptr;
    if (const Contest* const contest = FindContest(player, &own))
        player.Send(Describe(*contest, *own, ContestOperation::GroupBattlePoint));
}

// Determines the winner once the time is over.
void DecideContest(World& world, Contest& contest) {
    if (contest.isDecided || world.clock() <= contest.end)
        return;
    contest.isDecided = true;
    game::IntegerParameter reward;
    for (const Contestant& each : contest.people)
        if (each.isPlayer && each.isHere) {
            const bool isWon = Sum(contest, each.side) >= Sum(contest, 1 - each.side);
            reward.Value = isWon ? world::CupForWinners : world::CupForEverybody;
            world.store.Put(cupRewardShelf, each.id, 0, reward);
        }
}

void SendLateCupReward(Player& player) {
    if (!IsInActivity(player))
        SendLateReward(player, cupRewardShelf);
}

// Once the contest has ended, sends its ranking and the player's reward, and warps the player back. Until then, sends a
// response without a ranking, after which the client repeats the request.
void ShowRanking(Player& player, const GroupBattleReq& request) {
    Contestant* own = nullptr;
    Contest* const contest = FindContest(player, &own);
    GroupBattleEvent event;
    event.Operation = request.Operation;
    if (!contest) {
        event.Ranking.emplace();
        player.Send(event);
        if (player.IsInField()) // otherwise, the player is already being warped back
            player.GoTo(player.GetPlace());
        return;
    }
    if (player.world.clock() <= contest->end)
        return player.Send(event);
    DecideContest(player.world, *contest);
    event = Describe(*contest, *own, request.Operation);
    event.Ranking.emplace();
    for (const Contestant& each : contest->people) {
        game::GroupBattleRankingParameter& row = event.Ranking->emplace_back();
        row.PlayerId = each.id;
        row.PlayerName = each.name;
        row.TotalPoint = each.points;
        row.IsPlayerGroup = each.side == own->side;
    }
    const GroupReward reward =
        GiveGroupReward(player, TakeReward(player, cupRewardShelf), game::TradeType::GroupBattleReward);
    const bool hasReward = reward.isGiven || reward.isPresent;
    if (hasReward)
        event.Reward = reward.goods;
    player.Send(event);
    if (hasReward)
        player.Send(reward.update);
    own->isHere = false;
    ReturnFromActivity(player);
}

// Regularly adds points for the NPC villagers who fill up a side, so that they score about as fast as players.
void Help(World& world, Contest& contest) {
    constexpr double pause = 9;
    if (world.clock() < contest.nextHelp || world.clock() > contest.end)
        return;
    const bool isFirst = contest.nextHelp == 0;
    contest.nextHelp = std::max(contest.begin, world.clock()) + pause;
    std::vector<Contestant*> helpers;
    for (Contestant& each : contest.people)
        if (!each.isPlayer)
            helpers.push_back(&each);
    if (isFirst || helpers.empty())
        return;
    std::ranges::min_element(helpers, {}, &Contestant::points)[0]->points += pointsPerLevel;
    SendPoints(world, contest);
}

void UpdateContests(World& world) {
    auto& contests = world.serviceStates.Get<Contests>();
    for (Contest& contest : contests) {
        Help(world, contest);
        DecideContest(world, contest);
        for (Contestant& each : contest.people) {
            Player* const player = each.isPlayer && each.isHere ? world.FindPlayer(each.id) : nullptr;
            const bool isLate = world.clock() > contest.end + applause;
            if (player && player->IsInField() && !IsInActivity(*player)) { // has left the contest by another warp
                each.isHere = false;
            } else if (player && isLate && player->IsInField() && !world.serviceStates.Get<Battles>().FindOf(*player)) {
                each.isHere = false;
                ReturnFromActivity(*player);
            } else if (!player && each.isPlayer && each.isHere && isLate) {
                each.isHere = false;
                ForgetActivity(world, each.id);
            }
        }
    }
    std::erase_if(contests, [](const Contest& contest) {
        return std::ranges::none_of(contest.people,
                                    [](const Contestant& each) { return each.isPlayer && each.isHere; });
    });
}

} // namespace

void StartGroupBattle(World& world, const game::GroupFinderData& content, const Group& group) {
    Contest contest{&content, MakeGroupChannel(world), {}, world.clock() + gathering};
    contest.end = contest.begin + length;
    for (const Player* const player : group) { // members of a party fight on the same side
        const std::int32_t party = GetParty(*player);
        const auto friendly = std::ranges::find_if(contest.people, [&](const Contestant& each) {
            return party != 0 && GetParty(*world.FindPlayer(each.id)) == party;
        });
        contest.people.push_back({player->id, player->Get(statusShelf, player->id).name,
                                  friendly != contest.people.end() ? friendly->side : GetSmallerSide(contest)});
    }
    for (std::size_t i = 0;
         i < villagers.size() && (CountSide(contest, 0) != CountSide(contest, 1) || CountSide(contest, 0) < fewest);
         ++i)
        contest.people.push_back(
            {-static_cast<std::int32_t>(i) - 1, std::string(villagers[i]), GetSmallerSide(contest), 0, false});
    const Channel channel = contest.channel;
    world.serviceStates.Get<Contests>().push_back(std::move(contest));
    for (Player* const player : group)
        WarpToActivity(*player, GetEntrance(content.mapId), channel);
}

void AddGroupBattles(Services& services) {
    services.enterField.push_back(EnterContest);
    services.enterField.push_back(SendLateCupReward);
    services.winBattle.push_back(WinContestBattle);
    services.tick.push_back(UpdateContests);
    services.On(&GroupBattleReq::Operation, ContestOperation::JumpGroupBattleMap, GoToGround);
    services.On(&GroupBattleReq::Operation, ContestOperation::GroupBattlePoint, ShowPoints);
    services.On(&GroupBattleReq::Operation, ContestOperation::GetRanking, ShowRanking);
}

} // namespace server
