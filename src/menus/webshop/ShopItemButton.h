#pragma once

#include "ui/widgets/image/LegacyUILoadedImage.h"
#include "ui/widgets/list/LegacyUITableViewItemBase.h"

#include <string>

namespace game {

class CustomText;
class WebShopMenu;
struct WebShopProductData;

// A product of the web shop. The list that contains it handles taps.
class ShopItemButton final : public LegacyUITableViewItemBase {
public:
    static constexpr std::int32_t Width = 172, Height = 240;

    ShopItemButton(engine::RectTransform& parent, UIResourceManager& icons, const WebShopMenu& menu);

    void SetData(const WebShopProductData& product);
    void Update(); // call once per frame
    bool GetPushedIconFlag(const engine::PointerEvent& event) const;
    bool GetPushedButtonFlag(const engine::PointerEvent& event) const;

private:
    void ShowPrice(const WebShopProductData& product); // shows the price, or that the product is sold out

    const WebShopMenu& _menu;
    UIResourceManager& _icons;
    LegacyUILoadedImage _itemIconImage;
    LegacyUIRawImage _itemFrameImage, _itemCaptionImage, _itemCostIconImage, _paidGemImage, _newImage;
    engine::Ref<CustomText> _itemCostText, _itemNameText, _limitTimeText;
    // The fallback is the image for all languages, shown until the localized one is loaded.
    std::string _iconFileName, _fallbackFileName;
    bool _isForPaidGems = false;
};

} // namespace game
