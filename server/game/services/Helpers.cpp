/*
 * Gathers players around a monster until their wait ends or the group is full, then starts a
 * battle for them. WaitForOthers opens or joins a Matching, and UpdateCompany, run on each tick,
 * pairs matchings with Helper entries, warps the helpers and starts what is ready. Both lists live
 * in the Company state of the world. A helper passes from offered to assigned to travelling, and
 * Arrive then turns the entry into a place in the matching or in the running battle. The ticket is
 * checked when help is offered and assigned, but paid on arrival.
 */
#include "core/const/ContentConstants.h"
#include "data/master/MasterEnemyData.h"
#include "data/master/item/MasterItemData.h"
#include "net/message/battle/BattleHelpMessages.h"
#include "net/message/battle/BattleStartMessages.h"
#include "net/message/social/PartyMessages.h"
#include "server/game/Characters.h"
#include "server/game/Missions.h"
#include "server/game/battle/Matching.h"

#include <algorithm>
#include <cmath>

// Matchmaking for battles: players who wait for more fighters are joined by players who offer help.

namespace server {
namespace {

constexpr std::size_t mostPeople = 4;
constexpr double journey = 7; // seconds between the notification of a helper and the client leaving the map

// Outside of WaitForOthers, which fills a new entry at once, and StopWaiting, which removes
// emptied ones, the list of players isn't empty. Describe, FindHelp and CallForHelp read
// players[0] without a check. If the first player leaves, the next one becomes the host.
struct Matching {
    std::int32_t symbolId = 0;
    std::vector<std::int32_t> players; // the first one has touched the monster
    double end = 0;
    bool isCalling = false; // the players call for help
};

// An offer starts with symbolId 0. FindHelp sets symbolId, place and leaves together,
// UpdateCompany sets isOnItsWay when the time has come, and Arrive removes the entry.
struct Helper {
    std::int32_t playerId = 0;
    std::int32_t symbolId = 0; // the monster of the battle to help in; 0 while not needed
    Place place = {};          // where the helper is warped
    double leaves = 0;
    bool isOnItsWay = false;
};

struct Company {
    std::vector<Matching> matchings;
    std::vector<Helper> helpers;
};

Company& GetCompany(World& world) { return world.serviceStates.Get<Company>(); }

// The pointer leads into the vector, so adding or removing a matching invalidates it.
Matching* FindMatching(World& world, std::int32_t symbolId) {
    auto& matchings = GetCompany(world).matchings;
    const auto found = std::ranges::find(matchings, symbolId, &Matching::symbolId);
    return found == matchings.end() ? nullptr : &*found;
}
Battle* FindOpenBattle(World& world, std::int32_t symbolId) {
    Battle* const battle = world.serviceStates.Get<Battles>().FindAround(symbolId);
    return battle && battle->CanJoin() ? battle : nullptr;
}
std::size_t CountHelpers(World& world, std::int32_t symbolId) { // assigned to this monster's battle, but not there yet
    return static_cast<std::size_t>(std::ranges::count(GetCompany(world).helpers, symbolId, &Helper::symbolId));
}

template <class Event>
Event Describe(const World& world, const Matching& matching) {
    Event event;
    event.minPeople = 1;
    event.maxPeople = static_cast<std::int32_t>(mostPeople);
    event.currentPeople = static_cast<std::int32_t>(matching.players.size());
    // Rounded up, so 2.3 seconds left are shown as 3. A wait that is already over gives 0 rather
    // than a negative number.
    event.remainingTime = static_cast<std::int32_t>(std::ceil(std::max(matching.end - world.clock(), 0.)));
    event.AssistOn = true;
    event.HostCharacterId = matching.players[0];
    return event;
}

// The changed player needn't be in the matching: StopWaiting calls this after removing them,
// AddPlayer after adding them.
void SendToOthers(const Player& changed, const Matching& matching) {
    for (const std::int32_t id : matching.players)
        if (const Player* const other = changed.world.FindPlayer(id); other && other != &changed)
            other->Send(Describe<game::MatchingChangedEvent>(changed.world, matching));
}

void AddPlayer(Player& player, Matching& matching) {
    // The player is added first, so that both events already count them.
    matching.players.push_back(player.id);
    SendToOthers(player, matching);
    auto event = Describe<game::MatchingStartEvent>(player.world, matching);
    event.type = game::MatchingType::BossMatching;
    player.Send(event);
}

// Expects a matching that has been taken off the list. If the monster is gone, the players are
// told of the failure and no battle starts; players outside the field get the result but don't
// become fighters.
void Start(World& world, const Matching& matching) {
    const Symbol* const symbol = FindSymbol(world, matching.symbolId);
    std::vector<Player*> fighters;
    for (const std::int32_t id : matching.players)
        if (Player* const player = world.FindPlayer(id)) {
            game::MatchingResultEvent event;
            event.result = symbol ? game::MatchingResponseCode::Success : game::MatchingResponseCode::FailureUnknown;
            player->Send(event);
            if (player->IsInField())
                fighters.push_back(player);
        }
    // Helpers who have joined the matching are no longer in the list of helpers, so none is
    // counted both as a fighter and as still to come.
    if (symbol && !fighters.empty())
        StartBattle(fighters, *symbol->encounter, symbol->id, CountHelpers(world, symbol->id));
}

void StopWaiting(Player& player) {
    Company& company = GetCompany(player.world);
    for (Matching& matching : company.matchings) {
        if (std::erase(matching.players, player.id) == 0)
            continue;
        game::MatchingResultEvent event;
        event.result = game::MatchingResponseCode::FailureOutOfArea;
        player.Send(event);
        if (!matching.players.empty())
            SendToOthers(player, matching);
    }
    // Emptied matchings are removed after the loop, as erasing inside it would invalidate the
    // iteration.
    std::erase_if(company.matchings, [](const Matching& matching) { return matching.players.empty(); });
}

// Withdraws the player from matchmaking, and also their offer to help, unless they are already on their way to a
// battle. Called when the player leaves the map, also to help in a battle.
void TakeLeave(Player& player) {
    // The client drops an offer when the map changes.
    std::erase_if(GetCompany(player.world).helpers,
                  [&](const Helper& helper) { return helper.playerId == player.id && !helper.isOnItsWay; });
    StopWaiting(player);
}

// Players who help others in battle

// The cost of helping a player; call Finish to pay it.
Exchange MakeFee(Player& player) {
    // If the item tables lack the ticket, the exchange is left without anything to take.
    Exchange fee(player);
    if (player.world.tables.masterItemData->GetById(game::ItemConstant::ITEM_QUEST_TICKET))
        fee.TakeAny(game::ItemConstant::ITEM_QUEST_TICKET);
    return fee;
}
// Checks a temporary exchange without finishing it, so no ticket is taken here.
bool CanPay(Player& player) { return MakeFee(player).Check() == Exchange::Result::Success; }

// Sends helpers to players who call for help, as many as there is space for.
void FindHelp(World& world) {
    Company& company = GetCompany(world);
    for (const Matching& matching : company.matchings)
        for (Helper& helper : company.helpers) {
            const Player* const host = world.FindPlayer(matching.players[0]);
            Player* const player = world.FindPlayer(helper.playerId);
            const Symbol* const symbol = FindSymbol(world, matching.symbolId);
            // The helpers are counted anew for each candidate, because an assignment below changes
            // the number. With two waiting players and one assigned helper, 2 + 1 is below 4 and
            // one more is accepted; after that, 2 + 2 stops the search.
            if (!matching.isCalling || helper.symbolId != 0 || !host || !player || !symbol || !IsFree(*player) ||
                std::ranges::count(matching.players, player->id) > 0 ||
                matching.players.size() + CountHelpers(world, symbol->id) >= mostPeople)
                continue;
            if (!CanPay(*player)) {
                // The entry can't be erased here, since both loops are still using the list.
                helper.playerId = 0; // the next update removes the offer
                game::AssistantApplicationEvent end;
                end.ResultCode = game::AssistanEventCode::Cancel;
                player->Send(end);
                continue;
            }
            helper.symbolId = symbol->id;
            // A copy of where the host stands now. The helper is warped there even if the host
            // moves on during the journey time.
            helper.place = host->GetPlace();
            helper.leaves = world.clock() + journey;
            game::AssistantMatchingEvent event;
            event.MapGameId = helper.place.mapId;
            event.Position = helper.place.position;
            event.Rotation = helper.place.rotationY;
            event.RecruiterName = host->Get(statusShelf, host->id).name;
            player->Send(event);
        }
}

// Has an effect only for the host of a matching. Any code other than Application ends the call,
// but helpers who are already assigned stay assigned.
void CallForHelp(Player& player, const game::AssistantRecruitmentReq& request) {
    for (Matching& matching : GetCompany(player.world).matchings)
        if (matching.players[0] == player.id)
            matching.isCalling = request.RecruitmentCode == game::AssistantReqCode::Application;
}

void OfferHelp(Player& player, const game::AssistantApplicationReq& request) {
    using Code = game::AssistanEventCode;
    Company& company = GetCompany(player.world);
    game::AssistantApplicationEvent answer;
    // Cancelling removes the offer in any state, even when a battle has been assigned, and is
    // confirmed even if there was no offer.
    if (request.ApplicationCode == game::AssistantReqCode::Cancel) {
        std::erase_if(company.helpers, [&](const Helper& helper) { return helper.playerId == player.id; });
        answer.ResultCode = Code::Cancel;
        return player.Send(answer);
    }
    // OffersHelp also covers assigned and travelling helpers, so a player has one entry at most.
    const bool isWelcome = !OffersHelp(player) && player.GetChannel().mode != game::SoloMode::Solo && CanPay(player);
    answer.ResultCode = isWelcome ? Code::Accepted : Code::Failed;
    player.Send(answer);
    if (!isWelcome)
        return;
    company.helpers.push_back({player.id});
}

// Lets a helper who has arrived join the battle or, if it hasn't begun, the players who are waiting to start it.
void Arrive(Player& player) {
    Company& company = GetCompany(player.world);
    const auto helper = std::ranges::find(company.helpers, player.id, &Helper::playerId);
    if (helper == company.helpers.end() || !helper->isOnItsWay)
        return;
    // What is needed from the entry is read before it is erased, which invalidates the iterator.
    // Erasing it before joining also keeps CountHelpers from counting someone who has become a
    // participant.
    const std::int32_t symbolId = helper->symbolId;
    const bool isThere = helper->place.mapId == player.GetPlace().mapId; // otherwise the player went to another map
    company.helpers.erase(helper);
    Matching* const matching = isThere ? FindMatching(player.world, symbolId) : nullptr;
    Battle* const battle = isThere ? FindOpenBattle(player.world, symbolId) : nullptr;
    Exchange fee = MakeFee(player);
    // The order matters: Finish runs only if there is something to join, so a helper who comes too
    // late keeps the ticket.
    if ((!matching && !battle) || fee.Finish() != Exchange::Result::Success)
        return player.Send(game::AssistantTargetBattleFinishedEvent());
    fee.SendUpdate(game::TradeType::None);
    CountForMissions(player, game::MissionAchievementMissionCategory::ReceiveAssistant);
    matching ? AddPlayer(player, *matching) : battle->Join(player);
}

void UpdateCompany(World& world) {
    Company& company = GetCompany(world);
    for (auto& [client, player] : world.players) // another battle, such as a quest's, may last longer than the wait
        if (world.serviceStates.Get<Battles>().FindOf(player))
            StopWaiting(player);
    // Has to come before the loop below, which uses the player of each entry without checking for
    // null.
    std::erase_if(company.helpers, [&](const Helper& helper) { return !world.FindPlayer(helper.playerId); });
    for (auto helper = company.helpers.begin(); helper != company.helpers.end();) {
        Player* const player = world.FindPlayer(helper->playerId);
        const Symbol* const symbol = FindSymbol(world, helper->symbolId);
        const bool isNeeded = symbol && (FindMatching(world, symbol->id) || FindOpenBattle(world, symbol->id));
        // Keeps offers without a battle, helpers already travelling, and those whose journey time
        // isn't over or who aren't in the field at the moment.
        if (helper->symbolId == 0 || helper->isOnItsWay || world.clock() < helper->leaves || !player->IsInField()) {
            ++helper;
        } else if (!isNeeded || !IsFree(*player)) { // the helper may have joined another battle
            player->Send(game::AssistantTargetBattleFinishedEvent());
            helper = company.helpers.erase(helper);
        } else {
            // Set before the warp, because TakeLeave drops the offers of players who leave the map
            // unless this flag is set.
            helper->isOnItsWay = true;
            player->SetChannel(symbol->channel);
            player->GoTo(helper->place);
            ++helper;
        }
    }
    // Runs before the finished matchings are collected, so a helper assigned in this very tick is
    // still included in the number that Start passes on.
    FindHelp(world);
    std::vector<Matching> ready;
    // Ready matchings are copied and taken off the list first, so that no battle starts while the
    // list is being changed.
    std::erase_if(company.matchings, [&](const Matching& matching) {
        const bool isReady = world.clock() > matching.end || matching.players.size() >= mostPeople;
        if (isReady)
            ready.push_back(matching);
        return isReady;
    });
    for (const Matching& matching : ready)
        Start(world, matching);
}

} // namespace

// Does nothing if the player already waits, at this or another monster. Joining an existing
// matching doesn't extend its wait.
void WaitForOthers(Player& player, const Symbol& symbol) {
    auto& matchings = GetCompany(player.world).matchings;
    for (const Matching& matching : matchings)
        if (std::ranges::find(matching.players, player.id) != matching.players.end())
            return;
    if (Matching* const matching = FindMatching(player.world, symbol.id))
        return AddPlayer(player, *matching);
    // With the clock at 100 and a wait of 30, the matching ends at 130, unless it fills up
    // earlier.
    AddPlayer(player, matchings.emplace_back(Matching{symbol.id, {}, player.world.clock() + symbol.encounter->wait}));
}

bool IsWaitingForOthers(const Player& player) {
    return std::ranges::any_of(GetCompany(player.world).matchings, [&](const Matching& matching) {
        return std::ranges::count(matching.players, player.id) > 0;
    });
}

bool OffersHelp(const Player& player) {
    const auto& helpers = GetCompany(player.world).helpers;
    return std::ranges::find(helpers, player.id, &Helper::playerId) != helpers.end();
}

void AddHelpers(Services& services) {
    services.On(CallForHelp);
    services.On(OfferHelp);
    services.enterField.push_back(Arrive);
    services.leaveField.push_back(TakeLeave);
    services.tick.push_back(UpdateCompany);
}

} // namespace server
