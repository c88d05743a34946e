#pragma once

#include <string>

namespace engine {

// Base class of shared resources: textures, meshes, materials, clips, texts, templates. Owned by shared_ptr.
class Asset {
public:
    virtual ~Asset() = default;
    Asset& operator=(const Asset&) = delete;

    std::string name;

protected:
    Asset() = default;
    Asset(const Asset&) = default;
};

} // namespace engine
