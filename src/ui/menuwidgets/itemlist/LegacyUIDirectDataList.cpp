/*
 * Shows a scrolling list of caller-supplied rows in a sliding window and turns taps into
 * callbacks. UpdateData hands the rows to the scroll area, and UpdateItem fills a button widget
 * for a row. The widget keeps the row's index in its tag, which OnPointerUp and Select use to get
 * from widget to row. Update polls the filter, sort and special buttons, while the owner polls the
 * back button.
 */
#include "ui/menuwidgets/itemlist/LegacyUIDirectDataList.h"

#include "core/const/BattleTypes.h"
#include "core/const/SoundConstant.h"
#include "core/const/msgno/CommonMsgNo.h"
#include "core/const/msgno/FieldMsgNo.h"
#include "core/const/msgno/ItemMenuMsgNo.h"
#include "core/sound/SoundManager.h"
#include "data/master/item/MasterItemData.h"
#include "data/text/FieldMessageResource.h"
#include "engine/canvas/RectTransform.h"
#include "ui/panel/UICanvas.h"

#include <utility>

namespace game {

// The window and scroll area are children of the animation object, so _animObject must stay
// declared before them. The references kept here must outlive the list.
LegacyUIDirectDataList::LegacyUIDirectDataList(UICanvas& uiCanvas, const FieldMessageResource& message,
                                               const MasterDatas& masterDatas, const LegacyUICreator& uiCreator)
    : _message(message),
      _masterDatas(masterDatas),
      _uiCreator(uiCreator),
      _animObject(uiCanvas.getTransform(), "ItemList"),
      _window(_animObject.GetTransform(), uiCreator),
      _scrollArea(_animObject.GetTransform(), "ScrollArea"),
      _specialActionSound(SoundConstant::SE_UI_SCREEN_OK) {
    _scrollArea.CreateScrollAreaObject(LegacyUITableView::ScrollDirection::Vertical, LegacyUIItemButton::Width,
                                       LegacyUIItemButton::Height, ScrollAreaWidth, ScrollAreaHeight, *this, uiCreator);
    _scrollArea.CreateMenuItems(5, [&] {
        return std::make_unique<LegacyUIItemButton>(_scrollArea.GetContentRectTransform(), message, uiCreator);
    });
    // The entries follow the order of ButtonIndex, so both must change together. Back and
    // SpecialAction share x -160, so the owner should show only one of them at a time. With a
    // width of 152, buttons 160 apart leave a gap of 8.
    const struct {
        LegacyUIMenuWindow::ButtonType type;
        std::string_view text;
        float x;
    } buttons[] = {
        {LegacyUIMenuWindow::ButtonType::Cancel, message.commonMessage.GetMessage(CommonMsgNo::COMMON_MSG_ALERT_CANCEL),
         -160},
        {LegacyUIMenuWindow::ButtonType::Normal, message.fieldMessage.GetMessage(FieldMsgNo::FIELD_MSG_FILTER_BUTTON),
         0},
        {LegacyUIMenuWindow::ButtonType::Normal, message.fieldMessage.GetMessage(FieldMsgNo::FIELD_MSG_SORT_BUTTON),
         160},
        {LegacyUIMenuWindow::ButtonType::Normal, "", -160},
    };
    _window.CreateButtons(std::size(buttons));
    for (std::int32_t i = 0; i < static_cast<std::int32_t>(std::size(buttons)); ++i) {
        _window.SetButton(i, buttons[i].type, buttons[i].text);
        _window.SetButtonSize(i, 152);
        _window.SetButtonPosition(i, buttons[i].x);
        _window.GetButton(i).SetActive(false);
    }
    _window.SetSize(Width, Height);
    _animObject.SetSize(Width, Height);
    _animObject.SetAnchor(RectTransformAnchor::Bottom | RectTransformAnchor::Left);
    _animObject.SetAnimationType(LegacyUIAnimationObjectNew::AnimationType::SlideInFromLeft);
    _animObject.SetLoopObject(this);
    _animObject.SetActive(false);
}

void LegacyUIDirectDataList::Destroy() {
    _scrollArea.Destroy();
    _animObject.Destroy();
}

// Replaces the rows as a whole, including their selected flags, so the caller decides which row
// starts selected.
void LegacyUIDirectDataList::UpdateData(std::vector<UIDirectData> rows) {
    _scrollArea.SetData(std::move(rows));
    _scrollArea.InitList();
    _scrollArea.ShowEmptyText(_message.itemMenuMessage.GetMessage(ItemMenuMsgNo::ITEM_MENU_MSG_MENU_EMPTY_LIST),
                              _uiCreator);
}

// Opening and closing the window

void LegacyUIDirectDataList::StartOpenAnimation() {
    _animObject.StartOpenAnimation();
    SetEnableControl(true);
}
void LegacyUIDirectDataList::StartCloseAnimation() {
    _animObject.StartCloseAnimation();
    SetEnableControl(false);
}
void LegacyUIDirectDataList::Close() {
    SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_CANCEL);
    StartCloseAnimation();
}

