/*
 * Keeps a list of unfinished furniture next to the materials of the selected one, and lets the
 * player contribute materials or build the furniture once they are complete. Server answers
 * replace _costs, and ShowFurniture derives the rows, the selection and, through Choose, the
 * material panel from it. Contributions and builds change nothing locally: they are sent, and the
 * display follows from the answer. While the page is idle, UpdateButtons asks for the list at
 * intervals, and TakeRefresh picks those answers out before they can be mistaken for others.
 * _isInMaterials tells which of the two lists has the key cursor.
 */
#include "menus/hideout/BondHideoutMenuStateBondHideoutOpenFurniture.h"

#include "core/const/SoundConstant.h"
#include "core/const/msgno/BondMenuMsgNo.h"
#include "core/sound/SoundManager.h"
#include "data/master/MasterDatas.h"
#include "data/master/item/MasterItemData.h"
#include "data/player/UserData.h"
#include "data/player/item/MaterialUtil.h"
#include "data/player/item/TradeData.h"
#include "data/text/FieldMessageResource.h"
#include "engine/app/Time.h"
#include "field/FieldContext.h"
#include "menus/guild/UIBondMenu.h"
#include "net/NetworkCommandBuffer.h"
#include "ui/panel/UICanvasManager.h"
#include "ui/panel/popup/UIFieldTrade.h"
#include "ui/widgets/LegacyUIUtil.h"

#include <algorithm>
#include <ranges>
#include <utility>

namespace game {
namespace {

using FurnitureNo = BondMenuMsgNo;

// Counted down only while UpdateButtons is called, so dialogs, requests and animations pause it.
constexpr float kFurnitureRefreshInterval = 5; // seconds

UICanvas& GetFurnitureCanvas() { return UICanvasManager::getCanvas(UICanvasList::UICANVAS_SIMPLE_SCREEN_MENU); }

std::string GetFurnitureName(const MasterDatas& masterDatas, std::int32_t furnitureId) {
    const ItemData* const item = masterDatas.masterItemData->GetById(furnitureId);
    // An id without master data gives an empty name, so callers don't have to check for null.
    return item ? item->name : "";
}

} // namespace

BondHideoutMenuStateBondHideoutOpenFurniture::BondHideoutMenuStateBondHideoutOpenFurniture(UIBondMenu& menuUI)
    : _menuUI(menuUI),
      _furnitureList(GetFurnitureCanvas(), *menuUI.GetFieldContext().uiCreator,
                     *menuUI.GetFieldContext().messageResource),
      _information(GetFurnitureCanvas(), menuUI.GetFieldContext()) {
    _furnitureList.GetWindow().SetTitle(menuUI.GetText(FurnitureNo::BOND_MENU_MSG_FURNITURE));
    // Both callbacks capture this, so the page must not move after construction.
    _furnitureList.onChosen = [this](const UIBondHideoutOpenFurnitureItemData& row) {
        SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_OK);
        Choose(row.furnitureId);
    };
    _information.pointerUpCallBack = [this](const Material& row) { Use(row); };
}

BondHideoutMenuStateBondHideoutOpenFurniture::~BondHideoutMenuStateBondHideoutOpenFurniture() {
    _furnitureList.Destroy();
    _information.Destroy();
}

// Opens nothing itself. The list appears when the answer reaches ShowFurniture. _isRefreshing is
// left alone on purpose of the count of answers: if a refresh is still pending, TakeRefresh
// consumes the first list answer and the next one opens the page.
void BondHideoutMenuStateBondHideoutOpenFurniture::Start() {
    _furnitureId = 0;
    _isInMaterials = false;
    _refreshTime = kFurnitureRefreshInterval;
    _menuUI.GetFieldContext().sendBuffer->SendBondHideoutGetFurnitureList();
    _menuUI.StartConnection();
}

void BondHideoutMenuStateBondHideoutOpenFurniture::Close() {
    // Either window may be closed already, for example the materials when no furniture is left.
    if (_furnitureList.IsOpen())
        _furnitureList.StartCloseAnimation();
    if (_information.IsOpen())
        _information.StartCloseAnimation();
}

void BondHideoutMenuStateBondHideoutOpenFurniture::Update() {
    _furnitureList.Update();
    _information.Update();
}

void BondHideoutMenuStateBondHideoutOpenFurniture::UpdateButtons() {
    // A push on the build button takes precedence, and the timer is not advanced in that call.
    if (_information.GetConfirmButtonPushedFlag())
        return AskToCreate();
    _refreshTime -= engine::Time::GetDelta();
    // The timer keeps running below zero while an answer is pending, but no second request is
    // sent. If an answer takes 7 seconds, the timer stands near -2 and the next request goes out
    // in the first call after it; a quick answer leaves the full 5 seconds.
    if (_refreshTime > 0 || _isRefreshing)
        return;
    _menuUI.GetFieldContext().sendBuffer->SendBondHideoutGetFurnitureList();
    _refreshTime = kFurnitureRefreshInterval;
    _isRefreshing = true;
}

