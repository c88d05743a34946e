/*
 * Runs a menu for reworking equipment through three interchangeable pages, of which at most one is
 * open. SelectMenu() changes the page and calls its Begin(), which resets it. Once per frame,
 * UpdateMenu() leads through StateUpdate() to the open page, unless the overlay holds it back; bag
 * changes, the sort and filter buttons and the keys are handled on the same path. The pages send
 * their own requests, and a response reaches the open page only while the overlay is waiting for
 * one. Touch control starts on a page with side buttons beside it, other control in the page
 * selection.
 */
#include "menus/recycle/EquipRecycleMenuMain.h"

#include "core/const/ConfigTypes.h"
#include "core/const/msgno/EquipRecycleMenuMsgNo.h"
#include "data/player/SaveData.h"
#include "data/player/UserData.h"
#include "data/text/FieldMessageResource.h"
#include "engine/canvas/RectTransform.h"
#include "field/FieldContext.h"
#include "field/hud/ImproveUISidePanelController.h"
#include "field/hud/UIField.h"
#include "menus/recycle/EquipRecycleStateConvert.h"
#include "menus/recycle/EquipRecycleStateCustom.h"
#include "menus/recycle/EquipRecycleStateOverlimit.h"
#include "net/message/item/SmithingMessages.h"
#include "ui/menuwidgets/sortfilter/LegacyUISortFilterItem.h"

