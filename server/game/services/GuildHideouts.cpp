/*
 * Runs the hideout of a guild: timed supports, missions counted by day or week, and an exchange of
 * points for rewards. A request goes through Answer, which checks membership, lets the feature do
 * its work and adds the hideout's status. Side selects whether the guild's or the player's own
 * shelves, points and limits apply, so both share one implementation. Game events enter through
 * CountForGuild and advance missions; their rewards bring points and experience through AddPoints,
 * and points are spent on supports and exchanges. Experience determines the hideout's level, which
 * in turn determines the supports.
 */
#include "server/game/GuildHideouts.h"

#include "data/master/guild/MasterBondHideoutData.h"
#include "data/master/guild/MasterBondLevelupData.h"
#include "data/master/quest/MasterAchieveData.h"
#include "data/master/quest/MasterQuestRewardData.h"
#include "net/ServerTime.h"
#include "net/message/bond/BondHideoutMessages.h"
#include "server/game/Boxes.h"
#include "server/game/Guilds.h"
#include "server/game/Inventory.h"
#include "server/game/Missions.h"
#include "world/tables/Ids.h"

#include <algorithm>
#include <set>

// A guild's hideout: supports (buffs) for members, missions, and an exchange for points. Each of these exists once for
// the guild and once for each member.

namespace server {
namespace {

using game::BondHideoutEvent, game::BondHideoutReq, game::BondHideoutResult, game::MstIdWithStackParameter;
using HideoutCode = game::BondHideoutOperationCode;
using SupportParameter = game::BondHideoutSupportBuffParameter;

// AddPoints cuts off what exceeds these balances, and GetHideoutStatus reports them as the
// maximum.
constexpr std::int32_t mostGuildPoints = 100'000, mostOwnPoints = 10'000;
constexpr std::int32_t mostGuildSupports = 3, mostOwnSupports = 2;
// Limits both the units of one support in a change and the repetitions of one exchange, which
// keeps the products calculated from them small.
constexpr std::int32_t mostAtOnce = 100;
constexpr std::int64_t ticksPerMinute = 60 * game::DateTime::TicksPerSecond;

const game::MasterBondHideoutData& GetTables(const World& world) { return *world.tables.masterBondHideoutData; }

// A hideout's level, the experience gained since reaching it, and the experience needed for the next one.
struct Progress {
    std::int32_t level = 1, experience = 0, needed = 0; // needed: 0 at the highest level
    std::int64_t neededForAll = 0;                      // for the highest level
};
// `experience`: the total of all levels.
Progress GetProgress(const World& world, std::int32_t experience) {
    const auto& levels = GetTables(world).masterBondHideoutLevelData.records;
    // If the levels need 100 and 200 before the last one, a total of 250 gives level 2 with 150 of
    // 200 gained, and 50 missing for the highest level. neededForAll starts at -250 and becomes
    // negative if the total exceeds what the levels need.
    Progress progress{.experience = experience, .neededForAll = -std::int64_t{experience}};
    for (const game::BondHideoutLevelData& level : levels)
        progress.neededForAll += &level == &levels.back() ? 0 : level.needExp;
    for (const game::BondHideoutLevelData& level : levels) {
        progress.level = level.id;
        // The last record has no next level, so its needExp is ignored. The resulting 0 ends the
        // loop there and leaves any surplus in `experience`.
        progress.needed = &level == &levels.back() ? 0 : level.needExp;
        if (progress.needed == 0 || progress.experience < progress.needed)
            break;
        progress.experience -= progress.needed;
    }
    return progress;
}
std::int32_t GetHideoutLevel(const World& world, std::int32_t guild) {
    return GetProgress(world, world.store.Get(hideoutShelf, 0, guild).experience).level;
}

// One of the two owners of a hideout's features: the whole guild, or a single player.
struct Side {
    // The active guild is read once here, so a Side keeps working on the same guild while a
    // request is handled. It refers to the player instead of copying it and mustn't outlive it.
    Side(const Player& ownPlayer, bool forGuild)
        : player(ownPlayer), guild(GetActiveGuild(ownPlayer)), isForGuild(forGuild) {}

