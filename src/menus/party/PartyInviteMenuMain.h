#pragma once

#include "core/state/IScene.h"
#include "field/net/MenuEventReceiver.h"
#include "menus/MenuDialog.h"

#include <cstdint>
#include <optional>

namespace game {

struct PartyInviteEvent;

// Invites another player to the party, and shows the server's response.
class PartyInviteMenuMain final : public IScene, public MenuEventReceiver {
public:
    ~PartyInviteMenuMain() override { Destroy(); }

    void Start(std::int32_t characterId, const FieldContext& fieldContext);
    void OnRecvPartyInviteEvent(const PartyInviteEvent& event);

    void Destroy() override;
    void Update() override { _dialog->Update(); }
    bool IsFinished() override { return !_isWaiting && (!_dialog || !_dialog->IsOpen()); }

private:
    void OnRecvEvent(const EventPacketBase& event) override;

    const FieldContext* _fieldContext = nullptr;
    bool _isWaiting = false; // for a server response
    std::optional<MenuDialog> _dialog;
};

} // namespace game
