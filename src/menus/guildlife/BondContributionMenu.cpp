/*
 * Runs a page that shows a guild's state and lets the player give gold or items to it. Start
 * requests the guild's data, and the first response opens the widgets. A contribution then passes
 * through dialogs of the overlay to a request, and its handler reports the result in a popup.
 * Closing a success popup requests the data again, so the page is refreshed from the server rather
 * than by local arithmetic. The overlay's connection state ties this together: sending a request
 * starts it, each handler ends it first, and responses outside it are dropped.
 */
#include "menus/guildlife/BondContributionMenu.h"

#include "core/const/ChatTypes.h"
#include "core/const/SoundConstant.h"
#include "core/const/msgno/BondCreateMenuMsgNo.h"
#include "core/const/msgno/BondMenuMsgNo.h"
#include "core/const/msgno/FieldMsgNo.h"
#include "core/const/msgno/ItemMenuMsgNo.h"
#include "core/sound/SoundManager.h"
#include "data/master/MasterAbilityEffect.h"
#include "data/master/MasterDatas.h"
#include "data/master/quest/MasterMissionAchievementData.h"
#include "data/player/UserData.h"
#include "data/player/item/TradeData.h"
#include "data/text/FieldMessageResource.h"
#include "data/text/TextUtil.h"
#include "field/FieldContext.h"
#include "field/hud/LegacyUIFieldBuff.h"
#include "field/quest/MissionAchievementManager.h"
#include "menus/SidePanelLayout.h"
#include "net/NetworkCommandBuffer.h"
#include "net/message/bond/BondContributionMessages.h"
#include "ui/chat/UILogWindowController.h"
#include "ui/panel/UICanvasManager.h"
#include "ui/panel/popup/UIFieldTrade.h"
#include "ui/panel/popup/UIPopupWindow.h"

#include <algorithm>

