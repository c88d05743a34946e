#pragma once

#include "engine/scene/Object.h"

#include <functional>
#include <vector>

namespace engine {
class SceneObject;
}

namespace game {

// An object pool for scene objects. Pooled objects are inactive children of the root object. The caller owns the
// objects that it has taken from the pool, until it returns them.
class ObjectPool {
public:
    using CreaterCallback = std::function<engine::SceneObject&()>;

    explicit ObjectPool(CreaterCallback creater) : _creater(std::move(creater)) {}

    // Returns the object that was last returned to the pool, or else a new one. The object is active, has no parent,
    // and keeps its local position, rotation and scale. Scene changes don't destroy it.
    engine::SceneObject& GetObject();
    void ReturnObject(engine::SceneObject& object);
    void Destroy(); // destroys the pooled objects

private:
    CreaterCallback _creater;
    std::vector<engine::Ref<engine::SceneObject>> _list;
};

} // namespace game
