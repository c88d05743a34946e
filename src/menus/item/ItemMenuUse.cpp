/*
 * Carries out the use of an item, from the click in the list to the message about the outcome.
 * SelectItem checks for obstacles, fills _useItems and opens the fitting prompt; ExecuteItemUse
 * then clears the previous results and sends the first requests. While in WaitItemUseInventory,
 * UpdateWaitItemUse sends what is left in _useItems and waits for the field's inventoryRequests to
 * empty, while the event handlers collect response codes and texts. Only then is the outcome
 * shown. Tickets leave this path early: they close the menu and are handed over in _result.
 */
#include "core/const/NetworkVersionConstant.h"
#include "core/const/SoundConstant.h"
#include "core/const/msgno/FieldMsgNo.h"
#include "core/const/msgno/ItemMenuMsgNo.h"
#include "core/const/msgno/WarehouseMenuMsgNo.h"
#include "core/sound/SoundManager.h"
#include "data/master/MasterDatas.h"
#include "data/master/activity/MasterJukeboxData.h"
#include "data/master/item/MasterItemBoxData.h"
#include "data/master/item/MasterItemData.h"
#include "data/player/SaveData.h"
#include "data/player/UserData.h"
#include "data/player/item/TradeData.h"
#include "data/text/FieldMessageResource.h"
#include "data/text/TextUtil.h"
#include "field/FieldMain.h"
#include "field/housing/HousingManager.h"
#include "field/hud/ImproveUISidePanelController.h"
#include "field/hud/UIField.h"
#include "field/info/OtherPlayers.h"
#include "menus/item/ItemMenuMain.h"
#include "net/NetworkCommandBuffer.h"
#include "net/message/activity/FieldBuffMessages.h"
#include "net/message/item/InventoryMessages.h"
#include "net/message/item/TradeMessages.h"
#include "ui/menuwidgets/itemlist/UIItemListData.h"
#include "ui/panel/popup/UIFieldTrade.h"

#include <algorithm>
#include <utility>