namespace game {
namespace {

using GiveNo = BondCreateMenuMsgNo;
using ContributionNo = BondMenuMsgNo;

std::string FormatAmount(std::int64_t number) { return TextUtil::GetNumberTextWithComma(number); }

} // namespace

// The initializers of the two windows read _fieldContext and _currentBondData, so the class must
// go on declaring those members before the windows: members are initialized in the order of their
// declaration.
BondContributionMenu::BondContributionMenu(MenuOverlay& overlay)
    : _fieldContext(overlay.GetFieldContext()),
      _overlay(overlay),
      _uiMoneyWindow(UICanvasManager::getCanvas(UICanvasList::UICANVAS_MONEY_WINDOW), MoneyWindowType::Status,
                     *_fieldContext.uiCreator, _fieldContext.userData->inventory),
      _uiBondStatusWindow(UICanvasManager::getCanvas(UICanvasList::UICANVAS_SIMPLE_SCREEN_MENU), _fieldContext,
                          _currentBondData) {
    _uiMoneyWindow.SetActive(false);
    // Without guild points the optional stays empty for the whole life of the page. Code that can
    // run in that case has to test it before using the list.
    if (!LegacyUIBondStatusItemList::HasBondPoints(*_fieldContext.gameConfigData))
        return;
    _uiItemList.emplace(_fieldContext, overlay.IsTouch());
    // Capturing this is sound because the list is a member and the page can be neither copied nor
    // moved.
    _uiItemList->onPointerUp = [this](const UIItemListData& row) { OnPointerUpItem(row); };
}

BondContributionMenu::~BondContributionMenu() {
    _uiMoneyWindow.Destroy();
    _uiBondStatusWindow.Destroy();
    if (_uiItemList)
        _uiItemList->GetList().Destroy();
}

const std::string& BondContributionMenu::GetText(std::int32_t number) const {
    return _fieldContext.messageResource->bondCreateMenuMessage.GetMessage(number);
}
// The result refers to the stored message instead of a temporary. StartItemContribution relies on
// this when it keeps a title for a later callback.
const std::string& BondContributionMenu::GetMenuText(std::int32_t number) const {
    return _fieldContext.messageResource->bondMenuMessage.GetMessage(number);
}

// Opening and updating the page

void BondContributionMenu::LocateObjects(float bottom) {
    _uiMoneyWindow.LocateObject();
    _uiBondStatusWindow.LocateObject(bottom);
    if (_uiItemList)
        LocateBesideSidePanel(_uiItemList->GetList(), bottom);
}

void BondContributionMenu::SetWidgetsEnabled(bool enabled) {
    _uiBondStatusWindow.SetEnableControl(enabled);
    if (_uiItemList)
        _uiItemList->GetList().SetEnableControl(enabled);
}

// BondCreateMenu handles no buttons or keys while this is true, so a half-open page can't start a
// contribution.
bool BondContributionMenu::IsAnimation() const {
    return _uiBondStatusWindow.IsAnimation() || (_uiItemList && _uiItemList->GetList().IsAnimation());
}

// Can be called again after the page has closed, as BondCreateMenu does when it pops the level of
// a page that finished by itself. Clearing _isRunning makes IsFinished true and lets OnRecvEvent
// drop a late response. The exchange starts the closing animations once per opening, and not at
// all if the first response never opened the widgets.
void BondContributionMenu::CloseMenu() {
    _isRunning = false;
    if (!std::exchange(_isOpen, false))
        return;
    _uiMoneyWindow.StartCloseAnimation();
    _uiBondStatusWindow.StartCloseAnimation();
    if (_uiItemList)
        _uiItemList->GetList().StartCloseAnimation();
}

// The guild number is kept because RequestInfo needs it again after each successful contribution.
// A player without an active guild gets a message instead of a request, and closing it ends the
// page before any widget has opened.
void BondContributionMenu::Start(std::int32_t bondId) {
    _bondId = bondId;
    _isRunning = true;
    if (_fieldContext.userData->activeBondData.IsActiveBond())
        RequestInfo();
    else
        _overlay.ShowPopupOk(GetText(GiveNo::BOND_CREATE_MENU_MSG_ERROR_NO_AFFILIATE),
                             GetText(GiveNo::BOND_CREATE_MENU_MSG_ERROR_NO_AFFILIATE_MSG), [this] { CloseMenu(); });
}

// Serves the first load as well as each refresh. StartConnection is what makes OnRecvEvent accept
// the response.
void BondContributionMenu::RequestInfo() {
    _fieldContext.sendBuffer->SendBondContributionReq(_bondId);
    _overlay.StartConnection();
}

// Handlers end the connection before they do anything else, so a callback of their popups is free
// to start the next request.
void BondContributionMenu::OnRecvEvent(const EventPacketBase& event) {
    if (!_isRunning || !_overlay.IsConnecting()) // no pending request, or a duplicate response
        return;
    Receive<&BondContributionMenu::OnRecvBondContributionInfoEvent, &BondContributionMenu::OnRecvBondContributionEvent,
            &BondContributionMenu::OnRecvBondDonationPointEvent>(event);
}

void BondContributionMenu::OnRecvBondContributionInfoEvent(const BondContributionInfoEvent& event) {
    _overlay.EndConnection();
    // This also covers a failed refresh: the page closes instead of going on with outdated
    // numbers.
    if (!event.Result)
        return _overlay.ShowPopupOk("", GetText(GiveNo::BOND_CREATE_MENU_MSG_ERROR_CONNECT), [this] { CloseMenu(); });
    // The new data must be in place first, since the item list is filled from its point total and
    // the status window shows it.
    _currentBondData.FromPacket(event);
    _uiMoneyWindow.SetStatus(_fieldContext.userData->inventory);
    if (_uiItemList)
        _uiItemList->Fill(_currentBondData.totalPoint);
    // The flag tells a refresh from an opening. A refresh keeps the widgets open and restores the
    // scroll positions, so the player doesn't lose their place after contributing. CloseMenu
    // clears the flag, so the next Start takes the opening branch again.
    if (std::exchange(_isOpen, true)) {
        _uiBondStatusWindow.UpdateItemList();
        _uiBondStatusWindow.SetPrevScrollPosition();
        if (_uiItemList)
            _uiItemList->GetList().SetPrevScrollPosition();
    } else {
        _uiMoneyWindow.StartOpenAnimation();
        // The page is reused between visits, so the tab is set on each opening; otherwise the one
        // from the last visit could still be selected.
        _uiBondStatusWindow.ChangeTab(LegacyUIBondStatusWindow::TabType::Status);
        _uiBondStatusWindow.StartOpenAnimation();
        if (_uiItemList)
            _uiItemList->GetList().StartOpenAnimation();
    }
    // Comes last because the hints depend on the rows and picks of the list just filled.
    ShowHints();
}

void BondContributionMenu::Update() {
    _uiBondStatusWindow.Update();
    if (_uiItemList)
        _uiItemList->GetList().Update();
}

void BondContributionMenu::UpdateButtons() {
    // Gold goes first if both buttons report a push in the same frame; only one contribution is
    // started.
    if (_uiBondStatusWindow.GetContributionButtonPushedFlag())
        StartZellContribution();
    else if (_uiItemList && _uiItemList->GetList().GetSpecialActionButtonPushedFlag())
        StartItemContribution();
}

// Contributing gold

void BondContributionMenu::StartZellContribution() {
    SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_OK);
    // Below the maximum level the player is asked for an amount, starting from 0. At the maximum,
    // for instance level 10 of 10, nothing is sent, but the attempt still counts for the mission,
    // just as it does when the server answers ERROR_MAX_BOND_LEVEL.
    if (_currentBondData.bondLevel < _currentBondData.maxBondLevel)
        return AskZell(0);
    _fieldContext.missionManager->CountProgress(MissionAchievementMissionCategory::BondContribution, 1);
    _overlay.ShowPopupOk(GetText(GiveNo::BOND_CREATE_MENU_MSG_ALERT_BOND_LV_LIMIT_TITLE),
                         GetText(GiveNo::BOND_CREATE_MENU_MSG_ALERT_BOND_LV_LIMIT_MSG));
}

