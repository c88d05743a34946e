/*
 * Sets up and drives two icon buttons, undo and redo, near the bottom right corner of the parent.
 * Both go through the same setup helper and start disabled, until SetUndoRedoButtonState reports
 * what is possible. Two settings act on a button: its own reserve state, which also selects the
 * background image, and _enableControl, which both share. Positions come only from LocateObjects,
 * so it has to run once after construction.
 */
#include "menus/housing/edit/LegacyUIHousingUndoRedoButton.h"

#include "core/const/msgno/HousingNpcuiMsgNo.h"
#include "core/message/Message.h"
#include "engine/canvas/RectTransform.h"
#include "ui/panel/UIGlobal.h"
#include "ui/panel/UIPreset.h"

namespace game {
namespace {

// `icon` is the x offset of a 72 pixel wide cell in the housing texture: 144 for undo, and 216,
// the next cell, for redo.
void SetUpUndoButton(LegacyUIRawImageButton& button, engine::RectTransform& parent, const std::string& text,
                     std::int32_t icon, const LegacyUICreator& uiCreator) {
    button.SetParent(parent);
    button.SetAnchor(RectTransformAnchor::Right | RectTransformAnchor::Bottom);
    button.baseImage.SetPart(UIPreset::GetCommonTexture(), 512, 88, 56, 56);
    button.baseImage.SetNinePatchBorder(24, 24, 24, 24);
    button.SetSizeAndColliderSize(100, 100);
    button.SetTextColor(UIPreset::GetNormalTextColor());
    button.SetTextOutlineEnabled(true);
    button.SetTextOutlineColor(UIGlobal::NORMAL_TEXT_COLOR_WHITE);
    button.SetTextPosition({0, -30});
    button.SetText(text);
    LegacyUIRawImage image(button.GetTransform(),
                           {.slot = UIResource::IMG_006_HOUSING, .part = {icon, 280, 72, 72}, .size = {72, 72}},
                           uiCreator);
    image.GetRectTransform().SetSiblingIndex(1); // drawn below the caption
}

} // namespace

LegacyUIHousingUndoRedoButton::LegacyUIHousingUndoRedoButton(engine::RectTransform& parent,
                                                             const LegacyUICreator& uiCreator,
                                                             const Message& housingMessage)
    : _undoButton(uiCreator), _redoButton(uiCreator) {
    SetUpUndoButton(_undoButton, parent, housingMessage.GetMessage(HousingNpcuiMsgNo::HOUSING_UNDO_BUTTON), 144,
                    uiCreator);
    SetUpUndoButton(_redoButton, parent, housingMessage.GetMessage(HousingNpcuiMsgNo::HOUSING_REDO_BUTTON), 216,
                    uiCreator);
    SetState(_undoButton, false);
    SetState(_redoButton, false);
}

void LegacyUIHousingUndoRedoButton::Destroy() {
    _undoButton.Destroy();
    _redoButton.Destroy();
}

void LegacyUIHousingUndoRedoButton::SetUndoRedoButtonState(bool undoEnable, bool redoEnable) {
    // Compares with the state that the button itself holds, so repeated calls with the same values
    // change nothing.
    if (undoEnable != _undoButton.IsEnableControlReserve())
        SetState(_undoButton, undoEnable);
    if (redoEnable != _redoButton.IsEnableControlReserve())
        SetState(_redoButton, redoEnable);
}

void LegacyUIHousingUndoRedoButton::SetState(LegacyUIRawImageButton& button, bool enabled) {
    button.SetEnableControlReserve(enabled);
    // Passes on the shared switch, not `enabled`, so a change of one button's availability doesn't
    // override SetEnableControl.
    button.SetEnableControl(_enableControl);
    button.baseImage.SetUVPixel(enabled ? 512 : 680, 88, 56, 56);
}

void LegacyUIHousingUndoRedoButton::SetActive(bool active) {
    _undoButton.SetActive(active);
    _redoButton.SetActive(active);
}

void LegacyUIHousingUndoRedoButton::SetEnableControl(bool enabled) {
    _enableControl = enabled;
    _undoButton.SetEnableControl(enabled);
    _redoButton.SetEnableControl(enabled);
}

void LegacyUIHousingUndoRedoButton::LocateObjects() {
    const UICoordinateSystem& coords = UIGlobal::uiScreen->getCoords();
    // If getRightX() and getBottomY() are both 0, redo is at (-367, 60) and undo at (-471, 60).
    // The step of 104 is the button width of 100 plus a gap of 4.
    const float x = -367 - coords.getRightX(), y = coords.getBottomY() + 60;
    _redoButton.SetPosition(x, y);
    _undoButton.SetPosition(x - 104, y);
}

} // namespace game
