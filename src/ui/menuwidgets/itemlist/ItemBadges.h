#pragma once

#include "ui/menuwidgets/itemlist/LegacyUIImageRow.h"

#include <cstdint>
#include <memory>
#include <span>
#include <unordered_map>
#include <vector>

namespace game {

class MasterDatas;
enum class ItemAwakenType;
enum class ItemSlotExpandToolType;
enum class ItemSlotType;
struct ItemSlotData;
struct UniqueItemData;

// Shows an item's rarity as stars.
class LegacyUIRarity final : public LegacyUIImageRow {
public:
    static constexpr std::int32_t RareRankMax = 5;

    LegacyUIRarity(engine::RectTransform& parent, const LegacyUICreator& uiCreator)
        : LegacyUIImageRow(RareRankMax, 12, parent, uiCreator) {}

    void SetRareRank(std::int32_t rareRank);
    void SetAwaken(ItemAwakenType type); // stars of awakened items have another colour
};

// Shows the number of limit breaks out of the maximum, as stars. The stars of completed limit breaks are drawn above
// the others.
class LegacyUILimitBreakRank final : public LegacyUIImageRow {
public:
    static constexpr std::int32_t RareRankMax = 5;

    LegacyUILimitBreakRank(engine::RectTransform& parent, const LegacyUICreator& uiCreator,
                           std::int32_t capacity = RareRankMax)
        : LegacyUIImageRow(capacity, 12, parent, uiCreator) {}

    void SetRareRank(std::int32_t rareRank, std::int32_t maxRareRank);
};

// The content of a core slot for display.
struct UIEquipSlotItemData {
    using ItemsById = std::unordered_map<std::int64_t, std::shared_ptr<UniqueItemData>>;

    // Creates the display data of an item's slots. A core can occupy two slots. `items` is the content of the bag,
    // including the cores.
    static std::vector<UIEquipSlotItemData> Create(std::span<const ItemSlotData> itemSlotDatas,
                                                   const MasterDatas& masterDatas, const ItemsById& items);

    ItemSlotType slotType{};
    bool opened = false;
    bool attached = false; // whether the slot contains a core
    ItemSlotExpandToolType openType{};
};

class LegacyUIEquipSlot final : public LegacyUIImageRow {
public:
    static constexpr std::int32_t EquipSlotMax = 7;

    LegacyUIEquipSlot(engine::RectTransform& parent, const LegacyUICreator& uiCreator)
        : LegacyUIImageRow(EquipSlotMax, 22, parent, uiCreator) {}

    void SetSlot(std::span<const UIEquipSlotItemData> slots);
};

} // namespace game
