#pragma once

#include "engine/math/Vector.h"

namespace game {

// Queries the area of the screen that is covered, for example by a cutout.
class AndroidSafeArea {
public:
    static void Initialize();
    static void SetCutoutMode(bool enabled); // whether the game draws behind the cutout
    static void Terminate();

    // The uncovered area, in pixels from the lower left.
    static engine::Rect GetSafeAreaImpl();
};

} // namespace game
