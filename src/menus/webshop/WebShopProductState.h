#pragma once

#include "menus/webshop/LegacyUIShopItemList.h"
#include "menus/webshop/WebShopState.h"
#include "ui/widgets/button/LegacyUIRawImageButton.h"

#include <cstdint>
#include <memory>
#include <optional>
#include <vector>

namespace game {

class WebShopMenu;
struct WebShopProductData;

// Base class of categories whose page lists products. Tapping an available product selects it; tapping its image opens
// a web page about it, if there is one. Derived classes own the products, and mustn't move them in memory while the
// page exists.
class WebShopProductState : public WebShopState {
public:
    void CreatePage(engine::RectTransform& page) override;
    void DestroyPage() override;
    void Update() override;
    void SetWidgetsEnabled(bool enabled) override;

protected:
    WebShopProductState(WebShopMenu& menu, std::int32_t previewId) : _menu(menu), _previewId(previewId) {}

    virtual void CheckNeedsSuspend() = 0; // marks products that are no longer available
    virtual std::vector<const WebShopProductData*> GetShownProducts() const = 0;
    virtual void OnSelectedProduct(const WebShopProductData& product) = 0;

    void UpdateItemList(); // call when the set of displayed products has changed
    void OnPurchased();    // updates the products after a purchase, and removes unavailable ones

    WebShopMenu& _menu;

private:
    void OnPointerUpIcon(const WebShopProductData& product);
    void OnPointerUpWebShopProduct(const WebShopProductData& product);
    LegacyUIRawImageButton CreatePreviewButton(engine::RectTransform& page) const;

    const std::int32_t _previewId;                   // ID of the outfits that WebShopPreview shows
    std::unique_ptr<LegacyUIShopItemList> _itemList; // null while the page is closed
    std::optional<LegacyUIRawImageButton> _previewButton;
};

} // namespace game
