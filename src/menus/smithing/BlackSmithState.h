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

// What the pages of the smithing menu share.
struct BlackSmithContext {
    const FieldContext& fieldContext;
    BlackSmithUI& menuUI;
    BlackSmithMenuInputNavigation& inputNavigation;
    UIControllableObserver& uiObserver;
};

// A page of the smithing menu. The menu has one of each kind, listed in BlackSmithMenuMain.cpp. A page fills the menu's
// panels and hears what is pushed there. This class does what all pages do alike: it waits for the server, for the
// answers to the menu's dialog, for the popups that sort and filter, and for the effect when some work is done.
class BlackSmithState : public MenuEventReceiver, public BlackSmithInputListener {
public:
    explicit BlackSmithState(const BlackSmithContext& context);
    virtual ~BlackSmithState();
    BlackSmithState(const BlackSmithState&) = delete;

    virtual void Start() = 0; // the player has chosen this page
    virtual void End();       // the player has chosen another page: hides what only this page shows
    void Update();            // once a frame
    void OnRecvEvent(const EventPacketBase& /*event*/) override {}

protected:
    using InputControlTarget = BlackSmithMenuInputNavigation::InputControlTarget;
    using BuildEffectType = LegacyUIBlackSmithBuildEffect::BuildEffectType;

    // Asks the panels what was pushed, unless something lies over them. Returns true when something else has opened.
    virtual bool UpdateButtons() = 0;
    virtual void UpdateList() = 0; // fills the list from its top, after another order or filter was chosen
    template <class List>
    void UpdateInPlace(List& list) { // fills the list without scrolling, after the player's possessions have changed
        const auto position = list.GetScrollData();
        UpdateList();
        list.SetScrollData(position);
        list.SetListViewRefreshSelectCursor();
        _inputNavigation.UpdateInputButtonHint();
    }

    bool IsChanged();                          // whether the player's possessions have changed since the last call
    void SetEnableControl(bool enabled) const; // of the whole menu
    void SetSidePanelEnabled(bool enabled) const;
    void Connect();    // locks the menu until the server has answered
    void Disconnect(); // call it when the server has answered
    bool IsWaiting() const { return _isWaiting; }
    MenuDialog& OpenDialog(bool canCancel = true); // call this for each question
    void AskNumber(std::string_view title, std::string_view text, std::int32_t least, std::int32_t most,
                   std::function<void(std::int32_t)> enter);

    // These sort and filter the list of items. Pages with another list override them.
    virtual void OnPointerUpFilterButton();
    virtual void OnPointerUpSortButton();
    virtual bool CanSortFilter() const { return true; } // only for keys; without them, the buttons can be hidden
    void OpenItemFilter(bool useAcce);                  // useAcce: whether accessories are among the entries
    void OpenSortFilter(LegacyUISortFilterPopup& popup, std::function<void()> decide);
    void TransitionItemHelp(const UINpcShopMaterialItemData& material); // does nothing for gold

    // Shows the effect for finished work. Then the keys go back to the list that had them.
    void StartEffect(BuildEffectType type, InputControlTarget target, bool great = false);
    virtual void OnEndEffect() {}

    // Keys that neither a sub-menu nor the effect takes. By default they move the cursor in the list of items.
    virtual void MoveCursor(const LegacyUIMenuInputNavigationMoveEvent& event);
    virtual void SubmitCursor();
    // Only called when neither the side panel nor a back button hears the key.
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
    } _belongings; // what the player had when IsChanged was last called
    bool _isWaiting = false;
    bool _isItemHelp = false;
    LegacyUISortFilterPopup* _sortFilterPopup = nullptr; // the open one; null for none
    std::function<void()> _decideSortFilter;
    InputControlTarget _listTarget{}; // the list that gets the keys back after a sub-menu or the effect
};

} // namespace game
