/*
 * Places weapons and accessories relative to a model's bones. Attaching fills a slot with a base
 * offset, a parent and a rotation that corrects for the bone's pose; PlaceAttachment combines
 * these with the slot's adjustable position, rotation and scale. Weapons also keep stored places
 * for the attach types, which SetWeaponData fills and which must be set before a weapon is
 * attached by them. Each slot holds one model, and SetModel destroys the one it replaces.
 */
#include "character/model/ModelAttachments.h"

#include "character/model/ModelObject.h"
#include "core/const/EquipmentTypes.h"
#include "core/const/GameConstant.h"
#include "data/master/avatar/AvatarAttachmentData.h"
#include "engine/scene/SceneObject.h"

#include <cmath>

namespace game {
namespace {

using engine::Quaternion;
using engine::Vector3;

} // namespace

// Converts a scale along the parent's axes into one along the axes of a rotated child, by
// measuring how long each rotated unit axis becomes. With scale (2, 1, 1) and a turn of 90 degrees
// about z, the child's x axis lies along the parent's y, so the result is (1, 2, 1). Lengths lose
// the sign, so each component takes it from the same component of the input: (-2, 1, 1) gives (-1,
// 2, 1).
Vector3 GetStretch(Vector3 scale, Quaternion rotation) {
    const auto get = [&](Vector3 axis, float sign) { return std::copysign(Length(scale * (rotation * axis)), sign); };
    return {get({1, 0, 0}, scale.x), get({0, 1, 0}, scale.y), get({0, 0, 1}, scale.z)};
}

// The slot must hold a model, since the change is reported to it. The same goes for SetScale.
void ModelAccessoryData::SetRotation(Quaternion rot) {
    rotation = rot;
    model->SetScaleChanged();
}

void ModelAccessoryData::SetScale(Vector3 value) {
    scale = value;
    model->SetScaleChanged();
}

// Replaces all four locks: a flag that is absent from the argument unlocks its setting.
void ModelAccessoryData::SetAdjustLock(std::int32_t flags) {
    const auto has = [=](AvatarAccessoryFlag flag) { return (flags & static_cast<int>(flag)) != 0; };
    adjustPositionLocked = has(AvatarAccessoryFlag::AdjustPositionLocked);
    adjustRotationLocked = has(AvatarAccessoryFlag::AdjustRotationLocked);
    adjustScaleLocked = has(AvatarAccessoryFlag::AdjustScaleLocked);
    standardPositionLocked = has(AvatarAccessoryFlag::StandardPositionLocked);
}

ModelWeaponAttachData& ModelWeaponData::GetAttachData(AttachType type) {
    switch (type) {
        case AttachType::FieldSheathe:
            return fieldSheatheWeapon;
        // Both drawn types share one place, so setting the data for one also changes the other.
        case AttachType::FieldDraw:
        case AttachType::BattleDraw:
            return battleDrawWeapon;
        default:
            return battleSheatheWeapon;
    }
}

// Resets the slot to follow the model itself. This must come before AttachToBone, which changes
// the parent only if it finds a bone and would otherwise keep the previous bone and its pose
// correction.
void ModelObject::AttachToModel(ModelAccessoryData& slot, Vector3 pos, Quaternion rot, Vector3 scale) {
    slot.basePos = pos;
    slot.baseRot = rot;
    slot.baseScale = scale;
    slot.invPoseRot = {};
    slot.parent = GetTransform();
}

void ModelObject::AttachToBone(ModelAccessoryData& slot, EquipmentBoneType boneType) {
    engine::Transform* bone = nullptr;
    // The root has no bone here: the slot stays on the model and is lowered instead, so a y of 0.5
    // with a height offset of 0.2 becomes 0.3. As this edits basePos in place, a second call
    // without AttachToModel would lower it twice.
    if (boneType == EquipmentBoneType::Root)
        slot.basePos.y -= _heightOffset;
    else if (boneType == EquipmentBoneType::MainWeapon || boneType == EquipmentBoneType::SubWeapon)
        bone = GetWeaponBone(boneType == EquipmentBoneType::MainWeapon ? 0 : 1);
    else if (boneType < EquipmentBoneType::Max)
        bone = GetBoneInverseQuaternion(GameConstant::EquipmentAreaBoneNames[static_cast<std::size_t>(boneType)],
                                        slot.invPoseRot);
    if (bone)
        slot.parent = bone;
}

void ModelObject::SetModel(ModelAccessoryData& slot, ModelObject* model) {
    // Setting the same model again must not destroy it.
    if (slot.model && slot.model.Get() != model)
        slot.model->GetObject().DestroyImmediate();
    slot.model = model;
}

void ModelObject::SetWeaponData(std::int32_t index, ModelWeaponData::AttachType attachType, Vector3 pos, Quaternion rot,
                                Vector3 scale, EquipmentBoneType boneType, std::string_view boneName) {
    ModelWeaponAttachData& data = _weapons[index].GetAttachData(attachType);
    data.basePos = pos;
    data.baseRot = rot;
    data.baseScale = scale;
    data.boneType = boneType;
    data.boneName = boneName;
}

void ModelObject::AttachWeaponTo(std::int32_t index, const ModelWeaponAttachData& place, ModelObject& weapon) {
    ModelWeaponData& slot = _weapons[index];
    AttachToModel(slot, place.basePos, place.baseRot, place.baseScale);
    // A bone name takes precedence over the bone type. If the name isn't found, the weapon follows
    // the model and the type isn't tried.
    if (!place.boneName.empty()) {
        if (engine::Transform* bone = GetBoneInverseQuaternion(place.boneName, slot.invPoseRot))
            slot.parent = bone;
    } else if (place.boneType == EquipmentBoneType::Weapon) {
        AttachToBone(slot, index == 0 ? EquipmentBoneType::MainWeapon : EquipmentBoneType::SubWeapon);
    } else if (place.boneType == EquipmentBoneType::ForeArm) {
        // Index 1 goes to the left forearm and index 0 to the right.
        AttachToBone(slot, index == 1 ? EquipmentBoneType::LeftForeArm : EquipmentBoneType::RightForeArm);
    } else {
        AttachToBone(slot, place.boneType);
    }
    weapon.GetObject().KeepAcrossScenes();
    // The weapon's own flag is only read, so a weapon hidden by itself stays hidden when the model
    // is visible.
    weapon.ApplyVisible(_visible && weapon._visible);
}

void ModelObject::SetWeapon(std::int32_t index, ModelWeaponData::AttachType attachType, ModelObject* weapon) {
    // The weapon is passed explicitly because the slot still holds the previous one until SetModel
    // runs.
    if (weapon)
        AttachWeaponTo(index, _weapons[index].GetAttachData(attachType), *weapon);
    SetModel(_weapons[index], weapon);
}

// Moves the weapon already in the slot to another place. Unlike SetWeapon, it also copies that
// place's adjustments, as the slot holds only the current ones.
void ModelObject::AttachWeapon(std::int32_t index, ModelWeaponData::AttachType attachType) {
    ModelWeaponData& slot = _weapons[index];
    if (!slot.model)
        return;
    const ModelWeaponAttachData& place = slot.GetAttachData(attachType);
    AttachWeaponTo(index, place, *slot.model);
    slot.SetPosition(place.position);
    slot.SetRotation(place.rotation);
    slot.SetScale(place.scale);
}

void ModelObject::DestroyWeaponAll() {
    for (ModelWeaponData& weapon : _weapons)
        SetModel(weapon, nullptr);
}

void ModelObject::SetWeaponVisible(bool visible) {
    for (ModelWeaponData& weapon : _weapons)
        if (weapon.model)
            weapon.model->SetVisible(visible);
}

void ModelObject::SetAccessory(std::int32_t index, Vector3 pos, Quaternion rot, Vector3 scale,
                               EquipmentBoneType boneType, ModelObject* acce) {
    // The model goes in first because AttachAccessory reads it from the slot. Passing null just
    // destroys the old accessory.
    SetModel(_accessorys[index], acce);
    if (acce)
        AttachAccessory(_accessorys[index], pos, rot, scale, boneType);
}
void ModelObject::SetHeadAccessory(Vector3 pos, Quaternion rot, Vector3 scale, EquipmentBoneType boneType,
                                   ModelObject* acce) {
    SetModel(_headAccessory, acce);
    if (acce)
        AttachAccessory(_headAccessory, pos, rot, scale, boneType);
}
// Attaches the accessory already in the slot again; the slot must hold a model.
void ModelObject::AttachAccessory(std::int32_t index, Vector3 pos, Quaternion rot, Vector3 scale,
                                  EquipmentBoneType boneType) {
    AttachAccessory(_accessorys[index], pos, rot, scale, boneType);
}
void ModelObject::AttachHeadAccessory(Vector3 pos, Quaternion rot, Vector3 scale, EquipmentBoneType boneType) {
    AttachAccessory(_headAccessory, pos, rot, scale, boneType);
}

void ModelObject::AttachAccessory(ModelAccessoryData& slot, Vector3 pos, Quaternion rot, Vector3 scale,
                                  EquipmentBoneType boneType) {
    AttachToModel(slot, pos, rot, scale);
    AttachToBone(slot, boneType);
    slot.model->GetObject().KeepAcrossScenes();
    slot.model->ApplyVisible(_visible && slot.model->_visible);
}

void ModelObject::PlaceAttachment(const ModelAccessoryData& slot, bool isWeapon) const {
    if (!slot.model || !slot.parent)
        return;
    // Applied from right to left: the adjustment, then the base rotation, then the correction for
    // the bone's pose.
    const Quaternion rotation = slot.invPoseRot * (slot.baseRot * slot.rotation);
    const Vector3 parentScale = _cachedLossyScale * slot.parent->GetLocalScale();
    // Rotated before it is scaled, so that the scale acts along the parent's axes.
    const Vector3 offset = slot.invPoseRot * (slot.basePos + slot.position) * parentScale;
    const Quaternion parentRotation = slot.parent->GetRotation();
    // A weapon's size ignores the bone's own scale, although its offset doesn't. With a cached
    // scale of 2 and a bone scale of 1.5, offsets grow by 3 and accessories by 3, but weapons by
    // 2.
    const Vector3 stretch = isWeapon ? _cachedLossyScale : GetStretch(parentScale, rotation);
    // The offset uses the parent's axes.
    slot.model->GetTransform().SetLocal(slot.parent->GetPosition() + parentRotation * offset, parentRotation * rotation,
                                        slot.baseScale * slot.scale * stretch);
}

} // namespace game
