/*
 * Runs the mission panel menu: it looks up the panel for the chosen tag and page, hands it to a
 * list or a board, and answers the callbacks of that menu. The choice is held in _tag and _page,
 * so ShowPanel has to follow a change of either. A reward goes from a tap through a confirmation
 * to a request, and the server's answer then updates the player's data and redraws the panel. In
 * UpdateMenu the overlay, the details popup and the menu take their turns in that order.
 */
#include "menus/panelmission/PanelMissionMain.h"

#include "core/const/ConfigTypes.h"
#include "core/const/SoundConstant.h"
#include "core/const/msgno/PanelMissionMsgNo.h"
#include "core/sound/SoundManager.h"
#include "data/master/MasterDatas.h"
#include "data/master/quest/MasterPanelMissionData.h"
#include "data/player/SaveData.h"
#include "data/player/UserData.h"
#include "data/player/item/TradeData.h"
#include "data/text/FieldMessageResource.h"
#include "field/FieldMain.h"
#include "field/hud/ImproveUISidePanelController.h"
#include "field/hud/UIField.h"
#include "menus/MenuButtonHints.h"
#include "menus/panelmission/UIPanelMissionPopup.h"
#include "net/NetworkCommandBuffer.h"
#include "net/message/item/TradeMessages.h"
#include "ui/panel/UICanvasManager.h"
#include "ui/panel/UIGlobal.h"
#include "ui/panel/popup/UIFieldTrade.h"
#include "ui/widgets/list/LegacyUIPresentBoxPageControl.h"
#include "ui/widgets/window/UISimpleButtonListMenu.h"

#include <algorithm>

namespace game {
namespace {

using PanelNo = PanelMissionMsgNo;
using PanelState = PanelMissionRewardState;

} // namespace

PanelMissionMain::PanelMissionMain() = default;
// Once a base destructor runs, virtual calls no longer reach this class's overrides such as
// DestroyWidgets, so the cleanup has to start here.
PanelMissionMain::~PanelMissionMain() { Destroy(); }

void PanelMissionMain::Start(const FieldContext& fieldContext) {
    Start(fieldContext, fieldContext.saveData->configData.GetInputControlType());
}

void PanelMissionMain::Start(const FieldContext& fieldContext, InputControlType control) {
    _isTouch = control == InputControlType::Touchscreen;
    // Must exist before GetTags and Open, as both the tags and the choice between list and board
    // are read from it.
    _dataList.emplace(fieldContext);
    if (_dataList->requireImproveUI)
        for (SideMenuButtonData& tag : GetTags(fieldContext))
            AddButton(tag.tag, tag.icon, std::move(tag.text));
    Open(fieldContext);
    if (!_dataList->requireImproveUI)
        // The board covers the area of the side panel, and has its own tabs.
        fieldContext.uiField->uiImproveSidePanel->SetActive(false);
}

const std::string& PanelMissionMain::GetText(std::int32_t number) const {
    return GetFieldContext().messageResource->panelmissionMessage.GetMessage(number);
}

// Tags of expired panels, which only have rewards left to receive, come first.
std::vector<SideMenuButtonData> PanelMissionMain::GetTags(const FieldContext& context) const {
    std::vector<SideMenuButtonData> tags;
    for (const PanelMissionTagData& row : context.masterDatas->masterPanelMissionTagData->records)
        if (_dataList->GetPanelCount(row.tag) > 0)
            tags.push_back({row.tag, SideMenuIcon::General, row.name});
    // The partition is stable, so both groups keep the order of the master table: tags 4,
    // ReceiveOnlyTag, 2 become ReceiveOnlyTag, 4, 2.
    std::ranges::stable_partition(
        tags, [](const SideMenuButtonData& tag) { return tag.tag == PanelMissionData::ReceiveOnlyTag; });
    return tags;
}

// Returns the tag with the highest priority.
std::int32_t PanelMissionMain::GetFirstTag() const {
    const std::vector<SideMenuButtonData> tags = GetTags(GetFieldContext());
    const auto& rows = *GetFieldContext().masterDatas->masterPanelMissionTagData;
    // Among equal priorities max_element returns the first, so the tag displayed earlier wins.
    // Without tags the result is 0, which CreateWidgets takes as having nothing to show.
    const auto first = std::ranges::max_element(
        tags, {}, [&](const SideMenuButtonData& tag) { return rows.GetById(tag.tag)->priority; });
    return first != tags.end() ? first->tag : 0;
}

// Lifecycle

void PanelMissionMain::CreateWidgets() {
    const FieldContext& context = GetFieldContext();
    _overlay.emplace(context, _isTouch);
    _overlay->restoreHints = [this] { UpdateInputButtonHint(); };
    _overlay->hasSidePanel = _dataList->requireImproveUI;
    _uiMenu = _dataList->requireImproveUI ? UIPanelMissionMenu::CreateList(context)
                                          : UIPanelMissionMenu::CreateBoard(context);
    _uiMenu->onBlock = [this](const Block& block) { OnPointerUpBlock(block); };
    _uiMenu->onReward = [this](const Block& reward) { OnPointerUpReward(reward); };
    _uiMenu->onReceive = [this](const Block& reward) { OnPointerUpReceive(reward); };
    _uiMenu->onPage = [this](std::int32_t page) { MovePage(page); };
    // The sound is skipped for the current tab, as OnSelectTab ignores that tag.
    _uiMenu->onTab = [this](std::int32_t tag) {
        if (tag != _tag)
            SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_OK);
        OnSelectTab(tag);
    };
    _uiMenu->onBack = [this] {
        SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_CANCEL);
        Close();
    };
    for (const SideMenuButtonData& tag : GetTags(context))
        _uiMenu->AddTab(tag.tag, tag.text);
    InitInputControlTarget();
    // The tabs are added by now, as SelectTab needs them. With no tag there is no panel to select,
    // so the menu's opening animation is not started, and answering the alert closes everything.
    const std::int32_t first = GetFirstTag();
    if (first == 0)
        return ShowAlert(PanelNo::PANELMISSION_NO_DATA, [this] { Close(); });
    SelectTab(first);
    _uiMenu->StartOpenAnimation();
}

