#pragma once

#include <cstdint>

namespace game {

// The virtual screen, and the ways between it and the real one. It has at least the given size, and more along the side
// that the real screen is longer on. Its origin is at the upper left, and y grows downwards; the real screen's pixels
// count from the lower left.
class UICoordinateSystem {
public:
    static constexpr bool ReverseUpDownFlag = true; // y grows downwards

    void calculateVirtualScreenSize(bool landScapeFlag, std::int32_t longSideMinimum, std::int32_t shortSideMinimum);

    std::int32_t getWidth() const { return width; }
    std::int32_t getHeight() const { return height; }
    std::int32_t getOffsetX() const { return offsetX; }
    std::int32_t getOffsetY() const { return offsetY; }

    // How far the unsafe edges of the screen reach in, in virtual pixels.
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
    // From fractions of what a camera shows.
    std::int32_t convertFromViewportX(float f) const;
    std::int32_t convertFromViewportY(float f) const;

private:
    // Virtual pixels for each real one. They aren't stored, since the picture's resolution may change while its shape
    // stays.
    float ratioWidth() const;
    float ratioHeight() const;

    std::int32_t width = 0, height = 0;
    std::int32_t offsetX = 0, offsetY = 0;
};

} // namespace game
