/*
 * Runs a menu that starts from a popup of choices: found a guild, or, for members, contribute to
 * their own. Founding goes through a name prompt and a request, and the response either closes the
 * menu or returns to the prompt. Contributing opens a BondContributionMenu as a further level, and
 * popping that level brings the choices back. The popup is created once and then only suspended
 * and resumed. The flag _isContributing decides whether updates, hints and server events belong to
 * the page or to the founding steps, which share one overlay.
 */
#include "menus/guildlife/BondCreateMenu.h"

#include "core/const/ConfigTypes.h"
#include "core/const/NetworkVersionConstant.h"
#include "core/const/SoundConstant.h"
#include "core/const/msgno/BondCreateMenuMsgNo.h"
#include "core/const/msgno/CommonMsgNo.h"
#include "core/const/msgno/FieldMsgNo.h"
#include "core/text/NgWord.h"
#include "data/player/GameConfigData.h"
#include "data/player/SaveData.h"
#include "data/player/UserData.h"
#include "data/text/FieldMessageResource.h"
#include "data/text/TextUtil.h"
#include "field/FieldContext.h"
#include "field/hud/ImproveUISidePanelController.h"
#include "field/hud/UIField.h"
#include "menus/guildlife/BondContributionMenu.h"
#include "net/NetworkCommandBuffer.h"
#include "net/message/battle/BattleStartMessages.h"
#include "net/message/bond/BondMessages.h"
#include "ui/panel/UICanvasManager.h"
#include "ui/panel/UIGlobal.h"
#include "ui/panel/input/UIInputTextArea.h"
#include "ui/panel/menu/UIMenuButton.h"
#include "ui/panel/popup/UIPopupWindow.h"