void PanelMissionMain::DestroyWidgets() {
    _hint.reset();
    _uiMenu.reset();
    _overlay.reset();
    GetFieldContext().uiField->uiImproveSidePanel->SetActive(true);
}

void PanelMissionMain::LocateObjects() { _uiMenu->LocateObjects(_overlay->LocateObjects()); }

void PanelMissionMain::SetWidgetsEnabled(bool enabled) { _uiMenu->SetEnableControl(enabled); }

void PanelMissionMain::StartCloseAnimation() {
    _uiMenu->StartCloseAnimation();
    _overlay->Close();
}

void PanelMissionMain::UpdateMenu() {
    // While the overlay's Update returns false, nothing below it is updated. An open details popup
    // likewise takes the whole frame, so that a press on it doesn't also reach the menu behind.
    if (!_overlay->Update())
        return;
    if (_hint && _hint->IsOpen())
        return UpdateHint();
    _uiMenu->Update();
    // A callback run by the menu's Update, such as onBack, may have called Close, so the state is
    // checked again before the keys are handled.
    if (IsOpen())
        UpdateKeys();
}

// Selecting tabs and pages

void PanelMissionMain::OnSelectTab(std::int32_t tag) {
    if (tag != _tag)
        SelectTab(tag);
}

void PanelMissionMain::SelectTab(std::int32_t tag) {
    // Both values are set first because ShowPanel finds the panel through them. The button hints
    // come last, as they depend on the row under the cursor, which is placed after the panel is
    // shown.
    _tag = tag;
    _page = 1;
    if (_dataList->requireImproveUI)
        SelectButton(tag);
    _uiMenu->SetTab(tag);
    ShowPanel();
    if (!_isTouch)
        _uiMenu->SetDefaultSelectCursor();
    UpdateInputButtonHint();
}

void PanelMissionMain::MovePage(std::int32_t page) {
    SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_OK);
    _page = page;
    ShowPanel();
}

void PanelMissionMain::ShowPanel() {
    // Without a panel for this tag and page the menu keeps what it shows.
    if (const UIPanelMissionData* const panel = GetPanel())
        _uiMenu->SetPanelMissionData(*panel, _page, _dataList->GetPanelCount(_tag));
}

void PanelMissionMain::ShowAlert(std::int32_t message, MenuDialog::Answer read) {
    _overlay->ShowPopupOk("", GetText(message), std::move(read));
}

// Missions

