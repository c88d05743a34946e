/*
 * Converts the two ends of a drag from screen pixels to virtual coordinates, stores them in start
 * and now, and places the ring and the knob from them. Layout is shared by startDrag and
 * createObjects, so a drag that begins before the images exist is drawn as soon as they do.
 */
#include "field/hud/UIFieldControlStick.h"

#include "app/GlobalData.h"
#include "data/player/SaveData.h"
#include "ui/panel/UICoordinateSystem.h"
#include "ui/panel/UIPreset.h"
#include "ui/panel/UIResource.h"

namespace game {
namespace {

constexpr std::int32_t kSize = 256, kKnobSize = 96;
constexpr float kRadius = 120; // maximum distance of the knob from the centre

} // namespace

UIFieldControlStick::UIFieldControlStick(UICanvas& canvas) : UIBase(canvas) {
    setSize(kSize, kSize);
    setOpenCloseAnimation(NONE, FADE);
}

void UIFieldControlStick::createObjects() {
    const auto texture = UIResource::getResource(UIPreset::GetCommonTexture());
    uiImageBackground = addUI<UIWrapImage>();
    uiImageBackground->setImage(texture);
    uiImageBackground->setUVPixel(160, 744, 128, 128);
    uiImageBackground->setSize(kSize, kSize);
    uiImagePointer = addUI<UIWrapImage>();
    uiImagePointer->setImage(texture);
    uiImagePointer->setUVPixel(416, 744, 96, 96);
    uiImagePointer->setSize(kKnobSize, kKnobSize);
    Layout();
}

void UIFieldControlStick::startDrag(float startX, float startY, float nowX, float nowY) {
    if (!GlobalData::saveData->configData.IsVirtualPadVisible())
        return;
    resume();
    // A new drag can begin during the fade of the previous one and must be fully visible at once.
    if (getAlphaColor() < 1) // the joystick is fading out
        setAlphaColor(1);
    const UICoordinateSystem& screen = getCanvasManager().getCoords();
    const auto toVirtual = [&](float x, float y) {
        return engine::Vector2{static_cast<float>(screen.convertFromActualScreenX(x)),
                               static_cast<float>(screen.convertFromActualScreenY(y))};
    };
    start = toVirtual(startX, startY);
    now = toVirtual(nowX, nowY);
    Layout();
}

void UIFieldControlStick::Layout() {
    // The knob is created last, so if it exists, the ring does too.
    if (!uiImagePointer)
        return;
    const engine::Vector2 way = now - start;
    const float distance = Length(way);
    // Beyond the radius the knob stays on the circle in the direction of the finger. With start
    // (200, 200) and now (350, 400) the distance is 250, the factor 0.48 and the knob at (272,
    // 296). A distance of 0 never reaches the division.
    const engine::Vector2 knob = distance > kRadius ? start + way * (kRadius / distance) : now;
    const auto place = [](UIWrapImage& image, engine::Vector2 at) {
        image.setPosition(static_cast<std::int32_t>(at.x), static_cast<std::int32_t>(at.y));
    };
    place(*uiImageBackground, start);
    place(*uiImagePointer, knob);
}

} // namespace game
