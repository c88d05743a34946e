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

// Creates the rows of the album: quests and scenes known to the player, in story order.
class AlbumRows {
public:
    // Returns quests that have scenes, if the player has accepted or completed them, or if they belong to a past event.
    static std::vector<const QuestData*> GetQuests(QuestCategory category, AlbumSortType sortType,
                                                   const MasterDatas& masterDatas, const SaveData& saveData,
                                                   DateTime now);
    // For incomplete quests, returns only the scenes that the player has seen.
    static std::vector<const CutsceneData*> GetScenes(const QuestData& quest, AlbumSortType sortType,
                                                      const MasterDatas& masterDatas, const SaveData& saveData,
                                                      const QuestManager& questManager);
    static std::vector<const CutsceneData*> GetMapScenes(AlbumSortType sortType, const MasterDatas& masterDatas,
                                                         const SaveData& saveData);
};

} // namespace game
