/*
 * Serves assets from one folder through an AssetCatalog that exists between Initialize and
 * Terminate. Initialize lists the files once and gives the catalog a function that reads one by
 * its index. Without a catalog, the other functions return null.
 */
#include "engine/assets/Resources.h"

#include "engine/assets/Asset.h"
#include "engine/assets/AssetCatalog.h"

#include <algorithm>
#include <filesystem>

namespace engine {
namespace {

std::vector<std::string> ListResourceFiles(const std::filesystem::path& folder) {
    std::vector<std::string> paths;
    std::error_code error;
    // With an error code, nothing is thrown for a missing folder: the list is just empty.
    for (std::filesystem::recursive_directory_iterator i(folder, error), end; !error && i != end; i.increment(error))
        if (i->is_regular_file(error))
            paths.push_back(i->path().lexically_relative(folder).generic_string());
    // Directories are listed in no particular order; sorting makes the indices repeatable.
    std::sort(paths.begin(), paths.end());
    return paths;
}

} // namespace

struct Resources::State {
    // The function copies `folder` and `paths`, as it outlives the constructor's arguments.
    State(const std::string& folder, const std::vector<std::string>& paths)
        : catalog(
              paths, [folder, paths](std::size_t file) { return ReadAssetFile(folder + "/" + paths[file]); }, nullptr) {
    }

    AssetCatalog catalog;
};
std::unique_ptr<Resources::State> Resources::_state;

void Resources::Initialize(const std::string& folder) {
    _state = std::make_unique<State>(folder, folder.empty() ? std::vector<std::string>() : ListResourceFiles(folder));
}

void Resources::Terminate() { _state.reset(); }

std::shared_ptr<Asset> Resources::Load(std::string_view path) {
    if (!_state)
        return nullptr;
    _state->catalog.objectCount = 0; // the limit is for bundles; resources are trusted and loaded repeatedly
    return _state->catalog.Load(path);
}

std::shared_ptr<FilePrefetcher> Resources::ReadAhead(const std::string& path) {
    return _state ? _state->catalog.ReadAhead({&path, 1}) : nullptr;
}

AssetSource* Resources::GetSource() { return _state ? &_state->catalog : nullptr; }

} // namespace engine
