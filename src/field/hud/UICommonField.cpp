/*
 * Builds the shared HUD widgets in two steps: createLoading makes the loading screen on its own,
 * and createField stores the context and makes the rest. The stored context pointer doubles as the
 * sign that those widgets exist, so layout and updates do nothing without it, and destroyObjects
 * clears it. UpdateLoading works apart from this, with the loading screen, two timers and the peak
 * number of requests. Visibility changes on two paths: full-screen menus switch buttons and
 * gauges, while suspending and resuming switch the status widgets.
 */
#include "field/hud/UICommonField.h"

#include "battle/ui/UIBattleStartEffect.h"
#include "character/runtime/CharacterManager.h"
#include "core/asset/AssetManager.h"
#include "core/const/msgno/FieldMsgNo.h"
#include "core/resource/ResourceManager.h"
#include "data/master/MasterDatas.h"
#include "data/player/SaveData.h"
#include "data/player/UserData.h"
#include "data/text/FieldMessageResource.h"
#include "engine/canvas/RectTransform.h"
#include "field/FieldContext.h"
#include "field/hud/LegacyUIHardwareInfo.h"
#include "field/hud/LegacyUITemporaryRewardBoxButton.h"
#include "field/hud/UIGroupBattlePointGauge.h"
#include "field/hud/UIGroupBattleTimer.h"
#include "field/hud/UIInformationMessage.h"
#include "ui/chat/UILogWindowController.h"
#include "ui/panel/HiddenChild.h"
#include "ui/panel/UICanvasManager.h"
#include "ui/panel/UIGlobal.h"
#include "ui/panel/UIResource.h"
#include "ui/panel/menu/UILoadingScreen.h"
#include "ui/panel/message/UIPopupMessageManager.h"
#include "ui/textinput/chat/UIChatContext.h"
#include "ui/widgets/button/LegacyUIIconButton.h"

#include <algorithm>
#include <utility>

