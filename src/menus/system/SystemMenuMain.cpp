/*
 * Fills a button list according to the player's progress and situation, and runs the menu behind
 * the pushed button. At most one such menu is open at a time: OpenMenu stores it in _menu together
 * with a finish function, UpdateMenu updates it instead of the list, and once it has finished, the
 * finish function collects its result and calls FinishMenu. That either closes the whole system
 * menu or brings the list back. Some choices only leave a result, which the owner reads through
 * the getters.
 */
#include "menus/system/SystemMenuMain.h"

#include "camera/CameraManager.h"
#include "core/const/NetworkVersionConstant.h"
#include "core/const/ProgressFlags.h"
#include "core/const/SoundConstant.h"
#include "core/const/msgno/ConfigMsgNo.h"
#include "core/const/msgno/FieldMsgNo.h"
#include "core/const/msgno/SystemMenuMsgNo.h"
#include "core/sound/SoundManager.h"
#include "data/player/GameConfigData.h"
#include "data/player/SaveData.h"
#include "data/text/FieldMessageResource.h"
#include "field/FieldMain.h"
#include "field/housing/HousingManager.h"
#include "field/hud/ImproveUISidePanelController.h"
#include "field/hud/UIField.h"
#include "menus/config/ConfigMenuMain.h"
#include "menus/config/ServerSettings.h"
#include "menus/config/SettingWizardMenuMain.h"
#include "menus/keybinding/KeyBindingMenuMain.h"
#include "menus/system/HelpMenuMain.h"
#include "menus/system/LiveStreamingMenuMain.h"
#include "menus/system/LogoutMenuMain.h"
#include "menus/system/StampEmotionSettingMain.h"
#include "menus/system/UserDictionaryMenuMain.h"
#include "menus/system/VRSelectMenuMain.h"
#include "net/message/SortIdMessages.h"
#include "ui/panel/UICanvasManager.h"
#include "ui/panel/UIGlobal.h"
#include "ui/widgets/window/UISimpleButtonListMenu.h"

