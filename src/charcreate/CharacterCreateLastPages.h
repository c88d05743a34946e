#pragma once

#include "charcreate/CharacterCreateModes.h"

#include <memory>

namespace game {

class CharacterCreateMain;
class CharacterCreatePage;

// The page of the name or that of the last question, which lead to the server. Null for others.
std::unique_ptr<CharacterCreatePage> MakeCharacterCreateLastPage(CharacterCreateMode mode, CharacterCreateMain& main);

} // namespace game
