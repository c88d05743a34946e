#pragma once

#include "menus/zephcard/battle/ZephCardEffectGroup.h"

#include <cstdint>

namespace game {

class MasterDatas;
enum class ZephCardElementalType;
struct ZephCardBattleContext;
struct ZephCardFieldBuffData;
struct ZephCardStatusData;

// Plays effects on the cards that the turn's buff and debuff affect.
class LegacyUIZephCardBattlePlaceEffect final : public ZephCardEffectGroup {
public:
    explicit LegacyUIZephCardBattlePlaceEffect(const ZephCardBattleContext& context);

    void StartEffect(std::int32_t buffId, std::int32_t debuffId, const ZephCardStatusData& own,
                     const ZephCardStatusData& opponent);

private:
    // Returns None if the card isn't affected.
    EffectType GetBuffEffect(const ZephCardFieldBuffData& buff, const ZephCardStatusData& card) const;
    EffectType GetDebuffEffect(const ZephCardFieldBuffData& debuff, const ZephCardStatusData& card) const;
    static EffectType GetBuffEffectFromElementalType(ZephCardElementalType type);

    const MasterDatas& _masterDatas;
};

} // namespace game
