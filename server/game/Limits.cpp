/*
 * Keeps player data and player actions within bounds. One part shortens oversized lists and resets
 * out-of-range numbers in looks, items and furniture, for single objects or, through
 * ApplyLimitsToAll, for stored ones. Another spaces out repeated actions: RunRateLimited runs an
 * action at once or keeps the latest one for later. The rest tracks invitations, with a cooldown
 * per inviter, invited player and kind, and a list of those still awaiting an answer. Cooldowns,
 * waiting actions and open invitations live in world.serviceStates, and the handlers that
 * AddLimits registers move them forward on ticks, after requests and at logout.
 */
#include "server/game/Limits.h"

#include "core/const/GameConstant.h"
#include "net/message/HumanAvatarPacket.h"
#include "server/game/Characters.h"
#include "server/game/Friends.h"
#include "server/game/Houses.h"
#include "server/game/Inventory.h"
#include "server/game/Market.h"

#include <algorithm>
#include <iterator>
#include <map>
#include <tuple>
#include <utility>

namespace server {
namespace {

using game::GameConstant;

constexpr double actionCooldown = 5; // seconds

// The number of actions of a kind that are allowed before the cooldown. Changing clothes takes several actions in a
// row.
int GetBurstLimit(RateLimitedAction action) { return action == RateLimitedAction::ChangeLook ? 6 : 1; }

// Shortens the list to `longest` entries and returns true only if it was longer, so that callers
// can report whether they changed anything.
template <class List>
bool Cut(List& list, std::size_t longest) {
    if (list.size() <= longest)
        return false;
    list.resize(longest);
    return true;
}

// A missing hair part counts as unchanged.
bool ApplyHairLimits(std::optional<game::HumanAvatarHairCustomParameter>& hair) {
    if (!hair)
        return false;
    // Both lists have to be cut, so the first result is stored before the `||` below, which would
    // otherwise skip the second Cut.
    const bool hasAdjusts = Cut(hair->hairAdjusts, GameConstant::HairAdjustMax);
    return Cut(hair->hairSubColors, GameConstant::HairSubColorMax) || hasAdjusts;
}

// Keeps at most one Custom entry and applies the limits to its contents. `|=` evaluates its right
// side even if the result is already true.
bool ApplyItemLimits(game::ItemDataPacketParameter& item) {
    bool isLonger = Cut(item.Custom, 1);
    for (game::ItemCustomBase& custom : item.Custom)
        isLonger |= ApplyLimits(custom);
    return isLonger;
}

// Resets values that exceed the sliders' range or aren't a number. Returns true if there were any.
bool Confine(game::Vector3Parameter& vector, float least, float most, float neutral) {
    // Tolerates small float errors at the ends of the range: with a limit of 0.4, 0.4005 stays as
    // it is, while 0.5 becomes the neutral value rather than 0.4. The condition below is negated
    // because comparisons with NaN are false, so NaN is reset too.
    constexpr float rounding = 0.001f;
    bool isBeyond = false;
    for (float* const axis : {&vector.x, &vector.y, &vector.z})
        if (!(*axis >= least - rounding && *axis <= most + rounding)) {
            *axis = neutral;
            isBeyond = true;
        }
    return isBeyond;
}

// The end of each cooldown for an invitation, by inviter, invited player and kind.
using InvitationCooldowns = std::map<std::tuple<std::int32_t, std::int32_t, InvitationType>, double>;

// Refers to players by ID, not by pointer, as either can leave while the invitation is open.
// AddInvitation fills the members by position, so their order matters.
struct OpenInvitation {
    std::int32_t askerId = 0, otherId = 0;
    InvitationType type{};
    // May be null. Such an invitation doesn't make its players busy in IsBusy, and nothing is
    // called when it runs out.
    void (*withdraw)(Player&) = nullptr;
    double start = 0;
    double promptTime = 0;         // when the prompt should be open, which keeps the player from anything else
    std::int32_t otherActions = 0; // since then; the first one may be the answer to another invitation
    bool isAnnounced = false;
};
using OpenInvitations = std::vector<OpenInvitation>;

constexpr double promptDelay = 1, noticeIfHidden = 3, latestNotice = 15, longestSilence = 60; // seconds

struct RateLimit {
    // For an action with a burst limit of 6, six calls at time 100 move this from 105 to 130. The
    // seventh has to wait while the clock is below 130 - 5 * 5 = 105.
    double end = 0;                    // end of the accumulated cooldowns; each action adds one
    std::function<void(Player&)> next; // the latest action during the cooldown; may be empty
};
using RateLimits = std::map<std::pair<std::int32_t, RateLimitedAction>, RateLimit>; // by player ID and action

// Returns true if another action would be within the cooldown.
bool HasToWait(const World& world, RateLimitedAction action, const RateLimit& last) {
    return world.clock() < last.end - actionCooldown * (GetBurstLimit(action) - 1);
}

void Withdraw(World& world, const OpenInvitation& invitation) {
    if (Player* const asker = world.FindPlayer(invitation.askerId); asker && invitation.withdraw)
        invitation.withdraw(*asker);
}

void UpdateInvitations(World& world) {
    OpenInvitations& invitations = world.serviceStates.Get<OpenInvitations>();
    const double now = world.clock();
    // Collects expired invitations so that their callbacks run after erase_if. A callback that
    // adds or removes invitations would otherwise change the vector while it is being traversed.
    OpenInvitations unanswered;
    std::erase_if(invitations, [&](OpenInvitation& invitation) {
        const Player *const asker = world.FindPlayer(invitation.askerId), *const other =
                                                                              world.FindPlayer(invitation.otherId);
        // If either player is gone, the invitation is dropped without a message and without
        // calling `withdraw`.
        if (!asker || !other)
            return true;
        // Reminds the invited player once: 3 seconds after the start if they have been active at
        // least twice since the prompt was due, which suggests that they don't see it, otherwise
        // after 15 seconds.
        if (!invitation.isAnnounced &&
            now >= invitation.start + (invitation.otherActions > 1 ? noticeIfHidden : latestNotice)) {
            invitation.isAnnounced = true;
            const std::string name = GetCharacterName(world, asker->id);
            other->Announce((name + "さんがあなたの返事を待っています。").c_str(),
                            (name + " is waiting for your answer.").c_str());
        }
        if (now < invitation.start + longestSilence)
            return false;
        const std::string name = GetCharacterName(world, other->id);
        asker->Announce((name + "さんから返事がありません。").c_str(), (name + " hasn't answered.").c_str());
        unanswered.push_back(invitation);
        return true;
    });
    for (const OpenInvitation& invitation : unanswered)
        Withdraw(world, invitation);
}

// Counts activity of the invited player, at most once per second for each invitation. For one made
// at 0, requests at 1.2, 1.5 and 2.4 count as two: the first moves promptTime to 2.2, so the
// second is ignored.
void NoticeActivity(Player& player) {
    const double now = player.world.clock();
    for (OpenInvitation& invitation : player.world.serviceStates.Get<OpenInvitations>())
        if (invitation.otherId == player.id && now >= invitation.promptTime) {
            ++invitation.otherActions;
            invitation.promptTime = now + promptDelay;
        }
}

void RunDelayedActions(World& world) {
    RateLimits& limits = world.serviceStates.Get<RateLimits>();
    for (auto action = limits.begin(); action != limits.end();) {
        const auto [playerId, kind] = action->first;
        RateLimit& last = action->second;
        // Skips the lookup if no action is waiting. An action whose player is absent stays until
        // the entry is erased below.
        Player* const player = last.next ? world.FindPlayer(playerId) : nullptr;
        // Empties `next` before the call, so the action can't run again on the next tick.
        // RunRateLimited then finds the existing entry and adds a new cooldown to it.
        if (player && !HasToWait(world, kind, last))
            RunRateLimited(*player, kind, std::exchange(last.next, nullptr));
        // The entry stays until all accumulated cooldowns have passed, even if another action is
        // allowed sooner. Erasing it earlier would forget how much of the burst is used up. A
        // waiting action of a present player is never lost here, as HasToWait implies that `end`
        // is still ahead.
        action = world.clock() < last.end ? std::next(action) : limits.erase(action);
    }
}

// Called when the player leaves. Runs delayed changes to rooms, as guests would otherwise see the old room until they
// leave. Other delayed actions only change how the player is displayed, so they are dropped.
void FinishDelayedActions(Player& player) {
    // Runs the actions directly, regardless of the cooldown. The entries themselves remain, so
    // logging in again doesn't reset the cooldown.
    RateLimits& limits = player.world.serviceStates.Get<RateLimits>();
    for (const RateLimitedAction kind : {RateLimitedAction::ChangeRoom, RateLimitedAction::ChangeHall})
        if (const auto action = limits.find({player.id, kind}); action != limits.end() && action->second.next)
            std::exchange(action->second.next, nullptr)(player);
}

} // namespace

bool ApplyLimits(game::ItemCustomBase& custom) {
    // SubColor has four entries per color, so the cut falls between colors. As in ApplyHairLimits,
    // the results are stored first so that `||` can't skip a step.
    constexpr std::size_t bytesOfColor = 4;
    const bool hasColors = Cut(custom.SubColor, bytesOfColor * GameConstant::EquipmentSubColorMax),
               isFar = Confine(custom.Position, -0.4f, 0.4f, 0), isTurned = Confine(custom.Rotation, -360, 360, 0);
    // A scale of 0 is allowed, because the client sends it for empty slots.
    return Confine(custom.Scale, 0, 2, 1) || hasColors || isFar || isTurned;
}

bool ApplyLimits(game::HousingEditObjectParameter& object) {
    constexpr std::size_t axes = 3;
    return Cut(object.AdjustList, axes);
}

// Shortens every list of the look that has a limit here, including those nested in customData and
// in the three optional hair parts. Returns true if anything was cut or reset.
bool ApplyLimits(game::HumanAvatarPacket& look) {
    bool isLonger = Cut(look.customData, static_cast<std::size_t>(game::EquipsIndex::Max));
    for (game::HumanAvatarCustom& custom : look.customData)
        isLonger |= ApplyLimits(custom.BaseData);
    for (auto* const hair : {&look.frontHair, &look.backHair, &look.addHair})
        isLonger |= ApplyHairLimits(*hair);
    constexpr int pair = 2;
    // The compiler deduces the element type from the first pair, which is why only that one is
    // spelled out. All lists here therefore need the type of hairSubColors; a list of another type
    // needs its own call of Cut.
    for (const auto& [list, longest] :
         {std::pair{&look.hairSubColors, GameConstant::HairSubColorMax},
          {&look.shape, pair},
          {&look.noseShapes, GameConstant::NoseShapeMax},
          {&look.eyePosition, pair},
          {&look.browShapes, GameConstant::EyebrowShapeMax},
          {&look.accessoryIds, GameConstant::EquipmentAccessoryMax},
          {&look.bodyParts, static_cast<int>(game::HumanAvatarPacket::BodyPartsType::Max)}})
        isLonger |= Cut(*list, static_cast<std::size_t>(longest));
    return isLonger;
}

// Applies the limits to what is already stored. The functions passed return true if they changed
// the entry. The `+` turns a lambda into a plain function pointer.
void ApplyLimitsToAll(Store& store) {
    store.ChangeAll(
        statusShelf, +[](game::PlayerStatusPacket& status) { return ApplyLimits(status.avatarLook.humanAvatar); });
    for (const auto shelf : {bagShelf, storageShelf, dresserShelf})
        store.ChangeAll(shelf, ApplyItemLimits);
    store.ChangeAll(
        offerShelf, +[](MarketOffer& offer) { return ApplyItemLimits(offer.item); });
    store.ChangeAll(
        furnitureShelf, +[](Furniture& furniture) {
            bool isLonger = false;
            for (game::HousingEditObjectParameter& object : furniture.objects)
                isLonger |= ApplyLimits(object);
            return isLonger;
        });
}

// The cooldown has a direction: one for A inviting B doesn't stop B from inviting A, nor A from
// sending B another kind of invitation.
bool CanInvite(const Player& player, const Player& other, InvitationType type) {
    const InvitationCooldowns& cooldowns = player.world.serviceStates.Get<InvitationCooldowns>();
    const auto cooldown = cooldowns.find({player.id, other.id, type});
    return cooldown == cooldowns.end() || player.world.clock() >= cooldown->second;
}

void StartInvitationCooldown(World& world, std::int32_t askerId, std::int32_t otherId, InvitationType type,
                             double seconds) {
    InvitationCooldowns& cooldowns = world.serviceStates.Get<InvitationCooldowns>();
    const double now = world.clock();
    // Drops the expired cooldowns of all players, which keeps the map from growing. CanInvite
    // treats the same moment, now >= end, as expired.
    std::erase_if(cooldowns, [=](const auto& cooldown) { return now >= cooldown.second; });
    double& end = cooldowns[{askerId, otherId, type}];
    // Never shortens a running cooldown: at 100, with an end of 130, adding 10 seconds leaves it
    // at 130. A new entry starts at 0, so it gets now + seconds.
    end = std::max(end, now + seconds);
}

void EndInvitationCooldown(World& world, std::int32_t askerId, std::int32_t otherId, InvitationType type) {
    world.serviceStates.Get<InvitationCooldowns>().erase({askerId, otherId, type});
}

void AddInvitation(const Player& player, const Player& other, InvitationType type, void (*withdraw)(Player&)) {
    World& world = player.world;
    // A repeated invitation replaces the open one and restarts its times. The replaced one's
    // callback isn't run.
    RemoveInvitation(world, player.id, other.id, type);
    const double now = world.clock();
    world.serviceStates.Get<OpenInvitations>().push_back({player.id, other.id, type, withdraw, now, now + promptDelay});
}

// Forgets the invitation without calling `withdraw`, unlike WithdrawInvitations.
void RemoveInvitation(World& world, std::int32_t askerId, std::int32_t otherId, InvitationType type) {
    std::erase_if(world.serviceStates.Get<OpenInvitations>(), [=](const OpenInvitation& invitation) {
        return invitation.askerId == askerId && invitation.otherId == otherId && invitation.type == type;
    });
}

void AnnounceRefusal(const Player& player, std::int32_t askerId) {
    const std::string name = GetCharacterName(player.world, player.id);
    if (const Player* const asker = player.world.FindPlayer(askerId))
        asker->Announce((name + "さんは誘いを断りました。").c_str(), (name + " has declined your invitation.").c_str());
}

// Removes all kinds of invitations from this asker to this player and runs their callbacks. The
// opposite direction is unaffected.
void WithdrawInvitations(World& world, std::int32_t askerId, std::int32_t otherId) {
    OpenInvitations& all = world.serviceStates.Get<OpenInvitations>();
    const auto isBetween = [=](const OpenInvitation& invitation) {
        return invitation.askerId == askerId && invitation.otherId == otherId;
    };
    // The callbacks work on copies, after the originals are gone. They may thus change the list,
    // and IsBusy no longer counts these invitations.
    OpenInvitations withdrawn;
    std::ranges::copy_if(all, std::back_inserter(withdrawn), isBetween);
    std::erase_if(all, isBetween);
    for (const OpenInvitation& invitation : withdrawn)
        Withdraw(world, invitation);
}

// Besides being engaged, a player is busy while an invitation with a callback is open, whether
// they sent or received it.
bool IsBusy(Player& player) {
    return IsEngaged(player) ||
           std::ranges::any_of(
               player.world.serviceStates.Get<OpenInvitations>(), [&](const OpenInvitation& invitation) {
                   return invitation.withdraw && (invitation.askerId == player.id || invitation.otherId == player.id);
               });
}

bool IsEngaged(Player& player) {
    return std::ranges::any_of(player.world.services.busy, [&](const auto isBusy) { return isBusy(player); });
}

// `act` may run seconds later, from a tick or at logout, so it must own whatever it captures and
// use the Player passed to it.
void RunRateLimited(Player& player, RateLimitedAction action, std::function<void(Player&)> act) {
    World& world = player.world;
    RateLimit& last = world.serviceStates.Get<RateLimits>()[{player.id, action}];
    if (HasToWait(world, action, last)) {
        // Replaces an action that is already waiting, so only the latest takes effect after the
        // cooldown.
        last.next = std::move(act);
        return;
    }
    // Set before the call, so that the same action started from within `act` already counts this
    // one. Unused time isn't saved up, as the cooldown starts from now if `end` has passed.
    last.end = std::max(last.end, world.clock()) + actionCooldown;
    act(player);
}

// The two tick handlers are what runs waiting actions after their cooldown and ends unanswered
// invitations. Without NoticeActivity, reminders would come only after latestNotice.
void AddLimits(Services& services) {
    services.afterRequest.push_back(NoticeActivity);
    services.logout.push_back(FinishDelayedActions);
    services.tick.push_back(RunDelayedActions);
    services.tick.push_back(UpdateInvitations);
}

} // namespace server
