/*
 * Polls the mouse once per Update and turns held buttons and the wheel into callbacks. Movement is
 * the difference from the position stored for the button at the previous poll. The middle button
 * and the wheel fill the same event object, which is sent at most once per Update, after all input
 * has been read.
 */
#include "ui/widgets/gesture/LegacyUIMouseGestureRecognizer.h"

#include "platform/input/InputManager.h"

#include <utility>

namespace game {

void LegacyUIMouseGestureRecognizer::Update() {
    if (!_enabled)
        return;
    bool isManipulated = false;
    const engine::Vector3 position = InputManager::GetMousePosition();
    for (const MouseButton button : {MouseButton::Left, MouseButton::Right, MouseButton::Middle}) {
        engine::Vector3& last = _prevMousePosition[static_cast<std::size_t>(button)];
        if (InputManager::GetMouseButtonDown(button)) {
            // Start from the press position. Otherwise, a release at x = 100 and a new press at x
            // = 400 would report a jump of 300.
            last = position;
        } else if (InputManager::GetMouseButtonHold(button)) {
            const engine::Vector3 way = position - std::exchange(last, position);
            const engine::Vector2 delta{way.x, way.y};
            if (button == MouseButton::Middle) {
                // The event is kept between frames, so the part that doesn't apply must be reset.
                _manipulatorEvent.delta.distance = 0;
                _manipulatorEvent.delta.translation = delta;
                isManipulated = true;
            } else if (button == MouseButton::Right && drag) {
                drag(*this, delta);
            }
        }
    }
    const float wheel = InputManager::GetMouseScrollDelta().y;
    if (wheel != 0) {
        // A wheel delta of 2 gives a distance of 0.2. It replaces a middle-button translation from
        // the same frame.
        _manipulatorEvent.delta.distance = wheel * 0.1f;
        _manipulatorEvent.delta.translation = {};
        isManipulated = true;
    }
    if (isManipulated && manipulatorUpdate)
        manipulatorUpdate(*this, _manipulatorEvent);
}

} // namespace game
