#pragma once

#include "data/master/map/MapObjectTable.h"

namespace game {

enum class ActionEventControlPoint {
    Foot = 0,
    Hip = 1,
};

// An action available at a position, such as sitting down.
struct MapActionEventData : IdData {
    static constexpr std::int32_t NewestVersion = 2;
    void Serialize(TableFile& file, std::int32_t version);

    std::int32_t actionEventId = 0;
    engine::Vector3 startPosition;
    float startRotationY = 0;
    std::int32_t startMotionId = 0, loopMotionId = 0, endMotionId = 0;
    engine::Vector3 actionPosition;
    engine::Vector3 endPosition;
    ActionEventControlPoint controlPoint{}; // part of the body that is placed at the positions
    bool actionGravityFlag = false;
    bool notifyOtherUser = false;
    bool actionPhysicsBoneFlag = false;
    bool notifyExclusive = false;
    bool actionMoveFlag = false;
    bool warpToStart = false;
    bool actionHere = false;
    std::int32_t emotionScriptId = 0; // ID in MasterEmotionScriptData; 0: none
};

class MasterMapActionEventData : public MapObjectTable<MapActionEventData> {};
class MasterMapActionEventList : public MapObjectList<MapActionEventData, &MapActionEventData::actionEventId> {};

} // namespace game
