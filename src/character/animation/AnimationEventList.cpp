/*
 * Reads one animation event, whose fields after the time and type depend on that type.
 */
#include "character/animation/AnimationEventList.h"

namespace game {

void AnimationEventKey::Serialize(TableFile& file) {
    file.Float(time);
    file.Byte(eventType);
    switch (eventType) {
        case AnimationEventType::IgnoreMove:
            return file.Byte(ignoreMoveState);
        case AnimationEventType::Loop:
            return file.Float(loopStartTime);
        case AnimationEventType::Effect:
            file.Utf8(effectName);
            return file.Vec3(effectPosition);
        case AnimationEventType::SE:
            return file.Int(seId);
        case AnimationEventType::IgnoreLookAt:
            return file.Byte(ignoreLookAtState);
        // Footprints and unknown types have no further fields. Reading any would shift all data
        // that follows.
        default:
            return;
    }
}

} // namespace game