namespace game {
namespace {

using Effect = CommandEffectType;
using ItemMenuNo = ItemMenuMsgNo;
using Version = NetworkVersionConstant;
using MenuResult = ItemMenuMain::MenuResult;

constexpr std::size_t useItemMax = 10;   // requests per frame
constexpr std::size_t buffItemMax = 100; // items per request
constexpr std::int32_t itemBoxMaxTradeNum = 50;

// Returns the destination where a ticket is consumed, or Default for other items.
MenuResult GetTicketResult(Effect effect) {
    // Default also serves as the test for "not a ticket" in FindObstacle, SelectItem and
    // ExecuteItemUse, so a new ticket type only takes the ticket path once it is listed here.
    switch (effect) {
        case Effect::BeautySalonForPlayer:
            return MenuResult::BeautySalonForPlayer;
        case Effect::BeautySalonForPartner:
            return MenuResult::BeautySalonForPartner;
        case Effect::OddEyeBeautySalonForPlayer:
            return MenuResult::OddEyeBeautySalonForPlayer;
        case Effect::OddEyeBeautySalonForPartner:
            return MenuResult::OddEyeBeautySalonForPartner;
        case Effect::PlayerRename:
            return MenuResult::PlayerRename;
        case Effect::PartnerRename:
            return MenuResult::PartnerRename;
        default:
            return MenuResult::Default;
    }
}
bool IsRename(MenuResult result) { return result == MenuResult::PlayerRename || result == MenuResult::PartnerRename; }

// Folds 64 bits into a 32-bit seed by XORing the halves, e.g. 0x0000000500000003 gives 5 ^ 3 = 6.
// Two values that differ only in their upper half therefore still get different seeds.
std::uint32_t Fold(std::int64_t value) {
    const auto bits = static_cast<std::uint64_t>(value);
    return static_cast<std::uint32_t>(bits >> 32) ^ static_cast<std::uint32_t>(bits);
}

} // namespace

const ItemData& ItemMenuMain::GetMaster(const UniqueItemData& item) const {
    // Dereferenced without a check, so the item's ID must exist in the master data.
    return *item.GetItemData(*GetFieldContext().masterDatas);
}
const ItemEffectInfo& ItemMenuMain::GetEffect(const UniqueItemData& item) const {
    // Only the first effect decides how the menu treats an item.
    return GetMaster(item).itemEffects[0];
}

// Selecting items

void ItemMenuMain::AddTradeItem(const UIItemListData& row, std::int32_t stack) {
    // Queues a copy with the requested quantity instead of the row's own stack.
    // SendItemUseInventory counts this stack down as it sends, which must not touch the
    // inventory's item. The two times are copied because DrawItemBox derives its seed from them.
    const UniqueItemData& item = *row.uniqueData;
    auto copy = std::make_shared<UniqueItemData>();
    copy->itemId = row.masterData->id;
    copy->stack = stack;
    copy->uniqueId = item.uniqueId;
    copy->buildup = item.buildup;
    copy->obtainedTime = item.obtainedTime;
    copy->usedTime = item.usedTime;
    _useItems.push_back(std::move(copy));
}

bool ItemMenuMain::IsUnlocked(const ItemEffectInfo& effect) const {
    const UserData& user = *GetFieldContext().userData;
    const SaveData& save = *GetFieldContext().saveData;
    const MasterDatas& masters = *GetFieldContext().masterDatas;
    // value1 is an ID whose table depends on the effect type, so it means nothing without the
    // switch below.
    const std::int32_t id = effect.value1;
    const auto hasHair = [&](const UsableHairDataList& list, const MasterHairData& table) {
        return list.IsHairUnlock(id, table);
    };
    switch (effect.type) {
        case Effect::StampId:
            return user.usableStampData.IsStampUnlock(id, *masters.masterStampData);
        case Effect::EmotionId:
            return user.usableEmotionData.IsEmotionUnlockForFlag(id, *masters.masterEmotionData, save);
        case Effect::FaceId:
            return user.usableFaceData.IsFaceUnlockForFlag(id, *masters.masterFaceData, save);
        case Effect::HairId:
            // A HairId counts as unlocked if any of the four hair lists contains it, whereas the
            // front, back and additional types each look at their own list only.
            return user.usableHairData.IsHairUnlockForFlag(id, *masters.masterHairData, save) ||
                   hasHair(user.usableFrontHairData, *masters.masterFrontHairData) ||
                   hasHair(user.usableBackHairData, *masters.masterBackHairData) ||
                   hasHair(user.usableAddHairData, *masters.masterAddHairData);
        case Effect::FrontHairId:
            return hasHair(user.usableFrontHairData, *masters.masterFrontHairData);
        case Effect::BackHairId:
            return hasHair(user.usableBackHairData, *masters.masterBackHairData);
        case Effect::AddHairId:
            return hasHair(user.usableAddHairData, *masters.masterAddHairData);
        case Effect::JukeboxId:
            return user.unlockedJukeboxList.IsUnlocked(id);
        default:
            return false;
    }
}

// Returns the message ID of the reason why the item can't be used here and now, or 0 if it can.
std::int32_t ItemMenuMain::FindObstacle(const ItemEffectInfo& effect) const {
    const FieldContext& context = GetFieldContext();
    const HousingManager& housing = *context.housingManager;
    // Reaching the limit exactly is allowed: with 190 paid, a value1 of 10 and a limit of 200, the
    // sum 200 passes, while 191 paid would give 201 and be refused. The sum is formed in 64 bits
    // so that it can't overflow.
    const auto exceeds = [&](std::int32_t paid, std::int32_t limit) {
        return std::int64_t{paid} + effect.value1 > limit ? ItemMenuNo::ITEM_MENU_MSG_ALERT_MSG_USE_EXPAND_LIMIT : 0;
    };
    if (IsUnlocked(effect))
        return ItemMenuNo::ITEM_MENU_MSG_POPUP_MSG_UNLOCKED;
    // Tickets are settled here, before the switch, and can't be used while housing is active.
    if (GetTicketResult(effect.type) != MenuResult::Default)
        return housing.IsActive() ? ItemMenuNo::ITEM_MENU_MSG_POPUP_MSG_UNUSEABLE : 0;
    switch (effect.type) {
        case Effect::Teleport:
            // Checked before the exit button, so that an active group finder gets its own, more
            // specific message.
            if (context.field->others->groupFinderInfoList.IsActive())
                return ItemMenuNo::ITEM_MENU_MSG_POPUP_MSG_CONTENT_EXIT;
            return context.uiField->IsShowDungeonExitButton() ? 0 : ItemMenuNo::ITEM_MENU_MSG_POPUP_MSG_UNUSEABLE;
        case Effect::ExtendBlockLimit:
            return exceeds(housing.GetPaidBlockCount(), housing.GetPaidBlockLimit());
        case Effect::ExtendFurnitureLimit:
            return exceeds(housing.GetPaidFurnitureCount(), housing.GetPaidFurnitureLimit());
        default:
            return 0;
    }
}

// Returns how many items of this row can be used at once. If it is only one, the quantity prompt is skipped.
std::int32_t ItemMenuMain::GetMostAtOnce(const UIItemListData& row) const {
    // Housing items and, on newer servers, buffs can go as a whole stack. Boxes are capped per
    // request: a stack of 80 gives 50, a stack of 30 gives 30. Without the matching server
    // version, buffs and boxes are used one at a time.
    const Effect effect = row.masterData->itemEffects[0].type;
    if (row.masterData->IsHousing() ||
        (effect == Effect::BuffId && IsNetworkVersionLater(Version::SendFieldBuffStartMultiplesItemEfficientVer)))
        return row.itemStack;
    if (effect == Effect::ItemBoxId && IsNetworkVersionLater(Version::SendItemBoxMultiplesItemEfficientVer))
        return std::min(row.itemStack, itemBoxMaxTradeNum);
    return 1;
}

// The order matters here: obstacles are reported before _useItems changes, and _useItems is filled
// before any prompt opens, because the prompts' callbacks read its front entry.
void ItemMenuMain::SelectItem(const UIItemListData& row) {
    if (!row.usable)
        return;
    SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_OK);
    const ItemEffectInfo& effect = row.masterData->itemEffects[0];
    // FindObstacle returns 0 if nothing stands in the way, which skips this branch.
    if (const std::int32_t obstacle = FindObstacle(effect))
        return CreatePopup(GetText(ItemMenuNo::ITEM_MENU_MSG_POPUP_TITLE_PRE_ITEM_USE),
                           TextUtil::Replace(GetText(obstacle), row.masterData->name));
    _useItems.clear();
    AddTradeItem(row, 1);
    // Treasure maps have prompts of their own and never reach the quantity input.
    if (effect.type == Effect::TreasureHuntMap)
        return SelectTreasureMap(row);
    // Rename tickets go on to the trade menu after the alert, while the other tickets are taken as
    // soon as the player agrees.
    if (const MenuResult ticket = GetTicketResult(effect.type); IsRename(ticket))
        return CreateAlert(GetText(ItemMenuNo::ITEM_MENU_MSG_POPUP_TITLE_PRE_ITEM_USE),
                           GetText(ItemMenuNo::ITEM_MENU_MSG_POPUP_MSG_PRE_RENAME_ITEM_USE),
                           [this] { CreateTradeMenu(TradeType::ItemUse); });
    else if (ticket != MenuResult::Default)
        return CreateAlert(GetText(ItemMenuNo::ITEM_MENU_MSG_POPUP_TITLE_PRE_ITEM_NO_USE),
                           GetText(ItemMenuNo::ITEM_MENU_MSG_POPUP_MSG_PRE_ITEM_NO_USE), [this] { TakeTicket(); });
    if (const std::int32_t most = GetMostAtOnce(row); most > 1)
        return CreateInputNumber(most);
    CreateTradeMenu(row.masterData->IsHousing() ? TradeType::Storage : TradeType::ItemUse);
}

