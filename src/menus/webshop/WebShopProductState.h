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

// A category whose page lists products. A tap on a product that can be bought selects it; a tap on its picture opens a
// web page about it, if there is one. Derived classes own the products, and mustn't move them while there is a page.
class WebShopProductState : public WebShopState {
public:
    void CreatePage(engine::RectTransform& page) override;
    void DestroyPage() override;
    void Update() override;
    void SetWidgetsEnabled(bool enabled) override;

protected:
    WebShopProductState(WebShopMenu& menu, std::int32_t previewId) : _menu(menu), _previewId(previewId) {}

    virtual void CheckNeedsSuspend() = 0; // marks products that can't be bought any more
    virtual std::vector<const WebShopProductData*> GetShownProducts() const = 0;
    virtual void OnSelectedProduct(const WebShopProductData& product) = 0;

    void UpdateItemList(); // call it when other products are to be shown
    void OnPurchased();    // updates the products after a purchase; some may be gone

    WebShopMenu& _menu;

private:
    void OnPointerUpIcon(const WebShopProductData& product);
    void OnPointerUpWebShopProduct(const WebShopProductData& product);
    LegacyUIRawImageButton CreatePreviewButton(engine::RectTransform& page) const;

    const std::int32_t _previewId;                   // for WebShopPreview
    std::unique_ptr<LegacyUIShopItemList> _itemList; // this and the button exist while there is a page
    std::optional<LegacyUIRawImageButton> _previewButton;
};

} // namespace game
