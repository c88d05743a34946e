#pragma once

namespace game {

enum class ReachabilityStatus { NotReachable = 0, ReachableViaWiFi = 1, ReachableViaWWAN = 2 };

// How the device is connected to the internet.
class Reachability {
public:
    static ReachabilityStatus GetStatus();
};

} // namespace game
