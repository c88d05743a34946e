#pragma once

#include "menus/MenuOverlay.h"
#include "menus/quest/LegacyUIQuestInformation.h"
#include "ui/widgets/window/LegacyUIMoneyWindow.h"

#include <cstdint>
#include <string>
#include <string_view>

namespace game {

// What the pages of the quest menu share: the panel that explains the selected row, and whatever is shown over a page,
// which waits meanwhile. Each page has its own list at the left.
class UIQuestMenu : public MenuOverlay {
public:
    UIQuestMenu(const FieldContext& fieldContext, bool isTouch);
    ~UIQuestMenu();

    const std::string& GetText(std::int32_t number) const;
    std::string GetText(std::int32_t number, std::string_view word0, std::string_view word1 = {}) const;

    // The selected row
    LegacyUIQuestInformation& GetInformation() { return _uiQuestInformation; }
    void ShowQuestInformation(); // call it once the panel is filled
    void CloseQuestInformation();
    void SetMoneyStatus(); // updates the amounts of the player's money

    using MenuOverlay::ShowTradeWindow;
    void ShowTradeWindow(const TradeData& gained, MenuDialog::Answer yes);
    void AddReward(TradeData& gained, TradeData reward) const; // adds the reward to what a window is going to show

    void UpdateInformation() { _uiQuestInformation.Update(); }
    static void LocateInformation(LegacyUIQuestInformation& information); // also for such panels of other menus
    float LocateObjects();                                                // returns how much room the hints take
    void SetWidgetsEnabled(bool enabled);
    void Close();
    bool IsAnimation() const { return _uiQuestInformation.IsAnimation(); }

private:
    LegacyUIMoneyWindow _uiMoneyWindow;
    LegacyUIQuestInformation _uiQuestInformation;
};

} // namespace game
