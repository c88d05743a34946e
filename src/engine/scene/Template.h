#pragma once

#include "engine/assets/Asset.h"

#include <memory>
#include <string_view>

namespace engine {

class SceneObject;

// A prepared tree of scene objects that never wakes itself: SceneObject::Instantiate copies it. Objects created below
// its root belong to it.
class Template : public Asset {
public:
    explicit Template(std::string_view objectName);
    // Takes a copy of what stands in the scene.
    explicit Template(const SceneObject& original);
    ~Template() override;

    SceneObject& GetRoot() const { return *_root; }

private:
    std::unique_ptr<SceneObject> _root;
};

} // namespace engine
