#pragma once

namespace game {

// Effects that all battles share.
class BattleResource {
public:
    void Load() {}
    void Destroy() {}
};

} // namespace game
