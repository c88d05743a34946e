/*
 * Dresses a nine-patch text button for the casino and hangs it on the given canvas. The look is
 * set once in the constructor, while the position depends on the screen, so LocateObjects ends the
 * construction and has to be called again when the screen is resized.
 */
#include "menus/casino/LegacyUICasinoExitButton.h"

#include "core/const/msgno/CasinoMsgNo.h"
#include "data/text/FieldMessageResource.h"
#include "engine/canvas/RectTransform.h"
#include "field/FieldContext.h"
#include "ui/panel/UICanvas.h"
#include "ui/panel/UIGlobal.h"
#include "ui/panel/UIPreset.h"

namespace game {

LegacyUICasinoExitButton::LegacyUICasinoExitButton(const FieldContext& context, UICanvas& canvas)
    : LegacyUIRawImageButton(*context.uiCreator) {
    SetParent(canvas.getTransform());
    SetAnchor(RectTransformAnchor::Right | RectTransformAnchor::Top);
    baseImage.SetPart(UIPreset::GetCommonTexture(), 696, 144, 56, 56);
    baseImage.SetNinePatchBorder(24, 0, 24, 0);
    SetSizeAndColliderSize(100, 64);
    SetFontSize(UIGlobal::FONTSIZE_NORMAL);
    SetTextColor(UIGlobal::NORMAL_TEXT_COLOR_WHITE);
    SetText(context.messageResource->casinoMessage.GetMessage(CasinoMsgNo::CASINO_GAME_EXIT));
    SetBackKey(true);
    LocateObjects();
}

void LegacyUICasinoExitButton::LocateObjects() {
    const UICoordinateSystem& coords = UIGlobal::uiScreen->getCoords();
    // Negative offsets lead from the top right anchor into the screen.
    SetPosition(-50 - coords.getRightX(), -156 - coords.getTopY());
}

} // namespace game
