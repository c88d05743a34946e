#pragma once

#include <string>
#include <thread>

namespace server {

// Keeps the databases of a folder (*.db) safe while a server uses them. Several servers can use the same folder; the
// first one checks the databases and copies them.
class DatabaseGuard {
public:
    // Call this before the databases are opened. Replaces a damaged one by its latest sound copy, and renames the
    // damaged file. Throws DatabaseError if there is no such copy.
    explicit DatabaseGuard(const std::string& folder);
    ~DatabaseGuard();
    DatabaseGuard(const DatabaseGuard&) = delete;
    DatabaseGuard& operator=(const DatabaseGuard&) = delete;

    // Call this once the databases are open. In the background, makes a new copy of each now and every hour, which
    // replaces the older of two. Also flushes to the disk every few seconds what was written, as no transaction waits
    // for that.
    void Start();

private:
    std::string _folder;
    int _lock = -1;
    bool _isFirst = false;
    std::jthread _thread;
};

} // namespace server
