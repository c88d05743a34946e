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

// Whatever a menu shows over its pages, which wait meanwhile: what the player is asked or told, the help about an item,
// how a list is sorted and filtered, a sub menu, and that the server has to answer.
//
//     if (_overlay.Update()) // once a frame
//         UpdatePage(); // there is nothing over it
class MenuOverlay {
public:
    // hintCanvas is the layer of the hints for keys and pads, which have to stand over the page.
    MenuOverlay(const FieldContext& fieldContext, bool isTouch,
                std::int32_t hintCanvas = UICanvasList::UICANVAS_SIMPLE_SCREEN_MENU);
    ~MenuOverlay();
    MenuOverlay(const MenuOverlay&) = delete;

    const FieldContext& GetFieldContext() const { return _fieldContext; }
    bool IsTouch() const { return _isTouch; } // false with keys or a pad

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
    void StartConnection(); // locks everything until the server has answered
    void StartConnection(std::string_view title, std::string_view text); // and tells this meanwhile
    void EndConnection();
    bool IsConnecting() const { return _isConnecting; }

    bool Update();         // whether there is nothing over the page
    float LocateObjects(); // returns how much room the hints take
    void SetWidgetsEnabled(bool enabled);
    void Close();

    // With keys and pads, a sub menu over the page has the buttons that only fingers reach there. It stands beside the
    // side panel, has the keys while it is open, and closes before the menu is told what the player has chosen.
    bool hasSidePanel = true;
    UISimpleButtonListMenu& OpenSubMenu(const std::vector<SideMenuButtonData>& buttons,
                                        std::function<void(std::int32_t tag)> choose);
    void OpenSubMenu(std::function<void()> sort, std::function<void()> filter); // sorts and filters a list

    // Hints at the lower edge, for keys and pads. When something over the page closes, restoreHints shows the page's
    // own.
    std::function<void()> restoreHints;
    void SetHints(MenuButtonHints::List hints);
    LegacyUIMenuInputButtonHintList* GetHintList() const { return _uiInputButtonHintList.get(); } // null with touches

    // The dialog for questions that have no function here. The caller has to ask at once.
    MenuDialog& BeginDialog(bool canCancel);
    MenuDialog& GetDialog() { return _dialog; }

protected:
    void ReturnToPage();

private:
    ItemHelpState& BeginItemHelp();
    void CloseSortFilter(); // without changing the list
    void UpdateSortPopup();
    bool IsSubMenuOpen() const;
    void LocateSubMenu();
    void UpdateSubMenu();
    void CloseSubMenu();

    const FieldContext& _fieldContext;
    const bool _isTouch;
    bool _isConnecting = false;
    MenuDialog _dialog;
    std::unique_ptr<ItemHelpUI> _itemHelpUI; // made at its first use, as is its state
    std::unique_ptr<ItemHelpState> _itemHelpState;
    std::unique_ptr<LegacyUIMenuInputButtonHintList> _uiInputButtonHintList;
    LegacyUISortFilterPopup* _sortFilter = nullptr; // the page's popup, while it is open
    std::function<void()> _decideSortFilter;
    std::unique_ptr<UISimpleButtonListMenu> _subMenu; // the last that was open
    PressListener _subMenuListener{PressListener::Kind::Cover};
};

} // namespace game