// Sends nothing to the server. The ticket is handed over in noUseItem together with the
// destination, so _useItems must still hold it.
void ItemMenuMain::TakeTicket() {
    _result.noUseItem = _useItems.front();
    CloseWithResult(GetTicketResult(GetEffect(*_useItems.front()).type));
}

// The result is stored before Close, so that it is already in place when the menu closes.
void ItemMenuMain::CloseWithResult(MenuResult result) {
    _result.menuResult = result;
    GetFieldContext().uiField->uiImproveSidePanel->SetAllClose();
    Close();
}

// Using items

void ItemMenuMain::ExecuteItemUse() {
    // Expects at least one entry in _useItems.
    const UniqueItemData& item = *_useItems.front(); // all entries of _useItems are of the same type
    const ItemEffectInfo& effect = GetEffect(item);
    const HousingManager& housing = *GetFieldContext().housingManager;
    // Builds the text before the request goes out, while the housing counts are still the old
    // ones. With a total of 100 and a value1 of 50, the message gets 100 and 150.
    const auto tellExpansion = [&](std::int32_t text, std::int32_t total) {
        _useItemPopupMsg = TextUtil::Replace(GetText(text), std::to_string(total),
                                             std::to_string(std::int64_t{total} + effect.value1));
    };
    // Clears everything the last use left behind, since UpdateWaitItemUse chooses its message from
    // these fields and would otherwise show an old outcome.
    _useItemMode = UseItemMode::Default;
    _useItemPopupMsg.clear();
    _itemUseFailurePopupMsg.clear();
    _usedItemBox.reset();
    _inventoryDiffTradeGet.reset();
    _inventoryDiffTradeLose.reset();
    _inventoryUpdateResponseCode = {};
    // Has to come before StartConnection: a ticket sends no request here, so no reply would end
    // the connection.
    if (GetTicketResult(effect.type) != MenuResult::Default)
        return TakeTicket();
    _overlay->StartConnection();
    if (effect.type == Effect::TreasureHuntMap)
        return SendTreasureHuntMapUse();
    if (GetMaster(item).IsHousing())
        return SendItemStorageMove();
    if (effect.type == Effect::ItemBoxId) {
        if (IsNetworkVersionLater(Version::ItemBoxVer)) {
            // Shares ownership of the queued box, because the entry is gone from _useItems by the
            // time the reply needs its name and unique ID.
            _usedItemBox = _useItems.front();
            _useItemMode = UseItemMode::ItemBox;
        } else if (DrawItemBox(item)) {
            // DrawItemBox has requested the contents and set its own state. Going on would use up
            // the box too early and overwrite that state. If nothing was drawn, the box is sent
            // below like an ordinary item.
            return;
        }
    } else if (effect.type == Effect::ExtendBlockLimit) {
        _useItemMode = UseItemMode::Unlock;
        tellExpansion(ItemMenuNo::ITEM_MENU_MSG_POPUP_MSG_HOUSING_MATERIAL_EXPAND,
                      housing.GetFreeBlockCount() + housing.GetPaidBlockCount());
    } else if (effect.type == Effect::ExtendFurnitureLimit) {
        _useItemMode = UseItemMode::Unlock;
        tellExpansion(ItemMenuNo::ITEM_MENU_MSG_POPUP_MSG_HOUSING_FURNITURE_EXPAND,
                      housing.GetFreeFurnitureCount() + housing.GetPaidFurnitureCount());
    } else if (effect.type == Effect::JukeboxId) {
        // If the song isn't in the master data, the mode stays Default and success leads back to
        // the list without a popup.
        if (const JukeboxData* const song = GetFieldContext().masterDatas->masterJukeboxData->GetById(effect.value1)) {
            _useItemMode = UseItemMode::Unlock;
            _useItemPopupMsg =
                TextUtil::Replace(GetText(ItemMenuNo::ITEM_MENU_MSG_POPUP_MSG_JUKEBOX_UNLOCK), song->titleName);
        }
    }
    // Sends only the first batch; UpdateWaitItemUse repeats the call until _useItems is empty.
    SendItemUseInventory();
    _state = StateId::WaitItemUseInventory;
}

