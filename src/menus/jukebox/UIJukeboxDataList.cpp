/*
 * Builds the jukebox's rows from the master records and the player's unlocked songs for a given
 * time, and picks the playable ones.
 */
#include "menus/jukebox/UIJukeboxDataList.h"

#include "data/master/MasterDatas.h"
#include "data/master/activity/MasterJukeboxData.h"
#include "data/master/event/MasterIntervalQuestEventData.h"
#include "data/player/UserData.h"

#include <algorithm>

namespace game {

void UIJukeboxDataList::InitList(DateTime now, const MasterDatas& masterDatas, const UserData& userData) {
    const MasterIntervalQuestEventData& intervals = *masterDatas.masterIntervalQuestEventData;
    dataList.clear();
    for (const JukeboxData& song : masterDatas.masterJukeboxData->records) {
        // An interval id of 0 means that the song doesn't depend on an event.
        if (song.intervalId != 0 && !intervals.IsStartIntervalAny(song.intervalId, now.ticks))
            continue;
        UIJukeboxData& row = dataList.emplace_back();
        // Points into the master data, which must outlive the list.
        row.jukeboxData = &song;
        // Songs of other categories get no interval, so they must be unlocked to be playable.
        if (song.category == JukeboxCategory::Event && song.intervalId != 0)
            row.intervalData = intervals.GetActiveInterval(song.intervalId, now.ticks);
        row.unlocked = userData.unlockedJukeboxList.IsUnlocked(song.id);
    }
    // Songs with the same sortOrder keep the order of the master data.
    std::ranges::stable_sort(dataList, {}, [](const UIJukeboxData& row) { return row.jukeboxData->sortOrder; });
}

std::vector<const JukeboxData*> UIJukeboxDataList::GetPlayable() const {
    std::vector<const JukeboxData*> songs;
    for (const UIJukeboxData& row : dataList)
        if (row.IsPlayable())
            songs.push_back(row.jukeboxData);
    return songs;
}

} // namespace game
