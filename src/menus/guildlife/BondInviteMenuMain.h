/*
 * Declares the invitation scene, which lives from Start until its dialog's callback or Destroy
 * sets the state back to Null.
 */
#pragma once

#include "core/state/IScene.h"
#include "field/net/MenuEventReceiver.h"
#include "menus/MenuDialog.h"

#include <cstdint>
#include <optional>
#include <string>

namespace game {

struct BondInviteResponseEvent;

// Invites another player to the player's active guild, and shows the result.
class BondInviteMenuMain final : public IScene, public MenuEventReceiver {
public:
    ~BondInviteMenuMain() override { Destroy(); }

    void Start(const FieldContext& fieldContext, std::int32_t characterId, std::string name);

    void Destroy() override;
    // Needs a preceding Start, because _dialog is empty before it and after Destroy.
    void Update() override { _dialog->Update(); }
    // Also true before Start, since Null is the initial state.
    bool IsFinished() override { return _state == StateId::Null; }

private:
    enum class StateId { Null, WaitResponse, Alert };

    void OnRecvEvent(const EventPacketBase& event) override;
    void OnRecvBondInviteResponseEvent(const BondInviteResponseEvent& event);

    StateId _state = StateId::Null;
    // Not owned; it must outlive the wait for the response, because Destroy may still use it.
    const FieldContext* _fieldContext = nullptr;
    std::string _targetName;
    std::optional<MenuDialog> _dialog;
};

} // namespace game
