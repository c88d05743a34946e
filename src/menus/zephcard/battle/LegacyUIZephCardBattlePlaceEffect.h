#pragma once

#include "menus/zephcard/battle/ZephCardEffectGroup.h"

#include <cstdint>

namespace game {

class MasterDatas;
enum class ZephCardElementalType;
struct ZephCardBattleContext;
struct ZephCardFieldBuffData;
struct ZephCardStatusData;

// Shows that the turn's buff and debuff take effect on the cards that they concern.
class LegacyUIZephCardBattlePlaceEffect final : public ZephCardEffectGroup {
public:
    explicit LegacyUIZephCardBattlePlaceEffect(const ZephCardBattleContext& context);

    void StartEffect(std::int32_t buffId, std::int32_t debuffId, const ZephCardStatusData& own,
                     const ZephCardStatusData& opponent);

private:
    // None if the card isn't concerned.
    EffectType GetBuffEffect(const ZephCardFieldBuffData& buff, const ZephCardStatusData& card) const;
    EffectType GetDebuffEffect(const ZephCardFieldBuffData& debuff, const ZephCardStatusData& card) const;
    static EffectType GetBuffEffectFromElementalType(ZephCardElementalType type);

    const MasterDatas& _masterDatas;
};

} // namespace game
