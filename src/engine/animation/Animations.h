#pragma once

#include "engine/scene/Component.h"

#include <vector>

namespace engine {

class Renderer;

// A component that poses the objects below its own. While it is active, Animations moves it on.
class Animated : public Component {
public:
    void OnEnable() override;
    void OnDisable() override;

protected:
    Animated() = default;
    Animated(const Animated& other) : Component(other) {}

    // Whether a camera saw any renderer in or below its object in the last frame.
    bool IsSeen();

private:
    friend class Animations;
    virtual void Evaluate(float delta) = 0;

    std::vector<Ref<Renderer>> _renderers; // found anew when one is gone
};

class Animations {
public:
    // Moves all motions of the scene on by `delta` seconds. The engine calls it between the updates and the late
    // updates.
    static void Evaluate(float delta);
};

} // namespace engine
