/*
 * Wraps SQLite connections and prepared statements in objects that release them, and turns
 * failures into DatabaseError. A Database opens the file and runs the schema. A Statement is
 * prepared on it, gets its values through the chainable Bind functions, and is then run to
 * completion or read row by row. Throw reads the connection's error state, so it must be called
 * before another SQLite call changes that.
 */
#include "server/storage/Database.h"

#include <filesystem>

#include <sqlite3.h>

namespace server {
namespace {

[[noreturn]] void Throw(sqlite3* database, int result) {
    using Reason = DatabaseError::Reason;
    // The plain result is just a general I/O error in this case; the extended code tells it apart.
    const bool isUnreadable = sqlite3_extended_errcode(database) == SQLITE_IOERR_CORRUPTFS; // a bad sector
    const Reason reason = result == SQLITE_FULL                                                 ? Reason::DiskFull
                          : result == SQLITE_CORRUPT || result == SQLITE_NOTADB || isUnreadable ? Reason::Damaged
                                                                                                : Reason::Other;
    const char* const file = sqlite3_db_filename(database, "main");
    // The connection's message describes its latest error, so it is used only if that is the given
    // one.
    const char* const text = sqlite3_errcode(database) == result ? sqlite3_errmsg(database) : sqlite3_errstr(result);
    throw DatabaseError(std::string(file ? file : "A database") + ": " + text, reason);
}

} // namespace

std::string MakeDataFolder(const std::string& folder) {
    std::filesystem::create_directories(folder);
    // Also restricts a folder that already existed.
    std::filesystem::permissions(folder, std::filesystem::perms::owner_all);
    return folder + "/";
}

Database::Database(const std::string& path, const char* schema) {
    constexpr int longestWait = 30'000; // milliseconds to wait for another connection's write lock
    int result = sqlite3_open(path.c_str(), &_database);
    // Set before the schema runs, as creating tables can already need the write lock.
    if (result == SQLITE_OK)
        result = sqlite3_busy_timeout(_database, longestWait);
    if (result == SQLITE_OK)
        result = sqlite3_exec(_database, schema, nullptr, nullptr, nullptr);
    if (result == SQLITE_OK)
        return;
    // A constructor that throws gets no destructor call, so the connection is closed here, after
    // Throw has read the file name and message from it.
    try {
        Throw(_database, result);
    } catch (const DatabaseError&) {
        sqlite3_close(_database);
        throw;
    }
}
// Statements must be destroyed first, as SQLite doesn't close a connection that still has some.
Database::~Database() { sqlite3_close(_database); }

// SQLite turns autocommit off between BEGIN and COMMIT or ROLLBACK.
bool Database::IsInTransaction() const { return sqlite3_get_autocommit(_database) == 0; }

// Copies page by page, as VACUUM INTO can change the row IDs, which identify characters.
void Database::CopyTo(const std::string& path) const {
    const Database copy(path, "");
    // SQLite records a failure to start the backup in the destination, so Throw gets the copy's
    // connection.
    sqlite3_backup* const backup = sqlite3_backup_init(copy._database, "main", _database, "main");
    if (!backup)
        Throw(copy._database, sqlite3_errcode(copy._database));
    // The -1 copies all pages in one step, which reports success as SQLITE_DONE, not SQLITE_OK.
    const int result = sqlite3_backup_step(backup, -1);
    // Comes before the check, so that the backup is also released on failure, while both
    // connections are open.
    sqlite3_backup_finish(backup);
    if (result != SQLITE_DONE)
        Throw(copy._database, result);
}

Statement::Statement(const Database& database, const char* sql) {
    if (const int result = sqlite3_prepare_v2(database._database, sql, -1, &_statement, nullptr); result != SQLITE_OK)
        Throw(database._database, result);
}
Statement::~Statement() { sqlite3_finalize(_statement); }

Statement& Statement::Check(int result) {
    if (result != SQLITE_OK)
        Throw(sqlite3_db_handle(_statement), result);
    return *this;
}

// SQLITE_TRANSIENT makes SQLite copy the text, so the caller's buffer may end before the statement
// runs.
Statement& Statement::BindText(int index, std::string_view text) {
    return Check(sqlite3_bind_text(_statement, index, text.data(), static_cast<int>(text.size()), SQLITE_TRANSIENT));
}
Statement& Statement::BindBytes(int index, std::span<const std::uint8_t> bytes) {
    return Check(sqlite3_bind_blob(_statement, index, bytes.data(), static_cast<int>(bytes.size()), SQLITE_TRANSIENT));
}
Statement& Statement::BindInt(int index, std::int64_t value) {
    return Check(sqlite3_bind_int64(_statement, index, value));
}

void Statement::Run() {
    while (Next()) {
    }
}
// Once this has returned false, another call would run the statement again from its start.
bool Statement::Next() {
    const int result = sqlite3_step(_statement);
    if (result != SQLITE_ROW && result != SQLITE_DONE)
        Throw(sqlite3_db_handle(_statement), result);
    return result == SQLITE_ROW;
}

std::string Statement::GetText(int column) const {
    const auto bytes = GetBytes(column);
    return {bytes.begin(), bytes.end()};
}
// The pointer is fetched before the size, as fetching it can convert the value. A NULL column
// gives an empty span.
std::span<const std::uint8_t> Statement::GetBytes(int column) const {
    const auto* const bytes = static_cast<const std::uint8_t*>(sqlite3_column_blob(_statement, column));
    return {bytes, static_cast<std::size_t>(sqlite3_column_bytes(_statement, column))};
}
// A NULL column reads as 0.
std::int64_t Statement::GetInt(int column) const { return sqlite3_column_int64(_statement, column); }

} // namespace server
