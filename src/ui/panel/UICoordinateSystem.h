#pragma once

#include <cstdint>

namespace game {

// Converts between virtual and real screen coordinates. The virtual screen has at least the base resolution, and is
// extended along the longer side of the real screen. Its origin is the upper left corner, and y points down. The origin
// of real coordinates is the lower left corner.
class UICoordinateSystem {
public:
    static constexpr bool ReverseUpDownFlag = true; // y points down

    void calculateVirtualScreenSize(bool landScapeFlag, std::int32_t longSideMinimum, std::int32_t shortSideMinimum);

    std::int32_t getWidth() const { return width; }
    std::int32_t getHeight() const { return height; }
    std::int32_t getOffsetX() const { return offsetX; }
    std::int32_t getOffsetY() const { return offsetY; }

    // Functions that return the insets of the safe area in virtual pixels.
    float getLeftX() const;
    float getRightX() const;
    float getTopY() const;
    float getBottomY() const;

    std::int32_t convertToActualScreenX(std::int32_t x) const;
    std::int32_t convertToActualScreenY(std::int32_t y) const;
    std::int32_t convertFromActualScreenX(float x) const;
    std::int32_t convertFromActualScreenY(float y) const;
    std::int32_t convertToActualScreenWidth(std::int32_t w) const;
    std::int32_t convertToActualScreenHeight(std::int32_t h) const;
    // Functions that convert from viewport coordinates of a camera, which range from 0 to 1.
    std::int32_t convertFromViewportX(float f) const;
    std::int32_t convertFromViewportY(float f) const;

private:
    // Functions that return the number of virtual pixels per real pixel. They don't cache it, because the render
    // resolution can change while the aspect ratio stays the same.
    float ratioWidth() const;
    float ratioHeight() const;

    std::int32_t width = 0, height = 0;
    std::int32_t offsetX = 0, offsetY = 0;
};

} // namespace game
