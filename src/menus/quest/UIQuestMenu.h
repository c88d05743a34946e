#pragma once

#include "menus/MenuButtonHints.h"
#include "menus/MenuDialog.h"
#include "menus/quest/LegacyUIQuestInformation.h"
#include "ui/widgets/window/LegacyUIMoneyWindow.h"

#include <cstdint>
#include <functional>
#include <memory>
#include <string>
#include <string_view>

namespace game {

class ItemHelpState;
class ItemHelpUI;
class LegacyUIMenuInputButtonHintList;
class LegacyUISortFilterQuest;
class UIControllableObserver;
struct FieldContext;

// What the pages of the quest menu share: the panel that explains the selected row, and whatever is shown over a page,
// which waits meanwhile. Each page has its own list at the left.
class UIQuestMenu {
public:
    UIQuestMenu(const FieldContext& fieldContext, UIControllableObserver& observer, bool isTouch);
    ~UIQuestMenu();

    const FieldContext& GetFieldContext() const { return _fieldContext; }
    bool IsTouch() const { return _isTouch; } // not with keys or a pad
    const std::string& GetText(std::int32_t number) const;
    std::string GetText(std::int32_t number, std::string_view word0, std::string_view word1 = {}) const;

    // The selected row
    LegacyUIQuestInformation& GetInformation() { return _uiQuestInformation; }
    void ShowQuestInformation(); // once it is filled
    void CloseQuestInformation();
    void SetMoneyStatus(); // as it is now

    // What the player is asked or told
    void ShowPopupOk(std::string_view title, std::string_view text, MenuDialog::Answer read = {});
    void ShowPopupYesNo(std::string_view title, std::string_view text, MenuDialog::Answer yes);
    void ShowTradeWindow(const TradeData& gained, MenuDialog::Answer yes);
    void AddReward(TradeData& gained, TradeData reward) const; // for a window that shows several
    void OpenItemHelp(std::int32_t itemId);
    void OpenSortFilter(LegacyUISortFilterQuest& popup, std::function<void()> decide);
    void StartConnection(); // locks everything until the server has answered
    void EndConnection();
    bool IsConnecting() const { return _isConnecting; }

    bool Update(); // whether there is nothing over the page
    void UpdateInformation() { _uiQuestInformation.Update(); }
    float LocateObjects(); // answers how much room the hints take
    void SetWidgetsEnabled(bool enabled);
    void Close();
    bool IsAnimation() const { return _uiQuestInformation.IsAnimation(); }

    // For keys and pads: what is told at the lower edge. The page's own come back after what was over it.
    std::function<void()> restoreHints;
    void SetHints(MenuButtonHints::List hints);
    LegacyUIMenuInputButtonHintList* GetHintList() const { return _uiInputButtonHintList.get(); } // null with touches

private:
    void UpdateSortFilter();
    void ReturnToPage();

    const FieldContext& _fieldContext;
    UIControllableObserver& _observer;
    const bool _isTouch;
    bool _isConnecting = false;
    LegacyUIMoneyWindow _uiMoneyWindow;
    LegacyUIQuestInformation _uiQuestInformation;
    MenuDialog _dialog;
    std::unique_ptr<ItemHelpUI> _itemHelpUI; // made at its first use, as the next
    std::unique_ptr<ItemHelpState> _itemHelpState;
    std::unique_ptr<LegacyUIMenuInputButtonHintList> _uiInputButtonHintList;
    LegacyUISortFilterQuest* _sortFilter = nullptr; // the page's, while it is open
    std::function<void()> _decideSortFilter;
};

} // namespace game
