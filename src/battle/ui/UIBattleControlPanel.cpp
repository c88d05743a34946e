/*
 * Turns the player's input during a battle into commands. calledEveryFrame drives it: it records
 * an escape, follows the target, and advances a state machine that reaches ALL_END once a command
 * is decided. startSelecting begins the next round, and getSelectedSkill hands over the result.
 * The first round accepts only a target or escape; later rounds wait until the lock is released
 * and new skills have come before a skill can be chosen. The target is kept as a network ID, while
 * enemies, their status displays and uiTargetPanelLock share one index per slot.
 */
#include "battle/ui/UIBattleControlPanel.h"

#include "battle/BattleMain.h"
#include "battle/ui/LegacyUIBattleTargetChangeIcon.h"
#include "battle/ui/UIBattle.h"
#include "battle/ui/UIBattleElementCompass.h"
#include "battle/ui/UIBattleEscapePanel.h"
#include "battle/ui/UIBattleSkillExplanationArea.h"
#include "battle/ui/UIBattleSkillPanel.h"
#include "battle/ui/UIBattleStatusOnHead.h"
#include "camera/CameraBattle.h"
#include "camera/CameraManager.h"
#include "character/runtime/Character.h"
#include "core/const/BattleTypes.h"
#include "core/const/SoundConstant.h"
#include "core/sound/SoundManager.h"
#include "data/master/skill/SkillData.h"
#include "data/player/KeyConfig.h"
#include "data/player/SaveData.h"
#include "data/player/status/AutoBattleData.h"
#include "data/player/status/CharacterStatus.h"
#include "engine/app/Random.h"
#include "engine/app/Time.h"
#include "field/FieldContext.h"
#include "ui/panel/menu/UIMenuButton.h"
#include "ui/panel/wrap/UIWrapButton.h"
#include "ui/panel/wrap/UIWrapImage.h"

#include <algorithm>
#include <cmath>
#include <numbers>

