#pragma once

#include "ui/menuwidgets/itemlist/ItemBadges.h"

#include <cstdint>
#include <memory>
#include <vector>

namespace game {

class SaveData;
enum class ItemEquipType;
struct ItemData;
struct UniqueItemData;

// A row of a list of owned items, with the data to display. Some lists also have rows for money.
struct UIItemListData {
    enum class DataType : std::int32_t { Item = 0, Money = 1 };
    enum class EquipType : std::int32_t { None = 0, My = 1, Other = 2 };
    // The character who has equipped the item, and how: as equipment, as additional equipment, or only for its
    // appearance.
    enum class EquipPlayerType : std::int32_t {
        None = 0,
        PlayerMain = 1,
        PlayerSub = 2,
        PlayerAva = 3,
        YomeMain = 4, // the player's partner
        YomeSub = 5,
        YomeAva = 6,
    };

    UIItemListData(std::int32_t index, std::shared_ptr<UniqueItemData> item, const ItemData& master);
    explicit UIItemListData(DataType type) : dataType(type) {}

    static EquipPlayerType GetEquipPlayer(const SaveData& saveData, std::int64_t itemUniqueId);
    static EquipPlayerType GetEquipPlayer(const SaveData& saveData, std::int32_t wearerId, ItemEquipType type);

    bool IsItem() const { return dataType == DataType::Item; }

    std::int32_t allIndex = 0; // index of the row in the list
    DataType dataType = DataType::Item;
    std::shared_ptr<UniqueItemData> uniqueData; // the item; for money: LegacyUIItemList::MoneyItemId and the amount
    const ItemData* masterData = nullptr;
    bool selected = false;
    std::int32_t selectedStack = 0; // selected quantity of the stack
    std::int32_t itemStack = 0;     // quantity, without cores that are inserted into equipment
    EquipType equipType = EquipType::None;
    EquipPlayerType equipPlayer = EquipPlayerType::None;
    bool disable = false;
    std::int32_t itemIconType = -1;
    bool canLockItem = false;
    bool usable = false;
    std::vector<UIEquipSlotItemData> itemSlotDatas;
};

} // namespace game
