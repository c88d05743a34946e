#pragma once

#include "core/state/IScene.h"
#include "data/rules/card/ZephCardData.h"
#include "field/net/MenuEventReceiver.h"
#include "menus/MenuDialog.h"

#include <cstdint>
#include <optional>

namespace game {

// Asks the player whether to accept an invitation to a card duel, and waits until the server starts the duel.
class ZephCardBattleAcceptInviteMenuMain final : public IScene, public MenuEventReceiver {
public:
    ~ZephCardBattleAcceptInviteMenuMain() override { Destroy(); }

    void Start(std::int32_t characterID, ZephCardBattleRule gameRule, const FieldContext& fieldContext);
    const ZephCardBattleInviteData& GetAcceptInviteResult() const { return _inviteData; }
    void OnRecvZephCardBattleAcceptInviteEvent(const ZephCardBattleEvent& event);

    void Destroy() override;
    void Update() override { _dialog->Update(); }
    bool IsFinished() override { return _state != StateId::WaitRecvPacket && (!_dialog || !_dialog->IsOpen()); }

private:
    enum class StateId { UpdateAcceptInvite, WaitRecvPacket, Release }; // Release: finished

    void OnRecvEvent(const EventPacketBase& event) override {
        Receive<&ZephCardBattleAcceptInviteMenuMain::OnRecvZephCardBattleAcceptInviteEvent>(event);
    }
    void Answer(bool isAccept);
    void Release();
    void ShowMessage(std::int32_t title); // title: message ID; the text has the next ID

    StateId _state = StateId::UpdateAcceptInvite;
    const FieldContext* _fieldContext = nullptr;
    ZephCardBattleInviteData _inviteData;
    std::optional<MenuDialog> _dialog;
};

} // namespace game
