#pragma once

#include <string>
#include <string_view>

namespace engine {

// Where the services are that no configuration names, without a slash at the end. Whoever starts the game names them
// first: none is taken for granted, since accounts and passcodes go there.
class ServiceAddress {
public:
    static std::string Get();
    static bool IsLocal();            // on this machine
    static bool Set(std::string url); // false for one that can't get the account
    // Whether nobody on the way can read what is sent there, since it is encrypted or stays on this machine.
    static bool CanGetAccount(std::string_view url);
};

} // namespace engine
