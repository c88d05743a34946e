#pragma once

#include "world/sound/Recording.h"

namespace world {

// A few syllables that mean nothing, in one of the three voices of men or women. The number says which.
Recording Speak(bool isWoman, int voice, int number);

} // namespace world
