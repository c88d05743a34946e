/*
 * Loads and saves a table's binary file: an integer that loading ignores, the version, then a body
 * that the derived table reads or writes.
 */
#include "data/master/MasterTable.h"

#include "core/stream/ByteBuffer.h"
#include "core/stream/DataFile.h"

namespace game {

bool MasterTableBase::Load(const engine::Asset* resource) {
    return LoadDataFile(resource, [this](std::span<const std::uint8_t> bytes) { return LoadBinary(bytes); });
}

bool MasterTableBase::LoadBinary(std::span<const std::uint8_t> data) {
    _isReady = true;
    try {
        ByteArrayInputStream stream(data);
        stream.ReadInt(); // unused header field
        const std::int32_t version = stream.ReadInt();
        if (version >= 1 && version <= _newestVersion) {
            TableFile file(stream);
            SerializeBody(file, version);
            return true;
        }
    } catch (const OutOfRangeError&) {
        // The file is truncated, so leave the table empty.
    }
    // Reached for an unknown version or a truncated file. Rows of an earlier load would otherwise
    // remain, as a failed read doesn't replace them.
    Unload();
    return false;
}

std::vector<std::uint8_t> MasterTableBase::SaveBinary() {
    ByteBuffer buffer;
    ByteArrayOutputStream stream(buffer);
    stream.WriteInt(0);
    stream.WriteInt(_newestVersion);
    TableFile file(stream);
    // Must be the version written above, because loading picks the layout by it.
    SerializeBody(file, _newestVersion);
    return buffer.ToArray();
}

} // namespace game
