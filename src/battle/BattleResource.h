#pragma once

namespace game {

// Effects that all battles share.
class BattleResource {};

} // namespace game
