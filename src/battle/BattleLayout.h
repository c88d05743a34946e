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

// Where somebody stands in a battle.
struct BattleCharacterLayoutData {
    engine::Vector3 position;
    engine::Quaternion rotation;
    std::int32_t characterId = 0; // 0 while it is free
};

// Who stands where in a battle, and how that is seen while it begins. The players stand on one side of the place where
// they have met their enemies, as they came, and the enemies on the other. Both sides have so many places.
class BattleLayout {
public:
    explicit BattleLayout(BattleMain& battle) : _battle(battle) {}

    // For a new battle, round its encountPosition. The id is one of BattleLayoutId, or any other for the usual one.
    void InitLayout(std::int32_t layoutId);
    // The first free place on its side; null when there is none.
    const BattleCharacterLayoutData* TakePlace(const Character& character);
    BattleCharacterLayoutData GetMiddle(const Character& character) const; // for who has no place
    void LeavePlace(std::int32_t characterId);

    // Once everybody is there with whom the battle begins.
    void SetLayout(std::span<const std::int32_t> characterIds); // places the enemies among them
    void StartSetting(); // places the player's character, and has the sides face each other
    void SetCameraLayout();
    void UpdateCameraLayout(); // in each frame until the fight begins: begins anew when the screen was turned

    // After the battle. Its places may lie behind a wall, or in a rock: who couldn't have walked there from where the
    // leader stood before goes back. The partner may be null.
    static void GoBack(Character& leader, Character* partner, engine::Vector3 before);

private:
    engine::Vector3 GetEncountDirection() const;
    engine::Quaternion GetRotation(bool isEnemy) const; // towards the other side
    engine::Vector3 GetPosition(engine::Vector3 offset) const;
    void InitEnemyLayoutByIndex(std::size_t index, engine::Vector3 offset);
    void SetEnemyPosition(std::size_t index, engine::Vector3 offset);

    BattleMain& _battle;
    std::int32_t _layoutId = 0;
    float _aspect = 0; // of the picture for which the camera was placed
    std::array<BattleCharacterLayoutData, 8> _userLayouts;
    std::array<BattleCharacterLayoutData, 3> _enemyLayouts;
    std::vector<std::shared_ptr<Character>> _enemies; // those with whom the battle begins
};

} // namespace game
