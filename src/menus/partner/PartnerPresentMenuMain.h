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

// Gives things to the partner, wrapped if the player has paper for it. The partner likes the player better for that,
// and says so once the menu has closed. During the lesson about presents, the menu lists only what is to be given, and
// points to each next step.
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
    bool StaysOpen() override; // true with keys and pads, while the way back leads from the paper to the presents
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
    void AskTrade();
    void DropSelection(); // when the player cancels
    void Present();
    void SendPresents(); // sends as many as the server takes at once
    void OnRecvPresentInventory(const InventoryUpdateEvent& event);
    void Finish();

    // Tutorial
    void PointToNext();
    void PointToYes(UIPopupWindow& question);

    // Keyboard and gamepad
    void InitInputControlTarget();
    void UpdateInputButtonHint() override;

    bool _isTouch = true;
    bool _isWrapping = false; // the player chooses the paper
    bool _isGiven = false;    // the server has taken at least one of them
    std::optional<MenuOverlay> _overlay;
    std::optional<GiftList> _presents;
    std::optional<ItemPickList> _wrappers; // created on first use
    UniqueItemDatas _useItems;             // items that are still to be sent; the paper is the last
    UniqueItemDatas _sentItems;            // sent items about which the server hasn't answered yet
    std::int64_t _wrapperId = 0;           // the chosen paper; 0 for none
    FieldTutorialContext* _tutorialContext = nullptr;
};

} // namespace game
