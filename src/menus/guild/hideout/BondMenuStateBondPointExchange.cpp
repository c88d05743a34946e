/*
 * Exchanges hideout points for rewards, either the guild's points or the player's own. Start
 * requests the shop list, and its response fills the hideout status and the charges from which the
 * list's `load` callback builds the items. Choosing an item opens a trade window, and agreeing
 * there sends the request. The response updates the status and the charge of the item, shows a
 * message, and then reloads the list or leaves the page.
 */
#include "menus/guild/hideout/BondMenuStateBondPointExchange.h"

#include "core/const/msgno/BondCreateMenuMsgNo.h"
#include "core/const/msgno/BondMenuMsgNo.h"
#include "core/const/msgno/FieldMsgNo.h"
#include "core/const/msgno/NpcShopMenuMsgNo.h"
#include "data/master/MasterDatas.h"
#include "data/master/guild/MasterBondHideoutData.h"
#include "data/master/quest/MasterQuestRewardData.h"
#include "data/player/item/TradeDataUtil.h"
#include "data/text/FieldMessageResource.h"
#include "field/FieldContext.h"
#include "net/NetworkCommandBuffer.h"
#include "platform/math/MathHelper.h"
#include "ui/panel/popup/UIFieldTrade.h"

#include <algorithm>

