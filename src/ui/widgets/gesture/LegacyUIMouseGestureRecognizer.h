#pragma once

#include "ui/widgets/gesture/LegacyUIGestureEvents.h"

#include <array>
#include <functional>

namespace game {

// Recognizes mouse gestures anywhere on the screen. Dragging with the right button calls `drag`. Dragging with the
// middle button (translation) and turning the wheel (distance) call `manipulatorUpdate`. The owner calls Update once a
// frame.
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
