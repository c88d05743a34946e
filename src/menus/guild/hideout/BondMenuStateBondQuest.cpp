/*
 * Runs the mission screen of the bond menu as a cycle of request, reply and redraw. Start and
 * claimed rewards lead to a request, OnRecvEvent filters the reply and stores it in
 * _bondQuestList, and CreateRows joins that progress with the master data to make the rows. The
 * selected row then drives the information panel and the hints. Group and personal missions share
 * this path, with IsGroup choosing the list, the packets and the texts. Personal missions are kept
 * between visits while _receivedBondId matches the current guild and their time limit has not
 * passed.
 */
#include "menus/guild/hideout/BondMenuStateBondQuest.h"

#include "core/const/SoundConstant.h"
#include "core/const/msgno/BondMenuMsgNo.h"
#include "core/const/msgno/FieldMsgNo.h"
#include "core/const/msgno/QuestMenuMsgNo.h"
#include "core/sound/SoundManager.h"
#include "data/master/MasterDatas.h"
#include "data/master/guild/MasterBondHideoutData.h"
#include "data/master/quest/MasterQuestRewardData.h"
#include "data/player/UserData.h"
#include "data/player/item/TradeDataUtil.h"
#include "data/text/FieldMessageResource.h"
#include "data/text/TextUtil.h"
#include "menus/quest/UIQuestMenu.h"
#include "net/NetworkCommandBuffer.h"
#include "ui/panel/popup/UIFieldTrade.h"

#include <algorithm>
#include <tuple>

