#pragma once

#include "engine/math/Vector.h"

namespace game {

// Provides the area of the screen that isn't covered by a display cutout.
class AndroidSafeArea {
public:
    static void Initialize();
    static void SetCutoutMode(bool enabled); // whether the game also draws behind the cutout
    static void Terminate();

    // Returns the safe area, which excludes the screen's cutout, in pixels from the lower left corner of the screen.
    static engine::Rect GetSafeAreaImpl();
};

} // namespace game
