/*
 * Maps an item to the avatar table that holds its look, and fills the undyed colour slots of a
 * whole avatar from such tables. The item's category picks weapon, accessory or armour, and armour
 * is split further into top, bottom, head and hand tables. A row lists palette IDs rather than
 * colours, so a second lookup in the palette turns an ID into a colour. The functions keep no
 * state; ModifyHumanAvatar changes the avatar passed to it in place.
 */
#include "data/player/UpdateAvatarUtil.h"

#include "data/master/MasterDatas.h"
#include "data/master/avatar/MasterAvatarAccessoryData.h"
#include "data/master/avatar/MasterAvatarArmorData.h"
#include "data/master/avatar/MasterAvatarWeaponData.h"
#include "data/master/avatar/MasterColorPaletteData.h"
#include "data/master/item/MasterItemData.h"
#include "data/player/CharacterCustom.h"
#include "data/player/HumanAvatarData.h"

#include <algorithm>

namespace game {
namespace {

// Null means either that the category has no armour table or that the table has no row for
// avatarId. Callers treat both alike.
const AvatarArmorData* FindArmor(const ItemData& itemData, std::int32_t avatarId, const MasterDatas& masterDatas) {
    switch (itemData.itemCategory) {
        case ItemCategory::Top:
        case ItemCategory::Body:
        case ItemCategory::Set:
        case ItemCategory::FullSet:
        case ItemCategory::Suits:
            return masterDatas.masterAvatarTopData->GetById(avatarId);
        case ItemCategory::Bottom:
            return masterDatas.masterAvatarBottomData->GetById(avatarId);
        case ItemCategory::HalfHelm:
        case ItemCategory::FullFace:
        case ItemCategory::Helm:
            return masterDatas.masterAvatarHeadData->GetById(avatarId);
        case ItemCategory::Hands:
            return masterDatas.masterAvatarHandData->GetById(avatarId);
        default:
            return nullptr;
    }
}

template <class Table>
void ModifySubColors(AvatarSubColors& subColors, std::int32_t id, const Table& table, const MasterDatas& masterDatas) {
    // ID 0 and an unknown ID both leave the colours as they are.
    const auto* const row = id != 0 ? table.GetById(id) : nullptr;
    if (!row)
        return;
    // The slots and the row's IDs can differ in number, so only indexes present in both are
    // visited: with 2 slots and 3 IDs, the third ID is ignored.
    for (std::size_t i = 0; i < std::min(subColors.size(), row->subColorIds.size()); ++i) {
        // A dyed slot keeps its colour. A slot filled below with anything but the server default
        // also counts as dyed on a later call, so changing the ID afterwards doesn't recolour it.
        if (UpdateAvatarUtil::IsColorCustomize(subColors[i]))
            continue;
        // Without a palette entry the slot stays at the server default.
        if (const ColorPaletteData* palette = masterDatas.masterColorPaletteData->GetById(row->subColorIds[i]))
            subColors[i] = palette->color;
    }
}

} // namespace

AvatarDataCategory UpdateAvatarUtil::GetAvatarCategory(const ItemData& itemData) {
    const ItemCategory category = itemData.itemCategory;
    // The range test relies on the order of ItemCategory: a value added between Sword and
    // DualWeapon becomes a weapon.
    if ((category >= ItemCategory::Sword && category <= ItemCategory::DualWeapon) || category == ItemCategory::Shield)
        return AvatarDataCategory::Weapon;
    if (category == ItemCategory::HeadAccessory || category == ItemCategory::Accessory)
        return AvatarDataCategory::Accessory;
    // This is also the result for categories that aren't equipment; FindArmor then returns null
    // for them.
    return AvatarDataCategory::Armor;
}

ArmorType UpdateAvatarUtil::GetAvatarArmorType(const ItemData& itemData, std::int32_t avatarId,
                                               const MasterDatas& masterDatas) {
    const AvatarArmorData* armor = FindArmor(itemData, avatarId, masterDatas);
    return armor ? armor->armorType : ArmorType::Max;
}

const std::vector<std::int32_t>* UpdateAvatarUtil::GetAvatarColorIdArray(const ItemData& itemData,
                                                                         std::int32_t avatarId,
                                                                         const MasterDatas& masterDatas) {
    // The result points into the table row, so it must not outlive the master data.
    const auto getIds = [](const auto* row) { return row ? &row->subColorIds : nullptr; };
    switch (GetAvatarCategory(itemData)) {
        case AvatarDataCategory::Weapon:
            return getIds(masterDatas.masterAvatarWeaponData->GetById(avatarId));
        case AvatarDataCategory::Accessory:
            return getIds(masterDatas.masterAvatarAccessoryData->GetById(avatarId));
        default:
            return getIds(FindArmor(itemData, avatarId, masterDatas));
    }
}

std::int32_t UpdateAvatarUtil::GetAvatarColorId(const ItemData& itemData, std::int32_t avatarId,
                                                const MasterDatas& masterDatas, std::int32_t subColorIndex) {
    const std::vector<std::int32_t>* ids = GetAvatarColorIdArray(itemData, avatarId, masterDatas);
    return ids && subColorIndex < static_cast<std::int32_t>(ids->size()) ? (*ids)[subColorIndex] : 0;
}

bool UpdateAvatarUtil::IsColorCustomize(engine::Color32 subColor) {
    return subColor != CharacterCustom::ServerDefaultSubColor;
}

void UpdateAvatarUtil::ModifyHumanAvatar(HumanAvatarData& look, const MasterDatas& masterDatas) {
    // This runs before the colours are filled, so that a sub weapon added here gets its default
    // colours too. One that is already set is kept.
    if (look.mainWeapon.id != 0 && look.subWeapon.id == 0)
        if (const AvatarWeaponSetData* set = masterDatas.masterAvatarWeaponSetData->GetById(look.mainWeapon.id))
            look.subWeapon.id = set->setWeaponId;

    const auto modify = [&](AvatarSubColors& subColors, std::int32_t id, const auto& table) {
        ModifySubColors(subColors, id, *table, masterDatas);
    };
    modify(look.mainWeapon.subColors, look.mainWeapon.id, masterDatas.masterAvatarWeaponData);
    modify(look.subWeapon.subColors, look.subWeapon.id, masterDatas.masterAvatarWeaponData);
    modify(look.rightHandSubColors, look.rightHandId, masterDatas.masterAvatarHandData);
    modify(look.leftHandSubColors, look.leftHandId, masterDatas.masterAvatarHandData);
    modify(look.headSubColors, look.headId, masterDatas.masterAvatarHeadData);
    modify(look.topSubColors, look.topId, masterDatas.masterAvatarTopData);
    modify(look.bottomSubColors, look.bottomId, masterDatas.masterAvatarBottomData);
    modify(look.headAccessory.subColors, look.headAccessory.id, masterDatas.masterAvatarAccessoryData);
    for (AvatarAccessoryInfo& accessory : look.accessories)
        modify(accessory.subColors, accessory.id, masterDatas.masterAvatarAccessoryData);
}

} // namespace game
