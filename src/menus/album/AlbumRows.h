#pragma once

#include "ui/menuwidgets/sortfilter/ShopSortFilters.h"

#include <vector>

namespace game {

class MasterDatas;
class QuestManager;
class SaveData;
enum class QuestCategory;
struct CutsceneData;
struct DateTime;
struct QuestData;

// What the album shows: the quests and scenes that the player knows already, in the order of the story.
class AlbumRows {
public:
    // Quests with scenes that the player has taken or done, and all those of events that are over.
    static std::vector<const QuestData*> GetQuests(QuestCategory category, AlbumSortType sortType,
                                                   const MasterDatas& masterDatas, const SaveData& saveData,
                                                   DateTime now);
    // Of a quest that isn't done yet, only the scenes that the player has seen.
    static std::vector<const CutsceneData*> GetScenes(const QuestData& quest, AlbumSortType sortType,
                                                      const MasterDatas& masterDatas, const SaveData& saveData,
                                                      const QuestManager& questManager);
    static std::vector<const CutsceneData*> GetMapScenes(AlbumSortType sortType, const MasterDatas& masterDatas,
                                                         const SaveData& saveData);
};

} // namespace game
