/*
 * Runs the weapon menu: it opens the pages that belong to a mode, forwards input, frames and
 * server events to the current page, and keeps the weapon data in step with the inventory. Start
 * stores the mode and requests the job list, CreateWidgets builds the shared widgets and one state
 * per page, and SelectMenu switches between the states. At most one page is current; _page is null
 * while the page list is open. Requests pass through StartWaiting, and the matching reply goes
 * back to the page.
 */
#include "menus/jobweapon/JobWeaponMenuMain.h"

#include "core/const/ConfigTypes.h"
#include "core/const/ProgressFlags.h"
#include "core/const/msgno/CommonMsgNo.h"
#include "core/const/msgno/JobWeaponMsgNo.h"
#include "data/player/SaveData.h"
#include "data/player/UserData.h"
#include "data/player/status/CharacterStatus.h"
#include "data/text/FieldMessageResource.h"
#include "field/FieldContext.h"
#include "field/OwnCharacters.h"
#include "field/hud/ImproveUISidePanelController.h"
#include "field/hud/UIField.h"
#include "menus/MenuTypes.h"
#include "menus/jobweapon/JobWeaponStateAbilityReSelection.h"
#include "menus/jobweapon/JobWeaponStateBuild.h"
#include "menus/jobweapon/JobWeaponStateDiscard.h"
#include "menus/jobweapon/JobWeaponStateQuestList.h"
#include "menus/jobweapon/JobWeaponStateReceive.h"
#include "menus/jobweapon/UIJobWeaponMenu.h"
#include "net/NetworkCommandBuffer.h"
#include "net/message/item/TradeMessages.h"
#include "ui/panel/UICanvasManager.h"
#include "ui/widgets/image/LegacyUIConnectingIcon.h"
#include "ui/widgets/window/LegacyUIMoneyWindow.h"

#include <algorithm>
#include <utility>

