/*
 * Chooses and starts the effects that show which of the turn's two cards are touched by the
 * field's buff and debuff. StartEffect looks up both in the master data and matches them against
 * the two cards by element. A buff effect is coloured by element, whereas a debuff has one look
 * for all elements.
 */
#include "menus/zephcard/battle/LegacyUIZephCardBattlePlaceEffect.h"

#include "data/master/MasterDatas.h"
#include "data/rules/card/ZephCardData.h"
#include "field/FieldContext.h"
#include "menus/zephcard/battle/ZephCardBattleContext.h"

#include <utility>

namespace game {
namespace {

// Returns the effect of the buff on this card; null if it doesn't affect the card.
const ZephCardAbilityEffectData* FindFieldEffect(const MasterDatas& masterDatas, const ZephCardFieldBuffData& buff,
                                                 const ZephCardStatusData& card) {
    // A buff for All matches any card; otherwise the elements must be equal. If the lookup of the
    // ability gives null, both callers treat the card as not affected.
    return buff.elementalType == ZephCardElementalType::All || buff.elementalType == card.elementalType
               ? masterDatas.masterZephCardAbilityEffectData->GetById(buff.zephCardAbilityId)
               : nullptr;
}

} // namespace

using BuffEffect = ZephCardEffectGroup::EffectType;

LegacyUIZephCardBattlePlaceEffect::LegacyUIZephCardBattlePlaceEffect(const ZephCardBattleContext& context)
    : ZephCardEffectGroup(context.frontCanvas, context.effectResource),
      _masterDatas(*context.fieldContext.masterDatas) {}

void LegacyUIZephCardBattlePlaceEffect::StartEffect(std::int32_t buffId, std::int32_t debuffId,
                                                    const ZephCardStatusData& own, const ZephCardStatusData& opponent) {
    Start(0.6f);
    // A null result skips that half below, so a turn can have a buff, a debuff, both or neither.
    const ZephCardFieldBuffData *const buff = _masterDatas.masterZephCardFieldBuffData->GetById(buffId),
                                       *const debuff = _masterDatas.masterZephCardFieldBuffData->GetById(debuffId);
    // The own card has the positive y here, while LegacyUIZephCardBattlePlace gives it a negative
    // one. A card touched by both buff and debuff gets two effects at the same position.
    for (const auto& [card, y] : {std::pair{&own, 256.f}, std::pair{&opponent, -256.f}}) {
        if (buff)
            Add(GetBuffEffect(*buff, *card), {0, y});
        if (debuff)
            Add(GetDebuffEffect(*debuff, *card), {0, y});
    }
}

BuffEffect LegacyUIZephCardBattlePlaceEffect::GetBuffEffect(const ZephCardFieldBuffData& buff,
                                                            const ZephCardStatusData& card) const {
    const ZephCardAbilityEffectData* const effect = FindFieldEffect(_masterDatas, buff, card);
    if (!effect)
        return BuffEffect::None;
    // The ability's target element decides the colour: a Water target gives Buff_Blue. For All,
    // the card's own element is used instead, so a Fire card gets Buff_Red; passing All on would
    // give None.
    return GetBuffEffectFromElementalType(
        effect->targetElementalType == ZephCardElementalType::All ? card.elementalType : effect->targetElementalType);
}

BuffEffect LegacyUIZephCardBattlePlaceEffect::GetDebuffEffect(const ZephCardFieldBuffData& debuff,
                                                              const ZephCardStatusData& card) const {
    return FindFieldEffect(_masterDatas, debuff, card) ? BuffEffect::Debuff : BuffEffect::None;
}

BuffEffect LegacyUIZephCardBattlePlaceEffect::GetBuffEffectFromElementalType(ZephCardElementalType type) {
    switch (type) {
        case ZephCardElementalType::Fire:
            return BuffEffect::Buff_Red;
        case ZephCardElementalType::Water:
            return BuffEffect::Buff_Blue;
        case ZephCardElementalType::Earth:
            return BuffEffect::Buff_Yellow;
        case ZephCardElementalType::Wind:
            return BuffEffect::Buff_Green;
        // All has no colour of its own, so it ends here too.
        default:
            return BuffEffect::None;
    }
}

} // namespace game
