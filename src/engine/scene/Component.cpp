/*
 * Looks up clones by binary search in a list sorted once at construction, and passes changes of a
 * component's enabled state to the scene tree.
 */
#include "engine/scene/Component.h"

#include "engine/scene/SceneObject.h"
#include "engine/scene/SceneTree.h"

#include <algorithm>

namespace engine {

CloneMap::CloneMap(std::vector<std::pair<Object*, Object*>> copies) : _copies(std::move(copies)) {
    std::sort(_copies.begin(), _copies.end());
}

Object* CloneMap::Find(Object* original) const {
    const auto found = std::lower_bound(_copies.begin(), _copies.end(), original,
                                        [](const auto& copy, const Object* key) { return copy.first < key; });
    // lower_bound may stop at the next higher address, so the key must be compared.
    return found != _copies.end() && found->first == original ? found->second : nullptr;
}

Transform& Component::GetTransform() const { return _object->GetTransform(); }

void Component::SetEnabled(bool enabled) {
    _enabled = enabled;
    // Without an object, only the flag is stored.
    if (_object)
        SceneTree::Refresh(*this);
}

} // namespace engine
