#pragma once

#include "core/state/IScene.h"
#include "engine/math/Vector.h"

#include <memory>
#include <utility>
#include <vector>

namespace game {

class Character;
struct TradeData;

// The battles of a field, one after another.
class BattleMain : public IScene {
public:
    void Destroy() override {}
    void Update() override {}
    bool IsFinished() override { return battleCharacters.empty(); }

    const std::shared_ptr<Character>& GetCurrentCharacter() const { return currentCharacter; }
    void SetExtraDrop(std::shared_ptr<const TradeData> gained) { extraDrop = std::move(gained); }

    engine::Vector3 encountPosition, encountPlayerPosition; // its middle, and where the player came from
    std::vector<std::shared_ptr<Character>> battleCharacters;
    std::shared_ptr<Character> currentCharacter; // the one that the player commands
    std::shared_ptr<const TradeData> extraDrop;  // the player's already, but still to be told; null for none
};

} // namespace game
