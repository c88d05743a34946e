#pragma once

#include "core/util/DateTime.h"
#include "field/net/MenuEventReceiver.h"
#include "menus/MenuOverlay.h"
#include "menus/SidePanelMenu.h"
#include "menus/boxgacha/LegacyUIBoxGachaRewardItem.h"
#include "menus/numbersshop/LegacyUINumbersTicketItem.h"
#include "ui/menuwidgets/itemlist/LegacyUIListWindow.h"

#include <memory>
#include <optional>
#include <string>
#include <vector>

namespace game {

class LegacyUICasinoMedalHeader;
class LegacyUINumbersShopInformation;
class UISimpleButtonListMenu;
enum class CasinoNumbersResult;
enum class InputControlType;
struct CasinoNumbersEvent;
struct CasinoNumbersParameter;
struct CasinoNumbersRewardData;
struct InventoryUpdateEvent;

// The numbers lottery: the player buys tickets with four-digit numbers for medals. After the draw, each ticket whose
// last digits match the winning number can be exchanged for a prize. The server draws, sells and pays out; the menu
// refuses requests that the server would refuse.
class NumbersShopMenuMain final : public SidePanelMenu, public MenuEventReceiver {
public:
    enum class Mode { Buy, Exchange };

    NumbersShopMenuMain();
    ~NumbersShopMenuMain() override;

    void Start(Mode mode, std::int32_t numbersId, const FieldContext& fieldContext);
    void Start(Mode mode, std::int32_t numbersId, const FieldContext& fieldContext, InputControlType control);

private:
    enum class MenuType : std::int32_t { // also the tags of the buttons
        None,
        NumbersShop,
        NumbersExchange,
        RewardList,
        NumbersList,
        BonusList,
        Root, // page selection, for keyboard and gamepad
    };
    using TicketList = LegacyUIListWindow<UINumbersTicketItemData, LegacyUINumbersTicketItem>;
    using RewardList = LegacyUIListWindow<UIBoxGachaRewardItemData, LegacyUIBoxGachaRewardItem>;

    // SidePanelMenu
    void CreateWidgets() override;
    void DestroyWidgets() override;
    void LocateObjects() override;
    void UpdateMenu() override;
    void OnPushedButton(std::int32_t tag) override { SelectMenu(static_cast<MenuType>(tag)); }
    void OnPoppedLevel() override { SelectMenu(MenuType::Root); }
    void SetWidgetsEnabled(bool enabled) override;
    void StartCloseAnimation() override;
    bool IsAnimation() const override;
    void OnRecvEvent(const EventPacketBase& event) override;

    const std::string& GetText(std::int32_t number) const;
    std::vector<SideMenuButtonData> MakeButtons(const FieldContext& context) const;
    void SelectMenu(MenuType menu);
    TicketList* GetTicketList() const; // returns the list of the open page; null if the page has none
    std::unique_ptr<TicketList> CreateTicketList(std::int32_t title, const NumbersTicketColumns& columns,
                                                 engine::Ref<CustomText>& explanation) const;
    engine::Ref<CustomText> CreateExplanation(engine::RectTransform& window) const;

    // List contents
    void FillRewardList();
    void AddRewards(std::vector<UIBoxGachaRewardItemData>& rows, const CasinoNumbersRewardData& reward) const;
    void FillBonusList(std::int32_t soldCount);
    void FillTicketList();
    void FillExchangeList();
    std::string GetHeaderText(NumbersMatchDigitType type) const;

    // Purchases
    bool IsSaleOver() const;
    void OnPushedExchangeButton();
    void PromptNumber();
    void BuyNumber(std::int32_t number);

    // Prizes
    void OnNumbersTicketExchangeButtonPushed(const UINumbersTicketItemData& row);
    TradeData GetPrize(NumbersMatchDigitType type) const;

    // Server communication
    void OnRecvCasinoNumbersEvent(const CasinoNumbersEvent& event);
    void OnRecvInventoryUpdateEvent(const InventoryUpdateEvent& event);
    void OnRecvList(const CasinoNumbersEvent& event);
    void OnRecvBuyNumber(const CasinoNumbersEvent& event);
    void OnRecvGetReward(const CasinoNumbersEvent& event);
    void TellExchangeResult(CasinoNumbersResult result);
    void TellPurchaseResult(CasinoNumbersResult result, MenuDialog::Answer read = {});
    void ShowMessage(std::int32_t title, MenuDialog::Answer read = {});

    // Keyboard and gamepad
    void InitInputNavigation();
    void PlaceCursor(MenuType previous);
    void UpdateInputButtonHint() override;

    Mode _mode = Mode::Buy;
    std::int32_t _numbersId = 0;
    MenuType _menuType = MenuType::None;
    bool _isTouch = true;
    std::int32_t _heldTimes = 0; // ID of the draw that the lists show
    std::int32_t _soldCount = 0; // tickets sold in this draw
    std::vector<CasinoNumbersParameter> _numbers;
    std::vector<std::uint8_t> _resultNumber; // winning number; empty before the draw
    std::vector<std::uint8_t> _exchangedNumber;
    DateTime _buyLimitServerTime, _winningAnnounceLocalTime;

    std::optional<MenuOverlay> _overlay;
    std::unique_ptr<LegacyUICasinoMedalHeader> _medalHeader;
    std::unique_ptr<LegacyUINumbersShopInformation> _shopInfomation; // null if this shop doesn't sell tickets
    std::unique_ptr<RewardList> _rewardList;
    std::unique_ptr<TicketList> _ticketList, _bonusList; // the player's tickets, and the sales bonuses
    engine::Ref<CustomText> _rewardExplanation, _ticketExplanation, _bonusExplanation;
    UISimpleButtonListMenu* _uiRootMenuList = nullptr; // null with a touch screen
};

} // namespace game
