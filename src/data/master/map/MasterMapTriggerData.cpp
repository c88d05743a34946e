#include "data/master/map/MasterMapTriggerData.h"

namespace game {

// Passes a trigger row through a table file. Every field is present whatever the trigger type, so
// rows have the same layout.
void MapTriggerData::Serialize(TableFile& file, std::int32_t /*version*/) {
    file.Int(triggerId);
    file.Byte(volumeType);
    file.Vec3(position);
    file.Vec3(radius);
    file.Short(rotationY);
    file.Byte(triggerType);
    file.Byte(triggerStartType);
    file.Byte(iconType);
    file.Byte(effectType);
    file.Int(warpMapId);
    file.Vec3(warpPosition);
    file.Short(warpRotationY);
    // The order of this list is the file order.
    for (std::int32_t* target : {&questId, &actorId, &leaderActionId, &partnerActionId})
        file.Int(*target);
}

} // namespace game
