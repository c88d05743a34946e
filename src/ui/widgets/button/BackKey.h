#pragma once

#include "engine/scene/Component.h"
#include "platform/input/PressListener.h"

namespace game {

// Makes the back key press the button on the same object. On the object of a window, blocks the back key for everything
// below the window. Active while the object is visible.
class BackKey final : public engine::Component {
public:
    explicit BackKey(PressListener::Kind kind = PressListener::Kind::Back) : listener(kind) {}

    void OnEnable() override { listener.Open(&GetObject()); }
    void OnDisable() override { listener.Close(); }

    PressListener listener;
};

} // namespace game
