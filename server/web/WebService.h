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

// What the operator's web site tells the game, as JSON, and the pages that it shows inside the game. Everything is fine
// there: no maintenance, no ban, nothing new to agree to.
class WebService {
public:
    // The coins are the gems that an account's character has in the game.
    using CountCoins = std::function<std::int32_t(const std::string& account)>;
    explicit WebService(const AccountService& accounts, CountCoins countCoins = {})
        : _accounts(accounts), _countCoins(std::move(countCoins)) {}

    std::optional<HttpAnswer> Answer(const HttpQuery& query) const; // on any thread; nothing for a path of another's

    std::map<std::string, std::string> replies; // by path, in place of the usual ones; set before the first request

private:
    bool IsSignedIn(const HttpQuery& query) const;
    std::optional<std::string> AnswerAboutCoins(const HttpQuery& query) const;

    const AccountService& _accounts;
    const CountCoins _countCoins;
};

} // namespace server
