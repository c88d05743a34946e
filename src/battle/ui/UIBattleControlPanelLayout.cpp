/*
 * Creates the children of the control panel, places them, and switches the buttons beside the
 * skills. All children are placed by setPosition from the panel's lower left corner, minus two
 * offsets: slideIn, which updateNormal reduces to 0 after beginLayout, and animationSlide, which
 * follows the MOVE animation. The escape button and the auto battle button share one place:
 * showEscapeIcon shows the former, and showFightButtons replaces it when the fight starts or an
 * escape is cancelled.
 */
#include "battle/BattleMain.h"
#include "battle/ui/BattleScreenParts.h"
#include "battle/ui/LegacyUIBattleCameraIcon.h"
#include "battle/ui/UIBattle.h"
#include "battle/ui/UIBattleControlPanel.h"
#include "battle/ui/UIBattleElementCompass.h"
#include "battle/ui/UIBattleEscapePanel.h"
#include "battle/ui/UIBattleSkillExplanationArea.h"
#include "battle/ui/UIBattleSkillPanel.h"
#include "camera/CameraBattle.h"
#include "camera/CameraManager.h"
#include "core/const/ConfigTypes.h"
#include "core/const/SoundConstant.h"
#include "core/const/msgno/FieldMsgNo.h"
#include "core/sound/SoundManager.h"
#include "data/player/SaveData.h"
#include "data/text/FieldMessageResource.h"
#include "engine/app/Time.h"
#include "field/FieldContext.h"
#include "platform/math/MathHelper.h"
#include "ui/chat/UILogWindowController.h"
#include "ui/panel/HiddenChild.h"
#include "ui/panel/UIGlobal.h"
#include "ui/panel/menu/UIMenuButton.h"
#include "ui/panel/wrap/UIWrapImage.h"
#include "ui/widgets/LegacyUIUtil.h"

#include <algorithm>

