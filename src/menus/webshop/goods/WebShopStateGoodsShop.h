#pragma once

#include "menus/webshop/WebShopPreview.h"
#include "menus/webshop/WebShopProductState.h"
#include "menus/webshop/goods/GoodsShopProductData.h"
#include "menus/webshop/goods/ShopCapacity.h"

#include <cstdint>
#include <memory>
#include <optional>
#include <string>
#include <vector>

namespace game {

enum class WebApiResponse;
struct BondExtendEvent;
struct BuyStoreEvent;
struct GetCoinChangeProspectUseResponseData;

// Shop category that sells bundles of items, and extensions such as more bag slots. The player pays with gems. The
// shop's web service sends the products and their prices; the game server sells them.
class WebShopStateGoodsShop final : public WebShopProductState {
public:
    explicit WebShopStateGoodsShop(WebShopMenu& menu) : WebShopProductState(menu, WebShopPreview::GoodsShopAvatarId) {}

    bool IsSealed() const override;
    void Load() override;
    bool IsReady() override;
    void OnRecvEvent(const EventPacketBase& event) override;

private:
    // WebShopProductState
    void CheckNeedsSuspend() override;
    std::vector<const WebShopProductData*> GetShownProducts() const override;
    void OnSelectedProduct(const WebShopProductData& product) override;

    ShopCapacity::Owner GetOwner() const;
    void Confirm(const GoodsShopProductData& product,
                 const std::optional<GetCoinChangeProspectUseResponseData>& forecast);
    std::string GenerateConfirmText(const GoodsShopProductData& product,
                                    const std::optional<GetCoinChangeProspectUseResponseData>& forecast) const;
    void Buy(const GoodsShopProductData& product);
    void OnRecvBuyStoreEvent(const BuyStoreEvent& event);
    void OnRecvBondExtendEvent(const BondExtendEvent& event);
    std::string Extend(const ShopCapacity& capacity, std::int32_t added, std::int32_t total);
    void ShowFailureMessage(WebApiResponse result, const GoodsShopProductData& product, const ShopCapacity* capacity);

    std::unique_ptr<LegacyWebAPIGetProductListTask> _getProductList; // null while no list is loading
    std::vector<GoodsShopProductData> _products;                     // in display order
    std::int32_t _boughtProductId = 0;                               // the product being bought; 0 for none
};

} // namespace game
