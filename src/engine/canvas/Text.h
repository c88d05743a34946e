#pragma once

#include "engine/canvas/Graphic.h"
#include "engine/text/TextGenerator.h"

#include <string>
#include <string_view>

namespace engine {

// Renders text in its rectangle. Derived classes can override BuildMesh to change the generated vertices.
class Text : public Graphic {
public:
    Text();

    const std::string& GetText() const { return _text; }
    void SetText(std::string_view text);
    const std::shared_ptr<const Font>& GetFont() const { return _settings.font; }
    // All settings except the rectangle and scale, which depend on the object.
    const TextSettings& GetSettings() const { return _settings; }
    void SetSettings(const TextSettings& settings);
    void SetFontSize(std::int32_t size);
    void SetAlignment(TextAnchor anchor);
    void SetLineSpacing(float spacing);

    // Screen pixels per canvas unit.
    float GetPixelsPerUnit() const;
    TextSettings GetGenerationSettings(Vector2 extents) const;
    float GetPreferredWidth() const;
    const TextGenerator& GetGenerator() const { return _generator; } // contains the layout of the last mesh

    std::shared_ptr<const Texture> GetMainTexture() const override { return Font::GetAtlas(); }

protected:
    void BuildMesh(CanvasMesh& mesh) override;
    bool IsOutdated() const override;
    bool IsOnPixels() const override { return true; }

    TextGenerator _generator;

private:
    std::string _text;
    TextSettings _settings;
};

// Reads the template fields of a text: those of a graphic, "text", and the settings by name.
void ReadTextFields(Text& text, FieldReader& read);

} // namespace engine
