#pragma once

#include <cstdint>

namespace game {

class Character;
struct CharacterData;
struct FieldContext;

// Recalculates the parameters of the player's two characters, after their equipment or its effects have changed.
void RenewOwnCharacters(const FieldContext& context);

// Unequips the off-hand weapon, to free the hand for a shield, and notifies the server. Returns the number of responses
// to expect.
std::int32_t UnequipDualWeapon(const FieldContext& context, const CharacterData& owner);

// Sets the maximum hit points to `most`, and scales the current ones in proportion, as the server does.
void SetGreatestHitPoint(Character& character, std::int32_t most);

} // namespace game
