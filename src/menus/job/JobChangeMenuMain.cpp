/*
 * Runs the menu for changing jobs and taking job quests. SelectMenu is the center: it stores the
 * page in _menuType and then either opens a list or window at once, or sends a request and waits.
 * _state names the response being waited for, and the OnRecv handlers for single events drop those
 * that don't fit it. A received list leads on to the pages behind it. On touch screens the side
 * buttons switch pages; with keyboard and gamepad, button windows do.
 */
#include "menus/job/JobChangeMenuMain.h"

#include "core/const/ConfigTypes.h"
#include "core/const/SoundConstant.h"
#include "core/const/msgno/JobChangeMsgNo.h"
#include "core/sound/SoundManager.h"
#include "core/util/Language.h"
#include "data/master/MasterDatas.h"
#include "data/master/job/MasterJobData.h"
#include "data/master/quest/MasterQuestData.h"
#include "data/player/SaveData.h"
#include "data/player/status/CharacterStatus.h"
#include "data/text/FieldMessageResource.h"
#include "data/text/TextUtil.h"
#include "field/FieldMain.h"
#include "field/OwnCharacters.h"
#include "field/quest/QuestManager.h"
#include "menus/job/LegacyUIJobInformation.h"
#include "menus/job/LegacyUIJobList.h"
#include "menus/system/HelpMenuMain.h"
#include "net/NetworkCommandBuffer.h"
#include "net/message/StatusMessages.h"
#include "net/message/activity/JobMessages.h"
#include "net/message/activity/QuestMessages.h"
#include "ui/panel/UICanvasManager.h"
#include "ui/widgets/window/UISimpleButtonListMenu.h"

#include <utility>

