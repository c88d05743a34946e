/*
 * Recycles scene objects through a stack: taking one pops the list, or calls the creator when it
 * is empty, and returning one parks it, inactive, under the entry point's object.
 */
#include "platform/util/ObjectPool.h"

#include "engine/scene/SceneObject.h"
#include "platform/Hardware.h"
#include "platform/util/PrefabObjectPool.h"

namespace game {

engine::SceneObject& ObjectPool::GetObject() {
    if (_list.empty()) {
        engine::SceneObject& created = _creater();
        created.KeepAcrossScenes();
        return created;
    }
    engine::SceneObject& object = *_list.back();
    _list.pop_back();
    // Detached while still inactive, so the object doesn't become active under the root object.
    object.GetTransform().SetParent(nullptr, false);
    object.SetActive(true);
    return object;
}

void ObjectPool::ReturnObject(engine::SceneObject& object) {
    object.GetTransform().SetParent(&Hardware::GetEntryPoint()->GetObject().GetTransform(), false);
    object.SetActive(false);
    _list.push_back(object);
}

void ObjectPool::Destroy() {
    for (; !_list.empty(); _list.pop_back())
        if (_list.back()) // null if the object was destroyed together with the root object
            _list.back()->DestroyImmediate();
}

// The lambda shares ownership of the template, which therefore lives as long as the pool's
// creator.
PrefabObjectPool::PrefabObjectPool(std::shared_ptr<const engine::Template> prefab)
    : ObjectPool([prefab = std::move(prefab)]() -> engine::SceneObject& {
          return engine::SceneObject::Instantiate(*prefab);
      }) {}

} // namespace game
