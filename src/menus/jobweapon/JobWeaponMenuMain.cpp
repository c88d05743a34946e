#include "menus/jobweapon/JobWeaponMenuMain.h"

#include "core/const/ConfigTypes.h"
#include "core/const/ProgressFlags.h"
#include "core/const/SoundConstant.h"
#include "core/const/msgno/CommonMsgNo.h"
#include "core/const/msgno/JobWeaponMsgNo.h"
#include "core/sound/SoundManager.h"
#include "data/player/SaveData.h"
#include "data/player/UserData.h"
#include "data/player/item/TradeData.h"
#include "data/player/status/CharacterStatus.h"
#include "data/text/FieldMessageResource.h"
#include "field/FieldContext.h"
#include "field/OwnCharacters.h"
#include "field/hud/ImproveUISidePanelController.h"
#include "field/hud/UIField.h"
#include "menus/MenuButtonHints.h"
#include "menus/MenuTypes.h"
#include "menus/item/help/ItemHelpState.h"
#include "menus/item/help/ItemHelpUI.h"
#include "menus/jobweapon/JobWeaponStateAbilityReSelection.h"
#include "menus/jobweapon/JobWeaponStateBuild.h"
#include "menus/jobweapon/JobWeaponStateDiscard.h"
#include "menus/jobweapon/JobWeaponStateQuestList.h"
#include "menus/jobweapon/JobWeaponStateReceive.h"
#include "menus/jobweapon/UIJobWeaponMenu.h"
#include "net/NetworkCommandBuffer.h"
#include "net/message/item/TradeMessages.h"
#include "ui/panel/UICanvasManager.h"
#include "ui/panel/popup/UIFieldTrade.h"
#include "ui/widgets/image/LegacyUIConnectingIcon.h"
#include "ui/widgets/input/LegacyUIMenuInputButtonHintList.h"
#include "ui/widgets/window/LegacyUIMoneyWindow.h"
#include "ui/widgets/window/UISimpleButtonListMenu.h"

#include <algorithm>
#include <utility>

