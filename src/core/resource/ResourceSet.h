#pragma once

#include <cstddef>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

namespace engine {
class Asset;
}

namespace game {

class IResource;

// Files that are loaded and released together.
//
//     _sounds.Load({"sound/a", "sound/b"});
//     ... // until _sounds.IsLoadEnd()
//     Play(_sounds.Get(1));
class ResourceSet {
public:
    ResourceSet() = default;
    ~ResourceSet() { Unload(); }
    ResourceSet(const ResourceSet&) = delete;

    void Load(const std::vector<std::string>& fileNames); // replaces the previous files
    // File names are `path` with the numbers from `first` on.
    void Load(std::string_view path, std::size_t first, std::size_t count);
    void Unload();          // releases the files immediately
    bool IsLoadEnd() const; // also true if the set is empty
    std::size_t GetCount() const { return _resources.size(); }
    std::shared_ptr<engine::Asset> Get(std::size_t index) const; // null if it couldn't be loaded

private:
    std::vector<std::shared_ptr<IResource>> _resources;
};

} // namespace game
