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

// The moment in which an action hits somebody: numbers pop up, hit points change, and the target reacts. What it all
// comes to, the server has said.
class SkillCharacterPlayDamageCmd final : public SkillScriptBaseData {
public:
    // All that the action does to the target, or only one of its hits.
    SkillCharacterPlayDamageCmd(SkillScriptPlayer& player, float wait, std::shared_ptr<Character> who,
                                std::int32_t hitIndex = -1);
    void Execute(ActionData& actionData, float second) override;

private:
    // What the effects come to.
    struct ParameterEffectResult {
        std::int32_t damage = 0;
        std::int32_t additionDamage = 0; // the part of the damage that an extra hit does
        bool damageFlag = false;         // there is a number to show
        bool guardFlag = false, avoidFlag = false, criticalFlag = false, weakFlag = false;
        CharacterMotionStateType nextMotion{-1}; // None: the target doesn't react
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
    std::vector<std::int32_t> popDamageList; // still to be shown, one number after the other
    std::int32_t popupIndex = 0;             // the place of the next number in the list
    float popupOffsetTime = 0;               // when the last one was shown
    UIBattle_DAMAGE_DISPLAY_TYPE popType{};
};

} // namespace game
