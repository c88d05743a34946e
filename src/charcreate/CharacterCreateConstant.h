#pragma once

#include "charcreate/CharacterCreateColorType.h"
#include "charcreate/CharacterCreateModes.h"
#include "engine/math/Vector.h"

#include <array>
#include <cstdint>
#include <string_view>

namespace game {

struct CharacterCreateConstant {
    // Limits and speeds of camera control. Distances are in world units.
    static constexpr float ZoomDistanceMin = 0, ZoomDistanceMax = 1.7f;
    static constexpr float PanDistanceMin = 0.5f, PanDistanceMax = 1.6f;
    static constexpr float RotateSensitivity = 0.25f; // degrees per pixel of a drag
    static constexpr float MouseTranslateSensitivity = 0.005f, MouseZoomSensitivity = 2;
    static constexpr float TouchTranslateSensitivity = 0.002f, TouchZoomSensitivity = 0.005f;
    static constexpr engine::Vector3 CharaCameraLookAtOffset{0, -0.1f, -1.5f};

    // Animations of panels and models, in seconds and virtual pixels.
    static constexpr float FadeDuration = 0.3f;
    static constexpr float DefaultInOutDuration = 0.15f, DefaultQuickInOutDuration = 0.1f;
    static constexpr float DefaultInOutOffset = 64, TitleInOutOffsetX = 128;
    static constexpr float ModelInOutDuration = 0.3f;
    static constexpr float ModelOffsetX = 0.1f; // world units
    static constexpr float MoveEditModelDuration = 0.6f;

    static constexpr engine::Color ModelSelectColor = engine::Color::White();
    static constexpr engine::Color ModelDeselectColor = engine::Color32(179, 147, 134, 255);
    static constexpr engine::Color ButtonTextColor = engine::Color32(49, 49, 49, 255);
    static constexpr engine::Color alphaButtonColor{1, 1, 1, 0.8f};
    static constexpr engine::Color MarkedButtonColor{1, 1, 0, 0.8f};

    // Palette indices: the colour at the time the page was opened, and for eyebrows, the hair colour.
    static constexpr std::int32_t SimpleColorRestoreColorIndex = 0;
    static constexpr std::int32_t SimpleEyebrowColorHairColorIndex = 8;

    static constexpr std::int32_t InheritCoordinateIndex = 1; // the preset with the character's current appearance
    static constexpr std::int32_t PresetMax = 3;
    static constexpr std::int32_t ModelMax = 4;

    // Clothes and voices of the models, by gender, and the animations that both genders share.
    static constexpr std::array<std::int32_t, 2> Tops{2, 3}, Bottoms{4, 5};
    static constexpr std::array<std::string_view, 2> AnimationNames{"idle_create", "gesture1"};
    static constexpr std::array<std::int32_t, 2> AnimationGroups{10001, 10002}; // idle; reaction to a tap
    using VoiceNums = std::array<std::int32_t, 3>;                              // number of samples for each voice
    static constexpr std::array<VoiceNums, 2> SampleVoiceNum{{{14, 14, 14}, {14, 17, 15}}};
};

// The scales of the colour sliders. Each shows a component from 0 to 1 multiplied by its scale.
struct CharacterCreateHsvColor {
    static constexpr std::int32_t HueMaxValue = 360, SaturationMaxValue = 360, ValueMaxValue = 360, GlossMaxValue = 360;
    static constexpr std::array<float, 4> MinValues{0, 0, 0, 0};
    static constexpr std::array<float, 4> MaxValues{HueMaxValue, SaturationMaxValue, ValueMaxValue, GlossMaxValue};
};

// A palette of predefined colours. Alpha is the gloss.
using CharacterCreatePalette = std::array<engine::Color, 9>;
const CharacterCreatePalette& GetPalette(CharacterCreateColorType color);

} // namespace game
