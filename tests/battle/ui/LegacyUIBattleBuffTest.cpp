/*
 * Checks which icon a buff gets from its effect type and the sign of its value.
 */
#include "battle/ui/LegacyUIBattleBuff.h"
#include "battle/ui/UIBattleBuffIconType.h"
#include "core/const/ParameterEffectType.h"

#include <gtest/gtest.h>

namespace game {
namespace {

using Type = ParameterEffectType;
using Icon = UIBattleBuffIconType;

TEST(LegacyUIBattleBuff, ChoosesIconByEffectTypeAndSign) {
    // Zero counts as an increase: AddAttack shows AttackUp for 0 and AttackDown only for -1. The
    // stun's icon doesn't depend on the sign, so -1 still gives it.
    const struct {
        Type type;
        std::int32_t value;
        Icon icon;
    } cases[] = {
        {Type::AddAttack, 0, Icon::AttackUp},
        {Type::AddAttack, -1, Icon::AttackDown},
        {Type::AddAttackCountOn, -1, Icon::AttackDown}, // `CountOn` effects last for a number of hits
        {Type::AddAttackActionCountOn, 5, Icon::AttackUp},
        {Type::CoolDownTimeTimeOn, -1, Icon::CoolTimeUp}, // a shorter cooldown counts as an improvement
        {Type::CoolDownTimeTimeOn, 1, Icon::CoolTimeDown},
        {Type::StunCountOn, -1, Icon::Stun},
    };
    for (const auto& [type, value, icon] : cases)
        EXPECT_EQ(LegacyUIBattleBuff::GetBuffType(type, value), icon) << static_cast<int>(type) << ' ' << value;
}

} // namespace
} // namespace game
