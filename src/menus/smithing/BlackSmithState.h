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

// A page of the smithing menu, which has one of each; BlackSmithMenuMain.cpp lists them. A page fills the menu's panels
// and hears what is pushed there. Meanwhile this class does what all pages do alike: it waits for the server, for the
// answers to the menu's dialog, for the popups that sort and filter, and for the light when some work is done.
class BlackSmithState : public MenuEventReceiver, public BlackSmithInputListener {
public:
    explicit BlackSmithState(const BlackSmithContext& context);
    virtual ~BlackSmithState();
    BlackSmithState(const BlackSmithState&) = delete;

    virtual void Start() = 0; // the player has chosen it
    virtual void End();       // or another one: what only this one shows goes away
    void Update();            // once a frame
    void OnRecvEvent(const EventPacketBase& /*event*/) override {}

protected:
    using InputControlTarget = BlackSmithMenuInputNavigation::InputControlTarget;
    using BuildEffectType = LegacyUIBlackSmithBuildEffect::BuildEffectType;

    // Asks the panels what was pushed, unless there is something over them. True when that led to something else.
    virtual bool UpdateButtons() = 0;
    virtual void UpdateList() = 0; // shows the list anew, from its top: it is sorted or filtered in another way
    template <class List>
    void UpdateInPlace(List& list) { // the same where it is, with its cursor: what the player has is another
        const auto position = list.GetScrollData();
        UpdateList();
        list.SetScrollData(position);
        list.SetListViewRefreshSelectCursor();
        _inputNavigation.UpdateInputButtonHint();
    }

    bool IsChanged();                          // what the player has, since it was asked last
    void SetEnableControl(bool enabled) const; // of the whole menu
    void SetSidePanelEnabled(bool enabled) const;
    void Connect();    // nothing can be done until the server has answered
    void Disconnect(); // it has
    bool IsWaiting() const { return _isWaiting; }
    MenuDialog& OpenDialog(bool canCancel = true); // to ask something at once
    void AskNumber(std::string_view title, std::string_view text, std::int32_t least, std::int32_t most,
                   std::function<void(std::int32_t)> enter);

    // They sort and filter the list of items, unless a page has another one.
    virtual void OnPointerUpFilterButton();
    virtual void OnPointerUpSortButton();
    virtual bool CanSortFilter() const { return true; } // for keys; buttons can be hidden
    void OpenItemFilter(bool useAcce);                  // with accessories, or without
    void OpenSortFilter(LegacyUISortFilterPopup& popup, std::function<void()> decide);
    void TransitionItemHelp(const UINpcShopMaterialItemData& material); // nothing for gold

    // Some work is done. The keys come back to the list that had them.
    void StartEffect(BuildEffectType type, InputControlTarget target, bool great = false);
    virtual void OnEndEffect() {}

    // The keys, as far as neither a sub-menu nor the light has them: by default they work the list of items.
    virtual void MoveCursor(const LegacyUIMenuInputNavigationMoveEvent& event);
    virtual void SubmitCursor();
    virtual bool CancelCursor() { return false; } // only what neither the side panel nor a back button hears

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
    } _belongings; // as the page knows them
    bool _isWaiting = false;
    bool _isItemHelp = false;
    LegacyUISortFilterPopup* _sortFilterPopup = nullptr; // that is open
    std::function<void()> _decideSortFilter;
    InputControlTarget _listTarget{}; // while a sub-menu or the light has the keys
};

} // namespace game
