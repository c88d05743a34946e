/*
 * Takes a page through moving in, running and moving out. Enter starts the way in; Execute, called
 * repeatedly, waits for the movement to end and then enables gestures and updates the page. Left
 * and Right start the way out, after which Execute passes the direction kept in `_right` to
 * main.ChangePage.
 */
#include "charcreate/CharacterCreatePage.h"

#include "charcreate/CharacterCreateMain.h"
#include "core/const/SoundConstant.h"
#include "data/player/KeyConfig.h"
#include "engine/scene/SceneObject.h"

namespace game {

void CharacterCreatePage::Enter(CharacterCreateMain& main) {
    _step = Step::InWait;
    In(main.IsNextPage());
}

void CharacterCreatePage::Execute(CharacterCreateMain& main) {
    if (_step == Step::InWait && !IsMoving()) {
        _step = Step::Update;
        SetTouchable(true);
    } else if (_step == Step::Update) {
        Update();
    } else if (_step == Step::OutWait && !IsMoving()) {
        // Cleared before main changes the page, so a further Execute does nothing until Enter sets
        // a step again.
        _step = Step::None;
        OnOut(_right);
        main.ChangePage(_right);
    }
}

void CharacterCreatePage::Left() { Leave(false); }
void CharacterCreatePage::Right() { Leave(true); }

void CharacterCreatePage::Leave(bool right) {
    // Checked before the sound and the movement, so a press with no page on that side has no
    // effect.
    if (!IsControllable() || !_main.HasPage(right))
        return;
    _main.PlaySE(right ? SoundConstant::SE_UI_SCREEN_OK : SoundConstant::SE_OP_MAKE_SLIDE);
    _step = Step::OutWait;
    _right = right;
    SetTouchable(false);
    Out(right);
}

void CharacterCreatePage::Resize() {
    UpdateRootPosition();
    _main.stage.PlaceEditModel();
    _main.stage.ResetCharaCamera();
}

void CharacterCreatePage::In(bool /*right*/) {
    _main.panels.SetNextHelp(_main.panels.GetHelpMessage(_main.GetMode()));
    _main.panels.InHelp(false);
    UpdateRootPosition();
}

void CharacterCreatePage::Out(bool /*right*/) { _main.panels.OutHelp(false); }

void CharacterCreatePage::SetTouchable(bool touchable) { _main.controls.SetModelGestureEnabled(touchable); }

void CharacterCreatePage::Update() {
    if (!UpdateKeys())
        _main.stage.OnDragModelFromPad();
}

bool CharacterCreatePage::UpdateKeys() {
    // Returning true also keeps Update from dragging the model with the pad in the meantime.
    if (KeyConfig::ActionHold(KeyActionType::MenuSliderHold)) // while held, left and right move sliders instead
        return true;
    if (KeyConfig::BackKeyDown(_main.listener) || KeyConfig::ActionDown(KeyActionType::MenuCursorMovementLeft))
        Left();
    else if (KeyConfig::ActionDown(KeyActionType::MenuCursorMovementRight))
        Right();
    else
        return false;
    return true;
}

} // namespace game
