/*
 * Transfers the fields that avatar tables have in common. Derived rows call these helpers from
 * their own Serialize() and translate their version into flags.
 */
#include "data/master/avatar/AvatarPartData.h"

namespace game {

void AvatarModelData::SerializeNames(TableFile& file, bool hasUtilityTexture, bool hasEmissiveTexture) {
    file.Utf8(modelName);
    file.Utf8(textureName);
    // A skipped name stays empty in a new row, so HasUtilityTexture() returns false.
    if (hasUtilityTexture)
        file.Utf8(utilityTextureName);
    if (hasEmissiveTexture)
        file.Utf8(emissiveTextureName);
}

void AvatarPartData::SerializePart(TableFile& file, bool hasUtilityTexture, bool hasEmissiveTexture) {
    SerializeNames(file, hasUtilityTexture, hasEmissiveTexture);
    file.Utf8(physicsBoneName);
    file.Byte(colorBit);
}

void AvatarPartData::SerializeSubColorIds(TableFile& file, std::vector<std::int32_t>& subColorIds, bool isList) {
    const auto each = [&](std::int32_t& subColorId) { file.Int(subColorId); };
    // The single ID is handled as a list of fixed length 1.
    isList ? file.ByteList(subColorIds, each) : file.FixedList(subColorIds, 1, each);
}

} // namespace game
