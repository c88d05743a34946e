/*
 * Calculates what a piece of equipment contributes to a character: its parameters at a given
 * enhancement, its abilities and its power rating. Parameters and abilities are looked up in the
 * master data by item, buildup and limit break, and the rating functions combine both into one
 * number. For a whole character, they use the finished results in CharacterStatus instead. Further
 * functions apply gained experience to a level and find worn items in the dresser, the bag or the
 * warehouse.
 */
#include "data/player/status/CharacterStatusUtil.h"

#include "core/const/NetworkVersionConstant.h"
#include "data/master/MasterAbilityEffect.h"
#include "data/master/MasterDatas.h"
#include "data/master/equip/MasterEquipCoreData.h"
#include "data/master/equip/MasterEquipLimitBreakData.h"
#include "data/master/equip/MasterEquipMaxStateData.h"
#include "data/master/item/MasterItemData.h"
#include "data/master/job/MasterJobFamilyRelationData.h"
#include "data/master/job/MasterJobStatusData.h"
#include "data/master/job/MasterJobWeaponItemData.h"
#include "data/player/GameConfigData.h"
#include "data/player/UserData.h"
#include "data/player/item/CharacterInventory.h"
#include "data/player/item/Inventory.h"
#include "data/player/status/CharacterGrowth.h"
#include "data/player/status/CharacterStatus.h"
#include "data/player/status/StatusNumbers.h"

