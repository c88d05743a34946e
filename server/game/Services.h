#pragma once

#include "net/packet/NetworkReader.h"
#include "net/packet/Packet.h"

#include <array>
#include <cstdint>
#include <functional>
#include <span>
#include <type_traits>
#include <vector>

namespace world {
struct Encounter;
} // namespace world

namespace server {

using world::Encounter;

class Player;
class World;

// Maps requests to their handlers. The handlers of each feature are in a file in services/, with a line in
// Services.inc:
//
//     void SetHome(Player& player, const game::SetHomePointReq&) {
//         player.Put(homeShelf, player.GetPlace());
//         game::SetHomePointEvent answer;
//         answer.result = true;
//         player.Send(answer);
//     }
//     void AddWarps(Services& services) { services.On(SetHome); }
//
// A handler runs as a transaction: when it throws, everything that it has stored is rolled back.
class Services {
public:
    Services(); // registers all services

    // On<Request> registers a handler that takes the common base of several requests.
    template <class Which = void, class Common>
    void On(void (*answer)(Player&, const Common&)) {
        using Request = std::conditional_t<std::is_void_v<Which>, Common, Which>;
        Add(Request::Code, [answer](Player& player, game::NetworkReader reader) {
            answer(player, Read<Request>(reader));
            return true;
        });
    }
    // Registers a handler for a request that several features share. The handler only receives requests with this value
    // in the field.
    template <class Request, class Field>
    void On(Field Request::*field, std::type_identity_t<Field> value, void (*answer)(Player&, const Request&)) {
        Add(Request::Code, [=](Player& player, game::NetworkReader reader) {
            const Request request = Read<Request>(reader);
            if (request.*field != value)
                return false;
            answer(player, request);
            return true;
        });
    }

    using Hook = std::vector<void (*)(Player&)>;
    Hook login;                          // sends what the client needs before it enters a map
    Hook logout;                         // while the player is still visible to others
    Hook bagListed;                      // the client has received all items in the bag
    Hook arrive;                         // the client has loaded the map, and the player is about to enter it
    Hook enterField;                     // the player has entered a map, at the final position
    Hook leaveField;                     // the player leaves the map, for another one or by logging out
    Hook afterRequest;                   // a request of the player has been handled
    std::vector<bool (*)(Player&)> busy; // whether the player is in an activity with others
    std::vector<void (*)(World&)> tick;  // many times a second while players are logged in
    std::vector<void (*)(Player&, std::int32_t)> gainExperience; // the player's characters have gained experience
    std::vector<bool (*)(const Player&)> canGainExperience;      // whether gainExperience would have an effect
    std::vector<void (*)(Player&, const Encounter&)> winBattle;  // for each player who has helped to win

    void HandleRequest(Player& player, std::span<const std::uint8_t> request) const;
    static void Run(const Hook& hook, Player& player) {
        for (const auto run : hook)
            run(player);
    }

private:
    using Function = std::function<bool(Player&, game::NetworkReader)>;

    template <class Request>
    static Request Read(game::NetworkReader& reader) {
        Request request;
        request.Read(reader);
        return request;
    }
    void Add(game::RequestCode code, Function answer);

    std::array<std::vector<Function>, 256> _answers; // by request code; the last one added is tried first
};

} // namespace server
