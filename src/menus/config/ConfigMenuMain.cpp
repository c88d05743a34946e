/*
 * Runs a settings menu in which the player picks a setting from a list and edits it in a window
 * that takes the list's place, next to a panel with a detailed explanation. A pick arrives in
 * OnPointerUpConfig, which keeps a pointer to the chosen item; that pointer decides whether the
 * list or the window is enabled and closed. Each edit arrives in ChangeConfig, is stored in the
 * save data and takes effect at once. The configuration is saved when the widgets are destroyed.
 */
#include "menus/config/ConfigMenuMain.h"

#include "app/GlobalData.h"
#include "character/avatar/CharacterAvatarData.h"
#include "character/load/CharacterLoader.h"
#include "character/model/ModelObject.h"
#include "character/runtime/Character.h"
#include "character/runtime/CharacterManager.h"
#include "core/const/SoundConstant.h"
#include "core/sound/SoundManager.h"
#include "data/player/SaveData.h"
#include "data/text/FieldMessageResource.h"
#include "field/FieldContext.h"
#include "field/housing/HousingManager.h"
#include "field/hud/ImproveUISidePanelController.h"
#include "field/hud/UIField.h"
#include "field/hud/UIFieldMiniMap.h"
#include "menus/config/ApplySetting.h"
#include "menus/config/LegacyUIConfigControlAreaView.h"
#include "menus/config/LegacyUIConfigExplanation.h"
#include "menus/config/LegacyUIConfigList.h"
#include "menus/config/LegacyUIConfigWindow.h"
#include "platform/Hardware.h"
#include "ui/chat/UILogWindowController.h"
#include "ui/panel/UICanvasManager.h"
#include "ui/panel/UIGlobal.h"

namespace game {

using ConfigTag = UIConfigData::ConfigTag;

// Constructor and destructor are defined here because the header only forward-declares the widget
// classes, and the unique_ptr members need the complete types.
ConfigMenuMain::ConfigMenuMain() = default;
// Destroy has to be called from this class: once the base destructor runs, the widgets are gone
// and virtual calls no longer reach the overrides here.
ConfigMenuMain::~ConfigMenuMain() { Destroy(); }

void ConfigMenuMain::Start(const FieldContext& fieldContext, UIConfigItemDataList::ListType type) {
    // CreateWidgets reads the type for the title and the items, so it must be set before the menu
    // opens.
    _type = type;
    Open(fieldContext);
}

void ConfigMenuMain::CreateWidgets() {
    const FieldContext& context = GetFieldContext();
    const Message& message = context.messageResource->configMessage;
    UICanvas& canvas = UICanvasManager::getCanvas(UICanvasList::UICANVAS_SIMPLE_SCREEN_MENU);
    _uiConfigList = std::make_unique<LegacyUIConfigList>(canvas, *context.uiCreator);
    // The callbacks capture this menu, so the widgets must not call them after the menu is gone.
    _uiConfigList->pointerUpCallBack = [this](UIConfigData& data) { OnPointerUpConfig(data); };
    _uiConfigList->UpdateItemList(
        message.GetMessage(UIConfigItemDataList::GetTitle(_type)),
        UIConfigItemDataList::Create(_type, message, *context.saveData, *context.gameConfigData));
    _uiConfigWindow = std::make_unique<LegacyUIConfigWindow>(canvas, *context.uiCreator);
    _uiConfigWindow->CreateCloseButton(message.GetMessage(2001));
    _uiConfigWindow->pointerUpSelectedCallBack = [this](const UIConfigData& data) { ChangeConfig(data); };
    _uiConfigExplanation =
        std::make_unique<LegacyUIConfigExplanation>(canvas, *context.messageResource, *context.uiCreator);
    _uiControlArea = std::make_unique<LegacyUIConfigControlAreaView>(message, *context.uiCreator);
    // The touch areas stay hidden until a setting that concerns them is opened.
    _uiControlArea->SetActive(false);
    _uiConfigList->StartOpenAnimation();
}

void ConfigMenuMain::DestroyWidgets() {
    _uiConfigList->Destroy();
    _uiConfigWindow->Destroy();
    _uiConfigExplanation->Destroy();
    _uiControlArea->Destroy();
    // Edits until now have changed only the config in memory; this is the point where they are
    // saved.
    GlobalData::SaveConfig();
}

void ConfigMenuMain::LocateObjects() {
    const UICoordinateSystem& coords = UIGlobal::uiScreen->getCoords();
    const float x = coords.getLeftX() + 144 + LegacyUIConfigList::Width / 2;
    const float y = coords.getBottomY() + LegacyUIConfigList::Height / 2 - 2;
    _uiConfigList->SetPosition(x, y);
    // The list and the window share one position because they replace each other on the screen.
    _uiConfigWindow->SetPosition(x, y);
    constexpr float height = LegacyUIConfigExplanation::Height;
    // The panel hangs from the top right corner, so its offsets are negative. Landscape places it
    // 80 above the bottom edge, portrait 80 below the top edge. With a screen height of 1000, a
    // top value of 0 and a panel height of 554, y is 277 + 80 - 1000 = -643 in landscape and -277
    // - 80 = -357 in portrait.
    _uiConfigExplanation->SetPosition(-coords.getRightX() - LegacyUIConfigExplanation::Width / 2,
                                      Hardware::IsLandscape()
                                          ? height / 2 - coords.getTopY() + 80 - static_cast<float>(coords.getHeight())
                                          : -coords.getTopY() - height / 2 - 80);
    if (_uiControlArea->IsActive())
        LocateControlArea();
}

void ConfigMenuMain::UpdateMenu() {
    if (_currentConfigData) {
        // Opening a setting starts the list's close animation, and the close button is not looked
        // at until that has finished. After closing, the window is not updated again in this
        // frame.
        if (!_uiConfigList->IsAnimation() && _uiConfigWindow->GetPushedFlagCloseButton())
            return CloseConfigWindow();
        _uiConfigWindow->Update();
    }
    _uiConfigList->Update();
}

// Only the widget in use is switched; the other one must not react while it is off the screen.
void ConfigMenuMain::SetWidgetsEnabled(bool enabled) {
    (_currentConfigData ? _uiConfigWindow->SetEnableControl(enabled) : _uiConfigList->SetEnableControl(enabled));
}

// Serves two cases: the whole menu closing, and CloseConfigWindow going back from the window to
// the list. The current setting tells which widgets are open.
void ConfigMenuMain::StartCloseAnimation() {
    GetFieldContext().uiLogWindowController->UpdateChatLogText(); // new settings may show other message types
    if (_currentConfigData) {
        _uiConfigWindow->StartCloseAnimation();
        _uiConfigExplanation->StartCloseAnimation();
        _uiControlArea->SetActive(false);
    } else
        _uiConfigList->StartCloseAnimation();
}

// The explanation panel is not considered, so its slide does not hold anything up here.
bool ConfigMenuMain::IsAnimation() const { return _uiConfigList->IsAnimation() || _uiConfigWindow->IsAnimation(); }

void ConfigMenuMain::OnPointerUpConfig(UIConfigData& data) {
    SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_OK);
    // The item belongs to the list's data, so this pointer is valid only as long as the list keeps
    // those items. It must be set before LocateControlArea, which reads its tag.
    _currentConfigData = &data;
    _uiConfigList->StartCloseAnimation();
    _uiConfigWindow->Open(data);
    _uiConfigWindow->StartOpenAnimation();
    _uiConfigExplanation->SetExplanation(data);
    _uiConfigExplanation->StartOpenAnimation();
    // These settings change how touches are divided between moving and the camera, so the areas
    // are shown as a preview behind the menu.
    switch (data.tag) {
        case ConfigTag::CAMERA_CONTROL_HAND:
        case ConfigTag::CAMERA_AREA:
        case ConfigTag::CAMERA_INVERT_MOVE_AND_CAMERA:
        case ConfigTag::CAMERA_SPLIT_MOVE_AND_CAMERA:
        case ConfigTag::CAMERA_SPLIT_MOVE_AND_CAMERA_PORTRAIT:
        case ConfigTag::CAMERA_BATTLE_CAMERA_TYPE:
            _uiControlArea->SetActive(true);
            return LocateControlArea();
        default:
            return;
    }
}

