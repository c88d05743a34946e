/*
 * Declares the scene that asks about a guild invitation and reports the server's reply.
 */
#pragma once

#include "core/state/IScene.h"
#include "field/net/MenuEventReceiver.h"
#include "menus/MenuDialog.h"

#include <cstdint>
#include <optional>
#include <string>

namespace game {

struct BondConfirmEvent;

// Asks an invited player whether to join the guild.
class BondAcceptInviteMenuMain final : public IScene, public MenuEventReceiver {
public:
    // The class is final, so this runs its own Destroy, which may already have been called.
    ~BondAcceptInviteMenuMain() override { Destroy(); }

    void Start(const FieldContext& fieldContext, std::int32_t bondId, std::string name);

    void Destroy() override;
    // Needs the dialog, so it may be called only between Start and Destroy.
    void Update() override { _dialog->Update(); }
    bool IsFinished() override { return _state == StateId::Finished; }

private:
    enum class StateId { Question, WaitingConfirm, Alert, Finished };

    void SendConfirm(bool join);
    void OnRecvEvent(const EventPacketBase& event) override;
    void OnRecvBondConfirmEvent(const BondConfirmEvent& event);

    StateId _state = StateId::Finished;
    const FieldContext* _fieldContext = nullptr;
    std::int32_t _bondId = 0;
    std::string _bondName;
    // Empty until Start, because the dialog needs the field context.
    std::optional<MenuDialog> _dialog;
};

} // namespace game
