#pragma once

#include <cstdint>

namespace game {

class Character;
struct CharacterData;
struct FieldContext;

// Works out what both of the player's characters can do, after a change of what they wear or of what it's good for.
void RenewOwnCharacters(const FieldContext& context);

// Takes off the weapon that a character holds in the hand for a shield, and tells the server. Returns how many changes
// that has to answer.
std::int32_t UnequipDualWeapon(const FieldContext& context, const CharacterData& owner);

// Keeps the share of its hit points that the character has left, as the server does.
void SetGreatestHitPoint(Character& character, std::int32_t most);

} // namespace game
