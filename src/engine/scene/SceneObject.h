#pragma once

#include "engine/scene/Component.h"
#include "engine/scene/Transform.h"

#include <string>
#include <string_view>
#include <vector>

namespace engine {

class Template;

// An object in the scene: a name, a position in the tree, and components. The scene tree owns it. Use the static
// functions to create it, and refer to it by Ref<SceneObject>.
class SceneObject final : public Object {
public:
    static SceneObject& Create(std::string_view name, Transform* parent = nullptr);
    // Clones `original` with all its children, and keeps local transforms. The clone wakes before this returns.
    static SceneObject& Instantiate(const SceneObject& original, Transform* parent = nullptr);
    static SceneObject& Instantiate(const Template& original, Transform* parent = nullptr);
    // Returns the first active object of that name.
    static SceneObject* Find(std::string_view name);

    ~SceneObject() override;

    std::string name;
    std::string tag = "Untagged";

    int GetLayer() const { return _layer; } // 0 to 31
    void SetLayer(int layer) { _layer = layer; }
    void SetLayerInChildren(int layer);
    void ReplaceLayerInChildren(int layer, int other); // only changes objects in `layer`

    Transform& GetTransform() const { return *_transform; }
    // Replaces the transform by a derived type, which canvas elements need. Keeps its values, parent and children.
    template <class T>
    T& MakeTransform();

    bool IsActiveSelf() const { return _activeSelf; }
    bool IsActive() const { return _active; } // true if all its ancestors are active, too
    void SetActive(bool active);

    template <class T, class... Arguments>
    T& AddComponent(Arguments&&... arguments) {
        auto component = std::make_unique<T>(std::forward<Arguments>(arguments)...);
        T& result = *component;
        Attach(std::move(component), GetComponentType<T>());
        return result;
    }
    // Returns the first component of type T, which can also be an interface, or null.
    template <class T>
    T* GetComponent() const {
        for (const auto& component : _components)
            if (T* found = dynamic_cast<T*>(component.get()))
                return found;
        return nullptr;
    }
    template <class Call>
    void ForEachComponent(Call call) const {
        for (std::size_t i = 0; i < _components.size(); ++i) // the callback may add components
            call(*_components[i]);
    }
    // Adds the components of type T of this object and its descendants, except for inactive ones.
    template <class T>
    void CollectActiveComponents(std::vector<T*>& result) const {
        CollectComponents(result, false);
    }
    template <class T>
    std::vector<T*> GetComponentsInChildren(bool inactive = true) const {
        std::vector<T*> result;
        CollectComponents(result, inactive);
        return result;
    }
    template <class T>
    T* GetComponentInParent() const {
        for (const Transform* t = _transform.get(); t; t = t->GetParent())
            if (T* found = t->GetObject().GetComponent<T>())
                return found;
        return nullptr;
    }

    // Destroys the object and its children at the end of the frame.
    void Destroy();
    void DestroyImmediate();
    static void Destroy(Component& component);
    static void DestroyImmediate(Component& component);

    // Keeps a root object when another scene is loaded.
    void KeepAcrossScenes();

private:
    template <class T>
    void CollectComponents(std::vector<T*>& result, bool inactive) const;

    friend class SceneTree;
    friend class Component;
    friend class Transform;
    friend class Template;

    explicit SceneObject(std::string_view objectName);
    std::unique_ptr<SceneObject> Clone(std::vector<std::pair<Object*, Object*>>& copies) const;
    // Wakes, enables or disables components and children after a change of the active flags.
    void UpdateActive();
    void MarkInTemplate();
    void Attach(std::unique_ptr<Component> component, const ComponentType& type);
    void ReplaceTransform(std::unique_ptr<Transform> transform);

    std::unique_ptr<Transform> _transform;
    std::vector<std::unique_ptr<Component>> _components;
    int _layer = 0;
    bool _activeSelf = true;
    bool _active = false;
    bool _inTemplate = false;
    bool _keepAcrossScenes = false;
};

template <class T>
T& SceneObject::MakeTransform() {
    if (T* already = dynamic_cast<T*>(_transform.get()))
        return *already;
    ReplaceTransform(std::make_unique<T>(*this));
    return static_cast<T&>(*_transform);
}

template <class T>
void SceneObject::CollectComponents(std::vector<T*>& result, bool inactive) const {
    if (!inactive && !_active)
        return;
    for (const auto& component : _components)
        if (T* found = dynamic_cast<T*>(component.get()))
            result.push_back(found);
    for (int i = 0; i < _transform->GetChildCount(); ++i)
        _transform->GetChild(i).GetObject().CollectComponents(result, inactive);
}

} // namespace engine
