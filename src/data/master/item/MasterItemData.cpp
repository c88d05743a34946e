/*
 * Serializes item rows in format versions 1 to 7 and classifies items by their category, first
 * effect and equip flags. The table's Serialize prepares the pools that version 7 uses, then has
 * each row serialize itself. The row follows the field order of the file, so every version check
 * there must keep its place.
 */
#include "data/master/item/MasterItemData.h"

#include "core/const/CharacterTypes.h"
#include "core/const/EquipmentTypes.h"

namespace game {

MasterItemData::MasterItemData() : MasterTable(7) {}

void ItemData::Serialize(TableFile& file, std::int32_t version, std::vector<CharacterStatusEquipParameter>& statuses) {
    // Version 7 moved the texts to a pool shared by the rows; older files hold them inline as
    // UTF-16.
    const auto text = [&](std::string& value) { version >= 7 ? file.PooledText(value) : file.Utf16(value); };
    file.Int(id);
    text(name);
    text(explanation);
    if (version >= 7)
        text(detailExplanation);
    else
        file.SkipShort();
    file.Short(itemCategory);
    file.Short(itemFamily);
    file.Byte(materialCategory);
    file.Short(equipFlags);
    file.Short(flags);
    file.Short(rareRank);
    file.Short(favorability);
    // Rows from files older than version 5 keep 0 here, which means no limit.
    if (version >= 5)
        file.Int(maxStack);
    if (version >= 6)
        file.Int(itemGroupId);
    version == 1 ? file.Int(bazarCurrency) : file.Byte(bazarCurrency);
    file.Bool(banTradeInBazar);
    if (version == 1)
        for (int i = 0; i < 3; ++i)
            file.SkipInt();
    // Version 2 alone lacks this value, so its rows keep the default of one slot.
    if (version != 2)
        file.Int(bagSlotConsumption);
    if (version >= 4)
        file.Byte(awakenType);
    if (version >= 2)
        file.Byte(elementalType);
    else
        file.SkipShort();
    // From version 7 on, the status goes through the shared list, which the caller must have set
    // up as a pool; before that it is part of the row.
    version >= 7 ? file.Pooled(statuses, status) : status.Serialize(file);
    file.Int(abilityId);
    file.Int(maleEquipDisplayId);
    file.Int(femaleEquipDisplayId);
    file.Int(equipLevelupId);
    file.Int(equipMaxstateId);
    if (version == 1) {
        file.SkipInt();
        file.SkipInt();
    }
    file.Short(noteIntervalMsTime);
    file.Short(noteAnimationMsTime);
    ItemEffectInfo& effect = itemEffects[0];
    file.Byte(effect.selectType);
    file.Short(effect.type);
    file.Int(effect.value1);
    if (version >= 2)
        file.Int(effect.value2);
    file.Int(gainExp);
}

std::int32_t ItemData::GetEquipDisplayId(GenderType gender) const {
    return gender == GenderType::Male ? maleEquipDisplayId : femaleEquipDisplayId;
}

// Relies on the enum order: every effect type declared between these two counts as a partner
// enhancement.
bool ItemData::IsPartnerBuildUpItem() const {
    const CommandEffectType type = itemEffects[0].type;
    return type >= CommandEffectType::AddPartnerMaxHp && type <= CommandEffectType::AddPartnerMagicDefense;
}

bool ItemData::IsHousing() const {
    const CommandEffectType type = itemEffects[0].type;
    return type == CommandEffectType::HousingObject || type == CommandEffectType::HousingRoomBlueprint;
}

bool ItemData::IsAlchemyMaterial() const {
    return itemCategory >= ItemCategory::Alchemy01Bone && itemCategory <= ItemCategory::Alchemy11Other;
}

bool ItemData::IsWeapon() const {
    return (itemCategory >= ItemCategory::Sword && itemCategory <= ItemCategory::DualWeapon) ||
           itemCategory == ItemCategory::Hands;
}

bool ItemData::IsArmor() const {
    return (itemCategory >= ItemCategory::Top && itemCategory <= ItemCategory::Suits) ||
           itemCategory == ItemCategory::HeadAccessory || itemCategory == ItemCategory::Shield ||
           itemCategory == ItemCategory::Accessory;
}

bool ItemData::IsCustomizable() const {
    return (IsWeapon() && itemCategory != ItemCategory::Hands) || itemCategory == ItemCategory::HeadAccessory ||
           itemCategory == ItemCategory::Shield || itemCategory == ItemCategory::Accessory;
}

// Masks out Armor and Weapon (64 + 128), which tell the kind of item and not a body part. So 176
// and 144 share 16, the left arm, and conflict, while 160 and 144 share only the Weapon bit and
// don't.
bool ItemData::IsConflictParts(const ItemData& itemData) const {
    constexpr int kKinds = static_cast<int>(ItemEquipFlag::Armor) | static_cast<int>(ItemEquipFlag::Weapon);
    return (equipFlags & itemData.equipFlags & ~kKinds) > 0;
}

// The order of kParts defines the index, so index 3 tests Top. An index out of range yields false.
bool ItemData::IsConflictPartsByIndex(std::int32_t partsIndex) const {
    using enum ItemEquipFlag;
    constexpr ItemEquipFlag kParts[] = {RightArm, LeftArm, Head, Top, Bottom};
    return partsIndex >= 0 && partsIndex < std::ssize(kParts) && Takes(kParts[partsIndex]);
}

// The flags are tested before the category, and they must match exactly. That is how gauntlets,
// which carry the Armor flag, get the main weapon slot. Items that cover several parts, such as a
// full set, get the Top slot only, and an accessory always gets the first accessory slot.
EquipsIndex ItemData::GetEquipIndex() const {
    if (IsGauntlet() || IsMainWeapon() || IsTwoHandWeapon())
        return EquipsIndex::MainWeapon;
    if (IsSubWeapon())
        return EquipsIndex::SubWeapon;
    switch (itemCategory) {
        case ItemCategory::Shield:
            return EquipsIndex::SubWeapon;
        case ItemCategory::Top:
        case ItemCategory::Body:
        case ItemCategory::Set:
        case ItemCategory::FullSet:
        case ItemCategory::Suits:
            return EquipsIndex::Top;
        case ItemCategory::Bottom:
            return EquipsIndex::Bottom;
        case ItemCategory::HalfHelm:
        case ItemCategory::FullFace:
        case ItemCategory::Helm:
        case ItemCategory::HeadAccessory:
            return EquipsIndex::Head;
        case ItemCategory::Accessory:
            return EquipsIndex::Accessory1;
        default:
            return EquipsIndex::None;
    }
}

void MasterItemData::Serialize(TableFile& file, std::int32_t version, std::vector<ItemData>& rows) {
    std::vector<CharacterStatusEquipParameter> statuses;
    const auto list = [&] { file.IntList(rows, [&](ItemData& row) { row.Serialize(file, version, statuses); }); };
    // Older files have no pools, so the rows are the whole content.
    if (version < 7)
        return list();
    // The list is serialized inside both pools because its rows refer to them for their texts and
    // statuses.
    file.TextPool([&] {
        file.Pool(
            statuses, [&](CharacterStatusEquipParameter& status) { status.Serialize(file); }, list);
    });
}

} // namespace game
