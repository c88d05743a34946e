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
    std::uint16_t port = 0; // takes a free one
    std::string assets;     // the folder of files to serve; it may come later
    std::string data;       // the folder for what the services remember
    std::chrono::seconds tokenLife = std::chrono::hours(24);
    std::function<void(std::string& configuration)> configure = {}; // changes the configuration that the title asks for
    WebService::CountCoins countCoins = {};
    WebService::AskGame askGame = {};
};

// All that the game asks for by HTTP, at one address: accounts below "account/", push registration below "push/" (and
// "push_test/" for the test service), the web site, and the files of the assets' folder everywhere else.
class LocalServer {
public:
    explicit LocalServer(const LocalServerOptions& options); // throws std::runtime_error with one line for the user

    AccountService accounts;
    PushService push, testPush;
    WebService web;
    HttpHost host; // the last, as it calls the others
};

} // namespace server
