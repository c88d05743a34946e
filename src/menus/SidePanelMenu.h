#pragma once

#include "core/state/IScene.h"
#include "field/hud/SidePanelData.h"
#include "ui/panel/UIControllableObserver.h"
#include "ui/widgets/input/LegacyUIMenuInputNavigation.h"

#include <cstdint>
#include <deque>
#include <functional>
#include <memory>
#include <optional>
#include <string>
#include <utility>
#include <vector>

namespace game {

class ImproveUISidePanelController;
class MenuPage;
class UISimpleButtonListMenu;
struct FieldContext;
enum class EventCode : std::uint8_t;

// Base class of all menus beside the side panel. An open menu owns a level of the side panel, is locked by popups, and
// slides out before it is destroyed. To start, a menu adds its buttons and calls Open. This class then calls the menu's
// virtual functions, such as CreateWidgets and UpdateMenu:
//
//     void ItemMenuMain::Start(const FieldContext& fieldContext) {
//         AddButton(Sort, SideMenuIcon::General, "Sort");
//         Open(fieldContext);
//     }
//
// Nested pages have a level of their own, see PushLevel, with or without buttons. The back button leaves them one by
// one, and finally closes the menu. The close button closes all levels at once.
//
// A hosted menu is opened repeatedly by another menu: closing it keeps its widgets until it is destroyed.
class SidePanelMenu : public IScene, private ISidePanelMenu, private UIControllableObserverListner {
public:
    ~SidePanelMenu() override;

    void Destroy() final;
    void Update() final;
    bool IsFinished() final { return _state == StateId::Null; }

    // Menus receive no events before their widgets exist, except for those accepted here, which contain the data to
    // create the widgets.
    virtual bool TakesEvent(EventCode code) const;

protected:
    SidePanelMenu();

    void AddButton(std::int32_t tag, SideMenuIcon icon, std::string text) {
        _level.PushButtonData(tag, icon, std::move(text));
    }
    void AddButtons(std::vector<SideMenuButtonData> buttons) {
        for (SideMenuButtonData& button : buttons)
            AddButton(button.tag, button.icon, std::move(button.text));
    }
    void HideAllCloseButton() { _level.isShowAllCloseButton = false; } // applies to all levels of this menu
    void SetHosted() { _isHosted = true; } // closing keeps the widgets; call before the first Open
    void Open(const FieldContext& fieldContext);
    void Close(); // call it after a selection, or when the player wants to leave
    bool IsOpen() const { return _state == StateId::Update; }
    bool IsAtRest() const { return _state == StateId::Rest; } // true for a hosted menu that is closed
    bool IsAllClosed() const { return _isAllClosed; }         // the player has closed all levels at once
    const FieldContext& GetFieldContext() const { return *_fieldContext; }
    UIControllableObserver& GetObserver() const { return *_observer; } // available from CreateWidgets on

    enum class CloseAllButton { Visible, Hidden };
    // Available from CreateWidgets on.
    void PushLevel(std::vector<SideMenuButtonData> buttons, CloseAllButton closeAll = CloseAllButton::Visible);
    void PopLevel() { GoBack(false); }   // does the same as the back button
    void SelectButton(std::int32_t tag); // selects a button of the visible level
    void SetEnableControl(bool enabled); // enables or disables the whole menu

    // Sets the keyboard and gamepad controls of the menu's pages. Call it in CreateWidgets unless there is a touch
    // screen, and UpdateKeys once per frame while nothing covers the page. The side panel handles the back key.
    void SetKeys(MenuKeys keys);
    template <class List>
    void SetKeys(List& list, MenuKeys others = {}) { // for a menu with a single list; sets `move` and `submit`
        others.move = [&list](const auto& event) { list.InputNavigationMove(event); };
        others.submit = [&list] { list.InputNavigationSubmit(); };
        SetKeys(std::move(others));
    }
    void SetPageKeys(std::function<MenuPage*()> getPage); // getPage returns the page to control, or null
    void UpdateKeys();

    // With keyboard and gamepad, the side panel's buttons can't be reached, so windows beside the panel replace them.
    // An open window has the input focus. Most menus only need OpenPageList, which lists the menu's pages. When the
    // player selects one, it calls PushLevel with the buttons of all pages, and then OnPushedButton. The menu must open
    // any other window itself, and close it after a selection.
    void OpenPageList(const std::vector<SideMenuButtonData>& pages, std::int32_t selected);
    // Adds a window with a list of buttons. This class updates, positions and destroys the window. The caller only
    // opens it, and closes it after a selection.
    UISimpleButtonListMenu* AddButtonList(std::unique_ptr<UISimpleButtonListMenu> list);

    virtual bool IsReady() { return true; } // whether all displayed resources are loaded
    virtual void CreateWidgets() = 0;
    virtual void DestroyWidgets() = 0;
    virtual void LocateObjects() = 0; // called when the screen is resized
    virtual void UpdateMenu() = 0;
    virtual void OnPushedButton(std::int32_t /*tag*/) {}
    virtual void OnPoppedLevel() {}           // the previous page is visible again, after the back button or PopLevel
    virtual bool CanGoBack() { return true; } // false disables back navigation on every page
    virtual bool GoBackByStep() { return false; } // goes back within a page; false if there was no step to undo
    virtual bool StaysOpen() { return false; }    // true keeps the menu open when the player goes back
    virtual void UpdateInputButtonHint() {}       // called whenever the cursor has moved
    virtual void SetWidgetsEnabled(bool /*enabled*/) {}
    virtual void StartCloseAnimation() {}
    virtual bool IsAnimation() const; // the default only checks the windows of AddButtonList
    virtual void UpdateClosing() {}   // called once per frame while closing, instead of UpdateMenu

private:
    enum class StateId { Null, Load, Init, Update, Release, Rest };

    void OnPointerUpMenuButton(ImproveUISidePanel&, std::int32_t tag) override {
        if (!_isLocked)
            OnPushedButton(tag);
    }
    void OnPointerUpMenuBackButton(bool close) override;
    void GoBack(bool close);
    void PopLevels();
    void CalledChangedScreenSize() override;
    void TotalizedEnableStatedChanged(bool enable) override;

    StateId _state = StateId::Null;
    bool _isHosted = false;
    bool _isAllClosed = false;
    bool _isLocked = false; // no input is accepted, not even on the buttons of a new level
    const FieldContext* _fieldContext = nullptr;
    ImproveUISidePanelController* _sidePanel = nullptr;
    SidePanelData _level{*this};
    std::deque<SidePanelData> _innerLevels;
    std::vector<std::unique_ptr<UISimpleButtonListMenu>> _buttonLists;
    UISimpleButtonListMenu* _pageList = nullptr;
    std::optional<LegacyUIGeneralMenuInputNavigation> _inputNavigation; // none with a touch screen
    std::shared_ptr<UIControllableObserver> _observer;
};

} // namespace game
