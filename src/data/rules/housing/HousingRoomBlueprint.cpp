/*
 * Decodes a blueprint from bytes in one forward pass: a header with the version, then the object
 * count and records of fixed size.
 */
#include "data/rules/housing/HousingRoomBlueprint.h"

#include "core/stream/ByteArrayInputStream.h"
#include "data/rules/housing/HousingUtility.h"

namespace game {

HousingRoomBlueprint::Objects HousingRoomBlueprint::Read(std::span<const std::uint8_t> bytes,
                                                         HousingRoomSizeFlag roomSize) {
    constexpr std::int32_t version = 1, bytesEach = 13;
    const HousingGridPosition room(roomSize);
    ByteArrayInputStream stream(bytes);
    stream.Skip(4);
    // The result is the same as for a blueprint without objects.
    if (stream.ReadInt() != version)
        return {};
    stream.Skip(16); // skips the appearance of the room itself
    // The 13 bytes are 4 for the ID, 4 for the cell, 1 for the rotation, 3 for the shifts and 1
    // for the flag. Keep bytesEach equal to what the loop reads.
    Objects objects(static_cast<std::size_t>(stream.CheckCount(stream.ReadInt(), bytesEach)));
    for (HousingEditObjectData& object : objects) {
        object.objId = stream.ReadInt();
        object.gridPos = HousingUtility::ObjPosNumberToGridPosition(stream.ReadInt(), room);
        object.rotY = stream.ReadByte();
        for (std::int32_t* const steps : {&object.adjust.X, &object.adjust.Y, &object.adjust.Z})
            *steps = stream.ReadByte() - HousingUtility::ADJUST_VALUE_BASE;
        object.enableFallOff = stream.ReadBool();
    }
    return objects;
}

} // namespace game
