#pragma once

#include "core/const/BattleTypes.h"
#include "core/const/CommandEffectType.h"
#include "data/master/MasterTable.h"
#include "data/master/item/ItemCategory.h"
#include "data/player/status/CharacterStatusParameter.h"

#include <array>
#include <string>

namespace game {

enum class BazarPriceCategoryParameter;
enum class EquipsIndex;
enum class GenderType;

// The master data contains further values, which have no names in the code.
enum class ItemFamily {
    None = 0,
};

enum class MaterialCategory {
    None = 0,
    WaterSmall = 1,
    WaterMedium = 2,
    WaterLarge = 3,
    FireSmall = 4,
    FireMedium = 5,
    FireLarge = 6,
    WindSmall = 7,
    WindMedium = 8,
    WindLarge = 9,
    EarthSmall = 10,
    EarthMedium = 11,
    EarthLarge = 12,
    UknownSmall = 13,
    UknownMedium = 14,
    UknownLarge = 15,
    Rainbow = 16,
};

enum class ItemEquipFlag {
    None = 0,
    Accessory = 1,
    Bottom = 2,
    Top = 4,
    Head = 8,
    LeftArm = 16,
    RightArm = 32,
    Armor = 64,
    Weapon = 128,
};

enum class ItemFlag {
    None = 0,
    UseEnabled = 1,
    DropEnabled = 2,
    TradeEnabled = 4,
    StackEnabled = 8,
    BattleUseEnabled = 16,
    Unlimited = 32,
    BazarEnabled = 64,
    AvatarEnabled = 128,
    SubEquipEnabled = 256,
    Valuables = 512,
    WarehouseEnabled = 1024,
    DresserEnabled = 2048,
};

enum class ItemAwakenType {
    None = 0,
    Evolution = 1,
    Divine = 2,
};

// The effect of using an item.
struct ItemEffectInfo {
    SelectType selectType{};
    CommandEffectType type{};
    std::int32_t value1 = 0; // meaning depends on the type, such as the ID of a gained item
    std::int32_t value2 = 0;
};

struct ItemData : IdData {
    void Serialize(TableFile& file, std::int32_t version, std::vector<CharacterStatusEquipParameter>& statuses);

    bool IsShownInItemBag() const { return itemCategory != ItemCategory::Recipe; }
    float GetNoteIntervalTime() const { return static_cast<float>(noteIntervalMsTime) / 1000; } // in seconds
    float GetNoteAnimationTime() const { return static_cast<float>(noteAnimationMsTime) / 1000; }
    std::int32_t GetEquipDisplayId(GenderType gender) const;
    std::int32_t GetMaxStack() const { return IsStack() ? 9999 : 1; }

    bool IsGachaTicket() const { return itemEffects[0].type == CommandEffectType::GachaTicketId; }
    bool IsPartnerBuildUpItem() const;
    bool IsHousing() const;
    bool IsAlchemyMaterial() const;
    bool IsWeapon() const;
    bool IsArmor() const;
    bool IsEquipSlotCore() const { return itemCategory == ItemCategory::EquipSlotCore; }
    bool IsCustomizable() const;

    bool IsRightArm() const { return Takes(ItemEquipFlag::RightArm); }
    bool IsLeftArm() const { return Takes(ItemEquipFlag::LeftArm); }
    bool IsMainWeapon() const { return equipFlags == 160; }    // Weapon, RightArm
    bool IsSubWeapon() const { return equipFlags == 144; }     // Weapon, LeftArm
    bool IsTwoHandWeapon() const { return equipFlags == 176; } // Weapon, both arms
    bool IsGauntlet() const { return equipFlags == 112; }      // Armor, both arms
    bool IsConflictParts(const ItemData& itemData) const;      // whether both items occupy the same body part
    // Returns whether the item occupies a body part: 0 right arm, 1 left arm, 2 head, 3 top, 4 bottom.
    bool IsConflictPartsByIndex(std::int32_t partsIndex) const;
    EquipsIndex GetEquipIndex() const;

    bool IsUse() const { return Has(ItemFlag::UseEnabled); }
    bool IsDrop() const { return Has(ItemFlag::DropEnabled); }
    bool IsTrade() const { return Has(ItemFlag::TradeEnabled); }
    bool IsStack() const { return Has(ItemFlag::StackEnabled); }
    bool IsBattleUse() const { return Has(ItemFlag::BattleUseEnabled); }
    bool IsUnlimited() const { return Has(ItemFlag::Unlimited); }
    bool IsBazar() const { return Has(ItemFlag::BazarEnabled); }
    bool IsAvatar() const { return Has(ItemFlag::AvatarEnabled); }
    bool IsSubEquip() const { return Has(ItemFlag::SubEquipEnabled); }
    bool IsValuables() const { return Has(ItemFlag::Valuables); }
    bool IsWarehouse() const { return Has(ItemFlag::WarehouseEnabled); }
    bool IsDresser() const { return Has(ItemFlag::DresserEnabled); }

    std::string name;
    std::string explanation;
    std::string detailExplanation;
    ItemCategory itemCategory{};
    ItemFamily itemFamily{};
    MaterialCategory materialCategory{};
    std::int32_t equipFlags = 0; // ItemEquipFlag: the parts of the body that the item occupies
    std::int32_t flags = 0;      // ItemFlag
    std::int32_t rareRank = 0;
    std::int32_t favorability = 0;
    std::int32_t maxStack = 0; // maximum quantity that a player can own; 0 or less: no limit
    std::int32_t itemGroupId = 0;
    BazarPriceCategoryParameter bazarCurrency{};
    bool banTradeInBazar = false;
    std::int32_t bagSlotConsumption = 1; // bag slots that each stack occupies
    ItemAwakenType awakenType{};
    ElementalType elementalType{};
    CharacterStatusEquipParameter status;
    std::int32_t abilityId = 0;
    std::int32_t maleEquipDisplayId = 0; // model ID for male characters
    std::int32_t femaleEquipDisplayId = 0;
    std::int32_t equipLevelupId = 0;     // ID in MasterEquipLevelupData
    std::int32_t equipMaxstateId = 0;    // ID in MasterEquipMaxStateData and MasterEquipLimitBreakData
    std::int32_t noteIntervalMsTime = 0; // milliseconds between the moments for critical hits with this main weapon
    std::int32_t noteAnimationMsTime = 0;
    std::array<ItemEffectInfo, 1> itemEffects;
    std::int32_t gainExp = 0; // experience that equipment gains from this material; 0 or less: not a material

private:
    bool Has(ItemFlag flag) const { return flags & static_cast<int>(flag); }
    bool Takes(ItemEquipFlag part) const { return equipFlags & static_cast<int>(part); }
};

class MasterItemData : public MasterTable<ItemData> {
public:
    MasterItemData();

private:
    void Serialize(TableFile& file, std::int32_t version, std::vector<ItemData>& rows) override;
};

} // namespace game
