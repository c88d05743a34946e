#pragma once

#include <string>
#include <string_view>

namespace engine {

// The address of the services that the game needs before it has downloaded its configuration, without a slash at the
// end. Whoever starts the game names it: none is taken for granted, since accounts and passcodes go there.
class ServiceAddress {
public:
    static std::string Get();
    static bool IsLocal();            // on this machine
    static bool Set(std::string url); // false for one that mustn't get the account
    // Whether nobody on the way can read what is sent there, since it is encrypted or stays on this machine.
    static bool CanGetAccount(std::string_view url);
};

} // namespace engine