namespace game {

UIBattleControlPanel::UIBattleControlPanel(UICanvas& canvas, UIBattle& newUIBattle)
    : UIBase(canvas), uiBattle(newUIBattle) {
    setSize(PANEL_WIDTH, PANEL_HEIGHT);
    setOpenCloseAnimation(MOVE);
}

UIBattleControlPanel::~UIBattleControlPanel() = default;

void UIBattleControlPanel::eachBattleInit(const AutoBattleData& autoBattleData) {
    // The state machine stays in this step until startSelecting is called.
    step = STEP::STARTING_BATTLE;
    firstSelectingFlag = true;
    escapeReservedFlag = escapePushedFlag = false;
    waitingSkillChangeFlag = needBackCameraDirectionFlag = false;
    criticalParam = 0;
    criticalSuccessfulFlag = false;
    enemies = {};
    selectedTargetId = 0;
    // In PvP only slot 0 can be selected; otherwise all three can.
    uiTargetPanelLock = {true, !uiBattle.battle.IsPvPBattle(), !uiBattle.battle.IsPvPBattle()};
    autoBattleEnabled = !uiBattle.battle.tutorialContext && // the player must choose in a tutorial
                        (uiBattle.battle.fieldContext.saveData->autoBattleEnabled || autoBattleData.IsRun());
    eachBattleInitSkillPanel();
    uiExplanationArea->setSuspendImmediately();
    OnTargetElementChange(ElementalType::None);
    beginLayout();
}

void UIBattleControlPanel::calledEveryFrame(InputBattleButton& input) {
    // The order matters: an escape recorded here is seen by updateStep in the same frame, so it
    // can end the target selection without a target.
    const BattleMain& battle = uiBattle.battle;
    updateExplanation();
    if (battle.IsUIBattleControlEnabled() && uiEscapePanel->getPushedFlag(battle.IsKeyControlEnabled()))
        setForceEscapeFlag();
    showTargetPanels();
    // In the first round the target is picked by the step SELECTING_TARGET_BUTTON_PUSH instead,
    // because that choice starts the battle.
    if (!firstSelectingFlag)
        updateTarget(input);
    updateStep(input);
    checkEnemyAlive();
    constexpr KeyActionType keys[] = {KeyActionType::BattleSkill1, KeyActionType::BattleSkill2,
                                      KeyActionType::BattleSkill3};
    for (std::size_t i = 0; i < uiSkillPanel.size(); ++i)
        if (uiSkillPanel[i]->getMode() == NORMAL)
            uiSkillPanel[i]->calledEveryFrame(keys[i]);
    updateCritical();
    if (!firstSelectingFlag) {
        updateAutoBattleButton();
        updateBattleCameraButton();
    }
}

void UIBattleControlPanel::updateExplanation() {
    const auto held = std::ranges::find_if(uiSkillPanel, [](const auto& panel) { return panel->getPushingFlag(); });
    // A held panel can be waiting for its next skill; then there is nothing to explain and the
    // area is hidden, as when no panel is held.
    if (held == uiSkillPanel.end() || !usableSkillList[static_cast<std::size_t>(held - uiSkillPanel.begin())].IsValid())
        return uiExplanationArea->setSuspendImmediately();
    uiExplanationArea->setSkill((*held)->getShowingSkill());
    uiExplanationArea->resume();
    uiExplanationArea->setPosition((*held)->getX() + 128, (*held)->getY() - 128);
}

const CharacterParameter& UIBattleControlPanel::GetParameter() const {
    // Stands in when the save data has no status for the current character, so callers get a valid
    // reference in either case.
    static const CharacterParameter none;
    const BattleMain& battle = uiBattle.battle;
    const CharacterStatus* status = battle.fieldContext.saveData->GetCharacterStatus(battle.GetCurrentCharacterId());
    return status ? status->parameter : none;
}

// Selection

void UIBattleControlPanel::startSelecting() {
    // Only the previous decision is cleared. The escape flags are left alone, so an escape chosen
    // between two rounds is still returned by getSelectedSkill.
    commandDecidedFlag = false;
    selectedSkillPanelIndex = -1;
    selectedSkill = {};
    step = STEP::WAITING_ALLLOCK;
}

BattleSkillData UIBattleControlPanel::getSelectedSkill() {
    // The exchange clears the reservation, so a second call returns selectedSkill again. Read the
    // result once per decision and keep it.
    return std::exchange(escapeReservedFlag, false) ? uiEscapePanel->getSkill() : selectedSkill;
}

// Does nothing before the first command was sent, because the server can't have prevented the escape yet.
void UIBattleControlPanel::cancelEscape() {
    if (firstSelectingFlag || !std::exchange(escapePushedFlag, false))
        return;
    // The reservation can still be pending if getSelectedSkill wasn't called since; without this
    // reset the cancelled escape would be returned later.
    escapeReservedFlag = false;
    showFightButtons();
    uiBattle.battle.InitTarget();
}

void UIBattleControlPanel::updateStep(InputBattleButton& input) {
    // Performs at most one transition per call, so passing through several steps takes as many
    // frames.
    switch (step) {
        case STEP::STARTING_BATTLE:
            // Runs in each frame before the first selection, so that clicks made during the start
            // of the battle don't count later.
            for (const auto& panel : uiSkillPanel)
                panel->clearDecidedFlag();
            return;
        case STEP::WAITING_ALLLOCK:
            // Nothing has been played before the first round, so it skips the waits for the lock
            // and for new skills.
            step = firstSelectingFlag ? STEP::SELECTING_SKILL : STEP::WAITING_ALLLOCK_RELEASE;
            return;
        case STEP::WAITING_ALLLOCK_RELEASE:
            if (!skillPanelAllLock)
                step = STEP::WAITING_SKILL_DRAWING;
            return;
        case STEP::WAITING_SKILL_DRAWING:
            // Set by decideSkill and cleared by newSkillsCame. Without this wait, the player could
            // click a panel whose used skill hasn't been replaced yet.
            if (waitingSkillChangeFlag)
                return;
            setSkillPanelShortLockAll(false);
            step = STEP::SELECTING_SKILL;
            return;
        case STEP::SELECTING_SKILL:
            selectSkill();
            return;
        case STEP::SELECTING_TARGET_BUTTON_PUSH: {
            const std::int32_t place = checkPushedTargetButton();
            if (place != -1)
                changeTarget(input, place);
            // An escape needs no target, so it ends this step even if no enemy was pushed.
            if (place != -1 || escapeReservedFlag)
                step = STEP::WAITING_DECIDE_EFFECT;
            return;
        }
        case STEP::WAITING_DECIDE_EFFECT:
            if (firstSelectingFlag)
                beginBattle();
            else
                setSkillPanelShortLockAll(true);
            // From here getSelectingFlag returns false and isAllEnd returns true. Both hold until
            // startSelecting opens the next round.
            commandDecidedFlag = true;
            step = STEP::ALL_END;
            return;
        case STEP::ALL_END:
            return;
    }
}

void UIBattleControlPanel::selectSkill() {
    setSkillPanelInformationDisplay(true);
    if (std::ranges::all_of(uiSkillPanel, [](const auto& panel) { return panel->getEnablePushFlag(); }))
        resumeAllSkill();
    if (escapePushedFlag || !uiBattle.battle.IsUIBattleControlEnabled())
        return;
    if (firstSelectingFlag) {
        step = STEP::SELECTING_TARGET_BUTTON_PUSH;
        return;
    }
    // A click takes precedence; auto battle is asked only in frames without a valid one.
    std::int32_t index = takeClickedIndex();
    if (index == -1 && autoBattleEnabled && !skillPanelStunLock)
        index = selectSkillByAutoBattle();
    if (index != -1)
        decideSkill(index);
}

std::int32_t UIBattleControlPanel::GetSkillPanelClickButtonIndex() const {
    const auto clicked = std::ranges::find_if(uiSkillPanel, [](const auto& panel) { return panel->getPushedFlag(); });
    return clicked == uiSkillPanel.end() ? -1 : static_cast<std::int32_t>(clicked - uiSkillPanel.begin());
}

// Returns the index of the clicked skill panel, or -1. Discards a click on a panel whose skill is no longer valid.
std::int32_t UIBattleControlPanel::takeClickedIndex() {
    const std::int32_t index = GetSkillPanelClickButtonIndex();
    if (index == -1 || usableSkillList[static_cast<std::size_t>(index)].IsValid())
        return index;
    uiSkillPanel[static_cast<std::size_t>(index)]->clearDecidedFlag();
    return -1;
}

// Auto battle is slower than a player: it selects skills in only 2 of 100 frames.
std::int32_t UIBattleControlPanel::selectSkillByAutoBattle() const {
    // The upper bound of Range has to be exclusive, as its use as an index below shows. So 0 and 1
    // of the values 0 to 99 pass.
    if (engine::Random::Range(0, 100) >= 2)
        return -1;
    // Collects the panels that could be used right now, so that the random choice below is uniform
    // among them and can't hit an empty or suspended panel.
    std::vector<std::int32_t> ready;
    for (std::size_t i = 0; i < uiSkillPanel.size(); ++i)
        if (uiSkillPanel[i]->getPanelStep() == UIBattleSkillPanel::SKILLPANEL_STEP::SELECTABLE &&
            !uiSkillPanel[i]->getSuspendFlag() && usableSkillList[i].IsValid())
            ready.push_back(static_cast<std::int32_t>(i));
    if (ready.empty())
        return -1;
    return ready[static_cast<std::size_t>(engine::Random::Range(0, static_cast<std::int32_t>(ready.size())))];
}

void UIBattleControlPanel::decideSkill(std::int32_t index) {
    // The index must belong to a panel with a valid skill, because skillData is dereferenced
    // below. Both sources of the index in selectSkill check this.
    selectedSkillPanelIndex = index;
    selectedSkill = usableSkillList[static_cast<std::size_t>(index)];
    // criticalParam oscillates between 1 and -1. A hit is critical in the upper fifth, and the character's parameters
    // extend that range.
    criticalSuccessfulFlag =
        criticalParam + 1 >= 2 * static_cast<float>(8000 - GetParameter().criticalCheckMsTime) / 10000;
    // Makes the next round wait in WAITING_SKILL_DRAWING until newSkillsCame is called.
    waitingSkillChangeFlag = true;
    SoundManager::PlaySE(SoundConstant::SE_BTL_SKILL_SELECT);
    uiSkillPanel[static_cast<std::size_t>(index)]->changeStepUsing(criticalSuccessfulFlag);
    uiElementCompass->ShowUsed(selectedSkill.skillData->elementalType);
    setAllLock(true);
    step = STEP::WAITING_DECIDE_EFFECT;
}

// Updates criticalParam, which oscillates at the weapon's interval.
void UIBattleControlPanel::updateCritical() {
    if (uiBattle.battle.IsCriticalDisabled())
        return;
    const float now = engine::Time::Get(), passed = now - lastShineStartTime;
    // With an interval of 2 seconds, this gives 1 at the start, 0 after 0.5 seconds, -1 after 1
    // second, and 1 again after 2. The condition prevents a division by zero.
    criticalParam = noteIntervalTime > 0 ? std::cos(2 * std::numbers::pi_v<float> * passed / noteIntervalTime) : 0.f;
    if (passed <= noteIntervalTime)
        return;
    // The new interval starts at this frame, not at the exact end of the last one, so each
    // interval is longer by up to a frame.
    lastShineStartTime = now;
    // The frame rarely falls exactly on the peak, so the value is set to 1 if a damage skill could
    // be used at this moment.
    if (std::ranges::any_of(uiSkillPanel, [](const std::shared_ptr<UIBattleSkillPanel>& panel) {
            return panel->getMode() == NORMAL && panel->getShowingSkill().skillData->IsDamageEffect() &&
                   panel->getPanelStep() == UIBattleSkillPanel::SKILLPANEL_STEP::SELECTABLE;
        }))
        criticalParam = 1;
}

void UIBattleControlPanel::updateAutoBattleButton() {
    // The key counts only while the button is shown and enabled, so it has no effect while
    // showEscapeIcon has suspended the button.
    const bool isPressed =
        uiAutoBattleEnabledButton->getPushedFlag() ||
        (!uiAutoBattleEnabledButton->getSuspendFlag() && uiAutoBattleEnabledButton->getEnableControl() &&
         uiBattle.battle.IsKeyControlEnabled() && KeyConfig::ActionDown(KeyActionType::BattleEscapeAndAuto));
    if (!isPressed)
        return;
    autoBattleEnabled = !autoBattleEnabled;
    // Stored in the save data too, from where eachBattleInit takes the setting for the next
    // battle.
    uiBattle.battle.fieldContext.saveData->autoBattleEnabled = autoBattleEnabled;
    uiAutoBattleBlinkImage->resumeOrSuspend(autoBattleEnabled);
}

// Targets

void UIBattleControlPanel::addEnemy(const std::shared_ptr<Character>& enemy) {
    // The slot of a destroyed enemy counts as free, even if its pointer hasn't been reset yet.
    const auto free = std::ranges::find_if(enemies, &Character::IsNullOrDestroy);
    if (free != enemies.end())
        *free = enemy;
}

bool UIBattleControlPanel::isBlankEnemy() const { return std::ranges::any_of(enemies, &Character::IsNullOrDestroy); }

void UIBattleControlPanel::checkEnemyAlive() {
    // Releases the references to destroyed characters. The other enemies aren't moved up, because
    // each index is also that of a status display and a lock.
    for (auto& enemy : enemies)
        if (Character::IsNullOrDestroy(enemy))
            enemy.reset();
}

std::int32_t UIBattleControlPanel::findFirstEnemy() const {
    const auto first = std::ranges::find_if_not(enemies, &Character::IsNullOrDestroy);
    return first == enemies.end() ? -1 : static_cast<std::int32_t>(first - enemies.begin());
}

std::int32_t UIBattleControlPanel::getSelectedTargetIndex() const {
    // Searches by network ID, so a new enemy that has taken the slot of the old target isn't
    // mistaken for it.
    const auto selected = std::ranges::find_if(enemies, [this](const std::shared_ptr<Character>& enemy) {
        return !Character::IsNullOrDestroy(enemy) && enemy->NetworkId() == selectedTargetId;
    });
    return selected == enemies.end() ? -1 : static_cast<std::int32_t>(selected - enemies.begin());
}

std::int32_t UIBattleControlPanel::getSelectedTargetId() const {
    // selectedTargetId keeps its value after the enemy is gone, so it is returned only while a
    // living enemy has it.
    return getSelectedTargetIndex() == -1 ? 0 : selectedTargetId;
}

void UIBattleControlPanel::InitTarget(InputBattleButton& input) {
    const std::int32_t first = findFirstEnemy();
    if (first != -1)
        changeTarget(input, first);
    if (first != -1 || escapeReservedFlag)
        step = STEP::WAITING_DECIDE_EFFECT;
}

void UIBattleControlPanel::changeTarget(InputBattleButton& input, std::int32_t place) {
    // A place of -1 deselects, which is sent as ID 0.
    const auto enemy = place == -1 ? nullptr : enemies[static_cast<std::size_t>(place)];
    const std::int32_t id = Character::IsNullOrDestroy(enemy) ? 0 : enemy->NetworkId();
    // Sends changes only. Without enemies, updateTarget passes -1 in every frame, but 0 is sent
    // just once.
    if (std::exchange(selectedTargetId, id) != id)
        input.SetTarget(id);
}

void UIBattleControlPanel::showTargetPanels() {
    for (std::size_t place = 0; place < enemies.size(); ++place) {
        // Relies on uiEnemyStatusOnHead having an entry for each enemy slot, in the same order.
        UIBattleStatusOnHead& status = *uiBattle.uiEnemyStatusOnHead[place];
        if (Character::IsNullOrDestroy(enemies[place]))
            status.setSuspend();
        else
            status.setEnablePush(uiTargetPanelLock[place]);
    }
}

void UIBattleControlPanel::updateTarget(InputBattleButton& input) {
    const std::int32_t pushed = checkPushedTargetButton();
    if (pushed != -1) {
        // The sound is played here only when the pushed enemy is already the target.
        if (pushed == getSelectedTargetIndex())
            SoundManager::PlaySE(SoundConstant::SE_BTL_TARGET);
        changeTarget(input, pushed);
    } else if (getSelectedTargetIndex() == -1) {
        // The target has died or was never set, so the first remaining enemy replaces it; with
        // none left, this is -1 and deselects.
        changeTarget(input, findFirstEnemy());
    }
}

std::int32_t UIBattleControlPanel::checkPushedTargetButton() {
    // Comes before the checks, so the player can still look at enemies while escaping or while the
    // controls are disabled.
    lookAtPushedTarget();
    if (escapePushedFlag || !uiBattle.battle.IsUIBattleControlEnabled())
        return -1;
    const std::int32_t place = findPushedTarget();
    if (place != -1 && !uiBattle.uiBattleStartButton->getSuspendedFlagWithOutClosing()) {
        uiBattle.battle.InitTarget();
        setSkillPanelShortLockAll(false);
    }
    return place;
}

// Returns the index of the touched enemy, or of the next or previous one if its key or button was pressed.
std::int32_t UIBattleControlPanel::findPushedTarget() const {
    const auto& statuses = uiBattle.uiEnemyStatusOnHead;
    const auto touched = std::ranges::find_if(statuses, [](const auto& status) { return status->getPushedFlag(); });
    // A touch on an enemy wins over the button and the keys. It is returned without a look at
    // uiTargetPanelLock, which showTargetPanels passes to the status displays.
    if (touched != statuses.end())
        return static_cast<std::int32_t>(touched - statuses.begin());

    const LegacyUIBattleTargetChangeIcon& button = *uiBattle.uiBattleTargetChangeButton;
    std::int32_t direction = button.GetPushedFlag() ? 1 : 0;
    if (direction == 0 && button.IsActive() && button.GetEnableControl() && uiBattle.battle.IsKeyControlEnabled())
        direction = KeyConfig::ActionDownAxisInt(KeyActionType::BattlePrevTarget, KeyActionType::BattleNextTarget);
    if (direction == 0)
        return -1;
    const std::int32_t from = getSelectedTargetIndex();
    // Without a target the search must go forward: from -1 it visits 0, 1 and 2, whereas going
    // backward would end at (-1 - 3 + 3) % 3 = -1, an invalid index.
    if (from == -1)
        direction = 1;
    for (std::int32_t way = 1; way <= TARGETPANEL_MAX; ++way) {
        // Adding TARGETPANEL_MAX keeps the sum from going negative. From 0 backward, the places
        // are 2, 1 and 0; from 2 forward, they are 0, 1 and 2. The last is the current target
        // itself, which is returned if no other can be selected.
        const std::int32_t place = (from + way * direction + TARGETPANEL_MAX) % TARGETPANEL_MAX;
        if (uiTargetPanelLock[static_cast<std::size_t>(place)] &&
            !statuses[static_cast<std::size_t>(place)]->getSuspendFlag())
            return place;
    }
    return -1;
}

void UIBattleControlPanel::lookAtPushedTarget() {
    const auto lookAt = [this](std::int32_t place) {
        const std::shared_ptr<Character>& enemy = enemies[static_cast<std::size_t>(place)];
        if (!Character::IsNullOrDestroy(enemy))
            CameraManager::GetCameraBattle().SetCharacter(uiBattle.battle.GetCurrentCharacter(), enemy);
    };
    const auto& statuses = uiBattle.uiEnemyStatusOnHead;
    const auto held = std::ranges::find_if(statuses, [](const auto& status) { return status->getLongPushingFlag(); });
    if (held != statuses.end()) {
        // Remembers that the camera was turned away, so that it is turned back once, in a later
        // frame without a held enemy.
        needBackCameraDirectionFlag = true;
        lookAt(static_cast<std::int32_t>(held - statuses.begin()));
    } else if (const std::int32_t selected = getSelectedTargetIndex();
               selected != -1 && std::exchange(needBackCameraDirectionFlag, false)) {
        lookAt(selected);
    }
}

} // namespace game
