#pragma once

#include "world/sound/Recording.h"

namespace world {

// Synthesises a few meaningless syllables in one of the three voices of men or women. `number` selects the syllables.
Recording Speak(bool isWoman, int voice, int number);

} // namespace world
