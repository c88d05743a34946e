/*
 * Builds the parts of a loading screen, decides which of them are visible, and animates a
 * character that can jump. createObjects() creates the parts hidden. The resume functions set the
 * mode and two visibility flags and then call apply(), which shows or hides the parts and puts the
 * character back on the ground. After that, updateNormal() advances the jump, the dots and the
 * percentage text, while the owner feeds the gauges through the setters.
 */
#include "ui/panel/menu/UILoadingScreen.h"

#include "app/GlobalData.h"
#include "core/const/msgno/CommonMsgNo.h"
#include "core/message/Message.h"
#include "data/master/MasterDatas.h"
#include "data/master/social/MasterTipsData.h"
#include "engine/app/Time.h"
#include "ui/panel/UICanvasManager.h"
#include "ui/panel/UIGlobal.h"
#include "ui/panel/UIResource.h"
#include "ui/panel/menu/UIAnimationImage.h"
#include "ui/panel/menu/UIGauge.h"
#include "ui/panel/menu/UIItemExplanationInLoading.h"
#include "ui/panel/menu/UIMenuButton.h"
#include "ui/panel/wrap/UIWrapButton.h"
#include "ui/panel/wrap/UIWrapImage.h"
#include "ui/panel/wrap/UIWrapText.h"

#include <cstdio>

