#pragma once

#include <functional>
#include <string>
#include <thread>

namespace server {

// Protects the databases of a folder (*.db) against corruption while a server uses them. Several servers can share a
// folder; the first one checks and backs up the databases.
class DatabaseGuard {
public:
    // Call this before the databases are opened. Replaces a corrupted one by its latest valid backup, and renames the
    // corrupted file. Throws DatabaseError if there is no such backup.
    explicit DatabaseGuard(const std::string& folder);
    ~DatabaseGuard();
    DatabaseGuard(const DatabaseGuard&) = delete;
    DatabaseGuard& operator=(const DatabaseGuard&) = delete;

    // Call this once the databases are open. In the background, backs up each of them now and every hour, replacing the
    // older of two backups. Also flushes changes to the disk every few seconds, as transactions don't wait for that.
    // `repair` is called with the path of each database before its backup.
    void Start(std::function<void(const std::string& database)> repair);

private:
    std::string _folder;
    int _lock = -1;
    bool _isFirst = false;
    std::jthread _thread;
};

} // namespace server