namespace game {
namespace {

// Adds at most one element per call, however many effects the ability has. The size of a list is
// therefore its number of abilities, which the power rating relies on. ID 0 and abilities without
// effects are skipped, so callers can pass any looked-up ID without checking it.
void AddAbility(std::int32_t abilityId, const MasterDatas& masterDatas, AbilityEffectLists& abilities) {
    const std::span<const AbilityEffectData> effects = masterDatas.masterAbilityEffectData->GetListById(abilityId);
    if (abilityId != 0 && !effects.empty())
        abilities.push_back(effects);
}

// Returns 0 if the slot is empty, if the core isn't in the given bag or if it has no master data.
std::int32_t GetSlotAbilityId(const ItemSlotData& slot, const ItemBag& bag, const MasterDatas& masterDatas) {
    const auto core = slot.uniqueId != 0 ? bag.GetItemData(slot.uniqueId) : nullptr;
    const ItemData* coreData = core ? core->GetItemData(masterDatas) : nullptr;
    return coreData ? CharacterStatusUtil::GetCoreAbilityId(*core, *coreData, masterDatas) : 0;
}

// Counts the item's own ability and those of its cores, but not job weapon or recycle abilities.
// An ability that occurs twice counts twice.
std::int32_t CountAbilities(const ItemData& itemData, std::int32_t overLimit, std::span<const ItemSlotData> slots,
                            const MasterDatas& masterDatas, const ItemBag& bag) {
    const auto count = [&](std::int32_t abilityId) {
        return abilityId != 0 && masterDatas.masterAbilityEffectData->GetById(abilityId) ? 1 : 0;
    };
    std::int32_t total = count(CharacterStatusUtil::GetAbilityId(itemData, overLimit, masterDatas));
    for (const ItemSlotData& slot : slots)
        total += count(GetSlotAbilityId(slot, bag, masterDatas));
    return total;
}

// Unlike the count for a single item, this includes job weapon and recycle abilities, since the
// calculation of the status has already collected them in these lists.
std::int32_t CountAbilities(const CharacterStatus& status) {
    return static_cast<std::int32_t>(status.equipAbilityIds.size() + status.subEquipAbilityIds.size() +
                                     status.jobWeaponEquipAbilityIds.size() +
                                     status.jobWeaponSubEquipAbilityIds.size() + status.equipRecycleAbilityIds.size() +
                                     status.subEquipRecycleAbilityIds.size());
}

// Returns the power rating. `attackFactor` scales physical and magic attack, `defenseFactor` scales physical and magic
// defence; the callers calculate both from the elements.
std::int32_t GetTotalPower(const CharacterStatusEquipParameter& parameter, double attackFactor, double defenseFactor,
                           std::int32_t abilityNum) {
    // Each ability is worth 100 points. For example, attack 100 and magic attack 50 with factor
    // 1.2, 300 hit points, defence 40 and magic defence 10 with factor 1, and 2 abilities give 180
    // + 300 + 50 + 200 = 730. Starting the sums with a double keeps them from overflowing as
    // integers.
    const double power = attackFactor * (double{} + parameter.attack + parameter.magicAttack) + parameter.maxHitPoint +
                         defenseFactor * (double{} + parameter.defense + parameter.magicDefense) + 100.0 * abilityNum;
    // The limit must come before the cast, because converting a double that is out of range to an
    // integer is undefined. Fractions are cut off.
    return power < 1 ? 0 : static_cast<std::int32_t>(std::min(power, 2147483647.0));
}

// Attack elements count by their squares, defence elements linearly. Elements of 3 and 4 give the
// factor 1 + 0.1 * 25 = 3.5 for attack, but only 1 + 0.1 * 0.7 = 1.07 for defence. Because of the
// square, a negative attack element raises the rating, while a negative defence element lowers it.
std::int32_t GetTotalPowerVersion2(const CharacterStatusEquipParameter& parameter, std::int32_t abilityNum) {
    double attack = 0, defense = 0;
    for (const double element : ToNumbers(parameter.attackElemental))
        attack += element * element;
    for (const double element : ToNumbers(parameter.defenseElemental))
        defense += element * 0.1;
    return GetTotalPower(parameter, 1 + 0.1 * attack, 1 + 0.1 * defense, abilityNum);
}

// Attack elements count linearly here, like defence elements: 3 and 4 give the factor 1.07 for
// both. The parameter is taken by value because negative elements are raised to 0 first, which
// must not change the caller's record.
std::int32_t GetTotalPowerVersion3(CharacterStatusEquipParameter parameter, std::int32_t abilityNum) {
    parameter.ClampElement();
    double attack = 0, defense = 0;
    for (const double element : ToNumbers(parameter.attackElemental))
        attack += element;
    for (const double element : ToNumbers(parameter.defenseElemental))
        defense += element;
    return GetTotalPower(parameter, 1 + 0.01 * attack, 1 + 0.01 * defense, abilityNum);
}

// Keeps the item and the reported place consistent: without an item, the place is Unknown,
// whichever place was searched. Callers that don't need the place pass null.
std::shared_ptr<UniqueItemData> Found(std::shared_ptr<UniqueItemData> item, EquipInventoryType place,
                                      EquipInventoryType* type) {
    if (type)
        *type = item ? place : EquipInventoryType::Unknown;
    return item;
}

} // namespace

std::int32_t CharacterStatusUtil::PercentageCeil(std::int32_t percent, std::int32_t value) {
    // The percentage becomes a whole divisor, for example 20 becomes 5. The check keeps 0 percent
    // from dividing by zero.
    return percent == 0 ? 0 : MathHelper::Ceil(value, 100 / percent);
}

CharacterStatusEquipParameter CharacterStatusUtil::GetEquipLevelupState(const ItemData& itemData, std::int32_t buildup,
                                                                        std::int32_t overLimit,
                                                                        const MasterDatas& masterDatas) {
    // The item's own status is the starting value, and remains the result for items without a
    // growth ID.
    CharacterStatusEquipParameter status = itemData.status;
    if (itemData.equipMaxstateId == 0)
        return status;

    // The table only contains some levels. Interpolate linearly between them. Outside the range of these levels, use
    // the item's own status.
    const EquipMaxStateData *lower = nullptr, *upper = nullptr;
    // The rows must be in ascending order of level: `lower` ends as the last row that isn't above
    // the buildup, and `upper` is the first row above it.
    for (const EquipMaxStateData& row :
         masterDatas.masterEquipMaxStateData->GetListByGrowthId(itemData.equipMaxstateId)) {
        // An exact match is needed for the highest row: it has no row above it, so the
        // interpolation below is skipped.
        if (row.maxLevel == buildup)
            status = row.status;
        if (row.maxLevel <= buildup)
            lower = &row;
        else if (!upper)
            upper = &row;
    }
    // With rows for levels 10 and 20 that have attack 100 and 200, buildup 13 adds 3/10 of the
    // difference to the lower row and gives 130.
    if (lower && upper)
        status = AddPercentage2(lower->status, buildup - lower->maxLevel, upper->status - lower->status,
                                upper->maxLevel - lower->maxLevel);

    // The bonus is added to the status from any of the cases above. Only the row of the current
    // limit break counts, so bonuses of lower steps aren't summed up.
    const auto limitBreaks = masterDatas.masterEquipLimitBreakData->GetListByGrowthId(itemData.equipMaxstateId);
    if (const EquipLimitBreakData* row = FindRow(limitBreaks, &EquipLimitBreakData::limitBreak, overLimit))
        status += row->status;
    return status;
}

CharacterStatusEquipParameter CharacterStatusUtil::GetEquipLevelupState(const UniqueItemData& item,
                                                                        const MasterDatas& masterDatas) {
    const ItemData* itemData = item.GetItemData(masterDatas);
    // Without master data, all parameters are 0.
    return itemData ? GetEquipLevelupState(*itemData, item.buildup, item.overLimit, masterDatas)
                    : CharacterStatusEquipParameter();
}

std::int32_t CharacterStatusUtil::GetAbilityId(const ItemData& itemData, std::int32_t overLimit,
                                               const MasterDatas& masterDatas) {
    if (itemData.equipMaxstateId == 0)
        return itemData.abilityId;
    const auto limitBreaks = masterDatas.masterEquipLimitBreakData->GetListByGrowthId(itemData.equipMaxstateId);
    const EquipLimitBreakData* row = FindRow(limitBreaks, &EquipLimitBreakData::limitBreak, overLimit);
    // A limit break row replaces the item's ability only if it names one. With 0 in the row, or
    // without a row, the item keeps its own.
    return row && row->abilityId != 0 ? row->abilityId : itemData.abilityId;
}

std::int32_t CharacterStatusUtil::GetAbilityId(const UniqueItemData& item, const ItemData& itemData,
                                               const MasterDatas& masterDatas) {
    return GetAbilityId(itemData, item.overLimit, masterDatas);
}

// The buildup of a core selects its level, which must match a row exactly. An item that isn't a
// core, or a level that isn't in the table, gives 0, meaning no ability.
std::int32_t CharacterStatusUtil::GetCoreAbilityId(const ItemData& coreData, std::int32_t buildup,
                                                   const MasterDatas& masterDatas) {
    const EquipCoreData* core = masterDatas.masterEquipCoreData->GetById(coreData.id);
    const auto* level = core ? FindRow(core->levels, &EquipCoreStatusLevelData::coreLevel, buildup) : nullptr;
    return level ? level->abilityId : 0;
}

std::int32_t CharacterStatusUtil::GetCoreAbilityId(const UniqueItemData& core, const ItemData& coreData,
                                                   const MasterDatas& masterDatas) {
    return GetCoreAbilityId(coreData, core.buildup, masterDatas);
}

void CharacterStatusUtil::AddAbilityByEquip(const UniqueItemData& item, const ItemData& itemData,
                                            const MasterDatas& masterDatas, AbilityEffectLists& abilities) {
    AddAbility(GetAbilityId(item, itemData, masterDatas), masterDatas, abilities);
}

void CharacterStatusUtil::AddAbilityByEquipCore(const UniqueItemData& item, const ItemBag& bag,
                                                const MasterDatas& masterDatas, AbilityEffectLists& abilities) {
    // Empty slots give ID 0, which AddAbility skips. Equal cores each add their ability.
    for (const ItemSlotData& slot : item.itemSlotDatas)
        AddAbility(GetSlotAbilityId(slot, bag, masterDatas), masterDatas, abilities);
}

void CharacterStatusUtil::AddAbilityByJobWeapon(const UniqueItemData& item, std::int32_t jobId,
                                                const MasterDatas& masterDatas, const GameConfigData& gameConfigData,
                                                AbilityEffectLists& abilities) {
    const JobWeaponItemData* weapon = masterDatas.masterJobWeaponItemData->GetById(item.itemId);
    // Items that aren't job weapons have no row and add nothing.
    if (!weapon)
        return;
    const MasterJobFamilyRelationData& families = *masterDatas.masterJobFamilyRelationData;
    // The network version decides how strict the match is. With the family rule, the abilities
    // also work for another job of the same family as the weapon's job. With the other rule, they
    // need exactly the weapon's job.
    const bool isOwnWeapon =
        gameConfigData.IsNetworkVersionLater(NetworkVersionConstant::JobWeaponAbilityByJobFamilyVer)
            ? families.GetJobFamilyId(jobId) == families.GetJobFamilyId(weapon->equippedJobId)
            : jobId == weapon->equippedJobId;
    if (isOwnWeapon)
        for (const JobWeaponAbilityParameter& ability : item.jobWeaponAbilities)
            AddAbility(ability.abilityEffectId, masterDatas, abilities);
}

void CharacterStatusUtil::AddAbilityByRecycleAbility(const UniqueItemData& item, const MasterDatas& masterDatas,
                                                     const GameConfigData& gameConfigData,
                                                     AbilityEffectLists& abilities) {
    // If the version check fails, recycle abilities stay out of the list, and therefore also out
    // of the effects and the power rating of the character.
    if (gameConfigData.IsNetworkVersionLater(NetworkVersionConstant::EquipRecycleVer))
        for (const EquipRecycleAbilityParameter& ability : item.recycleAbilities)
            AddAbility(ability.abilityId, masterDatas, abilities);
}

// Takes the enhancement as separate values, so that a state can be rated without an item that has
// it. The bag is only needed to look up the cores in the slots.
std::int32_t CharacterStatusUtil::GetTotalPowerForItemVersion2(const ItemData& itemData, std::int32_t buildup,
                                                               std::int32_t overLimit,
                                                               std::span<const ItemSlotData> slots,
                                                               const MasterDatas& masterDatas, const ItemBag& bag) {
    return GetTotalPowerVersion2(GetEquipLevelupState(itemData, buildup, overLimit, masterDatas),
                                 CountAbilities(itemData, overLimit, slots, masterDatas, bag));
}

std::int32_t CharacterStatusUtil::GetTotalPowerForItemVersion3(const ItemData& itemData, std::int32_t buildup,
                                                               std::int32_t overLimit,
                                                               std::span<const ItemSlotData> slots,
                                                               const MasterDatas& masterDatas, const ItemBag& bag) {
    return GetTotalPowerVersion3(GetEquipLevelupState(itemData, buildup, overLimit, masterDatas),
                                 CountAbilities(itemData, overLimit, slots, masterDatas, bag));
}

std::int32_t CharacterStatusUtil::GetTotalPowerForUniqueItemVersion2(const UniqueItemData& item,
                                                                     const MasterDatas& masterDatas,
                                                                     const ItemBag& bag) {
    const ItemData* itemData = item.GetItemData(masterDatas);
    // An item without master data is rated 0.
    return itemData ? GetTotalPowerForItemVersion2(*itemData, item.buildup, item.overLimit, item.itemSlotDatas,
                                                   masterDatas, bag)
                    : 0;
}

std::int32_t CharacterStatusUtil::GetTotalPowerForUniqueItemVersion3(const UniqueItemData& item,
                                                                     const MasterDatas& masterDatas,
                                                                     const ItemBag& bag) {
    const ItemData* itemData = item.GetItemData(masterDatas);
    return itemData ? GetTotalPowerForItemVersion3(*itemData, item.buildup, item.overLimit, item.itemSlotDatas,
                                                   masterDatas, bag)
                    : 0;
}

std::int32_t CharacterStatusUtil::GetTotalPowerForBaseParameterVersion2(const CharacterStatusBaseParameter& parameter) {
    // Base parameters are rated by the same formula as equipment, with no abilities.
    return GetTotalPowerVersion2(ToEquipParameter(parameter), 0);
}

std::int32_t CharacterStatusUtil::GetTotalPowerForBaseParameterVersion3(const CharacterStatusBaseParameter& parameter) {
    return GetTotalPowerVersion3(ToEquipParameter(parameter), 0);
}

// Reads the results of the last calculation, so CalculateParameterAll() must have run after the
// latest change of equipment.
std::int32_t CharacterStatusUtil::GetTotalPowerForStatusVersion2(const CharacterStatus& status) {
    return GetTotalPowerVersion2(status.parameter.equipParam, CountAbilities(status));
}

std::int32_t CharacterStatusUtil::GetTotalPowerForStatusVersion3(const CharacterStatus& status) {
    return GetTotalPowerVersion3(status.parameter.equipParam, CountAbilities(status));
}

// Returns the experience within the level that is reached, and sets `level` to that level's row in
// the master data, or to null if the job or its current level isn't found. The growth itself stays
// unchanged.
std::int32_t CharacterStatusUtil::AddExp(const CharacterGrowth& growth, std::int32_t gainedExp,
                                         const MasterDatas& masterDatas, const JobStatusLevelData*& level) {
    const JobStatusData* job = masterDatas.masterJobStatusData->GetById(growth.jobId);
    // Levels start at 1. Level 0 wraps around to a huge index, which the size check below rejects.
    const auto index = static_cast<std::size_t>(growth.baseLevel) - 1;
    level = job && index < job->levels.size() ? &job->levels[index] : nullptr;
    if (!level)
        return 0;
    std::int32_t exp = MathHelper::SafeAdd(growth.baseExp, gainedExp);
    // For example, if two levels need 100 and 150, 80 experience plus a gain of 200 makes 280.
    // Subtracting 100 and then 150 leaves 30 in the third level.
    while (exp >= level->nextExp) {
        // There is nothing to rise to after the last level. The rest is dropped, and returning
        // here also keeps `level` from moving past the end of the rows.
        if (level == &job->levels.back())
            return 0;
        exp -= level->nextExp;
        ++level;
    }
    return exp;
}

const ItemBag& CharacterStatusUtil::GetEquipItemBag(EquipInventoryType type, const Inventory& inventory) {
    // Every type other than Warehouse gives the bag, including Dresser and Unknown.
    return type == EquipInventoryType::Warehouse ? inventory.warehouse : inventory.bag;
}

// Searches the bag before the warehouse. ID 0 stands for an empty slot and is never looked up.
std::shared_ptr<UniqueItemData> CharacterStatusUtil::GetEquipItem(std::int64_t uniqueId, const Inventory& inventory,
                                                                  EquipInventoryType* type) {
    if (uniqueId == 0)
        return Found(nullptr, EquipInventoryType::Unknown, type);
    if (const auto item = inventory.bag.GetItemData(uniqueId))
        return Found(item, EquipInventoryType::Bag, type);
    return Found(inventory.warehouse.GetItemData(uniqueId), EquipInventoryType::Warehouse, type);
}

std::shared_ptr<UniqueItemData> CharacterStatusUtil::GetEquipItem(std::int64_t uniqueId, EquipsIndex slot,
                                                                  const Inventory& inventory,
                                                                  const CharacterInventory& characterInventory,
                                                                  EquipInventoryType* type) {
    // The temporary dresser comes first, so its item hides one with the same ID in the regular
    // dresser. Bag and warehouse are only searched if neither has the item, and that call also
    // handles ID 0.
    auto item = uniqueId == 0 ? nullptr : characterInventory.GetTemporaryDresser(uniqueId, slot);
    if (!item && uniqueId != 0)
        item = characterInventory.GetDresserItem(uniqueId, slot);
    return item ? Found(item, EquipInventoryType::Dresser, type) : GetEquipItem(uniqueId, inventory, type);
}

const ItemData* CharacterStatusUtil::GetEquipItemData(std::int64_t uniqueId, EquipsIndex slot,
                                                      const Inventory& inventory,
                                                      const CharacterInventory& characterInventory,
                                                      const MasterDatas& masterDatas) {
    const auto item = GetEquipItem(uniqueId, slot, inventory, characterInventory);
    // Null means that the slot is empty, the item wasn't found or it has no master data.
    return item ? item->GetItemData(masterDatas) : nullptr;
}

bool CharacterStatusUtil::IsDualWeaponEquipped(const CharacterStatus& status, const MasterDatas& masterDatas,
                                               const UserData& userData) {
    // The passive comes from the last calculation of the status. Without it, the slot isn't even
    // looked at.
    const ItemData* weapon = status.HasDualWeaponPassive()
                                 ? status.equipData.GetItemData(EquipsIndex::SubWeapon, userData.inventory, masterDatas)
                                 : nullptr;
    // An item in the sub weapon slot only counts as a second weapon if its own slot is a different
    // one.
    return weapon && weapon->GetEquipIndex() != EquipsIndex::SubWeapon;
}

} // namespace game
