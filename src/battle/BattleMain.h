#pragma once

#include "core/state/IScene.h"
#include "engine/math/Vector.h"

#include <memory>
#include <vector>

namespace game {

class Character;

// The battles of a field, one after another.
class BattleMain : public IScene {
public:
    void Destroy() override {}
    void Update() override {}
    bool IsFinished() override { return battleCharacters.empty(); }

    const std::shared_ptr<Character>& GetCurrentCharacter() const { return currentCharacter; }

    engine::Vector3 encountPosition, encountPlayerPosition; // its middle, and where the player came from
    std::vector<std::shared_ptr<Character>> battleCharacters;
    std::shared_ptr<Character> currentCharacter; // the one that the player commands
};

} // namespace game
