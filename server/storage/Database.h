#pragma once

#include <cstdint>
#include <span>
#include <stdexcept>
#include <string>
#include <string_view>

struct sqlite3;
struct sqlite3_stmt;

namespace server {

// A database operation that failed. The message is one line with the file and the reason.
class DatabaseError : public std::runtime_error {
public:
    enum class Reason { Other, DiskFull, Damaged };

    explicit DatabaseError(const std::string& message, Reason itsReason = Reason::Other)
        : std::runtime_error(message), reason(itsReason) {}

    Reason reason;
};

// Creates a folder for players' data that only the current user can access. Returns its path with a trailing slash.
std::string MakeDataFolder(const std::string& folder);

// A small SQLite database in a file. All functions throw DatabaseError on failure: a failed read must never look like a
// missing record, or the caller stores a new one over it.
class Database {
public:
    // `schema` creates missing tables.
    Database(const std::string& path, const char* schema);
    ~Database();
    Database(const Database&) = delete;
    Database& operator=(const Database&) = delete;

    bool IsInTransaction() const;
    void CopyTo(const std::string& path) const; // returns once the copy is flushed to the disk

private:
    friend class Statement;
    sqlite3* _database = nullptr;
};

// An SQL statement. Values are bound to its question marks, counted from 1; columns are counted from 0.
class Statement {
public:
    Statement(const Database& database, const char* sql);
    ~Statement();
    Statement(const Statement&) = delete;
    Statement& operator=(const Statement&) = delete;

    Statement& BindText(int index, std::string_view text);
    Statement& BindBytes(int index, std::span<const std::uint8_t> bytes);
    Statement& BindInt(int index, std::int64_t value);

    void Run();  // to completion
    bool Next(); // advances to the next row; false if there is none
    std::string GetText(int column) const;
    std::span<const std::uint8_t> GetBytes(int column) const; // valid until the next row
    std::int64_t GetInt(int column) const;

private:
    Statement& Check(int result);

    sqlite3_stmt* _statement = nullptr;
};

} // namespace server
