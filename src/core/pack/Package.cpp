/*
 * Keeps an archive in memory and finds a contained file by walking its table from the start and
 * comparing names.
 */
#include "core/pack/Package.h"

#include "core/stream/ByteArrayInputStream.h"
#include "engine/text/Utf.h"

#include <algorithm>

namespace game {

bool Package::LoadBinary(std::vector<std::uint8_t> data) {
    ByteArrayInputStream stream(data);
    if (stream.ReadInt() != Signature || stream.ReadShort() != Version)
        return false;
    // Streams that GetData returned earlier read the old buffer, so they mustn't be used after
    // this.
    _buffer = std::move(data);
    return true;
}

std::optional<ByteArrayInputStream> Package::GetData(std::string_view filename) const {
    if (_buffer.empty())
        return std::nullopt;
    const std::u32string wanted = engine::ToUtf32(filename); // the pack stores one byte per character
    ByteArrayInputStream table(_buffer, 8);
    for (std::int32_t left = table.ReadInt(); left > 0; --left) {
        const std::int32_t nameOffset = table.ReadInt();
        const std::int32_t dataOffset = table.ReadInt();
        table.Skip(4);
        // A name ends one byte before its data: 8 characters at offset 100 put the data at 109.
        if (std::int64_t{dataOffset} - nameOffset != std::ssize(wanted) + 1)
            continue;
        ByteArrayInputStream name(_buffer, nameOffset);
        if (std::ranges::all_of(wanted, [&](char32_t c) { return c == name.ReadByte(); }))
            return ByteArrayInputStream(_buffer, dataOffset);
    }
    return std::nullopt;
}

} // namespace game
