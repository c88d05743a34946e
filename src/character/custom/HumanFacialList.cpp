/*
 * Loads named facial records from a binary asset in either of two layouts, and finds them by name.
 * A load replaces the whole list or fails and returns false.
 */
#include "character/custom/HumanFacialList.h"

#include "core/stream/ByteArrayInputStream.h"
#include "core/stream/DataFile.h"

#include <algorithm>

namespace game {
namespace {

// Version 1 sets this minimum, 1 + 2 + 1 bytes; version 2 needs at least 11.
constexpr std::int32_t kSmallestRecord = 4; // bytes: an empty name, and the 24 bits of customBit

HumanFacialData ReadFacialData(ByteArrayInputStream& stream, std::int32_t version) {
    HumanFacialData data;
    data.name = stream.ReadCompressedUTF8();
    if (version == 1) {
        data.customBit = stream.ReadUShort();
        // The third byte holds bits 16 to 23: 0x0201 followed by 0x03 gives 0x030201.
        data.customBit |= static_cast<std::uint32_t>(stream.ReadByte()) << 16;
        return data;
    }
    data.customBit = stream.ReadUInt();
    data.leftEyeWeight = stream.ReadByte();
    data.rightEyeWeight = stream.ReadByte();
    // Must still be read, to reach the next record.
    stream.ReadInt(); // unused weights of the mouth
    return data;
}

} // namespace

bool HumanFacialList::Load(const engine::Asset* resource) {
    return LoadDataFile(resource, [this](std::span<const std::uint8_t> bytes) { return LoadBinary(bytes); });
}

bool HumanFacialList::LoadBinary(std::span<const std::uint8_t> bytes) {
    Unload();
    try {
        ByteArrayInputStream stream(bytes);
        stream.ReadInt(); // signature, not checked
        const std::int32_t version = stream.ReadInt();
        if (version != 1 && version != 2)
            return false;
        std::vector<HumanFacialData> read(stream.CheckCount(stream.ReadInt(), kSmallestRecord));
        for (HumanFacialData& data : read)
            data = ReadFacialData(stream, version);
        // Stored only once every record has been read, so truncated data can't leave a partial
        // list.
        records = std::move(read);
        return true;
    } catch (const OutOfRangeError&) {
        return false;
    }
}

// Returns the first match, or null. Loading again invalidates the pointer.
const HumanFacialData* HumanFacialList::GetByName(std::string_view name) const {
    const auto found = std::ranges::find(records, name, &HumanFacialData::name);
    return found == records.end() ? nullptr : &*found;
}

} // namespace game
