/*
 * Keeps the player's items, currencies, quotas, experience and trophies in step with what the
 * server reports, and announces the changes in the chat log. Item changes arrive as lists of
 * gained, lost and changed items and go through UpdateInventory. Currencies arrive either as
 * differences, handled by UpdateWallet, or as new totals, handled by SetWallet; both end in
 * ChangeWallet, which logs and stores the difference. The trade type passed along decides whether
 * and how a change is announced, not whether it is applied. Full snapshots bypass this path and
 * overwrite the bag and wallets without a chat line.
 */
#include "battle/BattleMain.h"
#include "character/avatar/UpdateAvatar.h"
#include "core/const/ChatTypes.h"
#include "core/const/NetworkVersionConstant.h"
#include "core/const/msgno/FieldMsgNo.h"
#include "core/util/CrashReportingTool.h"
#include "data/master/MasterDatas.h"
#include "data/master/item/MasterItemData.h"
#include "data/master/item/MasterRecipeData.h"
#include "data/master/social/MasterTrophyData.h"
#include "data/player/GameConfigData.h"
#include "data/player/SaveData.h"
#include "data/player/UserData.h"
#include "data/player/item/TradeDataUtil.h"
#include "data/player/status/CharacterStatus.h"
#include "data/text/FieldMessageResource.h"
#include "data/text/TextUtil.h"
#include "field/FieldMain.h"
#include "field/housing/HousingManager.h"
#include "field/net/FieldNetworkReceiver.h"
#include "net/NetworkCommandBuffer.h"
#include "net/message/SortIdMessages.h"
#include "net/message/activity/AchievementMessages.h"
#include "net/message/activity/CollectionMessages.h"
#include "net/message/battle/BattleMessages.h"
#include "net/message/bond/BondContributionMessages.h"
#include "net/message/item/BuildUpMessages.h"
#include "net/message/item/InventoryMessages.h"
#include "net/message/item/SmithingMessages.h"
#include "net/message/shop/BazarMessages.h"
#include "net/message/shop/GachaMessages.h"
#include "net/message/shop/ShopMessages.h"
#include "net/message/shop/WebApiResponse.h"
#include "net/message/social/PartnerMessages.h"
#include "platform/math/MathHelper.h"
#include "ui/chat/UILogWindowController.h"

#include <algorithm>
#include <cstdlib>
#include <limits>
#include <string>

