#include "server/storage/DatabaseGuard.h"

#include "server/ErrorLog.h"
#include "server/storage/Database.h"

#include <cerrno>
#include <chrono>
#include <condition_variable>
#include <cstdint>
#include <ctime>
#include <filesystem>
#include <map>
#include <mutex>
#include <optional>
#include <utility>
#include <vector>

#include <fcntl.h>
#include <sys/file.h>
#include <sys/stat.h>
#include <unistd.h>

namespace server {
namespace {

namespace fs = std::filesystem;

constexpr std::chrono::seconds flushInterval(3);
constexpr std::chrono::hours copyInterval(1);

// Ignores other files, such as a damaged database that the player has renamed.
std::vector<std::string> ListDatabases(const std::string& folder) {
    std::vector<std::string> paths;
    for (const char* const name : {"characters.db", "accounts.db", "push.db", "push_test.db"})
        if (fs::exists(fs::path(folder) / name))
            paths.push_back(fs::path(folder) / name);
    return paths;
}

// Returns the reason why a database can't be used, or nothing for a valid one.
std::optional<std::string> FindDamage(const std::string& path) {
    if (fs::file_size(path) == 0) // SQLite treats this as a new database
        return path + ": the file is empty";
    try {
        const Database database(path, "");
        Statement check(database, "PRAGMA quick_check(1)");
        const std::string result = check.Next() ? check.GetText(0) : "";
        return result == "ok" ? std::nullopt : std::optional(path + ": " + result);
    } catch (const DatabaseError& error) {
        if (error.reason != DatabaseError::Reason::Damaged)
            throw;
        return error.what();
    }
}

void Copy(const std::string& from, const std::string& to) {
    const std::string part = to + ".part";
    const auto removePart = [&] {
        for (const char* const end : {"", "-journal", "-wal", "-shm"})
            fs::remove(part + end);
    };
    removePart(); // of an interrupted backup
    try {
        Database(from, "").CopyTo(part);
        if (const std::optional<std::string> damage = FindDamage(part))
            throw DatabaseError(*damage);
        fs::rename(part, to);
    } catch (const std::exception&) {
        removePart(); // an incomplete backup is useless, and the disk may be full
        throw;
    }
}

// Returns true if the file was written long before or, as the system clock may have been wrong, after the current time.
bool IsFromAnotherTime(const std::string& path) {
    const auto age = fs::file_time_type::clock::now() - fs::last_write_time(path);
    constexpr std::chrono::minutes shortTime(30); // less than copyInterval
    return age > shortTime || age < -shortTime;
}

// The latest backup is .copy1. It becomes .copy2 if some time has passed since, so that a few restarts in a row don't
// replace both backups.
void MakeBackup(const std::string& database) {
    constexpr std::uintmax_t leastRoom = 100'000'000; // bytes left free for the client
    if (fs::space(database).available < leastRoom + fs::file_size(database))
        throw DatabaseError(database + ": not enough disk space for a backup");
    const std::string latest = database + ".copy1", added = database + ".copy";
    Copy(database, added);
    if (fs::exists(latest) && (!fs::exists(database + ".copy2") || IsFromAnotherTime(latest)))
        fs::rename(latest, database + ".copy2");
    fs::rename(added, latest);
}

// Renames the corrupted file together with its journals, as SQLite would apply these to the backup.
void Replace(const std::string& database, const std::string& copy) {
    const std::string restored = database + ".restored";
    Copy(copy, restored);
    std::string kept = database + ".damaged";
    for (int number = 2; fs::exists(kept); ++number)
        kept = database + ".damaged" + std::to_string(number);
    // Uses a hard link, so that a file with the database's name always exists. Some file systems don't support links.
    std::error_code error;
    fs::create_hard_link(database, kept, error);
    if (error)
        fs::rename(database, kept);
    for (const char* const journal : {"-journal", "-wal"})
        if (fs::exists(database + journal))
            fs::rename(database + journal, kept + journal);
    fs::remove(database + "-shm");
    fs::rename(restored, database);
    char time[64];
    struct stat status {};
    stat(copy.c_str(), &status);
    std::tm parts{};
    std::strftime(time, sizeof time, "%Y/%m/%d %H:%M", localtime_r(&status.st_mtime, &parts));
    ReportError(database + " is damaged, and was replaced by its backup of " + time + ". The damaged file is kept as " +
                kept + ".");
}

void Repair(const std::string& database) {
    const std::optional<std::string> damage = FindDamage(database);
    if (!damage || !FindDamage(database)) // checks twice, as a read error can be temporary
        return;
    ReportError(*damage);
    // A backup that was interrupted may have left the latest copy under its first name.
    std::vector<std::string> copies{database + ".copy", database + ".copy1", database + ".copy2"};
    std::erase_if(copies, [](const std::string& copy) { return !fs::exists(copy); });
    const bool isNew = copies.empty() && fs::file_size(database) == 0; // the server's first start was interrupted
    for (const std::string& copy : copies)
        if (!FindDamage(copy))
            return Replace(database, copy);
    if (!isNew)
        throw DatabaseError(database +
                            " is damaged, and has no valid backup. Replace it by a backup of your own. Or rename it " +
                            "to start with an empty database.");
}

} // namespace

DatabaseGuard::DatabaseGuard(const std::string& folder)
    : _folder(folder), _lock(open(folder.c_str(), O_RDONLY | O_DIRECTORY | O_CLOEXEC)) {
    try {
        const bool isFirst = flock(_lock, LOCK_EX | LOCK_NB) == 0 || errno != EWOULDBLOCK; // or there are no locks
        if (isFirst)
            for (const std::string& database : ListDatabases(folder))
                Repair(database);
        flock(_lock, LOCK_SH); // held until the destructor. Waits while another server checks the databases.
    } catch (const std::exception&) {
        close(_lock);
        throw;
    }
}
DatabaseGuard::~DatabaseGuard() {
    _thread = {}; // stops the thread
    close(_lock);
    if (_backupLock >= 0)
        close(_backupLock);
}

// The server that has this lock makes the backups. When it ends, another one takes over.
bool DatabaseGuard::MakesBackups() {
    if (_backupLock < 0)
        _backupLock = open((_folder + "/backup.lock").c_str(), O_RDWR | O_CREAT | O_CLOEXEC, S_IRUSR | S_IWUSR);
    return flock(_backupLock, LOCK_EX | LOCK_NB) == 0 || errno != EWOULDBLOCK;
}

void DatabaseGuard::Start(std::function<void(const std::string& database)> repair) {
    _thread = std::jthread([this, repair = std::move(repair)](const std::stop_token& stopped) {
        const std::vector<std::string> paths = ListDatabases(_folder);
        using Clock = std::chrono::steady_clock;
        std::map<std::string, Database> databases;
        Clock::time_point nextCopies = Clock::now();
        std::mutex mutex;
        std::condition_variable_any stop;
        std::unique_lock lock(mutex);
        for (bool isEnd = false; !isEnd; stop.wait_for(lock, stopped, flushInterval, [] { return false; })) {
            isEnd = stopped.stop_requested();
            const bool isCopying = (isEnd || Clock::now() >= nextCopies) && MakesBackups();
            if (isCopying)
                nextCopies = Clock::now() + copyInterval;
            for (const std::string& path : paths)
                try {
                    const Database& database = databases.try_emplace(path, path, "").first->second;
                    Statement(database, "PRAGMA wal_checkpoint").Run(); // never blocks, nor is blocked
                    if (!isCopying || (stopped.stop_requested() && !isEnd))
                        continue; // the last iteration copies all
                    repair(path);
                    MakeBackup(path);
                } catch (const std::exception& error) {
                    ReportError("Failed to flush or back up a database: " + std::string(error.what()));
                }
        }
    });
}

} // namespace server