namespace game {
namespace {

using CreateNo = BondCreateMenuMsgNo;

} // namespace

// Both are defined here because the header only declares BondContributionMenu, and a unique_ptr
// needs the complete type to delete it.
BondCreateMenu::BondCreateMenu() = default;
BondCreateMenu::~BondCreateMenu() { Destroy(); }

void BondCreateMenu::Start(const FieldContext& fieldContext) {
    Start(fieldContext, fieldContext.saveData->configData.GetInputControlType());
}
void BondCreateMenu::Start(const FieldContext& fieldContext, InputControlType control) {
    // Has to be set before Open, because the widgets are built according to it.
    _isTouch = control == InputControlType::Touchscreen;
    Open(fieldContext);
    fieldContext.uiField->uiImproveSidePanel->SetActive(false); // hidden until a page opens beside it
}

void BondCreateMenu::CreateWidgets() {
    _overlay.emplace(GetFieldContext(), _isTouch);
    // The page's hints change with its list, so it has to compute them anew. The flag is enough of
    // a check: StartContribution creates the page before setting it.
    _overlay->restoreHints = [this] {
        if (_isContributing)
            _bondContributionMenu->ShowHints();
    };
    CreateChoice();
    ShowChoice();
}

void BondCreateMenu::DestroyWidgets() {
    // Undoes the hiding in Start, so the panel is back whichever way the menu ends.
    GetFieldContext().uiField->uiImproveSidePanel->SetActive(true);
    // The page holds a reference to the overlay, so it must go first.
    _bondContributionMenu.reset();
    _bondSelect->setDestroyImmediately();
    _overlay.reset();
}

void BondCreateMenu::LocateObjects() {
    const float bottom = _overlay->LocateObjects();
    // The page starts above the margin the overlay returns. Before the first contribution there is
    // no page to place.
    if (_bondContributionMenu)
        _bondContributionMenu->LocateObjects(bottom);
}

void BondCreateMenu::SetWidgetsEnabled(bool enabled) {
    if (_bondContributionMenu)
        _bondContributionMenu->SetWidgetsEnabled(enabled);
}

void BondCreateMenu::StartCloseAnimation() {
    // The page may already be closed at this point; its CloseMenu then does nothing more.
    _overlay->Close();
    if (_bondContributionMenu)
        _bondContributionMenu->CloseMenu();
}

// Asks the page even when _isContributing is false, because its closing animation goes on after
// the level has been popped.
bool BondCreateMenu::IsAnimation() const { return _bondContributionMenu && _bondContributionMenu->IsAnimation(); }

const std::string& BondCreateMenu::GetText(std::int32_t number) const {
    return GetFieldContext().messageResource->bondCreateMenuMessage.GetMessage(number);
}

// Choosing a function

void BondCreateMenu::CreateChoice() {
    const FieldContext& context = GetFieldContext();
    _bondSelect =
        UIPopupWindow::createNewPopupWindow(POPUPWINDOW_TYPE::ONLINE_MESSAGE_AND_BUTTON,
                                            UICanvasManager::getCanvas(UICanvasList::UICANVAS_HALFFULLSCREEN_MENU));
    _bondSelect->getPopupWindowBackground().setColumnMax(1);
    // The command travels in the button's tag, so Choose doesn't depend on which buttons exist or
    // in what order.
    const auto add = [this](BondAlertCommand command, const std::string& caption) {
        _bondSelect->addCommand({.caption = caption, .tag = static_cast<std::int32_t>(command)});
    };
    // Contributing needs both a protocol version that supports it and an active guild. Otherwise
    // only founding and closing are offered.
    if (context.gameConfigData->IsNetworkVersionLater(NetworkVersionConstant::BondExtension) &&
        context.userData->activeBondData.IsActiveBond())
        add(BondAlertCommand::Extension, GetText(CreateNo::BOND_CREATE_MENU_MSG_EXTENSION_BUTTON));
    add(BondAlertCommand::Create, GetText(CreateNo::BOND_CREATE_MENU_MSG_CREATE));
    _bondSelect->addCommand(
        {.caption = context.messageResource->commonMessage.GetMessage(CommonMsgNo::COMMON_MSG_CLOSE),
         .color = UIGlobal::BUTTON_NO_COLOR,
         .tag = static_cast<std::int32_t>(BondAlertCommand::Close),
         .seId = SoundConstant::SE_UI_SCREEN_CANCEL});
    // The back key triggers the last button, so Close must remain the last one added.
    _bondSelect->setBackKeyLastButton();
    _bondSelect->setText(GetText(CreateNo::BOND_CREATE_MENU_MSG_ALERT_CREATE));
    UIGlobal::uiManager->instantiateAndAdd(_bondSelect);
    if (!_isTouch)
        _bondSelect->getPopupWindowBackground().setSelectCursorByIndex(0);
}

// Counterpart of the suspension in Choose. It runs at creation and whenever the player comes back
// from the name prompt or the contribution page, so it also has to return key input to the popup
// and replace the hints.
void BondCreateMenu::ShowChoice() {
    _bondSelect->resume();
    if (!_isTouch)
        _bondSelect->getPopupWindowBackground().SetInputControlTarget(true);
    _overlay->SetHints(MenuButtonHints::GetForAnswers());
}

void BondCreateMenu::UpdateMenu() {
    // The overlay and the page are updated in every frame, even when input is held back below, so
    // that their animations and dialogs can proceed.
    const bool isFree = _overlay->Update();
    if (_bondContributionMenu)
        _bondContributionMenu->Update();
    // No choice, button or key is handled while the overlay is busy or the page is moving.
    if (!isFree || IsAnimation())
        return;
    if (_isContributing)
        return UpdateContribution();
    // The answer identifies a button, and its tag gives the command. Create is the second button
    // when contributing is offered and the first otherwise, but its tag is 1 both times.
    const std::int32_t answer = _bondSelect->getResult();
    if (answer != UIPopupWindow::NONE)
        Choose(static_cast<BondAlertCommand>(_bondSelect->getButton(answer).buttonTag));
}

void BondCreateMenu::Choose(BondAlertCommand command) {
    // The popup steps aside for each command. Cancelling the name prompt or leaving the
    // contribution page resumes it through ShowChoice.
    _bondSelect->setSuspend();
    switch (command) {
        case BondAlertCommand::Close:
            return Close();
        case BondAlertCommand::Create:
            return AskName("");
        case BondAlertCommand::Extension:
            return StartContribution();
    }
}

// Contributing gold

void BondCreateMenu::StartContribution() {
    // The page is kept after the first visit and started again on later ones.
    if (!_bondContributionMenu)
        _bondContributionMenu = std::make_unique<BondContributionMenu>(*_overlay);
    if (!_isTouch)
        SetKeys({.move = [this](const auto& event) { _bondContributionMenu->OnInputNavigationMove(event); },
                 .submit = [this] { _bondContributionMenu->OnInputNavigationSubmit(); },
                 .context1 = [this] { _bondContributionMenu->OnInputNavigationContext1(); },
                 .context2 = [this] { _bondContributionMenu->OnInputNavigationContext2(); }});
    GetFieldContext().uiField->uiImproveSidePanel->SetActive(true);
    PushLevel({});
    // From here on, server events go to the page, so this must be set before Start sends its
    // request.
    _isContributing = true;
    _bondContributionMenu->Start(GetFieldContext().userData->activeBondData.activeBondID);
    // A page created just now has missed earlier layout passes and needs its position.
    LocateObjects();
}

void BondCreateMenu::UpdateContribution() {
    _bondContributionMenu->UpdateButtons();
    UpdateKeys();
    // The page can finish by itself, for instance after an error message. Popping the level then
    // leads to OnPoppedLevel.
    if (_bondContributionMenu->IsFinished())
        PopLevel();
}

void BondCreateMenu::OnPoppedLevel() {
    _isContributing = false;
    // Closes a page the player has left while it was running, and has no effect on one that
    // finished by itself. The object stays alive so that its closing animation can play.
    _bondContributionMenu->CloseMenu();
    GetFieldContext().uiField->uiImproveSidePanel->SetActive(false);
    ShowChoice();
}

// Naming and founding a guild

void BondCreateMenu::AskName(const std::string& name) {
    // Refers to the stored message, so the callback can safely capture it by reference.
    const std::string& placeholder = GetText(CreateNo::BOND_CREATE_MENU_MSG_INPUT_NAME_PLACEHOLDER);
    UIPopupWindow& window = _overlay->BeginDialog().PromptText(
        GetText(CreateNo::BOND_CREATE_MENU_MSG_INPUT_NAME_TITLE),
        GetText(CreateNo::BOND_CREATE_MENU_MSG_INPUT_NAME_CONTENT),
        {.length = EditMaxLength, .text = name, .placeholder = placeholder},
        [this, &placeholder](const std::string& typed) {
            // Holds the typed name by value, so a rejected name is filled in again and can be
            // corrected. CheckNgWord returns false for a name that must be rejected.
            const auto again = [this, typed] { AskName(typed); };
            // The placeholder counts as no input, so a guild can't be founded under that text.
            if (typed.empty() || typed == placeholder)
                _overlay->ShowPopupOk("", GetText(CreateNo::BOND_CREATE_MENU_MSG_ALERT_NOINPUT), again);
            else if (!NgWord::CheckNgWord(typed))
                _overlay->ShowPopupOk(
                    "",
                    GetFieldContext().messageResource->commonMessage.GetMessage(CommonMsgNo::COMMON_MSG_ALERT_NG_WORD),
                    again);
            else
                SendCreate(typed);
        },
        [this] { ShowChoice(); });
    if (!_isTouch)
        window.getUIInputText().SetInputControlTargetForInputText(true);
}

void BondCreateMenu::SendCreate(const std::string& name) {
    // Kept for the response: the success message shows it, and a retry fills it in again.
    _bondName = name;
    GetFieldContext().sendBuffer->SendBondCreate(name);
    _overlay->StartConnection();
}

void BondCreateMenu::OnRecvEvent(const EventPacketBase& event) {
    // Page and founding steps share the overlay, so its connection state alone wouldn't tell whose
    // request is pending.
    if (_isContributing)
        _bondContributionMenu->OnRecvEvent(event);
    else if (_overlay && _overlay->IsConnecting())
        Receive<&BondCreateMenu::OnRecvBondCreateEvent>(event);
}

void BondCreateMenu::OnRecvBondCreateEvent(const BondCreateEvent& event) {
    using enum BondCreateEvent::BondCreateResult;
    _overlay->EndConnection();
    // There are two ways on from an error: close ends the menu where another name wouldn't help,
    // and again returns to the prompt where it might, as with a name that exists or is too long.
    const auto close = [this] { Close(); };
    const auto again = [this] { AskName(_bondName); };
    switch (event.Result) {
        case SUCCESS:
            // Founding a guild sets the flag only in SoloMode::Bond; in other modes it stays false
            // even on success.
            _bondChangedFlag = GetFieldContext().userData->channelType == SoloMode::Bond;
            return _overlay->ShowPopupOk(
                "",
                TextUtil::Replace(GetText(CreateNo::BOND_CREATE_MENU_MSG_INFO_CREATE), TextUtil::EscapeTags(_bondName)),
                close);
        case ERROR_EXISTS:
            return _overlay->ShowPopupOk("", GetText(CreateNo::BOND_CREATE_MENU_MSG_ERROR_EXIST), again);
        case ERROR_LIMIT:
            return _overlay->ShowPopupOk("", GetText(CreateNo::BOND_CREATE_MENU_MSG_ERROR_CREATE_LIMIT), close);
        case ERROR_NOT_AVAILABLE:
            return _overlay->ShowPopupOk("", GetText(CreateNo::BOND_CREATE_MENU_MSG_ERROR_NOT_AVAILABLE), close);
        case ERROR_OVER_LENGTH:
            return _overlay->ShowPopupOk(
                "", GetFieldContext().messageResource->fieldMessage.GetMessage(FieldMsgNo::FIELD_MSG_ERROR_OVER_STRING),
                again);
        default:
            return _overlay->ShowPopupOk("", GetText(CreateNo::BOND_CREATE_MENU_MSG_ERROR_UNKNOWN), close);
    }
}

} // namespace game