namespace game {
namespace {

using ChangeNo = JobChangeMsgNo;

UICanvas& GetJobCanvas() { return UICanvasManager::getCanvas(UICanvasList::UICANVAS_SIMPLE_SCREEN_MENU); }

// The tag carries the page's enumerator as a number, and OnPushedButton casts it back.
template <class Type>
SideMenuButtonData MakeJobButton(Type type, std::int32_t text, const FieldContext& context) {
    return {.tag = static_cast<std::int32_t>(type),
            .text = context.messageResource->jobChangeMenuMessage.GetMessage(text)};
}

} // namespace

JobChangeMenuMain::JobChangeMenuMain() = default;
JobChangeMenuMain::~JobChangeMenuMain() { Destroy(); }

void JobChangeMenuMain::Start(const FieldContext& fieldContext, bool anywhere) {
    Start(fieldContext, anywhere, fieldContext.saveData->configData.GetInputControlType());
}

void JobChangeMenuMain::Start(const FieldContext& fieldContext, bool anywhere, InputControlType control) {
    // Both flags are set first because CreateWidgets and SelectMenu read them.
    _anywhere = anywhere;
    _isTouch = control == InputControlType::Touchscreen;
    if (anywhere)
        HideAllCloseButton();
    // A menu opened anywhere has no root page, so its buttons start with the ranks. Without touch,
    // SelectMenu opens windows with the same choices instead.
    if (_isTouch)
        AddButtons(anywhere ? MakeRankButtons(fieldContext) : MakeRootButtons(fieldContext));
    Open(fieldContext);
}

std::vector<SideMenuButtonData> JobChangeMenuMain::MakeRootButtons(const FieldContext& context) const {
    return {MakeJobButton(MenuType::JobChangeList, ChangeNo::JOBCHANGE_MENU_MSG_SIDE_MENU_JOB_CHANGE_LIST, context),
            MakeJobButton(MenuType::JobQuest, ChangeNo::JOBCHANGE_MENU_MSG_SIDE_MENU_JOB_QUEST, context)};
}
std::vector<SideMenuButtonData> JobChangeMenuMain::MakeRankButtons(const FieldContext& context) const {
    return {MakeJobButton(MenuType::Job1Rank, ChangeNo::JOBCHANGE_MENU_MSG_SIDE_MENU_1RANK, context),
            MakeJobButton(MenuType::Job2Rank, ChangeNo::JOBCHANGE_MENU_MSG_SIDE_MENU_2RANK, context),
            MakeJobButton(MenuType::Job3Rank, ChangeNo::JOBCHANGE_MENU_MSG_SIDE_MENU_3RANK, context)};
}

void JobChangeMenuMain::CreateWidgets() {
    const FieldContext& context = GetFieldContext();
    _uiJobList = std::make_unique<LegacyUIJobList>(GetJobCanvas(), *context.messageResource, *context.masterDatas,
                                                   *context.uiCreator);
    _uiJobList->onSelected = [this](const UIJobListData* row, bool isTapped) { OnSelectedJob(row, isTapped); };
    _uiJobList->onButton = [this](const UIJobListData& row, std::int32_t) { OnPointerUpJobList(row); };
    _uiJobInfo = std::make_unique<LegacyUIJobInformation>(GetJobCanvas(), *context.messageResource, *context.uiCreator);
    // SelectMenu below may call Connect, which uses the overlay, so the overlay has to exist by
    // then.
    _overlay.emplace(context, _isTouch);
    _overlay->restoreHints = [this] { UpdateInputButtonHint(); };
    InitInputControlTarget();
    // Opened anywhere, the menu goes straight to requesting the job list, and the help for the
    // first change is passed over.
    if (_anywhere)
        SelectMenu(MenuType::JobChangeList);
    else if (NeedsFirstJobChangeHelp())
        OpenFirstJobChangeHelp();
    else
        SelectMenu(MenuType::Root);
}

void JobChangeMenuMain::DestroyWidgets() {
    _firstJobChangeHelp.reset();
    _overlay.reset();
    const auto destroy = [](const auto&... widgets) { ((widgets ? widgets->Destroy() : void()), ...); };
    destroy(_uiJobList, _uiJobInfo);
}

void JobChangeMenuMain::LocateObjects() {
    const float bottom = _overlay->LocateObjects();
    _uiJobList->LocateObject(bottom);
    _uiJobInfo->LocateObject();
}

void JobChangeMenuMain::SetWidgetsEnabled(bool enabled) {
    const auto enable = [=](const auto&... widgets) { ((widgets ? widgets->SetEnableControl(enabled) : void()), ...); };
    enable(_uiJobList, _uiJobInfo);
}

void JobChangeMenuMain::StartCloseAnimation() {
    CloseList();
    _overlay->Close();
}

bool JobChangeMenuMain::IsAnimation() const {
    const auto isMoving = [](const auto&... widgets) { return ((widgets && widgets->IsAnimation()) || ...); };
    return SidePanelMenu::IsAnimation() || isMoving(_uiJobList, _uiJobInfo);
}

const std::string& JobChangeMenuMain::GetText(std::int32_t number) const {
    return GetFieldContext().messageResource->jobChangeMenuMessage.GetMessage(number);
}

// Goes with sending a request. The state decides which handler accepts the response, and each of
// them has to reach EndConnection, directly or through ShowMessage.
void JobChangeMenuMain::Connect(StateId state) {
    _state = state;
    _overlay->StartConnection();
}

void JobChangeMenuMain::EndConnection() {
    _state = StateId::Update;
    _overlay->EndConnection();
}

void JobChangeMenuMain::ShowMessage(const std::string& text, MenuDialog::Answer read) {
    EndConnection();
    _overlay->ShowPopupOk("", text, std::move(read));
}

void JobChangeMenuMain::OnRecvEvent(const EventPacketBase& event) {
    Receive<&JobChangeMenuMain::OnRecvJobListEvent, &JobChangeMenuMain::OnRecvPossibleJobQuestListEvent,
            &JobChangeMenuMain::OnRecvQuestOperationEvent, &JobChangeMenuMain::OnRecvLevelUpEvent>(event);
}

// Selecting pages

void JobChangeMenuMain::OnPushedButton(std::int32_t tag) {
    if (const auto type = static_cast<MenuType>(tag); type != _menuType)
        SelectMenu(type);
}

void JobChangeMenuMain::SelectMenu(MenuType menuType) {
    const FieldContext& context = GetFieldContext();
    // Stored before anything is sent, because the callback after a refused change selects
    // _menuType again. OpenRootMenu is also told the page that the player comes from.
    const MenuType before = std::exchange(_menuType, menuType);
    SelectButton(static_cast<std::int32_t>(menuType));
    switch (menuType) {
        case MenuType::JobChangeList:
            context.saveData->GetPlayer().status->jobData.updateJobList = true;
            context.sendBuffer->SendAvailableJob();
            return Connect(StateId::WaitAvailableJob);
        case MenuType::JobQuest:
            context.sendBuffer->SendAvailableJobChangeQueset();
            return Connect(StateId::WaitJobChangeQuests);
        case MenuType::Job1Rank:
        case MenuType::Job2Rank:
        case MenuType::Job3Rank:
            // The rank is the distance from Job1Rank plus one, so Job3Rank gives 3. This needs the
            // three enumerators to stay consecutive.
            _uiJobList->UpdateJobList(
                *context.saveData->GetPlayer().status,
                static_cast<std::int32_t>(menuType) - static_cast<std::int32_t>(MenuType::Job1Rank) + 1);
            return OpenList();
        case MenuType::RootJobRank:
            CloseList();
            return OpenRootMenu(_uiRankMenuList, MakeRankButtons(context), before);
        // Root ends up here. On touch screens the side buttons already are the root page, so
        // closing the list is enough.
        default:
            CloseList();
            if (!_isTouch)
                OpenRootMenu(_uiRootMenuList, MakeRootButtons(context), before);
    }
}

// Returns to the root page. With keyboard and gamepad, returns from the jobs of a rank to the list of ranks.
void JobChangeMenuMain::OnPoppedLevel() {
    // With keyboard and gamepad, leaving Job2Rank leads to RootJobRank, and leaving that leads to
    // Root. The range check relies on the rank enumerators being in order.
    const bool isRank = _menuType >= MenuType::Job1Rank && _menuType <= MenuType::Job3Rank;
    if (_uiRankMenuList && _uiRankMenuList->IsOpen())
        _uiRankMenuList->StartCloseAnimation();
    SelectMenu(!_isTouch && isRank ? MenuType::RootJobRank : MenuType::Root);
}

void JobChangeMenuMain::OpenList() {
    if (!_uiJobList->IsOpen())
        _uiJobList->StartOpenAnimation();
    if (!_isTouch) {
        _uiJobList->SetListViewDefaultSelectCursorAndScroll();
        _uiJobList->SetListViewShowSelectCursor(true);
    }
    // The info panel describes the selected row, so an empty list, such as a rank without jobs,
    // closes it if an earlier page left it open.
    if (_uiJobList->GetRowCount() > 0)
        _uiJobList->Select(0);
    else if (_uiJobInfo->IsOpen())
        _uiJobInfo->StartCloseAnimation();
    UpdateInputButtonHint();
}

void JobChangeMenuMain::CloseList() {
    if (_uiJobList->IsOpen())
        _uiJobList->StartCloseAnimation();
    if (_uiJobInfo->IsOpen())
        _uiJobInfo->StartCloseAnimation();
}

void JobChangeMenuMain::OnSelectedJob(const UIJobListData* row, bool isTapped) {
    // Selections that don't come from a tap make no sound. row is null when nothing is selected
    // any more, and the info panel then closes.
    if (isTapped)
        SoundManager::PlaySE(row ? SoundConstant::SE_UI_SCREEN_OK : SoundConstant::SE_UI_SCREEN_CANCEL);
    UpdateInputButtonHint();
    if (!row)
        return _uiJobInfo->StartCloseAnimation();
    _uiJobInfo->SetJobData(*row, *GetFieldContext().masterDatas);
    if (!_uiJobInfo->IsOpen())
        _uiJobInfo->StartOpenAnimation();
}

void JobChangeMenuMain::OnPointerUpJobList(const UIJobListData& row) {
    if (row.buttonType == UIJobListData::ButtonType::Change)
        SelectJobItem(row);
    else if (row.buttonType == UIJobListData::ButtonType::Offer)
        SelectJobQuestItem(row);
}

void JobChangeMenuMain::UpdateMenu() {
    // While the help is shown, neither the overlay nor the lists are updated.
    // CloseFirstJobChangeHelp deletes the help object, so it must not be used after that call.
    if (_state == StateId::FirstJobChangeHelp) {
        _firstJobChangeHelp->Update();
        if (_firstJobChangeHelp->IsFinished())
            CloseFirstJobChangeHelp();
        return;
    }
    if (_overlay->Update())
        UpdateKeys();
    const auto update = [](const auto&... widgets) { ((widgets ? widgets->Update() : void()), ...); };
    update(_uiJobList, _uiJobInfo);
}

// First job change

bool JobChangeMenuMain::NeedsFirstJobChangeHelp() const { // the help page only exists in Japanese
    const SaveData& saveData = *GetFieldContext().saveData;
    return SaveData::GetSystemLanguageToLanguage(saveData.currentSystemLanguage) == Language::Japanese &&
           !saveData.configData.IsFirstJobChangeConfirm();
}

void JobChangeMenuMain::OpenFirstJobChangeHelp() {
    FieldMain& field = *GetFieldContext().field;
    _firstJobChangeHelp = std::make_unique<HelpMenuMain>();
    _firstJobChangeHelp->StartGuide("/shop_game_guide/detail/?game_guide_id=15&is_webview=1", field.fieldContext,
                                    *field.fieldContext.authenticate);
    // The menu behind the help takes no input until CloseFirstJobChangeHelp turns it on again. No
    // page has been selected yet; that also happens there.
    SetEnableControl(false);
    _overlay->SetHints(MenuButtonHints::GetForItemHelp());
    _state = StateId::FirstJobChangeHelp;
}

void JobChangeMenuMain::CloseFirstJobChangeHelp() {
    _firstJobChangeHelp.reset();
    GetFieldContext().saveData->configData.SetFirstJobChangeConfirm(true);
    SetEnableControl(true);
    // UpdateMenu dereferences _firstJobChangeHelp in the help state, so the state must not outlast
    // the object reset above.
    _state = StateId::Update;
    SelectMenu(MenuType::Root);
}

// Changing jobs

void JobChangeMenuMain::OnRecvJobListEvent(const JobListEvent& event) {
    if (_state != StateId::WaitAvailableJob && _state != StateId::WaitChangeJob)
        return;
    const FieldContext& context = GetFieldContext();
    // Read the state before ShowMessage, which resets it through EndConnection. The job data is
    // taken over in both cases, so after a refusal SelectMenu shows the rank again with current
    // data.
    const bool isRefusal = _state == StateId::WaitChangeJob;
    context.saveData->GetPlayer().status->jobData.FromPacket(event);
    if (isRefusal) // to refuse a change, the server responds with the job list
        return ShowMessage(GetText(ChangeNo::JOBCHANGE_MENU_MSG_ALERT_JOBCHANGE_FAILED),
                           [this] { SelectMenu(_menuType); });
    EndConnection();
    // Opened anywhere, the ranks are the top level, so no level is pushed. Otherwise the rank
    // buttons have to exist before SelectMenu selects one. Without touch the ranks appear in a
    // window instead.
    if (!_anywhere)
        PushLevel(_isTouch ? MakeRankButtons(context) : std::vector<SideMenuButtonData>(), CloseAllButton::Hidden);
    SelectMenu(_isTouch ? MenuType::Job1Rank : MenuType::RootJobRank);
}

void JobChangeMenuMain::SelectJobItem(const UIJobListData& row) {
    const FieldContext& context = GetFieldContext();
    SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_OK);
    _uiJobList->Select(row);
    // Whether a dual weapon has to come off decides the question's text, and the same value goes
    // to TryJobChange, so the action matches what the player agreed to.
    const bool unsetDualWeapon = CharacterStatusUtil::IsDualWeaponEquipped(*context.saveData->GetPlayer().status,
                                                                           *context.masterDatas, *context.userData);
    // The callback runs later, so it copies the job ID instead of keeping a reference to row.
    _overlay->ShowPopupYesNo(
        "",
        TextUtil::Replace(GetText(unsetDualWeapon ? ChangeNo::JOBCHANGE_MENU_MSG_ALERT_JOBCHANGE_UNSET_SUBWEAPON
                                                  : ChangeNo::JOBCHANGE_MENU_MSG_ALERT_JOBCHANGE),
                          row.masterData->jobName),
        [this, jobId = row.masterData->id, unsetDualWeapon] { TryJobChange(jobId, unsetDualWeapon); });
}

