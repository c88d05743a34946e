#pragma once

#include "platform/device/ScreenSafeArea.h"

#include <cstdint>
#include <string>

namespace engine {
class Component;
enum class ScreenOrientation;
} // namespace engine

namespace game {

enum class PadButton : std::uint32_t;
enum class PadButtonMeaning;

struct HardwareInitParam {
    engine::Component* entryPoint = nullptr; // the client's main component, on the root object
};

struct ScreenSize {
    std::int32_t width, height;
};

// Starts and stops the platform services, and controls the screen.
class Hardware {
public:
    static void Initialize(const HardwareInitParam& param);
    static void Terminate();
    static engine::Component* GetEntryPoint(); // null before Initialize

    static ScreenSafeArea screenSafeArea;

    static bool IsLandscape();       // whether the window is at least as wide as high
    static bool IsDeviceLandscape(); // whether the physical screen is at least as wide as high
    // The native size of the screen, in the given orientation or the current one.
    static ScreenSize GetOriginalScreenSize(bool landscape);
    static ScreenSize GetOriginalScreenSize();
    static bool IsScreenOrientationLandscape();
    static bool IsScreenOrientationPortrait();
    static void Resize(); // call this after the screen was resized

    static void SetResolution(std::int32_t width, std::int32_t height);
    static void SetResolution(std::int32_t height); // height: of the shorter side, at most the screen's
    static void SetFullScreenMode(bool fullScreen);
    static void SetIdleTimerDisabled(bool disabled);                                  // keeps the screen awake
    static void SetPrefersHomeIndicatorAutoHidden(bool /*hidden*/) {}                 // no effect on this platform
    static void SetPreferredScreenEdgesDeferringSystemGestures(bool /*deferring*/) {} // no effect

    // These functions ignore AutoRotation: only fixed orientations have an effect.
    static void SetScreenOrientation(engine::ScreenOrientation orientation);
    static void SetScreenOrientationWithSize(engine::ScreenOrientation orientation, std::int32_t w, std::int32_t h);
    // The resolution changes after the screen has rotated: see ScreenOrientationUpdater.
    static void SetScreenOrientationWithResolution(engine::ScreenOrientation orientation, std::int32_t height);
    static void SetScreenAutoRotation(bool landscapeLeft, bool landscapeRight, bool portrait, bool portraitUpsideDown);
    static void SetScreenOrientationLockFlag(bool flag);

    static void SetPadButtonEnter(PadButtonMeaning meaning);
    static PadButton GetPadButtonEnter();
    static PadButton GetPadButtonCancel();

    static void OpenUrl(const std::string& url);
    static void Quit();
};

} // namespace game
