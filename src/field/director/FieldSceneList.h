#pragma once

#include "battle/BattleMain.h"

#include <memory>

namespace game {

// The battle and the menus that can run inside the field.
class FieldSceneList {
public:
    bool IsBattleRun() const { return battle && !battle->IsFinished(); }

    std::unique_ptr<BattleMain> battle;
};

} // namespace game