namespace game {
namespace {

using QuestNoOfBond = BondMenuMsgNo;

// Returns the message ID of a mission's objective, or 0 for types unknown to this client.
std::int32_t GetProgressName(BondHideoutMissionGroupType type) {
    using No = QuestMenuMsgNo;
    using Type = BondHideoutMissionGroupType;
    // The range is checked first because the last return does arithmetic on the type: an unknown
    // value would otherwise give the ID of an unrelated text.
    if (type < Type::KillNormalEnemy || type > Type::BondQuestComplete)
        return 0;
    // The types from KillNormalEnemy to KillBossEnemy share one text, so they take no part in the
    // offset below.
    if (type <= Type::KillBossEnemy)
        return No::QUEST_MENU_MSG_QUEST_PROGRESS_NEED_KILL_COUNT;
    // This relies on the message IDs following the order of the enum from GroupFinderMatching on:
    // that type has offset 0, the next one offset 1. A value inserted in one of the two but not in
    // the other would shift the texts.
    return No::QUEST_MENU_MSG_QUEST_PROGRESS_NEED_GROUP_FINDER_MATCHING_COUNT + static_cast<std::int32_t>(type) -
           static_cast<std::int32_t>(Type::GroupFinderMatching);
}

} // namespace

BondMenuStateBondQuest::BondMenuStateBondQuest(BondMenuMain& menu, UIBondMenu& menuUI)
    : BondMenuListState(menu, menuUI, *menuUI.GetFieldContext().messageResource, std::ref(icons)),
      _information(UICanvasManager::getCanvas(UICanvasList::UICANVAS_SIMPLE_SCREEN_MENU),
                   *GetFieldContext().messageResource, *GetFieldContext().masterDatas, *GetFieldContext().uiCreator) {
    // A null row means that nothing is selected any more, which gets the cancel sound. Selections
    // that don't come from a tap are silent, but still update the panel and the hints.
    _list.onSelected = [this](const Row* row, bool isTapped) {
        if (isTapped)
            SoundManager::PlaySE(row ? SoundConstant::SE_UI_SCREEN_OK : SoundConstant::SE_UI_SCREEN_CANCEL);
        OnSelectBondQuest(row);
    };
    _list.onButton = [this](const Row& row, std::int32_t) {
        // The pressed button may belong to a row that isn't selected, so that row is looked up by
        // its mission ID and selected before the claim starts.
        _list.Select(_list.FindRow([&](const Row& each) { return each.bondQuestId == row.bondQuestId; }));
        Receive(row);
    };
    _information.pointerUpCallBack = [this](std::int32_t itemId) { _menuUI.TransitionItemHelp(itemId); };
    // The hint for the tab key names the tab it would switch to, so the hints are rebuilt when the
    // tab changes.
    _information.changedTabCallback = [this] { ShowHints(); };
}

BondMenuStateBondQuest::~BondMenuStateBondQuest() { _information.Destroy(); }

void BondMenuStateBondQuest::Start(MenuType type) {
    _type = type;
    // With 0, UpdateBondQuestList selects the first row instead of the index left from an earlier
    // visit.
    _selectedQuestId = 0;
    // Group missions are requested at every start. Personal ones are reused if they were received
    // for the current guild and haven't expired; a _receivedBondId of 0 forces a new request after
    // a claim or an error.
    const bool isKnown = !IsGroup() && _receivedBondId == _menuUI.context.bondData.bondId &&
                         !_bondQuestList.personalQuestList.IsExpiredLimitTime(GetFieldContext().serverDateTime);
    if (isKnown)
        UpdateBondQuestList();
    else
        RequestList();
}

void BondMenuStateBondQuest::RequestList() {
    if (IsGroup())
        GetFieldContext().sendBuffer->SendBondHideoutGetMissionList();
    else
        GetFieldContext().sendBuffer->SendBondHideoutGetSoloMissionList();
    // The counterpart is the Disconnect in OnRecvBondHideoutEvent, which runs once a matching
    // reply has arrived.
    Connect();
}

void BondMenuStateBondQuest::Close() {
    BondMenuListState::Close();
    // The panel is closed when no mission is selected, for instance with an empty list, and then
    // has nothing to animate.
    if (_information.IsOpen())
        _information.StartCloseAnimation();
}

void BondMenuStateBondQuest::Update() {
    BondMenuListState::Update();
    _list.ForEachCell([](LegacyUIBondQuestListItem& cell) { cell.Update(); });
    _information.Update();
}

bool BondMenuStateBondQuest::IsAnimation() const {
    // The list and the panel animate independently, so the state is still moving while either of
    // them is.
    return BondMenuListState::IsAnimation() || _information.IsAnimation();
}

void BondMenuStateBondQuest::LocateObjects(float bottom) {
    BondMenuListState::LocateObjects(bottom);
    UIQuestMenu::LocateInformation(_information);
}

void BondMenuStateBondQuest::SetWidgetsEnabled(bool enabled) {
    BondMenuListState::SetWidgetsEnabled(enabled);
    // Enabling the menu must not bring the controls of a closed panel back to life.
    _information.SetEnableControl(enabled && _information.IsOpen());
}

// Mission list

void BondMenuStateBondQuest::OnRecvEvent(const EventPacketBase& event) {
    MenuEventReceiver::Receive<&BondMenuStateBondQuest::OnRecvBondHideoutEvent>(event);
}

void BondMenuStateBondQuest::OnRecvBondHideoutEvent(const BondHideoutEvent& event) {
    using Code = BondHideoutOperationCode;
    // The operation has to match the current type as well as the kind of reply. A reply about
    // personal missions that arrives while the group list is shown is ignored, and doesn't end the
    // wait for the group's own reply.
    const bool isList = event.Operation == (IsGroup() ? Code::GetBondMissionList : Code::GetSoloBondMission);
    if (!isList && event.Operation != (IsGroup() ? Code::RewardBondMission : Code::RewardSoloBondMission))
        return;
    Disconnect();
    // This is done for list and reward replies alike, whatever their result, and before the
    // handlers run.
    _menuUI.context.bondData.hideoutStatus.FromPacket(event);
    if (isList)
        OnRecvMissionList(event);
    else
        OnRecvReward(event);
}

void BondMenuStateBondQuest::OnRecvMissionList(const BondHideoutEvent& event) {
    const bool hasList = event.Result == BondHideoutResult::Success,
               isPause = event.Result == BondHideoutResult::RestrictionInterval; // there are currently no missions
    if (hasList)
        _bondQuestList.FromPacket(event);
    else if (isPause)
        _bondQuestList.Clear(event);
    // A pause counts as received, so an empty personal list can be reused like a filled one. An
    // error stores 0, so that the next start asks again.
    if (!IsGroup())
        _receivedBondId = hasList || isPause ? _menuUI.context.bondData.bondId : 0;
    // On an error the rows and the notice stay as they were, and the message's callback leads back
    // to the root menu.
    if (!hasList && !isPause)
        return _menuUI.ShowMessage(0, UIBondMenu::GetHideoutErrorText(event.Result), [this] { _menu.BackRootMenu(); });
    UpdateBondQuestNotice();
    UpdateBondQuestList();
}

// CreateRows and UpdateBondQuestNotice both ask this, so that the number in the notice agrees with
// the rows that offer a claim.
bool BondMenuStateBondQuest::CanReceive() const {
    return !IsGroup() || GetFieldContext().userData->activeBondData.IsLeader();
}

std::vector<UIBondQuestData> BondMenuStateBondQuest::CreateRows() {
    const FieldContext& context = GetFieldContext();
    const MasterDatas& masterDatas = *context.masterDatas;
    const Message& texts = context.messageResource->fieldMessage;
    std::vector<Row> rows;
    for (const BondQuestProgressInfo& info : GetProgressList().questList) {
        const BondHideoutMissionData* const mission =
            masterDatas.masterBondHideoutData->masterBondHideoutMissionData.GetById(info.bondQuestId);
        // The texts and the guild's reward depend on the level recorded in the progress entry, not
        // on the guild's present level.
        const BondHideoutMissionLevelData* const level =
            mission ? mission->GetByLevel(info.receivedBondLevel) : nullptr;
        // A mission that is missing from the master data, or has no entry for that level, is left
        // out of the list. As a null mission also gives a null level, mission can be dereferenced
        // below.
        if (!level)
            continue;
        // The reference holds for the rest of the pass, because rows doesn't grow again before the
        // next one.
        Row& row = rows.emplace_back();
        row.bondQuestId = info.bondQuestId;
        row.intervalType = IsGroup() ? Row::IntervalType::Weekly : Row::IntervalType::Daily;
        row.canReceive = info.state == BondQuestProgressState::Achieved && CanReceive();
        row.isRewardReceived = info.state == BondQuestProgressState::Received;
        row.name = texts.GetMessage(level->titleMsgId);
        row.explanation =
            TextUtil::Replace(texts.GetMessage(level->explanationMsgId), std::to_string(info.conditionCount));
        row.iconId = mission->iconId;
        row.sortId = mission->sortId;
        // Whole seconds are stored, and a limit that has passed gives 0: 2.5 seconds left become
        // 2, and 3 seconds too late become 0. The clamp is done in 64 bits, before the value is
        // narrowed. Without a limit the row keeps its default.
        if (info.HasLimitTime())
            row.remainedLimitTimeSeconds = static_cast<std::int32_t>(std::max<std::int64_t>(
                (info.limitTime.ticks - context.serverDateTime.ticks) / DateTime::TicksPerSecond, 0));
        if (const QuestRewardData* const reward = masterDatas.masterQuestRewardData->GetById(info.questRewardId))
            TradeDataUtil::SetTradeDataForReward(row.tradeData, *reward);
        // What the level itself gives is gathered separately and then merged into the quest's
        // reward, so the panel and the claim window show one combined list.
        TradeData forGuild;
        TradeDataUtil::SetTradeData(forGuild, *level);
        TradeDataUtil::Merge(row.tradeData, forGuild);
        // For an unknown type the progress list stays empty, but the row is still shown and can be
        // claimed.
        if (const std::int32_t name = GetProgressName(mission->groupType); name != 0)
            row.progressList = {{.materialType = UIQuestProgressItemData::MaterialType::Any,
                                 .needNum = info.conditionCount,
                                 .haveNum = info.currentCount,
                                 .name = context.messageResource->questMenuMessage.GetMessage(name)}};
    }
    // The mission ID breaks ties, since this sort isn't stable and missions with the same sortId
    // could otherwise swap places between rebuilds. For example, (1, 30) comes before (2, 7),
    // which comes before (2, 9).
    std::ranges::sort(rows, {}, [](const Row& row) { return std::tuple(row.sortId, row.bondQuestId); });
    return rows;
}

// Rebuilds the list. If the selected mission was removed, the one at its index is selected.
void BondMenuStateBondQuest::UpdateBondQuestList() {
    // Both values are read before the rows are replaced, because OnSelectBondQuest overwrites
    // _selectedQuestId as the selection changes. A negative index, when nothing is selected,
    // becomes 0.
    const std::int32_t selected = _selectedQuestId, before = std::max(_list.GetSelectedIndex(), 0);
    std::vector<Row> rows = CreateRows();
    _list.GetWindow().SetCount(std::to_string(rows.size()));
    ShowRows(std::move(rows),
             GetText(IsGroup() ? QuestNoOfBond::BOND_MENU_MSG_QUEST_GROUP_TITLE
                               : QuestNoOfBond::BOND_MENU_MSG_QUEST_PERSONAL_TITLE),
             GetText(IsGroup() ? QuestNoOfBond::BOND_MENU_MSG_QUEST_GROUP_EMPTY
                               : QuestNoOfBond::BOND_MENU_MSG_QUEST_PERSONAL_EMPTY));
    const std::int32_t known = _list.FindRow([=](const Row& row) { return row.bondQuestId == selected; });
    // If the last of 5 missions (index 4) was selected and is now gone, 4 rows remain and min(4,
    // 3) selects index 3. An empty list has no row to select, so the handler is called directly
    // with null to close the panel.
    if (_list.GetRowCount() > 0)
        _list.Select(known >= 0 ? known : selected == 0 ? 0 : std::min(before, _list.GetRowCount() - 1));
    else
        OnSelectBondQuest(nullptr);
}

void BondMenuStateBondQuest::OnSelectBondQuest(const Row* row) {
    _selectedQuestId = row ? row->bondQuestId : 0;
    if (row) {
        _information.Open(&row->tradeData, row->name, row->progressList);
        // Moving from one mission to another replaces the contents of the open panel without
        // playing the opening animation again.
        if (!_information.IsOpen())
            _information.StartOpenAnimation();
    } else if (_information.IsOpen()) {
        _information.StartCloseAnimation();
    }
    // The hints depend on the selection and on whether the panel is open, so they come last.
    ShowHints();
}

// Updates the number of unclaimed rewards, which the field shows to the player.
void BondMenuStateBondQuest::UpdateBondQuestNotice() {
    // The notice gets the number of claimable missions and the latest limit among them: two
    // missions ending at ticks 100 and 300 give 2 and 300. If there are none, it gets 0 and a
    // default time, which replaces the earlier notice.
    std::int32_t count = 0;
    DateTime latest;
    for (const BondQuestProgressInfo& info : GetProgressList().questList)
        if (info.state == BondQuestProgressState::Achieved && CanReceive()) {
            ++count;
            latest.ticks = std::max(latest.ticks, info.limitTime.ticks);
        }
    ActiveBondData& bond = GetFieldContext().userData->activeBondData;
    (IsGroup() ? bond.bondQuestGroupNotice : bond.bondQuestPersonalNotice).SetNotice(count, latest);
}

// Claiming rewards

void BondMenuStateBondQuest::Receive(const Row& row) {
    if (!row.canReceive) // the confirm key also works on rows without a button
        return;
    SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_OK);
    // The request is sent from the window's callback. It captures the mission's ID by value,
    // because the rows may be rebuilt before the player answers and a reference to the row would
    // then dangle.
    _menuUI
        .ShowTradeWindow(TradeType::BondHideout, row.tradeData, {},
                         [this, id = row.bondQuestId] {
                             MstIdWithStackParameter mission;
                             mission.MstId = id;
                             if (IsGroup())
                                 GetFieldContext().sendBuffer->SendBondHideoutRewardMission({mission});
                             else
                                 GetFieldContext().sendBuffer->SendBondHideoutRewardSoloMission({mission});
                             Connect();
                         })
        .setTitle(GetText(QuestNoOfBond::BOND_MENU_MSG_ALERT_TITLE_QUEST_REWARD_RECEIVE));
}

