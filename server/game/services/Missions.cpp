#include "server/game/Missions.h"

#include "core/const/GameConstant.h"
#include "core/util/TimeUtil.h"
#include "data/master/event/MasterIntervalQuestEventData.h"
#include "data/master/quest/MasterMissionAchievementData.h"
#include "data/master/quest/MasterQuestRewardData.h"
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

// The key consists of the first day of the period and the mission ID, see GetNumber. Each start of the server can set
// the in-game date, also back to an earlier day, whose progress then has to be available again.
constexpr Shelf<Mission> missionShelf{"missions of days"};
constexpr Shelf<Mission> firstMissionShelf{"missions"}; // from earlier versions, with only the last day or week
constexpr std::int64_t mostMissions = 10'000;

bool IsDaily(const MissionAchievementData& row) { return row.IsFlag(MissionAchievementFlag::Daily); }
bool IsForAll(const MissionAchievementData& row) {
    return row.missionCategory == Category::DailyAllComplete || row.missionCategory == Category::WeeklyAllComplete;
}

std::int64_t GetNumber(const MissionAchievementData& row, std::int64_t begin) {
    return begin / game::DateTime::TicksPerDay * mostMissions + row.id;
}

Mission GetMission(const Player& player, const MissionAchievementData& row) {
    const game::DateTime now = GetCalendar(player.world);
    const std::int64_t begin = (IsDaily(row) ? now.GetDate() : game::TimeUtil::MondayOfThisWeek(now)).ticks;
    if (const auto known = player.world.store.Find(missionShelf, player.id, GetNumber(row, begin)))
        return *known;
    Mission own = player.Get(firstMissionShelf, row.id);
    if (own.begin != begin)
        own = {};
    own.begin = begin;
    return own;
}

// Stores the player's progress. The first entry for a new day or week replaces the mission's entries of the 30 days
// before it. Older and later entries are kept, as the in-game date can be set back to their periods.
void PutMission(const Player& player, const MissionAchievementData& row, const Mission& own) {
    constexpr std::int64_t days = 30;
    const std::int64_t number = GetNumber(row, own.begin);
    if (!player.world.store.Find(missionShelf, player.id, number))
        for (const auto& [other, mission] : player.GetAll(missionShelf))
            if (other < number && other % mostMissions == row.id && other > number - days * mostMissions)
                player.world.store.Remove(missionShelf, player.id, other);
    player.Put(missionShelf, own, number);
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
