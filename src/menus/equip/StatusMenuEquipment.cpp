/*
 * Edits the three equipment sets of the displayed character directly in its status, and keeps a
 * copy of them in `_worn`. A preview changes the sets but not the copy, so restoring the copy ends
 * it. A real change restores first, then edits the set, saves the copy again and sends the whole
 * set to the server. Sent changes are counted until status events answer them, which decides
 * whether the local or the received sets win. Callers that preview or restore must recalculate the
 * stats themselves.
 */
#include "menus/equip/StatusMenuEquipment.h"

#include "app/GlobalData.h"
#include "character/avatar/CharacterAvatarData.h"
#include "character/runtime/Character.h"
#include "character/runtime/CharacterManager.h"
#include "data/master/MasterDatas.h"
#include "data/master/avatar/MasterAvatarWeaponData.h"
#include "data/master/equip/MasterComplexWeaponFamilyData.h"
#include "data/master/item/MasterItemData.h"
#include "data/player/SaveData.h"
#include "data/player/UpdateAvatarUtil.h"
#include "data/player/UserData.h"
#include "data/player/status/CharacterStatus.h"
#include "field/OwnCharacters.h"
#include "menus/status/StatusMenuContext.h"
#include "net/NetworkCommandBuffer.h"
#include "net/auth/Authenticate.h"

#include <algorithm>
#include <utility>

