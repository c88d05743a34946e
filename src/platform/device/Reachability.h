#pragma once

namespace game {

enum class ReachabilityStatus { NotReachable = 0, ReachableViaWiFi = 1, ReachableViaWWAN = 2 };

// Reports the type of the internet connection.
class Reachability {
public:
    static ReachabilityStatus GetStatus();
};

} // namespace game