// The argument is the amount already filled in: 0 at first, or the earlier amount when the player
// declines the trade confirmation and comes back.
void BondContributionMenu::AskZell(std::int32_t zell) {
    // The limit is what the player has or what the guild still needs, whichever is less. With
    // 5,000 gold and 3,000 needed it is 3,000; with 1,000 gold it is 1,000.
    const std::int32_t gold = _fieldContext.userData->inventory.gold.money,
                       most = std::min(gold, _currentBondData.needNextZell);
    UIPopupWindow& window = _overlay.BeginDialog().PromptNumber(
        GetText(GiveNo::BOND_CREATE_MENU_MSG_ALERT_CONTRIBUTION_TITLE),
        TextUtil::Replace(GetText(GiveNo::BOND_CREATE_MENU_MSG_ALERT_CONTRIBUTION_MSG),
                          TextUtil::EscapeTags(_currentBondData.name), FormatAmount(gold),
                          FormatAmount(_currentBondData.totalContribution),
                          FormatAmount(_currentBondData.needNextZell)),
        most, [this](std::int32_t amount) { ConfirmZell(amount); });
    // The lower limit of 0 lets the prompt open even for a player without gold. ConfirmZell turns
    // a 0 down.
    window.setInputedNumberLimit(0, most);
    window.setInputedNumber(zell);
}

void BondContributionMenu::ConfirmZell(std::int32_t zell) {
    // An amount of 0 never reaches the server. Closing the message leads back to the prompt, where
    // the player can enter another amount or leave.
    if (zell <= 0)
        return _overlay.ShowPopupOk(GetText(GiveNo::BOND_CREATE_MENU_MSG_ALERT_INPUT_CONTRIBUTION_TITLE),
                                    GetText(GiveNo::BOND_CREATE_MENU_MSG_ALERT_INPUT_CONTRIBUTION_MSG),
                                    [this] { AskZell(0); });
    // This trade data only feeds the confirmation window; the request carries just the amount.
    TradeData lost;
    lost.gold = zell;
    // Both callbacks run after this function has returned, so they hold the amount by value.
    // Declining reopens the prompt with the same amount.
    _overlay.BeginDialog().ShowTradeConfirm(
        TradeType::Contribution, {}, lost,
        [this, zell] {
            _fieldContext.sendBuffer->SendBondLevelUpReq(zell);
            _overlay.StartConnection();
        },
        [this, zell] { AskZell(zell); });
}

