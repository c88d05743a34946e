#pragma once

#include "menus/MenuOverlay.h"
#include "menus/quest/LegacyUIQuestInformation.h"
#include "ui/widgets/window/LegacyUIMoneyWindow.h"

#include <cstdint>
#include <string>
#include <string_view>

namespace game {

// Shared by the pages of the quest menu: the panel with details of the selected row, and dialogs over a page, which
// pause it. Each page has its own list at the left.
class UIQuestMenu : public MenuOverlay {
public:
    UIQuestMenu(const FieldContext& fieldContext, bool isTouch);
    ~UIQuestMenu();

    const std::string& GetText(std::int32_t number) const;
    std::string GetText(std::int32_t number, std::string_view word0, std::string_view word1 = {}) const;

    // Details of the selected row
    LegacyUIQuestInformation& GetInformation() { return _uiQuestInformation; }
    void ShowQuestInformation(); // call after filling the panel
    void CloseQuestInformation();
    void SetMoneyStatus(); // updates the displayed money

    using MenuOverlay::ShowTradeWindow;
    void ShowTradeWindow(const TradeData& gained, MenuDialog::Answer yes);
    void AddReward(TradeData& gained, TradeData reward) const; // adds the reward to `gained`, which a window will show

    void UpdateInformation() { _uiQuestInformation.Update(); }
    static void LocateInformation(LegacyUIQuestInformation& information); // also used by other menus with such a panel
    float LocateObjects();                                                // returns the height of the hints
    void SetWidgetsEnabled(bool enabled);
    void Close();
    bool IsAnimation() const { return _uiQuestInformation.IsAnimation(); }

private:
    LegacyUIMoneyWindow _uiMoneyWindow;
    LegacyUIQuestInformation _uiQuestInformation;
};

} // namespace game
