#include "menus/equip/EquipPlacement.h"

#include "character/model/ModelObject.h"
#include "character/runtime/Character.h"
#include "core/const/EquipmentTypes.h"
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
            return &model.GetAccessory(static_cast<int>(part) - static_cast<int>(EquipsIndex::Accessory1));
        default:
            return nullptr;
    }
}

EquipPlacement EquipPlacement::Get(const Character& character, EquipsIndex part, const GameConfigData& gameConfigData) {
    constexpr int weaponVersion = 88, headBoneVersion = 104, accessoryBoneVersion = 65;
    const ModelAccessoryData* const slot = GetSlot(character, part);
    const bool isWeapon = part == EquipsIndex::MainWeapon || part == EquipsIndex::SubWeapon;
    if (!slot || !slot->model || (isWeapon && !gameConfigData.IsNetworkVersionLater(weaponVersion)))
        return {};
    return {!slot->adjustPositionLocked, !slot->adjustRotationLocked, !slot->adjustScaleLocked,
            !slot->standardPositionLocked &&
                gameConfigData.IsNetworkVersionLater(isWeapon                    ? weaponVersion
                                                     : part == EquipsIndex::Head ? headBoneVersion
                                                                                 : accessoryBoneVersion)};
}

} // namespace game
