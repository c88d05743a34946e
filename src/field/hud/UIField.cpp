/*
 * Creates the field's HUD on several canvas layers and decides what is visible as side panels,
 * full-screen menus and cutscenes come and go. Some widgets are registered as child UIs; others
 * are held by unique_ptr and have to be placed, switched, updated and destroyed by hand.
 * Visibility follows from three states: the suspend flag, _isFullScreen and the number of open
 * side panel levels. UpdateVisibility derives the common part from settings and flags, while the
 * panel's push and pop callbacks clear and refill the left edge. updateNormal then drives the
 * visible widgets, the exit names and the notice animation.
 */
#include "field/hud/UIField.h"

#include "app/GlobalData.h"
#include "camera/CameraManager.h"
#include "character/runtime/Character.h"
#include "character/runtime/CharacterManager.h"
#include "core/asset/IResource.h"
#include "core/const/GameConstant.h"
#include "core/const/NetworkVersionConstant.h"
#include "core/const/SoundConstant.h"
#include "core/const/msgno/FieldMsgNo.h"
#include "core/math/EaseHelper.h"
#include "core/sound/SoundManager.h"
#include "data/master/MasterDatas.h"
#include "data/master/map/MasterMapData.h"
#include "data/master/map/MasterMapPosData.h"
#include "data/master/map/MasterMapTriggerData.h"
#include "data/player/GameConfigData.h"
#include "data/player/SaveData.h"
#include "data/player/UserData.h"
#include "data/text/FieldMessageResource.h"
#include "data/text/TextUtil.h"
#include "engine/app/Random.h"
#include "engine/app/Time.h"
#include "engine/canvas/RectTransform.h"
#include "engine/scene/Template.h"
#include "field/FieldMain.h"
#include "field/FieldResource.h"
#include "field/housing/HousingManager.h"
#include "field/hud/FieldSideMenus.h"
#include "field/hud/ImproveUISidePanelController.h"
#include "field/hud/LegacyUICampaignMenuIcon.h"
#include "field/hud/LegacyUIFieldIconMenu.h"
#include "field/hud/LegacyUINoticeIconWindow.h"
#include "field/hud/LegacyUIPanelMissionIcon.h"
#include "field/hud/LegacyUIShopBanner.h"
#include "field/hud/LegacyUIShopIcon.h"
#include "field/hud/UIFieldAssistant.h"
#include "field/hud/UIFieldBossMatchingMessage.h"
#include "field/hud/UIFieldBuffList.h"
#include "field/hud/UIFieldControlStick.h"
#include "field/hud/UIFieldMiniMap.h"
#include "field/hud/UIFieldTargetMenu.h"
#include "field/hud/UIGroupFinderJoinStopButton.h"
#include "field/hud/UIGroupFinderStateInfo.h"
#include "field/hud/UIReceiveAssistantInfoMessage.h"
#include "field/hud/UIRideHarvestIcon.h"
#include "field/hud/housing/LegacyUIHousingRoomMenuButtons.h"
#include "field/hud/nameplate/UIFieldCharacterManager.h"
#include "field/hud/snap/CameraSnapControl.h"
#include "field/info/OtherPlayers.h"
#include "field/map/MapObjectResource.h"
#include "field/map/TriggerManager.h"
#include "net/message/battle/BattleStartMessages.h"
#include "platform/effect/IEffect.h"
#include "ui/panel/HiddenChild.h"
#include "ui/panel/UICanvasManager.h"
#include "ui/panel/UIGlobal.h"
#include "ui/panel/UIPreset.h"
#include "ui/panel/menu/UIMenuButton.h"
#include "ui/panel/message/UIPopupMessageManager.h"
#include "ui/panel/wrap/UIWrapEffect.h"
#include "ui/panel/wrap/UIWrapImage.h"
#include "ui/panel/wrap/UIWrapText.h"

#include <algorithm>
#include <cmath>

