/*
 * Builds a dialogue box out of canvas elements, and lays them out around the bottom centre of the
 * screen. The constructor creates just the elements that the window type needs, createObjects
 * instantiates those that exist, and locateObjects then places them. A null pointer therefore
 * means that the type lacks that element, and code shared by the types has to check for it. The
 * layout runs again when the name or the screen size changes, because the width of the name plate
 * depends on its text.
 */
#include "ui/panel/message/UITalkWindow.h"

#include "data/player/KeyConfig.h"
#include "ui/panel/UIGlobal.h"
#include "ui/panel/UIResource.h"
#include "ui/panel/menu/UIHintMarks.h"
#include "ui/panel/wrap/UIWrapButton.h"
#include "ui/panel/wrap/UIWrapImage.h"
#include "ui/panel/wrap/UIWrapText.h"

#include <algorithm>
#include <utility>

namespace game {

UITalkWindow::UITalkWindow(UICanvas& canvas, WINDOW_TYPE type)
    : UIBase(canvas),
      uiImageContentBG(std::make_shared<UIWrapImage>(canvas, UICanvas::NINE_PATCH)),
      uiTextContent(std::make_shared<UIWrapText>(canvas, UICanvas::RUBY_TEXT)),
      windowType(type) {
    uiImageContentBG->setImage(UIResource::getResource(UIResource::COMMON_2));
    uiImageContentBG->setUVPixel(912, 760, 112, 200);
    // The left and right ends, 52 pixels each, keep their shape, which leaves 112 - 104 = 8 pixels
    // in the middle to stretch. The initial height equals the 200 pixels of the region, so the
    // frame needs no border at the top and bottom.
    uiImageContentBG->setNinePatchBorder(52, 0, 52, 0);
    uiImageContentBG->setSize(720, 200);
    uiTextContent->setAnchor(POSX::LEFT, POSY::TOP);
    uiTextContent->setColor(engine::Color32(43, 31, 26, 255));
    uiTextContent->setFontSize(UIGlobal::FONTSIZE_EVENT_CONTENT);
    if (type != WINDOW_TYPE::MARKET)
        uiButton = std::make_shared<UIWrapButton>(canvas);
    if (type != WINDOW_TYPE::EVENT)
        return;
    uiImageNameBG = std::make_shared<UIWrapImage>(canvas, UICanvas::NINE_PATCH);
    uiImageNameBG->setImage(UIResource::getResource(UIResource::COMMON_2));
    uiImageNameBG->setUVPixel(512, 896, 72, 64);
    uiImageNameBG->setNinePatchBorder(32, 0, 32, 0);
    uiTextName = std::make_shared<UIWrapText>(canvas);
    uiTextName->setFontSize(UIGlobal::FONTSIZE_EVENT_SPEAKER_NAME);
    for (const std::shared_ptr<UIBase>& element :
         {std::shared_ptr<UIBase>(uiImageNameBG), std::shared_ptr<UIBase>(uiTextName)}) {
        element->setOpenCloseAnimation(FADE);
        element->setIndependentResumeFlag(true);
        // The name stays hidden until setNameText receives one that isn't empty.
        element->setSuspendImmediately();
    }
    uiImagePushKey = std::make_shared<UIIconPushButton>(canvas);
}

void UITalkWindow::createObjects() {
    for (const std::shared_ptr<UIBase>& element : std::initializer_list<std::shared_ptr<UIBase>>{
             uiImageContentBG, uiTextContent, uiImageNameBG, uiTextName, uiImagePushKey, uiButton})
        if (element)
            addOptionalUIAndInstantiate(element);
    locateObjects();
}

// Requires an EVENT window, because the other types have no name elements. An empty name leaves
// the old text in place, so that it doesn't vanish before the plate has faded out.
void UITalkWindow::setNameText(std::string_view text) {
    if (!text.empty())
        uiTextName->setText(text);
    uiTextName->resumeOrSuspend(!text.empty());
    uiImageNameBG->resumeOrSuspend(!text.empty());
    locateObjects();
}

void UITalkWindow::setContentText(std::string_view text) { uiTextContent->setText(text); }
void UITalkWindow::setNpcPcNameCallback(NpcPcNameCallback callback) {
    uiTextContent->setNpcPcNameCallback(std::move(callback));
}

bool UITalkWindow::getPushedButton() const {
    return KeyConfig::ActionDown(KeyActionType::MenuDecide) || (uiButton && uiButton->getPushedFlag());
}

// Positions and sizes

void UITalkWindow::setTextPosition(std::int32_t newX, std::int32_t newY) { uiTextContent->setPosition(newX, newY); }

void UITalkWindow::setPosition(std::int32_t newX, std::int32_t newY) {
    // The base class has to store the position first, because the next line reads x and y.
    UIBase::setPosition(newX, newY);
    uiImageContentBG->setPosition(x, y);
}

void UITalkWindow::setSize(std::int32_t newWidth, std::int32_t newHeight) {
    UIBase::setSize(newWidth, newHeight);
    uiImageContentBG->setSize(width, height);
}

void UITalkWindow::locateObjects() {
    const UIScreen& screen = *UIGlobal::uiScreen;
    const std::int32_t left = screen.getCenterX() - 360;
    std::int32_t bottom = screen.getBottomY();
    if (windowType == WINDOW_TYPE::EVENT) // the box of this type extends beyond the safe area
        bottom += static_cast<std::int32_t>(uiCanvas->getCoords().getBottomY());
    if (uiButton) {
        uiButton->setSize(screen.getWidth(), screen.getHeight());
        uiButton->setPosition(screen.getCenterX(), screen.getCenterY());
    }
    if (uiImageNameBG) {
        // The plate is 80 wider than the name but at least 254 wide: a text width of 200 gives
        // 280, and one of 100 gives 254.
        uiImageNameBG->setSize(std::max(uiTextName->getTextWidth() + 80, 254), 64);
        uiImageNameBG->setPositionLeftTop(left, bottom - 296 - 32);
        // Takes its position from the plate, so the plate has to be placed first.
        uiTextName->setPosition(uiImageNameBG->getX(), uiImageNameBG->getY());
        uiImagePushKey->setPosition(left + 648, bottom - 80);
    }
    // The owner takes over just the box and its text. The touch area, the name and the arrow above
    // still follow the screen.
    if (disableAutoMove)
        return;
    // With its initial height of 200, the box ends 48 above `bottom`.
    uiImageContentBG->setPositionLeftTop(left, bottom - 248);
    uiTextContent->setPosition(left + 41, bottom - 203);
}

} // namespace game
