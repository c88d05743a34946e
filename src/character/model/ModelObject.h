#pragma once

#include "character/model/ModelAttachments.h"
#include "character/model/ModelResource.h"
#include "character/model/ModelTypes.h"
#include "core/const/CharacterTypes.h"
#include "core/state/Updateables.h"
#include "engine/scene/Component.h"
#include "platform/model/Model.h"
#include "platform/skeleton/Bone.h"
#include "platform/skeleton/SkeletalControllerLookAt.h"

#include <array>
#include <cstdint>
#include <memory>
#include <span>
#include <string_view>
#include <vector>

namespace engine {
class Texture;
}

namespace game {

class AvatarEffectController;
class HumanCustom;
class HumanFacialAnimation;
class HumanFacialList;
class PhysicsBoneController;
enum class AvatarAttachmentEffectBoneType;
template <class BoneType>
struct AvatarEffectElemData;

// The model of a character, or of an attachment. The loader adds this component to an instantiated model, calls Create,
// and sets its parts, files and attachments. From then on, the component updates the model's pose in every frame. Its
// rendering settings also apply to the attachments.
class ModelObject : public engine::Component, public IPostUpdateable, public IBehaviourLateUpdateable {
public:
    ModelObject();
    ~ModelObject() override;

    // With any flag other than the default, the skeleton must already contain all physics bones.
    void Create(ModelType modelType, Bone::Flag physicsBoneFlag = Bone::HierarchicalScaling);
    void CreateGimmick(); // replaces Create for models that only play animations
    ModelType GetModelType() const { return _modelType; }

    // Bones and locators; null if the model has none. Positions are in world space. For a missing bone, the model's own
    // position is returned.
    engine::Transform* GetBone(std::string_view boneName) const;
    Bone* GetBone(ModelBoneId id) const;
    engine::Transform* GetHipsBone() const { return GetBoneTransform(ModelBoneId::Hips); }
    engine::Transform* GetHeadBone() const { return GetBoneTransform(ModelBoneId::Head); }
    engine::Transform* GetLeftFootBone() const { return GetBoneTransform(ModelBoneId::LeftFoot); }
    engine::Transform* GetRightFootBone() const { return GetBoneTransform(ModelBoneId::RightFoot); }
    engine::Transform* GetSpine1Bone() const { return GetBoneTransform(ModelBoneId::Spine1); }
    engine::Transform* GetWeaponBone(std::int32_t index) const; // 0 for the right hand, 1 for the left
    engine::Transform* GetMainWeaponBone() const { return GetWeaponBone(0); }
    engine::Transform* GetSubWeaponBone() const { return GetWeaponBone(1); }
    engine::Transform* GetGlabellaLocator() const;
    engine::Transform* GetGripLocator() const;
    engine::Transform* GetEffectLocator() const;
    engine::Vector3 GetHipsPosition() const { return GetPosition(GetHipsBone()); }
    engine::Vector3 GetHeadPosition() const { return GetPosition(GetHeadBone()); }
    engine::Vector3 GetLeftFootPosition() const { return GetPosition(GetLeftFootBone()); }
    engine::Vector3 GetRightFootPosition() const { return GetPosition(GetRightFootBone()); }
    engine::Vector3 GetGlabellaPosition() const { return GetPosition(GetGlabellaLocator()); }
    engine::Vector3 GetHeadPositionFromRoot() const; // of a human at rest, regardless of the current motion
    // Returns the head's rotation without the turn towards a look-at target.
    engine::Quaternion GetHeadOriginalRotation() const { return _headBoneOriginalRotation; }
    // `rotation` is set to the inverse of the bone's rotation in the rest pose.
    engine::Transform* GetBoneInverseQuaternion(std::string_view boneName, engine::Quaternion& rotation) const;
    engine::Transform* GetWeaponBoneInverseQuaternion(std::int32_t index, engine::Quaternion& rotation,
                                                      engine::Vector3& position) const;

    const Model& GetModel() const { return *_model; }
    Skeleton& GetSkeleton() const { return _model->GetSkeleton(); }
    AnimationSystem& GetAnimation() const { return _model->GetAnimation(); }
    engine::Transform* GetMeshGroup() const { return _model->GetMeshGroup(); }
    std::int32_t GetShapeCount() const { return _model->GetShapeCount(); }
    Shape& GetShape(std::int32_t index) const { return _model->GetShape(index); }
    bool IsUniqueSkeleton() const { return _physicsBoneFlag != Bone::HierarchicalScaling; }

    // The parts of a human. The model takes ownership of their files.
    void SetBodyPartsResource(BodyPartsType partsType, const ModelResource& resource);
    void SetBodyParts(BodyPartsType partsType, engine::SceneObject* go);
    engine::SceneObject* GetBodyParts(BodyPartsType partsType) const { return GetResource(partsType).go.Get(); }
    std::shared_ptr<const engine::Texture> GetTextureByBodyParts(BodyPartsType partsType) const;
    Shape* GetShapeByBodyParts(BodyPartsType partsType) const;
    void SetBodyPartsVisible(BodyPartsType partsType, bool visible);

