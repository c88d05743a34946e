/*
 * Serializes the visual effects attached to avatar parts and turns bone types into bone names. One
 * template covers rows for both bone enums, and its member code is in this source file, so the
 * explicit instantiations at the end supply it to other source files. A further bone type needs
 * its own instantiation there and its own overload of GetAvatarEffectBoneName, which GetBoneName
 * calls when an element names no bone.
 */
#include "data/master/avatar/MasterAvatarEffectData.h"

#include "core/const/GameConstant.h"

namespace game {

MasterAvatarArmorEffectData::MasterAvatarArmorEffectData() : MasterTable(2) {}
MasterAvatarAttachmentEffectData::MasterAvatarAttachmentEffectData() : MasterTable(2) {}
MasterAvatarEnemyEffectData::MasterAvatarEnemyEffectData() : MasterTable(1) {}

std::string_view GetAvatarEffectBoneName(EquipmentBoneType boneType) {
    const auto index = static_cast<std::size_t>(boneType);
    // A negative value turns into a huge index in the cast, so this single comparison rejects it
    // along with values past the end of the table.
    return index < GameConstant::EquipmentAreaBoneNames.size() ? GameConstant::EquipmentAreaBoneNames[index] : "";
}

std::string_view GetAvatarEffectBoneName(AvatarAttachmentEffectBoneType boneType) {
    switch (boneType) {
        case AvatarAttachmentEffectBoneType::GripLocator:
            return "GripLocator";
        case AvatarAttachmentEffectBoneType::EffectLocator:
            return "EffectLocator";
        default:
            return "";
    }
}

template <class BoneType>
void AvatarEffectData<BoneType>::Serialize(TableFile& file, std::int32_t version) {
    file.Int(id);
    file.ByteList(elems, [&](AvatarEffectElemData<BoneType>& elem) {
        file.Utf8(elem.effectName);
        // Version 1 has no bone name at this point. An empty name makes GetBoneName fall back on
        // boneType.
        if (version >= 2)
            file.Utf8(elem.boneName);
        file.Byte(elem.boneType);
        file.Vec3(elem.position);
        file.ShortVec3(elem.rotation);
        file.Vec3(elem.scale);
    });
}

template <class BoneType>
void AvatarEffectData<BoneType>::GetAvatarEffectPaths(std::vector<std::string>& paths) const {
    for (const AvatarEffectElemData<BoneType>& elem : elems)
        paths.push_back(std::string(GameConstant::AssetEffectPath).append(elem.effectName));
}

template struct AvatarEffectData<EquipmentBoneType>;
template struct AvatarEffectData<AvatarAttachmentEffectBoneType>;

} // namespace game
