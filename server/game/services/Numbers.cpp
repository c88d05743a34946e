/*
 * Holds one draw per shop and calendar day, numbered by GetHeldTimes. The draw and each player's
 * tickets are stored under the same key from GetDrawKey. Nothing has to run at midnight: GetDraw
 * picks the winning number when a finished day is first asked for. Players buy for today only, and
 * collect prizes ticket by ticket during the following days. Payments and prizes go through an
 * Exchange, and tickets are only changed after its Finish has succeeded.
 */
#include "server/game/Numbers.h"

#include "data/master/casino/MasterCasinoNumbersShopData.h"
#include "data/rules/casino/NumbersUtil.h"
#include "server/game/Inventory.h"
#include "server/game/Missions.h"

#include <algorithm>
#include <random>

// The numbers lottery: sells tickets, draws the winning numbers and pays prizes. All numbers are equally likely.

namespace server {

using game::CasinoNumbersEvent, game::CasinoNumbersReq, game::CasinoNumbersResult, game::NumbersUtil;

// The winning number stays empty until the day is over and somebody asks for the draw.
PACKET_MEMBERS(NumbersDraw, {0, &Self::winningNumber}, {1, &Self::soldCount})
PACKET_MEMBERS(NumbersTickets, {0, &Self::tickets})

std::int32_t GetHeldTimes(const game::DateTime& calendar) {
    // Draws are counted from 1, and the division drops the time of day: 1 January 2026 is draw 1,
    // and 2 January at 15:00 is draw 2. A different first day would change the keys of all stored
    // draws and tickets.
    static const game::DateTime first(2026, 1, 1);
    return static_cast<std::int32_t>((calendar.ticks - first.ticks) / game::DateTime::TicksPerDay) + 1;
}

namespace {

// If today is draw 20, prizes of the draws 13 to 19 can be collected.
constexpr std::int32_t mostDaysForPrizes = 7;

std::int32_t GetToday(const Player& player) { return GetHeldTimes(GetRealCalendar(player.world)); }

// Returns the end of the draw's day, as in-game time.
game::DateTimePacket GetEndOf(const Player& player, std::int32_t heldTimes) {
    // The calendar and the in-game time can differ, so only the time since the calendar's midnight
    // is used. At 15:00, today's draw ends at now - 15 hours + 1 day, so in 9 hours.
    const std::int64_t now = player.world.GetTime().ticks, calendar = GetRealCalendar(player.world).ticks;
    const std::int64_t today = calendar - calendar % game::DateTime::TicksPerDay;
    game::DateTimePacket end;
    end.ticksOfUniversalTime =
        now + today - calendar + std::int64_t{heldTimes - GetToday(player) + 1} * game::DateTime::TicksPerDay;
    return end;
}

// Draws are stored for owner 0, as all players share them.
NumbersDraw GetDraw(const Player& player, std::int32_t numbersId, std::int32_t heldTimes) {
    const std::int64_t key = GetDrawKey(numbersId, heldTimes);
    NumbersDraw draw = player.world.store.Get(numbersDrawShelf, 0, key);
    // Today's draw stays without a number, so nobody can learn it while tickets are still sold.
    if (draw.winningNumber.empty() && heldTimes < GetToday(player)) {
        std::random_device random;
        draw.winningNumber =
            NumbersUtil::Split(std::uniform_int_distribution<std::int32_t>(0, NumbersUtil::NumberMax)(random));
        // Stored at once, as every later call must see the same number.
        player.world.store.Put(numbersDrawShelf, 0, key, draw);
    }
    return draw;
}

// Returns the first draw with an uncollected prize. Draws in which the player has won come before those with only
// consolation prizes.
std::int32_t ChooseDraw(const Player& player, std::int32_t numbersId) {
    const std::int32_t today = GetToday(player);
    // The result if nothing is left to collect: yesterday's draw.
    std::int32_t chosen = today - 1;
    for (std::int32_t day = today - mostDaysForPrizes; day < today; ++day)
        for (const auto& ticket : player.Get(numbersTicketsShelf, GetDrawKey(numbersId, day)).tickets) {
            if (ticket.isExchange)
                continue;
            // Goes from the oldest day to the newest, so the first match is the winning draw that
            // expires soonest. If today is 20, with a losing ticket in draw 14 and a winning one
            // in 17, the result is 17; without the winning one it is 14.
            if (NumbersUtil::GetMatch(ticket.number, GetDraw(player, numbersId, day).winningNumber) !=
                game::NumbersMatchDigitType::NotMatch)
                return day;
            chosen = std::min(chosen, day);
        }
    return chosen;
}

CasinoNumbersEvent MakeAnswer(const CasinoNumbersReq& request, CasinoNumbersResult result) {
    CasinoNumbersEvent answer;
    answer.Operation = request.Operation;
    answer.Result = result;
    // Repeats the draw from the request; ListNumbers replaces it with the one it shows.
    answer.HeldTimes = request.HeldTimes;
    return answer;
}

// Sends the refusal itself if the shop is unknown, so callers just return on null.
const game::CasinoNumbersShopData* FindShop(const Player& player, const CasinoNumbersReq& request) {
    const auto* const shop = player.world.tables.masterCasinoNumbersShopData->GetById(request.NumbersId);
    if (!shop)
        player.Send(MakeAnswer(request, CasinoNumbersResult::NotFoundNumbersId));
    return shop;
}

// Answers both list operations, which differ only in the draw: today's for buying, or the one from
// ChooseDraw for collecting.
void ListNumbers(Player& player, const CasinoNumbersReq& request) {
    if (!FindShop(player, request))
        return;
    const std::int32_t today = GetToday(player);
    CasinoNumbersEvent answer = MakeAnswer(request, CasinoNumbersResult::Success);
    answer.HeldTimes = today;
    if (request.Operation == game::CasinoNumbersOperationCode::GetExchangeNumberList)
        answer.HeldTimes = ChooseDraw(player, request.NumbersId);
    const NumbersDraw draw = GetDraw(player, request.NumbersId, answer.HeldTimes);
    answer.NumberList = player.Get(numbersTicketsShelf, GetDrawKey(request.NumbersId, answer.HeldTimes)).tickets;
    answer.ResultNumber = draw.winningNumber;
    answer.SumCount = draw.soldCount;
    // With today at 20, draw 15 shows the end of day 15 here and the end of day 22 below. That is
    // the last day on which GetReward accepts it.
    answer.BuyTime = GetEndOf(player, answer.HeldTimes);
    // For today's draw, the time from which prizes can be collected; for earlier draws, the deadline for that.
    answer.ExchangeTime =
        answer.HeldTimes == today ? answer.BuyTime : GetEndOf(player, answer.HeldTimes + mostDaysForPrizes);
    player.Send(answer);
}

void BuyNumber(Player& player, const CasinoNumbersReq& request) {
    const game::CasinoNumbersShopData* const shop = FindShop(player, request);
    if (!shop)
        return;
    const auto refuse = [&](CasinoNumbersResult why) { player.Send(MakeAnswer(request, why)); };
    if (!request.SelectedNumber || !NumbersUtil::IsNumber(*request.SelectedNumber))
        return refuse(CasinoNumbersResult::Failure);
    // A request for yesterday's draw that arrives after midnight is refused, as its number may
    // already be known.
    if (request.HeldTimes != GetToday(player))
        return refuse(CasinoNumbersResult::OutOfPeriod);
    const std::int64_t key = GetDrawKey(shop->id, request.HeldTimes);
    NumbersTickets owned = player.Get(numbersTicketsShelf, key);
    // The price depends on how many tickets the player already has for this draw. No price means
    // that the limit is reached.
    const auto cost = NumbersUtil::GetCost(*shop, static_cast<std::int32_t>(owned.tickets.size()));
    if (!cost)
        return refuse(CasinoNumbersResult::BuyLimitNumbers);
    Exchange exchange(player);
    exchange.wallet.casinoMedal -= *cost;
    // The payment must succeed before the ticket is stored, or a player without enough medals
    // would get one.
    if (exchange.Finish() != Exchange::Result::Success)
        return refuse(CasinoNumbersResult::NotHaveCost);
    game::CasinoNumbersParameter& ticket = owned.tickets.emplace_back();
    ticket.number = *request.SelectedNumber;
    player.Put(numbersTicketsShelf, owned, key);
    // Read after the payment and stored right away, as all players raise the same soldCount. It
    // also determines the bonus in GivePrize.
    NumbersDraw draw = GetDraw(player, shop->id, request.HeldTimes);
    ++draw.soldCount;
    player.world.store.Put(numbersDrawShelf, 0, key, draw);
    exchange.SendUpdate(game::TradeType::CasinoNumbers);
    CasinoNumbersEvent answer = MakeAnswer(request, CasinoNumbersResult::Success);
    answer.NumberList = {ticket};
    answer.SumCount = draw.soldCount;
    player.Send(answer);
}

// Gives all prizes for the number's matching digits. Returns false if there are none.
bool GivePrize(const Player& player, Exchange& exchange, std::int32_t numbersId, const NumbersDraw& draw,
               const std::vector<std::uint8_t>& number) {
    const game::MasterDatas& tables = player.world.tables;
    bool isPrize = false;
    game::TradePacketParameter money;
    for (const game::CasinoNumbersRewardData& reward : tables.masterCasinoNumbersRewardData->records) {
        // Only rows for exactly this match count, and there can be several. NotMatch can have rows
        // as well: those are the consolation prizes.
        if (reward.numbersId != numbersId || reward.digitType != NumbersUtil::GetMatch(number, draw.winningNumber))
            continue;
        isPrize = true;
        // A row can consist of money alone. A buildUp of 0 in the table is given as 1.
        if (reward.itemNum != 0)
            exchange.Give(reward.rewardItemId, reward.itemNum, std::max(reward.buildUp, 1));
        money.gold += reward.rewardZell;
        money.gem += reward.rewardGem;
        money.kariGold += reward.rewardKariGold;
        money.casinoMedal += reward.rewardCasinoMedal;
    }
    // The bonus is added once to the sum of all rows, not to each row.
    money.casinoMedal = NumbersUtil::AddBonus(money.casinoMedal, tables, numbersId, draw.soldCount);
    exchange.Give(money);
    return isPrize;
}

void GetReward(Player& player, const CasinoNumbersReq& request) {
    if (!FindShop(player, request))
        return;
    const auto refuse = [&](CasinoNumbersResult why) { player.Send(MakeAnswer(request, why)); };
    const std::int32_t today = GetToday(player);
    // If today is 20, this accepts 13 to 19. Today's draw has no winning number yet.
    if (request.HeldTimes >= today || request.HeldTimes < today - mostDaysForPrizes)
        return refuse(CasinoNumbersResult::OutOfPeriod);
    const std::int64_t key = GetDrawKey(request.NumbersId, request.HeldTimes);
    NumbersTickets owned = player.Get(numbersTicketsShelf, key);
    // If the player bought the same number twice, this finds the first ticket that is still
    // uncollected, so each request pays for one ticket. Without a selected number, none matches.
    const auto ticket = std::ranges::find_if(owned.tickets, [&](const game::CasinoNumbersParameter& each) {
        return !each.isExchange && each.number == request.SelectedNumber;
    });
    if (ticket == owned.tickets.end())
        return refuse(CasinoNumbersResult::NotExchangeNumber);
    const NumbersDraw draw = GetDraw(player, request.NumbersId, request.HeldTimes);
    Exchange exchange(player);
    // Without a prize, the exchange is dropped before Finish and the ticket stays unmarked.
    if (!GivePrize(player, exchange, request.NumbersId, draw, ticket->number))
        return refuse(CasinoNumbersResult::NotReward);
    const Exchange::Result result = exchange.Finish();
    if (result != Exchange::Result::Success)
        return refuse(result == Exchange::Result::BagIsFull ? CasinoNumbersResult::BagIsFull
                                                            : CasinoNumbersResult::Failure);
    // Marked only now, so that a player with a full bag can make space and try again. The iterator
    // points into `owned`, which is then stored with the change.
    ticket->isExchange = true;
    player.Put(numbersTicketsShelf, owned, key);
    exchange.SendUpdate(game::TradeType::CasinoNumbers);
    player.Send(MakeAnswer(request, CasinoNumbersResult::Success));
}

} // namespace

void AddNumbers(Services& services) {
    using Code = game::CasinoNumbersOperationCode;
    // All operations arrive as the same message type, so each handler is registered for one value
    // of its Operation field.
    const auto on = [&](Code operation, void (*answer)(Player&, const CasinoNumbersReq&)) {
        services.On(&CasinoNumbersReq::Operation, operation, answer);
    };
    on(Code::GetBuyNumberList, ListNumbers);
    on(Code::GetExchangeNumberList, ListNumbers);
    on(Code::BuyNumber, BuyNumber);
    on(Code::GetReward, GetReward);
}

} // namespace server
