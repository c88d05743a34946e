#include "engine/canvas/Text.h"

#include "engine/canvas/Canvas.h"
#include "engine/canvas/RectTransform.h"

namespace engine {

Text::Text() { _settings.font = Font::GetDefault(); }

void Text::SetText(std::string_view text) {
    if (text == _text)
        return;
    _text = text;
    MarkMeshChanged();
}

void Text::SetSettings(const TextSettings& settings) {
    if (settings == _settings)
        return;
    _settings = settings;
    MarkMeshChanged();
}

void Text::SetFontSize(std::int32_t size) {
    TextSettings settings = _settings;
    settings.fontSize = size;
    SetSettings(settings);
}

void Text::SetAlignment(TextAnchor anchor) {
    TextSettings settings = _settings;
    settings.anchor = anchor;
    SetSettings(settings);
}

void Text::SetLineSpacing(float spacing) {
    TextSettings settings = _settings;
    settings.lineSpacing = spacing;
    SetSettings(settings);
}

float Text::GetPixelsPerUnit() const {
    const Canvas* canvas = GetCanvas();
    return canvas ? canvas->GetRoot().GetScaleFactor() : 1;
}

TextSettings Text::GetGenerationSettings(Vector2 extents) const {
    TextSettings settings = _settings;
    settings.color = GetColor();
    settings.extents = extents;
    settings.pivot = GetRectTransform().GetPivot();
    settings.scaleFactor = GetPixelsPerUnit();
    return settings;
}

float Text::GetPreferredWidth() const {
    return TextGenerator::GetPreferredWidth(_text, GetGenerationSettings({})) / GetPixelsPerUnit();
}

bool Text::IsOutdated() const { return _generator.IsOutdated(); }

void Text::BuildMesh(CanvasMesh& mesh) {
    _generator.Generate(_text, GetGenerationSettings(GetRectTransform().GetRect().Size()));
    const float unit = 1 / GetPixelsPerUnit();
    mesh.vertices = _generator.GetVertices();
    for (DrawVertex& vertex : mesh.vertices)
        vertex.position *= unit;
    for (std::uint32_t first = 0; first < mesh.vertices.size(); first += 4) {
        mesh.AddTriangle(first, first + 1, first + 2);
        mesh.AddTriangle(first + 2, first + 3, first);
    }
}

} // namespace engine
