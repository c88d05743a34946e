#pragma once

#include <functional>
#include <string>
#include <thread>

namespace server {

// Protects the databases of a server's folder against corruption while the server uses them. Several servers can share
// a folder; the first one checks the databases, and one at a time backs them up.
class DatabaseGuard {
public:
    // Call this before the databases are opened. Replaces a corrupted one by its latest valid backup, and renames the
    // corrupted file. Throws DatabaseError if there is no such backup.
    explicit DatabaseGuard(const std::string& folder);
    ~DatabaseGuard();
    DatabaseGuard(const DatabaseGuard&) = delete;
    DatabaseGuard& operator=(const DatabaseGuard&) = delete;

    // Call this once the databases are open. In the background, backs up each of them now, every hour and in the
    // destructor, and keeps two backups. Also flushes changes to the disk every few seconds, as transactions don't wait
    // for that.
    // `repair` is called with the path of each database before its backup.
    void Start(std::function<void(const std::string& database)> repair);

private:
    bool MakesBackups();

    std::string _folder;
    int _lock = -1, _backupLock = -1;
    std::jthread _thread;
};

} // namespace server
