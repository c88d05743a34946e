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

// Shows how far a guild is, and takes gold for its next level; in older versions of the network also items for points.
// It is a page of another menu, which starts it as often as it likes, and passes on keys and the server's events:
//
//     _bondContributionMenu->Start(bondId);
//     _bondContributionMenu->LocateObjects(bottom);
//     ... // each frame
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
    void Update(); // once a frame, also while the page slides out
    void UpdateButtons();
    bool IsFinished() const { return !_isRunning; } // the page has closed
    void CloseMenu();                               // call it when the player goes back
    bool IsAnimation() const;
    void LocateObjects(float bottom); // bottom: how far the page stays above the lower edge
    void SetWidgetsEnabled(bool enabled);
    void OnRecvEvent(const EventPacketBase& event) override;

    // Keys and pads
    void ShowHints();
    void OnInputNavigationMove(const LegacyUIMenuInputNavigationMoveEvent& event);
    void OnInputNavigationSubmit();
    void OnInputNavigationContext1() { StartItemContribution(); }
    void OnInputNavigationContext2() { StartZellContribution(); }

private:
    const std::string& GetText(std::int32_t number) const; // from the messages of the menu that founds guilds
    const std::string& GetMenuText(std::int32_t number) const;
    void RequestInfo();
    void OnRecvBondContributionInfoEvent(const BondContributionInfoEvent& event);

    // Gold
    void StartZellContribution();
    void AskZell(std::int32_t zell);
    void ConfirmZell(std::int32_t zell);
    void OnRecvBondContributionEvent(const BondContributionEvent& event);
    void PayZell(std::int32_t zell) const;

    // Items
    void OnPointerUpItem(const UIItemListData& row);
    void StartItemContribution();
    void SendItems();
    void OnRecvBondDonationPointEvent(const BondDonationPointEvent& event);

    const FieldContext& _fieldContext;
    MenuOverlay& _overlay;
    bool _isRunning = false, _isOpen = false; // the widgets open with the first answer
    std::int32_t _bondId = 0;
    BondData _currentBondData; // as the server has last told it
    LegacyUIMoneyWindow _uiMoneyWindow;
    LegacyUIBondStatusWindow _uiBondStatusWindow;
    // Only where the network's version has points for guilds.
    std::optional<LegacyUIBondContributionItemList> _uiItemList;
};

} // namespace game
