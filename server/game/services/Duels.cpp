/*
 * Keeps a list of duels in the world's service state and moves each from challenge to battle and
 * back. Challenge adds an entry, and Reply either erases it or marks it as agreed and warps both
 * players. From then on only the tick advances and removes it: Update waits for the arrivals,
 * starts the battle and returns the players. Before the agreement, CallOff can remove the entry,
 * also when a player leaves the field.
 */
#include "engine/math/Vector.h"
#include "net/message/battle/BattleHelpMessages.h"
#include "server/game/ActivityWarps.h"
#include "server/game/Friends.h"
#include "server/game/GroupContents.h"
#include "server/game/Limits.h"
#include "server/game/battle/Battles.h"
#include "world/tables/Ids.h"

#include <algorithm>

// Duels between two players who are near each other. Once the challenged player has accepted, both are warped to the
// duel ground, and the battle begins when both have arrived.

namespace server {
namespace {

using DuelAnswer = game::ApplyPvPBattleInfoReason;

// In seconds: the countdown before the battle, the time limit for arriving at the duel ground, and the time that
// players can stay there after the battle.
constexpr double bow = 3, longestWay = 60, rest = 20;

// The flags give the stage: none while unanswered, `isAgreed` from the acceptance on, and
// `isFighting` once the battle has started. `time` has no meaning before the acceptance.
struct Duel {
    std::int32_t challenger = 0, challenged = 0;
    bool isAgreed = false, isFighting = false;
    bool isCalledOff = false; // cancelled after both had accepted, so both are warped back
    double time = 0;          // deadline for the players' arrival, then the battle's start, then the return after it
};
using Duels = std::vector<Duel>;

Duels& GetDuels(World& world) { return world.serviceStates.Get<Duels>(); }

Duels::iterator FindDuel(const Player& player) {
    return std::ranges::find_if(GetDuels(player.world), [&](const Duel& duel) {
        return duel.challenger == player.id || duel.challenged == player.id;
    });
}

// Accepts null, so callers can pass the result of FindPlayer directly.
void SendUpdate(const Player* player, DuelAnswer answer) {
    game::ApplyPvPBattleInfoEvent event;
    event.PvPReason = answer;
    if (player)
        player->Send(event);
}

// Withdraws a challenge that hasn't been accepted, and notifies the other player.
void CallOff(Player& player) {
    const auto duel = FindDuel(player);
    if (duel == GetDuels(player.world).end() || duel->isAgreed)
        return;
    const bool isWithdrawn = duel->challenger == player.id;
    // Copied before the erasure below, which invalidates `duel`.
    const std::int32_t other = isWithdrawn ? duel->challenged : duel->challenger;
    RemoveInvitation(player.world, duel->challenger, duel->challenged, InvitationType::Duel);
    GetDuels(player.world).erase(duel);
    if (isWithdrawn)
        StartInvitationCooldown(player.world, player.id, other, InvitationType::Duel, withdrawalCooldown);
    SendUpdate(player.world.FindPlayer(other), DuelAnswer::Cancel);
}

void Challenge(Player& player, const game::TryPvPBattleReq& request) {
    // A player who targets themselves cancels their duel. An accepted one is only marked here, and
    // Update warps the players back; once the battle has started, the request has no effect.
    // CallOff then ignores accepted duels and withdraws an unanswered one.
    if (request.targetId == player.GetLeaderId()) {
        if (const auto duel = FindDuel(player); duel != GetDuels(player.world).end() && duel->isAgreed)
            duel->isCalledOff = !duel->isFighting;
        return CallOff(player);
    }
    const std::vector<Player*> others = player.GetOthers();
    const auto other = std::ranges::find(others, request.targetId, &Player::GetLeaderId);
    if (other == others.end() || !IsFree(player) || !IsFree(**other) || IsBusy(player) || IsBusy(**other) ||
        HasBlocked(player.world, (*other)->id, player.id) || !CanInvite(player, **other, InvitationType::Duel))
        return SendUpdate(&player, DuelAnswer::Cancel);
    GetDuels(player.world).push_back({player.id, (*other)->id});
    AddInvitation(player, **other, InvitationType::Duel, [](Player& challenger) {
        // Tells the challenged player, while the next line tells the challenger.
        CallOff(challenger);
        SendUpdate(&challenger, DuelAnswer::AutoCancel);
    });
    game::ApplyPvPBattleEvent event;
    event.ChallengerId = player.GetLeaderId();
    (*other)->Send(event);
}

void Reply(Player& player, const game::ApplyPvPBattleReq& request) {
    using Reason = game::ApplyPvPBattleReason;
    World& world = player.world;
    const auto duel = FindDuel(player);
    // Covers an answer that comes after the challenge is gone, and one from the challenger. Only
    // an acceptance gets a reply, as a refusal has nothing left to refuse.
    if (duel == GetDuels(world).end() || duel->challenged != player.id || duel->isAgreed) {
        if (request.PvPReason == Reason::Success) // the challenger has cancelled
            SendUpdate(&player, DuelAnswer::Cancel);
        return;
    }
    RemoveInvitation(world, duel->challenger, player.id, InvitationType::Duel);
    Player* const challenger = world.FindPlayer(duel->challenger);
    if (request.PvPReason != Reason::Success) {
        if (request.PvPReason == Reason::SelectCancel) // refused by the player, not automatically by the client
            StartInvitationCooldown(world, duel->challenger, player.id, InvitationType::Duel);
        GetDuels(world).erase(duel);
        if (challenger && request.PvPReason == Reason::AutoCancel)
            challenger->Announce((GetCharacterName(world, player.id) + "さんはいま決闘を受けていません。").c_str(),
                                 (GetCharacterName(world, player.id) + " isn't accepting duels right now.").c_str());
        return SendUpdate(
            challenger, request.PvPReason == Reason::SelectCancel ? DuelAnswer::SelectCancel : DuelAnswer::AutoCancel);
    }
    if (!challenger || !IsFree(*challenger) || !IsFree(player)) { // either player may be in a friend's battle now
        GetDuels(world).erase(duel);
        SendUpdate(challenger, DuelAnswer::Cancel);
        return SendUpdate(&player, DuelAnswer::Cancel);
    }
    // Set before the warps, so that CallOff leaves this duel alone if it runs when the players
    // leave their field.
    duel->isAgreed = true;
    duel->time = world.clock() + longestWay;
    // Made once for both players, so that they are sent to the same channel.
    const Channel channel = MakeGroupChannel(world);
    for (Player* const each : {challenger, &player}) {
        Place place;
        place.mapId = world::DuelGround;
        // The two start 5 units apart on the x axis, with opposite headings.
        place.position = engine::Vector3(each == &player ? 2.5f : -2.5f, 0.02f, 0);
        place.rotationY = each == &player ? -90.f : 90.f;
        SendUpdate(each, DuelAnswer::Success);
        WarpToActivity(*each, place, channel);
    }
}

bool IsThere(const Player* player) {
    return player && player->IsInField() && player->GetPlace().mapId == world::DuelGround;
}
// A player who is between fields is neither there nor gone, so Update keeps waiting for them.
bool HasLeft(const Player* player) { return !player || (player->IsInField() && !IsThere(player)); }

// Updates the duel. Returns true when it is over.
bool Update(World& world, Duel& duel) {
    // Unanswered duels stay in the list until Reply or CallOff removes them.
    if (!duel.isAgreed)
        return false;
    Player *const challenger = world.FindPlayer(duel.challenger), *const challenged = world.FindPlayer(duel.challenged);
    Battles& battles = world.serviceStates.Get<Battles>();
    const bool isLate = world.clock() > duel.time;
    // Skipped once the battle has started, the duel is called off or a player has left. The loop
    // at the end then handles whoever remains.
    if (!duel.isFighting && !duel.isCalledOff && !HasLeft(challenger) && !HasLeft(challenged)) {
        if (!IsThere(challenger) || !IsThere(challenged)) {
            if (!isLate)
                return false;
        } else if (duel.time > world.clock() + bow) {
            // Shortens the deadline to the countdown. If both have arrived 10 seconds after the
            // acceptance, it drops from 60 to 13, and the battle starts once 13 has passed. With 3
            // seconds or less remaining, the deadline stays as it is and serves as the countdown.
            duel.time = world.clock() + bow;
            return false;
        } else if (isLate) {
            duel.isFighting = true;
            duel.time = world.clock() + rest;
            Battle& battle = battles.Start(world, *FindEncounter(world::DuelParty), 0);
            battle.Join(*challenger);
            battle.Join(*challenged, true);
            return false;
        } else {
            return false;
        }
    }
    bool isOver = true;
    for (Player* const player : {challenger, challenged}) {
        // The ID has to come from the duel, as there is no player object to ask.
        if (!player)
            ForgetActivity(world, player == challenger ? duel.challenger : duel.challenged);
        if (HasLeft(player))
            continue;
        // Pushes the deadline ahead on every tick while either player is in a battle, so the 20
        // seconds count from its end.
        if (battles.FindOf(*player))
            duel.time = world.clock() + rest;
        // Before a battle there is no rest, so after a late arrival or a cancellation the players
        // return at once.
        if (duel.isFighting && world.clock() < duel.time)
            isOver = false;
        else if (IsThere(player))
            ReturnFromActivity(*player);
        else if (player->GetPlace().mapId == world::DuelGround)
            isOver = false; // wait for the player to arrive, and then warp them back
    }
    return isOver;
}

void UpdateDuels(World& world) {
    // The list must not change while this runs. CallOff keeps to that for the duels that Update
    // acts on, as it ignores accepted ones.
    std::erase_if(GetDuels(world), [&](Duel& duel) { return Update(world, duel); });
}

} // namespace

void AddDuels(Services& services) {
    services.leaveField.push_back(CallOff);
    services.busy.push_back([](Player& player) {
        const auto duel = FindDuel(player);
        // An unanswered challenge doesn't make either player busy.
        return duel != GetDuels(player.world).end() && duel->isAgreed;
    });
    services.tick.push_back(UpdateDuels);
    services.On(Challenge);
    services.On(Reply);
}

} // namespace server