namespace game {
namespace {

constexpr std::int32_t touchLayer = 28;
constexpr float jumpStart = 5, fallSpeed = -8, gravity = -9.8f;

void ShowOrHide(UIBase& part, bool show) { show ? part.resume() : part.setSuspendImmediately(); }

} // namespace

// The four references are kept, not copied, so their objects must outlive the screen.
UILoadingScreen::UILoadingScreen(UICanvas& canvas, const Message& commonMessage, const MasterDatas& masterDatas,
                                 const SaveData& saveData, const LegacyUICreator& uiCreator)
    : UIBase(canvas), commonMessage(commonMessage), masterDatas(masterDatas), saveData(saveData), uiCreator(uiCreator) {
    setOpenCloseAnimation(FADE);
    setOpenCloseAnimationSpeedSlow();
    setOpeningCloseingUpdateFlag(true, false);
}

template <class Part>
std::shared_ptr<Part> UILoadingScreen::addPart(std::shared_ptr<Part> part) {
    part->setIndependentResumeFlag(true);
    addOptionalUIAndInstantiate(part);
    part->setSuspendImmediately();
    return part;
}

std::shared_ptr<UIWrapImage> UILoadingScreen::addLetters(std::int32_t uvX, std::int32_t uvY, std::int32_t w,
                                                         std::int32_t h) {
    auto letters = std::make_shared<UIWrapImage>(*uiCanvas);
    letters->setImage(UIResource::getResource(UIResource::COMMON_LOCALIZE_2));
    letters->setUVPixel(uvX, uvY, w, h);
    letters->setSize(w, h);
    return addPart(letters);
}

std::shared_ptr<UIWrapText> UILoadingScreen::addText(POSX anchor, std::int32_t fontSize) {
    auto text = std::make_shared<UIWrapText>(*uiCanvas);
    text->setFontSize(fontSize);
    text->setAnchor(anchor, POSY::TOP);
    return addPart(text);
}

void UILoadingScreen::createObjects() {
    uiAnimationImage = addPart(std::make_shared<UIAnimationImage>(*uiCanvas));
    uiAnimationImage->getImage().setImage(UIResource::getResource(UIResource::LOADING_ICON));
    uiAnimationImage->getImage().setSize(128, 128);
    uiAnimationImage->setSize(128, 128);
    uiAnimationImage->setAnimationPatternMax(6);
    uiAnimationImage->setAnimationPatternSimple(64, 64);
    uiAnimationImage->setAnimationTime(200);
    // The button lives on the canvas of touchLayer instead of the screen's own, so locateRunner()
    // has to move it along with the character.
    uiJumpButton = addPart(std::make_shared<UIWrapButton>(UICanvasManager::getCanvas(touchLayer)));
    uiImageNowLoading = addLetters(0, 560, 440, 80);
    for (auto& dot : uiImageDot)
        dot = addLetters(440, 608, 32, 32);

    uiImageProgressBase = std::make_shared<UIWrapImage>(*uiCanvas, UICanvas::NINE_PATCH);
    uiImageProgressBase->setImage(UIResource::getResource(UIResource::COMMON_2));
    uiImageProgressBase->setUVPixel(360, 368, 80, 56);
    // Of the 80 pixels of the source, 24 on the left and 48 on the right keep their width. The
    // remaining 8 stretch to 520 - 72 = 448.
    uiImageProgressBase->setNinePatchBorder(24, 0, 48, 0);
    uiImageProgressBase->setSize(520, 56);
    addPart(uiImageProgressBase);
    for (auto* const gauge : {&uiGaugeTotalProgress, &uiGaugeItemProgress}) {
        *gauge = std::make_shared<UIGauge>(*uiCanvas);
        (*gauge)->setGaugeType(UIGauge::LOADING);
        (*gauge)->setSize(488, 8);
        addPart(*gauge);
        (*gauge)->setPercentageImmediately(0);
    }
    uiTextDownloading = addText(POSX::LEFT, UIGlobal::FONTSIZE_NORMAL);
    uiTextTotalProgressPercentage = addText(POSX::RIGHT, UIGlobal::FONTSIZE_NORMAL);
    uiTextExplainTips = addText(POSX::LEFT, UIGlobal::FONTSIZE_BIG);
    uiTextTipsTitle = addText(POSX::LEFT, UIGlobal::FONTSIZE_BIG);
    uiItemExplanation = addPart(std::make_shared<UIItemExplanationInLoading>(*uiCanvas, commonMessage, uiCreator));
    // Comes last because it dereferences the parts created above.
    locateObjects();
}

// Overwrites the three stored settings that apply() reads, so values from setLoadingMode() and the
// two show setters last only until the next resume. To change them, call the setters after this
// and then apply().
void UILoadingScreen::resumeAs(LOADING_MODE mode, bool showRunner) {
    resume();
    loadingMode = mode;
    showAnimationImageFlag = showRunner;
    progressbarShowFlag = true;
    apply();
}

// Restores the default text and moves on to the next tip, so a different downloading text must be
// set after this has run.
void UILoadingScreen::afterInstantiateOrResume(bool instantiate) {
    UIBase::afterInstantiateOrResume(instantiate);
    setDownloadingText(commonMessage.GetMessage(CommonMsgNo::COMMON_MSG_DOWNLOADING));
    uiItemExplanation->setButtonNextVisible(!masterDatas.masterTipsData->records.empty());
    setNextTips();
}

// Also restarts the character: a jump in progress ends and a stumbled character stands up again,
// so calling this in each frame would suppress the jumps.
void UILoadingScreen::apply() {
    const bool showsThings = loadingMode == LOADING_MODE::FULL_SCREEN && GlobalData::IsReady();
    ShowOrHide(*uiItemExplanation, showsThings);
    if (showsThings)
        uiItemExplanation->load3DModelData(masterDatas, saveData);
    for (UIBase* const part : {uiTextExplainTips.get(), uiTextTipsTitle.get()})
        ShowOrHide(*part, loadingMode == LOADING_MODE::FULL_SCREEN);
    // The element type of the list is written out because the pointers have different classes,
    // from which it can't be deduced.
    for (UIBase* const part :
         std::initializer_list<UIBase*>{uiImageProgressBase.get(), uiTextTotalProgressPercentage.get(),
                                        uiTextDownloading.get(), uiGaugeTotalProgress.get(), uiGaugeItemProgress.get()})
        ShowOrHide(*part, progressbarShowFlag);
    for (UIBase* const part :
         std::initializer_list<UIBase*>{uiImageNowLoading.get(), uiAnimationImage.get(), uiJumpButton.get()})
        ShowOrHide(*part, showAnimationImageFlag);
    for (const auto& dot : uiImageDot)
        dot->setSuspendImmediately();
    jumpSpeed = jumpHeight = 0;
    stumbled = jumping = false;
    uiAnimationImage->SetRotate(0);
}

void UILoadingScreen::updateNormal() {
    UpdateJump();
    // The dots change every 4 updates and repeat after 16. With an update count of 9, 9 / 4 % 4 is
    // 2, so the first two dots are visible; counts 0 to 3 show none.
    if (showAnimationImageFlag && progressbarShowFlag)
        for (std::int32_t i = 0; i < 3; ++i)
            ShowOrHide(*uiImageDot[i], i < getUpdateCount() / 4 % 4);
    char text[32];
    std::snprintf(text, sizeof text, "%.2f", static_cast<double>(progressPercentage));
    uiTextTotalProgressPercentage->setText(text);
    if (uiItemExplanation->getButtonNext().getPushedFlag())
        setNextTips();
}

// The exact value is stored even while the gauge is hidden, since updateNormal() prints it. The
// gauge gets only the whole part: 45.678 gives 45 there and 45.68 in the text. A suspended gauge
// misses the value and needs another call once it is visible.
void UILoadingScreen::setTotalProgressBarPercentage(float percentage, bool immediately) {
    progressPercentage = percentage;
    if (uiGaugeTotalProgress->getSuspendFlag())
        return;
    const auto whole = static_cast<std::int32_t>(percentage);
    immediately ? uiGaugeTotalProgress->setPercentageImmediately(whole) : uiGaugeTotalProgress->setPercentage(whole);
}

void UILoadingScreen::setItemProgressBarPercentage(float percentage, bool immediately) {
    if (uiGaugeItemProgress->getSuspendFlag())
        return;
    const auto whole = static_cast<std::int32_t>(percentage);
    immediately ? uiGaugeItemProgress->setPercentageImmediately(whole) : uiGaugeItemProgress->setPercentage(whole);
}

void UILoadingScreen::setDownloadingText(std::string_view text) { uiTextDownloading->setText(text); }

void UILoadingScreen::setNextTips() {
    const auto& list = masterDatas.masterTipsData->records;
    // Has to precede the modulo, which is undefined for an empty list.
    if (list.empty())
        return;
    tipsIndex %= list.size(); // the list can be shorter after a reload of its table
    const TipsData& tips = list[tipsIndex++];
    uiTextExplainTips->setText(tips.tips);
    uiTextTipsTitle->setText(tips.title);
}

// The running character

void UILoadingScreen::OnClickJump() {
    // Accepts a tap only on the ground, where the speed is 0, or near the top of a jump, where it
    // is between -1 and 1. After a stumble, taps are ignored until apply() clears the flag.
    if (stumbled || jumpSpeed <= -1 || jumpSpeed >= 1)
        return;
    jumpSpeed += jumpStart; // tapping at the top of a jump makes it higher
    jumping = true;
}

void UILoadingScreen::UpdateJump() {
    if (uiJumpButton->getPushedFlag())
        OnClickJump();
    const float delta = engine::Time::GetDelta();
    jumpSpeed += gravity * delta;
    jumpHeight += jumpSpeed * delta;
    // Gravity pulls a standing character below 0 as well, and the reset at the end of this block
    // puts it back.
    if (jumpHeight < 0) {
        // Without the jumping flag, a long frame before the first jump would make a standing
        // character stumble: after 1 second, its speed is -9.8.
        if (jumping && jumpSpeed < fallSpeed) {
            uiAnimationImage->SetRotate(90);
            stumbled = true;
            jumping = false;
        }
        jumpSpeed = jumpHeight = 0;
    }
    locateRunner();
}

void UILoadingScreen::locateRunner() {
    const UIScreen& screen = *UIGlobal::uiScreen;
    const std::int32_t bottom = screen.getBottomYFull() - static_cast<std::int32_t>(screen.getCoords().getBottomY());
    const std::int32_t left = screen.getLeftX() + 312,
                       top = bottom - 208 - static_cast<std::int32_t>(jumpHeight * JumpRate);
    uiAnimationImage->setPositionLeftTop(left, top);
    uiJumpButton->setPosition(uiAnimationImage->getX(), uiAnimationImage->getY());
}

void UILoadingScreen::locateObjects() {
    const UIScreen& screen = *UIGlobal::uiScreen;
    const auto inset = static_cast<std::int32_t>(screen.getCoords().getBottomY());
    const std::int32_t left = screen.getLeftX(), bottom = screen.getBottomYFull() - inset;
    uiJumpButton->setSize(300, 300);
    locateRunner();
    uiImageNowLoading->setPositionLeftTop(left, bottom - 144);
    for (std::int32_t i = 0; i < 3; ++i)
        uiImageDot[i]->setPositionLeftTop(left + 312 + 32 * i, bottom - 112);
    uiTextExplainTips->setPosition(screen.getCenterX() - 210, screen.getCenterY() - inset + 64);
    uiTextTipsTitle->setPosition(screen.getCenterX() - 242, screen.getCenterY() - inset + 32);
    // The base spans left + 40 to left + 560. The gauges, 488 wide, start 16 further in and end 16
    // before its right edge, at left + 544.
    uiImageProgressBase->setPositionLeftTop(left + 40, bottom - 64);
    uiGaugeTotalProgress->setPositionLeftTop(left + 56, bottom - 36);
    uiGaugeItemProgress->setPositionLeftTop(left + 56, bottom - 24);
    uiTextDownloading->setPosition(left + 56, bottom - 61);
    uiTextTotalProgressPercentage->setPosition(left + 512, bottom - 61);
}

} // namespace game