// Draws the contents of a box, which older servers leave to the client. The random seed depends only on the box, so
// that the same box always has the same contents.
bool ItemMenuMain::DrawItemBox(const UniqueItemData& box) {
    // The first number drawn from the ID's seed is XORed with the first number drawn from the
    // times' seed, and the result seeds the lottery. An additional Next or a different order of
    // these calls would change what a given box contains.
    _random.SetSeed(Fold(box.uniqueId));
    const std::uint32_t byId = _random.Next();
    _random.SetSeed(Fold(box.obtainedTime & box.usedTime));
    _random.SetSeed(byId ^ _random.Next());
    const FieldContext& context = GetFieldContext();
    const ItemBoxData* const content = context.masterDatas->masterItemBoxData->Lottery(GetEffect(box).value1, _random);
    if (!content)
        return false;
    // Asks for the contents first and leaves the box in _useItems.
    // OnRecvInventoryUpdateEventForQuestReward consumes it once the contents have arrived, so a
    // refused reward doesn't cost the player the box.
    _useItemMode = UseItemMode::ItemBox;
    context.sendBuffer->SendQuestRewardInventory(content->questRewardId, *context.gameConfigData);
    _state = StateId::WaitQuestRewardInventory;
    return true;
}

// Sends one batch and removes from _useItems what has been sent. Each request adds one entry to
// inventoryRequests, which UpdateWaitItemUse needs to see empty before it shows the outcome.
void ItemMenuMain::SendItemUseInventory() {
    const FieldContext& context = GetFieldContext();
    NetworkCommandBuffer& server = *context.sendBuffer;
    std::vector<std::int32_t>& pending = context.field->inventoryRequests;
    const bool sendsBuffsTogether = IsNetworkVersionLater(Version::SendFieldBuffStartMultiplesItemEfficientVer);
    if (sendsBuffsTogether)
        SendItemUseFieldBuffStart();
    // Counts across all entries, not per entry. A single stack of 25 goes out as 10, 10 and 5 over
    // three calls.
    std::size_t sent = 0;
    for (const auto& item : _useItems) {
        const Effect effect = GetEffect(*item).type;
        if (effect == Effect::BuffId && sendsBuffsTogether)
            continue; // SendItemUseFieldBuffStart sends the buff items
        if (effect == Effect::ItemBoxId && IsNetworkVersionLater(Version::SendItemBoxMultiplesItemEfficientVer)) {
            // One request covers the whole stack, so there is nothing left to count down and the
            // queue is emptied at once.
            server.SendItemUseInventoryForItemWithStack(context.saveData->GetLeader().id, item->uniqueId, item->stack);
            pending.push_back(item->itemId);
            return _useItems.clear();
        }
        for (; item->stack > 0 && sent < useItemMax; --item->stack, ++sent) {
            // Reached for buffs only if the server doesn't take them together; each unit then
            // needs a request of its own.
            if (effect == Effect::BuffId)
                server.SendItemUseFieldBuffStart(item->uniqueId);
            else
                server.SendItemUseInventoryForItem(context.saveData->GetLeader().id, item->uniqueId);
            pending.push_back(item->itemId);
        }
    }
    // Entries that were sent only in part stay, with their reduced stack, for the next call.
    std::erase_if(_useItems, [](const auto& item) { return item->stack <= 0; });
}