void BondMenuStateBondQuest::OnRecvReward(const BondHideoutEvent& event) {
    using Result = BondHideoutResult;
    using No = QuestNoOfBond;
    // These results have a text of their own in this menu, and others fall back to the general
    // hideout error. BagIsFull is handled apart, as its text comes from the field messages instead
    // of the bond menu's.
    constexpr std::pair<Result, std::int32_t> texts[] = {
        {Result::Success, No::BOND_MENU_MSG_ALERT_CONTENT_RESULT_QUEST_REWARD_RECEIVE_SUCCESS},
        {Result::MoveTemporaryRewardBox, No::BOND_MENU_MSG_ALERT_CONTENT_RESULT_QUEST_MOVE_TEMPORARY_REWARD_BOX},
        {Result::NotInterval, No::BOND_MENU_MSG_ALERT_CONTENT_RESULT_QUEST_NOT_INTERVAL},
        {Result::AlreadyGot, No::BOND_MENU_MSG_ALERT_CONTENT_RESULT_QUEST_ALREADY_GOT},
        {Result::MaxTemporaryRewardBox, No::BOND_MENU_MSG_ALERT_CONTENT_RESULT_QUEST_MAX_TEMPORARY_REWARD_BOX},
    };
    // A reward moved to the temporary box counts as received too, so the list is reloaded just as
    // after a plain success.
    const bool isReceived = event.Result == Result::Success || event.Result == Result::MoveTemporaryRewardBox;
    if (isReceived)
        _receivedBondId = 0; // reload the personal missions, as the reward may have completed another one
    const auto* const text = std::ranges::find(texts, event.Result, &std::pair<Result, std::int32_t>::first);
    _menuUI.ShowPopupOk(
        GetText(No::BOND_MENU_MSG_ALERT_TITLE_QUEST_REWARD_RECEIVE),
        event.Result == Result::BagIsFull
            ? GetFieldContext().messageResource->fieldMessage.GetMessage(FieldMsgNo::FIELD_MSG_ALERT_BAG_IS_FULL)
            : GetText(text == std::end(texts) ? UIBondMenu::GetHideoutErrorText(event.Result) : text->second),
        [this, result = event.Result, isReceived] {
            // NotInterval and AlreadyGot bring no reward, but they show that the list on screen is
            // out of date, so it is requested again. After other errors, such as a full bag, the
            // stored progress still holds and the rows are rebuilt from it. The result is captured
            // by value because the event may be gone when the popup closes.
            const bool hasChanged = isReceived || result == Result::NotInterval || result == Result::AlreadyGot;
            if (result == Result::NotAffiliation || result == Result::NotEnablePermission)
                _menu.BackRootMenu();
            else if (hasChanged)
                RequestList();
            else
                UpdateBondQuestList();
        });
}

