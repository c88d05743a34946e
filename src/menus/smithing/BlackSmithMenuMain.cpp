/*
 * Runs the smithing menu from a table of pages, of which at most one is open. Creating the widgets
 * builds a state object for each available page; from then on, frame updates and server events go
 * to the open page, and while there is none the menu drives the root list itself. Side panel
 * buttons, root list entries and a preselected first page all lead to SelectMenu, which ends the
 * old page before it starts the new one. With a touch screen the page buttons exist from the
 * start; otherwise choosing a page pushes them as a new level, and popping that level returns to
 * the root list.
 */
#include "menus/smithing/BlackSmithMenuMain.h"

#include "core/const/ConfigTypes.h"
#include "core/const/SoundConstant.h"
#include "core/const/msgno/BlackSmithMsgNo.h"
#include "core/sound/SoundManager.h"
#include "data/master/equip/MasterEquipAwakenData.h"
#include "data/player/GameConfigData.h"
#include "data/player/SaveData.h"
#include "data/text/FieldMessageResource.h"
#include "field/FieldContext.h"
#include "field/hud/ImproveUISidePanelController.h"
#include "field/hud/UIField.h"
#include "menus/MenuTypes.h"
#include "menus/smithing/BlackSmithStateEquipBuildUp.h"
#include "menus/smithing/BlackSmithStateEquipLimitBreak.h"
#include "menus/smithing/BlackSmithUI.h"
#include "menus/smithing/LegacyUIBlackSmithItemList.h"
#include "menus/smithing/awaken/BlackSmithStateEquipAwaken.h"
#include "menus/smithing/awaken/BlackSmithStateEquipDerivationChart.h"
#include "menus/smithing/cores/BlackSmithStateEquipSlotCoreLevelUp.h"
#include "menus/smithing/cores/BlackSmithStateEquipSlotExpand.h"
#include "menus/smithing/cores/BlackSmithStateEquipSlotSetCore.h"
#include "ui/widgets/window/UISimpleButtonListMenu.h"

#include <algorithm>

