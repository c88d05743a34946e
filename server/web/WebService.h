#pragma once

#include "server/http/HttpHost.h"

#include <optional>
#include <string>

namespace server {

class AccountService;

// What the operator's web site tells the game, as JSON, and the pages that it shows inside the game. Everything is fine
// there: no maintenance, no ban, nothing new to agree to.
class WebService {
public:
    explicit WebService(const AccountService& accounts) : _accounts(accounts) {}

    std::optional<HttpAnswer> Answer(const HttpQuery& query) const; // on any thread; nothing for a path of another's

    std::map<std::string, std::string> replies; // by path, in place of the usual ones; set before the first request

private:
    bool IsSignedIn(const HttpQuery& query) const;

    const AccountService& _accounts;
};

} // namespace server
