/*
 * Shows one location of the world map as an icon, along with a framed name that appears while it
 * is selected. createObjects must have run before setSelected or locateByBitmap, which use its
 * elements. The icon's scale is the product of the map's zoom and the enlargement by selection;
 * Contains uses the same product, so that the touch area matches the visible icon.
 */
#include "menus/worldmap/UIFieldWorldMapPlace.h"

#include "data/master/map/MasterWorldMapData.h"
#include "ui/panel/UIResource.h"
#include "ui/panel/wrap/UIWrapImage.h"
#include "ui/panel/wrap/UIWrapText.h"

#include <cstdlib>
#include <utility>

namespace game {
namespace {

constexpr std::int32_t kIconsInRow = 9;
constexpr std::int32_t kNameHeight = 48, kNameMargin = 32;
constexpr float kSelectedScale = 1.2f;

} // namespace

UIFieldWorldMapPlace::UIFieldWorldMapPlace(UICanvas& canvas, UICanvas& namesCanvas, const WorldMapData& place,
                                           std::string name)
    : UIBase(canvas), _place(place), _name(std::move(name)), _namesCanvas(namesCanvas) {
    setSize(ICON_WIDTH, ICON_HEIGHT);
}

void UIFieldWorldMapPlace::createObjects() {
    const auto icons = UIResource::getResource(UIResource::WORLDMAP_ICON);
    const std::int32_t number = _place.id - 1;
    _icon = addUI<UIWrapImage>();
    _icon->setImage(icons);
    // Row 0 of the texture holds the frame and the markers, so the icons start in row 1, 9 in
    // each. ID 12 gives number 11, thus column 2 and row 2, at x = 208 and y = 208.
    _icon->setUVPixel(number % kIconsInRow * ICON_WIDTH, (number / kIconsInRow + 1) * ICON_HEIGHT, ICON_WIDTH,
                      ICON_HEIGHT);
    _icon->setSize(ICON_WIDTH, ICON_HEIGHT);

    _nameFrame = std::make_shared<UIWrapImage>(_namesCanvas, UICanvas::NINE_PATCH);
    _nameFrame->setImage(icons);
    _nameFrame->setUVPixel(0, 0, 72, kNameHeight);
    _nameFrame->setNinePatchBorder(20, 0, 20, 0);
    _nameText = std::make_shared<UIWrapText>(_namesCanvas);
    _nameText->setText(_name);
    for (const std::shared_ptr<UIBase>& element : {std::shared_ptr<UIBase>(_nameFrame), std::shared_ptr<UIBase>(_nameText)}) {
        element->setOpenCloseAnimation(ZOOM_POP, ZOOM);
        element->setIndependentResumeFlag(true);
        addOptionalUIAndInstantiate(element);
        // The name stays hidden until setSelected resumes it.
        element->setSuspendImmediately();
    }
    // Only possible once the text is set, because the width depends on it.
    _nameFrame->setSize(_nameText->getTextWidth() + kNameMargin, kNameHeight);
}

void UIFieldWorldMapPlace::setSelected(bool selected) {
    _scaleBySelected = selected ? kSelectedScale : 1;
    CalculateScale();
    _nameFrame->resumeOrSuspend(selected);
    _nameText->resumeOrSuspend(selected);
}

void UIFieldWorldMapPlace::CalculateScale() {
    const float scale = _scaleByWorldMap * _scaleBySelected;
    _icon->setScale(scale, scale, true);
}

void UIFieldWorldMapPlace::locateByBitmap(std::int32_t leftX, std::int32_t topY, float zoom) {
    _scaleByWorldMap = zoom;
    CalculateScale();
    // uv is the icon's upper left corner on the unzoomed image, and adding 52 gives its centre.
    // With leftX = 100, uv.x = 200 and a zoom of 0.5, x is 100 + 126 = 226.
    setPosition(leftX + static_cast<std::int32_t>((_place.uv.x + ICON_WIDTH / 2) * zoom),
                topY + static_cast<std::int32_t>((_place.uv.y + ICON_HEIGHT / 2) * zoom));
    _icon->setPosition(x, y);
    // The name comes closer as the map shrinks: the frame is 64 above the icon's centre at zoom 1
    // and 32 at 0.5.
    const std::int32_t nameY = y + kNameHeight / 2 - static_cast<std::int32_t>(zoom * 64);
    _nameFrame->setPosition(x, nameY - 24);
    _nameText->setPosition(x, nameY - 28);
}

bool UIFieldWorldMapPlace::Contains(std::int32_t pointX, std::int32_t pointY) const {
    const float scale = _scaleByWorldMap * _scaleBySelected;
    return static_cast<float>(std::abs(pointX - x)) <= ICON_WIDTH * scale / 2 &&
           static_cast<float>(std::abs(pointY - y)) <= ICON_HEIGHT * scale / 2;
}

} // namespace game
