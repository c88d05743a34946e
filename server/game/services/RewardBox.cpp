/*
 * Stores rewards for a player as separate entries, until they are collected or expire. AddToBox
 * splits goods into one entry for each currency or item, and UseRewardBox either lists the entries
 * or moves them into the bag through an Exchange. GetRewards hides expired entries from the
 * client, while RemoveExpired deletes them only when space is short. Each message goes through
 * Answer, which adds the number of rewards and the limit. Goods other than money and items don't
 * enter the box: AddToBox gives them to the player at once.
 */
#include "data/master/item/MasterItemData.h"
#include "net/message/SortIdMessages.h"
#include "server/game/Boxes.h"
#include "server/game/Inventory.h"

#include <utility>

// The temporary reward box, for rewards that didn't fit into the bag.

namespace server {
namespace {

using game::IntParamName, game::ItemFilterType, game::TradePacketParameter;
using game::TemporaryRewardBoxContentParameter, game::TemporaryRewardBoxParameter;
using BoxCode = game::TemporaryRewardBoxOperationCode;
using BoxResult = game::TemporaryRewardBoxResult;
using Rewards = std::map<std::int64_t, TemporaryRewardBoxContentParameter>;

constexpr Shelf<TemporaryRewardBoxContentParameter> rewardBoxShelf{"reward box"};
// The limit shown to the client. PutLeftoversIntoRewardBox stops at half of it.
constexpr std::size_t mostRewards = 1000;
constexpr std::int64_t rewardDays = 30;

// Ties the name under which a currency is stored in the box to its amount in a trade and to its
// filter in the list. Adding, listing and taking all loop over this table, so a currency without a
// row here would not be put into the box.
constexpr struct {
    IntParamName name;
    // A pointer to a member: `goods.*amount` reads or writes the field of this currency.
    std::int32_t TradePacketParameter::*amount;
    ItemFilterType filter;
} rewardMoney[] = {
    {IntParamName::Gold, &TradePacketParameter::gold, ItemFilterType::CurrencyZell},
    {IntParamName::KariGold, &TradePacketParameter::kariGold, ItemFilterType::CurrencyKariGold},
    {IntParamName::Gem, &TradePacketParameter::gem, ItemFilterType::CurrencyGem},
    {IntParamName::CasinoMedal, &TradePacketParameter::casinoMedal, ItemFilterType::CurrencyCasinoMedal},
};

// A reward without an expiration time never expires. The comparison must use the real time, as
// AddToBox sets the expiration by the same clock.
bool IsExpired(const World& world, const TemporaryRewardBoxContentParameter& reward) {
    return reward.ExpirationTime && reward.ExpirationTime->ticksOfUniversalTime <= world.GetRealTime().ticks;
}

// Excludes expired rewards. These stay stored, as the system clock may only be wrong temporarily.
Rewards GetRewards(const Player& player) {
    Rewards rewards = player.GetAll(rewardBoxShelf);
    std::erase_if(rewards, [&](const auto& reward) { return IsExpired(player.world, reward.second); });
    return rewards;
}

// Deletes the oldest expired rewards when new ones need their space.
void RemoveExpired(const Player& player, std::size_t added) {
    // Reads all stored rewards instead of calling GetRewards, because the expired ones are just
    // what it looks for and they take up space too.
    const Rewards rewards = player.GetAll(rewardBoxShelf);
    std::size_t count = rewards.size() + added;
    // With 990 stored and 15 added, the count is 1005, so up to five expired rewards are deleted,
    // lowest ID first. Rewards that are still valid stay even if the count remains too high;
    // AddToBox then decides whether to refuse.
    for (const auto& [id, reward] : rewards)
        if (count > mostRewards && IsExpired(player.world, reward)) {
            player.world.store.Remove(rewardBoxShelf, player.id, id);
            --count;
        }
}

void Answer(Player& player, TemporaryRewardBoxParameter answer, std::size_t count) {
    // ListRewards may already have filled in the filtered number, which a new NumberParam would
    // erase.
    if (!answer.NumberParam)
        answer.NumberParam.emplace();
    answer.NumberParam->Number = static_cast<std::int32_t>(count);
    answer.NumberParam->MaxNumber = static_cast<std::int32_t>(mostRewards);
    game::SortIdEvent event;
    event.OperationBinary = game::SortIdOperationCode::TemporaryRewardBox;
    event.TemporaryRewardBoxParam = std::move(answer);
    player.Send(event);
}

// Reduces a reward to what sorting and filtering need: the item's master data, or the currency's
// filter. An entry made by AddToBox has either an item or an amount of money, not both.
BoxContent Describe(const game::MasterDatas& tables, const TemporaryRewardBoxContentParameter& reward) {
    BoxContent content{.kind = reward.Item ? tables.masterItemData->GetById(reward.Item->ItemMstId) : nullptr};
    for (const auto& [name, amount, filter] : rewardMoney)
        if (reward.IntData && reward.IntData->ParamName == name)
            content.money = filter;
    return content;
}

void ListRewards(Player& player, const TemporaryRewardBoxParameter& request, TemporaryRewardBoxParameter answer) {
    const Rewards rewards = GetRewards(player);
    // Without a page, the response contains only the number of rewards and the limit.
    if (request.RequestPage) {
        std::map<std::int64_t, BoxContent> box;
        for (const auto& [id, reward] : rewards)
            box.emplace(id, Describe(player.world.tables, reward));
        const game::TemporaryRewardBoxPageParameter& page = *request.RequestPage;
        const BoxQuery query(page.StartIndex, page.EndIndex, page.SortCategory, page.InventoryFilters);
        answer.Contents.emplace();
        std::int32_t count = 0;
        // ListBox returns the IDs in the order to show and sets `count`. Each ID is looked up
        // again in `rewards`, from which the box was built.
        for (const std::int64_t id : ListBox(box, query, count)) {
            auto& listed = answer.Contents->emplace_back(rewards.at(id));
            // The expiration is stored in real time, but the client is sent in-game time. Only the
            // listed copy is converted.
            if (listed.ExpirationTime)
                listed.ExpirationTime = player.world.ToInGameTime(*listed.ExpirationTime);
        }
        // Has to come before Answer, which keeps this object and adds the total number of
        // unexpired rewards to it.
        answer.NumberParam.emplace().FilteredNumber.emplace(count);
    }
    Answer(player, std::move(answer), rewards.size());
}

// Takes as many rewards as fit into the bag; the others stay. The change to the inventory is sent after the response.
void TakeRewards(Player& player, const TemporaryRewardBoxParameter& request, TemporaryRewardBoxParameter answer) {
    Rewards rewards = GetRewards(player);
    Exchange exchange(player);
    std::vector<std::int64_t> taken;
    bool hasMissed = false, hasLeft = false;
    for (const std::int32_t id : request.RequestIds.value_or(std::vector<std::int32_t>())) {
        const auto reward = rewards.extract(id); // so that no reward is given twice
        // The ID is unknown, has expired, or was already handled in this request.
        if (!reward) {
            hasMissed = true;
            continue;
        }
        if (const auto& item = reward.mapped().Item) {
            // Checked before giving, so that one item that doesn't fit is skipped instead of
            // making the whole exchange fail. The skipped reward stays in the store, as its ID
            // isn't added to `taken`.
            if (!exchange.HasRoom(item->ItemMstId, item->Stack, item->BuildUp)) {
                hasLeft = true;
                continue;
            }
            exchange.Give(item->ItemMstId, item->Stack, item->BuildUp, item->LimitBreak);
        }
        // Money is given without a check for room. The fresh `goods` holds just this one amount.
        for (const auto& [name, amount, filter] : rewardMoney)
            if (const auto& money = reward.mapped().IntData; money && money->ParamName == name) {
                TradePacketParameter goods;
                goods.*amount = money->Value;
                exchange.Give(goods);
            }
        taken.push_back(id);
    }
    // Finish runs only if something was taken. If nothing was, a full bag takes precedence over
    // unknown IDs in the result. A request for the same ID twice, with room for it, takes the
    // reward once and reports PartReceived.
    answer.Result = !taken.empty() && exchange.Finish() != Exchange::Result::Success ? BoxResult::Failure
                    : taken.empty()        ? (hasLeft ? BoxResult::BagIsFull : BoxResult::NotFoundId)
                    : hasLeft || hasMissed ? BoxResult::PartReceived
                                           : BoxResult::Success;
    const bool isTaken = answer.Result == BoxResult::Success || answer.Result == BoxResult::PartReceived;
    // The rewards leave the box only after the exchange has succeeded; after a failure, they can
    // all be requested again.
    if (isTaken)
        for (const std::int64_t id : taken)
            player.world.store.Remove(rewardBoxShelf, player.id, id);
    // Reads the rewards again, so that the number no longer includes those just removed.
    Answer(player, std::move(answer), GetRewards(player).size());
    if (isTaken)
        exchange.SendUpdate(game::TradeType::TemporaryRewardBox);
}

void UseRewardBox(Player& player, const game::SortIdReq& request) {
    const TemporaryRewardBoxParameter asked = request.TemporaryRewardBoxParam.value_or(TemporaryRewardBoxParameter());
    TemporaryRewardBoxParameter answer;
    answer.Operation = asked.Operation;
    // Every other operation is answered as a listing, which without a page comes down to the
    // number of rewards.
    if (asked.Operation == BoxCode::Receive)
        TakeRewards(player, asked, std::move(answer));
    else
        ListRewards(player, asked, std::move(answer));
}

void SendRewardBox(Player& player) { // notifies the client of uncollected rewards
    TemporaryRewardBoxParameter news;
    news.Operation = BoxCode::GetNumber;
    if (const Rewards rewards = GetRewards(player); !rewards.empty())
        Answer(player, std::move(news), rewards.size());
}

// Returns false, and adds nothing, if the box would then contain more than `most` rewards.
bool AddToBox(Player& player, const TradePacketParameter& goods, game::TemporaryRewardBoxType source,
              const std::vector<std::int32_t>& values, std::size_t most) {
    // The entries are prepared first, because their number decides whether they fit. Goods with
    // 500 gold, 3 gems and two items become four entries. Nothing is stored until the check below
    // has passed.
    std::vector<TemporaryRewardBoxContentParameter> added;
    for (const auto& [name, amount, filter] : rewardMoney)
        if (goods.*amount > 0) {
            game::TradeIntParameter& money = added.emplace_back().IntData.emplace();
            money.ParamName = name;
            money.Value = goods.*amount;
        }
    for (const game::ItemDataPacketParameter& item : goods.itemDatas) {
        game::ItemEnhancedParameter& kept = added.emplace_back().Item.emplace();
        kept.ItemMstId = item.itemId;
        kept.Stack = item.itemStack;
        kept.BuildUp = item.buildup;
        kept.LimitBreak = item.LimitBreak;
    }
    // Has to come before the check for room, while the number of new entries is known but none is
    // stored yet.
    RemoveExpired(player, added.size());
    // Only unexpired rewards count here. With a limit of 500, 498 rewards and 3 new ones are
    // refused as a whole, not in part.
    if (GetRewards(player).size() + added.size() > most)
        return false;
    // Two clocks: the time of the defeat is kept in the time of the game world, but the expiration
    // in real time, which IsExpired compares.
    const std::int64_t now = player.world.GetTime().ticks, lasting = player.world.GetRealTime().ticks;
    for (TemporaryRewardBoxContentParameter& reward : added) {
        reward.Id = player.world.store.MakeNumber();
        reward.Type = source;
        reward.TypeValues = values;
        reward.ExpirationTime.emplace().ticksOfUniversalTime = lasting + rewardDays * game::DateTime::TicksPerDay;
        // Relies on the order of the enum: a source placed before EventAreaBoss gets a time of
        // defeat.
        if (source <= game::TemporaryRewardBoxType::EventAreaBoss) // these sources are defeated monsters
            reward.DestroyedTime.emplace().ticksOfUniversalTime = now;
        player.Put(rewardBoxShelf, reward, reward.Id);
    }
    // Comes after the check for room, so that a refusal gives the player nothing at all and the
    // caller still has all the goods to deal with.
    GiveAllExceptMoneyAndItems(player, goods);
    return true;
}

} // namespace

// Tells the client the outcome in either case, also when the box is full and nothing was added.
bool PutIntoRewardBox(Player& player, const TradePacketParameter& goods, game::TemporaryRewardBoxType source,
                      const std::vector<std::int32_t>& values) {
    const bool hasRoom = AddToBox(player, goods, source, values, mostRewards);
    TemporaryRewardBoxParameter news;
    news.Operation = BoxCode::AddRewardInfo;
    news.Result = hasRoom ? BoxResult::Success : BoxResult::AddRewardBoxIsFull;
    Answer(player, std::move(news), GetRewards(player).size());
    return hasRoom;
}

// Accepts rewards only up to 500, which leaves the other half of the box to PutIntoRewardBox. A
// refusal sends no message, so the caller has to act on the returned false.
bool PutLeftoversIntoRewardBox(Player& player, const TradePacketParameter& goods, game::TemporaryRewardBoxType source,
                               const std::vector<std::int32_t>& values) {
    const bool hasRoom = AddToBox(player, goods, source, values, mostRewards / 2);
    if (hasRoom)
        SendRewardBox(player);
    return hasRoom;
}

void AddRewardBox(Services& services) {
    services.login.push_back(SendRewardBox);
    services.On(&game::SortIdReq::OperationBinary, game::SortIdOperationCode::TemporaryRewardBox, UseRewardBox);
}

} // namespace server
