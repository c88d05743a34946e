/*
 * Turns equal cores into one of the next level through requests to the server. A chosen row is
 * checked for copies and gold and stored in _selectedCore, then leads through the success rate,
 * the quantity and a trade confirmation to SendEquipRefiningJewel; the network version decides
 * which of these steps occur. If the attempt was made, its result waits in _result for the
 * inventory update, and ShowResult then reports it from the new bag contents. _selectedCore,
 * _useItemQuantity and _coreCount must stay unchanged from the request until then.
 */
#include "menus/smithing/cores/BlackSmithStateEquipSlotCoreLevelUp.h"

#include "core/const/NetworkVersionConstant.h"
#include "core/const/SoundConstant.h"
#include "core/const/msgno/CommonMsgNo.h"
#include "core/const/msgno/EquipSlotMenuMsgNo.h"
#include "core/const/msgno/FieldMsgNo.h"
#include "core/sound/SoundManager.h"
#include "data/master/item/MasterItemData.h"
#include "data/player/GameConfigData.h"
#include "data/player/UserData.h"
#include "data/player/item/TradeData.h"
#include "data/player/item/TradeDataUtil.h"
#include "data/text/TextUtil.h"
#include "field/FieldContext.h"
#include "menus/MenuDialog.h"
#include "menus/smithing/BlackSmithUI.h"
#include "menus/smithing/LegacyUIBlackSmithItemList.h"
#include "net/NetworkCommandBuffer.h"
#include "net/message/item/InventoryMessages.h"
#include "ui/panel/menu/UIMenuButton.h"
#include "ui/panel/popup/UIFieldTrade.h"
#include "ui/panel/popup/UIPopupWindow.h"
#include "ui/widgets/window/LegacyUIMoneyWindow.h"

#include <algorithm>

