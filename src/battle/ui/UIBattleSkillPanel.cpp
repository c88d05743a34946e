/*
 * Takes one skill panel from selection to replacement. In each frame calledEveryFrame reads the
 * input, runs the current panelStep and then updates the animations beside it. READY and CAST end
 * by themselves when their time is up, whereas changeStepUsing, setReplaceSkill and
 * cancelUsingSkillAnimation change the step on request. A selection only sets buttonDecidedFlag,
 * which callers read through getPushedFlag before they start the cast. After the cooldown the
 * battle puts a new skill on the panel, and READY begins again.
 */
#include "battle/ui/UIBattleSkillPanel.h"

#include "battle/BattleMain.h"
#include "battle/BattleTutorialContext.h"
#include "battle/ui/UIBattle.h"
#include "battle/ui/UIBattleControlPanel.h"
#include "character/partner/PartnerAction.h"
#include "character/runtime/Character.h"
#include "core/const/SoundConstant.h"
#include "core/sound/SoundManager.h"
#include "data/master/MasterDatas.h"
#include "data/master/partner/MasterPartnerActionData.h"
#include "data/master/skill/SkillData.h"
#include "data/player/KeyConfig.h"
#include "data/player/SaveData.h"
#include "data/player/status/CharacterStatus.h"
#include "engine/app/Time.h"
#include "field/FieldContext.h"
#include "platform/effect/IEffect.h"
#include "ui/panel/wrap/UIWrapButton.h"
#include "ui/panel/wrap/UIWrapEffect.h"
#include "ui/panel/wrap/UIWrapImage.h"

#include <algorithm>

