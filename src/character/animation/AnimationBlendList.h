#pragma once

#include "data/master/MasterTable.h"

namespace game {

// The duration of the cross-fade from one animation group to another.
struct AnimationBlendData : IdData { // the ID is that of the animation group that ends
    void Serialize(TableFile& file, std::int32_t /*version*/) {
        file.Int(id);
        file.Int(nextAnimGroupId);
        file.Float(blendTime);
    }

    std::int32_t nextAnimGroupId = 0;
    float blendTime = 0; // seconds
};

class AnimationBlendList : public MasterTable<AnimationBlendData> {
public:
    AnimationBlendList() : MasterTable(1) {}

    // If several rows have the same next group, the first one applies.
    std::span<const AnimationBlendData> GetListByAnimId(std::int32_t animId) const { return GetListById(animId); }
};

} // namespace game