// Shows the payment. The server has already deducted the gold.
void BondContributionMenu::PayZell(std::int32_t zell) const {
    // If the guild's total hasn't risen, there is neither a log line nor a deduction.
    if (zell <= 0)
        return;
    _fieldContext.uiLogWindowController->AddSystemLogMessage(
        ChatCategory::Money, TextUtil::Replace(_fieldContext.messageResource->fieldMessage.GetMessage(
                                                   FieldMsgNo::FIELD_MSG_CHATLOG_LOST_MONEY),
                                               std::to_string(zell)));
    // Brings the local gold in line with the server's. The money window doesn't follow until
    // SetStatus is called.
    _fieldContext.userData->inventory.gold.Remove(zell);
}

void BondContributionMenu::OnRecvBondContributionEvent(const BondContributionEvent& event) {
    using enum BondContributionEvent::BondLevelUpResult;
    _overlay.EndConnection();
    // Other results leave the page open and unchanged: no mission progress, no payment and no
    // refresh.
    if (event.Result != SUCCESS && event.Result != ERROR_MAX_BOND_LEVEL)
        return _overlay.ShowPopupOk("", GetText(GiveNo::BOND_CREATE_MENU_MSG_ALERT_LVUP_FAILED));
    // Placed before the check for the maximum level so that this result counts for the mission
    // too, as in StartZellContribution.
    _fieldContext.missionManager->CountProgress(MissionAchievementMissionCategory::BondContribution, 1);
    if (event.Result == ERROR_MAX_BOND_LEVEL)
        return _overlay.ShowPopupOk(GetText(GiveNo::BOND_CREATE_MENU_MSG_ALERT_BOND_LV_LIMIT_TITLE),
                                    GetText(GiveNo::BOND_CREATE_MENU_MSG_ALERT_BOND_LV_LIMIT_MSG));
    const BondParameter &before = event.prevBond, &after = event.nextBond;
    // The payment is taken from the totals in the response, not from the amount that was sent.
    // Totals of 12,000 before and 15,000 after give a payment of 3,000.
    const auto paid = static_cast<std::int32_t>(after.TotalContribution - before.TotalContribution);
    // Must come before SetStatus, or the money window would still show the gold from before the
    // payment.
    PayZell(paid);
    _uiMoneyWindow.SetStatus(_fieldContext.userData->inventory);
    // The guild's name is chosen by a player, so its tags are escaped before it goes into text
    // that can contain markup.
    std::string text = TextUtil::Replace(GetText(GiveNo::BOND_CREATE_MENU_MSG_ALERT_LVUP_MSG1),
                                         TextUtil::EscapeTags(_currentBondData.name), FormatAmount(paid),
                                         FormatAmount(before.TotalContribution), FormatAmount(after.TotalContribution));
    // The second part appears only if the level rose, for example from 3 to 4, and then also tells
    // how the member limit changed.
    if (before.BondLevel < after.BondLevel)
        text += TextUtil::Replace(GetText(GiveNo::BOND_CREATE_MENU_MSG_ALERT_LVUP_MSG2),
                                  std::to_string(before.BondLevel), std::to_string(after.BondLevel),
                                  std::to_string(before.MemberMax), std::to_string(after.MemberMax));
    // The refresh waits until the popup is closed. Until then _currentBondData holds the state
    // from before the contribution.
    _overlay.ShowPopupOk(GetText(GiveNo::BOND_CREATE_MENU_MSG_ALERT_LVUP_TITLE), text, [this] { RequestInfo(); });
}

// Contributing items

