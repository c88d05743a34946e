#pragma once

#include "menus/webshop/LegacyUIShopItemList.h"
#include "menus/webshop/WebShopState.h"
#include "menus/webshop/exchange/ExchangeShopData.h"
#include "ui/menuwidgets/sortfilter/ShopSortFilters.h"
#include "ui/widgets/button/LegacyUIRawImageButton.h"

#include <cstdint>
#include <memory>
#include <optional>
#include <string>
#include <vector>

namespace game {

class WebShopMenu;
struct BuyThirdCurrencyShopEvent;
struct ReferenceThirdCurrencyShopEvent;

// Exchanges ether stones and likes for things. The game server says which products there are and how many of each the
// player has had.
class WebShopStateExchangeShop final : public WebShopState {
public:
    explicit WebShopStateExchangeShop(WebShopMenu& menu) : _menu(menu) {}

    void Load() override;
    bool IsReady() override { return !_isWaitingForProducts; }
    void CreatePage(engine::RectTransform& page) override;
    void DestroyPage() override;
    void Update() override;
    void SetWidgetsEnabled(bool enabled) override;
    void OnRecvEvent(const EventPacketBase& event) override;

private:
    LegacyUIRawImageButton CreateFilterButton(engine::RectTransform& page) const;
    void CheckNeedsSuspend();
    void UpdateItemList(); // those that pass the filter
    void OpenFilter();

    void OnPointerUpIcon(const ExchangeShopData& product);
    void OnPointerUpWebShopProduct(const ExchangeShopData& product);
    void AskNumber(const ExchangeShopData& product);
    void ConfirmNumber(const ExchangeShopData& product, std::int32_t number);
    void Exchange(const ExchangeShopData& product, std::int32_t number);
    std::string GetBalanceText(const ExchangeShopData& product, std::int32_t number) const;
    void OnRecvReferenceThirdCurrencyShopEvent(const ReferenceThirdCurrencyShopEvent& event);
    void OnRecvBuyThirdCurrencyShopEvent(const BuyThirdCurrencyShopEvent& event);

    WebShopMenu& _menu;
    bool _isWaitingForProducts = false;
    std::vector<ExchangeShopData> _products; // in the order in which they are shown
    std::vector<SortFilterTypeData> _filter; // the categories that are shown; all, when there is none
    std::int32_t _boughtProductId = 0;       // while the server is asked for it, as the next
    std::int32_t _boughtNumber = 0;
    std::unique_ptr<LegacyUIShopItemList> _itemList; // of the page, as all that follows
    std::optional<LegacyUIRawImageButton> _previewButton, _filterButton;
    std::unique_ptr<LegacyUISortFilterExchangeShop> _filterPopup; // made at its first use
};

} // namespace game
