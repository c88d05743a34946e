#pragma once

#include "ui/panel/UICoordinateSystem.h"

#include <cstdint>

namespace game {

// The virtual screen that panels are laid out on: 1280 x 720 in landscape and 720 x 1280 in portrait mode, extended on
// longer screens. Panels stay within its safe area: getLeftX, getTopY, getRightX and getBottomY.
class UIScreen {
public:
    static constexpr std::int32_t NOUSE_BOTTOM_AREA_IN_PORTLAIT_MODE = 72;

    UIScreen() { calledChangedScreenSize(); }

    // Updates the size of the virtual screen, and notifies layers and panels.
    void calledChangedScreenSize();
    void setBaseResolution(std::int32_t w, std::int32_t h); // takes effect with the next calledChangedScreenSize

    const UICoordinateSystem& getCoords() const { return coords; }
    std::int32_t getBaseResolutionWidth() const { return baseResolutionWidth; }
    std::int32_t getBaseResolutionHeight() const { return baseResolutionHeight; }
    std::int32_t getWidth() const { return coords.getWidth(); }
    std::int32_t getHeight() const { return coords.getHeight(); }
    std::int32_t getWidthPlus() const { return getWidth() + 4; } // width that covers the screen without gaps
    std::int32_t getHeightPlus() const { return getHeight() + 4; }
    std::int32_t getCenterX() const { return getWidth() / 2; }
    std::int32_t getCenterY() const { return getHeight() / 2; }
    bool getLandScapeFlag() const { return getWidth() >= getHeight(); }

    std::int32_t getLeftX() const { return static_cast<std::int32_t>(coords.getLeftX()); }
    std::int32_t getTopY() const { return static_cast<std::int32_t>(coords.getTopY()); }
    std::int32_t getRightX() const {
        return static_cast<std::int32_t>(static_cast<float>(getWidth()) - coords.getRightX());
    }
    std::int32_t getBottomY() const; // in portrait mode, excludes NOUSE_BOTTOM_AREA_IN_PORTLAIT_MODE
    std::int32_t getBottomYFull() const { return getHeight(); }

private:
    UICoordinateSystem coords;
    std::int32_t baseResolutionWidth = 1280;
    std::int32_t baseResolutionHeight = 720;
};

} // namespace game
