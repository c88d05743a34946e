/*
 * Selects and sorts the quests and scenes that the album may show. Each method filters the master
 * data by the player's progress and returns pointers into those records, so the results are valid
 * only as long as the records stay in place. An empty result is normal.
 */
#include "menus/album/AlbumRows.h"

#include "data/master/MasterDatas.h"
#include "data/master/event/MasterCutsceneData.h"
#include "data/master/event/MasterIntervalQuestEventData.h"
#include "data/master/quest/MasterQuestData.h"
#include "data/player/SaveData.h"
#include "field/quest/QuestManager.h"

#include <algorithm>
#include <tuple>

namespace game {
namespace {

CutsceneCategory ToCutsceneCategory(QuestCategory category) {
    switch (category) {
        case QuestCategory::Sub:
            return CutsceneCategory::SubQuest;
        case QuestCategory::Job:
            return CutsceneCategory::JobQuest;
        case QuestCategory::Event:
            return CutsceneCategory::EventQuest;
        default:
            return CutsceneCategory::MainQuest;
    }
}

// The id alone isn't enough, because scenes of other categories, such as maps, use categoryID too.
bool BelongsTo(const CutsceneData& scene, const QuestData& quest) {
    return scene.categoryID == quest.id && scene.category == ToCutsceneCategory(quest.questCategory);
}

template <class Row, class Key>
void SortRows(std::vector<const Row*>& rows, AlbumSortType sortType, Key key) {
    // Sorts in ascending order, then reverses for IdDesc. The keys end with the id, which settles
    // ties: (3, 7), (3, 9), (5, 1) becomes (5, 1), (3, 9), (3, 7).
    std::ranges::sort(rows, {}, key);
    if (sortType == AlbumSortType::IdDesc)
        std::ranges::reverse(rows);
}

void SortScenes(std::vector<const CutsceneData*>& scenes, AlbumSortType sortType) {
    SortRows(scenes, sortType, [](const CutsceneData* scene) { return std::tuple(scene->globalFlag, scene->id); });
}

} // namespace

std::vector<const QuestData*> AlbumRows::GetQuests(QuestCategory category, AlbumSortType sortType,
                                                   const MasterDatas& masterDatas, const SaveData& saveData,
                                                   DateTime now) {
    // A quest counts as known if it's completed or currently offered. An event quest with an
    // interval also counts once such an interval has ended, even if the player never took part.
    const auto isKnown = [&](const QuestData& quest) {
        return saveData.IsQuestComplete(quest.clearBitNum) || saveData.IsQuestOffer(quest.id) ||
               (category == QuestCategory::Event && quest.intervalId != 0 &&
                masterDatas.masterIntervalQuestEventData->IsEndIntervalAny(quest.intervalId, now.ticks));
    };
    std::vector<const QuestData*> quests;
    // Quests without a single scene are left out. A listed quest can still lead to an empty scene
    // list, if it's offered and none of its scenes has been passed.
    for (const QuestData& quest : masterDatas.masterQuestData->records)
        if (quest.questCategory == category && isKnown(quest) &&
            std::ranges::any_of(masterDatas.masterCutsceneData->records,
                                [&](const CutsceneData& scene) { return BelongsTo(scene, quest); }))
            quests.push_back(&quest);
    SortRows(quests, sortType, [](const QuestData* quest) { return std::tuple(quest->scenarioId, quest->id); });
    return quests;
}

std::vector<const CutsceneData*> AlbumRows::GetScenes(const QuestData& quest, AlbumSortType sortType,
                                                      const MasterDatas& masterDatas, const SaveData& saveData,
                                                      const QuestManager& questManager) {
    // For an offered quest, globalFlag is compared with its current sequence, to hide what lies
    // ahead. At sequence 30, scenes with 10 and 20 are listed, but not the one with 30. Otherwise
    // all scenes of the quest are listed.
    const bool isOffered = saveData.IsQuestOffer(quest.id);
    std::vector<const CutsceneData*> scenes;
    for (const CutsceneData& scene : masterDatas.masterCutsceneData->records)
        if (BelongsTo(scene, quest) && (!isOffered || scene.globalFlag < questManager.GetMainSequence(quest.id)))
            scenes.push_back(&scene);
    SortScenes(scenes, sortType);
    return scenes;
}

std::vector<const CutsceneData*> AlbumRows::GetMapScenes(AlbumSortType sortType, const MasterDatas& masterDatas,
                                                         const SaveData& saveData) {
    std::vector<const CutsceneData*> scenes;
    // Here globalFlag is the number of a flag in the save data, which must be set. Scenes with 0
    // as flag or categoryID are skipped.
    for (const CutsceneData& scene : masterDatas.masterCutsceneData->records)
        if (scene.category == CutsceneCategory::Map && scene.categoryID != 0 && scene.globalFlag != 0 &&
            saveData.IsGlobalFlag(scene.globalFlag))
            scenes.push_back(&scene);
    SortScenes(scenes, sortType);
    return scenes;
}

} // namespace game
