#include "data/player/status/PartnerBuildData.h"

#include "core/const/CommandEffectType.h"
#include "data/master/item/MasterItemData.h"
#include "net/message/social/PartnerMessages.h"
#include "platform/math/MathHelper.h"

namespace game {

void PartnerBuildData::FromPacket(const PartnerBuildStateEvent& packet) {
    buildValue = packet.buildCount;
    buildLimit = packet.buildLimit;
    limitBreak = packet.limitBreak;
    maxLimitBreakCnt = packet.maxLimitBreakCnt;
    buildState.FromPacket(packet.buildState);
}

CharacterStatusBaseParameter PartnerBuildData::GetIncrease(const ItemData& item, std::int32_t count) {
    const auto& [target, type, value, unused] = item.itemEffects[0];
    const std::int32_t points = MathHelper::SafeMultiply(value, count);
    CharacterStatusBaseParameter increase;
    switch (type) {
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
        default:
            break;
    }
    return increase;
}

} // namespace game
