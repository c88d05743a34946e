#include "character/model/AvatarEffectController.h"
#include "character/model/ModelObject.h"
#include "core/resource/ResourceManager.h"
#include "data/master/avatar/MasterAvatarEffectData.h"
#include "engine/scene/SceneObject.h"

namespace game {

void ModelObject::SetBodyPartsEffectResource(std::span<const std::shared_ptr<IResource>> handles,
                                             BodyPartsType partsType) {
    std::vector<std::shared_ptr<IResource>>& files = GetEffects(partsType).files;
    for (const std::shared_ptr<IResource>& file : files)
        ResourceManager::UnloadImmidiate(file);
    files.assign(handles.begin(), handles.end());
}

void ModelObject::SetAttachmentEffectResource(std::span<const std::shared_ptr<IResource>> handles) {
    SetBodyPartsEffectResource(handles, BodyPartsType::Top);
}

void ModelObject::CreateBodyPartsEffect(const std::shared_ptr<IResource>& handle, BodyPartsType partsType,
                                        const AvatarEffectElemData<EquipmentBoneType>& elem,
                                        const ModelObject& wearer) {
    engine::Quaternion inversePose;
    const bool isMain = elem.boneType == EquipmentBoneType::MainWeapon;
    engine::Transform* bone = elem.boneName.empty() && (isMain || elem.boneType == EquipmentBoneType::SubWeapon)
                                  ? GetWeaponBone(isMain ? 0 : 1)
                                  : GetBoneInverseQuaternion(elem.GetBoneName(), inversePose);
    AddEffect(handle, partsType, bone, inversePose, elem, wearer);
}

void ModelObject::CreateAttachmentEffect(const std::shared_ptr<IResource>& handle,
                                         const AvatarEffectElemData<AvatarAttachmentEffectBoneType>& elem,
                                         const ModelObject& wearer) {
    engine::Quaternion inversePose;
    engine::Transform* bone;
    if (!elem.boneName.empty())
        bone = GetBoneInverseQuaternion(elem.boneName, inversePose);
    else if ((bone = GetSkeleton().GetLocator(elem.GetBoneName())))
        inversePose = Inverse(bone->GetLocalRotation());
    AddEffect(handle, BodyPartsType::Top, bone, inversePose, elem, wearer);
}

template <class Elem>
void ModelObject::AddEffect(const std::shared_ptr<IResource>& handle, BodyPartsType partsType, engine::Transform* bone,
                            engine::Quaternion inversePose, const Elem& elem, const ModelObject& wearer) {
    std::unique_ptr<AvatarEffectController>& controller = GetEffects(partsType).controller;
    if (!controller) {
        controller = std::make_unique<AvatarEffectController>();
        controller->SetVisible(_isShown);
    }
    controller->AddAvatarEffect(handle, bone ? *bone : GetTransform(), inversePose * elem.position,
                                inversePose * engine::Quaternion::Euler(elem.rotation), elem.scale);
    controller->SetLayer(wearer._layer);
    controller->SetOrderInLayer(wearer._orderInLayer);
    if (wearer._uiCameraFacing)
        SetUICameraFacing(true);
}

void ModelObject::DestroyBodyPartsEffects(BodyPartsType partsType) {
    if (const auto controller = std::move(GetEffects(partsType).controller))
        controller->Destroy();
    SetBodyPartsEffectResource({}, partsType);
}

void ModelObject::DestroyEffects() {
    for (int type = 0; type < static_cast<int>(BodyPartsType::Max); ++type)
        DestroyBodyPartsEffects(static_cast<BodyPartsType>(type));
}

} // namespace game
