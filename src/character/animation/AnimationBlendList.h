#pragma once

#include "data/master/MasterTable.h"

namespace game {

// How long one animation group takes to fade into another.
struct AnimationBlendData : IdData { // the id is that of the group that ends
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

    // Where several rows have the same next group, the first of them counts.
    std::span<const AnimationBlendData> GetListByAnimId(std::int32_t animId) const { return GetListById(animId); }
};

} // namespace game
