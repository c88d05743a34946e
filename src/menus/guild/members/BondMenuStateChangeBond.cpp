/*
 * Holds two pages: one lists the player's guilds to activate or deactivate one, the other leaves
 * the active guild. Both ask for confirmation, send a request followed by Connect, and finish in
 * the handler of the reply, which calls Disconnect, updates the shared state and shows a result
 * whose callback returns to the root menu. If the player's channel type is SoloMode::Bond, success
 * also sets isMapChanged in the menu.
 */
#include "menus/guild/members/BondMenuStateChangeBond.h"

#include "core/const/GameConstant.h"
#include "core/const/SoundConstant.h"
#include "core/const/msgno/BondMenuMsgNo.h"
#include "core/sound/SoundManager.h"
#include "data/player/UserData.h"
#include "data/text/FieldMessageResource.h"
#include "data/text/TextUtil.h"
#include "net/NetworkCommandBuffer.h"
#include "net/message/battle/BattleStartMessages.h"

#include <algorithm>

namespace game {
namespace {

using ChangeBondNo = BondMenuMsgNo;

} // namespace

BondMenuStateChangeBond::BondMenuStateChangeBond(BondMenuMain& menu, UIBondMenu& menuUI)
    : BondMenuListState(menu, menuUI, menuUI.GetFieldContext().messageResource->bondMenuMessage) {
    _list.onButton = [this](const UIBondListData& row, std::int32_t) { OnPointerUpBondList(row); };
}

void BondMenuStateChangeBond::Start(MenuType) {
    // The rows come from the guild list already held in the context, so opening this page sends no
    // request. The row whose ID equals bondData.bondId gets the button to deactivate it, the
    // others the one to activate them.
    const BondMenuContext& context = _menuUI.context;
    std::vector<UIBondListData> rows;
    for (const BondParameter& bond : context.myBondList) {
        const bool isActive = bond.BondID == context.bondData.bondId;
        // A level below 1 is raised to 1: a BondLevel of 0 gives 1, while 7 stays 7.
        rows.push_back({.bondId = bond.BondID,
                        .name = bond.Name,
                        .level = std::max(bond.BondLevel, 1),
                        .activeBond = isActive,
                        .buttonText = GetText(isActive ? ChangeBondNo::BOND_MENU_MSG_BOND_LIST_BUTTON_DEACTIVE_BOND
                                                       : ChangeBondNo::BOND_MENU_MSG_BOND_LIST_BUTTON_ACTIVE_BOND),
                        .isCancel = isActive});
    }
    // The count has to be read before the rows are moved into ShowRows, since a moved-from vector
    // has no defined size.
    _list.GetWindow().SetCount(TextUtil::CommonFraction(static_cast<std::int32_t>(rows.size()), context.maxBondList));
    ShowRows(std::move(rows), GetText(ChangeBondNo::BOND_MENU_MSG_BOND_LIST_TITLE),
             GetText(ChangeBondNo::BOND_MENU_MSG_BOND_LIST_EMPTY));
}

void BondMenuStateChangeBond::ShowHints() {
    // The pointer is null if the cursor is on no row. The hint then has the text for activating,
    // and the last value passed is false.
    const UIBondListData* const row = _list.GetListViewSelectCursorData();
    _menuUI.SetHints({{LegacyUIMenuInputButtonHintType::MenuConfirm, &FieldMessageResource::bondMenuMessage,
                       row && row->activeBond ? ChangeBondNo::BOND_MENU_MSG_BOND_LIST_BUTTON_DEACTIVE_BOND
                                              : ChangeBondNo::BOND_MENU_MSG_BOND_LIST_BUTTON_ACTIVE_BOND,
                       row != nullptr},
                      MenuButtonHints::Back});
}

void BondMenuStateChangeBond::OnPointerUpBondList(const UIBondListData& row) {
    SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_OK);
    // The callback runs later, after the player has confirmed, so it keeps a copy of the ID rather
    // than the reference to the row.
    _menuUI.ShowConfirm(
        row.activeBond ? ChangeBondNo::BOND_MENU_MSG_ALERT_TITLE_SLEEP : ChangeBondNo::BOND_MENU_MSG_ALERT_TITLE_CHANGE,
        row.activeBond ? ChangeBondNo::BOND_MENU_MSG_ALERT_CONTENT_SLEEP
                       : ChangeBondNo::BOND_MENU_MSG_ALERT_CONTENT_CHANGE,
        row.name, [this, id = row.bondId] {
            // The handler of the reply uses this ID to find which guild the request was about.
            _selectedBondId = id;
            GetFieldContext().sendBuffer->SendBondChangeActive(id); // the ID of the active guild deactivates it
            Connect();
        });
}

void BondMenuStateChangeBond::OnRecvEvent(const EventPacketBase& event) {
    Receive<&BondMenuStateChangeBond::OnRecvBondChangeActiveEvent>(event);
}

