/*
 * Places labels and shrinks them to fit a given space. The fitting functions replace the local
 * scale, which CustomText::SetFontSize normally sets to size / 22, so call them after Place and
 * after setting the text. They estimate the text's extent from byte and line counts instead of
 * measuring the glyphs.
 */
#include "ui/widgets/text/CustomTextExtension.h"

#include "core/text/CharCode.h"
#include "core/util/RectTransformExtension.h"
#include "engine/canvas/RectTransform.h"
#include "ui/widgets/text/CustomText.h"

#include <algorithm>
#include <string>

namespace game {
namespace {

constexpr float kBaseSize = CustomText::baseFontSize;

// Returns the scale that makes the longest line as wide as the label.
float GetScaleForWidth(const CustomText& label) {
    const auto length = static_cast<float>(CharCode::GetStringLongestLineLengthByte(label.GetText()));
    // An empty text would cause a division by zero below.
    if (length < 1)
        return 1;
    const auto size = static_cast<float>(label.GetFontSize());
    const float base = size / kBaseSize;
    // Assumes that each byte is half the font size wide. At size 22, a line of 20 bytes takes 220
    // units, so a label 110 wide gives 0.5.
    const float fit = base * label.GetRectTransform().GetSizeDelta().x / (size * 0.5f * length);
    // The result never exceeds `base`, so short lines aren't enlarged to fill the label.
    return size < kBaseSize ? base * std::min(fit, 1.f) : std::min(fit, base);
}

} // namespace

CustomText& CustomTextExtension::Place(CustomText& label, engine::RectTransform& parent, const LabelLayout& layout) {
    engine::RectTransform& transform = label.GetRectTransform();
    transform.SetParent(&parent, false);
    RectTransformExtension::SetAnchor(transform, layout.anchor);
    transform.SetPivot(layout.pivot);
    transform.SetSizeDelta(layout.size);
    label.SetPosition(layout.position.x, layout.position.y);
    label.SetAlignment(layout.alignment);
    label.SetFontSize(layout.fontSize);
    label.SetColor(layout.color);
    return label;
}

void CustomTextExtension::SetPlain(CustomText& label) {
    // Changes a copy and writes it back whole, which keeps the other settings.
    engine::TextSettings settings = label.GetSettings();
    settings.richText = false;
    label.SetSettings(settings);
}

void CustomTextExtension::FitScaleByTextWidth(CustomText& label) {
    const float scale = GetScaleForWidth(label);
    label.GetTransform().SetLocalScale({scale, scale, scale});
}

void CustomTextExtension::FitScaleByTextSize(CustomText& label, engine::Vector2 size) {
    const std::string& text = label.GetText();
    // Counts only explicit line breaks, not lines that wrap.
    const auto lines = static_cast<float>(1 + std::count(text.begin(), text.end(), '\n'));
    const auto fontSize = static_cast<float>(label.GetFontSize());
    const float base = fontSize / kBaseSize, needed = lines * fontSize;
    const float fit = size.y * base / needed;
    const float heightScale = fontSize < kBaseSize ? base * std::min(fit, 1.f) : std::min(fit, base);
    // The rectangle must hold all lines before scaling. At size 22, four lines need 88 units; in a
    // height of 44 they get the scale 0.5 and fill 88 * 0.5 = 44. The width must be set before
    // GetScaleForWidth reads it.
    label.GetRectTransform().SetSizeDelta({size.x, std::max(size.y, needed)});
    const float scale = std::min(heightScale, GetScaleForWidth(label));
    label.GetTransform().SetLocalScale({scale, scale, scale});
}

void CustomTextExtension::SetAlignmentAndSide(CustomText& label, engine::TextAnchor alignment) {
    constexpr RectTransformAnchor sides[] = {RectTransformAnchor::Left, RectTransformAnchor::Center,
                                             RectTransformAnchor::Right};
    label.SetAlignment(alignment);
    // Relies on the alignments being numbered in rows of left, centre and right: 5 % 3 = 2 selects
    // the right side.
    RectTransformExtension::SetAnchor(label.GetRectTransform(), sides[static_cast<int>(alignment) % 3]);
}

// Line spacing is a factor of the font's own line distance: a height of 50 with a distance of 25
// gives 2. The label needs a font, and a later change of the font size requires another call.
void CustomTextExtension::SetLineHeight(CustomText& label, float height) {
    label.SetLineSpacing(height / label.GetFont()->GetLineDistance(static_cast<float>(label.GetFontSize())));
}

float CustomTextExtension::GetPreferredHeightForCustom(CustomText& label, std::string_view text) {
    // This must be a copy, since the label's text is replaced for the measurement and restored
    // afterwards.
    const std::string before = label.GetText();
    label.SetText(text);
    const float height = label.GetPreferredHeightForCustom();
    label.SetText(before);
    return height;
}

} // namespace game
