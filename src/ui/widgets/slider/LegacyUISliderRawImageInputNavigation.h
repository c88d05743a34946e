#pragma once

#include "engine/scene/Object.h"

#include <cstdint>

namespace game {

class LegacyUISliderRawImage;
struct LegacyUIMenuInputNavigationMoveEvent;

// Moves a slider by the cursor movements of a menu.
class LegacyUISliderRawImageInputNavigation {
public:
    void Attach(LegacyUISliderRawImage* slider); // null detaches the slider
    void SetShowSelectCursor(bool show);
    bool GetShowSelectCursor() const { return _showSelectCursor; }
    // Sets the number of steps for a cursor movement perpendicular to the slider. A movement along it is one step.
    void SetStepMultiplier(std::int32_t multiplier) { _stepMultiplier = multiplier; }

    void InputNavigationMove(const LegacyUIMenuInputNavigationMoveEvent& event);

private:
    std::int32_t _stepMultiplier = 10;
    bool _showSelectCursor = true;
    engine::Ref<LegacyUISliderRawImage> _slider;
};

} // namespace game
