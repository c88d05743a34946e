#pragma once

#include "core/state/IScene.h"
#include "field/net/MenuEventReceiver.h"
#include "menus/MenuDialog.h"

#include <cstdint>
#include <optional>

namespace game {

struct CharacterRideEvent;

// Mounts the active mount, or dismounts, without opening a menu. It only shows a message if that isn't possible.
class RideStartMain final : public IScene, public MenuEventReceiver {
public:
    ~RideStartMain() override { Destroy(); }

    void Start(const FieldContext& fieldContext);
    void Destroy() override;
    void Update() override;
    bool IsFinished() override { return _isFinished; }

private:
    void OnRecvEvent(const EventPacketBase& event) override;
    void OnRecvCharacterRideEvent(const CharacterRideEvent& event);
    void ShowMessage(std::int32_t text);

    const FieldContext* _fieldContext = nullptr;
    std::optional<MenuDialog> _dialog;
    bool _isWaiting = false; // for a server response
    bool _isFinished = false;
};

} // namespace game
