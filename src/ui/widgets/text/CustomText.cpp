#include "ui/widgets/text/CustomText.h"

#include "engine/canvas/RectTransform.h"
#include "engine/scene/SceneObject.h"

#include <algorithm>
#include <cmath>

namespace game {

void CustomText::SetActive(bool active) { GetObject().SetActive(active); }

void CustomText::SetPosition(float x, float y) { GetRectTransform().SetAnchoredPosition({x, y}); }

void CustomText::SetFontSize(std::int32_t size) {
    Replace(_fontSize, size);
    Text::SetFontSize(_scaleToScreenEnabled ? size : baseFontSize);
    const engine::Vector3 scale = engine::Vector3::One() * GetFontScale();
    if (!_scaleToScreenEnabled && scale != GetTransform().GetLocalScale())
        GetTransform().SetLocalScale(scale);
}

float CustomText::GetFontScale() const {
    return _scaleToScreenEnabled ? 1 : static_cast<float>(_fontSize) / static_cast<float>(baseFontSize);
}

float CustomText::GetWidth() const { return GetRectTransform().GetSizeDelta().x * GetTransform().GetLocalScale().x; }
float CustomText::GetHeight() const { return GetRectTransform().GetSizeDelta().y * GetTransform().GetLocalScale().y; }

// Returns the number of screen pixels per label unit. Glyphs are rasterized at their size on screen, to avoid blurring.
float CustomText::GetPixelsPerUnitForCustom() const { return GetPixelsPerUnit() * GetFontScale(); }

engine::TextSettings CustomText::GetGenerationSettingsForCustom(engine::Vector2 extents) const {
    engine::TextSettings settings = GetGenerationSettings(extents);
    settings.scaleFactor = GetPixelsPerUnitForCustom();
    return settings;
}

float CustomText::GetPreferredWidthForCustom() const {
    return engine::TextGenerator::GetPreferredWidth(GetText(), GetGenerationSettingsForCustom({})) /
           GetPixelsPerUnitForCustom();
}

float CustomText::GetPreferredHeightForCustom() const {
    return engine::TextGenerator::GetPreferredHeight(GetText(),
                                                     GetGenerationSettingsForCustom({GetAdjustedRect().width, 0})) /
           GetPixelsPerUnitForCustom();
}

void CustomText::BuildMesh(engine::CanvasMesh& mesh) {
    _generator.Generate(GetText(), GetGenerationSettingsForCustom(GetRectTransform().GetRect().Size()));
    if (_generator.GetVertices().empty())
        return;
    const float pixels = GetPixelsPerUnitForCustom();
    // Round the offsets of the shadow and outline to whole pixels, to keep them sharp.
    const auto whole = [pixels](float units) { return std::round(units * pixels) / pixels; };
    const float raise = std::max(1.f, std::floor(pixels)) / pixels;
    const engine::Vector2 width{whole(_shadowOffset.x / GetFontScale()), whole(_shadowOffset.y / GetFontScale())};

    if (_shadowEnabled)
        AddPass(mesh, width, &_shadowColor);
    if (_outlineEnabled) {
        const float fit = GetBestFit();
        AddPass(mesh, {width.x * fit, 0}, &_outlineColor);
        AddPass(mesh, {0, -width.y * fit}, &_outlineColor);
        AddPass(mesh, {-width.x * fit, 0}, &_outlineColor);
        AddPass(mesh, {0, width.y * fit + raise}, &_outlineColor);
    }
    AddPass(mesh, {0, raise}, nullptr); // draw the text twice to make it slightly bolder
    AddPass(mesh, {}, nullptr);
}

// Returns the scale for the outline width, which is reduced if the text was shrunk to fit.
float CustomText::GetBestFit() const {
    const engine::TextSettings& settings = GetSettings();
    if (!settings.bestFit || settings.maxSize < 2)
        return 1;
    const float used = static_cast<float>(_generator.GetUsedFontSize()) / GetPixelsPerUnitForCustom();
    return used / static_cast<float>(settings.maxSize - 1);
}

// Draws the text with an offset. If `color` is set, it applies to the whole text. Otherwise, each character has its own
// colour.
void CustomText::AddPass(engine::CanvasMesh& mesh, engine::Vector2 offset, const engine::Color32* color) const {
    const float unit = 1 / GetPixelsPerUnitForCustom();
    const auto first = static_cast<std::uint32_t>(mesh.vertices.size());
    for (engine::DrawVertex vertex : _generator.GetVertices()) {
        vertex.position = vertex.position * unit + engine::Vector3{offset.x, offset.y, 0};
        if (color) {
            vertex.color = *color;
            vertex.color.a = static_cast<std::uint8_t>(GetColor().a * static_cast<float>(color->a));
        }
        mesh.vertices.push_back(vertex);
    }
    for (auto i = first; i < mesh.vertices.size(); i += 4) {
        mesh.AddTriangle(i, i + 1, i + 2);
        mesh.AddTriangle(i + 2, i + 3, i);
    }
}

} // namespace game