void JobChangeMenuMain::TryJobChange(std::int32_t jobId, bool unsetDualWeapon) {
    const FieldContext& context = GetFieldContext();
    if (unsetDualWeapon)
        UnequipDualWeapon(context, context.saveData->GetPlayer());
    context.sendBuffer->SendChangeJob(jobId);
    Connect(StateId::WaitChangeJob);
}

// Handles the response to a job change, which the server sends as a level-up.
void JobChangeMenuMain::OnRecvLevelUpEvent(const LevelUpEvent&) {
    // A level-up at any other time isn't an answer to this menu and must not close it.
    if (_state != StateId::WaitChangeJob)
        return;
    EndConnection();
    Close();
}

// Job quests

void JobChangeMenuMain::OnRecvPossibleJobQuestListEvent(const PossibleJobQuestListEvent& event) {
    if (_state != StateId::WaitJobChangeQuests)
        return;
    EndConnection();
    // The quests form a level of their own without side buttons. Going back from it reaches
    // OnPoppedLevel, which selects Root.
    PushLevel({}, CloseAllButton::Hidden);
    _uiJobList->UpdateJobQuestList(event, *GetFieldContext().saveData);
    OpenList();
}

void JobChangeMenuMain::SelectJobQuestItem(const UIJobListData& row) {
    const FieldContext& context = GetFieldContext();
    SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_OK);
    _uiJobList->Select(row);
    // Kept to recognize the response and to find the quest's title for the message.
    _selectedOfferQuestId = row.questId;
    // Connect comes before SetOffer, so that a refusal by the client ends the connection in the
    // same way as a response. For a quest that is already on offer, the || stops before SetOffer.
    Connect(StateId::WaitReceiveJobQuest);
    if (context.saveData->IsQuestOffer(row.questId) || !context.questManager->SetOffer(row.questId))
        ShowOfferMessage(false); // the client itself has refused the quest, so there will be no response
}

