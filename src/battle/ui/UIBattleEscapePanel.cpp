/*
 * Presents a single image button and reports a press of it or of its shortcut key.
 * setEnableEscapeMode picks both the face and whether the button reacts, while FlashEffect changes
 * the face alone. These methods use the button without a check, so createObjects has to run before
 * them.
 */
#include "battle/ui/UIBattleEscapePanel.h"

#include "battle/ui/BattleScreenParts.h"
#include "data/player/KeyConfig.h"
#include "ui/panel/menu/UIMenuButton.h"
#include "ui/panel/wrap/UIWrapImage.h"

namespace game {
namespace {

constexpr std::int32_t kButtonSize = 104;

// The sprites are adjacent: enabled, disabled, selected.
constexpr SheetPart GetEscapeFace(std::int32_t face) {
    // Face 2, for example, starts at x = 208.
    return {.x = kButtonSize * face,
            .y = 0,
            .width = kButtonSize,
            .height = kButtonSize,
            .sheet = UIResource::COMMON_LOCALIZE_2};
}

} // namespace

UIBattleEscapePanel::UIBattleEscapePanel(UICanvas& canvas) : UIBase(canvas) { setOpenCloseAnimation(FADE); }

void UIBattleEscapePanel::createObjects() {
    uiButton = std::make_shared<UIMenuButton>(*uiCanvas);
    uiButton->setButtonType(UIMenuButton::BUTTON_TYPE::IMAGE_ONLY);
    uiButton->setChangeColorInUnableControl(false);
    uiButton->getBackImage().setImage(UIResource::getResource(UIResource::COMMON_LOCALIZE_2));
    uiButton->setSize(kButtonSize, kButtonSize);
    addOptionalUIAndInstantiate(uiButton);
}

void UIBattleEscapePanel::setPosition(std::int32_t newX, std::int32_t newY) {
    UIBase::setPosition(newX, newY);
    uiButton->setPosition(x, y);
}

void UIBattleEscapePanel::setEnableEscapeMode(bool enable) {
    BattleScreenParts::SetPart(uiButton->getBackImage(), GetEscapeFace(enable ? 0 : 1));
    uiButton->setEnableControl(enable);
}

bool UIBattleEscapePanel::getPushedFlag(bool keyControlEnabled) const {
    // The key knows nothing of the button's state, so it counts only while the panel is shown, the
    // button is enabled and the caller permits keys.
    return uiButton->getPushedFlag() || (!getSuspendFlag() && uiButton->getEnableControl() && keyControlEnabled &&
                                         KeyConfig::ActionDown(KeyActionType::BattleEscapeAndAuto));
}

void UIBattleEscapePanel::FlashEffect() { BattleScreenParts::SetPart(uiButton->getBackImage(), GetEscapeFace(2)); }

void UIBattleEscapePanel::startCloseAnimation() {
    // Disabled before the fade starts, so that the key is refused while the panel is still
    // visible.
    uiButton->setEnableControl(false);
    setSuspend();
}

} // namespace game
