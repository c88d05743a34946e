#pragma once

#include "field/net/MenuEventReceiver.h"
#include "menus/smithing/BlackSmithMenuInputNavigation.h"
#include "ui/menuwidgets/smithing/LegacyUIBlackSmithBuildEffect.h"

#include <cstdint>
#include <functional>
#include <string_view>

namespace game {

class BlackSmithUI;
class LegacyUISortFilterPopup;
class MenuDialog;
class UIControllableObserver;
struct FieldContext;
struct UINpcShopMaterialItemData;

// Data and services shared by the pages of the smithing menu.
struct BlackSmithContext {
    const FieldContext& fieldContext;
    BlackSmithUI& menuUI;
    BlackSmithMenuInputNavigation& inputNavigation;
    UIControllableObserver& uiObserver;
};

// Base class of the smithing menu's pages. The menu has one instance of each, listed in BlackSmithMenuMain.cpp. A page
// fills the menu's panels and handles their input. This class contains the common behaviour: waiting for the server,
// handling the menu's dialog and the sort and filter popups, and playing the effect after a successful enhancement.
class BlackSmithState : public MenuEventReceiver, public BlackSmithInputListener {
public:
    explicit BlackSmithState(const BlackSmithContext& context);
    virtual ~BlackSmithState();
    BlackSmithState(const BlackSmithState&) = delete;

    virtual void Start() = 0; // the player has opened this page
    virtual void End();       // the player has opened another page: hides everything that only this page shows
    void Update();            // call once per frame
    void OnRecvEvent(const EventPacketBase& /*event*/) override {}

protected:
    using InputControlTarget = BlackSmithMenuInputNavigation::InputControlTarget;
    using BuildEffectType = LegacyUIBlackSmithBuildEffect::BuildEffectType;

    // Handles the panels' buttons, unless a popup covers them. Returns true if one was pushed.
    virtual bool UpdateButtons() = 0;
    virtual void UpdateList() = 0; // refills the list from the top, after the order or filter has changed
    template <class List>
    void UpdateInPlace(List& list) { // refills the list without scrolling, after the player's possessions have changed
        const auto position = list.GetScrollData();
        UpdateList();
        list.SetScrollData(position);
        list.SetListViewRefreshSelectCursor();
        _inputNavigation.UpdateInputButtonHint();
    }

    bool IsChanged();                          // whether the player's possessions have changed since the last call
    void SetEnableControl(bool enabled) const; // applies to the whole menu
    void SetSidePanelEnabled(bool enabled) const;
    void Connect();    // locks the menu until the server's response
    void Disconnect(); // call when the response has arrived
    bool IsWaiting() const { return _isWaiting; }
    MenuDialog& OpenDialog(); // call this for each prompt
    MenuDialog& OpenNotice(); // for messages that can only be confirmed
    void PromptNumber(std::string_view title, std::string_view text, std::int32_t least, std::int32_t most,
                      std::function<void(std::int32_t)> enter);

    // Open the popups that sort and filter the item list. Pages with a different list override these functions.
    virtual void OnPointerUpFilterButton();
    virtual void OnPointerUpSortButton();
    virtual bool CanSortFilter() const { return true; } // whether the keyboard can open the sort and filter popups
    void OpenItemFilter(bool useAcce);                  // useAcce: includes accessories
    void OpenSortFilter(LegacyUISortFilterPopup& popup, std::function<void()> decide);
    void TransitionItemHelp(const UINpcShopMaterialItemData& material); // does nothing for gold

    // Plays the effect after a successful enhancement. Afterwards, the previous list gets the input focus back.
    void StartEffect(BuildEffectType type, InputControlTarget target, bool great = false);
    virtual void OnEndEffect() {}

    // Handles keys that neither a submenu nor the effect handles. By default, they move the cursor of the item list.
    virtual void MoveCursor(const LegacyUIMenuInputNavigationMoveEvent& event);
    virtual void SubmitCursor();
    // Only called if neither the side panel nor a back button handles the key.
    virtual bool CancelCursor() { return false; }

    const FieldContext& _fieldContext;
    BlackSmithUI& _menuUI;
    BlackSmithMenuInputNavigation& _inputNavigation;

private:
    enum class SubMenuType : std::int32_t { Sort = 1, Filter = 2 };

    void OnInputNavigationMove(const LegacyUIMenuInputNavigationMoveEvent& event) final;
    void OnInputNavigationSubmit() final;
    bool OnInputNavigationCancel() final;
    void OnInputNavigationContext2() final { OpenSubMenu(); }
    void Decide(const std::function<void()>& decide);
    void UpdateDialog();
    void UpdateSortFilter();
    void UpdateItemHelp();
    void UpdateEffect();
    void EndEffect();
    bool IsSubMenu() const;
    void OpenSubMenu();
    void CloseSubMenu();

    UIControllableObserver& _uiObserver;
    struct Belongings {
        bool operator==(const Belongings&) const = default;

        std::uint32_t bagRevision = 0;
        std::int32_t gold = 0;
    } _belongings; // the player's possessions at the last call of IsChanged
    bool _isWaiting = false;
    bool _isItemHelp = false;
    LegacyUISortFilterPopup* _sortFilterPopup = nullptr; // the open popup; null if none
    std::function<void()> _decideSortFilter;
    InputControlTarget _listTarget{}; // regains the input focus after a submenu or the enhancement effect
};

} // namespace game
