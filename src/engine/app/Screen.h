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

// The display as the game sees it: a phone's, which can be turned. In a window, the window takes its place and changes
// its shape when the game turns the screen.
class Screen {
public:
    // The picture that is drawn. Cameras, canvases, touches and the mouse go by its pixels; it is scaled to the
    // display.
    static std::int32_t GetWidth();
    static std::int32_t GetHeight();
    static void SetResolution(std::int32_t width, std::int32_t height);

    // The display's own pixels.
    static std::int32_t GetNativeWidth();
    static std::int32_t GetNativeHeight();
    static Rect GetSafeArea(); // of the display, what neither a notch nor a system bar covers
    static float GetDpi();

    static void SetFullScreen(bool fullScreen);

    // How the screen stands, never AutoRotation. Setting AutoRotation lets it follow the device into the allowed
    // orientations.
    static ScreenOrientation GetOrientation();
    static void SetOrientation(ScreenOrientation orientation);
    static void SetRotationAllowed(ScreenOrientation orientation, bool allowed);

    static constexpr std::int32_t neverSleep = -1, systemSleep = -2;
    static void SetSleepTimeout(std::int32_t timeout);

    // Frames a second in a window, 0 for as many as the machine can; with vertical sync the display's own rate holds.
    static std::int32_t GetTargetFrameRate();
    static void SetTargetFrameRate(std::int32_t rate);
    static bool IsVerticalSync();
    static void SetVerticalSync(bool enabled);

    // For the engine and its driver. `window` is null without one.
    static void Initialize(Window* window, std::int32_t width, std::int32_t height);
    static void Terminate();
    static void ChangeNativeSize(std::int32_t width, std::int32_t height);
    static void TurnDevice(ScreenOrientation orientation);
    static void SetSafeInsets(std::int32_t left, std::int32_t top, std::int32_t right, std::int32_t bottom);
    // Hears the safe insets (left, top, right, bottom), now and whenever they are set.
    using InsetsListener = std::function<void(std::int32_t, std::int32_t, std::int32_t, std::int32_t)>;
    static void SetInsetsListener(InsetsListener listener);

private:
    struct State;
    static std::unique_ptr<State> _state;
};

} // namespace engine
