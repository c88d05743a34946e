#pragma once

#include "data/player/quest/OfferQuestEventList.h"
#include "engine/math/Vector.h"

#include <string>

namespace game {

class MasterDatas;
struct EnterFieldEvent;

// The player's run through a dungeon of MasterQuestEventData, and the way back.
struct QuestEventManagerData {
    bool isQuestEvent = false; // a run is under way
    std::int32_t questEventId = 0;
    std::int32_t previousMapId = 0; // where the player came from
    engine::Vector3 previousPosition;
    float previousRotationY = 0;
    DateTime previousDepertureTimeDate;      // by the server's clock
    std::int32_t questEventRemainOfTime = 0; // -1 until the time is over
    std::int32_t subduedEnemyCount = 0;      // of the enemies that count
    bool hasReceivedReward = false;
    const QuestEventData* masterData = nullptr; // of questEventId; null for none
    std::int32_t clearDropId = 0;               // of the battle won last
};

// What the player does in dungeons that are open for a time. Kept among the progress flags, so that a run goes on after
// a reconnection: change EventData, then Save.
class QuestEventManager {
public:
    void Load(std::int32_t mapId, const MasterDatas& masterDatas, const SaveData& saveData);
    void Save(SaveData& saveData) const;

    void SetSelectedQuestEventId(std::int32_t id) { EventData.questEventId = id; }
    // Begins a run of the selected dungeon; the player stands at the place to come back to. Saves.
    void SetQuestEventDatasBeforeDeperture(std::int32_t mapId, engine::Vector3 position, float rotationY, DateTime now,
                                           const MasterDatas& masterDatas, SaveData& saveData);
    void InitilizeQuestEventData() { EventData = {}; }          // ends it
    std::int32_t GetQuestEventRemainOfTime(DateTime now) const; // seconds
    std::string GetDungeonNameByQuestEventId(const MasterDatas& masterDatas) const;

    void OnRecvEnterFieldEvent(const EnterFieldEvent& event);
    // What the server says of the map that the player is on.
    bool IsReplaceDungeonForbidden() const { return forbiddenReplaceDungeon; }
    bool IsJobChangeAllowed() const { return allowsJobChange; } // away from those who teach jobs

    // Of MasterQuestRewardData.
    static std::int32_t GetRewardId(const QuestEventData& questEvent, DateTime now, const MasterDatas& masterDatas);

    QuestEventManagerData EventData;
    OfferQuestEventList offerQuestEventList;
    bool forbiddenReplaceDungeon = false, allowsJobChange = false;
};

} // namespace game
