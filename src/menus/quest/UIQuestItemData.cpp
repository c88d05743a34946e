/*
 * Picks a row's button and ID from whichever of questData and questEventData is set, and orders
 * quest rows by category, then by scenario ID. The comparisons read questData, so they can't take
 * dungeon rows.
 */
#include "menus/quest/UIQuestItemData.h"

#include "data/master/quest/MasterQuestData.h"
#include "data/master/quest/MasterQuestEventData.h"

namespace game {

UIQuestItemData::ButtonType UIQuestItemData::GetButtonType() const {
    // The first match wins: a tracked quest offers Cancel even if its prerequisites aren't
    // complete.
    if (questData)
        return activeQuest ? ButtonType::Cancel : needQuestAllComplete ? ButtonType::Order : ButtonType::Invisible;
    return isquestEvent ? ButtonType::DungeonExit : isOpen ? ButtonType::DungeonDeperture : ButtonType::Invisible;
}

std::int32_t UIQuestItemData::GetId() const { return questData ? questData->id : questEventData->id; }

std::int32_t UIQuestItemSort::CompareByQuestCategoryAsc(const Row& left, const Row& right) {
    return static_cast<std::int32_t>(left.questData->questCategory) -
           static_cast<std::int32_t>(right.questData->questCategory);
}

std::int32_t UIQuestItemSort::CompareByScenarioIdAsc(const Row& left, const Row& right) {
    // Compares instead of subtracting, so that IDs far apart can't overflow.
    return left.questData->scenarioId < right.questData->scenarioId   ? -1
           : left.questData->scenarioId > right.questData->scenarioId ? 1
                                                                      : 0;
}

std::int32_t UIQuestItemSort::SortCompareByDefaultAsc(const Row& left, const Row& right) {
    const std::int32_t category = CompareByQuestCategoryAsc(left, right);
    return category != 0 ? category : CompareByScenarioIdAsc(left, right);
}

} // namespace game
