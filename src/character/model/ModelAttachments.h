#pragma once

#include "engine/math/Matrix.h"
#include "engine/scene/Object.h"
#include "engine/scene/Transform.h"

#include <cstdint>
#include <string>

namespace game {

class ModelObject;
enum class EquipmentBoneType;

// How long the axes of a rotation become when they are stretched; mirrored ones are negative.
engine::Vector3 GetStretch(engine::Vector3 scale, engine::Quaternion rotation);

// A place for something that hangs on a model, and how the player moved it there. What hangs there is a model of its
// own, a root object that follows the bone.
struct ModelAccessoryData {
    void SetPosition(engine::Vector3 pos) { position = pos; }
    // These need a model.
    void SetRotation(engine::Quaternion rot);
    void SetScale(engine::Vector3 value);
    void SetAdjustLock(std::int32_t flags); // AvatarAccessoryFlag

    engine::Vector3 basePos;
    engine::Quaternion baseRot;
    engine::Vector3 baseScale;
    engine::Quaternion invPoseRot; // undoes how the bone was turned when the model was made
    engine::Ref<ModelObject> model;
    engine::Ref<engine::Transform> parent; // a bone, or the whole model
    // The player's own adjustment, and what of it is forbidden.
    engine::Vector3 position;
    engine::Quaternion rotation;
    engine::Vector3 scale = engine::Vector3::One();
    bool adjustPositionLocked = false, adjustRotationLocked = false, adjustScaleLocked = false,
         standardPositionLocked = false;
};

struct ModelWeaponAttachData {
    EquipmentBoneType boneType{};
    std::string boneName; // goes before the type unless it is empty
    engine::Vector3 basePos;
    engine::Quaternion baseRot;
    engine::Vector3 baseScale;
    engine::Vector3 position;
    engine::Quaternion rotation;
    engine::Vector3 scale = engine::Vector3::One();
};

// A weapon changes between places as it is drawn and put away.
struct ModelWeaponData : ModelAccessoryData {
    enum class AttachType { None = 0, FieldSheathe = 1, FieldDraw = 2, BattleSheathe = 3, BattleDraw = 4 };

    ModelWeaponAttachData& GetAttachData(AttachType type);

    ModelWeaponAttachData fieldSheatheWeapon, battleSheatheWeapon, battleDrawWeapon;
};

} // namespace game