void ConfigMenuMain::ChangeConfig(const UIConfigData& data) {
    SoundManager::PlaySE(data.configType == UIConfigData::ConfigType::Slider ? SoundConstant::SE_UI_SCREEN_SLIDERMOVE
                                                                             : SoundConstant::SE_UI_SCREEN_OK);
    // The order matters: LocateControlArea reads the values back from the config, so the change
    // must be stored first or the preview would lag one step behind.
    ChangeParameter(data);
    _uiConfigExplanation->SetExplanation(data);
    if (_uiControlArea->IsActive())
        LocateControlArea();
}

void ConfigMenuMain::CloseConfigWindow() {
    SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_CANCEL);
    // This must come before the pointer is cleared. With a null pointer, StartCloseAnimation would
    // close the list and leave the window and the explanation open.
    StartCloseAnimation();
    _currentConfigData = nullptr;
    // The row still shows the value from before the edit, so its text is refreshed before the list
    // slides back in.
    _uiConfigList->UpdateButtons();
    _uiConfigList->StartOpenAnimation();
}

// Shows the touch areas for the current screen orientation, or for the orientation that the setting applies to.
void ConfigMenuMain::LocateControlArea() {
    // Needs a current setting. This holds while the touch areas are active, because they are
    // activated after the pointer is set and hidden before CloseConfigWindow clears it.
    const ConfigData& config = GetFieldContext().saveData->configData;
    const ConfigTag tag = _currentConfigData->tag;
    // The two split settings each belong to a fixed orientation. While the portrait one is edited
    // on a device held in landscape, this is false and the portrait layout is previewed.
    const bool isLandscape = tag == ConfigTag::CAMERA_SPLIT_MOVE_AND_CAMERA ||
                             (tag != ConfigTag::CAMERA_SPLIT_MOVE_AND_CAMERA_PORTRAIT && Hardware::IsLandscape());
    _uiControlArea->SetLocateType(isLandscape ? config.IsSplitMoveAndCameraLandscape()
                                              : config.IsSplitMoveAndCameraPortrait());
    _uiControlArea->SetCameraArea(config.GetCameraAreaValue());
    _uiControlArea->SetInvert(config.IsInvertMoveAndCamera());
    _uiControlArea->LocateObjects();
}

