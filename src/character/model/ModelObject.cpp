#include "character/model/ModelObject.h"

#include "app/GameMain.h"
#include "camera/CameraManager.h"
#include "character/custom/HumanCustom.h"
#include "character/custom/HumanFacialAnimation.h"
#include "character/custom/HumanFacialList.h"
#include "character/model/AvatarEffectController.h"
#include "character/model/ModelShapeUtil.h"
#include "core/const/GameConstant.h"
#include "core/const/ModelConstant.h"
#include "core/resource/ResourceManager.h"
#include "engine/graphics/Camera.h"
#include "engine/graphics/Material.h"
#include "engine/graphics/Mesh.h"
#include "engine/graphics/Shader.h"
#include "engine/graphics/Texture.h"
#include "engine/scene/SceneObject.h"
#include "platform/dynamics/DynamicsFieldManager.h"
#include "platform/effect/IEffect.h"
#include "platform/material/MaterialPropertyEditor.h"
#include "platform/material/ShaderManager.h"
#include "platform/math/MatrixExtension.h"
#include "platform/skeleton/PhysicsBoneController.h"

#include <algorithm>
#include <string>
#include <utility>

namespace game {
namespace {

constexpr std::string_view kAlphaSuffix = "Alpha";

bool HasPhysicsBoneName(std::string_view name, std::span<const std::string_view> physicsBoneNames) {
    return std::ranges::any_of(physicsBoneNames, [&](std::string_view start) { return name.starts_with(start); });
}

std::string_view GetBoneName(ModelBoneId id) {
    const EquipmentBoneType type = ModelConstant::BoneNames[static_cast<std::size_t>(id)];
    return GameConstant::EquipmentAreaBoneNames[static_cast<std::size_t>(type)];
}

void Release(ModelResource& resource) {
    for (auto* file : {&resource.mesh, &resource.texture, &resource.utilityTexture, &resource.emissiveTexture})
        ResourceManager::UnloadImmidiate(std::exchange(*file, nullptr));
    ResourceManager::Unload(std::exchange(resource.motion, nullptr));
}

// Switches between the opaque and the transparent variant of the material's shader. Materials that are transparent by
// design, such as glass, stay transparent.
void SetMaterialAlpha(engine::Material& material, bool alpha) {
    static const std::int32_t wasSolidId = engine::GetPropertyId("_WasSolid");
    const std::string name = material.GetShader() ? material.GetShader()->name : "";
    if (name.ends_with(kAlphaSuffix) == alpha || (!alpha && material.properties.GetFloat(wasSolidId) == 0))
        return;
    auto shader = ShaderManager::Find(alpha ? name + std::string(kAlphaSuffix)
                                            : name.substr(0, name.size() - kAlphaSuffix.size()));
    if (!shader)
        return;
    material.SetShader(std::move(shader));
    material.properties.SetFloat(wasSolidId, alpha ? 1.f : 0.f);
}

} // namespace

template <class Call>
void ModelObject::ForEachShape(Call call) {
    for (std::int32_t i = 0; i < GetShapeCount(); ++i)
        if (GetShape(i).GetRenderer())
            call(GetShape(i));
}

template <class Call>
void ModelObject::ForEachAttachment(Call call) {
    const auto callModel = [&](const ModelAccessoryData& slot) {
        if (slot.model)
            call(*slot.model);
    };
    callModel(_headAccessory);
    std::ranges::for_each(_accessorys, callModel);
    std::ranges::for_each(_weapons, callModel);
}

template <class Call>
void ModelObject::ForEachEffect(Call call) {
    for (const Effects& effects : _bodyPartsEffects)
        if (effects.controller)
            call(*effects.controller);
}

ModelObject::ModelObject() = default;
ModelObject::~ModelObject() = default;

void ModelObject::Create(ModelType modelType, Bone::Flag physicsBoneFlag) {
    _model = std::make_unique<Model>();
    _model->Create(GetTransform(), modelType == ModelType::Default ? Bone::StdScale : Bone::SegmentScaleCompensate);
    _modelType = modelType;
    _physicsBoneFlag = physicsBoneFlag;
    _accessorys.resize(GameConstant::EquipmentAccessoryMax);
    _weapons.resize(GameConstant::EquipmentWeaponMax);
    if (modelType == ModelType::Default)
        return;
    if (IsActiveAndEnabled())
        OnEnable();
    for (int i = 0; i < static_cast<int>(PhysicsBoneType::Max); ++i) {
        _physicsBoneControllers.push_back(std::make_unique<PhysicsBoneController>());
        _physicsBoneControllers.back()->SetSkeleton(GetSkeleton());
        _physicsBoneControllers.back()->SetEnabled(true);
    }
    if (modelType == ModelType::Accessory)
        return;
    CreateLookAtIK();
    _updateScale = modelType == ModelType::Human;
}

void ModelObject::CreateGimmick() {
    _model = std::make_unique<Model>();
    GetAnimation().Create(GetObject());
}

// Distributes the look-at rotation between neck and head. The head turns further than the neck.
void ModelObject::CreateLookAtIK() {
    Bone* head = GetBone(ModelBoneId::Head);
    Bone* neck = head ? head->GetParent() : nullptr;
    if (!neck)
        return;
    if (_modelType == ModelType::Human && neck->GetParent())
        neck = neck->GetParent();
    _lookAtIK.SetSkeleton(GetSkeleton());
    _lookAtIK.SetBoneNum(2);
    _lookAtIK.SetMaxAngle(0, 5);
    _lookAtIK.SetMaxAngle(1, 45);
    for (int i = 0; Bone * bone : {neck, head}) {
        _lookAtIK.SetBone(i, *bone);
        _lookAtIK.SetUpDir(i++, Inverse(GetSkeleton().GetWorldRotation(bone->GetIndex())) * engine::Vector3::Forward());
    }
    AddSkeletalController(_lookAtIK);
    _headBoneOriginalRotation = GetSkeleton().GetWorldRotation(head->GetIndex());
}

void ModelObject::OnEnable() {
    if (_modelType == ModelType::Default || _isRegistered || !GameMain::Instance)
        return;
    GameMain::Instance->AddPostUpdatable(*this);
    GameMain::Instance->AddBehaviourLateUpdateable(*this);
    _isRegistered = true;
}

void ModelObject::OnDisable() {
    if (!std::exchange(_isRegistered, false) || !GameMain::Instance)
        return;
    GameMain::Instance->RemoveBehaviourLateUpdateable(*this);
    GameMain::Instance->RemovePostUpdatable(*this);
}

void ModelObject::OnDestroy() {
    DestroyEffects();
    for (ModelResource& resource : _bodyParts)
        Release(resource);
    ForEachAttachment([](ModelObject& attachment) { attachment.GetObject().DestroyImmediate(); });
}

engine::Transform* ModelObject::GetBone(std::string_view boneName) const {
    Bone* bone = GetSkeleton().GetBone(boneName);
    return bone ? &bone->GetTransform() : nullptr;
}

Bone* ModelObject::GetBone(ModelBoneId id) const {
    Bone*& bone = _boneCaches[static_cast<std::size_t>(id)];
    if (!bone)
        bone = GetSkeleton().GetBone(GetBoneName(id));
    return bone;
}

engine::Transform* ModelObject::GetBoneTransform(ModelBoneId id) const {
    Bone* bone = GetBone(id);
    return bone ? &bone->GetTransform() : nullptr;
}

engine::Transform* ModelObject::GetWeaponBone(std::int32_t index) const {
    return GetBoneTransform(index == 0 ? ModelBoneId::MainWeapon : ModelBoneId::SubWeapon);
}

engine::Transform* ModelObject::GetGlabellaLocator() const {
    engine::Transform* locator = GetSkeleton().GetLocator(ModelConstant::GlabellaLocatorName);
    return locator ? locator : GetHeadBone(); // the head bone is a good approximation
}
engine::Transform* ModelObject::GetGripLocator() const {
    return GetSkeleton().GetLocator(ModelConstant::GripLocatorName);
}
engine::Transform* ModelObject::GetEffectLocator() const {
    return GetSkeleton().GetLocator(ModelConstant::EffectLocatorName);
}

engine::Vector3 ModelObject::GetPosition(const engine::Transform* bone) const {
    return (bone ? *bone : GetTransform()).GetPosition();
}

engine::Vector3 ModelObject::GetHeadPositionFromRoot() const {
    return _modelType == ModelType::Human ? GetTransform().GetPosition() - engine::Vector3{0, _headOffset, 0}
                                          : GetHeadPosition();
}

engine::Transform* ModelObject::GetBoneInverseQuaternion(std::string_view boneName,
                                                         engine::Quaternion& rotation) const {
    rotation = {};
    for (std::int32_t i = 0; i < GetShapeCount(); ++i) {
        const engine::SkinnedMeshRenderer* mesh = GetShape(i).GetSkinnedMeshRenderer();
        if (!mesh)
            continue;
        const auto found = std::ranges::find_if(
            mesh->bones, [&](const auto& bone) { return bone && bone->GetObject().name == boneName; });
        if (found == mesh->bones.end())
            continue;
        const auto index = static_cast<std::size_t>(found - mesh->bones.begin());
        rotation = QuaternionExtension::CreateFromMatrix(mesh->GetMesh()->GetBindPoses()[index]);
        return found->Get();
    }
    return nullptr;
}

engine::Transform* ModelObject::GetWeaponBoneInverseQuaternion(std::int32_t index, engine::Quaternion& rotation,
                                                               engine::Vector3& position) const {
    rotation = {};
    position = {};
    Bone* bone = GetBone(index == 0 ? ModelBoneId::MainWeapon : ModelBoneId::SubWeapon);
    if (!bone)
        return nullptr;
    if (Bone* parent = bone->GetParent())
        GetBoneInverseQuaternion(parent->GetName(), rotation);
    rotation = bone->GetPoseRotation() * rotation;
    position = bone->GetPosePosition();
    return &bone->GetTransform();
}

void ModelObject::SetBodyPartsResource(BodyPartsType partsType, const ModelResource& resource) {
    ModelResource& part = _bodyParts[static_cast<std::size_t>(partsType)];
    const engine::Ref<engine::SceneObject> go = part.go;
    Release(part);
    part = resource;
    part.go = go;
}

void ModelObject::SetBodyParts(BodyPartsType partsType, engine::SceneObject* go) {
    DestroyBodyPartsEffects(partsType);
    _bodyParts[static_cast<std::size_t>(partsType)].go = go;
}

std::shared_ptr<const engine::Texture> ModelObject::GetTextureByBodyParts(BodyPartsType partsType) const {
    return std::dynamic_pointer_cast<const engine::Texture>(GetResource(partsType).GetTexture());
}

Shape* ModelObject::GetShapeByBodyParts(BodyPartsType partsType) const {
    const engine::SceneObject* go = GetBodyParts(partsType);
    for (std::int32_t i = 0; go && i < GetShapeCount(); ++i)
        if (const engine::Renderer* renderer = GetShape(i).GetRenderer(); renderer && &renderer->GetObject() == go)
            return &GetShape(i);
    return nullptr;
}

void ModelObject::SetBodyPartsVisible(BodyPartsType partsType, bool visible) {
    if (Shape* shape = GetShapeByBodyParts(partsType))
        shape->SetVisible(visible);
    if (const auto& effects = GetEffects(partsType).controller)
        effects->SetVisible(visible);
}

void ModelObject::SetBoneScale(std::string_view boneName, engine::Vector3 scale) {
    const std::int32_t index = GetSkeleton().GetBoneIndex(boneName);
    if (index < 0)
        return;
    GetSkeleton().SetLocalScale(index, scale);
    _updateScale = true;
}

void ModelObject::NeedScale() {
    _updateScale = false;
    Skeleton& skeleton = GetSkeleton();
    const std::int32_t toe = skeleton.GetBoneIndex("LeftToeBase");
    const Bone* head = GetBone(ModelBoneId::Head);
    if (toe < 0 || !head)
        return;
    skeleton.SetTPose();
    const float unscaled = skeleton.GetWorldPosition(toe).y;
    skeleton.CalcScale();
    _heightOffset = unscaled - skeleton.GetWorldPosition(toe).y;
    _headOffset = GetTransform().GetPosition().y - skeleton.GetWorldPosition(head->GetIndex()).y;
}

void ModelObject::SetupPhysicsBone(std::span<const std::string_view> physicsBoneNames) {
    Skeleton& skeleton = GetSkeleton();
    if (physicsBoneNames.empty() || skeleton.GetBoneCount() == 0)
        return;
    for (std::int32_t i = 1; !IsUniqueSkeleton() && i < skeleton.GetBoneCount(); ++i)
        if (HasPhysicsBoneName(skeleton.GetBoneName(i), physicsBoneNames))
            skeleton.GetBone(i).Detach();

    const auto name = std::ranges::find(ModelConstant::PhysicsBoneNames, physicsBoneNames[0]);
    const auto type = static_cast<PhysicsBoneType>(name - ModelConstant::PhysicsBoneNames.begin());
    if (PhysicsBoneController* controller = GetPhysicsBoneController(type)) {
        RemoveSkeletalController(*controller);
        controller->Clear();
    }

    if (skeleton.GetRootBones().empty())
        AddPhysicsBones(skeleton.GetBone(0), physicsBoneNames);
    for (const std::shared_ptr<Bone>& root : skeleton.GetRootBones())
        AddPhysicsBones(*root, physicsBoneNames);
    skeleton.RegisterBones();
}

// Turns transforms with these names below a bone into bones. Unless physics bones inherit their parent's scale
// (Bone::StdScale), also makes them siblings of that bone.
void ModelObject::AddPhysicsBones(Bone& parent, std::span<const std::string_view> physicsBoneNames) {
    engine::Transform& transform = parent.GetTransform();
    for (int i = 0; i < transform.GetChildCount();) {
        engine::Transform& child = transform.GetChild(i);
        if (!HasPhysicsBoneName(child.GetObject().name, physicsBoneNames)) {
            ++i;
            continue;
        }
        const auto bone = std::make_shared<Bone>(child, child.GetObject().name);
        bone->SetEnableFlag(~0u, _physicsBoneFlag);
        parent.Attach(*bone);
        if (_physicsBoneFlag == Bone::StdScale)
            ++i;
        else
            child.SetParent(transform.GetParent(), false);
    }
    for (std::int32_t i = 0; i < parent.GetChildCount(); ++i)
        AddPhysicsBones(parent.GetChild(i), physicsBoneNames);
}

PhysicsBoneController* ModelObject::GetPhysicsBoneController(PhysicsBoneType type) const {
    const auto index = static_cast<std::size_t>(type);
    return index < _physicsBoneControllers.size() ? _physicsBoneControllers[index].get() : nullptr;
}

void ModelObject::SetPhysicsBoneEnabled(bool enabled) {
    for (const auto& controller : _physicsBoneControllers)
        controller->SetEnabled(enabled);
    ForEachAttachment([=](ModelObject& attachment) { attachment.SetPhysicsBoneEnabled(enabled); });
}

bool ModelObject::IsPhysicsBoneEnabled() const {
    return !_physicsBoneControllers.empty() && _physicsBoneControllers[0]->IsEnabled();
}

void ModelObject::SetPhysicsBoneForceEnabled(bool enabled) {
    _physicsBoneForceEnabled = enabled;
    ForEachAttachment([=](ModelObject& attachment) { attachment.SetPhysicsBoneForceEnabled(enabled); });
}

void ModelObject::RemoveSkeletalController(const SkeletalController& controller) {
    const auto found = std::ranges::find(_controllers, &controller);
    if (found != _controllers.end())
        _controllers.erase(found);
}

void ModelObject::SetRetargetSourceSkeleton(const Skeleton& source) {
    Skeleton& skeleton = GetSkeleton();
    if (skeleton.GetBoneCount() == 0 || source.GetBoneCount() == 0)
        return;
    const auto follow = [&](std::int32_t index, std::int32_t sourceIndex, Bone::Flag mode) {
        skeleton.GetBone(index).SetRetargetSourceBone(source.GetBone(sourceIndex).shared_from_this());
        skeleton.GetBone(index).SetEnableFlag(Bone::TranslationRetargetMask, mode);
    };
    follow(0, 0, Bone::TranslationRetargetAnimationScale);
    for (std::int32_t i = 1, next = 1; i < skeleton.GetBoneCount() && next < source.GetBoneCount(); ++i)
        if (skeleton.GetBoneName(i) == source.GetBoneName(next))
            follow(i, next++, Bone::TranslationRetargetSkeleton);
}

engine::Vector3 ModelObject::GetLookAtIKUpDir() const {
    return _lookAtIK.IsReady() ? _lookAtIK.GetUpDir(1) : engine::Vector3::Forward();
}

void ModelObject::SetLookAtIKMaxAngleForCutscene() {
    if (!_lookAtIK.IsReady())
        return;
    _lookAtIK.SetMaxAngle(0, 5);
    _lookAtIK.SetMaxAngle(1, 90);
}

void ModelObject::SetVisible(bool visible) {
    if (std::exchange(_visible, visible) != visible)
        ApplyVisible(visible);
}

void ModelObject::ApplyVisible(bool visible) {
    _isShown = visible;
    ForEachShape([=](Shape& shape) { shape.SetVisible(visible); });
    ForEachEffect([=](AvatarEffectController& effects) { effects.SetVisible(visible); });
    ForEachAttachment([=](ModelObject& attachment) { attachment.ApplyVisible(visible && attachment._visible); });
}

void ModelObject::SetActive(bool active) {
    GetObject().SetActive(active);
    ForEachEffect([=](AvatarEffectController& effects) { effects.SetActive(active); });
    ForEachAttachment([=](ModelObject& attachment) { attachment.SetActive(active); });
}

void ModelObject::SetLayer(std::int32_t layer) {
    _layer = layer;
    ForEachShape([=](Shape& shape) { shape.SetLayer(layer); });
    ForEachEffect([=](AvatarEffectController& effects) { effects.SetLayer(layer); });
    ForEachAttachment([=](ModelObject& attachment) { attachment.SetLayer(layer); });
}

void ModelObject::SetOrderInLayer(std::int32_t order) {
    _orderInLayer = order;
    ForEachShape([=](Shape& shape) { shape.SetOrderInLayer(order); });
    ForEachEffect([=](AvatarEffectController& effects) { effects.SetOrderInLayer(order); });
    ForEachAttachment([=](ModelObject& attachment) { attachment.SetOrderInLayer(order); });
}

void ModelObject::SetLightProbeEnabled(bool enabled) {
    _lightProbeEnabled = enabled;
    if (!enabled && !_hasOwnMaterials)
        DuplicateMaterial(); // otherwise other models with the same materials would change, too
    ForEachShape([=](Shape& shape) {
        shape.SetLightProbeEnabled(enabled);
        for (const auto& material : shape.GetSharedMaterials())
            ModelShapeUtil::SetLightProbeEnabled(*material, enabled);
    });
    ForEachAttachment([=](ModelObject& attachment) { attachment.SetLightProbeEnabled(enabled); });
}

void ModelObject::SetReflectionProbeEnabled(bool enabled) {
    ForEachShape([=](Shape& shape) { shape.SetReflectionProbeEnabled(enabled); });
    ForEachAttachment([=](ModelObject& attachment) { attachment.SetReflectionProbeEnabled(enabled); });
}

void ModelObject::SetProbeAnchor(engine::Transform* anchor) {
    ForEachShape([=](Shape& shape) { shape.SetProbeAnchor(anchor); });
    ForEachAttachment([=](ModelObject& attachment) { attachment.SetProbeAnchor(anchor); });
}

void ModelObject::SetShadowEnabled(bool enabled) {
    _shadowEnabled = enabled;
    ForEachShape([=](Shape& shape) {
        shape.SetCastShadow(enabled);
        shape.SetSelfShadow(false);
    });
    ForEachAttachment([=](ModelObject& attachment) { attachment.SetShadowEnabled(enabled); });
}

void ModelObject::SetUpdateWhenOffscreen(bool update) {
    ForEachShape([=](Shape& shape) { shape.SetUpdateWhenOffscreen(update); });
    ForEachAttachment([=](ModelObject& attachment) { attachment.SetUpdateWhenOffscreen(update); });
}

void ModelObject::SetColor(engine::Color color) {
    ForEachShape([=](Shape& shape) {
        MaterialPropertyEditor editor(*shape.GetRenderer(), true);
        editor.SetMainColor(color);
        editor.Apply();
    });
    ForEachAttachment([=](ModelObject& attachment) { attachment.SetColor(color); });
}

void ModelObject::SetAlphaEnabled(bool enabled) {
    _alphaEnabled = enabled;
    ForEachShape([=](Shape& shape) {
        for (const auto& material : shape.GetSharedMaterials())
            SetMaterialAlpha(*material, enabled);
    });
    ForEachAttachment([=](ModelObject& attachment) { attachment.SetAlphaEnabled(enabled); });
}

void ModelObject::SetUICameraFacing(bool enabled) {
    _uiCameraFacing = enabled;
    ForEachEffect([=](AvatarEffectController& effects) {
        engine::Camera& camera = enabled ? CameraManager::GetUICamera() : CameraManager::GetCamera();
        effects.SetCameraFacingTarget(camera.GetTransform(),
                                      enabled ? BillboardType::ScreenBillboard : BillboardType::CameraFacing);
    });
    ForEachAttachment([=](ModelObject& attachment) { attachment.SetUICameraFacing(enabled); });
}

void ModelObject::SetScaleChanged() {
    _isScaleDirty = true;
    ForEachAttachment([](ModelObject& attachment) { attachment.SetScaleChanged(); });
}

void ModelObject::DuplicateMaterial() {
    _hasOwnMaterials = true;
    ForEachShape([](Shape& shape) {
        shape.GetMaterials();
        ModelShapeUtil::ApplyChangeMaterial(shape);
    });
    ForEachAttachment([](ModelObject& attachment) { attachment.DuplicateMaterial(); });
}

void ModelObject::DestroyMaterials() {
    _hasOwnMaterials = false;
    ForEachShape([](Shape& shape) { shape.DestroyMaterials(); });
    ForEachAttachment([](ModelObject& attachment) { attachment.DestroyMaterials(); });
}

void ModelObject::PostUpdate() {
    if (_updateScale)
        NeedScale();
    GetSkeleton().SetTransformTPose();
    GetAnimation().Update();
}

void ModelObject::BehaviourLateUpdate() {
    if (!_visible || _modelType == ModelType::Default)
        return;
    Skeleton& skeleton = GetSkeleton();
    skeleton.TransformToBone();
    if (_modelType != ModelType::Accessory) {
        if (const Bone* head = GetBone(ModelBoneId::Head))
            _headBoneOriginalRotation = skeleton.GetWorldRotation(head->GetIndex());
        Bone* hips = GetBone(ModelBoneId::Hips);
        if (_modelType == ModelType::Human && _heightOffset != 0 && hips) {
            engine::Vector3 position = hips->GetLocalPosition();
            position.y += _heightOffset * (position.y - hips->GetPosePosition().y);
            hips->SetLocalPosition(position);
        }
    }
    if (_physicsBoneForceEnabled)
        for (const auto& controller : _physicsBoneControllers)
            if (controller->IsEnabled() && !controller->GetParticles().empty()) // otherwise the force would accumulate
                controller->AddForce(DynamicsFieldManager::GetForce(GetTransform().GetPosition()));
    for (SkeletalController* controller : _controllers)
        if (controller->IsEnabled())
            controller->SkeletalUpdate();
    skeleton.CalcWorld();

    if (std::exchange(_isScaleDirty, false)) {
        _cachedLossyScale = GetTransform().GetLossyScale();
        ForEachEffect([](AvatarEffectController& effects) { effects.ApplyScale(); });
    }
    PlaceAttachment(_headAccessory, false);
    for (const ModelAccessoryData& accessory : _accessorys)
        PlaceAttachment(accessory, false);
    for (const ModelWeaponData& weapon : _weapons)
        PlaceAttachment(weapon, true);
    ForEachEffect([](AvatarEffectController& effects) { effects.Update(); });
}

} // namespace game
