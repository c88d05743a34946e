/*
 * Lets players draw prizes from boxes, shows what they have drawn, and resets a box. Box joins the
 * master tables with the player's stored state and works on a copy of that state, which lasts only
 * if a handler puts it back on the shelf. A draw first picks its prizes on such copies, then pays
 * and delivers through an Exchange, and stores the state once that has succeeded. If the bag is
 * full, the items go to the warehouse and the payment is tried again. IsOpen has to succeed before
 * other methods of Box use its table rows.
 */
#include "data/master/Lottery.h"
#include "data/master/shop/MasterBoxGachaData.h"
#include "net/message/shop/BoxGachaMessages.h"
#include "platform/math/RandomEngine.h"
#include "server/game/Inventory.h"
#include "server/game/Missions.h"

#include <algorithm>
#include <optional>
#include <random>

// Box gacha: boxes with a fixed number of each prize, which are drawn until the box is empty.

namespace server {
namespace {

using game::BoxGachaData, game::BoxGachaItemData, game::BoxGachaItemMstIdWithStackParameter;
using Prizes = std::vector<BoxGachaItemMstIdWithStackParameter>;
using PrizeBoxResult = game::BoxGachaItemGetResult;

constexpr std::int32_t mostDraws = 30;

// The prizes that the player has drawn from each box.
constexpr Shelf<game::BoxGachaItemListEvent> boxShelf{"prize box"};

// Returns 0 for a prize that has no entry, so undrawn prizes needn't be listed.
std::int32_t Count(const Prizes& prizes, std::int32_t id) {
    const auto prize = std::ranges::find(prizes, id, &BoxGachaItemMstIdWithStackParameter::gachaItemMstId);
    return prize == prizes.end() ? 0 : prize->Stack;
}

// Keeps one entry per prize: drawing the same ID twice gives one entry with a stack of 2.
void AddOne(Prizes& prizes, std::int32_t id) {
    auto prize = std::ranges::find(prizes, id, &BoxGachaItemMstIdWithStackParameter::gachaItemMstId);
    if (prize == prizes.end()) {
        prize = prizes.emplace(prizes.end());
        prize->gachaItemMstId = id;
    }
    ++prize->Stack;
}

// Sums the money and appends the items without merging them. Other fields of `more` are not
// carried over, so a new kind of prize has to be added here too.
void Add(game::TradePacketParameter& goods, const game::TradePacketParameter& more) {
    goods.gold += more.gold;
    goods.gem += more.gem;
    goods.kariGold += more.kariGold;
    goods.itemDatas.insert(goods.itemDatas.end(), more.itemDatas.begin(), more.itemDatas.end());
}

// Tracks which prizes a player has drawn from a gacha box. Each prize can be drawn a limited number of times.
class Box {
public:
    // Searches the groups for the box, since its group is needed to find the boxes before it. With
    // an unknown ID the pointers stay null, but `state` is still read.
    Box(const Player& player, std::int32_t id) : state(player.Get(boxShelf, id)), _player(player) {
        const game::MasterDatas& tables = player.world.tables;
        for (const game::BoxGachaGroupData& group : tables.masterBoxGachaData->records)
            for (const BoxGachaData& box : group.datas)
                if (box.boxGachaId == id) {
                    // These pointers refer to the tables themselves, not to copies. IsOpen and
                    // IsLast depend on that when they compare addresses.
                    data = &box;
                    _group = &group;
                    lineup = tables.masterBoxGachaItemData->GetById(id);
                }
    }

    // Returns true if the box is available now, and the player has emptied the boxes before it.
    bool IsOpen() const {
        // `lineup` is set together with `data` and `_group`, so this one test also protects the
        // uses of the other two.
        if (!lineup || !data->IsInnerInterval(GetCalendar(_player.world).ticks))
            return false;
        // Walks through the group's array up to this box, so the order of the rows is the order in
        // which boxes open. The first box has nothing before it.
        for (const BoxGachaData* before = _group->datas.data(); before != data; ++before)
            if (!IsPassed(*before))
                return false;
        return true;
    }
    bool IsLast() const { return data == &_group->datas.back(); }

