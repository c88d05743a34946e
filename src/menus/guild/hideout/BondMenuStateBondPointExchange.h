#pragma once

#include "menus/guild/BondMenuListState.h"
#include "menus/npcshop/LegacyUINpcShopItem.h"
#include "menus/npcshop/UINpcShopItemDataList.h"
#include "net/message/bond/BondHideoutMessages.h"
#include "ui/widgets/list/LegacyUIPresentBoxPageControl.h"

#include <memory>

namespace game {

class LegacyUISortFilterItem;
class UISimpleButtonListMenu;

// Where the hideout's points are spent: the guild's by those who may, and everybody's own.
class BondMenuStateBondPointExchange final : public BondMenuListState<UINpcShopItemData, LegacyUINpcShopItem> {
public:
    BondMenuStateBondPointExchange(BondMenuMain& menu, UIBondMenu& menuUI);
    ~BondMenuStateBondPointExchange() override;

    void Start(MenuType type) override;
    void Close() override;
    void Update() override;
    void UpdateButtons() override;
    void Leave(std::function<void()> leave) override;
    void LocateObjects(float bottom) override;
    void SetWidgetsEnabled(bool enabled) override;
    void OnRecvEvent(const EventPacketBase& event) override;

    void ShowHints() override;
    void OnInputNavigationMove(const LegacyUIMenuInputNavigationMoveEvent& event) override;
    void OnInputNavigationSubmit() override;
    void OnInputNavigationContext2() override;

private:
    static constexpr std::int32_t ViewPageItemMax = 20;

    using Row = UINpcShopItemData;

    bool IsGroup() const { return _type == MenuType::BondPointExchangeGroup; }
    void OnRecvBondHideoutEvent(const BondHideoutEvent& event);
    void OnRecvExchangeShopList(const BondHideoutEvent& event);
    void OnRecvUseExchangeShop(const BondHideoutEvent& event);

    void UpdateItemDataList();
    void ShowPage(std::int32_t page);
    void TurnPage(std::int32_t page); // 0 for none
    void OpenFilter();
    void OpenSort();
    void CloseSubMenu();

    void Exchange(const Row& row);
    void AskForExchange(std::int32_t count);

    MenuType _type{};
    UINpcShopItemDataList _items;
    UINpcShopItemDataList::ChargeList _chargeList;
    std::int32_t _exchangeId = 0, _rewardId = 0, _requestRewardCount = 0; // what the player wants, and how often
    LegacyUIPresentBoxPageControl _pageControl;
    std::unique_ptr<LegacyUISortFilterItem> _filterPopup; // made at its first use, as the next two
    std::unique_ptr<LegacyUISortFilterNpcShop> _sortPopup;
    std::unique_ptr<UISimpleButtonListMenu> _subMenu; // for keys and pads
};

} // namespace game
