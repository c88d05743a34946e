#pragma once

#include <string>

namespace engine {

// Where the services are that no configuration names, without a slash at the end. It starts with those of this machine,
// which ./play runs; whoever uses others sets them before the game starts.
class ServiceAddress {
public:
    static std::string Get();
    static void Set(std::string url);
};

} // namespace engine
