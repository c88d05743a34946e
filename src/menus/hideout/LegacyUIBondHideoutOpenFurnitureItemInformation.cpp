/*
 * Runs the window that lists the materials of a piece of furniture, with a button to build it.
 * UpdateItemList hands the rows to the scroll list and switches the button, and UpdateItem fills
 * the list's reusable cells. A press on a cell's button, or a submit with the cursor on that row,
 * reaches the owner through pointerUpCallBack, which must be set before input arrives. The confirm
 * button has no callback: its state is read through GetConfirmButtonPushedFlag.
 */
#include "menus/hideout/LegacyUIBondHideoutOpenFurnitureItemInformation.h"

#include "core/const/msgno/BondMenuMsgNo.h"
#include "data/text/FieldMessageResource.h"
#include "engine/canvas/RectTransform.h"
#include "field/FieldContext.h"
#include "ui/panel/UIGlobal.h"
#include "ui/panel/UIPreset.h"

#include <algorithm>
#include <utility>

namespace game {
namespace {

constexpr float openMaterialsHeight = 375;

} // namespace

// The list is built on the window's transform, so _window must stay declared before _materialList.
LegacyUIBondHideoutOpenFurnitureItemInformation::LegacyUIBondHideoutOpenFurnitureItemInformation(
    UICanvas& canvas, const FieldContext& fieldContext)
    : _window(canvas, "OpenFurnitureInformation", 108, *fieldContext.uiCreator),
      _materialList(_window.GetTransform(), "ScrollArea"),
      _confirmButton(*fieldContext.uiCreator) {
    using Cell = LegacyUIBondHideoutOpenFurnitureMaterialItem;
    _materialList.CreateScrollAreaObject(LegacyUITableView::ScrollDirection::Vertical, Cell::Width, Cell::Height,
                                         Cell::Width, openMaterialsHeight, *this, *fieldContext.uiCreator);
    _materialList.SetPosition(0, 24);
    // Four cells are enough for any scroll position if the rows lie edge to edge: two whole rows
    // take 272 of the 375 units, and the other 103 can show parts of two more.
    _materialList.CreateMenuItems(4, [&] {
        return std::make_unique<Cell>(_materialList.GetContentRectTransform(), *fieldContext.uiCreator,
                                      *fieldContext.messageResource);
    });
    _materialList.AttachInputNavigation(_navigation);
    // The navigation counts in data rows, not cells. Both callbacks hold this, so the object must
    // not move.
    _navigation.selectCallback = [this](std::int32_t index) {
        ShowCursor(index, _navigation.GetListViewShowSelectCursor());
    };
    _navigation.deselectCallback = [this](std::int32_t index) { ShowCursor(index, false); };
    _confirmButton.SetParent(_window.GetTransform());
    _confirmButton.baseImage.SetPart(UIPreset::GetCommonTexture(), 584, 400, 56, 48);
    _confirmButton.baseImage.SetNinePatchBorder(24, 0, 24, 0);
    _confirmButton.SetSizeAndColliderSize(320, 80);
    _confirmButton.SetPosition(0, -220);
    _confirmButton.SetFontSize(40);
    _confirmButton.SetTextOutlineEnabled(true);
    _confirmButton.SetText(
        fieldContext.messageResource->bondMenuMessage.GetMessage(BondMenuMsgNo::BOND_MENU_MSG_FURNITURE_CREATE));
}

// The list lies inside the window, so it goes first.
void LegacyUIBondHideoutOpenFurnitureItemInformation::Destroy() {
    _materialList.Destroy();
    _window.Destroy();
}

void LegacyUIBondHideoutOpenFurnitureItemInformation::UpdateItemList(std::vector<Material> rows) {
    // Has to read the rows before they are moved away. Finished, Finished, Use gives false; an
    // empty list gives true.
    SetConfirmButtonEnabled(std::ranges::all_of(
        rows, [](const Material& row) { return row.buttonType == Material::ButtonType::Finished; }));
    _materialList.SetData(std::move(rows));
    _materialList.InitList();
    _materialList.SetPrevScrollPosition();
}

// Keeps _isComplete, the button's control state and its look in step. Both pictures are 56 by 48
// on the same line of the texture, so only x differs.
void LegacyUIBondHideoutOpenFurnitureItemInformation::SetConfirmButtonEnabled(bool enabled) {
    _isComplete = enabled;
    _confirmButton.SetEnableControlReserve(enabled);
    _confirmButton.SetEnableControlColor(enabled);
    _confirmButton.baseImage.SetUVPixel(enabled ? 584 : 752, 400, 56, 48);
    _confirmButton.SetTextColor(enabled ? engine::Color::White() : UIGlobal::DISABLED_COLOR);
    _confirmButton.SetTextOutlineColor(enabled ? engine::Color32(183, 78, 13, 255) : engine::Color32(0, 0, 0, 255));
}

void LegacyUIBondHideoutOpenFurnitureItemInformation::SetEnableControl(bool enabled) {
    _materialList.SetEnableControl(enabled);
    _confirmButton.SetEnableControl(enabled);
}

// Controls go on when the animation starts, not when it ends.
void LegacyUIBondHideoutOpenFurnitureItemInformation::StartOpenAnimation() {
    _window.StartOpenAnimation();
    SetEnableControl(true);
}

void LegacyUIBondHideoutOpenFurnitureItemInformation::StartCloseAnimation() {
    _window.StartCloseAnimation();
    SetEnableControl(false);
}

// List of materials

void LegacyUIBondHideoutOpenFurnitureItemInformation::UpdateItem(std::int32_t viewIndex, std::int32_t dataIndex) {
    // Cells are reused while scrolling: cell 0 may show row 4, for example. Storing dataIndex in
    // the cell lets OnPointerUp and ShowCursor find the row again.
    LegacyUIBondHideoutOpenFurnitureMaterialItem& cell = _materialList.GetItem(viewIndex);
    cell.allIndex = dataIndex;
    cell.SetData(_materialList.GetData(dataIndex));
    // Must follow SetData, which repaints the plate without the cursor tint.
    cell.SetSelectCursor(_navigation.GetListViewShowSelectCursor() &&
                         dataIndex == _navigation.GetListViewSelectCursorIndex());
}

void LegacyUIBondHideoutOpenFurnitureItemInformation::OnPointerUp(const engine::PointerEvent& event,
                                                                  std::int32_t /*viewIndex*/) {
    const LegacyUIBondHideoutOpenFurnitureMaterialItem* const cell = _materialList.FindItem(event);
    if (!cell || !cell->IsUsePushed(event))
        return;
    if (_navigation.HasListViewSelectCursor())
        _navigation.OnPointerUp(cell->allIndex);
    // Copy the row, as the callback may refill the list.
    const Material row = _materialList.GetData(cell->allIndex);
    pointerUpCallBack(row);
}

void LegacyUIBondHideoutOpenFurnitureItemInformation::ShowCursor(std::int32_t index, bool show) {
    // A row that is scrolled out of view may have no cell, and then nothing happens here;
    // UpdateItem sets the tint when the row gets one. Inactive cells are skipped, as their index
    // may be out of date.
    for (std::int32_t i = 0; i < _materialList.GetItemCount(); ++i)
        if (_materialList.GetItem(i).IsActive() && _materialList.GetItem(i).allIndex == index)
            _materialList.GetItem(i).SetSelectCursor(show);
}

void LegacyUIBondHideoutOpenFurnitureItemInformation::SetListViewShowSelectCursor(bool show) {
    _navigation.SetListViewShowSelectCursor(show);
    ShowCursor(_navigation.GetListViewSelectCursorIndex(), show);
}

void LegacyUIBondHideoutOpenFurnitureItemInformation::SetListViewDefaultSelectCursorAndScroll() {
    // An empty list has no row 0, so -1 stands for no row.
    _navigation.SetListViewSelectCursorByIndex(_materialList.GetDataCount() > 0 ? 0 : -1);
    _navigation.SetListViewSelectCursorScrollPosition();
}

const LegacyUIBondHideoutOpenFurnitureItemInformation::Material*
LegacyUIBondHideoutOpenFurnitureItemInformation::GetListViewSelectCursorData() {
    return _navigation.HasListViewSelectCursor() ? &_materialList.GetData(_navigation.GetListViewSelectCursorIndex())
                                                 : nullptr;
}

void LegacyUIBondHideoutOpenFurnitureItemInformation::InputNavigationSubmit() {
    // The pointer leads into the list's data, so the callback gets a copy here too. Rows with
    // another button type ignore the submit.
    const Material* const row = GetListViewSelectCursorData();
    if (row && row->buttonType == Material::ButtonType::Use)
        pointerUpCallBack(Material(*row));
}

} // namespace game
