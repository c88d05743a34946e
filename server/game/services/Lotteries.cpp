#include "server/game/Lotteries.h"

#include "core/util/FlagUtil.h"
#include "data/master/shop/MasterLotteryShopData.h"
#include "net/ServerTime.h"
#include "platform/math/RandomEngine.h"
#include "server/game/Inventory.h"
#include "server/game/Missions.h"
#include "server/game/Progress.h"
#include "world/tables/Ids.h"

#include <algorithm>
#include <map>
#include <random>
#include <vector>

// A lottery draws a number every evening. All tickets sold since the evening before take part, and then expire. Each
// prize requires a number of matching last digits, and a ticket wins all prizes that it qualifies for: so one in ten
// tickets wins the prize for one digit, whatever else it wins.

namespace server {
namespace {

using game::DateTime, game::LotteryShopData, game::LotteryShopItemData, game::ZephLotteryParameter;
using game::ZephLotteryEvent, game::ZephLotteryResult;

constexpr Shelf<game::IntegerParameter> drawShelf{"lottery draws"}; // by lottery and time of the draw
constexpr std::int64_t drawTime = 21 * DateTime::TicksPerHour;      // time of day
constexpr std::int32_t firstNumber = 100'000, lastNumber = 999'999;

std::int32_t MakeLotteryNumber() {
    static game::Xorshift dice(std::random_device{}());
    return game::UniformIntDistribution().Next(dice, firstNumber, lastNumber);
}

// Returns the time of the next draw, which includes tickets sold at `serverTime`.
std::int64_t GetDraw(std::int64_t serverTime) {
    const std::int64_t draw = DateTime(serverTime).GetDate().ticks + drawTime;
    return serverTime < draw ? draw : draw + DateTime::TicksPerDay;
}
std::int64_t GetDraw(const ZephLotteryParameter& ticket) {
    return GetDraw(game::ServerTime::UtcTicksToServerTime(ticket.playTime.ticksOfUniversalTime).ticks);
}

// Generated lazily, so that the number can't be known before the evening.
std::int32_t GetWinningNumber(World& world, const LotteryShopData& lottery, std::int64_t draw) {
    if (const auto known = world.store.Find(drawShelf, lottery.id, draw))
        return known->Value;
    game::IntegerParameter number;
    number.Value = MakeLotteryNumber();
    world.store.Put(drawShelf, lottery.id, draw, number);
    return number.Value;
}

// Returns the number of matching trailing digits, up to the first difference.
std::int32_t CountRightDigits(std::uint32_t number, std::uint32_t winning) {
    std::int32_t count = 0;
    for (; number != 0 && winning != 0 && number % 10 == winning % 10; number /= 10, winning /= 10)
        ++count;
    return count;
}

bool Wins(const LotteryShopItemData& prize, std::int32_t rightDigits) {
    return prize.matchDigitType == game::ZephLotteryMatchDigitType::NotMatch
               ? rightDigits == 0
               : rightDigits >= static_cast<std::int32_t>(prize.matchDigitType);
}

void AddPrize(game::TradePacketParameter& prizes, const LotteryShopItemData& prize, std::int32_t times) {
    prizes.gem += prize.rewardGem * times;
    prizes.kariGold += prize.rewardKariGold * times;
    prizes.gold += prize.rewardZell * times;
    if (prize.rewardItemId == 0)
        return;
    game::ItemDataPacketParameter& item = prizes.itemDatas.emplace_back();
    item.itemId = prize.rewardItemId;
    item.itemStack = prize.itemNum * times;
    item.buildup = prize.buildUp;
}

// Removes the tickets of past draws, and returns the number of matching digits of each.
std::vector<std::int32_t> Draw(World& world, const LotteryShopData& lottery, LotteryTickets& tickets) {
    const std::int64_t now = GetRealCalendar(world).ticks;
    std::map<std::int64_t, std::uint32_t> winning; // by the time of the draw
    std::vector<std::int32_t> rightDigits;
    std::erase_if(tickets.numbers, [&](const ZephLotteryParameter& ticket) {
        const std::int64_t draw = GetDraw(ticket);
        if (draw > now)
            return false;
        const auto [number, isNew] = winning.try_emplace(draw);
        if (isNew)
            number->second = static_cast<std::uint32_t>(GetWinningNumber(world, lottery, draw));
        rightDigits.push_back(CountRightDigits(ticket.number, number->second));
        return true;
    });
    return rightDigits;
}

void SendPrizes(Player& player) { // sets the flag that the ticket seller's script reads
    game::StoryProgressPacket progress = GetProgress(player);
    game::FlagUtil::SetFlag(progress.flags, world::LotteryWon, true);
    SetProgress(player, progress);
}

// Pays the prizes for tickets of past draws. Items that don't fit into the bag go to the present box.
void PayPrizes(Player& player, const LotteryShopData& lottery, bool isPlaying) {
    LotteryTickets tickets = player.Get(ticketShelf, lottery.id);
    const std::vector<std::int32_t> rightDigits = Draw(player.world, lottery, tickets);
    if (rightDigits.empty())
        return;
    player.Put(ticketShelf, tickets, lottery.id);
    game::TradePacketParameter prizes;
    if (const auto* const lineup = player.world.tables.masterLotteryShopItemData->GetById(lottery.id))
        for (const LotteryShopItemData& prize : lineup->items) {
            const auto winners =
                std::ranges::count_if(rightDigits, [&](std::int32_t count) { return Wins(prize, count); });
            if (winners > 0)
                AddPrize(prizes, prize, static_cast<std::int32_t>(winners));
        }
    if (ToBytes(prizes) == ToBytes(game::TradePacketParameter()))
        return;
    SendPrizes(player);
    Exchange exchange(player);
    exchange.Give(prizes);
    if (exchange.Finish() != Exchange::Result::Success)
        PresentForFullBag(player, prizes);
    else if (isPlaying) // during the login, the client receives the inventory afterwards anyway
        exchange.SendUpdate(game::TradeType::ZephLottery, lottery.id);
}

void PayAllPrizes(Player& player) {
    for (const LotteryShopData& lottery : player.world.tables.masterLotteryShopData->records)
        PayPrizes(player, lottery, false);
}

// Returns the number of tickets that the player can still buy for the next draw. At most 255, as the client receives it
// as a byte.
std::int32_t CountLeft(const Player& player, const LotteryShopData& lottery, const LotteryTickets& tickets) {
    const std::int64_t next = GetDraw(GetRealCalendar(player.world).ticks);
    const auto bought = std::ranges::count_if(
        tickets.numbers, [=](const ZephLotteryParameter& ticket) { return GetDraw(ticket) == next; });
    return std::clamp(lottery.residualNumber - static_cast<std::int32_t>(bought), 0, 255);
}

ZephLotteryResult ListTickets(Player& player, const LotteryShopData& lottery, ZephLotteryEvent& answer) {
    PayPrizes(player, lottery, true);
    const LotteryTickets tickets = player.Get(ticketShelf, lottery.id);
    answer.NumberList = tickets.numbers;
    answer.ResidualNumber = static_cast<std::uint8_t>(CountLeft(player, lottery, tickets));
    return ZephLotteryResult::Success;
}

ZephLotteryResult Sell(Player& player, const LotteryShopData& lottery, std::int32_t count, ZephLotteryEvent& answer) {
    LotteryTickets tickets = player.Get(ticketShelf, lottery.id);
    const std::int32_t left = CountLeft(player, lottery, tickets);
    answer.ResidualNumber = static_cast<std::uint8_t>(left);
    if (!lottery.IsInnerInterval(GetCalendar(player.world).ticks) || count < 1 || count > left)
        return ZephLotteryResult::Failure;
    game::TradePacketParameter price;
    price.gold = lottery.costZell;
    Exchange exchange(player);
    exchange.Take(price, count);
    if (exchange.Finish() != Exchange::Result::Success)
        return ZephLotteryResult::HaveNotCost;
    exchange.SendUpdate(game::TradeType::ZephLottery, lottery.id);
    for (std::int32_t i = 0; i < count; ++i) {
        ZephLotteryParameter& ticket = answer.NumberList.emplace_back();
        ticket.number = static_cast<std::uint32_t>(MakeLotteryNumber());
        ticket.playTime.ticksOfUniversalTime = player.world.GetRealTime().ticks;
    }
    tickets.numbers.insert(tickets.numbers.end(), answer.NumberList.begin(), answer.NumberList.end());
    player.Put(ticketShelf, tickets, lottery.id);
    answer.ResidualNumber = static_cast<std::uint8_t>(left - count);
    return ZephLotteryResult::Success;
}

void Answer(Player& player, const game::ZephLotteryReq& request) {
    const LotteryShopData* const lottery = player.world.tables.masterLotteryShopData->GetById(request.ZephLotteryId);
    ZephLotteryEvent answer;
    answer.OperationBinary = request.OperationBinary;
    answer.Result = !lottery ? ZephLotteryResult::NotFoundLotteryId
                    : request.OperationBinary == game::ZephLotteryOperationCode::PlayLottery
                        ? Sell(player, *lottery, request.OrderCount ? request.OrderCount->Value : 1, answer)
                        : ListTickets(player, *lottery, answer);
    for (ZephLotteryParameter& ticket : answer.NumberList)
        ticket.playTime = player.world.ToInGameTime(ticket.playTime);
    player.Send(answer);
}

} // namespace

PACKET_MEMBERS(LotteryTickets, {0, &Self::numbers})

void AddLotteries(Services& services) {
    services.login.insert(services.login.begin(), PayAllPrizes); // before the client receives the inventory
    services.On(Answer);
}

} // namespace server