namespace game {
namespace {

constexpr float kMapNameDistance = 20; // maximum distance between the player and an exit
constexpr float kNoticeFlightTime = 1; // seconds
constexpr engine::Color kMapNameColor = engine::Color32(204, 255, 255, 255);
constexpr engine::Color kMapNameOutlineColor = engine::Color32(54, 149, 255, 255);

UICanvas& GetLayer(std::int32_t layer) { return UICanvasManager::getCanvas(layer); }

// Gives null both when the entry is empty and when the resource is no Template, as the pointer
// cast yields null for another type.
std::shared_ptr<const engine::Template> GetNoticeEffect(std::size_t index) {
    const auto& resource = GlobalData::fieldResource->noticeEffectResource[index];
    return resource ? std::dynamic_pointer_cast<const engine::Template>(resource->GetResource()) : nullptr;
}

} // namespace

UIField::UIField(FieldMain& field) : _field(field) {}
UIField::~UIField() = default;

// Widgets

void UIField::createObjects() {
    CreateNames();
    CreateButtons();
    CreateWidgets();
    CreateSidePanel();
    _cameraSnap = std::make_unique<CameraSnapControl>(
        GetLayer(UICanvasList::UICANVAS_CAMERABUTTON), *_field.fieldContext.uiCreator, _field,
        *_field.fieldContext.characterManager, *_field.leaderInput, *_field.fieldContext.navigateManager);
    // Dereferences widgets from the steps above, and apart from the notice mark does so unchecked,
    // so it has to stay last.
    locateObjects();
}

void UIField::CreateNames() {
    const FieldContext& context = _field.fieldContext;
    // Handed over to the character manager, through which GetTargetMenu reaches the target menu;
    // this class keeps no pointer of its own.
    const auto targetMenu = std::make_shared<UIFieldTargetMenu>(
        GetLayer(UICanvasList::UICANVAS_TARGETLIST),
        UIFieldTargetMenu::Services{*context.actionPointManager, *context.characterManager, _field,
                                    context.messageResource->fieldMessage});
    uiFieldCharacterManager = addOptionalUIAndInstantiate(
        std::make_shared<UIFieldCharacterManager>(GetLayer(UICanvasList::UICANVAS_STATUSONHEAD), context, targetMenu));
    uiMiniMap = AddHidden(*this, std::make_shared<UIFieldMiniMap>(GetLayer(UICanvasList::UICANVAS_MINIMAP), context));
    // The handler uses uiFieldBuffList, which CreateWidgets makes later, so a push must not arrive
    // before createObjects has finished.
    uiMiniMap->onSizeChangeButtonPushed = [this](bool isBigMap) { OnMiniMapSizeChangeButtonPushed(isBigMap); };
    uiFieldSystemMessage =
        AddHidden(*this, std::make_shared<UIFieldBossMatchingMessage>(GetLayer(UICanvasList::UICANVAS_FIELDSYSTEM),
                                                                      context.messageResource->fieldMessage));
    uiFieldAssistantMessage = AddHidden(
        *this, std::make_shared<UIReceiveAssistantInfoMessage>(GetLayer(UICanvasList::UICANVAS_FIELDSYSTEM), _field));
    uiAssistantPopWindow = std::make_unique<UIFieldAssistant>(*context.messageResource);
    uiControlStick =
        AddHidden(*this, std::make_shared<UIFieldControlStick>(GetLayer(UICanvasList::UICANVAS_CONTROL_STICK)));
    // A fixed pool of labels. UpdateMapNames hands them out anew whenever it runs, so no label
    // belongs to a particular exit.
    for (auto& name : _uiMapNames) {
        name = AddHidden(*this, std::make_shared<UIWrapText>(GetLayer(UICanvasList::UICANVAS_SKILLCUTIN)));
        name->setColor(kMapNameColor);
        name->setOutLine(true);
        name->setOutLineColor(kMapNameOutlineColor);
    }
}

std::shared_ptr<UIMenuButton> UIField::CreateMenuButton(std::int32_t layer, std::int32_t width, std::int32_t height,
                                                        std::int32_t message) {
    auto button = std::make_shared<UIMenuButton>(GetLayer(layer));
    button->setButtonType(UIMenuButton::BUTTON_TYPE::IMAGE_AND_TEXT);
    button->setText(_field.fieldContext.messageResource->fieldMessage.GetMessage(message));
    button->setTextColor(UIGlobal::NORMAL_TEXT_COLOR_WHITE);
    button->setSize(width, height);
    return AddHidden(*this, button);
}

std::unique_ptr<LegacyUIRawImageButton> UIField::CreateExitButton() {
    auto button = std::make_unique<LegacyUIRawImageButton>(*_field.fieldContext.uiCreator);
    button->SetParent(GetLayer(UICanvasList::UICANVAS_MINIMAP).getTransform());
    button->SetAnchor(RectTransformAnchor::Right | RectTransformAnchor::Top);
    button->SetTextColor(UIGlobal::NORMAL_TEXT_COLOR_WHITE);
    return button;
}

void UIField::CreateButtons() {
    const FieldContext& context = _field.fieldContext;
    const Message& messages = context.messageResource->fieldMessage;
    uiDungeonExitButton =
        CreateMenuButton(UICanvasList::UICANVAS_MINIMAP, 88, 40, FieldMsgNo::FIELD_MSG_MENU_MINIMAP_ESCAPE);
    UIWrapImage& exit = uiDungeonExitButton->getBackImage();
    exit.setImage(UIResource::getResource(UIPreset::GetCommonTexture()));
    exit.setUVPixel(144, 328, 40, 40);
    // The part is 40 by 40 and the button 88 by 40, so only the width has to stretch: 16 pixels at
    // either end keep their shape, and the 8 between them grow to 56.
    exit.setNinePatchBorder(16, 0, 16, 0);
    uiCancelAssistantButton =
        CreateMenuButton(UICanvasList::UICANVAS_MINIMAP, 105, 40, FieldMsgNo::FIELD_MSG_REQUEST_CANCEL);
    UIWrapImage& cancel = uiCancelAssistantButton->getBackImage();
    cancel.setImage(UIResource::getResource(UIResource::COMMON_2));
    cancel.setUVPixel(700, 403, 48, 42);
    cancel.setNinePatchBorder(16, 0, 16, 0);

    uiAutoRunButton = std::make_shared<UIMenuButton>(GetLayer(UICanvasList::UICANVAS_DAMAGEEFFECT));
    uiAutoRunButton->setButtonType(UIMenuButton::BUTTON_TYPE::IMAGE_ONLY);
    uiAutoRunButton->setPushedSEId(SoundConstant::SE_UI_SCREEN_OK);
    uiAutoRunButton->setSize(128, 104);
    AddHidden(*this, uiAutoRunButton);
    uiAutoRunButton->getBackImage().setImage(UIResource::getResource(UIResource::COMMON_LOCALIZE_2));
    uiAutoRunButton->getBackImage().setUVPixel(480, 824, 128, 104);
    uiAutoBattleButton = std::make_unique<LegacyUIRawImageButton>(*context.uiCreator);
    uiAutoBattleButton->SetParent(GetLayer(UICanvasList::UICANVAS_DAMAGEEFFECT).getTransform());
    uiAutoBattleButton->SetAnchor(RectTransformAnchor::Left | RectTransformAnchor::Bottom);
    uiAutoBattleButton->baseImage.SetPart(UIResource::COMMON_LOCALIZE_2, 0, 336, 128, 104);
    uiAutoBattleButton->SetSizeAndColliderSize(128, 104);
    uiAutoBattleButton->SetActive(false);

    uiChannelButton = CreateExitButton();
    uiChannelButton->baseImage.SetPart(UIResource::IMPROVE_COMMON, 112, 0, 48, 48);
    uiChannelButton->baseImage.SetNinePatchBorder(22, 0, 22, 0);
    uiChannelButton->SetBaseColor(engine::Color32(23, 22, 16, 191));
    uiChannelButton->SetSize(105, 44);
    uiChannelButton->SetColliderSize(120, 60);
    uiPvPExitButton = CreateExitButton();
    uiPvPExitButton->baseImage.SetPart(UIResource::COMMON_2, 144, 328, 40, 40);
    uiPvPExitButton->baseImage.SetNinePatchBorder(16, 0, 16, 0);
    uiPvPExitButton->SetSizeAndColliderSize(88, 40);
    uiPvPExitButton->SetText(messages.GetMessage(FieldMsgNo::FIELD_MSG_MENU_MINIMAP_ESCAPE));
    uiPvPExitButton->SetActive(false);
}

void UIField::CreateWidgets() {
    const FieldContext& context = _field.fieldContext;
    const LegacyUICreator& creator = *context.uiCreator;
    const FieldMessageResource& messages = *context.messageResource;
    UICanvas& system = GetLayer(UICanvasList::UICANVAS_FIELDSYSTEM);
    UICanvas& icons = GetLayer(UICanvasList::UICANVAS_DAMAGEEFFECT);
    uiShopBanner = std::make_unique<LegacyUIShopBanner>(system.getTransform(), creator, *context.saveData);
    uiShopBanner->SetActive(false);
    uiShopIcon = std::make_unique<LegacyUIShopIcon>(icons.getTransform(), creator);
    uiShopIcon->SetActive(false);
    uiPanelMissionIcon =
        std::make_unique<LegacyUIPanelMissionIcon>(icons, creator, context.saveData->configData, GetNoticeEffect(0));
    uiPanelMissionIcon->SetActive(false);
    uiCampaignMenuIcon = std::make_unique<LegacyUICampaignMenuIcon>(icons, creator, context.saveData->configData,
                                                                    context.userData->panelMissionData);
    uiCampaignMenuIcon->SetActive(false);
    uiIconMenu =
        std::make_unique<LegacyUIFieldIconMenu>(GetLayer(UICanvasList::UICANVAS_BACKINFO).getTransform(), creator);
    _uiNoticeIconWindow = std::make_unique<LegacyUINoticeIconWindow>(
        GetLayer(UICanvasList::UICANVAS_NOTICE_ICON).getTransform(), creator);
    _uiNoticeIconWindow->SetActive(false);
    uiHousingRoomMenuButtons = std::make_unique<LegacyUIHousingRoomMenuButtons>(
        GetLayer(UICanvasList::UICANVAS_MINIMAP), creator, messages.housingNpcuiMessage);
    uiGroupFinderStateInfo =
        std::make_unique<UIGroupFinderStateInfo>(system, creator, _field.others->groupFinderInfoList, context);
    uiGroupFinderJoinStopButton = std::make_unique<UIGroupFinderJoinStopButton>(
        GetLayer(UICanvasList::UICANVAS_MINIMAP), creator, _field.others->groupFinderInfoList, messages.fieldMessage);
    uiRideHarvestIcon =
        std::make_unique<UIRideHarvestIcon>(GetLayer(UICanvasList::UICANVAS_STARTEFFECT), _field.rideHarvestInfo,
                                            context, creator, *GlobalData::fieldResource);
    uiRideHarvestIcon->SetActive(false);
    uiFieldBuffList = std::make_unique<UIFieldBuffList>(GetLayer(UICanvasList::UICANVAS_ALERT), creator, messages,
                                                        *context.masterDatas);
}

void UIField::CreateSidePanel() {
    const FieldContext& context = _field.fieldContext;
    UICanvas& canvas = GetLayer(UICanvasList::UICANVAS_SIDE_MENU);
    uiSideMenus = std::make_unique<FieldSideMenus>(canvas, *context.uiCreator, _field);
    // Created after the widgets that afterCalledSetSuspendOrSetDestroy and
    // totalizedEnableStatedChanged touch, because both test this pointer to learn whether the HUD
    // has been built. If it were made earlier, a call in between would pass the test and reach
    // null pointers.
    uiImproveSidePanel =
        std::make_unique<ImproveUISidePanelController>(canvas, *context.messageResource, *context.uiCreator);
    uiImproveSidePanel->onPush = [this] { OnPushSidePanel(); };
    uiImproveSidePanel->onPop = [this] { OnPopSidePanel(); };
}

void UIField::destroyObjects() {
    // Widgets held by unique_ptr are not child UIs, so they get their own Destroy calls below. A
    // new widget of this kind must be added there too.
    UIControllable::destroyObjects();
    uiAssistantPopWindow.reset();
    _cameraSnap->Destroy();
    _uiNoticeIconWindow->Destroy();
    uiShopBanner->Destroy();
    uiShopIcon->Destroy();
    uiPanelMissionIcon->Destroy();
    uiCampaignMenuIcon->Destroy();
    uiPvPExitButton->Destroy();
    uiHousingRoomMenuButtons->Destroy();
    uiGroupFinderStateInfo->Destroy();
    uiGroupFinderJoinStopButton->Destroy();
    uiRideHarvestIcon->Destroy();
    uiFieldBuffList->Destroy();
    uiImproveSidePanel->Destroy();
    uiSideMenus->Destroy();
    uiIconMenu->Destroy();
    uiChannelButton->Destroy();
    uiAutoBattleButton->Destroy();
}

// Layout

void UIField::CalledChangedScreenSize() {
    locateObjects();
    uiImproveSidePanel->CalledChangedScreenSize();
    uiSideMenus->LocateObjects();
}

void UIField::locateObjects() {
    const UIScreen& screen = *UIGlobal::uiScreen;
    // Widgets anchored at the right edge take offsets from it, hence the negated insets. The
    // methods spelled setPosition, with a small s, take screen coordinates from the upper left
    // corner instead.
    const UICoordinateSystem& coords = screen.getCoords();
    const float left = coords.getLeftX(), right = coords.getRightX(), top = coords.getTopY(),
                bottom = coords.getBottomY();
    uiShopBanner->SetPosition(left + 300, top + (screen.getLandScapeFlag() ? 64 : 110));
    uiShopIcon->SetOffset(left);
    uiShopIcon->SetPosition(uiShopIcon->GetSize().x / 2 + left, uiShopIcon->GetSize().y / 2 + top + 32);
    // Half the width plus 86 is 64 + 86 = 150, and half the height plus 20 is 52 + 20 = 72, so the
    // offsets match the 150 and 72 of the auto battle button below. Move both together.
    uiAutoRunButton->setPosition(
        screen.getLeftX() + uiAutoRunButton->getWidth() / 2 + 86,
        screen.getHeight() - static_cast<std::int32_t>(bottom) - uiAutoRunButton->getHeight() / 2 - 20);
    uiAutoBattleButton->SetPosition(left + 150, bottom + 72);
    uiCancelAssistantButton->setPosition(screen.getRightX() - 600, screen.getTopY() + 30);
    _uiNoticeIconWindow->SetPosition(-right - 490, -top - 95);
    uiDungeonExitButton->setPosition(screen.getRightX() - uiDungeonExitButton->getWidth() / 2 - 6,
                                     screen.getTopY() + uiDungeonExitButton->getHeight() / 2 + 109);
    uiPvPExitButton->SetPosition(-right - 50, -top - 124);
    uiGroupFinderJoinStopButton->SetPosition(-right - 174, -top - 130);
    uiIconMenu->SetPosition(-right - 425, -top - 30);
    uiChannelButton->SetPosition(-right - 250, -top - 30);
    uiPanelMissionIcon->LocateObjects();
    uiCampaignMenuIcon->LocateObjects();
    uiHousingRoomMenuButtons->LocateObjects();
    uiGroupFinderStateInfo->LocateObjects();
    uiFieldBuffList->LocateObjects();
    _cameraSnap->LocateObjects();
    // The mark is made at the first notice, so it may be null. The flying effect is left out,
    // because UpdateNoticeEffect places it during its flight.
    if (_noticeEffect.mark)
        _noticeEffect.mark->setPosition(screen.getRightX() - 494, screen.getTopY() + 30);
}

// Visibility

bool UIField::IsGroupBattle() const { return _field.fieldContext.groupBattleInfo.IsActive(); }
// Counts open levels even while the panel is hidden, so a menu keeps the left edge reserved
// through a full-screen phase; IsOpenSideMenu also wants the panel to be active.
bool UIField::HasSideMenu() const { return uiImproveSidePanel->GetPanelCount() > 0; }
bool UIField::IsOpenSideMenu() const { return uiImproveSidePanel->IsActive() && HasSideMenu(); }

// Each icon has a condition of its own: a setting, an enabled mission panel, or the network
// version. Callers need not check for side panels or group battles first.
void UIField::OpenIcons() {
    if (HasSideMenu() || IsGroupBattle())
        return;
    if (_field.fieldContext.saveData->configData.IsShopIconVisible())
        uiShopIcon->StartOpenAnimation();
    if (_field.fieldContext.userData->panelMissionData.IsContainsEnablePanel())
        uiPanelMissionIcon->StartOpenAnimation();
    if (_field.fieldContext.gameConfigData->IsNetworkVersionLater(NetworkVersionConstant::CampaignListVer))
        uiCampaignMenuIcon->StartOpenAnimation();
}

void UIField::CloseIcons() {
    for (LegacyUISlidingIcon* icon : std::initializer_list<LegacyUISlidingIcon*>{
             uiShopIcon.get(), uiPanelMissionIcon.get(), uiCampaignMenuIcon.get()})
        if (icon->IsActive())
            icon->StartCloseAnimation();
}

// Derives the visible state from settings and flags instead of restoring a saved one, so changes
// made while the HUD was hidden take effect. IsShowingDungeonExitButton tests the suspend flag, so
// show has to resume first.
void UIField::UpdateVisibility() {
    uiChannelButton->SetActive(!_isHousingActive);
    uiMiniMap->resumeOrSuspend(_field.fieldContext.saveData->configData.IsMinimapVisible());
    uiDungeonExitButton->resumeOrSuspend(IsShowingDungeonExitButton());
    uiPvPExitButton->SetActive(_isPvPExitButtonEnable);
    UpdateHousingRoomOwner();
    uiHousingRoomMenuButtons->SetActive(_isHousingActive);
    uiIconMenu->SetActive(!IsGroupBattle());
    // The banner goes with the first level: it is shown with exactly one open, not with none or
    // with a second on top.
    uiShopBanner->SetActive(uiImproveSidePanel->GetPanelCount() == 1 && !IsGroupBattle());
    uiGroupFinderStateInfo->SetActive(true);
    uiGroupFinderJoinStopButton->SetActive(true);
    uiRideHarvestIcon->SetActive(true);
    _mapNameVisible = true;
    _hasNoticeIcon = true;
    // Without a flight: the mark reappears through the next UpdateNoticeEffect, not here.
    if (_noticeIconActiveFlag && !IsGroupBattle())
        PlayNoticeEffectInternal(false);
    ResumeQuestMenuIcon();
    ShowBuffList();
}

void UIField::show(bool isSideMenu) {
    // Must be read before the HUD resumes. It keeps the icons from sliding in again when the HUD
    // was visible already.
    const bool wasHidden = getSuspendFlag();
    resume();
    UpdateVisibility();
    uiImproveSidePanel->SetActive(true);
    uiSideMenus->SetActive(!HasSideMenu());
    if (wasHidden && !isSideMenu)
        OpenIcons();
}

void UIField::hide() {
    // Without this, updateNormal would bring the names back in the next frame.
    _mapNameVisible = false;
    for (const auto& name : _uiMapNames)
        name->setSuspendImmediately();
    uiMiniMap->setSuspend();
    uiDungeonExitButton->setSuspendImmediately();
    uiChannelButton->SetActive(false);
    uiPvPExitButton->SetActive(false);
    uiHousingRoomMenuButtons->SetActive(false);
    uiShopBanner->SetActive(false);
    HideNotices();
}

void UIField::startFullScreen(bool isSideMenu) {
    if (getSuspendFlag())
        return;
    // Saved on the first call only. A repeated call would find the names suspended by the call
    // before, and stopFullScreen would then leave them hidden.
    if (!_isFullScreen)
        _wereNamesSuspended = uiFieldCharacterManager->getSuspendFlag();
    uiFieldCharacterManager->setSuspend();
    HideAutoRunButton();
    HideAutoBattleButton();
    if (!IsGroupBattle())
        CloseIcons();
    hide();
    uiIconMenu->SetActive(false);
    uiSideMenus->SetActive(false);
    // For a side menu the panel stays active and is told that it is disabled; otherwise it is
    // hidden. stopFullScreen undoes both, as it does not know which was chosen.
    if (isSideMenu)
        uiImproveSidePanel->TotalizedEnableStatedChanged(false);
    else
        uiImproveSidePanel->SetActive(false);
    uiGroupFinderStateInfo->SetActive(false);
    uiGroupFinderJoinStopButton->SetActive(false);
    uiRideHarvestIcon->SetActive(false);
    uiFieldBuffList->SetActive(false);
    _isFullScreen = true;
}

void UIField::stopFullScreen() {
    if (getSuspendFlag())
        return;
    if (_wereNamesSuspended)
        uiFieldCharacterManager->setSuspendImmediately();
    else
        uiFieldCharacterManager->resume();
    // Has to precede ShowLeftEdge, which shows the side menus only if this panel is active.
    uiImproveSidePanel->SetActive(true);
    uiImproveSidePanel->TotalizedEnableStatedChanged(true);
    UpdateVisibility();
    if (!HasSideMenu())
        ShowLeftEdge();
    _isFullScreen = false;
}

void UIField::afterCalledSetSuspendOrSetDestroy(bool suspend) {
    UIControllable::afterCalledSetSuspendOrSetDestroy(suspend);
    if (!uiImproveSidePanel)
        return;
    uiIconMenu->SetActive(false);
    // SetActive hides the icons at once, whereas CloseIcons would let them slide out over several
    // frames.
    uiShopIcon->SetActive(false);
    uiPanelMissionIcon->SetActive(false);
    uiCampaignMenuIcon->SetActive(false);
    uiPvPExitButton->SetActive(false);
    uiHousingRoomMenuButtons->SetActive(false);
    uiChannelButton->SetActive(false);
    uiShopBanner->SetActive(false);
    uiAutoBattleButton->SetActive(false);
    uiImproveSidePanel->SetActive(false);
    uiSideMenus->SetActive(false);
    uiGroupFinderStateInfo->SetActive(false);
    uiGroupFinderJoinStopButton->SetActive(false);
    uiRideHarvestIcon->SetActive(false);
    uiFieldBuffList->SetActive(false);
    HideNotices();
}

void UIField::totalizedEnableStatedChanged(bool enable) {
    // Covers calls that come before CreateSidePanel. The side panel itself is not in the list
    // below: startFullScreen and stopFullScreen switch its state.
    if (!uiImproveSidePanel)
        return;
    uiShopBanner->TotalizedEnableStatedChanged(enable);
    uiShopIcon->TotalizedEnableStatedChanged(enable);
    uiPanelMissionIcon->TotalizedEnableStatedChanged(enable);
    uiCampaignMenuIcon->TotalizedEnableStatedChanged(enable);
    _uiNoticeIconWindow->TotalizedEnableStatedChanged(enable);
    uiSideMenus->TotalizedEnableStatedChanged(enable);
}

// Side panel, which replaces the widgets at the left edge

void UIField::OnPushSidePanel() {
    if (getSuspendFlag()) { // a script has opened a menu while its cutscene hides the HUD
        // The order matters: startFullScreen returns at once while the HUD is suspended, so show
        // has to resume it first. Passing true keeps the left icons from sliding in just to be
        // closed again.
        show(true);
        startFullScreen(true);
    }
    uiSideMenus->SetActive(false);
    HideAutoRunButton();
    HideAutoBattleButton();
    CloseIcons();
    uiFieldBuffList->SetActive(false);
}

void UIField::OnPopSidePanel() {
    if (HasSideMenu()) {
        HideAutoRunButton();
        HideAutoBattleButton();
        return;
    }
    // Done before the early return, because the banner accompanies the panel and has to go even
    // during a full-screen phase. The left edge is then left to stopFullScreen or show.
    uiShopBanner->StartCloseAnimation();
    if (getSuspendFlag() || _isFullScreen)
        return;
    _field.CheckAutoButtonView();
    ShowLeftEdge();
    ShowBuffList();
}

// Expects that no panel level is open: OpenIcons tests this, but the side menus are shown without
// asking. ResumeAutoBattle is the counterpart of the pause in HideAutoBattleButton.
void UIField::ShowLeftEdge() {
    uiSideMenus->SetActive(uiImproveSidePanel->IsActive());
    _field.CheckAutoBattleButtonView();
    _field.ResumeAutoBattle();
    OpenIcons();
}

void UIField::UpdateHousingRoomOwner() {
    uiHousingRoomMenuButtons->SetRoomOwnerData(_field.housingManager->GetHousingData(),
                                               _field.fieldContext.saveData->GetPlayer().id);
}

void UIField::HideAutoRunButton() { uiAutoRunButton->setSuspend(); }
// Can be called in either state: while a panel level is open, the request hides the button
// instead.
void UIField::ViewAutoRunButton() { uiAutoRunButton->resumeOrSuspend(!HasSideMenu()); }
// More than a visual change, as it also pauses the automatic battle. ShowAutoBattleButton does not
// end that pause; ShowLeftEdge asks the field to do so.
void UIField::HideAutoBattleButton() {
    uiAutoBattleButton->SetActive(false);
    _field.PauseAutoBattle();
}
void UIField::ShowAutoBattleButton() { uiAutoBattleButton->SetActive(!HasSideMenu()); }

void UIField::ResumeQuestMenuIcon() {
    if (_field.fieldContext.saveData->IsGlobalFlag(GlobalFlag::QuestMenuEnabled))
        return _field.CheckAutoButtonView();
    HideAutoRunButton();
    HideAutoBattleButton();
}

// Dungeon exit button

void UIField::SetShowDungeonExitButton(bool show) {
    // Stored inverted. It affects the dungeon case alone; a quest event or a group finder run
    // shows the button regardless of it.
    _hideExitFlag = !show;
    uiDungeonExitButton->resumeOrSuspend(IsShowingDungeonExitButton());
}

// While the HUD is not suspended, one of three reasons is enough: a quest event, a group finder
// run that may be left, or a dungeon for which an exit item is found and whose button is not
// turned off by SetShowDungeonExitButton. The result is a snapshot, so it has to be passed to the
// button again after a change.
bool UIField::IsShowingDungeonExitButton() const {
    const FieldContext& context = _field.fieldContext;
    return !getSuspendFlag() && (_isQuestEvent ||
                                 (_field.others->groupFinderInfoList.IsPlayingGroupFinderState() &&
                                  _field.others->groupFinderInfoList.CanContentExit()) ||
                                 (uiMiniMap->CheckInDungeon() && !_hideExitFlag &&
                                  GroupFinderInfoList::GetDungeonExitItem(*context.userData, *context.masterDatas)));
}

void UIField::setChannelMode(std::int32_t id, SoloMode type) {
    const Message& messages = _field.fieldContext.messageResource->fieldMessage;
    // The cases are tested in order: Solo and Bond win over the id, then the invalid id selects
    // the boss text, and what remains gets its number put into the channel text, such as 3 for id
    // 3.
    uiChannelButton->SetText(
        type == SoloMode::Solo   ? messages.GetMessage(FieldMsgNo::FIELD_MSG_CHANNEL_SOLO)
        : type == SoloMode::Bond ? messages.GetMessage(FieldMsgNo::FIELD_MSG_CHANNEL_BOND)
        : id == GameConstant::ChannelInvalidId
            ? messages.GetMessage(FieldMsgNo::FIELD_MSG_CHANNEL_BOSS_CH)
            : TextUtil::Replace(messages.GetMessage(FieldMsgNo::FIELD_MSG_CHANNEL_CH), std::to_string(id)));
}

// Notices

void UIField::UpdateNoticeIcon(NoticeIconType type, std::int32_t unReadNum) const {
    _uiNoticeIconWindow->UpdateNoticeWindowButtonIcon(type, unReadNum);
}

// Refreshes the flag in any state, but takes the window and the mark away only while the HUD is
// shown, as hide and suspending do that themselves. It does not bring the mark back;
// PlayNoticeEffect and UpdateVisibility start that.
void UIField::NeedToShowNoticeButton() {
    _noticeIconActiveFlag = _uiNoticeIconWindow->GetShowButtonCount() > 0;
    if (!getSuspendFlag() && !_isFullScreen && !_noticeIconActiveFlag) {
        _uiNoticeIconWindow->SetActive(false);
        if (_noticeEffect.mark)
            _noticeEffect.mark->setSuspendImmediately();
    }
}

bool UIField::GetNoticeIconPushedFlag(NoticeIconType type) const { return _uiNoticeIconWindow->GetPushedFlag(type); }

void UIField::PushNoticeIcon() {
    // Polls the button, so it has to be called regularly, and acts as a switch: an open window
    // closes, a closed one opens.
    if (!uiIconMenu->GetPushedFlagNotice())
        return;
    if (_uiNoticeIconWindow->IsActive()) {
        SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_CANCEL);
        _uiNoticeIconWindow->StartCloseAnimation();
        // ShowBuffList would not do here: it demands an inactive window, while this one may still
        // be playing its closing animation.
        uiFieldBuffList->SetActive(!HasSideMenu() && uiFieldBuffList->IsAnyBuff());
        return;
    }
    SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_OK);
    // With nothing to list, the press is answered by the sound alone.
    if (_uiNoticeIconWindow->GetShowButtonCount() == 0)
        return;
    _uiNoticeIconWindow->UpdateNoticeWindowButtonCount();
    _uiNoticeIconWindow->StartOpenAnimation();
    uiFieldBuffList->SetActive(false);
}

