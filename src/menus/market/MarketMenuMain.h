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

// The market, on which players sell to each other. What they do there is a MarketState each: the stall, selling to the
// market itself, and buying. The menu leads to them, knows the prices, and gives them the server's answers.
class MarketMenuMain final : public SidePanelMenu, public MenuEventReceiver {
public:
    MarketMenuMain();
    ~MarketMenuMain() override;

    // The market that this person runs. The countryMessageId is its name among the market's texts; -1 for none.
    void Start(std::int32_t npcId, std::int32_t countryMessageId, const FieldContext& fieldContext);
    void Start(std::int32_t npcId, std::int32_t countryMessageId, const FieldContext& fieldContext,
               InputControlType control);

private:
    // Tags of the buttons; the tags of categories follow.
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

    // The server
    void OnRecvEvent(const EventPacketBase& event) override;
    void OnRecvBazarAccessEvent(const BazarAccessEvent& event);
    void OnRecvBazarTradeInPriceEvent(const BazarTradeInPriceEvent& event);

    // Keys and pads. Lists replace the side panel's buttons.
    void InitInputControlTarget();
    UISimpleButtonListMenu* GetList() const; // the one that is shown, or null
    void ShowList();
    void UpdateInputButtonHint() override;

    std::int32_t _npcId = 0, _countryMessageId = -1;
    bool _isTouch = true;
    bool _isInCategory = false; // a category of things to buy is open
    std::unique_ptr<UIMarketMenu> _menuUI;
    std::unique_ptr<MarketStateExhibit> _marketStateExhibit;
    std::unique_ptr<MarketStateTradeIn> _marketStateTradeIn;
    std::unique_ptr<MarketStateBuy> _marketStateBuy;
    MarketState* _state = nullptr; // the open page; null while the player chooses one

    UISimpleButtonListMenu *_uiRootMenuList = nullptr, *_uiCategoryList = nullptr; // null with a touch screen
};

} // namespace game
