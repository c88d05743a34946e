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

// An event during a clip. Only the fields of its type are set.
struct AnimationEventKey {
    void Serialize(TableFile& file);

    float time = 0; // seconds since the start of the clip
    AnimationEventType eventType{};
    float loopStartTime = 0; // seconds; where a loop restarts
    std::string effectName;
    engine::Vector3 effectPosition;
    std::int32_t seId = 0;
    // Nonzero if the character can't move or turn its head from this key on; 0 if it can again.
    std::int32_t ignoreMoveState = 0, ignoreLookAtState = 0;
};

struct AnimationEventData : IdData { // the ID is that of the animation group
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