void UIField::HideNotices() {
    // A timer already running may reach its end while the notices are hidden; the flag then keeps
    // UpdateNoticeEffect from showing the mark.
    _hasNoticeIcon = false;
    if (_uiNoticeIconWindow->IsActive())
        _uiNoticeIconWindow->StartCloseAnimation();
    for (const auto& effect : {_noticeEffect.mark, _noticeEffect.flight})
        if (effect)
            effect->setSuspendImmediately();
}

void UIField::PlayNoticeEffect() {
    if (!IsGroupBattle() && !getSuspendFlag()) // otherwise, the animation follows when the HUD is shown again
        PlayNoticeEffectInternal(true);
}

void UIField::PlayNoticeEffectInternal(bool flies) {
    // Both effects are made on first use: index 0 is the mark that stays at the button, index 1
    // the one that flies there.
    if (!_noticeEffect.mark)
        for (std::size_t i = 0; i < 2; ++i) {
            auto effect = std::make_shared<UIWrapEffect>(GetLayer(UICanvasList::UICANVAS_NOTICE_ICON));
            effect->setPrefab(GetNoticeEffect(i));
            effect->setIndependentScaleFlag(true);
            effect->setIndependentColorFlag(true);
            (i == 0 ? _noticeEffect.mark : _noticeEffect.flight) = AddHidden(*this, std::move(effect));
        }
    const UIScreen& screen = *UIGlobal::uiScreen;
    _noticeEffect.mark->setPosition(screen.getRightX() - 494, screen.getTopY() + 30);
    // Starting at the full flight time makes the next positive frame time push t above 1, so
    // UpdateNoticeEffect finishes at once and shows the mark.
    _noticeEffect.time = flies ? 0 : kNoticeFlightTime;
    if (flies) {
        // Turns the start of the flight by up to 1.5 radians, so notices come from varying
        // directions.
        _noticeEffect.seed = engine::Random::Range(0.f, 1.f);
        _noticeEffect.flight->resume();
    }
}

