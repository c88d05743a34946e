/*
 * Plays a sprite animation by moving the UV rectangle of one image. updateNormal derives the cell
 * number from the time since the first update, and setShowingPattern looks up the rectangle in a
 * table or calculates it from a grid. setAnimationPatternMax sizes the table and clears it, so it
 * must be called before setAnimationPatternGetUV.
 */
#include "ui/panel/menu/UIAnimationImage.h"

#include "ui/panel/wrap/UIWrapImage.h"

#include <algorithm>

namespace game {

UIAnimationImage::UIAnimationImage(UICanvas& canvas) : UIBase(canvas), image(std::make_shared<UIWrapImage>(canvas)) {}

void UIAnimationImage::createObjects() { addOptionalUIAndInstantiate(image); }

void UIAnimationImage::setAnimationPatternMax(std::int32_t count) {
    animationPatternMax = count;
    eachPattern.assign(static_cast<std::size_t>(count), {});
}

void UIAnimationImage::setAnimationPatternGetUV(std::int32_t pattern, std::int32_t x, std::int32_t y,
                                                std::int32_t width, std::int32_t height) {
    eachPattern[static_cast<std::size_t>(pattern)] = {x, y, width, height};
}

void UIAnimationImage::setAnimationPatternSimple(std::int32_t width, std::int32_t height, std::int32_t columns) {
    simplePattern = {0, 0, width, height};
    oneLinePatternMax = columns;
}

void UIAnimationImage::setAnimationOneTimeOnlyFlag(bool once, bool destroy) {
    animationOneTimeOnlyFlag = once;
    oneTimeAnimationDestroyFlag = destroy;
}

void UIAnimationImage::updateNormal() {
    const std::int32_t now = getCanvasManager().getElapsedTime();
    if (createdTime == 0)
        createdTime = now;
    // With 100 ms per cell and 4 cells, 450 ms give pattern 4: a loop shows cell 0 again, while a
    // single run is over.
    const std::int32_t pattern = (now - createdTime) / animationChangeTime;
    if (!animationOneTimeOnlyFlag || pattern < animationPatternMax)
        return setShowingPattern(pattern % std::max(animationPatternMax, 1));
    if (oneTimeAnimationDestroyFlag)
        return setDestroy();
    setSuspend();
    // With the start time cleared, the animation begins at cell 0 again after a resume.
    createdTime = 0;
}

void UIAnimationImage::setShowingPattern(std::int32_t pattern) {
    if (simplePattern.width == 0) {
        const EachPattern& cell = eachPattern[static_cast<std::size_t>(pattern)];
        return image->setUVPixel(cell.getX, cell.getY, cell.width, cell.height);
    }
    const auto [x, y, width, height] = simplePattern;
    // With cells 128 wide in a texture 512 wide, there are 4 columns, so pattern 5 is in column 1
    // of row 1. The minimum of 1 prevents a division by zero if the texture is narrower than a
    // cell.
    const std::int32_t columns = std::max(std::min(oneLinePatternMax, image->getImageDataWidth() / width), 1);
    image->setUVPixel(width * (pattern % columns), height * (pattern / columns), width, height);
}

void UIAnimationImage::setPosition(std::int32_t newX, std::int32_t newY) {
    UIBase::setPosition(newX, newY);
    image->setPosition(newX, newY);
}

void UIAnimationImage::SetRotate(float degrees) { image->setRotation(0, 0, degrees); }

} // namespace game