    // Body shape and procedural animation.
    void SetBoneScale(std::string_view boneName, engine::Vector3 scale); // no effect if the bone doesn't exist
    void NeedScale();                                       // immediately updates the height offsets of legs and head
    float GetHeightOffset() const { return _heightOffset; } // by which the scaled legs raise the feet off the ground
    float GetHeadOffset() const { return _headOffset; }
    float GetAvatarHeightOffset() const { return _avatarHeightOffset; } // by which the armour raises the body
    void SetAvatarHeightOffset(float value) { _avatarHeightOffset = value; }
    void SetupShape() { _model->RegiseterShape(); } // call this after adding or removing meshes
    void SetupPhysicsBone(std::span<const std::string_view> physicsBoneNames); // adds physics to bones with these names
    PhysicsBoneController* GetPhysicsBoneController(PhysicsBoneType type) const;
    void SetPhysicsBoneEnabled(bool enabled);
    bool IsPhysicsBoneEnabled() const;
    void SetPhysicsBoneForceEnabled(bool enabled); // whether wind affects the physics bones
    bool IsPhysicsBoneForceEnabled() const { return _physicsBoneForceEnabled; }
    void AddSkeletalController(SkeletalController& controller) { _controllers.push_back(&controller); }
    void RemoveSkeletalController(const SkeletalController& controller);
    void SetRetargetSourceSkeleton(const Skeleton& source); // the skeleton for which the motions were made
    void SetLookAtIKEnabled(bool enabled) { _lookAtIK.SetEnabled(enabled); }
    bool IsLookAtIKEnabled() const { return _lookAtIK.IsEnabled(); }
    void SetLookAtIKPosition(engine::Vector3 target) { _lookAtIK.SetTargetPosition(target); }
    engine::Vector3 GetLookAtIKUpDir() const;
    void SetLookAtIKMaxAngleForCutscene();

    void SetVisible(bool visible); // attachments that are hidden individually stay hidden
    bool IsVisible() const { return _visible; }
    void SetActive(bool active);
    void SetLayer(std::int32_t layer);
    std::int32_t GetLayer() const { return _layer; }
    void SetOrderInLayer(std::int32_t order);
    std::int32_t GetOrderInLayer() const { return _orderInLayer; }
    void SetLightProbeEnabled(bool enabled);
    bool IsLightProbeEnabled() const { return _lightProbeEnabled; }
    void SetReflectionProbeEnabled(bool enabled);
    void SetProbeAnchor(engine::Transform* anchor);
    void SetShadowEnabled(bool enabled);
    bool IsShadowEnabled() const { return _shadowEnabled; }
    void SetUpdateWhenOffscreen(bool update);
    void SetColor(engine::Color color);
    void SetAlphaEnabled(bool enabled); // whether it is rendered transparently
    bool IsAlphaEnabled() const { return _alphaEnabled; }
    void SetUICameraFacing(bool enabled);
    bool IsUICameraFacing() const { return _uiCameraFacing; }
    void SetScaleChanged();   // call this after scaling its transform
    void DuplicateMaterial(); // gives the model its own materials instead of shared ones
    bool HasOwnMaterials() const { return _hasOwnMaterials; }
    void DestroyMaterials();

    // Attachments. A weapon or accessory that is replaced is destroyed, and all of them are destroyed with the model.
    void SetWeaponData(std::int32_t index, ModelWeaponData::AttachType attachType, engine::Vector3 pos,
                       engine::Quaternion rot, engine::Vector3 scale, EquipmentBoneType boneType,
                       std::string_view boneName);
    void SetWeapon(std::int32_t index, ModelWeaponData::AttachType attachType, ModelObject* weapon);
    void AttachWeapon(std::int32_t index, ModelWeaponData::AttachType attachType); // moves it to this attachment point
    void DestroyWeaponAll();
    void SetWeaponVisible(bool visible);
    bool HasWeapon(std::int32_t index) const { return static_cast<bool>(_weapons[index].model); }
    ModelWeaponData& GetWeapon(std::int32_t index) { return _weapons[index]; }
    std::span<ModelWeaponData> GetWeapons() { return _weapons; }
    void SetAccessory(std::int32_t index, engine::Vector3 pos, engine::Quaternion rot, engine::Vector3 scale,
                      EquipmentBoneType boneType, ModelObject* acce);
    void AttachAccessory(std::int32_t index, engine::Vector3 pos, engine::Quaternion rot, engine::Vector3 scale,
                         EquipmentBoneType boneType);
    ModelAccessoryData& GetAccessory(std::int32_t index) { return _accessorys[index]; }
    std::span<ModelAccessoryData> GetAccessorys() { return _accessorys; }
    void SetHeadAccessory(engine::Vector3 pos, engine::Quaternion rot, engine::Vector3 scale,
                          EquipmentBoneType boneType, ModelObject* acce);
    void AttachHeadAccessory(engine::Vector3 pos, engine::Quaternion rot, engine::Vector3 scale,
                             EquipmentBoneType boneType);
    ModelAccessoryData& GetHeadAccessory() { return _headAccessory; }

