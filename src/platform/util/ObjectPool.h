#pragma once

#include "engine/scene/Object.h"

#include <functional>
#include <vector>

namespace engine {
class SceneObject;
}

namespace game {

// Keeps scene objects that come and go, so that they needn't be made anew. Those in the pool stand inactive below the
// root object; those handed out are the caller's until they are returned.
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
