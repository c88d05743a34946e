#include "ui/widgets/list/LegacyUIPresentBoxPageControl.h"

#include "engine/canvas/RectTransform.h"
#include "engine/text/TextGenerator.h"
#include "ui/panel/UIGlobal.h"
#include "ui/panel/UIPreset.h"
#include "ui/widgets/LegacyUICreator.h"
#include "ui/widgets/text/CustomText.h"

#include <string>

namespace game {
namespace {

constexpr float arrowSize = 40, arrowTouchSize = 56;

LegacyUIRawImageButton CreateArrow(engine::RectTransform& parent, const LegacyUICreator& uiCreator, float x,
                                   bool isDouble) {
    LegacyUIRawImageButton button(uiCreator);
    button.SetParent(parent);
    button.SetAnchor(RectTransformAnchor::Bottom);
    button.baseImage.SetImage(UIResource::getResource(UIPreset::GetCommonTexture()));
    button.baseImage.SetUVPixel(isDouble ? 160 : 200, 944, 40, 40);
    button.baseImage.SetRotation(x < 0 ? 180.f : 0.f);
    button.SetSize(arrowSize, arrowSize);
    button.SetColliderSize(arrowTouchSize, arrowTouchSize);
    button.SetPosition(x, 34);
    return button;
}

CustomText& CreatePageText(engine::RectTransform& parent, const LegacyUICreator& uiCreator, float x,
                           engine::TextAnchor alignment) {
    CustomText& text = uiCreator.CreateClipRectText();
    text.GetRectTransform().SetParent(&parent, false);
    RectTransformExtension::SetAnchor(text.GetRectTransform(), RectTransformAnchor::Bottom);
    text.GetRectTransform().SetSizeDelta({0, UIGlobal::FONTSIZE_NORMAL});
    text.SetPosition(x, 33);
    text.SetAlignment(alignment);
    text.SetColor(UIGlobal::NORMAL_TEXT_COLOR_WHITE);
    return text;
}

} // namespace

LegacyUIPresentBoxPageControl::LegacyUIPresentBoxPageControl(engine::RectTransform& parent,
                                                             const LegacyUICreator& uiCreator)
    : _buttons{CreateArrow(parent, uiCreator, -200, true), CreateArrow(parent, uiCreator, -140, false),
               CreateArrow(parent, uiCreator, 140, false), CreateArrow(parent, uiCreator, 200, true)},
      _texts{CreatePageText(parent, uiCreator, -11, engine::TextAnchor::LowerRight),
             CreatePageText(parent, uiCreator, 0, engine::TextAnchor::LowerCenter),
             CreatePageText(parent, uiCreator, 11, engine::TextAnchor::LowerLeft)} {
    _texts[1]->SetText("/");
}

void LegacyUIPresentBoxPageControl::SetPages(std::int32_t pages) {
    _pages = pages;
    _texts[2]->SetText(std::to_string(pages));
    for (const auto& text : _texts)
        text->SetActive(pages > 1);
}

void LegacyUIPresentBoxPageControl::SetCurrentPage(std::int32_t page) {
    _currentPage = page;
    _texts[0]->SetText(std::to_string(page));
    for (const Button button : {Top, Prev})
        _buttons[button].SetActive(page > 1);
    for (const Button button : {Next, Last})
        _buttons[button].SetActive(page < _pages);
}

void LegacyUIPresentBoxPageControl::SetEnableControl(bool enabled) {
    for (LegacyUIRawImageButton& button : _buttons)
        button.SetEnableControl(enabled);
}

} // namespace game