namespace game {
namespace {

// These values are attached to the list entries and come back as itemType when a button is pushed.
// Their order doesn't affect the list, which follows the calls in UpdateItemList.
enum SystemItem : std::int32_t {
    ChangeMode = 0,
    ScreenShot = 1,
    VR = 2,
    ConfigCamera = 4, // ConfigCamera to ConfigOther are in the order of UIConfigItemDataList::ListType
    ConfigDraw = 5,
    ConfigSound = 6,
    ConfigChat = 7,
    ConfigOther = 8,
    SettingWizard = 9,
    EditUserDic = 10,
    Information = 11,
    Enquete = 12,
    Help = 13,
    FAQ = 14,
    Contact = 15,
    Terms = 16,
    PrivacyPolicy = 17,
    Logout = 18,
    LiveStreaming = 19,
    StampSetting = 20,
    EmotionSetting = 21,
    KeyBindings = 22,
};

} // namespace

SystemMenuMain::SystemMenuMain() = default;
SystemMenuMain::~SystemMenuMain() { Destroy(); }

void SystemMenuMain::CreateWidgets() {
    _uiSystemMenu = std::make_unique<UISimpleButtonListMenu>(
        UICanvasManager::getCanvas(UICanvasList::UICANVAS_SIMPLE_SCREEN_MENU).getTransform(),
        *GetFieldContext().uiCreator);
    _uiSystemMenu->pointerUpCallBack = [this](const UISystemMenuItemData& data) { OnPointerUpSystemMenuButton(data); };
    _uiSystemMenu->SetWindowName(
        GetFieldContext().messageResource->fieldMessage.GetMessage(FieldMsgNo::SIDE_MENU_MAIN_SYSTEM));
    // The entries must exist before the list opens.
    UpdateItemList();
    OpenList();
}

void SystemMenuMain::DestroyWidgets() {
    // Shuts down a menu that is still open. Its finish function isn't called here, so its result
    // is not taken over.
    if (_menu)
        _menu->Destroy();
    _uiSystemMenu->Destroy();
}

void SystemMenuMain::LocateObjects() {
    const UICoordinateSystem& coords = UIGlobal::uiScreen->getCoords();
    // Adding half the size converts from the list's edges to its centre: the left edge lies 160 -
    // 16 = 144 from the screen's left, and the lower edge 2 below the screen's bottom.
    _uiSystemMenu->SetPosition(coords.getLeftX() + 160 - 16 + UISimpleButtonListMenu::Width / 2,
                               coords.getBottomY() + UISimpleButtonListMenu::Height / 2 - 2);
}

// While another menu is open, the list must stay disabled even if the panel as a whole is enabled.
void SystemMenuMain::SetWidgetsEnabled(bool enabled) { _uiSystemMenu->SetEnableControl(enabled && !_menu); }
void SystemMenuMain::OpenList() { _uiSystemMenu->StartOpenAnimation(); }
void SystemMenuMain::StartCloseAnimation() {
    // The list may already be closed, because some entries close it before they open their menu.
    if (_uiSystemMenu->IsOpen())
        _uiSystemMenu->StartCloseAnimation();
}
bool SystemMenuMain::IsAnimation() const { return _uiSystemMenu->IsAnimation(); }

// Rebuilds the list from scratch; the order of the calls is the order of the entries. It runs when
// the widgets are created, so a condition that changes while the menu is open has no effect until
// it's opened again. A group battle removes the entries for the setting wizard, play mode, VR,
// user dictionary, survey and logout.
void SystemMenuMain::UpdateItemList() {
    using No = SystemMenuMsgNo;
    using ConfigNo = ConfigMsgNo;
    const FieldContext& context = GetFieldContext();
    const Message& system = context.messageResource->systemMenuMessage;
    const Message& config = context.messageResource->configMessage;
    const bool isGroupBattle = context.groupBattleInfo.IsActive();
    // `title` is a message number within `message`, so each entry must name the table that its
    // number belongs to.
    const auto add = [&](SystemItem item, const Message& message, std::int32_t title) {
        _uiSystemMenu->AddData(item, message.GetMessage(title));
    };
    _uiSystemMenu->ClearData();
    add(Help, system, No::SYSTEM_MENU_MSG_SIDE_MENU_MANUAL_2);
    add(Information, system, No::SYSTEM_MENU_MSG_SIDE_MENU_INFORMATION);
    add(ScreenShot, system, No::SYSTEM_MENU_MSG_SIDE_MENU_SCREENSHOT);
    if (context.gameConfigData->IsNetworkVersionLater(NetworkVersionConstant::EmotionSortingVer))
        add(EmotionSetting, system, No::SYSTEM_MENU_MSG_SIDE_MENU_EMOTION_SETTING);
    if (context.gameConfigData->IsNetworkVersionLater(NetworkVersionConstant::StampSortingVer))
        add(StampSetting, system, No::SYSTEM_MENU_MSG_SIDE_MENU_STAMP_SETTING);
    if (context.saveData->IsGlobalFlag(GlobalFlag::ConfigMenuEnabled)) {
        if (!isGroupBattle)
            add(SettingWizard, config, ConfigNo::CONFIG_MENU_MSG_SIDE_MENU_SETTING_WIZARD);
        add(ConfigCamera, config, ConfigNo::CONFIG_MENU_MSG_SIDE_MENU_CAMERA);
        add(ConfigDraw, config, ConfigNo::CONFIG_MENU_MSG_SIDE_MENU_DRAW_DETAIL);
        add(ConfigSound, config, ConfigNo::CONFIG_MENU_MSG_SIDE_MENU_SOUND);
        add(ConfigChat, config, ConfigNo::CONFIG_MENU_MSG_SIDE_MENU_CHAT_LOG);
        add(ConfigOther, config, ConfigNo::CONFIG_MENU_MSG_SIDE_MENU_OTHER);
        add(KeyBindings, config, ConfigNo::CONFIG_MENU_MSG_SIDE_MENU_KEY_BINDINGS);
    }
    add(LiveStreaming, system, No::SYSTEM_MENU_MSG_SIDE_MENU_LIVE_STREAMING);
    // Changing the play mode also requires that housing is inactive and that the player has
    // unlocked the entry.
    if (!isGroupBattle && !context.housingManager->IsActive() &&
        context.saveData->IsGlobalFlag(GlobalFlag::SoloOrMultiMenuEnabled))
        add(ChangeMode, system, No::SYSTEM_MENU_MSG_SIDE_MENU_CHANGE_PLAY_MODE);
    if (SaveData::GetSystemLanguageToLanguage(context.saveData->currentSystemLanguage) == Language::Japanese)
        add(FAQ, system, No::SYSTEM_MENU_MSG_SIDE_MENU_FAQ);
    add(Contact, system, No::SYSTEM_MENU_MSG_SIDE_MENU_CONTACT);
    if (!isGroupBattle) {
        add(VR, system, No::SYSTEM_MENU_MSG_SIDE_MENU_VR);
        // The user dictionary depends on the same flag as the settings above, although it's listed
        // apart from them.
        if (context.saveData->IsGlobalFlag(GlobalFlag::ConfigMenuEnabled))
            add(EditUserDic, config, ConfigNo::CONFIG_MENU_MSG_SIDE_MENU_EDIT_USER_DIC);
        add(Enquete, system, No::SYSTEM_MENU_MSG_SIDE_MENU_ENQUETE);
    }
    add(Terms, system, No::SYSTEM_MENU_MSG_SIDE_MENU_USER_POLICY);
    add(PrivacyPolicy, system, No::SYSTEM_MENU_MSG_SIDE_MENU_PRIVACY_POLICY);
    if (!isGroupBattle)
        add(Logout, system, No::SYSTEM_MENU_MSG_SIDE_MENU_LOGOUT_2);
    _uiSystemMenu->CreateList();
}

void SystemMenuMain::UpdateMenu() {
    // The list gets no updates while another menu is open, so its buttons can't be triggered
    // behind it.
    if (!_menu) {
        _uiSystemMenu->Update();
        return;
    }
    _menu->Update();
    if (!_menu->IsFinished())
        return;
    // Keep the menu alive until the end of this function, as _finishMenu uses it.
    const std::unique_ptr<IScene> menu = std::move(_menu);
    // Both members are emptied before the call. The finish function thus runs with _menu null,
    // which SetWidgetsEnabled requires to enable the list again, and it could open another menu
    // without having it overwritten.
    std::exchange(_finishMenu, {})();
}

// Returns the concrete type, since each menu's Start takes different parameters. The finish
// function captures a reference to the same object; it stays valid because moving the unique_ptr
// doesn't move the menu, and UpdateMenu keeps the menu alive during the call.
template <class Menu>
Menu& SystemMenuMain::OpenMenu(void (SystemMenuMain::*finish)(Menu&)) {
    auto menu = std::make_unique<Menu>();
    Menu& opened = *menu;
    _menu = std::move(menu);
    _finishMenu = [this, finish, &opened] { (this->*finish)(opened); };
    // Prevents a second choice while the menu is open; FinishMenu lifts this if the list is still
    // open.
    _uiSystemMenu->SetEnableControl(false);
    return opened;
}

void SystemMenuMain::FinishMenu(bool isAllClosed) {
    ServerSettings::SendChanges(GetFieldContext()); // does nothing without changes
    // There are three outcomes: the player has left the whole side panel, so this menu closes too;
    // the list was only disabled behind the other menu and is enabled again; or the list was
    // closed for a page and has to be reopened.
    if (isAllClosed)
        Close();
    else if (_uiSystemMenu->IsOpen())
        _uiSystemMenu->SetEnableControl(true);
    else
        OpenList();
}

// Menus that finish through FinishPage or FinishVRSelect take the place of the list, so the list
// is closed first. The others leave it open, and FinishMenu merely enables it again.
void SystemMenuMain::OnPointerUpSystemMenuButton(const UISystemMenuItemData& data) {
    const FieldContext& context = GetFieldContext();
    SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_OK);
    switch (data.itemType) {
        case ScreenShot:
            // No menu opens here: the owner reads this result once the system menu has closed.
            _transitionResult = TransitionResult::CameraSnapMenu;
            return Close();
        case ChangeMode:
            return OpenMenu(&SystemMenuMain::FinishChangePlayMode).Start(context);
        case VR:
            StartCloseAnimation();
            return OpenMenu(&SystemMenuMain::FinishVRSelect)
                .Start(*context.uiField->uiImproveSidePanel, *context.messageResource, *context.saveData,
                       *context.uiCreator);
        case Logout:
            return OpenMenu(&SystemMenuMain::FinishLogout).Start(*context.field);
        case Information:
            return OpenHelp(HelpType::Information);
        case Enquete:
            return OpenHelp(HelpType::Enquete);
        case Help:
            return OpenHelp(HelpType::Help);
        case FAQ:
            return OpenHelp(HelpType::FAQ);
        case Contact:
            return OpenHelp(HelpType::Contact);
        case LiveStreaming:
            OpenMenu(&SystemMenuMain::FinishCover<LiveStreamingMenuMain>).Start(context);
            // Disables the side panel as well, because the popup covers it. FinishCover must undo
            // this.
            return SetEnableControl(false);
        case StampSetting:
            StartCloseAnimation();
            return OpenMenu(&SystemMenuMain::FinishPage<StampEmotionSettingMain>)
                .Start(context, StampEmotionSettingMain::Kind::Stamp);
        case EmotionSetting:
            StartCloseAnimation();
            return OpenMenu(&SystemMenuMain::FinishPage<StampEmotionSettingMain>)
                .Start(context, StampEmotionSettingMain::Kind::Emotion);
        case EditUserDic:
            StartCloseAnimation();
            return OpenMenu(&SystemMenuMain::FinishPage<UserDictionaryMenuMain>).Start(context);
        case SettingWizard:
            StartCloseAnimation();
            return OpenMenu(&SystemMenuMain::FinishPage<SettingWizardMenuMain>).Start(context);
        case KeyBindings:
            StartCloseAnimation();
            return OpenMenu(&SystemMenuMain::FinishPage<KeyBindingMenuMain>).Start(context);
        case Terms:
            return OpenHelp(HelpType::Terms);
        case PrivacyPolicy:
            return OpenHelp(HelpType::PrivacyPolicy);
        // Handles ConfigCamera to ConfigOther, which map to list types by their distance from
        // ConfigCamera: ConfigSound gives 6 - 4 = 2. A new item needs its own case, or it ends up
        // here with a wrong list type.
        default:
            StartCloseAnimation();
            return OpenMenu(&SystemMenuMain::FinishPage<ConfigMenuMain>)
                .Start(context, static_cast<UIConfigItemDataList::ListType>(data.itemType - ConfigCamera));
    }
}

