/*
 * Plays a strike on the losing card, coloured by the winning card's element.
 */
#include "menus/zephcard/battle/LegacyUIZephCardResultEffect.h"

#include "data/master/card/MasterZephCardData.h"

namespace game {

void LegacyUIZephCardResultEffect::StartEffect(bool isWin, ZephCardElementalType elementalType) {
    const EffectType type = GetEffectType(elementalType);
    // For an element without a colour, such as All, nothing is started.
    if (type == EffectType::None)
        return;
    Start(1);
    // When the player wins, the strike is at the opponent's card, which has the negative y as in
    // LegacyUIZephCardBattlePlaceEffect.
    Add(type, {0, isWin ? -256.f : 256.f});
}

ZephCardEffectGroup::EffectType LegacyUIZephCardResultEffect::GetEffectType(ZephCardElementalType elementalType) {
    switch (elementalType) {
        case ZephCardElementalType::Fire:
            return EffectType::Attack_Red;
        case ZephCardElementalType::Water:
            return EffectType::Attack_Blue;
        case ZephCardElementalType::Earth:
            return EffectType::Attack_Yellow;
        case ZephCardElementalType::Wind:
            return EffectType::Attack_Green;
        default:
            return EffectType::None;
    }
}

} // namespace game