namespace game {
namespace {

bool IsWeaponSlot(EquipsIndex slot) { return slot == EquipsIndex::MainWeapon || slot == EquipsIndex::SubWeapon; }
// Any slot but the main weapon gives the main weapon, so the result is only meaningful for the two
// weapon slots.
EquipsIndex GetOtherHand(EquipsIndex slot) {
    return slot == EquipsIndex::MainWeapon ? EquipsIndex::SubWeapon : EquipsIndex::MainWeapon;
}
// Returns whether the left hand holds a second main weapon, which requires a passive skill.
bool IsSecondWeapon(const CharacterStatus& status, const ItemData* inLeftHand) {
    return status.HasDualWeaponPassive() && inLeftHand && inLeftHand->GetEquipIndex() != EquipsIndex::SubWeapon;
}

bool IsSame(const EquipData& a, const EquipData& b) { // `a` and `b` may have different numbers of slots
    // Runs to the larger size, so that with 4 and 6 slots, the slots 4 and 5 are compared too.
    const auto count = static_cast<std::int32_t>(std::max(a.itemUniqueIds.size(), b.itemUniqueIds.size()));
    for (std::int32_t i = 0; i < count; ++i)
        if (a.GetItemUniqueId(EquipsIndex{i}) != b.GetItemUniqueId(EquipsIndex{i}))
            return false;
    return true;
}

} // namespace

StatusMenuEquipment::StatusMenuEquipment(StatusMenuContext& context) : _context(context) { SelectCharacter(); }

void StatusMenuEquipment::SelectCharacter() {
    _status = _context.GetCharacterData().status;
    CalculateParameter(); // ShowHitPoints needs the result; also updates the number of slots
    ShowHitPoints(_context.GetCharacterData().id);
    Remember();
}

// Must run while the sets hold the actual equipment. During a preview it would save the previewed
// items as worn, and RestoreEquipData could no longer remove them.
void StatusMenuEquipment::Remember() { _worn = {_status->equipData, _status->avatarData, _status->subEquipData}; }

void StatusMenuEquipment::SelectSet(ItemEquipType type) {
    RestoreEquipData();
    _context.itemListEquipType = type;
}

// Returns a reference into the status, so edits change the character at once. Any type other than
// Avatar and SubEquip selects the normal equipment.
EquipData& StatusMenuEquipment::Select(ItemEquipType type, CharacterStatus& status) {
    return type == ItemEquipType::Avatar     ? status.avatarData
           : type == ItemEquipType::SubEquip ? status.subEquipData
                                             : status.equipData;
}
EquipData& StatusMenuEquipment::GetEquipData() const { return Select(_context.itemListEquipType, *_status); }

// Restores all three sets, whichever is selected, but leaves the calculated stats as they are.
// Call CalculateParameter afterwards where they matter.
void StatusMenuEquipment::RestoreEquipData() {
    _status->equipData = _worn.equip;
    _status->avatarData = _worn.avatar;
    _status->subEquipData = _worn.sub;
}

void StatusMenuEquipment::TryOn(const UniqueItemData& item) {
    // Put may have unequipped conflicting items for the previous preview. Starting from the actual
    // equipment again brings them back, so previews don't add up.
    RestoreEquipData();
    Put(static_cast<EquipsIndex>(_context.selectPartsIndex), &item);
}

const ItemData* StatusMenuEquipment::GetWorn(const CharacterStatus& status, EquipsIndex slot) const {
    return status.equipData.GetItemData(slot, _context.fieldContext.userData->inventory,
                                        *_context.fieldContext.masterDatas);
}

// Equips the item, and unequips those that conflict with it.
void StatusMenuEquipment::Put(EquipsIndex slot, const UniqueItemData* item) {
    EquipData& set = GetEquipData();
    set.ChangeEquip(slot, item ? item->uniqueId : 0);
    // Sub-equipment and the slots from Accessory1 on skip the conflict check.
    if (_context.itemListEquipType == ItemEquipType::SubEquip || slot >= EquipsIndex::Accessory1)
        return;
    const ItemData* const master = _context.GetItemData(item);
    for (std::int32_t i = 0; master && i < static_cast<std::int32_t>(EquipsIndex::Max); ++i) {
        const auto other = static_cast<EquipsIndex>(i);
        const auto held = other == slot ? nullptr : _context.FindItem(set.GetItemUniqueId(other), other);
        const ItemData* const heldMaster = _context.GetItemData(held.get());
        // A conflicting item stays if the character has the dual weapon passive and the two
        // categories form a valid pair. Without the passive, the same pair loses the other item.
        // IsRemoveAvatarWeapon repeats this rule and must change with it.
        if (heldMaster && master->IsConflictParts(*heldMaster) &&
            !(_status->HasDualWeaponPassive() &&
              _context.fieldContext.masterDatas->masterComplexWeaponFamilyData->IsValid(master->itemCategory,
                                                                                        heldMaster->itemCategory)))
            set.ChangeEquip(other, 0);
    }
    // A second weapon can't stay in the left hand alone, so emptying the main hand empties both.
    // Emptying the left hand leaves the main weapon.
    if (!item && slot == EquipsIndex::MainWeapon && _context.itemListEquipType == ItemEquipType::Equip &&
        IsSecondWeapon(*_status, GetWorn(*_status, EquipsIndex::SubWeapon)))
        set.ChangeEquip(EquipsIndex::SubWeapon, 0);
}

void StatusMenuEquipment::ChangeEquip(const UniqueItemData& item, bool attach) {
    const auto slot = static_cast<EquipsIndex>(_context.selectPartsIndex);
    const std::int32_t id = _context.GetCharacterData().id;
    RestoreEquipData();
    Put(slot, attach ? &item : nullptr);
    if (_context.itemListEquipType == ItemEquipType::Equip && IsWeaponSlot(slot)) {
        // Needs the sets after Put, because a conflict may have emptied the other hand, whose
        // cosmetic weapon then goes too. It can send a change of its own, so one click may leave
        // two changes in flight.
        UpdateAvatarWeapon(id, slot);
        ChangeMotionCategory(slot, attach ? _context.GetItemData(&item) : nullptr);
    }
    // Send shows the new maximum hit points, so the stats must be calculated before it.
    CalculateParameter();
    Remember();
    Send(id, _context.itemListEquipType);
}

std::shared_ptr<Character> StatusMenuEquipment::TakeFromHolder(const UniqueItemData& item) {
    RestoreEquipData();
    SaveData& saveData = *_context.fieldContext.saveData;
    const auto [holderId, type, index] = _context.FindWearer(item.uniqueId);
    CharacterStatus* const holder = saveData.GetCharacterStatus(holderId);
    if (!holder)
        return nullptr;
    const auto slot = static_cast<EquipsIndex>(index);
    if (type == ItemEquipType::Equip) {
        // Emptied before UpdateAvatarWeapon, which then finds the left hand empty and removes its
        // cosmetic weapon as well.
        if (slot == EquipsIndex::MainWeapon && IsSecondWeapon(*holder, GetWorn(*holder, EquipsIndex::SubWeapon)))
            holder->equipData.ChangeEquip(EquipsIndex::SubWeapon, 0);
        UpdateAvatarWeapon(holderId, slot);
    }
    Select(type, *holder).ChangeEquip(slot, 0);
    Send(holderId, type);
    Remember();
    // Send has shown the hit points from before this calculation, so they are shown again.
    holder->CalculateParameterAll(*_context.fieldContext.masterDatas, saveData,
                                  _context.fieldContext.userData->inventory, *_context.fieldContext.gameConfigData);
    ShowHitPoints(holderId);
    const auto character = _context.fieldContext.characterManager->GetUserById(holderId);
    // Null doesn't mean that nothing was unequipped: sub-equipment, or an item of a holder without
    // a character in the field, has been taken off too, but the caller gets no character to
    // reload.
    if (!character || type == ItemEquipType::SubEquip)
        return nullptr;
    character->DestroyBattleMotion();
    return character;
}

void StatusMenuEquipment::TakeOffSecondWeapon() {
    _changesInFlight += UnequipDualWeapon(_context.fieldContext, _context.GetCharacterData());
    Remember();
}

// Works on the sets as they are, so during a preview the stats include the previewed item.
void StatusMenuEquipment::CalculateParameter() const {
    const FieldContext& field = _context.fieldContext;
    _status->CalculateParameterAll(*field.masterDatas, *field.saveData, field.userData->inventory,
                                   *field.gameConfigData);
}

void StatusMenuEquipment::ShowHitPoints(std::int32_t characterId) const {
    const auto character = _context.fieldContext.characterManager->GetUserById(characterId);
    const CharacterStatus* const status = _context.fieldContext.saveData->GetCharacterStatus(characterId);
    if (!character || !status)
        return;
    SetGreatestHitPoint(*character, status->parameter.equipParam.maxHitPoint);
}

void StatusMenuEquipment::Send(std::int32_t characterId, ItemEquipType type) {
    const FieldContext& field = _context.fieldContext;
    using Buffer = NetworkCommandBuffer;
    const auto send = type == ItemEquipType::Avatar     ? &Buffer::SendChangeAvatarEquip
                      : type == ItemEquipType::SubEquip ? &Buffer::SendChangeSubEquip
                                                        : &Buffer::SendChangeEquip;
    (field.sendBuffer->*send)(characterId, Select(type, *field.saveData->GetCharacterStatus(characterId)),
                              field.authenticate->GetAuthToken(), *field.gameConfigData);
    ++_changesInFlight;
    ShowHitPoints(characterId);
}

// Cosmetic weapons

void StatusMenuEquipment::UpdateAvatarWeapon(std::int32_t characterId, EquipsIndex slot) {
    CharacterStatus& status = *_context.fieldContext.saveData->GetCharacterStatus(characterId);
    if (!IsWeaponSlot(slot))
        return;
    bool isChanged = false;
    const auto takeOff = [&](EquipsIndex hand) {
        isChanged |= status.avatarData.GetItemUniqueId(hand) != 0;
        status.avatarData.ChangeEquip(hand, 0);
    };
    // The cosmetic weapon of the other hand stays while a real weapon is held there.
    if (status.equipData.GetItemUniqueId(GetOtherHand(slot)) == 0)
        takeOff(GetOtherHand(slot));
    takeOff(slot);
    if (isChanged)
        Send(characterId, ItemEquipType::Avatar);
}

// Predicts, without changing anything, whether ChangeEquip would take off a cosmetic weapon, so
// that the menu can warn first.
bool StatusMenuEquipment::IsRemoveAvatarWeapon(const ItemData* item, std::int32_t characterId, EquipsIndex slot) const {
    const CharacterStatus* const status = _context.fieldContext.saveData->GetCharacterStatus(characterId);
    if (!status || !IsWeaponSlot(slot))
        return false;
    if (status->avatarData.GetItemUniqueId(slot) != 0)
        return true;
    const EquipsIndex otherHand = GetOtherHand(slot);
    const ItemData* const other = GetWorn(*status, otherHand);
    if (!other || status->avatarData.GetItemUniqueId(otherHand) == 0)
        return false;
    if (!item)
        return slot == EquipsIndex::MainWeapon && IsSecondWeapon(*status, other);
    return item->IsConflictParts(*other) && !(status->HasDualWeaponPassive() &&
                                              _context.fieldContext.masterDatas->masterComplexWeaponFamilyData->IsValid(
                                                  item->itemCategory, other->itemCategory));
}

// Another weapon type has different poses and attacks, so the motions must change as well.
void StatusMenuEquipment::ChangeMotionCategory(EquipsIndex slot, const ItemData* item) const {
    const GenderType gender = _context.currentCharacter->GetGender();
    // Gives 0 for an empty hand and for items that aren't shown as weapons.
    const auto getModel = [&](const ItemData* weapon) {
        return weapon && UpdateAvatarUtil::GetAvatarCategory(*weapon) == AvatarDataCategory::Weapon
                   ? weapon->GetEquipDisplayId(gender)
                   : 0;
    };
    std::int32_t main = getModel(item), sub = 0;
    if (_status->HasDualWeaponPassive()) {
        sub = getModel(GetWorn(*_status, GetOtherHand(slot)));
        // `main` starts as the changed item. If that is in the left hand, the models trade places:
        // a new left model 20 beside a right model 10 gives main 20 and sub 10, and the swap makes
        // it 10 and 20.
        if (slot == EquipsIndex::SubWeapon)
            std::swap(main, sub);
    }
    if (GlobalData::GetWeaponMotionCategory(main, sub).motionType !=
        _context.currentCharacter->weaponMotionCategoryType)
        _context.currentCharacter->DestroyBattleMotion();
}

// Server events

// The server responds to each change with the complete status. While further changes are pending, its status is older
// than the local one.
void StatusMenuEquipment::OnRecvStatusEvent() {
    const FieldContext& field = _context.fieldContext;
    _status = _context.GetCharacterData().status;
    const bool isAnswer = _changesInFlight > 0;
    // With two changes in flight, the first event lowers the count to 1, and the local sets are
    // written over the older received ones. The second lowers it to 0, and the received sets are
    // accepted.
    if (isAnswer && --_changesInFlight > 0) {
        RestoreEquipData();
    } else {
        // Moved out first, since Remember overwrites `_worn` with the received sets.
        const WornSets wanted = std::move(_worn);
        Remember();
        // A difference from the expected sets counts as a refusal. An earlier refusal is kept
        // until TakeRefusal collects it.
        _isRefused |= isAnswer && !(IsSame(wanted.equip, _worn.equip) && IsSame(wanted.avatar, _worn.avatar) &&
                                    IsSame(wanted.sub, _worn.sub));
    }
    CalculateParameter();
    // Restore the stored appearance, which the event has overwritten.
    for (const std::int32_t id : _context.characterIds)
        if (const auto character = field.characterManager->GetUserById(id); character && character->avatarData)
            if (const HumanAvatarData* const look = character->avatarData->GetHumanAvatar())
                field.saveData->GetCharacterData(id)->humanAvatar = *look;
}

} // namespace game
