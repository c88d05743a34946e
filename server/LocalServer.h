#pragma once

#include "server/account/AccountService.h"
#include "server/account/PushService.h"
#include "server/http/HttpHost.h"
#include "server/web/WebService.h"

#include <chrono>
#include <cstdint>
#include <functional>
#include <string>

namespace server {

struct LocalServerOptions {
    std::uint16_t port = 0; // 0 uses a free port
    std::string assets;     // the folder of files to serve; it may be created later
    std::string data;       // the folder for the services' databases
    std::chrono::seconds tokenLife = std::chrono::hours(24);
    // Modifies the client's configuration. `site` is the URL of this server.
    std::function<void(std::string& configuration, const std::string& site)> configure = {};
    WebService::CountCoins countCoins = {};
    WebService::QueryGameServer queryGameServer = {};
};

// Serves all HTTP requests of the client at one address: accounts below "account/", push registration below "push/"
// (and "push_test/" for the test service), the web site, and the files of the assets' folder at all other paths.
class LocalServer {
public:
    explicit LocalServer(const LocalServerOptions& options); // throws std::runtime_error with one line for the user

    AccountService accounts;
    PushService push, testPush;
    WebService web;
    HttpHost host; // the last member, as it calls the others
};

} // namespace server