    // Particle effects of its parts. The model takes ownership of the files, and releases them with the part. Effects
    // get the rendering settings of `wearer`, which is this model or the one that it is attached to.
    void SetBodyPartsEffectResource(std::span<const std::shared_ptr<IResource>> handles, BodyPartsType partsType);
    void SetAttachmentEffectResource(std::span<const std::shared_ptr<IResource>> handles);
    void CreateBodyPartsEffect(const std::shared_ptr<IResource>& handle, BodyPartsType partsType,
                               const AvatarEffectElemData<EquipmentBoneType>& elem, const ModelObject& wearer);
    void CreateAttachmentEffect(const std::shared_ptr<IResource>& handle,
                                const AvatarEffectElemData<AvatarAttachmentEffectBoneType>& elem,
                                const ModelObject& wearer);
    void DestroyBodyPartsEffects(BodyPartsType partsType);
    void DestroyEffects();

    void PostUpdate() override;          // resets the model to its rest pose, on which the animations are based
    void BehaviourLateUpdate() override; // turns the head, swings the hair and positions attachments
    void OnEnable() override;
    void OnDisable() override;
    void OnDestroy() override;

    // The loader creates these for humans. Attachments only have a HumanCustom, for their colours.
    std::unique_ptr<HumanCustom> humanModelCustom;
    std::unique_ptr<HumanFacialList> humanFacialList;
    std::unique_ptr<HumanFacialAnimation> humanFacialAnimation;

private:
    engine::Transform* GetBoneTransform(ModelBoneId id) const;
    engine::Vector3 GetPosition(const engine::Transform* bone) const;
    const ModelResource& GetResource(BodyPartsType type) const { return _bodyParts[static_cast<std::size_t>(type)]; }
    void CreateLookAtIK();
    void AddPhysicsBones(Bone& parent, std::span<const std::string_view> physicsBoneNames);
    void ApplyVisible(bool visible);
    template <class Call>
    void ForEachShape(Call call);
    template <class Call>
    void ForEachAttachment(Call call);
    template <class Call>
    void ForEachEffect(Call call);

    struct Effects {
        std::unique_ptr<AvatarEffectController> controller; // created with the first effect
        std::vector<std::shared_ptr<IResource>> files;
    };
    Effects& GetEffects(BodyPartsType type) { return _bodyPartsEffects[static_cast<std::size_t>(type)]; }
    template <class Elem>
    void AddEffect(const std::shared_ptr<IResource>& handle, BodyPartsType partsType, engine::Transform* bone,
                   engine::Quaternion inversePose, const Elem& elem, const ModelObject& wearer);

    // Attaches the slot's model to the bone, or to the parent model itself if there is no bone.
    void AttachToModel(ModelAccessoryData& slot, engine::Vector3 pos, engine::Quaternion rot, engine::Vector3 scale);
    void AttachToBone(ModelAccessoryData& slot, EquipmentBoneType boneType);
    void AttachAccessory(ModelAccessoryData& slot, engine::Vector3 pos, engine::Quaternion rot, engine::Vector3 scale,
                         EquipmentBoneType boneType);
    void AttachWeaponTo(std::int32_t index, const ModelWeaponAttachData& place, ModelObject& weapon);
    void SetModel(ModelAccessoryData& slot, ModelObject* model);
    void PlaceAttachment(const ModelAccessoryData& slot, bool isWeapon) const;

    std::unique_ptr<Model> _model;
    ModelType _modelType = ModelType::Default;
    Bone::Flag _physicsBoneFlag = Bone::HierarchicalScaling;
    std::vector<SkeletalController*> _controllers; // in the order in which they are updated
    std::vector<std::unique_ptr<PhysicsBoneController>> _physicsBoneControllers; // by PhysicsBoneType; may be empty
    SkeletalControllerLookAt _lookAtIK;
    std::array<ModelResource, static_cast<std::size_t>(BodyPartsType::Max)> _bodyParts;
    std::array<Effects, static_cast<std::size_t>(BodyPartsType::Max)> _bodyPartsEffects;
    ModelAccessoryData _headAccessory;
    std::vector<ModelAccessoryData> _accessorys;
    std::vector<ModelWeaponData> _weapons;
    mutable std::array<Bone*, static_cast<std::size_t>(ModelBoneId::Max)> _boneCaches{};
    engine::Quaternion _headBoneOriginalRotation;
    engine::Vector3 _cachedLossyScale = engine::Vector3::One();
    float _heightOffset = 0, _avatarHeightOffset = 0, _headOffset = 0;
    std::int32_t _layer = 14, _orderInLayer = 0;
    bool _updateScale = false;  // the height offsets are outdated
    bool _isScaleDirty = true;  // the transform's scale has changed
    bool _isRegistered = false; // for updates in each frame
    bool _isShown = true;       // whether both this model and its parent model are visible
    bool _visible = true, _lightProbeEnabled = false, _alphaEnabled = false, _shadowEnabled = true,
         _uiCameraFacing = false, _physicsBoneForceEnabled = true, _hasOwnMaterials = false;
};

} // namespace game
