/*
 * Owns the root objects and drives the component callbacks. Update loads requested scenes, then
 * starts new components, then updates the started ones; LateUpdate and DestroyMarked are separate
 * passes. Refresh decides when a component wakes, is enabled or disabled, and fills the start
 * queue and the two call lists that these passes read. Everything is kept in one State object, so
 * Initialize must come before objects are created or scenes loaded. Callbacks may change the tree,
 * so loops that run them use Refs, indices or lists taken beforehand.
 */
#include "engine/scene/SceneTree.h"

#include "engine/scene/SceneObject.h"
#include "engine/scene/Template.h"

#include <algorithm>
#include <map>
#include <string>

namespace engine {

// Components that receive a call per frame, in the order in which they were added. During an iteration, removed ones
// are only set to null, and added ones wait for the next one.
class CallList {
public:
    // The position of a component is kept in a field of the component itself, so removal needs no
    // search. A negative value means that it isn't in the list.
    explicit CallList(int Component::*index) : _index(index) {}

    void Add(Component& component) {
        component.*_index = static_cast<int>(_components.size());
        _components.push_back(&component);
    }
    void Remove(Component& component) {
        if (component.*_index < 0)
            return;
        _components[component.*_index] = nullptr;
        component.*_index = -1;
        _hasGaps = true;
    }
    template <class Call>
    void ForEach(Call call) {
        // Components added by a call lie beyond this count. Access is by index, since adding may
        // reallocate the vector.
        const std::size_t count = _components.size();
        for (std::size_t i = 0; i < count; ++i)
            if (_components[i])
                call(*_components[i]);
        if (_hasGaps)
            Close();
    }

private:
    void Close() {
        // Keeps the order: [A, null, C] becomes [A, C], and the index of C goes from 2 to 1.
        std::erase(_components, nullptr);
        for (std::size_t i = 0; i < _components.size(); ++i)
            _components[i]->*_index = static_cast<int>(i);
        _hasGaps = false;
    }

