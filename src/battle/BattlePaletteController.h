#pragma once

#include "battle/ActionData.h"
#include "battle/BattleSkillData.h"

#include <cstdint>
#include <memory>
#include <span>
#include <vector>

namespace game {

class BattleMain;
class UIBattleControlPanel;
struct SkillData;

// Manages the skills in the player's hand. It marks the skill panels that would currently form a combo, defend against
// an attack or continue a chain, and replaces used skills after their actions have been played.
//
// It is created for the first battle of a scene and reused for all others. Each battle calls Init() first.
class BattlePaletteController {
public:
    explicit BattlePaletteController(BattleMain& battle) : _battle(battle) {}

    void Init(std::span<const std::int32_t> skillIds);
    void Update(float deltaTime); // don't call this while a skill pauses everything

    void RequestCheckCombo() { comboCheckFlag = true; }     // at the next update
    void SetActionCommandPaletteId(std::int32_t targetId);  // call when the server has accepted a command
    void FriendlyChain(const SkillData& skill);             // call when the player's character has used a skill
    void SetMyHit(std::int32_t attackerId, float castTime); // call when the player's character is about to be hit

    // An action of the player's character replaces skills in three steps: when it is reported, when it has been played,
    // and when a panel is ready for the new skill.
    void CheckReplaceSkill(std::int32_t actionId, const std::vector<ReplaceSkillData>& replaceSkills);
    void ReplaceStart(const std::vector<ReplaceSkillData>& replaceSkills);
    void ReplaceSkill(const ReplaceSkillData& replaceSkill);

    // Returns the skill that a skill in the hand would currently turn into, or 0.
    std::int32_t GetUIPaletteComboSkill(std::int32_t attackerId, std::int32_t skillId) const;

private:
    using ActionList = std::vector<std::shared_ptr<ActionData>>;

    UIBattleControlPanel& GetControlPanel() const;
    void CheckComboSkillFrame();
    void CheckComboSkill(const BattleSkillData& skill, const ActionList& actions);
    bool WardsOffHit(const SkillData& skill) const;
    std::vector<BattleSkillData> GetCheckUIPaletteDatas() const; // skills that are on a panel
    const ActionData* FindComboAction(const BattleSkillData& skill, const ActionList& actions) const;

    BattleMain& _battle;
    std::vector<BattleSkillData> palette; // the skills in the player's hand
    float effectTime = 0;                 // seconds until the panels are unlocked
    std::int32_t paletteUserTargetId = 0;
    bool isMyHit = false;
    std::int32_t wasTargetedId = 0;
    float castTime = 0; // seconds until the attacker `wasTargetedId` hits the player's character
    bool comboCheckFlag = false;
    std::vector<std::vector<ReplaceSkillData>> replaceSkillDataList; // a list per action that hasn't been played yet
};

} // namespace game
