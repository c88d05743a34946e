/*
 * Runs the casino's slot machines: seats, games and payouts. A player is offered a seat by
 * ConfirmSeat, takes it in SitDown, then alternates StartGame and EndGame until GetUp frees the
 * seat. SlotSeats, shared by the world, records who holds each seat, and AtSlot holds a player's
 * seat and unannounced payout. SlotPlay is stored, so a bonus survives a logout. PlaySlot computes
 * a game from SlotPlay and a random number alone, without touching the wallet or the client.
 */
#include "server/game/Slots.h"

#include "data/master/casino/MasterCasinoSlotData.h"
#include "net/message/activity/CasinoMessages.h"
#include "server/game/Inventory.h"
#include "server/game/Missions.h"

#include <algorithm>
#include <array>
#include <cstdlib>
#include <optional>
#include <random>
#include <span>
#include <utility>

// Each game's result is drawn and paid when it begins, in one transaction. The client is notified once its reels have
// stopped. If it doesn't request the result or disconnects, nothing is lost, and nothing is paid twice.

namespace server {

using game::CasinoSlotEvent, game::CasinoSlotReq, game::CasinoSlotResult;
using Mode = game::SlotUtility::Mode;
using PatternType = game::SlotUtility::PatternType;
using SlotOperation = game::CasinoSlotOperationCode;

PACKET_MEMBERS(SlotPlay, {0, &Self::mode}, {1, &Self::won}, {2, &Self::bonusGames}, {3, &Self::isFree})
PACKET_MEMBERS(CasinoHours, {0, &Self::closes}, {1, &Self::opens})

namespace {

// StartGame refuses a player whose medals reach mostMedals after the stake. The other two are the
// lengths of a bonus in games.
constexpr std::int32_t mostMedals = 99'999'999, bigBonusGames = 8, regularBonusGames = 4;

struct SlotRole {
    PatternType type;
    std::int32_t weight; // out of slotChances
    std::int32_t payOut; // medals
    // The waiting mode that this role starts, or Normal if it brings no bonus.
    Mode won = Mode::Normal;
};

// The average return is 95%.
constexpr SlotRole bonusFlags[] = {{PatternType::CherryAndBar, 7, 20, Mode::RegularWait},
                                   {PatternType::CherryAndBonus, 2, 20, Mode::BonusWait},
                                   {PatternType::MellonAndBonus, 2, 50, Mode::BonusWait},
                                   {PatternType::ReplayAndBonus, 2, 0, Mode::BonusWait}};
// Chances 0 to 139 give Replay, 140 to 239 Bell, 240 to 269 Cherry and 270 to 284 Mellon. From 285
// on, the draw is lost or passes to bonusFlags.
constexpr SlotRole usualRoles[] = {{PatternType::Replay, 140, 0},
                                   {PatternType::Bell, 100, 30},
                                   {PatternType::Cherry, 30, 20},
                                   {PatternType::Mellon, 15, 50}};
constexpr SlotRole bonusRoles[] = {{PatternType::SpBell, 200, 80}, {PatternType::BonusBell, 800, 50}};

// Returns a combination of symbols, picked by weight. `chance` is a random number. If it isn't less than the sum of the
// weights, returns a losing combination, and subtracts the sum from `chance`, for a draw from the next list.
SlotRole DrawRole(std::span<const SlotRole> roles, std::int32_t& chance) {
    for (const SlotRole& role : roles) {
        if (chance < role.weight)
            return role;
        chance -= role.weight;
    }
    return {PatternType::Blank, 0, 0};
}

// A player's state at the slot machines, until the logout.
struct AtSlot {
    std::uint8_t seat = 0; // the requested seat; 0 for none
    bool isSeated = false;
    // Set while a game runs, even to 0 for a loss, which blocks the next game until EndGame. The
    // medals are already in the wallet.
    std::optional<std::int32_t> payOut; // not yet sent to the client
};

struct SlotSeats {
    struct Seat {
        std::int32_t player = 0; // the player who sits there or was offered the seat; 0 for none
        double end = 0; // when the offer of a seat expires, as players can't decline it; 0 once the seat is taken
    };
    // Seat 0 means no seat, so the array has one unused element in front.
    std::array<Seat, slotSeats + 1> seats{}; // by seat number
};
constexpr double longestOffer = 30; // seconds

// The casino is open past midnight: with closes 2 and opens 18 it is open at 1 and at 20, but not
// from 2 to 17. If opens isn't later than closes, it never closes.
bool IsOpen(const World& world) {
    const CasinoHours hours = world.store.Get(casinoHoursShelf, 0);
    const std::int32_t now = GetCalendar(world).GetHour();
    return now < hours.closes || now >= hours.opens;
}

// The machine itself shows the new total, so the event only has the difference.
void SendMedalGain(const Player& player, std::int32_t gain) {
    game::InventoryUpdateEvent event;
    event.tradeType = game::TradeType::CasinoSlot;
    (gain > 0 ? event.inventoryGet : event.inventoryLose).casinoMedal = std::abs(gain);
    if (gain != 0)
        player.Send(event);
}

void SendPayOut(Player& player) {
    // The payout is cleared as it is read, so it is announced once. Without one, the gain is 0 and
    // nothing is sent.
    SendMedalGain(player, std::exchange(player.GetServiceState<AtSlot>().payOut, std::nullopt).value_or(0));
}

void Answer(const Player& player, SlotOperation operation, CasinoSlotResult result, Mode mode = Mode::Normal,
            PatternType type = PatternType::Blank, std::int32_t medals = 0) {
    CasinoSlotEvent event;
    event.Operation = operation;
    event.Result = result;
    event.TotalMedal = medals;
    event.slotParam.mode = static_cast<std::uint8_t>(mode);
    event.slotParam.type = static_cast<std::uint8_t>(type);
    player.Send(event);
}

// Null if the table is empty. CheckSeat tests for this, and the callers that use the result
// directly rely on that check.
const game::CasinoSlotData* FindMachine(const Player& player) { // the same for all seats
    const auto& machines = player.world.tables.masterCasinoSlotData->records;
    return machines.empty() ? nullptr : &machines.front();
}

// A seat is free to its own holder, or if the holder isn't found or an offer has run out. `seat`
// is an unchecked index, so its range must be tested first.
bool IsFree(const Player& player, std::uint8_t seat) {
    const SlotSeats::Seat& owner = player.world.serviceStates.Get<SlotSeats>().seats[seat];
    return owner.player == player.id || !player.world.FindPlayer(owner.player) ||
           (owner.end != 0 && player.world.clock() > owner.end);
}

CasinoSlotResult CheckSeat(const Player& player, std::uint8_t seat) {
    if (!player.IsInField()) // leaving the field frees the seat
        return CasinoSlotResult::Failure;
    if (seat < 1 || seat > slotSeats)
        return CasinoSlotResult::InvalidSeatId;
    if (!FindMachine(player))
        return CasinoSlotResult::InvalidSlotId;
    if (!IsOpen(player.world))
        return CasinoSlotResult::OutsideBusinessHours;
    // InvalidState comes last and means only that the seat is taken; ConfirmSeat then looks for
    // another.
    return IsFree(player, seat) ? CasinoSlotResult::Success : CasinoSlotResult::InvalidState;
}

void GetUp(Player& player) {
    AtSlot& slot = player.GetServiceState<AtSlot>();
    for (SlotSeats::Seat& seat : player.world.serviceStates.Get<SlotSeats>().seats)
        if (seat.player == player.id)
            seat = {};
    // Must come before the reset of `slot`, which would drop a payout that hasn't been announced.
    SendPayOut(player);
    slot = {};
}

// Offers the requested seat, or another one if it is taken.
void ConfirmSeat(Player& player, const CasinoSlotReq& request) {
    // Gives up any earlier seat or offer first, so that a player never holds two.
    GetUp(player);
    CasinoSlotEvent answer;
    answer.Operation = SlotOperation::EnterConfirm;
    std::uint8_t& seat = answer.enterParam.seatId;
    seat = request.enterParam ? request.enterParam->seatId : std::uint8_t{0};
    answer.Result = CheckSeat(player, seat);
    // Runs only if the requested seat is valid but taken, and stops at the first free one.
    for (std::uint8_t other = 1; other <= slotSeats && answer.Result == CasinoSlotResult::InvalidState; ++other)
        if (IsFree(player, other)) {
            seat = other;
            answer.Result = CasinoSlotResult::Success;
        }
    if (answer.Result == CasinoSlotResult::Success) {
        answer.enterParam.slotId = FindMachine(player)->id;
        player.GetServiceState<AtSlot>().seat = seat;
        player.world.serviceStates.Get<SlotSeats>().seats[seat] = {player.id, player.world.clock() + longestOffer};
    }
    player.Send(answer);
}

void SitDown(Player& player, const CasinoSlotReq&) {
    AtSlot& slot = player.GetServiceState<AtSlot>();
    // Checked again, as the offer may have expired and gone to someone else, or the casino may
    // have closed. Without an offer the seat is 0 and is refused.
    const CasinoSlotResult result = slot.isSeated ? CasinoSlotResult::InvalidState : CheckSeat(player, slot.seat);
    if (result == CasinoSlotResult::Success) {
        slot.isSeated = true;
        // Leaves `end` at 0, which turns the offer into a taken seat that doesn't expire.
        player.world.serviceStates.Get<SlotSeats>().seats[slot.seat] = {player.id};
        SlotPlay play = player.Get(slotPlayShelf);
        // An interrupted bonus starts again, for its remaining games.
        if (play.mode == static_cast<std::uint8_t>(Mode::Bonus))
            play.mode = play.won;
        player.Put(slotPlayShelf, play);
    }
    Answer(player, SlotOperation::Enter, result);
}

void StartGame(Player& player, const CasinoSlotReq&) {
    static std::mt19937 dice(std::random_device{}());
    const auto refuse = [&](CasinoSlotResult why) { Answer(player, SlotOperation::Start, why); };
    AtSlot& slot = player.GetServiceState<AtSlot>();
    if (!slot.isSeated || slot.payOut)
        return refuse(CasinoSlotResult::InvalidState);
    SlotPlay play = player.Get(slotPlayShelf);
    Exchange exchange(player);
    const std::int32_t cost = play.isFree ? 0 : slotCost, left = exchange.wallet.casinoMedal - cost;
    if (left < 0)
        return refuse(CasinoSlotResult::NotHaveCost);
    if (left >= mostMedals)
        return refuse(CasinoSlotResult::HaveMedalLimitOver);
    // Changes only the local copy of `play`, which is stored once the exchange has succeeded. A
    // failed exchange leaves the mode and a free game as they were.
    const SlotGame game = PlaySlot(play, std::uniform_int_distribution(0, slotChances - 1)(dice));
    exchange.wallet.casinoMedal = left + game.payOut;
    if (exchange.Finish() != Exchange::Result::Success)
        return refuse(CasinoSlotResult::Failure);
    player.Put(slotPlayShelf, play);
    slot.payOut = game.payOut;
    // Only the stake is shown now, and `left` excludes the payout, which EndGame announces. A free
    // game costs 0 and sends no event.
    SendMedalGain(player, -cost);
    Answer(player, SlotOperation::Start, CasinoSlotResult::Success, game.mode, game.type, left);
}

void EndGame(Player& player, const CasinoSlotReq& request) {
    const AtSlot& slot = player.GetServiceState<AtSlot>();
    if (!slot.isSeated || !slot.payOut)
        return Answer(player, SlotOperation::Result, CasinoSlotResult::InvalidState);
    const auto* const wheel = player.world.tables.masterCasinoSlotWheelData->GetById(FindMachine(player)->id);
    const bool isOnWheel =
        request.conditionParam && request.conditionParam->wheelIndex.size() == game::SlotUtility::WheelNum &&
        std::ranges::all_of(request.conditionParam->wheelIndex,
                            [&](std::uint8_t position) { return wheel && position < wheel->patternNum; });
    // The payout stays pending here, so the client can request the result again with valid
    // positions.
    if (!isOnWheel)
        return Answer(player, SlotOperation::Result, CasinoSlotResult::InvalidWheelIndex);
    SendPayOut(player);
    // The stored mode is the one for the next game, while StartGame sent the mode of the game
    // itself. They differ when a bonus begins or ends.
    Answer(player, SlotOperation::Result, CasinoSlotResult::Success, static_cast<Mode>(player.Get(slotPlayShelf).mode),
           PatternType::Blank, player.Get(walletShelf).casinoMedal);
}

void Leave(Player& player, const CasinoSlotReq&) {
    GetUp(player);
    Answer(player, SlotOperation::Exit, CasinoSlotResult::Success);
}

void SendHome(World& world) { // when the casino closes
    // Only taken seats matter, as SitDown refuses an offer after closing time. The hours are
    // tested last, so they are read only for occupied seats.
    for (const SlotSeats::Seat seat : world.serviceStates.Get<SlotSeats>().seats)
        if (seat.player != 0 && seat.end == 0 && !IsOpen(world))
            if (Player* const player = world.FindPlayer(seat.player)) {
                GetUp(*player);
                Answer(*player, SlotOperation::OutsideBusinessHoursInfo, CasinoSlotResult::OutsideBusinessHours);
            }
}

} // namespace

// Plays one game and moves `play` on to the next. A bonus flag drawn in Normal mode starts a
// waiting mode; the first blank after it starts the bonus, whose last game returns to Normal.
SlotGame PlaySlot(SlotPlay& play, std::int32_t chance) {
    const Mode mode = static_cast<Mode>(play.mode);
    play.isFree = false;
    if (mode == Mode::Bonus) {
        const SlotRole role = DrawRole(bonusRoles, chance);
        // The last bonus game still reports the Bonus mode; only the stored mode changes.
        if (--play.bonusGames <= 0)
            play.mode = static_cast<std::uint8_t>(Mode::Normal);
        return {role.type, role.payOut, mode};
    }
    SlotRole role = DrawRole(usualRoles, chance);
    // With chance 290, the usual roles leave 290 - 285 = 5, which is below 7 and gives
    // CherryAndBar. While a bonus is waiting, no second one can be drawn.
    if (mode == Mode::Normal && role.type == PatternType::Blank)
        role = DrawRole(bonusFlags, chance);
    play.isFree = role.type == PatternType::Replay || role.type == PatternType::ReplayAndBonus;
    if (role.won != Mode::Normal) {
        // `won` keeps the waiting mode after the bonus has begun, so SitDown can return to it if
        // the player left in between.
        play.mode = play.won = static_cast<std::uint8_t>(role.won);
        play.bonusGames = role.won == Mode::BonusWait ? bigBonusGames : regularBonusGames;
        return {role.type, role.payOut, role.won};
    }
    if (game::SlotUtility::IsBonusWait(mode) && role.type == PatternType::Blank) // no other win: the bonus begins
        play.mode = static_cast<std::uint8_t>(Mode::Bonus);
    return {role.type, role.payOut, mode};
}

void AddSlotMachines(Services& services) {
    const auto on = [&](SlotOperation operation, void (*answer)(Player&, const CasinoSlotReq&)) {
        services.On(&CasinoSlotReq::Operation, operation, answer);
    };
    on(SlotOperation::EnterConfirm, ConfirmSeat);
    on(SlotOperation::Enter, SitDown);
    on(SlotOperation::Start, StartGame);
    on(SlotOperation::Result, EndGame);
    on(SlotOperation::Exit, Leave);
    // Covers players who leave the field without an Exit request, whose seats would otherwise stay
    // taken.
    services.leaveField.push_back(GetUp);
    services.tick.push_back(SendHome);
}

} // namespace server
