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

class FilesAhead;

// Named files that become assets when they are asked for. An asset is shared for as long as somebody holds it.
class AssetCatalog final : public AssetSource {
public:
    // Throws AssetError. May be called by any thread, and after the catalog's end.
    using Reader = std::function<std::vector<std::uint8_t>(std::size_t file)>;
    using Fallback = AssetSource* (*)(); // may answer null

    // `fallback` knows who answers for what the files name and the catalog doesn't have; null for nobody.
    AssetCatalog(std::vector<std::string> paths, Reader read, Fallback fallback);

    const std::vector<std::string>& GetPaths() const { return _paths; }
    // By the whole path, by the path without extension, or by the short name; of several the first. Null when there is
    // none or when it is broken, which is said on the error stream.
    std::shared_ptr<Asset> Load(std::string_view name);
    std::shared_ptr<Asset> FindAsset(std::string_view name) override;
    // Begins to decode those of the files that are pictures, long sounds or models; null when nothing is left to do.
    std::shared_ptr<FilesAhead> ReadAhead(std::span<const std::string> names);

private:
    std::vector<std::string> _paths;
    std::vector<std::weak_ptr<Asset>> _loaded;
    std::map<std::string, std::size_t, std::less<>> _places;
    std::map<std::size_t, std::weak_ptr<FilesAhead>> _ahead;
    Reader _read;
    Fallback _fallback;
};

} // namespace engine
