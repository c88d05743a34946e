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

// The system menu: settings, information, and logging out. Most entries open a separate menu, which runs inside this
// one; others are results that the field handles after this menu has closed.
class SystemMenuMain final : public SidePanelMenu, public MenuEventReceiver {
public:
    enum class TransitionResult { None = 0, CameraSnapMenu = 2 };
    using ChangeModeResult = ChangePlayModeMenuMain::MenuResult;

    SystemMenuMain();
    ~SystemMenuMain() override;

    void Start(const FieldContext& fieldContext) { Open(fieldContext); }
    // Returns the selected play mode, or None if the mode stays the same.
    ChangeModeResult GetChangeModeResult() const { return _changeModeResult; }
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
    // Creates a menu, which the caller must start immediately. `finish` is called when the menu has finished.
    template <class Menu>
    Menu& OpenMenu(void (SystemMenuMain::*finish)(Menu&));
    void OpenList();
    void OpenHelp(HelpType type);
    void FinishMenu(bool isAllClosed);
    template <class Menu>
    void FinishPage(Menu& menu) { // for menus that open a level of the side panel
        FinishMenu(menu.IsClose());
    }
    void FinishChangePlayMode(ChangePlayModeMenuMain& menu);
    void FinishVRSelect(class VRSelectMenuMain& menu);
    void FinishLogout(class LogoutMenuMain& menu);
    template <class Menu>
    void FinishCover(Menu&) { // for menus that cover the list and the side panel
        SetEnableControl(true);
        FinishMenu(false);
    }

    std::unique_ptr<UISimpleButtonListMenu> _uiSystemMenu;
    std::unique_ptr<IScene> _menu; // the open menu; null if none
    std::function<void()> _finishMenu;
    ChangeModeResult _changeModeResult = ChangeModeResult::None;
    bool _logoutResult = false;
    TransitionResult _transitionResult = TransitionResult::None;
};

} // namespace game
