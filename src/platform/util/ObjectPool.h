#pragma once

#include "engine/scene/Object.h"

#include <functional>
#include <vector>

namespace engine {
class SceneObject;
}

namespace game {

// An object pool for scene objects. Pooled objects are inactive children of the root object; the caller owns the others
// until it returns them.
class ObjectPool {
public:
    using CreaterCallback = std::function<engine::SceneObject&()>;

    explicit ObjectPool(CreaterCallback creater) : _creater(std::move(creater)) {}

    // A new one, or the last that was returned: active, a root of the scene, and with the local values it had. It stays
    // when another scene is loaded.
    engine::SceneObject& GetObject();
    void ReturnObject(engine::SceneObject& object);
    void Destroy(); // those in the pool

private:
    CreaterCallback _creater;
    std::vector<engine::Ref<engine::SceneObject>> _list;
};

} // namespace game
