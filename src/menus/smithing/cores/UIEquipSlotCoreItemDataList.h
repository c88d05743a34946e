#pragma once

#include "ui/menuwidgets/itemlist/ItemBadges.h"
#include "ui/menuwidgets/sortfilter/LegacyUISortFilterEquipSlotCore.h"

#include <cstdint>
#include <memory>
#include <optional>
#include <string>
#include <vector>

namespace game {

struct FieldContext;
struct ItemData;

// Action of the button of a core's row.
enum class UIEquipSlotCoreType {
    LevelUp = 0,
    Attach = 1,
    Detach = 2,       // the core is currently in the slot
    AttachedItem = 3, // no free core is left; the button lists other equipment that contains one
};

// A slot of other equipment from which the core can be removed.
struct UIAttachEquipSlotData {
    std::shared_ptr<UniqueItemData> item;
    const ItemData* itemData = nullptr;
    std::int32_t slotIndex = 0;
    std::vector<UIEquipSlotItemData> slotDatas; // all slots of the equipment
};

// All cores of the same type and level.
struct UIEquipSlotCoreItemData {
    std::shared_ptr<UniqueItemData> item; // one of the cores, or their stack
    const ItemData* itemData = nullptr;
    const EquipCoreData* equipCoreData = nullptr;
    UIEquipSlotCoreType equipSlotCoreType{};
    bool enabled = true;
    std::int32_t equipCoreEffectValue = 0; // the value of the core's strongest effect
    std::int32_t levelMax = 0;
    std::int32_t itemStack = 0;       // number of cores that aren't in a slot
    std::int32_t costGold = 0;        // for one refining attempt
    std::int32_t maxLevelupCount = 0; // maximum number of attempts per request
    std::string corePassiveName{};
    // The equipment from which the core would be removed; empty if that isn't necessary.
    std::optional<UIAttachEquipSlotData> attachEquipSlot{};
};

// The player's cores that fit a slot or can be refined, as rows of LegacyUIEquipSlotCoreItemList.
class UIEquipSlotCoreItemDataList {
public:
    explicit UIEquipSlotCoreItemDataList(const FieldContext& fieldContext) : _fieldContext(fieldContext) {}

    void LoadSetCore(const UniqueItemData& equipment, std::int32_t slotIndex);
    // Loads the slots of other equipment from which the core could be removed, except for equipment that is being worn.
    void LoadSetCoreAttachedItem(const UIEquipSlotCoreItemData& core, const UniqueItemData& equipment);
    void LoadCoreLevelUp();

    std::int32_t GetIndex(const UniqueItemData& core) const; // row of this core's type and level; -1 if not found
    // Takes effect with the next load.
    void SetFilterList(std::vector<SortFilterTypeData> filter) { _filterList = std::move(filter); }
    const std::vector<SortFilterTypeData>& GetFilterList() const { return _filterList; }
    void SetSortType(EquipSlotCoreSortType type) { _sortType = type; } // takes effect with the next load
    EquipSlotCoreSortType GetSortType() const { return _sortType; }

    std::vector<UIEquipSlotCoreItemData> records;

private:
    struct Target {
        const UniqueItemData& equipment;
        std::int32_t slotIndex;
    };

    void Load(const Target* target); // target: null for refining
    std::optional<UIEquipSlotCoreItemData> CreateData(const std::shared_ptr<UniqueItemData>& item,
                                                      const Target* target) const;
    void Sort();
    void AddStack(UIEquipSlotCoreItemData row, const Target* target);
    void AddSingle(UIEquipSlotCoreItemData row, const Target* target);
    struct AttachedItem {
        std::shared_ptr<UniqueItemData> equipment, core;
        std::int32_t slotIndex;
    };
    std::vector<AttachedItem> GetAttachedItems(const UniqueItemData& core, const UniqueItemData& equipment) const;

    const FieldContext& _fieldContext;
    std::vector<SortFilterTypeData> _filterList;
    EquipSlotCoreSortType _sortType = EquipSlotCoreSortType::IdAsc;
};

} // namespace game
