#include "net/message/item/ComposeMessages.h"
#include "net/message/item/RuneMessages.h"
#include "server/game/World.h"

namespace server {
namespace {

void ListNoCompositions(Player& player, const game::ComposeListReq&) { player.Send(game::ComposeListEvent()); }

void ListNoRunes(Player& player, const game::RuneReq& request) {
    game::RuneEvent answer;
    answer.Operation = request.Operation;
    if (request.Operation != game::RuneOperationCode::GetRuneList)
        answer.Result = game::RuneResult::Failure;
    player.Send(answer);
}

} // namespace

void AddUnbuilt(Services& services) {
    services.On(ListNoCompositions);
    services.On(ListNoRunes);
}

} // namespace server
