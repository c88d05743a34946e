#pragma once

#include "engine/canvas/Text.h"

#include <cstdint>
#include <string_view>

namespace game {

// The ordinary label: a text with a shadow and an outline. Whatever its size, it is laid out at 22 and scaled, so that
// all labels share their glyphs; unless it scales to the screen.
class CustomText : public engine::Text {
public:
    static constexpr std::int32_t BaseFontSize = 22;

    void SetActive(bool active);
    void SetPosition(float x, float y);

    bool IsShadowEnabled() const { return _shadowEnabled; }
    void SetShadowEnabled(bool enabled) { Change(_shadowEnabled, enabled); }
    engine::Color32 GetShadowColor() const { return _shadowColor; }
    void SetShadowColor(engine::Color32 color) { Change(_shadowColor, color); }
    bool IsOutlineEnabled() const { return _outlineEnabled; }
    void SetOutlineEnabled(bool enabled) { Change(_outlineEnabled, enabled); }
    engine::Color32 GetOutlineColor() const { return _outlineColor; }
    void SetOutlineColor(engine::Color32 color) { Change(_outlineColor, color); }
    engine::Vector2 GetShadowOffset() const { return _shadowOffset; } // also how far the outline lies out
    void SetShadowOffset(engine::Vector2 offset) { Change(_shadowOffset, offset); }

    std::int32_t GetFontSize() const { return _fontSize; }
    void SetFontSize(std::int32_t size);
    bool IsScaleToScreenEnabled() const { return _scaleToScreenEnabled; }
    void SetScaleToScreenEnabled(bool enabled) { _scaleToScreenEnabled = enabled; } // before the size is set

    float GetWidth() const; // as it shows
    float GetHeight() const;
    float GetPixelsPerUnitForCustom() const;
    engine::TextSettings GetGenerationSettingsForCustom(engine::Vector2 extents) const;
    float GetPreferredWidthForCustom() const;
    float GetPreferredHeightForCustom() const;

protected:
    void BuildMesh(engine::CanvasMesh& mesh) override;

private:
    template <class Value>
    void Change(Value& value, Value by) {
        if (value == by)
            return;
        value = by;
        MarkMeshChanged();
    }
    void AddPass(engine::CanvasMesh& mesh, engine::Vector2 offset, const engine::Color32* color) const;

    bool _shadowEnabled = false, _outlineEnabled = false;
    engine::Color32 _shadowColor{0, 0, 0, 255}, _outlineColor{0, 0, 0, 255};
    engine::Vector2 _shadowOffset{2, -2};
    std::int32_t _fontSize = BaseFontSize;
    bool _scaleToScreenEnabled = false;
};

// Makes labels small enough for what they have to say.
class CustomTextExtension {
public:
    static void FitScaleByTextWidth(CustomText& label); // its longest line fits its width
    static void FitScaleByTextSize(CustomText& label, engine::Vector2 size);
    static float GetPreferredHeightForCustom(CustomText& label, std::string_view text); // if it said that
};

} // namespace game
