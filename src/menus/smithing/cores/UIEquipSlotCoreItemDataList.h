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

// What choosing a core does.
enum class UIEquipSlotCoreType {
    LevelUp = 0,
    Attach = 1,
    Detach = 2,       // it is in the slot now
    AttachedItem = 3, // there are only those in other equipment
};

// The slot of another piece of equipment that has the core.
struct UIAttachEquipSlotData {
    std::shared_ptr<UniqueItemData> item;
    const ItemData* itemData = nullptr;
    std::int32_t slotIndex = 0;
    std::vector<UIEquipSlotItemData> slotDatas; // all of its slots
};

// All cores of one kind and level.
struct UIEquipSlotCoreItemData {
    std::shared_ptr<UniqueItemData> item; // one of them, or their stack
    const ItemData* itemData = nullptr;
    const EquipCoreData* equipCoreData = nullptr;
    UIEquipSlotCoreType equipSlotCoreType{};
    bool enabled = true;
    std::int32_t equipCoreEffectValue = 0; // how much it does
    std::int32_t levelMax = 0;
    std::int32_t itemStack = 0;       // those that are in no slot
    std::int32_t costGold = 0;        // to refine it once
    std::int32_t maxLevelupCount = 0; // how often that can be tried at once
    std::string corePassiveName{};
    std::optional<UIAttachEquipSlotData> attachEquipSlot{}; // where it would be taken from
};

// The player's cores that fit a slot or can be refined, as LegacyUIEquipSlotCoreItemList shows them.
class UIEquipSlotCoreItemDataList {
public:
    explicit UIEquipSlotCoreItemDataList(const FieldContext& fieldContext) : _fieldContext(fieldContext) {}

    void LoadSetCore(const UniqueItemData& equipment, std::int32_t slotIndex);
    // The slots of other equipment that the core could be taken from. What somebody wears keeps its cores.
    void LoadSetCoreAttachedItem(const UIEquipSlotCoreItemData& core, const UniqueItemData& equipment);
    void LoadCoreLevelUp();

    std::int32_t GetIndex(const UniqueItemData& core) const; // of the row of its kind and level, or -1
    void SetFilterList(std::vector<SortFilterTypeData> filter) { _filterList = std::move(filter); } // for the next load
    const std::vector<SortFilterTypeData>& GetFilterList() const { return _filterList; }
    void SetSortType(EquipSlotCoreSortType type) { _sortType = type; } // likewise
    EquipSlotCoreSortType GetSortType() const { return _sortType; }

    std::vector<UIEquipSlotCoreItemData> records;

private:
    struct Target {
        const UniqueItemData& equipment;
        std::int32_t slotIndex;
    };

    void Load(const Target* target); // null to refine them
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
