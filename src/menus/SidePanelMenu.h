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

// What all menus beside the side panel share: they have a level of it while they are open, are locked by popups, and
// slide out before they are gone. A menu adds its buttons and opens; then it is asked for everything else:
//
//     void ItemMenuMain::Start(const FieldContext& fieldContext) {
//         AddButton(Sort, SideMenuIcon::General, "Sort");
//         Open(fieldContext);
//     }
//
// Pages that one goes into have a level of their own, PushLevel, with buttons or without. The back button leads out of
// them again, and closes the menu in the end; the close button closes all that is open at the left.
//
// A menu that another one opens again and again is hosted: it closes and keeps its widgets until it is destroyed.
class SidePanelMenu : public IScene, private ISidePanelMenu, private UIControllableObserverListner {
public:
    ~SidePanelMenu() override;

    void Destroy() final;
    void Update() final;
    bool IsFinished() final { return _state == StateId::Null; }

    // A menu gets no events before it has its widgets, but for those that it names here: it makes its widgets from what
    // they tell.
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
    void HideAllCloseButton() { _level.isShowAllCloseButton = false; } // of all its levels
    void SetHosted() { _isHosted = true; }                             // call it before the menu first opens
    void Open(const FieldContext& fieldContext);
    void Close(); // the player has chosen, or wants to leave
    bool IsOpen() const { return _state == StateId::Update; }
    bool IsAtRest() const { return _state == StateId::Rest; } // hosted, and closed
    bool IsAllClosed() const { return _isAllClosed; }         // the player left all levels at once
    const FieldContext& GetFieldContext() const { return *_fieldContext; }
    UIControllableObserver& GetObserver() const { return *_observer; } // from CreateWidgets on

    void PushLevel(std::vector<SideMenuButtonData> buttons, bool canCloseAll = true); // from CreateWidgets on
    void PopLevel() { GoBack(false); }                                                // as with the back button
    void SelectButton(std::int32_t tag);                                              // of the level that is seen
    void SetEnableControl(bool enabled);                                              // of the whole menu

    // What keys and pads do in the pages of the menu, which says it in CreateWidgets unless there is a touch screen,
    // and calls UpdateKeys once a frame while nothing lies over the page. The side panel hears the key that leads back.
    void SetKeys(MenuKeys keys);
    template <class List>
    void SetKeys(List& list, MenuKeys others = {}) { // the menu has one list, in which they move and choose
        others.move = [&list](const auto& event) { list.InputNavigationMove(event); };
        others.submit = [&list] { list.InputNavigationSubmit(); };
        SetKeys(std::move(others));
    }
    void SetPageKeys(std::function<MenuPage*()> getPage); // the open page says what they do; null while there is none
    void UpdateKeys();

    // In place of the side panel's buttons, which only fingers reach, keys and pads have windows beside it. While one
    // is open, it has the keys. OpenPageList is all that most menus need: whoever chooses a page comes to a level with
    // the same buttons, and the menu is told by OnPushedButton. Other windows are the menu's own to open, and to close
    // when something was chosen.
    void OpenPageList(const std::vector<SideMenuButtonData>& pages, std::int32_t selected);
    // Adds such a window. It is updated, placed and destroyed here; whoever adds it only has to open it, and to close
    // it when something was chosen.
    UISimpleButtonListMenu* AddButtonList(std::unique_ptr<UISimpleButtonListMenu> list);

    virtual bool IsReady() { return true; } // whether all that the menu shows has been loaded
    virtual void CreateWidgets() = 0;
    virtual void DestroyWidgets() = 0;
    virtual void LocateObjects() = 0; // whenever the screen has another size
    virtual void UpdateMenu() = 0;
    virtual void OnPushedButton(std::int32_t /*tag*/) {}
    virtual void OnPoppedLevel() {}               // the page before is seen again, after the back button or PopLevel
    virtual bool CanGoBack() { return true; }     // false locks the way back from every page
    virtual bool GoBackByStep() { return false; } // within a page; false when there was no step to go back
    virtual bool StaysOpen() { return false; }    // true keeps the menu open although the player wants to go back
    virtual void UpdateInputButtonHint() {}       // tells what keys and pads do, whenever their cursor has moved
    virtual void SetWidgetsEnabled(bool /*enabled*/) {}
    virtual void StartCloseAnimation() {}
    virtual bool IsAnimation() const; // by itself only whether the windows of AddButtonList move
    virtual void UpdateClosing() {}   // once a frame, in place of UpdateMenu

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
    bool _isLocked = false; // nothing can be pushed now, not even the buttons of a new level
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
