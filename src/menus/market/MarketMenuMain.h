#pragma once

#include "field/net/MenuEventReceiver.h"
#include "menus/SidePanelMenu.h"

#include <cstdint>
#include <memory>
#include <optional>
#include <vector>

namespace game {

class MarketState;
class MarketStateBuy;
class MarketStateExhibit;
class MarketStateTradeIn;
class UIMarketMenu;
class UISimpleButtonListMenu;
enum class InputControlType;
struct BazarAccessEvent;
struct BazarTradeInPriceEvent;

// The market, where players trade with each other. Its pages are derived from MarketState: the player's stall, selling
// to the market itself, and buying. The menu opens them, stores the prices, and forwards server responses.
class MarketMenuMain final : public SidePanelMenu, public MenuEventReceiver {
public:
    MarketMenuMain();
    ~MarketMenuMain() override;

    // Opens the market run by this NPC. countryMessageId: the market's name, as a market message ID; -1 for none.
    void Start(std::int32_t npcId, std::int32_t countryMessageId, const FieldContext& fieldContext);
    void Start(std::int32_t npcId, std::int32_t countryMessageId, const FieldContext& fieldContext,
               InputControlType control);

private:
    // Button tags, followed by those of the categories.
    enum class MenuType : std::int32_t { Exhibit = 1, TradeIn = 2, Buy = 3 };

    // SidePanelMenu
    void CreateWidgets() override;
    void DestroyWidgets() override;
    void LocateObjects() override;
    void UpdateMenu() override;
    void OnPushedButton(std::int32_t tag) override;
    void OnPoppedLevel() override;
    bool GoBackByStep() override;
    void SetWidgetsEnabled(bool enabled) override;
    void StartCloseAnimation() override;
    bool IsAnimation() const override;
    void UpdateClosing() override;

    static std::vector<SideMenuButtonData> MakeButtons(const FieldContext& context);
    static std::vector<SideMenuButtonData> MakeCategoryButtons(const FieldContext& context);
    void SelectMenu(MenuType type);
    void TransitionMainMenu();

    // Server events
    void OnRecvEvent(const EventPacketBase& event) override;
    void OnRecvBazarAccessEvent(const BazarAccessEvent& event);
    void OnRecvBazarTradeInPriceEvent(const BazarTradeInPriceEvent& event);

    // Keyboard and gamepad. Lists replace the side panel's buttons.
    void InitInputControlTarget();
    UISimpleButtonListMenu* GetList() const; // returns the visible list; null if none
    void ShowList();
    void UpdateInputButtonHint() override;

    std::int32_t _npcId = 0, _countryMessageId = -1;
    bool _isTouch = true;
    bool _isInCategory = false; // a category of the buy page is open
    std::unique_ptr<UIMarketMenu> _menuUI;
    std::unique_ptr<MarketStateExhibit> _marketStateExhibit;
    std::unique_ptr<MarketStateTradeIn> _marketStateTradeIn;
    std::unique_ptr<MarketStateBuy> _marketStateBuy;
    MarketState* _state = nullptr; // the open page; null while none is selected

    UISimpleButtonListMenu *_uiRootMenuList = nullptr, *_uiCategoryList = nullptr; // null with a touch screen
};

} // namespace game
