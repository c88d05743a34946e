#include "ui/widgets/window/UISimpleButtonListMenu.h"

#include "engine/canvas/RectTransform.h"

#include <algorithm>

namespace game {

UISimpleButtonListMenu::UISimpleButtonListMenu(engine::RectTransform& parent, const LegacyUICreator& uiCreator)
    : _animObject(parent, "ListMenu"),
      _window(_animObject.GetTransform(), uiCreator),
      _scrollArea(_animObject.GetTransform(), "ScrollArea") {
    constexpr std::int32_t itemNum = 10;
    constexpr float areaSize = 512;
    _scrollArea.CreateScrollAreaObject(LegacyUITableView::ScrollDirection::Vertical, UISystemMenuItem::ItemWidth,
                                       UISystemMenuItem::ItemHeight, areaSize, areaSize, *this, uiCreator);
    _scrollArea.CreateMenuItems(
        itemNum, [&] { return std::make_unique<UISystemMenuItem>(_scrollArea.GetContentRectTransform(), uiCreator); });
    _scrollArea.AttachInputNavigation(_scrollAreaInputNavigation);
    _scrollAreaInputNavigation.selectCallback = [this](std::int32_t index) {
        ShowCursor(index, _scrollAreaInputNavigation.GetListViewShowSelectCursor());
    };
    _scrollAreaInputNavigation.deselectCallback = [this](std::int32_t index) { ShowCursor(index, false); };

    _keys.moveCallback = [this](const LegacyUIMenuInputNavigationMoveEvent& event) {
        InputNavigationMove(event);
        if (const UISystemMenuItemData* const button = GetListViewSelectCursorData(); button && onMoved)
            onMoved(*button);
    };
    _keys.submitCallback = [this] { InputNavigationSubmit(); };

    SetSize(Width, Height);
    _animObject.SetAnchor(RectTransformAnchor::Left | RectTransformAnchor::Bottom);
    _animObject.SetAnimationType(LegacyUIAnimationObjectNew::AnimationType::SlideInFromLeft);
    _animObject.SetLoopObject(&_scrollArea);
    _animObject.SetActive(false);
}

void UISimpleButtonListMenu::Destroy() {
    _scrollArea.Destroy();
    _animObject.Destroy();
}

void UISimpleButtonListMenu::SetSize(float w, float h) {
    _animObject.SetSize(w, h);
    _window.SetSize(w, h);
}

void UISimpleButtonListMenu::StartOpenAnimation() {
    _animObject.StartOpenAnimation();
    SetEnableControl(true);
}

void UISimpleButtonListMenu::StartOpenAnimation(std::int32_t type) {
    SetListViewDefaultSelectCursorAndScrollByType(type);
    if (!IsOpen())
        StartOpenAnimation();
}

void UISimpleButtonListMenu::StartCloseAnimation() {
    _animObject.StartCloseAnimation();
    SetEnableControl(false);
}

void UISimpleButtonListMenu::SetEnableControl(bool enabled) {
    _scrollArea.SetScrollAreaEnabled(enabled);
    _scrollArea.SetEnableControl(enabled);
}

void UISimpleButtonListMenu::AddData(std::int32_t type, std::string title) {
    _scrollArea.AddData({_scrollArea.GetDataCount(), type, std::move(title)});
}

UISystemMenuItemData* UISimpleButtonListMenu::FindData(std::int32_t type) {
    for (std::int32_t i = 0; i < _scrollArea.GetDataCount(); ++i)
        if (_scrollArea.GetData(i).itemType == type)
            return &_scrollArea.GetData(i);
    return nullptr;
}

UISystemMenuItem* UISimpleButtonListMenu::GetItemByAllIndex(std::int32_t allIndex) const {
    for (std::int32_t i = 0; i < _scrollArea.GetItemCount(); ++i)
        if (_scrollArea.GetItem(i).IsActive() && _scrollArea.GetItem(i).itemData.allIndex == allIndex)
            return &_scrollArea.GetItem(i);
    return nullptr;
}

engine::RectTransform* UISimpleButtonListMenu::GetButtonTransform(std::int32_t type) {
    const UISystemMenuItemData* data = FindData(type);
    const UISystemMenuItem* item = data ? GetItemByAllIndex(data->allIndex) : nullptr;
    return item ? item->rectTransform.Get() : nullptr;
}

void UISimpleButtonListMenu::SetEnableControlByType(std::int32_t type, bool enabled) {
    UISystemMenuItemData* data = FindData(type);
    if (!data)
        return;
    data->enable = enabled;
    if (UISystemMenuItem* item = GetItemByAllIndex(data->allIndex))
        ShowData(*item, data->allIndex);
}

void UISimpleButtonListMenu::UpdateItem(std::int32_t viewIndex, std::int32_t dataIndex) {
    ShowData(_scrollArea.GetItem(viewIndex), dataIndex);
}

void UISimpleButtonListMenu::ShowData(UISystemMenuItem& item, std::int32_t index) {
    item.SetData(_scrollArea.GetData(index));
    if (index == _scrollAreaInputNavigation.GetListViewSelectCursorIndex())
        item.SetSelectCursor(_scrollAreaInputNavigation.GetListViewShowSelectCursor());
}

void UISimpleButtonListMenu::OnPointerUp(const engine::PointerEvent& event, std::int32_t) {
    const UISystemMenuItem* item = _scrollArea.FindItem(event);
    if (!item || !(item->GetIsEnable() || _ignoreItemEnable))
        return;
    if (_scrollAreaInputNavigation.HasListViewSelectCursor())
        _scrollAreaInputNavigation.OnPointerUp(item->itemData.allIndex);
    Choose(item->itemData);
}

// Calls the owner's callback. `data` is a copy, because the callback can refill or destroy the menu.
void UISimpleButtonListMenu::Choose(UISystemMenuItemData data) const {
    if (pointerUpCallBack && (data.enable || _ignoreItemEnable))
        pointerUpCallBack(data);
}

void UISimpleButtonListMenu::ShowCursor(std::int32_t index, bool show) {
    if (UISystemMenuItem* item = GetItemByAllIndex(index))
        item->SetSelectCursor(show);
}

void UISimpleButtonListMenu::SetListViewShowSelectCursor(bool show) {
    _scrollAreaInputNavigation.SetListViewShowSelectCursor(show);
    ShowCursor(_scrollAreaInputNavigation.GetListViewSelectCursorIndex(), show);
}

void UISimpleButtonListMenu::SetListViewSelectCursorByIndex(std::int32_t index) {
    _scrollAreaInputNavigation.SetListViewSelectCursorByIndex(index);
}

void UISimpleButtonListMenu::SetListViewDefaultSelectCursorAndScroll() {
    SetListViewSelectCursorByIndex(_scrollArea.GetDataCount() > 0 ? 0 : -1);
    _scrollAreaInputNavigation.SetListViewSelectCursorScrollPosition();
}

void UISimpleButtonListMenu::SetListViewDefaultSelectCursorAndScrollByType(std::int32_t type) {
    const std::int32_t cursor = _scrollAreaInputNavigation.GetListViewSelectCursorIndex();
    const UISystemMenuItemData* data = FindData(type);
    const std::int32_t index = data ? data->allIndex : std::max(cursor, 0);
    if (index == cursor)
        return;
    SetListViewSelectCursorByIndex(index);
    _scrollAreaInputNavigation.SetListViewSelectCursorScrollPosition();
}

void UISimpleButtonListMenu::SetListViewRefreshSelectCursor() {
    SetListViewSelectCursorByIndex(
        std::min(_scrollAreaInputNavigation.GetListViewSelectCursorIndex(), _scrollArea.GetDataCount() - 1));
    _scrollAreaInputNavigation.SetListViewTopFromSelectCursor();
}

const UISystemMenuItemData* UISimpleButtonListMenu::GetListViewSelectCursorData() {
    return _scrollAreaInputNavigation.HasListViewSelectCursor()
               ? &_scrollArea.GetData(_scrollAreaInputNavigation.GetListViewSelectCursorIndex())
               : nullptr;
}

void UISimpleButtonListMenu::InputNavigationMove(const LegacyUIMenuInputNavigationMoveEvent& event) {
    _scrollAreaInputNavigation.InputNavigationMove(event);
}

void UISimpleButtonListMenu::InputNavigationSubmit() {
    if (const UISystemMenuItemData* data = GetListViewSelectCursorData())
        Choose(*data);
}

void UISimpleButtonListMenu::UpdateKeys(const PressListener* window) { _keys.Update(window); }

} // namespace game
