#pragma once

#include "data/master/quest/MasterMissionAchievementData.h"
#include "net/ServerTime.h"
#include "server/game/Inventory.h"

#include <string_view>

namespace game {
struct LoginBonusParameter;
struct PanelMissionParameter;
} // namespace game

namespace server {

// The time by which missions, campaigns and the login's presents go.
inline game::DateTime GetCalendar(const World& world) {
    return game::ServerTime::UtcTicksToServerTime(world.GetTime().ticks);
}
// The time by which it is counted what players can have once a day, or how often.
inline game::DateTime GetLastingCalendar(const World& world) {
    return game::ServerTime::UtcTicksToServerTime(world.GetLastingTime().ticks);
}

// Something that missions count: those of the day, of the week and of the panels. The option says which monster it was.
void CountForMissions(Player& player, game::MissionAchievementMissionCategory what, std::int32_t option = 0,
                      std::int32_t count = 1);
// Whether the player may say this line to anybody. If so, it counts for missions, too.
bool Speak(Player& player, std::string_view line);
void CountForPanels(Player& player, game::MissionAchievementMissionCategory what, std::int32_t option,
                    std::int32_t count); // the panels' part of CountForMissions

// Each mission has a reward of its own among those of the quests.
bool IsOfMission(const Player& player, const game::QuestRewardData& row);
void RewardMission(Player& player, Exchange& exchange, const game::QuestRewardData& row);

inline constexpr Shelf<game::PanelMissionParameter> panelShelf{"panelmissions"}; // by their ids

// The stamps on the login's card, and the day of the last one.
struct StampCard : game::ParameterPacketBase {
    game::PacketMembers GetMembers() const override;

    std::int64_t day = 0;
    std::int32_t stamps = 0;
    bool isSeen = false; // the player has come to the field since
};
inline constexpr Shelf<StampCard> stampCardShelf{"stampcard"};

// What the player gets for coming today; none once it has been seen. Nobody can ask for its rewards.
std::vector<game::LoginBonusParameter> GiveLoginBonus(Player& player);
bool IsLoginBonus(std::int32_t rewardId);

} // namespace server
