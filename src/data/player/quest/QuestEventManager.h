#pragma once

#include "data/player/quest/OfferQuestEventList.h"
#include "engine/math/Vector.h"

#include <string>

namespace game {

class MasterDatas;
struct EnterFieldEvent;

// The player's current run through a dungeon of MasterQuestEventData, and where to return afterwards.
struct QuestEventManagerData {
    bool isQuestEvent = false; // whether a run is in progress
    std::int32_t questEventId = 0;
    std::int32_t previousMapId = 0; // the map to return to
    engine::Vector3 previousPosition;
    float previousRotationY = 0;
    DateTime previousDepertureTimeDate;      // by the server's clock
    std::int32_t questEventRemainOfTime = 0; // -1 until the time has expired
    std::int32_t subduedEnemyCount = 0;      // only enemies that count towards the goal
    bool hasReceivedReward = false;
    const QuestEventData* masterData = nullptr; // row of questEventId, or null
    std::int32_t clearDropId = 0;               // from the last won battle
};

// Tracks runs through time-limited dungeons. The state is stored in the progress flags, so that a run continues after a
// reconnection. After changing EventData, call Save().
class QuestEventManager {
public:
    void Load(std::int32_t mapId, const MasterDatas& masterDatas, const SaveData& saveData);
    void Save(SaveData& saveData) const;

    void SetSelectedQuestEventId(std::int32_t id) { EventData.questEventId = id; }
    // Starts a run of the selected dungeon, and saves. The player's current position is stored as the return position.
    void SetQuestEventDatasBeforeDeperture(std::int32_t mapId, engine::Vector3 position, float rotationY, DateTime now,
                                           const MasterDatas& masterDatas, SaveData& saveData);
    void InitilizeQuestEventData() { EventData = {}; }          // ends the run
    std::int32_t GetQuestEventRemainOfTime(DateTime now) const; // seconds
    std::string GetDungeonNameByQuestEventId(const MasterDatas& masterDatas) const;

    void OnRecvEnterFieldEvent(const EnterFieldEvent& event);
    // The server's rules for the current map.
    bool IsReplaceDungeonForbidden() const { return forbiddenReplaceDungeon; }
    bool IsJobChangeAllowed() const { return allowsJobChange; } // anywhere, not only at the NPCs for it

    // Returns an ID in MasterQuestRewardData.
    static std::int32_t GetRewardId(const QuestEventData& questEvent, DateTime now, const MasterDatas& masterDatas);

    QuestEventManagerData EventData;
    OfferQuestEventList offerQuestEventList;
    bool forbiddenReplaceDungeon = false, allowsJobChange = false;
};

} // namespace game
