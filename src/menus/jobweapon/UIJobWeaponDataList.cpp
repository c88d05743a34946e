/*
 * Keeps one entry for the weapon of each job that has weapon data, and works out what upgrading or
 * reselecting it costs. CreateJobWeaponData rebuilds the entries from the save data, the inventory
 * and the master data. The pages then receive filtered copies, or look up a single entry by its
 * job. Costs are computed against the inventory at the time of the call, so the stored results are
 * outdated once the inventory changes.
 */
#include "menus/jobweapon/UIJobWeaponDataList.h"

#include "core/const/NetworkVersionConstant.h"
#include "data/master/MasterDatas.h"
#include "data/master/item/MasterItemData.h"
#include "data/master/job/MasterJobWeaponItemData.h"
#include "data/player/GameConfigData.h"
#include "data/player/SaveData.h"
#include "data/player/UserData.h"
#include "data/player/item/MaterialUtil.h"
#include "data/player/status/CharacterStatus.h"
#include "field/FieldContext.h"
#include "ui/widgets/LegacyUIUtil.h"

#include <algorithm>
#include <initializer_list>
#include <utility>

namespace game {
namespace {

// Compares a price with the inventory. The item data, required numbers and existing numbers are
// parallel vectors, so they have to be extended together.
JobWeaponCost GetJobWeaponCost(std::int32_t gold,
                               std::initializer_list<std::pair<std::int32_t, std::int32_t>> itemsAndNumbers,
                               const MasterDatas& masterDatas, const Inventory& inventory) {
    JobWeaponCost cost;
    cost.things.costGold = gold;
    cost.things.costExistGold = inventory.gold.money;
    cost.isEnough = inventory.gold.Check(gold);
    for (const auto& [itemId, number] : itemsAndNumbers) {
        // An item id of 0 marks an unused column of the cost table.
        if (itemId == 0)
            continue;
        const std::int32_t exist = MaterialUtil::CountFree(itemId, inventory.bag);
        cost.things.costItemDatas.push_back(masterDatas.masterItemData->GetById(itemId));
        cost.things.costItemNums.push_back(number);
        cost.things.costExistItemNums.push_back(exist);
        // One shortage is enough to fail: with 3 required and 2 available the result becomes
        // false, and later items can't make it true again.
        cost.isEnough &= exist >= number;
    }
    return cost;
}

} // namespace

// Requires uniqueData, which CreateRow sets even for a weapon that the player doesn't have.
std::vector<UIJobWeaponAbilityData> UIJobWeaponItemData::GetAbilityData(const MasterDatas& masterDatas) const {
    std::vector<UIJobWeaponAbilityData> abilities;
    for (const JobWeaponAbilityParameter& ability : uniqueData->jobWeaponAbilities) {
        // Every ability is added, even without master data, so the size before adding equals the
        // position in the weapon. The third ability gets index 2 and learning level 4.
        const auto index = abilities.size();
        const auto* const row = masterDatas.masterJobWeaponPassiveData->GetById(ability.abilityCategoryId);
        abilities.push_back({.abilityIndex = static_cast<std::int32_t>(index),
                             .learningLevel = UIJobWeaponDataList::GetLearningLevel(index),
                             .id = ability.abilityCategoryId,
                             .abilityEffectId = ability.abilityEffectId,
                             .jobId = jobId,
                             .group = static_cast<JobWeaponAbilityGroup>(ability.abilityGroupId),
                             .name = row ? row->name : ""});
    }
    return abilities;
}

// Costs of upgrades and reselections

JobWeaponCost JobWeaponCost::GetForBuild(const UIJobWeaponItemData& weapon, const MasterDatas& masterDatas,
                                         const Inventory& inventory) {
    const JobWeaponItemData& row = *weapon.weapon;
    // A weapon of the maximum level has no next upgrade. The default cost has isEnough set to
    // false, so the weapon doesn't count as upgradable.
    if (row.level >= UIJobWeaponDataList::MaxLevel)
        return {};
    JobWeaponCost cost = GetJobWeaponCost(
        row.costZell,
        {{row.costItemId1, row.costItemNum1}, {row.costItemId2, row.costItemNum2}, {row.costItemId3, row.costItemNum3}},
        masterDatas, inventory);
    cost.level = {.materialType = UINpcShopMaterialItemData::MaterialType::JobWeaponLevel,
                  .needNum = row.needBuildup,
                  .haveNum = weapon.uniqueData->buildup,
                  .itemIconType = LegacyUIUtil::GetItemIcon(*weapon.masterData, masterDatas)};
    // The weapon's own buildup is a further condition besides gold and items; reaching the
    // required number exactly is sufficient.
    cost.isEnough &= weapon.uniqueData->buildup >= row.needBuildup;
    return cost;
}

// The cost is found by the weapon's item id, so it can differ between levels. Without a row the
// result is an empty cost that counts as not affordable. The level requirement is never set here.
JobWeaponCost JobWeaponCost::GetForReselection(const UIJobWeaponItemData& weapon, const MasterDatas& masterDatas,
                                               const Inventory& inventory) {
    const auto* const row = masterDatas.masterJobWeaponReselectionMaterialData->GetById(weapon.weapon->id);
    return row ? GetJobWeaponCost(row->costZell,
                                  {{row->costItemId1, row->costItemNum1}, {row->costItemId2, row->costItemNum2}},
                                  masterDatas, inventory)
               : JobWeaponCost{};
}

std::vector<ItemUniqueIdWithStackParameter> JobWeaponCost::GetItems(const Inventory& inventory) const {
    std::vector<ItemUniqueIdWithStackParameter> items;
    // Items without master data or without a stack in the bag are skipped, so the result can be
    // shorter than the cost list.
    for (std::size_t i = 0; i < things.costItemDatas.size(); ++i) {
        const ItemData* const kind = things.costItemDatas[i];
        if (const auto item = kind ? inventory.bag.GetItemDataByMstId(kind->id) : nullptr) {
            ItemUniqueIdWithStackParameter& stack = items.emplace_back();
            stack.ItemUniqueId = item->uniqueId;
            // Caps the number at what was counted for the cost: 5 required and 3 available gives
            // 3.
            stack.Stack = std::min(things.costItemNums[i], things.costExistItemNums[i]);
        }
    }
    return items;
}

// Creating the list of weapons

void UIJobWeaponDataList::CreateJobWeaponData() {
    // This invalidates the pointers that GetJobWeaponItemDatabyJobId returned earlier.
    _data.clear();
    for (const CharacterJobStatus& job : _context.saveData->GetPlayer().status->jobData.jobList)
        if (auto row = CreateRow(job.jobId))
            _data.push_back(*std::move(row));
}

std::optional<UIJobWeaponItemData> UIJobWeaponDataList::CreateRow(std::int32_t jobId) const {
    const MasterDatas& masters = *_context.masterDatas;
    const Inventory& inventory = _context.userData->inventory;
    // The weapon of the first level serves as the fallback if the player has none. A job without
    // one gets no entry.
    const JobWeaponItemData* weapon = masters.masterJobWeaponItemData->GetByJobIdAndLevel(jobId, FirstLevel);
    if (!weapon)
        return std::nullopt;
    std::shared_ptr<const UniqueItemData> item;
    // Each level is a separate item, so all of the job's weapons are looked up in the bag. The
    // first one found is kept, and the test of item prevents later rows from replacing it.
    for (const JobWeaponItemData& row : masters.masterJobWeaponItemData->records)
        if (row.equippedJobId == jobId && !item && (item = inventory.bag.GetItemDataByMstId(row.id)))
            weapon = &row;
    const ItemData* const masterData = masters.masterItemData->GetById(weapon->id);
    if (!masterData)
        return std::nullopt;

    UIJobWeaponItemData row{
        .jobId = jobId, .uniqueData = item, .masterData = masterData, .weapon = weapon, .isHave = item != nullptr};
    if (row.isHave) {
        row.itemSlotDatas = UIEquipSlotItemData::Create(item->itemSlotDatas, masters, inventory.bag.ToDictionary());
        // GetForBuild reads uniqueData, masterData and weapon, so the row has to be filled before
        // this call.
        row.isBuildUp = JobWeaponCost::GetForBuild(row, masters, inventory).isEnough;
    } else {
        // The placeholder keeps uniqueData from being null, so that the abilities and the cost can
        // be read without checking isHave. It is filled before it is assigned, because the row
        // holds it as const.
        const auto placeholder = std::make_shared<UniqueItemData>();
        placeholder->itemId = weapon->id;
        placeholder->buildup = 1;
        row.uniqueData = placeholder;
    }
    return row;
}

// Discard accepts levels 1 to 3 and ReSelection levels 4 and 5. For BuildUp the network version
// decides whether a level 4 weapon can still be upgraded to level 5. Other types, such as None,
// accept every weapon.
bool UIJobWeaponDataList::IsListed(const UIJobWeaponItemData& row, JobWeaponListType type) const {
    const std::int32_t level = row.weapon->level;
    switch (type) {
        case JobWeaponListType::BuildUp:
            return row.isHave &&
                   level < (_context.gameConfigData->IsNetworkVersionLater(NetworkVersionConstant::LegendRareVer)
                                ? MaxLevel
                                : SlotOpenLevel);
        case JobWeaponListType::Discard:
            return row.isHave && level < SlotOpenLevel;
        case JobWeaponListType::Receive:
            return !row.isHave;
        case JobWeaponListType::ReSelection:
            return row.isHave && level >= SlotOpenLevel;
        default:
            return true;
    }
}

// Returns copies, so disabling the weapons that the player can't afford to upgrade doesn't affect
// the stored entries or the other pages.
std::vector<UIJobWeaponItemData> UIJobWeaponDataList::GetJobWeaponDataList(JobWeaponListType type) const {
    std::vector<UIJobWeaponItemData> rows;
    std::ranges::copy_if(_data, std::back_inserter(rows), [&](const auto& row) { return IsListed(row, type); });
    if (type == JobWeaponListType::BuildUp)
        for (UIJobWeaponItemData& row : rows)
            row.enable = row.isBuildUp;
    return rows;
}

// The pointer refers to an element of the stored list and is valid until CreateJobWeaponData runs
// again.
const UIJobWeaponItemData* UIJobWeaponDataList::GetJobWeaponItemDatabyJobId(std::int32_t jobId) const {
    const auto row = std::ranges::find(_data, jobId, &UIJobWeaponItemData::jobId);
    return row != _data.end() ? &*row : nullptr;
}

// Compares the unique ids, so a different item for the same job counts as a loss of the weapon and
// leaves the row unchanged. On success the whole row is overwritten, which also resets enable to
// true. It sees the state of the last CreateJobWeaponData call.
bool UIJobWeaponDataList::Refresh(UIJobWeaponItemData& row) const {
    const UIJobWeaponItemData* const now = GetJobWeaponItemDatabyJobId(row.jobId);
    if (!now || now->uniqueData->uniqueId != row.uniqueData->uniqueId)
        return false;
    row = *now;
    return true;
}

} // namespace game
