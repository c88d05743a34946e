#pragma once

#include "field/net/MenuEventReceiver.h"
#include "menus/SidePanelMenu.h"
#include "menus/field/ChangePlayModeMenuMain.h"

#include <functional>
#include <memory>

namespace game {

class UISimpleButtonListMenu;
enum class HelpType;
struct UISystemMenuItemData;

// What has to do with the game itself: settings, information, leaving it. Most entries open a menu of their own, which
// runs inside this one; some are for the field, which asks for them afterwards.
class SystemMenuMain final : public SidePanelMenu, public MenuEventReceiver {
public:
    enum class TransitionResult { None = 0, CameraSnapMenu = 2 };
    using ChangeModeResult = ChangePlayModeMenuMain::MenuResult;

    SystemMenuMain();
    ~SystemMenuMain() override;

    void Start(const FieldContext& fieldContext) { Open(fieldContext); }
    ChangeModeResult GetChangeModeResult() const { return _changeModeResult; } // None if it stays as it is
    bool GetLogoutResult() const { return _logoutResult; }
    TransitionResult GetTransitionResult() const { return _transitionResult; }

private:
    void CreateWidgets() override;
    void DestroyWidgets() override;
    void LocateObjects() override;
    void UpdateMenu() override;
    void SetWidgetsEnabled(bool enabled) override;
    void StartCloseAnimation() override;
    bool IsAnimation() const override;
    void OnRecvEvent(const EventPacketBase& event) override;

    void UpdateItemList();
    void OnPointerUpSystemMenuButton(const UISystemMenuItemData& data);
    // The menu is to be started at once. `finish` hears when it has finished.
    template <class Menu>
    Menu& OpenMenu(void (SystemMenuMain::*finish)(Menu&));
    void OpenList();
    void OpenHelp(HelpType type);
    void FinishMenu(bool isAllClosed);
    template <class Menu>
    void FinishPage(Menu& menu) { // of the side panel
        FinishMenu(menu.IsClose());
    }
    void FinishChangePlayMode(ChangePlayModeMenuMain& menu);
    void FinishVRSelect(class VRSelectMenuMain& menu);
    void FinishLogout(class LogoutMenuMain& menu);
    template <class Menu>
    void FinishCover(Menu&) { // which has left no room for the list and the side panel
        SetEnableControl(true);
        FinishMenu(false);
    }

    std::unique_ptr<UISimpleButtonListMenu> _uiSystemMenu;
    std::unique_ptr<IScene> _menu; // the one that was chosen
    std::function<void()> _finishMenu;
    ChangeModeResult _changeModeResult = ChangeModeResult::None;
    bool _logoutResult = false;
    TransitionResult _transitionResult = TransitionResult::None;
};

} // namespace game
