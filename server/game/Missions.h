#pragma once

#include "data/master/quest/MasterMissionAchievementData.h"
#include "net/ServerTime.h"
#include "server/game/Inventory.h"

#include <cstdint>
#include <optional>
#include <string_view>
#include <vector>

namespace game {
struct LoginBonusParameter;
struct PanelMissionParameter;
struct StoryProgressPacket;
} // namespace game

namespace server {

// The time used for missions, campaigns and login bonuses.
inline game::DateTime GetCalendar(const World& world) {
    return game::ServerTime::UtcTicksToServerTime(world.GetTime().ticks);
}
// The time used for daily limits. Unlike GetCalendar, it doesn't depend on the in-game date.
inline game::DateTime GetRealCalendar(const World& world) {
    return game::ServerTime::UtcTicksToServerTime(world.GetRealTime().ticks);
}

// Returns the number of a mission's record for the day or week that begins or ends at `time`. Each period has a record
// of its own, so that no other date overwrites what a player has achieved: the in-game date can be set to another day
// for a while, and the system clock can be wrong once.
constexpr std::int64_t GetMissionNumber(std::int32_t missionId, std::int64_t time) {
    constexpr std::int64_t mostMissions = 10'000;
    return time / game::DateTime::TicksPerDay * mostMissions + missionId;
}

// The days or weeks with stored missions, in the order in which the owner has begun them.
struct MissionPeriods : game::ParameterPacketBase {
    game::PacketMembers GetMembers() const override;

    std::vector<std::int64_t> times;
};
// Call this before storing missions of a day or a week. If there are too many periods, returns the one that was begun
// first, whose missions the caller has to delete. That doesn't depend on their dates, so a date that is only set for a
// while, or a wrong clock, deletes nothing.
std::optional<std::int64_t> BeginMissionPeriod(Store& store, Shelf<MissionPeriods> shelf, std::int32_t owner,
                                               std::int64_t time);

// Keeps which missions the client has chosen, as they are part of the progress. They are those of the current day and
// week, whatever date the client sends: the system clock may have been corrected since the login, and a modified client
// could send any date.
void KeepChosenMissions(const Player& player, const game::StoryProgressPacket& progress);
// Replaces the missions in the progress by those of the current day and week, as far as the server has counted and
// rewarded them. Without any, the client chooses new ones.
void ShowMissionsOfToday(const Player& player, game::StoryProgressPacket& progress);

// Counts an event for daily, weekly and panel missions. `option`: the kind of monster, for example.
void CountForMissions(Player& player, game::MissionAchievementMissionCategory what, std::int32_t option = 0,
                      std::int32_t count = 1);
// Returns true if the player may send this chat line, and then also counts it for missions.
bool Speak(Player& player, std::string_view line);
void CountForPanels(Player& player, game::MissionAchievementMissionCategory what, std::int32_t option,
                    std::int32_t count); // the part of CountForMissions for mission panels

// Returns true if the row is the reward of a mission. Missions and quests share one reward table.
bool IsOfMission(const Player& player, const game::QuestRewardData& row);
void RewardMission(Player& player, Exchange& exchange, const game::QuestRewardData& row);

inline constexpr Shelf<game::PanelMissionParameter> panelShelf{"panelmissions"}; // by panel ID

// The stamps on the login bonus card, and the day of the last one.
struct StampCard : game::ParameterPacketBase {
    game::PacketMembers GetMembers() const override;

    std::int64_t day = 0;
    std::int32_t stamps = 0;
    bool isSeen = false; // the player has entered the field since the last stamp
};
inline constexpr Shelf<StampCard> stampCardShelf{"stampcard"};

// Gives the login bonus of the day. Returns nothing once the player has seen it. Clients can't request these rewards
// themselves: IsLoginBonus identifies them.
std::vector<game::LoginBonusParameter> GiveLoginBonus(Player& player);
bool IsLoginBonus(std::int32_t rewardId);

} // namespace server
