#pragma once

#include "engine/scene/Object.h"

#include <cstdint>

namespace game {

class LegacyUISliderRawImage;
struct LegacyUIMenuInputNavigationMoveEvent;

// Moves the attached slider by cursor movements of a menu.
class LegacyUISliderRawImageInputNavigation {
public:
    void Attach(LegacyUISliderRawImage* slider); // null: none
    void SetShowSelectCursor(bool show);
    bool GetShowSelectCursor() const { return _showSelectCursor; }
    void SetStepMultiplier(std::int32_t multiplier) { _stepMultiplier = multiplier; } // for perpendicular movements

    void InputNavigationMove(const LegacyUIMenuInputNavigationMoveEvent& event);

private:
    std::int32_t _stepMultiplier = 10;
    bool _showSelectCursor = true;
    engine::Ref<LegacyUISliderRawImage> _slider;
};

} // namespace game
