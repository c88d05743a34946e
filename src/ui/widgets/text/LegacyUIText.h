#pragma once

#include "engine/canvas/Graphic.h"
#include "engine/text/Font.h"

#include <cstdint>
#include <functional>
#include <string>
#include <string_view>
#include <vector>

namespace engine {
enum class TextAnchor;
}

namespace game {

// A text with tags for dialogue: colours, names, replaced words, and ruby text (reading aids) above characters. A
// full-width character is as wide as the font is high, a half-width one half of that. The text can be shown character
// by character; hidden ones keep their space.
//
//     <color=#RRGGBBAA>...</color>  <ruby=reading>...</ruby>  <name=player>  <name=partner>  <name=npcpc>
//     <x0> to <x3>                  the words of SetReplaceWord
class LegacyUIText final : public engine::Graphic {
public:
    static constexpr std::int32_t defaultFontSize = 22;
    static constexpr std::int32_t InvalidIndex = -1;

    // A displayed character. Ruby text is stored before the characters that it belongs to.
    struct TextInfo {
        char32_t code = 0;
        engine::Vector2 position; // pen position on the baseline
        float scale = 1;
        engine::Color32 color;
        engine::Glyph charInfo;
        std::int32_t rubyStartIndex = InvalidIndex; // index of the first character of its ruby text, or InvalidIndex
        std::int32_t rubyLength = 0;                // for ruby text: number of characters in the whole ruby text
        std::int32_t rubyTotalLength = 0;           // for ruby text: number of characters that it belongs to
        float alpha = 1;                            // 0 while hidden

        bool IsRuby() const { return rubyLength > 0; }
    };

    class Analysis; // parses a text with tags into TextInfos

    LegacyUIText();

    void SetFont(std::shared_ptr<const engine::Font> font) { Replace(_font, std::move(font)); }
    void SetText(std::string_view text);
    const std::string& GetText() const { return _text; }
    void SetFontSize(std::int32_t size) { Replace(_fontSize, size); } // layout size, before SetCharacterSize scales it
    void SetCharacterSize(std::int32_t size); // scales the text to this size; set the font size first
    void SetRubyScale(float scale) { Replace(_rubyScale, scale); }
    void SetMargin(float x, float y) { Replace(_margin, {x, y}); } // space between characters, and between lines
    void SetAlignment(engine::TextAnchor alignment) { Replace(_alignment, alignment); }
    void SetShadowEnabled(bool enabled) { Replace(_shadowEnabled, enabled); }
    void SetShadowColor(engine::Color32 color) { Replace(_shadowColor, color); }
    void SetShadowOffset(engine::Vector2 offset) { Replace(_shadowOffset, offset); } // also sets the outline width
    void SetOutlineEnabled(bool enabled) { Replace(_outlineEnabled, enabled); }
    void SetOutlineColor(engine::Color32 color) { Replace(_outlineColor, color); }
    void SetTagEnabled(bool enabled) { Replace(_tagEnabled, enabled); }
    void SetRubyEnabled(bool enabled) { Replace(_rubyEnabled, enabled); } // whether to reserve space for ruby text
    void SetRubyColor(engine::Color32 color) { Replace(_rubyColor, color); }
    void SetWordBreakEnabled(bool enabled) { Replace(_wordBreakEnabled, enabled); } // whether to wrap lines
    // Sets the word for a tag from <x0> to <x3>. Takes effect with the next update of the text.
    void SetReplaceWord(std::size_t index, std::string_view word) { _replaceWords[index] = word; }
    // Sets the number of visible characters. Below 0, all are visible.
    void SetShowTextLength(std::int32_t length) { Replace(_showTextLength, length); }
    std::int32_t GetShowTextLength() const { return _showTextLength; }
    std::int32_t GetTextLength() const { return _textLength; } // excludes ruby text; 0 until the mesh is built

    std::function<std::string()> npcPcNameCallback; // returns the text for <name=npcpc>

    std::shared_ptr<const engine::Texture> GetMainTexture() const override { return engine::Font::GetAtlas(); }

protected:
    void BuildMesh(engine::CanvasMesh& mesh) override;
    bool IsOutdated() const override { return !_textInfos.empty() && _atlasVersion != engine::Font::GetAtlasVersion(); }
    bool IsOnPixels() const override { return true; }

private:
    class Layout;

    template <class T>
    void Replace(T& field, T value) {
        if (field == value)
            return;
        field = std::move(value);
        MarkMeshChanged();
    }
    float GetCharacterScale() const { return static_cast<float>(_characterSize) / static_cast<float>(_fontSize); }
    void AddPass(engine::CanvasMesh& mesh, engine::Vector2 offset, const engine::Color32* color) const;

    std::shared_ptr<const engine::Font> _font;
    std::string _text;
    std::int32_t _fontSize = defaultFontSize;
    std::int32_t _characterSize = defaultFontSize;
    float _rubyScale = 0.5f;
    engine::Vector2 _margin;
    engine::TextAnchor _alignment{};
    bool _shadowEnabled = false, _outlineEnabled = false;
    bool _tagEnabled = false, _rubyEnabled = false, _wordBreakEnabled = false;
    engine::Color32 _shadowColor{0, 0, 0, 255};
    engine::Color32 _outlineColor{0, 0, 0, 255};
    engine::Vector2 _shadowOffset{2, -2};
    engine::Color32 _rubyColor{43, 31, 26, 255};
    std::vector<TextInfo> _textInfos; // characters of the last mesh
    std::int32_t _textLength = 0;
    std::int32_t _showTextLength = InvalidIndex;
    std::string _replaceWords[4];
    float _pixels = 1; // screen pixels per text unit
    std::uint32_t _atlasVersion = 0;
};

} // namespace game