// Moves the new notice in a spiral to the notice button.
void UIField::UpdateNoticeEffect() {
    // An empty time means that no animation runs; a time of 0 counts as running. Without notices
    // the timer stands still and goes on once the flag returns.
    if (!_noticeEffect.time || !_noticeIconActiveFlag)
        return;
    const float t = (*_noticeEffect.time += engine::Time::GetDelta()) / kNoticeFlightTime;
    if (t > 1) {
        _noticeEffect.time.reset();
        _noticeEffect.flight->setSuspendImmediately();
        if (_hasNoticeIcon)
            _noticeEffect.mark->resume();
        return;
    }
    const float distance = std::lerp(1500.f, 0.f, EaseHelper::CircEaseOut(t));
    // With a seed of 0, the angle goes from 0.2 at t = 0 to about 3.15 at t = 1, close to half a
    // turn; the cosine term adds a slight wobble.
    const float angle = 3 * t + 1.5f * _noticeEffect.seed + 0.2f * std::cos(7 * t + _noticeEffect.seed);
    const UIScreen& screen = *UIGlobal::uiScreen;
    // At distance 0 this is the mark's place, 494 left of the right edge and 30 below the top. The
    // same two numbers stand in locateObjects and PlayNoticeEffectInternal and must change
    // together.
    _noticeEffect.flight->setPosition(screen.getRightX() - static_cast<std::int32_t>(distance * std::cos(angle)) - 494,
                                      screen.getTopY() + static_cast<std::int32_t>(distance * std::sin(angle)) + 30);
}

