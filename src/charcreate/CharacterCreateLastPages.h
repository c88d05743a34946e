#pragma once

#include "charcreate/CharacterCreateModes.h"

#include <memory>

namespace game {

class CharacterCreateMain;
class CharacterCreatePage;

// Creates the page for the name or the final confirmation, which send the result to the server. Returns null for other
// modes.
std::unique_ptr<CharacterCreatePage> MakeCharacterCreateLastPage(CharacterCreateMode mode, CharacterCreateMain& main);

} // namespace game
