#include "server/game/Missions.h"

#include "core/const/GameConstant.h"
#include "core/util/TimeUtil.h"
#include "data/master/event/MasterIntervalQuestEventData.h"
#include "data/master/quest/MasterMissionAchievementData.h"
#include "data/master/quest/MasterQuestRewardData.h"
#include "field/quest/MissionAchievementManager.h"
#include "server/game/Collection.h"

#include <algorithm>
#include <array>

namespace server {
namespace {

using game::MissionAchievementData, game::MissionAchievementFlag;
using Category = game::MissionAchievementMissionCategory;

// What the player has done for a mission in its day or week.
struct Mission : game::ParameterPacketBase {
    game::PacketMembers GetMembers() const override;

    std::int64_t begin = 0;
    std::int32_t count = 0;
    bool isRewarded = false;
};
PACKET_MEMBERS(Mission, {0, &Self::begin}, {1, &Self::count}, {2, &Self::isRewarded})

constexpr Shelf<Mission> missionShelf{"missions"}; // by their ids

bool IsDaily(const MissionAchievementData& row) { return row.IsFlag(MissionAchievementFlag::Daily); }
bool IsForAll(const MissionAchievementData& row) {
    return row.missionCategory == Category::DailyAllComplete || row.missionCategory == Category::WeeklyAllComplete;
}

Mission GetMission(const Player& player, const MissionAchievementData& row) {
    const game::DateTime now = GetCalendar(player.world);
    const std::int64_t begin = (IsDaily(row) ? now.GetDate() : game::TimeUtil::MondayOfThisWeek(now)).ticks;
    Mission own = player.Get(missionShelf, row.id);
    if (own.begin != begin)
        own = Mission();
    own.begin = begin;
    return own;
}

// In this world, all missions that there can be on a day are there.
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

// Some give more while a campaign runs.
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
    std::int32_t completed = 0; // of the day
    for (const MissionAchievementData& row : rows) {
        if (row.missionCategory != what || !IsOpen(player, row) ||
            (what == Category::KillByEnemyId && row.optionValue != 0 && row.optionValue != option))
            continue;
        Mission own = GetMission(player, row);
        if (own.count >= row.targetCount)
            continue;
        own.count = std::min(own.count + count, row.targetCount);
        player.Put(missionShelf, own, row.id);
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
    if (!MaySay(player, line))
        return false;
    using Constant = game::GameConstant;
    constexpr std::array ownCommands{Constant::ActionEventCommand, Constant::PvPWinCommand,
                                     Constant::FishingMotionCommand, Constant::RotationCommand,
                                     Constant::MiningMotionCommand}; // which the game says by itself
    if (std::ranges::none_of(ownCommands, [&](std::string_view command) { return line.starts_with(command); }))
        CountForMissions(player, Category::Chat);
    return true;
}

bool IsOfMission(const Player& player, const game::QuestRewardData& row) { return FindMission(player, row.id); }

void RewardMission(Player& player, Exchange& exchange, const game::QuestRewardData& row) {
    const MissionAchievementData& mission = *FindMission(player, row.id);
    Mission own = GetMission(player, mission);
    const bool isOver =
        row.id != mission.questRewardId && // the campaign with it
        row.id != game::MissionAchievementManager::GetRewardId(mission, GetCalendar(player.world), player.world.tables);
    if (isOver || !IsOpen(player, mission) || !IsAchieved(player, mission))
        exchange.Fail(Exchange::Result::NotFoundQuestRewardId);
    else if (own.isRewarded)
        exchange.Fail(Exchange::Result::AlreadyRewarded);
    if (GiveReward(player, exchange, row) != Exchange::Result::Success)
        return;
    own.isRewarded = true;
    player.Put(missionShelf, own, mission.id);
}

} // namespace server
