/*
 * Copies item state between network packets and the shared in-memory object. FromPacket overwrites
 * an item in place and rebuilds its slots and appearance from defaults, so nothing of the previous
 * packet lingers there. Both kinds of outgoing packet come from one template. Master data is
 * looked up on demand by itemId.
 */
#include "data/player/item/UniqueItemData.h"

#include "data/master/MasterDatas.h"
#include "data/master/item/MasterItemData.h"
#include "data/player/CharacterCustom.h"
#include "data/player/HumanAvatarData.h"
#include "net/message/social/DealingMessages.h"

#include <algorithm>

namespace game {
namespace {

bool IsNear(engine::Vector3 a, engine::Vector3 b) { return Dot(a - b, a - b) < 1e-10f; }

template <class Packet>
Packet MakeItemPacket(const UniqueItemData& item) {
    Packet packet;
    packet.itemUniqueId = item.uniqueId;
    packet.itemId = item.itemId;
    packet.itemStack = item.stack;
    packet.buildup = item.buildup;
    // An empty Custom list stands for no stored appearance; FromPacket reads it the same way.
    if (item.IsCustomize())
        packet.Custom.push_back(item.ToCustomBasePacket());
    return packet;
}

} // namespace

void ItemSlotData::FromPacket(const ItemSlotBase& packet) {
    uniqueId = packet.JewelUID;
    slotType = static_cast<ItemSlotType>(packet.SlotType);
    opened = packet.OpenFlg;
    // Without SlotOpenType the tool is Basic, unlike the Extension of a default-constructed slot.
    openType = packet.SlotOpenType ? static_cast<ItemSlotExpandToolType>(packet.SlotOpenType->value)
                                   : ItemSlotExpandToolType::Basic;
}

void UniqueItemData::FromPacket(const ItemDataPacketParameter& packet) {
    uniqueId = packet.itemUniqueId;
    itemId = packet.itemId;
    stack = packet.itemStack;
    Exp = packet.Exp;
    overLimit = packet.LimitBreak;
    buildup = packet.buildup;
    obtainedTime = packet.obtainedTime.ticksOfUniversalTime;
    usedTime = packet.usedTime.ticksOfUniversalTime;
    locked = packet.Locked;
    recycleAbilities = packet.recycleAbilities;

    // Built once from a default item, so that a packet without Custom resets an appearance set by
    // an earlier one.
    static const ItemCustomBase kNoCustom = UniqueItemData().ToCustomBasePacket();
    _customize = !packet.Custom.empty();
    SetCustom(_customize ? packet.Custom[0] : kNoCustom);

    itemSlotDatas.clear();
    if (packet.Slot) {
        // MaxSlotNum can exceed the slots sent: with 3 and one entry in Slot, the other two stay
        // default and unopened. Entries beyond MaxSlotNum are dropped.
        itemSlotDatas.resize(packet.MaxSlotNum ? packet.MaxSlotNum->value : packet.Slot->size());
        for (std::size_t i = 0; i < std::min(itemSlotDatas.size(), packet.Slot->size()); ++i)
            itemSlotDatas[i].FromPacket((*packet.Slot)[i]);
    }
}

void UniqueItemData::SetCustom(const ItemCustomBase& custom) {
    accessoryPosition = custom.Position;
    accessoryRotation = custom.Rotation;
    accessoryScale = custom.Scale;
    accessoryMirror = custom.Mirror;
    accessoryStandardPosition = custom.ItemCustomizeStandardPosition ? custom.ItemCustomizeStandardPosition->Type
                                                                     : ItemCustomizeStandardPositionType::None;
    dyeingColors.fill(CharacterCustom::ColorsDefaultColor);
    HumanAvatarData::SetSubColors(custom.SubColor, dyeingColors);
}

ItemDataPacketParameter UniqueItemData::ToPacket() const { return MakeItemPacket<ItemDataPacketParameter>(*this); }

DealingItemDataPacketParameter UniqueItemData::ToDealingItemDataPacket() const {
    return MakeItemPacket<DealingItemDataPacketParameter>(*this);
}

ItemCustomBase UniqueItemData::ToCustomBasePacket() const {
    return HumanAvatarData::ToCustomBasePacket(dyeingColors, accessoryPosition, accessoryRotation, accessoryScale,
                                               accessoryMirror, accessoryStandardPosition);
}

const ItemData* UniqueItemData::GetItemData(const MasterDatas& masterDatas) const {
    const std::vector<ItemData>& rows = masterDatas.masterItemData->records;
    // The cached index counts only while it is in range and its row has this itemId, so it needs
    // no reset when itemId changes.
    if (_row >= rows.size() || rows[_row].id != itemId) {
        const ItemData* row = masterDatas.masterItemData->GetById(itemId);
        if (!row)
            return nullptr;
        // The subtraction requires that GetById returns a pointer into records.
        _row = static_cast<std::size_t>(row - rows.data());
    }
    return &rows[_row];
}

bool UniqueItemData::IsAcceAdjusted() const {
    // Compares with the members' default values. Mirroring and dyeing do not count as an
    // adjustment.
    return !IsNear(accessoryPosition, {}) || !IsNear(accessoryRotation, {}) ||
           !IsNear(accessoryScale, engine::Vector3::One()) ||
           accessoryStandardPosition != ItemCustomizeStandardPositionType::None;
}

bool UniqueItemData::IsAttachEquipSlot() const {
    return std::ranges::any_of(itemSlotDatas, [](const ItemSlotData& slot) { return slot.uniqueId != 0; });
}

} // namespace game
