#pragma once

#include <string>

namespace engine {

// Base of what is loaded once and shared: textures, meshes, materials, clips, texts, templates. Held by shared_ptr.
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
