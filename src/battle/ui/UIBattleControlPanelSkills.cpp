/*
 * Keeps a list of usable skills parallel to the panels: entry i of the list belongs to panel i.
 * setSkills() compares a new set of skills with that list, frees the entries of vanished skills
 * and gives newcomers a place chosen by findPlaceFor(). The remaining methods forward a request to
 * the panels, either to the whole row or to those found by skill id. Two lock flags, one general
 * and one for stun, are stored here before the panels are told to check whether they can be
 * pushed.
 */
#include "battle/ActionData.h"
#include "battle/BattleMain.h"
#include "battle/ui/UIBattle.h"
#include "battle/ui/UIBattleControlPanel.h"
#include "battle/ui/UIBattleSkillPanel.h"
#include "data/master/skill/SkillData.h"
#include "data/player/status/PassiveData.h"

#include <algorithm>

// Assigns skills to panels, and updates all panels.
namespace game {

void UIBattleControlPanel::eachBattleInitSkillPanel() {
    // Default entries must count as invalid, because findPlaceFor() takes an invalid entry for a
    // free place.
    usableSkillList = {};
    skillPanelAllLock = skillPanelStunLock = false;
    for (const auto& panel : uiSkillPanel)
        panel->eachBattleInit();
}

void UIBattleControlPanel::setSkills(std::span<const BattleSkillData> skills) {
    const auto isSame = [](const BattleSkillData& a) {
        return [&a](const BattleSkillData& b) { return a.uniqueId == b.uniqueId; };
    };
    // Entries are freed before newcomers are placed, so a skill can take over a place within the
    // same call. The panel itself isn't told; it keeps its old skill until setSkillData() replaces
    // it.
    for (BattleSkillData& used : usableSkillList)
        if (std::ranges::none_of(skills, isSame(used)))
            used = {};
    for (const BattleSkillData& skill : skills) {
        // Skills that already have a place stay there, and a repeated id in the input is placed
        // once.
        if (!skill.IsValid() || std::ranges::any_of(usableSkillList, isSame(skill)))
            continue;
        const std::int32_t place = findPlaceFor(skill);
        if (place == -1)
            return;
        usableSkillList[static_cast<std::size_t>(place)] = skill;
        uiSkillPanel[static_cast<std::size_t>(place)]->setSkillData(skill);
    }
}

// Returns the panel that is waiting for this skill as a replacement, or else the first free one, or -1.
std::int32_t UIBattleControlPanel::findPlaceFor(const BattleSkillData& skill) const {
    // The loop runs from the last place to the first, so `free` ends as the lowest free place.
    // With places 1 and 3 free it returns 1, unless panel 3 waits for this skill, which returns 3
    // at once.
    std::int32_t free = -1;
    for (std::int32_t place = SKILLPANEL_MAX; place-- > 0;) {
        if (usableSkillList[static_cast<std::size_t>(place)].IsValid())
            continue;
        free = place;
        if (uiSkillPanel[static_cast<std::size_t>(place)]->getReplaceSkillId() == skill.uniqueId)
            return place;
    }
    return free;
}

// Asks the panels and not usableSkillList; the two can differ after setSkills() has freed an
// entry.
bool UIBattleControlPanel::isSkillOpened(const BattleSkillData& skill) const {
    return std::ranges::any_of(uiSkillPanel, [&](const auto& panel) { return panel->getSkillId() == skill.uniqueId; });
}

void UIBattleControlPanel::setSkillComboIndication(const BattleSkillData& skill, ComboIndicationType indication,
                                                   const BattleSkillData& comboSkill, const ActionData* matchAction) {
    for (const auto& panel : uiSkillPanel)
        if (panel->getSkillId() == skill.uniqueId) {
            panel->setIndication(indication);
            panel->setComboSkillData(comboSkill, matchAction);
        }
}

void UIBattleControlPanel::overwriteSkillTime(const SkillData& skill, const ReplaceSkillData& replaceSkill) {
    using Step = UIBattleSkillPanel::SKILLPANEL_STEP;
    // A skill that names itself as the used skill leaves its own time alone unless the data marks
    // its cooldown as valid.
    if (replaceSkill.usedSkillId == skill.id && !replaceSkill.validUsedSkillCoolDownTimeMs)
        return;
    const auto panel = std::ranges::find_if(uiSkillPanel, [&](const std::shared_ptr<UIBattleSkillPanel>& candidate) {
        return candidate->getSkillId() == replaceSkill.usedSkillId &&
               (candidate->getPanelStep() == Step::CAST || candidate->getPanelStep() == Step::USING);
    });
    if (panel != uiSkillPanel.end())
        (*panel)->overwriteSkillTime(skill, replaceSkill);
}

void UIBattleControlPanel::recalculateSkillTime() {
    for (const auto& panel : uiSkillPanel)
        panel->RecalculateSkillTime();
}

void UIBattleControlPanel::resumeAllSkill() {
    for (const auto& panel : uiSkillPanel)
        if (panel->getSkillData().IsValid())
            panel->resume();
}

void UIBattleControlPanel::setSkillPanelInformationDisplay(bool show) {
    for (const auto& panel : uiSkillPanel)
        panel->showInformation(show);
}

void UIBattleControlPanel::finishUsingSkillAnimation() {
    for (const auto& panel : uiSkillPanel)
        panel->finishUsingSkillAnimation();
}

void UIBattleControlPanel::cancelUsingSkillAnimation() {
    for (const auto& panel : uiSkillPanel)
        panel->cancelUsingSkillAnimation();
}

void UIBattleControlPanel::SuspendUsingEffects() {
    for (const auto& panel : uiSkillPanel)
        panel->SuspendUsingEffect();
}

// Locks

void UIBattleControlPanel::setAllLock(bool lock) {
    // Locking hides the information, but unlocking doesn't bring it back here.
    if (lock)
        setSkillPanelInformationDisplay(false);
    skillPanelAllLock = lock;
    checkEnablePush();
}

// Enabling also ends the animation of skills in use; disabling lets it run on.
void UIBattleControlPanel::setAllSkillEnable(bool isEnable) {
    setAllLock(!isEnable);
    if (isEnable)
        finishUsingSkillAnimation();
}

void UIBattleControlPanel::updateSkillPanelStatus() {
    // Stun has its own flag, so its end doesn't lift a lock made by setAllLock().
    skillPanelStunLock = GetParameter().stun;
    checkEnablePush();
}

void UIBattleControlPanel::checkEnablePush() {
    for (const auto& panel : uiSkillPanel)
        panel->checkEnablePush();
}

void UIBattleControlPanel::setSkillPanelShortLockAll(bool lock) {
    for (const auto& panel : uiSkillPanel)
        panel->setShortLock(lock);
}

} // namespace game
