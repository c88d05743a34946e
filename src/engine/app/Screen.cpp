/*
 * Keeps track of the display's native size, the size at which frames are rendered, and the
 * orientation. `scale` links the two sizes, and changes to the rendered size are passed to
 * Graphics::Resize. `device` is how the device is held and `orientation` is what the program
 * shows; FollowDevice brings them together as far as auto-rotation and the allowed orientations
 * permit. Without a window the same bookkeeping runs on plain numbers, so headless runs can rotate
 * and resize too. The state exists between Initialize and Terminate.
 */
#include "engine/app/Screen.h"

#include "engine/app/Window.h"
#include "engine/graphics/Graphics.h"

#include <algorithm>
#include <array>
#include <cmath>

namespace engine {
namespace {

bool IsLandscapeOrientation(ScreenOrientation orientation) {
    return orientation == ScreenOrientation::LandscapeLeft || orientation == ScreenOrientation::LandscapeRight;
}

} // namespace

struct Screen::State {
    // Not owned, and null in headless runs. Like the sizes and orientations below, it has no
    // default and is set by Initialize.
    Window* window;
    std::int32_t nativeWidth, nativeHeight, width, height;
    float scale = 1; // rendered pixels per display pixel
    float dpi = 320;
    std::array<std::int32_t, 4> insets{}; // left, top, right, bottom
    InsetsListener insetsListener;
    bool verticalSync = true, autoRotation = true;
    std::array<bool, 5> allowed{true, true, true, true, true}; // indexed by orientation; index 0 is unused
    ScreenOrientation orientation, device;
    std::int32_t frameRate = 0;

