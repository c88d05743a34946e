/*
 * Copies an item's dyes and accessory placement into a customization packet, flattening the two
 * colours into eight numbers in the order r, g, b, a.
 */
#include "data/player/UniqueItemData.h"

#include "net/message/item/ItemRecords.h"

namespace game {

ItemCustomBase UniqueItemData::ToCustomBasePacket() const {
    ItemCustomBase packet;
    for (const engine::Color32 color : dyeingColors)
        packet.SubColor.insert(packet.SubColor.end(), {color.r, color.g, color.b, color.a});
    packet.Position = accessoryPosition;
    packet.Rotation = accessoryRotation;
    packet.Scale = accessoryScale;
    packet.Mirror = accessoryMirror;
    // None is expressed by leaving the optional field empty.
    if (accessoryStandardPosition != ItemCustomizeStandardPositionType::None)
        packet.ItemCustomizeStandardPosition.emplace().Type = accessoryStandardPosition;
    return packet;
}

} // namespace game
