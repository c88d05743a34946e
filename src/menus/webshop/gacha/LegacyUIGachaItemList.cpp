/*
 * Shows the gachas through a few reused views: the scroll area holds the rows, and UpdateItem
 * binds a row to a view. UpdateItemList supplies the rows, and MoveTo searches them to scroll to a
 * gacha. On a tap, OnPointerUp finds the view under the pointer and calls one of three callbacks,
 * depending on what was hit. The owner must set these beforehand, as calling an empty
 * std::function throws.
 */
#include "menus/webshop/gacha/LegacyUIGachaItemList.h"

#include "engine/canvas/RectTransform.h"
#include "field/FieldContext.h"
#include "menus/webshop/WebShopMenu.h"

#include <utility>

namespace game {

LegacyUIGachaItemList::LegacyUIGachaItemList(engine::RectTransform& parent, const WebShopMenu& menu)
    : _scrollArea(parent, "Gachas") {
    _scrollArea.CreateScrollAreaObject(LegacyUITableView::ScrollDirection::Vertical, LegacyUIGachaItem::Width,
                                       LegacyUIGachaItem::Height, LegacyUIProductWindowsBase::ScrollAreaWidth,
                                       LegacyUIProductWindowsBase::ScrollAreaHeight, *this,
                                       *menu.GetContext().uiCreator);
    // Each view keeps references to the resource manager and the menu. The manager is declared
    // before the scroll area, so it outlives the views; the menu must outlive this list.
    _scrollArea.CreateMenuItems(ShowMenuNum, [&] {
        return std::make_unique<LegacyUIGachaItem>(_scrollArea.GetContentRectTransform(), _uiResourceManager, menu);
    });
    _scrollArea.SetPosition(2, -2);
    _scrollArea.SetArrowOffset(6);
    _scrollArea.SetScrollBarOffset(6);
}

void LegacyUIGachaItemList::UpdateItemList(std::vector<UIGachaItemData> rows) {
    _scrollArea.SetData(std::move(rows));
    _scrollArea.InitList();
}

engine::Vector2 LegacyUIGachaItemList::GetScrollPosition() const {
    return _scrollArea.GetContentRectTransform().GetAnchoredPosition();
}

// Scrolls to the first row that matches. Without a match, the position stays as it was.
template <class Match>
bool LegacyUIGachaItemList::MoveTo(Match match) {
    for (std::int32_t i = 0; i < _scrollArea.GetDataCount(); ++i)
        if (match(*_scrollArea.GetData(i).gachaData)) {
            _scrollArea.SetScrollPositionByDataIndex(i);
            return true;
        }
    return false;
}

// Step-up gachas don't match here, even if the id is equal; MoveByGroupGachaId finds them by their
// group.
bool LegacyUIGachaItemList::MoveByGachaId(std::int32_t id) {
    return MoveTo([=](const GachaData& gacha) {
        return gacha.gacha_id == id && (gacha.gachaType == GachaType::Default || gacha.gachaType == GachaType::Free);
    });
}
bool LegacyUIGachaItemList::MoveByGroupGachaId(std::int32_t id) {
    return MoveTo(
        [=](const GachaData& gacha) { return gacha.groupGachaId == id && gacha.gachaType == GachaType::Stepup; });
}

// The views exist even when there are no rows, so the row count decides.
engine::RectTransform* LegacyUIGachaItemList::GetFirstButton() const {
    return _scrollArea.GetDataCount() > 0 ? &_scrollArea.GetItem(0).GetConutinuousButtonRectTransform() : nullptr;
}

void LegacyUIGachaItemList::UpdateItem(std::int32_t showIndex, std::int32_t allIndex) {
    LegacyUIGachaItem& item = _scrollArea.GetItem(showIndex);
    // There can be more views than rows. With two rows, index 2 fails this test, so its view is
    // hidden and no row is read past the end.
    item.SetActive(allIndex < _scrollArea.GetDataCount());
    if (item.IsActive())
        item.SetData(_scrollArea.GetData(allIndex));
}

void LegacyUIGachaItemList::Update() {
    _scrollArea.Update();
    for (std::int32_t i = 0; i < _scrollArea.GetItemCount(); ++i)
        if (LegacyUIGachaItem& item = _scrollArea.GetItem(i); item.IsActive())
            item.Update();
}

void LegacyUIGachaItemList::OnPointerUp(const engine::PointerEvent& event, std::int32_t /*viewIndex*/) {
    const LegacyUIGachaItem* const item = _scrollArea.FindItem(event);
    if (!item)
        return;
    if (const auto clicked = item->GetPushedButton(event))
        pointerUpCallBack(*clicked);
    else if (item->GetPushedWebViewButtonFlag(event))
        pointerUpInformationCallBack(item->GetGacha());
    else if (item->GetPushedPreviewButtonFlag(event))
        pointerUpPreviewCallBack(item->GetGacha());
}

} // namespace game
