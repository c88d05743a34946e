/*
 * Fixed numbers and names shared by scene, camera, touch and quality code. Nothing runs here: each
 * struct is only a scope for compile-time constants and needs no instance. As static constexpr
 * members they are implicitly inline, so many source files can include the header without a
 * separate definition. A layer appears in two forms, an index and a bit mask, and the two lists
 * have to be kept in step by hand.
 */
#pragma once

#include <cstdint>
#include <string_view>

namespace game {

// Scene layers, which cameras, lights and ray casts select, and their bit masks.
struct LayerNumber {
    static constexpr std::int32_t Default = 0;
    static constexpr std::int32_t TransparentFX = 1;
    static constexpr std::int32_t IgnoreRaycast = 2;
    static constexpr std::int32_t Water = 4;
    static constexpr std::int32_t UI = 5;
    static constexpr std::int32_t Ground = 8;
    static constexpr std::int32_t Wall = 9;
    static constexpr std::int32_t CharacterWall = 10;
    static constexpr std::int32_t Map = 11;
    static constexpr std::int32_t Effect = 12;
    static constexpr std::int32_t Gimmick = 13;
    static constexpr std::int32_t Chara = 14;
    static constexpr std::int32_t Edit = 15;
    // An upper bound rather than a layer: a 32-bit mask has room for indexes 0 to 31.
    static constexpr std::int32_t Max = 32;

    // Each mask is 1 shifted left by the layer's index: Wall is 9, and 1 << 9 is 512. Masks
    // combine with |. An index passed in place of a mask still compiles but selects other layers,
    // since 9 has bits 0 and 3 set.
    static constexpr std::int32_t DefaultMask = 1;
    static constexpr std::int32_t TransparentFXMask = 2;
    static constexpr std::int32_t IgnoreRaycastMask = 4;
    static constexpr std::int32_t WaterMask = 16;
    static constexpr std::int32_t UIMask = 32;
    static constexpr std::int32_t GroundMask = 256;
    static constexpr std::int32_t WallMask = 512;
    static constexpr std::int32_t CharacterWallMask = 1024;
    static constexpr std::int32_t MapMask = 2048;
    static constexpr std::int32_t EffectMask = 4096;
    static constexpr std::int32_t GimmickMask = 8192;
    static constexpr std::int32_t CharaMask = 16384;
    static constexpr std::int32_t EditMask = 32768;
    static constexpr std::int32_t Nothing = 0;
    // In two's complement -1 has all 32 bits set, so it also covers layers that have no constant
    // above.
    static constexpr std::int32_t Everything = -1;
};

struct TagName {
    static constexpr std::string_view Untagged = "Untagged";
    static constexpr std::string_view MainCamera = "MainCamera";
};

// Rendering order of the cameras.
struct CameraDepthNumber {
    static constexpr std::int32_t Main = -1;
    static constexpr std::int32_t Sub = 0;
    static constexpr std::int32_t Filter = 4;
    static constexpr std::int32_t Stereo = 5;
    static constexpr std::int32_t UI = 10;
};

// Priority of touch areas: the lowest number receives the touch.
struct UIColliderPriority {
    static constexpr std::int32_t Alert = -550;
    static constexpr std::int32_t AlertFade = -500;
    // Equal to PredictiveText, so the number alone does not decide which of the two receives a
    // touch.
    static constexpr std::int32_t LoadingIcon = -100;
    static constexpr std::int32_t PredictiveText = -100;
    static constexpr std::int32_t WrapButtonHigh = -75;
    static constexpr std::int32_t WrapButtonBitHigh = -50;
    static constexpr std::int32_t CutsceneMessageWindow = -50;
    static constexpr std::int32_t Default = 0;
    static constexpr std::int32_t WrapButtonMiddle = 0;
    static constexpr std::int32_t WrapButtonLow = 75;
    static constexpr std::int32_t MainCanvas = 100;
    static constexpr std::int32_t Gesture = 400;
    static constexpr std::int32_t FieldTouchPanel = 500;
};

// A scoped enum, so a level needs a cast before it can be used as an integer index.
enum class QualityType {
    Default = 0,
    Fastest = 1,
    Fast = 2,
    Simple = 3,
    Good = 4,
    Beautiful = 5,
    Fantastic = 6,
};

} // namespace game
