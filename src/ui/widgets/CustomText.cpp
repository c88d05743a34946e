/*
 * Lays out label text at a fixed font size and gets the visible size from the transform's scale,
 * or lays it out at the real size if scaling to the screen is on. BuildMesh generates the glyphs
 * once and lets AddPass copy them for the shadow, the outline and the text itself. The fitting
 * functions at the end overwrite the scale that SetFontSize has set, so they have to run after it,
 * and again when the text changes.
 */
#include "ui/widgets/CustomText.h"

#include "core/text/CharCode.h"
#include "engine/canvas/Canvas.h"
#include "engine/canvas/RectTransform.h"
#include "engine/scene/SceneObject.h"

#include <algorithm>
#include <string>

namespace game {
namespace {

constexpr float kBaseSize = CustomText::BaseFontSize;

// The scale at which the longest line is as wide as the label.
float GetScaleForWidth(const CustomText& label) {
    // Each byte is taken to be half the font size wide, so the result is an estimate that needs no
    // glyph layout.
    const auto length = static_cast<float>(CharCode::GetStringLongestLineLengthByte(label.GetText()));
    // An empty text has no width to fit, and would divide by zero below.
    if (length < 1)
        return 1;
    const auto size = static_cast<float>(label.GetFontSize());
    const float base = size / kBaseSize;
    const float fit = base * label.GetRectTransform().GetSizeDelta().x / (size * 0.5f * length);
    // At size 22, a label 220 wide with 40 bytes in its longest line gets 220 / (11 * 40) = 0.5.
    // The minimum keeps short lines from being enlarged beyond the normal scale.
    return size < kBaseSize ? base * std::min(fit, 1.f) : std::min(fit, base);
}

} // namespace

void CustomText::SetActive(bool active) { GetObject().SetActive(active); }
void CustomText::SetPosition(float x, float y) { GetRectTransform().SetAnchoredPosition({x, y}); }

void CustomText::SetFontSize(std::int32_t size) {
    _fontSize = size;
    if (_scaleToScreenEnabled) {
        Text::SetFontSize(size);
        return;
    }
    // Size 33, for example, becomes a scale of 1.5 on text laid out at 22. The branch above leaves
    // the transform's scale alone.
    const float scale = static_cast<float>(size) / kBaseSize;
    GetTransform().SetLocalScale({scale, scale, scale});
    Text::SetFontSize(BaseFontSize);
}

// The size in the transform is unscaled: a label 200 wide at font size 11 has a scale of 0.5 and
// returns 100.
float CustomText::GetWidth() const { return GetRectTransform().GetSizeDelta().x * GetTransform().GetLocalScale().x; }
float CustomText::GetHeight() const { return GetRectTransform().GetSizeDelta().y * GetTransform().GetLocalScale().y; }

float CustomText::GetPixelsPerUnitForCustom() const { return _scaleToScreenEnabled ? GetPixelsPerUnit() : 1; }

engine::TextSettings CustomText::GetGenerationSettingsForCustom(engine::Vector2 extents) const {
    engine::TextSettings settings = GetGenerationSettings(extents);
    // Has to be the same factor by which the callers divide the generator's results to get back to
    // canvas units.
    settings.scaleFactor = GetPixelsPerUnitForCustom();
    return settings;
}

float CustomText::GetPreferredWidthForCustom() const {
    return engine::TextGenerator::GetPreferredWidth(GetText(), GetGenerationSettingsForCustom({})) /
           GetPixelsPerUnitForCustom();
}
float CustomText::GetPreferredHeightForCustom() const {
    // The height depends on where lines wrap, so the label's current width goes in; set the width
    // before asking.
    const engine::Vector2 extents{GetAdjustedRect().width, 0};
    return engine::TextGenerator::GetPreferredHeight(GetText(), GetGenerationSettingsForCustom(extents)) /
           GetPixelsPerUnitForCustom();
}

// Appends one copy of the generated glyphs, shifted by the offset. A null color keeps the colors
// of the vertices.
void CustomText::AddPass(engine::CanvasMesh& mesh, engine::Vector2 offset, const engine::Color32* color) const {
    const float unit = 1 / GetPixelsPerUnitForCustom();
    const auto first = static_cast<std::uint32_t>(mesh.vertices.size());
    for (engine::DrawVertex vertex : _generator.GetVertices()) {
        vertex.position = {vertex.position.x * unit + offset.x, vertex.position.y * unit + offset.y, 0};
        if (color)
            vertex.color = *color;
        mesh.vertices.push_back(vertex);
    }
    // Four vertices form one glyph, drawn as two triangles that share a diagonal. Counting starts
    // at first, because earlier passes have already filled the mesh.
    for (auto corner = first; corner < mesh.vertices.size(); corner += 4) {
        mesh.AddTriangle(corner, corner + 1, corner + 2);
        mesh.AddTriangle(corner + 2, corner + 3, corner);
    }
}

void CustomText::BuildMesh(engine::CanvasMesh& mesh) {
    _generator.Generate(GetText(), GetGenerationSettingsForCustom(GetRectTransform().GetRect().Size()));
    const auto& vertices = _generator.GetVertices();
    if (vertices.empty())
        return;
    const float unit = 1 / GetPixelsPerUnitForCustom();
    const engine::Vector2 start{vertices[0].position.x * unit, vertices[0].position.y * unit};
    // Moves the first vertex onto a whole pixel. All passes add the same shift, so they stay
    // aligned with each other.
    const engine::Vector2 rounding = AdjustToPixels(start) - start;
    const auto fade = [alpha = GetColor().a](engine::Color32 color) {
        color.a = static_cast<std::uint8_t>(alpha * color.a);
        return color;
    };
    // The shadow keeps its size on the screen, whatever the label's is.
    const engine::Vector2 reach = _shadowOffset * (GetPixelsPerUnitForCustom() / GetTransform().GetLocalScale().x);
    // Triangles added later cover earlier ones, so the shadow comes first, then the outline, then
    // the text.
    if (_shadowEnabled) {
        const engine::Color32 color = fade(_shadowColor);
        AddPass(mesh, rounding + reach, &color);
    }
    if (_outlineEnabled) {
        const engine::Color32 color = fade(_outlineColor);
        const engine::TextSettings& settings = GetSettings();
        // With best fit the glyphs may come out smaller, and the outline shrinks along: 11 used
        // with a maximum of 23 gives 11 / 22 = 0.5. The inner maximum prevents a division by zero.
        const float fit = settings.bestFit ? static_cast<float>(_generator.GetUsedFontSize()) /
                                                 static_cast<float>(std::max(settings.maxSize - 1, 1))
                                           : 1;
        for (const engine::Vector2 offset :
             {engine::Vector2{reach.x * fit, 0}, {0, -reach.y * fit}, {-reach.x * fit, 0}, {0, reach.y * fit + 1}})
            AddPass(mesh, rounding + offset, &color);
    }
    AddPass(mesh, {rounding.x, rounding.y + 1}, nullptr); // a little bolder than the typeface is
    AddPass(mesh, rounding, nullptr);
}

void CustomTextExtension::FitScaleByTextWidth(CustomText& label) {
    const float scale = GetScaleForWidth(label);
    label.GetTransform().SetLocalScale({scale, scale, scale});
}

void CustomTextExtension::FitScaleByTextSize(CustomText& label, engine::Vector2 size) {
    const std::string& text = label.GetText();
    // Only explicit line breaks count; lines that wrap by themselves are not included.
    const auto lines = static_cast<float>(1 + std::count(text.begin(), text.end(), '\n'));
    const auto fontSize = static_cast<float>(label.GetFontSize());
    const float base = fontSize / kBaseSize, needed = lines * fontSize;
    const float fit = size.y * base / needed;
    const float heightScale = fontSize < kBaseSize ? base * std::min(fit, 1.f) : std::min(fit, base);
    // The area grows to hold all lines before it is scaled down: three lines at size 22 need 66,
    // and for a height of 44 the scale of 2/3 brings them back to 44. GetScaleForWidth reads the
    // width set here, so this comes before it.
    label.GetRectTransform().SetSizeDelta({size.x, std::max(size.y, needed)});
    const float scale = std::min(heightScale, GetScaleForWidth(label));
    label.GetTransform().SetLocalScale({scale, scale, scale});
}

float CustomTextExtension::GetPreferredHeightForCustom(CustomText& label, std::string_view text) {
    // A copy, because SetText replaces the label's string, and the old text has to be put back
    // after measuring.
    const std::string before = label.GetText();
    label.SetText(text);
    const float height = label.GetPreferredHeightForCustom();
    label.SetText(before);
    return height;
}

} // namespace game
