#include "field/hud/ImproveUISideMenuButton.h"

#include "core/util/RectTransformExtension.h"
#include "engine/canvas/RectTransform.h"
#include "engine/text/LineBreak.h"
#include "engine/text/Utf.h"
#include "ui/panel/UIGlobal.h"
#include "ui/panel/UIResource.h"
#include "ui/widgets/LegacyUICreator.h"
#include "ui/widgets/text/CustomText.h"

#include <algorithm>

namespace game {
namespace {

constexpr engine::Color selectedColor = engine::Color32(255, 165, 0, 255);
constexpr float textScale = 19.f / CustomText::baseFontSize, textWidth = 99; // up to the panel's edge

int GetScript(char32_t letter) {
    return letter >= U'ぁ' && letter <= U'ゖ' ? 1 : letter >= U'ァ' && letter <= U'ー' ? 2 : 0;
}

// Japanese has no spaces, but most words begin in another script than what stands before them ends in.
bool IsBetweenWords(char32_t before, char32_t after) {
    return before == U' ' || (GetScript(after) != 1 && GetScript(after) != GetScript(before));
}

// Into two lines as much alike as the words allow. A single word stays whole if it can.
std::string BreakInTwo(std::string_view text) {
    std::u32string letters = engine::ToUtf32(text);
    std::size_t gap = 0, least = 2 * letters.size();
    for (std::size_t i = 1; i < letters.size(); ++i)
        if (engine::CanBreakBetween(letters[i - 1], letters[i])) {
            const std::size_t longer = std::max(i, letters.size() - i);
            const std::size_t cost = longer + (IsBetweenWords(letters[i - 1], letters[i]) ? 0 : letters.size());
            if (cost <= least) {
                gap = i;
                least = cost;
            }
        }
    if (gap > 0)
        letters.insert(gap, 1, U'\n');
    return engine::ToUtf8(letters);
}

} // namespace

ImproveUISideMenuButton::ImproveUISideMenuButton(engine::RectTransform& parent, const LegacyUICreator& uiCreator)
    : _button(uiCreator),
      _iconImage(LegacyUIRawImage::ImageType::Normal, uiCreator),
      _text(uiCreator.CreateClipRectText()) {
    _button.SetParent(parent);
    _button.SetAnchor(RectTransformAnchor::Left | RectTransformAnchor::Bottom);
    _button.SetAlphaColor(0);
    _button.SetSizeAndColliderSize(164, 86);

    _iconImage.SetParent(_button.GetTransform());
    _iconImage.SetAnchor(RectTransformAnchor::Center);
    _iconImage.SetImage(UIResource::getResource(UIResource::IMPROVE_COMMON));
    _iconImage.SetPosition(-48, 0);

    engine::RectTransform& text = _text->GetRectTransform();
    text.SetParent(&_button.GetTransform(), false);
    RectTransformExtension::SetAnchor(text, RectTransformAnchor::Center);
    text.SetPivot({0, 0.5f});
    _text->SetPosition(-16, -2);
    _text->SetAlignment(engine::TextAnchor::MiddleLeft);
    SetSelected(false);
}

void ImproveUISideMenuButton::SetEanbleControl(bool enabled) {
    _button.SetEnableControlReserve(enabled);
    SetColor(enabled);
}
void ImproveUISideMenuButton::TotalizedEnableStatedChanged(bool enabled) { _button.SetEnableControl(enabled); }

void ImproveUISideMenuButton::SetSelected(bool selected) {
    _selected = selected;
    SetColor(true);
}

void ImproveUISideMenuButton::SetColor(bool enabled) {
    engine::Color color = _selected ? selectedColor : UIGlobal::NORMAL_TEXT_COLOR_WHITE;
    if (!enabled)
        color = color * UIGlobal::DISABLED_COLOR;
    _text->SetColor(color);
    _iconImage.SetColor(color);
}

void ImproveUISideMenuButton::SetIconUVPixel(std::int32_t x, std::int32_t y) {
    _iconImage.SetUVPixel(x, y, 44, 44);
    _iconImage.SetSize(42, 42);
}

void ImproveUISideMenuButton::SetText(std::string_view text) {
    _text->SetText(text);
    if (GetFittingTextScale() < textScale)
        _text->SetText(BreakInTwo(text));
    _text->GetRectTransform().SetSizeDelta({_text->GetPreferredWidthForCustom() + 1, 60});
    SetTextScale(GetFittingTextScale());
}

float ImproveUISideMenuButton::GetFittingTextScale() const {
    return std::min(textScale, textWidth / std::max(_text->GetPreferredWidthForCustom(), 1.f));
}
void ImproveUISideMenuButton::SetTextScale(float scale) const {
    _text->GetTransform().SetLocalScale({scale, scale, scale});
}

} // namespace game
