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

// Maps the objects of a cloned tree to their clones.
class CloneMap {
public:
    // Returns the clone of an object in the cloned tree. Other references are returned unchanged.
    template <class T>
    Ref<T> operator()(Ref<T> original) const {
        T* object = original.Get();
        Object* copy = object ? Find(object) : nullptr;
        return copy ? Ref<T>(static_cast<T*>(copy)) : original;
    }

    explicit CloneMap(std::vector<std::pair<Object*, Object*>> copies);

private:
    Object* Find(Object* original) const;

    std::vector<std::pair<Object*, Object*>> _copies; // sorted by original
};

// Properties of a component class that the scene tree needs. Created by SceneObject::AddComponent.
struct ComponentType {
    std::unique_ptr<Component> (*clone)(const Component&); // null if the class can't be copied
    bool updates, lateUpdates;
};

// Base class of components, which give a scene object its behaviour. Override the callbacks that you need; others have
// no runtime cost. Classes that are used in templates need a copy constructor. If they refer to objects in their own
// tree, they must update these references in OnCloned.
class Component : public Object {
public:
    SceneObject& GetObject() const { return *_object; }
    Transform& GetTransform() const;

    bool IsEnabled() const { return _enabled; }
    void SetEnabled(bool enabled);
    bool IsActiveAndEnabled() const { return _running; }

    virtual void OnWake() {}    // once, when its object first becomes active; before all other callbacks
    virtual void OnEnable() {}  // whenever the component becomes active and enabled
    virtual void OnDisable() {} // whenever the component becomes inactive or disabled, and before OnDestroy
    virtual void OnStart() {}   // once, before the first update
    virtual void OnUpdate() {}
    virtual void OnLateUpdate() {} // after all updates and animations
    virtual void OnPause(bool /*paused*/) {}
    virtual void OnQuit() {}
    virtual void OnDestroy() {} // only called if OnWake was called
    virtual void OnCloned(const CloneMap&) {}

protected:
    Component() = default;
    Component(const Component& other) : Object(other), _enabled(other._enabled) {}

private:
    friend class SceneObject;
    friend class SceneTree;

    SceneObject* _object = nullptr;
    const ComponentType* _type = nullptr;
    int _updateIndex = -1; // indices in the scene tree's call lists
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