namespace game {
namespace {

// Returns whether the chat log omits the change, because the battle or the roulette announces its rewards itself.
bool IsSilent(TradeType type) {
    return type == TradeType::GroupRouletteReward || type == TradeType::GiveBackCost || type == TradeType::ExtraDrop;
}

// Applies to losses alone, since gained items share a single text. A trade type without a case of
// its own, such as None, is reported as the item being used.
std::int32_t GetLossText(TradeType type) {
    switch (type) {
        case TradeType::ItemPresent:
        case TradeType::Dealing:
            return FieldMsgNo::FIELD_MSG_CHATLOG_LOST_ITEM;
        case TradeType::Storage:
            return FieldMsgNo::FIELD_MSG_CHATLOG_DEPOSIT_ITEM;
        case TradeType::Dresser:
            return FieldMsgNo::FIELD_MSG_CHATLOG_DRESSER_ITEM;
        case TradeType::JobWeapon:
            return FieldMsgNo::FIELD_MSG_CHATLOG_DISCARD_JOBWEAPON;
        case TradeType::TradeIn:
            return FieldMsgNo::FIELD_MSG_CHATLOG_TRADEIN_ITEM;
        default:
            return FieldMsgNo::FIELD_MSG_CHATLOG_USE_ITEM;
    }
}

// Ties a currency's amount in a trade to its wallet and its chat texts. The pointers to members
// let the same code handle every currency, so a new one needs a row in the table rather than
// another branch.
struct WalletCurrency {
    std::int32_t TradeData::*amount;
    Wallet Inventory::*wallet; // null for currencies of the guild
    std::int32_t gainText, lossText;
    ChatCategory category = ChatCategory::Money;
};

using FieldNo = FieldMsgNo;
// This and the other named currencies are constants of their own because the SetWallet callers
// refer to them individually; most of them are also rows of the table below.
constexpr WalletCurrency gold = {&TradeData::gold, &Inventory::gold, FieldNo::FIELD_MSG_CHATLOG_GET_MONEY,
                                 FieldNo::FIELD_MSG_CHATLOG_LOST_MONEY};
constexpr WalletCurrency gem = {&TradeData::gem, &Inventory::gem, FieldNo::FIELD_MSG_CHATLOG_GET_GEM,
                                FieldNo::FIELD_MSG_CHATLOG_LOST_GEM};
constexpr WalletCurrency kariGold = {&TradeData::kariGold, &Inventory::kariGold,
                                     FieldNo::FIELD_MSG_CHATLOG_GET_KARIGOLD, FieldNo::FIELD_MSG_CHATLOG_LOST_KARIGOLD};
constexpr WalletCurrency likePoint = {&TradeData::likePoint, &Inventory::likePoint, FieldNo::FIELD_MSG_LIKE_POINT_GET,
                                      FieldNo::FIELD_MSG_LIKE_POINT_LOST, ChatCategory::None};
// Left out of the table because it is treated separately: the full snapshot reads it straight from
// the event, and UpdateWallet applies its loss before its gain.
constexpr WalletCurrency casinoMedal = {&TradeData::casinoMedal, &Inventory::casinoMedal,
                                        FieldNo::FIELD_MSG_CASINOMEDAL_GET, FieldNo::FIELD_MSG_CASINOMEDAL_LOST};
// UpdateWallet walks through these rows in order, so the order here is also the order of the chat
// lines.
constexpr WalletCurrency walletCurrencies[] = {
    gold,
    gem,
    kariGold,
    {&TradeData::paidPlatformPoint, &Inventory::paidPlatformPoint, FieldNo::FIELD_MSG_CHATLOG_GET_PAID_PLATFORM_POINT,
     FieldNo::FIELD_MSG_CHATLOG_LOST_PAID_PLATFORM_POINT},
    {&TradeData::freePlatformPoint, &Inventory::freePlatformPoint, FieldNo::FIELD_MSG_CHATLOG_GET_FREE_PLATFORM_POINT,
     FieldNo::FIELD_MSG_CHATLOG_LOST_FREE_PLATFORM_POINT},
    {&TradeData::bondHideoutPoint, nullptr, FieldNo::FIELD_MSG_CHATLOG_GET_BOND_HIDEOUT_POINT,
     FieldNo::FIELD_MSG_CHATLOG_LOST_BOND_HIDEOUT_POINT},
    {&TradeData::bondHideoutSoloPoint, nullptr, FieldNo::FIELD_MSG_CHATLOG_GET_BOND_HIDEOUT_SOLO_POINT,
     FieldNo::FIELD_MSG_CHATLOG_LOST_BOND_HIDEOUT_SOLO_POINT},
    likePoint,
};

// If `log` is null, nothing is announced.
void ChangeWallet(const WalletCurrency& currency, std::int64_t difference, Inventory& inventory,
                  UILogWindowController* log, const FieldMessageResource* messages) {
    // A zero difference has no effect at all: no chat line, no write to the wallet, and
    // gemSeparationFlag keeps its value.
    if (difference == 0)
        return;
    // `messages` is dereferenced only inside this branch, so it matters only when there is a log.
    // The text shows the absolute amount, and the sign selects the gain or loss text: a difference
    // of -120 is announced as a loss of 120.
    if (log)
        log->AddSystemLogMessage(
            currency.category,
            TextUtil::Replace(messages->fieldMessage.GetMessage(difference > 0 ? currency.gainText : currency.lossText),
                              std::to_string(std::abs(difference))));
    // Currencies without a wallet have been announced by now, but there is no local balance to
    // change.
    if (currency.wallet) {
        // The sum is formed in 64 bits because `difference` is: with 500 in the wallet and a
        // difference of -120, Set() receives 380.
        Wallet& wallet = inventory.*currency.wallet;
        wallet.Set(wallet.money + difference);
    }
    // A changed gem total clears the flag, as the full snapshot does.
    if (currency.wallet == &Inventory::gem)
        inventory.gemSeparationFlag = false;
}

// Turns a new total into a difference, so that the chat can say what was gained or lost. With 300
// in the wallet and a total of 250 from the server, the difference is -50 and a loss of 50 is
// announced. The currency must have a wallet, because the pointer is dereferenced without a check.
void SetWallet(const WalletCurrency& currency, std::int32_t amount, Inventory& inventory, UILogWindowController& log,
               const FieldMessageResource& messages) {
    // Widening `amount` first keeps the subtraction in 64 bits, where the difference of two 32-bit
    // values can't overflow.
    ChangeWallet(currency, std::int64_t{amount} - (inventory.*currency.wallet).money, inventory, &log, &messages);
}
void SetWallet(const WalletCurrency& currency, std::int32_t amount, UserData& userData, const FieldContext& context) {
    SetWallet(currency, amount, userData.inventory, *context.uiLogWindowController, *context.messageResource);
}

} // namespace

void FieldNetworkReceiver::Log(ChatCategory category, const std::string& text, std::string_view word0,
                               std::string_view word1) {
    _field.fieldContext.uiLogWindowController->AddSystemLogMessage(category, TextUtil::Replace(text, word0, word1));
}

// Looks up the text by its number and passes it on to Log, which puts the words into it.
void FieldNetworkReceiver::LogField(ChatCategory category, std::int32_t fieldMessage, std::string_view word0,
                                    std::string_view word1) {
    Log(category, _field.fieldContext.messageResource->fieldMessage.GetMessage(fieldMessage), word0, word1);
}

// Replaces the bag and the balances instead of adding to them. Since the wallets are set directly
// and not through ChangeWallet, nothing is announced.
void FieldNetworkReceiver::OnRecvInventoryAllGetEvent(const InventoryAllGetEvent& event) {
    TradeData amounts;
    TradeDataUtil::SetTradeData(amounts, event);
    Inventory& inventory = _userData.inventory;
    inventory.bag.FromPacket(event.bag);
    // Rows without a wallet must be skipped, because a null pointer to member can't be
    // dereferenced.
    for (const WalletCurrency& currency : walletCurrencies)
        if (currency.wallet)
            (inventory.*currency.wallet).Set(amounts.*currency.amount);
    // Needs its own line because the table has no row for casino medals.
    inventory.casinoMedal.Set(event.casinoMedal);
    inventory.gachaTicket.Set(0);
    inventory.gemSeparationFlag = false;
}

void FieldNetworkReceiver::OnRecvCouponAllGetEvent(const CouponAllGetEvent& event) {
    _userData.freeRevive.Set(event.freeRevive);
}

// The bag and the warehouse arrive in parts, each of which must be requested.
void FieldNetworkReceiver::OnRecvGetInventory(const SortIdEvent& event) {
    const auto& part = event.ItemDividedTransParam;
    // Parts for other inventory types are ignored, and so no follow-up request is sent for them.
    if (!part || (part->inventoryType != InventoryType::Bag && part->inventoryType != InventoryType::Storage))
        return;
    const bool isBag = part->inventoryType == InventoryType::Bag;
    ItemBag& place = isBag ? _userData.inventory.bag : _userData.inventory.warehouse;
    // The list may be absent; the result is still evaluated below, so a part without items can
    // continue or finish the transfer.
    if (part->items)
        for (const ItemDataPacketParameter& item : *part->items)
            if (!place.ChangeItem(item)) // the item exists if it was received since the request
                place.AddItem(item);
    // Each request is sent after the previous part has been stored, so the transfer proceeds one
    // part at a time. Results other than Next and End neither request more nor mark the place as
    // received.
    if (part->result == ItemDividedTransParameter::ItemDividedTransResult::Next) {
        ItemDividedTransParameter next;
        next.inventoryType = part->inventoryType;
        _field.fieldContext.sendBuffer->SendGetInventory(next);
    } else if (part->result == ItemDividedTransParameter::ItemDividedTransResult::End) {
        (isBag ? _field.recvInventoryBag : _field.recvInventoryStorage) = true;
        // Waits for the last part, because until then the bag or warehouse may lack items. Avatars
        // and parameters are thus rebuilt once per transfer instead of once per part.
        for (const CharacterData& character : _saveData.characterDatas)
            _field.fieldContext.updateAvatar->UpdateHumanAvatarByCharacterId(character.id, _masterDatas, _saveData,
                                                                             _userData);
        CalculateParameters();
    }
}

void FieldNetworkReceiver::OnRecvFreeAndPaidQuota(const SortIdEvent& event) {
    // A failed request or one without quotas changes nothing. Each quota below is also optional,
    // and an absent one leaves the current value in place.
    if (event.Result != SortIdResult::Success || !event.FreeAndPaidQuotaParam)
        return;
    const FreeAndPaidQuotaParameter& quotas = *event.FreeAndPaidQuotaParam;
    // The usable number is the free and the paid part together: 10 free and 5 paid slots give 15.
    if (const auto& quota = quotas.bondAffiliation)
        _userData.bondSlot = MathHelper::SafeAdd(quota->freeNum, quota->paidNum);
    if (const auto& quota = quotas.templateAvatarSetAffiliation)
        _userData.templateAvatarSetQuota.Init(quota->paidLimitNum, quota->paidNum, quota->freeNum);
    if (const auto& quota = quotas.templateEquipSetAffiliation)
        _userData.templateEquipSetQuota.Init(quota->paidLimitNum, quota->paidNum, quota->freeNum);
    if (const auto& quota = quotas.storageAffiliation) {
        // The total is kept beside its two parts, so code that raises one has to consider the
        // other; UpdateExtendItem does so for quotas gained later.
        ItemWarehouse& warehouse = _userData.warehouse;
        warehouse.capacity = MathHelper::SafeAdd(quota->freeNum, quota->paidNum);
        warehouse.freeCapacity = quota->freeNum;
        warehouse.paidCapacity = quota->paidNum;
        warehouse.paidCapacityLimit = quota->paidLimitNum;
    }
    // Housing takes the free count, paid count and paid limit separately, so no total is formed
    // here.
    HousingManager& housing = *_field.housingManager;
    if (const auto& quota = quotas.housingBlockAffiliation) {
        housing.SetFreeBlockCount(quota->freeNum);
        housing.SetPaidBlockCount(quota->paidNum);
        housing.SetPaidBlockLimit(quota->paidLimitNum);
    }
    if (const auto& quota = quotas.housingFurnitureAffiliation) {
        housing.SetFreeFurnitureCount(quota->freeNum);
        housing.SetPaidFurnitureCount(quota->paidNum);
        housing.SetPaidFurnitureLimit(quota->paidLimitNum);
    }
}

// Inventory events

void FieldNetworkReceiver::UpdateInventoryForInventoryUpdateEvent(const InventoryUpdateEvent& event) {
    const TradePacketParameter &get = event.inventoryGet, &lose = event.inventoryLose;
    // Quotas go first, so that a larger bag limit is in place before the gained items are added.
    // This step and the warehouse update are what UpdateInventoryForInventoryDiffPacketParameter
    // leaves out.
    UpdateExtendItem(get, event.tradeType);
    UpdateInventory(get.itemDatas, lose.itemDatas, event.inventoryChange.itemDatas, event.tradeType);
    // Without storage data the warehouse stays untouched.
    if (event.Storage)
        UpdateWarehouse(*event.Storage);
    UpdateWallet(get, lose, event.tradeType);
    UpdateExp(get, event.tradeType);
    UpdateRecipe(get, event.tradeType);
    UpdateTrophy(get, event.tradeType);
}

namespace {

// Depends on the numeric order of the enum: all values up to SucceedsPartially15 count as a
// purchase, with InvalidId as the exception. Partial successes are included, since they also bring
// item changes that must be applied. Check this comparison when adding values to the enum.
bool HasBought(WebApiResponse result) {
    return result <= WebApiResponse::SucceedsPartially15 && result != WebApiResponse::InvalidId;
}

} // namespace

// Items come as differences but gems as the total after the purchase, hence the separate call for
// them. If the purchase failed, neither is touched.
void FieldNetworkReceiver::OnRecvBuyStoreEvent(const BuyStoreEvent& event) {
    if (!HasBought(event.Result))
        return;
    UpdateInventory(event.GetItems, event.LoseItems, event.ChangeItems, TradeType::None);
    UpdateWalletGem(event.AfterGem);
}

void FieldNetworkReceiver::OnRecvBuyGachaEvent(const BuyGachaEvent& event) {
    if (!HasBought(event.Result))
        return;
    UpdateInventory(event.GetItems, event.LoseItems, event.ChangeItems, TradeType::None);
    UpdateWalletGem(event.AfterGem);
}

// There is no result to check here, so the items and the new gold total are applied each time.
void FieldNetworkReceiver::OnRecvGachaAfterStatusEvent(const GachaAfterStatusEvent& event) {
    UpdateInventory(event.GetItems, event.LoseItems, event.ChangeItems, TradeType::None);
    UpdateWalletGold(event.Gold);
}

// Both currencies arrive as totals; one that the purchase didn't change gives a difference of zero
// and no chat line.
void FieldNetworkReceiver::OnRecvBuyThirdCurrencyShopEvent(const BuyThirdCurrencyShopEvent& event) {
    if (event.Result != InventoryUpdateResponseCode::Success)
        return;
    UpdateInventory(event.GetItems, event.LoseItems, event.ChangeItems, TradeType::None);
    UpdateWalletKariGold(event.AfterKariGold);
    UpdateWalletLikePoint(event.AfterLikePoint);
}

void FieldNetworkReceiver::OnRecvBuildUpEvent(const BuildUpEvent& event) {
    // Both kinds of success carry item changes; with other results the bag stays as it is.
    if (event.Result == BuildupResult::Success || event.Result == BuildupResult::GreatSuccess)
        UpdateInventoryForInventoryDiffPacketParameter(event.ChangeItems, TradeType::None);
}

void FieldNetworkReceiver::OnRecvLimitBreakEvent(const EquipLevelLimitBreakEvent& event) {
    if (event.Result == EquipLevelLimitBreakResult::Succes)
        UpdateInventoryForInventoryDiffPacketParameter(event.ChangeItems, TradeType::None);
}

void FieldNetworkReceiver::OnRecvPartnerBuildUpEvent(const PartnerBuildUpEvent& event) {
    // Nothing can be gained here, so the first list is empty; the event has just one list of lost
    // and one of changed items.
    if (event.Result)
        UpdateInventory({}, event.LoseItem, event.ChangeItem, TradeType::None);
}

void FieldNetworkReceiver::OnRecvPartnerLimitBreakEvent(const PartnerBuildUpLimitBreakEvent& event) {
    if (event.Result)
        UpdateInventory({}, event.LoseItem, event.ChangeItem, TradeType::None);
}

void FieldNetworkReceiver::OnRecvBazarExhibitItemFixEvent(const BazarExhibitItemFixEvent& event) {
    UpdateInventoryForInventoryDiffPacketParameter(event.DiffPacket, TradeType::None);
}

void FieldNetworkReceiver::OnRecvBazarExhibitCancelFixEvent(const BazarExhibitCancelFixEvent& event) {
    UpdateInventoryForInventoryDiffPacketParameter(event.DiffPacket, TradeType::None);
}

void FieldNetworkReceiver::OnRecvBazarTradeInFixEvent(const BazarTradeInFixEvent& event) {
    // The trade type selects the trade-in text for lost items instead of the default one about
    // using them.
    UpdateInventoryForInventoryDiffPacketParameter(event.DiffPacket, TradeType::TradeIn);
}

void FieldNetworkReceiver::OnRecvBazarCollectSoldPriceFixEvent(const BazarCollectSoldPriceFixEvent& event) {
    UpdateInventoryForInventoryDiffPacketParameter(event.InventoryDiff, TradeType::None);
}

void FieldNetworkReceiver::OnRecvBazarExhibitBuyFixEvent(const BazarExhibitBuyFixEvent& event) {
    if (event.result == BazarExhibitBuyFixEvent::BazarResultCode::Success)
        UpdateInventoryForInventoryDiffPacketParameter(event.InventoryDiff, TradeType::None);
}

void FieldNetworkReceiver::OnRecvAchievementGetRewardEvent(const AchievementGetRewardEvent& event) {
    if (event.Result == AchievementGetRewardEvent::AchievementGetRewardResult::SUCSESS)
        UpdateInventoryForInventoryDiffPacketParameter(event.AddInventoryDiff, TradeType::None);
}

void FieldNetworkReceiver::OnRecvBondDonationPointEvent(const BondDonationPointEvent& event) {
    if (event.Result != BondDonationPointEvent::BondDonationPointResult::SUCCESS)
        return;
    // The buff is stored before RefreshBuffs runs at the end, because that recalculates the
    // parameters and then redraws the buffs. Called earlier, it would work with the old buff and
    // the old inventory.
    _userData.bondBuff.FromPacket(event, _field.fieldContext.serverDateTime);
    const InventoryDiffItemParameter& items = event.InventoryChanged;
    UpdateInventory(items.InventoryGet, items.InventoryLose, items.InventoryChange, TradeType::None);
    RefreshBuffs();
}

// Applying changes

void FieldNetworkReceiver::UpdateInventoryForExtraDrop(const ActionFinishedEvent& event) {
    const auto& diff = event.RewardParam.BagDiff;
    if (!diff)
        return;
    // The battle may be gone by the time the event arrives; the rewards still reach the inventory
    // below.
    if (BattleMain* battle = _field.sceneList.battle.get()) {
        const auto gained = std::make_shared<TradeData>();
        TradeData lost;
        CreateInventoryDiffTradeDataFromExtraDrop(*diff, *gained, lost);
        battle->SetExtraDrop(gained);
    }
    // ExtraDrop is one of the silent types, so the drop handed to the battle isn't listed in the
    // chat log as well.
    UpdateInventoryForInventoryDiffPacketParameter(*diff, TradeType::ExtraDrop);
}

// Applies everything in a diff except quotas. The trade type goes to each step, so that all of
// them agree on whether to announce.
void FieldNetworkReceiver::UpdateInventoryForInventoryDiffPacketParameter(const InventoryDiffPacketParameter& diff,
                                                                          TradeType type) {
    UpdateInventory(diff.ItemGet.itemDatas, diff.ItemLose.itemDatas, diff.ItemChange.itemDatas, type);
    UpdateWallet(diff.ItemGet, diff.ItemLose, type);
    UpdateExp(diff.ItemGet, type);
    UpdateRecipe(diff.ItemGet, type);
    UpdateTrophy(diff.ItemGet, type);
}

void FieldNetworkReceiver::LogItem(std::int32_t fieldMessage, std::int32_t itemId, std::int32_t buildup,
                                   std::int32_t count) {
    // Without master data there is no name to show, so the line is dropped. The caller changes the
    // bag regardless.
    const ItemData* row = _masterDatas.masterItemData->GetById(itemId);
    if (!row)
        return;
    LogField(ChatCategory::Item, fieldMessage,
             TextUtil::GetItemName(*row, buildup, *_field.fieldContext.messageResource), std::to_string(count));
}

// Applies the three lists in the order gained, lost, changed. Each change is logged before it is
// made, which matters for changed items, where the old stack is needed to work out the difference.
void FieldNetworkReceiver::UpdateInventory(const Items& get, const Items& lose, const Items& change, TradeType type) {
    // Set before the bag is touched, so a crash during the update can be reported with the gained
    // items attached.
    CrashReportingTool::SetCustomKey("info", CrashReportingTool::DebugDumpForUpdateInventory(&get));
    ItemBag& bag = _userData.inventory.bag;
    // The sign of `difference` selects the gain or loss text, and the count shown is its absolute
    // value. Returning early for silent types also skips the gift handling below.
    const auto log = [&](const ItemDataPacketParameter& item, std::int64_t difference) {
        if (IsSilent(type) || difference == 0)
            return;
        // Needed because the size of a difference can exceed 32 bits: the absolute value of
        // -2147483648 is 2147483648, one more than the largest count, and is cut to 2147483647.
        constexpr std::int64_t most = std::numeric_limits<std::int32_t>::max();
        const auto count = static_cast<std::int32_t>(std::min(std::abs(difference), most));
        LogItem(difference > 0 ? FieldMsgNo::FIELD_MSG_CHATLOG_GET_ITEM : GetLossText(type), item.itemId, item.buildup,
                count);
        // Gifts are also reported to the field, but only on the giving side, where the difference
        // is negative.
        if (difference < 0 && type == TradeType::ItemPresent)
            _field.PresentInventoryItemData(item.itemId, count);
    };
    for (const ItemDataPacketParameter& item : get) {
        log(item, item.itemStack);
        bag.AddItem(item);
    }
    for (const ItemDataPacketParameter& item : lose) {
        log(item, -std::int64_t{item.itemStack});
        // Removes the whole entry by its unique id, whatever the stack in the packet. A stack that
        // merely shrinks arrives in `change` instead.
        bag.RemoveItem(item.itemUniqueId);
    }
    for (const ItemDataPacketParameter& item : change) {
        // A change to an item that isn't in the bag is ignored, neither logged nor added.
        if (const auto held = bag.GetItemData(item.itemUniqueId)) {
            // The packet holds the new stack, not the difference: with 10 held and 7 in the
            // packet, the result is -3 and a loss of 3 is logged.
            log(item, std::int64_t{item.itemStack} - held->stack);
            if (item.itemId != held->itemId && !_masterDatas.masterItemData->GetById(item.itemId)) {
                bag.RemoveItem(item.itemUniqueId); // don't change the old item, since a menu may still show it
                bag.AddItem(item);
            } else {
                bag.ChangeItem(item);
            }
        }
    }
}

// Raises limits by the amounts gained. The total in each field grows even for silent trade types;
// just the chat line is left out.
void FieldNetworkReceiver::UpdateExtendItem(const TradePacketParameter& get, TradeType type) {
    ItemWarehouse& warehouse = _userData.warehouse;
    const struct {
        std::int32_t gained;
        // A reference, so the loop writes directly to the player's data and not to a copy in the
        // table.
        std::int32_t& place;
        std::int32_t text;
    } quotas[] = {
        {get.bagQuota, _userData.inventory.bag.maxNum, FieldNo::FIELD_MSG_CHATLOG_GET_BAG_QUOTA},
        {get.bondQuota, _userData.bondSlot, FieldNo::FIELD_MSG_CHATLOG_GET_BOND_QUOTA},
        {get.bazarQuota, _userData.marketExhibitQuota, FieldNo::FIELD_MSG_CHATLOG_GET_MARKET_EXHIBIT_QUOTA},
        {get.composeQuota, _userData.composeSlotList.composeSlotNum, FieldNo::FIELD_MSG_CHATLOG_GET_COMPOSE_QUOTA},
        {get.itemStorageQuota, warehouse.capacity, FieldNo::FIELD_MSG_CHATLOG_GET_WAREHOUSE_QUOTA},
    };
    for (const auto& [gained, place, text] : quotas) {
        // Most trades carry no quota, and zero or negative amounts must neither change a limit nor
        // be announced.
        if (gained <= 0)
            continue;
        // With a bag limit of 50 and 10 gained, the limit becomes 60 while the chat mentions the
        // 10.
        place = MathHelper::SafeAdd(place, gained);
        if (!IsSilent(type))
            LogField(ChatCategory::None, text, std::to_string(gained));
    }
    // The loop has already raised the total capacity; the free part follows only if the network
    // version is late enough.
    if (get.itemStorageQuota > 0 && _gameConfigData.IsNetworkVersionLater(NetworkVersionConstant::SendItemStorageQuota))
        warehouse.freeCapacity = MathHelper::SafeAdd(warehouse.freeCapacity, get.itemStorageQuota);
}

// Works like UpdateInventory but without chat lines, and it reads just the item lists of the diff,
// so currencies in it have no effect.
void FieldNetworkReceiver::UpdateWarehouse(const InventoryDiffPacketParameter& diff) {
    if (!_gameConfigData.IsNetworkVersionLater(NetworkVersionConstant::UserCourseStorageExtensionEquipVer))
        return;
    ItemBag& warehouse = _userData.inventory.warehouse;
    for (const ItemDataPacketParameter& item : diff.ItemGet.itemDatas)
        warehouse.AddItem(item);
    for (const ItemDataPacketParameter& item : diff.ItemLose.itemDatas)
        warehouse.RemoveItem(item.itemUniqueId);
    // The result of ChangeItem is not used, unlike in OnRecvGetInventory, where a failed change
    // leads to the item being added.
    for (const ItemDataPacketParameter& item : diff.ItemChange.itemDatas)
        warehouse.ChangeItem(item);
}

void FieldNetworkReceiver::UpdateWallet(const TradePacketParameter& get, const TradePacketParameter& lose,
                                        TradeType type) {
    TradeData gained, lost;
    TradeDataUtil::SetTradeWalletAndQuota(gained, get);
    TradeDataUtil::SetTradeWalletAndQuota(lost, lose);
    const FieldContext& context = _field.fieldContext;
    // A null log is how ChangeWallet is told to stay quiet; the balances change all the same.
    UILogWindowController* log = IsSilent(type) ? nullptr : context.uiLogWindowController;
    const auto add = [&](const WalletCurrency& currency) {
        // Negative amounts count as zero, which ChangeWallet ignores, so a gain can never lower a
        // balance.
        ChangeWallet(currency, std::max(gained.*currency.amount, 0), _userData.inventory, log, context.messageResource);
    };
    // Mirrors `add` with the sign reversed. The amount is widened before it is negated, to match
    // the 64-bit parameter.
    const auto remove = [&](const WalletCurrency& currency) {
        ChangeWallet(currency, -std::int64_t{std::max(lost.*currency.amount, 0)}, _userData.inventory, log,
                     context.messageResource);
    };
    // Gains and losses are applied separately, not as a net amount: gaining 100 gold and losing 30
    // gives two chat lines instead of one about 70.
    std::ranges::for_each(walletCurrencies, add);
    std::ranges::for_each(walletCurrencies, remove);
    // Medals go the other way round, so the chat shows what was spent before what was gained.
    remove(casinoMedal);
    add(casinoMedal);
}

// Works solely on its arguments, for callers that supply the inventory, log and texts themselves.
// The overload with just an amount uses the receiver's own.
void FieldNetworkReceiver::UpdateWalletGold(std::int32_t amount, Inventory& inventory, UILogWindowController& log,
                                            const FieldMessageResource& messages) {
    SetWallet(gold, amount, inventory, log, messages);
}
void FieldNetworkReceiver::UpdateWalletGem(std::int32_t amount, Inventory& inventory, UILogWindowController& log,
                                           const FieldMessageResource& messages) {
    SetWallet(gem, amount, inventory, log, messages);
}
void FieldNetworkReceiver::UpdateWalletGold(std::int32_t amount) {
    SetWallet(gold, amount, _userData, _field.fieldContext);
}
void FieldNetworkReceiver::UpdateWalletGem(std::int32_t amount) {
    SetWallet(gem, amount, _userData, _field.fieldContext);
}
void FieldNetworkReceiver::UpdateWalletKariGold(std::int32_t amount) {
    SetWallet(kariGold, amount, _userData, _field.fieldContext);
}
void FieldNetworkReceiver::UpdateWalletLikePoint(std::int32_t amount) {
    SetWallet(likePoint, amount, _userData, _field.fieldContext);
}

// Amounts below 1 are ignored. Silent types skip the chat line, but the experience is still added.
void FieldNetworkReceiver::UpdateExp(const TradePacketParameter& get, TradeType type) {
    if (get.baseExp < 1)
        return;
    if (!IsSilent(type))
        LogExp(get.baseExp);
    AddBaseExp(get.baseExp);
}

// The server sends a separate event for a level-up.
void FieldNetworkReceiver::AddBaseExp(std::int32_t exp) {
    // Each party member gets the full amount; it isn't divided. Members without a status are
    // skipped.
    for (std::int32_t i = 0; i < _saveData.GetPartyMemberCount(); ++i) {
        if (CharacterStatus* status = _saveData.GetCharacterStatus(_saveData.GetPartyMemberId(i))) {
            // Required by AddExp as an argument, but not read afterwards, because level-ups are
            // handled by their own event.
            const JobStatusLevelData* level = nullptr;
            // Must be a copy, because the next line changes the growth in place and ShowExp needs
            // both the old and the new state.
            const CharacterGrowth before = status->growth;
            status->growth.baseExp = CharacterStatusUtil::AddExp(status->growth, exp, _masterDatas, level);
            ShowExp(_saveData.GetPartyMemberId(i), before, status->growth);
        }
    }
    // The active ride and each equipped rune also get the full amount, once per call and not once
    // per party member.
    if (_userData.rideList.IsRideActive())
        _userData.rideList.activeRideStatus->AddExp(exp, _masterDatas);
    for (RuneStatus& rune : _userData.runeList.list)
        if (rune.IsEquip())
            rune.AddExp(exp, _masterDatas);
}

void FieldNetworkReceiver::UpdateRecipe(const TradePacketParameter& get, TradeType type) {
    // Recipes are merely announced here and not stored, so for a silent type there is nothing left
    // to do.
    if (IsSilent(type))
        return;
    for (const std::int32_t id : get.recipeIds)
        if (const RecipeData* recipe = _masterDatas.masterRecipeData->GetById(id))
            LogField(ChatCategory::None, FieldMsgNo::FIELD_MSG_CHATLOG_GET_RECIPE,
                     TextUtil::GetRecipeName(*recipe, _masterDatas, *_field.fieldContext.messageResource));
}

void FieldNetworkReceiver::UpdateTrophy(const TradePacketParameter& get, TradeType type) {
    for (const std::int32_t id : get.TrophyId) {
        const TrophyData* trophy = _masterDatas.masterTrophyData->GetById(id);
        // Skips trophies that are unknown or already usable, so a repeated one isn't announced
        // again.
        if (!trophy || _userData.usableTrophyData.IsUsable(id))
            continue;
        // Unlike the chat line, this doesn't depend on the trade type: a trophy from a silent
        // trade becomes usable too.
        _userData.usableTrophyData.AddUsableTrophyId(id);
        if (!IsSilent(type))
            LogField(ChatCategory::None, FieldMsgNo::FIELD_MSG_CHATLOG_GET_TROPHY, trophy->name);
    }
}

} // namespace game
