/*
 * Keeps each player's progress in daily and weekly missions, stored by mission and by the start of
 * the day or week, so a new period begins at zero without a reset. Events reach CountForMissions,
 * which raises the counts, and RewardMission pays for what IsAchieved confirms. KeepChosenMissions
 * reads the client's choice from its story progress, and ShowMissionsOfToday writes that choice
 * back with the server's counts. Writes for a period go through BeginPeriod first, which limits
 * how many periods are stored.
 */
#include "server/game/Missions.h"

#include "core/const/GameConstant.h"
#include "core/util/TimeUtil.h"
#include "data/master/event/MasterIntervalQuestEventData.h"
#include "data/master/quest/MasterMissionAchievementData.h"
#include "data/master/quest/MasterQuestRewardData.h"
#include "data/player/SaveData.h"
#include "data/player/quest/MissionRecords.h"
#include "net/message/activity/QuestMessages.h"
#include "server/game/Collection.h"
#include "server/game/Limits.h"
#include "server/game/Progress.h"

#include <algorithm>
#include <array>

namespace server {
namespace {

using game::MissionAchievementData, game::MissionAchievementFlag;
using Category = game::MissionAchievementMissionCategory;

// Stores the player's progress in a mission during the day or week that starts at `begin`.
struct Mission : game::ParameterPacketBase {
    game::PacketMembers GetMembers() const override;

    // In ticks. It is also part of the key under which PutMission stores the mission.
    std::int64_t begin = 0;
    std::int32_t count = 0;
    bool isRewarded = false;
};
PACKET_MEMBERS(Mission, {0, &Self::begin}, {1, &Self::count}, {2, &Self::isRewarded})

constexpr Shelf<Mission> missionShelf{"missions of days"}; // by GetMissionNumber
constexpr Shelf<Mission> firstMissionShelf{"missions"};    // from earlier versions, with only the last day or week

// The missions that the client has chosen for a day or a week.
struct ChosenMissions : game::ParameterPacketBase {
    game::PacketMembers GetMembers() const override;

