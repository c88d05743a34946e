/*
 * Shows saved sets or appearances a page at a time and turns presses into selections and
 * callbacks. UpdateItemList copies all rows and calls ShowPage, which hands one page of them to
 * the scroll area; UpdateItem fills a cell from a row. The selection is an index within the
 * current page, so it's cleared whenever a page is shown. Page changes are handled in Update,
 * whereas the owner has to poll the tool buttons and the close button through their getters.
 */
#include "menus/template/UIDividedEquipTemplateMenu.h"

#include "core/const/SoundConstant.h"
#include "core/const/msgno/StatusMenuMsgNo.h"
#include "core/sound/SoundManager.h"
#include "data/text/FieldMessageResource.h"
#include "data/text/TextUtil.h"
#include "engine/canvas/RectTransform.h"
#include "engine/text/TextGenerator.h"
#include "ui/panel/UICanvas.h"
#include "ui/panel/UIGlobal.h"
#include "ui/panel/UIPreset.h"
#include "ui/panel/UIResource.h"
#include "ui/widgets/LegacyUICreator.h"
#include "ui/widgets/text/CustomText.h"
#include "ui/widgets/text/CustomTextExtension.h"

#include <algorithm>

namespace game {
namespace {

using TemplateNo = StatusMenuMsgNo;
using TemplateAnchor = RectTransformAnchor;

// Apart from the list's width, these are the heights of the areas above and below the list, which
// SetSize subtracts from the window's height.
constexpr float listWidth = 500, headerSize = 80, countSize = 54, footerSize = 75;

struct TemplateButton {
    TemplateAnchor anchor;
    engine::Vector2 position, size;
    std::int32_t text;
    engine::Color color;
};

// Gives the tool buttons and the close button the same look. The area that reacts to touch is
// always 160 by 80, which is larger than the buttons drawn here, at 130 by 58 or 130 by 50.
LegacyUIRawImageButton CreateTemplateButton(engine::RectTransform& parent, const TemplateButton& layout,
                                            const Message& message, const LegacyUICreator& uiCreator) {
    LegacyUIRawImageButton button(uiCreator);
    button.SetParent(parent);
    button.baseImage.SetPart(UIResource::IMPROVE_COMMON, 268, 250, 44, 44);
    button.baseImage.SetNinePatchBorder(21, 21, 21, 21);
    button.SetAnchor(layout.anchor);
    button.SetPosition(layout.position.x, layout.position.y);
    button.SetSize(layout.size.x, layout.size.y);
    button.SetColliderSize(160, 80);
    button.SetBaseColor(layout.color);
    button.SetText(message.GetMessage(layout.text));
    button.SetTextColor(UIGlobal::NORMAL_TEXT_COLOR_WHITE);
    return button;
}

// The texts must be in the order of the ToolButton values, because GetPushedToolButton converts
// the index of a button directly to that type. `index` must be from 0 to 3.
TemplateButton GetToolButton(std::size_t index) {
    constexpr std::int32_t texts[] = {TemplateNo::EQUIP_TEMPLATE_BUTTON_OVERWRITE,
                                      TemplateNo::EQUIP_TEMPLATE_BUTTON_RENAME, TemplateNo::EQUIP_TEMPLATE_BUTTON_MOVE,
                                      TemplateNo::EQUIP_TEMPLATE_BUTTON_DELETE};
    // The four buttons are centred at x = -195, -65, 65 and 195. As each is 130 wide, they form a
    // row without gaps, symmetric about the middle of the window. The last one, which deletes, is
    // red.
    return {TemplateAnchor::Top,
            {-195 + 130 * static_cast<float>(index), -35},
            {130, 58},
            texts[index],
            index == 3 ? UIGlobal::IMAGE_COLOR_RED : UIGlobal::IMAGE_COLOR_ORANGE};
}

} // namespace

// Members are initialised in the order of their declaration, so _message and _animObject must be
// declared before the members that are built from them. The kind decides what a row's button says:
// an equipment set offers its details, while an appearance can be worn directly and also has a
// text for the preview.
UIDividedEquipTemplateMenu::UIDividedEquipTemplateMenu(Kind kind, UICanvas& uiCanvas,
                                                       const FieldMessageResource& message,
                                                       const LegacyUICreator& uiCreator)
    : _message(message.statusMenuMessage),
      _uiCreator(uiCreator),
      _kind(kind),
      _itemTexts{_message.GetMessage(kind == Kind::Equip ? TemplateNo::EQUIP_TEMPLATE_BUTTON_DETAIL
                                                         : TemplateNo::EQUIP_TEMPLATE_BUTTON_EQUIP),
                 _message.GetMessage(TemplateNo::AVATAR_TEMPLATE_ITEM_BUTTON_ADD),
                 kind == Kind::Equip ? "" : _message.GetMessage(TemplateNo::AVATAR_TEMPLATE_ITEM_BUTTON_PREVIEW_TAP)},
      _animObject(uiCanvas.getTransform(), "EquipItemListWindow"),
      _baseImage(_animObject.GetTransform(),
                 {.type = LegacyUIRawImage::ImageType::NinePatch,
                  .slot = UIResource::IMPROVE_COMMON,
                  .part = {426, 284, 16, 16},
                  .border = {8, 8, 8, 8},
                  .color = UIGlobal::IMAGE_COLOR_BLACK},
                 uiCreator),
      _baseFrameImage(_animObject.GetTransform(),
                      {.type = LegacyUIRawImage::ImageType::NinePatch,
                       .slot = UIResource::IMPROVE_COMMON,
                       .part = {114, 196, 28, 28},
                       .border = {13, 13, 13, 13},
                       .anchor = TemplateAnchor::Top},
                      uiCreator),
      _scrollArea(_animObject.GetTransform(), "ScrollArea"),
      _toolBarButtons{CreateTemplateButton(_animObject.GetTransform(), GetToolButton(0), _message, uiCreator),
                      CreateTemplateButton(_animObject.GetTransform(), GetToolButton(1), _message, uiCreator),
                      CreateTemplateButton(_animObject.GetTransform(), GetToolButton(2), _message, uiCreator),
                      CreateTemplateButton(_animObject.GetTransform(), GetToolButton(3), _message, uiCreator)},
      _closeButton(CreateTemplateButton(_animObject.GetTransform(),
                                        {TemplateAnchor::Bottom | TemplateAnchor::Left,
                                         {80, 37},
                                         {130, 50},
                                         TemplateNo::STATUS_MENU_MSG_ADJUST_CLOSE_BUTTON,
                                         UIGlobal::IMAGE_COLOR_BLACK},
                                        _message, uiCreator)),
      _templateNumBaseImage(_animObject.GetTransform(),
                            {.type = LegacyUIRawImage::ImageType::NinePatch,
                             .slot = UIResource::IMPROVE_COMMON,
                             .part = {268, 250, 44, 44},
                             .border = {21, 21, 21, 21},
                             .anchor = TemplateAnchor::Top | TemplateAnchor::Right,
                             .position = {-60, -100},
                             .size = {96, 50},
                             .color = UIGlobal::IMAGE_COLOR_BLACK},
                            uiCreator),
      _templateNumText(CustomTextExtension::Place(uiCreator.CreateText(), _animObject.GetTransform(),
                                                  {.anchor = TemplateAnchor::Top | TemplateAnchor::Right,
                                                   .position = {-60, -100},
                                                   .size = {90, 22},
                                                   .alignment = engine::TextAnchor::MiddleCenter})),
      _pager(_animObject.GetTransform(), {.x = 72, .y = 32, .width = 260, .visibleSinglePage = true}, uiCreator) {
    _baseImage.SetAlphaColor(UIGlobal::ALPHA_75);
    _closeButton.SetBackKey(true);
    // A page has at most TemplateViewLimit rows, so there is always a cell for each of them, plus
    // a spare one.
    constexpr std::int32_t cellCount = TemplateViewLimit + 1;
    // The height of 480 is provisional; SetSize replaces it with one that fits the window.
    _scrollArea.CreateScrollAreaObject(LegacyUITableView::ScrollDirection::Vertical,
                                       UIDividedEquipTemplateMenuItem::Width, UIDividedEquipTemplateMenuItem::Height,
                                       listWidth, 480, *this, uiCreator);
    _scrollArea.CreateMenuItems(cellCount, [&] {
        return std::make_unique<UIDividedEquipTemplateMenuItem>(_scrollArea.GetContentRectTransform(), uiCreator);
    });
    _scrollArea.SetAnchor(TemplateAnchor::Top);
    _animObject.SetAnchor(TemplateAnchor::Bottom | TemplateAnchor::Right);
    _animObject.SetLoopObject(this);
    _animObject.SetActive(false);
    // Nothing is selected yet, so the tools have no row to act on.
    SetToolbarEnableControlAndColor(false);
}

// The scroll area goes first because it's attached to _animObject. The other widgets are attached
// there too and have no call of their own here.
void UIDividedEquipTemplateMenu::Destroy() {
    _scrollArea.Destroy();
    _animObject.Destroy();
}

void UIDividedEquipTemplateMenu::SetSize(float width, float height) {
    // With a height of 800, the list gets 800 - 80 - 54 - 75 = 591.
    const float listHeight = height - headerSize - countSize - footerSize;
    // This is the centre of the list, measured downwards from the top edge. In the same example
    // it's -295.5 - 80 - 54 = -429.5.
    const float listY = -listHeight / 2 - headerSize - countSize;
    _animObject.SetSize(width, height);
    _baseImage.SetSize(width, height);
    // The frame shares the list's centre and is slightly larger, so it sticks out by 10 at each
    // side and by 8.5 above and below.
    _baseFrameImage.SetSize(listWidth + 20, listHeight + 17);
    _baseFrameImage.SetPosition(0, listY);
    _scrollArea.SetScrollAreaAndScrollbarSize(listWidth, listHeight);
    _scrollArea.SetPosition(0, listY);
}

void UIDividedEquipTemplateMenu::StartOpenAnimation() {
    _animObject.StartOpenAnimation();
    SetEnableControl(true);
}
// Unlike opening, closing takes effect immediately. Input is turned off as well, so that a hidden
// window doesn't react.
void UIDividedEquipTemplateMenu::StartCloseAnimation() {
    _animObject.CloseImmediate();
    SetEnableControl(false);
}

void UIDividedEquipTemplateMenu::SetEnableControl(bool enabled) {
    // Remembered because SetToolbarEnableControlAndColor applies it to the tool buttons again each
    // time the selection changes.
    _enableControl = enabled;
    for (LegacyUIRawImageButton& button : _toolBarButtons)
        button.SetEnableControl(enabled);
    _closeButton.SetEnableControl(enabled);
    _pager.SetEnableControl(enabled);
    _scrollArea.SetEnableControl(enabled);
}

void UIDividedEquipTemplateMenu::Update() {
    // Pages count from 1, so 0 means that no page button was pushed.
    if (const std::int32_t page = _pager.GetPushedPage()) {
        SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_OK);
        ShowPage(page);
    }
    _scrollArea.Update();
    for (std::int32_t i = 0; i < _scrollArea.GetItemCount(); ++i)
        if (_scrollArea.GetItem(i).IsActive())
            _scrollArea.GetItem(i).Update(_uiResourceManager);
}

