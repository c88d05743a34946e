#pragma once

#include "menus/zephcard/battle/ZephCardEffectGroup.h"

#include <cstdint>

namespace game {

class MasterDatas;
enum class ZephCardElementalType;
struct ZephCardBattleContext;
struct ZephCardFieldBuffData;
struct ZephCardStatusData;

// What lies on the field takes hold of the cards that it applies to.
class LegacyUIZephCardBattlePlaceEffect final : public ZephCardEffectGroup {
public:
    explicit LegacyUIZephCardBattlePlaceEffect(const ZephCardBattleContext& context);

    void StartEffect(std::int32_t buffId, std::int32_t debuffId, const ZephCardStatusData& own,
                     const ZephCardStatusData& opponent);

    static EffectType GetBuffEffect(const MasterDatas& masterDatas, const ZephCardFieldBuffData& buff,
                                    const ZephCardStatusData& card);
    static EffectType GetDebuffEffect(const MasterDatas& masterDatas, const ZephCardFieldBuffData& debuff,
                                      const ZephCardStatusData& card);
    static EffectType GetBuffEffectFromElementalType(ZephCardElementalType type);

private:
    const MasterDatas& _masterDatas;
};

} // namespace game
