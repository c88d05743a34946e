#pragma once

#include "field/net/MenuEventReceiver.h"
#include "menus/GiftList.h"
#include "menus/MenuOverlay.h"
#include "menus/SidePanelMenu.h"

#include <cstdint>
#include <memory>
#include <optional>
#include <string>

namespace game {

class FieldTutorialContext;
enum class InputControlType;
struct InventoryUpdateEvent;

// Gives items to the partner, optionally gift-wrapped if the player has wrapping paper. This raises the partner's
// affection, and the partner comments on it after the menu has closed. During the tutorial about presents, the menu
// lists only the required items, and highlights each next step.
class PartnerPresentMenuMain final : public SidePanelMenu, public MenuEventReceiver {
public:
    PartnerPresentMenuMain();
    ~PartnerPresentMenuMain() override;

    void Start(const FieldContext& fieldContext);
    void Start(const FieldContext& fieldContext, InputControlType control);

private:
    // SidePanelMenu
    void CreateWidgets() override;
    void DestroyWidgets() override;
    void LocateObjects() override;
    void UpdateMenu() override;
    bool StaysOpen() override; // with keyboard and gamepad: true if going back only returns to the presents
    void SetWidgetsEnabled(bool enabled) override;
    void StartCloseAnimation() override;
    bool IsAnimation() const override;
    void OnRecvEvent(const EventPacketBase& event) override;

    const std::string& GetText(std::int32_t number) const;
    void ShowPresents();
    void ShowWrappers();
    void UpdateButtons();

    void SelectPresent();
    void AskForWrapping();
    void AskToPresent();
    void ShowTradeConfirm();
    void DropSelection(); // clears the selected items, and lists the presents again
    void Present();
    void SendPresents(); // sends as many presents as the server accepts in one request
    void OnRecvPresentInventory(const InventoryUpdateEvent& event);
    void Finish();

    // Tutorial
    void PointToNext();
    void PointToYes(UIPopupWindow& question);

    // Keyboard and gamepad
    void InitInputControlTarget();
    void UpdateInputButtonHint() override;

    bool _isTouch = true;
    bool _isWrapping = false; // the player is choosing the wrapping paper
    bool _isGiven = false;    // the server has accepted at least one present
    std::optional<MenuOverlay> _overlay;
    std::optional<GiftList> _presents;
    std::optional<ItemPickList> _wrappers; // created on first use
    UniqueItemDatas _useItems;             // items left to send; the wrapping paper comes last
    UniqueItemDatas _sentItems;            // sent items that await a server response
    std::int64_t _wrapperId = 0;           // chosen wrapping paper; 0 for none
    FieldTutorialContext* _tutorialContext = nullptr;
};

} // namespace game