bool BondHideoutMenuStateBondHideoutOpenFurniture::TakeRefresh(const BondHideoutEvent& event) {
    // The flag is cleared only by an answer to a list request, because the left side is tested
    // first. A list answer that arrives with the flag unset belongs to Start and is left to the
    // caller.
    if (event.Operation != BondHideoutOperationCode::GetFurnitureList || !std::exchange(_isRefreshing, false))
        return false;
    const auto isOpenCost = [](const Cost& cost) { return !cost.IsReceived; };
    // Compares the contributed amounts in order, leaving out received entries as _costs does.
    // Stored amounts of 3 and 0 against new ones of 3 and 2 count as a change, and so does a
    // different number of entries.
    const bool isChanged = !std::ranges::equal(event.MissionParamList | std::views::filter(isOpenCost), _costs, {},
                                               &Cost::NowCount, &Cost::NowCount);
    // A change is not shown under an open dialog or during a request, since it could move the
    // selection. It isn't lost: _costs keeps the old amounts, so the next refresh finds the
    // difference again.
    if (isChanged && event.Result == BondHideoutResult::Success && _furnitureList.IsOpen() && !_menuUI.IsConnecting() &&
        !_menuUI.GetDialog().IsOpen())
        OnRecvBondHideoutEvent(event);
    // The event is used up even if nothing was shown, which keeps it from ending an unrelated
    // connection.
    return true;
}

bool BondHideoutMenuStateBondHideoutOpenFurniture::IsAnimation() const {
    return _furnitureList.IsAnimation() || _information.IsAnimation();
}

void BondHideoutMenuStateBondHideoutOpenFurniture::LocateObjects(float bottom) {
    _furnitureList.LocateObject(bottom);
    _information.LocateObject();
}

void BondHideoutMenuStateBondHideoutOpenFurniture::SetWidgetsEnabled(bool enabled) {
    // Windows that are closed stay disabled, even when the page is enabled.
    _furnitureList.SetEnableControl(enabled && _furnitureList.IsOpen());
    _information.SetEnableControl(enabled && _information.IsOpen());
}

// Furniture list

void BondHideoutMenuStateBondHideoutOpenFurniture::OnRecvBondHideoutEvent(const BondHideoutEvent& event) {
    const bool isCreated = event.Operation == BondHideoutOperationCode::CreateHideoutFurniture &&
                           event.Result == BondHideoutResult::Success;
    // Read before ShowFurniture, which moves _furnitureId to another furniture once the built one
    // has left the list. The message would then name the wrong one.
    const std::string name = GetFurnitureName(*_menuUI.GetFieldContext().masterDatas, _furnitureId);
    // The costs are taken over before the result is examined, so the list is brought up to date
    // behind an error message too.
    _costs = event.MissionParamList;
    std::erase_if(_costs, [](const Cost& cost) { return cost.IsReceived; });
    ShowFurniture();
    if (isCreated)
        return _menuUI.ShowMessage(0, FurnitureNo::BOND_MENU_MSG_FURNITURE_CREATED, name);
    switch (event.Result) {
        case BondHideoutResult::Success:
            return;
        case BondHideoutResult::NotHaveCost:
            return _menuUI.ShowMessage(0, FurnitureNo::BOND_MENU_MSG_FURNITURE_NOT_HAVE_COST);
        case BondHideoutResult::MaxCount:
            return _menuUI.ShowMessage(0, FurnitureNo::BOND_MENU_MSG_FURNITURE_ENOUGH);
        default:
            return _menuUI.ShowMessage(0, UIBondMenu::GetHideoutErrorText(event.Result));
    }
}

