/*
 * Collects the request handlers of all services and passes each request to those registered for
 * its first byte, until one accepts it.
 */
#include "server/game/Services.h"

#include <ranges>

namespace server {

#define SERVICE(Add) void Add(Services& services);
#include "server/game/Services.inc"
#undef SERVICE

Services::Services() {
#define SERVICE(Add) Add(*this);
#include "server/game/Services.inc"
#undef SERVICE
}

void Services::Add(game::RequestCode code, Function answer) {
    _answers[static_cast<std::uint8_t>(code)].push_back(std::move(answer));
}

// `request` must not be empty. If no handler accepts it, nothing happens, and afterRequest doesn't
// run.
void Services::HandleRequest(Player& player, std::span<const std::uint8_t> request) const {
    for (const Function& answer : std::views::reverse(_answers[request[0]]))
        if (answer(player, game::NetworkReader(request)))
            return Run(afterRequest, player);
}

} // namespace server
