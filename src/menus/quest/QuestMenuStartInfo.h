#pragma once

#include <cstdint>
#include <string_view>

namespace game {

class SaveData;
enum class CampaignCategory;

enum class QuestMenuStartType {
    None = 0,
    Quest = 1,
    Event = 2,
    Mission = 3,
    Achievement = 4,
    WorldMap = 5,
    GroupFinder = 6,
};

enum class GroupFinderMenuStartType {
    None = 0,
    Dungeon = 1,
    BossBattle = 2,
    Event = 3,
    Roulette = 4,
    GroupBattle = 5,
};

// Which page of the quest menu opens, and what is selected there.
struct QuestMenuStartInfo {
    static QuestMenuStartInfo InitByStartType(QuestMenuStartType startType, bool bootSystemMenu) {
        return {.startType = startType, .bootSystemMenu = bootSystemMenu};
    }
    static QuestMenuStartInfo InitForCampaignCategory(CampaignCategory category, std::int32_t itemId);
    static QuestMenuStartInfo InitByQuery(std::string_view query); // the query is that of a banner's link

    QuestMenuStartType startType{};
    std::int32_t firstSelectItemId = 0; // id of a quest, a dungeon, an achievement or a group's content; 0 for none
    bool isSelectItemQuest = false;     // for the page of events: the id is that of a quest, not of a dungeon
    bool bootSystemMenu = false;        // the side menu was open before
    GroupFinderMenuStartType groupFinderMenuStartType{};
    bool isPushedButton = false; // the button of the selected row is pushed as well
};

// Whether the player has rated the game in the store, and has been rewarded for it. This is saved among the progress
// flags.
struct StoreReviewFlag {
    static StoreReviewFlag Read(const SaveData& saveData);
    void Write(SaveData& saveData) const;
    bool CanReceiveReward(std::int32_t version) const { return version == reviewedVersion && !isRewardReceived; }

    std::int32_t reviewedVersion = 0; // only its lowest byte is saved
    bool isRewardReceived = false;
};

} // namespace game
