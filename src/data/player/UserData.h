#pragma once

namespace game {

// The account as the game server told it: what the player owns, knows and belongs to.
class UserData {};

} // namespace game
