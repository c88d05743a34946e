/*
 * Runs the smithing list window: a scroll area with a few reused cells, three buttons and a
 * navigation cursor. Show replaces the rows, and UpdateItem binds a cell to a row when the scroll
 * area asks for it. The selection is kept in the scroll area's rows; UpdateLook finds a cell's row
 * by allIndex and redraws the cell from it. Taps and submits both end in selectedCallBack with a
 * copy of the row. The list type decides the title, the counter, the stack texts, the tap area and
 * whether the scroll position is remembered.
 */
#include "menus/smithing/LegacyUIBlackSmithItemList.h"

#include "core/const/msgno/BlackSmithMsgNo.h"
#include "core/const/msgno/FieldMsgNo.h"
#include "core/const/msgno/ItemMenuMsgNo.h"
#include "core/const/msgno/PresentMenuMsgNo.h"
#include "data/master/item/MasterItemData.h"
#include "data/player/item/BuildupUtil.h"
#include "data/player/item/UniqueItemData.h"
#include "data/text/FieldMessageResource.h"
#include "data/text/TextUtil.h"
#include "engine/canvas/RectTransform.h"
#include "field/FieldContext.h"
#include "ui/panel/UICanvas.h"

#include <algorithm>

namespace game {
namespace {

using SmithListType = LegacyUIBlackSmithItemList::ListType;
using SmithNo = BlackSmithMsgNo;

constexpr std::int32_t smithCellCount = 5;

bool TakesRows(SmithListType type) { // whether rows also respond to taps outside their buttons
    // Compares the enum's values, so this covers 5 to 9. A new type numbered between the two
    // bounds would be included too.
    return type >= SmithListType::EquipAwakenEquip && type <= SmithListType::EquipDerivationChart;
}

// The types accepted here are the keys that can occur in _prevScrollPositions.
bool KeepsPosition(SmithListType type) {
    return type == SmithListType::BuildEquip || type == SmithListType::LimitEquip ||
           type == SmithListType::EquipAwakenEquip || type == SmithListType::EquipDerivationEquip;
}

} // namespace

// The window and the scroll area are created under _animObject's transform, so _animObject must
// stay declared before them in the class.
LegacyUIBlackSmithItemList::LegacyUIBlackSmithItemList(UICanvas& uiCanvas, const FieldContext& fieldContext)
    : _fieldContext(fieldContext),
      _animObject(uiCanvas.getTransform(), "BlackSmithList"),
      _window(_animObject.GetTransform(), *fieldContext.uiCreator),
      _scrollArea(_animObject.GetTransform(), "ScrollArea") {
    const FieldMessageResource& message = *fieldContext.messageResource;
    const LegacyUICreator& uiCreator = *fieldContext.uiCreator;
    _scrollArea.CreateScrollAreaObject(LegacyUITableView::ScrollDirection::Vertical, LegacyUIBlackSmithItem::Width,
                                       LegacyUIBlackSmithItem::Height, ScrollAreaWidth, ScrollAreaHeight, *this,
                                       uiCreator);
    _scrollArea.CreateMenuItems(smithCellCount, [&] {
        return std::make_unique<LegacyUIBlackSmithItem>(_scrollArea.GetContentRectTransform(), message, uiCreator);
    });
    // The entries must follow the order of ButtonIndex, since the loop below uses the same index
    // for the button and its entry. With a width of 152 and a spacing of 160, neighboring buttons
    // are 8 units apart.
    const struct {
        LegacyUIMenuWindow::ButtonType type;
        const std::string& text;
        float x;
    } buttons[] = {{LegacyUIMenuWindow::ButtonType::Normal,
                    message.fieldMessage.GetMessage(FieldMsgNo::FIELD_MSG_FILTER_BUTTON), 0},
                   {LegacyUIMenuWindow::ButtonType::Normal,
                    message.fieldMessage.GetMessage(FieldMsgNo::FIELD_MSG_SORT_BUTTON), 160},
                   {LegacyUIMenuWindow::ButtonType::Cancel, message.blacksmithMessage.GetMessage(SmithNo::BACK), -160}};
    _window.CreateButtons(ButtonIndexMax);
    for (std::int32_t i = 0; i < ButtonIndexMax; ++i) {
        _window.SetButton(i, buttons[i].type, buttons[i].text);
        _window.SetButtonSize(i, 152);
        _window.SetButtonPosition(i, buttons[i].x);
    }
    _scrollArea.AttachInputNavigation(_scrollAreaInputNavigation);
    _scrollAreaInputNavigation.SetListViewShowSelectCursor(false);
    // The cursor is drawn by the cells, so both losing and gaining it need a redraw. The row index
    // is ignored because UpdateLooks goes through the cells anyway.
    _scrollAreaInputNavigation.selectCallback =
        _scrollAreaInputNavigation.deselectCallback = [this](std::int32_t) { UpdateLooks(); };

    _animObject.SetAnchor(RectTransformAnchor::Left | RectTransformAnchor::Bottom);
    _animObject.SetAnimationType(LegacyUIAnimationObjectNew::AnimationType::SlideInFromLeft);
    _animObject.SetLoopObject(this);
    _animObject.SetSize(Width, Height);
    _animObject.SetActive(false);
    _window.SetSize(Width, Height);
}

void LegacyUIBlackSmithItemList::Destroy() {
    // The scroll area goes first, as it was created under the transform of _animObject.
    _scrollArea.Destroy();
    _animObject.Destroy();
}

// Opening and filling the window

void LegacyUIBlackSmithItemList::StartOpenAnimation() {
    _animObject.StartOpenAnimation();
    SetEnableControl(true);
}
void LegacyUIBlackSmithItemList::StartCloseAnimation() {
    _animObject.StartCloseAnimation();
    // Input stops as soon as closing starts, not when the animation ends.
    SetEnableControl(false);
}

void LegacyUIBlackSmithItemList::SetEnableControl(bool enabled) {
    _scrollArea.SetEnableControl(enabled);
    _window.SetEnableControl(enabled);
}

bool LegacyUIBlackSmithItemList::GetPushedFlagCloseButton() const {
    const LegacyUIRawImageButton& button = _window.GetButton(ButtonIndexClose);
    // A hidden button never counts as pushed, whatever its flag says.
    return button.IsActive() && button.GetPushedFlag();
}

void LegacyUIBlackSmithItemList::Show(ListType listType, std::vector<UIBlackSmithItemData> rows) {
    // Must come before _listType and the rows change, because it files the current position under
    // the type of the outgoing list. On the first call that type is All, which isn't stored.
    StorePrevScrollPosition();
    // allIndex is the row's position in this list. Cells hold copies of rows and use it to get
    // back to the original, so it must match the order passed to SetData.
    for (std::size_t i = 0; i < rows.size(); ++i)
        rows[i].allIndex = static_cast<std::int32_t>(i);
    isUnselectedEnable = true;
    _listType = listType;
    _scrollArea.SetData(std::move(rows));
    _scrollArea.InitList();
    _scrollArea.ShowEmptyText(
        _fieldContext.messageResource->itemMenuMessage.GetMessage(ItemMenuMsgNo::ITEM_MENU_MSG_MENU_EMPTY_LIST),
        *_fieldContext.uiCreator);
    ShowTitle();
    // Comes after the new type and rows are set, as the counter depends on both. For lists without
    // a counter this clears the text left by the previous list.
    SetSelectCnt(0);
}

void LegacyUIBlackSmithItemList::ShowTitle() {
    const auto getTitle = [this] {
        switch (_listType) {
            case ListType::All:
                return SmithNo::BUILD_MATERIAL;
            case ListType::BuildMaterial:
            case ListType::LimitMaterial:
                return SmithNo::MATERIAL_LIST;
            case ListType::EquipAwakenEquipAfter:
                return SmithNo::BLACKSMITH_MENU_MSG_AWAKEN_LIST;
            case ListType::EquipDerivationEquipAfter:
                return SmithNo::BLACKSMITH_MENU_MSG_DERIVATION_LIST;
            case ListType::EquipDerivationChart:
                return SmithNo::BLACKSMITH_MENU_MSG_DERIVATION_CHART_LIST;
            default:
                return SmithNo::BASE_EQUIOPLIST;
        }
    };
    _window.SetTitle(_fieldContext.messageResource->blacksmithMessage.GetMessage(getTitle()));
}

void LegacyUIBlackSmithItemList::SetSelectCnt(std::int32_t count) {
    // The denominator is the number of rows, not a limit on the selection: 3 selected materials in
    // a list of 20 rows are passed as 3 and 20.
    _window.SetCount(_listType == ListType::BuildMaterial ? TextUtil::CommonFraction(count, GetDataCount()) : "");
}

// Scroll positions

void LegacyUIBlackSmithItemList::StorePrevScrollPosition() {
    if (KeepsPosition(_listType))
        _prevScrollPositions[_listType] = GetScrollData();
}

LegacyUIBlackSmithItemList::PrevScrollData LegacyUIBlackSmithItemList::GetScrollData() const {
    return {_scrollArea.GetContentRectTransform().GetAnchoredPosition(),
            _scrollAreaInputNavigation.GetListViewSelectCursorIndex(), _scrollAreaInputNavigation.GetListViewTop()};
}

void LegacyUIBlackSmithItemList::SetScrollData(const PrevScrollData& data) {
    _scrollArea.SetScrollPosition(data.scrollPosition.x, data.scrollPosition.y);
    _scrollAreaInputNavigation.SetListViewSelectCursorByIndex(data.listViewSelectCursorIndex);
    _scrollAreaInputNavigation.SetListViewTop(data.listViewTop);
}

void LegacyUIBlackSmithItemList::SetPrevScrollPosition() {
    const auto prev = _prevScrollPositions.find(_listType);
    // There is no entry until an equipment list has been replaced once by another Show, and never
    // one for the other types.
    if (prev == _prevScrollPositions.end())
        return _scrollArea.SetPrevScrollPosition();
    SetScrollData(prev->second);
}

// Row contents

std::string LegacyUIBlackSmithItemList::GetItemStackText(const UIBlackSmithItemData& row) const {
    // Limit break tools show their quantity in every list, other stackable items only among the
    // build-up materials.
    const bool isTool = BuildupUtil::GetEquipLimitBreakTool(*row.masterData, *_fieldContext.masterDatas);
    if (!row.masterData->IsStack() || (_listType != ListType::BuildMaterial && !isTool))
        return "";
    const FieldMessageResource& message = *_fieldContext.messageResource;
    const std::string stack = std::to_string(row.itemStack);
    // With 3 selected out of a stack of 10, the message receives 10 and the remaining 7. A
    // selected row with a selectedStack of 0 shows the plain quantity.
    if (row.selected && row.selectedStack > 0)
        return TextUtil::Replace(
            message.presentMenuMessage.GetMessage(PresentMenuMsgNo::PRESENT_MENU_MSG_LIST_SELECTED), stack,
            std::to_string(row.itemStack - row.selectedStack));
    return TextUtil::Replace(message.fieldMessage.GetMessage(FieldMsgNo::FIELD_MSG_MENU_ITEM_STACK), stack);
}

void LegacyUIBlackSmithItemList::UpdateItem(std::int32_t viewIndex, std::int32_t dataIndex) {
    LegacyUIBlackSmithItem& item = _scrollArea.GetItem(viewIndex);
    // SetData has to come first, since UpdateLook takes the row's index from the cell's data.
    item.SetData(_scrollArea.GetData(dataIndex), *_fieldContext.masterDatas);
    UpdateLook(item);
}

void LegacyUIBlackSmithItemList::UpdateLook(LegacyUIBlackSmithItem& item) {
    // Reads the row from the list rather than the cell's copy, because selection changes are
    // written only to the list and the copy may be outdated.
    const UIBlackSmithItemData& row = _scrollArea.GetData(item.data->allIndex);
    item.ShowSelected(row);
    item.SetItemStack(GetItemStackText(row));
    // Selected rows stay enabled when no more may be selected, so that they can still be
    // deselected. A row with isEnable false is disabled in either case.
    item.ShowEnabled(row.isEnable && (row.selected || isUnselectedEnable),
                     row.allIndex == _scrollAreaInputNavigation.GetListViewSelectCursorIndex() &&
                         _scrollAreaInputNavigation.GetListViewShowSelectCursor());
}

void LegacyUIBlackSmithItemList::UpdateLooks() {
    // Skips cells that have not been given a row yet, and cells whose index is past the end after
    // the list became shorter.
    for (std::int32_t i = 0; i < _scrollArea.GetItemCount(); ++i)
        if (LegacyUIBlackSmithItem& item = _scrollArea.GetItem(i);
            item.IsActive() && item.data && item.data->allIndex < GetDataCount())
            UpdateLook(item);
}

std::int32_t LegacyUIBlackSmithItemList::FindData(std::int64_t uniqueId) {
    // Searches from the start and reads uniqueData without a check, so it must be set in the rows.
    for (std::int32_t i = 0; i < GetDataCount(); ++i)
        if (GetData(i).uniqueData->uniqueId == uniqueId)
            return i;
    return -1;
}

void LegacyUIBlackSmithItemList::SetSelectedByUniqueItem(bool selected, const UniqueItemData& item,
                                                         std::int32_t stack) {
    // If the item isn't listed, FindData returns -1, which SetSelectedByAllIndex ignores.
    SetSelectedByAllIndex(selected, FindData(item.uniqueId), stack);
}

void LegacyUIBlackSmithItemList::SetSelectedByAllIndex(bool selected, std::int32_t index, std::int32_t stack) {
    if (index < 0 || index >= GetDataCount())
        return;
    UIBlackSmithItemData& row = _scrollArea.GetData(index);
    row.selected = selected;
    row.selectedStack = stack;
    UpdateLooks();
}

void LegacyUIBlackSmithItemList::EnableUnselectedButton(bool isEnable) {
    // Redraws the cells only if the value really changes, so repeated calls with the same value
    // cost little.
    if (std::exchange(isUnselectedEnable, isEnable) != isEnable)
        UpdateLooks();
}

void LegacyUIBlackSmithItemList::OnPointerUp(const engine::PointerEvent& event, std::int32_t /*viewIndex*/) {
    const LegacyUIBlackSmithItem* const item = _scrollArea.FindItem(event);
    const PushedButtonType pushed = item ? item->GetPushedButtonType(event) : PushedButtonType::None;
    // Base stands for a tap beside the button, which counts only in the list types accepted by
    // TakesRows.
    if (pushed == PushedButtonType::None || (pushed == PushedButtonType::Base && !TakesRows(_listType)))
        return;
    // Copy the row, as the callback may refill the list.
    const UIBlackSmithItemData row = GetData(item->data->allIndex);
    // The navigation is told before the callback runs, while allIndex still refers to the rows on
    // screen.
    if (_scrollAreaInputNavigation.HasListViewSelectCursor())
        _scrollAreaInputNavigation.OnPointerUp(row.allIndex);
    if (selectedCallBack)
        selectedCallBack(row, pushed);
}

// Cursor

void LegacyUIBlackSmithItemList::SetListViewShowSelectCursor(bool show) {
    _scrollAreaInputNavigation.SetListViewShowSelectCursor(show);
    UpdateLooks();
}

void LegacyUIBlackSmithItemList::SetListViewDefaultSelectCursorAndScroll() {
    // An index of -1 means no cursor, which is the only valid choice for an empty list.
    _scrollAreaInputNavigation.SetListViewSelectCursorByIndex(GetDataCount() > 0 ? 0 : -1);
    _scrollAreaInputNavigation.SetListViewSelectCursorScrollPosition();
}

void LegacyUIBlackSmithItemList::SetListViewDefaultSelectCursorAndScrollByUniqueItem(const UniqueItemData& item) {
    const std::int32_t now = _scrollAreaInputNavigation.GetListViewSelectCursorIndex(), found = FindData(item.uniqueId);
    // If the item is gone, the cursor stays close to its old place: at 7 with 5 rows left, it
    // moves to 4. The empty list is handled first because clamp needs an upper bound of at least
    // 0.
    const std::int32_t index = GetDataCount() == 0 ? -1 : std::clamp(found >= 0 ? found : now, 0, GetDataCount() - 1);
    // Returning here also leaves the scroll position alone when the cursor is already on the right
    // row.
    if (index == now)
        return;
    _scrollAreaInputNavigation.SetListViewSelectCursorByIndex(index);
    _scrollAreaInputNavigation.SetListViewSelectCursorScrollPosition();
}

void LegacyUIBlackSmithItemList::SetListViewRefreshSelectCursor() {
    // A cursor at 6 moves to 4 if 5 rows remain, and to -1 if the list is empty. A cursor of -1
    // stays as it is.
    _scrollAreaInputNavigation.SetListViewSelectCursorByIndex(
        std::min(_scrollAreaInputNavigation.GetListViewSelectCursorIndex(), GetDataCount() - 1));
    _scrollAreaInputNavigation.SetListViewTopFromSelectCursor();
}

const UIBlackSmithItemData* LegacyUIBlackSmithItemList::GetListViewSelectCursorData() {
    // The pointer leads into the list's own rows, so it must not be kept after the list is filled
    // again.
    return _scrollAreaInputNavigation.HasListViewSelectCursor()
               ? &GetData(_scrollAreaInputNavigation.GetListViewSelectCursorIndex())
               : nullptr;
}

void LegacyUIBlackSmithItemList::InputNavigationMove(const LegacyUIMenuInputNavigationMoveEvent& event) {
    _scrollAreaInputNavigation.InputNavigationMove(event);
}

void LegacyUIBlackSmithItemList::InputNavigationSubmit() {
    // Passes a temporary copy for the same reason as OnPointerUp: the callback may replace the
    // rows that the pointer refers to. A submit is reported like a push of the row's button.
    if (const UIBlackSmithItemData* const row = GetListViewSelectCursorData(); row && selectedCallBack)
        selectedCallBack(UIBlackSmithItemData(*row), PushedButtonType::Use);
}

} // namespace game
