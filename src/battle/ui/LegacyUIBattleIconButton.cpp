/*
 * Gives the battle icon buttons their shared look and touch area, leaving the width and the side
 * of the screen to the derived class.
 */
#include "battle/ui/LegacyUIBattleIconButton.h"

#include "engine/canvas/RectTransform.h"
#include "ui/panel/UIGlobal.h"
#include "ui/panel/UIResource.h"

namespace game {

LegacyUIBattleIconButton::LegacyUIBattleIconButton(engine::RectTransform& parent, const LegacyUICreator& uiCreator,
                                                   float width, RectTransformAnchor side)
    : _uiButton(uiCreator) {
    _uiButton.SetParent(parent);
    _uiButton.SetAnchor(side | RectTransformAnchor::Bottom);
    _uiButton.baseImage.SetPart(UIResource::IMPROVE_COMMON, 0, 0, 56, 56);
    // The borders cover the whole 56 by 56 image, so widening the button keeps its ends round.
    _uiButton.baseImage.SetNinePatchBorder(28, 28, 28, 28);
    engine::Color color = UIGlobal::IMAGE_COLOR_BLACK;
    color.a = UIGlobal::ALPHA_75;
    _uiButton.SetBaseColor(color);
    _uiButton.SetTextColor(UIGlobal::NORMAL_TEXT_COLOR_WHITE);
    _uiButton.SetFontSize(UIGlobal::FONTSIZE_NORMAL);
    _uiButton.SetSize(width, 56);
    // Larger than the 56 high image, so near misses count too.
    _uiButton.SetColliderSize(140, 80);
}

} // namespace game
