#pragma once

#include "engine/canvas/Graphic.h"
#include "engine/text/TextGenerator.h"

#include <string>
#include <string_view>

namespace engine {

// A text in its rectangle. Its settings may be changed through the functions; a derived graphic can take the generated
// vertices and build its own mesh from them.
class Text : public Graphic {
public:
    Text();

    const std::string& GetText() const { return _text; }
    void SetText(std::string_view text);
    const std::shared_ptr<const Font>& GetFont() const { return _settings.font; }
    // Everything but the rectangle and the scale, which come from the graphic.
    const TextSettings& GetSettings() const { return _settings; }
    void SetSettings(const TextSettings& settings);
    void SetFontSize(std::int32_t size);
    void SetAlignment(TextAnchor anchor);
    void SetLineSpacing(float spacing);

    // Pixels of the screen to a unit of the canvas.
    float GetPixelsPerUnit() const;
    TextSettings GetGenerationSettings(Vector2 extents) const;
    float GetPreferredWidth() const;
    const TextGenerator& GetGenerator() const { return _generator; } // of the last mesh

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

// What a text has in a template: a graphic's fields, "text", and the settings by their names.
void ReadTextFields(Text& text, FieldReader& read);

} // namespace engine
