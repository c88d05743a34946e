/*
 * Turns the clients' battle messages into calls on the world's list of running battles, and
 * advances these battles on every tick. A battle begins at a monster in the field, from a quest or
 * as the next one of a series, and party members nearby are invited into it. Each later message
 * looks up the player's battle in the list again. Exit takes the player out and, within a series,
 * leaves a note from which GoOn starts or joins the next battle. Battles themselves are removed
 * from the list in UpdateBattles once they are over.
 */
#include "server/game/battle/Battles.h"

#include "data/master/quest/MasterAchieveData.h"
#include "engine/math/Vector.h"
#include "net/message/battle/BattleEntryMessages.h"
#include "net/message/battle/BattleMessages.h"
#include "net/message/battle/BattleStartMessages.h"
#include "server/game/Achievements.h"
#include "server/game/ActivityWarps.h"
#include "server/game/Limits.h"
#include "server/game/Parties.h"
#include "server/game/battle/Matching.h"

#include <algorithm>
#include <utility>

namespace server {
namespace {

constexpr float nearParty = 25; // metres

// The next battle of a series, after the player has won the one before.
struct NextBattle {
    // Null means that no battle of a series is waiting for the player.
    const Encounter* encounter = nullptr;
    std::int32_t series = 0, usedSkills = 0;
};

Battles& GetBattles(const Player& player) { return player.world.serviceStates.Get<Battles>(); }

void Refuse(const Player& player) { player.Send(game::EnterBattleEvent()); } // an event without characters is a refusal

// Also returns true between two battles of a series.
bool IsFighting(Player& player) {
    // The gap within a series counts as well, so that the player isn't drawn into something else
    // before going on.
    return GetBattles(player).FindOf(player) || player.GetServiceState<NextBattle>().encounter;
}

// The other player must be among those whom GetOthers returns, and closer than the limit: an
// offset of (15, 0, 20) has a length of exactly 25 and is too far.
bool IsNear(const Player& player, const Player& other) {
    const std::vector<Player*> others = player.GetOthers();
    const engine::Vector3 way =
        engine::Vector3(other.GetPlace().position) - engine::Vector3(player.GetPlace().position);
    return std::ranges::find(others, &other) != others.end() && Length(way) < nearParty;
}

// Returns the members of the player's party who are nearby and available.
std::vector<Player*> FindCompany(const Player& player) {
    std::vector<Player*> company;
    // A party of 0 stands for no party as well as for a player who may not invite now. The loop
    // then gets an empty list; otherwise all players without a party would match each other.
    const std::int32_t party = CanInvite(player, player, InvitationType::Fight) ? GetParty(player) : 0;
    for (Player* const other : party ? player.GetOthers() : std::vector<Player*>())
        if (GetParty(*other) == party && IsNear(player, *other) && !IsEngaged(*other))
            company.push_back(other);
    return company;
}

// Joins the battle that is already going on around the monster, or else starts one, at once or
// after a wait. A player who asks for solo mode can't join others.
void TouchMonster(Player& player, const game::TrySymbolBattleReq& request) {
    if (GetBattles(player).FindOf(player)) // already in a friend's battle; the client was notified of it
        return;
    Symbol* const symbol = FindSymbol(player, request.fieldEnemyId);
    if (!symbol)
        return Refuse(player);
    if (Battle* const battle = GetBattles(player).FindAround(symbol->id)) {
        if (!battle->CanJoin() || request.soloMode)
            return Refuse(player);
        return battle->Join(player);
    }
    if (symbol->encounter->wait > 0 && player.GetChannel().mode != game::SoloMode::Solo) {
        Refuse(player); // the battle begins later, as others may want to join
        return WaitForOthers(player, *symbol);
    }
    // The symbol's ID ties the battle to the monster, so that FindAround leads later players into
    // the same battle.
    StartBattle({&player}, *symbol->encounter, symbol->id);
}

void TryQuestBattle(Player& player, const game::TryQuestBattleReq& request) {
    if (GetBattles(player).FindOf(player))
        return;
    const Encounter* const encounter = FindEncounter(request.enemyPartyId);
    if (!encounter || !player.IsInField())
        return Refuse(player);
    // 0 means that no monster in the field belongs to this battle.
    StartBattle({&player}, *encounter, 0);
}

// Continues a series. Members who won the previous battle arrive here one by one: the first starts
// the next battle, and the others find it by its series number and encounter.
void GoOn(Player& player, const game::TryNextBattleReq&) {
    Battles& battles = GetBattles(player);
    // Taking the note also clears it, so that it serves for one battle only, even if the player is
    // already in another one.
    const NextBattle next = std::exchange(player.GetServiceState<NextBattle>(), {});
    if (battles.FindOf(player))
        return;
    if (!next.encounter)
        return Refuse(player);
    // The first party member to continue starts the battle for all.
    Battle* battle = battles.FindOfSeries(next.series, *next.encounter);
    if (!battle)
        battle = &battles.Start(player.world, *next.encounter, 0, next.series);
    // The skills used so far are carried over from the previous battle of the series.
    battle->Join(player, false, next.usedSkills);
    // Looks through all battles of the series for members who haven't come along, and invites
    // those who are near and not engaged. CanJoin is asked again before each invitation, as the
    // previous one may have taken the last place.
    for (const auto& each : battles.running)
        for (Player* const late : each->series == next.series ? each->GetMissing() : std::vector<Player*>())
            if (IsNear(player, *late) && !IsEngaged(*late) && battle->CanJoin())
                battle->Invite(*late, player.id);
}

// Start appends new battles to the end of the list, which is why the search for a missed battle
// runs backwards.
void Acknowledge(Player& player, const game::EnterBattleAckReq&) {
    const Battles& battles = GetBattles(player);
    if (Battle* const battle = battles.FindOf(player))
        return battle->Acknowledge(player);
    // The player isn't in a battle, as it ended before the client acknowledged the invitation. The client acknowledges
    // the last invitation that it received, so take the newest battle that the player hasn't entered.
    const auto missed = std::ranges::find_if(battles.running.rbegin(), battles.running.rend(),
                                             [&](const auto& each) { return each->MayEnter(player.id); });
    if (missed != battles.running.rend())
        (*missed)->Acknowledge(player);
}

void RefreshInvited(Player& player) {
    if (Battle* const battle = GetBattles(player).FindOf(player))
        battle->RefreshInvited(player);
}

void SelectAction(Player& player, const game::BattleSelectReq& request) {
    if (Battle* const battle = GetBattles(player).FindOf(player))
        battle->Select(player, request);
}

// Unlike a selected action, this request is answered even without a battle, with a failure.
void ReplyToChoices(Player& player, const game::ResurrectionChoicesReplyReq& request) {
    if (Battle* const battle = GetBattles(player).FindOf(player))
        return battle->Reply(player, request);
    game::ResurrectionChoicesReplyEvent answer;
    answer.Result = game::ResurrectionChoicesReplyEvent::ResultEnum::FailureUnknown;
    player.Send(answer);
}

void Leave(Player& player) {
    const Battles& battles = GetBattles(player);
    // Must be determined before the loop, which takes the player out of the battles that FindOf
    // searches.
    const bool isFighting = battles.FindOf(player);
    for (const auto& battle : battles.running) // including decided battles that the player never entered
        battle->Leave(player.id);
    if (isFighting)
        ShowFighting(player, false);
}

void CountVictory(Player& player, const Encounter& encounter) {
    using Category = game::AchievementCategory;
    Achieve(player, Category::BATTLE_TOTAL);
    // Counts each monster, not each kind: an encounter with monsters 7, 7 and 9 raises the count
    // for 7 twice.
    for (const std::int32_t monster : encounter.monsters)
        Achieve(player, Category::ENEMY_MASTERID, monster);
}

// What depends on the player's part in the battle is read before Leave. The battle can still be
// used afterwards, since Leave doesn't take it off the list.
void Exit(Player& player, const game::ExitBattleReq&) {
    const Battle* const battle = GetBattles(player).FindOf(player);
    if (battle && battle->GoesOn(player.id))
        player.GetServiceState<NextBattle>() = {battle->FindNext(), battle->series, battle->GetUsedSkills(player.id)};
    const bool isDuel = battle && battle->IsDuel(), hasLost = battle && battle->HasLost(player.id);
    if (battle && battle->IsWon() && !hasLost && !isDuel)
        CountVictory(player, battle->encounter);
    Leave(player);
    // Players who leave others behind in a battle can't involve other players in their next one for a while.
    if (battle && !battle->IsDecided() && !battle->IsOver())
        StartInvitationCooldown(player.world, player.id, player.id, InvitationType::Fight);
    player.Send(game::ExitBattleEvent());
    // Comes after the exit event. The loser goes back to the start of a running activity, or else
    // home.
    if (hasLost && !isDuel) // after a duel, the client itself requests the warp back
        player.GoTo(IsInActivity(player) ? GetActivityStart(player) : player.world.GetHome(player.id));
}

// A battle can be decided some time before it is over. The monster is released at the first of
// these points, the battle is removed at the second.
void UpdateBattles(World& world) {
    auto& running = world.serviceStates.Get<Battles>().running;
    for (const auto& battle : running) {
        battle->Update();
        if (!battle->IsDecided())
            continue;
        // Setting the ID to 0 makes sure that the monster is released once. On later ticks it may
        // already be in a new battle, which this one mustn't disturb.
        if (Symbol* const symbol = FindSymbol(world, std::exchange(battle->symbolId, 0)))
            battle->IsWon() ? Chase(world, *symbol) : SetFighting(world, *symbol, false);
    }
    // Done after the loop, because erasing within it would invalidate the iteration. Pointers to
    // the removed battles end here.
    std::erase_if(running, [](const auto& battle) { return battle->IsOver(); });
}

} // namespace

Battle* Battles::FindOf(const Player& player) const {
    const auto found = std::ranges::find_if(running, [&](const auto& battle) { return battle->HasPlayer(player.id); });
    return found == running.end() ? nullptr : found->get();
}

// Narrower than the function of the same name above: the player must have entered the battle, and
// the gap within a series doesn't count.
bool Battles::IsFighting(const Player& player) const {
    const Battle* const battle = FindOf(player);
    return battle && battle->HasEntered(player.id);
}

// Decided battles are passed over, so the same monster can be fought again while the old battle is
// still in the list.
Battle* Battles::FindAround(std::int32_t symbolId) const {
    const auto found = std::ranges::find_if(
        running, [=](const auto& battle) { return battle->symbolId == symbolId && !battle->IsDecided(); });
    return found == running.end() ? nullptr : found->get();
}

// Encounters are compared by address, so they must be the same object and not equal copies. This
// keeps members at different stages of one series apart.
Battle* Battles::FindOfSeries(std::int32_t series, const Encounter& encounter) const {
    const auto found = std::ranges::find_if(running, [&](const auto& battle) {
        return battle->series == series && &battle->encounter == &encounter && battle->CanJoin();
    });
    return found == running.end() ? nullptr : found->get();
}

// The list owns the battles through pointers, so the returned reference stays valid when the list
// grows, until UpdateBattles erases the battle.
Battle& Battles::Start(World& world, const Encounter& encounter, std::int32_t symbolId, std::int32_t series) {
    return *running.emplace_back(std::make_unique<Battle>(world, encounter, symbolId, series));
}

bool IsFree(Player& player) { return player.IsInField() && !IsInActivity(player) && !IsFighting(player); }

// There must be at least one player. The first one joins without a check, and that player's world,
// mode and party apply to the battle; the others join while there is room.
void StartBattle(const std::vector<Player*>& players, const Encounter& encounter, std::int32_t symbolId,
                 std::size_t coming) {
    Player& first = *players[0];
    Battle& battle = GetBattles(first).Start(first.world, encounter, symbolId);
    for (Player* const player : players)
        if (player == &first || battle.CanJoin())
            battle.Join(*player);
    if (first.GetChannel().mode != game::SoloMode::Solo)
        for (Player* const friendly : FindCompany(first))
            if (battle.CanJoin(1 + coming))
                battle.Invite(*friendly, first.id);
    // Marks the monster as fighting until UpdateBattles finds the battle decided.
    if (Symbol* const symbol = FindSymbol(first.world, symbolId))
        SetFighting(first.world, *symbol, true);
}

void AddBattles(Services& services) {
    services.On(TouchMonster);
    services.On(TryQuestBattle);
    services.On(GoOn);
    services.On(Acknowledge);
    services.On(SelectAction);
    services.On(ReplyToChoices);
    services.On(Exit);
    services.busy.push_back([](Player& player) { return IsFighting(player) || IsWaitingForOthers(player); });
    services.afterRequest.push_back(RefreshInvited);
    services.leaveField.push_back(Leave);
    // Kept apart from Leave, which Exit calls too: there, the note that has just been written must
    // survive.
    services.leaveField.push_back([](Player& player) { player.GetServiceState<NextBattle>() = {}; });
    services.tick.push_back(UpdateBattles);
}

} // namespace server
