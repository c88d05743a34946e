#pragma once

#include "server/http/HttpHost.h"
#include "server/storage/Database.h"

#include <chrono>
#include <mutex>
#include <optional>
#include <string>

namespace server {

// The accounts of this machine's players. An account has an id and a passcode, which sign in for a token that holds for
// a while. The database keeps hashes of passcodes and tokens, never the things themselves.
//
// Takes forms by POST and answers in JSON: "create" without fields gives "id" and "passcode"; "login" with these two
// gives "token"; "check" with a "token" tells whether it holds. What isn't right is refused with 401. When the database
// fails, Answer throws DatabaseError, which HttpHost turns into 500: a refusal would look like a lost account.
class AccountService {
public:
    // Throws std::runtime_error when the database can't be opened.
    explicit AccountService(const std::string& database, std::chrono::seconds tokenLife = std::chrono::hours(24));

    HttpAnswer Answer(const HttpQuery& query); // can be called on any thread, like the functions below
    bool HasAccount(const std::string& id) const;
    // The account that a token belongs to; nothing for a wrong or expired token.
    std::optional<std::string> FindAccount(const std::string& token) const;

private:
    HttpAnswer Create();
    HttpAnswer Login(const std::string& id, const std::string& passcode);

    Database _database;
    std::chrono::seconds _tokenLife;
    mutable std::mutex _mutex;
};

} // namespace server
