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

// Selects the page that the quest menu opens, and the row selected there.
struct QuestMenuStartInfo {
    static QuestMenuStartInfo InitByStartType(QuestMenuStartType startType, bool bootSystemMenu) {
        return {.startType = startType, .bootSystemMenu = bootSystemMenu};
    }
    static QuestMenuStartInfo InitForCampaignCategory(CampaignCategory category, std::int32_t itemId);
    static QuestMenuStartInfo InitByQuery(std::string_view query); // query: from a banner's link

    QuestMenuStartType startType{};
    std::int32_t firstSelectItemId = 0; // ID of a quest, dungeon, achievement or matchmaking content; 0 for none
    bool isSelectItemQuest = false;     // on the event page: the ID is that of a quest, not of a dungeon
    bool bootSystemMenu = false;        // the quest menu was opened from the main menu or a side menu
    GroupFinderMenuStartType groupFinderMenuStartType{};
    bool isPushedButton = false; // whether the menu also triggers the button of the selected row
};

// Whether the player has rated the game in the app store, and has received the reward. Saved among the progress flags.
struct StoreReviewFlag {
    static StoreReviewFlag Read(const SaveData& saveData);
    void Write(SaveData& saveData) const;
    bool CanReceiveReward(std::int32_t version) const { return version == reviewedVersion && !isRewardReceived; }

    std::int32_t reviewedVersion = 0; // only its lowest byte is saved
    bool isRewardReceived = false;
};

} // namespace game
