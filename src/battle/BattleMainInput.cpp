/*
 * Turns the player's choices in the battle UI into commands for the server and points the camera
 * to match. InitTarget() hands the control panel the `inputBattleButton` that InputUpdate() later
 * reads. InputUpdate() passes a chosen skill, target or skip to SubmitPlayerCommnad(), which asks
 * the palette controller for a combo, moves the camera and writes the command to the send buffer.
 * In the other direction, OnReplaceSkillPanel() puts a newly drawn skill into the hand and
 * advances the discard counter.
 */
#include "battle/ActionData.h"
#include "battle/BattleMain.h"
#include "battle/BattlePaletteController.h"
#include "battle/BattleStatus.h"
#include "battle/BattleTutorialContext.h"
#include "battle/ui/UIBattle.h"
#include "battle/ui/UIBattleControlPanel.h"
#include "camera/CameraBattle.h"
#include "camera/CameraManager.h"
#include "character/input/CharacterInput.h"
#include "character/runtime/Character.h"
#include "character/runtime/CharacterBattleContext.h"
#include "core/const/SoundConstant.h"
#include "core/sound/SoundManager.h"
#include "data/master/MasterDatas.h"
#include "data/master/skill/MasterSkillData.h"
#include "field/FieldContext.h"
#include "net/NetworkCommandBuffer.h"
#include "ui/panel/menu/UIMenuButton.h"
#include "ui/panel/wrap/UIWrapButton.h"

// Player input in a battle.

namespace game {
namespace {

constexpr float kCutinTime = 60; // maximum in seconds; it ends as soon as the action arrives

} // namespace

void BattleMain::InitTarget() {
    uiBattle->uiBattleStartButton->setSuspend();
    uiBattle->uiControlPanel->InitTarget(inputBattleButton);
    uiBattle->CalledChangedScreenSize();
    _characterInput->SetInputType(CharacterInputType::Battle);
    _characterInput->SetEnabled(true); // to rotate the camera
}

void BattleMain::OnReplaceSkillPanel(const ReplaceSkillData& data) {
    paletteController->ReplaceSkill(data);
    // With a hand of 5, the counter goes 4, 5, 1, and the step back to 1 starts the reset effect.
    // The comparison is `>=` so that the counter also starts over if the hand has become smaller
    // than its value.
    if (DiscardNum >= GetHandNum()) {
        DiscardNum = 1;
        uiBattle->StartResetDiscardEffect();
    } else {
        ++DiscardNum;
    }
    uiBattle->SetDiscardNum(DiscardNum);
    if (tutorialContext)
        tutorialContext->DrawSkill(data.addSkillId);
}

void BattleMain::InputUpdate() {
    const InputBattleButton& input = inputBattleButton;
    if (tutorialContext && input.IsCommandButton)
        tutorialContext->SelectSkill(input.CommandId);
    UIMenuButton& skip = *uiBattle->uiSkipButton;
    // A skip is submitted even if both ids are 0, because the push itself is the request. A skill
    // or target chosen at the same time travels in the same command.
    if (skip.getPushedFlag()) {
        // Disabled before the command is sent, so that one pause leads to one skip request.
        // StartAllStop() enables the button again.
        skip.setEnableControl(false);
        SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_OK);
        SubmitPlayerCommnad(input.CommandId, input.CommandCritical, input.TargetId, true);
    } else if (input.CommandId != 0 || input.TargetId != 0) {
        // Either id can be 0 here: a new target without a skill sends command 0, and a skill
        // without a new target sends target 0.
        SubmitPlayerCommnad(input.CommandId, input.CommandCritical, input.TargetId, false);
    }
}

void BattleMain::SubmitPlayerCommnad(std::int32_t commandId, bool critical, std::int32_t targetId, bool comboSkip) {
    std::int32_t comboId = 0;
    if (commandId != 0) {
        // The combo is worked out again at this moment, because the mark on the panel dates from
        // the last check and the matching action may have ended since. The result is 0 if there is
        // no combo now.
        comboId = paletteController->GetUIPaletteComboSkill(GetCurrentCharacterId(), commandId);
        const SkillData* skill = fieldContext.masterDatas->masterSkillData->GetById(commandId);
        if (skill && !skill->IsAutoRepeat())
            StartCutin(skill->selectType);
        // Uses the target selected on the panel instead of `targetId`, which is 0 when the player
        // picks just a skill. If there is a new target too, the block below runs later and sets
        // the camera again.
        const CharacterPtr target = GetCharacterById(uiBattle->uiControlPanel->getSelectedTargetId());
        if (!Character::IsNullOrDestroy(target) && CameraManager::IsBattleCamera())
            CameraManager::SetBattleCameraTarget(currentCharacter, target);
    }
    if (targetId != 0) {
        const CharacterPtr target = GetCharacterById(targetId);
        if (!Character::IsNullOrDestroy(target)) {
            CameraManager::SetBattleCameraTarget(currentCharacter, target);
            uiBattle->uiControlPanel->OnTargetElementChange(target->battleContext->battleStatus->elementalType);
        }
        SoundManager::PlaySE(SoundConstant::SE_BTL_TARGET);
    }
    // A skip without a combo sends the id of the pausing skill in the combo field, so that the
    // message says which skill to skip. A combo found above takes precedence.
    if (comboId == 0 && comboSkip)
        comboId = allStopSkillId;
    fieldContext.sendBuffer->SendBattleSelect(GetCurrentCharacterId(), commandId, targetId, 0, comboId, critical,
                                              comboSkip, *fieldContext.gameConfigData);
}

// Points the camera from the player's character at the possible targets of the skill, or at the character itself.
void BattleMain::StartCutin(SelectType selectType) const {
    CameraBattle& camera = CameraManager::GetCameraBattle();
    const std::int32_t targetId = uiBattle->uiControlPanel->getSelectedTargetId();
    // `sum` and `count` yield the centre of the matching characters: two enemies at x = 2 and x =
    // 6 give 8 / 2 = 4. The division below is reached with a count above 0.
    engine::Vector3 sum;
    std::int32_t count = 0;
    for (const CharacterPtr& character : battleCharacters) {
        if (Character::IsNullOrDestroy(character))
            continue;
        // The last case compares with Overall, so any type not named in this chain matches nobody
        // and leaves `count` at 0.
        const bool isMeant = selectType == SelectType::EnemySingle     ? character->NetworkId() == targetId
                             : selectType == SelectType::EnemyOverall  ? character->IsEnemy()
                             : selectType == SelectType::FriendPartner ? character->IsPartner()
                             : selectType == SelectType::FriendOverall ? character->IsUser()
                                                                       : selectType == SelectType::Overall;
        if (isMeant) {
            sum += character->GetPosition();
            ++count;
        }
    }
    // If a skill for a whole group finds a single character, the average is just that character's
    // position, which can be the very point the camera looks from. Such a skill is therefore shown
    // like one on the character itself.
    const bool isForAll = selectType == SelectType::FriendOverall || selectType == SelectType::Overall;
    if (selectType == SelectType::FriendMy || (isForAll && count == 1))
        camera.StartCutinForFixedBust(currentCharacter, kCutinTime);
    else if (count > 0)
        camera.StartCutinForFixed(currentCharacter->GetPosition(), sum / static_cast<float>(count), kCutinTime);
    else
        camera.StopCutin();
}

} // namespace game
