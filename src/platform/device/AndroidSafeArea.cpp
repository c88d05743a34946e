/*
 * Keeps the latest cutout insets reported by the system and subtracts them from the original
 * screen size on request. Until the first report they are 0, which yields the whole screen.
 */
#include "platform/device/AndroidSafeArea.h"

#include "engine/device/NotchScreen.h"
#include "platform/Hardware.h"

#include <cstdint>
#include <mutex>

namespace game {
namespace {

struct SafeInsets {
    std::int32_t left = 0, top = 0, right = 0, bottom = 0;
};
std::mutex safeInsetsMutex; // the operating system reports the insets on its own thread
SafeInsets safeInsets;
bool notchScreenOpen = false;

} // namespace

void AndroidSafeArea::Initialize() {
    engine::NotchScreen::Get().Open([](std::int32_t left, std::int32_t top, std::int32_t right, std::int32_t bottom) {
        const std::lock_guard lock(safeInsetsMutex);
        safeInsets = {left, top, right, bottom};
    });
    notchScreenOpen = true;
}

void AndroidSafeArea::SetCutoutMode(bool enabled) { engine::NotchScreen::Get().SetCutoutMode(enabled); }

void AndroidSafeArea::Terminate() {
    if (notchScreenOpen)
        engine::NotchScreen::Get().Close();
    notchScreenOpen = false;
}

engine::Rect AndroidSafeArea::GetSafeAreaImpl() {
    // Copied as a whole under the lock, so the four values come from the same report.
    SafeInsets insets;
    {
        const std::lock_guard lock(safeInsetsMutex);
        insets = safeInsets;
    }
    const auto [width, height] = Hardware::GetOriginalScreenSize();
    // The origin is at the bottom, so y is the bottom inset. For a 2400 x 1080 screen with a left
    // inset of 100, x is 100 and the width 2300.
    return {static_cast<float>(insets.left), static_cast<float>(insets.bottom),
            static_cast<float>(width - insets.left - insets.right),
            static_cast<float>(height - insets.top - insets.bottom)};
}

} // namespace game
