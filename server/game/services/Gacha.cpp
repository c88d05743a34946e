/*
 * Sells prize draws for gems or tickets and describes them to the client's web views. Both kinds
 * of purchase put the price and the prizes from GivePrizes into one Exchange, and count the draw
 * only after Finish has succeeded. The older ticket requests are converted step by step until they
 * reach DrawForTickets. HandleGachaRequest runs on a web thread with its own Store; it reads the
 * same tables and counters but changes nothing.
 */
#include "core/json/JsonEncoder.h"
#include "data/master/Lottery.h"
#include "net/message/ConnectionMessages.h"
#include "net/message/shop/ShopMessages.h"
#include "net/message/shop/WebApiResponse.h"
#include "platform/math/RandomEngine.h"
#include "server/game/Inventory.h"
#include "server/game/Missions.h"
#include "server/game/PrizeDraws.h"
#include "server/web/WebPage.h"
#include "world/tables/PrizeDraws.h"

#include <algorithm>
#include <charconv>
#include <random>
#include <string_view>

// The shop's gacha. Payment and delivery are one transaction, so a lost connection can't separate them.

namespace server {
namespace {

using game::GachaResult, game::GachaRewardParam, game::JsonArray, game::JsonEncoder, game::JsonObject,
    game::WebApiResponse;
using world::Chance, world::DrawSet;
using PrizeDraw = world::Draw; // not the enumeration world::PrizeDraw, which contains the IDs
using Result = Exchange::Result;

// Counts a player's use of a gacha. Paid draws are counted per set, with the key gacha ID x 100 + set; free draws per
// gacha and day.
struct DrawCount : game::ParameterPacketBase {
    game::PacketMembers GetMembers() const override;

