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

// Decides which quests and dungeons the player sees in the quest menu, and what is said about each. It is made anew for
// each list, since it keeps the time.
class QuestRowBuilder {
public:
    using Filter = std::span<const SortFilterTypeData>; // kinds that are listed; all if it is empty

    // The navigateId is that of the quest that the player follows; 0 for none.
    QuestRowBuilder(const FieldContext& context, std::int32_t navigateId);

    // Those of the stories; in the tables' order, like those of events.
    std::vector<UIQuestItemData> CreateQuests(Filter filter) const;
    std::vector<UIQuestItemData> CreateEventQuests(Filter filter) const;
    std::vector<UIQuestItemData> CreateDungeons(Filter filter) const; // those that are open today

    std::optional<UIQuestItemData> CreateData(const QuestData& quest) const; // none if the quest isn't to be seen
    // With the journey there; none if no quest is followed.
    std::optional<UIQuestItemData> CreateActiveQuestData() const;

    // Whether a dungeon is open that doesn't open every day.
    static bool HasSupriseDungeon(const MasterDatas& masterDatas, DateTime now);

private:
    bool IsComplete(const QuestData& quest) const;
    // Whether the quests are complete that have to be done before. None if the player has done none of them.
    std::optional<bool> CheckNeedQuests(const QuestData& quest) const;
    bool GetQuestInterval(const QuestData& quest, LimitTime& left) const; // false if the quest isn't open now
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