void ItemMenuMain::SendItemUseFieldBuffStart() {
    std::vector<ItemUniqueIdWithStackParameter> targets;
    // Moves up to buffItemMax entries from the queue into one request. The limit counts entries,
    // not units: three entries with stacks of 40 make three targets. Of 250 entries, 100, 100 and
    // 50 are sent over three calls.
    std::erase_if(_useItems, [&](const auto& item) {
        if (targets.size() == buffItemMax || GetEffect(*item).type != Effect::BuffId)
            return false;
        ItemUniqueIdWithStackParameter& target = targets.emplace_back();
        target.ItemUniqueId = item->uniqueId;
        target.Stack = item->stack;
        return true;
    });
    // Without this check, a call without buffs would send an empty request and register it as
    // pending.
    if (targets.empty())
        return;
    GetFieldContext().sendBuffer->SendItemUseFieldBuffStartWithStack(std::move(targets));
    // The request covers several items, so it is registered once with 0 instead of an item ID.
    GetFieldContext().field->inventoryRequests.push_back(0);
}

// Server responses

void ItemMenuMain::EndConnection() {
    // Resets the state as well, so a caller that goes on to another state must set it after this
    // call.
    _state = StateId::Update;
    _overlay->EndConnection();
}

void ItemMenuMain::EndWait() {
    EndConnection();
    RefreshItemList();
}