    std::int32_t count = 0;
    std::int32_t day = 0; // the day of the counted free draws
};
PACKET_MEMBERS(DrawCount, {0, &Self::count}, {1, &Self::day})
constexpr Shelf<DrawCount> drawShelf{"prize draws"}, freeDrawShelf{"free prize draws"};

// Draw 12 with set 3 gives 1203. Set IDs must stay below 100, or the numbers of two draws would
// collide: set 103 of draw 12 would equal set 3 of draw 13.
std::int64_t GetSetNumber(const PrizeDraw& draw, const DrawSet& set) { return draw.id * 100 + set.id; }

// Returns a pointer into the table itself and not to a copy, so draws can be compared by address,
// as Buy and DescribeSteps do.
const PrizeDraw* FindDraw(std::int32_t id) {
    const auto* const found = std::ranges::find(world::draws, id, &PrizeDraw::id);
    return found == std::end(world::draws) ? nullptr : found;
}
const DrawSet* FindSet(const PrizeDraw& draw, std::int32_t id) {
    const auto found = std::ranges::find(draw.sets, id, &DrawSet::id);
    return found == draw.sets.end() ? nullptr : &*found;
}

// Counts whole days in server time, so the free draws renew at midnight there and not at midnight
// UTC.
std::int32_t GetDay(std::int64_t utcTicks) {
    return static_cast<std::int32_t>(game::ServerTime::UtcTicksToServerTime(utcTicks).ticks /
                                     game::DateTime::TicksPerDay);
}
std::int32_t CountFreeDraws(const Store& store, std::int32_t player, const PrizeDraw& draw, std::int32_t day) {
    const DrawCount used = store.Get(freeDrawShelf, player, draw.id);
    // A count from another day is ignored, so nothing has to be reset at midnight. With one free
    // draw a day and a stored count of 1 for day 50, the result is 0 on day 50 and 1 on day 51.
    return draw.freeEachDay - (used.day == day ? used.count : 0);
}
// Has a meaning only for sets with a limit. A limit of 0 stands for unlimited, so callers must
// test that first.
std::int32_t CountRemaining(const Store& store, std::int32_t player, const PrizeDraw& draw, const DrawSet& set) {
    return set.limit - store.Get(drawShelf, player, GetSetNumber(draw, set)).count;
}

// Returns the first step of a step-up gacha that the player hasn't drawn yet, or null if all are done.
const PrizeDraw* FindStep(const Store& store, std::int32_t player, std::int32_t group) {
    // The order in the table is the order of the steps. A step counts as done once its first set
    // has been drawn, so a step needs at least one set.
    for (const PrizeDraw& draw : world::draws)
        if (draw.group == group && store.Get(drawShelf, player, GetSetNumber(draw, draw.sets[0])).count == 0)
            return &draw;
    return nullptr;
}

const Chance& DrawOne(std::span<const Chance> chances) {
    // Seeded once and then shared by later calls without a lock. The functions for the web thread
    // don't draw.
    static game::Xorshift dice(std::random_device{}());
    // The chances need a positive total weight: the roll goes from 0 to total - 1, and the result
    // is dereferenced at once.
    return *game::DrawByWeight(
        chances, [](const Chance& chance) { return chance.weight; },
        [](std::int32_t total) { return game::UniformIntDistribution().Next(dice, 0, total - 1); });
}

std::vector<GachaRewardParam> GivePrizes(const Player& player, Exchange& exchange, const PrizeDraw& draw,
                                         const DrawSet& set) {
    // True until this set has been drawn once. The counter must therefore be raised after the
    // prizes are chosen, not before.
    const bool welcomes = !set.welcomes.empty() && player.Get(drawShelf, GetSetNumber(draw, set)).count == 0;
    std::vector<GachaRewardParam> rewards;
    for (std::int32_t i = 0; i < set.count; ++i) {
        // Only the first prize comes from the welcome list. A set of 10 drawn for the first time
        // gives one prize from there and nine from the normal chances.
        const Chance& chance = DrawOne(welcomes && i == 0 ? set.welcomes : draw.chances);
        // Merely adds the prize to the exchange. The caller still has to call Finish, and must
        // discard the returned list if that fails.
        exchange.Give(chance.item, chance.count);
        GachaRewardParam& reward = rewards.emplace_back();
        reward.RewardItem = chance.item;
        reward.Quantity = chance.count;
        reward.Rarity = static_cast<game::RareClass>(chance.rarity);
    }
    return rewards;
}

// Called for free draws and ticket draws too, so these also use up a set's limit and its welcome
// prize. Call it after a successful Finish, or a failed purchase would count.
void CountDraw(const Player& player, const PrizeDraw& draw, const DrawSet& set) {
    DrawCount count = player.Get(drawShelf, GetSetNumber(draw, set));
    ++count.count;
    player.Put(drawShelf, count, GetSetNumber(draw, set));
}

// Draws for gems. Charges the player who is logged in on this connection, whatever token the request contains.

WebApiResponse Buy(Player& player, const game::BuyGachaReq& request, Exchange& exchange,
                   std::vector<GachaRewardParam>& rewards) {
    const PrizeDraw* const draw = FindDraw(request.GachaId);
    // Null for an unknown draw, an unknown set, or a draw that costs tickets. The last matters
    // because the price of such a set is a number of tickets and must not be charged as gems. A
    // set that isn't null implies a valid draw.
    const DrawSet* const set = draw && draw->ticket == 0 ? FindSet(*draw, request.GachaSetId) : nullptr;
    if (!set || draw->group != request.GroupGId)
        return WebApiResponse::InvalidId;
    if (request.DiscountId != 0)
        return WebApiResponse::InvalidDiscountId;
    const Store& store = player.world.store;
    const std::int32_t day = GetDay(player.world.GetRealTime().ticks);
    const bool isFree = request.RevolvingType == game::GachaRevolvingType::gacha_daily_free;
    if (isFree && CountFreeDraws(store, player.id, *draw, day) < 1)
        return WebApiResponse::NotEnoughFree;
    // In a step-up group only the current step can be bought, so steps can be neither skipped nor
    // repeated. After the last one FindStep returns null, which differs from every draw.
    if ((set->limit != 0 && CountRemaining(store, player.id, *draw, *set) < 1) ||
        (draw->group != 0 && FindStep(store, player.id, draw->group) != draw))
        return WebApiResponse::ExceededRevolving;
    // The balance isn't compared with the price here; a shortage shows in the result of Finish.
    if (!isFree)
        exchange.wallet.gem -= set->price;
    // The prizes have to be chosen before Finish, since whether they fit into the bag decides
    // whether the payment goes through.
    rewards = GivePrizes(player, exchange, *draw, *set);
    const Result result = exchange.Finish();
    if (result != Result::Success) {
        // These prizes were drawn but not delivered, so the client must not see them.
        rewards.clear();
        return result == Result::NotEnoughGem ? WebApiResponse::NotEnoughGem
               : result == Result::BagIsFull  ? WebApiResponse::BagIsFull
                                              : WebApiResponse::ImpossibleToAcquire;
    }
    if (isFree) {
        DrawCount used = player.Get(freeDrawShelf, draw->id);
        // Continues today's count or starts a new one. A stored count of 2 for day 50 becomes 3 on
        // day 50, but 1 on day 51.
        used.count = used.day == day ? used.count + 1 : 1;
        used.day = day;
        player.Put(freeDrawShelf, used, draw->id);
    }
    CountDraw(player, *draw, *set);
    return WebApiResponse::Success;
}

void BuyForGems(Player& player, const game::BuyGachaReq& request) {
    game::BuyGachaEvent answer;
    answer.GachaId = request.GachaId;
    answer.Revolving = request.RevolvingType;
    Exchange exchange(player);
    // Fills the rewards as well, and leaves them empty if the purchase fails.
    answer.Result = Buy(player, request, exchange, answer.Rewards);
    const game::InventoryDiffPacketParameter& changes = exchange.GetChanges();
    if (answer.Result == WebApiResponse::Success) {
        answer.GetItems = changes.ItemGet.itemDatas;
        answer.ChangeItems = changes.ItemChange.itemDatas;
        answer.LoseItems = changes.ItemLose.itemDatas;
    }
    // Read from the store and not from the exchange, whose wallet has already lost the price even
    // when the purchase failed.
    const game::TradePacketParameter wallet = player.Get(walletShelf);
    answer.AfterGem = wallet.gem;
    answer.AfterGold = wallet.gold;
    player.Send(answer);
}

// Draws for tickets

void ListTicketDraws(Player& player, const game::GachaListReq&) {
    game::GachaListEvent answer;
    for (const PrizeDraw& draw : world::draws) {
        if (draw.ticket == 0)
            continue;
        game::GachaParam& param = answer.GachaList.emplace_back();
        param.GachaId = draw.id;
        param.CostItemMstId = draw.ticket;
        for (const DrawSet& set : draw.sets) {
            game::GachaRotationPatternParameter& pattern = param.rotationPattern.emplace_back();
            pattern.rotationId = set.id;
            // The packet has one byte each for the price and the count, so values in the table
            // must not exceed 255; 256 would arrive as 0.
            pattern.costNumber = static_cast<std::uint8_t>(set.price);
            pattern.continuation = static_cast<std::uint8_t>(set.count);
        }
        game::GachaLotParam& lot = param.LotParams.emplace_back();
        for (const Chance& chance : draw.chances) {
            // The packet has two levels, a rarity and then an item within it. Here an entry of the
            // table becomes a rarity of its own with a single item, so RarityWeight alone decides:
            // weights 70 and 30 mean 70% and 30%, whatever the item's weight of 1.
            game::GachaOneRarityParam& rarity = lot.GachaRaritys.emplace_back();
            rarity.RarityWeight = chance.weight;
            game::GachaItemParam& item = rarity.GachaItems.emplace_back();
            item.RewardItem = chance.item;
            item.Quantity = chance.count;
            item.RewardWeight = 1;
        }
    }
    player.Send(answer);
}

void DrawForTickets(Player& player, const game::GachaExecReq3& request) {
    game::GachaExecEvent answer;
    answer.GachaId = request.GachaId;
    const PrizeDraw* const draw = FindDraw(request.GachaId);
    // The counterpart of the test in Buy: draws for gems have ticket 0 and are refused here.
    const DrawSet* const set = draw && draw->ticket != 0 ? FindSet(*draw, request.GachaRotationId) : nullptr;
    if (!set) {
        answer.Result = GachaResult::InvalidId;
        return player.Send(answer);
    }
    Exchange exchange(player);
    // For these draws the price is the number of tickets.
    exchange.TakeAny(draw->ticket, set->price);
    answer.Rewards = GivePrizes(player, exchange, *draw, *set);
    const Result result = exchange.Finish();
    if (result != Result::Success) {
        answer.Rewards.clear();
        answer.Result = result == Result::NotEnoughMaterial ? GachaResult::NotEnoughTicket
                        : result == Result::BagIsFull       ? GachaResult::BagIsFull
                                                            : GachaResult::AcquisitionUpperLimit;
        return player.Send(answer);
    }
    CountDraw(player, *draw, *set);
    // Adds up the draws of all sets of this gacha. As CountDraw has already run, the current one
    // is included.
    for (const DrawSet& each : draw->sets)
        answer.GachaCount += player.Get(drawShelf, GetSetNumber(*draw, each)).count;
    game::GachaAfterStatusEvent status;
    // The exchange's wallet can be used at this point because Finish has succeeded. After a
    // failure only the answer is sent, without this status.
    status.Gold = exchange.wallet.gold;
    status.GetItems = exchange.GetChanges().ItemGet.itemDatas;
    status.ChangeItems = exchange.GetChanges().ItemChange.itemDatas;
    status.LoseItems = exchange.GetChanges().ItemLose.itemDatas;
    player.Send(status);
    player.Send(answer);
}

// Older versions of the protocol don't contain the number of prizes, and the oldest only contains the ticket.

void DrawForTicket(Player& player, const game::GachaExecReq2& request) {
    game::GachaExecReq3 whole;
    whole.GachaId = request.GachaId;
    // This request doesn't choose a set, so the first one in the table applies. For an unknown
    // gacha the set is left unset, and DrawForTickets then answers with InvalidId.
    if (const PrizeDraw* const draw = FindDraw(request.GachaId))
        whole.GachaRotationId = draw->sets[0].id;
    DrawForTickets(player, whole);
}

void DrawForAnyTicket(Player& player, const game::GachaExecReq& request) {
    const std::int32_t ticket = player.Get(bagShelf, request.itemUniqueId).itemId;
    const auto* const draw = std::ranges::find(world::draws, ticket, &PrizeDraw::ticket);
    game::GachaExecReq2 whole;
    // Ticket 0 must be excluded, because draws for gems have that value in the table and the
    // search would find one of them. If several draws take the same ticket, the first is used.
    if (ticket != 0 && draw != std::end(world::draws))
        whole.GachaId = draw->id;
    DrawForTicket(player, whole);
}

// Responses of the web service. The JSON contains IDs without names, which the client finds in its own tables.

JsonArray DescribeSets(const Store& store, std::int32_t player, const PrizeDraw& draw) {
    JsonArray sets;
    for (const DrawSet& set : draw.sets) {
        JsonObject json;
        json.Set("set_id", set.id);
        json.Set("price", set.price);
        json.Set("stack", set.count);
        json.Set("buy_limit_flg", set.limit != 0);
        // An unlimited set also reports 0, so the flag before it is what distinguishes it from a
        // set that is used up.
        json.Set("buy_limit_remain", set.limit != 0 ? CountRemaining(store, player, draw, set) : 0);
        sets.emplace_back(std::move(json));
    }
    return sets;
}

JsonArray ListDrawsForGems(const Store& store, std::int32_t player, std::int32_t day) {
    JsonArray list;
    for (const PrizeDraw& draw : world::draws) {
        // Step-up draws are left out here; the client gets them through ListStepGroups and
        // DescribeSteps.
        if (draw.ticket != 0 || draw.group != 0)
            continue;
        JsonObject json;
        json.Set("gacha_id", draw.id);
        json.Set("is_purchase_available", true);
        json.Set("free_remaining", CountFreeDraws(store, player, draw, day));
        json.Set("gacha_set", DescribeSets(store, player, draw));
        list.emplace_back(std::move(json));
    }
    return list;
}

JsonObject DescribeDraw(const Store& store, std::int32_t player, const PrizeDraw& draw) {
    JsonObject json;
    json.Set("gacha_id", draw.id);
    json.Set("gacha_set", DescribeSets(store, player, draw));
    return json;
}

JsonArray ListStepGroups() {
    JsonObject group;
    // The list has one fixed group and doesn't depend on the player's progress.
    group.Set("group_gacha_id", world::StepGroup);
    JsonArray list;
    list.emplace_back(std::move(group));
    return list;
}

JsonObject DescribeSteps(const Store& store, std::int32_t player, std::int32_t group) {
    const PrizeDraw* const current = FindStep(store, player, group);
    const PrizeDraw* shown = current;
    JsonObject json;
    // Runs to the end without a break, so the last matching draw wins. While a step remains, the
    // condition is false and the current step stays.
    for (const PrizeDraw& draw : world::draws)
        if (!current && draw.group == group)
            shown = &draw; // shows the last step once the player has drawn all steps
    // No draw belongs to this group, so there is nothing to describe and the object stays empty.
    if (!shown)
        return json;
    JsonArray lineup;
    for (const PrizeDraw& draw : world::draws) {
        if (draw.group != group)
            continue;
        JsonObject step;
        step.Set("is_current_gacha", &draw == shown);
        // Without a current step all steps are done, so the whole lineup is marked and not just
        // the one shown.
        step.Set("explain1", current ? "" : "Soldout");
        lineup.emplace_back(std::move(step));
    }
    json.Set("group_gacha_id", group);
    json.Set("site_group_gacha_id", group);
    json.Set("gacha_id", shown->id);
    json.Set("gacha_lineup", std::move(lineup));
    json.Set("gacha_set", DescribeSets(store, player, *shown));
    return json;
}

// Lists all drop rates, from the same table that the server draws from.
std::string MakeChancePage(const PrizeDraw& draw, const std::map<std::string, std::string>& form) {
    std::int32_t total = 0;
    for (const Chance& chance : draw.chances)
        total += chance.weight;
    std::string rows;
    for (const Chance& chance : draw.chances) {
        // Adding half the total rounds to the nearest value. Weight 2 of 3 gives (20000 + 1) / 3 =
        // 6667, shown as 66.67%. The rows are rounded separately, so they may not add up to
        // exactly 100%: three equal weights show 33.33% each.
        const std::int32_t hundredths = (chance.weight * 10'000 + total / 2) / total; // of a percent
        // Adding 100 keeps a leading zero in the decimals. For 305 this makes "105", whose first
        // digit becomes the point, so the page shows 3 and .05.
        std::string rest = std::to_string(100 + hundredths % 100);
        rest[0] = '.';
        rows.append("<tr><td>");
        for (std::int32_t star = 0; star < chance.rarity; ++star)
            rows.append("★");
        rows.append("</td><td>").append(WebText{chance.name, chance.englishName}.Get(form));
        rows.append(" ×").append(std::to_string(chance.count));
        rows.append("</td><td>").append(std::to_string(hundredths / 100)).append(rest).append("%</td></tr>");
    }
    std::string welcomes;
    // Shows the special prizes of a first draw, which GivePrizes takes from the same list. They
    // have no part in the rates of the table.
    for (const DrawSet& set : draw.sets)
        if (!set.welcomes.empty()) {
            const std::string count = std::to_string(set.count);
            welcomes.append(WebText::IsEnglish(form) ? "The first time you draw " + count + ", one of them is:"
                                                     : "はじめて" + count + "回まとめて引くと、ひとつは：");
            for (const Chance& chance : set.welcomes)
                welcomes.append("<br>").append(WebText{chance.name, chance.englishName}.Get(form));
        }
    return MakeWebPage(WebText{"確率", "Chances"}.Get(form), welcomes + "<table>" + rows + "</table>");
}

std::int32_t ReadNumber(std::string_view text) { // 0 if it isn't a number
    std::int32_t number = 0;
    // Leaves the number untouched if the text doesn't start with one or if the value is out of
    // range, so the 0 above is needed. Trailing characters are ignored: "12a" gives 12.
    std::from_chars(text.data(), text.data() + text.size(), number);
    return number;
}

} // namespace

std::optional<std::string> HandleGachaRequest(const std::string& database, const std::string& account,
                                              const std::string& path, const std::map<std::string, std::string>& form,
                                              const game::DateTime& utcNow) {
    // A missing field reads as 0, the same as one that isn't a number.
    const auto getNumber = [&](const char* field) {
        const auto found = form.find(field);
        return found == form.end() ? 0 : ReadNumber(found->second);
    };
    if (path == "information/detail_app/") {
        // The page's ID is the draw's ID plus a fixed offset. If the offset were 1000, page 1012
        // would show draw 12. This page is the same for all players, so it is answered before a
        // database is opened.
        const PrizeDraw* const draw = FindDraw(getNumber("information_id") - world::firstChancePage);
        return draw ? std::optional(MakeChancePage(*draw, form)) : std::nullopt;
    }
    // Keeps requests for other paths from opening a database connection.
    if (!path.starts_with("gacha/") && !path.starts_with("group_gacha/"))
        return std::nullopt;
    const Store store(database); // on a separate connection, as this runs on a thread of the web service
    // An account without a character becomes player 0, so the lists can still be shown.
    const std::int32_t player = store.FindCharacter(account).value_or(0), day = GetDay(utcNow.ticks);
    if (path == "gacha/")
        return JsonEncoder::Encode(ListDrawsForGems(store, player, day));
    if (path == "gacha/detail/") {
        const PrizeDraw* const draw = FindDraw(getNumber("gacha_id"));
        // An unknown gacha gives an empty object and not nullopt, which stands for a path that
        // isn't handled here.
        return JsonEncoder::Encode(draw ? DescribeDraw(store, player, *draw) : JsonObject());
    }
    if (path == "group_gacha/list_step_up_gacha/")
        return JsonEncoder::Encode(ListStepGroups());
    if (path == "group_gacha/detail_step_up_gacha/")
        return JsonEncoder::Encode(DescribeSteps(store, player, getNumber("group_gacha_id")));
    if (path == "gacha/get_remain_free/") {
        std::int32_t count = 0;
        // Skips draws that offer no free ones, so a count left from earlier draws can't lower the
        // sum.
        for (const PrizeDraw& draw : world::draws)
            count += draw.freeEachDay > 0 ? CountFreeDraws(store, player, draw, day) : 0;
        JsonObject json;
        json.Set("gacha_number", count);
        return JsonEncoder::Encode(std::move(json));
    }
    return std::nullopt;
}

void AddGacha(Services& services) {
    services.On(BuyForGems);
    services.On(ListTicketDraws);
    // This and the next two handle the three forms of the ticket request, from the most detailed
    // to the one that names only the ticket.
    services.On(DrawForTickets);
    services.On(DrawForTicket);
    services.On(DrawForAnyTicket);
}

} // namespace server
