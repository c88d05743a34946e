#pragma once

#include "engine/scene/Object.h"

#include <memory>
#include <string_view>
#include <vector>

namespace engine {

class Component;
class SceneObject;
class Template;

// A scene on its way in. It is there, and awake, once IsDone answers true.
class SceneLoading {
public:
    bool IsDone() const { return _done; }
    bool HasFailed() const { return _failed; } // no scene has that name
    float GetProgress() const { return _done ? 1.f : 0.f; }

private:
    friend class SceneTree;
    bool _done = false;
    bool _failed = false;
};

// All objects of the running program, and the calls that they get in a frame. The engine drives it.
class SceneTree {
public:
    static void Initialize();
    static void Terminate(); // tells every component, then destroys all

    // Scenes are known by name from the time their bundle is open.
    static void AddScene(std::string_view name, std::shared_ptr<const Template> scene);
    static void RemoveScene(const Template& scene); // unless another has taken its name
    // Comes in at the start of a later frame. Unless it is added, it replaces every root object that isn't kept.
    static std::shared_ptr<SceneLoading> Load(std::string_view name, bool add);

    static void Update(); // loaded scenes, first starts, updates
    static void LateUpdate();
    static void DestroyMarked();
    static void Pause(bool paused);
    static void Quit();

    static const std::vector<std::unique_ptr<SceneObject>>& GetRoots();

private:
    friend class SceneObject;
    friend class Component;
    friend class Transform;

    struct State;
    static std::unique_ptr<State> _state;

    static std::vector<std::unique_ptr<SceneObject>>& GetOwnedRoots();
    // Brings a component to what its flags and its object's ask for.
    static void Refresh(Component& component);
    static void End(Component& component);
    static void Mark(SceneObject& object);
    static void Mark(Component& component);
    static void LoadScenes();
    static std::vector<Ref<Component>> GetActiveComponents();
};

} // namespace engine