    // Derives the rendered size from the native one: 1280x720 at scale 0.5 gives 640x360. The
    // minimum of 1 avoids an empty size.
    void Fit() {
        width = std::max(1, static_cast<std::int32_t>(std::lround(nativeWidth * scale)));
        height = std::max(1, static_cast<std::int32_t>(std::lround(nativeHeight * scale)));
        Graphics::Resize(width, height);
    }
    // Resizes only if the shape has to change: going from LandscapeLeft to LandscapeRight just
    // stores the orientation, while Portrait at 1280x720 leads to 720x1280. A square counts as
    // landscape.
    void Turn(ScreenOrientation to) {
        orientation = to;
        if (IsLandscapeOrientation(to) == (nativeWidth >= nativeHeight))
            return;
        if (!window) {
            std::swap(nativeWidth, nativeHeight);
            std::swap(width, height);
            return Graphics::Resize(width, height);
        }
        // The window may end up with another size than requested, so the actual one is read back
        // before the rendered size is derived.
        window->Resize(nativeHeight, nativeWidth);
        nativeWidth = window->GetPixelWidth();
        nativeHeight = window->GetPixelHeight();
        Fit();
    }
    // Prefers the device's orientation, then keeps the current one if it is allowed, and otherwise
    // takes the first allowed one by index. If only Portrait is allowed while both are
    // LandscapeLeft, it turns to Portrait. If none is allowed, nothing changes.
    void FollowDevice() {
        if (!autoRotation)
            return;
        if (allowed[static_cast<std::size_t>(device)])
            Turn(device);
        else if (!allowed[static_cast<std::size_t>(orientation)])
            for (std::size_t other = 1; other < allowed.size(); ++other)
                if (allowed[other])
                    return Turn(static_cast<ScreenOrientation>(other));
    }
};
std::unique_ptr<Screen::State> Screen::_state;

// Runs before Graphics::Initialize, which takes its size from here, so it doesn't call
// Graphics::Resize. Without a window, the default DPI stays.
void Screen::Initialize(Window* window, std::int32_t width, std::int32_t height) {
    _state = std::make_unique<State>();
    _state->window = window;
    _state->nativeWidth = _state->width = width;
    _state->nativeHeight = _state->height = height;
    _state->orientation = width >= height ? ScreenOrientation::LandscapeLeft : ScreenOrientation::Portrait;
    _state->device = _state->orientation;
    if (window)
        _state->dpi = window->GetDpi();
}
void Screen::Terminate() { _state.reset(); }

std::int32_t Screen::GetWidth() { return _state->width; }
std::int32_t Screen::GetHeight() { return _state->height; }
void Screen::SetResolution(std::int32_t width, std::int32_t height) {
    _state->width = std::max(width, 1);
    _state->height = std::max(height, 1);
    // Compares the longer sides, so that the scale remains valid after a rotation. 640x360 on a
    // native 1280x720 gives 0.5, and a window turned to 720x1280 is then rendered at 360x640.
    _state->scale = static_cast<float>(std::max(_state->width, _state->height)) /
                    static_cast<float>(std::max(_state->nativeWidth, _state->nativeHeight));
    Graphics::Resize(_state->width, _state->height);
}

std::int32_t Screen::GetNativeWidth() { return _state->nativeWidth; }
std::int32_t Screen::GetNativeHeight() { return _state->nativeHeight; }
// In native pixels, with y counted from the bottom, which is why the bottom inset is the origin.
// At 1280x720, insets of 40, 0, 40 and 20 give x 40, y 20, width 1200 and height 700.
Rect Screen::GetSafeArea() {
    const auto [left, top, right, bottom] = _state->insets;
    return {static_cast<float>(left), static_cast<float>(bottom),
            static_cast<float>(_state->nativeWidth - left - right),
            static_cast<float>(_state->nativeHeight - top - bottom)};
}
float Screen::GetDpi() { return _state->dpi; }

void Screen::SetFullScreen(bool fullScreen) {
    if (_state->window)
        _state->window->SetFullScreen(fullScreen);
}

ScreenOrientation Screen::GetOrientation() { return _state->orientation; }
// A fixed orientation ends auto-rotation and isn't checked against the allowed ones. Without a
// window, `device` keeps its value, so a later AutoRotation can return to how the device is held.
void Screen::SetOrientation(ScreenOrientation orientation) {
    _state->autoRotation = orientation == ScreenOrientation::AutoRotation;
    if (_state->autoRotation)
        return _state->FollowDevice();
    _state->Turn(orientation);
    if (_state->window) // the window's shape determines the device orientation
        _state->device = orientation;
}
// Applied at once: forbidding the orientation in use can turn the screen during this call.
void Screen::SetRotationAllowed(ScreenOrientation orientation, bool allowed) {
    _state->allowed[static_cast<std::size_t>(orientation)] = allowed;
    _state->FollowDevice();
}

void Screen::SetSleepTimeout(std::int32_t timeout) {
    if (_state->window)
        _state->window->SetAwake(timeout == neverSleep);
}

std::int32_t Screen::GetTargetFrameRate() { return _state->frameRate; }
void Screen::SetTargetFrameRate(std::int32_t rate) { _state->frameRate = std::max(rate, 0); }
bool Screen::IsVerticalSync() { return _state->verticalSync; }
// The engine's frame limiter reads this flag too and doesn't sleep for a visible window while it
// is on.
void Screen::SetVerticalSync(bool enabled) {
    _state->verticalSync = enabled;
    if (_state->window)
        _state->window->SetVerticalSync(enabled);
}

// Takes a size that the display already has, so unlike Turn it doesn't resize the window.
// Repeating the size that Turn has stored has no effect.
void Screen::ChangeNativeSize(std::int32_t width, std::int32_t height) {
    if (width == _state->nativeWidth && height == _state->nativeHeight)
        return;
    _state->nativeWidth = width;
    _state->nativeHeight = height;
    _state->Fit();
    // If the user resizes the window to another shape, treat it as turning the device.
    if (IsLandscapeOrientation(_state->device) != (width >= height))
        _state->device = width >= height ? ScreenOrientation::LandscapeLeft : ScreenOrientation::Portrait;
    // Doesn't use FollowDevice, which could turn to another orientation if this one isn't allowed,
    // and so resize the window against the user's wish.
    if (_state->autoRotation && _state->allowed[static_cast<std::size_t>(_state->device)])
        _state->orientation = _state->device;
}
// Stored even while auto-rotation is off, so that turning it on later finds the current value.
void Screen::TurnDevice(ScreenOrientation orientation) {
    _state->device = orientation;
    _state->FollowDevice();
}
void Screen::SetSafeInsets(std::int32_t left, std::int32_t top, std::int32_t right, std::int32_t bottom) {
    _state->insets = {left, top, right, bottom};
    if (_state->insetsListener)
        _state->insetsListener(left, top, right, bottom);
}
// Calls the new listener at once with the present insets, so it doesn't matter whether they were
// set before or after. An empty listener ends the notifications.
void Screen::SetInsetsListener(InsetsListener listener) {
    _state->insetsListener = std::move(listener);
    const auto [left, top, right, bottom] = _state->insets;
    if (_state->insetsListener)
        _state->insetsListener(left, top, right, bottom);
}

} // namespace engine
