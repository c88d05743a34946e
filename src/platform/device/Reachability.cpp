/*
 * Maps the engine's connection types to the game's own enum.
 */
#include "platform/device/Reachability.h"

#include "engine/device/Network.h"

namespace game {

ReachabilityStatus Reachability::GetStatus() {
    switch (engine::Network::Get().GetReachability()) {
        case engine::InternetReachability::ViaCarrierDataNetwork:
            return ReachabilityStatus::ReachableViaWWAN;
        case engine::InternetReachability::ViaLocalAreaNetwork:
            return ReachabilityStatus::ReachableViaWiFi;
        // Leaves the switch for the return below, which also covers a value that matches no case.
        case engine::InternetReachability::NotReachable:
            break;
    }
    return ReachabilityStatus::NotReachable;
}

} // namespace game
