/*
 * Changes the name, appearance or title of a player or the player's partner, and lists the titles
 * that the player owns. Each change checks with IsOwn that the character belongs to the player,
 * stores the new value under that character's ID and then informs other players. The requester
 * gets an answer in any case, with a failure code after a refusal.
 */
#include "net/message/activity/FieldServiceMessages.h"
#include "net/message/activity/QuestMessages.h"
#include "net/message/activity/RideMessages.h"
#include "server/game/Characters.h"
#include "server/game/Friends.h"
#include "server/game/Inventory.h"
#include "server/game/Limits.h"

#include <algorithm>

namespace server {
namespace {

// The character ID comes from the client, so it must pass this test before anything is stored
// under it.
bool IsOwn(const Player& player, std::int32_t characterId) {
    return characterId == player.id || characterId == player.GetPartnerId();
}

void Rename(Player& player, const game::ScenarioInputReq& request) {
    game::ScenarioInputEvent answer;
    answer.scenarioId = request.scenarioId;
    // Only the player's own name has to be unique; the partner may have one that is in use.
    const bool isTaken =
        request.scenarioId == player.id && player.world.store.IsNameTaken(request.inputString, player.id);
    if (IsOwn(player, request.scenarioId) && player.world.IsCharacterName(request.inputString) && !isTaken) {
        game::PlayerStatusPacket status = player.Get(statusShelf, request.scenarioId);
        status.name = request.inputString;
        player.Put(statusShelf, status, request.scenarioId);
        // The store is told the name of the player's own character separately, so both places must
        // change together. For a partner, only the status is written.
        if (request.scenarioId == player.id) {
            player.world.store.RenameCharacter(player.id, status.name);
            SendNewName(player);
        }
        RefreshForOthers(player);
    } else {
        answer.result = game::ScenarioInputResponseCode::Failed;
    }
    player.Send(answer);
}

// A change of appearance has the same response event as a change of name.
void SetLook(Player& player, const game::AvatarReq& request) {
    game::ScenarioInputEvent answer;
    answer.scenarioId = request.scenarioId;
    if (IsOwn(player, request.scenarioId) && request.avatarType == game::EntrantAvatarType::Human &&
        IsWithinLimits(request.humanAvatar)) {
        game::PlayerStatusPacket status = player.Get(statusShelf, request.scenarioId);
        // Replaces just this part of the look, so the rest of the stored one is kept.
        status.avatarLook.humanAvatar = request.humanAvatar;
        player.Put(statusShelf, status, request.scenarioId);
        RefreshForOthers(player);
    } else {
        answer.result = game::ScenarioInputResponseCode::Failed;
    }
    player.Send(answer);
}

void SetTitle(Player& player, const game::TrophyReq& request) {
    game::TrophyEvent answer;
    answer.Operation = request.Operation;
    answer.CharacterId = request.TargetCharacterId;
    answer.TrophyId = request.TrophyId;
    const std::vector<std::int32_t> own = player.Get(walletShelf).TrophyId;
    // Title 0 needs no ownership. A request that fails both tests gets NotHaveTrophyId.
    if (request.TrophyId != 0 && std::ranges::find(own, request.TrophyId) == own.end())
        answer.Result = game::TrophyResult::NotHaveTrophyId;
    else if (!IsOwn(player, request.TargetCharacterId))
        answer.Result = game::TrophyResult::NotFoundPlayer;
    else
        answer.Result = game::TrophyResult::Success;
    player.Send(answer);
    if (answer.Result != game::TrophyResult::Success)
        return;
    player.Put(titleShelf, request.TrophyId, request.TargetCharacterId);
    // The event is reused for the players around, so this must follow the answer to the requester,
    // which repeats the requested operation.
    answer.Operation = game::TrophyOperationCode::InfoTrophyIdChange;
    player.SendAround(answer);
}

void ListTitles(Player& player, const game::TrophyReq& request) {
    game::TrophyEvent answer;
    answer.Operation = request.Operation;
    answer.Result = game::TrophyResult::Success;
    answer.TrophyIdList = player.Get(walletShelf).TrophyId;
    player.Send(answer);
}

} // namespace

void AddIdentities(Services& services) {
    services.On(Rename);
    services.On(SetLook);
    services.On(&game::TrophyReq::Operation, game::TrophyOperationCode::SetTrophyId, SetTitle);
    services.On(&game::TrophyReq::Operation, game::TrophyOperationCode::RequestTrophyList, ListTitles);
}

} // namespace server