void PanelMissionMain::OnPointerUpBlock(const Block& block) {
    SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_OK);
    // Achieved is tested before isReceiveOnly, so a reward earned in an expired panel can still be
    // collected. Only a mission that was not achieved there gets the out of period message.
    if (block.state == PanelState::Received)
        ShowAlert(PanelNo::PANELMISSION_ALREADY_RECEIVE_REWARD);
    else if (block.state == PanelState::Achieved)
        ConfirmReward(block);
    else if (block.isReceiveOnly)
        ShowAlert(PanelNo::PANELMISSION_OUT_OF_PERIOD);
    else
        ShowHint(block);
}

// Shows details or an alert and doesn't collect anything, even if the reward is achieved.
// Collecting the complete reward goes through OnPointerUpReceive.
void PanelMissionMain::OnPointerUpReward(const Block& reward) {
    SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_OK);
    if (reward.state == PanelState::Received)
        ShowAlert(PanelNo::PANELMISSION_ALREADY_RECEIVE_REWARD);
    else if (reward.IsOver())
        ShowAlert(PanelNo::PANELMISSION_OUT_OF_PERIOD);
    else
        ShowHint(reward);
}

void PanelMissionMain::OnPointerUpReceive(const Block& reward) {
    SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_OK);
    if (reward.state == PanelState::Achieved)
        ConfirmReward(reward);
    else
        ShowAlert(reward.state == PanelState::Received ? PanelNo::PANELMISSION_ALREADY_RECEIVE_REWARD
                                                       : PanelNo::PANELMISSION_COMPLETE_REWARD_DESCRIPTION);
}

TradeData PanelMissionMain::GetReward(const Block& block) const {
    TradeData reward;
    const auto* const row = GetFieldContext().masterDatas->masterPanelMissionRewardData->GetById(block.rewardId);
    // A reward id without a row in the table yields an empty reward instead of an error.
    if (!row)
        return reward;
    reward.items = row->GetItemData();
    reward.gold = row->rewardZell;
    reward.gem = row->rewardGem;
    reward.kariGold = row->rewardKariGold;
    reward.casinoMedal = row->rewardCasinoMedal;
    return reward;
}

// Shows the reward with an accept button only, as there is no reason to refuse.
void PanelMissionMain::ConfirmReward(const Block& block) {
    const FieldContext& context = GetFieldContext();
    // A block id of 0 stands for the reward of the whole panel and selects the other request. The
    // panel's id is captured when the dialog opens, so the request is for the panel shown then. A
    // panel must be selected, as GetPanel is dereferenced.
    UIFieldTrade& trade = _overlay->BeginNotice().ShowTradeConfirm(
        TradeType::PanelMission, GetReward(block), {},
        [this, &context, panelId = GetPanel()->id, blockId = block.blockId] {
            if (blockId != 0)
                context.sendBuffer->SendPanelMissionBlockRewardReq(panelId, blockId);
            else
                context.sendBuffer->SendPanelMissionCompleteRewardReq(panelId);
            _overlay->StartConnection();
        },
        {});
    trade.SetEnableCancelButton(false);
    trade.setTitle(GetText(PanelNo::PANELMISSION_REWARD_CONFIRM));
}

void PanelMissionMain::OnRecvEvent(const EventPacketBase& event) {
    Receive<&PanelMissionMain::OnRecvPanelMissionEvent>(event);
}

void PanelMissionMain::OnRecvPanelMissionEvent(const PanelMissionEvent& event) {
    const bool isComplete = event.Operation == PanelMissionOperationCode::GetPanelMissionCompleteReward;
    // Events are used only while the overlay waits for an answer, which begins in the
    // confirmation's callback, and only for the two reward operations. Others leave the menu as it
    // is.
    if (!_overlay->IsConnecting() ||
        (!isComplete && event.Operation != PanelMissionOperationCode::GetPanelMissionBlockReward))
        return;
    // Reached through the field, as storeReviewInfo is modified below and needs a context that
    // isn't const.
    FieldContext& context = GetFieldContext().field->fieldContext;
    // Ends the wait before the result is checked, so that a failure releases the menu too.
    _overlay->EndConnection();
    if (event.Result != PanelMissionResult::Success)
        return ShowAlert(event.Result == PanelMissionResult::BagIsFull ? PanelNo::PANELMISSION_BAG_IS_FULL
                                                                       : PanelNo::PANELMISSION_FAIL_RECEIVE);
    // The order matters: the player's progress takes in the event, the list is refreshed after it,
    // and the panel is drawn from the refreshed list.
    context.userData->panelMissionData.Update(event);
    _dataList->UpdateDataList();
    ShowPanel();
    if (isComplete)
        context.storeReviewInfo.SetPanelMissionCompleteReward(GetPanel()->id);
    // The review info is updated when the player answers the alert, not while it is being shown.
    ShowAlert(PanelNo::PANELMISSION_SUCCESS_RECEIVE, [&context, isComplete] {
        if (isComplete)
            context.storeReviewInfo.Update(*context.saveData);
    });
}

