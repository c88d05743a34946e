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

// Makes a folder for what is about the players, which nobody but the user can enter. Returns it with a slash.
std::string MakeDataFolder(const std::string& folder);

// A small database in a file. Everything about it throws DatabaseError when it fails: a failed read must never look
// like a missing record, or the caller stores a new one over it.
class Database {
public:
    // The schema makes the tables that aren't there yet.
    Database(const std::string& path, const char* schema);
    ~Database();
    Database(const Database&) = delete;
    Database& operator=(const Database&) = delete;

    bool IsInTransaction() const;
    void CopyTo(const std::string& path) const; // returns once the copy is on the disk

private:
    friend class Statement;
    sqlite3* _database = nullptr;
};

// One SQL statement. Values are bound to its question marks, counted from 1; columns count from 0.
class Statement {
public:
    Statement(const Database& database, const char* sql);
    ~Statement();
    Statement(const Statement&) = delete;
    Statement& operator=(const Statement&) = delete;

    Statement& BindText(int index, std::string_view text);
    Statement& BindBytes(int index, std::span<const std::uint8_t> bytes);
    Statement& BindInt(int index, std::int64_t value);

    void Run();  // to its end
    bool Next(); // whether there is another row
    std::string GetText(int column) const;
    std::span<const std::uint8_t> GetBytes(int column) const; // until the next row
    std::int64_t GetInt(int column) const;

private:
    Statement& Check(int result);

    sqlite3_stmt* _statement = nullptr;
};

} // namespace server