void BondContributionMenu::OnPointerUpItem(const UIItemListData& row) {
    // A row works as a toggle: Remove succeeds if the row was picked, and then nothing is added.
    // Otherwise the row gets picked below.
    if (_uiItemList->Remove(row)) {
        SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_CANCEL);
        return ShowHints();
    }
    SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_OK);
    // Holds a copy of the row, because the number prompt may call it long after the reference
    // passed in has gone.
    const auto pick = [this, row](std::int32_t count) {
        _uiItemList->Add(row, count);
        ShowHints();
    };
    const std::int32_t most = _uiItemList->GetMost(row);
    // With fewer than two to give there is no number to choose, so the row is added at once with a
    // count of 1. With 5, the prompt asks for a number up to 5.
    if (most < 2)
        return pick(1);
    _overlay.BeginDialog().PromptNumber(
        GetMenuText(ContributionNo::BOND_CONTRIBUTION_MENU_MSG_ITEM_CONTRIBUTION_INPUT_TITLE),
        GetMenuText(ContributionNo::BOND_CONTRIBUTION_MENU_MSG_ITEM_CONTRIBUTION_INPUT_CONTENT), most, pick);
}

void BondContributionMenu::StartItemContribution() {
    // The key for this action calls the method directly, even without a list or picks, so the
    // check can't be left to the button.
    if (!_uiItemList || _uiItemList->GetPicks().empty())
        return;
    SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_OK);
    const std::string& title = GetMenuText(ContributionNo::BOND_CONTRIBUTION_MENU_MSG_ITEM_CONTRIBUTION_CONFIRM_TITLE);
    // Runs once the player has answered yes, and then shows the picked items in a trade window as
    // a second confirmation. The title may be captured by reference because it refers to the
    // stored message, not to a local string.
    const auto confirm = [this, &title] {
        TradeData lost;
        for (const auto& pick : _uiItemList->GetPicks())
            lost.AddItem(pick.item->itemId, pick.stack);
        _overlay.ShowTradeWindow(TradeType::None, {}, lost, [this] { SendItems(); }).setTitle(title);
    };
    _overlay.ShowPopupYesNo(
        title, GetMenuText(ContributionNo::BOND_CONTRIBUTION_MENU_MSG_ITEM_CONTRIBUTION_CONFIRM_CONTENT), confirm);
}

void BondContributionMenu::SendItems() {
    std::vector<ItemUniqueIdWithStackParameter> items;
    for (const auto& pick : _uiItemList->GetPicks()) {
        // The request names the particular item the player holds by its unique id, while the trade
        // window above needs only the kind of item.
        items.emplace_back().ItemUniqueId = pick.item->uniqueId;
        items.back().Stack = pick.stack;
    }
    // The picks are not cleared here, and the failure branches of the response don't touch them
    // either, so the selection outlasts a failed donation.
    _fieldContext.sendBuffer->SendBondDonationPoint(std::move(items));
    _overlay.StartConnection();
}

