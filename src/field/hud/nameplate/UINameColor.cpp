/*
 * Picks nameplate colours by the first rule that matches, so a GM keeps the GM colours whatever
 * else applies.
 */
#include "field/hud/nameplate/UINameColor.h"

#include "character/runtime/Character.h"

namespace game {

UINameColor UINameColor::getNameColor(const Character& character, bool fieldFlag, std::int32_t partyId) {
    if (character.isGm)
        return {GM_NAME_COLOR, GM_OUTLINE_COLOR};
    if (character.IsNonPlayer())
        return {NPC_NAME_COLOR, DEFAULT_OUTLINE_COLOR};
    if (character.IsEnemy() && fieldFlag)
        return {MOB_NAME_COLOR, DEFAULT_OUTLINE_COLOR};
    // With partyId 3, party 3 is an ally and party 5 an opponent; party 0 gets the defaults.
    if (partyId != 0 && character.partyId != 0)
        return {character.partyId == partyId ? ALLY_NAME_COLOR : OPPONENT_NAME_COLOR, DEFAULT_OUTLINE_COLOR};
    return {};
}

} // namespace game
