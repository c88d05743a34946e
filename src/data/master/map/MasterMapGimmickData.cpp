#include "data/master/map/MasterMapGimmickData.h"

namespace game {

// Passes a gimmick row through a table file; the order of the calls is the file layout.
void MapGimmickData::Serialize(TableFile& file, std::int32_t version) {
    file.Int(gimmickId);
    file.Utf8(modelPath);
    file.Byte(modelCategory);
    file.Int(nameId);
    file.Vec3(position);
    file.ShortVec3(rotation);
    file.Byte(flags);
    file.Byte(iconType);
    // This field lies mid-record, so the test must stay exactly here.
    if (version >= 2)
        file.Float(nameplateViewPosY);
    file.Byte(gimmickType);
    file.Byte(gimmickTriggerType);
    file.Utf8(scriptName);
    file.Int(scriptId);
}

} // namespace game
