#pragma once

#include "engine/assets/Importer.h"

#include <cstddef>
#include <functional>
#include <map>
#include <memory>
#include <span>
#include <string>
#include <string_view>
#include <vector>

namespace engine {

class FilePrefetcher;

// Named files that are imported as assets on demand. An asset is shared as long as it is in use.
class AssetCatalog final : public AssetSource {
public:
    // Throws AssetError. Must be thread-safe, and callable after the catalog has been destroyed.
    using Reader = std::function<std::vector<std::uint8_t>(std::size_t file)>;
    using Fallback = AssetSource* (*)(); // may return null

    // `fallback` returns the source of assets that files refer to but the catalog doesn't contain; null if there is
    // none. `fileSize`: see DecodingBudget.
    AssetCatalog(std::vector<std::string> paths, Reader read, Fallback fallback, std::size_t fileSize = 0);

    const std::vector<std::string>& GetPaths() const { return _paths; }
    // `name`: full path, path without extension, or short name. If it is ambiguous, the first match is used. Returns
    // null if the asset doesn't exist or is invalid; the latter is reported on the error stream.
    std::shared_ptr<Asset> Load(std::string_view name);
    std::shared_ptr<Asset> FindAsset(std::string_view name) override;
    // Starts decoding textures, sounds and models among these files in the background, which is the only way to load
    // the sounds of a bundle. Returns null if there is nothing to decode.
    std::shared_ptr<FilePrefetcher> ReadAhead(std::span<const std::string> names);

private:
    std::vector<std::string> _paths;
    std::vector<std::weak_ptr<Asset>> _loaded;
    std::map<std::size_t, std::string> _refused; // errors of invalid files, which aren't decoded again
    std::map<std::string, std::size_t, std::less<>> _places;
    std::map<std::size_t, std::weak_ptr<FilePrefetcher>> _ahead;
    Reader _read;
    Fallback _fallback;
    std::size_t _fileSize;
};

} // namespace engine
