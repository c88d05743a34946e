#pragma once

namespace world {

// The square of land that the image of a mini map covers, in metres.
struct MiniMapArea {
    float minX, minZ, size;
};
constexpr MiniMapArea wholeMap{-32, -32, 64};
// For maps that players can leave by a button, which is in the upper right corner of the image. The map is below it.
constexpr MiniMapArea mapBelowButton{-32, -56, 88};
constexpr const char* belowButton = "_low"; // ending of such an image's name

} // namespace world
