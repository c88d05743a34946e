#pragma once

#include "core/state/IScene.h"
#include "field/net/MenuEventReceiver.h"
#include "menus/MenuDialog.h"

#include <cstdint>
#include <memory>
#include <optional>
#include <string>

namespace game {

class LegacyUIConnectingIcon;
struct FieldContext;
struct InventoryUpdateEvent;
struct UniqueItemData;

// Asks the player to confirm leaving a dungeon. That consumes an item, or ends the run through a dungeon that is open
// for a limited time. The field then performs the warp.
class DungeonExitMenuMain final : public IScene, public MenuEventReceiver {
public:
    void Start(const FieldContext& fieldContext, bool isQuestEvent, const std::string& mapPlaceName);
    std::int32_t GetResult() const { return _result; } // consumed item ID; 1 if a run ended; 0 if the player stays
    void OnRecvInventoryUpdateEventForItemUse(const InventoryUpdateEvent& event);
    // Returns the prompt to end the run. It warns of a pending reward that would be lost because the inventory is full.
    static std::string GetQuestion(const FieldContext& fieldContext, const std::string& name);

    void Destroy() override;
    void Update() override;
    bool IsFinished() override { return _state == StateId::Null; }

private:
    enum class StateId { Null, Confirm, WaitItemUseInventory };

    void OnRecvEvent(const EventPacketBase& event) override;
    void AskForRun(const FieldContext& fieldContext, const std::string& mapPlaceName);
    void AskForItem(const FieldContext& fieldContext, std::shared_ptr<UniqueItemData> item);

    StateId _state = StateId::Null;
    LegacyUIConnectingIcon* _connectingIcon = nullptr;
    std::int32_t _result = 0;
    std::shared_ptr<UniqueItemData> _selectItem; // the item to consume; null in a time-limited dungeon
    std::optional<MenuDialog> _dialog;
};

} // namespace game
