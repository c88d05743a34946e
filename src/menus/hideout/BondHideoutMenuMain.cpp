/*
 * Runs a side panel menu with a two-row list that leads either to the furniture page or to a
 * confirmation for remodelling the hideout. _isFurnishing records which of the two views is
 * active, and keys, hints and widget control are routed by it. Choosing furniture pushes a menu
 * level, and popping that level brings the list back. Requests go out through the send buffer
 * while UIBondMenu is marked as connecting, and the answers return through OnRecvEvent. A
 * successful build or remodel is remembered for GetResult.
 */
#include "menus/hideout/BondHideoutMenuMain.h"

#include "core/const/ConfigTypes.h"
#include "core/const/SoundConstant.h"
#include "core/const/msgno/BondMenuMsgNo.h"
#include "core/sound/SoundManager.h"
#include "data/player/SaveData.h"
#include "field/FieldContext.h"
#include "field/scriptchoices/LegacyUIScriptChoiceList.h"
#include "menus/SidePanelLayout.h"
#include "menus/guild/UIBondMenu.h"
#include "menus/hideout/BondHideoutMenuStateBondHideoutOpenFurniture.h"
#include "net/NetworkCommandBuffer.h"
#include "ui/panel/UICanvasManager.h"

namespace game {
namespace {

using HideoutNo = BondMenuMsgNo;

} // namespace

BondHideoutMenuMain::BondHideoutMenuMain() = default;
// Destroy is called here and not left to a base destructor, because virtual calls made from there
// would no longer reach the overrides of this class.
BondHideoutMenuMain::~BondHideoutMenuMain() { Destroy(); }

void BondHideoutMenuMain::Start(const FieldContext& fieldContext) {
    Start(fieldContext, fieldContext.saveData->configData.GetInputControlType());
}
void BondHideoutMenuMain::Start(const FieldContext& fieldContext, InputControlType control) {
    // Has to be set before Open, because CreateWidgets reads it to construct the menu and to
    // decide whether keys are bound.
    _isTouch = control == InputControlType::Touchscreen;
    Open(fieldContext);
}

void BondHideoutMenuMain::CreateWidgets() {
    const FieldContext& context = GetFieldContext();
    _menuUI = std::make_unique<UIBondMenu>(context, _isTouch);
    _menuUI->restoreHints = [this] { ShowHints(); };
    // The furniture page keeps a reference to *_menuUI, so the menu is created first.
    _openFurniture = std::make_unique<BondHideoutMenuStateBondHideoutOpenFurniture>(*_menuUI);
    _uiScriptChoiceList = std::make_unique<LegacyUIScriptChoiceList>(
        UICanvasManager::getCanvas(UICanvasList::UICANVAS_SIMPLE_SCREEN_MENU), *context.messageResource,
        *context.uiCreator);
    _uiScriptChoiceList->SetAnchor(RectTransformAnchor::Left | RectTransformAnchor::Bottom);
    _uiScriptChoiceList->SetTitle(_menuUI->GetText(HideoutNo::BOND_MENU_MSG_HIDEOUT_STATUS_TAB));
    _uiScriptChoiceList->pointerUpNumberCallBack = [this](const UIScriptChoiceItemData& row) {
        SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_OK);
        Choose(static_cast<MenuType>(row.tag));
    };
    // The tag carries the MenuType through the list and back into Choose. The index is taken
    // before the row is added, so the furniture row gets index 0 and tag 2, and the remodel row
    // index 1 and tag 1.
    std::vector<UIScriptChoiceItemData> rows;
    for (const auto& [type, title, about] :
         {std::tuple{MenuType::OpenHideoutFurniture, HideoutNo::BOND_MENU_MSG_FURNITURE,
                     HideoutNo::BOND_MENU_MSG_FURNITURE_ABOUT},
          std::tuple{MenuType::HideoutRemodel, HideoutNo::BOND_MENU_MSG_REMODEL,
                     HideoutNo::BOND_MENU_MSG_REMODEL_ABOUT}})
        rows.push_back({.title = _menuUI->GetText(title),
                        .desc = _menuUI->GetText(about),
                        .buttonText = _menuUI->GetText(HideoutNo::BOND_MENU_MSG_HIDEOUT_CHOOSE),
                        .buttonType = UIScriptChoiceItemData::ButtonType::Select,
                        .allIndex = static_cast<std::int32_t>(rows.size()),
                        .tag = static_cast<std::int32_t>(type)});
    _uiScriptChoiceList->UpdateData(std::move(rows));
    if (!_isTouch)
        CreateNavigation();
    ShowList();
}

void BondHideoutMenuMain::CreateNavigation() {
    // These handlers test _isFurnishing on each key press, so they are bound once and still follow
    // the page that is open.
    const auto move = [this](const LegacyUIMenuInputNavigationMoveEvent& event) {
        if (_isFurnishing)
            _openFurniture->OnInputNavigationMove(event);
        else
            _uiScriptChoiceList->InputNavigationMove(event);
    };
    const auto submit = [this] {
        if (_isFurnishing)
            _openFurniture->OnInputNavigationSubmit();
        else
            _uiScriptChoiceList->InputNavigationSubmit();
    };
    // Has no effect on the main list, where there is nothing to build.
    const auto context1 = [this] {
        if (_isFurnishing)
            _openFurniture->OnInputNavigationContext1();
    };
    SetKeys({.move = move, .submit = submit, .context1 = context1});
}

