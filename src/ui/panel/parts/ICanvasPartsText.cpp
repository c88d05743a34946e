#include "ui/panel/parts/ICanvasPartsText.h"

namespace game {
namespace {

constexpr std::int32_t kTextInset = 50; // distance between the text and the edges of the area

// Returns a coordinate in an area. `place`: 0 for the left or upper edge, 1 for the centre, 2 for the right or lower
// edge.
std::int32_t PlaceInArea(std::int32_t center, std::int32_t size, std::int32_t place) {
    return center + (place - 1) * (size / 2 - kTextInset);
}

} // namespace

void ICanvasPartsText::setPositionInRectArea(std::int32_t centerX, std::int32_t centerY, std::int32_t areaWidth,
                                             std::int32_t areaHeight, UIAnchor::POSX posX, UIAnchor::POSY posY) {
    setAnchor(posX, posY);
    setPosition(PlaceInArea(centerX, areaWidth, static_cast<std::int32_t>(posX)),
                PlaceInArea(centerY, areaHeight, static_cast<std::int32_t>(posY)));
}

} // namespace game
