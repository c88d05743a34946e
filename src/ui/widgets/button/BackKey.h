#pragma once

#include "engine/scene/Component.h"
#include "platform/input/PressListener.h"

namespace game {

// On a button that the back key pushes as well, for as long as it is seen.
class BackKey final : public engine::Component {
public:
    void OnEnable() override { listener.Open(&GetObject()); }
    void OnDisable() override { listener.Close(); }

    PressListener listener{PressListener::Kind::Back};
};

} // namespace game
