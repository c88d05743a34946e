#pragma once

#include "charcreate/CharacterCreateModes.h"

#include <memory>

namespace game {

class CharacterCreateMain;
class CharacterCreatePage;

// Each page but the last one: that of the name, or the last question. Null for these.
std::unique_ptr<CharacterCreatePage> MakeCharacterCreatePage(CharacterCreateMode mode, CharacterCreateMain& main);

} // namespace game
