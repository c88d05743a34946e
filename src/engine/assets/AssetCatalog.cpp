#include "engine/assets/AssetCatalog.h"

#include "engine/assets/Asset.h"

namespace engine {
namespace {

// Files may name others, but not without end.
constexpr int assetNestingLimit = 16;
int assetNesting = 0;

struct AssetNesting {
    AssetNesting() {
        if (assetNesting == assetNestingLimit)
            throw AssetError("names others in a circle, or too deep");
        ++assetNesting;
    }
    ~AssetNesting() { --assetNesting; }
};

} // namespace

AssetCatalog::AssetCatalog(std::vector<std::string> paths, Reader read, Fallback fallback)
    : _paths(std::move(paths)), _loaded(_paths.size()), _read(std::move(read)), _fallback(fallback) {
    for (std::size_t i = 0; i < _paths.size(); ++i)
        _places.emplace(_paths[i], i);
    for (std::size_t i = 0; i < _paths.size(); ++i)
        _places.emplace(GetPathWithoutExtension(_paths[i]), i);
    for (std::size_t i = 0; i < _paths.size(); ++i)
        _places.emplace(GetAssetShortName(_paths[i]), i);
}

std::shared_ptr<Asset> AssetCatalog::Load(std::string_view name) {
    if (!name.ends_with(".scene")) // those of a bundle come together
        objectCount = 0;
    try {
        return _places.contains(name) ? FindAsset(name) : nullptr;
    } catch (const std::exception& error) {
        ReportAssetError(error.what());
        return nullptr;
    }
}

std::shared_ptr<Asset> AssetCatalog::FindAsset(std::string_view name) {
    const auto found = _places.find(name);
    if (found == _places.end()) {
        AssetSource* other = _fallback ? _fallback() : nullptr;
        if (!other)
            return nullptr;
        other->objectCount = 0;
        return other->FindAsset(name);
    }
    const std::size_t place = found->second;
    if (std::shared_ptr<Asset> asset = _loaded[place].lock())
        return asset;
    try {
        const AssetNesting nesting;
        std::shared_ptr<Asset> asset = ImportAsset({_paths[place], _read(place), *this});
        _loaded[place] = asset;
        return asset;
    } catch (const std::exception& error) {
        throw AssetError(_paths[place] + ": " + error.what());
    }
}

} // namespace engine
