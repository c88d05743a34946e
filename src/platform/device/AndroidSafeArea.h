#pragma once

#include "engine/math/Vector.h"

namespace game {

// Asks the phone what of the screen is covered.
class AndroidSafeArea {
public:
    static void Initialize();
    static void SetCutoutMode(bool enabled); // whether the game draws behind the cutout
    static void Terminate();

    // What is free, in pixels from the lower left.
    static engine::Rect GetSafeAreaImpl();
};

} // namespace game
