#pragma once

#include "engine/input/KeyCode.h"

struct SDL_Keysym;

namespace engine {

// Letters follow the player's keyboard layout. All other keys are mapped by their position on a US keyboard, so that
// each physical key has a distinct code in any layout.
KeyCode GetKeyCode(const SDL_Keysym& key);

} // namespace engine