void BondHideoutMenuMain::DestroyWidgets() {
    // The page is released before the menu that it refers to.
    _openFurniture.reset();
    _uiScriptChoiceList->Destroy();
    _menuUI.reset();
}

void BondHideoutMenuMain::LocateObjects() {
    const float bottom = _menuUI->LocateObjects();
    LocateBesideSidePanel(*_uiScriptChoiceList, bottom);
    _openFurniture->LocateObjects(bottom);
}

void BondHideoutMenuMain::SetWidgetsEnabled(bool enabled) {
    // The main list stays disabled while the furniture page is open, even when the menu as a whole
    // is enabled again.
    _uiScriptChoiceList->SetEnableControl(enabled && !_isFurnishing);
    _openFurniture->SetWidgetsEnabled(enabled);
}

void BondHideoutMenuMain::StartCloseAnimation() {
    _menuUI->Close();
    _openFurniture->Close();
    // The list is already closed if the menu is left from the furniture page.
    if (_uiScriptChoiceList->IsOpen())
        _uiScriptChoiceList->StartCloseAnimation();
}

bool BondHideoutMenuMain::IsAnimation() const {
    return _uiScriptChoiceList->IsAnimation() || _openFurniture->IsAnimation();
}

void BondHideoutMenuMain::UpdateWidgets() {
    _uiScriptChoiceList->Update();
    _openFurniture->Update();
}

void BondHideoutMenuMain::UpdateMenu() {
    // The widgets are updated in every call so that animations can finish. Buttons and keys are
    // handled only when the menu is free and nothing is moving, which prevents a second action
    // during a request or a transition.
    const bool isFree = _menuUI->Update();
    UpdateWidgets();
    if (!isFree || IsAnimation())
        return;
    if (_isFurnishing)
        _openFurniture->UpdateButtons();
    UpdateKeys();
}

// Main list

void BondHideoutMenuMain::ShowList() {
    _uiScriptChoiceList->StartOpenAnimation();
    if (!_isTouch)
        _uiScriptChoiceList->SetListViewDefaultSelectCursorAndScroll();
    ShowHints();
}

void BondHideoutMenuMain::ShowHints() {
    if (_isFurnishing)
        _openFurniture->ShowHints();
    else
        _menuUI->SetHints(MenuButtonHints::GetForAnswers());
}

void BondHideoutMenuMain::Choose(MenuType type) {
    // Remodelling needs just a confirmation, so the list stays open and no level is pushed.
    if (type == MenuType::HideoutRemodel)
        return AskForRemodel();
    _uiScriptChoiceList->StartCloseAnimation();
    // The pushed level is what a later back step removes; OnPoppedLevel then undoes the lines
    // below.
    PushLevel({});
    _isFurnishing = true;
    _openFurniture->Start();
}

// True means that the furniture page used up the step by moving its cursor back to the list, so
// the level should stay.
bool BondHideoutMenuMain::GoBackByStep() { return _isFurnishing && _openFurniture->GoBackByStep(); }

void BondHideoutMenuMain::OnPoppedLevel() {
    // Cleared before ShowList, which ends in ShowHints and would otherwise show the hints of the
    // furniture page.
    _isFurnishing = false;
    _openFurniture->Close();
    ShowList();
}

void BondHideoutMenuMain::AskForRemodel() {
    _menuUI->ShowConfirm(HideoutNo::BOND_MENU_MSG_REMODEL, HideoutNo::BOND_MENU_MSG_REMODEL_CONFIRM, {}, [this] {
        GetFieldContext().sendBuffer->SendBondHideoutStartHideoutRemodel();
        _menuUI->StartConnection();
    });
}

// Server events

void BondHideoutMenuMain::OnRecvEvent(const EventPacketBase& event) {
    const auto* const news =
        event.GetEventCode() == BondHideoutEvent::Code ? static_cast<const BondHideoutEvent*>(&event) : nullptr;
    // Background refreshes are sorted out first. They don't start a connection, and without this
    // check one that arrives during another request would be taken for its answer.
    if (news && _openFurniture && _openFurniture->TakeRefresh(*news))
        return;
    if (_menuUI && _menuUI->IsConnecting()) // otherwise there is no pending request, or the response is a duplicate
        Receive<&BondHideoutMenuMain::OnRecvBondHideoutEvent>(event);
}

void BondHideoutMenuMain::OnRecvBondHideoutEvent(const BondHideoutEvent& event) {
    // Ends the waiting state first, since each path below either shows a message, passes the event
    // on or closes the menu.
    _menuUI->EndConnection();
    if (event.Result == BondHideoutResult::NotAffiliation)
        return _menuUI->ShowMessage(0, HideoutNo::BOND_MENU_MSG_ERROR_CONTENT_NOT_AFFILIATION, [this] { Close(); });
    const bool isRemodel = event.Operation == BondHideoutOperationCode::StartHideoutRemodel,
               isSuccess = event.Result == BondHideoutResult::Success;
    // Building furniture counts as a change too, not just a remodel. The flag is never cleared
    // here, so a later failure doesn't undo it.
    if (isSuccess && (isRemodel || event.Operation == BondHideoutOperationCode::CreateHideoutFurniture))
        _transitionBondHideoutRemodel = true;
    // Furniture answers go to their page, successful or not. A remodel closes the menu on success,
    // and on failure leaves it open behind the error text.
    if (!isRemodel)
        _openFurniture->OnRecvBondHideoutEvent(event);
    else if (isSuccess)
        Close();
    else
        _menuUI->ShowMessage(0, UIBondMenu::GetHideoutErrorText(event.Result));
}

} // namespace game
