#pragma once

#include "platform/util/ObjectPool.h"

#include <memory>

namespace engine {
class Template;
}

namespace game {

// An object pool for instances of one template.
class PrefabObjectPool : public ObjectPool {
public:
    explicit PrefabObjectPool(std::shared_ptr<const engine::Template> prefab);
};

} // namespace game