// Acts in a fixed order: send the remaining items, then wait for the pending requests, and only
// then show one outcome.
void ItemMenuMain::UpdateWaitItemUse() {
    if (!_useItems.empty())
        return SendItemUseInventory();
    if (!GetFieldContext().field->inventoryRequests.empty())
        return;
    EndWait();
    const bool hasFailed = _inventoryUpdateResponseCode != InventoryUpdateResponseCode::Success;
    // Both trades are set together, so testing the gained one is enough to dereference the lost
    // one. Without them, a box falls through to the failure or text message below.
    if (_useItemMode == UseItemMode::ItemBox && _inventoryDiffTradeGet)
        _overlay->BeginNotice()
            .ShowTradeConfirm(TradeType::None, *_inventoryDiffTradeGet, *_inventoryDiffTradeLose, {}, {})
            .SetEnableCancelButton(false);
    else if (_useItemMode != UseItemMode::Default && hasFailed)
        ShowFailureMessage(_inventoryUpdateResponseCode);
    else if (_useItemMode != UseItemMode::Default)
        CreatePopup("", _useItemPopupMsg);
    else if (!_itemUseFailurePopupMsg.empty())
        CreatePopup(GetText(ItemMenuNo::ITEM_MENU_MSG_POPUP_TITLE_ITEM_USE), _itemUseFailurePopupMsg);
    else
        ReturnToList();
}

// A full bag gets the web shop alert and a lack of money its own text; all other codes share the
// general failure message.
void ItemMenuMain::ShowFailureMessage(InventoryUpdateResponseCode code) {
    const Message& field = GetFieldContext().messageResource->fieldMessage;
    if (code == InventoryUpdateResponseCode::BagIsFull)
        CreateAlertForWebShop(WarehouseMenuMsgNo::WAREHOUSE_MENU_MSG_ERROR_BAG_FULL);
    else if (code == InventoryUpdateResponseCode::NotEnoughMoney)
        CreatePopup("", field.GetMessage(FieldMsgNo::FIELD_MSG_ALERT_NOT_ENOUGH_MONEY));
    else
        CreatePopup("", GetText(ItemMenuNo::ITEM_MENU_MSG_ALERT_MSG_USE_ITEM_FAILURE));
}

void ItemMenuMain::OnRecvInventoryUpdateEventForDiffTradeData(const TradeData& gained, const TradeData& lost) {
    // Keeps copies, because the trades are shown later, when UpdateWaitItemUse finds no more
    // pending requests.
    _inventoryDiffTradeGet = std::make_unique<TradeData>(gained);
    _inventoryDiffTradeLose = std::make_unique<TradeData>(lost);
}

// Only records the outcome in most cases; the popup waits for UpdateWaitItemUse. The exceptions
// are the effects handled by UseInventoryItemData, which act immediately.
void ItemMenuMain::OnRecvInventoryUpdateEventForItemUse(const InventoryUpdateEvent& event) {
    if (_state != StateId::WaitItemUseInventory)
        return;
    if (event.responseCode != InventoryUpdateResponseCode::Success) {
        if (_useItemMode == UseItemMode::ItemBox && !IsNetworkVersionLater(Version::ItemBoxVer))
            return; // older servers have already added the box's contents, so ignore the failure
        // A later success doesn't reset the code, so one failure among several requests is still
        // reported at the end.
        _inventoryUpdateResponseCode = event.responseCode;
        // Drops the boxes not yet sent, so that no further requests follow a failed one.
        if (_useItemMode == UseItemMode::ItemBox)
            _useItems.clear();
    } else if (_useItemMode != UseItemMode::ItemBox) {
        // Looks at both lists, since a used item may be gone or may remain with a smaller stack.
        UseInventoryItemData(event.inventoryLose.itemDatas);
        UseInventoryItemData(event.inventoryChange.itemDatas);
    } else if (const auto box = std::exchange(_usedItemBox, nullptr)) {
        // The exchange clears _usedItemBox, so only the first successful reply builds the message.
        _useItemPopupMsg = MakeItemBoxMessage(*box, event);
    }
}

// Returns the message about the contents of a box. They are determined from the inventory changes, ignoring the
// remaining boxes.
std::string ItemMenuMain::MakeItemBoxMessage(const UniqueItemData& box, const InventoryUpdateEvent& event) const {
    const FieldContext& context = GetFieldContext();
    std::string_view name;
    // The last match wins, and changed items come after gained ones. If the event lists a gained
    // potion and the box's own remaining stack, the box is skipped by its unique ID and the potion
    // is named. If nothing matches, the name stays empty.
    for (const auto* const items : {&event.inventoryGet.itemDatas, &event.inventoryChange.itemDatas})
        for (const ItemDataPacketParameter& item : *items)
            if (const ItemData* const master = context.masterDatas->masterItemData->GetById(item.itemId);
                master && item.itemUniqueId != box.uniqueId)
                name = master->name;
    return TextUtil::Replace(GetText(ItemMenuNo::ITEM_MENU_MSG_POPUP_MSG_ITEM_BOX_SUCCESS), GetMaster(box).name, name);
}