    int Component::*_index;
    std::vector<Component*> _components;
    bool _hasGaps = false;
};

struct SceneRequest {
    std::string name;
    bool add;
    std::shared_ptr<SceneLoading> loading;
};

struct SceneTree::State {
    std::vector<std::unique_ptr<SceneObject>> roots;
    CallList updates{&Component::_updateIndex};
    CallList lateUpdates{&Component::_lateUpdateIndex};
    // Update swaps the two, so components enabled during OnStart wait in toStart for the next
    // Update.
    std::vector<Ref<Component>> toStart, starting;
    std::vector<Ref<SceneObject>> dyingObjects;
    std::vector<Ref<Component>> dyingComponents;
    std::map<std::string, std::shared_ptr<const Template>, std::less<>> scenes;
    std::vector<SceneRequest> requests;
};
std::unique_ptr<SceneTree::State> SceneTree::_state;

void SceneTree::Initialize() { _state = std::make_unique<State>(); }

void SceneTree::Terminate() {
    // Reads the list anew each time, so root objects created by callbacks are destroyed, too. The
    // state must outlive them, because Refresh uses its lists.
    while (!_state->roots.empty())
        _state->roots.back()->DestroyImmediate();
    _state.reset();
}

const std::vector<std::unique_ptr<SceneObject>>& SceneTree::GetRoots() { return _state->roots; }

std::vector<std::unique_ptr<SceneObject>>& SceneTree::GetOwnedRoots() { return _state->roots; }

void SceneTree::AddScene(std::string_view name, std::shared_ptr<const Template> scene) {
    _state->scenes.insert_or_assign(std::string(name), std::move(scene));
}

void SceneTree::RemoveScene(const Template& scene) {
    if (_state)
        std::erase_if(_state->scenes, [&](const auto& known) { return known.second.get() == &scene; });
}

std::shared_ptr<SceneLoading> SceneTree::Load(std::string_view name, bool add) {
    auto loading = std::make_shared<SceneLoading>();
    _state->requests.push_back({std::string(name), add, loading});
    return loading;
}

void SceneTree::LoadScenes() {
    // Taken out first, so that a Load from a callback is queued for the next Update instead of
    // changing the list in use.
    const std::vector<SceneRequest> requests = std::move(_state->requests);
    _state->requests.clear();
    for (const SceneRequest& request : requests) {
        const auto found = _state->scenes.find(request.name);
        // An unknown name leaves the current objects alone, and the request still ends as done.
        request.loading->_failed = found == _state->scenes.end();
        if (!request.loading->_failed) {
            if (!request.add) {
                // Destroying changes the root list, so the objects are collected first, and a
                // callback may destroy one that is still to come. If A and then B are requested
                // without `add`, A is created and then destroyed again for B.
                std::vector<Ref<SceneObject>> old;
                for (const auto& root : _state->roots)
                    if (!root->_keepAcrossScenes)
                        old.emplace_back(root.get());
                for (const Ref<SceneObject> object : old)
                    if (object)
                        object->DestroyImmediate();
            }
            SceneObject::Instantiate(*found->second);
        }
        request.loading->_done = true;
    }
}

void SceneTree::Update() {
    if (!_state->requests.empty())
        LoadScenes();
    std::swap(_state->toStart, _state->starting);
    for (const Ref<Component> component : _state->starting) {
        // A component that was disabled and enabled again before its start is in the queue twice.
        if (!component || component->_started)
            continue;
        if (!component->_running)
            continue; // the component is added again when it is enabled
        component->_started = true;
        component->OnStart();
    }
    _state->starting.clear();
    _state->updates.ForEach([](Component& component) {
        // A component enabled by one of the OnStart calls above is already in the list, but has to
        // start first.
        if (component._started)
            component.OnUpdate();
    });
}

void SceneTree::LateUpdate() {
    _state->lateUpdates.ForEach([](Component& component) {
        if (component._started)
            component.OnLateUpdate();
    });
}

void SceneTree::DestroyMarked() {
    // Destroying an object may mark others, which are destroyed in the same frame.
    for (std::size_t i = 0; i < _state->dyingComponents.size(); ++i)
        if (const Ref<Component> component = _state->dyingComponents[i])
            SceneObject::DestroyImmediate(*component);
    for (std::size_t i = 0; i < _state->dyingObjects.size(); ++i)
        if (const Ref<SceneObject> object = _state->dyingObjects[i])
            object->DestroyImmediate();
    _state->dyingComponents.clear();
    _state->dyingObjects.clear();
}

// Includes disabled components, since only the active state of the objects is checked. Returns
// Refs, because a callback may destroy components that are still to come.
std::vector<Ref<Component>> SceneTree::GetActiveComponents() {
    std::vector<Component*> found;
    for (const auto& root : _state->roots)
        root->CollectActiveComponents(found);
    return {found.begin(), found.end()};
}

void SceneTree::Pause(bool paused) {
    for (const Ref<Component> component : GetActiveComponents())
        if (component)
            component->OnPause(paused);
}

void SceneTree::Quit() {
    for (const Ref<Component> component : GetActiveComponents())
        if (component)
            component->OnQuit();
}

void SceneTree::Refresh(Component& component) {
    SceneObject& object = *component._object;
    if (object._active && !component._woken) {
        // Set before the call, so that a nested Refresh from OnWake doesn't wake it again.
        // Disabled components wake, too, if their object is active.
        component._woken = true;
        component.OnWake();
    }
    const bool run = object._active && component._enabled;
    if (run == component._running)
        return;
    // Set before the callbacks, so that a nested Refresh compares with the new state. The lists
    // are also updated first, so a component that disables itself in OnEnable is removed again.
    component._running = run;
    if (run) {
        if (!component._started)
            _state->toStart.emplace_back(component);
        if (component._type->updates)
            _state->updates.Add(component);
        if (component._type->lateUpdates)
            _state->lateUpdates.Add(component);
        component.OnEnable();
    } else {
        _state->updates.Remove(component);
        _state->lateUpdates.Remove(component);
        component.OnDisable();
    }
}

// OnDestroy is paired with OnWake: a component that never woke gets no call, and a second End does
// nothing.
void SceneTree::End(Component& component) {
    if (!component._woken)
        return;
    component._woken = false;
    component.OnDestroy();
}

void SceneTree::Mark(SceneObject& object) { _state->dyingObjects.emplace_back(object); }

void SceneTree::Mark(Component& component) { _state->dyingComponents.emplace_back(component); }

} // namespace engine
