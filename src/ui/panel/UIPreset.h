/*
 * Holds the palette and the current preset of panel widgets as static state, so one preset applies
 * to the whole program at a time. Initialize selects the first preset, and the getters spare
 * callers from testing the preset themselves.
 */
#pragma once

#include "engine/math/Vector.h"
#include "ui/panel/UIResource.h"

#include <cstdint>

namespace game {

class LegacyUIRawImage;

// The common textures of panels and menu widgets, and the text colours that match them.
class UIPreset {
public:
    enum class PresetType : std::int32_t { Type1 = 0, Type2 = 1 };

    // Color32 takes channels from 0 to 255, while Color uses 0 to 1, so 49 becomes about 0.19.
    static constexpr engine::Color NormalTextColorWhite = engine::Color32(255, 255, 255, 255);
    static constexpr engine::Color NormalTextColorBlack = engine::Color32(49, 49, 49, 255);
    static constexpr engine::Color InvalidTextColor{0.5f, 0.5f, 0.5f, 1};
    static constexpr engine::Color ButtonYesColor = engine::Color32(255, 180, 150, 255);
    static constexpr engine::Color ButtonNoColor = engine::Color32(150, 190, 255, 255);
    static constexpr engine::Color ImageColorWhite = engine::Color32(255, 253, 236, 255);
    static constexpr engine::Color ImageColorBlack = engine::Color32(23, 22, 16, 255);
    static constexpr engine::Color ImageColorOrange = engine::Color32(255, 153, 0, 255);
    static constexpr float Alpha100 = 1;
    static constexpr float Alpha75 = 0.75f;
    static constexpr float Alpha50 = 0.5f;
    static constexpr float Alpha25 = 0.25f;

    static void Initialize() { Choose(PresetType::Type1); }

    static PresetType GetPresetType() { return _presetType; }
    // This and the next getter return slot numbers for UIResource::getResource, not textures.
    // COMMON_2 and TITLE_COMMON_2 are both 0, and the other slots chosen here match in the same
    // way, so the numbers also fit the title screen's resources.
    static UIResource::NUM GetCommonTexture() { return _commonTexture; }
    static UIResource::NUM GetLocalizeTexture() { return _localizeTexture; }
    static engine::Color GetNormalTextColor() { return _normalTextColor; }
    static engine::Color GetInvalidTextColor();
    static UIResource::NUM GetPopupButtonTexture();
    static UIResource::NUM GetTargetButtonTexture() { return GetPopupButtonTexture(); }
    static void SetPopupButtonUV(LegacyUIRawImage& image); // only for images with GetPopupButtonTexture
    static engine::Color GetButtonNormalColor();
    static engine::Color32 GetYesColor();
    static engine::Color32 GetNoColor();

private:
    // Sets all four members below at once, so that the textures and the text colour can't come
    // from different presets.
    static void Choose(PresetType type);

    static PresetType _presetType;
    static UIResource::NUM _commonTexture, _localizeTexture;
    static engine::Color _normalTextColor;
};

} // namespace game
