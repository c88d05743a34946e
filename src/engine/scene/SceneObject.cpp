/*
 * Creates, clones, activates and destroys objects of the scene tree. An object is owned by its
 * parent's child list or by the root list in SceneTree. Activity flows down the tree: UpdateActive
 * combines an object's own flag with its parent's state and passes each component to
 * SceneTree::Refresh, which runs the callbacks. Destruction deactivates the object, ends its
 * components and then takes it out of the owning list.
 */
#include "engine/scene/SceneObject.h"

#include "engine/scene/SceneTree.h"
#include "engine/scene/Template.h"

#include <algorithm>
#include <stdexcept>

namespace engine {

SceneObject::SceneObject(std::string_view objectName)
    : name(objectName), _transform(std::make_unique<Transform>(*this)) {}

// Members are destroyed in reverse order of declaration, so without this step the components of
// the object would go before its children.
SceneObject::~SceneObject() {
    // Destroy children first, while they can still access their parent.
    _transform->_children.clear();
}

SceneObject& SceneObject::Create(std::string_view name, Transform* parent) {
    std::unique_ptr<SceneObject> object(new SceneObject(name));
    SceneObject& result = *object;
    if (parent) {
        result._transform->_parent = parent;
        // Objects below a template's root inherit its flag and stay inactive. UpdateActive isn't
        // needed here, as a new object has no components to wake.
        result._inTemplate = parent->GetObject()._inTemplate;
        result._active = parent->GetObject()._active;
        parent->_children.push_back(std::move(object));
    } else {
        result._active = true;
        SceneTree::GetOwnedRoots().push_back(std::move(object));
    }
    return result;
}

SceneObject& SceneObject::Instantiate(const SceneObject& original, Transform* parent) {
    std::vector<std::pair<Object*, Object*>> copies;
    std::unique_ptr<SceneObject> object = original.Clone(copies);
    SceneObject& result = *object;
    const CloneMap map(std::move(copies));
    // The whole subtree is copied by now, so the map covers every object, transform and component
    // in it. The clone isn't in the tree yet, and none of its components has woken.
    for (Component* component : result.GetComponentsInChildren<Component>())
        component->OnCloned(map);
    result._transform->_parent = parent;
    (parent ? parent->_children : SceneTree::GetOwnedRoots()).push_back(std::move(object));
    if (parent && parent->GetObject()._inTemplate)
        result.MarkInTemplate();
    result._transform->OnTreeChanged();
    // A clone starts inactive, so this call wakes it. It must come after the parent and the
    // template flag are set, since both decide the result.
    result.UpdateActive();
    return result;
}

SceneObject& SceneObject::Instantiate(const Template& original, Transform* parent) {
    return Instantiate(original.GetRoot(), parent);
}

// Copies the subtree depth first and records each original with its copy. The effective active
// flag and the template flag aren't copied, so a clone of a template can wake.
std::unique_ptr<SceneObject> SceneObject::Clone(std::vector<std::pair<Object*, Object*>>& copies) const {
    std::unique_ptr<SceneObject> copy(new SceneObject(name));
    copy->tag = tag;
    copy->_layer = _layer;
    copy->_activeSelf = _activeSelf;
    copy->_transform = _transform->CloneFor(*copy);
    copies.emplace_back(const_cast<SceneObject*>(this), copy.get());
    copies.emplace_back(_transform.get(), copy->_transform.get());
    for (const auto& component : _components) {
        // The copy isn't in the tree yet, so the exception just discards the unfinished part.
        if (!component->_type->clone)
            throw std::logic_error("a component of " + name + " can't be copied");
        std::unique_ptr<Component> clone = component->_type->clone(*component);
        // Attach would also call Refresh. Here the fields are only set, and waking is left to
        // UpdateActive.
        clone->_object = copy.get();
        clone->_type = component->_type;
        copies.emplace_back(component.get(), clone.get());
        copy->_components.push_back(std::move(clone));
    }
    for (const auto& child : _transform->_children) {
        std::unique_ptr<SceneObject> childCopy = child->Clone(copies);
        childCopy->_transform->_parent = copy->_transform.get();
        copy->_transform->_children.push_back(std::move(childCopy));
    }
    return copy;
}

SceneObject* SceneObject::Find(std::string_view name) {
    // Searches depth first, so a child of the first root is found before a second root of the same
    // name. An inactive object hides its whole subtree.
    const auto search = [&](const auto& self,
                            const std::vector<std::unique_ptr<SceneObject>>& objects) -> SceneObject* {
        for (const auto& object : objects) {
            if (!object->_active)
                continue;
            if (object->name == name)
                return object.get();
            if (SceneObject* below = self(self, object->_transform->_children))
                return below;
        }
        return nullptr;
    };
    return search(search, SceneTree::GetRoots());
}

void SceneObject::SetLayerInChildren(int layer) {
    _layer = layer;
    for (const auto& child : _transform->_children)
        child->SetLayerInChildren(layer);
}

void SceneObject::ReplaceLayerInChildren(int layer, int other) {
    if (_layer == layer)
        _layer = other;
    for (const auto& child : _transform->_children)
        child->ReplaceLayerInChildren(layer, other);
}

void SceneObject::SetActive(bool active) {
    _activeSelf = active;
    UpdateActive();
}

void SceneObject::UpdateActive() {
    const Transform* parent = _transform->_parent;
    const bool active = !_inTemplate && _activeSelf && (!parent || parent->GetObject()._active);
    if (active == _active)
        return;
    // Set before the loops, because Refresh and the children read it. If a callback flips the
    // state again, the nested call has already handled the rest, so both loops stop.
    _active = active;
    // Iterate by index, since callbacks may add components and children.
    for (std::size_t i = 0; i < _components.size() && _active == active; ++i)
        SceneTree::Refresh(*_components[i]);
    for (std::size_t i = 0; i < _transform->_children.size() && _active == active; ++i)
        _transform->_children[i]->UpdateActive();
}

void SceneObject::MarkInTemplate() {
    _inTemplate = true;
    for (const auto& child : _transform->_children)
        child->MarkInTemplate();
}

void SceneObject::Attach(std::unique_ptr<Component> component, const ComponentType& type) {
    Component& added = *component;
    added._object = this;
    added._type = &type;
    _components.push_back(std::move(component));
    // The component must be in the list and have its object and type by now, since Refresh reads
    // both fields and may run OnWake at once.
    SceneTree::Refresh(added);
}

void SceneObject::ReplaceTransform(std::unique_ptr<Transform> transform) {
    transform->_parent = _transform->_parent;
    transform->_children = std::move(_transform->_children);
    // The children still point to the old transform, which is deleted when _transform is assigned
    // below.
    for (const auto& child : transform->_children)
        child->_transform->_parent = transform.get();
    transform->_localPosition = _transform->_localPosition;
    transform->_localRotation = _transform->_localRotation;
    transform->_localScale = _transform->_localScale;
    _transform = std::move(transform);
    _transform->OnMoved();
    _transform->OnTreeChanged();
}

void SceneObject::Destroy() { SceneTree::Mark(*this); }

void SceneObject::DestroyImmediate() {
    // Runs OnDisable and takes running components off the call lists, before OnDestroy follows.
    SetActive(false);
    const auto end = [](const auto& self, SceneObject& object) -> void {
        for (const auto& component : object._components)
            SceneTree::End(*component);
        for (const auto& child : object._transform->_children)
            self(self, *child);
    };
    end(end, *this);
    auto& siblings = _transform->_parent ? _transform->_parent->_children : SceneTree::GetOwnedRoots();
    const auto place = std::find_if(siblings.begin(), siblings.end(), [&](const auto& o) { return o.get() == this; });
    // Taking ownership first keeps the object alive until the list is closed up. It is deleted at
    // the end of this function.
    const std::unique_ptr<SceneObject> self = std::move(*place);
    siblings.erase(place);
}

void SceneObject::Destroy(Component& component) { SceneTree::Mark(component); }

void SceneObject::DestroyImmediate(Component& component) {
    component.SetEnabled(false);
    SceneTree::End(component);
    auto& components = component._object->_components;
    const auto place =
        std::find_if(components.begin(), components.end(), [&](const auto& c) { return c.get() == &component; });
    const std::unique_ptr<Component> self = std::move(*place);
    components.erase(place);
}

// Only read for root objects when a scene is replaced, so it doesn't save a child whose root is
// destroyed.
void SceneObject::KeepAcrossScenes() { _keepAcrossScenes = true; }

} // namespace engine
