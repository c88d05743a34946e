/*
 * Keeps a list of the enabled animated components and updates them in the order in which they were
 * enabled.
 */
#include "engine/animation/Animations.h"

#include "engine/graphics/Renderer.h"
#include "engine/scene/SceneObject.h"

#include <algorithm>

namespace engine {
namespace {

std::vector<Animated*> runningAnimated;

} // namespace

void Animated::OnEnable() { runningAnimated.push_back(this); }

void Animated::OnDisable() { std::erase(runningAnimated, this); }

bool Animated::IsSeen() {
    bool lost = _renderers.empty();
    for (const Ref<Renderer> renderer : _renderers) {
        if (!renderer)
            lost = true;
        else if (renderer->IsVisible())
            return true;
    }
    // Collects the renderers on first use or after one was destroyed. This call still returns
    // false; the new list is checked in the next one.
    if (lost) {
        const std::vector<Renderer*> found = GetObject().GetComponentsInChildren<Renderer>();
        _renderers.assign(found.begin(), found.end());
        for (Renderer* renderer : found)
            renderer->posed = true; // the renderer moves while visible, so its shadow can't be cached
    }
    return false;
}

void Animations::Evaluate(float delta) {
    // An Evaluate must not enable or disable animated components, as that changes the list during
    // the loop.
    for (Animated* animated : runningAnimated)
        animated->Evaluate(delta);
}

} // namespace engine
