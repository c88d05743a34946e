#pragma once

#include "net/packet/NetworkReader.h"
#include "net/packet/Packet.h"

#include <array>
#include <cstdint>
#include <functional>
#include <span>
#include <type_traits>
#include <vector>

namespace server {

class Player;
class World;
struct Encounter;

// Who answers which request. Those of one subject are a file in services/, with a line in Services.inc:
//
//     void SetHome(Player& player, const game::SetHomePointReq&) {
//         player.Put(homeShelf, player.GetPlace());
//         game::SetHomePointEvent answer;
//         answer.result = true;
//         player.Send(answer);
//     }
//
//     void AddJourneys(Services& services) { services.On(SetHome); }
//
// An answer runs whole or not at all: when it throws, nothing of what it has stored remains.
class Services {
public:
    Services(); // with all that there are

    // On<Request> is for a function that takes what several requests have in common.
    template <class Which = void, class Common>
    void On(void (*answer)(Player&, const Common&)) {
        using Request = std::conditional_t<std::is_void_v<Which>, Common, Which>;
        Add(Request::Code, [answer](Player& player, game::NetworkReader reader) {
            answer(player, Read<Request>(reader));
            return true;
        });
    }
    // For a request that serves several subjects: the function answers only those with this value in the field.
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
    Hook login;                          // what the player's game has to know before it enters a map
    Hook logout;                         // while the others still see the player
    Hook bagListed;                      // the game knows all items in the bag
    Hook arrive;                         // the game has loaded the map, and the player is about to enter it
    Hook enterField;                     // the player has come to a map, in place
    Hook leaveField;                     // the player leaves the map, for another one or for good
    std::vector<bool (*)(Player&)> busy; // whether the player asks or is asked something, or does something with others
    std::vector<void (*)(World&)> tick;  // many times a second while anybody plays
    std::vector<void (*)(Player&, std::int32_t)> gainExperience; // what else grows with the player's characters
    std::vector<void (*)(Player&, const Encounter&)> winBattle;  // the player has helped to win

    void Answer(Player& player, std::span<const std::uint8_t> request) const;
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

    std::array<std::vector<Function>, 256> _answers; // by the request's code; what was added last is asked first
};

} // namespace server
