/*
 * Builds a row of four arrows and a page number from three texts, anchored to the lower edge of
 * the parent. The owner sets the page count and then the current page, because the forward arrows
 * are shown by comparing the page with the stored count. A press changes no state here: it is read
 * from the button flags and turned into a target page or a signed step, and the owner then passes
 * the new page back in.
 */
#include "ui/widgets/list/LegacyUIPresentBoxPageControl.h"

#include "engine/canvas/RectTransform.h"
#include "engine/text/TextGenerator.h"
#include "ui/panel/UIGlobal.h"
#include "ui/panel/UIPreset.h"
#include "ui/widgets/LegacyUICreator.h"
#include "ui/widgets/text/CustomText.h"

#include <algorithm>
#include <string>

namespace game {
namespace {

// Neighbouring arrows on one side are 60 apart, so touch areas 56 wide leave a gap of 4 between
// them. A touch size above the distance would make them overlap.
constexpr float arrowSize = 40, arrowTouchSize = 56, arrowDistance = 60;

using PagerLayout = LegacyUIPresentBoxPageControl::Layout;

LegacyUIRawImageButton CreateArrow(engine::RectTransform& parent, const LegacyUICreator& uiCreator,
                                   const PagerLayout& layout, bool isRight, bool isDouble) {
    LegacyUIRawImageButton button(uiCreator);
    button.SetParent(parent);
    button.SetAnchor(RectTransformAnchor::Bottom);
    button.baseImage.SetImage(UIResource::getResource(UIPreset::GetCommonTexture()));
    button.baseImage.SetUVPixel(isDouble ? 160 : 200, 944, 40, 40);
    // One piece of the texture serves both sides: the left arrows are the right ones turned by
    // half a circle.
    button.baseImage.SetRotation(isRight ? 0 : 180);
    button.SetSize(arrowSize, arrowSize);
    button.SetColliderSize(arrowTouchSize, arrowTouchSize);
    // The outer arrows sit at half the width and the inner ones 60 closer to the centre. With a
    // width of 400, that is 200 and 140 on either side of layout.x.
    const float distance = layout.width / 2 - (isDouble ? 0 : arrowDistance);
    button.SetPosition(layout.x + (isRight ? distance : -distance), layout.y);
    return button;
}

CustomText& CreatePageText(engine::RectTransform& parent, const LegacyUICreator& uiCreator, const PagerLayout& layout,
                           float x, engine::TextAnchor alignment) {
    CustomText& text = uiCreator.CreateClipRectText();
    text.GetRectTransform().SetParent(&parent, false);
    RectTransformExtension::SetAnchor(text.GetRectTransform(), RectTransformAnchor::Bottom);
    // With a width of 0, the alignment alone decides to which side the text grows. The numbers
    // extend away from the slash, which therefore keeps its place however many digits they have.
    text.GetRectTransform().SetSizeDelta({0, UIGlobal::FONTSIZE_NORMAL});
    text.SetPosition(layout.x + x, layout.y - 1);
    text.SetAlignment(alignment);
    text.SetColor(UIGlobal::NORMAL_TEXT_COLOR_WHITE);
    return text;
}

} // namespace

// The arrows must be created in the order of the Button enum, which is used to index them. The
// texts are also accessed by index, so their order matters too.
LegacyUIPresentBoxPageControl::LegacyUIPresentBoxPageControl(engine::RectTransform& parent, const Layout& layout,
                                                             const LegacyUICreator& uiCreator)
    : _visibleSinglePage(layout.visibleSinglePage),
      _buttons{CreateArrow(parent, uiCreator, layout, false, true),
               CreateArrow(parent, uiCreator, layout, false, false),
               CreateArrow(parent, uiCreator, layout, true, false), CreateArrow(parent, uiCreator, layout, true, true)},
      _texts{CreatePageText(parent, uiCreator, layout, -11, engine::TextAnchor::LowerRight),
             CreatePageText(parent, uiCreator, layout, 0, engine::TextAnchor::LowerCenter),
             CreatePageText(parent, uiCreator, layout, 11, engine::TextAnchor::LowerLeft)} {
    _texts[1]->SetText("/");
}

void LegacyUIPresentBoxPageControl::SetPages(std::int32_t pages) {
    _pages = pages;
    _texts[2]->SetText(std::to_string(pages));
    for (const auto& text : _texts)
        text->SetActive(_visibleSinglePage || pages > 1);
}

// Hides the arrows that lead nowhere: on page 1 both left ones, on the last page both right ones.
// SetPages doesn't refresh the arrows, so call this again after the count changes.
void LegacyUIPresentBoxPageControl::SetCurrentPage(std::int32_t page) {
    _currentPage = page;
    _texts[0]->SetText(std::to_string(page));
    for (const Button button : {Top, Prev})
        _buttons[button].SetActive(page > 1);
    for (const Button button : {Next, Last})
        _buttons[button].SetActive(page < _pages);
}

// If several flags are set at once, the first in this order wins. 0 can stand for "no arrow"
// because pages start at 1.
std::int32_t LegacyUIPresentBoxPageControl::GetPushedPage() const {
    return GetTopPagePushedFlag()    ? 1
           : GetPrevPagePushedFlag() ? _currentPage - 1
           : GetNextPagePushedFlag() ? _currentPage + 1
           : GetLastPagePushedFlag() ? _pages
                                     : 0;
}

std::int32_t LegacyUIPresentBoxPageControl::GetPushedStep() const {
    constexpr std::int32_t farPages = 10;
    return GetTopPagePushedFlag()    ? -farPages
           : GetPrevPagePushedFlag() ? -1
           : GetNextPagePushedFlag() ? 1
           : GetLastPagePushedFlag() ? farPages
                                     : 0;
}

// Stops at the first or last page before wrapping around. Of 12 pages, a step of 10 from page 5
// gives 12, and only the next step from 12 finds the page unchanged and goes to 1. Likewise, -10
// from page 1 gives 12.
std::int32_t LegacyUIPresentBoxPageControl::TurnPage(std::int32_t page, std::int32_t pages, std::int32_t step) {
    // The upper bound is at least 1, since std::clamp requires that it isn't below the lower one,
    // as it would be with 0 pages.
    const std::int32_t next = std::clamp(page + step, 1, std::max(pages, 1));
    return next != page || step == 0 ? next : step > 0 ? 1 : pages;
}

void LegacyUIPresentBoxPageControl::SetEnableControl(bool enabled) {
    for (LegacyUIRawImageButton& button : _buttons)
        button.SetEnableControl(enabled);
}

} // namespace game
