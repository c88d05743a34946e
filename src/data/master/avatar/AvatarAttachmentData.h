/*
 * Adds motion, flags and sub colours to an avatar part for objects attached to a bone; the
 * protected constructor leaves creation to derived row types.
 */
#pragma once

#include "core/const/GameConstant.h"
#include "data/master/avatar/AvatarPartData.h"

namespace game {

enum class AvatarAccessoryFlag {
    None = 0,
    HasMotion = 1,
    AdjustPositionLocked = 2,
    AdjustRotationLocked = 4,
    AdjustScaleLocked = 8,
    StandardPositionLocked = 16,
};
using AvatarWeaponFlag = AvatarAccessoryFlag;

// An accessory or other object attached to an avatar's bone.
struct AvatarAttachmentData : AvatarPartData {
    // Built from modelName without checking HasMotion(): model "a" gives the folder followed by
    // "a/common".
    std::string GetMotionPath() const {
        return std::string(GameConstant::AssetEquipAnimationPath).append(modelName) + "/common";
    }
    bool HasMotion() const { return flags & static_cast<int>(AvatarAccessoryFlag::HasMotion); }

    std::int32_t flags = 0; // AvatarAccessoryFlag
    // Keeps one entry, 0, if the file has no sub colours.
    std::vector<std::int32_t> subColorIds{0};

protected:
    AvatarAttachmentData() : AvatarPartData(GameConstant::AssetEquipModelPath) {}
};

} // namespace game
