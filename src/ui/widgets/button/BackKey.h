#pragma once

#include "engine/scene/Component.h"
#include "platform/input/PressListener.h"

namespace game {

// Put on a button, it lets the back key push the button. On a window, it keeps the back key from what lies below. It
// does so as long as the object is seen.
class BackKey final : public engine::Component {
public:
    explicit BackKey(PressListener::Kind kind = PressListener::Kind::Back) : listener(kind) {}

    void OnEnable() override { listener.Open(&GetObject()); }
    void OnDisable() override { listener.Close(); }

    PressListener listener;
};

} // namespace game
