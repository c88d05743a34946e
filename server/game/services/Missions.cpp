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

#include <algorithm>
#include <array>

namespace server {
namespace {

using game::MissionAchievementData, game::MissionAchievementFlag;
using Category = game::MissionAchievementMissionCategory;

// Stores the player's progress in a mission during the day or week that starts at `begin`.
struct Mission : game::ParameterPacketBase {
    game::PacketMembers GetMembers() const override;

    std::int64_t begin = 0;
    std::int32_t count = 0;
    bool isRewarded = false;
};
PACKET_MEMBERS(Mission, {0, &Self::begin}, {1, &Self::count}, {2, &Self::isRewarded})

constexpr Shelf<Mission> missionShelf{"missions of days"}; // by GetMissionNumber
constexpr Shelf<Mission> firstMissionShelf{"missions"};    // from earlier versions, with only the last day or week

// The missions of a day or a week as the client shows them.
struct ShownMissions : game::ParameterPacketBase {
    game::PacketMembers GetMembers() const override;

    std::int64_t day = 0; // on which the client has last chosen missions
    std::vector<std::int32_t> ids, counts, received;
};
PACKET_MEMBERS(ShownMissions, {0, &Self::day}, {1, &Self::ids}, {2, &Self::counts}, {3, &Self::received})

constexpr Shelf<ShownMissions> shownDailyShelf{"shown daily missions"};   // by day, in ticks
constexpr Shelf<ShownMissions> shownWeeklyShelf{"shown weekly missions"}; // by the week's Monday, in ticks

// The first days of the periods with stored missions, in the order in which the player has begun them.
struct Periods : game::ParameterPacketBase {
    game::PacketMembers GetMembers() const override;

    std::vector<std::int64_t> begins;
};
PACKET_MEMBERS(Periods, {0, &Self::begins})

constexpr Shelf<Periods> periodsShelf{"periods of missions"};
constexpr std::size_t mostPeriods = 60;

bool IsDaily(const MissionAchievementData& row) { return row.IsFlag(MissionAchievementFlag::Daily); }
bool IsForAll(const MissionAchievementData& row) {
    return row.missionCategory == Category::DailyAllComplete || row.missionCategory == Category::WeeklyAllComplete;
}

Mission GetMission(const Player& player, const MissionAchievementData& row) {
    const game::DateTime now = GetCalendar(player.world);
    const std::int64_t begin = (IsDaily(row) ? now.GetDate() : game::TimeUtil::MondayOfThisWeek(now)).ticks;
    if (const auto known = player.world.store.Find(missionShelf, player.id, GetMissionNumber(row.id, begin)))
        return *known;
    Mission own = player.Get(firstMissionShelf, row.id);
    if (own.begin != begin)
        own = {};
    own.begin = begin;
    return own;
}

// Call this before storing missions of a day or a week. Forgets the period that was begun first if there are too many.
// That doesn't depend on their dates, so a date that is only set for a while deletes nothing.
void BeginPeriod(const Player& player, std::int64_t begin) {
    std::vector<std::int64_t> begins = player.Get(periodsShelf).begins;
    if (std::ranges::count(begins, begin) > 0)
        return;
    begins.push_back(begin);
    if (begins.size() > mostPeriods) {
        Store& store = player.world.store;
        for (const MissionAchievementData& row : player.world.tables.masterMissionAchievementData->records)
            store.Remove(missionShelf, player.id, GetMissionNumber(row.id, begins.front()));
        store.Remove(shownDailyShelf, player.id, begins.front());
        store.Remove(shownWeeklyShelf, player.id, begins.front());
        begins.erase(begins.begin());
    }
    Periods periods;
    periods.begins = std::move(begins);
    player.Put(periodsShelf, periods);
}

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
                                   return IsForAll(other) || IsDaily(other) != IsDaily(row) || !IsOpen(player, other) ||
                                          IsAchieved(player, other);
                               });
}

