#pragma once

#include "engine/scene/Object.h"

#include <memory>
#include <type_traits>
#include <utility>
#include <vector>

namespace engine {

class Component;
class SceneObject;
class SceneTree;
class Transform;

// Leads from the objects of a copied tree to their copies.
class CloneMap {
public:
    // The copy of what lies in the copied tree; anything else stays as it is.
    template <class T>
    Ref<T> operator()(Ref<T> original) const {
        T* object = original.Get();
        Object* copy = object ? Find(object) : nullptr;
        return copy ? Ref<T>(static_cast<T*>(copy)) : original;
    }

    explicit CloneMap(std::vector<std::pair<Object*, Object*>> copies);

private:
    Object* Find(Object* original) const;

    std::vector<std::pair<Object*, Object*>> _copies; // sorted by the original
};

// What the scene tree has to know of a component's class. Made by SceneObject::AddComponent.
struct ComponentType {
    std::unique_ptr<Component> (*clone)(const Component&); // null when the class can't be copied
    bool updates, lateUpdates;
};

// A part of a scene object that does something. Derive from it and override the calls that are needed; the ones left
// alone cost nothing. A class whose objects stand in templates has a copy constructor, and if it points at objects of
// its own tree it leads them over in OnCloned.
class Component : public Object {
public:
    SceneObject& GetObject() const { return *_object; }
    Transform& GetTransform() const;

    bool IsEnabled() const { return _enabled; }
    void SetEnabled(bool enabled);
    bool IsActiveAndEnabled() const { return _running; }

    virtual void OnWake() {}    // once, as soon as its object is active, before anything else
    virtual void OnEnable() {}  // whenever it becomes active and enabled
    virtual void OnDisable() {} // whenever it no longer is, and before OnDestroy
    virtual void OnStart() {}   // once, before the first update
    virtual void OnUpdate() {}
    virtual void OnLateUpdate() {} // after every update and after the animations
    virtual void OnPause(bool /*paused*/) {}
    virtual void OnQuit() {}
    virtual void OnDestroy() {} // only if it ever woke
    virtual void OnCloned(const CloneMap&) {}

protected:
    Component() = default;
    Component(const Component& other) : Object(other), _enabled(other._enabled) {}

private:
    friend class SceneObject;
    friend class SceneTree;

    SceneObject* _object = nullptr;
    const ComponentType* _type = nullptr;
    int _updateIndex = -1; // in the tree's lists
    int _lateUpdateIndex = -1;
    bool _enabled = true;
    bool _woken = false;
    bool _started = false;
    bool _running = false;
};

template <class T>
const ComponentType& GetComponentType() {
    static const ComponentType type = [] {
        ComponentType result{nullptr, !std::is_same_v<decltype(&T::OnUpdate), void (Component::*)()>,
                             !std::is_same_v<decltype(&T::OnLateUpdate), void (Component::*)()>};
        if constexpr (std::is_copy_constructible_v<T>)
            result.clone = [](const Component& source) -> std::unique_ptr<Component> {
                return std::make_unique<T>(static_cast<const T&>(source));
            };
        return result;
    }();
    return type;
}

} // namespace engine