namespace game {
namespace {

using RefineNo = EquipSlotMenuMsgNo;
using RefineResult = RefiningJewelEvent::RefiningJewelResult;

// Limits the rate to 0 to 100 and drops the fraction: 99.9 gives 99, 250 gives 100 and -3 gives 0.
// Because it cuts instead of rounding, only a rate of at least 100 counts as certain in the
// comparison that skips the quantity prompt.
std::int32_t ToPercent(float rate) { return rate > 0 ? static_cast<std::int32_t>(std::min(rate, 100.f)) : 0; }

std::int32_t FindSuccessRate(const RefiningJewelSuccessRateEvent& event, const UniqueItemData& core) {
    // A row must match both the item and its level. ItemLevelParam takes precedence over ItemLevel
    // when it is present.
    const auto rate = std::ranges::find_if(event.RateList, [&](const RefiningJewelSuccessRateParameter& row) {
        return row.ItemMstId == core.itemId &&
               (row.ItemLevelParam ? row.ItemLevelParam->Value : row.ItemLevel) == core.buildup;
    });
    // A core without a row is shown with a rate of 0 percent.
    return rate == event.RateList.end() ? 0 : ToPercent(rate->AddRate);
}

} // namespace

BlackSmithStateEquipSlotCoreLevelUp::BlackSmithStateEquipSlotCoreLevelUp(const BlackSmithContext& context)
    : BlackSmithCoreState(context) {}

void BlackSmithStateEquipSlotCoreLevelUp::Start() {
    if (_menuUI.uiBlackSmithItemList->IsOpen())
        _menuUI.uiBlackSmithItemList->StartCloseAnimation();
    // The list widget belongs to the shared UI, so the callback, the buttons and the filter are
    // set anew at each start. The filter must be cleared before UpdateList, because loading
    // depends on it.
    _coreList.onChosen = [this](const UIEquipSlotCoreItemData& row) { OnPointerUpCore(row); };
    _coreList.SetActiveCloseButton(false);
    _coreList.SetActiveSortFilterButtons(true);
    _coreList.cores.SetFilterList({});
    _inputNavigation.Start(*this);
    UpdateList();
    _coreList.StartOpenAnimation();
    _inputNavigation.SetInputControlTarget(InputControlTarget::EquipSlotCoreLevelUpList);
}

void BlackSmithStateEquipSlotCoreLevelUp::End() {
    BlackSmithState::End();
    _coreList.StartCloseAnimation();
}

bool BlackSmithStateEquipSlotCoreLevelUp::UpdateButtons() {
    if (IsChanged()) {
        _menuUI.uiMoneyWindow->SetStatus(_fieldContext.userData->inventory);
        // No particular core has to be found again here, so null leaves the cursor where it is.
        UpdateCores(nullptr);
    }
    return UpdateSortFilterButtons();
}

void BlackSmithStateEquipSlotCoreLevelUp::CreateFilterText(LegacyUISortFilterEquipSlotCore& popup) const {
    popup.CreateEquipSlotCoreLevelUpFilterText();
}

const std::string& BlackSmithStateEquipSlotCoreLevelUp::GetText(std::int32_t number) const {
    return _fieldContext.messageResource->equipSlotMenuMessage.GetMessage(number);
}
std::string BlackSmithStateEquipSlotCoreLevelUp::GetCoreName() const {
    // The level comes from the copy made at selection, so the name still shows the level before
    // refining.
    return TextUtil::GetItemName(*_selectedCore.itemData, _selectedCore.item->buildup, *_fieldContext.messageResource);
}
void BlackSmithStateEquipSlotCoreLevelUp::ShowMessage(std::int32_t title, const std::string& text) {
    OpenNotice().ShowMessage(GetText(title), text, nullptr);
}

// Core selection

void BlackSmithStateEquipSlotCoreLevelUp::OnPointerUpCore(const UIEquipSlotCoreItemData& row) {
    if (!row.enabled)
        return;
    SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_OK);
    // Refining takes the core itself and at least one more to consume, so a single core ends here.
    if (row.itemStack < 2)
        return ShowMessage(RefineNo::EQUIP_SLOT_MENU_MSG_CORE_LEVEL_UP_NOT_ENOUGH_CORE_ALERT_TITLE,
                           GetText(RefineNo::EQUIP_SLOT_MENU_MSG_CORE_LEVEL_UP_NOT_ENOUGH_CORE_ALERT_CONTENT));
    // This is the price of one attempt. ChooseQuantity limits larger quantities by the player's
    // gold.
    if (!_fieldContext.userData->inventory.gold.Check(row.costGold))
        return ShowMessage(
            RefineNo::EQUIP_SLOT_MENU_MSG_CORE_LEVEL_UP_NOT_ENOUGH_MONEY_ALERT_TITLE,
            TextUtil::Replace(GetText(RefineNo::EQUIP_SLOT_MENU_MSG_CORE_LEVEL_UP_NOT_ENOUGH_MONEY_ALERT_CONTENT),
                              TextUtil::GetNumberTextWithComma(row.costGold)));
    // The dialogs and server events that follow run after this method has returned, and a refill
    // may replace the row by then, so its cost, stack and names are copied.
    _selectedCore = row;
    // Copy the item, because refining changes the one in the bag.
    _selectedCore.item = std::make_shared<UniqueItemData>(*row.item);
    // Without the rate message the chance is unknown. Passing false leaves the quantity prompt
    // possible if the other conditions allow it.
    if (!_fieldContext.gameConfigData->IsNetworkVersionLater(NetworkVersionConstant::JewelSuccessRateVer))
        return ChooseQuantity(false);
    _fieldContext.sendBuffer->SendRefiningJewelSuccessRate(row.item->itemId, row.item->buildup);
    Connect();
}

void BlackSmithStateEquipSlotCoreLevelUp::OnRecvRefiningJewelSuccessRateEvent(
    const RefiningJewelSuccessRateEvent& event) {
    // The wait ends before the rates are examined, so an empty answer does not leave it running.
    // The selection then ends without a dialog.
    Disconnect();
    if (event.RateList.empty())
        return;
    const std::int32_t rate = FindSuccessRate(event, *_selectedCore.item);
    // The dialog sets the current passive against the one a success would give: for a core of
    // level 3, that of level 4.
    const std::string nextPassive =
        TextUtil::GetCorePassiveName(*_selectedCore.itemData, _selectedCore.item->buildup + 1,
                                     *_fieldContext.messageResource, *_fieldContext.masterDatas);
    OpenDialog().ShowConfirm(
        GetText(RefineNo::EQUIP_SLOT_MENU_MSG_CORE_LEVEL_UP_SUCCESS_RATE_CONFIRM_ALERT_TITLE),
        TextUtil::Replace(
            GetText(RefineNo::EQUIP_SLOT_MENU_MSG_CORE_LEVEL_UP_SUCCESS_RATE_CONFIRM_ALERT_CONTENT_WITH_PASSIVE),
            std::to_string(rate), _selectedCore.corePassiveName, nextPassive),
        [this, rate] { ChooseQuantity(rate == 100); }, nullptr);
}

