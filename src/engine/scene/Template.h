#pragma once

#include "engine/assets/Asset.h"

#include <memory>
#include <string_view>

namespace engine {

class SceneObject;

// A tree of scene objects to clone with SceneObject::Instantiate. The objects in it never wake. Objects that are
// created below its root belong to the template.
class Template : public Asset {
public:
    explicit Template(std::string_view objectName);
    // Clones an object of the scene.
    explicit Template(const SceneObject& original);
    ~Template() override;

    SceneObject& GetRoot() const { return *_root; }

private:
    std::unique_ptr<SceneObject> _root;
};

} // namespace engine
