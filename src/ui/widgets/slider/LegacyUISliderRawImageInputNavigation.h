#pragma once

#include "engine/scene/Object.h"

#include <cstdint>

namespace game {

class LegacyUISliderRawImage;
struct LegacyUIMenuInputNavigationMoveEvent;

// Moves one slider at a time by the steps of a menu's cursor.
class LegacyUISliderRawImageInputNavigation {
public:
    void Attach(LegacyUISliderRawImage* slider); // null for none
    void SetShowSelectCursor(bool show);
    bool GetShowSelectCursor() const { return _showSelectCursor; }
    void SetStepMultiplier(std::int32_t multiplier) { _stepMultiplier = multiplier; } // for steps across its direction

    void InputNavigationMove(const LegacyUIMenuInputNavigationMoveEvent& event);

private:
    std::int32_t _stepMultiplier = 10;
    bool _showSelectCursor = true;
    engine::Ref<LegacyUISliderRawImage> _slider;
};

} // namespace game
