/*
 * Exchanges a quest's reward in two round trips with the server. Start requests the trade, whose
 * answer opens a confirmation window; the player's consent, polled in Update, sends the second
 * request, and its answer ends the exchange or shows an alert first. _state names the one step
 * being waited for, and the handlers ignore events that come in any other state. In reward
 * condition mode the process stops after the first answer and only reports whether the player
 * could make the exchange. The result is kept in _menuResult, which Destroy leaves untouched.
 */
#include "menus/quest/QuestRewardMain.h"

#include "core/const/msgno/CommonMsgNo.h"
#include "core/const/msgno/FieldMsgNo.h"
#include "data/master/MasterDatas.h"
#include "data/master/item/MasterItemData.h"
#include "data/master/quest/MasterQuestRewardData.h"
#include "data/player/SaveData.h"
#include "data/player/UserData.h"
#include "data/player/item/MaterialUtil.h"
#include "data/text/FieldMessageResource.h"
#include "data/text/TextUtil.h"
#include "field/FieldContext.h"
#include "net/NetworkCommandBuffer.h"
#include "net/message/item/InventoryMessages.h"
#include "net/message/item/TradeMessages.h"
#include "ui/panel/UICanvasManager.h"
#include "ui/panel/UIGlobal.h"
#include "ui/panel/popup/UIFieldTrade.h"
#include "ui/panel/popup/UIPopupWindow.h"
#include "ui/widgets/image/LegacyUIConnectingIcon.h"

#include <algorithm>
#include <utility>

