#pragma once

#include "core/state/IScene.h"
#include "field/info/RideHarvestInfo.h"
#include "field/net/MenuEventReceiver.h"
#include "menus/MenuDialog.h"

#include <cstdint>
#include <optional>

namespace game {

enum class CharacterRideOperationResult;
struct CharacterRideEvent;
struct InventoryUpdateEvent;

// Collects and shows the harvest of a mount: items that it has found. Some harvests cost an item. If the player lacks
// that item or a free bag slot, the harvest can be collected later, until it expires.
class RideHarvestMain final : public IScene, public MenuEventReceiver {
public:
    ~RideHarvestMain() override { Destroy(); }

    void Start(RideHarvestInfo& harvest, const FieldContext& fieldContext);
    void Destroy() override;
    void Update() override;
    bool IsFinished() override { return _state == StateId::None; }

private:
    static constexpr float WaitTimeForEffectFinish = 0.8f; // seconds

    enum class StateId { None, Load, Init, Update };

    void OnRecvEvent(const EventPacketBase& event) override;
    void OnRecvCharacterRideEvent(const CharacterRideEvent& event);
    void OnRecvInventoryUpdateEvent(const InventoryUpdateEvent& event);
    void ShowHarvest();
    void Refuse(std::int32_t text); // 0 shows no message
    void ShowMessage(std::int32_t text, std::string_view word = {});
    static std::int32_t GetAlert(CharacterRideOperationResult result); // returns a message ID; 0 for none

    StateId _state = StateId::None;
    RideHarvestInfo* _harvest = nullptr; // null once the harvest was collected or refused
    RideHarvestInfo _taken;
    const FieldContext* _fieldContext = nullptr;
    std::optional<MenuDialog> _dialog;
    std::int32_t _alert = 0; // ID of the message that explains why the harvest can't be shown; 0 if it can
    float _remainedWaitTime = WaitTimeForEffectFinish;
    bool _isWaiting = false; // for a server response
};

} // namespace game
