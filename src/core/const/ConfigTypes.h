/*
 * Lists the choices for camera, input, screen, quality and visibility settings as small integers.
 * In the enums that have a Max, the choices start at 0 without gaps, so Max is their count and an
 * exclusive upper bound for a loop or a range check. The enums without a Max need their last
 * member as the bound instead.
 */
#pragma once

namespace game {

// Options of the settings menu.

enum class BattleCameraType {
    Camera1 = 0,
    Camera2 = 1,
    Fixed = 2,
    Max = 3,
};

enum class BattleTargetChangeButtonPositionType {
    Left = 0,
    Bottom = 1,
    Max = 2,
};

enum class CameraControlDragType {
    Drag = 0,
    Stick = 1,
    Max = 2,
};

enum class CameraControlHandType {
    Split = 0,
    OneHand = 1,
    Max = 2,
};

enum class CameraRotationSpeedType {
    Low = 0,
    Middle = 1,
    High = 2,
    Max = 3,
};

enum class DisplayLanguageType {
    SystemLanguage = 0,
    Japanese = 1,
    English = 2,
    Korean = 3,
    ChineseTraditional = 4,
    Max = 5,
};

enum class DisplayNameType {
    Hide = 0,
    NameOnly = 1,
    UserIdOnly = 2,
    NameAndUserId = 3,
    Max = 4,
};

enum class FieldStereoCameraType {
    None = 0,
    VR2D = 1,
    VR3D = 2,
    Anaglyph = 3,
};

enum class InputControlType {
    None = 0,
    Touchscreen = 1,
    Keyboard = 2,
    Controller = 3,
};

enum class ScreenOrientationType {
    Auto = 0,
    Portrait = 1,
    ReversePortrait = 2,
    SensorPortrait = 3,
    Landscape = 4,
    ReverseLandscape = 5,
    SensorLandscape = 6,
    Max = 7,
    // Repeats the value of SensorLandscape. As an exclusive bound it therefore admits 0 to 5 and
    // leaves SensorLandscape out, whereas Max admits 0 to 6.
    ConfigMax = 6,
};

enum class ScreenResolutionType {
    // Quality falls as the number rises, the reverse of ShadowType and UISizeType, so a comparison
    // with < means "better" here and "lower" there.
    VeryHigh = 0,
    High = 1,
    Middle = 2,
    Low = 3,
    VeryLow = 4,
    Max = 5,
};

enum class ShadowType {
    None = 0,
    Circle = 1,
    RealtimeLow = 2,
    RealtimeMiddle = 3,
    RealtimeHigh = 4,
    Max = 5,
};

enum class Stereo3DType {
    None = 0,
    Anaglyph = 1,
    SideBySide = 2,
    TopAndBottom = 3,
    Interlaced = 4,
    Checkerboard = 5,
};

enum class TargetFrameRateType {
    VeryHigh = 0,
    High = 1,
    Middle = 2,
    Low = 3,
    // Comes after Low, so the numbers are not in order of speed. Choose by name, not by comparing
    // values.
    FpsBy120 = 4,
    Max = 5,
};

enum class UISizeType {
    HD = 0,
    HDPlus = 1,
    FullHD = 2,
    Max = 3,
};

enum class VisibleHeadAccessoryType {
    Invisible = 0,
    Visible = 1,
    VisiblePlayer = 2,
    VisiblePartner = 3,
    Max = 4,
};

enum class VisibleMotionAccessoryType {
    Invisible = 0,
    Visible = 1,
    VisibleParty = 2,
    Max = 3,
};

enum class VisibleMotionHeadType {
    Invisible = 0,
    Visible = 1,
    VisibleParty = 2,
    Max = 3,
};

enum class VisibleMotionWeaponType {
    Invisible = 0,
    Visible = 1,
    VisibleParty = 2,
    Max = 3,
};

enum class VisibleWeaponType {
    Invisible = 0,
    Visible = 1,
    VisiblePlayer = 2,
    VisiblePartner = 3,
    Max = 4,
};

// Stereoscopic display mode.
enum class VRType {
    Off = 0,
    VR2D = 1,
    VR3D = 2,
    Anaglyph = 3,
};

} // namespace game
