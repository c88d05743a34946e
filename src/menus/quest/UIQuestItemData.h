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

// A row of the quest menu's lists: a quest, or a dungeon that is open for a time.
struct UIQuestItemData {
    // What the row's button does.
    enum class ButtonType : std::int32_t {
        Invisible = 0,
        Order = 1, // the quest is followed from now on
        Cancel = 2,
        DungeonDeperture = 3,
        DungeonExit = 4,
    };
    ButtonType GetButtonType() const;
    std::int32_t GetId() const; // quests and dungeons are numbered separately
    bool IsSame(const UIQuestItemData& other) const { return EqualsQuestId(other.GetId(), other.questData); }
    bool EqualsQuestId(std::int32_t id, bool isQuest) const { return isQuest == !!questData && GetId() == id; }

    const QuestData* questData = nullptr;                // null for a dungeon
    const QuestEventData* questEventData = nullptr;      // null for a quest
    std::vector<UIQuestProgressItemData> progressList{}; // what is to be done now
    LimitTime limitTime{};

    // Of a quest
    const QuestProgressData* progress = nullptr; // the current step; null for none
    // The number of the current step, and of the last one; -1 before the quest has begun.
    std::int32_t sequence = -1, sequenceMax = 0;
    std::int32_t numerator = 0, denominator = 0; // how much is done of what the current step counts
    const WarpData* warpData = nullptr;          // a journey to its goal; only set for the followed quest
    std::string warpPlaceName{};
    bool isOffer = false;              // the player has taken it
    bool needQuestAllComplete = false; // all quests that have to be done before are complete
    bool activeQuest = false;          // the player follows it

    // Of a dungeon
    std::int64_t endTicks = 0; // when it closes, by the server's clock
    bool isquestEvent = false; // the player is inside
    bool isOpen = false;       // it can be entered
};

// Compares quests: a result below 0 means that the left one comes first.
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
