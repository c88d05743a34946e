#pragma once

#include "server/http/HttpHost.h"

#include <cstdint>
#include <functional>
#include <map>
#include <optional>
#include <string>
#include <utility>

namespace server {

class AccountService;

// Simulates the operator's web site: the JSON that the client requests, and the pages that it shows. The status is
// always normal: no maintenance, no ban, no new terms to accept.
class WebService {
public:
    // Returns the number of gems ("coins") of an account's character.
    using CountCoins = std::function<std::int32_t(const std::string& account)>;
    // Returns the response to a path that only the game server can generate for an account, or nothing for other paths.
    // An empty account requests the public version of a page.
    using QueryGameServer = std::function<std::optional<std::string>(
        const std::string& path, const std::string& account, const std::map<std::string, std::string>& form)>;
    explicit WebService(const AccountService& accounts, CountCoins countCoins = {},
                        QueryGameServer queryGameServer = {})
        : _accounts(accounts), _countCoins(std::move(countCoins)), _queryGameServer(std::move(queryGameServer)) {}

    // Thread-safe; returns nothing for paths of other services.
    std::optional<HttpResponse> HandleRequest(HttpQuery query) const;

    std::map<std::string, std::string> replies; // by path, instead of the normal ones; set before the first request

private:
    bool IsSignedIn(const HttpQuery& query) const;
    std::optional<std::string> HandleCoinsRequest(const HttpQuery& query) const;

    const AccountService& _accounts;
    const CountCoins _countCoins;
    const QueryGameServer _queryGameServer;
};

} // namespace server
