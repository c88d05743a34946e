#pragma once

#include "engine/math/Matrix.h"
#include "engine/scene/Object.h"
#include "engine/scene/Transform.h"

#include <cstdint>
#include <string>

namespace game {

class ModelObject;
enum class EquipmentBoneType;

// Returns by how much the scale stretches the rotated axes. Mirrored axes are negative.
engine::Vector3 GetStretch(engine::Vector3 scale, engine::Quaternion rotation);

// An attachment slot of a model, and the player's adjustments. The attachment is a separate root object that follows
// the bone.
struct ModelAccessoryData {
    void SetPosition(engine::Vector3 pos) { position = pos; }
    // Only call these while `model` is set.
    void SetRotation(engine::Quaternion rot);
    void SetScale(engine::Vector3 value);
    void SetAdjustLock(std::int32_t flags); // AvatarAccessoryFlag

    engine::Vector3 basePos;
    engine::Quaternion baseRot;
    engine::Vector3 baseScale;
    engine::Quaternion invPoseRot; // inverse of the bone's rotation in the rest pose
    engine::Ref<ModelObject> model;
    engine::Ref<engine::Transform> parent; // a bone, or the whole model
    // The player's adjustments, and which of them are locked.
    engine::Vector3 position;
    engine::Quaternion rotation;
    engine::Vector3 scale = engine::Vector3::One();
    bool adjustPositionLocked = false, adjustRotationLocked = false, adjustScaleLocked = false,
         standardPositionLocked = false;
};

struct ModelWeaponAttachData {
    EquipmentBoneType boneType{};
    std::string boneName; // if not empty, used instead of the bone type
    engine::Vector3 basePos;
    engine::Quaternion baseRot;
    engine::Vector3 baseScale;
    engine::Vector3 position;
    engine::Quaternion rotation;
    engine::Vector3 scale = engine::Vector3::One();
};

// A weapon has several attachment slots, for example for when it is drawn or sheathed.
struct ModelWeaponData : ModelAccessoryData {
    enum class AttachType { None = 0, FieldSheathe = 1, FieldDraw = 2, BattleSheathe = 3, BattleDraw = 4 };

    ModelWeaponAttachData& GetAttachData(AttachType type);

    ModelWeaponAttachData fieldSheatheWeapon, battleSheatheWeapon, battleDrawWeapon;
};

} // namespace game
