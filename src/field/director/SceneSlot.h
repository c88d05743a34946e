#pragma once

#include "core/state/IScene.h"

#include <memory>
#include <utility>
#include <vector>

namespace game {

// Owns a menu or another scene of the field while it runs. Other code can use the slot without the scene's header.
class SceneSlotBase {
public:
    explicit SceneSlotBase(std::vector<SceneSlotBase*>& slots) { slots.push_back(this); }
    SceneSlotBase(const SceneSlotBase&) = delete;

    explicit operator bool() const { return _scene != nullptr; }
    bool IsRun() const { return _scene && !_scene->IsFinished(); }
    IScene* GetScene() const { return _scene.get(); }
    void Set(std::unique_ptr<IScene> scene) { _scene = std::move(scene); }
    std::unique_ptr<IScene> Take() { return std::move(_scene); }
    void Destroy() {
        if (const std::unique_ptr<IScene> scene = Take())
            scene->Destroy();
    }

private:
    std::unique_ptr<IScene> _scene;
};

template <class Scene>
class SceneSlot : public SceneSlotBase {
public:
    using SceneSlotBase::SceneSlotBase;

    Scene* get() const { return static_cast<Scene*>(GetScene()); }
    Scene& operator*() const { return *get(); }
    Scene* operator->() const { return get(); }
};

} // namespace game