namespace game {

EquipRecycleMenuMain::EquipRecycleMenuMain() = default;
// Destroy() has to run here: once this destructor has ended, virtual calls no longer reach the
// overrides of this class.
EquipRecycleMenuMain::~EquipRecycleMenuMain() { Destroy(); }

void EquipRecycleMenuMain::Start(const FieldContext& fieldContext) {
    Start(fieldContext, fieldContext.saveData->configData.GetInputControlType());
}
void EquipRecycleMenuMain::Start(const FieldContext& fieldContext, InputControlType control) {
    _isTouch = control == InputControlType::Touchscreen;
    if (_isTouch)
        AddButtons(MakeButtons(fieldContext));
    Open(fieldContext);
}

std::vector<SideMenuButtonData> EquipRecycleMenuMain::MakeButtons(const FieldContext& context) {
    std::vector<SideMenuButtonData> buttons;
    for (const auto& [menu, text] : {std::pair{MenuId::Custom, EquipRecycleMenuMsgNo::SIDE_MENU_CUSTOM},
                                     std::pair{MenuId::Overlimit, EquipRecycleMenuMsgNo::SIDE_MENU_OVERLIMIT},
                                     std::pair{MenuId::Convert, EquipRecycleMenuMsgNo::SIDE_MENU_CONVERT}})
        buttons.push_back({.tag = static_cast<std::int32_t>(menu),
                           .text = context.messageResource->equipRecycleMessage.GetMessage(text)});
    return buttons;
}

// The order matters. The pages take references to the menu window and the overlay and read the
// overlay's field context in their constructor, so both must exist first. SelectMenu() comes last
// because it may call a page's Begin().
void EquipRecycleMenuMain::CreateWidgets() {
    using Popup = LegacyUISortFilterItem;
    const FieldContext& context = GetFieldContext();
    _uiMenu = std::make_unique<UIEquipRecycleMenu>(context, _isTouch);
    _overlay.emplace(context, _isTouch);
    _overlay->restoreHints = [this] { UpdateInputButtonHint(); };
    _states = {std::make_unique<EquipRecycleStateCustom>(*this, *_uiMenu, *_overlay),
               std::make_unique<EquipRecycleStateOverlimit>(*this, *_uiMenu, *_overlay),
               std::make_unique<EquipRecycleStateConvert>(*this, *_uiMenu, *_overlay)};
    _sortFilter.emplace(*_overlay, _uiMenu->uiEquipRecycleEquipList.GetList().GetOrder(),
                        ItemSortFilter::Entries{[](Popup& popup) { popup.CreateBlackSmithFilterText(true); },
                                                &Popup::CreateBlackSmithSortText});
    // Begin() puts the page back to its first step, so a new order or filter also discards the
    // picks.
    _sortFilter->onChanged = [this] { GetState()->Begin(); };
    InitInputControlTarget();
    SelectMenu(_isTouch ? MenuId::Custom : MenuId::Root);
}

// Releases the sort filter and the pages before the overlay that they refer to. The side panel is
// enabled again at the end, since the menu may close during a material selection, which disables
// it.
void EquipRecycleMenuMain::DestroyWidgets() {
    _sortFilter.reset();
    _states = {};
    _overlay.reset();
    _uiMenu->Destroy();
    SetEnableControlSidePanel(true);
}

void EquipRecycleMenuMain::LocateObjects() { _uiMenu->LocateObjects(_overlay->LocateObjects()); }

void EquipRecycleMenuMain::SetWidgetsEnabled(bool enabled) {
    _uiMenu->SetEnableControl(enabled);
    _overlay->SetWidgetsEnabled(enabled);
}

void EquipRecycleMenuMain::StartCloseAnimation() {
    _uiMenu->StartCloseAnimation();
    _overlay->Close();
}

bool EquipRecycleMenuMain::IsAnimation() const { return SidePanelMenu::IsAnimation() || _uiMenu->IsAnimation(); }

const std::string& EquipRecycleMenuMain::GetText(std::int32_t number) const {
    return GetFieldContext().messageResource->equipRecycleMessage.GetMessage(number);
}

// Page selection and updates

EquipRecycleState* EquipRecycleMenuMain::GetState() const {
    // The pages are stored without gaps from index 0, while their IDs start at 1: Custom (1) is at
    // index 0, Convert (3) at index 2.
    return _menu == MenuId::None || _menu == MenuId::Root ? nullptr
                                                          : _states[static_cast<std::size_t>(_menu) - 1].get();
}

void EquipRecycleMenuMain::SelectMenu(MenuId menu) {
    // The previous page goes along to the page selection as a tag. On the first opening it is None
    // (0), which matches no button.
    const MenuId before = std::exchange(_menu, menu);
    if (menu == MenuId::Root) {
        _uiMenu->ShowExplanation("");
        _uiMenu->ShowWindows(false, false, false);
        return OpenPageList(MakeButtons(GetFieldContext()), static_cast<std::int32_t>(before));
    }
    SelectButton(static_cast<std::int32_t>(menu));
    GetState()->Begin();
}

void EquipRecycleMenuMain::OnPushedButton(std::int32_t tag) {
    // Pressing the button of the open page does nothing, so it doesn't throw away a selection in
    // progress.
    if (const auto menu = static_cast<MenuId>(tag); menu != _menu)
        SelectMenu(menu);
}

void EquipRecycleMenuMain::SetEnableControlSidePanel(bool enabled) {
    GetFieldContext().uiField->uiImproveSidePanel->SetEnableControl(enabled);
}

void EquipRecycleMenuMain::UpdateMenu() {
    if (_overlay->Update())
        StateUpdate();
    _uiMenu->Update();
}

void EquipRecycleMenuMain::StateUpdate() {
    EquipRecycleState* const state = GetState();
    // Set before the animation check, so that the listener also follows a page change while an
    // animation is running.
    _steps.SetOpen(state && !_isTouch, &GetObserver().getCanvasManager().getTransform().GetObject());
    if (IsAnimation())
        return;
    const std::uint32_t revision = GetFieldContext().userData->inventory.bag.GetRevision();
    // The exchange stands first in the condition, so the revision is stored even without an open
    // page. With 7 stored and 8 in the bag, the page is told once; in the next frame both are 8. A
    // change during an animation is noticed afterwards.
    if (std::exchange(_shownRevision, revision) != revision && state)
        state->OnChangedBag();
    const LegacyUIItemList& equipment = _uiMenu->uiEquipRecycleEquipList.GetList();
    if (equipment.GetFilterButtonPushedFlag())
        return _sortFilter->OpenFilter();
    if (equipment.GetSortButtonPushedFlag())
        return _sortFilter->OpenSort();
    const InputControlTarget target = _inputControlTarget;
    if (state)
        state->Update();
    if (target == _inputControlTarget) // otherwise, the key that has changed the focus would be handled again
        UpdateKeys();
}

void EquipRecycleMenuMain::OnRecvEvent(const EventPacketBase& event) {
    Receive<&EquipRecycleMenuMain::OnRecvEquipRecycleEvent>(event);
}

void EquipRecycleMenuMain::OnRecvEquipRecycleEvent(const EquipRecycleEvent& event) {
    if (!_overlay->IsConnecting()) // unrequested or duplicate response
        return;
    // The wait ends before the page gets the response, because the page may open a dialog whose
    // answer starts the next request.
    _overlay->EndConnection();
    GetState()->OnRecvEquipRecycleEvent(event);
}

} // namespace game
