/*
 * Draws two translucent, labelled rectangles that divide the screen between moving the player and
 * turning the camera. The setters only record the layout, and LocateObjects turns it into sizes
 * and positions for both areas. The two shares add up to 100 percent, so the rectangles meet
 * without a gap or an overlap.
 */
#include "menus/config/LegacyUIConfigControlAreaView.h"

#include "core/message/Message.h"
#include "engine/canvas/RectTransform.h"
#include "engine/text/TextGenerator.h"
#include "ui/panel/UICanvas.h"
#include "ui/panel/UICanvasManager.h"
#include "ui/panel/UIGlobal.h"
#include "ui/widgets/LegacyUICreator.h"
#include "ui/widgets/text/CustomText.h"
#include "ui/widgets/text/CustomTextExtension.h"

namespace game {

LegacyUIConfigControlAreaView::LegacyUIConfigControlAreaView(const Message& message, const LegacyUICreator& uiCreator)
    : LegacyUIObjectBase(UICanvasManager::getCanvas(UICanvasList::UICANVAS_MOVE_STICK).getTransform(), "ControlArea"),
      _player(CreateArea(engine::Color32(255, 0, 0, 80), message.GetMessage(193), uiCreator)),
      _camera(CreateArea(engine::Color32(0, 0, 255, 80), message.GetMessage(194), uiCreator)) {}

LegacyUIConfigControlAreaView::Area LegacyUIConfigControlAreaView::CreateArea(engine::Color color,
                                                                              const std::string& text,
                                                                              const LegacyUICreator& uiCreator) {
    LegacyUIRawImage image(LegacyUIRawImage::ImageType::Normal, uiCreator);
    image.SetParent(GetTransform());
    image.SetColor(color);
    // The label is attached to the view and not to the image, so LocateObject has to position the
    // two separately.
    CustomText& label = CustomTextExtension::Place(uiCreator.CreateText(), GetTransform(),
                                                   {.alignment = engine::TextAnchor::MiddleCenter});
    label.SetText(text);
    return {image, &label};
}

void LegacyUIConfigControlAreaView::LocateObjects() {
    // The player's area comes first, on the left, when the areas are side by side; the camera's
    // comes first, on top, when they are stacked. A camera share of 30 leaves 70 for the player.
    LocateObject(_player, 100 - _cameraArea, !_topAndBottom, _showType != ShowType::Camera);
    LocateObject(_camera, _cameraArea, _topAndBottom, _showType != ShowType::Player);
}

// isFirst: whether this is the left or upper one of the two areas.
void LegacyUIConfigControlAreaView::LocateObject(Area& area, std::int32_t percent, bool isFirst, bool isShown) const {
    const UICoordinateSystem& coords = UIGlobal::uiScreen->getCoords();
    const auto width = static_cast<float>(coords.getWidth()), height = static_cast<float>(coords.getHeight());
    const float part = static_cast<float>(percent) / 100;
    engine::Vector2 place, text;
    if (_topAndBottom) {
        area.image.SetSize(width, height * part);
        // Positions are measured from the screen's centre. With a height of 1000 and a camera
        // share of 30, the upper area is 300 high and centred at 350, so it covers 200 to 500; the
        // lower one is 700 high, centred at -150, and covers -500 to 200.
        place.y = (isFirst ? 1.f : -1.f) * height * (1 - part) / 2;
        // Stacked labels keep a fixed distance of 80 from the outer edge and do not move with the
        // share.
        text.y = isFirst ? height / 2 - coords.getTopY() - 80 : coords.getBottomY() - height / 2 + 80;
        if (_isInvert)
            text.y = -text.y;
    } else {
        area.image.SetSize(width * part, height);
        place.x = (isFirst ? -1.f : 1.f) * width * (1 - part) / 2;
        // Side by side, the label follows the centre of its area and stays near the top.
        text = {place.x + (isFirst ? coords.getLeftX() : -coords.getRightX()), height / 2 - coords.getTopY() - 60};
        if (_isInvert)
            text.x = -text.x;
    }
    // Inverting mirrors the areas through the centre, so they swap sides but keep their sizes.
    if (_isInvert)
        place = {-place.x, -place.y};
    area.image.SetPosition(place.x, place.y);
    area.text->SetPosition(text.x, text.y);
    area.image.SetActive(isShown);
    // An area with a share of 0 has no extent, so its label is hidden as well.
    area.text->SetActive(isShown && percent > 0);
}

engine::RectTransform& LegacyUIConfigControlAreaView::GetAreaTransform(ShowType type) const {
    // Anything but Camera, including All, returns the player's area.
    return (type == ShowType::Camera ? _camera : _player).image.GetRectTransform();
}

} // namespace game
