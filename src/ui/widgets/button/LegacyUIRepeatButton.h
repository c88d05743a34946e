#pragma once

#include "ui/widgets/button/LegacyUIButton.h"

#include <memory>

namespace game {

// A button that calls pointerDown repeatedly while it is held.
class LegacyUIRepeatButton final : public LegacyUIButton {
public:
    void SetDelay(float seconds) { _delay = seconds; } // delay before the first repetition
    float GetDelay() const { return _delay; }
    void SetInterval(float seconds) { _interval = seconds; } // 0: every frame
    float GetInterval() const { return _interval; }

    void OnUpdate() override;
    void OnDisable() override;
    void OnPointerDown(engine::PointerEvent& event) override;
    void OnPointerUp(engine::PointerEvent& event) override;
    void OnPointerEnter(engine::PointerEvent& event) override;
    void OnPointerExit(engine::PointerEvent& event) override;

private:
    void StartTimer(engine::PointerEvent& event);
    void StopTimer() { _currentEventData.reset(); }

    float _delay = 0.3f, _interval = 0.1f;
    float _wait = 0;                                         // seconds until the next call
    std::shared_ptr<engine::PointerEvent> _currentEventData; // only set while repeating
};

} // namespace game
