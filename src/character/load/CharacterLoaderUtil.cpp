/*
 * Builds models from loaded resources, and changes the equipment and body parts of characters that
 * already have a model. Every new model comes from CreateModel. Actors and rides are then placed
 * under their character, while weapons and accessories take their rendering settings from the
 * wearer, are put into a slot and get physics bones and colours last. Human parts go through
 * ChangePartsForHuman, which swaps the part, strips what it covers and reapplies morphs, colours
 * and physics. Part changes and removals also write the IDs in HumanAvatarData, so that the look
 * matches the model.
 */
#include "character/load/CharacterLoaderUtil.h"

#include "character/avatar/CharacterAvatarData.h"
#include "character/custom/HumanCustom.h"
#include "character/custom/HumanFacialAnimation.h"
#include "character/model/SolidModel.h"
#include "character/runtime/Character.h"
#include "character/runtime/CharacterRideController.h"
#include "core/asset/IResource.h"
#include "core/const/EquipmentTypes.h"
#include "core/const/ModelConstant.h"
#include "core/const/SceneConstants.h"
#include "data/master/MasterDatas.h"
#include "data/master/avatar/MasterAvatarAccessoryData.h"
#include "data/master/avatar/MasterAvatarArmorData.h"
#include "data/master/avatar/MasterAvatarEffectData.h"
#include "data/master/avatar/MasterAvatarEquipData.h"
#include "data/master/avatar/MasterAvatarHairData.h"
#include "data/master/avatar/MasterAvatarWeaponData.h"
#include "data/player/CharacterCustom.h"
#include "data/player/SaveData.h"
#include "engine/graphics/Texture.h"
#include "engine/scene/Template.h"
#include "platform/material/MaterialPropertyEditor.h"
#include "platform/skeleton/PhysicsBoneController.h"

#include <algorithm>

