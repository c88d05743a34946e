#pragma once

namespace game {

// Keeps loaded resources by file name until all are given back at once.
class ResourceCache {
public:
    void UnloadAll() {}
};

} // namespace game
