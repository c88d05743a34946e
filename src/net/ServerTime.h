#pragma once

namespace game {

// The game server's clock.
class ServerTime {};

} // namespace game
