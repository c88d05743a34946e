#pragma once

#include <string>
#include <string_view>

namespace engine {

// Base URL of the services that the client needs before it has downloaded its configuration, without a trailing slash.
// There is no default, since the client sends account credentials there: it must be specified when starting the client.
class ServiceAddress {
public:
    static std::string Get();
    static bool IsLocal();            // whether the URL refers to this machine
    static bool Set(std::string url); // false if the URL isn't secure enough for credentials
    // Whether the URL is secure enough for account credentials: encrypted or local.
    static bool CanGetAccount(std::string_view url);
};

} // namespace engine
