#pragma once

#include "core/const/EquipmentTypes.h"
#include "data/master/MasterTable.h"
#include "engine/math/Vector.h"

#include <string>
#include <string_view>

namespace game {

enum class AvatarAttachmentEffectBoneType {
    Root = 0,
    GripLocator = 1,
    EffectLocator = 2,
};

// Returns the name of the bone, or "" for the root and for types that don't correspond to a single bone.
std::string_view GetAvatarEffectBoneName(EquipmentBoneType boneType);
std::string_view GetAvatarEffectBoneName(AvatarAttachmentEffectBoneType boneType);

template <class BoneType>
struct AvatarEffectElemData {
    std::string_view GetBoneName() const { return boneName.empty() ? GetAvatarEffectBoneName(boneType) : boneName; }

    std::string effectName;
    std::string boneName; // empty: the default bone of the type
    BoneType boneType{};
    engine::Vector3 position, rotation, scale;
};
using AvatarArmorEffectElemData = AvatarEffectElemData<EquipmentBoneType>;
using AvatarEnemyEffectElemData = AvatarEffectElemData<EquipmentBoneType>;
using AvatarAttachmentEffectElemData = AvatarEffectElemData<AvatarAttachmentEffectBoneType>;

// Visual effects of an avatar part. The ID is that of the part.
template <class BoneType>
struct AvatarEffectData : IdData {
    void Serialize(TableFile& file, std::int32_t version);

    void GetAvatarEffectPaths(std::vector<std::string>& paths) const; // appends one path per element

    std::vector<AvatarEffectElemData<BoneType>> elems;
};
using AvatarArmorEffectData = AvatarEffectData<EquipmentBoneType>;
using AvatarEnemyEffectData = AvatarEffectData<EquipmentBoneType>;
using AvatarAttachmentEffectData = AvatarEffectData<AvatarAttachmentEffectBoneType>;

class MasterAvatarArmorEffectData : public MasterTable<AvatarArmorEffectData> {
public:
    MasterAvatarArmorEffectData();
};

class MasterAvatarAttachmentEffectData : public MasterTable<AvatarAttachmentEffectData> {
public:
    MasterAvatarAttachmentEffectData();
};

// Version 1 of this table has the same format as version 2 of the other effect tables.
class MasterAvatarEnemyEffectData : public MasterTable<AvatarEnemyEffectData> {
public:
    MasterAvatarEnemyEffectData();

private:
    void Serialize(TableFile& file, std::int32_t /*version*/, std::vector<AvatarEnemyEffectData>& rows) override {
        MasterTable::Serialize(file, 2, rows);
    }
};

} // namespace game
