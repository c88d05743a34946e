#pragma once

#include <vector>

namespace game {

class MasterDatas;
class UserData;
struct DateTime;
struct IntervalQuestEventData;
struct JukeboxData;

// A song of the jukebox, as the player has it.
struct UIJukeboxData {
    const JukeboxData* jukeboxData = nullptr;
    // Of an event that lends its song; null while the event doesn't run.
    const IntervalQuestEventData* intervalData = nullptr;
    bool unlocked = false;

    bool IsPlayable() const { return unlocked || intervalData; } // events lend their songs
};

// All songs that the jukebox tells of. Those of events are there once the event
// has begun for the first time.
class UIJukeboxDataList {
public:
    void InitList(DateTime now, const MasterDatas& masterDatas, const UserData& userData);

    std::vector<const JukeboxData*> GetPlayable() const;

    std::vector<UIJukeboxData> dataList;
};

} // namespace game