    // Draws one of the remaining prizes, weighted.
    const BoxGachaItemData* Draw() const {
        // Seeded once and then shared by the draws of all boxes and players.
        static game::Xorshift dice(std::random_device{}());
        return game::DrawByWeight(
            lineup->items,
            [this](const BoxGachaItemData& item) {
                // The weight counts once for each copy left: weight 5 with 8 of 10 drawn gives 5 *
                // 2 = 10, and an exhausted prize gives 0. The minimum of 1 keeps a prize with
                // weight 0 drawable; otherwise the box could never be emptied.
                return std::max(item.weight, 1) * (item.maxBuyNum - Count(state.ItemStateList, item.uniqueId));
            },
            [](std::int32_t total) { return game::UniformIntDistribution().Next(dice, 0, total - 1); });
    }

    // The price of a single draw. The caller multiplies it by the number of draws.
    game::TradePacketParameter GetPrice() const {
        game::TradePacketParameter price;
        price.gold = data->costZell;
        price.kariGold = data->costKariGold;
        AddItem(price, data->costItemId, data->costItemNum, 0);
        return price;
    }
    game::TradePacketParameter GetCompleteReward() const {
        game::TradePacketParameter reward;
        reward.gold = data->completeGetZell;
        reward.gem = data->completeGetGem;
        reward.kariGold = data->completeGetKariGold;
        AddItem(reward, data->completeGetItemId, data->completeGetItemNum, data->completeGetItemLevel);
        return reward;
    }
    static game::TradePacketParameter GetGoods(const BoxGachaItemData& prize) {
        game::TradePacketParameter goods;
        goods.gold = prize.zell;
        AddItem(goods, prize.itemId, prize.itemNum, prize.itemLevel);
        return goods;
    }

    const BoxGachaData* data = nullptr; // null if there is no such box
    const game::BoxGachaItemLineupData* lineup = nullptr;
    // A working copy. Changes are lost unless the handler puts it back on the shelf.
    game::BoxGachaItemListEvent state;

private:
    // Only prizes marked as reset rewards have to be used up, so other prizes may remain in an
    // earlier box. A box without a lineup counts as passed and doesn't lock the boxes after it.
    bool IsPassed(const BoxGachaData& box) const {
        const Prizes drawn = _player.Get(boxShelf, box.boxGachaId).ItemStateList;
        const auto* const prizes = _player.world.tables.masterBoxGachaItemData->GetById(box.boxGachaId);
        return !prizes || std::ranges::none_of(prizes->items, [&](const BoxGachaItemData& item) {
            return item.IsResetReward() && Count(drawn, item.uniqueId) < item.maxBuyNum;
        });
    }
    static void AddItem(game::TradePacketParameter& goods, std::int32_t itemId, std::int32_t count,
                        std::int32_t level) {
        // ID 0 in the tables means that there is no item, so no entry is made for it.
        if (itemId == 0)
            return;
        game::ItemDataPacketParameter& item = goods.itemDatas.emplace_back();
        item.itemId = itemId;
        item.itemStack = count;
        item.buildup = level;
    }

