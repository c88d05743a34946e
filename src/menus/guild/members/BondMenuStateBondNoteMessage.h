#pragma once

#include "menus/MenuTalkBoard.h"
#include "menus/guild/BondMenuState.h"

#include <vector>

namespace game {

// The guild's message board: the latest messages, and those that arrive while it is open.
class BondMenuStateBondNoteMessage final : public BondMenuState {
public:
    BondMenuStateBondNoteMessage(BondMenuMain& menu, UIBondMenu& menuUI);

    void Start(MenuType type) override;
    void Close() override;
    void Update() override;
    void Leave(std::function<void()> leave) override;
    bool IsAnimation() const override { return _board.IsAnimation(); }
    void LocateObjects(float bottom) override { _board.LocateObjects(bottom); }
    void SetWidgetsEnabled(bool enabled) override { _board.SetEnableControl(enabled); }
    void OnRecvEvent(const EventPacketBase& event) override;

    void ShowHints() override;
    void OnInputNavigationMove(const LegacyUIMenuInputNavigationMoveEvent& event) override {
        _board.InputNavigationMove(event);
    }
    void OnInputNavigationContext1() override;

private:
    void OnRecvBondNoteMessageListEvent(const BondNoteMessageListEvent& event);
    void AddMessage(const BondTalkParam& param);

    MenuTalkBoard _board;
    bool _isViewing = false;
    bool _hasNews = false;                                // whether messages have arrived since the board was opened
    std::vector<UIMessageBoardItemData> _talkHistoryList; // the latest at the end
};

} // namespace game
