/*
 * Shows a window with a title and a longer text, which slides in from the right edge of the
 * screen. The window and the text are children of one animated object, so moving, animating or
 * destroying that object affects both. It starts hidden and without a position, so the owner calls
 * LocateObject before the first Open.
 */
#include "menus/guild/members/LegacyUIBondMenuExplanation.h"

#include "data/text/TextUtil.h"
#include "engine/canvas/RectTransform.h"
#include "ui/panel/UICanvas.h"
#include "ui/panel/UIGlobal.h"
#include "ui/panel/UIScreen.h"
#include "ui/widgets/LegacyUICreator.h"
#include "ui/widgets/text/CustomText.h"
#include "ui/widgets/text/CustomTextExtension.h"
#include "ui/widgets/text/WrittenText.h"

namespace game {

LegacyUIBondMenuExplanation::LegacyUIBondMenuExplanation(UICanvas& canvas, const LegacyUICreator& uiCreator)
    : _animObject(canvas.getTransform(), "BondExplanation"),
      _window(_animObject.GetTransform(), uiCreator),
      _explanation(CustomTextExtension::Place(uiCreator.CreateText(), _animObject.GetTransform(),
                                              {.size = {396, 376},
                                               .alignment = engine::TextAnchor::UpperLeft,
                                               .color = UIGlobal::NORMAL_TEXT_COLOR_WHITE})) {
    SetWrittenText(*_explanation);
    _animObject.SetAnchor(RectTransformAnchor::Right | RectTransformAnchor::Top);
    _animObject.SetAnimationType(LegacyUIAnimationObjectNew::AnimationType::SlideInFromRight);
    _animObject.SetSize(Width, Height);
    _animObject.SetActive(false);
    _window.SetSize(Width, Height);
}

void LegacyUIBondMenuExplanation::Open(std::string_view title, std::string_view explanation) {
    // Escaped so that tags within the title appear as plain characters.
    _window.SetTitle(TextUtil::EscapeTags(title));
    _explanation->SetText(explanation);
    // If the window is already open, only its contents change, and the animation doesn't start
    // again.
    if (!_animObject.IsOpen())
        _animObject.StartOpenAnimation();
}

void LegacyUIBondMenuExplanation::Close() {
    if (_animObject.IsOpen())
        _animObject.StartCloseAnimation();
}

// The half sizes turn the wanted edges into the position of the centre. In landscape the lower
// edge is 128 above the bottom of the screen: with a height of 1000, y is 256 + 128 - 1000 = -616,
// and the lower edge is at -872. In portrait the upper edge is 80 below the top, as y is -256 - 80
// = -336. The margins from the coordinate system are then added.
void LegacyUIBondMenuExplanation::LocateObject() {
    const UICoordinateSystem& coords = UIGlobal::uiScreen->getCoords();
    const float y = UIGlobal::uiScreen->getLandScapeFlag() ? Height / 2 + 128 - static_cast<float>(coords.getHeight())
                                                           : -Height / 2 - 80;
    _animObject.SetPosition(-coords.getRightX() - Width / 2, y - coords.getTopY());
}

} // namespace game
