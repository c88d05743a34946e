/*
 * Answers two requests about the gold that members put into their guild: ShowGuild reports the
 * guild and the gold it still lacks, TakeGold moves gold from the player's wallet into the guild's
 * record. That record is the shared state, and both handlers work out the missing gold from it.
 */
#include "net/message/bond/BondContributionMessages.h"
#include "server/game/Guilds.h"
#include "server/game/Missions.h"

#include <algorithm>

namespace server {
namespace {

void ShowGuild(Player& player, const game::BondContributionInfoReq& request) {
    game::BondContributionInfoEvent answer;
    answer.Result = IsInGuild(player, request.bondID);
    if (answer.Result) {
        answer.bond = MakeBond(player.world, request.bondID);
        answer.bond.ActiveBond = request.bondID == GetActiveGuild(player);
        answer.needNextZell = GetMissingGold(player.world, player.world.store.Get(guildShelf, 0, request.bondID));
    }
    player.Send(answer);
}

// Takes no more gold than the next level needs, even if other members have contributed in the meantime. The player's
// own client deducts the gold itself.
void TakeGold(Player& player, const game::BondContributionReq& request) {
    using Result = game::BondContributionEvent::BondLevelUpResult;
    World& world = player.world;
    const std::int32_t number = GetActiveGuild(player);
    Guild guild = world.store.Get(guildShelf, 0, number);
    // With 120 gold missing, a request for 500 becomes 120. A negative request stays negative and
    // is refused below.
    const std::int32_t gold = std::min(request.zell, GetMissingGold(world, guild));
    game::BondContributionEvent answer;
    if (!IsInGuild(player, number)) {
        answer.Result = Result::ERROR_NOT_FOUND;
    } else if (GetMissingGold(world, guild) == 0) {
        answer.Result = Result::ERROR_MAX_BOND_LEVEL;
    } else {
        Exchange exchange(player);
        exchange.wallet.gold -= gold;
        // The amount is tested first, so Finish isn't called for zero or negative gold, and the
        // guild's record stays untouched if the exchange fails.
        if (gold <= 0 || exchange.Finish() != Exchange::Result::Success) {
            answer.Result = Result::SERVER_BUSY;
        } else {
            // This has to precede Put and nextBond has to follow it, as the two show the guild
            // before and after the contribution.
            answer.prevBond = MakeBond(world, number);
            guild.gold += gold;
            world.store.Put(guildShelf, 0, number, guild);
            CountForMissions(player, game::MissionAchievementMissionCategory::BondContribution);
            answer.nextBond = MakeBond(world, number);
        }
    }
    player.Send(answer);
}

} // namespace

void AddGuildContributions(Services& services) {
    services.On(ShowGuild);
    services.On(TakeGold);
}

} // namespace server
