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

// A category whose page lists products. One that can be had is chosen by a tap; its picture leads to a page about it,
// where there is one. Whoever derives from it has the products, which stay where they are while there is a page.
class WebShopProductState : public WebShopState {
public:
    void CreatePage(engine::RectTransform& page) override;
    void DestroyPage() override;
    void Update() override;
    void SetWidgetsEnabled(bool enabled) override;

protected:
    WebShopProductState(WebShopMenu& menu, std::int32_t previewId) : _menu(menu), _previewId(previewId) {}

    virtual void CheckNeedsSuspend() = 0; // marks those that can't be had any more
    virtual std::vector<const WebShopProductData*> GetShownProducts() const = 0;
    virtual void OnSelectedProduct(const WebShopProductData& product) = 0;

    void UpdateItemList(); // others are shown than before
    void OnPurchased();    // the same ones, but there may be fewer of them

    WebShopMenu& _menu;

private:
    void OnPointerUpIcon(const WebShopProductData& product);
    void OnPointerUpWebShopProduct(const WebShopProductData& product);
    LegacyUIRawImageButton CreatePreviewButton(engine::RectTransform& page) const;

    const std::int32_t _previewId;                   // of what can be tried on
    std::unique_ptr<LegacyUIShopItemList> _itemList; // of the page, as the next
    std::optional<LegacyUIRawImageButton> _previewButton;
};

} // namespace game
