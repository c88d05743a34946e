#pragma once

#include "server/http/HttpHost.h"
#include "server/storage/Database.h"

#include <mutex>
#include <string>

namespace server {

class AccountService;

// Where installations register for push notifications, and report what their players do with them. It keeps the
// registrations; reports are checked, and only taken from accounts that are registered.
class PushService {
public:
    // Throws std::runtime_error when the database can't be opened.
    PushService(const std::string& database, const AccountService& accounts);

    HttpAnswer Answer(const HttpQuery& query); // on any thread

private:
    bool Register(const HttpQuery& query);
    bool IsRegistered(const HttpQuery& query) const;

    const AccountService& _accounts;
    Database _database;
    std::mutex _mutex;
};

} // namespace server
