/*
 * Builds trees of scene objects that stay inactive, from a bare root or by cloning an existing
 * object. Their template flag makes UpdateActive treat them as inactive, whatever their own flag
 * says.
 */
#include "engine/scene/Template.h"

#include "engine/scene/SceneObject.h"

namespace engine {

Template::Template(std::string_view objectName) : _root(new SceneObject(objectName)) {
    name = objectName;
    _root->_inTemplate = true;
}

Template::Template(const SceneObject& original) {
    std::vector<std::pair<Object*, Object*>> copies;
    _root = original.Clone(copies);
    const CloneMap map(std::move(copies));
    for (Component* component : _root->GetComponentsInChildren<Component>())
        component->OnCloned(map);
    name = original.name;
    // Clone leaves this flag unset, so the whole copy is marked here.
    _root->MarkInTemplate();
}

Template::~Template() = default;

} // namespace engine