namespace game {
namespace {

using Page = JobWeaponMenuMain::MenuId;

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
JobWeaponMenuMain::~JobWeaponMenuMain() { Destroy(); }

void JobWeaponMenuMain::Start(const FieldContext& fieldContext, JobWeaponMenuMode mode) {
    Start(fieldContext, mode, fieldContext.saveData->configData.GetInputControlType());
}

// With keys and pads a list leads to the pages, unless there is only one.
void JobWeaponMenuMain::Start(const FieldContext& fieldContext, JobWeaponMenuMode mode, InputControlType control) {
    _mode = mode;
    _isTouch = control == InputControlType::Touchscreen;
    fieldContext.saveData->GetPlayer().status->jobData.updateJobList = true;
    fieldContext.sendBuffer->SendAvailableJob();
    fieldContext.connectingIcon->Show();
    if (_isTouch)
        for (const SideMenuButtonData& button : GetButtons(fieldContext))
            AddButton(button.tag, button.icon, button.text);
    Open(fieldContext);
}

std::vector<SideMenuButtonData> JobWeaponMenuMain::GetButtons(const FieldContext& context) const {
    std::vector<SideMenuButtonData> buttons;
    for (const auto& [page, mode, caption] : jobWeaponPages)
        if (mode == _mode &&
            (page != Page::AwakenQuestList || context.saveData->IsGlobalFlag(GlobalFlag::JobWeaponAwakeQuestEnabled)))
            buttons.push_back({static_cast<std::int32_t>(page), SideMenuIcon::General,
                               context.messageResource->jobWeaponMessage.GetMessage(caption)});
    return buttons;
}

bool JobWeaponMenuMain::IsReady() { return !GetFieldContext().saveData->GetPlayer().status->jobData.updateJobList; }

void JobWeaponMenuMain::CreateWidgets() {
    const FieldContext& context = GetFieldContext();
    _weapons.emplace(context);
    _shownPossessions = GetPossessions();
    _uiJobWeaponMenu = std::make_unique<UIJobWeaponMenu>(context, !_isTouch);
    if (_mode != JobWeaponMenuMode::Quest) {
        _uiMoneyWindow = std::make_unique<LegacyUIMoneyWindow>(
            UICanvasManager::getCanvas(UICanvasList::UICANVAS_MONEY_WINDOW), MoneyWindowType::Status,
            *context.uiCreator, context.userData->inventory);
        _uiMoneyWindow->StartOpenAnimation();
    }
    _dialog.emplace(context);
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
        InitInputNavigation();
    LocateObjects();
    if (_isTouch || _mode == JobWeaponMenuMode::AbilitySelection)
        SelectMenu(static_cast<MenuId>(GetButtons(context).front().tag));
    else
        OpenRootMenu();
}

void JobWeaponMenuMain::DestroyWidgets() {
    if (_state == StateId::Connection)
        GetFieldContext().connectingIcon->Hide();
    _page = nullptr;
    _dialog.reset();
    _uiJobWeaponMenu->Destroy();
    if (_uiMoneyWindow)
        _uiMoneyWindow->Destroy();
    if (_uiRootMenuList)
        _uiRootMenuList->Destroy();
    if (_uiInputButtonHintList)
        _uiInputButtonHintList->Destroy();
    _itemHelpState.reset();
    _itemHelpUI.reset();
}

void JobWeaponMenuMain::LocateObjects() {
    const float bottom = _uiInputButtonHintList ? _uiInputButtonHintList->LocateObject() : 0;
    _uiJobWeaponMenu->LocateObjects(bottom);
    if (_uiRootMenuList)
        _uiRootMenuList->SetPosition(144 + UISimpleButtonListMenu::Width / 2,
                                     bottom + UISimpleButtonListMenu::Height / 2 - 2);
    if (_uiMoneyWindow)
        _uiMoneyWindow->LocateObject();
    if (_itemHelpUI)
        _itemHelpUI->LocateObjects();
}

void JobWeaponMenuMain::SetWidgetsEnabled(bool enabled) {
    _uiJobWeaponMenu->SetEnableControl(enabled);
    if (_uiRootMenuList)
        _uiRootMenuList->TotalizedEnableStatedChanged(enabled);
    if (_itemHelpUI)
        _itemHelpUI->TotalizedEnableStatedChanged(enabled);
}

void JobWeaponMenuMain::StartCloseAnimation() {
    _uiJobWeaponMenu->StartCloseAnimation();
    if (_uiMoneyWindow)
        _uiMoneyWindow->StartCloseAnimation();
    if (_uiRootMenuList)
        ShowWidget(*_uiRootMenuList, false);
    if (_uiInputButtonHintList)
        _uiInputButtonHintList->StartCloseAnimation();
}

bool JobWeaponMenuMain::IsAnimation() const {
    return _uiJobWeaponMenu->IsAnimation() || (_uiRootMenuList && _uiRootMenuList->IsAnimation());
}

const std::string& JobWeaponMenuMain::GetText(std::int32_t number) const {
    return GetFieldContext().messageResource->jobWeaponMessage.GetMessage(number);
}

// The pages

void JobWeaponMenuMain::OnPushedButton(std::int32_t tag) {
    if (static_cast<MenuId>(tag) != _menu)
        SelectMenu(static_cast<MenuId>(tag));
}

void JobWeaponMenuMain::SelectMenu(MenuId menu) {
    EndPage();
    SelectButton(static_cast<std::int32_t>(menu));
    _menu = menu;
    _page = _states[static_cast<std::size_t>(menu)].get();
    _page->Begin();
    _page->UpdateInputButtonHint();
}

void JobWeaponMenuMain::EndPage() {
    if (JobWeaponState* const page = std::exchange(_page, nullptr))
        page->End();
}

void JobWeaponMenuMain::UpdateMenu() {
    if (_state == StateId::Selecting && _shownPossessions != GetPossessions())
        UpdatePossessions();
    _uiJobWeaponMenu->Update();
    switch (_state) {
        case StateId::Selecting:
            return StateSelecting();
        case StateId::Dialog:
            return _dialog->Update();
        case StateId::Help:
            _itemHelpState->Update();
            if (_itemHelpState->IsFinished()) {
                _itemHelpUI->Close();
                ReturnToSelecting();
            }
            return;
        case StateId::Connection:
            return;
    }
}

void JobWeaponMenuMain::StateSelecting() {
    if (_uiRootMenuList)
        _uiRootMenuList->Update();
    if (IsAnimation())
        return;
    if (_inputNavigation)
        _inputNavigation->Update();
    if (_page && _state == StateId::Selecting)
        _page->Update();
}

JobWeaponMenuMain::Possessions JobWeaponMenuMain::GetPossessions() const {
    const Inventory& inventory = GetFieldContext().userData->inventory;
    return {inventory.bag.GetRevision(), inventory.gold.money};
}

void JobWeaponMenuMain::UpdatePossessions() {
    _shownPossessions = GetPossessions();
    _weapons->CreateJobWeaponData();
    if (_uiMoneyWindow)
        _uiMoneyWindow->SetStatus(GetFieldContext().userData->inventory);
    if (_page)
        _page->UpdateList();
}

void JobWeaponMenuMain::ReturnToSelecting() {
    SetEnableControl(true);
    _state = StateId::Selecting;
    if (_page)
        _page->UpdateInputButtonHint();
}

void JobWeaponMenuMain::SetSidePanelEnabled(bool enabled) {
    GetFieldContext().uiField->uiImproveSidePanel->SetEnableControl(enabled);
}

// What they ask

void JobWeaponMenuMain::OpenDialog(bool canCancel) {
    SetEnableControl(false);
    MenuButtonHints::Show(_uiInputButtonHintList.get(), *GetFieldContext().messageResource,
                          MenuButtonHints::GetForAnswers(canCancel));
    _state = StateId::Dialog;
}

// The answer may ask the next question.
std::function<void()> JobWeaponMenuMain::Then(std::function<void()> answer) {
    return [this, answer = std::move(answer)] {
        ReturnToSelecting();
        if (answer)
            answer();
    };
}

void JobWeaponMenuMain::Ask(std::string_view title, std::string_view text, std::function<void()> yes,
                            std::function<void()> no) {
    OpenDialog(true);
    _dialog->Ask(title, text, Then(std::move(yes)), Then(std::move(no)));
}

void JobWeaponMenuMain::AskTrade(const TradeData& lost, std::function<void()> yes) {
    OpenDialog(true);
    _dialog->AskTrade(TradeType::None, {}, lost, Then(std::move(yes)), Then({})).setTitle("");
}

void JobWeaponMenuMain::Tell(std::string_view title, std::string_view text, std::function<void()> read) {
    OpenDialog(false);
    _dialog->Tell(title, text, Then(std::move(read)));
}

void JobWeaponMenuMain::TransitionItemHelp(std::int32_t itemId) {
    const FieldContext& context = GetFieldContext();
    if (!_itemHelpUI) {
        _itemHelpUI =
            std::make_unique<ItemHelpUI>(UICanvasManager::getCanvas(UICanvasList::UICANVAS_SIMPLE_SCREEN_MENU_MIDDLE),
                                         *context.messageResource, *context.uiCreator);
        _itemHelpState = std::make_unique<ItemHelpState>(context, *_itemHelpUI);
    }
    _itemHelpState->Start(itemId);
    MenuButtonHints::Show(_uiInputButtonHintList.get(), *context.messageResource, MenuButtonHints::GetForItemHelp());
    _state = StateId::Help;
}

// The server

void JobWeaponMenuMain::StartWaiting(JobWeaponOperationCode operation) {
    _awaited = operation;
    SetEnableControl(false);
    GetFieldContext().connectingIcon->Show();
    _state = StateId::Connection;
}

void JobWeaponMenuMain::OnRecvEvent(const EventPacketBase& event) {
    Receive<&JobWeaponMenuMain::OnRecvJobListEvent, &JobWeaponMenuMain::OnRecvJobWeaponMenuEvent>(event);
}

void JobWeaponMenuMain::OnRecvJobListEvent(const JobListEvent& event) {
    GetFieldContext().saveData->GetPlayer().status->jobData.FromPacket(event);
    GetFieldContext().connectingIcon->Hide();
}

// What it has brought and cost came before.
void JobWeaponMenuMain::OnRecvJobWeaponMenuEvent(const JobWeaponEvent& event) {
    if (_state != StateId::Connection || event.Operation != _awaited)
        return;
    GetFieldContext().connectingIcon->Hide();
    ReturnToSelecting();
    if (_shownPossessions != GetPossessions())
        UpdatePossessions();
    _page->OnRecvJobWeaponEvent(event);
}

void JobWeaponMenuMain::SetAbilities(std::int64_t uniqueId, std::vector<JobWeaponAbilityParameter> abilities) {
    const FieldContext& context = GetFieldContext();
    if (const auto item = context.userData->inventory.bag.GetItemData(uniqueId))
        item->jobWeaponAbilities = std::move(abilities);
    RenewOwnCharacters(context); // who may hold it
}

// Keys and pads

void JobWeaponMenuMain::InitInputNavigation() {
    const FieldContext& context = GetFieldContext();
    engine::RectTransform& canvas =
        UICanvasManager::getCanvas(UICanvasList::UICANVAS_SIMPLE_SCREEN_MENU).getTransform();
    _uiInputButtonHintList = std::make_unique<LegacyUIMenuInputButtonHintList>(canvas, *context.uiCreator);
    _uiInputButtonHintList->StartOpenAnimation();
    _uiRootMenuList = std::make_unique<UISimpleButtonListMenu>(canvas, *context.uiCreator);
    for (const SideMenuButtonData& button : GetButtons(context))
        _uiRootMenuList->AddData(button.tag, button.text);
    _uiRootMenuList->CreateList();
    _uiRootMenuList->SetListViewShowSelectCursor(true);
    _uiRootMenuList->pointerUpCallBack = [this](const UISystemMenuItemData& item) {
        SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_OK);
        _uiRootMenuList->StartCloseAnimation();
        PushLevel(GetButtons(GetFieldContext()));
        SelectMenu(static_cast<MenuId>(item.itemType));
    };
    _inputNavigation.emplace(*context.saveData);
    _inputNavigation->SetEnabled(true);
    _inputNavigation->SetMoveCallback([this](const LegacyUIMenuInputNavigationMoveEvent& event) {
        if (_page)
            _page->InputNavigationMove(event);
        else
            _uiRootMenuList->InputNavigationMove(event);
    });
    _inputNavigation->SetSubmitCallback([this] {
        if (_page)
            _page->InputNavigationSubmit();
        else
            _uiRootMenuList->InputNavigationSubmit();
    });
}

void JobWeaponMenuMain::OpenRootMenu() {
    _uiRootMenuList->SetListViewDefaultSelectCursorAndScrollByType(
        static_cast<std::int32_t>(std::exchange(_menu, MenuId::None)));
    _uiRootMenuList->StartOpenAnimation();
    MenuButtonHints::Show(_uiInputButtonHintList.get(), *GetFieldContext().messageResource,
                          MenuButtonHints::GetForAnswers(true));
}

void JobWeaponMenuMain::OnPoppedLevel() {
    EndPage();
    _uiJobWeaponMenu->StartCloseAnimation();
    OpenRootMenu();
}

void JobWeaponMenuMain::SetHints(std::int32_t confirm, bool isEnabled) {
    if (!_uiInputButtonHintList)
        return;
    using Hint = LegacyUIMenuInputButtonHintType;
    MenuButtonHints::Show(_uiInputButtonHintList.get(), *GetFieldContext().messageResource,
                          {{Hint::MenuConfirm, &FieldMessageResource::jobWeaponMessage, confirm},
                           {Hint::MenuBack, &FieldMessageResource::commonMessage, CommonMsgNo::COMMON_MSG_MENU_BACK}});
    _uiInputButtonHintList->SetHintEnableColor(Hint::MenuConfirm, isEnabled);
}

} // namespace game
