/*
 * Switches the shared look of panels between two presets. Choose stores the matching textures and
 * text colour in static members, while the other getters derive their result from _presetType at
 * each call. Values are returned as copies, so a widget has to read them again after a change.
 */
#include "ui/panel/UIPreset.h"

#include "ui/widgets/image/LegacyUIRawImage.h"

namespace game {
namespace {

constexpr std::uint8_t kDarkSkinButtonAlpha = 191;

} // namespace

// These values equal those of Type1, so the getters also work before Initialize.
UIPreset::PresetType UIPreset::_presetType = PresetType::Type1;
UIResource::NUM UIPreset::_commonTexture = UIResource::COMMON_2;
UIResource::NUM UIPreset::_localizeTexture = UIResource::COMMON_LOCALIZE_2;
engine::Color UIPreset::_normalTextColor = NormalTextColorBlack;

void UIPreset::Choose(PresetType type) {
    const bool dark = type == PresetType::Type2;
    _presetType = type;
    _commonTexture = dark ? UIResource::COMMON_3 : UIResource::COMMON_2;
    _localizeTexture = dark ? UIResource::COMMON_LOCALIZE_3 : UIResource::COMMON_LOCALIZE_2;
    _normalTextColor = dark ? NormalTextColorWhite : NormalTextColorBlack;
}

// Only Type2 greys out invalid text; in Type1 it looks like normal text.
engine::Color UIPreset::GetInvalidTextColor() {
    return _presetType == PresetType::Type2 ? InvalidTextColor : _normalTextColor;
}

UIResource::NUM UIPreset::GetPopupButtonTexture() {
    return _presetType == PresetType::Type2 ? UIResource::IMPROVE_COMMON : _commonTexture;
}

// Each rectangle fits the texture that GetPopupButtonTexture returns for the same preset, so
// change both together.
void UIPreset::SetPopupButtonUV(LegacyUIRawImage& image) {
    if (_presetType == PresetType::Type2) {
        image.SetUVPixel(112, 0, 48, 48);
        image.SetNinePatchBorder(22, 0, 22, 0);
    } else {
        image.SetUVPixel(512, 352, 56, 48);
        image.SetNinePatchBorder(24, 0, 24, 0);
    }
}

engine::Color UIPreset::GetButtonNormalColor() {
    return _presetType == PresetType::Type2 ? ImageColorBlack : engine::Color::White();
}

engine::Color32 UIPreset::GetYesColor() {
    // The constant is opaque; Type2 lowers its alpha to 191 of 255, about 75%.
    engine::Color32 color = ButtonYesColor;
    if (_presetType == PresetType::Type2)
        color.a = kDarkSkinButtonAlpha;
    return color;
}

engine::Color32 UIPreset::GetNoColor() {
    engine::Color32 color = ButtonNoColor;
    if (_presetType == PresetType::Type2)
        color.a = kDarkSkinButtonAlpha;
    return color;
}

} // namespace game
