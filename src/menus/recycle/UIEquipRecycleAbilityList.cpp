/*
 * Shows a piece's ability slots through a few row widgets that are reused while scrolling.
 * UpdateList builds the data rows, and UpdateItem copies one of them into a widget when the scroll
 * area asks for it. The selection is stored in the data rows and mirrored in the widgets, while
 * the cursor is kept separately by the input navigation. A pointer press and a submit both end in
 * Toggle, which changes the selection and then notifies the owner through onPointerUp.
 */
#include "menus/recycle/UIEquipRecycleAbilityList.h"

#include "core/const/msgno/EquipRecycleMenuMsgNo.h"
#include "data/text/FieldMessageResource.h"
#include "engine/canvas/RectTransform.h"
#include "engine/text/TextGenerator.h"
#include "field/FieldContext.h"
#include "menus/recycle/EquipRecycleUtil.h"
#include "ui/panel/UIGlobal.h"
#include "ui/panel/UIPreset.h"
#include "ui/widgets/LegacyUICreator.h"
#include "ui/widgets/text/CustomText.h"
#include "ui/widgets/text/CustomTextExtension.h"

#include <algorithm>

namespace game {
namespace {

using AbilityNo = EquipRecycleMenuMsgNo;

} // namespace

UIEquipRecycleAbilityList::UIEquipRecycleAbilityList(engine::RectTransform& parent, const FieldContext& context)
    : _context(context), _scrollArea(parent, "AbilityList") {
    constexpr std::int32_t cellCount = 4;
    // With a height of 180, `top` is -147 + 90 = -57, which puts the image below at -8 and the
    // title at 12. Both move along if the area is moved or resized.
    constexpr float middle = -147, top = middle + ScrollAreaHeight / 2; // vertical positions within the panel
    const Message& messages = context.messageResource->equipRecycleMessage;
    const LegacyUICreator& uiCreator = *context.uiCreator;
    // The scroll area gets this object as its listener and the callbacks below capture it, so the
    // list must stay at its address.
    _scrollArea.CreateScrollAreaObject(LegacyUITableView::ScrollDirection::Vertical, UIEquipRecycleAbilityItem::Width,
                                       UIEquipRecycleAbilityItem::Height, ScrollAreaWidth, ScrollAreaHeight, *this,
                                       uiCreator);
    _scrollArea.CreateMenuItems(cellCount, [&] {
        // The rows keep a reference to the messages, so these must outlive the list.
        return std::make_unique<UIEquipRecycleAbilityItem>(_scrollArea.GetContentRectTransform(), messages, uiCreator);
    });
    _scrollArea.SetPosition(0, middle);
    _scrollArea.AttachInputNavigation(_scrollAreaInputNavigation);
    // Moving the cursor marks the new row only if the cursor is set to be visible; leaving a row
    // removes the mark in either case.
    _scrollAreaInputNavigation.selectCallback = [this](std::int32_t index) {
        ShowCursor(index, _scrollAreaInputNavigation.GetListViewShowSelectCursor());
    };
    _scrollAreaInputNavigation.deselectCallback = [this](std::int32_t index) { ShowCursor(index, false); };

    LegacyUIRawImage(parent,
                     {.type = LegacyUIRawImage::ImageType::NinePatch,
                      .slot = UIPreset::GetCommonTexture(),
                      .part = {512, 496, 24, 8},
                      .border = {8, 0, 8, 0},
                      .position = {0, top + 49},
                      .size = {448, 8}},
                     uiCreator);
    CustomTextExtension::Place(uiCreator.CreateText(), parent,
                               {.position = {0, top + 69},
                                .size = {448, 22},
                                .alignment = engine::TextAnchor::MiddleCenter,
                                .color = UIGlobal::NORMAL_TEXT_COLOR_WHITE})
        .SetText(messages.GetMessage(AbilityNo::ABILITY_LIST_TITLE));
}

void UIEquipRecycleAbilityList::UpdateList(const UniqueItemData& item, InfoType type) {
    const FieldMessageResource& messages = *_context.messageResource;
    const std::string& empty = messages.equipRecycleMessage.GetMessage(AbilityNo::ABILITY_LIST_ITEM_ABILITY_EMPTY);
    const std::int32_t count = EquipRecycleUtil::GetAbilityCount(item, *_context.masterDatas);
    // A negative count would turn into a huge size when cast, so it is raised to 0 first.
    std::vector<UIEquipRecycleAbilityData> rows(static_cast<std::size_t>(std::max(count, 0)));
    for (std::size_t i = 0; i < rows.size(); ++i) {
        rows[i].abilityIndex = static_cast<std::int32_t>(i);
        // A piece that still relies on its base number has slots but an empty ability list. With a
        // base of 2, this gives two free rows.
        rows[i].abilityId = i < item.recycleAbilities.size() ? item.recycleAbilities[i].abilityId : 0;
        rows[i].abilityName = rows[i].abilityId == 0 ? empty
                                                     : EquipRecycleUtil::GetAbilityName(
                                                           rows[i].abilityId, *_context.masterDatas, messages);
        rows[i].selectable = type == InfoType::Custom;
    }
    // With 3 slots the extra row gets index 3. It is selected from the start to stand out, but it
    // isn't selectable.
    if (type == InfoType::Overlimit && EquipRecycleUtil::CanHaveMoreAbilities(item, *_context.masterDatas))
        rows.push_back({.abilityIndex = count,
                        .abilityName = messages.equipRecycleMessage.GetMessage(AbilityNo::ABILITY_LIST_ITEM_OVERLIMIT),
                        .selected = true});
    _scrollArea.SetData(std::move(rows));
    _scrollArea.InitList();
    _scrollArea.ShowEmptyText(messages.equipRecycleMessage.GetMessage(AbilityNo::ABILITY_LIST_EMPTY_TEXT),
                              *_context.uiCreator);
}

void UIEquipRecycleAbilityList::UpdateItem(std::int32_t viewIndex, std::int32_t dataIndex) {
    _scrollArea.GetItem(viewIndex).SetData(_scrollArea.GetData(dataIndex));
    // The cursor mark belongs to the widget, not to the data, so it has to be set again when the
    // cursor's row is put into a widget.
    if (dataIndex == _scrollAreaInputNavigation.GetListViewSelectCursorIndex())
        ShowCursor(dataIndex, _scrollAreaInputNavigation.GetListViewShowSelectCursor());
}

// Selection

const UIEquipRecycleAbilityData* UIEquipRecycleAbilityList::GetSelectedData() {
    // The pointer leads into the list's own data, so don't keep it across UpdateList, which
    // replaces the rows.
    for (std::int32_t i = 0; i < _scrollArea.GetDataCount(); ++i)
        if (_scrollArea.GetData(i).selected)
            return &_scrollArea.GetData(i);
    return nullptr;
}

// Updates the data for all rows, but the widgets only for those they currently hold; UpdateItem
// brings the others up to date when they scroll into view. An index of -1 matches no data row and
// so clears the selection.
void UIEquipRecycleAbilityList::Select(std::int32_t index) {
    for (std::int32_t i = 0; i < _scrollArea.GetDataCount(); ++i)
        _scrollArea.GetData(i).selected = i == index;
    for (std::int32_t i = 0; i < _scrollArea.GetItemCount(); ++i)
        _scrollArea.GetItem(i).SetSelected(_scrollArea.GetItem(i).index == index);
}

// Unlike Toggle, this doesn't call onPointerUp, so the owner can set the selection without
// triggering its own handler.
void UIEquipRecycleAbilityList::SelectByAllIndex(std::int32_t index) {
    Select(index);
    if (index >= 0)
        _scrollArea.SetScrollPositionByDataIndex(index);
}

void UIEquipRecycleAbilityList::Toggle(std::int32_t index) {
    // Pressing the selected row again clears the selection. The index must be that of an existing
    // row.
    Select(_scrollArea.GetData(index).selected ? -1 : index);
    // Called after the change, so that GetSelectedData gives the handler the new state. Calling an
    // empty std::function would throw, hence the check.
    if (onPointerUp)
        onPointerUp();
}

void UIEquipRecycleAbilityList::OnPointerUp(const engine::PointerEvent& event, std::int32_t /*viewIndex*/) {
    const UIEquipRecycleAbilityItem* const item = _scrollArea.FindItem(event);
    if (!item)
        return;
    const std::int32_t index = item->index;
    // The navigation learns of the press only if its cursor is already on a row.
    if (_scrollAreaInputNavigation.HasListViewSelectCursor())
        _scrollAreaInputNavigation.OnPointerUp(index);
    Toggle(index);
}

// Cursor

void UIEquipRecycleAbilityList::ShowCursor(std::int32_t index, bool show) {
    // A row that is scrolled out of view has no widget, so nothing happens for it here. Inactive
    // widgets are skipped, as their index doesn't stand for a visible row.
    for (std::int32_t i = 0; i < _scrollArea.GetItemCount(); ++i)
        if (_scrollArea.GetItem(i).IsActive() && _scrollArea.GetItem(i).index == index)
            _scrollArea.GetItem(i).SetSelectCursor(show);
}

void UIEquipRecycleAbilityList::SetListViewShowSelectCursor(bool show) {
    // The setting is stored as well as applied, because UpdateItem and the select callback read it
    // later.
    _scrollAreaInputNavigation.SetListViewShowSelectCursor(show);
    ShowCursor(_scrollAreaInputNavigation.GetListViewSelectCursorIndex(), show);
}

void UIEquipRecycleAbilityList::SetListViewDefaultSelectCursorAndScroll() {
    // An empty list has no first row, so the cursor is set to -1, which means none.
    _scrollAreaInputNavigation.SetListViewSelectCursorByIndex(_scrollArea.GetDataCount() > 0 ? 0 : -1);
    _scrollAreaInputNavigation.SetListViewSelectCursorScrollPosition();
}

const UIEquipRecycleAbilityData* UIEquipRecycleAbilityList::GetListViewSelectCursorData() {
    // Without this check, an index of -1 would be used to read the data.
    return _scrollAreaInputNavigation.HasListViewSelectCursor()
               ? &_scrollArea.GetData(_scrollAreaInputNavigation.GetListViewSelectCursorIndex())
               : nullptr;
}

void UIEquipRecycleAbilityList::InputNavigationSubmit() {
    const UIEquipRecycleAbilityData* const row = GetListViewSelectCursorData();
    // Rows without a button ignore the submit. `abilityIndex` can be used as the row's position
    // because UpdateList numbers the rows in order from 0.
    if (row && row->selectable)
        Toggle(row->abilityIndex);
}

} // namespace game
