#pragma once

#include "engine/math/Vector.h"

#include <cstdint>
#include <functional>
#include <memory>

namespace engine {

class Window;

enum class ScreenOrientation {
    Portrait = 1,
    PortraitUpsideDown = 2,
    LandscapeLeft = 3,
    LandscapeRight = 4,
    AutoRotation = 5,
};

// The screen of a device that can be rotated. If there is a window, it is the window's content, and changing the
// orientation resizes the window.
class Screen {
public:
    // Render resolution. Cameras, canvases, touches and the mouse use these pixels. The frame is scaled to the display.
    static std::int32_t GetWidth();
    static std::int32_t GetHeight();
    static void SetResolution(std::int32_t width, std::int32_t height);

    // Resolution of the display or window.
    static std::int32_t GetNativeWidth();
    static std::int32_t GetNativeHeight();
    static Rect GetSafeArea(); // in display pixels, without notches and system bars
    static float GetDpi();

    static void SetFullScreen(bool fullScreen);

    // Returns the current orientation, never AutoRotation. After setting AutoRotation, the screen follows the device
    // into allowed orientations.
    static ScreenOrientation GetOrientation();
    static void SetOrientation(ScreenOrientation orientation);
    static void SetRotationAllowed(ScreenOrientation orientation, bool allowed);

    static constexpr std::int32_t neverSleep = -1, systemSleep = -2;
    static void SetSleepTimeout(std::int32_t timeout);

    // Frame rate limit in frames per second; 0 for none. With vertical sync, the display's refresh rate applies
    // instead. Headless runs ignore both.
    static std::int32_t GetTargetFrameRate();
    static void SetTargetFrameRate(std::int32_t rate);
    static bool IsVerticalSync();
    static void SetVerticalSync(bool enabled);

    // Called by the engine and its driver. `window` is null for headless runs.
    static void Initialize(Window* window, std::int32_t width, std::int32_t height);
    static void Terminate();
    static void ChangeNativeSize(std::int32_t width, std::int32_t height);
    static void TurnDevice(ScreenOrientation orientation);
    static void SetSafeInsets(std::int32_t left, std::int32_t top, std::int32_t right, std::int32_t bottom);
    // Receives the safe insets (left, top, right, bottom), immediately and whenever they are set.
    using InsetsListener = std::function<void(std::int32_t, std::int32_t, std::int32_t, std::int32_t)>;
    static void SetInsetsListener(InsetsListener listener);

private:
    struct State;
    static std::unique_ptr<State> _state;
};

} // namespace engine
