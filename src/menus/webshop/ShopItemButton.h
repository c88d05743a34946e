#pragma once

#include "ui/widgets/image/LegacyUILoadedImage.h"
#include "ui/widgets/list/LegacyUITableViewItemBase.h"

#include <string>

namespace game {

class CustomText;
class WebShopMenu;
struct WebShopProductData;

// Shows a product of the web shop. Its list hears the taps.
class ShopItemButton final : public LegacyUITableViewItemBase {
public:
    static constexpr std::int32_t Width = 172, Height = 240;

    ShopItemButton(engine::RectTransform& parent, UIResourceManager& icons, const WebShopMenu& menu);

    void SetData(const WebShopProductData& product);
    void Update(); // once a frame
    bool GetPushedIconFlag(const engine::PointerEvent& event) const;
    bool GetPushedButtonFlag(const engine::PointerEvent& event) const;

private:
    void ShowPrice(const WebShopProductData& product); // or that it is sold out

    const WebShopMenu& _menu;
    UIResourceManager& _icons;
    LegacyUILoadedImage _itemIconImage;
    LegacyUIRawImage _itemFrameImage, _itemCaptionImage, _itemCostIconImage, _paidGemImage, _newImage;
    engine::Ref<CustomText> _itemCostText, _itemNameText, _limitTimeText;
    std::string _iconFileName, _fallbackFileName; // the second, for all languages, until the first is loaded
    bool _isForPaidGems = false;
};

} // namespace game
