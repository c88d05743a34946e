/*
 * Shows the hideout's supports in one of three modes, chosen by the menu type: the active supports
 * with the hideout's status, or the supports to buy for the guild or for the player. Start
 * requests the list from the server, or reuses the personal one, and UpdateBondSupportList builds
 * the rows from it. The player's changes exist only in those rows: ChangeSupportActive edits a
 * row, and ShowChanges then refreshes everything derived from it. Decide sends the changed rows in
 * one request, and the response leads to a rebuilt list or back to the root menu.
 */
#include "menus/guild/hideout/BondMenuStateBondHideoutInfo.h"

#include "core/const/SoundConstant.h"
#include "core/const/msgno/BondMenuMsgNo.h"
#include "core/const/msgno/CommonMsgNo.h"
#include "core/sound/SoundManager.h"
#include "data/text/FieldMessageResource.h"
#include "data/text/TextUtil.h"
#include "net/NetworkCommandBuffer.h"

#include <algorithm>

namespace game {
namespace {

using SupportNo = BondMenuMsgNo;
using SupportButton = UIBondSupportData::ButtonType;

constexpr std::int32_t mostSupportUnits = 100; // units per request

UICanvas& GetSupportCanvas() { return UICanvasManager::getCanvas(UICanvasList::UICANVAS_SIMPLE_SCREEN_MENU); }

} // namespace

BondMenuStateBondHideoutInfo::BondMenuStateBondHideoutInfo(BondMenuMain& menu, UIBondMenu& menuUI)
    : BondMenuListState(menu, menuUI, *menuUI.GetFieldContext().messageResource),
      _hideoutInfo(GetSupportCanvas(), GetFieldContext(), menuUI.context.bondData),
      _supportInformation(GetSupportCanvas(), GetFieldContext()) {
    LegacyUIMenuWindow& window = _list.GetWindow();
    window.CreateButtons(1);
    // The button has no caption or function yet. ShowChanges sets both whenever the selection
    // changes.
    window.SetButton(0, LegacyUIMenuWindow::ButtonType::Invalid, "");
    window.SetButtonSize(0, 152);
    window.SetButtonPosition(0, 160);
    _list.onButton = [this](const Row& row, std::int32_t) { OnPointerUpButton(row); };
}

BondMenuStateBondHideoutInfo::~BondMenuStateBondHideoutInfo() {
    _hideoutInfo.Destroy();
    _supportInformation.Destroy();
}

void BondMenuStateBondHideoutInfo::Start(MenuType type) {
    _type = type;
    // Only personal supports are reused, as the other lists can be changed by other guild members
    // at any time. They must have been received for the guild that is active now, and their time
    // limit must not have passed.
    const bool isKnown = type == MenuType::BondSupportPersonal && _receivedBondId == _menuUI.context.bondData.bondId &&
                         !GetSupports().IsExpiredLimitTime(GetFieldContext().serverDateTime);
    if (isKnown)
        UpdateBondSupportList();
    else
        RequestList();
}

void BondMenuStateBondHideoutInfo::RequestList() {
    if (_type == MenuType::BondSupportPersonal)
        GetFieldContext().sendBuffer->SendBondHideoutGetSoloSupport();
    else
        GetFieldContext().sendBuffer->SendBondHideoutGetSupport();
    // The request blocks the page until the response arrives. OnRecvSupportList ends this with
    // Disconnect, whatever the result is.
    Connect();
}

void BondMenuStateBondHideoutInfo::Close() {
    BondMenuListState::Close();
    // The status panel is only opened in the status mode, so it may have nothing to close.
    if (_hideoutInfo.IsOpen())
        _hideoutInfo.StartCloseAnimation();
    _supportInformation.Close();
}

void BondMenuStateBondHideoutInfo::Update() {
    BondMenuListState::Update();
    _supportInformation.Update();
    if (_hideoutInfo.IsOpen())
        _hideoutInfo.Update();
}

void BondMenuStateBondHideoutInfo::UpdateButtons() {
    if (!IsStatus() && _list.GetWindow().GetButton(0).GetPushedFlag())
        Decide();
}

// Runs `leave` at once if there's nothing to lose. Otherwise the player has to agree first,
// because the selected changes are kept nowhere but in the rows. Declining keeps the page and its
// changes as they are.
void BondMenuStateBondHideoutInfo::Leave(std::function<void()> leave) {
    if (IsStatus() || GetChangedRows().empty())
        return leave();
    _menuUI.ShowConfirm(SupportNo::BOND_MENU_MSG_ALERT_TITLE_CHANGE_SUPPORT_DISCARD,
                        SupportNo::BOND_MENU_MSG_ALERT_CONTENT_CHANGE_SUPPORT_DISCARD, {}, std::move(leave));
}

bool BondMenuStateBondHideoutInfo::IsAnimation() const {
    return BondMenuListState::IsAnimation() || _hideoutInfo.IsAnimation() || _supportInformation.IsAnimation();
}

void BondMenuStateBondHideoutInfo::LocateObjects(float bottom) {
    BondMenuListState::LocateObjects(bottom);
    _hideoutInfo.LocateObject(bottom);
    _supportInformation.LocateObject();
}

void BondMenuStateBondHideoutInfo::SetWidgetsEnabled(bool enabled) {
    BondMenuListState::SetWidgetsEnabled(enabled);
    // The panel must not get control while it's closed, even if the page as a whole is enabled.
    _hideoutInfo.SetEnableControl(enabled && _hideoutInfo.IsOpen());
}

// Server responses

void BondMenuStateBondHideoutInfo::OnRecvEvent(const EventPacketBase& event) {
    Receive<&BondMenuStateBondHideoutInfo::OnRecvBondHideoutEvent>(event);
}

void BondMenuStateBondHideoutInfo::OnRecvBondHideoutEvent(const BondHideoutEvent& event) {
    using Code = BondHideoutOperationCode;
    // Only responses that fit the current mode are handled. The status mode has no operation of
    // its own: it requests the guild's list and therefore waits for GetSupportList.
    const bool isPersonal = _type == MenuType::BondSupportPersonal;
    if (event.Operation == (isPersonal ? Code::GetSoloSupportList : Code::GetSupportList))
        OnRecvSupportList(event);
    else if (event.Operation == (isPersonal ? Code::SetSoloSupport : Code::SetSupport))
        OnRecvSetSupport(event);
}

void BondMenuStateBondHideoutInfo::OnRecvSupportList(const BondHideoutEvent& event) {
    Disconnect();
    BondData& bond = _menuUI.context.bondData;
    const bool isSuccess = event.Result == BondHideoutResult::Success;
    bond.hideoutStatus.FromPacket(event);
    // A failure clears the ID, so that the next Start requests the personal list again instead of
    // reusing old data. Responses for the guild don't touch it.
    if (_type == MenuType::BondSupportPersonal)
        _receivedBondId = isSuccess ? bond.bondId : 0;
    if (!isSuccess)
        return _menuUI.ShowMessage(0, UIBondMenu::GetHideoutErrorText(event.Result), [this] { _menu.BackRootMenu(); });
    _bondSupportActiveList.FromPacket(event);
    UpdateBondSupportList();
}

// Replaces all rows, which also drops any changes that weren't sent. The button and the count are
// only used for buying, so the status mode hides the one and leaves the other empty.
void BondMenuStateBondHideoutInfo::UpdateBondSupportList() {
    std::vector<Row> rows =
        IsStatus() ? UIBondSupportDataList::CreateForActiveSupport(GetHideout(), GetFieldContext())
                   : UIBondSupportDataList::CreateForChangeSupport(GetHideout(), GetSupports(), GetFieldContext());
    _list.GetWindow().GetButton(0).SetActive(!IsStatus());
    _list.GetWindow().SetCount("");
    ShowRows(std::move(rows),
             GetText(IsStatus() ? SupportNo::BOND_MENU_MSG_ACTIVE_SUPPORT_TITLE
                                : SupportNo::BOND_MENU_MSG_CHANGE_SUPPORT_TITLE),
             GetText(IsStatus() ? SupportNo::BOND_MENU_MSG_ACTIVE_SUPPORT_EMPTY
                                : SupportNo::BOND_MENU_MSG_CHANGE_SUPPORT_EMPTY));
    // ShowChanges reads the rows, so it has to run after ShowRows.
    if (!IsStatus()) {
        _supportInformation.Open();
        return ShowChanges();
    }
    // After a repeated update the panel is already open. Only its items are refreshed then,
    // without playing the opening animation again.
    if (_hideoutInfo.IsOpen())
        return _hideoutInfo.UpdateItemList();
    _hideoutInfo.ShowStatus();
    _hideoutInfo.StartOpenAnimation();
}

// Selecting supports

std::vector<const UIBondSupportData*> BondMenuStateBondHideoutInfo::GetChangedRows() {
    // The pointers refer to the rows in the list, so use them at once and don't keep them beyond
    // the next UpdateBondSupportList.
    std::vector<const Row*> rows;
    for (std::int32_t i = 0; i < _list.GetRowCount(); ++i)
        if (_list.GetRow(i).IsChanged())
            rows.push_back(&_list.GetRow(i));
    return rows;
}

// Adds up the cost of the units that are selected but not yet paid. Supports that are being ended
// cost nothing. `exceptFor` leaves out one support by its ID, and the default of 0 is meant to
// match none.
std::int32_t BondMenuStateBondHideoutInfo::GetTotalUsePoint(std::int32_t exceptFor) {
    std::int64_t sum = 0;
    for (const Row* const row : GetChangedRows())
        if (row->newActive && row->bondSupportId != exceptFor)
            sum += std::int64_t{row->cost} * row->useQuantity;
    // The sum is kept in 64 bits and limited at the end. For example, 3 units at 1000000000 points
    // make 3000000000, which wouldn't fit into the result and becomes 2147483647.
    return static_cast<std::int32_t>(std::min<std::int64_t>(sum, std::numeric_limits<std::int32_t>::max()));
}

// Must run after every change of a row, since the row buttons, the count, the decide button, the
// total cost and the hints all depend on the whole selection.
void BondMenuStateBondHideoutInfo::ShowChanges() {
    const std::int32_t most = GetSupports().GetMaxActiveCount();
    std::int32_t active = 0;
    for (std::int32_t i = 0; i < _list.GetRowCount(); ++i)
        active += _list.GetRow(i).newActive;
    // Needs the finished count, hence a second loop. With 3 of 3 supports active, the inactive
    // rows lose their button; once one is deselected, 2 is below 3 and all inactive rows can be
    // added again.
    for (std::int32_t i = 0; i < _list.GetRowCount(); ++i) {
        Row& row = _list.GetRow(i);
        row.buttonType = row.newActive   ? SupportButton::Change
                         : active < most ? SupportButton::Add
                                         : SupportButton::None;
    }
    _list.RefreshRows();
    LegacyUIMenuWindow& window = _list.GetWindow();
    // Without a maximum there is no fraction to show, only the number of active supports. No
    // support can be added in that case either.
    window.SetCount(most > 0 ? TextUtil::CommonFraction(active, most) : std::to_string(active));
    const bool isChanged = !GetChangedRows().empty();
    window.SetButton(0, isChanged ? LegacyUIMenuWindow::ButtonType::Normal : LegacyUIMenuWindow::ButtonType::Invalid,
                     GetText(isChanged ? SupportNo::BOND_MENU_MSG_BUTTON_SUPPORT_DECIDE
                                       : SupportNo::BOND_MENU_MSG_BUTTON_SUPPORT_NOT_CHANGED));
    using Type = LegacyUIBondSupportInformation::MaterialType;
    _supportInformation.SetCurrency(GetTotalUsePoint(), GetHavePoint(),
                                    IsGroup() ? Type::BondHideoutPoint : Type::BondHideoutSoloPoint);
    ShowHints();
}

void BondMenuStateBondHideoutInfo::OnPointerUpButton(const Row& row) {
    if (row.buttonType == SupportButton::None) // the confirm key also works on rows without a button
        return;
    if (!row.newActive) {
        SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_OK);
        return Activate(row);
    }
    // If the time can't be extended, ending the support is the only possible change, so it's done
    // without asking.
    if (!row.CanExpandBuffTime()) {
        SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_CANCEL);
        return ChangeSupportActive(row.bondSupportId, false, 0);
    }
    SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_OK);
    // The callbacks hold the ID or a copy of the row, as a reference into the list could become
    // invalid while the dialog is open. The closing choice comes last because Choose puts the
    // cursor there.
    _menuUI.Choose(
        GetText(SupportNo::BOND_MENU_MSG_ALERT_TITLE_CHANGE_SUPPORT_CONFIRM),
        GetText(SupportNo::BOND_MENU_MSG_ALERT_CONTENT_CHANGE_SUPPORT_SELECT),
        {{{.caption = GetText(SupportNo::BOND_MENU_MSG_BUTTON_DEACTIVATE_SUPPORT), .color = UIGlobal::BUTTON_NO_COLOR},
          [this, id = row.bondSupportId] { ChangeSupportActive(id, false, 0); }},
         {{.caption = GetText(SupportNo::BOND_MENU_MSG_BUTTON_EXPAND_SUPPORT), .color = UIGlobal::BUTTON_YES_COLOR},
          [this, row] { Activate(row); }},
         {{.caption = GetText(SupportNo::BOND_MENU_MSG_BUTTON_CLOSE), .seId = SoundConstant::SE_UI_SCREEN_CANCEL},
          {}}});
}

