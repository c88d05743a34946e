#include "menus/partner/LegacyUIPartnerBuildItemList.h"

#include "core/const/msgno/FieldMsgNo.h"
#include "core/const/msgno/PartnerBuildupMenuMsgNo.h"
#include "data/master/MasterDatas.h"
#include "data/master/partner/MasterPartnerLimitBreakData.h"
#include "data/player/UserData.h"
#include "data/text/FieldMessageResource.h"
#include "data/text/TextUtil.h"
#include "field/FieldContext.h"
#include "platform/math/MathHelper.h"
#include "ui/menuwidgets/sortfilter/MenuSortFilters.h"
#include "ui/panel/UICanvasManager.h"
#include "ui/panel/UIGlobal.h"

#include <algorithm>

namespace game {

LegacyUIPartnerBuildItemList::LegacyUIPartnerBuildItemList(const FieldContext& context)
    : _context(context),
      _list(UICanvasManager::getCanvas(UICanvasList::UICANVAS_SIMPLE_SCREEN_MENU_MIDDLE), *context.messageResource,
            *context.masterDatas, *context.uiCreator) {
    _list.ShowButton(LegacyUIItemList::Filter,
                     context.messageResource->fieldMessage.GetMessage(FieldMsgNo::FIELD_MSG_FILTER_BUTTON), 152, 160);
    _list.SetEmptyText(context.messageResource->partnerBuildupMenuMessage.GetMessage(
        PartnerBuildupMenuMsgNo::PARTNER_BUILDUP_MENU_MSG_ITEM_LIST_EMPTY));
    _list.onItemListUpdateCallBack = [this](LegacyUIItemButton& button, const UIItemListData& row) {
        Show(button, row);
    };
    _list.pointerUpCallBack = [this](const UIItemListData& row, LegacyUIItemList::PushedButtonType pushed) {
        if (pushed == LegacyUIItemList::PushedButtonType::Use)
            pointerUpCallBack(row);
    };
}

std::shared_ptr<UniqueItemData> LegacyUIPartnerBuildItemList::FindItem(std::int32_t itemId) const {
    if (auto item = _context.userData->inventory.bag.GetItemDataByMstId(itemId))
        return item;
    const auto nothing = std::make_shared<UniqueItemData>();
    nothing->itemId = itemId;
    return nothing;
}

void LegacyUIPartnerBuildItemList::ChangeBuildUpItemListMode() {
    const auto isListed = [this](const ItemData& item) {
        return item.IsPartnerBuildUpItem() &&
               (_filterList.empty() || std::ranges::any_of(_filterList, [&](const SortFilterTypeData& filter) {
                    return !LegacyUISortFilterPartnerBuildUp::IsSkipPartnerBuildUpFilter(
                        static_cast<PartnerBuildUpFilterType>(filter.type), item);
                }));
    };
    UniqueItemDatas items;
    for (const ItemData& item : _context.masterDatas->masterItemData->records)
        if (isListed(item))
            items.push_back(FindItem(item.id));
    Fill(ListType::BuildUp, std::move(items), PartnerBuildupMenuMsgNo::PARTNER_BUILDUP_MENU_MSG_TITLE_SELECT_ITEM);
}

void LegacyUIPartnerBuildItemList::ChangeLimitBreakItemListMode() {
    UniqueItemDatas items;
    const PartnerLimitBreakData* const next = _context.masterDatas->masterPartnerLimitbreakData->GetById(
        MathHelper::SafeAdd(_context.userData->partnerBuildData.limitBreak, 1));
    _needCnt = next ? next->CostItem1Num : 0;
    if (next && next->CostItem1Id != 0)
        items.push_back(FindItem(next->CostItem1Id));
    Fill(ListType::LimitBreak, std::move(items),
         PartnerBuildupMenuMsgNo::PARTNER_BUILDUP_MENU_MSG_LIMITBREAK_TITLE_SELECT_ITEM);
}

void LegacyUIPartnerBuildItemList::Fill(ListType type, UniqueItemDatas items, std::int32_t title) {
    const bool isSame = _listType == type;
    _listType = type;
    _list.SetTitle(_context.messageResource->partnerBuildupMenuMessage.GetMessage(title));
    _list.SetFilterButtonActive(type == ListType::BuildUp);
    _list.UpdateItemList(items, *_context.saveData);
    if (isSame)
        _list.SetPrevScrollPosition();
}

std::shared_ptr<UniqueItemData> LegacyUIPartnerBuildItemList::IsSelectInfo() {
    if (_listType != ListType::LimitBreak || _list.GetDataCount() == 0)
        return nullptr;
    const std::shared_ptr<UniqueItemData>& item = _list.GetData(0).uniqueData;
    if (item->stack < _needCnt)
        return nullptr;
    const auto cost = std::make_shared<UniqueItemData>(*item);
    cost->stack = _needCnt;
    return cost;
}

void LegacyUIPartnerBuildItemList::Show(LegacyUIItemButton& button, const UIItemListData& row) const {
    const bool isLimitBreak = _listType == ListType::LimitBreak;
    const std::int32_t stack = row.uniqueData->stack;
    const bool isUsable = stack >= (isLimitBreak ? _needCnt : 1);
    button.SetItemStack(isLimitBreak ? TextUtil::CommonFraction(stack, _needCnt)
                                     : TextUtil::Replace(_context.messageResource->fieldMessage.GetMessage(
                                                             FieldMsgNo::FIELD_MSG_MENU_ITEM_STACK),
                                                         std::to_string(stack)));
    button.SetSelected(isLimitBreak && isUsable);
    button.SetButtonType(LegacyUIItemButton::ButtonType::Use);
    button.SetHelp(false);
    button.SetEnabled(!isLimitBreak && isUsable);
    button.SetColor(isUsable ? engine::Color::White() : UIGlobal::GRAYOUT_COLOR);
}

} // namespace game