namespace game {
namespace {

using RewardResult = QuestRewardMain::QuestRewardMenuResult;

RewardResult ToRewardResult(InventoryUpdateResponseCode code) {
    using Code = InventoryUpdateResponseCode;
    switch (code) {
        case Code::Success:
            return RewardResult::Success;
        case Code::BagIsFull:
            return RewardResult::BagIsFull;
        case Code::NotEnoughMoney:
            return RewardResult::NotEnoughMoney;
        // Both codes mean that the player lacks something to hand in, so they share one result.
        // Codes without a case of their own become Failed.
        case Code::NotEnoughMaterial:
        case Code::NotBuildUpValueEnough:
            return RewardResult::NotEnoughMaterial;
        case Code::AlreadyRewarded:
            return RewardResult::AlreadyRewarded;
        case Code::RewardTimeLimit:
            return RewardResult::RewardTimeLimit;
        case Code::NotEnoughCasinoMedal:
            return RewardResult::NotEnoughCasinoMedal;
        case Code::NotEnoughPaidPlatformPoint:
            return RewardResult::NotEnoughPaidPlatformPoint;
        case Code::NotEnoughFreePlatformPoint:
            return RewardResult::NotEnoughFreePlatformPoint;
        default:
            return RewardResult::Failed;
    }
}

} // namespace

// Ties together, for one kind of limit, the column of the reward table, the field of the server's
// answer, the player's current value and the two messages. ShowRaisedQuota can thus treat all
// kinds alike, and a new kind needs just another entry in the table.
struct QuestRewardMain::Quota {
    std::int32_t QuestRewardData::*reward;
    std::int32_t TradePacketParameter::*gained;
    std::int32_t (*get)(const UserData& userData);
    std::int32_t raised, limit; // message IDs: the limit was raised; it is already at its maximum
};
// The order matters if a reward raises several limits, because ShowRaisedQuota reports the first
// matching entry only.
const QuestRewardMain::Quota QuestRewardMain::quotas[] = {
    {&QuestRewardData::rewardBagQuota, &TradePacketParameter::bagQuota,
     [](const UserData& userData) { return userData.inventory.bag.maxNum; },
     FieldMsgNo::FIELD_MSG_MENU_QUEST_REWARD_ADD_BAG, FieldMsgNo::FIELD_MSG_MENU_QUEST_REWARD_ADD_BAG_LIMIT},
    {&QuestRewardData::rewardBondQuota, &TradePacketParameter::bondQuota,
     [](const UserData& userData) { return userData.bondSlot; }, FieldMsgNo::FIELD_MSG_MENU_QUEST_REWARD_ADD_BOND,
     FieldMsgNo::FIELD_MSG_MENU_QUEST_REWARD_ADD_BOND_LIMIT},
    {&QuestRewardData::rewardMarketExhibitQuota, &TradePacketParameter::bazarQuota,
     [](const UserData& userData) { return userData.marketExhibitQuota; },
     FieldMsgNo::FIELD_MSG_MENU_QUEST_REWARD_ADD_MARKET_EXHIBIT,
     FieldMsgNo::FIELD_MSG_MENU_QUEST_REWARD_ADD_MARKET_EXHIBIT_LIMIT},
    {&QuestRewardData::rewardComposeQuota, &TradePacketParameter::composeQuota,
     [](const UserData& userData) { return userData.composeSlotList.composeSlotNum; },
     FieldMsgNo::FIELD_MSG_MENU_QUEST_REWARD_ADD_COMPOSE, FieldMsgNo::FIELD_MSG_MENU_QUEST_REWARD_ADD_COMPOSE_LIMIT},
    {&QuestRewardData::rewardWarehouseQuota, &TradePacketParameter::itemStorageQuota,
     [](const UserData& userData) { return userData.warehouse.capacity; },
     FieldMsgNo::FIELD_MSG_MENU_QUEST_REWARD_ADD_WAREHOUSE,
     FieldMsgNo::FIELD_MSG_MENU_QUEST_REWARD_ADD_WAREHOUSE_LIMIT},
};

QuestRewardMain::QuestRewardMain() = default;
QuestRewardMain::~QuestRewardMain() { Destroy(); }

// The context is kept as a pointer and used until the exchange ends, so it must outlive this
// object's work. The connecting icon shown here is hidden by the handler of the trade event.
void QuestRewardMain::Start(std::int32_t questRewardId, bool noCancellation, bool rewardConditionMode,
                            const FieldContext& fieldContext) {
    _fieldContext = &fieldContext;
    _questRewardId = questRewardId;
    // This may be null for an unknown ID; CanGetReward and ShowRaisedQuota check for that before
    // they read the row.
    _questRewardData = fieldContext.masterDatas->masterQuestRewardData->GetById(questRewardId);
    _noCancellation = noCancellation;
    _rewardConditionMode = rewardConditionMode;
    fieldContext.sendBuffer->SendQuestRewardTrade(questRewardId);
    fieldContext.connectingIcon->Show();
    _state = StateId::WaitQuestRewardRequest;
}

// Each pointer is cleared as its window is destroyed, so a repeated call, such as the one from the
// destructor, finds nothing left to close.
void QuestRewardMain::Destroy() {
    _state = StateId::Null;
    if (const auto trade = std::exchange(_trade, nullptr))
        trade->setDestroyImmediately();
    if (const auto alert = std::exchange(_alert, nullptr))
        alert->setDestroyImmediately();
}

// For endings that need no alert: the result is stored first, then the state returns to Null.
void QuestRewardMain::Finish(QuestRewardMenuResult result) {
    _menuResult = result;
    Destroy();
}

// Only the two states with an open window need polling. While a server response is awaited,
// nothing happens here, and the event handlers move the process on.
void QuestRewardMain::Update() {
    if (_state == StateId::QuestRewardAlert && _alert->getResult() != UIPopupWindow::NONE)
        return Destroy();
    if (_state != StateId::QuestRewardConfirm)
        return;
    const UIFieldTrade::BUTTON_RESULT answer = _trade->getResult();
    if (answer == UIFieldTrade::NONE)
        return;
    // Any answer closes the window, so it's released before the answer is evaluated. After a yes,
    // _trade is already null while the second response is awaited.
    std::exchange(_trade, nullptr)->setDestroyImmediately();
    if (answer == UIFieldTrade::NO)
        return Destroy();
    // Up to this point nothing has been exchanged; this request asks the server to carry it out.
    _fieldContext->sendBuffer->SendQuestRewardInventory(_questRewardId, *_fieldContext->gameConfigData);
    _fieldContext->connectingIcon->Show();
    _state = StateId::WaitQuestRewardInventory;
}

// Server responses

void QuestRewardMain::OnRecvEvent(const EventPacketBase& event) {
    // Receive is given one handler for each type of event, and each handler checks the state
    // itself.
    Receive<&QuestRewardMain::OnRecvTradeEventForQuestReward,
            &QuestRewardMain::OnRecvInventoryUpdateEventForQuestReward>(event);
}

void QuestRewardMain::OnRecvTradeEventForQuestReward(const TradeEvent& event) {
    // Trade events can also arrive when this exchange isn't waiting for one, and these must not
    // open a window or hide the icon.
    if (_state != StateId::WaitQuestRewardRequest)
        return;
    _fieldContext->connectingIcon->Hide();
    if (event.responseCode != TradeEventResponseCode::Success)
        return Finish(event.responseCode == TradeEventResponseCode::AlreadyRewarded ? RewardResult::AlreadyRewarded
                                                                                    : RewardResult::Failed);
    // This mode answers from the player's local data and opens no window, so the second request is
    // never sent.
    if (_rewardConditionMode)
        return Finish(CanGetReward());
    _trade = std::make_shared<UIFieldTrade>(UICanvasManager::getCanvas(UICanvasList::UICANVAS_HALFFULLSCREEN_MENU),
                                            *_fieldContext->messageResource, *_fieldContext->masterDatas);
    _trade->setEnableAlertBack(true);
    UIGlobal::uiManager->instantiateAndAdd(_trade);
    _trade->setTradeData(event);
    // If cancelling isn't allowed, the player can only accept.
    _trade->SetEnableCancelButton(!_noCancellation);
    _state = StateId::QuestRewardConfirm;
}

void QuestRewardMain::OnRecvInventoryUpdateEventForQuestReward(const InventoryUpdateEvent& event) {
    if (_state != StateId::WaitQuestRewardInventory)
        return;
    _fieldContext->connectingIcon->Hide();
    // The result is stored before any alert is created, so it's already final while the player
    // reads the text.
    _menuResult = ToRewardResult(event.responseCode);
    const Message& messages = _fieldContext->messageResource->fieldMessage;
    // Success, a full bag and a lack of money can lead to an alert, which keeps the process alive
    // until the player closes it. Other failures end at once, and the result alone tells them
    // apart.
    if (_menuResult == RewardResult::Success)
        ShowRaisedQuota(event);
    else if (_menuResult == RewardResult::BagIsFull)
        CreateAlert("", messages.GetMessage(FieldMsgNo::FIELD_MSG_ALERT_BAG_IS_FULL));
    else if (_menuResult == RewardResult::NotEnoughMoney)
        CreateAlert("", messages.GetMessage(FieldMsgNo::FIELD_MSG_ALERT_NOT_ENOUGH_MONEY));
    else
        Destroy();
}

// Tells the player that the reward has raised a limit, such as the size of the bag, or that the limit was already at
// its maximum. The player's data already contain the new value.
void QuestRewardMain::ShowRaisedQuota(const InventoryUpdateEvent& event) {
    // Picks the first limit for which the reward has a positive amount. If the reward data are
    // missing or no limit is raised, there's nothing to tell, and the process ends without an
    // alert.
    const auto quota = std::ranges::find_if(
        quotas, [this](const Quota& each) { return _questRewardData && _questRewardData->*each.reward > 0; });
    if (quota == std::end(quotas))
        return Destroy();
    const Message& messages = _fieldContext->messageResource->fieldMessage;
    // The old value isn't stored anywhere, so it's worked back from the new one: with 60 now and
    // 10 gained, the text shows 50 and 60. If nothing was gained, the message about the maximum is
    // used. The subtraction is done in 64 bits so that it can't overflow.
    const std::int32_t now = quota->get(*_fieldContext->userData);
    const std::int32_t gained = event.inventoryGet.*quota->gained;
    CreateAlert(messages.GetMessage(FieldMsgNo::FIELD_MSG_MENU_QUEST_REWARD),
                gained > 0 ? TextUtil::Replace(messages.GetMessage(quota->raised),
                                               std::to_string(std::int64_t{now} - gained), std::to_string(now))
                           : messages.GetMessage(quota->limit));
}

// Setting the state here makes Update watch the alert; once the player has answered it, Update
// calls Destroy.
void QuestRewardMain::CreateAlert(const std::string& title, const std::string& text) {
    _alert = UIGlobal::uiManager->instantiateAndAdd(UIPopupWindow::createNewPopupWindowWithOK(
        title, text, _fieldContext->messageResource->commonMessage.GetMessage(CommonMsgNo::COMMON_MSG_ALERT_OK)));
    _state = StateId::QuestRewardAlert;
}

// Checking whether the exchange is possible

RewardResult QuestRewardMain::CanGetReward() const {
    // The checks run in a fixed order and the first failure is returned: a player who lacks both
    // gold and room in the bag gets NotEnoughMoney. Room comes last, so BagIsFull means that all
    // costs could be paid.
    if (!_questRewardData)
        return RewardResult::Failed;
    const QuestRewardData& row = *_questRewardData;
    const Inventory& inventory = _fieldContext->userData->inventory;
    if (!inventory.gold.Check(row.costGold))
        return RewardResult::NotEnoughMoney;
    if (!inventory.casinoMedal.Check(row.costCasinoMedal))
        return RewardResult::NotEnoughCasinoMedal;
    if (!inventory.paidPlatformPoint.Check(row.costPaidPlatformPoint))
        return RewardResult::NotEnoughPaidPlatformPoint;
    if (!inventory.freePlatformPoint.Check(row.costFreePlatformPoint))
        return RewardResult::NotEnoughFreePlatformPoint;
    if (!HasCostItems())
        return RewardResult::NotEnoughMaterial;
    return HasRoom() ? RewardResult::Success : RewardResult::BagIsFull;
}

// Must be called with reward data present, as CanGetReward ensures. The lists of IDs, levels and
// amounts belong together by index, so they need the same length.
bool QuestRewardMain::HasCostItems() const {
    const QuestRewardData& row = *_questRewardData;
    const ItemBag& bag = _fieldContext->userData->inventory.bag;
    for (std::size_t i = 0; i < row.costItemIds.size(); ++i) {
        // The count is left to MaterialUtil, which gets the required level and the save data along
        // with the item, so owning an item doesn't by itself mean that it counts.
        const auto countFree = [&](const UniqueItemData& item) {
            return MaterialUtil::GetBagExistCount(item, row.costItemLevels[i], bag, *_fieldContext->saveData,
                                                  *_fieldContext->masterDatas);
        };
        // An ID of 0 marks an unused entry. One entry that falls short is enough to fail: with 5
        // required, a count of 4 returns false.
        if (row.costItemIds[i] != 0 && bag.CheckExistCountByMstId(row.costItemIds[i], countFree) < row.costItemNums[i])
            return false;
    }
    return true;
}

// Plays through adding the rewards one after the other, since each may fit alone but not together
// with the rest. Like HasCostItems, it needs the reward data to be present.
bool QuestRewardMain::HasRoom() const {
    const MasterDatas& masterDatas = *_fieldContext->masterDatas;
    const ItemBag& bag = _fieldContext->userData->inventory.bag;
    std::int32_t room = bag.GetBlankSlotNum(masterDatas);
    for (const std::int32_t id : _questRewardData->rewardItemIds) {
        // An ID of 0 and an ID without master data both give null and take no room.
        const ItemData* item = id != 0 ? masterDatas.masterItemData->GetById(id) : nullptr;
        // An item that is added to an existing stack needs no free slot.
        if (!item || (item->IsStack() && bag.GetItemDataByMstId(id)))
            continue;
        // Using the last slot is still fine: with 3 free slots, two items of 2 slots each leave 1
        // and then -1, which fails, while items of 2 and 1 leave 0 and fit.
        room -= item->bagSlotConsumption;
        if (room < 0)
            return false;
    }
    return true;
}

} // namespace game
