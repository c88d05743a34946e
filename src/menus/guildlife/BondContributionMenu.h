#pragma once

#include "data/player/bond/BondData.h"
#include "field/net/MenuEventReceiver.h"
#include "menus/MenuOverlay.h"
#include "menus/guildlife/LegacyUIBondContributionItemList.h"
#include "menus/guildlife/LegacyUIBondStatusWindow.h"
#include "ui/widgets/input/LegacyUIMenuInputNavigation.h"
#include "ui/widgets/window/LegacyUIMoneyWindow.h"

#include <cstdint>
#include <optional>
#include <string>

namespace game {

struct BondContributionEvent;
struct BondContributionInfoEvent;
struct BondDonationPointEvent;

// Shows a guild's progress, and accepts gold for its next level. If the protocol version supports guild points, it also
// exchanges items for them. It is a page of another menu, which can start it repeatedly, and forwards keys and server
// events:
//
//     _bondContributionMenu->Start(bondId);
//     _bondContributionMenu->LocateObjects(bottom);
//     ... // once per frame
//     const bool isFree = _overlay.Update();
//     _bondContributionMenu->Update();
//     if (isFree && !_bondContributionMenu->IsAnimation())
//         _bondContributionMenu->UpdateButtons();
//     if (_bondContributionMenu->IsFinished())
class BondContributionMenu final : public MenuEventReceiver {
public:
    explicit BondContributionMenu(MenuOverlay& overlay);
    ~BondContributionMenu();
    BondContributionMenu(const BondContributionMenu&) = delete;

    void Start(std::int32_t bondId);
    void Update(); // once per frame, also during the closing animation
    void UpdateButtons();
    bool IsFinished() const { return !_isRunning; } // true once the page has closed
    void CloseMenu();                               // call it when the player goes back
    bool IsAnimation() const;
    void LocateObjects(float bottom); // bottom: margin below the page
    void SetWidgetsEnabled(bool enabled);
    void OnRecvEvent(const EventPacketBase& event) override;

    // Keyboard and gamepad
    void ShowHints();
    void OnInputNavigationMove(const LegacyUIMenuInputNavigationMoveEvent& event);
    void OnInputNavigationSubmit();
    void OnInputNavigationContext1() { StartItemContribution(); }
    void OnInputNavigationContext2() { StartZellContribution(); }

private:
    const std::string& GetText(std::int32_t number) const; // from the messages of the menu for founding guilds
    const std::string& GetMenuText(std::int32_t number) const;
    void RequestInfo();
    void OnRecvBondContributionInfoEvent(const BondContributionInfoEvent& event);

    // Contributing gold
    void StartZellContribution();
    void AskZell(std::int32_t zell);
    void ConfirmZell(std::int32_t zell);
    void OnRecvBondContributionEvent(const BondContributionEvent& event);
    void PayZell(std::int32_t zell) const;

    // Contributing items
    void OnPointerUpItem(const UIItemListData& row);
    void StartItemContribution();
    void SendItems();
    void OnRecvBondDonationPointEvent(const BondDonationPointEvent& event);

    const FieldContext& _fieldContext;
    MenuOverlay& _overlay;
    bool _isRunning = false, _isOpen = false; // _isOpen: whether the first response has opened the widgets
    std::int32_t _bondId = 0;
    BondData _currentBondData; // as last received from the server
    LegacyUIMoneyWindow _uiMoneyWindow;
    LegacyUIBondStatusWindow _uiBondStatusWindow;
    // Only set if the protocol version supports guild points.
    std::optional<LegacyUIBondContributionItemList> _uiItemList;
};

} // namespace game
