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

// Gives things to the partner, wrapped if there is paper for it. The partner likes the player better for that, and says
// so once the menu has closed. In the lesson about it, the menu lists what is to be given, and leads through the rest.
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
    bool StaysOpen() override; // without a touch screen, the way back from the paper leads to the presents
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
    void DropSelection(); // the player thinks better of it
    void Present();
    void SendPresents(); // as many as the server takes at once
    void OnRecvPresentInventory(const InventoryUpdateEvent& event);
    void Finish();

    // The lesson
    void PointToNext();
    void PointToYes(UIPopupWindow& question);

    // Keys and pads
    void InitInputControlTarget();
    void UpdateInputButtonHint() override;

    bool _isTouch = true;
    bool _isWrapping = false; // the player chooses the paper
    bool _isGiven = false;    // at least some of it
    std::optional<MenuOverlay> _overlay;
    std::optional<GiftList> _presents;
    std::optional<ItemPickList> _wrappers; // made at its first use
    UniqueItemDatas _useItems;             // what is still to be sent, the paper last
    UniqueItemDatas _sentItems;            // of which the server hasn't told yet
    std::int64_t _wrapperId = 0;           // 0 for none
    FieldTutorialContext* _tutorialContext = nullptr;
};

} // namespace game