UIDividedEquipTemplateMenu::ToolButton UIDividedEquipTemplateMenu::GetPushedToolButton() const {
    // If several buttons were pushed in the same frame, the one with the lowest index counts.
    for (std::size_t i = 0; i < ToolButtonMax; ++i)
        if (_toolBarButtons[i].GetPushedFlag())
            return static_cast<ToolButton>(i);
    return ToolButton::None;
}

bool UIDividedEquipTemplateMenu::GetPushedFlagCloseButton() const { return _closeButton.GetPushedFlag(); }

// Filling the list

void UIDividedEquipTemplateMenu::UpdateItemList(std::span<const Row> rows, std::int32_t capacity) {
    // The menu keeps its own copy, so it can change pages later without the caller's list.
    _rows.assign(rows.begin(), rows.end());
    // The rows may include unused ones, which offer to add a set, so the size of the list isn't
    // the number of saved sets.
    const auto used = static_cast<std::int32_t>(std::ranges::count(_rows, true, &Row::used));
    _templateNumText->SetText(TextUtil::CommonFraction(used, capacity));
    // The count turns red when the storage is full: 29 of 30 is white, 30 of 30 is red.
    _templateNumText->SetColor(used < capacity ? UIGlobal::NORMAL_TEXT_COLOR_WHITE : UIGlobal::IMAGE_COLOR_RED);
    // Rounds up. If a page had 10 rows, 21 rows would give (21 + 9) / 10 = 3 pages. An empty list
    // gives 0, which is raised to 1 below so that there's always a page to show.
    const auto pages = (static_cast<std::int32_t>(_rows.size()) + TemplateViewLimit - 1) / TemplateViewLimit;
    _pager.SetPages(std::max(pages, 1));
    // Stays on the current page where possible. If the player is on page 3 and only 2 pages are
    // left after a deletion, page 2 is shown.
    ShowPage(std::clamp(_pager.GetCurrentPage(), 1, _pager.GetPages()));
}