// Layout of the control panel, and the buttons beside the skills.
namespace game {
namespace {

constexpr std::int32_t kSlideIn = 320;
constexpr float kSlideInTime = 0.3f; // seconds
constexpr SheetPart kAutoBattle{.x = 0, .y = 104, .width = 104, .height = 104, .sheet = UIResource::COMMON_LOCALIZE_2};
constexpr SheetPart kAutoBattleOn{
    .x = 104, .y = 104, .width = 104, .height = 104, .sheet = UIResource::COMMON_LOCALIZE_2};

std::int32_t ScaleWhole(std::int32_t length, float scale) {
    // The cast drops the fraction, so 101 scaled by 0.5 is 50.
    return static_cast<std::int32_t>(static_cast<float>(length) * scale);
}

} // namespace

void UIBattleControlPanel::createObjects() {
    uiImageCommandBack =
        addOptionalUIAndInstantiate(BattleScreenParts::CreateImage(*uiCanvas, {152, 0, 272, 160}, 544, 320));
    uiImageCommandTitle = addOptionalUIAndInstantiate(BattleScreenParts::CreateImage(
        *uiCanvas, {.x = 312, .y = 0, .width = 128, .height = 88, .sheet = UIResource::COMMON_LOCALIZE_2}));
    // setPosition and the per-frame code use these pointers without a check, so the children must
    // be created before either runs.
    for (auto& panel : uiSkillPanel)
        panel = AddHidden(*this, std::make_shared<UIBattleSkillPanel>(*uiCanvas, uiBattle, *this));
    uiElementCompass = addUI<UIBattleElementCompass>();
    uiExplanationArea = AddHidden(*this, std::make_shared<UIBattleSkillExplanationArea>(*uiCanvas));
    uiEscapePanel = AddHidden(*this, std::make_shared<UIBattleEscapePanel>(*uiCanvas));

    uiAutoBattleEnabledButton = std::make_shared<UIMenuButton>(*uiCanvas);
    uiAutoBattleEnabledButton->setButtonType(UIMenuButton::BUTTON_TYPE::IMAGE_ONLY);
    uiAutoBattleEnabledButton->getBackImage().setImage(UIResource::getResource(kAutoBattle.sheet));
    BattleScreenParts::SetPart(uiAutoBattleEnabledButton->getBackImage(), kAutoBattle);
    uiAutoBattleEnabledButton->setSize(kAutoBattle.width, kAutoBattle.height);
    AddHidden(*this, uiAutoBattleEnabledButton);
    // A separate image at the same position as the button, so its alpha can blink without
    // affecting the button below.
    uiAutoBattleBlinkImage = AddHidden(*this, BattleScreenParts::CreateImage(*uiCanvas, kAutoBattleOn));
}

// Layout

void UIBattleControlPanel::setDefaultPosition() {
    // A position is the centre of the panel, hence half its size: 256 from the left edge and 168
    // from the bottom edge.
    setPosition(UIGlobal::uiScreen->getLeftX() + PANEL_WIDTH / 2, UIGlobal::uiScreen->getBottomY() - PANEL_HEIGHT / 2);
}

void UIBattleControlPanel::setPosition(std::int32_t newX, std::int32_t newY) {
    UIBase::setPosition(newX, newY);
    // Only the children are shifted. The panel's own position stays at its final value, so the
    // offsets don't accumulate over repeated calls.
    const std::int32_t left = getLeftX() - slideIn - animationSlide, bottom = getBottomY();
    // The background extends to the edges of the screen.
    const float scale =
        std::max((uiCanvas->getCoords().getLeftX() + 544) / 544, (uiCanvas->getCoords().getBottomY() + 320) / 320);
    // The image grows around its centre, so the growth is doubled to gain the full amount on the
    // outer sides. With a scale of 1.25, 544 becomes 680, and the width is 2 * 680 - 544 = 816,
    // which is 136 more on each side.
    uiImageCommandBack->setSize(2 * ScaleWhole(544, scale) - 544, 2 * ScaleWhole(320, scale) - 320);
    uiImageCommandBack->setPosition(left + 272, bottom - 88);
    uiImageCommandTitle->setPosition(left + 74, bottom - 119);
    // The panels descend to the right: their offsets from the lower left corner are (64, -216),
    // (168, -152) and (272, -88).
    for (std::int32_t i = 0; i < SKILLPANEL_MAX; ++i)
        uiSkillPanel[static_cast<std::size_t>(i)]->setPosition(left + 64 + 104 * i, bottom - 216 + 64 * i);
    uiEscapePanel->setPosition(getLeftX() + 452, bottom - 52); // doesn't slide in
    uiAutoBattleEnabledButton->setPosition(left + 452, bottom - 52);
    uiAutoBattleBlinkImage->setPosition(left + 452, bottom - 52);
    uiElementCompass->setPosition(left + 52, bottom - 56);
}

void UIBattleControlPanel::updateNormal() {
    slideInTime += engine::Time::GetDelta();
    // Limited to 1, so slideIn stays 0 after the slide-in has ended.
    const float way = std::min(slideInTime / kSlideInTime, 1.f);
    // The square makes the movement start slowly and speed up: after 0.15 seconds way is 0.5, and
    // 320 * 0.75 = 240 remain. The children move with the next call of setPosition.
    slideIn = ScaleWhole(kSlideIn, 1 - way * way);
    // The fraction restarts whenever the passed time reaches a whole number. The compass gets the
    // same value, so both blink in step.
    const float blink = LegacyUIUtil::BlinkAnim(MathHelper::Frac(uiAutoBattleBlinkImage->getPassedTime()));
    uiAutoBattleBlinkImage->setAlphaColor(blink);
    uiElementCompass->SetBlink(blink);
}

void UIBattleControlPanel::updateAnimationEffect(OPEN_CLOSE_ANIMATION type, std::int32_t animationCount) {
    if (type != MOVE)
        return UIBase::updateAnimationEffect(type, animationCount);
    // animationCount is a percentage: 0 gives 512, 50 gives 256 and 100 gives 0. The
    // multiplication must come first, because (100 - 50) / 100 is 0 in integers.
    animationSlide = PANEL_WIDTH * (100 - animationCount) / 100;
    // The position is unchanged; the call applies the new offset to the children.
    setPosition(x, y);
}

// Start and end of a battle

void UIBattleControlPanel::beginLayout() {
    // Must be set before setDefaultPosition, or the children would appear at their final places
    // before sliding in.
    slideIn = kSlideIn;
    slideInTime = 0;
    // No camera mode has this value, so the next updateBattleCameraButton sets the button's text.
    battleCameraMode = -1;
    uiAutoBattleEnabledButton->setEnableControl(true);
    setDefaultPosition();
}

void UIBattleControlPanel::showEscapeIcon() {
    uiEscapePanel->setEnableEscapeMode(!uiBattle.battle.IsEscapeDisabled());
    uiEscapePanel->resume();
    // The two buttons overlap, so one must be hidden. This also disables the key for auto battle.
    uiAutoBattleEnabledButton->setSuspend();
    uiAutoBattleBlinkImage->setSuspend();
}

// Replaces the escape button by the auto battle button.
void UIBattleControlPanel::showFightButtons() {
    uiEscapePanel->startCloseAnimation();
    uiAutoBattleEnabledButton->resume();
    uiAutoBattleBlinkImage->resumeOrSuspend(autoBattleEnabled);
    uiBattle.LoadDiscardRes();
}

void UIBattleControlPanel::beginBattle() {
    // While escaping, the escape button stays. If the escape is prevented, cancelEscape calls
    // showFightButtons later.
    if (escapeReservedFlag)
        uiEscapePanel->FlashEffect();
    else
        showFightButtons();
    for (const auto& panel : uiSkillPanel)
        if (panel->getSkillData().IsValid())
            panel->setPanelStep(UIBattleSkillPanel::SKILLPANEL_STEP::SELECTABLE);
}

void UIBattleControlPanel::OnTargetElementChange(ElementalType element) {
    targetElemental = element;
    uiElementCompass->SetTarget(element);
}

// Shows the camera button while the chat log is minimised, and changes the camera mode when the button is clicked.
void UIBattleControlPanel::updateBattleCameraButton() {
    using Mode = CameraBattle::CameraMode;
    const FieldContext& context = uiBattle.battle.fieldContext;
    LegacyUIBattleCameraIcon& button = *uiBattle.uiBattleCameraButton;
    button.SetActive(context.uiLogWindowController->getChatStatus() == ChangingChatStatus::Minimum);
    CameraBattle& camera = CameraManager::GetCameraBattle();
    if (button.GetPushedFlag()) {
        SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_OK);
        camera.ChangeBattleCameraMode();
        // Read again after the change, so that the new mode is saved in the configuration.
        const Mode mode = camera.GetBattleCameraMode();
        context.saveData->configData.SetBattleCameraType(mode == Mode::Free    ? BattleCameraType::Camera2
                                                         : mode == Mode::Fixed ? BattleCameraType::Fixed
                                                                               : BattleCameraType::Camera1);
    }
    // Compared in every frame, not just after a click, so the text also follows changes of the
    // mode made elsewhere.
    const std::int32_t mode = static_cast<std::int32_t>(camera.GetBattleCameraMode());
    if (mode == std::exchange(battleCameraMode, mode))
        return;
    constexpr std::int32_t names[] = {FieldMsgNo::FIELD_MSG_BATTLE_CAMERA_NORMAL,
                                      FieldMsgNo::FIELD_MSG_BATTLE_CAMERA_FREE,
                                      FieldMsgNo::FIELD_MSG_BATTLE_CAMERA_FIXED};
    // The mode is used as an index, so the names must be in the order of CameraMode's values, with
    // one for each.
    button.SetText(context.messageResource->fieldMessage.GetMessage(names[mode]));
}

} // namespace game