namespace game {
namespace {

constexpr float kLoadingShowDelay = 1, kLoadingHideDelay = 0.3f; // seconds

// Applies the common style: a round dark button at the lower right, initially hidden.
void SetCommonButtonLook(LegacyUIRawImageButton& button) {
    button.SetAnchor(RectTransformAnchor::Right | RectTransformAnchor::Bottom);
    button.baseImage.SetPart(UIResource::IMPROVE_COMMON, 0, 0, 56, 56);
    button.baseImage.SetNinePatchBorder(28, 28, 28, 28);
    button.SetBaseColor(engine::Color32(23, 22, 16, 191));
    button.SetTextColor(UIGlobal::NORMAL_TEXT_COLOR_WHITE);
    button.SetFontSize(UIGlobal::FONTSIZE_NORMAL);
    button.SetActive(false);
}

} // namespace

UICommonField::UICommonField(UICanvas& canvas) : UIBase(canvas) {}
UICommonField::~UICommonField() = default;

void UICommonField::createLoading(const FieldContext& fieldContext) {
    // A second call keeps the existing screen. The method neither reads nor sets _fieldContext, so
    // it can run before createField.
    if (uiLoadingScreen)
        return;
    uiLoadingScreen = std::make_shared<UILoadingScreen>(
        UICanvasManager::getCanvas(UICanvasList::UICANVAS_LOADINGSCREEN), fieldContext.messageResource->commonMessage,
        *fieldContext.masterDatas, *fieldContext.saveData, *fieldContext.uiCreator);
    AddHidden(*this, uiLoadingScreen);
}

// Takes the creator from _fieldContext, so createField must store the context before the first
// call.
std::unique_ptr<LegacyUIRawImageButton> UICommonField::CreateButton() const {
    auto button = std::make_unique<LegacyUIRawImageButton>(*_fieldContext->uiCreator);
    button->SetParent(UICanvasManager::getCanvas(UICanvasList::UICANVAS_FIELDSYSTEM).getTransform());
    SetCommonButtonLook(*button);
    return button;
}

void UICommonField::createField(const FieldContext& fieldContext) {
    _fieldContext = &fieldContext;
    const LegacyUICreator& creator = *fieldContext.uiCreator;
    const FieldMessageResource& messages = *fieldContext.messageResource;
    engine::RectTransform& system = UICanvasManager::getCanvas(UICanvasList::UICANVAS_FIELDSYSTEM).getTransform();

    uiBattleStartEffect = std::make_shared<UIBattleStartEffect>(
        UICanvasManager::getCanvas(UICanvasList::UICANVAS_STARTEFFECT), *fieldContext.saveData);
    uiBattleStartEffect->setIndependentResumeFlag(true);
    addOptionalUIAndInstantiate(uiBattleStartEffect);
    uiBattleStartEffect->setSuspendImmediately();
    uiPopupMessageManager = addOptionalUIAndInstantiate(
        std::make_shared<UIPopupMessageManager>(UICanvasManager::getCanvas(UICanvasList::UICANVAS_POPUPMESSAGE)));
    // Created before the information message, which is handed a reference to it.
    uiLogWindowController = std::make_shared<UILogWindowController>(
        *uiCanvas, UIChatContext{messages, *fieldContext.masterDatas, *fieldContext.saveData, *fieldContext.userData,
                                 *fieldContext.gameConfigData, creator});
    addOptionalUIAndInstantiate(uiLogWindowController);
    uiInformationMessage = std::make_unique<UIInformationMessage>(
        UICanvasManager::getCanvas(UICanvasList::UICANVAS_SERVER_MESSAGE), creator, *uiLogWindowController);
    uiHardwareInfo = std::make_unique<LegacyUIHardwareInfo>(
        UICanvasManager::getCanvas(UICanvasList::UICANVAS_BACKINFO).getTransform(), creator);

    uiVRButton = CreateButton();
    finishActionButton = CreateButton();
    finishActionButton->SetBackKey(true);
    finishActionButton->SetText(messages.fieldMessage.GetMessage(FieldMsgNo::FIELD_MSG_CHAT_ACTION_END));
    uiRideStartButton = CreateButton();
    screenShotButton = std::make_unique<LegacyUIIconButton>(system, creator);
    SetCommonButtonLook(*screenShotButton);
    screenShotButton->iconImage.SetPart(UIResource::IMPROVE_COMMON, 98, 104, 44, 44);
    screenShotButton->iconImage.SetColor(UIGlobal::IMAGE_COLOR_WHITE);
    uiTemporaryRewardBoxButton =
        std::make_unique<LegacyUITemporaryRewardBoxButton>(system, fieldContext.userData->temporaryRewardBox, creator);
    uiTemporaryRewardBoxButton->SetActive(false);

    UICanvas& battle = UICanvasManager::getCanvas(UICanvasList::UICANVAS_FIELDSTARTERMENU);
    uiGroupBattlePointGauge = std::make_unique<UIGroupBattlePointGauge>(battle, fieldContext);
    uiGroupBattleTimer = std::make_unique<UIGroupBattleTimer>(battle, fieldContext);
    // Comes last, since it dereferences the buttons, status widgets and gauges without checking
    // them.
    locateObjects();
}

void UICommonField::locateObjects() {
    // The screen size can change before createField or after destroyObjects, when there is nothing
    // to place.
    if (!_fieldContext)
        return;
    const UICoordinateSystem& coords = uiCanvas->getCoords();
    const bool isWide = UIGlobal::uiScreen->getLandScapeFlag();
    const float right = coords.getRightX(), bottom = coords.getBottomY();
    // The buttons form a row, or a column in portrait mode.
    const auto locate = [&](auto& button, float wideX, float uprightY, engine::Vector2 size, engine::Vector2 area) {
        // In portrait mode the passed sizes are replaced. The touch area is then 96 high, equal to
        // the step between the column's y values (482, 578, 674, 770, 866), so neighbouring areas
        // touch but do not overlap.
        if (!isWide)
            size = {90, 64}, area = {90, 96};
        button.SetSize(size.x, size.y);
        button.SetColliderSize(area.x, area.y);
        // x counts leftwards from the right edge, hence the minus signs. The screenshot button
        // sits at (-right - 280, bottom + 45) in landscape and at (-right - 24, bottom + 482) in
        // portrait.
        button.SetPosition(-right - (isWide ? wideX : 24), bottom + (isWide ? 45 : uprightY));
    };
    locate(*screenShotButton, 280, 482, {120, 56}, {130, 60});
    locate(*finishActionButton, 400, 578, {88, 56}, {100, 80});
    locate(*uiVRButton, 504, 674, {88, 56}, {100, 80});
    locate(*uiRideStartButton, 608, 770, {88, 56}, {100, 80});
    locate(*uiTemporaryRewardBoxButton, 712, 866, {88, 56}, {90, 80});
    uiHardwareInfo->SetPosition(-right - 100, -coords.getTopY() - 30);
    uiInformationMessage->LocateObjects();
    uiGroupBattlePointGauge->LocateObjects();
    uiGroupBattleTimer->LocateObjects();
}

// Two timers delay opening and closing, so a short load or a short pause between loads does not
// switch the screen. Both delays start from 0 here and are written back below, so a timer restarts
// when its condition fails for one frame. With frames of 0.25 seconds, the screen opens in the
// fourth loading frame in a row and closes in the second idle one. createLoading must have run.
void UICommonField::UpdateLoading(float deltaTime, bool showsAllLoads) {
    UILoadingScreen& screen = *uiLoadingScreen;
    const bool isHidden = screen.getSuspendFlag();
    float showDelay = 0, hideDelay = 0;
    const std::int32_t requests = AssetManager::GetRequestCount();
    const bool isLoading = requests > 0;
    // A running download counts by itself; asset requests and the number of downloading resources
    // count if showsAllLoads is set.
    if (ResourceManager::IsDownloading ||
        (showsAllLoads && (isLoading || ResourceManager::GetDownloadingResourceCount() > 0))) {
        if (isHidden)
            showDelay = _loadingShowDelayTime + deltaTime;
        if (showDelay >= kLoadingShowDelay)
            screen.resumeLoadingScreenOnlyProgressBar();
    } else if (!isHidden && !isLoading) {
        // While requests remain but showsAllLoads is false and nothing downloads, neither branch
        // runs: an open screen stays open, and both timers fall back to 0.
        hideDelay = _loadingSuspendLoadingTime + deltaTime;
        if (hideDelay >= kLoadingHideDelay)
            screen.setSuspend();
    }
    _loadingShowDelayTime = showDelay;
    _loadingSuspendLoadingTime = hideDelay;
    // Asked again, because the calls above may have changed it. Forgetting the peak here makes the
    // next opening measure its progress anew.
    if (screen.getSuspendFlag()) {
        _loadingMostRequests = 0;
        return;
    }
    // The peak serves as the total. With a peak of 4, one request left and that one half loaded,
    // the result is (4 - 1 + 0.5) / 4 = 0.875, shown as 87.5. A peak of 0 would divide by zero and
    // is handled apart.
    _loadingMostRequests = std::max(_loadingMostRequests, requests);
    const float item = AssetManager::GetProgress();
    const float loaded = _loadingMostRequests == 0 ? 0
                                                   : (static_cast<float>(_loadingMostRequests - requests) + item) /
                                                         static_cast<float>(_loadingMostRequests);
    const bool downloads = ResourceManager::IsDownloading || ResourceManager::GetDownloadingResourceCount() > 0;
    screen.setTotalProgressBarPercentage((downloads ? ResourceManager::GetProgress() : loaded) * 100, false);
    screen.setItemProgressBarPercentage(item * 100, false);
}

void UICommonField::HideButtons() {
    if (!_fieldContext)
        return;
    // The list's type is spelled out because the icon button's pointer type differs from the
    // others and would prevent deduction.
    for (LegacyUIRawImageButton* button : std::initializer_list<LegacyUIRawImageButton*>{
             uiVRButton.get(), finishActionButton.get(), uiRideStartButton.get(), screenShotButton.get()})
        button->SetActive(false);
    uiTemporaryRewardBoxButton->SetActive(false);
}

void UICommonField::SetRoundTripTime(std::int32_t milliseconds) const {
    uiHardwareInfo->SetNetworkRoundTripTime(milliseconds);
}

// The finish and screenshot buttons keep their state here, and the ride button hidden here is not
// shown again by stopFullScreen.
void UICommonField::startFullScreen() {
    if (getSuspendFlag())
        return;
    uiVRButton->SetActive(false);
    uiRideStartButton->SetActive(false);
    uiTemporaryRewardBoxButton->SetActive(false);
    uiGroupBattlePointGauge->SetActive(false);
    uiGroupBattleTimer->SetActive(false);
}

void UICommonField::stopFullScreen() {
    if (getSuspendFlag())
        return;
    uiLogWindowController->resume();
    uiHardwareInfo->SetActive(true); // a menu may have hidden the device status to use its area
    // Evaluated after the log window has resumed: the button appears while the chat is minimized
    // and the saved setting is not Off.
    uiVRButton->SetActive(uiLogWindowController->getChatStatus() == ChangingChatStatus::Minimum &&
                          _fieldContext->saveData->vrButtonType != VRType::Off);
    // True is only a request here: the button stays hidden while the box is empty.
    uiTemporaryRewardBoxButton->SetActive(true);
    uiGroupBattlePointGauge->SetActive(true);
    uiGroupBattleTimer->SetActive(true);
}

void UICommonField::updateNormal() {
    if (!_fieldContext)
        return;
    uiHardwareInfo->Update();
    uiInformationMessage->Update();
    if (uiGroupBattlePointGauge->IsActive())
        uiGroupBattlePointGauge->Update();
    if (uiGroupBattleTimer->IsActive())
        uiGroupBattleTimer->Update();
    if (uiTemporaryRewardBoxButton->IsActive())
        uiTemporaryRewardBoxButton->Update();
}

void UICommonField::SetStatusActive(bool active) {
    if (!_fieldContext)
        return;
    uiHardwareInfo->SetActive(active);
    uiInformationMessage->SetActive(active);
    uiGroupBattlePointGauge->SetActive(active);
    uiGroupBattleTimer->SetActive(active);
}

void UICommonField::afterInstantiateOrResume(bool instantiate) {
    UIBase::afterInstantiateOrResume(instantiate);
    if (!instantiate)
        SetStatusActive(true);
}

void UICommonField::afterCalledSetSuspendOrSetDestroy(bool suspend) {
    UIBase::afterCalledSetSuspendOrSetDestroy(suspend);
    if (suspend)
        SetStatusActive(false);
}

void UICommonField::destroyObjects() {
    // Clearing the pointer first makes a second call do nothing and turns locateObjects,
    // updateNormal, HideButtons and SetStatusActive into no-ops. The widgets below are not added
    // as child UIs, so they have to be destroyed by hand.
    if (!std::exchange(_fieldContext, nullptr))
        return;
    uiVRButton->Destroy();
    finishActionButton->Destroy();
    uiRideStartButton->Destroy();
    screenShotButton->Destroy();
    uiTemporaryRewardBoxButton->Destroy();
    uiInformationMessage->Destroy();
    uiHardwareInfo->Destroy();
    uiGroupBattlePointGauge->Destroy();
    uiGroupBattleTimer->Destroy();
}

} // namespace game