namespace game {
namespace {

using ExchangeNo = NpcShopMenuMsgNo;

} // namespace

BondMenuStateBondPointExchange::BondMenuStateBondPointExchange(BondMenuMain& menu, UIBondMenu& menuUI)
    : BondMenuState(menu, menuUI), _list(menuUI) {
    // The callbacks are set once, but the type is only known after Start. The kind of exchange is
    // therefore checked on each load instead of being stored here.
    _list.load = [this] {
        _list.items.LoadBondHideoutPointExchange(
            IsGroup() ? BondHideoutPointExchangeType::Group : BondHideoutPointExchangeType::Personal,
            _menuUI.context.bondData, _chargeList);
    };
    _list.onExchange = [this](const UINpcShopItemData& row, std::int32_t count) { AskForExchange(row, count); };
}

void BondMenuStateBondPointExchange::Start(MenuType type) {
    _type = type;
    if (IsGroup())
        GetFieldContext().sendBuffer->SendBondHideoutGetExchangeShopList();
    else
        GetFieldContext().sendBuffer->SendBondHideoutGetSoloExchangeShopList();
    Connect();
}

void BondMenuStateBondPointExchange::OnRecvEvent(const EventPacketBase& event) {
    Receive<&BondMenuStateBondPointExchange::OnRecvBondHideoutEvent>(event);
}

void BondMenuStateBondPointExchange::OnRecvBondHideoutEvent(const BondHideoutEvent& event) {
    using Code = BondHideoutOperationCode;
    // A response is only handled if it belongs to the current type. One for the other kind of shop
    // is ignored.
    if (event.Operation ==
        (IsGroup() ? Code::GetBondHideoutExchangeShopList : Code::GetBondHideoutSoloExchangeShopList))
        OnRecvExchangeShopList(event);
    else if (event.Operation == (IsGroup() ? Code::UseBondHideoutExchangeShop : Code::UseBondHideoutSoloExchangeShop))
        OnRecvUseExchangeShop(event);
}

void BondMenuStateBondPointExchange::OnRecvExchangeShopList(const BondHideoutEvent& event) {
    Disconnect();
    if (event.Result != BondHideoutResult::Success)
        return _menuUI.ShowMessage(0, UIBondMenu::GetHideoutErrorText(event.Result), [this] { _menu.BackRootMenu(); });
    // The status and the charges have to be stored before the list is opened, because `load` reads
    // both.
    _menuUI.context.bondData.hideoutStatus.FromPacket(event);
    _chargeList = event.RewardParamList;
    _list.Open();
}

void BondMenuStateBondPointExchange::AskForExchange(const UINpcShopItemData& row, std::int32_t count) {
    const FieldContext& context = GetFieldContext();
    // The row only carries the ID of the exchange entry. Without a matching entry in the master
    // data, no window is opened and no request is sent.
    const BondHideoutPointExchangeData* const exchange =
        context.masterDatas->masterBondHideoutData->masterBondHideoutPointExchangeData.GetById(row.shopUniqueId);
    if (!exchange)
        return;
    const QuestRewardData& reward = *row.questRewardData;
    // Remembered for OnRecvUseExchangeShop, which needs the reward and the count to update the
    // charge. The count is also read when the player agrees to the trade.
    _rewardId = reward.id;
    _requestRewardCount = count;
    TradeData gained, lost, each;
    // Merges one part into a sum for the requested count and leaves `each` empty, so that the next
    // part doesn't contain the previous one. Both the reward and the exchange entry can add to
    // what is gained and to what is lost.
    const auto add = [&](TradeData& sum) { TradeDataUtil::Merge(sum, std::exchange(each, {}), count); };
    TradeDataUtil::SetTradeDataForReward(each, reward);
    add(gained);
    TradeDataUtil::SetTradeDataForReward(each, *exchange);
    add(gained);
    TradeDataUtil::SetTradeDataForCost(each, reward);
    add(lost);
    TradeDataUtil::SetTradeDataForCost(each, *exchange);
    add(lost);
    _menuUI
        .ShowTradeWindow(TradeType::BondHideout, gained, lost,
                         [this, id = exchange->id] {
                             // The callback keeps the entry's ID by value, since it only runs
                             // after this method has returned.
                             MstIdWithStackParameter wanted;
                             wanted.MstId = id;
                             wanted.Stack = _requestRewardCount;
                             if (IsGroup())
                                 GetFieldContext().sendBuffer->SendBondHideoutUseExchangeShop({wanted});
                             else
                                 GetFieldContext().sendBuffer->SendBondHideoutUseSoloExchangeShop({wanted});
                             Connect();
                         })
        .setTitle(context.messageResource->npcShopMenuMessage.GetMessage(ExchangeNo::NPC_SHOP_MENU_MSG_TITLE_CHANGE));
}

void BondMenuStateBondPointExchange::OnRecvUseExchangeShop(const BondHideoutEvent& event) {
    using Result = BondHideoutResult;
    using No = BondMenuMsgNo;
    using Texts = FieldMessageResource;
    Disconnect();
    _menuUI.context.bondData.hideoutStatus.FromPacket(event);
    // The charge list was received when the page was opened, so the entry for this reward has to
    // be brought up to date by hand. A reward without an entry has no charge to update.
    const auto held = std::ranges::find(_chargeList, _rewardId, &RewardWithChargeParameter::QuestRewardID);
    if (held != _chargeList.end()) {
        // First counts the exchange locally, if the reward has a limit. A value in the response
        // then replaces this result, so the order matters: with 2 charges and a count of 3, the
        // entry becomes 5, but if the server reports 4, it ends as 4.
        if (event.Result == Result::Success && held->MaxCharge > 0)
            held->NowCharge = MathHelper::SafeAdd(held->NowCharge, _requestRewardCount);
        if (const auto* const told = UINpcShopItemDataList::GetRewardWithCharge(event.RewardParamList, _rewardId))
            held->NowCharge = told->NowCharge;
    }
    // The texts come from several message tables, so each entry also names the table as a pointer
    // to a member of the message resource. An ID is only valid together with its own table.
    const struct {
        Result result;
        const Message Texts::*messages;
        std::int32_t text;
    } texts[] = {
        {Result::Success, &Texts::npcShopMenuMessage, ExchangeNo::NPC_SHOP_MENU_MSG_INFO_SUCCESS},
        {Result::NotHaveCost, &Texts::npcShopMenuMessage, ExchangeNo::NPC_SHOP_MENU_MSG_INFO_FAILED},
        {Result::NotInterval, &Texts::bondMenuMessage, No::BOND_MENU_MSG_ALERT_CONTENT_RESULT_QUEST_NOT_INTERVAL},
        {Result::MaxCount, &Texts::npcShopMenuMessage, ExchangeNo::NPC_SHOP_MENU_MSG_ALERT_CANT_GET_TRADE},
        {Result::MaxTemporaryRewardBox, &Texts::bondMenuMessage,
         No::BOND_MENU_MSG_ALERT_CONTENT_RESULT_QUEST_MAX_TEMPORARY_REWARD_BOX},
        {Result::BagIsFull, &Texts::fieldMessage, FieldMsgNo::FIELD_MSG_ALERT_BAG_IS_FULL},
        {Result::MaxBondLevel, &Texts::bondCreateMenuMessage,
         BondCreateMenuMsgNo::BOND_CREATE_MENU_MSG_ALERT_BOND_LV_LIMIT_MSG},
        {Result::MaxHideoutLevel, &Texts::bondMenuMessage,
         No::BOND_MENU_MSG_ALERT_CONTENT_RESULT_QUEST_MAX_HIDEOUT_LEVEL},
    };
    const auto* const text = std::ranges::find_if(texts, [&](const auto& each) { return each.result == event.Result; });
    // Without membership or permission the shop can't be used any longer, so the page is left
    // after the message. This is worked out now, because the callback runs later and shouldn't
    // refer to the event.
    const bool closes = event.Result == Result::NotAffiliation || event.Result == Result::NotEnablePermission;
    // ShowMessage only knows the guild menu's messages, so the popup is opened directly with the
    // finished text. Results that aren't in the table use the general hideout errors, which are
    // guild menu messages.
    _menuUI.ShowPopupOk("",
                        text == std::end(texts)
                            ? GetText(UIBondMenu::GetHideoutErrorText(event.Result))
                            : (GetFieldContext().messageResource->*text->messages).GetMessage(text->text),
                        [this, closes] {
                            if (closes)
                                return _menu.BackRootMenu();
                            // Refusals reload the list too, as the status and the charge may have
                            // been updated above even without a successful exchange.
                            _list.Reload();
                        });
}

} // namespace game