// Buffs, presents and money

void UIField::ShowBuffList() {
    // The list gives way to the side panel and to the notice window, and stays hidden without a
    // buff. RefreshBuffs changes the content without calling this, so visibility has to be updated
    // separately.
    uiFieldBuffList->SetActive(!HasSideMenu() && !_uiNoticeIconWindow->IsActive() && uiFieldBuffList->IsAnyBuff());
}

void UIField::RefreshBuffs() { uiFieldBuffList->UpdateFieldBuffList(*_field.fieldContext.userData); }

void UIField::UpdateFieldBuffList() {
    if (!uiFieldBuffList->IsActive() || !uiFieldBuffList->GetButtonPushedFlag())
        return;
    if (uiFieldBuffList->IsMaximized()) {
        SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_CANCEL);
        uiFieldBuffList->Minimize();
        return;
    }
    SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_OK);
    uiFieldBuffList->Maximize();
    // The enlarged list and the big map exclude each other: enlarging the list shrinks the map
    // here, and OnMiniMapSizeChangeButtonPushed does the reverse.
    if (uiMiniMap->IsShowingBigMap())
        uiMiniMap->setMapSize(false);
}

void UIField::OnMiniMapSizeChangeButtonPushed(bool isBigMap) {
    if (isBigMap)
        uiFieldBuffList->Minimize();
}

