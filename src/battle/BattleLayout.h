#pragma once

#include "engine/math/Matrix.h"

#include <array>
#include <cstddef>
#include <cstdint>
#include <memory>
#include <span>
#include <vector>

namespace game {

class BattleMain;
class Character;

// A position in a battle.
struct BattleCharacterLayoutData {
    engine::Vector3 position;
    engine::Quaternion rotation;
    std::int32_t characterId = 0; // 0: free
};

// Determines the positions of battlers, and the camera during the intro. Players are placed on the side from which they
// approached, enemies on the opposite side. The number of positions per side is limited.
class BattleLayout {
public:
    explicit BattleLayout(BattleMain& battle) : _battle(battle) {}

    // Resets the layout for a new battle around encountPosition. `layoutId` is a BattleLayoutId; any other value
    // selects the default layout.
    void InitLayout(std::int32_t layoutId);
    // Returns the first free position on the character's side, or null.
    const BattleCharacterLayoutData* TakePlace(const Character& character);
    BattleCharacterLayoutData GetMiddle(const Character& character) const; // for characters without a position
    void LeavePlace(std::int32_t characterId);

    // Call these when all initial battlers are present.
    void SetLayout(std::span<const std::int32_t> characterIds); // positions the enemies in the list
    void StartSetting(); // positions the player's character, and turns both sides towards each other
    void SetCameraLayout();
    void UpdateCameraLayout(); // call every frame until the battle starts; resets the camera if the screen is rotated

    // Call this after the battle. Its positions can be behind a wall or in a rock, so a character that couldn't have
    // walked there from the leader's previous position `before` is moved back. `partner` can be null.
    static void GoBack(Character& leader, Character* partner, engine::Vector3 before);

private:
    engine::Vector3 GetEncountDirection() const;
    engine::Quaternion GetRotation(bool isEnemy) const; // towards the opposite side
    engine::Vector3 GetPosition(engine::Vector3 offset) const;
    void InitEnemyLayoutByIndex(std::size_t index, engine::Vector3 offset);
    void SetEnemyPosition(std::size_t index, engine::Vector3 offset);

    BattleMain& _battle;
    std::int32_t _layoutId = 0;
    float _aspect = 0; // aspect ratio that the camera was positioned for
    std::array<BattleCharacterLayoutData, 8> _userLayouts;
    std::array<BattleCharacterLayoutData, 3> _enemyLayouts;
    std::vector<std::shared_ptr<Character>> _enemies; // initial enemies
};

} // namespace game
