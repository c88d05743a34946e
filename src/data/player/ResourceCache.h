#pragma once

#include <functional>
#include <map>
#include <memory>
#include <string>
#include <string_view>

namespace game {

class IResource;

// Keeps loaded resources by file name, until all are released at once.
class ResourceCache {
public:
    // Adds a reference to the resource, unless the name already exists.
    void Add(std::string_view filename, const std::shared_ptr<IResource>& res);
    std::shared_ptr<IResource> Get(std::string_view filename) const; // null if not found
    void UnloadAll();

private:
    std::map<std::string, std::shared_ptr<IResource>, std::less<>> _cache;
};

} // namespace game
