#pragma once

#include "engine/canvas/Text.h"

#include <cstdint>

namespace game {

// The standard label: a text with an optional shadow and outline. A label of size n is laid out at size 22 and scaled
// by n / 22.
class CustomText final : public engine::Text {
public:
    static constexpr std::int32_t baseFontSize = 22;

    void SetActive(bool active);
    void SetPosition(float x, float y);

    void SetShadowEnabled(bool enabled) { Replace(_shadowEnabled, enabled); }
    void SetShadowColor(engine::Color32 color) { Replace(_shadowColor, color); }
    void SetShadowOffset(engine::Vector2 offset) { Replace(_shadowOffset, offset); } // also sets the outline width
    void SetOutlineEnabled(bool enabled) { Replace(_outlineEnabled, enabled); }
    void SetOutlineColor(engine::Color32 color) { Replace(_outlineColor, color); }
    bool IsShadowEnabled() const { return _shadowEnabled; }
    bool IsOutlineEnabled() const { return _outlineEnabled; }
    engine::Color32 GetShadowColor() const { return _shadowColor; }
    engine::Color32 GetOutlineColor() const { return _outlineColor; }

    void SetFontSize(std::int32_t size);
    std::int32_t GetFontSize() const { return _fontSize; }
    // If enabled, the text is laid out at its own size instead of size 22. Set the font size afterwards.
    void SetScaleToScreenEnabled(bool enabled) { _scaleToScreenEnabled = enabled; }
    bool IsScaleToScreenEnabled() const { return _scaleToScreenEnabled; }

    float GetWidth() const; // width on the canvas
    float GetHeight() const;
    float GetPixelsPerUnitForCustom() const; // screen pixels per label unit
    engine::TextSettings GetGenerationSettingsForCustom(engine::Vector2 extents) const;
    float GetPreferredWidthForCustom() const; // in label units
    float GetPreferredHeightForCustom() const;

protected:
    void BuildMesh(engine::CanvasMesh& mesh) override;

private:
    template <class T>
    void Replace(T& field, T value) {
        if (field == value)
            return;
        field = value;
        MarkMeshChanged();
    }
    float GetFontScale() const;
    float GetBestFit() const;
    void AddPass(engine::CanvasMesh& mesh, engine::Vector2 offset, const engine::Color32* color) const;

    bool _shadowEnabled = false;
    bool _outlineEnabled = false;
    engine::Color32 _shadowColor{0, 0, 0, 255};
    engine::Color32 _outlineColor{0, 0, 0, 255};
    engine::Vector2 _shadowOffset{2, -2};
    std::int32_t _fontSize = baseFontSize;
    bool _scaleToScreenEnabled = false;
};

} // namespace game