void UIDividedEquipTemplateMenu::ShowPage(std::int32_t page) {
    _pager.SetCurrentPage(page);
    // The old index would point to a different row on the new page, and the tools would then act
    // on a row the player hasn't chosen.
    _selectedIndex = -1;
    SetToolbarEnableControlAndColor(false);
    // With 10 rows per page and 13 rows in total, page 2 covers indices 10 to 12: `first` is 10,
    // and `last` is limited from 20 to 13.
    const auto first = static_cast<std::size_t>((page - 1) * TemplateViewLimit);
    const auto last = std::min(first + TemplateViewLimit, _rows.size());
    _scrollArea.ClearData();
    for (std::size_t i = first; i < last; ++i)
        _scrollArea.AddData(_rows[i]);
    // Comes after the data has been added, so that the cells are set up for the new page.
    _scrollArea.InitList();
    _scrollArea.ShowEmptyText(_message.GetMessage(_kind == Kind::Equip ? TemplateNo::EQUIP_TEMPLATE_EMPTY_LIST
                                                                       : TemplateNo::AVATAR_TEMPLATE_EMPTY_LIST),
                              _uiCreator);
}

// Returns null if no row is selected. The pointer refers to the scroll area's data, which ShowPage
// clears, so it must not be kept while the list is refilled.
const UIDividedEquipTemplateMenu::Row* UIDividedEquipTemplateMenu::GetSelectedData() {
    return _selectedIndex < 0 ? nullptr : &_scrollArea.GetData(_selectedIndex);
}