void BondContributionMenu::OnRecvBondDonationPointEvent(const BondDonationPointEvent& event) {
    using enum BondDonationPointEvent::BondDonationPointResult;
    _overlay.EndConnection();
    // Failures only show a message. The page isn't requested again, since nothing was exchanged.
    const auto fail = [this](std::int32_t title, std::int32_t text) {
        _overlay.ShowPopupOk(GetMenuText(title), GetMenuText(text));
    };
    switch (event.Result) {
        case SUCCESS:
            break;
        case ERROR_MAX_BOND_POINT:
            return fail(ContributionNo::BOND_CONTRIBUTION_MENU_MSG_ERROR_MAX_BOND_POINT_TITLE,
                        ContributionNo::BOND_CONTRIBUTION_MENU_MSG_ERROR_MAX_BOND_POINT_CONTENT);
        case ERROR_NOT_FOUND:
            return fail(ContributionNo::BOND_CONTRIBUTION_MENU_MSG_ERROR_NOT_FOUND_ALERT_TITLE,
                        ContributionNo::BOND_CONTRIBUTION_MENU_MSG_ERROR_NOT_FOUND_ALERT_CONTENT);
        // Results without a message of their own are reported as a busy server.
        default:
            return fail(ContributionNo::BOND_CONTRIBUTION_MENU_MSG_SERVER_BUSY_ALERT_TITLE,
                        ContributionNo::BOND_CONTRIBUTION_MENU_MSG_SERVER_BUSY_ALERT_CONTENT);
    }
    // One donation can start several buffs, and each buff can have several effects. Each effect
    // gets its own line, with the line break put before all but the first: two effects give
    // "A\nB", with no break at the end.
    std::string buffs;
    for (const ActiveBondBuffParameter& buff : event.BuffStarted)
        for (const AbilityEffectData& effect :
             _fieldContext.masterDatas->masterAbilityEffectData->GetListById(buff.BondBuffId))
            (buffs += buffs.empty() ? "" : "\n") +=
                LegacyUIFieldBuff::GetBuffName(LegacyUIFieldBuff::GetIconType(effect.targetParam), effect.targetTerm,
                                               effect.mul1, effect.add2, *_fieldContext.messageResource);
    // Without new buffs the string stays empty, so the success message below shows nothing in that
    // place.
    if (!buffs.empty())
        buffs = TextUtil::Replace(GetMenuText(ContributionNo::BOND_CONTRIBUTION_MENU_MSG_SUCCESS_GET_BUFF), buffs);
    // The point totals come from the response because _currentBondData isn't updated until the
    // refresh that follows the popup. Only the name is taken from there.
    _overlay.ShowPopupOk(
        GetMenuText(ContributionNo::BOND_CONTRIBUTION_MENU_MSG_SUCCESS_ALERT_TITLE),
        TextUtil::Replace(GetMenuText(ContributionNo::BOND_CONTRIBUTION_MENU_MSG_SUCCESS_ALERT_CONTENT),
                          TextUtil::EscapeTags(_currentBondData.name), FormatAmount(event.prevBondState.TotalPoint),
                          FormatAmount(event.newBondState.TotalPoint), buffs),
        [this] { RequestInfo(); });
}

// Keyboard and gamepad

void BondContributionMenu::OnInputNavigationMove(const LegacyUIMenuInputNavigationMoveEvent& event) {
    if (!_uiItemList)
        return;
    _uiItemList->GetList().InputNavigationMove(event);
    // The cursor may now be on a row with another state, which changes the hint for the confirm
    // key.
    ShowHints();
}

void BondContributionMenu::OnInputNavigationSubmit() {
    if (_uiItemList)
        _uiItemList->GetList().InputNavigationSubmit();
}

// Must be called after each change of cursor, picks or list contents, since the hints are computed
// here and not tracked. BondCreateMenu also calls it when the overlay asks for its hints back.
void BondContributionMenu::ShowHints() {
    using Hint = LegacyUIMenuInputButtonHintType;
    constexpr auto texts = &FieldMessageResource::bondMenuMessage;
    constexpr MenuButtonHint giveZell{Hint::MenuContext2, texts,
                                      ContributionNo::BOND_CONTRIBUTION_MENU_MSG_ZELL_CONTRIBUTION_BUTTON};
    // Without guild points there are no items to pick, so only going back and giving gold remain.
    if (!_uiItemList)
        return _overlay.SetHints({MenuButtonHints::Back, giveZell});
    // Null if the cursor is on no row. The confirm hint then reads "select" and its condition is
    // false.
    const UIItemListData* const row = _uiItemList->GetList().GetListViewSelectCursorData();
    // A picked row offers to remove it, another row to select it. The hint for giving items
    // depends on there being at least one pick.
    _overlay.SetHints({{Hint::MenuConfirm, &FieldMessageResource::itemMenuMessage,
                        row && _uiItemList->IsPicked(*row) ? ItemMenuMsgNo::ITEM_MENU_MSG_BUTTON_REMOVE
                                                           : ItemMenuMsgNo::ITEM_MENU_MSG_BUTTON_SELECT,
                        row && _uiItemList->CanBondContribution(*row)},
                       MenuButtonHints::Back,
                       {Hint::MenuContext1, texts, ContributionNo::BOND_CONTRIBUTION_MENU_MSG_ITEM_CONTRIBUTION_BUTTON,
                        !_uiItemList->GetPicks().empty()},
                       giveZell});
}

} // namespace game