    std::vector<std::int32_t> ids;
};
PACKET_MEMBERS(ChosenMissions, {1, &Self::ids})

constexpr Shelf<ChosenMissions> chosenDailyShelf{"shown daily missions"};   // by day, in ticks
constexpr Shelf<ChosenMissions> chosenWeeklyShelf{"shown weekly missions"}; // by the week's Monday, in ticks
constexpr Shelf<MissionPeriods> periodsShelf{"periods of missions"};

// Missions without the flag are treated as weekly everywhere here.
bool IsDaily(const MissionAchievementData& row) { return row.IsFlag(MissionAchievementFlag::Daily); }
// These missions depend on the state of the others, so IsAchieved doesn't look at their own count.
bool IsForAll(const MissionAchievementData& row) {
    return row.missionCategory == Category::DailyAllComplete || row.missionCategory == Category::WeeklyAllComplete;
}

Mission GetMission(const Player& player, const MissionAchievementData& row) {
    const game::DateTime now = GetCalendar(player.world);
    // On a Wednesday at 15:00, a daily mission began on Wednesday at midnight, and a weekly one on
    // this week's Monday.
    const std::int64_t begin = (IsDaily(row) ? now.GetDate() : game::TimeUtil::MondayOfThisWeek(now)).ticks;
    if (const auto known = player.world.store.Find(missionShelf, player.id, GetMissionNumber(row.id, begin)))
        return *known;
    // Falls back to the old shelf, which has one entry per mission. Nothing is written here, so
    // old progress moves to the new shelf with the next PutMission.
    Mission own = player.Get(firstMissionShelf, row.id);
    // Progress of another day or week doesn't count for this one. The start is set again
    // afterwards, as a fresh Mission has 0 there and PutMission needs it for the key.
    if (own.begin != begin)
        own = {};
    own.begin = begin;
    return own;
}

// Call this before storing missions of a day or a week.
void BeginPeriod(const Player& player, std::int64_t begin) {
    Store& store = player.world.store;
    const auto forgotten = BeginMissionPeriod(store, periodsShelf, player.id, begin);
    if (!forgotten)
        return;
    // The period's start doesn't tell which missions were stored for it, so the numbers of all
    // missions are removed.
    for (const MissionAchievementData& row : player.world.tables.masterMissionAchievementData->records)
        store.Remove(missionShelf, player.id, GetMissionNumber(row.id, *forgotten));
    // The forgotten time can be a day, a week's Monday or both, so both shelves are cleared.
    store.Remove(chosenDailyShelf, player.id, *forgotten);
    store.Remove(chosenWeeklyShelf, player.id, *forgotten);
}

// Expects a Mission from GetMission, whose begin is already set to the current period.
void PutMission(const Player& player, const MissionAchievementData& row, const Mission& own) {
    BeginPeriod(player, own.begin);
    player.Put(missionShelf, own, GetMissionNumber(row.id, own.begin));
}

// Returns true during the mission's interval, and for daily missions only on their days of the week.
bool IsOpen(const Player& player, const MissionAchievementData& row) {
    const game::DateTime now = GetCalendar(player.world);
    return player.world.tables.masterIntervalQuestEventData->IsInnerIntervalByDate(row.intervalId, now) &&
           (!IsDaily(row) || row.IsDayOfWeekFlag(now.GetDayOfWeek()));
}

bool IsAchieved(const Player& player, const MissionAchievementData& row) {
    if (!IsForAll(row))
        return GetMission(player, row).count >= row.targetCount;
    return std::ranges::all_of(player.world.tables.masterMissionAchievementData->records,
                               [&](const MissionAchievementData& other) {
                                   // Only open missions of the same kind, daily or weekly, have to
                                   // be achieved. Skipping the missions for all others also ends
                                   // the recursion after one level, as they would otherwise ask
                                   // for each other without end.
                                   return IsForAll(other) || IsDaily(other) != IsDaily(row) || !IsOpen(player, other) ||
                                          IsAchieved(player, other);
                               });
}

// Returns the mission with this reward. Some missions have a different reward during a campaign.
const MissionAchievementData* FindMission(const Player& player, std::int32_t rewardId) {
    const auto& rows = player.world.tables.masterMissionAchievementData->records;
    const auto found = std::ranges::find_if(rows, [&](const MissionAchievementData& row) {
        // Matches the regular reward and those of all campaigns, whether they are running or not.
        // RewardMission checks later whether the reward is valid now.
        return row.questRewardId == rewardId ||
               std::ranges::count(row.intervalRewards, rewardId, &game::MissionAchievementIntervalRewardData::rewardId);
    });
    return found != rows.end() ? &*found : nullptr;
}

} // namespace

PACKET_MEMBERS(MissionPeriods, {0, &Self::times})

std::optional<std::int64_t> BeginMissionPeriod(Store& store, Shelf<MissionPeriods> shelf, std::int32_t owner,
                                               std::int64_t time) {
    constexpr std::size_t mostPeriods = 60;
    MissionPeriods periods = store.Get(shelf, owner);
    std::vector<std::int64_t>& times = periods.times;
    // A known period needs no change, so repeated calls during a day write nothing.
    if (std::ranges::count(times, time) > 0)
        return {};
    std::optional<std::int64_t> forgotten;
    // The times are in the order in which they were first used, so the front is the one added
    // longest ago. With 60 stored, the 61st removes the first, and the caller must delete that
    // period's data.
    if (times.size() >= mostPeriods) {
        forgotten = times.front();
        times.erase(times.begin());
    }
    times.push_back(time);
    store.Put(shelf, owner, 0, periods);
    return forgotten;
}

void KeepChosenMissions(const Player& player, const game::StoryProgressPacket& progress) {
    game::SaveData flags;
    flags.FromPacket(progress);
    ChosenMissions daily, weekly;
    // Records of unknown missions are dropped here, so isOver below can use the result of GetById
    // without a check.
    for (const game::MissionRecords::Record& record : game::MissionRecords::Load(flags).list)
        if (const auto* const row = player.world.tables.masterMissionAchievementData->GetById(record.id))
            (IsDaily(*row) ? daily : weekly).ids.push_back(record.id);
    const game::DateTime today = GetCalendar(player.world).GetDate();
    const auto isOver = [&](std::int32_t id) {
        return !IsOpen(player, *player.world.tables.masterMissionAchievementData->GetById(id));
    };
    const auto keep = [&](Shelf<ChosenMissions> shelf, const ChosenMissions& chosen, std::int64_t begin) {
        // The client hasn't chosen any yet, or still shows those of another day, which couldn't be completed today.
        if (chosen.ids.empty() || std::ranges::any_of(chosen.ids, isOver))
            return;
        // Must come before the Put, so that the new entry belongs to a registered period and is
        // removed along with it later.
        BeginPeriod(player, begin);
        player.Put(shelf, chosen, begin);
    };
    // The two lists are judged separately: an outdated daily choice doesn't prevent the weekly one
    // from being kept.
    keep(chosenDailyShelf, daily, today.ticks);
    keep(chosenWeeklyShelf, weekly, game::TimeUtil::MondayOfThisWeek(today).ticks);
}

void ShowMissionsOfToday(const Player& player, game::StoryProgressPacket& progress) {
    const game::DateTime today = GetCalendar(player.world).GetDate(), monday = game::TimeUtil::MondayOfThisWeek(today);
    const ChosenMissions daily = player.Get(chosenDailyShelf, today.ticks),
                         weekly = player.Get(chosenWeeklyShelf, monday.ticks);
    game::MissionRecords records;
    for (const ChosenMissions* const chosen : {&daily, &weekly})
        for (const std::int32_t id : chosen->ids)
            if (const auto* const row = player.world.tables.masterMissionAchievementData->GetById(id)) {
                // The counts come from the store, not from the packet, so they replace what the
                // client had noted itself.
                const Mission own = GetMission(player, *row);
                records.list.push_back({id, own.count, own.isRewarded});
            }
    // The client compares this day with its own. If only weekly missions are known, it gets a
    // different day of the same week: Monday on a Wednesday, but Tuesday if today is Monday.
    if (!daily.ids.empty())
        records.day = today;
    else if (!weekly.ids.empty()) // with another day of this week, the client only chooses new daily missions
        records.day.ticks = monday.ticks + (today.ticks == monday.ticks ? game::DateTime::TicksPerDay : 0);
    // The whole packet goes through SaveData, so that only the mission records are replaced and
    // the other progress stays.
    game::SaveData flags;
    flags.FromPacket(progress);
    records.Save(flags);
    progress = flags.ToStoryProgressPacket();
}

void CountForMissions(Player& player, Category what, std::int32_t option, std::int32_t count) {
    const auto& rows = player.world.tables.masterMissionAchievementData->records;
    std::int32_t completed = 0; // daily missions completed by this event
    for (const MissionAchievementData& row : rows) {
        // The option only matters for KillByEnemyId, where an optionValue of 0 accepts any enemy.
        if (row.missionCategory != what || !IsOpen(player, row) ||
            (what == Category::KillByEnemyId && row.optionValue != 0 && row.optionValue != option))
            continue;
        Mission own = GetMission(player, row);
        // Skipping finished missions ensures that each is counted as completed only once in its
        // period.
        if (own.count >= row.targetCount)
            continue;
        // The count stops at the target: with 8 of 10 and 5 more, 10 is stored.
        own.count = std::min(own.count + count, row.targetCount);
        PutMission(player, row, own);
        completed += IsDaily(row) && own.count >= row.targetCount;
    }
    // Panels count every event, even if no mission is open for it.
    CountForPanels(player, what, option, count);
    if (completed == 0)
        return;
    // Must follow the loop above, as IsAchieved reads the counts stored there. If the event
    // completes the last open daily mission and thereby one DailyAllComplete mission, completed
    // becomes 2.
    for (const MissionAchievementData& row : rows)
        completed += row.missionCategory == Category::DailyAllComplete && IsAchieved(player, row);
    // This can complete further daily missions and call itself again. It ends because each further
    // call needs a mission that was newly completed.
    CountForMissions(player, Category::DailyCompleteCount, 0, completed);
}

// Returns false if the line is refused; such a line doesn't count for missions either.
bool Speak(Player& player, std::string_view line) {
    // A line break would use an additional line in the chat logs of other players.
    if (line.size() > longestLine || line.find_first_of("\r\n") != line.npos || !MaySay(player, line))
        return false;
    using Constant = game::GameConstant;
    constexpr std::array ownCommands{Constant::ActionEventCommand, Constant::PvPWinCommand,
                                     Constant::FishingMotionCommand, Constant::RotationCommand,
                                     Constant::MiningMotionCommand}; // sent by the client, not typed by the player
    if (std::ranges::none_of(ownCommands, [&](std::string_view command) { return line.starts_with(command); }))
        CountForMissions(player, Category::Chat);
    return true;
}

bool IsOfMission(const Player& player, const game::QuestRewardData& row) { return FindMission(player, row.id); }

// Only call this if IsOfMission is true for the row, as the result of FindMission is used without
// a check.
void RewardMission(Player& player, Exchange& exchange, const game::QuestRewardData& row) {
    const MissionAchievementData& mission = *FindMission(player, row.id);
    Mission own = GetMission(player, mission);
    // The regular reward is never over by this test. A campaign's reward must be the one that
    // GetRewardId gives for the current time.
    const bool isOver = row.id != mission.questRewardId && // a campaign's reward, not the regular one
                        row.id != mission.GetRewardId(GetCalendar(player.world), player.world.tables);
    if (isOver || !IsOpen(player, mission) || !IsAchieved(player, mission))
        exchange.Fail(Exchange::Result::NotFoundQuestRewardId);
    else if (own.isRewarded)
        exchange.Fail(Exchange::Result::AlreadyRewarded);
    // Also called after a failure above, and then its result ends the function before the mission
    // is marked.
    if (GiveReward(player, exchange, row) != Exchange::Result::Success)
        return;
    // The mark is for the mission and not the reward, so in one period a player gets either the
    // regular or the campaign's reward.
    own.isRewarded = true;
    PutMission(player, mission, own);
}

} // namespace server