void SystemMenuMain::OpenHelp(HelpType type) {
    // The help menu takes a mutable context, which is reached through the field.
    FieldMain& field = *GetFieldContext().field;
    OpenMenu(&SystemMenuMain::FinishCover<HelpMenuMain>)
        .Start(type, field.fieldContext, *field.fieldContext.authenticate);
    SetEnableControl(false);
}

void SystemMenuMain::FinishChangePlayMode(ChangePlayModeMenuMain& menu) {
    const ChangeModeResult result = menu.GetResult();
    // Cancel isn't stored, so GetChangeModeResult still returns None after it, and the list
    // becomes usable again. Any other result closes this menu, and an actual change of mode also
    // closes the whole side panel.
    if (result != ChangeModeResult::Cancel)
        _changeModeResult = result;
    if (_changeModeResult != ChangeModeResult::None)
        GetFieldContext().uiField->uiImproveSidePanel->SetAllClose();
    FinishMenu(result != ChangeModeResult::Cancel);
}

void SystemMenuMain::FinishVRSelect(VRSelectMenuMain& menu) {
    const FieldContext& context = GetFieldContext();
    context.saveData->vrButtonType = menu.GetResult();
    // Only switching VR off takes effect here, in both the camera and the field. Any other type is
    // just saved.
    if (menu.GetResult() == VRType::Off) {
        CameraManager::ChangeVRMode(false, false);
        context.field->ChangeVRMode(FieldStereoCameraType::None);
    }
    FinishMenu(menu.IsClose());
}

void SystemMenuMain::FinishLogout(LogoutMenuMain& menu) {
    // After a "no", the result is false and the player returns to the list; after a "yes", this
    // menu closes.
    _logoutResult = menu.GetResult();
    FinishMenu(_logoutResult);
}

// Passes server responses to the open menu if it's the one concerned. The dynamic_cast yields null
// if no menu or a different one is open, and the event is then ignored. A logout response only
// marks the logout menu as finished; the next UpdateMenu collects its result.
void SystemMenuMain::OnRecvEvent(const EventPacketBase& event) {
    if (event.GetEventCode() == EventCode::Logout) {
        if (auto* const logout = dynamic_cast<LogoutMenuMain*>(_menu.get()))
            logout->OnRecvLogoutEvent();
    } else if (event.GetEventCode() == EventCode::SortId) {
        // The event code has been checked above, which is what permits the static_cast to
        // SortIdEvent.
        if (auto* const favourites = dynamic_cast<StampEmotionSettingMain*>(_menu.get()))
            favourites->OnRecvSortIdEvent(static_cast<const SortIdEvent&>(event));
    }
}

} // namespace game
