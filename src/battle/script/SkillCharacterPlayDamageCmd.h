#pragma once

#include "battle/script/SkillScriptBaseData.h"

#include <cstdint>
#include <memory>
#include <vector>

namespace game {

class Character;
enum class CharacterMotionStateType;
enum class UIBattle_DAMAGE_DISPLAY_TYPE;
struct ParameterEffectInfo;

// Applies the results of an action to its target at the moment of impact: shows damage numbers, changes hit points, and
// plays the target's reaction. All results come from the server.
class SkillCharacterPlayDamageCmd final : public SkillScriptBaseData {
public:
    // Applies all effects of the action on the target, or only those of one hit.
    SkillCharacterPlayDamageCmd(SkillScriptPlayer& player, float wait, std::shared_ptr<Character> who,
                                std::int32_t hitIndex = -1);
    void Execute(ActionData& actionData, float second) override;

private:
    // The combined result of the applied effects.
    struct ParameterEffectResult {
        std::int32_t damage = 0;
        std::int32_t additionDamage = 0; // the extra hit's share of the damage
        bool damageFlag = false;         // whether to display a number
        bool guardFlag = false, avoidFlag = false, criticalFlag = false, weakFlag = false;
        CharacterMotionStateType nextMotion{-1}; // None: no reaction
        UIBattle_DAMAGE_DISPLAY_TYPE damageType{};
    };

    void ApplyActionEffect(ActionData& action);
    void ApplyEffect(const ParameterEffectInfo& info);
    void AddDamage(const ParameterEffectInfo& info, CharacterMotionStateType motion, UIBattle_DAMAGE_DISPLAY_TYPE type);
    void StartHits(const ActionData& action, float second);
    std::vector<std::int32_t> SplitDamage(std::int32_t attackCount) const;
    void ShowHit(std::int32_t index, bool critical, bool weak);
    void AddBattleDamage(std::int32_t value, bool critical, bool weak, UIBattle_DAMAGE_DISPLAY_TYPE type,
                         std::int32_t index);
    void ApplyHitPoints(const ActionData& action);
    void React();
    void ReactToHit(CharacterMotionStateType motion);
    void KeepStance();
    void KnockBack();
    void PlaySE(bool isGuarded, bool isAvoided);

    std::int32_t effectIndex;
    std::shared_ptr<Character> target, attacker;
    ParameterEffectResult result;
    std::vector<std::int32_t> popDamageList; // remaining damage numbers, displayed in sequence
    std::int32_t popupIndex = 0;             // index of the next damage number
    float popupOffsetTime = 0;               // time at which the last damage number was shown
    UIBattle_DAMAGE_DISPLAY_TYPE popType{};
};

} // namespace game