    // Guild numbers and player IDs may coincide, so an owner has a meaning only together with the
    // shelf chosen by the same Side.
    std::int32_t GetOwner() const { return isForGuild ? guild : player.id; }
    Shelf<SupportParameter> GetSupportShelf() const { return isForGuild ? guildSupportsShelf : ownSupportsShelf; }
    Shelf<GuildMission> GetMissionShelf() const { return isForGuild ? guildMissionsShelf : ownMissionsShelf; }
    Shelf<MissionPeriods> GetPeriodsShelf() const { // by the end of the day or week
        return {isForGuild ? "periods of guild missions" : "periods of own missions"};
    }
    // The player's own points are kept separately for each guild, so points earned in one guild
    // can't be spent in another.
    std::int32_t GetPoints() const {
        return isForGuild ? player.world.store.Get(hideoutShelf, 0, guild).points
                          : player.Get(ownHideoutPointsShelf, guild).Value;
    }
    bool MayUse(game::BondPermissionType permission) const { // the guild's features require a permission
        return !isForGuild || HasGuildPermission(player, guild, permission);
    }

    const Player& player;
    const std::int32_t guild;
    const bool isForGuild;
};

// Declared here because AddPoints has to send this message when the level changes.
BondHideoutEvent MakeSupportInfo(const Player& player);

void AddPoints(const Player& player, std::int32_t guild, std::int32_t forGuild, std::int32_t forPlayer,
               std::int32_t experience = 0) {
    World& world = player.world;
    // The old level has to be determined before the experience is stored, as the comparison at the
    // end reads the new one from the store.
    const std::int32_t level = GetHideoutLevel(world, guild);
    GuildHideout hideout = world.store.Get(hideoutShelf, 0, guild);
    // A gain above the limit is lost: 99,950 points plus 100 give 100,000. Costs are passed as
    // negative numbers, and callers compare them with the balance first, because the lower bound
    // would hide an unpaid rest.
    hideout.points = std::clamp(hideout.points + forGuild, 0, mostGuildPoints);
    hideout.experience += experience;
    world.store.Put(hideoutShelf, 0, guild, hideout);
    player.Put(ownHideoutPointsShelf,
               std::clamp(player.Get(ownHideoutPointsShelf, guild).Value + forPlayer, 0, mostOwnPoints), guild);
    if (GetHideoutLevel(world, guild) == level)
        return;
    for (auto& [client, member] : world.players) // the available supports depend on the hideout's level
        if (GetActiveGuild(member) == guild)
            member.Send(MakeSupportInfo(member));
}

void AddContribution(World& world, std::int32_t number, std::int32_t gold) {
    // Reads the record anew and doesn't limit the sum. Where the highest level matters, the caller
    // checks it beforehand, as UseExchange does.
    Guild guild = world.store.Get(guildShelf, 0, number);
    guild.gold += gold;
    world.store.Put(guildShelf, 0, number, guild);
}

// Responds with the content added by `fill`, if the player is in a guild.
template <class Fill>
void Answer(Player& player, const BondHideoutReq& request, Fill fill) {
    BondHideoutEvent answer;
    answer.Operation = request.Operation;
    const std::int32_t guild = GetActiveGuild(player);
    // `fill` isn't called for a player outside the guild. It may both change the hideout and add
    // to the answer, and its return value becomes the result.
    answer.Result = IsInGuild(player, guild) ? fill(answer) : BondHideoutResult::NotAffiliation;
    // The status is read after `fill`, so it already contains points that were spent or gained. It
    // is also sent with failures other than NotAffiliation.
    if (answer.Result != BondHideoutResult::NotAffiliation)
        answer.BondHideoutStatus = GetHideoutStatus(player, guild);
    player.Send(answer);
}

// Supports

std::map<std::int64_t, SupportParameter> GetSupportsOf(const Side& side) { // currently active
    auto supports = side.player.world.store.GetAll(side.GetSupportShelf(), side.GetOwner());
    const std::int64_t now = side.player.world.GetRealTime().ticks;
    // Expired supports are dropped from this map but remain in the store until ChangeSupports
    // removes them. A support ends exactly at its limit, not one tick later.
    std::erase_if(supports, [=](const auto& entry) {
        return !entry.second.LimitTime || entry.second.LimitTime->ticksOfUniversalTime <= now;
    });
    return supports;
}

// Lists the available supports, with the strength for the hideout's level.
game::BondHideoutSupportParameter MakeSupports(const Side& side) {
    const std::int32_t level = GetHideoutLevel(side.player.world, side.guild);
    game::BondHideoutSupportParameter parameter;
    using Type = game::BondHideoutSupportParameter::BondHideoutSupportType;
    parameter.Type = side.isForGuild ? Type::All : Type::Solo;
    parameter.MaxSupportCount.emplace().Value = side.isForGuild ? mostGuildSupports : mostOwnSupports;
    for (const auto& [id, support] : GetSupportsOf(side)) {
        const auto* const kind =
            GetTables(side.player.world).masterBondHideoutSupportData.GetById(static_cast<std::int32_t>(id));
        // A support without a row for the current level is left out of the message, though it
        // stays stored and keeps running.
        if (const auto* const row = kind ? kind->GetByLevel(level) : nullptr) {
            // The stored entry is copied and then adjusted for the client: the strength comes from
            // the current level, and the limit is converted from real time, in which it is stored,
            // to in-game time.
            SupportParameter& told = parameter.SupportIds.emplace_back(support);
            told.PassiveBuffId = row->passiveBuffId;
            told.LimitTime = side.player.world.ToInGameTime(*support.LimitTime);
        }
    }
    return parameter;
}

BondHideoutEvent MakeSupportInfo(const Player& player) {
    BondHideoutEvent event;
    event.Operation = HideoutCode::SupportListInfo;
    event.SupportParamList = {MakeSupports({player, true}), MakeSupports({player, false})};
    // A player's own supports are stored by player ID, regardless of the guild. They would still
    // be listed after leaving it, so both lists are emptied but the two entries remain.
    if (GetActiveGuild(player) == 0)
        for (game::BondHideoutSupportParameter& parameter : event.SupportParamList)
            parameter.SupportIds.clear();
    return event;
}

void ListSupports(Player& player, const BondHideoutReq& request) {
    Answer(player, request, [&](BondHideoutEvent& answer) {
        // The operation decides the side: GetSupportList asks for the guild's supports, and the
        // other operation registered for this handler asks for the player's own.
        answer.SupportParamList = {MakeSupports({player, request.Operation == HideoutCode::GetSupportList})};
        return BondHideoutResult::Success;
    });
}

BondHideoutResult ChangeSupports(const Side& side, const std::vector<MstIdWithStackParameter>& changes) {
    World& world = side.player.world;
    const std::int64_t now = world.GetRealTime().ticks;
    // The changes are applied to this copy, and the store is written after the last check. A
    // failure at any entry therefore leaves both supports and points as they were.
    auto supports = GetSupportsOf(side);
    std::int64_t cost = 0;
    std::set<std::int32_t> changed;
    for (const auto& [id, units] : changes) {
        const auto* const kind = GetTables(world).masterBondHideoutSupportData.GetById(id);
        const bool isOfSide = kind && (kind->type == game::BondHideoutSupportType::Group) == side.isForGuild;
        // A support has to belong to this side, exist at the hideout's level and occur once in the
        // request. The null check has to come first, as the later conditions use `kind`.
        if (!isOfSide || !kind->GetByLevel(GetHideoutLevel(world, side.guild)) || units < 0 || units > mostAtOnce ||
            !changed.insert(id).second)
            return BondHideoutResult::Failure;
        // Zero units end a support at once. This costs nothing, and the remaining time isn't
        // refunded.
        if (units == 0) {
            supports.erase(id);
            continue;
        }
        // Creates the entry if the support isn't active, otherwise the running one is extended.
        SupportParameter& support = supports[id];
        support.SupportId = id;
        game::DateTimePacket& end = support.LimitTime ? *support.LimitTime : support.LimitTime.emplace();
        // New time is added to what is left: with 30 minutes remaining, 2 units of 60 minutes end
        // 150 minutes from now. A new support counts from now.
        end.ticksOfUniversalTime =
            std::max(end.ticksOfUniversalTime, now) + std::int64_t{units} * kind->buffTime * ticksPerMinute;
        // Allow one more minute, as the client calculates in whole minutes.
        if (end.ticksOfUniversalTime > now + (kind->buffMaxTime + 1) * ticksPerMinute)
            return BondHideoutResult::Failure;
        cost += std::int64_t{units} * (side.isForGuild ? kind->costHideoutPointGroup : kind->costHideoutPointPersonal);
    }
    // Counted after the whole request, so a player with 2 own supports can replace one in a single
    // request, in whichever order the removal and the addition are listed.
    if (std::ssize(supports) > (side.isForGuild ? mostGuildSupports : mostOwnSupports))
        return BondHideoutResult::MaxSupportCount;
    if (cost > side.GetPoints())
        return BondHideoutResult::NotHaveCost;
    // This removes supports that were ended by the request and also those that had expired, since
    // neither are in `supports`.
    for (const auto& [id, support] : world.store.GetAll(side.GetSupportShelf(), side.GetOwner()))
        if (!supports.contains(id))
            world.store.Remove(side.GetSupportShelf(), side.GetOwner(), id);
    for (const auto& [id, support] : supports)
        world.store.Put(side.GetSupportShelf(), side.GetOwner(), id, support);
    // The cost can't exceed the balance that was just checked, so it fits into 32 bits.
    const auto points = static_cast<std::int32_t>(cost);
    // Exactly one of the two balances is charged, depending on the side.
    AddPoints(side.player, side.guild, side.isForGuild ? -points : 0, side.isForGuild ? 0 : -points);
    return BondHideoutResult::Success;
}

void SetSupports(Player& player, const BondHideoutReq& request) {
    // The Side is created before the membership check in Answer, but its permission is tested
    // inside the callback, so a player without a guild gets NotAffiliation rather than
    // NotEnablePermission.
    const Side side(player, request.Operation == HideoutCode::SetSupport);
    Answer(player, request, [&](BondHideoutEvent& answer) {
        if (!side.MayUse(game::BondPermissionType::HideoutSupport))
            return BondHideoutResult::NotEnablePermission;
        const BondHideoutResult result =
            ChangeSupports(side, request.TargetParams.value_or(std::vector<MstIdWithStackParameter>()));
        // Read again from the store, so after a failure the client gets the unchanged supports
        // back.
        answer.SupportParamList = {MakeSupports(side)};
        return result;
    });
    // Guild supports apply to the other members as well, who have to be told separately. The
    // player is skipped, having received the list in the answer.
    if (side.isForGuild)
        for (auto& [client, other] : player.world.players)
            if (other.id != player.id && GetActiveGuild(other) == side.guild)
                other.Send(MakeSupportInfo(other));
}

// Missions

// The goal of a mission: for the guild in a week, or for one player in a day.
std::int32_t GetGoal(const game::BondHideoutMissionData& mission) {
    using Type = game::BondHideoutMissionGroupType;
    constexpr struct {
        Type type;
        std::int32_t forGuild, alone;
    } goals[] = {{Type::KillNormalEnemy, 60, 5},
                 {Type::KillBossEnemy, 10, 1},
                 {Type::ItemSynthesis, 30, 3},
                 {Type::BlacksmithBuildup, 20, 2},
                 {Type::BondQuestComplete, 20, 3}};
    const bool isForGuild = mission.type == game::BondHideoutMissionType::Group;
    // For KillNormalEnemy the guild needs 60 and a single player 5. A group that isn't in the
    // table has a goal of 1.
    for (const auto& [type, forGuild, alone] : goals)
        if (type == mission.groupType)
            return isForGuild ? forGuild : alone;
    return 1;
}

// Returns the end of the current day, or of the current week for guild missions, by the server's calendar. Weeks begin
// on Mondays.
game::DateTimePacket GetEnd(const World& world, bool isForGuild) {
    const game::DateTime day = game::ServerTime::UtcTicksToServerTime(world.GetRealTime().ticks).GetDate();
    // GetDayOfWeek counts from Sunday as 0. A Wednesday gives 7 - (3 + 6) % 7 = 5 days up to the
    // next Monday, a Sunday gives 1, and a Monday gives 7, so a period isn't empty on its first
    // day.
    const std::int32_t days = isForGuild ? 7 - (day.GetDayOfWeek() + 6) % 7 : 1;
    game::DateTimePacket end;
    // The days are added in the server's calendar and the result is converted to universal time
    // afterwards, so a period ends at midnight of the server and not of UTC. This end also
    // identifies the period in the store.
    end.ticksOfUniversalTime =
        game::ServerTime::ServerTimeToUtcTime(game::DateTime(day.ticks + days * game::DateTime::TicksPerDay, day.kind))
            .ticks;
    return end;
}

GuildMission GetMission(const Side& side, std::int32_t id) { // of the current day or week
    const game::DateTimePacket end = GetEnd(side.player.world, side.isForGuild);
    const Store& store = side.player.world.store;
    // The end of the period is part of the key, so progress of an earlier day or week isn't found
    // here and a new period starts from zero without a reset.
    if (const auto known =
            store.Find(side.GetMissionShelf(), side.GetOwner(), GetMissionNumber(id, end.ticksOfUniversalTime)))
        return *known;
    // Earlier versions only stored the last day or week, by mission ID.
    GuildMission mission = store.Get(side.GetMissionShelf(), side.GetOwner(), id);
    // An entry of another period is replaced by an empty one with the current end. It isn't stored
    // yet; that is left to PutMission, so merely listing missions writes nothing.
    if (mission.end.ticksOfUniversalTime != end.ticksOfUniversalTime) {
        mission = {};
        mission.end = end;
    }
    return mission;
}

void PutMission(const Side& side, std::int32_t id, const GuildMission& mission) {
    Store& store = side.player.world.store;
    const std::int64_t end = mission.end.ticksOfUniversalTime;
    // If beginning this period makes an old one obsolete, BeginMissionPeriod returns its end. The
    // missions are matched by their stored end, not by their key, because the keys also contain
    // the mission.
    if (const auto forgotten = BeginMissionPeriod(store, side.GetPeriodsShelf(), side.GetOwner(), end))
        for (const auto& [number, old] : store.GetAll(side.GetMissionShelf(), side.GetOwner()))
            if (old.end.ticksOfUniversalTime == *forgotten)
                store.Remove(side.GetMissionShelf(), side.GetOwner(), number);
    store.Put(side.GetMissionShelf(), side.GetOwner(), GetMissionNumber(id, end), mission);
}

template <class Call>
void ForEachMission(const Side& side, Call call) { // available at the guild's level
    // This is the level of the guild itself, which comes from contributions, and not the level of
    // the hideout, which comes from experience and governs the supports. Missions without a row
    // for it are skipped.
    const std::int32_t level = MakeBond(side.player.world, side.guild).BondLevel;
    for (const auto& mission : GetTables(side.player.world).masterBondHideoutMissionData.records)
        if ((mission.type == game::BondHideoutMissionType::Group) == side.isForGuild)
            if (const auto* const row = mission.GetByLevel(level))
                call(mission, *row, level);
}

void ListMissions(Player& player, const BondHideoutReq& request) {
    const Side side(player, request.Operation == HideoutCode::GetBondMissionList);
    Answer(player, request, [&](BondHideoutEvent& answer) {
        // A mission that hasn't been started is listed too, with a count of 0 and the end of the
        // current period.
        ForEachMission(side, [&](const auto& mission, const auto& row, std::int32_t level) {
            const GuildMission own = GetMission(side, mission.id);
            game::BondHideoutMissionParameter& each = answer.MissionParamList.emplace_back();
            using Type = game::BondHideoutMissionParameter::BondHideoutMissionType;
            each.Type = side.isForGuild ? Type::All : Type::Solo;
            each.MissionId = mission.id;
            each.NowCount = own.count;
            each.ConditionCount = GetGoal(mission);
            each.RewardId = row.rewardId;
            each.LimitTime = player.world.ToInGameTime(own.end);
            each.IsReceived = own.isRewarded;
            each.ReceivedBondLevel = level;
        });
        return BondHideoutResult::Success;
    });
}

// Updates the icon in the field, which shows the number of rewards that the player could collect.
void SendMissions(Player& player) {
    BondHideoutEvent event;
    event.Operation = HideoutCode::BondHideoutIconInfo;
    for (const bool isForGuild : {true, false}) {
        const Side side(player, isForGuild);
        std::uint8_t waiting = 0;
        // Rewards of guild missions are counted just for leaders, as RewardMission refuses them to
        // other members. Those see 0 for the guild but still their own rewards.
        if (!isForGuild || IsGuildLeader(player, side.guild))
            ForEachMission(side, [&](const auto& mission, const auto&, std::int32_t) {
                const GuildMission own = GetMission(side, mission.id);
                waiting += !own.isRewarded && own.count >= GetGoal(mission);
            });
        (isForGuild ? event.BondMissionClearRewardCount : event.SoloBondMissionClearRewardCount).emplace().value =
            waiting;
        (isForGuild ? event.BondMissionClearRewardLimit : event.SoloBondMissionClearRewardLimit) =
            player.world.ToInGameTime(GetEnd(player.world, isForGuild));
    }
    player.Send(event);
}

void Count(Player& player, game::BondHideoutMissionGroupType what, std::int32_t count) {
    // One action advances the guild's mission and the player's own mission of the same group, with
    // separate counts and goals.
    for (const bool isForGuild : {true, false}) {
        const Side side(player, isForGuild);
        bool isComplete = false;
        ForEachMission(side, [&](const auto& mission, const auto&, std::int32_t) {
            GuildMission own = GetMission(side, mission.id);
            const std::int32_t goal = GetGoal(mission);
            // A mission that has reached its goal isn't stored again. This also means that
            // isComplete is set just by the call that reaches the goal, and later actions send no
            // further icons.
            if (mission.groupType != what || own.count >= goal)
                return;
            // The surplus is dropped: 58 of 60 plus 5 gives 60. The comparison with the goal below
            // depends on this limit.
            own.count = std::min(own.count + count, goal);
            PutMission(side, mission.id, own);
            isComplete |= own.count == goal;
        });
        // The icons are sent after the loop, when the new counts are stored, and once even if
        // several missions were completed together. For a guild mission they go to all members in
        // the guild, including this player.
        if (isComplete && !isForGuild)
            SendMissions(player);
        for (auto& [client, other] : player.world.players)
            if (isComplete && isForGuild && GetActiveGuild(other) == side.guild)
                SendMissions(other);
    }
}

BondHideoutResult ToResult(Exchange::Result result) {
    switch (result) {
        case Exchange::Result::Success:
            return BondHideoutResult::Success;
        case Exchange::Result::BagIsFull:
            return BondHideoutResult::BagIsFull;
        // Both mean that the reward can't be taken again at present, so the client is told that
        // the maximum is reached.
        case Exchange::Result::AlreadyRewarded:
        case Exchange::Result::AcquisitionUpperLimit:
            return BondHideoutResult::MaxCount;
        case Exchange::Result::InvalidId:
            return BondHideoutResult::Failure;
        default:
            return BondHideoutResult::NotHaveCost;
    }
}

// Does nothing for a reward of 0. If `canWait` is set, items that don't fit into the bag go to the reward box.
BondHideoutResult GiveOnce(Player& player, std::int32_t rewardId, std::int32_t times, bool canWait) {
    const game::QuestRewardData* const reward = player.world.tables.masterQuestRewardData->GetById(rewardId);
    // An ID that isn't in the table counts as success too, so the caller still grants the points
    // and experience that come with it.
    if (!reward)
        return BondHideoutResult::Success;
    Exchange exchange(player);
    const BondHideoutResult result = ToResult(GiveReward(player, exchange, *reward, times));
    if (result == BondHideoutResult::Success)
        exchange.SendUpdate(game::TradeType::BondHideout);
    // A full bag is the one failure that the box can resolve; the others are passed on. Exchanges
    // don't use the box and end here with BagIsFull.
    if (!canWait || result != BondHideoutResult::BagIsFull)
        return result;
    // The content of one reward is stored, without regard to `times`. RewardMission, which allows
    // waiting, passes 1.
    if (!PutIntoRewardBox(player, MakeBargain(*reward).get, game::TemporaryRewardBoxType::BondHideoutMission))
        return BondHideoutResult::MaxTemporaryRewardBox;
    // GiveReward didn't succeed on this path, so the reward has to be counted separately.
    CountReward(player, *reward, times);
    return BondHideoutResult::MoveTemporaryRewardBox;
}

BondHideoutResult RewardMission(Player& player, const Side& side, std::int32_t id) {
    if (side.isForGuild && !IsGuildLeader(player, side.guild))
        return BondHideoutResult::NotEnablePermission;
    // Stays in place if the loop finds nothing to reward: the mission isn't available to this side
    // at the guild's level, or its goal isn't reached in the current period.
    BondHideoutResult result = BondHideoutResult::NotInterval;
    // A reward that was moved to the box counts as given. Without the second result, the mission
    // would stay open and could be rewarded again.
    const auto isRewarded = [&] {
        return result == BondHideoutResult::Success || result == BondHideoutResult::MoveTemporaryRewardBox;
    };
    ForEachMission(side, [&](const auto& mission, const auto& row, std::int32_t) {
        GuildMission own = GetMission(side, id);
        if (mission.id != id || own.count < GetGoal(mission))
            return;
        // Both the flag and the count belong to the current period, so a reward that wasn't
        // collected before its end can't be claimed here afterwards.
        result = own.isRewarded ? BondHideoutResult::AlreadyGot : GiveOnce(player, row.rewardId, 1, true);
        if (!isRewarded())
            return;
        // Marked only after the reward was given, so that a player whose reward box has no room
        // can try again later.
        own.isRewarded = true;
        PutMission(side, id, own);
        // A mission of either side can bring points for both balances, so both amounts are passed
        // on regardless of the side.
        AddPoints(player, side.guild, row.rewardBondHideoutPoint, row.rewardBondHideoutSoloPoint,
                  row.rewardBondHideoutExp);
        AddContribution(player.world, side.guild, row.rewardBondContribution);
    });
    if (!isRewarded())
        return result;
    // Collecting a reward is itself counted by missions of this group. It has to follow the loop:
    // Count may store such a mission, and storing `own` afterwards would overwrite the new count
    // with the old one.
    Count(player, game::BondHideoutMissionGroupType::BondQuestComplete, 1);
    // Updates the number of rewards in the icons of the guild's other leaders, who can't collect this one any more.
    for (auto& [client, other] : player.world.players)
        if (side.isForGuild && other.id != player.id && GetActiveGuild(other) == side.guild &&
            IsGuildLeader(other, side.guild))
            SendMissions(other);
    return result;
}

void TakeMissionReward(Player& player, const BondHideoutReq& request) {
    const Side side(player, request.Operation == HideoutCode::RewardBondMission);
    Answer(player, request, [&](BondHideoutEvent&) {
        // Exactly one mission can be collected in a request. A missing list is refused in the same
        // way as an empty or a longer one.
        return request.TargetParams && request.TargetParams->size() == 1
                   ? RewardMission(player, side, request.TargetParams->front().MstId)
                   : BondHideoutResult::Failure;
    });
}

// Exchange

void ListExchanges(Player& player, const BondHideoutReq& request) {
    const Side side(player, request.Operation == HideoutCode::GetBondHideoutExchangeShopList);
    Answer(player, request, [&](BondHideoutEvent& answer) {
        if (!side.MayUse(game::BondPermissionType::HideoutExchange))
            return BondHideoutResult::NotEnablePermission;
        for (const auto& row : GetTables(player.world).masterBondHideoutPointExchangeData.records)
            if ((row.type == game::BondHideoutPointExchangeType::Group) == side.isForGuild)
                if (const auto* const reward = player.world.tables.masterQuestRewardData->GetById(row.rewardId);
                    reward && reward->maxCharge > 0) {
                    auto& charge = answer.RewardParamList.emplace_back(GetCharge(player, *reward));
                    charge.TimeLimit = player.world.ToInGameTime(charge.TimeLimit);
                }
        return BondHideoutResult::Success;
    });
}

BondHideoutResult UseExchange(Player& player, const Side& side, const MstIdWithStackParameter& wanted) {
    World& world = player.world;
    const auto* const row = GetTables(world).masterBondHideoutPointExchangeData.GetById(wanted.MstId);
    const std::int32_t times = wanted.Stack;
    // The type has to match the side that the operation stands for. Otherwise a guild exchange
    // could be requested through the player's own operation, which needs no permission.
    if (!row || (row->type == game::BondHideoutPointExchangeType::Group) != side.isForGuild || times < 1 ||
        times > mostAtOnce)
        return BondHideoutResult::Failure;
    // The experience is compared with what is missing up to the highest level, not just the next
    // one, so a single exchange may raise the hideout by several levels.
    const Progress progress = GetProgress(world, world.store.Get(hideoutShelf, 0, side.guild).experience);
    if (IsTooMuch(row->rewardBondHideoutExp, times, progress.neededForAll))
        return BondHideoutResult::MaxHideoutLevel;
    // If the levels need 100 and 400 gold and the guild has 300, 200 is missing for the highest
    // level.
    std::int64_t contribution = -world.store.Get(guildShelf, 0, side.guild).gold; // needed for the highest level
    for (const game::BondLevelupData& level : world.tables.masterBondLevelupData->records)
        contribution += level.needZell;
    if (IsTooMuch(row->rewardBondContribution, times, contribution))
        return BondHideoutResult::MaxBondLevel;
    // Both balances are checked for both sides, as a row has a cost for each. It is enough that
    // one of them can't be paid.
    if (row->costBondHideoutPoint * times > world.store.Get(hideoutShelf, 0, side.guild).points ||
        row->costBondHideoutSoloPoint * times > player.Get(ownHideoutPointsShelf, side.guild).Value)
        return BondHideoutResult::NotHaveCost;
    // The reward is given before the points are taken, so a full bag or an exhausted reward costs
    // nothing. The points can't run short here, since they were checked above.
    const BondHideoutResult result = GiveOnce(player, row->rewardId, times, false);
    if (result != BondHideoutResult::Success)
        return result;
    AddPoints(player, side.guild, -row->costBondHideoutPoint * times, -row->costBondHideoutSoloPoint * times,
              row->rewardBondHideoutExp * times);
    AddContribution(world, side.guild, row->rewardBondContribution * times);
    return result;
}

void TradePoints(Player& player, const BondHideoutReq& request) {
    const Side side(player, request.Operation == HideoutCode::UseBondHideoutExchangeShop);
    Answer(player, request, [&](BondHideoutEvent&) {
        if (!side.MayUse(game::BondPermissionType::HideoutExchange))
            return BondHideoutResult::NotEnablePermission;
        // The permission is tested before the content of the request, and again exactly one entry
        // is accepted, with the exchange in MstId and the repetitions in Stack.
        return request.TargetParams && request.TargetParams->size() == 1
                   ? UseExchange(player, side, request.TargetParams->front())
                   : BondHideoutResult::Failure;
    });
}

} // namespace

PACKET_MEMBERS(GuildHideout, {1, &Self::experience}, {2, &Self::points})
PACKET_MEMBERS(GuildMission, {1, &Self::count}, {2, &Self::isRewarded}, {3, &Self::end})

game::BondHideoutStatusParameter GetHideoutStatus(const Player& player, std::int32_t guild) {
    const GuildHideout hideout = player.world.store.Get(hideoutShelf, 0, guild);
    // The store holds the total experience, but the client gets the part gained since the last
    // level, so the level and the next two values have to come from the same Progress.
    const Progress progress = GetProgress(player.world, hideout.experience);
    game::BondHideoutStatusParameter status;
    status.Level = progress.level;
    status.Point = hideout.points;
    status.MaxPoint = mostGuildPoints;
    status.SoloPoint = player.Get(ownHideoutPointsShelf, guild).Value;
    status.MaxSoloPoint = mostOwnPoints;
    status.Exp = progress.experience;
    status.NeedExp = progress.needed;
    return status;
}

game::ActiveBondSupportBuff GetSupports(const Player& player) {
    game::ActiveBondSupportBuff supports;
    // The limits in this message are in in-game time, so they have to be compared with GetTime and
    // not with the real time used for storing them.
    supports.FromPacket(MakeSupportInfo(player), game::ServerTime::UtcTicksToServerTime(player.world.GetTime().ticks));
    return supports;
}

void SendHideout(Player& player) {
    // Sent without a guild as well: the lists are empty then, which tells the client that no
    // supports apply. The missions need a guild, as their level comes from it.
    player.Send(MakeSupportInfo(player));
    if (GetActiveGuild(player) != 0)
        SendMissions(player);
}

bool IsHideoutReward(const World& world, std::int32_t rewardId) {
    // Works on exchange rows and on the levels of a mission alike. A mission has a reward for each
    // level, so its levels are searched rather than the mission itself.
    const auto gives = [=](const auto& row) { return row.rewardId == rewardId; };
    return std::ranges::any_of(GetTables(world).masterBondHideoutPointExchangeData.records, gives) ||
           std::ranges::any_of(GetTables(world).masterBondHideoutMissionData.records,
                               [&](const auto& mission) { return std::ranges::any_of(mission.levels, gives); });
}

void CountForGuild(Player& player, game::AchievementCategory what, std::int32_t id, std::int32_t count) {
    using Type = game::BondHideoutMissionGroupType;
    if (GetActiveGuild(player) == 0)
        return;
    // OldQuartz is the one enemy that counts as a boss, and it doesn't count as a normal enemy
    // too. Categories that aren't listed here are ignored, and BondQuestComplete is counted by
    // RewardMission instead.
    if (what == game::AchievementCategory::ENEMY_MASTERID)
        Count(player, id == world::OldQuartz ? Type::KillBossEnemy : Type::KillNormalEnemy, count);
    else if (what == game::AchievementCategory::COMPOSITE_TOTAL)
        Count(player, Type::ItemSynthesis, count);
    else if (what == game::AchievementCategory::BUILD_UP_TOTAL)
        Count(player, Type::BlacksmithBuildup, count);
}

void AddGuildHideouts(Services& services) {
    const auto on = [&](std::initializer_list<HideoutCode> operations, auto answer) {
        for (const HideoutCode operation : operations)
            services.On(&BondHideoutReq::Operation, operation, answer);
    };
    // In each pair the guild's operation comes first. The handlers compare the request with that
    // one and treat another operation as the player's own side, so an operation added to a list
    // would be handled as personal.
    on({HideoutCode::GetSupportList, HideoutCode::GetSoloSupportList}, ListSupports);
    on({HideoutCode::SetSupport, HideoutCode::SetSoloSupport}, SetSupports);
    on({HideoutCode::GetBondMissionList, HideoutCode::GetSoloBondMission}, ListMissions);
    on({HideoutCode::RewardBondMission, HideoutCode::RewardSoloBondMission}, TakeMissionReward);
    on({HideoutCode::GetBondHideoutExchangeShopList, HideoutCode::GetBondHideoutSoloExchangeShopList}, ListExchanges);
    on({HideoutCode::UseBondHideoutExchangeShop, HideoutCode::UseBondHideoutSoloExchangeShop}, TradePoints);
}

} // namespace server
