#pragma once

#include "core/const/GameConstant.h"
#include "data/master/avatar/AvatarPartData.h"

namespace game {

struct AvatarHairData : AvatarPartData {
    AvatarHairData() : AvatarPartData(GameConstant::AssetPlayerModelPath) {}
    void Serialize(TableFile& file, std::int32_t version) {
        file.Int(id);
        SerializePart(file, version >= 2, version >= 3);
    }
};

// One table exists for each of the four hair layers.
class MasterAvatarHairData : public MasterTable<AvatarHairData> {
public:
    MasterAvatarHairData();
};

} // namespace game
