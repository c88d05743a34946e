/*
 * Holds the place name and the size button of the mini map, and places both relative to its own
 * centre. Its owner reads the button's pushed state and changes the map size itself.
 */
#include "field/hud/UIFieldMiniMapNameFrame.h"

#include "ui/panel/UIPreset.h"
#include "ui/panel/UIResource.h"
#include "ui/panel/menu/UIMenuButton.h"
#include "ui/panel/wrap/UIWrapImage.h"
#include "ui/panel/wrap/UIWrapText.h"

namespace game {
namespace {

constexpr engine::Color kPlaceNameColor{127 / 255.f, 127 / 255.f, 127 / 255.f, 1};

} // namespace

UIFieldMiniMapNameFrame::UIFieldMiniMapNameFrame(UICanvas& canvas) : UIBase(canvas) { setSize(208, 40); }

void UIFieldMiniMapNameFrame::createObjects() {
    placeName = addUI<UIWrapText>();
    placeName->setAnchor(POSX::RIGHT, POSY::TOP);
    placeName->setColor(kPlaceNameColor);
    placeName->setOutLine(true);
    placeName->setOutLineColor(engine::Color::White());
    auto button = std::make_shared<UIMenuButton>(*uiCanvas);
    button->setButtonType(UIMenuButton::BUTTON_TYPE::IMAGE_ONLY);
    uiButtonChangeSize = addOptionalUIAndInstantiate(button);
    uiButtonChangeSize->setSize(ButtonWidth, ButtonHeight);
    uiButtonChangeSize->getBackImage().setImage(UIResource::getResource(UIPreset::GetCommonTexture()));
}

void UIFieldMiniMapNameFrame::setPlaceName(std::string_view name) { placeName->setText(name); }

void UIFieldMiniMapNameFrame::setUpright(bool upright) {
    // Resizes just the inner button; the outer size set in createObjects isn't touched.
    uiButtonChangeSize->getUIButton().setSize(upright ? 240 : ButtonWidth, upright ? 200 : ButtonHeight);
}

void UIFieldMiniMapNameFrame::setPosition(std::int32_t newX, std::int32_t newY) {
    UIBase::setPosition(newX, newY);
    // A position can be set before createObjects has run.
    if (!placeName)
        return;
    // Derives the top right corner from the centre of the 208 by 40 frame. A centre of (1000, 100)
    // gives (1104, 80), so the name is anchored at (1032, 67) and the button is put at (1072, 84).
    const std::int32_t right = newX + 104, top = newY - 20;
    placeName->setPosition(right - 72, top - 13);
    uiButtonChangeSize->setPosition(right - 32, top + 4);
}

} // namespace game
