#pragma once

#include "menus/quest/LimitTime.h"
#include "menus/quest/UIQuestRewardItemData.h"

#include <cstdint>
#include <string>
#include <vector>

namespace game {

struct QuestData;
struct QuestEventData;
struct QuestProgressData;
struct WarpData;

// A row of the quest menu's lists: a quest, or a dungeon that is open for a limited time.
struct UIQuestItemData {
    // Action of the row's button.
    enum class ButtonType : std::int32_t {
        Invisible = 0,
        Order = 1, // tracks the quest
        Cancel = 2,
        DungeonDeperture = 3,
        DungeonExit = 4,
    };
    ButtonType GetButtonType() const;
    std::int32_t GetId() const; // a quest and a dungeon can have the same ID
    bool IsSame(const UIQuestItemData& other) const { return EqualsQuestId(other.GetId(), other.questData); }
    bool EqualsQuestId(std::int32_t id, bool isQuest) const { return isQuest == !!questData && GetId() == id; }

    const QuestData* questData = nullptr;                // null for a dungeon
    const QuestEventData* questEventData = nullptr;      // null for a quest
    std::vector<UIQuestProgressItemData> progressList{}; // current objectives
    LimitTime limitTime{};

    // Only set for quests:
    const QuestProgressData* progress = nullptr; // the current step; null if none
    // Numbers of the current and the last step; -1 before the quest has begun.
    std::int32_t sequence = -1, sequenceMax = 0;
    std::int32_t numerator = 0, denominator = 0; // progress of the current step's counter
    const WarpData* warpData = nullptr;          // a warp to the quest's goal; only set for the tracked quest
    std::string warpPlaceName{};
    bool isOffer = false;              // the player has accepted the quest
    bool needQuestAllComplete = false; // all prerequisite quests are complete
    bool activeQuest = false;          // the player tracks the quest

    // Only set for dungeons:
    std::int64_t endTicks = 0; // closing time, by the server's clock
    bool isquestEvent = false; // the player is inside the dungeon
    bool isOpen = false;       // the player can enter the dungeon
};

// Compares quests: a result below 0 places the left one first.
struct UIQuestItemSort {
    using Row = UIQuestItemData;

    static std::int32_t CompareByQuestCategoryAsc(const Row& left, const Row& right);
    static std::int32_t CompareByScenarioIdAsc(const Row& left, const Row& right);
    static std::int32_t SortCompareByDefaultAsc(const Row& left, const Row& right);
    static std::int32_t SortCompareByDefaultDesc(const Row& left, const Row& right) {
        return SortCompareByDefaultAsc(right, left);
    }
};

} // namespace game
