#pragma once

#include "ui/panel/popup/UIFieldTrade.h"

#include <string_view>

namespace game {

// Shows the offers of both players, with the player's own at the left. It doesn't lock the menu, as the player still
// selects items. The back key pushes its cancel button.
class UIFieldTradeOPCWindow final : public UIFieldTrade {
public:
    UIFieldTradeOPCWindow(UICanvas& canvas, const FieldMessageResource& fieldMessage, const MasterDatas& masters);

    // Call these after the window is instantiated.
    void setOPCName(std::string_view name);
    void setReceiveItem(bool isMine, const TradeData& offer);
    void setCancelOnlyMode();
    void setDoneOrCancelMode(std::string_view doneText);
    BUTTON_RESULT getResult() const; // button pushed in this frame

    void CalledChangedScreenSize() override;

protected:
    void createObjects() override;
    void afterInstantiateOrResume(bool instantiate) override;
    void afterCalledSetSuspendOrSetDestroy(bool suspend) override;

private:
    void setDone(bool isShown);

    PressListener _back{PressListener::Kind::Back};
};

} // namespace game
