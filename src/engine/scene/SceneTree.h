#pragma once

#include "engine/scene/Object.h"

#include <memory>
#include <string_view>
#include <vector>

namespace engine {

class Component;
class SceneObject;
class Template;

// A scene that is being loaded. It exists and is awake when IsDone returns true.
class SceneLoading {
public:
    bool IsDone() const { return _done; }
    bool HasFailed() const { return _failed; } // true if there is no scene of that name
    float GetProgress() const { return _done ? 1.f : 0.f; }

private:
    friend class SceneTree;
    bool _done = false;
    bool _failed = false;
};

// Owns all scene objects, and runs their callbacks in each frame. Used by the engine.
class SceneTree {
public:
    static void Initialize();
    static void Terminate(); // notifies all components, then destroys all objects

    // Registers a scene by name, when its bundle is opened.
    static void AddScene(std::string_view name, std::shared_ptr<const Template> scene);
    static void RemoveScene(const Template& scene); // unless the name now refers to another scene
    // Loads the scene at the start of a later frame. Unless `add` is true, it replaces all root objects except those
    // marked by KeepAcrossScenes().
    static std::shared_ptr<SceneLoading> Load(std::string_view name, bool add);

    static void Update(); // loads scenes, and starts and updates components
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
    // Wakes, enables or disables a component after its enabled flag or its object's active flag has changed.
    static void Refresh(Component& component);
    static void End(Component& component);
    static void Mark(SceneObject& object);
    static void Mark(Component& component);
    static void LoadScenes();
    static std::vector<Ref<Component>> GetActiveComponents();
};

} // namespace engine