// Selects a support, or changes the number of units for a selected one. The number is limited by
// the points that are left, by the remaining buff time and by the maximum per request.
void BondMenuStateBondHideoutInfo::Activate(const Row& row) {
    const std::int32_t id = row.bondSupportId;
    if (row.originalActive && !row.newActive) // reverts a deactivation that wasn't sent yet
        return ChangeSupportActive(id, true, 0);
    // The row's own units are left out of the total, because the new number replaces them. With
    // 500 points, 200 of them used by other rows, and a cost of 60, 300 / 60 allows 5 units. A
    // cost below 1 gives 0 units, which avoids a division by zero and ends in the message below.
    const std::int32_t byPoint = row.cost < 1 ? 0 : (GetHavePoint() - GetTotalUsePoint(id)) / row.cost,
                       byTime = row.GetMaxQuantityByBuffTime();
    if (byPoint < 1)
        return _menuUI.ShowMessage(SupportNo::BOND_MENU_MSG_ALERT_TITLE_COST_NOT_ENOUGH,
                                   SupportNo::BOND_MENU_MSG_ALERT_CONTENT_COST_NOT_ENOUGH, std::to_string(row.cost));
    if (byTime < 1)
        return _menuUI.ShowMessage(SupportNo::BOND_MENU_MSG_ALERT_TITLE_BUFF_TIME_FULL,
                                   SupportNo::BOND_MENU_MSG_ALERT_CONTENT_BUFF_TIME_FULL);
    // A support that is already running can stay active with 0 additional units, while a new one
    // needs at least 1. Both limits were checked above, so `most` is at least 1 and never below
    // `least`. With 5 units by points and 8 by time, it's 5.
    const std::int32_t least = row.originalActive ? 0 : 1, most = std::min({mostSupportUnits, byPoint, byTime});
    // If exactly one unit is possible, there's nothing to ask. A row that is already selected
    // still gets the dialog.
    if (!row.newActive && most == least)
        return ChangeSupportActive(id, true, least);
    // The earlier number may no longer be possible, for example if other rows have used up points
    // since, so it's moved into the current range.
    _menuUI.PromptNumber(GetText(SupportNo::BOND_MENU_MSG_ALERT_TITLE_BUFF_TIME_EXPAND),
                         GetText(SupportNo::BOND_MENU_MSG_ALERT_CONTENT_BUFF_TIME_EXPAND),
                         std::clamp(row.useQuantity, least, most), least, most, [this, id, least](std::int32_t units) {
                             // For a running support, 0 units mean that it stays active without an
                             // extension. For a new one, 0 would mean that it isn't selected.
                             ChangeSupportActive(id, units > 0 || least == 0, units);
                         });
}

