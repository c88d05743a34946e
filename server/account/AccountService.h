#pragma once

#include "server/http/HttpHost.h"
#include "server/storage/Database.h"

#include <chrono>
#include <mutex>
#include <optional>
#include <string>

namespace server {

// Manages the accounts of this machine's players. An account has an ID and a passcode. Logging in with them returns a
// session token that expires. The database stores only hashes of passcodes and tokens.
//
// Takes forms by POST and responds with JSON: "create" without fields returns "id" and "passcode"; "login" with these
// two returns "token"; "check" with a "token" tells whether it is valid. Invalid requests are rejected with status 401.
// When the database fails, HandleRequest throws DatabaseError, which HttpHost turns into status 500: a 401 would look
// like a lost account.
class AccountService {
public:
    // Throws std::runtime_error when the database can't be opened.
    explicit AccountService(const std::string& database, std::chrono::seconds tokenLife = std::chrono::hours(24));

    HttpResponse HandleRequest(const HttpQuery& query); // thread-safe, like the functions below
    bool HasAccount(const std::string& id) const;
    // Returns the account that a token belongs to, or nothing for an invalid or expired token.
    std::optional<std::string> FindAccount(const std::string& token) const;

private:
    HttpResponse Create();
    HttpResponse Login(const std::string& id, const std::string& passcode);

    Database _database;
    std::chrono::seconds _tokenLife;
    mutable std::mutex _mutex;
};

} // namespace server
