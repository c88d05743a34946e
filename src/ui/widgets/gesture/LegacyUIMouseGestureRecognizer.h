#pragma once

#include "ui/widgets/gesture/LegacyUIGestureEvents.h"

#include <array>
#include <functional>

namespace game {

// Recognizes mouse gestures anywhere on the screen: the right button drags, the middle button moves, the wheel zooms.
// The owner calls Update once a frame.
class LegacyUIMouseGestureRecognizer {
public:
    using DragCallback = std::function<void(LegacyUIMouseGestureRecognizer& sender, engine::Vector2 delta)>;
    using ManipulatorUpdateCallback =
        std::function<void(LegacyUIMouseGestureRecognizer& sender, const LegacyUIManipulatorEvent& event)>;

    DragCallback drag;
    ManipulatorUpdateCallback manipulatorUpdate;

    void SetEnabled(bool enabled) { _enabled = enabled; }
    bool IsEnabled() const { return _enabled; }
    void Update();

private:
    bool _enabled = true;
    std::array<engine::Vector3, 3> _prevMousePosition; // indexed by mouse button
    LegacyUIManipulatorEvent _manipulatorEvent;
};

} // namespace game
