/*
 * Computes the size of the virtual screen and converts positions and lengths between it and the
 * real screen. calculateVirtualScreenSize must run first, and again after the aspect ratio
 * changes, since the other methods derive their scale from the stored width and height.
 * Conversions of y also flip the axis, whereas those of widths and heights only scale. Integer
 * results go through ToVirtual, which drops the fraction.
 */
#include "ui/panel/UICoordinateSystem.h"

#include "engine/app/Screen.h"
#include "platform/Hardware.h"

#include <cmath>

namespace game {
namespace {

float ScreenWidth() { return static_cast<float>(engine::Screen::GetWidth()); }
float ScreenHeight() { return static_cast<float>(engine::Screen::GetHeight()); }

// Converts to an integer. Points beside the camera can be projected infinitely far off screen, so the result is limited
// to prevent overflow in later sums.
std::int32_t ToVirtual(float value) {
    // fmax returns its other argument for NaN, so NaN ends up as -1000000 and the cast stays
    // defined.
    constexpr float farAway = 1e6f;
    return static_cast<std::int32_t>(std::fmin(std::fmax(value, -farAway), farAway));
}

} // namespace

// Keeps one side at its minimum and extends the other to match the real aspect ratio. With
// minimums of 1280 and 720 in landscape, a 2160x1080 screen is wider (1.6875 > 1.5) and gives
// 1440x720, while a 1280x1024 screen gives 1280x1024.
void UICoordinateSystem::calculateVirtualScreenSize(bool landScapeFlag, std::int32_t longSideMinimum,
                                                    std::int32_t shortSideMinimum) {
    const float screenWidth = ScreenWidth(), screenHeight = ScreenHeight();
    const auto longSide = static_cast<float>(longSideMinimum), shortSide = static_cast<float>(shortSideMinimum);
    offsetX = offsetY = 0;
    if (landScapeFlag) {
        const bool wider = screenWidth / longSide > screenHeight / shortSide;
        width = wider ? ToVirtual(screenWidth / screenHeight * shortSide) : longSideMinimum;
        height = wider ? shortSideMinimum : ToVirtual(longSide / (screenWidth / screenHeight));
    } else {
        const bool taller = screenHeight / longSide > screenWidth / shortSide;
        width = taller ? shortSideMinimum : ToVirtual(longSide / (screenHeight / screenWidth));
        height = taller ? ToVirtual(screenHeight / screenWidth * shortSide) : longSideMinimum;
    }
}

float UICoordinateSystem::ratioWidth() const { return static_cast<float>(width) / ScreenWidth(); }
float UICoordinateSystem::ratioHeight() const { return static_cast<float>(height) / ScreenHeight(); }

// The safe area is stored as fractions of the screen, so 0.0625 of a width of 1280 is 80.
float UICoordinateSystem::getLeftX() const { return Hardware::screenSafeArea.GetLeft() * static_cast<float>(width); }
float UICoordinateSystem::getRightX() const { return Hardware::screenSafeArea.GetRight() * static_cast<float>(width); }
float UICoordinateSystem::getTopY() const { return Hardware::screenSafeArea.GetTop() * static_cast<float>(height); }
float UICoordinateSystem::getBottomY() const {
    return Hardware::screenSafeArea.GetBottom() * static_cast<float>(height);
}

std::int32_t UICoordinateSystem::convertToActualScreenX(std::int32_t x) const { return convertToActualScreenWidth(x); }
std::int32_t UICoordinateSystem::convertToActualScreenY(std::int32_t y) const {
    return convertToActualScreenHeight(height - y);
}
std::int32_t UICoordinateSystem::convertFromActualScreenX(float x) const { return ToVirtual(ratioWidth() * x); }
// The flip is done in real pixels, before scaling: the top row, y = ScreenHeight(), becomes 0.
std::int32_t UICoordinateSystem::convertFromActualScreenY(float y) const {
    return ToVirtual(ratioHeight() * (ScreenHeight() - y));
}
std::int32_t UICoordinateSystem::convertToActualScreenWidth(std::int32_t w) const {
    return ToVirtual(static_cast<float>(w) / ratioWidth());
}
std::int32_t UICoordinateSystem::convertToActualScreenHeight(std::int32_t h) const {
    return ToVirtual(static_cast<float>(h) / ratioHeight());
}
std::int32_t UICoordinateSystem::convertFromViewportX(float f) const {
    return ToVirtual(static_cast<float>(width) * f);
}
// Viewport y grows upwards: with a height of 720, 0.25 becomes 720 - 180 = 540.
std::int32_t UICoordinateSystem::convertFromViewportY(float f) const {
    return height - ToVirtual(static_cast<float>(height) * f);
}

} // namespace game
