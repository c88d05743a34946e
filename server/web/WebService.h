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
    // The answer to a path that only the game server can give for an account; nothing for others. Without an account it
    // is a page that anybody may see.
    using AskGame = std::function<std::optional<std::string>(const std::string& path, const std::string& account,
                                                             const std::map<std::string, std::string>& form)>;
    explicit WebService(const AccountService& accounts, CountCoins countCoins = {}, AskGame askGame = {})
        : _accounts(accounts), _countCoins(std::move(countCoins)), _askGame(std::move(askGame)) {}

    std::optional<HttpAnswer> Answer(HttpQuery query) const; // on any thread; nothing for paths of other services

    std::map<std::string, std::string> replies; // by path, in place of the usual ones; set before the first request

private:
    bool IsSignedIn(const HttpQuery& query) const;
    std::optional<std::string> AnswerAboutCoins(const HttpQuery& query) const;

    const AccountService& _accounts;
    const CountCoins _countCoins;
    const AskGame _askGame;
};

} // namespace server
