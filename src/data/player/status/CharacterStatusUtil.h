#pragma once

#include "core/const/EquipmentTypes.h"
#include "data/player/status/CharacterStatusParameter.h"

#include <cstdint>
#include <memory>
#include <span>
#include <vector>

namespace game {

class CharacterGrowth;
class CharacterInventory;
class CharacterStatus;
class GameConfigData;
class ItemBag;
class MasterDatas;
class UserData;
struct AbilityEffectData;
struct Inventory;
struct ItemData;
struct ItemSlotData;
struct JobStatusLevelData;
struct UniqueItemData;

// The inventory that contains a worn item.
enum class EquipInventoryType {
    Unknown = 0,
    Bag = 1,
    Warehouse = 2,
    Dresser = 3,
};

// The effects of several abilities. Each span contains the rows of one ability in MasterAbilityEffect.
using AbilityEffectLists = std::vector<std::span<const AbilityEffectData>>;

// Calculates the status and effects of equipment, and power ratings.
class CharacterStatusUtil {
public:
    static std::int32_t PercentageCeil(std::int32_t percent, std::int32_t value); // 100 must be divisible by `percent`

    // Returns the bonuses of equipment with the given level and limit-break count.
    static CharacterStatusEquipParameter GetEquipLevelupState(const ItemData& itemData, std::int32_t buildup,
                                                              std::int32_t overLimit, const MasterDatas& masterDatas);
    static CharacterStatusEquipParameter GetEquipLevelupState(const UniqueItemData& item,
                                                              const MasterDatas& masterDatas);

    // Functions that return an ID in MasterAbilityEffect, or 0.
    static std::int32_t GetAbilityId(const ItemData& itemData, std::int32_t overLimit, const MasterDatas& masterDatas);
    static std::int32_t GetAbilityId(const UniqueItemData& item, const ItemData& itemData,
                                     const MasterDatas& masterDatas);
    static std::int32_t GetCoreAbilityId(const ItemData& coreData, std::int32_t buildup,
                                         const MasterDatas& masterDatas);
    static std::int32_t GetCoreAbilityId(const UniqueItemData& core, const ItemData& coreData,
                                         const MasterDatas& masterDatas);

    // Functions that append the effects of an item, of its cores, and of abilities added to it.
    static void AddAbilityByEquip(const UniqueItemData& item, const ItemData& itemData, const MasterDatas& masterDatas,
                                  AbilityEffectLists& abilities);
    static void AddAbilityByEquipCore(const UniqueItemData& item, const ItemBag& bag, const MasterDatas& masterDatas,
                                      AbilityEffectLists& abilities);
    static void AddAbilityByJobWeapon(const UniqueItemData& item, std::int32_t jobId, const MasterDatas& masterDatas,
                                      const GameConfigData& gameConfigData, AbilityEffectLists& abilities);
    static void AddAbilityByRecycleAbility(const UniqueItemData& item, const MasterDatas& masterDatas,
                                           const GameConfigData& gameConfigData, AbilityEffectLists& abilities);

    // Functions that calculate the power rating, a single number for overall strength. The protocol version determines
    // the formula: Version3 from 37 on, Version2 from 16 to 36. For older versions, call GetTotalPower() of the
    // parameters, such as CharacterStatusEquipParameter. `bag` contains the inserted cores.
    static std::int32_t GetTotalPowerForItemVersion2(const ItemData& itemData, std::int32_t buildup,
                                                     std::int32_t overLimit, std::span<const ItemSlotData> slots,
                                                     const MasterDatas& masterDatas, const ItemBag& bag);
    static std::int32_t GetTotalPowerForItemVersion3(const ItemData& itemData, std::int32_t buildup,
                                                     std::int32_t overLimit, std::span<const ItemSlotData> slots,
                                                     const MasterDatas& masterDatas, const ItemBag& bag);
    static std::int32_t GetTotalPowerForUniqueItemVersion2(const UniqueItemData& item, const MasterDatas& masterDatas,
                                                           const ItemBag& bag);
    static std::int32_t GetTotalPowerForUniqueItemVersion3(const UniqueItemData& item, const MasterDatas& masterDatas,
                                                           const ItemBag& bag);
    static std::int32_t GetTotalPowerForBaseParameterVersion2(const CharacterStatusBaseParameter& parameter);
    static std::int32_t GetTotalPowerForBaseParameterVersion3(const CharacterStatusBaseParameter& parameter);
    static std::int32_t GetTotalPowerForStatusVersion2(const CharacterStatus& status);
    static std::int32_t GetTotalPowerForStatusVersion3(const CharacterStatus& status);

    // Returns a character's experience within its level after a gain. `level` receives the new level, which is limited
    // to the job's maximum. For an unknown job or level, the result is 0 and `level` null.
    static std::int32_t AddExp(const CharacterGrowth& growth, std::int32_t gainedExp, const MasterDatas& masterDatas,
                               const JobStatusLevelData*& level);

    // Functions that find a worn item in the bag or the warehouse. If a slot is given, they search the character's
    // dresser first. If the item isn't found, they return null and Unknown.
    static const ItemBag& GetEquipItemBag(EquipInventoryType type, const Inventory& inventory);
    static std::shared_ptr<UniqueItemData> GetEquipItem(std::int64_t uniqueId, const Inventory& inventory,
                                                        EquipInventoryType* type = nullptr);
    static std::shared_ptr<UniqueItemData> GetEquipItem(std::int64_t uniqueId, EquipsIndex slot,
                                                        const Inventory& inventory,
                                                        const CharacterInventory& characterInventory,
                                                        EquipInventoryType* type = nullptr);
    static const ItemData* GetEquipItemData(std::int64_t uniqueId, EquipsIndex slot, const Inventory& inventory,
                                            const CharacterInventory& characterInventory,
                                            const MasterDatas& masterDatas);

    // Returns whether the character holds a second weapon instead of a shield.
    static bool IsDualWeaponEquipped(const CharacterStatus& status, const MasterDatas& masterDatas,
                                     const UserData& userData);
};

} // namespace game
