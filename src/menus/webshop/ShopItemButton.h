#pragma once

#include "ui/widgets/image/LegacyUILoadedImage.h"
#include "ui/widgets/list/LegacyUITableViewItemBase.h"

#include <string>

namespace game {

class CustomText;
class WebShopMenu;
struct WebShopProductData;

// Shows a product of the web shop, and buys it when it is tapped.
class ShopItemButton final : public LegacyUITableViewItemBase {
public:
    static constexpr std::int32_t Width = 172, Height = 240;

    ShopItemButton(engine::RectTransform& parent, UIResourceManager& icons, const WebShopMenu& menu);

    void SetData(const WebShopProductData& product);
    void Update(); // once a frame
    bool GetPushedIconFlag(const engine::PointerEvent& event) const;

private:
    void ShowPrice(const WebShopProductData& product); // or that it is sold out

    const WebShopMenu& _menu;
    UIResourceManager& _icons;
    LegacyUIRawImage _itemFrameImage;
    LegacyUILoadedImage _itemIconImage;
    LegacyUIRawImage _itemCaptionImage, _itemCostIconImage, _paidGemImage, _newImage;
    engine::Ref<CustomText> _itemCostText, _itemNameText, _limitTimeText;
    std::string _iconFileName, _fallbackFileName; // the second for when there is no picture for the language
    bool _isForPaidGems = false;
};

} // namespace game
