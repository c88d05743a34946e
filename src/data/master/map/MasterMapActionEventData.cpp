/*
 * Passes the fields of an action event row through a table file in a fixed order. The seven bool
 * fields share one 16-bit value, and a table that pairs each bit with its member drives both the
 * packing and the unpacking.
 */
#include "data/master/map/MasterMapActionEventData.h"

namespace game {
namespace {

enum class ActionEventFlag {
    EnableGravity = 1,
    EnableNotifyOtherUser = 2,
    EnablePhysicsBone = 4,
    EnableNotifyExclusive = 8,
    EnableMoveInAction = 256,
    EnableWarpToStart = 512,
    EnableActionHere = 1024,
};

constexpr std::pair<ActionEventFlag, bool MapActionEventData::*> kActionEventFlags[] = {
    {ActionEventFlag::EnableGravity, &MapActionEventData::actionGravityFlag},
    {ActionEventFlag::EnableNotifyOtherUser, &MapActionEventData::notifyOtherUser},
    {ActionEventFlag::EnablePhysicsBone, &MapActionEventData::actionPhysicsBoneFlag},
    {ActionEventFlag::EnableNotifyExclusive, &MapActionEventData::notifyExclusive},
    {ActionEventFlag::EnableMoveInAction, &MapActionEventData::actionMoveFlag},
    {ActionEventFlag::EnableWarpToStart, &MapActionEventData::warpToStart},
    {ActionEventFlag::EnableActionHere, &MapActionEventData::actionHere},
};

} // namespace

void MapActionEventData::Serialize(TableFile& file, std::int32_t version) {
    file.Int(actionEventId);
    file.Vec3(startPosition);
    file.Short(startRotationY);
    file.Int(startMotionId);
    file.Int(loopMotionId);
    file.Int(endMotionId);
    file.Vec3(actionPosition);
    file.Vec3(endPosition);
    file.Byte(controlPoint);
    std::int32_t flags = 0;
    // The bits are gathered before the Short call and spread out again after it, so the fields
    // match whatever value the call leaves in flags. Gravity and warpToStart together give 1 + 512
    // = 513. Bits without a table entry, such as 16, are dropped.
    for (const auto& [flag, field] : kActionEventFlags)
        flags |= this->*field ? static_cast<int>(flag) : 0;
    file.Short(flags);
    for (const auto& [flag, field] : kActionEventFlags)
        this->*field = flags & static_cast<int>(flag);
    // Version 1 rows keep the default 0.
    if (version >= 2)
        file.Int(emotionScriptId);
}

} // namespace game
