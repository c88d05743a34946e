#pragma once

#include <functional>
#include <map>
#include <memory>
#include <string>
#include <string_view>

namespace game {

class IResource;

// Keeps loaded resources by file name until all are given back at once.
class ResourceCache {
public:
    // Takes a reference of its own, unless it has one of that name.
    void Add(std::string_view filename, const std::shared_ptr<IResource>& res);
    std::shared_ptr<IResource> Get(std::string_view filename) const; // null for none
    void UnloadAll();

private:
    std::map<std::string, std::shared_ptr<IResource>, std::less<>> _cache;
};

} // namespace game
