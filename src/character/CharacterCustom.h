#pragma once

#include "engine/math/Vector.h"

namespace game {

// What all ways to customise a character share.
class CharacterCustom {
public:
    // That something isn't dyed: in models, and in what the server knows of a look.
    static constexpr engine::Color ColorsDefaultColor{1, 1, 1, 0};
    static constexpr engine::Color32 ServerDefaultSubColor{255, 255, 255, 1};
};

} // namespace game
