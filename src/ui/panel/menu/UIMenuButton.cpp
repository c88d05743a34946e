/*
 * Combines a background, a caption, a touch area and optional elements into one button, and keeps
 * their positions, sizes and visibility in step. The basic elements exist from construction on, so
 * their setters work before createObjects(); the right text and the icon are created when first
 * needed. Flags store what should be visible, because show() leaves the elements of a suspended
 * button hidden until afterInstantiateOrResume(). In each update, updateNormal() detects the start
 * of a press, plays the sound and recolors the background.
 */
#include "ui/panel/menu/UIMenuButton.h"

#include "core/message/Message.h"
#include "core/sound/SoundManager.h"
#include "data/text/TextUtil.h"
#include "ui/panel/UIGlobal.h"
#include "ui/panel/UIPreset.h"
#include "ui/panel/UIResource.h"
#include "ui/panel/wrap/UIWrapImage.h"
#include "ui/panel/wrap/UIWrapText.h"

#include <utility>

namespace game {

struct UIMenuButton::Face {
    std::int32_t texture; // slot of the texture in UIResource
    std::int32_t x, y, width, height;
    float left = 0, top = 0, right = 0, bottom = 0; // widths of the borders
};

UIMenuButton::UIMenuButton(UICanvas& canvas, bool draggable)
    : UIControllableButton(canvas),
      uiButton(std::make_shared<UIWrapButton>(canvas, draggable)),
      uiText(std::make_shared<UIWrapText>(canvas)),
      uiImageBack(std::make_shared<UIWrapImage>(canvas, UICanvas::NINE_PATCH)),
      uiImageSelected(std::make_shared<UIWrapImage>(canvas, UICanvas::NINE_PATCH)) {
    uiImageSelected->setIndependentResumeFlag(true);
    uiImageSelected->setSuspendImmediately();
    resetParameter();
}

void UIMenuButton::createObjects() {
    addOptionalUIAndInstantiate(uiImageBack);
    if (buttonType == BUTTON_TYPE::FULL)
        addOptionalUIAndInstantiate(uiImageSelected);
    if (buttonType != BUTTON_TYPE::IMAGE_ONLY)
        addOptionalUIAndInstantiate(uiText);
    addOptionalUIAndInstantiate(uiButton);
    // An add-on that was created elsewhere has already been attached by SetAddOnUI(), so it is
    // skipped here.
    for (const std::shared_ptr<UIBase>& element :
         std::initializer_list<std::shared_ptr<UIBase>>{uiRightText, uiImageIcon, uiAddOn})
        if (element && !element->getObjectCreatedFlag())
            addOptionalUIAndInstantiate(element);
}

// Before the button is created, this only marks and hides the element. createObjects() adds it
// then, which works because the callers store it in a member first.
void UIMenuButton::addLater(const std::shared_ptr<UIBase>& element) {
    element->setIndependentResumeFlag(true);
    if (getObjectCreatedFlag())
        addOptionalUIAndInstantiate(element);
    element->setSuspendImmediately();
}

// While the button itself is suspended, a request to show has no effect here and is caught up by
// afterInstantiateOrResume(), so callers must set their draw flag as well.
void UIMenuButton::show(UIBase& element, bool show) {
    if (!show)
        element.setSuspend();
    else if (!getSuspendFlag())
        element.resume();
}

void UIMenuButton::afterInstantiateOrResume(bool instantiate) {
    UIControllableButton::afterInstantiateOrResume(instantiate);
    if (drawImageSelectedFlag)
        uiImageSelected->resume();
    if (drawIconFlag)
        uiImageIcon->resume();
    if (drawRightTextFlag)
        uiRightText->resume();
}

// Updating the button

void UIMenuButton::updateNormal() {
    watchPushStartFlag();
    if (nowEnterFlag && getEnableControl() && pushedSEId != 0)
        SoundManager::PlaySE(pushedSEId);
    // Under the lock, the background keeps its last color. Otherwise, the alpha of the button
    // replaces that of backColor.
    if (!getLockFlagByExclusiveControl()) {
        engine::Color shown = getBackColorNow();
        shown.a = getAlphaColor();
        uiImageBack->setColor(shown);
    }
    // The forced highlight lasts for one update and has to be requested again for the next.
    absolutelyEnterEffectFlag = false;
}

// Detects the change from not entered to entered: the inputs 0, 1, 1, 0 give 0, 1, 0, 0. A second
// call in the same frame clears the flag again, because prevEnterFlag is already set.
void UIMenuButton::watchPushStartFlag() {
    const bool entered = uiButton->getEnterFlag();
    nowEnterFlag = entered && !prevEnterFlag;
    prevEnterFlag = entered;
}

engine::Color UIMenuButton::getBackColorNow() const {
    if (!getEnableControl())
        return changeColorInUnableControl ? backColor * UIGlobal::DISABLED_COLOR : backColor;
    return uiButton->getEnterFlag() || absolutelyEnterEffectFlag ? backColor * UIGlobal::PUSHED_COLOR : backColor;
}

// Applies a change of state at once, even while the lock keeps updateNormal() from recoloring.
void UIMenuButton::totalizedEnableStatedChanged(bool enable) {
    uiImageBack->setColor(enable ? backColor : backColor * UIGlobal::DISABLED_COLOR);
}

// Background images

void UIMenuButton::SetFace(UIWrapImage& image, const Face& face) {
    image.setImage(UIResource::getResource(face.texture));
    image.setUVPixel(face.x, face.y, face.width, face.height);
    // A left border of 0 stands for a face without borders, so a face with borders needs a left
    // one.
    if (face.left > 0)
        image.setNinePatchBorder(face.left, face.top, face.right, face.bottom);
}

void UIMenuButton::setBGType(BUTTON_BG_TYPE type) {
    // Setting the same type again keeps a color from setBackColor(); a new type resets it, so set
    // the color afterwards.
    if (type == bgType)
        return;
    bgType = type;
    backColor = engine::Color::White();
    switch (type) {
        case TRADE_GET:
            backColor = engine::Color32(49, 49, 49, 255);
            [[fallthrough]];
        case NORMAL:
        case LISTBUTTON_NORMAL:
        case CONFIG:
            SetFace(*uiImageBack, {UIResource::COMMON_2, 512, 352, 56, 48, 24, 0, 24, 0});
            SetFace(*uiImageSelected, {UIPreset::GetCommonTexture(), 624, 352, 56, 48, 24, 0, 24, 0});
            break;
        case TARGET_ENEMY:
        case TARGET_PC:
        case TARGET_NPC:
        case TARGET_SNPC:
        case TARGET_ITEM:
            setTargetFace();
            break;
        case KEYBOARD_WHITE_BASE:
            SetFace(*uiImageBack, {UIResource::COMMON_2, 432, 960, 24, 64});
            uiText->setColor(UIGlobal::NORMAL_TEXT_COLOR_BLACK);
            break;
        case KEYBOARD_BLACK_BASE:
            SetFace(*uiImageBack, {UIResource::COMMON_2, 456, 960, 24, 64});
            break;
        // Reached only for NONE. The face has the default button size, so a button of that size
        // shows it unscaled.
        default:
            SetFace(*uiImageBack, {UIPreset::GetCommonTexture(), 0, 0, 288, 48});
    }
}

void UIMenuButton::setTargetFace() {
    Face face = UIPreset::GetPresetType() == UIPreset::PresetType::Type2
                    ? Face{UIPreset::GetTargetButtonTexture(), 112, 0, 48, 48, 22, 0, 22, 0}
                    : Face{UIPreset::GetTargetButtonTexture(), 512, 88, 56, 56, 24, 24, 24, 24};
    SetFace(*uiImageBack, face);
    face.texture = UIPreset::GetCommonTexture();
    SetFace(*uiImageSelected, face);

    constexpr engine::Color32 colors[] = {
        {255, 113, 100, 255}, {190, 217, 253, 255}, {255, 249, 125, 255}, {255, 187, 45, 255}, {156, 242, 163, 255}};
    // Needs bgType to be set already, and the five target types to stay consecutive and in the
    // order of the colors: TARGET_ITEM gives 7 - 3 = 4, the last index.
    backColor = colors[bgType - TARGET_ENEMY];
}

engine::RectTransform& UIMenuButton::getButtonHintParentTransform() const {
    return uiImageBack->getMainObj()->getRectTransform();
}

void UIMenuButton::setShowSelected(bool show) {
    drawImageSelectedFlag = show;
    this->show(*uiImageSelected, show);
}

void UIMenuButton::setImageIcon(ICON_TYPE type) {
    if (type == iconType)
        return;
    iconType = type;
    drawIconFlag = type != ICON_TYPE::NONE;
    // The image is created once and reused whatever the type, so a further type with its own
    // picture would have to set the face outside this block.
    if (drawIconFlag && !uiImageIcon) {
        uiImageIcon = std::make_shared<UIWrapImage>(*uiCanvas);
        uiImageIcon->setSize(30, 30);
        SetFace(*uiImageIcon, {UIResource::COMMON_LOCALIZE_2, 144, 784, 48, 48});
        addLater(uiImageIcon);
        locateIcon();
    }
    if (uiImageIcon)
        show(*uiImageIcon, drawIconFlag);
}

void UIMenuButton::SetAddOnUI(std::shared_ptr<UIBase> element) {
    uiAddOn = std::move(element);
    if (!uiAddOn)
        return;
    // An element created elsewhere is only attached; otherwise, it is instantiated now or in
    // createObjects(). It gets its position and size with the next setPosition() and setSize().
    if (uiAddOn->getObjectCreatedFlag())
        addOptionalUI(uiAddOn);
    else if (getObjectCreatedFlag())
        addOptionalUIAndInstantiate(uiAddOn);
}

// Texts and icon

void UIMenuButton::setText(std::string_view text) { uiText->setText(text); }
const std::string& UIMenuButton::getText() const { return uiText->getText(); }
void UIMenuButton::setTextColor(engine::Color newColor) { uiText->setColor(newColor); }
void UIMenuButton::setTextScale(float scale) { uiText->setScale(scale, scale, true); }

void UIMenuButton::setRightText(std::string_view text) {
    drawRightTextFlag = !text.empty();
    if (drawRightTextFlag && !uiRightText) {
        uiRightText = std::make_shared<UIWrapText>(*uiCanvas);
        uiRightText->setColor(UIGlobal::NORMAL_TEXT_COLOR_BLACK);
        addLater(uiRightText);
        locateRightText();
    }
    if (!uiRightText)
        return;
    uiRightText->setText(text);
    show(*uiRightText, drawRightTextFlag);
}

void UIMenuButton::setItemStack(std::int32_t stack, bool isStack, const Message& fieldMessage) {
    constexpr std::int32_t stackMessage = 1003;
    textAnchor = MENUCOMMAND_TEXT_ANCHOR::LEFT;
    setRightText(isStack ? TextUtil::Replace(fieldMessage.GetMessage(stackMessage), std::to_string(stack)) : "");
}

void UIMenuButton::resetParameter() {
    uiText->setColor(UIGlobal::NORMAL_TEXT_COLOR_BLACK);
    uiText->setText("");
    if (uiRightText) {
        uiRightText->setColor(UIGlobal::NORMAL_TEXT_COLOR_BLACK);
        uiRightText->setText("");
    }
    uiAddOn.reset();
    setImageIcon(ICON_TYPE::NONE);
    textOffsetX = textOffsetY = 0;
}

// Positions and sizes

void UIMenuButton::setPosition(std::int32_t newX, std::int32_t newY) {
    UIControllableButton::setPosition(newX, newY);
    locateObjects();
}

// Doesn't move anything, though the places of the caption, right text and icon depend on the
// width. Call setPosition() afterwards.
void UIMenuButton::setSize(std::int32_t newWidth, std::int32_t newHeight) {
    UIControllableButton::setSize(newWidth, newHeight);
    uiButton->setSize(width, height);
    uiImageBack->setSize(width, height);
    uiImageSelected->setSize(width, height);
    if (uiAddOn)
        uiAddOn->setSize(width, height);
}

void UIMenuButton::locateObjects() {
    uiImageBack->setPosition(x, y);
    uiImageSelected->setPosition(x, y);
    uiButton->setPosition(x, y);
    if (uiAddOn)
        uiAddOn->setPosition(x, y);

    constexpr POSX anchors[] = {POSX::LEFT, POSX::CENTER, POSX::RIGHT};
    // The side is -1, 0 or 1. With a width of 288, a left caption starts at x - (144 - 16) = x -
    // 128, a right one ends at x + 128, and a centered one is at x, each before the offset.
    const std::int32_t side = static_cast<std::int32_t>(textAnchor) - 1;
    uiText->setAnchor(anchors[side + 1], POSY::CENTER);
    uiText->setPosition(x + side * (width / 2 - 16) + textOffsetX, y + textOffsetY);
    locateRightText();
    locateIcon();
}

void UIMenuButton::locateRightText() {
    if (!uiRightText)
        return;
    uiRightText->setAnchor(POSX::RIGHT, POSY::CENTER);
    uiRightText->setPosition(x + width / 2 - 16, y);
}

void UIMenuButton::locateIcon() {
    // Leaves 6 between the left edges of button and icon: with widths of 288 and 30, the icon is
    // at x - 144 + 15 + 6 = x - 123.
    if (uiImageIcon)
        uiImageIcon->setPosition(x - width / 2 + uiImageIcon->getWidth() / 2 + 6, y);
}

} // namespace game
