#pragma once

#include "menus/MenuButtonHints.h"
#include "menus/MenuDialog.h"
#include "platform/input/PressListener.h"
#include "ui/panel/UICanvasList.h"

#include <functional>
#include <memory>
#include <string_view>
#include <vector>

namespace game {

class ItemHelpState;
class ItemHelpUI;
class LegacyUIMenuInputButtonHintList;
class LegacyUISortFilterPopup;
class UISimpleButtonListMenu;
struct RideCharacterData;
struct SideMenuButtonData;
struct SkillData;

// Shows everything that covers and pauses a menu's pages: dialogs, item help, sort and filter popups, a sub menu, and
// the connecting indicator.
//
//     if (_overlay.Update()) // once per frame
//         UpdatePage(); // nothing covers it
class MenuOverlay {
public:
    // hintCanvas is the layer of the keyboard and gamepad hints, which must be above the page.
    MenuOverlay(const FieldContext& fieldContext, bool isTouch,
                std::int32_t hintCanvas = UICanvasList::UICANVAS_SIMPLE_SCREEN_MENU);
    ~MenuOverlay();
    MenuOverlay(const MenuOverlay&) = delete;

    const FieldContext& GetFieldContext() const { return _fieldContext; }
    bool IsTouch() const { return _isTouch; } // false with keyboard or gamepad

    void ShowPopupOk(std::string_view title, std::string_view text, MenuDialog::Answer read = {});
    void ShowPopupYesNo(std::string_view title, std::string_view text, MenuDialog::Answer yes,
                        MenuDialog::Answer no = {}, MenuDialog::Captions captions = MenuDialog::Captions::NoYes);
    UIFieldTrade& ShowTradeWindow(TradeType type, const TradeData& gained, const TradeData& lost,
                                  MenuDialog::Answer yes, MenuDialog::Answer no = {});
    void TransitionItemHelp(std::int32_t itemId);
    void TransitionSkillHelp(const SkillData& skill);
    void TransitionRideHelp(const RideCharacterData& ride);
    bool IsItemHelpOpen() const;
    void OpenSortFilter(LegacyUISortFilterPopup& popup, std::function<void()> decide);
    void StartConnection(); // locks all input until the server has responded
    void StartConnection(std::string_view title, std::string_view text); // also shows a message while waiting
    void EndConnection();
    bool IsConnecting() const { return _isConnecting; }

    bool Update();         // returns whether nothing covers the page
    float LocateObjects(); // returns the height of the hints
    void SetWidgetsEnabled(bool enabled);
    void Close();

    // For keyboard and gamepad, a sub menu over the page offers the buttons that are only reachable by touch. It is
    // shown beside the side panel, has the input focus while it is open, and closes before the menu is notified of the
    // selection.
    bool hasSidePanel = true;
    UISimpleButtonListMenu& OpenSubMenu(const std::vector<SideMenuButtonData>& buttons,
                                        std::function<void(std::int32_t tag)> choose);
    void OpenSubMenu(std::function<void()> sort, std::function<void()> filter); // for sorting and filtering a list

    // Keyboard and gamepad hints at the bottom edge. After a popup or sub menu has closed, restoreHints shows the
    // page's hints again.
    std::function<void()> restoreHints;
    void SetHints(MenuButtonHints::List hints);
    // Returns null with a touch screen.
    LegacyUIMenuInputButtonHintList* GetHintList() const { return _uiInputButtonHintList.get(); }

    // Returns the dialog, for prompts that this class has no function for. The caller must open the prompt immediately.
    MenuDialog& BeginDialog();
    MenuDialog& BeginNotice(); // like BeginDialog, for a dialog that can only be confirmed
    MenuDialog& GetDialog() { return _dialog; }

protected:
    void ReturnToPage();

private:
    void ClosePopups();
    ItemHelpState& BeginItemHelp();
    void CloseSortFilter(); // discards the selection in the popup
    void UpdateSortPopup();
    bool IsSubMenuOpen() const;
    void LocateSubMenu();
    void UpdateSubMenu();
    void CloseSubMenu();

    const FieldContext& _fieldContext;
    const bool _isTouch;
    bool _isConnecting = false;
    MenuDialog _dialog;
    std::unique_ptr<ItemHelpUI> _itemHelpUI; // created lazily, together with _itemHelpState
    std::unique_ptr<ItemHelpState> _itemHelpState;
    std::unique_ptr<LegacyUIMenuInputButtonHintList> _uiInputButtonHintList;
    LegacyUISortFilterPopup* _sortFilter = nullptr; // the open popup of the page
    std::function<void()> _decideSortFilter;
    std::unique_ptr<UISimpleButtonListMenu> _subMenu; // the last opened sub menu
    PressListener _subMenuListener{PressListener::Kind::Cover};
};

} // namespace game
