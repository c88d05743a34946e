#pragma once

#include "charcreate/CharacterCreateModes.h"

#include <memory>

namespace game {

class CharacterCreateMain;
class CharacterCreatePage;

// Creates any page except the last ones (name and final confirmation), for which it returns null.
std::unique_ptr<CharacterCreatePage> MakeCharacterCreatePage(CharacterCreateMode mode, CharacterCreateMain& main);

} // namespace game
