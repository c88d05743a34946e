/*
 * Defines one armour row type and four tables that share its layout and version, so a format
 * change affects all of them.
 */
#pragma once

#include "core/const/EquipmentTypes.h"
#include "core/const/GameConstant.h"
#include "data/master/avatar/AvatarPartData.h"

namespace game {

enum class AvatarArmorFlag {
    None = 0,
    HairHelmFit = 1,
};

struct AvatarArmorData : AvatarPartData {
    AvatarArmorData() : AvatarPartData(GameConstant::AssetPlayerModelPath) {}
    void Serialize(TableFile& file, std::int32_t version);

    bool IsHairHelmFit() const { return flags & static_cast<int>(AvatarArmorFlag::HairHelmFit); }

    ArmorType armorType{};
    float heightOffset = 0; // height by which the armour raises the body
    std::int32_t flags = 0; // AvatarArmorFlag
    // A row from version 1, which has no sub colours, keeps this single 0.
    std::vector<std::int32_t> subColorIds{0};
};

class MasterAvatarArmorData : public MasterTable<AvatarArmorData> {
public:
    MasterAvatarArmorData();
};

// Distinct types without members of their own, so that code can tell the tables apart by type.
class MasterAvatarTopData : public MasterAvatarArmorData {};
class MasterAvatarBottomData : public MasterAvatarArmorData {};
class MasterAvatarHeadData : public MasterAvatarArmorData {};
class MasterAvatarHandData : public MasterAvatarArmorData {};

} // namespace game
