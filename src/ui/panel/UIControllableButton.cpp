/*
 * Tests whether a pointer hits a button, taking x and y as its centre and including the edges.
 */
#include "ui/panel/UIControllableButton.h"

#include "platform/math/MathHelper.h"

namespace game {

bool UIControllableButton::checkPointerInButton(std::int32_t pointerX, std::int32_t pointerY) const {
    return MathHelper::Abs(pointerX - x) <= width / 2 && MathHelper::Abs(pointerY - y) <= height / 2;
}

} // namespace game
