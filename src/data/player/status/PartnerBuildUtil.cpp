/*
 * Turns the first effect of an item into a status increase in which at most one field is set,
 * chosen by the effect's type.
 */
#include "data/player/status/PartnerBuildUtil.h"

#include "core/const/CommandEffectType.h"
#include "data/master/item/MasterItemData.h"
#include "platform/math/MathHelper.h"

namespace game {

CharacterStatusBaseParameter PartnerBuildUtil::GetIncrease(const ItemData& item, std::int32_t count) {
    // The item must have a first effect; further ones are ignored. A value1 of 5 and a count of 3
    // give 15 points.
    const std::int32_t points = MathHelper::SafeMultiply(item.itemEffects[0].value1, count);
    CharacterStatusBaseParameter increase;
    switch (item.itemEffects[0].type) {
        case CommandEffectType::AddPartnerMaxHp:
            increase.life = points;
            break;
        case CommandEffectType::AddPartnerPhysicalAttack:
            increase.power = points;
            break;
        case CommandEffectType::AddPartnerPhysicalDefense:
            increase.vitality = points;
            break;
        case CommandEffectType::AddPartnerMagicAttack:
            increase.magicPower = points;
            break;
        case CommandEffectType::AddPartnerMagicDefense:
            increase.magicVitality = points;
            break;
        // Other effect types leave the increase at its defaults.
        default:
            break;
    }
    return increase;
}

} // namespace game
