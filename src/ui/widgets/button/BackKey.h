#pragma once

#include "engine/scene/Component.h"
#include "platform/input/PressListener.h"

namespace game {

// On a button that the back key pushes as well, or on a window that covers what lies below, for as long as it is seen.
class BackKey final : public engine::Component {
public:
    explicit BackKey(PressListener::Kind kind = PressListener::Kind::Back) : listener(kind) {}

    void OnEnable() override { listener.Open(&GetObject()); }
    void OnDisable() override { listener.Close(); }

    PressListener listener;
};

} // namespace game