// Returns the mission with this reward. Some missions have a different reward during a campaign.
const MissionAchievementData* FindMission(const Player& player, std::int32_t rewardId) {
    const auto& rows = player.world.tables.masterMissionAchievementData->records;
    const auto found = std::ranges::find_if(rows, [&](const MissionAchievementData& row) {
        return row.questRewardId == rewardId ||
               std::ranges::count(row.intervalRewards, rewardId, &game::MissionAchievementIntervalRewardData::rewardId);
    });
    return found != rows.end() ? &*found : nullptr;
}

} // namespace

void KeepShownMissions(const Player& player, const game::StoryProgressPacket& progress) {
    game::SaveData flags;
    flags.FromPacket(progress);
    const auto records = game::MissionRecords::Load(flags);
    if (records.day.ticks == 0)
        return;
    ShownMissions daily, weekly;
    daily.day = weekly.day = records.day.ticks;
    for (const auto& [id, count, received] : records.list)
        if (const auto* const row = player.world.tables.masterMissionAchievementData->GetById(id)) {
            ShownMissions& shown = IsDaily(*row) ? daily : weekly;
            shown.ids.push_back(id);
            shown.counts.push_back(count);
            shown.received.push_back(received);
        }
    const std::int64_t monday = game::TimeUtil::MondayOfThisWeek(records.day).ticks;
    for (const std::int64_t begin : {monday, records.day.ticks})
        BeginPeriod(player, begin);
    player.Put(shownDailyShelf, daily, records.day.ticks);
    player.Put(shownWeeklyShelf, weekly, monday);
}

void ShowMissionsOfToday(const Player& player, game::StoryProgressPacket& progress) {
    game::SaveData flags;
    flags.FromPacket(progress);
    const game::DateTime today = GetCalendar(player.world).GetDate();
    if (game::MissionRecords::Load(flags).day.ticks == today.ticks)
        return;
    KeepShownMissions(player, progress);
    const ShownMissions daily = player.Get(shownDailyShelf, today.ticks),
                        weekly = player.Get(shownWeeklyShelf, game::TimeUtil::MondayOfThisWeek(today).ticks);
    game::MissionRecords records;
    // With another day of the same week, the client keeps the weekly missions and chooses new daily ones.
    records.day.ticks = daily.day != 0 ? daily.day : weekly.day;
    for (const ShownMissions* const shown : {&daily, &weekly})
        for (std::size_t i = 0; i < shown->ids.size(); ++i)
            records.list.push_back({shown->ids[i], shown->counts.at(i), shown->received.at(i) != 0});
    records.Save(flags);
    progress = flags.ToStoryProgressPacket();
}

void CountForMissions(Player& player, Category what, std::int32_t option, std::int32_t count) {
    const auto& rows = player.world.tables.masterMissionAchievementData->records;
    std::int32_t completed = 0; // daily missions completed by this event
    for (const MissionAchievementData& row : rows) {
        if (row.missionCategory != what || !IsOpen(player, row) ||
            (what == Category::KillByEnemyId && row.optionValue != 0 && row.optionValue != option))
            continue;
        Mission own = GetMission(player, row);
        if (own.count >= row.targetCount)
            continue;
        own.count = std::min(own.count + count, row.targetCount);
        PutMission(player, row, own);
        completed += IsDaily(row) && own.count >= row.targetCount;
    }
    CountForPanels(player, what, option, count);
    if (completed == 0)
        return;
    for (const MissionAchievementData& row : rows)
        completed += row.missionCategory == Category::DailyAllComplete && IsAchieved(player, row);
    CountForMissions(player, Category::DailyCompleteCount, 0, completed);
}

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

void RewardMission(Player& player, Exchange& exchange, const game::QuestRewardData& row) {
    const MissionAchievementData& mission = *FindMission(player, row.id);
    Mission own = GetMission(player, mission);
    const bool isOver = row.id != mission.questRewardId && // a campaign's reward, not the regular one
                        row.id != mission.GetRewardId(GetCalendar(player.world), player.world.tables);
    if (isOver || !IsOpen(player, mission) || !IsAchieved(player, mission))
        exchange.Fail(Exchange::Result::NotFoundQuestRewardId);
    else if (own.isRewarded)
        exchange.Fail(Exchange::Result::AlreadyRewarded);
    if (GiveReward(player, exchange, row) != Exchange::Result::Success)
        return;
    own.isRewarded = true;
    PutMission(player, mission, own);
}

} // namespace server
