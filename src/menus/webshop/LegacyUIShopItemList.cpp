/*
 * Shows products in a scrolling grid with a fixed set of buttons that are reused while scrolling.
 * UpdateItemList stores the products, and UpdateItem binds a button to the product at an index,
 * which it keeps in the button's tag. OnPointerUp uses that tag to find the product for the
 * callbacks.
 */
#include "menus/webshop/LegacyUIShopItemList.h"

#include "engine/canvas/RectTransform.h"
#include "field/FieldContext.h"
#include "menus/webshop/WebShopMenu.h"
#include "menus/webshop/WebShopProductData.h"

namespace game {

LegacyUIShopItemList::LegacyUIShopItemList(engine::RectTransform& parent, const WebShopMenu& menu)
    : _scrollArea(parent, "Products") {
    constexpr std::int32_t lineHeight = 232;
    constexpr float width = 512, height = LegacyUIProductWindowsBase::ScrollAreaHeight;
    _scrollArea.CreateScrollAreaObject(LegacyUITableView::ScrollDirection::Vertical, ShopItemButton::Width, lineHeight,
                                       width, height, *this, *menu.GetContext().uiCreator);
    _scrollArea.CreateMenuItems(ShowMenuNum, [&] {
        return std::make_unique<ShopItemButton>(_scrollArea.GetContentRectTransform(), _uiResourceManager, menu);
    });
    _scrollArea.SetPosition(0, -2);
    _scrollArea.SetArrowOffset(6);
    _scrollArea.SetScrollBarOffset(2);
}

// Takes pointers only, so the products must outlive their display in the list.
void LegacyUIShopItemList::UpdateItemList(std::vector<const WebShopProductData*> products) {
    // Counted before the vector is moved from.
    const auto count = static_cast<std::int32_t>(products.size());
    _scrollArea.SetData(std::move(products));
    // Rounds up so that a partly filled row still counts: with 2 columns, 5 products would need (5
    // + 1) / 2 = 3 rows.
    _scrollArea.InitList(ScrollColumn, (count + ScrollColumn - 1) / ScrollColumn, count);
}

void LegacyUIShopItemList::UpdateItem(std::int32_t showIndex, std::int32_t allIndex) {
    ShopItemButton& button = _scrollArea.GetItem(showIndex);
    button.tag = allIndex;
    // The last row can have more places than products, so buttons past the end are hidden and get
    // no data.
    button.SetActive(allIndex < _scrollArea.GetDataCount());
    if (button.IsActive())
        button.SetData(*_scrollArea.GetData(allIndex));
}

void LegacyUIShopItemList::SetScrollPositionByProductId(std::int32_t productId) {
    // Scrolls to the first match. If the product isn't listed, the position stays unchanged.
    for (std::int32_t i = 0; i < _scrollArea.GetDataCount(); ++i)
        if (_scrollArea.GetData(i)->ProductIdNumber == productId)
            return _scrollArea.SetScrollPositionByDataIndex(i);
}

void LegacyUIShopItemList::Update() {
    _scrollArea.Update();
    for (std::int32_t i = 0; i < _scrollArea.GetItemCount(); ++i)
        if (ShopItemButton& button = _scrollArea.GetItem(i); button.IsActive())
            button.Update();
}

void LegacyUIShopItemList::OnPointerUp(const engine::PointerEvent& event, std::int32_t /*viewIndex*/) {
    const ShopItemButton* const button = _scrollArea.FindItem(event);
    if (!button)
        return;
    const WebShopProductData& product = *_scrollArea.GetData(button->tag);
    // The icon is tested first, so a release on it never also counts as a push of the button.
    if (button->GetPushedIconFlag(event))
        pointerUpIconCallBack(product);
    else if (button->GetPushedButtonFlag(event))
        pointerUpCallBack(product);
}

} // namespace game
