/*
 * Translates between a placed object and its message form, field by field. Read reverses Make if
 * the number was calculated from the object's cell for the same room size.
 */
#include "data/rules/housing/HousingEditPackets.h"

#include "data/rules/housing/HousingUtility.h"

namespace game {

// The number is taken as given; object.gridPos is not consulted.
HousingEditObjectParameter HousingEditPackets::Make(std::int32_t number, const HousingEditObjectData& object) {
    HousingEditObjectParameter packet;
    packet.ObjectMstId = object.objId;
    packet.ObjPosNumber = number;
    // Keeps the low byte: -1 becomes 255, which ModRotate still maps to 3 quarter turns.
    packet.RotY = static_cast<std::uint8_t>(object.rotY);
    const auto adjust = HousingUtility::AdjustValueBlockToPacket(object.adjust);
    packet.AdjustList.assign(adjust.begin(), adjust.end());
    packet.EnableFallOff = object.enableFallOff;
    return packet;
}

HousingEditObjectData HousingEditPackets::Read(const HousingEditObjectParameter& packet,
                                               const HousingGridPosition& room) {
    return {packet.ObjectMstId, HousingUtility::ObjPosNumberToGridPosition(packet.ObjPosNumber, room), packet.RotY,
            HousingUtility::AdjustValuePacketToBlock(packet.AdjustList), packet.EnableFallOff};
}

} // namespace game