void LegacyUIDirectDataList::SetEnableControl(bool enabled) {
    _scrollArea.SetEnableControl(enabled);
    _window.SetEnableControl(enabled);
}

void LegacyUIDirectDataList::SetSpecialButtonName(std::string_view text) {
    _window.SetButton(SpecialAction, LegacyUIMenuWindow::ButtonType::Normal, text);
}

void LegacyUIDirectDataList::SetCancelSpecialAction(std::function<void()> callback) {
    SetSpecialActionButtonActive(true);
    _window.SetButton(SpecialAction, LegacyUIMenuWindow::ButtonType::Cancel,
                      _message.commonMessage.GetMessage(CommonMsgNo::COMMON_MSG_ALERT_CANCEL));
    _specialActionSound = SoundConstant::SE_UI_SCREEN_CANCEL;
    pointerUpSpecialButtonCallBack = std::move(callback);
}

// Presses are ignored while the window slides, so a closing window does not report another close.
bool LegacyUIDirectDataList::GetPushedFlagCloseButton() const {
    return !IsAnimation() && _window.GetButton(Back).GetPushedFlag();
}

void LegacyUIDirectDataList::Update() {
    _scrollArea.Update();
    const std::pair<ButtonIndex, const std::function<void()>*> callbacks[] = {
        {Filter, &pointerUpFilterButtonCallBack},
        {Sort, &pointerUpSortButtonCallBack},
        {SpecialAction, &pointerUpSpecialButtonCallBack}};
    // Handles at most one button per call: filter wins over sort, and sort over special. The sound
    // plays even if no callback is set. Nothing here touches the list after the callback, which
    // may change it.
    for (const auto& [button, callback] : callbacks)
        if (_window.GetButton(button).GetPushedFlag()) {
            SoundManager::PlaySE(button == SpecialAction ? _specialActionSound : SoundConstant::SE_UI_SCREEN_OK);
            if (*callback)
                (*callback)();
            return;
        }
}

// Updating the rows

void LegacyUIDirectDataList::UpdateItem(std::int32_t viewIndex, std::int32_t dataIndex) {
    LegacyUIItemButton& button = _scrollArea.GetItem(viewIndex);
    const UIDirectData& row = _scrollArea.GetData(dataIndex);
    button.tag = dataIndex;
    // ITEM and FISH are treated alike: both pass iconId, while NONE passes 0. If SetIcon returns
    // false for a row with an icon, a shop message replaces the row's own description.
    const bool hasIcon = row.iconType != UIDirectData::IconType::NONE;
    const bool isKnown = button.SetIcon(hasIcon ? row.iconId : 0, _masterDatas);
    button.SetItemName(row.title);
    button.SetItemExplanation(hasIcon && !isKnown ? _message.shopMessage.GetMessage(96) : row.desc);
    // These rows carry no rarity, level, slot or lock data, so the matching parts of the item
    // button get neutral or default values.
    button.SetAwaken(ItemAwakenType::None);
    button.SetRareRank(0);
    button.SetElementalIcon(ElementalType::None);
    button.SetItemLevel(_masterDatas);
    button.SetSlot();
    button.SetItemLocked();
    button.SetSelected(row.selected);
    button.SetEnabled(row.buttonFlag);
    if (row.buttonFlag)
        button.SetButtonText(row.buttonText);
}

// Without a callback, a tap does not even change the selection. With one, the callback also runs
// when the tap deselects the row, and receives the same value.
void LegacyUIDirectDataList::OnPointerUp(const engine::PointerEvent& event, std::int32_t /*viewIndex*/) {
    const LegacyUIItemButton* const button = _scrollArea.FindItem(event);
    if (!button || !pointerUpNumberCallBack)
        return;
    const std::int32_t index = button->tag;
    const UIDirectData& row = _scrollArea.GetData(index);
    if (row.buttonFlag && !button->GetPushedButtonFlag(event))
        return;
    // Both values come from the caller, so the result need not be the row's position in this list.
    const std::int32_t value = returnType == ReturnType::Tag ? row.tag : row.allIndex;
    Select(index);
    pointerUpNumberCallBack(value);
}

// Toggles one row and clears the others. If row 2 is selected, tapping row 1 leaves only row 1
// selected, and tapping it again leaves none.
void LegacyUIDirectDataList::Select(std::int32_t index) {
    const bool selected = !_scrollArea.GetData(index).selected;
    for (std::int32_t i = 0; i < _scrollArea.GetDataCount(); ++i)
        _scrollArea.GetData(i).selected = selected && i == index;
    // Refreshes the active widgets without rebuilding the list. Inactive ones are skipped, because
    // their tag need not refer to a current row.
    for (std::int32_t i = 0; i < _scrollArea.GetItemCount(); ++i)
        if (LegacyUIItemButton& button = _scrollArea.GetItem(i); button.IsActive())
            button.SetSelected(_scrollArea.GetData(button.tag).selected);
}

} // namespace game
