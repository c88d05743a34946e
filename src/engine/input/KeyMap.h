#pragma once

#include "engine/input/KeyCode.h"

struct SDL_Keysym;

namespace engine {

// Letters follow the player's keyboard layout; all other keys go by their place on a US keyboard, so that each place
// has a key of its own whatever the layout prints there.
KeyCode GetKeyCode(const SDL_Keysym& key);

} // namespace engine
