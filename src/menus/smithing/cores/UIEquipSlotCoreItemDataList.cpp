/*
 * Collects the cores in the player's bag as rows, either for refining or for a given slot. Load
 * passes each bag item through CreateData, which rejects what doesn't belong in the list, then
 * merges it into the records and finally sorts them. A null target stands for refining throughout.
 * If a row ends up as AttachedItem, LoadSetCoreAttachedItem replaces the records with one row for
 * each slot of other equipment that holds such a core.
 */
#include "menus/smithing/cores/UIEquipSlotCoreItemDataList.h"

#include "data/master/MasterAbilityEffect.h"
#include "data/master/MasterDatas.h"
#include "data/master/equip/MasterEquipCoreData.h"
#include "data/master/item/MasterItemData.h"
#include "data/player/SaveData.h"
#include "data/player/UserData.h"
#include "data/player/item/EquipSlotUtil.h"
#include "data/player/status/CharacterStatusUtil.h"
#include "data/player/status/PassiveValue.h"
#include "data/text/TextUtil.h"
#include "field/FieldContext.h"
#include "platform/math/MathHelper.h"

#include <algorithm>
#include <array>
#include <cstdlib>
#include <span>

namespace game {
namespace {

// Decides which cores share a row. The unique ID is left out on purpose, as it tells apart cores
// that look the same to the player.
bool IsSameCore(const UniqueItemData& left, const UniqueItemData& right) {
    return left.itemId == right.itemId && left.buildup == right.buildup;
}

// Returns the value of the core's strongest effect. Values for the same effect are added up.
std::int32_t GetCoreEffectValue(std::span<const AbilityEffectData> abilityEffects) {
    std::vector<PassiveValue> total;
    for (const AbilityEffectData& effect : abilityEffects)
        if (effect.targetParam != AbilityEffectParameter::None)
            PassiveValue::AddToTotal(effect, total);
    std::int32_t highest = 0;
    // Compares absolute values, so totals of 10 and -15 give 15. Without effects, the result is 0.
    for (const PassiveValue& value : total)
        highest = std::max(highest, std::abs(value.value));
    return highest;
}

// Keys for sorting in ascending order.
using CoreSortKeys = std::array<std::int64_t, 10>;

std::int64_t GetChosenKey(EquipSlotCoreSortType type, const UIEquipSlotCoreItemData& row) {
    switch (type) {
        case EquipSlotCoreSortType::IdAsc:
            return row.itemData->id;
        case EquipSlotCoreSortType::IdDesc:
            return -row.itemData->id;
        case EquipSlotCoreSortType::RareRankAsc:
            return row.itemData->rareRank;
        case EquipSlotCoreSortType::RareRankDesc:
            return -row.itemData->rareRank;
        case EquipSlotCoreSortType::EffectValueAsc:
            return row.equipCoreEffectValue;
        // EffectValueDesc and the like end up here; Sort has already ruled out None and Max.
        default:
            return -std::int64_t{row.equipCoreEffectValue};
    }
}

CoreSortKeys GetSortKeys(EquipSlotCoreSortType type, const UIEquipSlotCoreItemData& row) {
    // Rows without other equipment come first, then the chosen order applies, with ID and level as
    // tie-breakers. The remaining six keys are zero unless they are filled below.
    CoreSortKeys keys{row.attachEquipSlot ? 1 : 0, GetChosenKey(type, row), row.itemData->id, row.item->buildup};
    if (const auto& other = row.attachEquipSlot) {
        const auto family = static_cast<std::int64_t>(other->itemData->itemFamily);
        const std::array<std::int64_t, 6> otherKeys{
            family,          other->itemData->id, other->item->buildup, other->item->stack, other->item->uniqueId,
            other->slotIndex};
        // Fills keys 4 to 9, which order rows for the same core by the equipment that holds it.
        // Two slots of the same equipment differ only in the last key.
        std::ranges::copy(otherKeys, keys.begin() + 4);
    }
    return keys;
}

} // namespace

void UIEquipSlotCoreItemDataList::LoadSetCore(const UniqueItemData& equipment, std::int32_t slotIndex) {
    const Target target{equipment, slotIndex};
    Load(&target);
}

void UIEquipSlotCoreItemDataList::LoadCoreLevelUp() { Load(nullptr); }

void UIEquipSlotCoreItemDataList::Load(const Target* target) {
    records.clear();
    for (const auto& item : _fieldContext.userData->inventory.bag.items) {
        std::optional<UIEquipSlotCoreItemData> row = CreateData(item, target);
        // A stack is a single bag item with a count, while other cores are separate bag items that
        // have to be merged.
        if (row && row->itemData->IsStack())
            AddStack(*std::move(row), target);
        else if (row)
            AddSingle(*std::move(row), target);
    }
    Sort();
}

std::optional<UIEquipSlotCoreItemData> UIEquipSlotCoreItemDataList::CreateData(
    const std::shared_ptr<UniqueItemData>& item, const Target* target) const {
    const MasterDatas& masterDatas = *_fieldContext.masterDatas;
    const ItemData* const itemData = item->GetItemData(masterDatas);
    // The result is null for unknown items, for items that aren't cores and for cores without a
    // record of their own; all of them are left out.
    const EquipCoreData* const core =
        itemData && itemData->IsEquipSlotCore() ? masterDatas.masterEquipCoreData->GetById(itemData->id) : nullptr;
    if (!core)
        return std::nullopt;
    const auto abilityEffects = masterDatas.masterAbilityEffectData->GetListById(
        CharacterStatusUtil::GetCoreAbilityId(*item, *itemData, masterDatas));
    if (LegacyUISortFilterEquipSlotCore::IsSkipFilter(*core, abilityEffects, _filterList))
        return std::nullopt;

    UIEquipSlotCoreItemData row{.item = item, .itemData = itemData, .equipCoreData = core};
    row.equipCoreEffectValue = GetCoreEffectValue(abilityEffects);
    // Takes the last entry as the highest level, so the levels must be listed in ascending order.
    row.levelMax = core->levels.empty() ? 0 : core->levels.back().coreLevel;
    row.itemStack = item->stack;
    row.corePassiveName =
        TextUtil::GetCorePassiveName(*itemData, item->buildup, *_fieldContext.messageResource, masterDatas);
    // The cost depends on the current level. If there is no entry for it, the gold and the number
    // of attempts stay 0.
    if (const auto* levelup = masterDatas.masterEquipCoreLevelupData->GetById(core->levelupId))
        if (const auto* cost = FindRow(levelup->costs, &EquipCoreLevelupCostData::coreLevel, item->buildup)) {
            row.costGold = cost->gold;
            row.maxLevelupCount = cost->maxLevelupCount;
        }
    // For refining, the action keeps its initial value, LevelUp. A core at its highest level stays
    // in the list but is disabled, for example at level 5 of 5.
    if (!target) {
        row.enabled = item->buildup < row.levelMax;
        return row;
    }
    const ItemSlotData& slot = target->equipment.itemSlotDatas[static_cast<std::size_t>(target->slotIndex)];
    // Only the very core in the slot can be detached. Another one of the same type and level is a
    // candidate for attaching.
    row.equipSlotCoreType = slot.uniqueId == item->uniqueId ? UIEquipSlotCoreType::Detach : UIEquipSlotCoreType::Attach;
    // The core in the slot skips this check, so it is listed and can be removed in any case.
    if (row.equipSlotCoreType == UIEquipSlotCoreType::Attach &&
        !EquipSlotUtil::CanSetCore(*core, target->equipment, target->slotIndex))
        return std::nullopt;
    return row;
}

void UIEquipSlotCoreItemDataList::AddStack(UIEquipSlotCoreItemData row, const Target* target) {
    // Cores from the stack that are in slots aren't free: a stack of 5 with 2 in slots leaves 3.
    row.itemStack -= _fieldContext.userData->inventory.bag.GetAttachEquipSlotCount(row.item->uniqueId);
    if (row.itemStack < 1 && row.equipSlotCoreType != UIEquipSlotCoreType::Detach) {
        // With no free core left, refining drops the row. For a slot, it is kept only if other
        // equipment could give up such a core.
        if (!target || GetAttachedItems(*row.item, target->equipment).empty())
            return;
        row.equipSlotCoreType = UIEquipSlotCoreType::AttachedItem;
    }
    records.push_back(std::move(row));
}

// Adds a core. Cores of the same type and level share a row.
void UIEquipSlotCoreItemDataList::AddSingle(UIEquipSlotCoreItemData row, const Target* target) {
    // A core in any slot adds nothing to the free count, not even the one in the chosen slot.
    if (_fieldContext.userData->inventory.bag.IsAttachEquipSlot(row.item->uniqueId))
        row.itemStack = 0;
    const std::int32_t index = GetIndex(*row.item);
    // The pointer stays valid below, as records only grows when there is no known row.
    UIEquipSlotCoreItemData* const known = index < 0 ? nullptr : &records[static_cast<std::size_t>(index)];
    const bool isDetach = row.equipSlotCoreType == UIEquipSlotCoreType::Detach;
    if (row.itemStack < 1 && !isDetach) {
        // A core in another slot is of no use if a row for its type and level exists already,
        // since that row offers the same or a better action.
        if (!target || known || GetAttachedItems(*row.item, target->equipment).empty())
            return;
        row.equipSlotCoreType = UIEquipSlotCoreType::AttachedItem;
    }
    if (!known) {
        records.push_back(std::move(row));
        return;
    }
    known->itemStack = MathHelper::SafeAdd(known->itemStack, row.itemStack);
    // Detach takes over the row, and a free core replaces one that sits in other equipment. With
    // one free core, then the one in the slot, then another free one, the count goes 1, 1, 2 and
    // the row ends as Detach.
    if (isDetach || known->equipSlotCoreType == UIEquipSlotCoreType::AttachedItem) {
        known->equipSlotCoreType = row.equipSlotCoreType;
        known->item = std::move(row.item);
    }
}

std::int32_t UIEquipSlotCoreItemDataList::GetIndex(const UniqueItemData& core) const {
    // After LoadSetCoreAttachedItem, several rows can match; the first one is returned.
    const auto row = std::ranges::find_if(
        records, [&](const UIEquipSlotCoreItemData& data) { return IsSameCore(*data.item, core); });
    return row == records.end() ? -1 : static_cast<std::int32_t>(row - records.begin());
}

std::vector<UIEquipSlotCoreItemDataList::AttachedItem> UIEquipSlotCoreItemDataList::GetAttachedItems(
    const UniqueItemData& core, const UniqueItemData& equipment) const {
    const ItemBag& bag = _fieldContext.userData->inventory.bag;
    std::vector<AttachedItem> found;
    for (const auto& other : bag.items) {
        // Leaves out the equipment being edited, equipment without cores and equipment worn by a
        // character. Equipment without master data must go too, as the callers' rows and sort keys
        // dereference it.
        if (other->uniqueId == equipment.uniqueId || !other->IsAttachEquipSlot() ||
            _fieldContext.saveData->GetEquipCharacterId(other->uniqueId) != 0 ||
            !other->GetItemData(*_fieldContext.masterDatas))
            continue;
        // Each matching slot gives its own entry, so equipment with equal cores in slots 0 and 2
        // is found twice.
        for (std::size_t slot = 0; slot < other->itemSlotDatas.size(); ++slot)
            if (const auto attached = bag.GetItemData(other->itemSlotDatas[slot].uniqueId);
                attached && IsSameCore(*attached, core))
                found.push_back({other, attached, static_cast<std::int32_t>(slot)});
    }
    return found;
}

void UIEquipSlotCoreItemDataList::LoadSetCoreAttachedItem(const UIEquipSlotCoreItemData& core,
                                                          const UniqueItemData& equipment) {
    const MasterDatas& masterDatas = *_fieldContext.masterDatas;
    const auto itemsById = _fieldContext.userData->inventory.bag.ToDictionary();
    records.clear();
    for (const auto& [other, attached, slotIndex] : GetAttachedItems(*core.item, equipment)) {
        // Starts from a copy of the chosen row, then swaps in the actual core from the slot, so
        // that each row refers to the one that would be removed.
        UIEquipSlotCoreItemData& row = records.emplace_back(core);
        row.item = attached;
        row.equipSlotCoreType = UIEquipSlotCoreType::Attach;
        row.attachEquipSlot = {other, other->GetItemData(masterDatas), slotIndex,
                               UIEquipSlotItemData::Create(other->itemSlotDatas, masterDatas, itemsById)};
    }
    // These rows are all for the same type and level of core, so the keys of the other equipment
    // decide their order.
    Sort();
}

void UIEquipSlotCoreItemDataList::Sort() {
    // With None or a value outside the range, the rows keep the order in which they were added.
    if (_sortType > EquipSlotCoreSortType::None && _sortType < EquipSlotCoreSortType::Max)
        std::ranges::stable_sort(records, {},
                                 [this](const UIEquipSlotCoreItemData& row) { return GetSortKeys(_sortType, row); });
}

} // namespace game
