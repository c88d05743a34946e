#pragma once

#include "menus/webshop/LegacyUIShopItemList.h"
#include "menus/webshop/WebShopState.h"
#include "menus/webshop/goods/GoodsShopProductData.h"
#include "menus/webshop/goods/ShopCapacity.h"
#include "ui/widgets/button/LegacyUIRawImageButton.h"

#include <cstdint>
#include <memory>
#include <optional>
#include <string>
#include <vector>

namespace game {

class WebShopMenu;
enum class WebApiResponse;
struct BondExtendEvent;
struct BuyStoreEvent;
struct GetCoinChangeProspectUseResponseData;

// Sells bundles of things for gems, and places in the bag and elsewhere. The shop's web service says what there is and
// what it costs; the game server sells it.
class WebShopStateGoodsShop final : public WebShopState {
public:
    explicit WebShopStateGoodsShop(WebShopMenu& menu) : _menu(menu) {}

    bool IsSealed() const override;
    void Load() override;
    bool IsReady() override;
    void CreatePage(engine::RectTransform& page) override;
    void DestroyPage() override;
    void Update() override;
    void SetWidgetsEnabled(bool enabled) override;
    void OnRecvEvent(const EventPacketBase& event) override;

private:
    ShopCapacity::Owner GetOwner() const;
    void CheckNeedsSuspend();
    void OnPointerUpIcon(const GoodsShopProductData& product);
    void OnPointerUpWebShopProduct(const GoodsShopProductData& product);
    void Confirm(const GoodsShopProductData& product,
                 const std::optional<GetCoinChangeProspectUseResponseData>& forecast);
    std::string GenerateConfirmText(const GoodsShopProductData& product,
                                    const std::optional<GetCoinChangeProspectUseResponseData>& forecast) const;
    void Buy(const GoodsShopProductData& product);
    void OnRecvBuyStoreEvent(const BuyStoreEvent& event);
    void OnRecvBondExtendEvent(const BondExtendEvent& event);
    std::string Extend(const ShopCapacity& capacity, std::int32_t added, std::int32_t total);
    void TellFailure(WebApiResponse result, const GoodsShopProductData& product, const ShopCapacity* capacity);

    WebShopMenu& _menu;
    std::unique_ptr<LegacyWebAPIGetProductListTask> _getProductList; // while it runs
    std::vector<GoodsShopProductData> _products;                     // in the order in which they are shown
    std::int32_t _boughtProductId = 0;                               // while the server is asked for it
    std::unique_ptr<LegacyUIShopItemList> _itemList;                 // of the page, as the next
    std::optional<LegacyUIRawImageButton> _previewButton;
};

} // namespace game
