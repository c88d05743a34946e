#pragma once

#include "data/rules/card/ZephCardData.h"
#include "field/net/MenuEventReceiver.h"
#include "menus/MenuDialog.h"
#include "menus/SidePanelMenu.h"

#include <cstdint>
#include <memory>
#include <optional>
#include <string>

namespace game {

class LegacyUIZephCardBattleRuleItemList;

// Invites another player to a card duel: the player selects the rule, and waits for a response.
class ZephCardBattleInviteMenuMain final : public SidePanelMenu, public MenuEventReceiver {
public:
    ZephCardBattleInviteMenuMain();
    ~ZephCardBattleInviteMenuMain() override;

    void Start(std::int32_t charaId, const std::string& name, const FieldContext& fieldContext);
    const ZephCardBattleInviteData& GetInviteResult() const { return _inviteData; }
    void OnRecvZephCardBattleInviteEvent(const ZephCardBattleEvent& event);

private:
    // SidePanelMenu
    void CreateWidgets() override;
    void DestroyWidgets() override;
    void LocateObjects() override;
    void UpdateMenu() override;
    void SetWidgetsEnabled(bool enabled) override;
    void StartCloseAnimation() override;
    bool IsAnimation() const override;

    void OnRecvEvent(const EventPacketBase& event) override {
        Receive<&ZephCardBattleInviteMenuMain::OnRecvZephCardBattleInviteEvent>(event);
    }
    void OnRecvSendResult(ZephCardBattleResult result);
    void OnRecvAnswer(const ZephCardBattleEvent& event);
    void OnPointerUpCallBack(ZephCardBattleRule selectedRule);
    void SendInvite();
    void CancelInvite();
    void ShowMessageAndClose(std::int32_t title); // title: message ID; the text has the next ID

    const std::string& GetText(std::int32_t number) const;

    ZephCardBattleInviteData _inviteData;
    bool _isInvited = false; // waiting for the other player's response
    std::optional<MenuDialog> _dialog;
    std::unique_ptr<LegacyUIZephCardBattleRuleItemList> _ruleListWindow;
};

} // namespace game
