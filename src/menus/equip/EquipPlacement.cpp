/*
 * Finds where an equipped item is attached to the character's model and derives which placement
 * settings may be changed. Get relies on GetSlot for the attachment, then combines its lock flags
 * with the network version.
 */
#include "menus/equip/EquipPlacement.h"

#include "character/model/ModelObject.h"
#include "character/runtime/Character.h"
#include "core/const/EquipmentTypes.h"
#include "core/const/NetworkVersionConstant.h"
#include "data/player/GameConfigData.h"

namespace game {

ModelAccessoryData* EquipPlacement::GetSlot(const Character& character, EquipsIndex part) {
    if (!character.IsModelReady())
        return nullptr;
    ModelObject& model = *character.modelObject;
    switch (part) {
        case EquipsIndex::MainWeapon:
        case EquipsIndex::SubWeapon:
            return &model.GetWeapon(static_cast<int>(part));
        case EquipsIndex::Head:
            return &model.GetHeadAccessory();
        case EquipsIndex::Accessory1:
        case EquipsIndex::Accessory2:
        case EquipsIndex::Accessory3:
            // Accessory1 becomes index 0. This relies on the three accessory values being
            // consecutive.
            return &model.GetAccessory(static_cast<int>(part) - static_cast<int>(EquipsIndex::Accessory1));
        default:
            return nullptr;
    }
}

EquipPlacement EquipPlacement::Get(const Character& character, EquipsIndex part, const GameConfigData& gameConfigData) {
    const ModelAccessoryData* const slot = GetSlot(character, part);
    const bool isWeapon = part == EquipsIndex::MainWeapon || part == EquipsIndex::SubWeapon;
    using Version = NetworkVersionConstant;
    const std::int32_t version = isWeapon                    ? Version::WeaponStandardPositionVer
                                 : part == EquipsIndex::Head ? Version::HeadAccessoryStandardPositionVer
                                                             : Version::AccessoryStandardPositionVer;
    const bool isVersionLater = gameConfigData.IsNetworkVersionLater(version);
    // An older version rules out every setting for weapons, but only standardPosition for other
    // items. An unlocked head accessory then still gets position, rotation and scale.
    if (!slot || !slot->model || (isWeapon && !isVersionLater))
        return {};
    return {!slot->adjustPositionLocked, !slot->adjustRotationLocked, !slot->adjustScaleLocked,
            !slot->standardPositionLocked && isVersionLater};
}

} // namespace game
