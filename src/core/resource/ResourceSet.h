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

// Files that are loaded together, and given back together.
//
//     _sounds.Load({"sound/a", "sound/b"});
//     ... // until _sounds.IsLoadEnd()
//     Play(_sounds.Get(1));
class ResourceSet {
public:
    ResourceSet() = default;
    ~ResourceSet() { Unload(); }
    ResourceSet(const ResourceSet&) = delete;

    void Load(const std::vector<std::string>& fileNames);                   // in place of those before
    void Load(std::string_view path, std::size_t first, std::size_t count); // numbered from there on
    void Unload();                                                          // at once
    bool IsLoadEnd() const;                                                 // also true without any files
    std::size_t GetCount() const { return _resources.size(); }
    std::shared_ptr<engine::Asset> Get(std::size_t index) const; // null for one that isn't there

private:
    std::vector<std::shared_ptr<IResource>> _resources;
};

} // namespace game