// Mission details

void PanelMissionMain::ShowHint(const Block& block) {
    const FieldContext& context = GetFieldContext();
    if (!_hint)
        _hint = std::make_unique<UIPanelMissionPopup>(UICanvasManager::getCanvas(UICanvasList::UICANVAS_POPUPWINDOW),
                                                      context);
    const UIPanelMissionData& panel = *GetPanel();
    const auto* const progress = context.userData->panelMissionData.GetProgressData(panel.id);
    // A mission shows its own count, and the whole panel shows how many of its missions are done:
    // with 4 of 9 achieved or received, the popup gets 4 and 9. Without progress data both numbers
    // are 0.
    if (block.blockId != 0) {
        const auto* const info = context.masterDatas->masterPanelMissionBlockInfoData->GetById(block.blockId);
        const auto* const own = progress ? progress->GetBlockProgressData(block.blockId) : nullptr;
        _hint->SetTitle(GetText(PanelNo::PANELMISSION_ACHIEVE_CONDITION));
        _hint->SetMessage(info ? info->hint : "");
        _hint->SetProgress(own ? own->count : 0, own ? own->maxCount : 0);
    } else {
        _hint->SetTitle(GetText(PanelNo::PANELMISSION_COMPLETE_REWARD));
        _hint->SetMessage(GetText(PanelNo::PANELMISSION_COMPLETE_REWARD_EXPLANATION));
        _hint->SetProgress(progress ? progress->GetAcheivedAndReceivedBlockNum() : 0,
                           progress ? static_cast<std::int32_t>(panel.blockData.size()) : 0);
    }
    _hint->SetRewardData(GetReward(block));
    _hint->StartOpenAnimation();
    // Replaces the menu's hints while the popup is open. UpdateHint puts them back on closing.
    _overlay->SetHints(MenuButtonHints::GetForItemHelp());
}

void PanelMissionMain::UpdateHint() {
    _hint->Update();
    if (_hint->GetCloseButtonPushedFlag()) {
        SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_CANCEL);
        _hint->StartCloseAnimation();
        UpdateInputButtonHint();
    } else if (!_isTouch) {
        _hintKeys.Update(&_hint->GetListener());
    }
}

// Keyboard and gamepad

void PanelMissionMain::InitInputControlTarget() {
    if (_isTouch)
        return;
    SetKeys(*_uiMenu, {.context2 = [this] { OpenTagList(); }});
    // The callback uses _hint unchecked. This holds because _hintKeys is updated only in
    // UpdateHint, which UpdateMenu calls when the popup exists and is open.
    _hintKeys.moveCallback = [this](const auto& event) { _hint->InputNavigationMove(event); };
}

void PanelMissionMain::UpdateInputButtonHint() {
    if (_isTouch)
        return;
    const Block* const row = _uiMenu->GetSelectCursorData();
    // The board has fixed hints. The list names the action for the selected row, and the last
    // value of that hint is false if no row is selected or the row is over.
    if (!_dataList->requireImproveUI)
        return _overlay->SetHints({MenuButtonHints::Confirm, MenuButtonHints::Back, MenuButtonHints::SubMenu});
    _overlay->SetHints(
        {{LegacyUIMenuInputButtonHintType::MenuConfirm, &FieldMessageResource::panelmissionMessage,
          row && row->state == PanelState::Achieved ? PanelNo::PANELMISSION_RECEIVE : PanelNo::PANELMISSION_DETAIL,
          row && !row->IsOver()},
         MenuButtonHints::Back,
         MenuButtonHints::SubMenu});
}

void PanelMissionMain::OpenTagList() {
    // Unlike a press on a tab, choosing the current tag here still plays the sound, though
    // OnSelectTab then changes nothing.
    const auto choose = [this](std::int32_t tag) {
        SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_OK);
        OnSelectTab(tag);
    };
    _overlay->OpenSubMenu(GetTags(GetFieldContext()), choose).SetListViewDefaultSelectCursorAndScrollByType(_tag);
}

} // namespace game
