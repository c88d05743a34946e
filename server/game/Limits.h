#pragma once

#include "server/game/Store.h"

#include <cstddef>
#include <cstdint>
#include <functional>

namespace game {
struct HousingEditObjectParameter;
struct HumanAvatarPacket;
struct ItemCustomBase;
} // namespace game

// General limits for what a player can do to others, also with a modified client. Daily limits of a single feature,
// such as likes, are in its service. The client itself already prevents repeated invitations (see OtherPlayers there).

namespace server {

class Player;
class World;

constexpr std::size_t largestEvent = 65'535; // bytes; the length is sent as 16 bits

// The maximum length of a chat line, in bytes. Players can type 80 half-width characters, and the client adds text.
constexpr std::size_t longestLine = 480;
constexpr std::size_t longestNote = 180; // of a guild; a full list of notes has to fit into one event

// Enforce limits on appearances and furniture made by players, before they are sent to others. These functions truncate
// lists to the length that the client sends, clamp sizes to the range of its sliders, and return whether anything
// exceeded the limits.
bool ApplyLimits(game::HumanAvatarPacket& look);
bool ApplyLimits(game::ItemCustomBase& custom);
bool ApplyLimits(game::HousingEditObjectParameter& object);
template <class Record>
bool IsWithinLimits(Record record) {
    return !ApplyLimits(record);
}
void ApplyLimitsToAll(Store& store); // truncates records that were stored before these limits existed

// Kinds of invitations and requests between players. Each opens a prompt on the invited player's screen. After a
// refusal, or after withdrawing an invitation, a player can't send the same player the same kind again for a while.
// Refusals that a client sends automatically don't count. If both IDs are those of the inviter, the cooldown holds for
// invitations to any player.
enum class InvitationType : std::uint8_t { Trade, Duel, Cards, Party, Guild, Content, Friend, Fight };
constexpr double invitationCooldown = 30, withdrawalCooldown = 3; // seconds
bool CanInvite(const Player& player, const Player& other, InvitationType type);
void StartInvitationCooldown(World& world, std::int32_t askerId, std::int32_t otherId, InvitationType type,
                             double seconds = invitationCooldown);
void EndInvitationCooldown(World& world, std::int32_t askerId, std::int32_t otherId, InvitationType type);

// Invitations that haven't been answered. The invited player may be in a menu, where no prompt can open. So after some
// seconds, they read in the log who is waiting, but not while they only read the prompt. After a minute, the inviter
// reads that there is no answer.
//
// If both players wait for the answer, `withdraw` then ends the invitation, and until then neither can receive another
// one that needs an answer. Other invitations can still be accepted later, as clients keep them until they are shown.
void AddInvitation(const Player& player, const Player& other, InvitationType type, void (*withdraw)(Player&) = nullptr);
void RemoveInvitation(World& world, std::int32_t askerId, std::int32_t otherId, InvitationType type);
void WithdrawInvitations(World& world, std::int32_t askerId, std::int32_t otherId); // the player was blocked
// For invitations without `withdraw`. For the others, the inviter's client shows the refusal.
void AnnounceRefusal(const Player& player, std::int32_t askerId);

// Returns true if the player is in an activity with others, such as a battle or a trade. Unanswered invitations don't
// count.
bool IsEngaged(Player& player);
// Also returns true if the player is one of two who wait for an answer. Such a player can't be invited to anything
// else, or two invitations would block each other.
bool IsBusy(Player& player);

// Rate-limits actions that make other players' clients reload something, such as a changed appearance or room. The
// first action of a kind runs immediately, and for appearances the first few, as one change of clothes takes several
// actions. During the cooldown, only the latest of each kind is kept. It runs when the cooldown ends, or for a room
// when the player logs out.
enum class RateLimitedAction : std::uint8_t { ChangeLook, ChangeRoom, ChangeHall, HuntTreasure, TakePartyAlong };
void RunRateLimited(Player& player, RateLimitedAction action, std::function<void(Player&)> act);

} // namespace server
