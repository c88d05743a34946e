#pragma once

#include "engine/scene/Component.h"
#include "platform/input/PressListener.h"

namespace game {

// On the object of a button, makes the back key press the button. On that of a window, blocks the back key for
// everything below. Active while the object is visible.
class BackKey final : public engine::Component {
public:
    explicit BackKey(PressListener::Kind kind = PressListener::Kind::Back) : listener(kind) {}

    void OnEnable() override { listener.Open(&GetObject()); }
    void OnDisable() override { listener.Close(); }

    PressListener listener;
};

} // namespace game