namespace game {
namespace {

using PageNo = BlackSmithMsgNo;

template <class State>
std::unique_ptr<BlackSmithState> CreateState(const BlackSmithContext& context) {
    return std::make_unique<State>(context);
}
// Awakening and derivation share one state class. The variation is a template argument because
// `Page::create` is a plain function pointer, which can't carry a captured value.
template <EquipAwakenVariationType Variation>
std::unique_ptr<BlackSmithState> CreateAwaken(const BlackSmithContext& context) {
    return std::make_unique<BlackSmithStateEquipAwaken>(context, Variation);
}

} // namespace

struct BlackSmithMenuMain::Page {
    MenuType type;
    std::int32_t title;
    std::unique_ptr<BlackSmithState> (*create)(const BlackSmithContext& context);
    std::int32_t talk = 0;     // the smith's message when the page opens; 0 for none
    std::int32_t version = 0;  // minimum protocol version of the page
    bool isDerivation = false; // the page belongs to the separate derivation menu
};

// The order of the rows is also the order of the buttons and of the root list, since GetPages
// keeps it. Each type may appear only once: it is the key in `_states` and the tag of the button.
const BlackSmithMenuMain::Page BlackSmithMenuMain::pages[] = {
    {MenuType::BuildUp, PageNo::TITLE_BUILD, CreateState<BlackSmithStateEquipBuildUp>, PageNo::TALK1},
    {MenuType::LimitBreak, PageNo::TITLE_LIMIT, CreateState<BlackSmithStateEquipLimitBreak>, PageNo::TALK1},
    {MenuType::EquipSlotExpand, PageNo::TITLE_EQUIP_SLOT_EXPAND_2, CreateState<BlackSmithStateEquipSlotExpand>, 0, 28},
    {MenuType::EquipSlotSetCore, PageNo::TITLE_EQUIP_SLOT_SET_CORE, CreateState<BlackSmithStateEquipSlotSetCore>, 0,
     28},
    {MenuType::EquipSlotCoreLevelUp, PageNo::TITLE_EQUIP_SLOT_CORE_LEVEL_UP,
     CreateState<BlackSmithStateEquipSlotCoreLevelUp>, PageNo::TALK_EQUIP_SLOT_CORE_LEVELUP, 28},
    {MenuType::EquipAwaken, PageNo::BLACKSMITH_MENU_MSG_TITLE_EQUIP_AWAKEN,
     CreateAwaken<EquipAwakenVariationType::Awaken>, 0, 53},
    {MenuType::EquipDerivation, PageNo::BLACKSMITH_MENU_MSG_TITLE_EQUIP_DERIVATION,
     CreateAwaken<EquipAwakenVariationType::Derivation>, 0, 0, true},
    {MenuType::EquipDerivationChart, PageNo::BLACKSMITH_MENU_MSG_TITLE_EQUIP_DERIVATION_CHART,
     CreateState<BlackSmithStateEquipDerivationChart>, 0, 0, true},
};

BlackSmithMenuMain::BlackSmithMenuMain() = default;
// Destroy is called here because, by the time a base class destructor runs, this class's members
// are gone and virtual calls no longer reach its overrides.
BlackSmithMenuMain::~BlackSmithMenuMain() { Destroy(); }

void BlackSmithMenuMain::Start(const FieldContext& fieldContext, BlackSmithBootType firstPage) {
    Start(fieldContext, firstPage, fieldContext.saveData->configData.GetInputControlType());
}

void BlackSmithMenuMain::Start(const FieldContext& fieldContext, BlackSmithBootType firstPage,
                               InputControlType control) {
    // Must be set before CreateButtons, as GetPages reads it to choose between the normal and the
    // derivation pages.
    _firstPage = firstPage;
    _control = control;
    if (control == InputControlType::Touchscreen)
        AddButtons(CreateButtons(fieldContext));
    Open(fieldContext);
}

// A page is available if it belongs to the menu that was started and passes its version check,
// which version 0 skips. Started with EquipDerivation, this returns the two derivation rows;
// otherwise it returns BuildUp and LimitBreak, plus those of the other four whose version (28 or
// 53) passes.
std::vector<const BlackSmithMenuMain::Page*> BlackSmithMenuMain::GetPages(const FieldContext& fieldContext) const {
    std::vector<const Page*> found;
    for (const Page& page : pages)
        if (page.isDerivation == (_firstPage == BlackSmithBootType::EquipDerivation) &&
            (page.version == 0 || fieldContext.gameConfigData->IsNetworkVersionLater(page.version)))
            found.push_back(&page);
    return found;
}

std::vector<SideMenuButtonData> BlackSmithMenuMain::CreateButtons(const FieldContext& fieldContext) const {
    std::vector<SideMenuButtonData> buttons;
    for (const Page* const page : GetPages(fieldContext))
        buttons.push_back({static_cast<std::int32_t>(page->type), SideMenuIcon::General,
                           fieldContext.messageResource->blacksmithMessage.GetMessage(page->title)});
    return buttons;
}

void BlackSmithMenuMain::CreateWidgets() {
    const FieldContext& context = GetFieldContext();
    _blackSmithUI = std::make_unique<BlackSmithUI>(context);
    _inputNavigation.emplace(*_blackSmithUI, context, _control);
    // The UI and the input navigation must exist by now, as each page keeps references to both.
    // Pages that aren't available get no state, which is how SelectMenu recognises them.
    for (const Page* const page : GetPages(context))
        _states.emplace(page->type, page->create({context, *_blackSmithUI, *_inputNavigation, GetObserver()}));
    const MenuType first = _firstPage == BlackSmithBootType::LimitBreak        ? MenuType::LimitBreak
                           : _firstPage == BlackSmithBootType::EquipDerivation ? MenuType::EquipDerivation
                                                                               : MenuType::BuildUp;
    // Without a touch screen, only these two boot types skip the root list. EquipDerivation, for
    // example, sets `first` too, but there it is only used with a touch screen; keyboard players
    // choose between the two derivation pages in the list.
    const bool isPage = _firstPage == BlackSmithBootType::BuildUp || _firstPage == BlackSmithBootType::LimitBreak;
    if (_control == InputControlType::Touchscreen)
        SelectMenu(first);
    else if (isPage)
        SelectRootMenuItem(first);
    else
        OpenRootMenu();
}

void BlackSmithMenuMain::DestroyWidgets() {
    GetFieldContext().uiField->uiImproveSidePanel->SetEnableControl(true); // a page may have disabled the panel
    // Reverse order of creation: the pages hold references to the navigation and the UI, and the
    // navigation holds one to the UI.
    _states.clear();
    _inputNavigation.reset();
    _blackSmithUI.reset();
}

void BlackSmithMenuMain::LocateObjects() { _blackSmithUI->LocateObjects(); }
void BlackSmithMenuMain::SetWidgetsEnabled(bool enabled) { _blackSmithUI->TotalizedEnableStatedChanged(enabled); }
void BlackSmithMenuMain::StartCloseAnimation() { _blackSmithUI->Close(); }
bool BlackSmithMenuMain::IsAnimation() const { return _blackSmithUI->IsAnimation(); }

void BlackSmithMenuMain::UpdateMenu() {
    _blackSmithUI->UpdateAnimation();
    // The open page updates the panels and the input itself, because its dialogs, popups and
    // effects decide whether those may run in this frame. The rest of this function serves the
    // root list only.
    if (_state)
        return _state->Update();
    if (!_blackSmithUI->IsAnimation())
        _inputNavigation->Update();
    _blackSmithUI->Update();
}

void BlackSmithMenuMain::OnRecvEvent(const EventPacketBase& event) {
    if (_state)
        _state->OnRecvEvent(event);
}

// Selecting pages

void BlackSmithMenuMain::OnPushedButton(std::int32_t tag) {
    const auto menuType = static_cast<MenuType>(tag);
    // Selecting the derivation chart again restarts it.
    if (menuType != _menuType || menuType == MenuType::EquipDerivationChart)
        SelectMenu(menuType);
}

void BlackSmithMenuMain::SelectMenu(MenuType menuType) {
    const auto page = std::ranges::find(pages, menuType, &Page::type);
    const auto state = _states.find(menuType);
    // Checked before the old page ends, so that a request for an unavailable page leaves the
    // current one open and unchanged.
    if (state == _states.end())
        return;
    if (_state)
        _state->End();
    _menuType = menuType;
    _state = state->second.get();
    SelectButton(static_cast<std::int32_t>(menuType));
    _blackSmithUI->ShowTalkWindow(page->talk);
    _state->Start();
}

// Page selection

void BlackSmithMenuMain::OpenRootMenu() {
    // There is an open page when the player returns from it, but none when CreateWidgets opens the
    // list first.
    if (_state)
        _state->End();
    _state = nullptr;
    _blackSmithUI->ShowTalkWindow(0);
    if (_blackSmithUI->uiBlackSmithItemList->IsOpen())
        _blackSmithUI->uiBlackSmithItemList->StartCloseAnimation();

    _blackSmithUI->CreateRootMenuList();
    UISimpleButtonListMenu& list = *_blackSmithUI->uiRootMenuList;
    list.pointerUpCallBack = [this](const UISystemMenuItemData& data) {
        SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_OK);
        _blackSmithUI->uiRootMenuList->StartCloseAnimation();
        SelectRootMenuItem(static_cast<MenuType>(data.itemType));
    };
    list.ClearData();
    for (SideMenuButtonData& button : CreateButtons(GetFieldContext()))
        list.AddData(button.tag, std::move(button.text));
    list.CreateList();
    list.SetListViewDefaultSelectCursorAndScroll();
    // `_menuType` keeps its value after a page is left, so the cursor returns to the entry the
    // player came from. On the first opening it is None and the default row stays selected.
    if (_menuType != MenuType::None)
        list.SetListViewDefaultSelectCursorAndScrollByType(static_cast<std::int32_t>(_menuType));
    list.StartOpenAnimation();
    _inputNavigation->Start(*this);
    _inputNavigation->SetInputControlTarget(BlackSmithMenuInputNavigation::InputControlTarget::RootMenuList);
}

void BlackSmithMenuMain::SelectRootMenuItem(MenuType menuType) {
    // The level has to be pushed first, as SelectMenu then selects one of its buttons. Popping it
    // later calls OnPoppedLevel, which brings the root list back.
    PushLevel(CreateButtons(GetFieldContext()));
    SelectMenu(menuType);
}

// OpenRootMenu creates the list before it registers this menu as the listener, so the list is
// there when input arrives.
void BlackSmithMenuMain::OnInputNavigationMove(const LegacyUIMenuInputNavigationMoveEvent& event) {
    _blackSmithUI->uiRootMenuList->InputNavigationMove(event);
}
void BlackSmithMenuMain::OnInputNavigationSubmit() { _blackSmithUI->uiRootMenuList->InputNavigationSubmit(); }

} // namespace game
