#include "engine/assets/AssetCatalog.h"

#include "engine/assets/Asset.h"
#include "engine/assets/FilePrefetcher.h"
#include "engine/graphics/Graphics.h"

namespace engine {
namespace {

// The current call to Load, which calls FindAsset recursively when files refer to others. Only for the main thread.
struct {
    int depth = 0;
    bool isTooDeep = false;                 // whether the latest file couldn't be loaded for this reason
    std::shared_ptr<DecodingBudget> budget; // for the files of a bundle that weren't decoded ahead
} loading;

// While the screen isn't rendered, textures are only decoded when they are used.
bool IsDecodedAhead(std::string_view path) {
    return IsPicture(path) ? Graphics::IsScreenSeen() : IsSound(path) || GetAssetExtension(path) == ".glb";
}

struct AssetNesting {
    AssetNesting() {
        constexpr int limit = 16;
        if (loading.depth == 0)
            loading = {};
        loading.isTooDeep = loading.depth == limit;
        if (loading.isTooDeep)
            throw AssetError("has circular references, or too many nested ones");
        ++loading.depth;
    }
    ~AssetNesting() { --loading.depth; }
};

} // namespace

AssetCatalog::AssetCatalog(std::vector<std::string> paths, Reader read, Fallback fallback, std::size_t fileSize)
    : _paths(std::move(paths)),
      _loaded(_paths.size()),
      _read(std::move(read)),
      _fallback(fallback),
      _fileSize(fileSize) {
    for (std::size_t i = 0; i < _paths.size(); ++i)
        _places.emplace(_paths[i], i);
    for (std::size_t i = 0; i < _paths.size(); ++i)
        _places.emplace(GetPathWithoutExtension(_paths[i]), i);
    for (std::size_t i = 0; i < _paths.size(); ++i)
        _places.emplace(GetAssetShortName(_paths[i]), i);
}

std::shared_ptr<Asset> AssetCatalog::Load(std::string_view name) {
    try {
        return _places.contains(name) ? FindAsset(name) : nullptr;
    } catch (const std::exception& error) {
        ReportAssetError(error.what());
        return nullptr;
    }
}

std::shared_ptr<FilePrefetcher> AssetCatalog::ReadAhead(std::span<const std::string> names) {
    FilePrefetcher::Files files;
    std::vector<std::shared_ptr<Asset>> loaded; // may not be in use any more when the caller loads them
    for (const std::string& name : names) {
        const auto found = _places.find(name);
        if (found == _places.end() || !IsDecodedAhead(_paths[found->second]) || _refused.contains(found->second))
            continue;
        if (std::shared_ptr<Asset> asset = _loaded[found->second].lock())
            loaded.push_back(std::move(asset));
        else
            files.emplace(found->second, _paths[found->second]);
    }
    if (files.empty() && loaded.empty())
        return nullptr;
    constexpr std::size_t trusted = std::size_t{1} << 32; // built-in files need no limit
    const auto ahead = std::make_shared<FilePrefetcher>(
        std::move(files), _read, std::make_shared<DecodingBudget>(_fileSize != 0 ? _fileSize : trusted));
    for (const auto& [file, path] : ahead->GetFiles())
        _ahead[file] = ahead;
    for (std::shared_ptr<Asset>& asset : loaded)
        ahead->Keep(std::move(asset));
    return ahead;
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
    if (const auto refused = _refused.find(place); refused != _refused.end())
        throw AssetError(refused->second);
    try {
        const AssetNesting nesting;
        AssetFile file{_paths[place], {}, *this};
        const auto ahead = _ahead.extract(place);
        const std::shared_ptr<FilePrefetcher> files = ahead ? ahead.mapped().lock() : nullptr;
        // Decoding a sound here, or waiting for that, could take long.
        if (IsSound(file.path) && _fileSize != 0 && (!files || loading.depth > 1))
            throw AssetError("is a sound, which can't be part of another file");
        if (files)
            file.decoded = files->Take(place);
        else
            file.bytes = _read(place);
        if (!files && _fileSize != 0 && (IsPicture(file.path) || GetAssetExtension(file.path) == ".glb")) {
            if (!loading.budget)
                loading.budget = std::make_shared<DecodingBudget>(_fileSize);
            if (IsDecodedAhead(file.path))
                file.decoded = DecodeAsset(file.path, file.bytes, loading.budget, {});
            else
                loading.budget->SpendOnPicture(file.bytes);
        }
        std::shared_ptr<Asset> asset = ImportAsset(std::move(file));
        _loaded[place] = asset;
        if (files)
            files->Keep(asset);
        return asset;
    } catch (const std::exception& error) {
        const std::string text = _paths[place] + ": " + error.what();
        // Built-in files are trusted, so the reason may have been a passing one. Files that are nested too deep may be
        // valid when another one is loaded first.
        if (_fileSize != 0 && !loading.isTooDeep)
            _refused[place] = text;
        throw AssetError(text);
    }
}

} // namespace engine
