#pragma once

#include "ui/panel/popup/UIFieldTrade.h"

#include <string_view>

namespace game {

// What two players offer each other, the own things on the left. It locks nothing, as the player still chooses them,
// but the key that leads back stands for its cancel button.
class UIFieldTradeOPCWindow final : public UIFieldTrade {
public:
    UIFieldTradeOPCWindow(UICanvas& canvas, const FieldMessageResource& fieldMessage, const MasterDatas& masters);

    // ---- once it is instantiated
    void setOPCName(std::string_view name);
    void setReceiveItem(bool isMine, const TradeData& offer);
    void setCancelOnlyMode();
    void setDoneOrCancelMode(std::string_view doneText);
    BUTTON_RESULT getResult() const; // of this frame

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
