/*
 * Hands an asset's bytes to a parsing callback and reports the asset if the callback rejects them.
 */
#include "core/stream/DataFile.h"

#include "engine/assets/Importer.h"
#include "engine/assets/TextAsset.h"

namespace game {

bool LoadDataFile(const engine::Asset* file, const std::function<bool(std::span<const std::uint8_t> bytes)>& load) {
    // The cast also yields null for an asset of another type, which then loads as empty.
    const auto* const text = dynamic_cast<const engine::TextAsset*>(file);
    const bool isLoaded = load(text ? std::span<const std::uint8_t>(text->bytes) : std::span<const std::uint8_t>());
    if (file && !isLoaded)
        engine::ReportAssetError(file->name + ": is damaged, or has an unknown format version");
    return isLoaded;
}

} // namespace game
