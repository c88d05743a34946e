#pragma once

#include <vector>

namespace game {

class MasterDatas;
class UserData;
struct DateTime;
struct IntervalQuestEventData;
struct JukeboxData;

// A song in the jukebox, and whether it is available to the player.
struct UIJukeboxData {
    const JukeboxData* jukeboxData = nullptr;
    // The event that makes the song available. Null while the event isn't active.
    const IntervalQuestEventData* intervalData = nullptr;
    bool unlocked = false;

    bool IsPlayable() const { return unlocked || intervalData; } // events make their songs available temporarily
};

// All songs listed in the jukebox. Event songs are included once their event has started for the first time.
class UIJukeboxDataList {
public:
    void InitList(DateTime now, const MasterDatas& masterDatas, const UserData& userData);

    std::vector<const JukeboxData*> GetPlayable() const;

    std::vector<UIJukeboxData> dataList;
};

} // namespace game
