/*
 * Merges the cosmetic items and the equipment of a character into one entry per slot, then turns
 * these entries into IDs and colours for the appearance and into loading requests for the model.
 * The slots in _equipDatas and _avatarDatas are filled first, SetUpdateAvatarData resolves them
 * into _updateAvatarDatas, and GetUncovered and GetShown read that result for both the model and
 * the appearance. The model has to be updated before the appearance, because it finds out what
 * changed by comparing with the old appearance.
 */
#include "character/avatar/UpdateAvatar.h"

#include "character/avatar/CharacterAvatarData.h"
#include "character/custom/HumanCustom.h"
#include "character/load/CharacterLoader.h"
#include "character/load/CharacterLoaderUtil.h"
#include "character/model/ModelObject.h"
#include "character/runtime/Character.h"
#include "data/master/MasterDatas.h"
#include "data/master/avatar/MasterAvatarWeaponData.h"
#include "data/master/avatar/MasterColorPaletteData.h"
#include "data/master/equip/MasterComplexWeaponFamilyData.h"
#include "data/master/item/MasterItemData.h"
#include "data/player/SaveData.h"
#include "data/player/UserData.h"
#include "data/player/status/CharacterStatus.h"

#include <algorithm>

namespace game {
namespace {

constexpr int kSlotCount = static_cast<int>(EquipsIndex::Max);
constexpr int kSubWeapon = static_cast<int>(EquipsIndex::SubWeapon);
// Slots from here on are independent: an accessory covers no other slot and is not covered by one.
// The code depends on the accessories being consecutive and last in the enum.
constexpr int kFirstAccessory = static_cast<int>(EquipsIndex::Accessory1);

// Items that haven't been dyed get their colours from the palette. The colours are also stored in the item.
AvatarAccessoryInfo GetWorn(UniqueItemData& item, std::int32_t avatarId, const ItemData& itemData,
                            const MasterDatas& masterDatas) {
    const std::vector<std::int32_t>* colorIds =
        item.IsCustomize() ? nullptr : UpdateAvatarUtil::GetAvatarColorIdArray(itemData, avatarId, masterDatas);
    // The shorter list sets the limit, so 3 palette IDs and 2 dye colours change 2 colours. A
    // colour without a palette row keeps its old value.
    for (std::size_t i = 0; colorIds && i < std::min(colorIds->size(), item.dyeingColors.size()); ++i)
        if (const ColorPaletteData* palette = masterDatas.masterColorPaletteData->GetById((*colorIds)[i]))
            item.dyeingColors[i] = palette->color;
    return {avatarId,
            item.dyeingColors,
            item.accessoryPosition,
            item.accessoryRotation,
            item.accessoryScale,
            item.accessoryMirror,
            item.accessoryStandardPosition,
            item.IsCustomize()};
}

// Two empty infos are equal whatever else they contain, so leftover colours or positions of a
// removed item do not trigger loading.
bool IsSame(const AvatarAccessoryInfo& a, const AvatarAccessoryInfo& b) {
    return a.id == b.id &&
           (a.id == 0 || (a.subColors == b.subColors && a.position == b.position && a.rotation == b.rotation &&
                          a.scale == b.scale && a.mirror == b.mirror && a.standardPosition == b.standardPosition));
}

AvatarSubColors& GetSubColors(HumanAvatarData& look, BodyPartsType armor) {
    switch (armor) {
        case BodyPartsType::Bottom:
            return look.bottomSubColors;
        case BodyPartsType::Head:
            return look.headSubColors;
        case BodyPartsType::RightHand:
            return look.rightHandSubColors;
        case BodyPartsType::LeftHand:
            return look.leftHandSubColors;
        default:
            return look.topSubColors;
    }
}

void SetArmor(HumanAvatarData& look, BodyPartsType part, const AvatarAccessoryInfo& info) {
    CharacterLoaderUtil::GetPartId(look, part) = info.id;
    GetSubColors(look, part) = info.subColors;
}

// Sets a slot that holds either armour or an attachment.
void SetArmorOrAttachment(HumanAvatarData& look, BodyPartsType part, AvatarAccessoryInfo& attachment,
                          AvatarDataCategory attachmentCategory, const UpdateAvatarData& data) {
    // Both IDs are cleared first, so at most one of them is set afterwards. For a slot without a
    // category both stay 0, which empties it.
    CharacterLoaderUtil::GetPartId(look, part) = attachment.id = 0;
    if (data.category == attachmentCategory)
        attachment = data.info;
    else if (data.category == AvatarDataCategory::Armor)
        SetArmor(look, part, data.info);
}

} // namespace

// Marks the slot as taken even if the ID is 0, so an item without a model still keeps others out.
// The update flag and the armour type are left for the caller to set.
void UpdateAvatarData::SetAvatar(std::int32_t avatarId, AvatarDataCategory newCategory) {
    info.ClearCustomize();
    info.id = avatarId;
    category = newCategory;
    changed = true;
}

void UpdateAvatar::UpdateHumanAvatarByCharacter(const std::shared_ptr<Character>& character, bool updateModel,
                                                const MasterDatas& masterDatas, SaveData& saveData,
                                                const UserData& userData) {
    CharacterData* characterData = saveData.GetCharacterData(character->NetworkId());
    if (!characterData || !characterData->status)
        return;
    // The slots are read again from the save data, so a preview that a menu has put into them is
    // lost.
    UpdateEquipDatasByCharacterId(characterData->id, masterDatas, saveData, userData);
    SetUpdateAvatarData(characterData->humanAvatar.gender, masterDatas, characterData->status->HasDualWeaponPassive());
    // This must precede the two calls below: UpdateModel compares the new items with
    // characterData->humanAvatar, and after the update it would find no differences and load
    // nothing.
    if (updateModel && character->IsModelReady() && character->modelObject->humanModelCustom)
        UpdateModel(character, *characterData);
    UpdateHumanAvatarData(characterData->humanAvatar, *characterData);
    UpdateHumanAvatarData(*character->avatarData->GetHumanAvatar(), *characterData);
}

void UpdateAvatar::UpdateHumanAvatarByCharacterId(std::int32_t characterId, const MasterDatas& masterDatas,
                                                  SaveData& saveData, const UserData& userData) {
    CharacterData* characterData = saveData.GetCharacterData(characterId);
    if (!characterData || !characterData->status)
        return;
    UpdateEquipDatasByCharacterId(characterId, masterDatas, saveData, userData);
    UpdateHumanAvatar(characterData->humanAvatar, characterData->humanAvatar, *characterData, masterDatas);
}

// Works on the slots as they are, so a preview set through GetEquipDatas or GetAvatarDatas takes
// effect. The status is read directly and must exist. The gender comes from saveHumanAvatar, also
// for the target.
void UpdateAvatar::UpdateHumanAvatar(HumanAvatarData& targetHumanAvatar, HumanAvatarData& saveHumanAvatar,
                                     const CharacterData& characterData, const MasterDatas& masterDatas) {
    SetUpdateAvatarData(saveHumanAvatar.gender, masterDatas, characterData.status->HasDualWeaponPassive());
    UpdateHumanAvatarData(saveHumanAvatar, characterData);
    UpdateHumanAvatarData(targetHumanAvatar, characterData);
}

void UpdateAvatar::UpdateEquipDatasByCharacterId(std::int32_t characterId, const MasterDatas& masterDatas,
                                                 const SaveData& saveData, const UserData& userData) {
    const CharacterData* characterData = saveData.GetCharacterData(characterId);
    if (characterData && characterData->status)
        UpdateEquipDatasByEquipData(characterData->status->equipData, characterData->status->avatarData, masterDatas,
                                    userData.inventory, characterData->inventory);
}

void UpdateAvatar::UpdateEquipDatasByEquipData(const EquipData& equipData, const EquipData& avatarData,
                                               const MasterDatas& masterDatas, const Inventory& inventory,
                                               const CharacterInventory& charaInventory) {
    UpdateEquipData(_equipDatas, equipData, masterDatas, inventory, charaInventory);
    UpdateEquipData(_avatarDatas, avatarData, masterDatas, inventory, charaInventory);
}

void UpdateAvatar::UpdateEquipData(EquippedDatas& equippedDatas, const EquipData& equipData,
                                   const MasterDatas& masterDatas, const Inventory& inventory,
                                   const CharacterInventory& charaInventory) {
    for (int slot = 0; slot < kSlotCount; ++slot) {
        EquippedData& equipped = equippedDatas[slot];
        // All slots are overwritten. Without a unique item, itemData is null too, and the other
        // methods recognize an empty slot by that.
        equipped.uniqueData = equipData.GetItemUniqueData(static_cast<EquipsIndex>(slot), inventory, charaInventory);
        equipped.itemData = equipped.uniqueData ? equipped.uniqueData->GetItemData(masterDatas) : nullptr;
    }
}

EquippedDatas UpdateAvatar::GetVisibleEquipData(const MasterDatas& masterDatas, bool canDualWeapon) const {
    EquippedDatas visible = _avatarDatas;
    for (int slot = 0; slot < kSlotCount; ++slot) {
        const ItemData* item = _equipDatas[slot].itemData;
        if (!item)
            continue;
        // An item that does not cover the slot it is in counts as a weapon in the other hand, if
        // the character can wield two.
        const bool isInOtherHand = canDualWeapon && !item->IsConflictPartsByIndex(slot);
        const auto isHiddenBy = [&](int other) {
            const ItemData* const avatar = _avatarDatas[other].itemData;
            if (!avatar || slot >= kFirstAccessory)
                return avatar && other == slot;
            if (!isInOtherHand)
                return avatar->IsConflictPartsByIndex(slot);
            // A weapon in the other hand gives way only to the cosmetic item in the sub weapon
            // slot, either because that covers this slot or because the weapon's category can be
            // combined.
            return other == kSubWeapon && (avatar->IsConflictPartsByIndex(slot) ||
                                           masterDatas.masterComplexWeaponFamilyData->CanComplex(item->itemCategory));
        };
        bool isHidden = false;
        for (int other = 0; other < kSlotCount; ++other)
            isHidden |= isHiddenBy(other);
        // A hidden slot keeps the cosmetic entry, even an empty one. If a cosmetic item in slot 2
        // covers slots 2 and 3, and slot 3 has no cosmetic item of its own, the equipment in slot
        // 3 is hidden and the result for slot 3 is empty.
        if (!isHidden)
            visible[slot] = _equipDatas[slot];
    }
    return visible;
}

void UpdateAvatar::SetUpdateAvatarData(GenderType gender, const MasterDatas& masterDatas, bool canDualWeapon) {
    // A fresh entry has update set and changed cleared. GetShown needs update to be set in empty
    // slots, or a bare top or bottom would not get the inner clothes.
    for (UpdateAvatarData& data : _updateAvatarDatas) {
        data = {};
        data.info.ClearCustomize();
    }
    // Cosmetic items come first and claim their slots through the changed flag, so equipment only
    // gets what they leave. The weapon pair depends on the final state of both hands and comes
    // last.
    SetAvatarIds(gender, _avatarDatas, false, masterDatas, canDualWeapon);
    SetAvatarIds(gender, _equipDatas, true, masterDatas, canDualWeapon);
    SetWeaponSet(masterDatas);
}

// An item fills all free slots that it covers, including its own. Equipment is only visible if all slots that it covers
// are free.
void UpdateAvatar::SetAvatarIds(GenderType gender, const EquippedDatas& items, bool isEquipment,
                                const MasterDatas& masterDatas, bool canDualWeapon) {
    const MasterComplexWeaponFamilyData& families = *masterDatas.masterComplexWeaponFamilyData;
    for (int slot = 0; slot < kSlotCount; ++slot) {
        const ItemData* item = items[slot].itemData;
        // A slot that is already taken skips its own item altogether, including the other slots
        // that this item would cover. Among items of one kind, the lower slot therefore wins.
        if (!item || _updateAvatarDatas[slot].changed)
            continue;
        const std::int32_t avatarId = item->GetEquipDisplayId(gender);
        // Writes the item's model into a slot, but only the item's own slot gets the update flag.
        // For an item in slot 2 that covers 2 and 3, both entries have its ID, and GetShown
        // returns ID 0 for slot 3, so the model appears once.
        const auto fill = [&](int place) {
            UpdateAvatarData& data = _updateAvatarDatas[place];
            data.SetAvatar(avatarId, UpdateAvatarUtil::GetAvatarCategory(*item));
            if (items[slot].uniqueData)
                data.info = GetWorn(*items[slot].uniqueData, avatarId, *item, masterDatas);
            data.update = place == slot;
        };
        // The armour type goes to the item's own slot only, and before it is known whether the
        // item is hidden. GetUncovered skips entries with ID 0, so it has no effect while the slot
        // stays empty.
        if (avatarId != 0)
            _updateAvatarDatas[slot].armorType = UpdateAvatarUtil::GetAvatarArmorType(*item, avatarId, masterDatas);
        if (slot >= kFirstAccessory) {
            fill(slot);
            continue;
        }

        const bool isInOtherHand = canDualWeapon && !item->IsConflictPartsByIndex(slot);
        // A covered slot that is occupied counts as taken, unless this is a weapon in the other
        // hand that forms a valid pair with the item there.
        const auto isTaken = [&](int other) {
            const ItemData* const otherItem = items[other].itemData;
            return item->IsConflictPartsByIndex(other) && _updateAvatarDatas[other].changed &&
                   !(isInOtherHand && otherItem && families.IsValid(item->itemCategory, otherItem->itemCategory));
        };
        bool isHidden = false;
        // Cosmetic items skip this check. If slot 4 is occupied, equipment that covers slots 3 and
        // 4 is not shown at all, while a cosmetic item still fills slot 3.
        for (int other = 0; other < kSlotCount && isEquipment; ++other)
            isHidden |= isTaken(other);
        for (int other = 0; other < kSlotCount && !isHidden; ++other) {
            const bool covers = item->IsConflictPartsByIndex(other);
            const bool isPlace =
                isInOtherHand ? other == kSubWeapon && (covers || families.CanComplex(item->itemCategory)) : covers;
            if (isPlace && !_updateAvatarDatas[other].changed)
                fill(other);
        }
    }
}

// A two-handed weapon can consist of a pair, whose second half is shown in the other hand.
void UpdateAvatar::SetWeaponSet(const MasterDatas& masterDatas) {
    const UpdateAvatarData& main = _updateAvatarDatas[0];
    UpdateAvatarData& sub = _updateAvatarDatas[kSubWeapon];
    // An empty sub slot still has update set, just like one with its own item, so both are left
    // alone. The flag is only cleared when an item from another slot covers the sub slot, as a
    // two-handed weapon does.
    if (!main.update || main.category != AvatarDataCategory::Weapon || sub.update)
        return;
    if (const AvatarWeaponSetData* set = masterDatas.masterAvatarWeaponSetData->GetById(main.info.id)) {
        sub.SetAvatar(set->setWeaponId, AvatarDataCategory::Weapon);
        sub.update = true;
    }
}

UpdateAvatar::Uncovered UpdateAvatar::GetUncovered() const {
    Uncovered uncovered;
    // Both flags start as true, and an item can only clear them. FullFace and Suits hide the face
    // and the hair, HalfHelm and FullSet only the hair, so a HalfHelm alone gives face = true and
    // hair = false.
    for (const UpdateAvatarData& data : _updateAvatarDatas) {
        if (data.info.id == 0)
            continue;
        const bool isWholeHead = data.armorType == ArmorType::FullFace || data.armorType == ArmorType::Suits;
        uncovered.face &= !isWholeHead;
        uncovered.hair &= !isWholeHead && data.armorType != ArmorType::HalfHelm && data.armorType != ArmorType::FullSet;
    }
    return uncovered;
}

UpdateAvatarData UpdateAvatar::GetShown(EquipsIndex slot, const CharacterData& characterData) const {
    // Works on a copy, so the fallback to the inner clothes is not stored. A covered slot gets ID
    // 0 but keeps its category, which lets UpdateModel remove what hung there. The inner clothes
    // only appear in a slot that is not covered.
    UpdateAvatarData data = _updateAvatarDatas[static_cast<std::size_t>(slot)];
    if (!data.update)
        data.info.id = 0;
    else if (data.info.id == 0 && (slot == EquipsIndex::Top || slot == EquipsIndex::Bottom))
        data.SetAvatar(slot == EquipsIndex::Top ? characterData.innerTopId : characterData.innerBottomId,
                       AvatarDataCategory::Armor);
    return data;
}

void UpdateAvatar::UpdateModel(const std::shared_ptr<Character>& target, const CharacterData& characterData) {
    // look is the appearance from before the change and stands for what the model shows now; base
    // has the character's own hair and face.
    HumanAvatarData look = characterData.humanAvatar, base = characterData.saveHumanAvatar;
    const auto [hair, face] = GetUncovered();
    for (const BodyPartsType type : HumanCustom::Hairs)
        if (const std::int32_t id = CharacterLoaderUtil::GetPartId(base, type); !hair)
            _characterLoader.StopHumanPart(*target, type); // cancel loading, since another item covers the hair
        else if (CharacterLoaderUtil::GetPartId(look, type) != id)
            _characterLoader.CreateHumanHairForEquipMenu(target, id, type);
    if (!face)
        _characterLoader.StopHumanPart(*target, BodyPartsType::Face);
    else if (look.faceId != base.faceId)
        _characterLoader.CreateHumanFaceForEquipMenu(target, base.faceId);

    const auto changeArmor = [&](BodyPartsType part, const AvatarAccessoryInfo& info) {
        if (CharacterLoaderUtil::GetPartId(look, part) != info.id ||
            (info.id != 0 && GetSubColors(look, part) != info.subColors))
            _characterLoader.CreateHumanArmorForEquipMenu(target, info.id, part, info.subColors);
    };
    // If the slot held an item of another category, remove that immediately.
    const auto change = [&](EquipsIndex slot, BodyPartsType part, const AvatarAccessoryInfo& attachment,
                            AvatarDataCategory attachmentCategory, auto hang) {
        const UpdateAvatarData data = GetShown(slot, characterData);
        // Example: the right hand goes from armour 7 to weapon 12. The armour is removed here with
        // ID 0, the next check is skipped because no weapon hung there, and the last step hangs
        // weapon 12.
        if (data.category != AvatarDataCategory::Armor && CharacterLoaderUtil::GetPartId(look, part) != 0)
            _characterLoader.CreateHumanArmorForEquipMenu(target, 0, part, {});
        if (data.category != attachmentCategory && attachment.id != 0)
            hang(AvatarAccessoryInfo());
        if (data.category == attachmentCategory && !IsSame(attachment, data.info))
            hang(data.info);
        else if (data.category == AvatarDataCategory::Armor)
            changeArmor(part, data.info);
    };
    change(EquipsIndex::MainWeapon, BodyPartsType::RightHand, look.mainWeapon, AvatarDataCategory::Weapon,
           [&](const auto& info) { _characterLoader.CreateWeaponForEquipMenu(target, 0, info); });
    change(EquipsIndex::SubWeapon, BodyPartsType::LeftHand, look.subWeapon, AvatarDataCategory::Weapon,
           [&](const auto& info) { _characterLoader.CreateWeaponForEquipMenu(target, 1, info); });
    change(EquipsIndex::Head, BodyPartsType::Head, look.headAccessory, AvatarDataCategory::Accessory,
           [&](const auto& info) { _characterLoader.CreateHumanHeadAccessoryForEquipMenu(target, info); });
    changeArmor(BodyPartsType::Top, GetShown(EquipsIndex::Top, characterData).info);
    changeArmor(BodyPartsType::Bottom, GetShown(EquipsIndex::Bottom, characterData).info);
    for (int i = 0; i < GameConstant::EquipmentAccessoryMax; ++i) {
        const AvatarAccessoryInfo info = GetShown(static_cast<EquipsIndex>(kFirstAccessory + i), characterData).info;
        if (!IsSame(look.accessories[i], info))
            _characterLoader.CreateAccessoryForEquipMenu(target, i, info);
    }
}

void UpdateAvatar::UpdateHumanAvatarData(HumanAvatarData& look, const CharacterData& characterData) const {
    const auto [hair, face] = GetUncovered();
    // base is a separate record of the chosen hair and face. The look may be
    // characterData.humanAvatar itself, and hair set to 0 here can be restored from base once it
    // is uncovered.
    const HumanAvatarData& base = characterData.saveHumanAvatar;
    if (hair) {
        look.hairId = base.hairId;
        look.CopyFrontHairFromAvatarData(base);
        look.CopyBackHairFromAvatarData(base);
        look.CopyAddHairFromAvatarData(base);
    } else {
        look.hairId = look.frontHairId = look.backHairId = look.addHairId = 0;
    }
    look.faceId = face ? base.faceId : 0;

    const auto getShown = [&](EquipsIndex slot) { return GetShown(slot, characterData); };
    SetArmorOrAttachment(look, BodyPartsType::RightHand, look.mainWeapon, AvatarDataCategory::Weapon,
                         getShown(EquipsIndex::MainWeapon));
    SetArmorOrAttachment(look, BodyPartsType::LeftHand, look.subWeapon, AvatarDataCategory::Weapon,
                         getShown(EquipsIndex::SubWeapon));
    SetArmorOrAttachment(look, BodyPartsType::Head, look.headAccessory, AvatarDataCategory::Accessory,
                         getShown(EquipsIndex::Head));
    SetArmor(look, BodyPartsType::Top, getShown(EquipsIndex::Top).info);
    SetArmor(look, BodyPartsType::Bottom, getShown(EquipsIndex::Bottom).info);
    for (int i = 0; i < GameConstant::EquipmentAccessoryMax; ++i)
        look.accessories[i] = getShown(static_cast<EquipsIndex>(kFirstAccessory + i)).info;
}

} // namespace game
