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

// Makes models of loaded files, and changes what a human wears. All files are there when it is called; a file of
// physics bones may be null, and stays the caller's. Where the mesh couldn't be loaded nothing is made: the answer is
// null, and the other files stay the caller's too.
class CharacterLoaderUtil {
public:
    static ModelObject* CreateModel(const ModelResource& modelResource, ModelType modelType, bool lightProbeEnabled,
                                    bool shadowEnabled, std::int32_t layer);
    static ModelObject* CreateActor(Character& chara, const ModelResource& modelResource,
                                    const std::shared_ptr<IResource>& physicsBoneResource, ModelType modelType,
                                    const SaveData& saveData);
    static ModelObject* CreateRideAvatar(Character& chara, const ModelResource& modelResource, ModelType modelType,
                                         const SaveData& saveData);

    // These hang on the parent's model, in the slot of that index.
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

    // GetPartId is the id that a look has for a part. The others find the row for such an id, or null.
    static std::int32_t& GetPartId(HumanAvatarData& look, BodyPartsType partsType);
    static const AvatarArmorData* FindArmor(BodyPartsType partsType, std::int32_t id, const MasterDatas& masterDatas);
    static const AvatarEffectData<EquipmentBoneType>* FindArmorEffects(BodyPartsType partsType, std::int32_t id,
                                                                       const MasterDatas& masterDatas);
    static const AvatarHairData* FindHair(BodyPartsType partsType, std::int32_t id, const MasterDatas& masterDatas);

    // The files of a part alone. Without a mesh the part goes.
    static void SetHumanPart(BodyPartsType partsType, const ModelResource& modelResource, ModelObject& modelObject);
    static void LoadPhysicsBones(ModelObject& modelObject, PhysicsBoneType type,
                                 const std::shared_ptr<IResource>& physicsBoneResource);

    // Puts on a part, and takes off what it covers. For armour, `armor` is its row, and `dyeingColors` are its colours
    // if it is dyed.
    static void ChangePartsForHuman(BodyPartsType partsType, std::int32_t itemId, const ModelResource& modelResource,
                                    const std::shared_ptr<IResource>& physicsBoneResource, HumanAvatarData& humanAvatar,
                                    ModelObject& modelObject, const AvatarArmorData* armor = nullptr,
                                    std::span<const engine::Color32> dyeingColors = {});
    static void RemovePartsForHuman(BodyPartsType partsType, HumanAvatarData& humanAvatar, ModelObject& modelObject);

    // What a human's look says besides its parts.
    static void SetHumanMorphs(HumanCustom& custom, const HumanAvatarData& humanAvatar);
    static void SetHumanColors(HumanCustom& custom, const HumanAvatarData& humanAvatar, HeadColorType headColorType);
    // To be called after any change of parts: new hair has to fit under armour that is still worn.
    static void FitHairToArmor(HumanCustom& custom, HumanAvatarData& humanAvatar, const MasterDatas& masterDatas);
    static void SetHairFixedColor(HumanCustom& custom, bool enabled);
    static void SetHumanHeight(ModelObject& modelObject, float heightOffset); // by which the armour lifts it
    static void SetBreastPhysics(ModelObject& modelObject, std::int32_t breastSize);
    static HeadColorType GetHeadColorType(ArmorType armorType);

    // The bone that the player chose for a thing, or else the one that is given.
    static EquipmentBoneType ItemCustomizeStandardPositionTypeToEquipmentBoneType(
        ItemCustomizeStandardPositionType standardPosition, EquipmentBoneType boneType);
};

} // namespace game
