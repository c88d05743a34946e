#pragma once

#include "core/state/IScene.h"
#include "field/net/MenuEventReceiver.h"
#include "menus/MenuDialog.h"

#include <cstdint>
#include <optional>
#include <string>

namespace game {

struct PartyJoinEvent;

// Asks the player whether to accept an invitation to a party, and shows the result.
class PartyJoinMenuMain final : public IScene, public MenuEventReceiver {
public:
    ~PartyJoinMenuMain() override { Destroy(); }

    // `name`: the name of the inviting player.
    void Start(const std::string& name, std::int32_t partyId, const FieldContext& fieldContext);
    void OnRecvPartyJoinEvent(const PartyJoinEvent& event);

    void Destroy() override;
    void Update() override { _dialog->Update(); }
    bool IsFinished() override { return !_isWaiting && (!_dialog || !_dialog->IsOpen()); }

private:
    void OnRecvEvent(const EventPacketBase& event) override;
    void SendPartyJoin(bool isAccepted);

    const FieldContext* _fieldContext = nullptr;
    std::string _targetName;
    std::int32_t _targetPartyId = 0;
    bool _isWaiting = false; // for a server response
    std::optional<MenuDialog> _dialog;
};

} // namespace game