// Handles used items that affect the menu: reports an expanded bag, or closes the menu for a warp.
void ItemMenuMain::UseInventoryItemData(const std::vector<ItemDataPacketParameter>& items) {
    for (const ItemDataPacketParameter& item : items) {
        const ItemData* const master = GetFieldContext().masterDatas->masterItemData->GetById(item.itemId);
        if (!master)
            continue;
        const ItemEffectInfo& effect = master->itemEffects[0];
        // Comparing addresses limits the popup to the first entry, so a list with several
        // expansion items reports only once.
        if (effect.type == Effect::BagExpand && &item == &items.front()) {
            // Ends the wait first, which also makes OnRecvInventoryUpdateEventForItemUse ignore
            // replies that arrive afterwards.
            EndWait();
            CreatePopup(GetText(ItemMenuNo::ITEM_MENU_MSG_POPUP_TITLE_ITEM_USE),
                        TextUtil::Replace(GetText(ItemMenuNo::ITEM_MENU_MSG_POPUP_MSG_BAG_EXPAND),
                                          std::to_string(effect.value1)));
        } else if (effect.type == Effect::Teleport) {
            EndConnection();
            CloseWithResult(MenuResult::Teleport);
        }
    }
}

// Keeps the text of the first failure only. UpdateWaitItemUse shows it after all requests are
// answered, so several failing buffs lead to a single popup.
void ItemMenuMain::OnRecvFieldBuffStartEvent(const FieldBuffStartEvent& event) {
    if (event.Result == FieldBuffStartResult::Success)
        RefreshItemList();
    else if (_itemUseFailurePopupMsg.empty())
        _itemUseFailurePopupMsg = GetText(event.Result == FieldBuffStartResult::UseBuffLimit
                                              ? ItemMenuNo::ITEM_MENU_MSG_ALERT_MSG_USE_BUFF_LIMIT
                                              : ItemMenuNo::ITEM_MENU_MSG_ALERT_MSG_USE_ITEM_FAILURE);
}

void ItemMenuMain::OnRecvInventoryUpdateEventForQuestReward(const InventoryUpdateEvent& event) {
    if (_state != StateId::WaitQuestRewardInventory)
        return;
    using Code = InventoryUpdateResponseCode;
    if (event.responseCode == Code::Success) { // the contents are in the inventory, so consume the box now
        // Must come before SendItemUseInventory, which removes the box from _useItems once its
        // stack is used up.
        _useItemPopupMsg = MakeItemBoxMessage(*_useItems.front(), event);
        SendItemUseInventory();
        _state = StateId::WaitItemUseInventory;
        return;
    }
    // The box has not been sent for use at this point, so after a failure it is simply kept.
    EndConnection();
    if (event.responseCode == Code::NotEnoughMoney || event.responseCode == Code::BagIsFull)
        ShowFailureMessage(event.responseCode);
    else
        ReturnToList();
}

// Routes by trade type; events of other types are ignored. The handlers for item use, quest
// rewards and treasure maps also check the state, so an update that nobody is waiting for has no
// effect there.
void ItemMenuMain::OnRecvInventoryUpdateEvent(const InventoryUpdateEvent& event) {
    if (event.tradeType == TradeType::ItemUse)
        OnRecvInventoryUpdateEventForItemUse(event);
    else if (event.tradeType == TradeType::QuestReward)
        OnRecvInventoryUpdateEventForQuestReward(event);
    else if (event.tradeType == TradeType::Storage)
        OnRecvInventoryUpdateEventForWarehouse(event);
    else if (event.tradeType == TradeType::Treasurehunt)
        OnRecvInventoryUpdateEventForTreasureHunt(event);
}

// A new kind of event needs its handler in this list to be reached from here.
void ItemMenuMain::OnRecvEvent(const EventPacketBase& event) {
    Receive<&ItemMenuMain::OnRecvInventoryUpdateEvent, &ItemMenuMain::OnRecvFieldBuffStartEvent,
            &ItemMenuMain::OnRecvTreasureHuntEvent>(event);
}

} // namespace game
