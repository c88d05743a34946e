/*
 * Shows settings in a scrolling list with a small, fixed set of row widgets. The scroll area calls
 * UpdateItem to bind a row to a data index, which the row keeps in its tag. OnPointerUp uses that
 * tag to find the setting behind a touched row and passes it to the callback.
 */
#include "menus/config/LegacyUIConfigList.h"

#include "ui/panel/UICanvas.h"

#include <memory>

namespace game {

LegacyUIConfigList::LegacyUIConfigList(UICanvas& canvas, const LegacyUICreator& uiCreator)
    : _animObject(canvas.getTransform(), "Configlist"),
      _window(_animObject.GetTransform(), uiCreator),
      _scrollArea(_animObject.GetTransform(), "ScrollArea") {
    constexpr float areaSize = 512;
    // An area of 512 fits 3.76 rows of 136, but a scrolled list can show parts of five: 36 of the
    // first, three full rows (408) and 68 of the last.
    constexpr std::int32_t itemNum = 5;
    _scrollArea.CreateScrollAreaObject(LegacyUITableView::ScrollDirection::Vertical, LegacyUIConfigButton::Width,
                                       LegacyUIConfigButton::Height, areaSize, areaSize, *this, uiCreator);
    _scrollArea.CreateMenuItems(itemNum, [&] {
        return std::make_unique<LegacyUIConfigButton>(_scrollArea.GetContentRectTransform(), uiCreator);
    });
    _animObject.SetAnchor(RectTransformAnchor::Left | RectTransformAnchor::Bottom);
    _animObject.SetAnimationType(LegacyUIAnimationObjectNew::AnimationType::SlideInFromLeft);
    _animObject.SetLoopObject(&_scrollArea);
    _animObject.SetSize(Width, Height);
    _animObject.SetActive(false);
    _window.SetSize(Width, Height);
}

void LegacyUIConfigList::Destroy() {
    _scrollArea.Destroy();
    _animObject.Destroy();
}

void LegacyUIConfigList::UpdateItemList(std::string_view title, std::vector<UIConfigData> list) {
    _window.SetTitle(title);
    // The new items must be in place before the list is initialised from them.
    _scrollArea.SetData(std::move(list));
    _scrollArea.InitList();
}

void LegacyUIConfigList::StartOpenAnimation() {
    _animObject.StartOpenAnimation();
    SetEnableControl(true);
}
void LegacyUIConfigList::StartCloseAnimation() {
    _animObject.StartCloseAnimation();
    // Input is cut off as soon as the list starts to leave, so no second setting can be chosen
    // during the slide.
    SetEnableControl(false);
}
void LegacyUIConfigList::SetEnableControl(bool enabled) {
    _scrollArea.SetScrollAreaEnabled(enabled);
    _scrollArea.SetEnableControl(enabled);
}

void LegacyUIConfigList::UpdateItem(std::int32_t viewIndex, std::int32_t dataIndex) {
    LegacyUIConfigButton& button = _scrollArea.GetItem(viewIndex);
    // The row's position in the view says nothing about its setting once the list has scrolled:
    // view row 1 may show item 6, and its tag is then 6.
    button.tag = dataIndex;
    button.SetData(_scrollArea.GetData(dataIndex));
}

// Rebinds each active row to the item it already shows, so changed values appear without moving
// the scroll position. Inactive rows are skipped.
void LegacyUIConfigList::UpdateButtons() {
    for (std::int32_t i = 0; i < _scrollArea.GetItemCount(); ++i)
        if (_scrollArea.GetItem(i).IsActive())
            UpdateItem(i, _scrollArea.GetItem(i).tag);
}

void LegacyUIConfigList::OnPointerUp(const engine::PointerEvent& event, std::int32_t) {
    const LegacyUIConfigButton* chosen = _scrollArea.FindItem(event);
    // A touch may end outside the rows, and the callback is optional, so both are checked.
    if (chosen && pointerUpCallBack)
        pointerUpCallBack(_scrollArea.GetData(chosen->tag));
}

} // namespace game