void BondMenuStateChangeBond::OnRecvBondChangeActiveEvent(const BondChangeActiveEvent& event) {
    using Result = BondChangeActiveEvent::BondChangeActiveResult;
    Disconnect();
    const auto leave = [this] { _menu.BackRootMenu(); };
    BondMenuContext& context = _menuUI.context;
    // The entry is looked up by the ID stored with the request. If the guild is no longer in the
    // list, the reply is handled as an error even when its result is SUCCESS, because there would
    // be no data to activate.
    const auto selected = std::ranges::find(context.myBondList, _selectedBondId, &BondParameter::BondID);
    if (event.result != Result::SUCCESS || selected == context.myBondList.end()) {
        constexpr std::pair<Result, std::int32_t> texts[] = {
            {Result::ERROR_NOT_AVARIABLE, ChangeBondNo::BOND_MENU_MSG_ERROR_CONTENT_NOT_AVAILABLE},
            {Result::ERROR_NOT_FOUND, ChangeBondNo::BOND_MENU_MSG_ERROR_CONTENT_NOT_FOUND},
            {Result::ERROR_NOT_AFFILIATION, ChangeBondNo::BOND_MENU_MSG_ERROR_CONTENT_NOT_AFFILIATION},
        };
        // After a failure the held list may differ from the server's, so it is marked for another
        // request.
        context.updateBondList = true;
        return _menuUI.ShowErrorMessage(UIBondMenu::FindText(texts, event.result), leave);
    }
    // This must be worked out before Clear, as it compares with the guild that was active until
    // now. If guild 12 is active, selecting 12 gives false and bondData stays cleared; selecting
    // 15 gives true and bondData is filled from the entry of guild 15.
    const bool isActive = selected->BondID != context.bondData.bondId;
    context.bondData.Clear();
    if (isActive)
        context.bondData.FromPacket(*selected);
    UserData& user = *GetFieldContext().userData;
    // The active ID is kept both in the context and in the user data, and the two have to agree.
    // After a deactivation this copies the ID that Clear has left.
    user.activeBondData.activeBondID = context.bondData.bondId;
    // The flag is combined rather than assigned, so that a change noted earlier isn't lost.
    _menu.isMapChanged |= user.channelType == SoloMode::Bond;
    _menuUI.ShowMessage(isActive ? ChangeBondNo::BOND_MENU_MSG_INFO_TITLE_CHANGE_ACTIVE
                                 : ChangeBondNo::BOND_MENU_MSG_INFO_TITLE_SLEEP_BOND,
                        isActive ? ChangeBondNo::BOND_MENU_MSG_INFO_CONTENT_CHANGE_ACTIVE
                                 : ChangeBondNo::BOND_MENU_MSG_INFO_CONTENT_SLEEP_BOND,
                        selected->Name, leave);
}

// Leaving a guild

void BondMenuStateLeaveBond::Start(MenuType) {
    const BondData& bond = _menuUI.context.bondData;
    // The confirmation is all this page shows, so the last callback leads back to the root menu
    // instead of to a list. The ID is copied for the callback, which runs later.
    _menuUI.ShowConfirm(
        ChangeBondNo::BOND_MENU_MSG_ALERT_TITLE_LEAVE, ChangeBondNo::BOND_MENU_MSG_ALERT_CONTENT_LEAVE, bond.name,
        [this, id = bond.bondId] {
            GetFieldContext().sendBuffer->SendBondLeave(id);
            Connect();
        },
        [this] { _menu.BackRootMenu(); });
}

void BondMenuStateLeaveBond::OnRecvEvent(const EventPacketBase& event) {
    Receive<&BondMenuStateLeaveBond::OnRecvBondLeaveEvent>(event);
}

void BondMenuStateLeaveBond::OnRecvBondLeaveEvent(const BondLeaveEvent& event) {
    using Result = BondLeaveEvent::BondLeaveResult;
    Disconnect();
    _menuUI.context.updateBondList = true; // request the list again, whatever the result
    const auto leave = [this] { _menu.BackRootMenu(); };
    if (event.result == Result::SUCCESS) {
        UserData& user = *GetFieldContext().userData;
        user.activeBondData.Leave();
        _menu.isMapChanged |= user.channelType == SoloMode::Bond;
        // The guild's name can still be read here because only activeBondData has been reset, not
        // the bondData of the context.
        return _menuUI.ShowMessage(ChangeBondNo::BOND_MENU_MSG_INFO_TITLE_LEAVE,
                                   ChangeBondNo::BOND_MENU_MSG_INFO_CONTENT_LEAVE, _menuUI.context.bondData.name,
                                   leave);
    }
    constexpr std::pair<Result, std::int32_t> texts[] = {
        {Result::ERROR_NOT_AVARIABLE, ChangeBondNo::BOND_MENU_MSG_ERROR_CONTENT_NOT_AVAILABLE},
        {Result::ERROR_NOT_FOUND, ChangeBondNo::BOND_MENU_MSG_ERROR_CONTENT_NOT_FOUND},
        {Result::ERROR_NOT_AFFILIATION, ChangeBondNo::BOND_MENU_MSG_ERROR_CONTENT_NOT_AFFILIATION},
        {Result::SERVER_BUSY, ChangeBondNo::BOND_MENU_MSG_ERROR_CONTENT_SERVER_BUSY},
    };
    _menuUI.ShowErrorMessage(UIBondMenu::FindText(texts, event.result), leave);
}

} // namespace game