void BlackSmithStateEquipSlotCoreLevelUp::ChooseQuantity(bool isSuccessRateFull) {
    // Two cores mean one attempt. More would be pointless if success is certain, impossible with a
    // stack of 2, and not supported below the required network version.
    if (isSuccessRateFull || _selectedCore.itemStack < 3 ||
        !_fieldContext.gameConfigData->IsNetworkVersionLater(NetworkVersionConstant::RefiningJewelSelectQuantityVer))
        return ConfirmTrade(2);
    // Works out the upper limit of the prompt. With maxLevelupCount 10, a stack of 8, 5000 gold
    // and a cost of 1000, the attempts are min(10, 7) = 7, then min(5, 7) = 5, so the player may
    // enter 2 to 6 cores.
    std::int32_t most = std::min(_selectedCore.maxLevelupCount, _selectedCore.itemStack - 1); // maximum attempts
    // A free attempt is not limited by gold, and dividing by its cost of 0 must be avoided.
    if (_selectedCore.costGold > 0)
        most = std::min(_fieldContext.userData->inventory.gold.money / _selectedCore.costGold, most);
    // Gold may have been spent since the selection, so at least one attempt is kept, which stops
    // the upper limit from falling below the lower limit of 2. Adding 1 turns attempts into cores,
    // as the refined core counts too.
    most = std::max(most, 1) + 1;
    const Message& field = _fieldContext.messageResource->fieldMessage;
    PromptNumber(field.GetMessage(FieldMsgNo::FIELD_MSG_TRADE_WITH_OPC_INPUT_QUANTITY_TITLE_ITEM),
                 field.GetMessage(FieldMsgNo::FIELD_MSG_TRADE_WITH_OPC_INPUT_QUANTITY_CONTENT_ITEM), 2, most,
                 [this](std::int32_t quantity) { ConfirmTrade(quantity); });
}

// Prompts the player to confirm the refinement. `quantity` includes the core to refine. Each attempt consumes one of
// the others.
void BlackSmithStateEquipSlotCoreLevelUp::ConfirmTrade(std::int32_t quantity) {
    // Stored for the request, and for ShowSuccessMessage, which derives the number of unused cores
    // from it.
    _useItemQuantity = quantity;
    const UniqueItemData& core = *_selectedCore.item;
    TradeData lost;
    lost.items.push_back(TradeDataUtil::CreateUniqueItem(core.itemId, core.buildup, core.overLimit, quantity));
    // Gold is paid per attempt, not per core: with a quantity of 4 and a cost of 1000, the dialog
    // lists 4 cores and 3000 gold.
    lost.gold = _selectedCore.costGold * (quantity - 1);
    OpenDialog()
        .ShowTradeConfirm(
            TradeType::None, {}, lost, [this] { SendEquipRefiningJewel(); }, nullptr)
        .setTitle(GetText(RefineNo::EQUIP_SLOT_MENU_MSG_CORE_LEVEL_UP_ALERT_TITLE));
}

// Searches the bag for cores of the selected item and level. For a stackable core both IDs name
// the same stack, otherwise they name the first two unattached items in the bag's order. If
// material is 0, there is nothing to consume, which AskForOneMore uses to decide whether another
// attempt is possible.
BlackSmithStateEquipSlotCoreLevelUp::Copies BlackSmithStateEquipSlotCoreLevelUp::FindCopies() const {
    const ItemBag& bag = _fieldContext.userData->inventory.bag;
    Copies copies;
    for (const auto& item : bag.items) {
        if (item->itemId != _selectedCore.item->itemId || item->buildup != _selectedCore.item->buildup)
            continue;
        // Attached cores are not available for refining. A stack of 5 with 3 attached leaves 2,
        // which is enough, while 4 attached leave only 1.
        const std::int32_t used = bag.GetAttachEquipSlotCount(item->uniqueId);
        if (_selectedCore.itemData->IsStack()) {
            if (item->stack - used > 1)
                copies = {item->uniqueId, item->uniqueId};
        } else if (used == 0) {
            // The first free item has been stored as the base, so this second one completes the
            // pair and ends the search.
            if (copies.base != 0)
                return {copies.base, item->uniqueId};
            copies.base = item->uniqueId;
        }
    }
    return copies;
}

std::int32_t BlackSmithStateEquipSlotCoreLevelUp::CountCores() const {
    // The callback returns an amount instead of yes or no, so a stack of 5 counts as 5 and a core
    // of another level as 0.
    return _fieldContext.userData->inventory.bag.CheckExistCountByMstId(
        _selectedCore.itemData->id,
        [this](const UniqueItemData& item) { return item.buildup == _selectedCore.item->buildup ? item.stack : 0; });
}