void UIField::SetGemCount(std::int32_t count) { uiShopBanner->SetGemCount(count); }
void UIField::SetFreeGachaCount(std::int32_t count) {
    uiIconMenu->SetFreeGachaCount(count, *_field.fieldContext.messageResource);
    uiShopIcon->SetFreeGachaCount(count, *_field.fieldContext.messageResource);
}
void UIField::SetPresentBoxCount(std::int32_t count) {
    uiIconMenu->SetPresentBoxCount(count, *_field.fieldContext.messageResource);
}

// Photo mode

bool UIField::ShowCameraSnapMenu() { return !getSuspendFlag() && _cameraSnap->ShowCameraSnapMenu(); }
void UIField::CloseCameraSnapMenu() { _cameraSnap->CloseCameraSnapMenu(); }
UIFieldTargetMenu* UIField::GetTargetMenu() const { return &uiFieldCharacterManager->GetTargetMenu(); }

// Updates per frame

void UIField::updateNormal() {
    // Runs first, so that a level opened or closed during it already counts in the tests below.
    uiImproveSidePanel->Update();
    if (!HasSideMenu() && uiImproveSidePanel->IsActive() && !_isFullScreen)
        uiSideMenus->Update();
    if (_mapNameVisible)
        UpdateMapNames();
    // Decided anew in each update from the request state, which is why show and startFullScreen do
    // not touch this button.
    uiCancelAssistantButton->resumeOrSuspend(!_isFullScreen && _field.others->requestAssistantState.CanCancel());
    UpdateNoticeEffect();
    // Works for widgets of different types that offer IsActive and Update. The icon menu names its
    // method differently and is handled apart.
    const auto update = [](auto& widget) {
        if (widget.IsActive())
            widget.Update();
    };
    update(*uiShopBanner);
    update(*uiShopIcon);
    update(*uiPanelMissionIcon);
    update(*uiCampaignMenuIcon);
    update(*uiGroupFinderStateInfo);
    update(*uiRideHarvestIcon);
    update(*uiFieldBuffList);
    if (uiIconMenu->IsActive())
        uiIconMenu->UpdateAnimation();
    _cameraSnap->Update();
}