namespace game {
namespace {

using Page = JobWeaponMenuMain::MenuId;

// One entry per page: the mode that offers it and the caption of its button. The order matters, as
// buttons appear in it and the first one of a mode is the page that opens directly. In Build mode
// that is BuildUp.
constexpr struct {
    Page page;
    JobWeaponMenuMode mode;
    std::int32_t caption;
} jobWeaponPages[] = {
    {Page::BuildUp, JobWeaponMenuMode::Build, JobWeaponMsgNo::JOBWEAPON_SIDE_PANEL_BUILDUP},
    {Page::Receive, JobWeaponMenuMode::Build, JobWeaponMsgNo::JOBWEAPON_SIDE_PANEL_RECEIVE},
    {Page::Discard, JobWeaponMenuMode::Build, JobWeaponMsgNo::JOBWEAPON_SIDE_PANEL_DISCARD},
    {Page::QuestList, JobWeaponMenuMode::Quest, JobWeaponMsgNo::JOBWEAPON_SIDE_PANEL_QUEST},
    {Page::AwakenQuestList, JobWeaponMenuMode::Quest, JobWeaponMsgNo::JOBWEAPON_SIDE_PANEL_AWAKE_QUEST},
    {Page::AbilityReSelection, JobWeaponMenuMode::AbilitySelection,
     JobWeaponMsgNo::JOBWEAPON_MENU_INFO_BUTTON_RESELECTION},
};

} // namespace

JobWeaponMenuMain::JobWeaponMenuMain() = default;
// Destroys the widgets while this class's members and overrides still exist; in the base class's
// destructor both would already be gone.
JobWeaponMenuMain::~JobWeaponMenuMain() { Destroy(); }

void JobWeaponMenuMain::Start(const FieldContext& fieldContext, JobWeaponMenuMode mode) {
    Start(fieldContext, mode, fieldContext.saveData->configData.GetInputControlType());
}

// With keyboard and gamepad, a list leads to the pages, unless there is only one page.
void JobWeaponMenuMain::Start(const FieldContext& fieldContext, JobWeaponMenuMode mode, InputControlType control) {
    // GetButtons reads the mode and CreateWidgets the kind of control, so both are set before
    // anything is opened.
    _mode = mode;
    _hasJobs = false;
    _isTouch = control == InputControlType::Touchscreen;
    fieldContext.saveData->GetPlayer().status->jobData.updateJobList = true;
    fieldContext.sendBuffer->SendAvailableJob();
    // Stays visible until OnRecvJobListEvent hides it.
    fieldContext.connectingIcon->Show();
    if (_isTouch)
        for (const SideMenuButtonData& button : GetButtons(fieldContext))
            AddButton(button.tag, button.icon, button.text);
    Open(fieldContext);
}

// Lists the pages of the current mode, with the page as the button's tag. Build gives three and
// AbilitySelection one. Quest gives two, or just QuestList while the global flag for awakening
// quests is off. As that flag affects no other page, each mode in the table has at least one
// button.
std::vector<SideMenuButtonData> JobWeaponMenuMain::GetButtons(const FieldContext& context) const {
    std::vector<SideMenuButtonData> buttons;
    for (const auto& [page, mode, caption] : jobWeaponPages)
        if (mode == _mode &&
            (page != Page::AwakenQuestList || context.saveData->IsGlobalFlag(GlobalFlag::JobWeaponAwakeQuestEnabled)))
            buttons.push_back({static_cast<std::int32_t>(page), SideMenuIcon::General,
                               context.messageResource->jobWeaponMessage.GetMessage(caption)});
    return buttons;
}

void JobWeaponMenuMain::CreateWidgets() {
    const FieldContext& context = GetFieldContext();
    _weapons.emplace(context);
    // Remembers the inventory that the weapon data was built from, so that UpdateMenu notices
    // later changes.
    _shownPossessions = GetPossessions();
    _uiJobWeaponMenu = std::make_unique<UIJobWeaponMenu>(context, !_isTouch);
    // Quest pages show no money, so the window stays null in that mode and is checked wherever it
    // is used.
    if (_mode != JobWeaponMenuMode::Quest) {
        _uiMoneyWindow = std::make_unique<LegacyUIMoneyWindow>(
            UICanvasManager::getCanvas(UICanvasList::UICANVAS_MONEY_WINDOW), MoneyWindowType::Status,
            *context.uiCreator, context.userData->inventory);
        _uiMoneyWindow->StartOpenAnimation();
    }
    _overlay.emplace(context, _isTouch);
    _overlay->restoreHints = [this] { UpdateInputButtonHint(); };
    // States are stored at the index of their page, where SelectMenu looks them up. All of them
    // are created, whatever the mode.
    const auto add = [this](MenuId menu, std::unique_ptr<JobWeaponState> state) {
        _states[static_cast<std::size_t>(menu)] = std::move(state);
    };
    add(MenuId::BuildUp, std::make_unique<JobWeaponStateBuild>(*this));
    add(MenuId::Receive, std::make_unique<JobWeaponStateReceive>(*this));
    add(MenuId::Discard, std::make_unique<JobWeaponStateDiscard>(*this));
    add(MenuId::QuestList,
        std::make_unique<JobWeaponStateQuestList>(*this, LegacyUIJobWeaponQuestList::ListType::Build));
    add(MenuId::AwakenQuestList,
        std::make_unique<JobWeaponStateQuestList>(*this, LegacyUIJobWeaponQuestList::ListType::Awake));
    add(MenuId::AbilityReSelection, std::make_unique<JobWeaponStateAbilityReSelection>(*this));
    if (!_isTouch)
        SetKeys({.move = [this](const auto& event) { _page->InputNavigationMove(event); },
                 .submit = [this] { _page->InputNavigationSubmit(); }});
    // Needs the overlay and the menu's widgets, so it follows their creation, but comes before the
    // first page opens.
    LocateObjects();
    // Touch has side buttons for changing pages, and AbilitySelection has a single page, so both
    // go straight to the first one. In the other cases the player chooses from a list. Taking the
    // front is valid because GetButtons returns at least one entry for each mode.
    if (_isTouch || _mode == JobWeaponMenuMode::AbilitySelection)
        SelectMenu(static_cast<MenuId>(GetButtons(context).front().tag));
    else
        OpenRootMenu();
}

void JobWeaponMenuMain::DestroyWidgets() {
    _page = nullptr;
    _uiJobWeaponMenu->Destroy();
    if (_uiMoneyWindow)
        _uiMoneyWindow->Destroy();
    _overlay.reset();
}

void JobWeaponMenuMain::LocateObjects() {
    // The overlay is placed first, since it returns the bottom limit for the menu's widgets.
    const float bottom = _overlay->LocateObjects();
    _uiJobWeaponMenu->LocateObjects(bottom);
    if (_uiMoneyWindow)
        _uiMoneyWindow->LocateObject();
}

void JobWeaponMenuMain::SetWidgetsEnabled(bool enabled) {
    _uiJobWeaponMenu->SetEnableControl(enabled);
    _overlay->SetWidgetsEnabled(enabled);
}

void JobWeaponMenuMain::StartCloseAnimation() {
    _uiJobWeaponMenu->StartCloseAnimation();
    if (_uiMoneyWindow)
        _uiMoneyWindow->StartCloseAnimation();
    _overlay->Close();
}

bool JobWeaponMenuMain::IsAnimation() const { return SidePanelMenu::IsAnimation() || _uiJobWeaponMenu->IsAnimation(); }

const std::string& JobWeaponMenuMain::GetText(std::int32_t number) const {
    return GetFieldContext().messageResource->jobWeaponMessage.GetMessage(number);
}

// Selecting pages

void JobWeaponMenuMain::OnPushedButton(std::int32_t tag) {
    // Pressing the button of the page already shown must not restart it and lose its state.
    if (static_cast<MenuId>(tag) != _menu)
        SelectMenu(static_cast<MenuId>(tag));
}

void JobWeaponMenuMain::SelectMenu(MenuId menu) {
    // The old page has to end before the new one begins. They share widgets, and in the opposite
    // order End would remove the callbacks that Begin has just installed.
    EndPage();
    SelectButton(static_cast<std::int32_t>(menu));
    _menu = menu;
    _page = _states[static_cast<std::size_t>(menu)].get();
    _page->Begin();
    _page->UpdateInputButtonHint();
}

void JobWeaponMenuMain::EndPage() {
    // _page is cleared before End runs, so the menu no longer forwards anything to a page that is
    // ending, and a second call does nothing.
    if (JobWeaponState* const page = std::exchange(_page, nullptr))
        page->End();
}

// The widgets are updated in every frame, but the rest waits while the overlay's update returns
// false. Changed possessions are taken over even during an animation; the page's own update and
// the keys wait until it is over.
void JobWeaponMenuMain::UpdateMenu() {
    _uiJobWeaponMenu->Update();
    if (!_overlay->Update())
        return;
    if (_shownPossessions != GetPossessions())
        UpdatePossessions();
    if (IsAnimation())
        return;
    if (_page)
        _page->Update();
    UpdateKeys();
}

JobWeaponMenuMain::Possessions JobWeaponMenuMain::GetPossessions() const {
    const Inventory& inventory = GetFieldContext().userData->inventory;
    return {inventory.bag.GetRevision(), inventory.gold.money};
}

// Stores the new state first, so that the same change isn't handled again in the next frame. The
// weapon data is rebuilt before the page refreshes its list, which would otherwise show the old
// weapons.
void JobWeaponMenuMain::UpdatePossessions() {
    _shownPossessions = GetPossessions();
    _weapons->CreateJobWeaponData();
    if (_uiMoneyWindow)
        _uiMoneyWindow->SetStatus(GetFieldContext().userData->inventory);
    if (_page)
        _page->UpdateList();
}

void JobWeaponMenuMain::SetSidePanelEnabled(bool enabled) {
    GetFieldContext().uiField->uiImproveSidePanel->SetEnableControl(enabled);
}

// Server events

void JobWeaponMenuMain::StartWaiting(JobWeaponOperationCode operation) {
    // Kept to recognise the reply: OnRecvJobWeaponMenuEvent accepts this operation alone.
    _awaited = operation;
    _overlay->StartConnection();
}

void JobWeaponMenuMain::OnRecvEvent(const EventPacketBase& event) {
    Receive<&JobWeaponMenuMain::OnRecvJobListEvent, &JobWeaponMenuMain::OnRecvJobWeaponMenuEvent>(event);
}

void JobWeaponMenuMain::OnRecvJobListEvent(const JobListEvent& event) {
    GetFieldContext().saveData->GetPlayer().status->jobData.FromPacket(event);
    GetFieldContext().connectingIcon->Hide();
    _hasJobs = true;
}

// The response to the page's request. Gains and costs have already arrived in other events.
void JobWeaponMenuMain::OnRecvJobWeaponMenuEvent(const JobWeaponEvent& event) {
    // Drops replies that nobody waits for and those to another operation, so the page sees just
    // the answer to its own request.
    if (!_overlay->IsConnecting() || event.Operation != _awaited)
        return;
    _overlay->EndConnection();
    _page->UpdateInputButtonHint();
    // Refreshes the data now instead of in the next UpdateMenu, so the page handles the reply with
    // the weapons and money as they are after the operation.
    if (_shownPossessions != GetPossessions())
        UpdatePossessions();
    _page->OnRecvJobWeaponEvent(event);
}

void JobWeaponMenuMain::SetAbilities(std::int64_t uniqueId, std::vector<JobWeaponAbilityParameter> abilities) {
    const FieldContext& context = GetFieldContext();
    // The weapon may have left the bag; its new abilities are then dropped, while the characters
    // are still renewed.
    if (const auto item = context.userData->inventory.bag.GetItemData(uniqueId))
        item->jobWeaponAbilities = std::move(abilities);
    RenewOwnCharacters(context); // one of the player's characters may have the weapon equipped
}

// Keyboard and gamepad

void JobWeaponMenuMain::OpenRootMenu() {
    // Passes on the page just left and resets _menu in one step. Without the reset, OnPushedButton
    // would take the same page for the current one and ignore it when the player chooses it again.
    OpenPageList(GetButtons(GetFieldContext()), static_cast<std::int32_t>(std::exchange(_menu, MenuId::None)));
}

void JobWeaponMenuMain::OnPoppedLevel() {
    // The page ends before the list opens, so that input and hints no longer go to it.
    EndPage();
    _uiJobWeaponMenu->StartCloseAnimation();
    OpenRootMenu();
}

void JobWeaponMenuMain::UpdateInputButtonHint() {
    // Without a page the list of pages is open, which takes the general hints for answers.
    if (_page)
        _page->UpdateInputButtonHint();
    else
        _overlay->SetHints(MenuButtonHints::GetForAnswers());
}

// The confirm text is an ID in the job weapon messages. Pages disable it when the button has no
// effect; the hint for going back is added in either case.
void JobWeaponMenuMain::SetHints(std::int32_t confirm, bool isEnabled) {
    using Hint = LegacyUIMenuInputButtonHintType;
    _overlay->SetHints(
        {{Hint::MenuConfirm, &FieldMessageResource::jobWeaponMessage, confirm, isEnabled}, MenuButtonHints::Back});
}

} // namespace game
