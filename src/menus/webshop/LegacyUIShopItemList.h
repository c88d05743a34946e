#pragma once

#include "menus/webshop/ShopItemButton.h"
#include "ui/panel/UIResourceManager.h"
#include "ui/widgets/list/LegacyUIListBase.h"
#include "ui/widgets/list/LegacyUITableViewListener.h"

#include <cstdint>
#include <functional>
#include <vector>

namespace game {

// Shows the products of a web shop page, three per row. The page owns the products, and must notify this list of
// changes.
class LegacyUIShopItemList final : private LegacyUITableViewListener {
public:
    LegacyUIShopItemList(engine::RectTransform& parent, const WebShopMenu& menu);
    LegacyUIShopItemList(const LegacyUIShopItemList&) = delete;
    void Destroy() { _scrollArea.Destroy(); }

    using OnPointerUpCallBack = std::function<void(const WebShopProductData&)>;
    OnPointerUpCallBack pointerUpCallBack, pointerUpIconCallBack; // a product or its image was tapped

    void UpdateItemList(std::vector<const WebShopProductData*> products);
    void SetScrollPositionByProductId(std::int32_t productId);
    void SetPrevScrollPosition() { _scrollArea.SetPrevScrollPosition(); }

    void Update(); // call once per frame
    void SetEnableControl(bool enabled) { _scrollArea.SetEnableControl(enabled); }

private:
    static constexpr std::int32_t ScrollColumn = 3, ShowMenuNum = 12;

    void UpdateItem(std::int32_t showIndex, std::int32_t allIndex) override;
    void OnPointerDown(const engine::PointerEvent& /*event*/, std::int32_t /*viewIndex*/) override {}
    void OnPointerUp(const engine::PointerEvent& event, std::int32_t viewIndex) override;

    UIResourceManager _uiResourceManager{48};
    LegacyUIListBase<const WebShopProductData*, ShopItemButton> _scrollArea;
};

} // namespace game
