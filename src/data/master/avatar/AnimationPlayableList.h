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

// The parameter that controls a character's animation blending.
enum class AnimationBlendParameterType {
    MoveElapsedTime = 1, // seconds since the character started moving
    Max = 2,
};

// An animation of a blend tree. Rows of one tree are adjacent, by ascending threshold.
struct AnimationPlayableData : IdData { // the ID is that of the blend tree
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
    std::int32_t animGroupId = 0; // the animation group whose first clip is played
    AnimationBlendParameterType blendParamType1{}, blendParamType2{};
    engine::Vector2 position; // parameter values at which this animation has full weight
};

class AnimationPlayableList : public MasterTable<AnimationPlayableData> {
public:
    AnimationPlayableList() : MasterTable(1) {}
};

} // namespace game
