/*
 * Draws two hint arrows, each an image that slides along a short vertical path again and again.
 * Positioning an icon also defines that path, because setPosition passes the start and end to
 * SetWay, which updates the image and its animation together. The raw animation pointers are valid
 * only as long as the images that own them.
 */
#include "ui/panel/menu/UIHintMarks.h"

#include "ui/panel/UIOptFuncs.h"
#include "ui/panel/UIResource.h"
#include "ui/panel/wrap/UIWrapImage.h"

namespace game {
namespace {

// Adds a sliding animation that repeats indefinitely, and returns it. The image owns the animation.
UIOptFuncMovableTimeBaseAlpha* AddSliding(UIWrapImage& image) {
    auto function = std::make_unique<UIOptFuncMovableTimeBaseAlpha>(image);
    UIOptFuncMovableTimeBaseAlpha* sliding = function.get();
    sliding->setMoveSpeedTimeBase(1);
    sliding->setAutoRepeat(true);
    image.addOptionalfunction(std::move(function));
    return sliding;
}

void SetWay(UIWrapImage& image, UIOptFuncMovableTimeBaseAlpha& sliding, std::int32_t x, std::int32_t from,
            std::int32_t to) {
    image.setPosition(x, from);
    sliding.setAutoRepeatPosition(x, from);
    sliding.setDestinationPosition(x, to);
}

} // namespace

void UIIconPushButton::createObjects() {
    uiImagePushKey = addUI<UIWrapImage>();
    uiImagePushKey->setImage(UIResource::getResource(UIResource::COMMON_2));
    uiImagePushKey->setUVPixel(584, 904, 40, 24);
    uiImagePushKey->setSize(40, 24);
    optFuncMovablePushKey = AddSliding(*uiImagePushKey);
}

void UIIconPushButton::setPosition(std::int32_t newX, std::int32_t newY) {
    UIBase::setPosition(newX, newY);
    // Half of the 40 by 24 image is added to turn the corner into a centre. At (100, 200) the
    // image slides from (120, 204) to (120, 220).
    if (uiImagePushKey)
        SetWay(*uiImagePushKey, *optFuncMovablePushKey, x + 20, y + 12 - 8, y + 12 + 8);
}

UIIconScrollMark::UIIconScrollMark(UICanvas& canvas, DIRECTION way)
    : UIBase(canvas), uiImage(std::make_shared<UIWrapImage>(canvas)), direction(way) {
    uiImage->setImage(UIResource::getResource(UIResource::COMMON_2));
    uiImage->setUVPixel(496, 16, 16, 8);
    uiImage->setSize(16, 8);
    uiImage->setFlip(false, way == DOWN);
    optFuncScrollButtonMove = AddSliding(*uiImage);
}

void UIIconScrollMark::createObjects() { addOptionalUIAndInstantiate(uiImage); }

void UIIconScrollMark::setPosition(std::int32_t newX, std::int32_t newY) {
    // The first call must count as a move even if it requests the initial x and y, or the arrow
    // would get no path.
    const bool moved = !placed || newX != x || newY != y;
    UIBase::setPosition(newX, newY);
    placed = true;
    if (moved) // don't restart the animation if the position is unchanged
        SetWay(*uiImage, *optFuncScrollButtonMove, x, y, direction == UP ? y - 16 : y + 16);
}

} // namespace game
