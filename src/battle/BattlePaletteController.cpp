/*
 * Holds the skills in the player's hand and decides how their panels are marked. Events such as an
 * accepted command set `comboCheckFlag`, which Update() turns into one check per frame, while a
 * first incoming hit or a reported action runs the check at once. The check compares the skills on
 * the panels with the actions in effect and passes the results to the control panel. Two
 * countdowns end the reaction to a hit (`castTime`) and the lock of the panels (`effectTime`).
 * Used skills go through CheckReplaceSkill(), ReplaceStart() and ReplaceSkill() in this order, and
 * wait in `replaceSkillDataList` between the first two.
 */
#include "battle/BattlePaletteController.h"

#include "battle/BattleActionController.h"
#include "battle/BattleMain.h"
#include "battle/BattleStatus.h"
#include "battle/ui/UIBattle.h"
#include "battle/ui/UIBattleControlPanel.h"
#include "battle/ui/UIBattleEscapePanel.h"
#include "battle/ui/UIBattleSkillPanel.h"
#include "character/runtime/Character.h"
#include "character/runtime/CharacterBattleContext.h"
#include "core/const/ContentConstants.h"
#include "data/master/skill/SkillData.h"
#include "field/FieldContext.h"

#include <algorithm>

namespace game {
namespace {

constexpr std::size_t kWaitingActionMax = 3;
constexpr float kLockTime = 1 / 60.f; // seconds, so that the lock ends in the next frame that isn't paused

// Returns whether the time has expired in this frame.
bool RunDown(float& time, float deltaTime) {
    // A countdown at 0 is idle and returns false, so the end is reported once. With frames of 0.02
    // s, a time of 0.03 goes to 0.01 (false), to 0 (true) and then stays there (false). Limiting
    // it to 0 makes the exact comparison below reliable.
    if (time <= 0)
        return false;
    time = std::max(time - deltaTime, 0.f);
    return time == 0;
}

} // namespace

UIBattleControlPanel& BattlePaletteController::GetControlPanel() const { return *_battle.uiBattle->uiControlPanel; }

void BattlePaletteController::Init(std::span<const std::int32_t> skillIds) {
    // A battle can end during a countdown or with replacements still waiting, so all of this has
    // to be cleared for the next one.
    isMyHit = comboCheckFlag = false;
    effectTime = castTime = 0;
    paletteUserTargetId = wasTargetedId = 0;
    replaceSkillDataList.clear();
    palette.clear();
    const MasterDatas& masterDatas = *_battle.fieldContext.masterDatas;
    for (const std::int32_t id : skillIds)
        palette.emplace_back(id, masterDatas);
    _battle.uiBattle->init(palette);
    // Escaping has its own panel and isn't part of `palette`, so combo checks and replacements
    // don't touch it.
    GetControlPanel().uiEscapePanel->setSkill({SkillConstant::SKILL_COMMAND_ESCAPE, masterDatas});
    _battle.CalculateCharacterStatus(_battle.GetCurrentCharacterId());
}

void BattlePaletteController::Update(float deltaTime) {
    // The moment of the hit has passed, so another check is needed to take the defence marks off
    // the panels.
    if (RunDown(castTime, deltaTime)) {
        isMyHit = false;
        comboCheckFlag = true;
    }
    if (RunDown(effectTime, deltaTime)) {
        GetControlPanel().setAllSkillEnable(true);
        comboCheckFlag = true;
    }
    // Comes after the countdowns, so that a check they request still happens in this frame.
    // Clearing the flag here merges several requests into one check.
    if (std::exchange(comboCheckFlag, false))
        CheckComboSkillFrame();
}

// Combos, defence and chains

void BattlePaletteController::SetActionCommandPaletteId(std::int32_t targetId) {
    // A command without a target keeps the previous one, which WardsOffHit() still compares with
    // the attacker.
    if (targetId == 0)
        return;
    paletteUserTargetId = targetId;
    comboCheckFlag = true;
}

void BattlePaletteController::FriendlyChain(const SkillData& skill) {
    // Auto-repeat skills get no chain mark in CheckComboSkill(), so using one needs no new check.
    if (!skill.IsAutoRepeat())
        comboCheckFlag = true;
}

void BattlePaletteController::SetMyHit(std::int32_t attackerId, float newCastTime) {
    // Both values are set before the check, which reads the attacker through WardsOffHit().
    // Another hit during the countdown updates them but doesn't run the check again here.
    castTime = newCastTime;
    wasTargetedId = attackerId;
    if (!std::exchange(isMyHit, true))
        CheckComboSkillFrame();
}

std::vector<BattleSkillData> BattlePaletteController::GetCheckUIPaletteDatas() const {
    std::vector<BattleSkillData> open;
    std::ranges::copy_if(palette, std::back_inserter(open),
                         [&](const BattleSkillData& skill) { return GetControlPanel().isSkillOpened(skill); });
    return open;
}

void BattlePaletteController::CheckComboSkillFrame() {
    // Reset first, because CheckComboSkill() can just switch these on. Afterwards they tell
    // whether at least one skill on the panels defends or evades.
    _battle.haveDefense = _battle.haveAvoid = false;
    const ActionList actions = _battle.actionController->GetEffectingActionDataList(_battle.GetCurrentCharacterId());
    for (const BattleSkillData& skill : GetCheckUIPaletteDatas())
        CheckComboSkill(skill, actions);
}

void BattlePaletteController::CheckComboSkill(const BattleSkillData& skill, const ActionList& actions) {
    _battle.haveDefense |= skill.skillData->activeSkillType == ActiveSkillType::Defense;
    _battle.haveAvoid |= skill.skillData->activeSkillType == ActiveSkillType::Avoid;

    const ActionData* match = FindComboAction(skill, actions);
    const BattleSkillData combo =
        match ? BattleSkillData(skill.skillData->matchComboDerive, *_battle.fieldContext.masterDatas)
              : BattleSkillData();
    // With a combo, the marks are based on the skill that would really be used. An attack that
    // turns into a defence skill is marked as a defence.
    const SkillData& shown = match ? *combo.skillData : *skill.skillData;

    ComboIndicationType indication = ComboIndicationType::NONE;
    const CharacterBattleContext* context = _battle.GetCurrentCharacter()->battleContext.get();
    // Without a target to look at, there is no indication, but a combo is still passed on below.
    // Warding off a hit takes precedence over continuing a chain.
    if (context && context->IsLookAtReady()) {
        const CharacterBattleContext* target = context->GetLookAtTarget()->battleContext.get();
        if (WardsOffHit(shown))
            indication = ComboIndicationType::AVOID_DEFENSE;
        else if (target && target->battleStatus->chainStatus.chainCount > 0 && shown.IsDamageEffect() &&
                 !shown.IsAutoRepeat())
            indication = ComboIndicationType::CHAIN;
    }
    // Called for NONE as well, so that a mark from an earlier check is replaced.
    GetControlPanel().setSkillComboIndication(skill, indication, combo, match);
}

// Returns whether the skill protects the player's character from the incoming hit. Evading only works against the
// attacker that the character targets.
bool BattlePaletteController::WardsOffHit(const SkillData& skill) const {
    // If attacker 7 is about to hit, an evading skill counts when the last command aimed at 7 but
    // not when it aimed at 8. A defence skill counts in both cases.
    return isMyHit && (skill.activeSkillType == ActiveSkillType::Defense ||
                       (skill.activeSkillType == ActiveSkillType::Avoid && paletteUserTargetId == wasTargetedId));
}

// Returns the action that the skill would form a combo with, or null. In PvP battles, only actions of the player's
// partner can form combos.
const ActionData* BattlePaletteController::FindComboAction(const BattleSkillData& skill,
                                                           const ActionList& actions) const {
    if (skill.skillData->matchComboDerive == 0)
        return nullptr;
    const std::vector<std::int32_t>& triggers = skill.skillData->matchComboTrigger;
    const auto found = std::ranges::find_if(actions, [&](const std::shared_ptr<ActionData>& action) {
        // An action id of 0 is excluded, so a 0 among the triggers matches nothing. If several
        // actions fit, the first in the list wins.
        return action->actionId != 0 && std::ranges::find(triggers, action->actionId) != triggers.end() &&
               (!_battle.IsPvPBattle() || action->attackerId == _battle.GetFollowingCharacterId());
    });
    // The pointer belongs to an entry of `actions`, so it must not outlive that list.
    // GetUIPaletteComboSkill() passes a temporary list and therefore just tests the result for
    // null.
    return found == actions.end() ? nullptr : found->get();
}

std::int32_t BattlePaletteController::GetUIPaletteComboSkill(std::int32_t attackerId, std::int32_t skillId) const {
    // Kept in a variable because `skill` is an iterator into it.
    const std::vector<BattleSkillData> open = GetCheckUIPaletteDatas();
    const auto skill = std::ranges::find(open, skillId, &BattleSkillData::uniqueId);
    if (skill == open.end() ||
        !FindComboAction(*skill, _battle.actionController->GetEffectingActionDataList(attackerId)))
        return 0;
    return skill->skillData->matchComboDerive;
}

// Replacing skills

void BattlePaletteController::CheckReplaceSkill(std::int32_t actionId,
                                                const std::vector<ReplaceSkillData>& replaceSkills) {
    if (replaceSkills.empty())
        return;
    if (replaceSkillDataList.size() == kWaitingActionMax) // remove the oldest action, which was never played
        replaceSkillDataList.erase(replaceSkillDataList.begin());
    replaceSkillDataList.push_back(replaceSkills);
    // Starts the countdown that unlocks the panels. As Update() isn't called during a pause, the
    // lock lasts through it.
    effectTime = kLockTime;
    GetControlPanel().setAllSkillEnable(false);
    // Checks right away instead of setting the flag, because the next Update() can be a long way
    // off if the action pauses the battle.
    if (!BattleSkillData(actionId, *_battle.fieldContext.masterDatas).skillData->IsAutoRepeat())
        CheckComboSkillFrame();
}

void BattlePaletteController::ReplaceStart(const std::vector<ReplaceSkillData>& replaceSkills) {
    if (replaceSkills.empty())
        return;
    // Searches by skill instead of taking the oldest list, so actions may be played in a different
    // order than they were reported. A list that was dropped at the limit isn't found and changes
    // nothing. Calling front() is fine because empty lists are never stored.
    const auto waiting = std::ranges::find_if(replaceSkillDataList, [&](const std::vector<ReplaceSkillData>& list) {
        return list.front().usedSkillId == replaceSkills.front().usedSkillId;
    });
    if (waiting == replaceSkillDataList.end())
        return;
    using Step = UIBattleSkillPanel::SKILLPANEL_STEP;
    for (const ReplaceSkillData& replaceSkill : *waiting) {
        const auto& panels = GetControlPanel().uiSkillPanel;
        // Panels in cooldown are passed over, so if two panels show the used skill, one that is
        // cooling down isn't chosen.
        const auto panel = std::ranges::find_if(panels, [&](const std::shared_ptr<UIBattleSkillPanel>& candidate) {
            return candidate->getPanelStep() != Step::COOLDOWN && candidate->getSkillId() == replaceSkill.usedSkillId;
        });
        if (panel != panels.end())
            (*panel)->setReplaceSkill(replaceSkill);
    }
    // A separate loop, so that every panel found has its replacement before the first skill is
    // removed.
    for (const ReplaceSkillData& replaceSkill : *waiting)
        _battle.uiBattle->replaceRemoveSkill(replaceSkill);
    GetControlPanel().newSkillsCame();
    // Invalidates `waiting`, so it must come after both loops.
    replaceSkillDataList.erase(waiting);
    // Restarts a lock that is still running, but doesn't lock panels that are already free.
    if (effectTime > 0)
        effectTime = kLockTime;
}

void BattlePaletteController::ReplaceSkill(const ReplaceSkillData& replaceSkill) {
    const BattleSkillData drawn(replaceSkill.addSkillId, *_battle.fieldContext.masterDatas);
    // The new skill takes the place of the old one: in a hand of 11, 12, 13, using 12 and drawing
    // 20 gives 11, 20, 13. If the used skill isn't in the hand, the palette stays as it is.
    std::ranges::replace_if(
        palette, [&](const BattleSkillData& skill) { return skill.uniqueId == replaceSkill.usedSkillId; }, drawn);
    _battle.uiBattle->replaceAddSkill(replaceSkill);
}

} // namespace game
