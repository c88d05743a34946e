#pragma once

namespace game {

// The faces and hairs that character creation offers.
class CharacterCreateResources {};

} // namespace game