void JobChangeMenuMain::OnRecvQuestOperationEvent(const QuestOperationEvent& event) {
    // Operations on other quests, or other operations on this one, can arrive while waiting and
    // are passed over.
    if (_state != StateId::WaitReceiveJobQuest || event.QuestId != _selectedOfferQuestId ||
        event.OpCode != QuestOperation::Receive)
        return;
    const bool isTaken = event.Result == OperationResult::Success;
    // SetOffer had accepted the quest on the client, so a refusal by the server has to take it
    // back.
    if (!isTaken)
        GetFieldContext().questManager->Cancel(event.QuestId);
    ShowOfferMessage(isTaken);
}

void JobChangeMenuMain::ShowOfferMessage(bool isTaken) {
    // An unknown quest leaves the title empty. After either message the menu closes as a whole.
    const QuestData* const quest = GetFieldContext().masterDatas->masterQuestData->GetById(_selectedOfferQuestId);
    ShowMessage(TextUtil::Replace(GetText(isTaken ? ChangeNo::JOBCHANGE_MENU_MSG_ALERT_QUEST_OFFER_SUCCESS_CONTENT
                                                  : ChangeNo::JOBCHANGE_MENU_MSG_ALERT_QUEST_OFFER_FAILED_CONTENT),
                                  quest ? quest->questTitleName : ""),
                [this] { Close(); });
}

} // namespace game