void UIDividedEquipTemplateMenu::UpdateItem(std::int32_t viewIndex, std::int32_t dataIndex) {
    UIDividedEquipTemplateMenuItem& item = _scrollArea.GetItem(viewIndex);
    // Cells are reused for different rows. OnPointerUp and SelectItemByIndex rely on this number
    // to find out which row a cell currently shows.
    item.itemIndex = dataIndex;
    item.SetData(_scrollArea.GetData(dataIndex), _itemTexts, _uiResourceManager);
    // Has to be set each time, as the cell may still be highlighted from the row it showed before.
    item.SetSelected(dataIndex == _selectedIndex);
}

void UIDividedEquipTemplateMenu::OnPointerUp(const engine::PointerEvent& event, std::int32_t /*viewIndex*/) {
    using Pushed = UIDividedEquipTemplateMenuItem::PushedButtonType;
    const UIDividedEquipTemplateMenuItem* const item = _scrollArea.FindItem(event);
    if (!item)
        return;
    const std::int32_t index = item->itemIndex;
    const Pushed pushed = item->GetPushedButtonType(event);
    const Row row = _scrollArea.GetData(index); // a copy, as the callbacks below may refill the list
    // An unused row can't be selected. Only its button has an effect, which is to add a set.
    if (!row.used) {
        if (pushed == Pushed::Button && addTemplateCallBack)
            addTemplateCallBack();
    } else if (pushed != Pushed::Base && index == _selectedIndex) {
        // Reached only if the row was already selected, so the first press on a row selects it and
        // a second one on its button or preview area acts. Either callback may be unset, in which
        // case nothing happens.
        if (const auto& callBack = pushed == Pushed::Button ? equipTemplateCallBack : previewTemplateCallBack)
            callBack(row);
    } else {
        // Handles a press on the body of a row, or on any part of a row that isn't selected.
        // Pressing the body of the selected row again removes the selection.
        const bool isNew = index != _selectedIndex;
        SoundManager::PlaySE(isNew ? SoundConstant::SE_UI_SCREEN_OK : SoundConstant::SE_UI_SCREEN_CANCEL);
        SelectItemByIndex(isNew ? index : -1);
    }
}

void UIDividedEquipTemplateMenu::SelectItemByIndex(std::int32_t index) {
    _selectedIndex = index;
    // Goes through all cells, so the previously selected one loses its highlight in the same pass.
    for (std::int32_t i = 0; i < _scrollArea.GetItemCount(); ++i)
        _scrollArea.GetItem(i).SetSelected(_scrollArea.GetItem(i).itemIndex == index);
    SetToolbarEnableControlAndColor(index >= 0);
}

// Combines two independent conditions: `enabled` says whether a row is selected, and
// _enableControl whether the window accepts input at all. The colours follow only the first, so
// the tools don't turn grey just because input is blocked for a while.
void UIDividedEquipTemplateMenu::SetToolbarEnableControlAndColor(bool enabled) {
    for (LegacyUIRawImageButton& button : _toolBarButtons) {
        button.SetEnableControlReserve(enabled);
        button.SetEnableControl(_enableControl);
        button.SetEnableControlColor(enabled);
        button.SetTextColor(enabled ? UIGlobal::NORMAL_TEXT_COLOR_WHITE
                                    : UIGlobal::NORMAL_TEXT_COLOR_WHITE * UIGlobal::GRAYOUT_COLOR);
    }
}

} // namespace game
