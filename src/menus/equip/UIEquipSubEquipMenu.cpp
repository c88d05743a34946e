/*
 * Shows a character's extra equipment as a scrolling grid of item tiles and reports which slot the
 * player taps. SetData fills the list from the current status, and the list then has UpdateItem
 * bind its cells to entries. Each cell's tag holds the entry it shows, so taps and highlights work
 * with slot numbers and not with cell positions. _selectedIndex is the lasting record of the
 * selection; the tiles only mirror it.
 */
#include "menus/equip/UIEquipSubEquipMenu.h"

#include "core/const/SoundConstant.h"
#include "core/const/msgno/StatusMenuMsgNo.h"
#include "core/sound/SoundManager.h"
#include "data/player/UserData.h"
#include "data/player/status/CharacterStatus.h"
#include "engine/canvas/RectTransform.h"
#include "menus/status/StatusMenuContext.h"
#include "menus/status/StatusMenuParts.h"

#include <utility>

namespace game {
namespace {

// Five columns of 92 take 460 of the 470 visible units. The visible height of 360 can touch at
// most five rows at once, so 25 cells are enough for any number of slots.
constexpr std::int32_t subEquipColumns = 5, subEquipCells = 25, subEquipCellSize = 92;

} // namespace

class UIEquipSubEquipMenu::Cell final : public LegacyUITableViewItemBase {
public:
    Cell(engine::RectTransform& parent, UIResourceManager& icons, const StatusMenuContext& context)
        : LegacyUITableViewItemBase(parent),
          tile(*rectTransform, {.size = 85, .iconSize = 85, .selectionSize = 92, .level = {-34, -13}, .firstStar = -26},
               icons, context) {
        SetSize(subEquipCellSize, subEquipCellSize);
    }

    UIEquipItemTile tile;
};

UIEquipSubEquipMenu::UIEquipSubEquipMenu(engine::RectTransform& parent, const StatusMenuContext& context)
    : LegacyUIObjectBase(parent, "SubEquipMenu"),
      _context(context),
      _baseImage(StatusMenuParts::CreatePanel(GetTransform(), *context.fieldContext.uiCreator)),
      _scrollArea(GetTransform(), "ScrollArea") {
    SetAnchor(RectTransformAnchor::Top | RectTransformAnchor::Left);
    SetSize(Width, Height);
    _baseImage.SetSize(Width, Height);
    _baseImage.SetAlphaColor(0.85f);
    _scrollArea.CreateScrollAreaObject(LegacyUITableView::ScrollDirection::Vertical, subEquipCellSize, subEquipCellSize,
                                       Width - 30, Height - 30, *this, *context.fieldContext.uiCreator);
    _scrollArea.CreateMenuItems(subEquipCells, [&] {
        return std::make_unique<Cell>(_scrollArea.GetContentRectTransform(), _uiResourceManager, context);
    });
}

void UIEquipSubEquipMenu::Destroy() {
    _scrollArea.Destroy();
    LegacyUIObjectBase::Destroy();
}

void UIEquipSubEquipMenu::Update() {
    for (std::int32_t i = 0; i < _scrollArea.GetItemCount(); ++i)
        _scrollArea.GetItem(i).tile.Update();
    _scrollArea.Update();
}

void UIEquipSubEquipMenu::SetData() {
    _scrollArea.ClearData();
    // Each id adds one entry, even when its slot is empty, so an entry's index is also its slot
    // number.
    for (const std::int64_t id : _context.GetStatus().subEquipData.itemUniqueIds)
        _scrollArea.AddData(CharacterStatusUtil::GetEquipItem(id, _context.fieldContext.userData->inventory));
    const std::int32_t count = _scrollArea.GetDataCount();
    // Rounds the row count up: 7 entries give (7 + 4) / 5 = 2 rows, and none give 0.
    _scrollArea.InitList(subEquipColumns, (count + subEquipColumns - 1) / subEquipColumns, count);
    _scrollArea.SetPrevScrollPosition();
    _scrollArea.ShowEmptyText(_context.GetText(StatusMenuMsgNo::EQUIP_SUB_LIST_MENU_EMPTY),
                              *_context.fieldContext.uiCreator);
}

// Doesn't call pointerUpButtonCallBack, so other code can set the selection without triggering it.
// Slots that no cell shows at the moment get their highlight later, from _selectedIndex in
// UpdateItem.
void UIEquipSubEquipMenu::SelectSlot(std::int32_t slot) {
    _selectedIndex = slot;
    for (std::int32_t i = 0; i < _scrollArea.GetItemCount(); ++i)
        _scrollArea.GetItem(i).tile.SetSelected(_scrollArea.GetItem(i).tag == slot);
}

void UIEquipSubEquipMenu::UpdateItem(std::int32_t viewIndex, std::int32_t dataIndex) {
    Cell& cell = _scrollArea.GetItem(viewIndex);
    cell.tag = dataIndex;
    // The last row may be only partly filled: with 7 entries in two rows, indices 7 to 9 have no
    // data and their cells are hidden.
    cell.SetActive(dataIndex < _scrollArea.GetDataCount());
    if (!cell.IsActive())
        return;
    const UniqueItemData* const item = _scrollArea.GetData(dataIndex).get();
    cell.tile.SetItem(item, _context.GetItemData(item));
    cell.tile.SetSelected(dataIndex == _selectedIndex);
}

void UIEquipSubEquipMenu::OnPointerUp(const engine::PointerEvent& event, std::int32_t /*viewIndex*/) {
    const Cell* const cell = _scrollArea.FindItem(event);
    if (!cell)
        return;
    SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_OK);
    // Stores the new slot and compares the old one in a single step. Tapping the selected slot
    // again plays the sound but doesn't call the callback.
    if (std::exchange(_selectedIndex, cell->tag) == cell->tag)
        return;
    SelectSlot(cell->tag);
    pointerUpButtonCallBack(cell->tag);
}

} // namespace game