// Shows the names of the destination maps over the exits near the player.
void UIField::UpdateMapNames() {
    const FieldContext& context = _field.fieldContext;
    auto name = _uiMapNames.begin();
    const auto leader = context.characterManager->GetLeaderCharacter();
    for (const MapTriggerData& trigger : context.mapObjectResource->masterTriggerData.records) {
        // Exits are taken in the order of the records, not by distance: when the labels run out,
        // later ones get no name.
        if (!leader || name == _uiMapNames.end())
            break;
        const engine::Vector3 way = trigger.position - leader->GetPosition();
        engine::Vector3 view;
        // Compares squared lengths, which spares a square root: an exit at an offset of (12, 0,
        // 16) has 144 + 256 = 400 and is just out of range. GetViewPosition comes last and fills
        // view, from which the label's position is taken below.
        if (trigger.triggerType != MapTriggerType::Warp || Dot(way, way) >= kMapNameDistance * kMapNameDistance ||
            !context.triggerManager->IsEnabled(trigger) || !CameraManager::GetViewPosition(trigger.position, view))
            continue;
        const MapData* map = context.masterDatas->masterMapData->GetById(FieldData::GetDisplayId(trigger.warpMapId));
        if (!map)
            continue;
        const UICoordinateSystem& coords = UIGlobal::uiScreen->getCoords();
        (*name)->setText(TextUtil::GetPlaceName(*map, context.messageResource->placeNameMessage));
        (*name)->setPosition(coords.convertFromViewportX(view.x), coords.convertFromViewportY(view.y));
        (*name)->resume();
        // Advances once a label has been filled; an exit skipped by continue uses none.
        ++name;
    }
    // Labels left over may still show the text of the previous frame. Without a leader, none has
    // been filled and the whole pool is hidden here.
    for (; name != _uiMapNames.end(); ++name)
        (*name)->setSuspendImmediately();
}

} // namespace game