void BondMenuStateBondHideoutInfo::ChangeSupportActive(std::int32_t supportId, bool isActive, std::int32_t units) {
    // The row is looked up again by its ID, since the list may have been rebuilt while a dialog
    // was open. If the support is gone, the change is dropped.
    const std::int32_t index = _list.FindRow([=](const Row& row) { return row.bondSupportId == supportId; });
    if (index < 0)
        return;
    _list.GetRow(index).newActive = isActive;
    // An inactive row must have 0 units, because SendSetSupport sends this number to end the
    // support.
    _list.GetRow(index).useQuantity = isActive ? units : 0;
    ShowChanges();
}

void BondMenuStateBondHideoutInfo::Decide() {
    // The key for this action calls Decide directly, without the check for the status mode in
    // UpdateButtons, and it also works when there are no changes.
    if (IsStatus() || GetChangedRows().empty())
        return;
    SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_OK);
    _menuUI.ShowConfirm(SupportNo::BOND_MENU_MSG_ALERT_TITLE_CHANGE_SUPPORT_CONFIRM,
                        SupportNo::BOND_MENU_MSG_ALERT_CONTENT_CHANGE_SUPPORT_CONFIRM, {},
                        [this] { SendSetSupport(); });
}

void BondMenuStateBondHideoutInfo::SendSetSupport() {
    std::vector<MstIdWithStackParameter> changes;
    for (const Row* const row : GetChangedRows()) {
        changes.emplace_back().MstId = row->bondSupportId;
        changes.back().Stack = row->useQuantity; // 0 ends the support
    }
    // The status mode never gets here, as Decide returns early for it, so anything but the guild's
    // mode is the personal one.
    if (IsGroup())
        GetFieldContext().sendBuffer->SendBondHideoutSetSupport(std::move(changes));
    else
        GetFieldContext().sendBuffer->SendBondHideoutSetSoloSupport(std::move(changes));
    Connect();
}

