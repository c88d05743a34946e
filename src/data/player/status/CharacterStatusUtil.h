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

// Where something that is worn lies.
enum class EquipInventoryType {
    Unknown = 0,
    Bag = 1,
    Warehouse = 2,
    Dresser = 3,
};

// The effects of several abilities. They are rows of the master table.
using AbilityEffectLists = std::vector<std::span<const AbilityEffectData>>;

// What pieces of equipment are worth and do, and the numbers that sum up how strong something is.
class CharacterStatusUtil {
public:
    static std::int32_t PercentageCeil(std::int32_t percent, std::int32_t value); // `percent` has to divide 100

    // What equipment adds at its level and limit break.
    static CharacterStatusEquipParameter GetEquipLevelupState(const ItemData& itemData, std::int32_t buildup,
                                                              std::int32_t overLimit, const MasterDatas& masterDatas);
    static CharacterStatusEquipParameter GetEquipLevelupState(const UniqueItemData& item,
                                                              const MasterDatas& masterDatas);

    // Ids of MasterAbilityEffect; 0 for none.
    static std::int32_t GetAbilityId(const ItemData& itemData, std::int32_t overLimit, const MasterDatas& masterDatas);
    static std::int32_t GetAbilityId(const UniqueItemData& item, const ItemData& itemData,
                                     const MasterDatas& masterDatas);
    static std::int32_t GetCoreAbilityId(const ItemData& coreData, std::int32_t buildup,
                                         const MasterDatas& masterDatas);
    static std::int32_t GetCoreAbilityId(const UniqueItemData& core, const ItemData& coreData,
                                         const MasterDatas& masterDatas);

    // These append the effects of the item, of its cores, and of the abilities that were given to it.
    static void AddAbilityByEquip(const UniqueItemData& item, const ItemData& itemData, const MasterDatas& masterDatas,
                                  AbilityEffectLists& abilities);
    static void AddAbilityByEquipCore(const UniqueItemData& item, const ItemBag& bag, const MasterDatas& masterDatas,
                                      AbilityEffectLists& abilities);
    static void AddAbilityByJobWeapon(const UniqueItemData& item, std::int32_t jobId, const MasterDatas& masterDatas,
                                      const GameConfigData& gameConfigData, AbilityEffectLists& abilities);
    static void AddAbilityByRecycleAbility(const UniqueItemData& item, const MasterDatas& masterDatas,
                                           const GameConfigData& gameConfigData, AbilityEffectLists& abilities);

    // How strong something is in one number. From version 37 of the protocol on, the functions with Version3 count,
    // from 16 on those with Version2, and before that GetTotalPower of the parameters. The cores are in the bag.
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

    // The experience that a character has after a gain, within the level that it then has. `level` is set to that
    // level, at most to the job's last. Null and 0 for a job or level that isn't known.
    static std::int32_t AddExp(const CharacterGrowth& growth, std::int32_t gainedExp, const MasterDatas& masterDatas,
                               const JobStatusLevelData*& level);

    // Something that is worn: from the bag, else the warehouse. With a slot, a character's wardrobe comes first. Null
    // and Unknown when it isn't there.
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

    // Whether the character holds a second weapon in the hand for a shield.
    static bool IsDualWeaponEquipped(const CharacterStatus& status, const MasterDatas& masterDatas,
                                     const UserData& userData);
};

} // namespace game
