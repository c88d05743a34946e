#pragma once

#include "data/master/MasterTable.h"
#include "engine/math/Vector.h"

namespace game {

enum class AnimationBlendTreeType {
    Simple1D = 1,
    SimpleDirectional2D = 2,
    FreeformDirectional2D = 3,
    FreeformCartesian2D = 4,
    Direct = 5,
};

// What a character's motions are blended by.
enum class AnimationBlendParameterType {
    MoveElapsedTime = 1, // seconds for which it has been moving
    Max = 2,
};

// A motion of a blend tree. Those of one tree stand together, by rising threshold.
struct AnimationPlayableData : IdData { // the id is the tree's
    void Serialize(TableFile& file, std::int32_t /*version*/) {
        file.Int(id);
        file.Byte(blendTreeType);
        file.Int(animGroupId);
        file.Byte(blendParamType1);
        file.Float(position.x);
        file.Byte(blendParamType2);
        file.Float(position.y);
    }
    float GetThreshold() const { return position.x; }

    AnimationBlendTreeType blendTreeType{};
    std::int32_t animGroupId = 0; // the group of motions whose first clip is played
    AnimationBlendParameterType blendParamType1{}, blendParamType2{};
    engine::Vector2 position; // the parameters' values at which this motion plays alone
};

class AnimationPlayableList : public MasterTable<AnimationPlayableData> {
public:
    AnimationPlayableList() : MasterTable(1) {}
};

} // namespace game
