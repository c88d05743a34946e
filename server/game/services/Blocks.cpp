/*
 * Stores which characters a player has blocked, sends that list at login, and answers the requests
 * that block, unblock or ask for names. A block is one row in the store, under the blocking player
 * and keyed by the other character's ID, so nothing is cached between requests. Block and unblock
 * share one handler, which resolves the target, applies the change and reports the result.
 * Blocking also ends the friendship and withdraws invitations, so the three stay consistent.
 */
#include "net/message/social/FriendMessages.h"
#include "server/game/Characters.h"
#include "server/game/Friends.h"
#include "server/game/Limits.h"

#include <algorithm>

namespace server {
namespace {

using BlockCode = game::CommunityContactBlockOperationCode;
using BlockResult = game::CommunityContactBlockResult;

constexpr Shelf<game::ByteParameter> blockShelf{"blocked"}; // by the other player's character ID
constexpr std::int32_t mostBlocked = 50;
constexpr std::size_t mostContacts = 50;

game::CommunityContactBlockParameter MakeName(const World& world, std::int32_t characterId) {
    game::CommunityContactBlockParameter character;
    character.characterId = characterId;
    character.characterName = GetCharacterName(world, characterId);
    return character;
}

void SendBlockList(Player& player) {
    game::CommunityContactBlockEvent event;
    event.Operation = BlockCode::BlockListInfo;
    event.BlockUpperLimit = mostBlocked;
    // The rows carry no data besides their key, so the names are looked up anew and follow the
    // current state of the world.
    for (const auto& [id, nothing] : player.GetAll(blockShelf))
        event.CharacterList.push_back(MakeName(player.world, static_cast<std::int32_t>(id)));
    player.Send(event);
}

// Returns the ID of the player's main character. While the partner leads, other players' clients may only know the
// partner's ID.
std::int32_t FindOwner(World& world, std::int32_t characterId) {
    // An ID for which no player is found stays as it is, so it can still be looked up in the
    // store.
    const Player* const player = world.FindPlayer(characterId);
    return player ? player->id : characterId;
}

BlockResult Block(Player& player, std::int32_t otherId) {
    // An empty name means that there is no such character. This check keeps rows for unknown IDs
    // out of the shelf.
    if (otherId == player.id || GetCharacterName(player.world, otherId).empty())
        return BlockResult::InvalidCharacterId;
    // Tested before the limit, so a player with 50 blocks who repeats one hears that it exists,
    // not that the list is full.
    if (HasBlocked(player.world, player.id, otherId))
        return BlockResult::AlreadyRegisteredBlockList;
    // With 49 rows one more fits; with 50 the request is refused.
    if (player.GetAll(blockShelf).size() >= mostBlocked)
        return BlockResult::BlockUpperLimit;
    player.Put(blockShelf, {}, otherId);
    EndFriendship(player, otherId);
    WithdrawInvitations(player.world, otherId, player.id);
    return BlockResult::Success;
}

BlockResult CancelBlock(Player& player, std::int32_t otherId) {
    if (!HasBlocked(player.world, player.id, otherId))
        return BlockResult::AlreadyBlockCancel;
    // Removes just the row. The friendship that Block ended isn't restored.
    player.world.store.Remove(blockShelf, player.id, otherId);
    return BlockResult::Success;
}

template <BlockResult (*change)(Player& player, std::int32_t otherId)>
void ChangeBlocked(Player& player, const game::CommunityContactBlockReq& request) {
    game::CommunityContactBlockEvent answer;
    answer.Operation = request.Operation;
    answer.BlockUpperLimit = mostBlocked;
    // Remains the result if the request names no character.
    answer.Result = BlockResult::InvalidCharacterId;
    if (!request.TargetCharacterIds.empty()) {
        // Further IDs in the request are ignored.
        const std::int32_t other = FindOwner(player.world, request.TargetCharacterIds[0]);
        answer.Result = change(player, other);
        answer.CharacterList.push_back(MakeName(player.world, other));
    }
    player.Send(answer);
}

// Sends the names of players met earlier. Deleted characters have an empty name.
void NameContacts(Player& player, const game::CommunityContactBlockReq& request) {
    game::CommunityContactBlockEvent answer;
    answer.Operation = request.Operation;
    // The limit bounds the answer however long the request is: 70 IDs give 50 names.
    for (std::size_t i = 0; i < std::min(request.TargetCharacterIds.size(), mostContacts); ++i)
        answer.CharacterList.push_back(MakeName(player.world, request.TargetCharacterIds[i]));
    player.Send(answer);
}

} // namespace

// Works in one direction: tells whether `playerId` has blocked `otherId`, not the reverse. Reads
// the store by IDs, so neither needs a Player object.
bool HasBlocked(const World& world, std::int32_t playerId, std::int32_t otherId) {
    return world.store.Find(blockShelf, playerId, otherId).has_value();
}

void AddBlocks(Services& services) {
    services.login.push_back(SendBlockList);
    services.On(&game::CommunityContactBlockReq::Operation, BlockCode::Block, ChangeBlocked<Block>);
    services.On(&game::CommunityContactBlockReq::Operation, BlockCode::BlockCancel, ChangeBlocked<CancelBlock>);
    services.On(&game::CommunityContactBlockReq::Operation, BlockCode::GetContactList, NameContacts);
}

} // namespace server
