#pragma once

#include "character/model/ModelAttachments.h"
#include "core/const/CharacterTypes.h"
#include "data/player/HumanAvatarData.h"

#include <cstdint>
#include <memory>
#include <span>

namespace game {

class Character;
class HumanCustom;
class IResource;
class MasterDatas;
class ModelObject;
class SaveData;
enum class ArmorType;
enum class EquipmentBoneType;
enum class HeadColorType;
enum class ModelType;
enum class PhysicsBoneType;
struct AvatarAccessoryData;
struct AvatarArmorData;
struct AvatarEquipData;
struct AvatarHairData;
struct AvatarWeaponData;
struct ModelResource;
template <class BoneType>
struct AvatarEffectData;

// Creates models from loaded files, and changes the parts of a human. All files must be loaded. Physics bone files may
// be null, and stay owned by the caller. If the mesh couldn't be loaded, functions return null, and the caller keeps
// all files.
class CharacterLoaderUtil {
public:
    static ModelObject* CreateModel(const ModelResource& modelResource, ModelType modelType, bool lightProbeEnabled,
                                    bool shadowEnabled, std::int32_t layer);
    static ModelObject* CreateActor(Character& chara, const ModelResource& modelResource,
                                    const std::shared_ptr<IResource>& physicsBoneResource, ModelType modelType,
                                    const SaveData& saveData);
    static ModelObject* CreateRideAvatar(Character& chara, const ModelResource& modelResource, ModelType modelType,
                                         const SaveData& saveData);

    // These attach the new model to that of the parent, in the slot with the given index.
    static ModelObject* CreateWeapon(const ModelResource& modelResource,
                                     const std::shared_ptr<IResource>& physicsBoneResource, std::int32_t weaponIndex,
                                     ModelWeaponData::AttachType attachType, const AvatarEquipData& sheatheData,
                                     const AvatarEquipData& drawData, const AvatarWeaponData& weaponData,
                                     GenderType gender, const AvatarWeaponInfo& info, Character& parent);
    static ModelObject* CreateAccessory(const ModelResource& modelResource,
                                        const std::shared_ptr<IResource>& physicsBoneResource,
                                        std::int32_t accessoryIndex, const AvatarAccessoryData& accessoryData,
                                        GenderType gender, const AvatarAccessoryInfo& info, Character& parent);
    static ModelObject* CreateHeadAccessory(const ModelResource& modelResource,
                                            const std::shared_ptr<IResource>& physicsBoneResource,
                                            const AvatarAccessoryData& accessoryData, GenderType gender,
                                            const AvatarAccessoryInfo& info, Character& parent);
    static void RemoveWeapon(Character& chara, std::int32_t weaponIndex);
    static void RemoveAccessory(Character& chara, std::int32_t accessoryIndex);
    static void RemoveHeadAccessory(Character& chara);

    // GetPartId returns the part's ID in the avatar data. The others return the row with the given ID, or null.
    static std::int32_t& GetPartId(HumanAvatarData& look, BodyPartsType partsType);
    static const AvatarArmorData* FindArmor(BodyPartsType partsType, std::int32_t id, const MasterDatas& masterDatas);
    static const AvatarEffectData<EquipmentBoneType>* FindArmorEffects(BodyPartsType partsType, std::int32_t id,
                                                                       const MasterDatas& masterDatas);
    static const AvatarHairData* FindHair(BodyPartsType partsType, std::int32_t id, const MasterDatas& masterDatas);

    // Sets the mesh and textures of a part, but not its physics bones or its ID in the avatar data. Without a mesh, the
    // part is removed.
    static void SetHumanPart(BodyPartsType partsType, const ModelResource& modelResource, ModelObject& modelObject);
    static void LoadPhysicsBones(ModelObject& modelObject, PhysicsBoneType type,
                                 const std::shared_ptr<IResource>& physicsBoneResource);

    // Adds a part, and removes the parts that it covers. For armour, `armor` is its row. `dyeingColors` are its colours
    // if it is dyed.
    static void ChangePartsForHuman(BodyPartsType partsType, std::int32_t itemId, const ModelResource& modelResource,
                                    const std::shared_ptr<IResource>& physicsBoneResource, HumanAvatarData& humanAvatar,
                                    ModelObject& modelObject, const AvatarArmorData* armor = nullptr,
                                    std::span<const engine::Color32> dyeingColors = {});
    static void RemovePartsForHuman(BodyPartsType partsType, HumanAvatarData& humanAvatar, ModelObject& modelObject);

    // These two functions apply everything in the avatar data except for the parts: first the shapes, then the colours.
    static void SetHumanMorphs(HumanCustom& custom, const HumanAvatarData& humanAvatar);
    static void SetHumanColors(HumanCustom& custom, const HumanAvatarData& humanAvatar, HeadColorType headColorType);
    // Call this after any change to the parts, because new hair has to fit under the armour.
    static void FitHairToArmor(HumanCustom& custom, HumanAvatarData& humanAvatar, const MasterDatas& masterDatas);
    static void SetHairFixedColor(HumanCustom& custom, bool enabled);
    static void SetHumanHeight(ModelObject& modelObject, float heightOffset); // offset caused by the armour
    static void SetBreastPhysics(ModelObject& modelObject, std::int32_t breastSize);
    static HeadColorType GetHeadColorType(ArmorType armorType);

    // Returns the bone that the player has chosen for an item, or the given default.
    static EquipmentBoneType ItemCustomizeStandardPositionTypeToEquipmentBoneType(
        ItemCustomizeStandardPositionType standardPosition, EquipmentBoneType boneType);
};

} // namespace game