void BondHideoutMenuStateBondHideoutOpenFurniture::ShowFurniture() {
    const FieldContext& context = _menuUI.GetFieldContext();
    std::vector<UIBondHideoutOpenFurnitureItemData> rows;
    // Makes one row for each run of equal ids: 7, 7, 9 gives the rows 7 and 9. The costs of one
    // furniture must be adjacent, because 7, 9, 7 would list 7 twice.
    for (const Cost& cost : _costs)
        if (rows.empty() || rows.back().furnitureId != cost.MissionId)
            rows.push_back(
                {.furnitureId = cost.MissionId, .name = GetFurnitureName(*context.masterDatas, cost.MissionId)});
    // The selected furniture may have been completed.
    if (std::ranges::find(_costs, _furnitureId, &Cost::MissionId) == _costs.end()) {
        // The materials of the old selection are gone, so the cursor returns to the list and the
        // first row is selected. This also makes the first selection after Start, which sets the
        // id to 0.
        _isInMaterials = false;
        _furnitureId = rows.empty() ? 0 : rows.front().furnitureId;
    }
    // Remembered before the window is opened below, because the scroll position and the cursor are
    // kept only if the list was already showing.
    const bool isOpen = _furnitureList.IsOpen();
    _furnitureList.SetRows(std::move(rows));
    _furnitureList.ShowEmptyText(_menuUI.GetText(FurnitureNo::BOND_MENU_MSG_FURNITURE_EMPTY), *context.uiCreator);
    if (isOpen)
        _furnitureList.SetPrevScrollPosition();
    else
        _furnitureList.StartOpenAnimation();
    if (!_menuUI.IsTouch() && isOpen)
        _furnitureList.SetListViewRefreshSelectCursor();
    else if (!_menuUI.IsTouch())
        _furnitureList.SetListViewDefaultSelectCursorAndScroll();
    // Rebuilds the materials even if the selection is the same, since their amounts may have
    // changed. With id 0 it closes the material panel.
    Choose(_furnitureId);
}

void BondHideoutMenuStateBondHideoutOpenFurniture::Choose(std::int32_t furnitureId) {
    _furnitureId = furnitureId;
    _furnitureList.Select(_furnitureList.FindRow(
        [=](const UIBondHideoutOpenFurnitureItemData& row) { return row.furnitureId == furnitureId; }));
    ShowMaterials();
    ShowHints();
}

// Contributing materials

void BondHideoutMenuStateBondHideoutOpenFurniture::ShowMaterials() {
    if (_furnitureId == 0) {
        if (_information.IsOpen())
            _information.StartCloseAnimation();
        return;
    }
    std::vector<Material> rows;
    for (const Cost& cost : _costs)
        if (cost.MissionId == _furnitureId)
            rows.push_back(MakeMaterial(cost));
    _information.SetName(GetFurnitureName(*_menuUI.GetFieldContext().masterDatas, _furnitureId));
    _information.UpdateItemList(std::move(rows));
    if (!_information.IsOpen())
        _information.StartOpenAnimation();
}

BondHideoutMenuStateBondHideoutOpenFurniture::Material BondHideoutMenuStateBondHideoutOpenFurniture::MakeMaterial(
    const Cost& cost) const {
    const FieldContext& context = _menuUI.GetFieldContext();
    const Inventory& inventory = context.userData->inventory;
    Material row{.useNum = cost.NowCount, .needNum = cost.ConditionCount};
    // A RewardId of 0 stands for gold, which is counted from the money and not from the bag.
    if (cost.RewardId == 0) {
        row.materialType = UINpcShopMaterialItemData::MaterialType::Zell;
        row.haveNum = inventory.gold.money;
    } else {
        row.itemData = context.masterDatas->masterItemData->GetById(cost.RewardId);
        // Without master data there is no icon to look up, and -1 is set in its place.
        row.itemIconType = row.itemData ? LegacyUIUtil::GetItemIcon(*row.itemData, *context.masterDatas) : -1;
        row.haveNum = MaterialUtil::CountFree(cost.RewardId, inventory.bag);
    }
    // A complete material is finished regardless of what the player holds. With 4 of 10
    // contributed, holding 3 enables the button and holding 0 disables it; with 10 of 10 it is
    // finished.
    row.buttonType = cost.NowCount >= cost.ConditionCount ? Material::ButtonType::Finished
                     : row.haveNum > 0                    ? Material::ButtonType::Use
                                                          : Material::ButtonType::UseDisabled;
    return row;
}

void BondHideoutMenuStateBondHideoutOpenFurniture::Use(const Material& row) {
    SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_OK);
    const std::int32_t itemId = row.itemData ? row.itemData->id : 0;
    // Limited by what is still missing and by what the player has: 4 of 10 contributed and 3 held
    // gives min(6, 3) = 3, so the prompt runs from 1 to 3 and starts at 3. Below 2 there is no
    // amount to choose, and the question follows directly.
    const std::int32_t most = std::min(row.needNum - row.useNum, row.haveNum);
    if (most < 2)
        return AskToUse(itemId, most);
    _menuUI.PromptNumber(_menuUI.GetText(FurnitureNo::BOND_MENU_MSG_FURNITURE_USE_TITLE),
                         _menuUI.GetText(FurnitureNo::BOND_MENU_MSG_FURNITURE_USE_CONTENT), most, 1, most,
                         [this, itemId](std::int32_t count) { AskToUse(itemId, count); });
}

