/*
 * Turns the price of an offer into rows and hands them to a scroll area that shows them through a
 * given number of row widgets. Both update methods clear the data, add rows in display order and
 * then call InitList. The scroll area reports back through the listener methods: UpdateItem fills
 * a widget from a data entry, and OnPointerUp passes a tap on an icon to pointerUpCallBack.
 */
#include "ui/menuwidgets/cost/LegacyUINpcShopMaterialItemList.h"

#include "ui/widgets/LegacyUIUtil.h"

namespace game {

LegacyUINpcShopMaterialItemList::LegacyUINpcShopMaterialItemList(engine::RectTransform& parent,
                                                                 const FieldMessageResource& message,
                                                                 std::int32_t scrollItemNum,
                                                                 const LegacyUICreator& uiCreator)
    : _scrollArea(parent, "ScrollArea") {
    // The scroll area is given this object as its listener, so the list must stay at the same
    // address.
    _scrollArea.CreateScrollAreaObject(LegacyUITableView::ScrollDirection::Vertical, LegacyUINpcShopMaterialItem::Width,
                                       LegacyUINpcShopMaterialItem::Height, ScrollAreaWidth, ScrollAreaHeight, *this,
                                       uiCreator);
    _scrollArea.CreateMenuItems(scrollItemNum, [&] {
        return std::make_unique<LegacyUINpcShopMaterialItem>(_scrollArea.GetContentRectTransform(), message, uiCreator);
    });
}

void LegacyUINpcShopMaterialItemList::UpdateItemList(const UINpcShopItemData& cost, const MasterDatas& masterDatas) {
    _scrollArea.ClearData();
    AddData(cost, masterDatas);
    _scrollArea.InitList();
}

void LegacyUINpcShopMaterialItemList::UpdateItemListForJobWeaponBuild(const UINpcShopMaterialItemData& level,
                                                                      const UINpcShopItemData& cost,
                                                                      const MasterDatas& masterDatas) {
    _scrollArea.ClearData();
    _scrollArea.AddData(level);
    AddData(cost, masterDatas);
    _scrollArea.InitList();
}

void LegacyUINpcShopMaterialItemList::AddData(const UINpcShopItemData& cost, const MasterDatas& masterDatas) {
    // The order of this array is the order of the currency rows, which come before the items.
    const UINpcShopMaterialItemData currencies[] = {
        {.materialType = MaterialType::Zell, .needNum = cost.costGold, .haveNum = cost.costExistGold},
        {.materialType = MaterialType::CasinoMedal,
         .needNum = cost.costCasinoMedal,
         .haveNum = cost.costExistCasinoMedal},
        {.materialType = MaterialType::PaidPlatformPoint,
         .needNum = cost.costPaidPlatformPoint,
         .haveNum = cost.costExistPaidPlatformPoint},
        {.materialType = MaterialType::FreePlatformPoint,
         .needNum = cost.costFreePlatformPoint,
         .haveNum = cost.costExistFreePlatformPoint},
        {.materialType = MaterialType::BondHideoutPoint,
         .needNum = cost.costBondHideoutPoint,
         .haveNum = cost.costExistBondHideoutPoint},
        {.materialType = MaterialType::BondHideoutSoloPoint,
         .needNum = cost.costBondHideoutSoloPoint,
         .haveNum = cost.costExistBondHideoutSoloPoint},
    };
    // A currency that isn't part of the price gets no row, and SetCurrency doesn't add one later.
    for (const UINpcShopMaterialItemData& currency : currencies)
        if (currency.needNum > 0)
            _scrollArea.AddData(currency);
    // The cost lists share one index, so unused null entries are skipped without shifting the
    // others. costItemLevels may be shorter, and a missing level becomes 0, for which the row
    // shows no level.
    for (std::size_t i = 0; i < cost.costItemDatas.size(); ++i)
        if (const ItemData* const item = cost.costItemDatas[i])
            _scrollArea.AddData({.itemData = item,
                                 .needLevel = i < cost.costItemLevels.size() ? cost.costItemLevels[i] : 0,
                                 .needNum = cost.costItemNums[i],
                                 .haveNum = cost.costExistItemNums[i],
                                 .itemIconType = LegacyUIUtil::GetItemIcon(*item, masterDatas)});
}

void LegacyUINpcShopMaterialItemList::SetCurrency(std::int32_t cost, std::int32_t costExist, MaterialType type) {
    const UINpcShopMaterialItemData currency{.materialType = type, .needNum = cost, .haveNum = costExist};
    // The type has to be a currency, since the item rows have the type None and would be
    // overwritten by it.
    for (std::int32_t i = 0; i < _scrollArea.GetDataCount(); ++i)
        if (_scrollArea.GetData(i).materialType == type)
            _scrollArea.GetData(i) = currency;
    // Each widget holds its own copy of its row, so the active ones are refreshed as well. Other
    // rows get the new data when UpdateItem next fills a widget from it.
    for (std::int32_t i = 0; i < _scrollArea.GetItemCount(); ++i)
        if (_scrollArea.GetItem(i).IsActive() && _scrollArea.GetItem(i).data.materialType == type)
            _scrollArea.GetItem(i).SetData(currency, _enableCheckNum);
}

void LegacyUINpcShopMaterialItemList::UpdateItem(std::int32_t viewIndex, std::int32_t dataIndex) {
    _scrollArea.GetItem(viewIndex).SetData(_scrollArea.GetData(dataIndex), _enableCheckNum);
}

void LegacyUINpcShopMaterialItemList::OnPointerUp(const engine::PointerEvent& event, std::int32_t /*viewIndex*/) {
    const LegacyUINpcShopMaterialItem* const item = _scrollArea.FindItem(event);
    // The callback gets a copy, so its argument stays valid even if it refills this list and
    // thereby overwrites item->data.
    if (item && item->GetPushedButtonFlag(event) && pointerUpCallBack)
        pointerUpCallBack(UINpcShopMaterialItemData(item->data));
}

} // namespace game
