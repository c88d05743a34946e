#include "data/master/map/MasterMapNpcData.h"

namespace game {

// Passes an NPC row through a table file. Later versions inserted fields mid-record, so each
// version test must keep its place.
void MapNpcData::Serialize(TableFile& file, std::int32_t version) {
    file.Int(npcId);
    file.Int(nameId);
    file.Int(avatarId);
    file.Vec3(position);
    file.Short(rotationY);
    // Older rows keep the default of 100 percent.
    if (version >= 4)
        file.UShort(scale);
    file.Byte(flags);
    file.Byte(iconType);
    if (version >= 3)
        file.Float(nameplateViewPosY);
    if (version >= 2)
        file.Byte(npcPcIndex);
    file.Int(fieldAIId);
    file.Utf8(scriptName);
    file.Int(scriptId);
}

} // namespace game
