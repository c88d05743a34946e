#pragma once

#include "core/util/DateTime.h"
#include "menus/quest/UIQuestItemData.h"

#include <optional>
#include <span>

namespace game {

class MasterDatas;
class QuestManager;
class SaveData;
struct FieldContext;
struct SortFilterTypeData;

// Decides which quests and dungeons the quest menu lists, and describes them. Create a new one for each list, since it
// stores the current time.
class QuestRowBuilder {
public:
    using Filter = std::span<const SortFilterTypeData>; // types to list; all if empty

    // `navigateId`: the quest that the player tracks; 0 for none.
    QuestRowBuilder(const FieldContext& context, std::int32_t navigateId);

    // Creates the rows of the story quests, in the order of the quest table.
    std::vector<UIQuestItemData> CreateQuests(Filter filter) const;
    std::vector<UIQuestItemData> CreateEventQuests(Filter filter) const;
    std::vector<UIQuestItemData> CreateDungeons(Filter filter) const; // dungeons that are open today

    std::optional<UIQuestItemData> CreateData(const QuestData& quest) const; // empty if the quest is hidden
    // Includes the warp to the quest; empty if no quest is tracked.
    std::optional<UIQuestItemData> CreateActiveQuestData() const;

    // Returns whether any dungeon is open that doesn't open every day.
    static bool HasSupriseDungeon(const MasterDatas& masterDatas, DateTime now);

private:
    bool IsComplete(const QuestData& quest) const;
    // Returns whether the prerequisite quests are complete; nothing if the player hasn't completed any of them.
    std::optional<bool> CheckNeedQuests(const QuestData& quest) const;
    bool GetQuestInterval(const QuestData& quest, LimitTime& left) const; // false if the quest is currently closed
    void SetQuestProgress(UIQuestItemData& row) const;
    void AddItemGoal(UIQuestItemData& row, std::int32_t itemId, std::int32_t need, std::int32_t have) const;
    void FindWarp(UIQuestItemData& row) const;
    UIQuestItemData CreateDungeon(const QuestEventData& dungeon) const;

    const FieldContext& _context;
    const MasterDatas& _masterDatas;
    const SaveData& _saveData;
    const QuestManager& _quests;
    std::int32_t _navigateId;
    DateTime _now;
};

} // namespace game
