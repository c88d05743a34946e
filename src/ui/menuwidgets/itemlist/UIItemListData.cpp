/*
 * Builds list rows from owned items and works out which character wears an item and in which way.
 * The overload that takes an item id looks up the wearer in the save data and passes the result to
 * the other one, which can be called directly if the wearer is already known.
 */
#include "ui/menuwidgets/itemlist/UIItemListData.h"

#include "core/const/EquipmentTypes.h"
#include "data/player/SaveData.h"
#include "data/player/item/UniqueItemData.h"

namespace game {

UIItemListData::UIItemListData(std::int32_t index, std::shared_ptr<UniqueItemData> item, const ItemData& master)
    : allIndex(index), uniqueData(std::move(item)), masterData(&master), itemStack(uniqueData->stack) {}

UIItemListData::EquipPlayerType UIItemListData::GetEquipPlayer(const SaveData& saveData, std::int64_t itemUniqueId) {
    ItemEquipType type{};
    std::int32_t index = 0;
    // This call also fills in `type`; the index isn't needed here.
    const std::int32_t wearerId = saveData.GetEquipCharacterId(itemUniqueId, type, index);
    return GetEquipPlayer(saveData, wearerId, type);
}

UIItemListData::EquipPlayerType UIItemListData::GetEquipPlayer(const SaveData& saveData, std::int32_t wearerId,
                                                               ItemEquipType type) {
    if (wearerId == 0)
        return EquipPlayerType::None;
    // Any wearer other than the player counts as the partner.
    const bool isPlayer = wearerId == saveData.GetPlayer().id;
    switch (type) {
        case ItemEquipType::Equip:
            return isPlayer ? EquipPlayerType::PlayerMain : EquipPlayerType::YomeMain;
        case ItemEquipType::SubEquip:
            return isPlayer ? EquipPlayerType::PlayerSub : EquipPlayerType::YomeSub;
        case ItemEquipType::Avatar:
            return isPlayer ? EquipPlayerType::PlayerAva : EquipPlayerType::YomeAva;
    }
    return EquipPlayerType::None;
}

} // namespace game
