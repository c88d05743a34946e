#pragma once

#include "server/http/HttpHost.h"
#include "server/storage/Database.h"

#include <mutex>
#include <string>

namespace server {

class AccountService;

// Registers installations of the client for push notifications, and receives reports on how players react to them.
// Stores the registrations. Reports are validated, and only accepted from registered accounts.
class PushService {
public:
    // Throws std::runtime_error when the database can't be opened.
    PushService(const std::string& database, const AccountService& accounts);

    HttpResponse HandleRequest(const HttpQuery& query); // thread-safe

private:
    bool Register(const HttpQuery& query);
    bool IsRegistered(const HttpQuery& query) const;

    const AccountService& _accounts;
    Database _database;
    std::mutex _mutex;
};

} // namespace server
