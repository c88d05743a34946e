/*
 * Starts and stops the platform managers, and passes screen, pad button and application requests
 * on to the engine. Initialize records the screen's size, which Resize replaces later.
 * GetOriginalScreenSize, IsDeviceLandscape and the SetResolution overload for one side work from
 * this record instead of asking the engine, so they need Initialize first and Resize after a
 * change.
 */
#include "platform/Hardware.h"

#include "core/asset/AssetManager.h"
#include "core/file/FileManager.h"
#include "core/http/UrlConnectionManager.h"
#include "core/resource/ResourceManager.h"
#include "core/sound/SoundManager.h"
#include "engine/app/Application.h"
#include "engine/app/Screen.h"
#include "platform/dynamics/DynamicsFieldManager.h"
#include "platform/effect/EffectManager.h"
#include "platform/input/InputManager.h"
#include "platform/input/PadData.h"
#include "platform/material/MaterialPropertyEditor.h"
#include "platform/material/ShaderManager.h"

#include <algorithm>

namespace game {
namespace {

using engine::Screen;
using engine::ScreenOrientation;

HardwareInitParam hardwareParam;
ScreenSize nativeScreenSize{0, 0};
// SetPadButtonEnter changes both together, so that they stay opposites.
PadButton padButtonEnter = PadButton::Circle, padButtonCancel = PadButton::Cross;

} // namespace

ScreenSafeArea Hardware::screenSafeArea;

void Hardware::Initialize(const HardwareInitParam& param) {
    // Stored first, so that GetEntryPoint already works while the managers start.
    hardwareParam = param;
    nativeScreenSize = {Screen::GetWidth(), Screen::GetHeight()};
    screenSafeArea = ScreenSafeArea();
    // Discards an earlier choice of buttons: each Initialize begins with Circle as enter and Cross
    // as cancel.
    SetPadButtonEnter(PadButtonMeaning::CircleIsEnter);
    InputManager::Initialize();
    FileManager::Initialize();
    AssetManager::Initialize();
    ResourceManager::Initialize();
    SoundManager::Initialize();
    ShaderManager::Initialize();
    EffectManager::Initialize();
    DynamicsFieldManager::Initialize();
    MaterialPropertyEditor::Initialize();
    UrlConnectionManager::Initialize();
    // Has to follow InputManager::Initialize above, as it changes that manager's setting.
    InputManager::SetGyroEnabled(false);
}

// Stops the managers in exactly the reverse order of Initialize, so that each one ends before
// those that were started ahead of it. A new manager needs a call in both functions, at mirrored
// positions.
void Hardware::Terminate() {
    UrlConnectionManager::Terminate();
    MaterialPropertyEditor::Terminate();
    DynamicsFieldManager::Terminate();
    EffectManager::Terminate();
    ShaderManager::Terminate();
    SoundManager::Terminate();
    ResourceManager::Terminate();
    AssetManager::Terminate();
    FileManager::Terminate();
    InputManager::Terminate();
    // GetEntryPoint returns null again from here on. The recorded screen size and the pad buttons
    // keep their values until the next Initialize.
    hardwareParam = {};
}

engine::Component* Hardware::GetEntryPoint() { return hardwareParam.entryPoint; }

bool Hardware::IsLandscape() { return Screen::GetWidth() >= Screen::GetHeight(); }
// Uses the recorded size, so unlike IsLandscape it doesn't follow a change of the window until
// Resize is called.
bool Hardware::IsDeviceLandscape() { return nativeScreenSize.width >= nativeScreenSize.height; }

ScreenSize Hardware::GetOriginalScreenSize(bool landscape) {
    // Swaps the sides if the requested orientation differs from the recorded one. With 1080 x 2340
    // recorded, `landscape` gives 2340 x 1080, and portrait gives the record unchanged.
    return landscape == IsDeviceLandscape() ? nativeScreenSize
                                            : ScreenSize{nativeScreenSize.height, nativeScreenSize.width};
}
ScreenSize Hardware::GetOriginalScreenSize() { return nativeScreenSize; }

// Not the opposite of IsScreenOrientationPortrait: for a value that is none of the four fixed
// orientations, both return false.
bool Hardware::IsScreenOrientationLandscape() {
    const ScreenOrientation orientation = Screen::GetOrientation();
    return orientation == ScreenOrientation::LandscapeLeft || orientation == ScreenOrientation::LandscapeRight;
}
bool Hardware::IsScreenOrientationPortrait() {
    const ScreenOrientation orientation = Screen::GetOrientation();
    return orientation == ScreenOrientation::Portrait || orientation == ScreenOrientation::PortraitUpsideDown;
}

void Hardware::Resize() { nativeScreenSize = {Screen::GetNativeWidth(), Screen::GetNativeHeight()}; }

void Hardware::SetResolution(std::int32_t width, std::int32_t height) { Screen::SetResolution(width, height); }

void Hardware::SetResolution(std::int32_t height) {
    const auto [nativeWidth, nativeHeight] = nativeScreenSize;
    const float shorter = static_cast<float>(std::min(nativeWidth, nativeHeight));
    // The cap of 1 prevents a resolution above the native one. For a native 1440 x 2960 and a
    // height of 720, the scale is 0.5 and the result 720 x 1480; a height of 2000 gives the native
    // size. Both sides share the scale to keep the aspect ratio, and fractions of a pixel are cut
    // off.
    const float scale = std::min(static_cast<float>(height) / shorter, 1.f);
    Screen::SetResolution(static_cast<std::int32_t>(static_cast<float>(nativeWidth) * scale),
                          static_cast<std::int32_t>(static_cast<float>(nativeHeight) * scale));
}

void Hardware::SetFullScreenMode(bool fullScreen) { Screen::SetFullScreen(fullScreen); }

void Hardware::SetIdleTimerDisabled(bool disabled) {
    Screen::SetSleepTimeout(disabled ? Screen::neverSleep : Screen::systemSleep);
}

void Hardware::SetScreenOrientation(ScreenOrientation orientation) {
    // Relies on the fixed orientations being consecutive in the enum, from Portrait to
    // LandscapeRight. Other values are ignored.
    if (orientation >= ScreenOrientation::Portrait && orientation <= ScreenOrientation::LandscapeRight)
        Screen::SetOrientation(orientation);
}
// Only the orientation is applied; the two sizes have no effect here.
void Hardware::SetScreenOrientationWithSize(ScreenOrientation orientation, std::int32_t, std::int32_t) {
    SetScreenOrientation(orientation);
}
void Hardware::SetScreenOrientationWithResolution(ScreenOrientation orientation, std::int32_t) {
    SetScreenOrientation(orientation);
}

// Sets the permission for all four directions, including the false ones, so that none remains from
// an earlier call.
void Hardware::SetScreenAutoRotation(bool landscapeLeft, bool landscapeRight, bool portrait, bool portraitUpsideDown) {
    Screen::SetOrientation(ScreenOrientation::AutoRotation);
    Screen::SetRotationAllowed(ScreenOrientation::LandscapeLeft, landscapeLeft);
    Screen::SetRotationAllowed(ScreenOrientation::LandscapeRight, landscapeRight);
    Screen::SetRotationAllowed(ScreenOrientation::Portrait, portrait);
    Screen::SetRotationAllowed(ScreenOrientation::PortraitUpsideDown, portraitUpsideDown);
}

void Hardware::SetScreenOrientationLockFlag(bool flag) {
    if (!flag) {
        // Unlocking doesn't touch the permitted directions, which are set by
        // SetScreenAutoRotation.
        Screen::SetOrientation(ScreenOrientation::AutoRotation);
        return;
    }
    // Lock to landscape or portrait by the window's aspect ratio. The reported orientation only determines which of the
    // two landscape or portrait orientations to use.
    const ScreenOrientation current = Screen::GetOrientation();
    // For example, a wide window that reports Portrait is locked to LandscapeLeft, while one that
    // reports LandscapeRight stays as it is.
    if (IsLandscape())
        Screen::SetOrientation(current == ScreenOrientation::LandscapeRight ? current
                                                                            : ScreenOrientation::LandscapeLeft);
    else
        Screen::SetOrientation(current == ScreenOrientation::PortraitUpsideDown ? current
                                                                                : ScreenOrientation::Portrait);
}

void Hardware::SetPadButtonEnter(PadButtonMeaning meaning) {
    // Any other meaning than CrossIsEnter selects Circle as enter.
    const bool cross = meaning == PadButtonMeaning::CrossIsEnter;
    padButtonEnter = cross ? PadButton::Cross : PadButton::Circle;
    padButtonCancel = cross ? PadButton::Circle : PadButton::Cross;
}
PadButton Hardware::GetPadButtonEnter() { return padButtonEnter; }
PadButton Hardware::GetPadButtonCancel() { return padButtonCancel; }

void Hardware::OpenUrl(const std::string& url) { engine::Application::OpenUrl(url); }
void Hardware::Quit() { engine::Application::Quit(); }

} // namespace game
