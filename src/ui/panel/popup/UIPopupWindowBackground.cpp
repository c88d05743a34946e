/*
 * Draws the frame of a popup with its title, dividing line and buttons, and reports which button
 * was chosen by a push or by the cursor. Commands are collected before instantiation;
 * createObjects turns them into buttons in the same order, so one index serves the commands, the
 * buttons and the results. Positions derive from the centre, the size and the number of commands,
 * and locateObjects recomputes them after a change. The cursor is merely a button shown in another
 * colour, moved and submitted through callbacks during UpdateInputNavigation.
 */
#include "ui/panel/popup/UIPopupWindowBackground.h"

#include "core/const/SoundConstant.h"
#include "core/sound/SoundManager.h"
#include "ui/panel/UIGlobal.h"
#include "ui/panel/UIPreset.h"
#include "ui/panel/UIResource.h"
#include "ui/panel/menu/UIMenuBack.h"
#include "ui/panel/menu/UIMenuButton.h"
#include "ui/panel/wrap/UIWrapImage.h"
#include "ui/panel/wrap/UIWrapText.h"
#include "ui/widgets/LegacyUIUtil.h"

#include <algorithm>

namespace game {
namespace {

std::shared_ptr<engine::Asset> GetCommonPicture() { return UIResource::getResource(UIPreset::GetCommonTexture()); }

} // namespace

UIPopupWindowBackground::UIPopupWindowBackground(UICanvas& canvas)
    : UIControllable(canvas),
      uiMenuBack(std::make_shared<UIMenuBack>(canvas)),
      uiTitleText(std::make_shared<UIWrapText>(canvas)) {
    setOpenCloseAnimation(FADE);
    uiTitleText->setAnchor(POSX::CENTER, POSY::TOP);
    uiTitleText->setColor(engine::Color::White());
    // The title and its side images start suspended and are resumed by explicit calls, which
    // setTitle sets off.
    uiTitleText->setIndependentResumeFlag(true);
    uiTitleText->setSuspendImmediately();
    for (auto& side : uiImageTitleSide) {
        side = std::make_shared<UIWrapImage>(canvas);
        side->setImage(GetCommonPicture());
        side->setUVPixel(648, 720, 40, 24);
        side->setSize(40, 24);
        side->setIndependentResumeFlag(true);
        side->setSuspendImmediately();
    }
    // One picture serves both sides; the left one, index 0, is mirrored.
    uiImageTitleSide[0]->setFlip(true, false);
    UIBase::setSize(DEFAULT_WINDOW_WIDTH, DEFAULT_WINDOE_HEIGHT);
    uiMenuBack->setSize(width, height);
}

void UIPopupWindowBackground::createObjects() {
    addOptionalUIAndInstantiate(uiMenuBack);
    uiMenuBack->getImage().setImage(GetCommonPicture());
    uiMenuBack->getImage().setUVPixel(512, 400, 72, 96);
    uiMenuBack->getImage().setNinePatchBorder(32, 48, 32, 48);
    addOptionalUIAndInstantiate(uiTitleText);
    for (const auto& side : uiImageTitleSide)
        addOptionalUIAndInstantiate(side);
    if (uiImageMessageAreaLineBottom)
        addOptionalUIAndInstantiate(uiImageMessageAreaLineBottom);
    // The commands must be complete by now, as this loop is where their buttons are made. Button i
    // belongs to commands[i], and setSelectCursor relies on this to restore the colour.
    for (const PopupCommand& command : commands) {
        const auto button = addUI<UIMenuButton>();
        button->setDefaultImage();
        button->setSize(DEFAULT_BUTTON_WIDTH, DEFAULT_BUTTON_HEIGHT);
        button->setText(command.caption);
        button->setBackColor(command.color);
        button->setPushedSEId(command.seId);
        button->buttonTag = command.tag;
        commandButtons.push_back(button);
    }
    if (uiCloseButton)
        addOptionalUIAndInstantiate(uiCloseButton);
}

void UIPopupWindowBackground::afterInstantiateOrResume(bool instantiate) {
    UIControllable::afterInstantiateOrResume(instantiate);
    // The title is resumed before locateObjects, which leaves a suspended title unplaced.
    if (!uiTitleText->getText().empty())
        uiTitleText->resume();
    locateObjects();
}

// The number must be at least 1, because getButtonPosY divides by columnMax.
void UIPopupWindowBackground::setColumnMax(std::int32_t columns) {
    columnMax = columns;
    buttonLocateType = columns == 1 ? BUTTON_LOCATE_TYPE::CENTER : BUTTON_LOCATE_TYPE::BOTTOM;
}

// Stores the offset without moving anything; the buttons follow at the next locateObjects.
void UIPopupWindowBackground::setButtonOffsetPosition(std::int32_t offsetX, std::int32_t offsetY) {
    buttonOffsetX = offsetX;
    buttonOffsetY = offsetY;
}

void UIPopupWindowBackground::setShowBottomLine(bool show) {
    // The line is created at most once, and createObjects attaches it, so ask for it before
    // instantiation.
    if (!show || uiImageMessageAreaLineBottom)
        return;
    uiImageMessageAreaLineBottom = std::make_shared<UIWrapImage>(*uiCanvas, UICanvas::NINE_PATCH);
    uiImageMessageAreaLineBottom->setImage(GetCommonPicture());
    uiImageMessageAreaLineBottom->setUVPixel(560, 496, 24, 8);
    // The picture is 24 wide with borders of 8 at the left and right, so its middle 8 stretch
    // while the ends keep their shape.
    uiImageMessageAreaLineBottom->setNinePatchBorder(8, 0, 8, 0);
    uiImageMessageAreaLineBottom->setSize(FREE_AREA_WIDTH, 8);
}

void UIPopupWindowBackground::setEnableCloseButton(bool enable) {
    if (!enable) {
        // Suspended before the pointer is dropped, as this class cannot reach the button
        // afterwards.
        if (uiCloseButton)
            uiCloseButton->setSuspend();
        uiCloseButton.reset();
        return;
    }
    uiCloseButton = std::make_shared<UIMenuButton>(*uiCanvas);
    uiCloseButton->setButtonType(UIMenuButton::BUTTON_TYPE::IMAGE_ONLY);
    uiCloseButton->getBackImage().setImage(GetCommonPicture());
    uiCloseButton->getBackImage().setUVPixel(768, 320, 32, 32);
    uiCloseButton->setSize(32, 32);
    uiCloseButton->setPushedSEId(SoundConstant::SE_UI_SCREEN_CANCEL);
    locateObjects();
}

void UIPopupWindowBackground::setTitle(std::string_view title) {
    uiTitleText->setText(title);
    uiTitleText->resume();
    // The side images stand next to the text and depend on its width, so the next updateNormal
    // shows and places them, once per new title.
    needLocateObjectsForTextSideObjectsFlag = true;
}

void UIPopupWindowBackground::setBackgroundAlpha(float alpha) {
    uiMenuBack->setAlphaColor(alpha);
    setOpenCloseAnimation(NONE); // a fade animation would overwrite the alpha
}

void UIPopupWindowBackground::setBackgroundtSize(std::int32_t newWidth, std::int32_t newHeight) {
    setSize(newWidth, newHeight);
    uiMenuBack->setSize(width, height);
    locateObjects();
}

void UIPopupWindowBackground::setEnableCommand(std::int32_t index, bool enable) {
    getButton(index).setEnableControl(enable);
}

void UIPopupWindowBackground::updateNormal() {
    if (!needLocateObjectsForTextSideObjectsFlag)
        return;
    needLocateObjectsForTextSideObjectsFlag = false;
    for (const auto& side : uiImageTitleSide)
        side->resume();
    locateObjects();
}

std::int32_t UIPopupWindowBackground::getCommandResult() {
    // If several buttons are pushed in one frame, the lowest index wins. The cursor follows a push
    // only when it is already in use, so a touch does not bring it up.
    for (std::int32_t i = 0; i < static_cast<std::int32_t>(commandButtons.size()); ++i)
        if (getButton(i).getPushedFlag()) {
            if (hasSelectCursor())
                setSelectCursorByIndex(i);
            return i;
        }
    return -1;
}

bool UIPopupWindowBackground::getCloseButtonPushedFlag() const {
    return uiCloseButton && uiCloseButton->getPushedFlag();
}

// Rows and positions of the buttons

std::int32_t UIPopupWindowBackground::getColumnMax() const {
    // CENTER stacks up to three buttons in one column. Otherwise the columns are limited to the
    // number of commands but kept at 1 or more, since callers divide by the result: with columnMax
    // = 2, one command gives 1, and so does none.
    if (buttonLocateType == BUTTON_LOCATE_TYPE::CENTER && getCommandMax() < 4)
        return 1;
    return std::max(std::min(columnMax, getCommandMax()), 1);
}

std::int32_t UIPopupWindowBackground::getDefaultY(std::int32_t windowHeight) {
    const UIScreen& screen = *UIGlobal::uiScreen;
    // Keeps the lower edge at a fixed distance from the screen bottom, whatever the height. In
    // landscape, with the bottom at 720 and a height of 400, the centre is 720 - 188 - 200 = 332
    // and the lower edge 532.
    return screen.getBottomY() - (screen.getLandScapeFlag() ? 188 : 285) - windowHeight / 2;
}

std::int32_t UIPopupWindowBackground::getButtonPosX(std::int32_t i) const {
    const std::int32_t columns = getColumnMax();
    // With bottomCancel the last button has a centred line to itself; if there are only two
    // commands, the other one is centred as well.
    if (columns < 2 || (bottomCancel && (getCommandMax() <= 2 || i == getCommandMax() - 1)))
        return x;
    // In two columns, even indices land at x - 160 and odd ones at x + 160.
    return x + i % columns * 320 - 160;
}

std::int32_t UIPopupWindowBackground::getButtonPosY(std::int32_t i) const {
    // The centre of the lowest row, which leaves 24 between the buttons and the edge of the frame.
    const std::int32_t bottom = y + height / 2 - DEFAULT_BUTTON_HEIGHT / 2 - 24;
    if (bottomCancel && i == getCommandMax() - 1)
        return bottom;
    // Counts the rows above the last button, rounded up. Six commands in two columns give (6 + 2 -
    // 2) / 2 = 3 rows for five buttons, placed 180, 120 and 60 above the last one.
    if (const std::int32_t above = (getCommandMax() + getColumnMax() - 2) / getColumnMax(); bottomCancel && above > 2) {
        constexpr std::int32_t closeLineHeight = 60; // small enough to keep the third row above the last button
        return bottom - closeLineHeight * (above - i / getColumnMax());
    }
    // With bottomCancel, three rows are assumed, the last being the cancel button's. Otherwise the
    // count is rounded up: three commands with columnMax = 2 give (3 - 1) / 2 + 1 = 2 rows, so
    // index 0 sits one line above index 2.
    std::int32_t rows = bottomCancel ? 3 : (getCommandMax() - 1) / columnMax + 1;
    if (buttonLocateType == BUTTON_LOCATE_TYPE::CENTER && getCommandMax() < 4)
        rows = getCommandMax();
    std::int32_t result = bottom - DEFAULT_LINE_HEIGHT * (rows - 1 - i / getColumnMax());
    if (bottomCancel)
        result -= 40;
    // From the third button on, the terms popup moves buttons one line down, leaving a gap below
    // the first two. The button offset is added later, in locateObjects.
    if (windowType == POPUPWINDOW_TYPE::TITLE_TERM && i >= 2)
        result += DEFAULT_LINE_HEIGHT;
    return result;
}

void UIPopupWindowBackground::locateObjects() {
    uiMenuBack->setPosition(x, y);
    if (!uiTitleText->getSuspendFlag())
        locateTitle();
    if (uiImageMessageAreaLineBottom)
        uiImageMessageAreaLineBottom->setPosition(x, getTopY() + 264 + uiImageMessageAreaLineBottom->getHeight() / 2);
    // Loops over the buttons that exist rather than the commands, because this also runs before
    // createObjects has made them.
    for (std::int32_t i = 0; i < static_cast<std::int32_t>(commandButtons.size()); ++i)
        getButton(i).setPosition(getButtonPosX(i) + buttonOffsetX, getButtonPosY(i) + buttonOffsetY);
    if (uiCloseButton)
        uiCloseButton->setPosition(getRightX() - uiCloseButton->getWidth() / 2 - 12,
                                   getTopY() + uiCloseButton->getHeight() / 2 + 12);
}

void UIPopupWindowBackground::locateTitle() {
    uiTitleText->setPosition(x, getTopY() + titleTop);
    // Makes each side image touch the text: for a text 200 wide and an image 40 wide, aside is
    // 120, so the image covers 100 to 140 from the centre and the text ends at 100.
    const std::int32_t aside = (uiTitleText->getTextWidth() + uiImageTitleSide[0]->getWidth()) / 2;
    uiImageTitleSide[0]->setPosition(x - aside, getTopY() + 32);
    uiImageTitleSide[1]->setPosition(x + aside, getTopY() + 32);
}

void UIPopupWindowBackground::setPosition(std::int32_t newX, std::int32_t newY) {
    UIControllable::setPosition(newX, newY);
    // The children hold absolute positions, so they do not move along by themselves.
    locateObjects();
}

// Cursor for keyboard and gamepad

void UIPopupWindowBackground::setSelectCursor(std::int32_t index, bool show) {
    getButton(index).setBackColor(show ? UIGlobal::SELECT_CURSOR_COLOR
                                       : commands[static_cast<std::size_t>(index)].color);
}

void UIPopupWindowBackground::setSelectCursorByIndex(std::int32_t index) {
    // The old button must get its colour back before the index changes. Passing -1 just removes
    // the cursor.
    if (hasSelectCursor())
        setSelectCursor(selectCursorIndex, false);
    selectCursorIndex = index;
    if (hasSelectCursor())
        setSelectCursor(selectCursorIndex, true);
}

void UIPopupWindowBackground::setSelectCursorByTag(std::int32_t tag) {
    // The first command with the tag wins; an unknown tag removes the cursor.
    const auto found = std::find_if(commands.begin(), commands.end(),
                                    [tag](const PopupCommand& command) { return command.tag == tag; });
    setSelectCursorByIndex(found == commands.end() ? -1 : static_cast<std::int32_t>(found - commands.begin()));
}

void UIPopupWindowBackground::SetInputControlTarget(bool enabled) {
    inputEnabled = enabled;
    if (!enabled)
        return setSelectCursorByIndex(-1);
    inputNavigation.Reset();
    // The callbacks capture this, so the frame must outlive their use.
    inputNavigation.moveCallback = [this](const auto& event) { InputNavigationMove(event); };
    inputNavigation.submitCallback = [this] { InputNavigationSubmit(); };
}

std::int32_t UIPopupWindowBackground::UpdateInputNavigation(const PressListener& window) {
    // Cleared on each call, so a submission is reported once. The submit callback has to run
    // within Update for its index to be returned.
    submittedButtonIndex = -1;
    if (inputEnabled && windowType == POPUPWINDOW_TYPE::ONLINE_MESSAGE_AND_BUTTON)
        inputNavigation.Update(&window);
    return submittedButtonIndex;
}

void UIPopupWindowBackground::InputNavigationMove(const LegacyUIMenuInputNavigationMoveEvent& event) {
    const std::int32_t next = LegacyUIUtil::CalcListInputMove(columnMax, getCommandMax(), selectCursorIndex,
                                                              event.GetStepX(), event.GetStepY(), false, false);
    // An unchanged index means that there was nowhere to move, so no sound is played.
    if (next == selectCursorIndex)
        return;
    SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_CURSORMOVE);
    setSelectCursorByIndex(next);
}

void UIPopupWindowBackground::InputNavigationSubmit() {
    // Without a cursor there is no valid index for getButton, and a disabled button can hold the
    // cursor but not be submitted.
    if (!hasSelectCursor() || !getButton(selectCursorIndex).getEnableControl())
        return;
    SoundManager::PlaySE(getCommandSE(selectCursorIndex));
    submittedButtonIndex = selectCursorIndex;
}

} // namespace game
