/*
 * Only loads the data; whether the manifest accepts it makes no difference here.
 */
#include "core/asset/AssetSingleManifest.h"

#include "Fuzz.h"

void Fuzz(std::span<const std::uint8_t> data) {
    game::AssetSingleManifest manifest;
    manifest.LoadBinary(data);
}
