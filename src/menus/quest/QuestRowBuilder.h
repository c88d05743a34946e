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

// Decides which quests and dungeons the player sees in the quest menu, and what is said of each. It is made anew for
// each list, since it knows the time.
class QuestRowBuilder {
public:
    using Filter = std::span<const SortFilterTypeData>; // what may be seen; everything when it is empty

    QuestRowBuilder(const FieldContext& context, std::int32_t navigateId); // the quest that the player follows, or 0

    std::vector<UIQuestItemData> CreateQuests(Filter filter) const; // of the stories, in the tables' order, as the next
    std::vector<UIQuestItemData> CreateEventQuests(Filter filter) const;
    std::vector<UIQuestItemData> CreateDungeons(Filter filter) const; // that are open today

    std::optional<UIQuestItemData> CreateData(const QuestData& quest) const; // none for one that isn't to be seen
    std::optional<UIQuestItemData> CreateActiveQuestData() const;            // with the way there; none without a quest

    // A dungeon that isn't there every day has opened.
    static bool HasSupriseDungeon(const MasterDatas& masterDatas, DateTime now);

private:
    bool IsComplete(const QuestData& quest) const;
    // Whether the quests before it are done. None while the player doesn't know any of them.
    std::optional<bool> CheckNeedQuests(const QuestData& quest) const;
    bool GetQuestInterval(const QuestData& quest, LimitTime& left) const; // false outside of it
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
