/*
 * Shows a pair of blackjack buttons whose captions, colours and meaning change with the MenuMode,
 * and reports which one was pressed. Show stores the mode and has SetFace redraw both buttons;
 * GetPushedButton turns their pushed flags back into a ButtonID with the same arithmetic. This
 * works because MenuMode, ButtonID and buttonTexts share one order, two entries per mode with the
 * right button first. Both buttons hang under _root, and while that is inactive no push is
 * reported.
 */
#include "menus/casino/blackjack/LegacyUIBlackjackMainMenu.h"

#include "core/const/msgno/CasinoMsgNo.h"
#include "data/text/FieldMessageResource.h"
#include "engine/canvas/RectTransform.h"
#include "field/FieldContext.h"
#include "platform/Hardware.h"
#include "ui/panel/UICanvasManager.h"
#include "ui/panel/UIGlobal.h"
#include "ui/panel/UIPreset.h"

#include <cstddef>

namespace game {
namespace {

// Indexed by ButtonID, so the order must match that enum: Stand is 2 and takes
// BLACKJACK_BUTTON_GAME_NEGATIVE. None is -1 and must not be used as an index.
constexpr std::int32_t buttonTexts[] = {
    CasinoMsgNo::BLACKJACK_BUTTON_BET_POSITIVE,    CasinoMsgNo::BLACKJACK_BUTTON_BET_NEGATIVE,
    CasinoMsgNo::BLACKJACK_BUTTON_GAME_NEGATIVE,   CasinoMsgNo::BLACKJACK_BUTTON_GAME_POSITIVE,
    CasinoMsgNo::BLACKJACK_BUTTON_RESULT_NEGATIVE, CasinoMsgNo::BLACKJACK_BUTTON_RESULT_POSITIVE};

} // namespace

LegacyUIBlackjackMainMenu::LegacyUIBlackjackMainMenu(const FieldContext& context)
    : _context(context),
      _root(UICanvasManager::getCanvas(UICanvasList::UICANVAS_SIMPLE_SCREEN_MENU_MIDDLE).getTransform(), "Buttons"),
      _rightButton(*context.uiCreator),
      _leftButton(*context.uiCreator) {
    _root.SetAnchor(RectTransformAnchor::Right | RectTransformAnchor::Bottom);
    _root.SetSize(200, 96);
    for (LegacyUIRawImageButton* const button : {&_rightButton, &_leftButton}) {
        button->SetParent(_root.GetTransform());
        button->baseImage.SetImage(UIResource::getResource(UIPreset::GetCommonTexture()));
        button->baseImage.SetNinePatchBorder(24, 0, 24, 0);
        button->SetSizeAndColliderSize(180, 64);
        button->SetFontSize(32);
    }
    LocateObjects();
    Hide();
}

LegacyUIBlackjackMainMenu::~LegacyUIBlackjackMainMenu() { _root.Destroy(); }

LegacyUIBlackjackMainMenu::ButtonID LegacyUIBlackjackMainMenu::GetPushedButton() const {
    if (!_root.IsActive())
        return ButtonID::None;
    // Doubling the mode gives the ID of its right button: Game is 1, so right yields 2 (Stand) and
    // left 3 (Hit). If both are pushed, the right one wins.
    const int first = static_cast<int>(_mode) * 2;
    return _rightButton.GetPushedFlag()  ? static_cast<ButtonID>(first)
           : _leftButton.GetPushedFlag() ? static_cast<ButtonID>(first + 1)
                                         : ButtonID::None;
}

void LegacyUIBlackjackMainMenu::Show(MenuMode mode) {
    // A repeated call for the mode on screen changes nothing, so it can't wipe a push that hasn't
    // been read yet. After Hide, the same mode is set up again.
    if (_root.IsActive() && _mode == mode)
        return;
    // SetFace reads _mode, so it has to be stored first.
    _mode = mode;
    _root.SetActive(true);
    const int first = static_cast<int>(mode) * 2;
    SetFace(_rightButton, static_cast<ButtonID>(first));
    SetFace(_leftButton, static_cast<ButtonID>(first + 1));
}

void LegacyUIBlackjackMainMenu::SetFace(LegacyUIRawImageButton& button, ButtonID id) const {
    const bool isRight = &button == &_rightButton, isBet = _mode == MenuMode::Bet;
    // A push made under the previous caption would otherwise be reported with the new button's ID.
    button.ClearPushedStatus();
    button.SetText(_context.messageResource->casinoMessage.GetMessage(buttonTexts[static_cast<std::size_t>(id)]));
    button.SetTextColor(isBet ? UIGlobal::NORMAL_TEXT_COLOR_WHITE : UIGlobal::NORMAL_TEXT_COLOR_BLACK);
    button.SetTextOutlineEnabled(isBet);
    button.SetTextOutlineColor(UIGlobal::NORMAL_TEXT_COLOR_BLACK);
    if (isBet)
        button.baseImage.SetUVPixel(isRight ? 584 : 640, 400, 56, 48);
    else
        button.baseImage.SetUVPixel(isRight ? 624 : 512, 352, 56, 48);
}

void LegacyUIBlackjackMainMenu::SetEnableControl(bool enabled) {
    _rightButton.SetEnableControlAndColor(enabled);
    _leftButton.SetEnableControlAndColor(enabled);
}

// Landscape puts the buttons side by side, portrait stacks them with the right button on top.
void LegacyUIBlackjackMainMenu::LocateObjects() {
    const UICoordinateSystem& coords = UIGlobal::uiScreen->getCoords();
    const bool isLandscape = Hardware::IsLandscape();
    _rightButton.SetAnchor(isLandscape ? RectTransformAnchor::Right : RectTransformAnchor::Top);
    _leftButton.SetAnchor(isLandscape ? RectTransformAnchor::Left : RectTransformAnchor::Bottom);
    if (isLandscape)
        _root.SetPosition(-240 - coords.getRightX(), 180);
    else
        _root.SetPosition(-100 - coords.getRightX(), coords.getBottomY() + 512);
}

} // namespace game