namespace game {
namespace {

using ResourcePtr = std::shared_ptr<IResource>;

void SetModelTexture(ModelObject& model, std::int32_t propertyId, const std::shared_ptr<engine::Asset>& asset) {
    // The cast gives null for a missing asset as well as for one that isn't a texture. In both
    // cases the materials keep the texture they have.
    const auto texture = std::dynamic_pointer_cast<const engine::Texture>(asset);
    if (!texture)
        return;
    for (std::int32_t i = 0; i < model.GetShapeCount(); ++i) {
        engine::Renderer* renderer = model.GetShape(i).GetRenderer();
        if (!renderer)
            continue;
        MaterialPropertyEditor editor(*renderer, true);
        editor.SetTexture(propertyId, texture);
        editor.Apply();
    }
}

void SetupAllPhysicsBones(ModelObject& model) {
    // Only the accessory bones are set up, which is the type that attachments and actors later
    // load.
    static constexpr std::string_view names[] = {
        ModelConstant::PhysicsBoneNames[static_cast<std::size_t>(PhysicsBoneType::Accessory)]};
    model.SetupPhysicsBone(names);
}

// Creates a model that will be attached to another one, with the same rendering settings.
ModelObject* CreateAttachment(const ModelResource& modelResource, const ModelObject& parent) {
    // Light probes, shadows and layer follow the parent, so that the attachment is rendered like
    // the body it hangs on.
    ModelObject* model = CharacterLoaderUtil::CreateModel(
        modelResource, ModelType::Accessory, parent.IsLightProbeEnabled(), parent.IsShadowEnabled(), parent.GetLayer());
    if (!model)
        return nullptr;
    // A parent with materials of its own can be changed separately from other models, and its
    // attachments have to be as well.
    if (parent.HasOwnMaterials())
        model->DuplicateMaterial();
    // Anchoring to the parent makes both use the same point for probes, so that the attachment
    // isn't lit differently from its wearer.
    model->SetProbeAnchor(&parent.GetTransform());
    model->SetOrderInLayer(parent.GetOrderInLayer());
    SetupAllPhysicsBones(*model);
    return model;
}

// Call this after attaching the model.
void FinishAttachment(ModelObject& model, const ModelObject& parent, const ResourcePtr& physicsBoneResource,
                      bool isDyeing, const AvatarSubColors& colors) {
    // LoadPhysicsBones does nothing if there is no resource, so attachments without physics need
    // no special case.
    CharacterLoaderUtil::LoadPhysicsBones(model, PhysicsBoneType::Accessory, physicsBoneResource);
    model.SetPhysicsBoneForceEnabled(parent.IsPhysicsBoneForceEnabled());
    // An attachment gets a HumanCustom too, only to be dyed with the same code as clothes. Its
    // mesh counts as the Top part, which is how CreateModel registers it, so the colours below go
    // to Top.
    model.humanModelCustom = std::make_unique<HumanCustom>();
    model.humanModelCustom->Init(model);
    // Items that can't be dyed keep the colours of their materials, whatever `colors` contains.
    if (!isDyeing)
        return;
    model.humanModelCustom->InitColors(BodyPartsType::Top);
    for (std::size_t i = 0; i < colors.size(); ++i)
        model.humanModelCustom->SetSubColor(BodyPartsType::Top, static_cast<std::int32_t>(i), colors[i]);
}

EquipmentBoneType GetBoneType(const AvatarAccessoryData& data, const AvatarAccessoryInfo& info) {
    return CharacterLoaderUtil::ItemCustomizeStandardPositionTypeToEquipmentBoneType(info.standardPosition,
                                                                                     data.equipmentBoneType);
}
// Positions chosen by the player have no offset.
engine::Vector3 GetOffset(const AvatarPlacementData& data, GenderType gender, const AvatarAccessoryInfo& info) {
    // The offset in the master data belongs to the bone given there, and a chosen position
    // replaces that bone.
    return info.standardPosition == ItemCustomizeStandardPositionType::None ? data.GetOffset(gender)
                                                                            : engine::Vector3{};
}

// `hang` attaches the model to its slot.
template <class Hang>
ModelObject* HangAccessory(const ModelResource& modelResource, const ResourcePtr& physicsBoneResource,
                           const AvatarAccessoryData& data, const AvatarAccessoryInfo& info, ModelObject& wearer,
                           ModelAccessoryData& slot, Hang hang) {
    // The model is created before the slot is touched, so if this fails the wearer keeps what it
    // had.
    ModelObject* accessory = CreateAttachment(modelResource, wearer);
    if (!accessory)
        return nullptr;
    // The accessory has to hang on the wearer before FinishAttachment loads its physics bones.
    hang(*accessory);
    accessory->GetAnimation().SetCullingType(AnimationCullingMode::AlwaysAnimate);
    FinishAttachment(*accessory, wearer, physicsBoneResource, data.IsDyeing(), info.subColors);
    // These adjustments are stored in the slot in addition to the placement that `hang` has set
    // from the master data.
    slot.SetPosition(info.position);
    slot.SetRotation(engine::Quaternion::Euler(info.rotation));
    slot.SetScale(info.scale);
    slot.SetAdjustLock(data.flags);
    return accessory;
}

// Returns the parts that armour covers, in the order in which they are removed.
std::span<const BodyPartsType> GetCoveredParts(BodyPartsType partsType, ArmorType armorType) {
    // The order allows each case below to be a contiguous range. The arrays are static because the
    // returned spans only point into them; inserting or moving an entry changes what the counts
    // below select.
    static constexpr BodyPartsType covered[] = {
        BodyPartsType::Bottom,   BodyPartsType::Head,    BodyPartsType::Hair, BodyPartsType::FrontHair,
        BodyPartsType::BackHair, BodyPartsType::AddHair, BodyPartsType::Face};
    static constexpr BodyPartsType leftHand[] = {BodyPartsType::LeftHand};
    const std::span all(covered);
    // `hairAndFace` skips Bottom and Head, which leaves four hair parts and the face; `hair` drops
    // the face from that.
    const std::span hairAndFace = all.subspan(2), hair = hairAndFace.first(4);
    switch (partsType) {
        case BodyPartsType::Top:
            // Each type covers everything the previous one does and more: Top nothing, Body the
            // bottom, Set also the head, FullSet also the four hair parts. Any other type also
            // covers the face.
            return armorType == ArmorType::Top       ? all.first(0)
                   : armorType == ArmorType::Body    ? all.first(1)
                   : armorType == ArmorType::Set     ? all.first(2)
                   : armorType == ArmorType::FullSet ? all.first(6)
                                                     : all;
        case BodyPartsType::Head:
            // A Helm leaves hair and face alone, a HalfHelm replaces the four hair parts, and
            // other types replace the face as well.
            return armorType == ArmorType::Helm ? all.first(0) : armorType == ArmorType::HalfHelm ? hair : hairAndFace;
        case BodyPartsType::RightHand:
            // Gloves of any type other than RightHand include the left hand, so a separate left
            // one is taken off.
            return armorType == ArmorType::RightHand ? all.first(0) : std::span(leftHand);
        default:
            // Bottoms, left hands, hair and faces cover nothing.
            return {};
    }
}

void TakeOff(BodyPartsType type, HumanAvatarData& look, ModelObject& model) {
    // This clears the part directly and doesn't go through ChangePartsForHuman, which is the
    // caller and reapplies colours and morphs once after all covered parts are gone.
    CharacterLoaderUtil::SetHumanPart(type, {}, model);
    CharacterLoaderUtil::GetPartId(look, type) = 0;
    if (type != BodyPartsType::Face)
        return;
    // The facial animation has to be initialised again because the face it worked on is gone. The
    // mouth is then held closed and blinking is turned off.
    HumanFacialAnimation& face = *model.humanFacialAnimation;
    face.Init(model);
    face.SetMouthClose(100);
    face.SetEyeBlinkEnabled(false);
}

bool IsHair(BodyPartsType type) { return std::ranges::find(HumanCustom::Hairs, type) != std::end(HumanCustom::Hairs); }

} // namespace

ModelObject* CharacterLoaderUtil::CreateModel(const ModelResource& modelResource, ModelType modelType,
                                              bool lightProbeEnabled, bool shadowEnabled, std::int32_t layer) {
    // A mesh that is missing or isn't a template gives null, before any scene object is created.
    const auto mesh = std::dynamic_pointer_cast<const engine::Template>(modelResource.GetMesh());
    if (!mesh)
        return nullptr;
    // The model is a component of the new scene object, so the returned pointer doesn't own it.
    auto& model = engine::SceneObject::Instantiate(*mesh).AddComponent<ModelObject>();
    model.Create(modelType, Bone::SegmentScaleCompensate);
    // A model of this kind has no separate parts; the whole of it is registered as Top, so that
    // code for body parts can address it.
    model.SetBodyPartsResource(BodyPartsType::Top, modelResource);
    // Only the first shape stands for the part. A model without shapes, or whose first shape has
    // no renderer, registers null.
    engine::Renderer* renderer = model.GetShapeCount() > 0 ? model.GetShape(0).GetRenderer() : nullptr;
    model.SetBodyParts(BodyPartsType::Top, renderer ? &renderer->GetObject() : nullptr);
    SetModelTexture(model, MaterialPropertyEditor::MainTextureId, modelResource.GetTexture());
    SetModelTexture(model, CharacterCustom::UtilityTexId, modelResource.GetUtilityTexture());
    SetModelTexture(model, CharacterCustom::EmissionMapId, modelResource.GetEmissiveTexture());
    model.SetLightProbeEnabled(lightProbeEnabled);
    model.SetReflectionProbeEnabled(false);
    model.SetShadowEnabled(shadowEnabled);
    model.SetLayer(layer);
    return &model;
}

ModelObject* CharacterLoaderUtil::CreateActor(Character& chara, const ModelResource& modelResource,
                                              const ResourcePtr& physicsBoneResource, ModelType modelType,
                                              const SaveData& saveData) {
    // Unlike attachments, an actor has no parent model, so light probes are always on and shadows
    // follow the player's settings.
    ModelObject* model =
        CreateModel(modelResource, modelType, true, saveData.configData.IsRealtimeShadowEnabled(), LayerNumber::Chara);
    if (!model)
        return nullptr;
    model->SetProbeAnchor(&model->GetTransform());
    // The bones are set up before LoadPhysicsBones asks the model for their controller. Actors
    // without a resource skip both steps.
    if (physicsBoneResource) {
        SetupAllPhysicsBones(*model);
        LoadPhysicsBones(*model, PhysicsBoneType::Accessory, physicsBoneResource);
    }
    chara.InitModel(*model);
    model->GetTransform().SetParent(&chara.GetTransform(), false);
    return model;
}

ModelObject* CharacterLoaderUtil::CreateRideAvatar(Character& chara, const ModelResource& modelResource,
                                                   ModelType modelType, const SaveData& saveData) {
    ModelObject* model =
        CreateModel(modelResource, modelType, true, saveData.configData.IsRealtimeShadowEnabled(), LayerNumber::Chara);
    if (!model)
        return nullptr;
    model->SetProbeAnchor(&model->GetTransform());
    // The model goes to the avatar of the ride controller, not to the character itself, so the
    // rider's own model stays in place. The character must have a ride controller with an avatar.
    chara.rideController->avatar->InitModel(*model);
    model->GetTransform().SetParent(&chara.GetTransform(), false);
    return model;
}

ModelObject* CharacterLoaderUtil::CreateWeapon(const ModelResource& modelResource,
                                               const ResourcePtr& physicsBoneResource, std::int32_t weaponIndex,
                                               ModelWeaponData::AttachType attachType,
                                               const AvatarEquipData& sheatheData, const AvatarEquipData& drawData,
                                               const AvatarWeaponData& weaponData, GenderType gender,
                                               const AvatarWeaponInfo& info, Character& parent) {
    using AttachType = ModelWeaponData::AttachType;
    // The wearer's model must be loaded already, since it is used without a check.
    ModelObject& wearer = *parent.modelObject;
    ModelObject* weapon = CreateAttachment(modelResource, wearer);
    if (!weapon)
        return nullptr;

    // Stores one of the weapon's placements in the wearer. The offset and bone are parameters
    // because the two sheathed placements share their data but differ in these.
    const auto setPlace = [&](AttachType type, const AvatarEquipData& data, engine::Vector3 offset,
                              EquipmentBoneType boneType) {
        wearer.SetWeaponData(weaponIndex, type, offset, engine::Quaternion::Euler(data.GetRotation(gender)),
                             data.GetScale(gender), boneType, data.boneName);
    };
    // Placements in battle ignore the position chosen by the player; only the sheathed placement
    // in the field follows it.
    setPlace(AttachType::BattleSheathe, sheatheData, sheatheData.GetOffset(gender), sheatheData.equipmentBoneType);
    setPlace(AttachType::BattleDraw, drawData, drawData.GetOffset(gender), drawData.equipmentBoneType);
    setPlace(
        AttachType::FieldSheathe, sheatheData, GetOffset(sheatheData, gender, info),
        ItemCustomizeStandardPositionTypeToEquipmentBoneType(info.standardPosition, sheatheData.equipmentBoneType));
    // All three placements are stored before the weapon is set, so that `attachType` can refer to
    // any of them.
    wearer.SetWeapon(weaponIndex, attachType, weapon);
    FinishAttachment(*weapon, wearer, physicsBoneResource, weaponData.IsDyeing(), info.subColors);

    // Position, rotation and scale from `info` go only to the placement for the field, like the
    // chosen bone. They are written after the weapon was attached, which is why it is attached
    // again at the end.
    ModelWeaponData& slot = wearer.GetWeapon(weaponIndex);
    slot.fieldSheatheWeapon.position = info.position;
    slot.fieldSheatheWeapon.rotation = engine::Quaternion::Euler(info.rotation);
    slot.fieldSheatheWeapon.scale = info.scale;
    slot.SetAdjustLock(weaponData.flags);
    wearer.AttachWeapon(weaponIndex, attachType); // applies the adjustments
    return weapon;
}

ModelObject* CharacterLoaderUtil::CreateAccessory(const ModelResource& modelResource,
                                                  const ResourcePtr& physicsBoneResource, std::int32_t accessoryIndex,
                                                  const AvatarAccessoryData& accessoryData, GenderType gender,
                                                  const AvatarAccessoryInfo& info, Character& parent) {
    ModelObject& wearer = *parent.modelObject;
    // The lambda captures by reference, which works because HangAccessory calls it before
    // returning. It isn't called at all if the model can't be created.
    return HangAccessory(modelResource, physicsBoneResource, accessoryData, info, wearer,
                         wearer.GetAccessory(accessoryIndex), [&](ModelObject& accessory) {
                             wearer.SetAccessory(accessoryIndex, GetOffset(accessoryData, gender, info),
                                                 engine::Quaternion::Euler(accessoryData.GetRotation(gender)),
                                                 accessoryData.GetScale(gender), GetBoneType(accessoryData, info),
                                                 &accessory);
                         });
}

ModelObject* CharacterLoaderUtil::CreateHeadAccessory(const ModelResource& modelResource,
                                                      const ResourcePtr& physicsBoneResource,
                                                      const AvatarAccessoryData& accessoryData, GenderType gender,
                                                      const AvatarAccessoryInfo& info, Character& parent) {
    ModelObject& wearer = *parent.modelObject;
    // The head accessory has one slot of its own, so no index is needed; everything else works as
    // in CreateAccessory.
    return HangAccessory(modelResource, physicsBoneResource, accessoryData, info, wearer, wearer.GetHeadAccessory(),
                         [&](ModelObject& accessory) {
                             wearer.SetHeadAccessory(GetOffset(accessoryData, gender, info),
                                                     engine::Quaternion::Euler(accessoryData.GetRotation(gender)),
                                                     accessoryData.GetScale(gender), GetBoneType(accessoryData, info),
                                                     &accessory);
                         });
}

void CharacterLoaderUtil::RemoveWeapon(Character& chara, std::int32_t weaponIndex) {
    // This object lives until the function returns, so it spans the change to the slot.
    const SolidModel solid(*chara.modelObject);
    // Index 0 clears the main weapon's ID and any other index the sub weapon's. The character must
    // have human avatar data.
    HumanAvatarData& look = *chara.avatarData->GetHumanAvatar();
    (weaponIndex == 0 ? look.mainWeapon : look.subWeapon).id = 0;
    chara.modelObject->SetWeapon(weaponIndex, ModelWeaponData::AttachType::None, nullptr);
}

void CharacterLoaderUtil::RemoveAccessory(Character& chara, std::int32_t accessoryIndex) {
    const SolidModel solid(*chara.modelObject);
    // The index isn't checked, so it must be valid for the list. The head accessory has its own
    // field and must be removed with RemoveHeadAccessory.
    chara.avatarData->GetHumanAvatar()->accessories[accessoryIndex].id = 0;
    chara.modelObject->SetAccessory(accessoryIndex, {}, {}, engine::Vector3::One(), EquipmentBoneType::Root, nullptr);
}

void CharacterLoaderUtil::RemoveHeadAccessory(Character& chara) {
    const SolidModel solid(*chara.modelObject);
    chara.avatarData->GetHumanAvatar()->headAccessory.id = 0;
    // The null model empties the slot; the placement is reset to neutral values, with a scale of
    // one and not zero.
    chara.modelObject->SetHeadAccessory({}, {}, engine::Vector3::One(), EquipmentBoneType::Root, nullptr);
}

// Returns a reference so that callers can both read the ID and replace it.
std::int32_t& CharacterLoaderUtil::GetPartId(HumanAvatarData& look, BodyPartsType type) {
    switch (type) {
        case BodyPartsType::Face:
            return look.faceId;
        case BodyPartsType::Hair:
            return look.hairId;
        case BodyPartsType::Top:
            return look.topId;
        case BodyPartsType::Bottom:
            return look.bottomId;
        case BodyPartsType::Head:
            return look.headId;
        case BodyPartsType::RightHand:
            return look.rightHandId;
        case BodyPartsType::LeftHand:
            return look.leftHandId;
        case BodyPartsType::FrontHair:
            return look.frontHairId;
        case BodyPartsType::BackHair:
            return look.backHairId;
        // AddHair has no case of its own and ends up here, as would any value not listed above, so
        // pass only types that have an ID.
        default:
            return look.addHairId;
    }
}

const AvatarArmorData* CharacterLoaderUtil::FindArmor(BodyPartsType type, std::int32_t id,
                                                      const MasterDatas& masterDatas) {
    // Each armour part has its own table, so an ID is only meaningful together with its type.
    // Callers must be ready for null, which is the result for hair and faces.
    switch (type) {
        case BodyPartsType::Top:
            return masterDatas.masterAvatarTopData->GetById(id);
        case BodyPartsType::Bottom:
            return masterDatas.masterAvatarBottomData->GetById(id);
        case BodyPartsType::Head:
            return masterDatas.masterAvatarHeadData->GetById(id);
        // Both hands share one table, because a row can describe a pair or a single glove, as told
        // by its armour type.
        case BodyPartsType::RightHand:
        case BodyPartsType::LeftHand:
            return masterDatas.masterAvatarHandData->GetById(id);
        default:
            return nullptr;
    }
}

const AvatarArmorEffectData* CharacterLoaderUtil::FindArmorEffects(BodyPartsType type, std::int32_t id,
                                                                   const MasterDatas& masterDatas) {
    // The effect tables are split by part in the same way as those in FindArmor, and are looked up
    // with the armour's ID.
    switch (type) {
        case BodyPartsType::Top:
            return masterDatas.masterAvatarTopEffectData->GetById(id);
        case BodyPartsType::Bottom:
            return masterDatas.masterAvatarBottomEffectData->GetById(id);
        case BodyPartsType::Head:
            return masterDatas.masterAvatarHeadEffectData->GetById(id);
        case BodyPartsType::RightHand:
        case BodyPartsType::LeftHand:
            return masterDatas.masterAvatarHandEffectData->GetById(id);
        default:
            return nullptr;
    }
}

const AvatarHairData* CharacterLoaderUtil::FindHair(BodyPartsType type, std::int32_t id,
                                                    const MasterDatas& masterDatas) {
    // Hair consists of four parts with a table each, so the same number can mean different hair in
    // each of them.
    switch (type) {
        case BodyPartsType::Hair:
            return masterDatas.masterAvatarHairData->GetById(id);
        case BodyPartsType::FrontHair:
            return masterDatas.masterAvatarFrontHairData->GetById(id);
        case BodyPartsType::BackHair:
            return masterDatas.masterAvatarBackHairData->GetById(id);
        case BodyPartsType::AddHair:
            return masterDatas.masterAvatarAddHairData->GetById(id);
        default:
            return nullptr;
    }
}

void CharacterLoaderUtil::LoadPhysicsBones(ModelObject& model, PhysicsBoneType type, const ResourcePtr& resource) {
    // The controller is looked up only if there is a resource, so a null resource leaves the model
    // as it is.
    PhysicsBoneController* controller = resource ? model.GetPhysicsBoneController(type) : nullptr;
    // The controller joins the model's skeletal controllers only after it has loaded successfully.
    if (controller && controller->Load(resource->GetResource().get()))
        model.AddSkeletalController(*controller);
}

void CharacterLoaderUtil::SetHumanPart(BodyPartsType type, const ModelResource& resource, ModelObject& model) {
    HumanCustom& custom = *model.humanModelCustom;
    // A default resource is how TakeOff and RemovePartsForHuman clear a part. Neither the ID nor
    // the colours change here; that is left to the callers.
    model.SetBodyPartsResource(type, resource);
    custom.ChangeMesh(type, resource.GetMesh().get());
    custom.ChangeTexture(type, resource.GetTexture());
    custom.ChangeUtilityTexture(type, resource.GetUtilityTexture());
    custom.ChangeEmissiveTexture(type, resource.GetEmissiveTexture());
}

void CharacterLoaderUtil::ChangePartsForHuman(BodyPartsType partsType, std::int32_t itemId,
                                              const ModelResource& modelResource,
                                              const ResourcePtr& physicsBoneResource, HumanAvatarData& look,
                                              ModelObject& model, const AvatarArmorData* armor,
                                              std::span<const engine::Color32> dyeingColors) {
    HumanCustom& custom = *model.humanModelCustom;
    // Hair, faces and removals come without armour data. They count as ArmorType::Top, which
    // matches none of the special cases for helmets below.
    const ArmorType armorType = armor ? armor->armorType : ArmorType::Top;
    // Read this before the part and its physics bones change, so that the earlier setting can be
    // restored afterwards.
    const bool physicsBoneForce = model.IsPhysicsBoneForceEnabled();
    std::span<const BodyPartsType> covered;
    {
        // The braces end the lifetime of this object before the rendering settings are applied.
        const SolidModel solid(model);
        SetHumanPart(partsType, modelResource, model);
        GetPartId(look, partsType) = itemId;
        // The caller's colours are used only for armour that can be dyed. Otherwise the new part
        // keeps its own.
        if (armor && armor->IsDyeing())
            for (std::size_t i = 0; i < dyeingColors.size(); ++i)
                custom.SetSubColor(partsType, static_cast<std::int32_t>(i), dyeingColors[i]);
        // Max means that this type of part has no physics bones.
        if (const PhysicsBoneType type = GetPhysicsBoneType(partsType); type != PhysicsBoneType::Max)
            LoadPhysicsBones(model, type, physicsBoneResource);
        // A part without a mesh hides nothing, so taking armour off doesn't strip other parts.
        // Those that it removed when it was put on don't come back either, because their IDs were
        // set to 0.
        if (modelResource.GetMesh())
            covered = GetCoveredParts(partsType, armorType);
        for (const BodyPartsType type : covered)
            TakeOff(type, look, model);
    }
    // Apply the model's rendering settings to the new parts.
    model.SetProbeAnchor(&model.GetTransform());
    model.SetReflectionProbeEnabled(false);
    model.SetShadowEnabled(model.IsShadowEnabled());
    model.SetLayer(model.GetLayer());
    model.SetUICameraFacing(model.IsUICameraFacing());
    model.SetPhysicsBoneForceEnabled(physicsBoneForce);

    // All morphs and colours are applied again, not only those of the changed part, since covered
    // parts may have changed too.
    SetHumanMorphs(custom, look);
    // Changing hair, or putting on a HalfHelm, turns the fixed hair colour on, and any other
    // change of the head turns it off. A change of, say, the bottom reaches neither branch and
    // keeps the current state.
    if (IsHair(partsType) || armorType == ArmorType::HalfHelm)
        SetHairFixedColor(custom, true);
    else if (partsType == BodyPartsType::Head)
        SetHairFixedColor(custom, false);
    // Only a change of the head recolours the helmet; None leaves its hair and skin colours alone.
    SetHumanColors(custom, look, partsType == BodyPartsType::Head ? GetHeadColorType(armorType) : HeadColorType::None);
    // The height follows whatever covers the legs. A top of type Body replaces the bottom and so
    // sets the height, but a plain Top covers nothing and keeps the height set before. Removing a
    // bottom has no armour data and sets the offset to 0.
    if (partsType == BodyPartsType::Bottom || (partsType == BodyPartsType::Top && !covered.empty()))
        SetHumanHeight(model, armor ? armor->heightOffset : 0);
    // This edits the particles of the top's physics bones, so it has to follow the loading of
    // those bones above.
    SetBreastPhysics(model, look.breastSize);
}

void CharacterLoaderUtil::RemovePartsForHuman(BodyPartsType partsType, HumanAvatarData& humanAvatar,
                                              ModelObject& modelObject) {
    // Reuses the path for changing parts with an item ID of 0, no resources and no armour, so that
    // colours, morphs and height are brought up to date as well.
    ChangePartsForHuman(partsType, 0, {}, nullptr, humanAvatar, modelObject);
}

void CharacterLoaderUtil::SetHumanMorphs(HumanCustom& custom, const HumanAvatarData& look) {
    // The loops run to fixed maxima, so the arrays in the look must have at least that many
    // entries. The four hair parts share one maximum, which is why they share a loop.
    for (std::int32_t i = 0; i < GameConstant::HairAdjustMax; ++i) {
        custom.hairModule.SetHairAdjust(i, look.hairAdjusts[i]);
        custom.frontHairModule.SetHairAdjust(i, look.frontHairAdjusts[i]);
        custom.backHairModule.SetHairAdjust(i, look.backHairAdjusts[i]);
        custom.addHairModule.SetHairAdjust(i, look.addHairAdjusts[i]);
    }
    for (std::int32_t i = 0; i < GameConstant::TopAdjustMax; ++i)
        custom.topModule.SetTopAdjust(i, look.topAdjusts[i]);
    for (std::int32_t i = 0; i < GameConstant::BottomAdjustMax; ++i)
        custom.bottomModule.SetBottomAdjust(i, look.bottomAdjusts[i]);
    for (std::int32_t i = 0; i < GameConstant::HeadAdjustMax; ++i)
        custom.headModule.SetHeadAdjust(i, look.headAdjusts[i]);
    // This sets the shape only; the physics for the same value is adjusted in SetBreastPhysics.
    custom.topModule.SetBreastSize(look.breastSize);

    FaceModule& face = custom.faceModule;
    face.SetNoseSize(look.noseSize);
    face.SetNosePosition(look.nosePosition);
    for (std::int32_t i = 0; i < GameConstant::NoseShapeMax; ++i)
        face.SetNoseShape(i, look.noseShapes[i]);
    face.SetMouthWidthSize(look.mouthWidthSize);
    face.SetMouthPosition(look.mouthPosition);
    face.SetEyeHeightSize(look.eyeHeightSize);
    face.SetEyeWidthSize(look.eyeWidthSize);
    face.SetEyeDistance(look.eyeDistance);
    face.SetEyeHeight(look.eyeHeight);
    for (std::int32_t i = 0; i < GameConstant::EyebrowShapeMax; ++i)
        face.SetEyebrowShape(i, look.eyebrowShapes[i]);
    face.SetNpcEyebrow(look.npcEyebrow);
    face.SetNpcEye(look.npcEye);
    face.SetNpcNose(look.npcNose);
    face.SetNpcMouth(look.npcMouth);
}

void CharacterLoaderUtil::SetHumanColors(HumanCustom& custom, const HumanAvatarData& look,
                                         HeadColorType headColorType) {
    custom.SetSkinColor(look.skinColor);
    // Each hair part has its own base, shade and sub colours, so they can differ from one another.
    const auto setHair = [&](BodyPartsType hair, engine::Color32 color, engine::Color32 shadeAddColor,
                             const AvatarSubColors& subColors) {
        custom.SetHairColor(hair, color);
        custom.SetHairShadeAddColor(hair, shadeAddColor);
        for (std::size_t i = 0; i < subColors.size(); ++i)
            custom.SetSubColor(hair, static_cast<std::int32_t>(i), subColors[i]);
    };
    setHair(BodyPartsType::Hair, look.hairColor, look.hairShadeAddColor, look.hairSubColors);
    setHair(BodyPartsType::FrontHair, look.frontHairColor, look.frontHairShadeAddColor, look.frontHairSubColors);
    setHair(BodyPartsType::BackHair, look.backHairColor, look.backHairShadeAddColor, look.backHairSubColors);
    setHair(BodyPartsType::AddHair, look.addHairColor, look.addHairShadeAddColor, look.addHairSubColors);
    // A helmet can show hair or skin of its own, which then takes the colour of the main hair or
    // of the body. With None, neither is set, but the shade colour below is.
    if (headColorType == HeadColorType::Hair)
        custom.SetHeadHairColor(look.hairColor);
    else if (headColorType == HeadColorType::Skin)
        custom.SetHeadSkinColor(look.skinColor);
    custom.SetHeadHairShadeAddColor(look.hairShadeAddColor);
    custom.SetLeftEyeColor(look.leftEyeColor);
    custom.SetRightEyeColor(look.rightEyeColor);
    custom.SetEyebrowColor(look.eyebrowColor);
}

void CharacterLoaderUtil::FitHairToArmor(HumanCustom& custom, HumanAvatarData& look, const MasterDatas& masterDatas) {
    // Only tops and headgear can ask for flattened hair, for example a hood that belongs to a top.
    constexpr BodyPartsType covers[] = {BodyPartsType::Top, BodyPartsType::Head};
    const bool isCovered = std::ranges::any_of(covers, [&](BodyPartsType type) {
        // An unknown or empty part gives no row and therefore doesn't count. `look` is only read
        // here; it isn't const because GetPartId returns a reference that can be written to.
        const AvatarArmorData* armor = FindArmor(type, GetPartId(look, type), masterDatas);
        return armor && armor->IsHairHelmFit();
    });
    // All four hair parts get the same value: 100 if at least one of the two asks for it,
    // otherwise 0. If a fitting helmet is removed while the top still asks for it, the value stays
    // 100.
    for (HairModule* hair :
         {&custom.hairModule, &custom.frontHairModule, &custom.backHairModule, &custom.addHairModule})
        hair->SetHairHelmFit(isCovered ? 100 : 0);
}

void CharacterLoaderUtil::SetHairFixedColor(HumanCustom& custom, bool enabled) {
    for (const BodyPartsType hair : HumanCustom::Hairs)
        custom.SetHairFixedColor(hair, enabled);
    // The hair that is part of a helmet has a separate switch, and has to match the real hair.
    custom.SetHeadHairFixedColor(enabled);
}

void CharacterLoaderUtil::SetHumanHeight(ModelObject& model, float heightOffset) {
    model.SetAvatarHeightOffset(heightOffset);
    // The model is moved relative to its parent, and x and z are reset to 0. If the model's own
    // offset is 0.1 and the armour's 0.05, y becomes 0.15.
    model.GetTransform().SetLocalPosition({0, model.GetHeightOffset() + heightOffset, 0});
}

void CharacterLoaderUtil::SetBreastPhysics(ModelObject& model, std::int32_t breastSize) {
    constexpr std::string_view name =
        ModelConstant::PhysicsBoneNames[static_cast<std::size_t>(PhysicsBoneType::Breast)];
    // The model must have a controller for the top, since it is used without a check. The
    // reference lets the changes reach the controller's own particles.
    std::vector<PhysicsBoneParticle>& particles = model.GetPhysicsBoneController(PhysicsBoneType::Top)->GetParticles();
    for (PhysicsBoneParticle& particle : particles) {
        // Particles without a parent are skipped; the index would also be invalid for the lookup
        // below.
        if (particle.parentIndex == PhysicsBoneParticle::InvalidIndex)
            continue;
        const std::shared_ptr<Bone>& bone = particles[particle.parentIndex].bone;
        // The name of the parent's bone decides, not that of the particle. The first particle of a
        // chain, whose parent is some other bone, is therefore left alone, and those below it are
        // adjusted.
        if (!bone || !bone->GetName().starts_with(name))
            continue;
        // Negative sizes lower the weight: -30 gives -0.3 + 1 = 0.7, and -100 gives 0. The
        // division is done in float, because integers would round -30 / 100 to 0. Sizes of 0 and
        // above leave the weight as it is.
        if (breastSize < 0)
            particle.stiffnessWeight = static_cast<float>(breastSize) / 100 + 1;
        // This applies to matching particles of every size, not only to negative ones.
        particle.forceRate = 0;
    }
}

HeadColorType CharacterLoaderUtil::GetHeadColorType(ArmorType armorType) {
    // Tells which colour of the body a helmet's own surface takes. Types that aren't listed,
    // including those of other parts, take none.
    switch (armorType) {
        case ArmorType::Helm:
            return HeadColorType::Skin;
        case ArmorType::HalfHelm:
        case ArmorType::FullFace:
            return HeadColorType::Hair;
        default:
            return HeadColorType::None;
    }
}

EquipmentBoneType CharacterLoaderUtil::ItemCustomizeStandardPositionTypeToEquipmentBoneType(
    ItemCustomizeStandardPositionType standardPosition, EquipmentBoneType boneType) {
    using Bone = EquipmentBoneType;
    // The order must match the enumerators of ItemCustomizeStandardPositionType after None,
    // because the value is used as an index.
    static constexpr Bone bones[] = {Bone::Head,
                                     Bone::Neck,
                                     Bone::Spine1,
                                     Bone::LeftShoulder,
                                     Bone::LeftArm,
                                     Bone::LeftForeArm,
                                     Bone::LeftHand,
                                     Bone::LeftFingerBase,
                                     Bone::LeftHandThumb1,
                                     Bone::LeftHandMiddle1,
                                     Bone::SubWeapon,
                                     Bone::RightShoulder,
                                     Bone::RightArm,
                                     Bone::RightForeArm,
                                     Bone::RightHand,
                                     Bone::RightFingerBase,
                                     Bone::RightHandThumb1,
                                     Bone::RightHandMiddle1,
                                     Bone::MainWeapon,
                                     Bone::Spine,
                                     Bone::Hips,
                                     Bone::LeftUpLeg,
                                     Bone::LeftLeg,
                                     Bone::LeftFoot,
                                     Bone::LeftToeBase,
                                     Bone::RightUpLeg,
                                     Bone::RightLeg,
                                     Bone::RightFoot,
                                     Bone::RightToeBase,
                                     Bone::Root};
    // Value 1 becomes index 0, which is Head, and value 30 becomes index 29, which is Root. None
    // gives -1 and falls back to the bone from the master data, as does any value above 30.
    const int index = static_cast<int>(standardPosition) - 1; // the first enumerator is None
    return index >= 0 && index < static_cast<int>(std::size(bones)) ? bones[index] : boneType;
}

} // namespace game
