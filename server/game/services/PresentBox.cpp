/*
 * Keeps presents until players take them, and lets a player surprise others nearby with items.
 * SendPresent splits goods into separate records, ListPresents returns a page of them, and
 * TakePresent hands one out through an Exchange. Surprises have their own shelf, along with a
 * queue of the IDs sent to the client, as TakeSurprise gets no ID from the request. In both cases
 * the record is removed only after the exchange has succeeded, so nothing is lost when the bag is
 * full.
 */
#include "data/master/item/MasterItemData.h"
#include "data/master/quest/MasterQuestRewardData.h"
#include "net/message/activity/CollectionMessages.h"
#include "net/message/item/ItemStorageMessages.h"
#include "net/message/item/TradeMessages.h"
#include "server/game/Boxes.h"
#include "server/game/Characters.h"
#include "server/game/Friends.h"
#include "server/game/Missions.h"
#include "world/tables/Ids.h"

#include <deque>

// The present box, with presents from the operator and other players. They are kept until the player has collected
// them.

namespace server {
namespace {

using game::ItemFilterType, game::LoginBonusCatalogParameter, game::LoginBonusParameter;
using game::SurpriseItemPresentInfoEvent, game::TradePacketParameter, game::TradeType;
using Result = Exchange::Result;

constexpr Shelf<LoginBonusParameter> presentsShelf{"presents"};
constexpr Shelf<SurpriseItemPresentInfoEvent> surprisesShelf{"surprises"};
constexpr Shelf<game::ByteParameter> firstPresentsShelf{"first presents"}; // exists once the presents have been sent

constexpr std::int32_t kariGoldForItem = 1; // ether stones that a player can take instead of an item

// Links each currency's amount in a trade with its amount in a present and its filter in the box.
// Describe, TakePresent and SendPresent all loop over this table, so a currency has to be added
// only here.
constexpr struct {
    std::int32_t TradePacketParameter::*amount;
    std::int32_t LoginBonusCatalogParameter::*present;
    ItemFilterType filter;
} presentMoney[] = {
    {&TradePacketParameter::gold, &LoginBonusCatalogParameter::Gold, ItemFilterType::CurrencyZell},
    {&TradePacketParameter::kariGold, &LoginBonusCatalogParameter::KariGold, ItemFilterType::CurrencyKariGold},
    {&TradePacketParameter::gem, &LoginBonusCatalogParameter::Gem, ItemFilterType::CurrencyGem},
    {&TradePacketParameter::casinoMedal, &LoginBonusCatalogParameter::CasinoMedal, ItemFilterType::CurrencyCasinoMedal},
};

void SendItemCount(Player& player) {
    game::NumberDeliveryBoxEvent event;
    event.Number = static_cast<std::int32_t>(player.GetAll(presentsShelf).size());
    player.Send(event);
}

void WelcomeWithPresents(Player& player) {
    const auto* const row = player.world.tables.masterQuestRewardData->GetById(world::FirstPresents);
    // Without the row, no record is stored, so the presents can still arrive at a later login once
    // the table has them.
    if (!row || player.world.store.Find(firstPresentsShelf, player.id))
        return SendItemCount(player);
    // Stored before the presents are sent, so an interruption in between can't lead to a second
    // set at the next login. SendPresent also sends the item count, which is why this path
    // doesn't.
    player.Put(firstPresentsShelf, {});
    SendPresent(player, MakeBargain(*row).get);
}

BoxContent Describe(const game::MasterDatas& tables, const LoginBonusCatalogParameter& contents) {
    // Each present from SendPresent has either one currency or one item, so at most one filter
    // applies. If there were several, the last one in the table would win.
    BoxContent content{.kind = tables.masterItemData->GetById(contents.ItemMstId)};
    for (const auto& [amount, present, filter] : presentMoney)
        if (contents.*present > 0)
            content.money = filter;
    return content;
}

void ListPresents(Player& player, const game::ItemPresentBoxPageReq& request) {
    const auto presents = player.GetAll(presentsShelf);
    // Holds only what sorting and filtering need. The IDs that ListBox returns lead back to the
    // full presents.
    std::map<std::int64_t, BoxContent> box;
    for (const auto& [id, present] : presents)
        box.emplace(id, Describe(player.world.tables, present.Contents));
    game::ReferenceDeliveryBoxEvent answer;
    const BoxQuery query(request.startIndex, request.endIndex, request.sortCategory, request.inventoryFilter);
    for (const std::int64_t id : ListBox(box, query, answer.FilterdDeliveryBoxNum))
        answer.BonusItems.push_back(presents.at(id));
    player.Send(answer);
}

void TakePresent(Player& player, const game::RecieveDeliveryReq& request) {
    Exchange exchange(player);
    const auto present = player.world.store.Find(presentsShelf, player.id, request.BoxId);
    // A missing present gets empty contents, so that the checks below can run without a null test.
    // The first one then refuses it.
    const LoginBonusCatalogParameter contents = present ? present->Contents : LoginBonusCatalogParameter();
    const bool hasItem = contents.ItemMstId != 0;
    // Only items can be exchanged for ether stones, so converting a present of money is refused.
    if (!present || (request.ConvertKariGold && !hasItem)) {
        exchange.Fail(Result::InvalidId);
    } else if (request.Quantity != (request.ConvertKariGold ? 1 : contents.ItemStack)) {
        exchange.Fail(Result::InvalidQuantity);
    } else {
        TradePacketParameter goods;
        for (const auto& [amount, from, filter] : presentMoney)
            goods.*amount = contents.*from;
        // Replaces the whole stack: 5 items also become a single ether stone.
        if (request.ConvertKariGold)
            goods.kariGold = kariGoldForItem;
        exchange.Give(goods);
        if (hasItem && !request.ConvertKariGold)
            exchange.Give(contents.ItemMstId, contents.ItemStack, contents.BuildUp, contents.LimitBreak);
    }
    if (exchange.Finish() == Result::Success)
        player.world.store.Remove(presentsShelf, player.id, request.BoxId);
    exchange.SendUpdate(TradeType::RecieveDelivery);
}

// Surprises: presents from nearby players. The client shows them in the order received, and drops them when the map
// changes.

struct SentSurprises {
    // The IDs of the surprises that the client still has to take, oldest first. They must be in
    // the same order as they were sent, since the front one is taken as the one the client means.
    std::deque<std::int64_t> ids;
};

void SendSurprise(Player& player, std::int64_t id, const SurpriseItemPresentInfoEvent& surprise) {
    player.GetServiceState<SentSurprises>().ids.push_back(id);
    player.Send(surprise);
}

void SendSurprises(Player& player) {
    // The client has dropped its list by now, so old IDs left in here would make TakeSurprise give
    // the wrong item.
    player.GetServiceState<SentSurprises>().ids.clear();
    for (const auto& [id, surprise] : player.GetAll(surprisesShelf))
        SendSurprise(player, id, surprise);
}

// A surprise that doesn't fit into the bag is sent again on the next map.
void TakeSurprise(Player& player, const game::GetSurpriseItemPresentReq&) {
    Exchange exchange(player);
    auto& told = player.GetServiceState<SentSurprises>().ids;
    const std::int64_t id = told.empty() ? 0 : told.front();
    if (const auto surprise = player.world.store.Find(surprisesShelf, player.id, id))
        exchange.Give(surprise->ItemMstId, surprise->Stack);
    else
        exchange.Fail(Result::InvalidId);
    // Removed even if the exchange fails, to stay in step with the client. The stored surprise
    // remains, and SendSurprises queues it again.
    if (!told.empty())
        told.pop_front();
    if (exchange.Finish() == Result::Success)
        player.world.store.Remove(surprisesShelf, player.id, id);
    exchange.SendUpdate(TradeType::SurpriseItemPresent);
}

} // namespace

void SendPresent(Player& player, const TradePacketParameter& goods, game::LoginBonusType type) {
    // Convert the date to local time here, as the client shows it unchanged. Both run on the same machine, so they
    // share the time zone.
    const game::DateTime today = game::ServerTime::UtcTicksToLocalTime(player.world.GetTime().ticks);
    // Stores one present per call, so that each can be taken on its own: goods with gold and two
    // items become three presents. The new number is both the BoxId that the client sends back and
    // the key of the record.
    const auto add = [&](auto fill) {
        LoginBonusParameter present;
        present.BoxId = player.world.store.MakeNumber();
        present.BonusType = type;
        // Puts the date into one decimal number: 5 March 2024 becomes 20240305.
        present.Contents.DaysCount = today.GetYear() * 10000 + today.GetMonth() * 100 + today.GetDay();
        fill(present.Contents);
        player.Put(presentsShelf, present, present.BoxId);
    };
    for (const auto& [amount, present, filter] : presentMoney)
        if (goods.*amount > 0)
            add([&](LoginBonusCatalogParameter& contents) { contents.*present = goods.*amount; });
    for (const game::ItemDataPacketParameter& item : goods.itemDatas)
        add([&](LoginBonusCatalogParameter& contents) {
            contents.ItemMstId = item.itemId;
            contents.ItemStack = item.itemStack;
            contents.BuildUp = item.buildup;
            contents.LimitBreak = item.LimitBreak;
        });
    // The box only has room for money and items, so the rest of the goods is given at once.
    GiveAllExceptMoneyAndItems(player, goods);
    SendItemCount(player);
}

// Puts all of the goods into the box, including any that would still have fit into the bag.
void PresentForFullBag(Player& player, const TradePacketParameter& goods, game::LoginBonusType type) {
    SendPresent(player, goods, type);
    player.Announce("バッグがいっぱいなので、プレゼントBOXに届けました。",
                    "Your bag is full, so you'll find it in the present box.");
}

std::vector<Player*> ListSurprised(const Player& player) {
    std::vector<Player*> others = player.GetOthers();
    std::erase_if(others, [&](const Player* other) { return HasBlocked(player.world, other->id, player.id); });
    return others;
}

// The first effect's value1 is used as the ID of the item to give, so callers must only pass items
// whose first effect is of that kind.
void SurpriseOthers(Player& player, const game::ItemData& used) {
    SurpriseItemPresentInfoEvent surprise;
    surprise.Reason = game::SurpriseItemPresentReason::ItemEffectByField;
    surprise.ItemMstId = used.itemEffects[0].value1;
    surprise.Stack = 1;
    surprise.UserCharacterName = player.Get(statusShelf, player.id).name;
    surprise.UseItemMstId = used.id;
    for (Player* const other : ListSurprised(player)) {
        // Each recipient gets a record with its own number, so one player taking the surprise
        // doesn't affect the others. It is stored before it is sent, as TakeSurprise looks it up
        // in the store.
        const std::int64_t id = player.world.store.MakeNumber();
        other->Put(surprisesShelf, surprise, id);
        SendSurprise(*other, id, surprise);
    }
}

void AddPresentBox(Services& services) {
    services.login.push_back(WelcomeWithPresents);
    services.enterField.push_back(SendSurprises);
    services.On<game::ReferenceDeliveryBoxReq>(
        +[](Player& player, const game::RequestPacketBase&) { SendItemCount(player); });
    services.On(ListPresents);
    services.On(TakePresent);
    services.On(TakeSurprise);
}

} // namespace server
