#pragma once

#include "data/master/MasterTable.h"
#include "engine/math/Vector.h"

#include <string>
#include <vector>

namespace game {

enum class AnimationEventType {
    IgnoreMove = 1,
    FootPrint = 2,
    Loop = 3,
    Effect = 4,
    SE = 5,
    IgnoreLookAt = 6,
};

// Something that happens while a clip plays. Only what belongs to its type is set.
struct AnimationEventKey {
    void Serialize(TableFile& file);

    float time = 0; // seconds from the clip's start
    AnimationEventType eventType{};
    float loopStartTime = 0; // where a loop goes back to
    std::string effectName;
    engine::Vector3 effectPosition;
    std::int32_t seId = 0;
    // From this key on, the character can't move or turn its head, or it can again if the value is 0.
    std::int32_t ignoreMoveState = 0, ignoreLookAtState = 0;
};

struct AnimationEventData : IdData { // the id is that of the animation group
    void Serialize(TableFile& file, std::int32_t /*version*/) {
        file.Int(id);
        file.IntList(keys, [&](AnimationEventKey& key) { key.Serialize(file); });
    }

    std::vector<AnimationEventKey> keys;
};

class AnimationEventList : public MasterTable<AnimationEventData> {
public:
    AnimationEventList() : MasterTable(1) {}
};

} // namespace game
