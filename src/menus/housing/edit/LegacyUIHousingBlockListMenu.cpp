/*
 * Lets the player pick an object from the inventory, using two tabs, a list and a detail panel.
 * Open stores the inventory and the current selection, then ShowTab builds the rows for one
 * category and ShowSelected marks the selection in the list and the panel. A tap on a cell or
 * another tab goes through the same methods. The rows are pointers into the caller's vector, which
 * must not be resized or destroyed while the menu uses them.
 */
#include "menus/housing/edit/LegacyUIHousingBlockListMenu.h"

#include "core/const/SoundConstant.h"
#include "core/const/msgno/HousingNpcuiMsgNo.h"
#include "core/sound/SoundManager.h"
#include "data/master/housing/MasterHousingObjectData.h"
#include "data/text/FieldMessageResource.h"
#include "menus/housing/edit/HousingEditWindow.h"

#include <algorithm>

namespace game {
namespace {

// The integer division 400 / 96 gives 4 cells in a row.
constexpr std::int32_t rowLength = LegacyUIHousingBlockListItem::ScrollAreaWidth / LegacyUIHousingBlockListItem::Width;
// Indexed by the tab number, so the order must match the AddTab calls in the constructor and the
// tab chosen in Open. Objects of other categories appear in neither tab.
constexpr HousingObjectCategory blockTabs[] = {HousingObjectCategory::Block, HousingObjectCategory::Furniture};

} // namespace

LegacyUIHousingBlockListMenu::LegacyUIHousingBlockListMenu(UICanvas& canvas, const LegacyUICreator& uiCreator,
                                                           const FieldMessageResource& message)
    : _list(canvas, uiCreator, std::ref(_icons), message),
      _tabs(_list.GetWindow().GetTransform(), 510, -232, uiCreator),
      _detail(_list.GetWindow().GetTransform(), uiCreator, _detailIcons, message) {
    using Text = HousingNpcuiMsgNo;
    const Message& texts = message.housingNpcuiMessage;
    _list.StandInMiddle();
    _list.SetSize(548, 636);
    _list.GetWindow().SetTitle(texts.GetMessage(Text::HOUSING_BLOCK_SELECT_TITLE));
    HousingEditWindow::CreateButtons(_list.GetWindow(), texts);
    // Replaces the width and positions set by CreateButtons, so it has to come after that call.
    // Positions 138 apart with a width of 120 leave a gap of 18.
    for (const std::int32_t button : {HousingEditWindow::Cancel, HousingEditWindow::Decide}) {
        _list.GetWindow().SetButtonSize(button, 120);
        _list.GetWindow().SetButtonPosition(button, button == HousingEditWindow::Cancel ? -180.f : -42.f);
    }
    _detail.SetPosition(0, -128);
    _tabs.AddTab(texts.GetMessage(Text::HOUSING_BLOCK));
    _tabs.AddTab(texts.GetMessage(Text::HOUSING_FURNITURE));
    // A tap on the object already selected does nothing, not even play the sound. The lambda
    // captures `this`, so the menu must stay at its address.
    _list.onChosen = [this](HousingBlockItemData* block) {
        if (block == _selected)
            return;
        SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_OK);
        _selected = block;
        ShowSelected();
    };
}

// `selected` may be null, which opens the first tab with the details hidden; otherwise it must
// point into `inventory`, as rows are compared by address.
void LegacyUIHousingBlockListMenu::Open(std::vector<HousingBlockItemData>& inventory, HousingBlockItemData* selected) {
    _inventory = &inventory;
    _selected = selected;
    ShowTab(selected && selected->objData->category == HousingObjectCategory::Furniture ? 1 : 0);
    _list.StartOpenAnimation();
}

// Needs the inventory from Open. With the selection at index 9, the list scrolls to 9 - 4 = 5, one
// row higher; at index 2 the result would be negative and becomes 0.
void LegacyUIHousingBlockListMenu::ShowTab(std::int32_t tab) {
    _tab = tab;
    _tabs.SelectTab(tab);
    std::vector<HousingBlockItemData*> rows;
    for (HousingBlockItemData& block : *_inventory)
        if (block.objData->category == blockTabs[tab])
            rows.push_back(&block);
    _list.SetRows(std::move(rows));
    ShowSelected();
    // Scroll one row higher, so that the previous row is visible as well.
    if (const std::int32_t index = _list.GetSelectedIndex(); index >= 0)
        _list.ScrollTo(std::max(index - rowLength, 0));
}

// The panel keeps showing the selected object even on a tab whose rows don't contain it.
void LegacyUIHousingBlockListMenu::ShowSelected() {
    _list.Select(_list.FindRow([this](const HousingBlockItemData* block) { return block == _selected; }));
    _detail.SetData(_selected);
}

// Goes through GetPushing, so it is already true while the button is held down and can stay true
// for several frames.
bool LegacyUIHousingBlockListMenu::GetPushedCancel() const {
    return HousingEditWindow::GetPushing(_list, HousingEditWindow::Cancel);
}
bool LegacyUIHousingBlockListMenu::GetPushedDecision() const {
    return HousingEditWindow::GetPushing(_list, HousingEditWindow::Decide);
}

void LegacyUIHousingBlockListMenu::Update() {
    // Holding a finger on the open tab changes nothing; without the second check, the sound and
    // the rebuilding of the rows would repeat every frame.
    if (const std::int32_t tab = _tabs.GetPushingTab(); tab >= 0 && tab != _tab) {
        SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_OK);
        ShowTab(tab);
    }
    _list.Update();
    _list.ForEachCell([](LegacyUIHousingBlockListItem& cell) { cell.Update(); });
    _detail.Update();
}

} // namespace game