void BlackSmithStateEquipSlotCoreLevelUp::SendEquipRefiningJewel() {
    // AskForOneMore sends again without a new selection, so the IDs are looked up for every
    // request; the earlier material may be used up.
    const Copies copies = FindCopies();
    // A result left from an earlier request would be shown with the next matching inventory
    // update, before this request has its own answer.
    _result.reset();
    // Must be counted before the server consumes anything, as ShowSuccessMessage compares it with
    // the count afterwards.
    _coreCount = CountCores();
    _fieldContext.sendBuffer->SendRefiningJewel(copies.base, copies.material, _useItemQuantity,
                                                *_fieldContext.gameConfigData);
    Connect();
}

// Refining result

void BlackSmithStateEquipSlotCoreLevelUp::OnRecvEvent(const EventPacketBase& event) {
    // Events are handled only during a request, so inventory updates at other times do not reach
    // the handlers below.
    if (IsWaiting())
        Receive<&BlackSmithStateEquipSlotCoreLevelUp::OnRecvRefiningJewelSuccessRateEvent,
                &BlackSmithStateEquipSlotCoreLevelUp::OnRecvRefiningJewelEvent,
                &BlackSmithStateEquipSlotCoreLevelUp::OnRecvInventoryUpdateEvent>(event);
}

// This event only has the result. An inventory update reports the consumed items.
void BlackSmithStateEquipSlotCoreLevelUp::OnRecvRefiningJewelEvent(const RefiningJewelEvent& event) {
    if (event.Result == RefineResult::Success || event.Result == RefineResult::UpRateFailure) {
        // The wait goes on: ShowResult disconnects once the inventory update is here.
        _result = event;
    } else if (event.Result == RefineResult::Failure &&
               _fieldContext.userData->inventory.bag.GetBlankSlotNum(*_fieldContext.masterDatas) < 1) {
        // A full bag gets its own message and skips the refill, sound and effect of ShowResult.
        Disconnect();
        ShowMessage(RefineNo::EQUIP_SLOT_MENU_MSG_CORE_LEVEL_UP_FAILED_ALERT_TITLE,
                    _fieldContext.messageResource->fieldMessage.GetMessage(FieldMsgNo::FIELD_MSG_ALERT_BAG_IS_FULL));
    } else {
        // Null is allowed because ShowResult reads the changes only after a success, and a success
        // takes the first branch.
        ShowResult(event, nullptr);
    }
}

void BlackSmithStateEquipSlotCoreLevelUp::OnRecvInventoryUpdateEvent(const InventoryUpdateEvent& event) {
    // Updates for other trades can arrive during the wait. The result must be there first, as it
    // decides what is shown.
    if (event.tradeType == TradeType::RefiningJewel && _result)
        ShowResult(*_result, &event);
}

void BlackSmithStateEquipSlotCoreLevelUp::ShowResult(const RefiningJewelEvent& result,
                                                     const InventoryUpdateEvent* changes) {
    Disconnect();
    // The copy still has its old level, so the cursor returns to the remaining cores of that
    // level, not to the refined one.
    UpdateCores(_selectedCore.item.get());
    // UpdateCores has just reset the change detection, so UpdateButtons will not notice this
    // change and the money must be refreshed here.
    _menuUI.uiMoneyWindow->SetStatus(_fieldContext.userData->inventory);
    const bool isRefined = result.Result == RefineResult::Success;
    SoundManager::PlaySE(isRefined ? SoundConstant::SE_UI_YOME_LOVE_UP : SoundConstant::SE_FISHING_FAIL);
    _menuUI.buildEffect->StartAnimation(isRefined ? BuildEffectType::EquipCoreSlotLevelupSuccess
                                                  : BuildEffectType::EquipCoreSlotLevelupFailed);
    if (_fieldContext.gameConfigData->IsNetworkVersionLater(NetworkVersionConstant::RefiningJewelSelectQuantityVer)) {
        if (isRefined)
            return ShowSuccessMessage();
        // The server has already made all the attempts of the request, so a failure is final and
        // no further attempt is offered.
        return ShowMessage(
            RefineNo::EQUIP_SLOT_MENU_MSG_CORE_LEVEL_UP_FAILED_ALERT_TITLE,
            TextUtil::Replace(GetText(RefineNo::EQUIP_SLOT_MENU_MSG_CORE_LEVEL_UP_FAILED_ALERT_CONTENT_WITH_ITEMNAME),
                              GetCoreName()));
    }
    // Here a request is a single attempt. A success arrives only through
    // OnRecvInventoryUpdateEvent, so the changes are not null.
    if (isRefined)
        ShowGains(*changes);
    else
        AskForOneMore(result);
}

