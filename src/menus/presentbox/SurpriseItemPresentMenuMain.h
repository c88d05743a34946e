#pragma once

#include "core/state/IScene.h"
#include "field/net/MenuEventReceiver.h"
#include "menus/MenuDialog.h"

#include <optional>

namespace game {

class SurpriseItemPresentList;
struct InventoryUpdateEvent;
struct SurpriseItemPresentInfoEvent;

// Announces and receives the first present in the list, which another player has sent. The field opens this menu again
// for each further present.
class SurpriseItemPresentMenuMain final : public IScene, public MenuEventReceiver {
public:
    ~SurpriseItemPresentMenuMain() override;

    void Start(SurpriseItemPresentList& presents, const FieldContext& fieldContext);
    void Destroy() override;
    void Update() override;
    bool IsFinished() override { return !_dialog; }

private:
    std::string CreateText(const SurpriseItemPresentInfoEvent& present) const;
    void ShowContents(const SurpriseItemPresentInfoEvent& present);
    void Take();
    void OnRecvEvent(const EventPacketBase& event) override;
    void OnRecvInventoryUpdateEventForSurpriseItemPresent(const InventoryUpdateEvent& event);

    const FieldContext* _fieldContext = nullptr;
    SurpriseItemPresentList* _surpriseItemPresentList = nullptr;
    std::optional<MenuDialog> _dialog; // exists while the menu is open
    bool _isWaiting = false;           // for a server response
    bool _isOver = false;              // the player has closed all dialogs
};

} // namespace game