    const Player& _player;
    const game::BoxGachaGroupData* _group = nullptr;
};

void List(Player& player, const game::BoxGachaItemListReq& request) {
    // The shelf holds the message type itself, so the stored state is sent without conversion.
    player.Send(player.Get(boxShelf, request.BoxGachaId));
}

// The client gets one answer for the three kinds of shortage. Any other failure is reported as a
// lack of space.
PrizeBoxResult ToResult(Exchange::Result result) {
    switch (result) {
        case Exchange::Result::Success:
            return PrizeBoxResult::Success;
        case Exchange::Result::NotEnoughMaterial:
        case Exchange::Result::NotEnoughMoney:
        case Exchange::Result::NotEnoughKariGold:
            return PrizeBoxResult::HaveNotCostItem;
        default:
            return PrizeBoxResult::ItemBagOrStorageFull;
    }
}

// Called when the bag is full. Moves all items from `goods` to the warehouse, and leaves only money. Returns the
// changes to the warehouse for Keep, or nothing if it has too few free slots.
std::optional<game::InventoryDiffPacketParameter> Store(Player& player, game::TradePacketParameter& goods) {
    Exchange maker(player); // only creates the items, and is then discarded
    // With an empty bag, what Give adds is exactly the set of new items.
    maker.bag.clear();
    game::TradePacketParameter items;
    // The swap empties the caller's list even if the warehouse turns out to be too small. The
    // caller then gives up, so the loss has no effect.
    items.itemDatas.swap(goods.itemDatas);
    maker.Give(items);
    const Items before = player.GetAll(storageShelf);
    Items storage = before;
    for (const auto& [uniqueId, item] : maker.bag)
        Put(player.world.tables, storage, item);
    // Checked after all items have been put in. Exactly reaching the quota is allowed.
    if (CountPlaces(player.world.tables, storage) > maker.wallet.itemStorageQuota)
        return std::nullopt;
    return Compare(before, storage);
}

void Draw(Player& player, const game::BoxGachaItemGetReq& request) {
    game::BoxGachaItemGetEvent answer;
    Box box(player, request.BoxGachaId);
    // IsOpen also rejects unknown boxes, so it has to come before anything that reads the box's
    // row. The limits on the count bound the loop and the price.
    if (!box.IsOpen() || request.OrderCount < 1 || request.OrderCount > mostDraws)
        return player.Send(answer);
    Prizes prizes;
    game::TradePacketParameter goods, completeReward;
    for (std::int32_t i = 0; i < request.OrderCount; ++i) {
        const BoxGachaItemData* const prize = box.Draw();
        // If the box runs out midway, the whole request is refused: with 3 prizes left, an order
        // of 10 yields nothing and costs nothing, because so far only local copies have changed.
        if (!prize) {
            answer.Result = PrizeBoxResult::EmptyGachaBox;
            return player.Send(answer);
        }
        // Recorded at once, so that the next draw of this loop sees one copy less. `prizes` holds
        // just this request's draws, for the answer.
        AddOne(box.state.ItemStateList, prize->uniqueId);
        AddOne(prizes, prize->uniqueId);
        Add(goods, Box::GetGoods(*prize));
    }
    // The extra draw only tests whether a prize is left, and its result is discarded. IsGetComp is
    // stored with the state and isn't cleared by Reset, so the reward for completion is given
    // once.
    if (!box.state.IsGetComp && !box.Draw()) {
        box.state.IsGetComp = true;
        completeReward = box.GetCompleteReward();
        Add(goods, completeReward);
    }

    // Optional, so that a second attempt can start with a fresh Exchange. The first one already
    // contains the price and the prizes.
    std::optional<Exchange> exchange(std::in_place, player);
    // Captures by reference, so a second call uses the new Exchange and the `goods` that Store has
    // reduced to money.
    const auto trade = [&] {
        exchange->Take(box.GetPrice(), request.OrderCount);
        if (exchange->Check() == Exchange::Result::Success) // the prizes can't pay for the draw
            exchange->Give(goods);
        return exchange->Finish();
    };
    std::optional<game::InventoryDiffPacketParameter> stored;
    Exchange::Result result = trade();
    // Moves all items to the warehouse, even if some would have fitted into the bag. The second
    // attempt still takes the price and gives the money prizes.
    if (result == Exchange::Result::BagIsFull && (stored = Store(player, goods))) {
        exchange.emplace(player);
        result = trade();
    }
    answer.Result = ToResult(result);
    if (answer.Result != PrizeBoxResult::Success)
        return player.Send(answer);
    // Has to wait until the payment has succeeded; before that, the items would be handed out for
    // free.
    if (stored)
        Keep(player, storageShelf, *stored);
    (stored ? answer.GetStorageItem : answer.GetBagItem) = prizes;
    (stored ? answer.GetStorageCompleteItem : answer.GetBagCompleteItem) = completeReward;
    // Stored only now, so a failed payment doesn't use up prizes.
    player.Put(boxShelf, box.state, request.BoxGachaId);
    player.Send(answer);
    game::InventoryUpdateEvent update = exchange->MakeAnswer(game::TradeType::BoxGacha, request.BoxGachaId);
    // The exchange covers the bag and the wallet, so the changes to the warehouse are added by
    // hand.
    if (stored)
        update.Storage = *stored;
    player.Send(update);
}

void Reset(Player& player, const game::BoxGachaResetReq& request) {
    game::BoxGachaResetEvent answer;
    Box box(player, request.BoxGachaId);
    // IsOpen comes first because the other tests read the box's row. Only the last box of a group
    // can be reset, and not before something has been drawn from it, so repeated requests don't
    // raise ResetCount.
    if (box.IsOpen() && box.IsLast() && box.data->IsResetGachaBox() && !box.state.ItemStateList.empty()) {
        box.state.ItemStateList.clear();
        ++box.state.ResetCount;
        player.Put(boxShelf, box.state, request.BoxGachaId);
        answer.Result = game::BoxGachaResetResult::Success;
    }
    player.Send(answer);
}

} // namespace

void AddBoxGacha(Services& services) {
    services.On(List);
    services.On(Draw);
    services.On(Reset);
}

} // namespace server
