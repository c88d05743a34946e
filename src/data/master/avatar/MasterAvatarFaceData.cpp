/*
 * Serializes face rows, whose format differs between versions 1 to 4.
 */
#include "data/master/avatar/MasterAvatarFaceData.h"

namespace game {

MasterAvatarFaceData::MasterAvatarFaceData() : MasterTable(4) {}

void AvatarFaceData::Serialize(TableFile& file, std::int32_t version) {
    file.Int(id);
    SerializeNames(file, version >= 3, version >= 4);
    file.Utf8(facialName);
    // A new row read from version 1 keeps flags at 0, which leaves eye blinking enabled.
    if (version >= 2)
        file.Byte(flags);
}

} // namespace game
