#pragma once

#include "engine/scene/Component.h"

#include <vector>

namespace engine {

class Renderer;

// Base class of components that animate the objects below their own. Animations updates them while they are active.
class Animated : public Component {
public:
    void OnEnable() override;
    void OnDisable() override;

protected:
    Animated() = default;
    Animated(const Animated& other) : Component(other) {}

    // Whether any renderer in or below this object was visible to a camera in the last frame.
    bool IsSeen();

private:
    friend class Animations;
    virtual void Evaluate(float delta) = 0;

    std::vector<Ref<Renderer>> _renderers; // collected again when one is destroyed
};

class Animations {
public:
    // Advances all animations of the scene by `delta` seconds. The engine calls this between Update and LateUpdate.
    static void Evaluate(float delta);
};

} // namespace engine