namespace game {
namespace {

constexpr engine::Color kEnabledSkill{1, 1, 1, 1}, kDisabledSkill{0.3f, 0.3f, 0.3f, 1},
    kUnusableSkill{0.5f, 0.5f, 0.5f, 1};
// Counted in calls of dimIcon, not in seconds.
constexpr std::int32_t kDimFrames = 30;
constexpr float kPushedScale = 1.5f, kPushedScaleDuration = 0.3f;

} // namespace

UIBattleSkillPanel::UIBattleSkillPanel(UICanvas& canvas, UIBattle& newUIBattle, UIBattleControlPanel& controlPanel)
    : UIBase(canvas), uiBattle(newUIBattle), uiControlPanel(controlPanel) {
    setSize(WIDTH, HEIGHT);
    setOpeningCloseingUpdateFlag(true, false);
}

void UIBattleSkillPanel::eachBattleInit() {
    setOpenCloseAnimation(NONE);
    setSuspendImmediately();
    setAlphaColor(1); // the last battle can have ended during an animation
    uiImageSkillIcon->setRotation(0, 0, 0);
    nowRotate = nowComboIcon = vanishingFlag = gaugeDecreasingFlag = buttonDecidedFlag = showInformationFlag = false;
    nextComboSkillIcon.clear();
    showingSkillId = -1;
    pushedScaleTime = 0;
    shortLockFlag = tutorialLockFlag = false;
    setPanelStep(SKILLPANEL_STEP::SELECTABLE);
    setSkillData({});
    // A replacement left over from the last battle would be carried out in the first selectable
    // frame.
    replaceSkill.reset();
    checkEnablePush();
}

// The steps measure time with this, so they stand still during a full stop of the battle.
float UIBattleSkillPanel::getFrameTime() const { return uiBattle.battle.IsAllStop() ? 0 : engine::Time::GetDelta(); }

void UIBattleSkillPanel::calledEveryFrame(KeyActionType key) {
    // Read once, before startBattle changes the locks, so that the start of the battle and the
    // step below act on the same press.
    const bool pressed = isPressed(key);
    if (pressed && !uiBattle.uiBattleStartButton->getSuspendedFlagWithOutClosing())
        startBattle();
    changePanelImage();
    switch (panelStep) {
        case SKILLPANEL_STEP::READY:
            stepReady();
            break;
        case SKILLPANEL_STEP::SELECTABLE:
            stepSelectable(pressed);
            break;
        case SKILLPANEL_STEP::CAST:
            stepCast();
            break;
        case SKILLPANEL_STEP::USING:
        case SKILLPANEL_STEP::COOLDOWN:
            stepUsing();
            break;
    }
    showStep();
    updatePushedScale();
    updateVanishing();
    updateGaugeDecrease();
    buttonPushingFlag = uiButton->getLongPushingFlag();
}

// Selection

bool UIBattleSkillPanel::isPressed(KeyActionType key) const {
    // The key has to meet the conditions that the button has by itself: shown and enabled. The
    // short lock isn't tested here, because startBattle lifts it before it looks at
    // enablePushFlag.
    const BattleMain& battle = uiBattle.battle;
    const bool isKeyDown = !uiButton->getSuspendFlag() && uiButton->getEnableControl() &&
                           battle.IsKeyControlEnabled() && KeyConfig::ActionDown(key);
    return (uiButton->getPushedFlag() || isKeyDown) && !tutorialLockFlag && battle.IsUIBattleControlEnabled() &&
           uiControlPanel.GetSkillPanelClickButtonIndex() == -1;
}

// Starts the battle if the player selects a skill without touching the start button first.
void UIBattleSkillPanel::startBattle() {
    uiBattle.battle.InitTarget();
    // Has to come before the next line, because lifting the short lock recalculates
    // enablePushFlag.
    uiControlPanel.setSkillPanelShortLockAll(false);
    buttonDecidedFlag = enablePushFlag;
}

void UIBattleSkillPanel::setShortLock(bool lock) {
    shortLockFlag = lock;
    checkEnablePush();
}

void UIBattleSkillPanel::setTutorialLock(bool lock) {
    tutorialLockFlag = lock;
    checkEnablePush();
}

// Combines three independent locks, so that releasing one doesn't override the others. The result
// is stored, so this must be called again when the control panel's own lock changes.
void UIBattleSkillPanel::checkEnablePush() {
    enablePushFlag = !shortLockFlag && !tutorialLockFlag && !uiControlPanel.IsLocked();
    SetSkillIconColor(enablePushFlag ? kEnabledSkill : kDisabledSkill);
    uiButton->setEnablePush(enablePushFlag);
}

// States

void UIBattleSkillPanel::stepReady() {
    // The exchange limits this to the first frame of the step. A time of 0 would divide by zero
    // below, and needs no effect since the step ends in the same frame. A time of 2 seconds gives
    // a speed of 0.5.
    if (std::exchange(panelStepInit, false) && readyTime > 0) {
        resumeEffect(SKILL_READY, true);
        uiEffect[SKILL_READY]->setSpeed(1 / readyTime);
    }
    currentReadyTime += getFrameTime();
    if (currentReadyTime < readyTime)
        return SetSkillIconColor(kDisabledSkill);
    if (BattleTutorialContext* tutorial = uiBattle.battle.tutorialContext.get())
        tutorial->ReadySkill(getSkillId());
    uiEffect[SKILL_READY]->setSuspendImmediately();
    setPanelStep(SKILLPANEL_STEP::SELECTABLE);
    SoundManager::PlaySE(SoundConstant::SE_BTL_SKILL_CHARGE);
    SetSkillIconColor(kEnabledSkill);
}

void UIBattleSkillPanel::stepSelectable(bool pressed) {
    // A waiting replacement is carried out at once here, without a cooldown.
    if (replaceSkill)
        return requestReplaceSkill();
    if (pressed && enablePushFlag)
        buttonDecidedFlag = true;
    // A lock takes precedence over an unusable skill. Usability changes only the colour here.
    SetSkillIconColor(!enablePushFlag ? kDisabledSkill : isUsableFlag ? kEnabledSkill : kUnusableSkill);
}

void UIBattleSkillPanel::changeStepUsing(bool isCritical) {
    SoundManager::PlaySE(SoundConstant::SE_BTL_TARGET);
    setPanelStep(SKILLPANEL_STEP::CAST);
    // currentAllTime isn't reset here; setSkillData and cancelUsingSkillAnimation set it to zero.
    currentCastingTime = 0;
    usingAnimationFinishedFlag = false;
    pushedScaleTime = kPushedScaleDuration;
    gaugeDecreasingFlag = true;
    gaugeDecreasingStartTime = engine::Time::Get();
    // If the skill forms a combo, the combo's cost determines how long the gauge decreases.
    gaugeDecreasingSettedTime = getShowingSkill().GetCostTime(uiControlPanel.GetParameter());
    resumeEffect(DECIDE, true);
    if (isCritical)
        resumeEffect(SKILL_CRITICAL_DECIDE, true);
}

void UIBattleSkillPanel::stepCast() {
    const float time = getFrameTime();
    currentCastingTime += time;
    currentAllTime += time;
    // Even a cast time of 0 needs one frame in which time passes, so a stopped battle can't leave
    // this step.
    if (currentCastingTime <= castTime)
        return SetSkillIconColor(kEnabledSkill);
    setPanelStep(SKILLPANEL_STEP::USING);
    resumeEffect(SKILL_USING, true);
    usingTimeCount = kDimFrames;
    // Removes the overshoot of the last frame: a cast of 1 second that ended at 1.02 continues
    // from 1.
    currentAllTime = castTime;
}

void UIBattleSkillPanel::stepUsing() {
    // Cleared in each frame, so that an old selection can't carry over to the next skill.
    buttonDecidedFlag = false;
    const float time = getFrameTime();
    currentAllTime += time;
    if (panelStep == SKILLPANEL_STEP::USING)
        dimIcon();
    // The cooldown starts only when the animation has finished and the replacement is known,
    // whichever comes first.
    if (!usingAnimationFinishedFlag || !replaceSkill)
        return;
    currentReplaceTime += time;
    if (currentReplaceTime < replaceTime)
        return;
    // Needs to precede the replacement, which already shows the next skill on this panel.
    uiBattle.StartDiscardEffect(x, y);
    requestReplaceSkill();
}

// Fades from enabled to disabled: with 15 of 30 frames left, each colour channel is at 0.65. The
// count stops at 0, so the icon then stays dark.
void UIBattleSkillPanel::dimIcon() {
    usingTimeCount = std::max(usingTimeCount - 1, 0);
    SetSkillIconColor(engine::Lerp(kDisabledSkill, kEnabledSkill,
                                   static_cast<float>(usingTimeCount) / static_cast<float>(kDimFrames)));
}

// Makes a cancelled skill selectable again.
void UIBattleSkillPanel::cancelUsingSkillAnimation() {
    // In the other steps there is no running use to cancel; during COOLDOWN the replacement is
    // already set.
    if (panelStep != SKILLPANEL_STEP::CAST && panelStep != SKILLPANEL_STEP::USING)
        return;
    setPanelStep(SKILLPANEL_STEP::SELECTABLE);
    SuspendUsingEffect();
    buttonDecidedFlag = false;
    currentAllTime = currentCastingTime = 0;
}

void UIBattleSkillPanel::SuspendUsingEffect() { uiEffect[SKILL_USING]->setSuspendImmediately(); }

// Replacing the skill

void UIBattleSkillPanel::setReplaceSkill(const ReplaceSkillData& newReplaceSkill) {
    setPanelStep(SKILLPANEL_STEP::COOLDOWN);
    SuspendUsingEffect();
    replaceSkill = newReplaceSkill;
    currentReplaceTime = 0;
    replaceTime = coolTime;
    // Skips what is left of the cast and effect: with 1 and 2 seconds, the total continues from 3.
    currentAllTime = castTime + effectTime;
    SetSkillIconColor(kEnabledSkill);
}

void UIBattleSkillPanel::requestReplaceSkill() {
    // The callee gets a reference into replaceSkill, so the reset has to wait until it returns.
    uiBattle.battle.OnReplaceSkillPanel(*replaceSkill); // puts the new skill on this panel
    replaceSkill.reset();
    vanishingSkill();
    SetSkillIconColor(kDisabledSkill);
    setPanelStep(SKILLPANEL_STEP::READY);
}

// Replaces the skill and its times but leaves panelStep alone, so callers set the step themselves.
// The skill is stored first, because isUsable and setTimes read it.
void UIBattleSkillPanel::setSkillData(const BattleSkillData& skill) {
    skillData = skill;
    comboSkillData = {};
    indication = ComboIndicationType::NONE;
    currentReadyTime = currentAllTime = replaceTime = currentReplaceTime = 0;
    isUsableFlag = isUsable();
    setTimes();
}

void UIBattleSkillPanel::setTimes() {
    const CharacterParameter& parameter = uiControlPanel.GetParameter();
    readyTime = skillData.GetReadyTime();
    castTime = skillData.GetCastTime(parameter);
    effectTime = skillData.GetEffectTime();
    coolTime = skillData.GetCooldownTime(parameter);
}

void UIBattleSkillPanel::RecalculateSkillTime() {
    isUsableFlag = isUsable();
    // In the other steps, the elapsed times are already being compared with the old durations.
    if (skillData.IsValid() && panelStep == SKILLPANEL_STEP::SELECTABLE)
        setTimes();
}

// Adjusts the times to the skill that was really used, which can be a combo instead of the panel's
// own. castTime stays as it is.
void UIBattleSkillPanel::overwriteSkillTime(const SkillData& skill, const ReplaceSkillData& newTimes) {
    effectTime = skill.GetEffectTime();
    // A valid time in newTimes is used as it is, without the character's bonus. Otherwise 5000
    // with a parameter of -1500 gives 3.5 seconds, and a negative sum counts as 0.
    const std::int32_t milliseconds = newTimes.validUsedSkillCoolDownTimeMs
                                          ? newTimes.usedSkillCoolDownTimeMs
                                          : skill.cooldownMsTime + uiControlPanel.GetParameter().coolDownMsTime;
    coolTime = static_cast<float>(std::max(milliseconds, 0)) / 1000;
}

// A weaponLimit of 0 means that any weapon will do. Without a status for the current character,
// the skill counts as unusable.
bool UIBattleSkillPanel::isUsable() const {
    const FieldContext& context = uiBattle.battle.fieldContext;
    const CharacterStatus* status = context.saveData->GetCharacterStatus(uiBattle.battle.GetCurrentCharacterId());
    if (!status)
        return false;
    const SkillData& skill = *skillData.skillData;
    return (skill.weaponLimit == 0 || status->CanUseWeaponSkill(skill.weaponLimit, *context.masterDatas)) &&
           status->CanUseSkillInJobFamily(skill, *context.masterDatas);
}

void UIBattleSkillPanel::setComboSkillData(const BattleSkillData& skill, const ActionData* matchAction) {
    // Repeating the same combo must not restart its effect.
    if (skill.uniqueId == comboSkillData.uniqueId)
        return;
    // Determined before the old combo is overwritten. Changing from one combo to another restarts
    // the effect, but the partner reacts only to the first.
    const bool isNew = !comboSkillData.IsValid();
    comboSkillData = skill;
    if (!skill.IsValid())
        return uiEffect[CHANGE_COMBO]->setSuspend();
    resumeEffect(CHANGE_COMBO, true);
    const BattleMain& battle = uiBattle.battle;
    // The attacker can be gone by now, hence the check for a null or destroyed character below.
    const std::shared_ptr<Character> partner = matchAction ? battle.GetCharacterById(matchAction->attackerId) : nullptr;
    if (isNew && !Character::IsNullOrDestroy(partner))
        battle.fieldContext.partnerAction->Action(partner->IsFollowingCharacter()
                                                      ? PartnerActionTrigger::BattleReadyComboWithPartner
                                                      : PartnerActionTrigger::BattleReadyCombo);
}

// While the gauge decreases, the skill's passive effects are disabled.
void UIBattleSkillPanel::updateGaugeDecrease() {
    if (!gaugeDecreasingFlag || engine::Time::Get() - gaugeDecreasingStartTime < gaugeDecreasingSettedTime)
        return;
    // Cleared before the recalculation, so that IsGaugeDecreasing already returns false during it.
    gaugeDecreasingFlag = false;
    const MasterDatas& masterDatas = *uiBattle.battle.fieldContext.masterDatas;
    if (skillData.skillData->IsHaveEffectPassiveType(EffectPassiveType::Hand, *masterDatas.masterAbilityEffectData))
        uiBattle.battle.CalculateCharacterStatus(uiBattle.battle.GetCurrentCharacterId());
}

void UIBattleSkillPanel::updatePushedScale() {
    if (pushedScaleTime <= 0)
        return;
    pushedScaleTime = std::max(pushedScaleTime - engine::Time::GetDelta(), 0.f);
    // The scale falls slowly at first: halfway through it is 1.5 - 0.5 * 0.25 = 1.375. When the
    // time reaches 0 it is exactly 1, so no further reset is needed.
    const float way = 1 - pushedScaleTime / kPushedScaleDuration;
    const float scale = kPushedScale - (kPushedScale - 1) * way * way;
    setScale(scale, scale, false);
}

} // namespace game
