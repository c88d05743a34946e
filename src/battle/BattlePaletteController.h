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

// Knows the skills in the player's hand. It tells the skill panels which of them would now make a combo, ward off an
// attack or go on with a chain, and exchanges those that were used once their actions have played.
//
// It is made with the first battle of a scene and serves all of them; each begins with Init.
class BattlePaletteController {
public:
    explicit BattlePaletteController(BattleMain& battle) : _battle(battle) {}

    void Init(std::span<const std::int32_t> skillIds);
    void Update(float deltaTime); // not while everything stands still for a skill

    void RequestCheckCombo() { comboCheckFlag = true; }     // with the next update
    void SetActionCommandPaletteId(std::int32_t targetId);  // the server has accepted a command
    void FriendlyChain(const SkillData& skill);             // the player's character has used one
    void SetMyHit(std::int32_t attackerId, float castTime); // somebody is about to hurt the player's character

    // An action of the player's character exchanges skills: when it is reported, when it has been played, and when a
    // panel is ready for the new one.
    void CheckReplaceSkill(std::int32_t actionId, const std::vector<ReplaceSkillData>& replaceSkills);
    void ReplaceStart(const std::vector<ReplaceSkillData>& replaceSkills);
    void ReplaceSkill(const ReplaceSkillData& replaceSkill);

    // What a skill in the hand would turn into now; 0 for nothing.
    std::int32_t GetUIPaletteComboSkill(std::int32_t attackerId, std::int32_t skillId) const;

private:
    using ActionList = std::vector<std::shared_ptr<ActionData>>;

    UIBattleControlPanel& GetControlPanel() const;
    void CheckComboSkillFrame();
    void CheckComboSkill(const BattleSkillData& skill, const ActionList& actions);
    bool WardsOffHit(const SkillData& skill) const;
    std::vector<BattleSkillData> GetCheckUIPaletteDatas() const; // those that are on a panel
    const ActionData* FindComboAction(const BattleSkillData& skill, const ActionList& actions) const;

    BattleMain& _battle;
    std::vector<BattleSkillData> palette; // a skill that is used gives way to another
    float effectTime = 0;                 // seconds that the panels stay locked
    std::int32_t paletteUserTargetId = 0;
    bool isMyHit = false;
    std::int32_t wasTargetedId = 0;
    float castTime = 0; // seconds until the attack of wasTargetedId comes
    bool comboCheckFlag = false;
    std::vector<std::vector<ReplaceSkillData>> replaceSkillDataList; // by action, until it has been played
};

} // namespace game