void BondMenuStateBondHideoutInfo::OnRecvSetSupport(const BondHideoutEvent& event) {
    using Result = BondHideoutResult;
    Disconnect();
    // After a failure the earlier data stays in place, so that the list can be rebuilt from it.
    if (event.Result == Result::Success) {
        _menuUI.context.bondData.hideoutStatus.FromPacket(event);
        _bondSupportActiveList.FromPacket(event);
    }
    // These results belong to the purchase itself. Two different results for a reached maximum
    // share one text, and results that aren't listed get the general hideout error texts.
    constexpr std::pair<Result, std::int32_t> texts[] = {
        {Result::Success, SupportNo::BOND_MENU_MSG_ALERT_CONTENT_RESULT_SUPPORT_CHANGE_SUCCESS},
        {Result::NotHaveCost, SupportNo::BOND_MENU_MSG_ALERT_CONTENT_RESULT_SUPPORT_NOT_HAVE_COST},
        {Result::MaxCount, SupportNo::BOND_MENU_MSG_ALERT_CONTENT_RESULT_MAX_SUPPORT_COUNT},
        {Result::MaxSupportCount, SupportNo::BOND_MENU_MSG_ALERT_CONTENT_RESULT_MAX_SUPPORT_COUNT},
    };
    const auto* const text = std::ranges::find(texts, event.Result, &std::pair<Result, std::int32_t>::first);
    const bool isKnown = text != std::end(texts);
    // The callback gets copies of the result, because it runs when the player closes the message,
    // long after the event was handled. Without membership or permission the page can't be used,
    // so it's left. A listed refusal requests a new list. Success and other errors rebuild the
    // rows from the data at hand, which also resets the selection.
    _menuUI.ShowMessage(SupportNo::BOND_MENU_MSG_ALERT_TITLE_RESULT_SUPPORT_CHANGE,
                        isKnown ? text->second : UIBondMenu::GetHideoutErrorText(event.Result),
                        [this, isKnown, result = event.Result] {
                            if (result == Result::NotAffiliation || result == Result::NotEnablePermission)
                                _menu.BackRootMenu();
                            else if (isKnown && result != Result::Success) // other members have made changes meanwhile
                                RequestList();
                            else
                                UpdateBondSupportList();
                        });
}

// Keyboard and gamepad

void BondMenuStateBondHideoutInfo::ShowHints() {
    if (IsStatus())
        return _menuUI.SetHints({MenuButtonHints::Back});
    using Hint = LegacyUIMenuInputButtonHintType;
    // There may be no selected row, for example in an empty list. The confirm hint is then shown
    // as disabled, just as for a row without a button.
    const Row* const row = _list.GetListViewSelectCursorData();
    _menuUI.SetHints(
        {{Hint::MenuConfirm, &FieldMessageResource::bondMenuMessage,
          row && row->buttonType == SupportButton::Change ? SupportNo::BOND_MENU_MSG_BUTTON_CHANGE_SUPPORT
                                                          : SupportNo::BOND_MENU_MSG_BUTTON_ACTIVATE_SUPPORT,
          row && row->buttonType != SupportButton::None},
         MenuButtonHints::Back,
         {Hint::MenuContext1, &FieldMessageResource::commonMessage, CommonMsgNo::COMMON_MSG_MENU_CONFIRM,
          !GetChangedRows().empty()}});
}

} // namespace game