void BondHideoutMenuStateBondHideoutOpenFurniture::AskToUse(std::int32_t itemId, std::int32_t count) {
    TradeData lost;
    // Item id 0 means gold here as well, matching what Use passes for a row without item data.
    if (itemId == 0)
        lost.gold = count;
    else
        lost.AddItem(itemId, count);
    _menuUI
        .ShowTradeWindow(TradeType::BondHideout, {}, lost,
                         [this, itemId, count] {
                             // The item and the count are fixed when the window opens, but
                             // _furnitureId is read on confirmation, so the selection must not
                             // change in between.
                             _menuUI.GetFieldContext().sendBuffer->SendBondHideoutCreateFurnitureCost(_furnitureId,
                                                                                                      itemId, count);
                             _menuUI.StartConnection();
                         })
        .setTitle(_menuUI.GetText(FurnitureNo::BOND_MENU_MSG_FURNITURE_USE_TITLE));
}

void BondHideoutMenuStateBondHideoutOpenFurniture::AskToCreate() {
    // Checked here because the key handler calls this directly, whether or not its hint is
    // enabled.
    if (_furnitureId == 0 || !_information.IsComplete())
        return;
    SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_OK);
    _menuUI.ShowConfirm(FurnitureNo::BOND_MENU_MSG_FURNITURE, FurnitureNo::BOND_MENU_MSG_FURNITURE_CREATE_CONFIRM,
                        GetFurnitureName(*_menuUI.GetFieldContext().masterDatas, _furnitureId), [this] {
                            // The amounts aren't deducted or marked here; the answer brings the
                            // new list.
                            _menuUI.GetFieldContext().sendBuffer->SendBondHideoutCreateHideoutFurniture(_furnitureId);
                            _menuUI.StartConnection();
                        });
}

// Keyboard and gamepad. The cursor moves from the list to the materials of the selected furniture, and back.

bool BondHideoutMenuStateBondHideoutOpenFurniture::GoBackByStep() {
    // Leaves the material list and reports the step as used. If the cursor was in the furniture
    // list already, false lets the menu go back a level.
    if (!std::exchange(_isInMaterials, false))
        return false;
    ShowHints();
    return true;
}

void BondHideoutMenuStateBondHideoutOpenFurniture::ShowHints() {
    if (_menuUI.IsTouch())
        return;
    // Shows the cursor in one of the two lists at a time, following _isInMaterials.
    _furnitureList.SetListViewShowSelectCursor(!_isInMaterials);
    _information.SetListViewShowSelectCursor(_isInMaterials);
    using Hint = LegacyUIMenuInputButtonHintType;
    constexpr auto texts = &FieldMessageResource::bondMenuMessage;
    // The row can be null, so it is tested before its button type decides whether the use hint is
    // enabled.
    const Material* const row = _information.GetListViewSelectCursorData();
    const MenuButtonHint use{Hint::MenuConfirm, texts, FurnitureNo::BOND_MENU_MSG_FURNITURE_USE,
                             row && row->buttonType == Material::ButtonType::Use};
    _menuUI.SetHints(
        {_isInMaterials ? use : MenuButtonHints::Confirm.EnabledIf(_furnitureList.HasListViewSelectCursor()),
         MenuButtonHints::Back,
         {Hint::MenuContext1, texts, FurnitureNo::BOND_MENU_MSG_FURNITURE_CREATE,
          _furnitureId != 0 && _information.IsComplete()}});
}

void BondHideoutMenuStateBondHideoutOpenFurniture::OnInputNavigationMove(
    const LegacyUIMenuInputNavigationMoveEvent& event) {
    if (_isInMaterials)
        _information.InputNavigationMove(event);
    else
        _furnitureList.InputNavigationMove(event);
    // The hints depend on the row under the cursor, so they are rebuilt after it has moved.
    ShowHints();
}

void BondHideoutMenuStateBondHideoutOpenFurniture::OnInputNavigationSubmit() {
    if (_isInMaterials)
        return _information.InputNavigationSubmit();
    // With no row under the cursor there are no materials to enter.
    if (!_furnitureList.HasListViewSelectCursor())
        return;
    // Set before the submit below, because choosing a row ends in ShowHints, which places the
    // cursor and picks the hints by this flag.
    _isInMaterials = true;
    _information.SetListViewDefaultSelectCursorAndScroll();
    _furnitureList.InputNavigationSubmit();
}

void BondHideoutMenuStateBondHideoutOpenFurniture::OnInputNavigationContext1() { AskToCreate(); }

} // namespace game
