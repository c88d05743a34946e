#include "core/asset/AssetLocalSingleManifest.h"

#include "Fuzz.h"
#include "core/stream/ByteArrayOutputStream.h"
#include "core/stream/ByteBuffer.h"

#include <cstdlib>

void Fuzz(std::span<const std::uint8_t> data) {
    game::AssetLocalSingleManifest list;
    if (!list.LoadBinary(data))
        return;
    // If the manifest accepts the data, it must also accept the data that it saves.
    game::ByteBuffer buffer;
    game::ByteArrayOutputStream out(buffer);
    list.Save(out);
    if (!list.LoadBinary(buffer.AsArraySegment()))
        std::abort();
}