void ConfigMenuMain::ChangeParameter(const UIConfigData& data) {
    const FieldContext& context = GetFieldContext();
    ConfigData& config = context.saveData->configData;
    // The getters used below, and those in ApplySetting, read the config, so the new value has to
    // be stored before anything is applied.
    UIConfigItemDataList::Store(data, config);
    switch (data.tag) {
        case ConfigTag::DRAW_DETAIL_MINIMAP_SIZE:
            return context.uiField->uiMiniMap->setMapSize(data.currentValue != 0);
        case ConfigTag::DRAW_DETAIL_MINIMAP_PLAYER_POS_VISIBLE:
            return context.uiField->uiMiniMap->setPlayerPosVisible(data.currentValue != 0);
        case ConfigTag::DRAW_DETAIL_VISIBLE_HEAD_AVATAR:
            return SetVisibleHeadAccessory();
        case ConfigTag::DRAW_DETAIL_VISIBLE_WEAPON_AVATAR:
            return SetVisibleWeapon();
        case ConfigTag::DRAW_DETAIL_VISIBLE_MOTION_WEAPON:
            return SetVisibleMotion(&Character::SetVisibleMotionWeaponByConfig, config.GetVisibleMotionWeaponType());
        case ConfigTag::DRAW_DETAIL_VISIBLE_MOTION_ACCESSORY:
            return SetVisibleMotion(&Character::SetVisibleMotionAccessoryByConfig,
                                    config.GetVisibleMotionAccessoryType());
        case ConfigTag::DRAW_DETAIL_VISIBLE_MOTION_HEAD:
            return SetVisibleMotion(&Character::SetVisibleMotionHeadByConfig, config.GetVisibleMotionHeadType());
        case ConfigTag::CHAT_LOG_WINDOW_ALPHA_COLOR:
            return context.uiLogWindowController->SetLogWindowAlphaColorByConfig(data.currentValue);
        default:
            // Settings that need no object of this menu are handled by ApplySetting. An active
            // housing mode selects the long shadow range.
            return ApplySetting(data.tag, config, *context.mapManager, *context.characterManager,
                                context.housingManager->IsActive());
    }
}

void ConfigMenuMain::SetVisibleHeadAccessory() const {
    const FieldContext& context = GetFieldContext();
    const VisibleHeadAccessoryType type = context.saveData->configData.GetHeadAvatarVisibleType();
    // Only the player and the partner are affected. Either may be absent or still loading, and is
    // then skipped.
    for (const auto& character : {context.characterManager->GetPlayer(), context.characterManager->GetPartner()}) {
        if (!character || !character->IsModelAndMotionReady())
            continue;
        const bool visible = Character::IsHeadVisibleByConfig(*character, type);
        character->SetHeadVisible(visible);
        if (visible)
            character->SetVisibleMotionHead(character->IsVisibleMotionHead());
    }
}

void ConfigMenuMain::SetVisibleWeapon() const {
    const FieldContext& context = GetFieldContext();
    const VisibleWeaponType type = context.saveData->configData.GetWeaponAvatarVisibleType();
    constexpr auto attachType = ModelWeaponData::AttachType::FieldSheathe;
    for (const auto& character : {context.characterManager->GetPlayer(), context.characterManager->GetPartner()}) {
        if (!character || !character->IsModelAndMotionReady())
            continue;
        // A missing weapon model is created before the visibility is set, so that there is
        // something to show. Slot 0 takes the main weapon and slot 1 the sub weapon.
        if (!character->modelObject->HasWeapon(0))
            context.characterLoader->CreateWeapon(character, 0, attachType, character->avatarData->GetMainWeapon());
        if (!character->modelObject->HasWeapon(1))
            context.characterLoader->CreateWeapon(character, 1, attachType, character->avatarData->GetSubWeapon());
        // Weapons stay hidden while the character is attached to a ride, whatever the setting
        // says.
        const bool visible = Character::IsWeaponVisibleByConfig(*character, type) && !character->IsRideAttached();
        character->SetWeaponVisible(visible);
        if (visible)
            character->SetVisibleMotionWeapon(character->IsVisibleMotionWeapon());
    }
}

// Type is deduced from both arguments, so the value must have exactly the parameter type of the
// setter.
template <class Type>
void ConfigMenuMain::SetVisibleMotion(void (Character::*set)(Type), Type type) const {
    // Unlike the head and weapon settings above, this reaches every character in the manager whose
    // model and motions are ready. Entries are dereferenced without a check, so none may be null.
    for (const auto& character : GetFieldContext().characterManager->characters)
        if (character->IsModelAndMotionReady())
            (*character.*set)(type);
}

} // namespace game