// Reports success, and the number of unused cores if refining has succeeded before the last attempt.
void BlackSmithStateEquipSlotCoreLevelUp::ShowSuccessMessage() {
    // The refined core has left the counted level, so only unused cores make a difference. With 10
    // cores and a quantity of 5, success at the second attempt uses 3 and leaves 7: 7 + 5 - 10 = 2
    // returned. If all 4 attempts are needed, 5 remain and the result is 0.
    const std::int32_t returned = CountCores() + _useItemQuantity - _coreCount;
    // Each returned core stands for an attempt that was not made, so its gold is reported too: 2
    // cores at 1000 give 2,000.
    ShowMessage(
        RefineNo::EQUIP_SLOT_MENU_MSG_CORE_LEVEL_UP_SUCCESS_ALERT_TITLE,
        returned < 1
            ? GetText(RefineNo::EQUIP_SLOT_MENU_MSG_CORE_LEVEL_UP_SUCCESS_ALERT_CONTENT)
            : TextUtil::Replace(GetText(RefineNo::EQUIP_SLOT_MENU_MSG_CORE_LEVEL_UP_SUCCESS_ALERT_CONTENT_WITH_RETURN),
                                GetCoreName(), std::to_string(returned),
                                TextUtil::GetNumberTextWithComma(_selectedCore.costGold * returned)));
}

void BlackSmithStateEquipSlotCoreLevelUp::ShowGains(const InventoryUpdateEvent& changes) {
    TradeData gained;
    const auto add = [&](const ItemDataPacketParameter& packet) {
        // The new pointer is filled in place, so the item is already in the list when FromPacket
        // reads the packet.
        gained.items.emplace_back(std::make_shared<UniqueItemData>())->FromPacket(packet);
    };
    std::ranges::for_each(changes.inventoryGet.itemDatas, add);
    // A new core that joins an existing stack is reported as a change of that stack. The selected
    // core's own entry is left out, as it is not a gain.
    for (const ItemDataPacketParameter& packet : changes.inventoryChange.itemDatas)
        if (packet.itemUniqueId != _selectedCore.item->uniqueId) {
            add(packet);
            gained.items.back()->stack = 1; // these packets contain the whole stack, of which only one is new
        }
    UIFieldTrade& trade = OpenNotice().ShowTradeConfirm(TradeType::None, gained, {}, nullptr, nullptr);
    trade.setTitle(GetText(RefineNo::EQUIP_SLOT_MENU_MSG_CORE_LEVEL_UP_SUCCESS_ALERT_TITLE));
    // The trade window only serves as a notice here, with nothing to decline.
    trade.SetEnableCancelButton(false);
}

void BlackSmithStateEquipSlotCoreLevelUp::AskForOneMore(const RefiningJewelEvent& result) {
    // The last attempt may have used up gold and a core, so both are checked against the present
    // inventory.
    const bool isPossible =
        _fieldContext.userData->inventory.gold.Check(_selectedCore.costGold) && FindCopies().material != 0;
    if (!isPossible)
        return ShowMessage(RefineNo::EQUIP_SLOT_MENU_MSG_CORE_LEVEL_UP_FAILED_ALERT_TITLE,
                           GetText(RefineNo::EQUIP_SLOT_MENU_MSG_CORE_LEVEL_UP_FAILED_ALERT_CONTENT));
    const bool hasRate = result.SuccessRateData.ItemMstId != 0; // false if the server has refused the request
    const std::string& text =
        GetText(hasRate ? RefineNo::EQUIP_SLOT_MENU_MSG_CORE_LEVEL_UP_FAILED_ALERT_CONTENT_WITH_SUCCESS_RATE
                        : RefineNo::EQUIP_SLOT_MENU_MSG_CORE_LEVEL_UP_FAILED_ALERT_CONTENT);
    // Agreeing sends the request at once, without a second trade confirmation. _useItemQuantity is
    // still 2, the only quantity ChooseQuantity allows with these servers.
    UIPopupWindow& popup = OpenDialog().ShowConfirm(
        GetText(RefineNo::EQUIP_SLOT_MENU_MSG_CORE_LEVEL_UP_FAILED_ALERT_TITLE),
        TextUtil::Replace(text, std::to_string(ToPercent(result.SuccessRateData.AddRate))),
        [this] { SendEquipRefiningJewel(); }, nullptr);
    popup.getButton(UIPopupWindow::NO)
        .setText(_fieldContext.messageResource->commonMessage.GetMessage(CommonMsgNo::COMMON_MSG_ALERT_CANCEL));
    popup.getButton(UIPopupWindow::YES).setText(GetText(RefineNo::EQUIP_SLOT_MENU_MSG_CORE_LEVEL_UP_ONE_MORE));
}

} // namespace game
