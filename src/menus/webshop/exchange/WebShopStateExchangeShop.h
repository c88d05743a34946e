#pragma once

#include "menus/webshop/WebShopPreview.h"
#include "menus/webshop/WebShopProductState.h"
#include "menus/webshop/exchange/ExchangeShopData.h"
#include "ui/menuwidgets/sortfilter/ShopSortFilters.h"
#include "ui/widgets/button/LegacyUIRawImageButton.h"

#include <cstdint>
#include <memory>
#include <optional>
#include <string>
#include <vector>

namespace game {

struct BuyThirdCurrencyShopEvent;
struct ReferenceThirdCurrencyShopEvent;

// The category in which the player exchanges ether stones and likes for items. The game server sends the products, and
// how many of each the player has bought.
class WebShopStateExchangeShop final : public WebShopProductState {
public:
    explicit WebShopStateExchangeShop(WebShopMenu& menu)
        : WebShopProductState(menu, WebShopPreview::ExchangeShopAvatarId) {}

    void Load() override;
    bool IsReady() override { return !_isWaitingForProducts; }
    void CreatePage(engine::RectTransform& page) override;
    void DestroyPage() override;
    void Update() override;
    void SetWidgetsEnabled(bool enabled) override;
    void OnRecvEvent(const EventPacketBase& event) override;

private:
    // WebShopProductState
    void CheckNeedsSuspend() override;
    std::vector<const WebShopProductData*> GetShownProducts() const override; // products that match the filter
    void OnSelectedProduct(const WebShopProductData& product) override;

    LegacyUIRawImageButton CreateFilterButton(engine::RectTransform& page) const;
    void OpenFilter();
    void PromptNumber(const ExchangeShopData& product);
    void ConfirmNumber(const ExchangeShopData& product, std::int32_t number);
    void Exchange(const ExchangeShopData& product, std::int32_t number);
    std::string GetBalanceText(const ExchangeShopData& product, std::int32_t number) const;
    void OnRecvReferenceThirdCurrencyShopEvent(const ReferenceThirdCurrencyShopEvent& event);
    void OnRecvBuyThirdCurrencyShopEvent(const BuyThirdCurrencyShopEvent& event);

    bool _isWaitingForProducts = false;
    std::vector<ExchangeShopData> _products; // in display order
    std::vector<SortFilterTypeData> _filter; // categories to show; all if empty
    std::int32_t _boughtProductId = 0;       // the product being bought; 0 for none
    std::int32_t _boughtNumber = 0;
    std::optional<LegacyUIRawImageButton> _filterButton;          // exists while the page is open
    std::unique_ptr<LegacyUISortFilterExchangeShop> _filterPopup; // created on first use
};

} // namespace game