// Keyboard and gamepad

void BondMenuStateBondQuest::ShowHints() {
    using Tab = LegacyUIQuestInformation::TabType;
    // This is false for a closed panel too; the tab hint is then disabled, so its text doesn't
    // matter.
    const bool isProgress = _information.IsOpen() && _information.GetTabType() == Tab::Progress;
    const Row* const row = _list.GetListViewSelectCursorData();
    // Confirm is enabled on the same condition that Receive checks. The tab hint names the tab the
    // key would switch to: on the progress tab it offers the rewards, provided that the reward tab
    // is enabled.
    _menuUI.SetHints({MenuButtonHints::Confirm.EnabledIf(row && row->canReceive),
                      MenuButtonHints::Back,
                      {LegacyUIMenuInputButtonHintType::MenuContext1, &FieldMessageResource::questMenuMessage,
                       isProgress ? QuestMenuMsgNo::QUEST_MENU_MSG_QUEST_INFO_TAB_QUEST_REWARD
                                  : QuestMenuMsgNo::QUEST_MENU_MSG_QUEST_INFO_TAB_QUEST_PROGRESS,
                       _information.IsOpen() && _information.IsTabEnabled(isProgress ? Tab::Reward : Tab::Progress)}});
}

void BondMenuStateBondQuest::OnInputNavigationContext1() {
    // A closed panel ignores the key, in line with its disabled hint.
    if (_information.IsOpen())
        _information.ToggleTab();
}

} // namespace game
