#pragma once

#include <cstdint>
#include <span>
#include <string>
#include <string_view>

struct sqlite3;
struct sqlite3_stmt;

namespace server {

// Makes a folder for what is about the players, which nobody but the user can enter. Returns it with a slash.
std::string MakeDataFolder(const std::string& folder);

// A small database in a file.
class Database {
public:
    // The schema makes the tables that aren't there yet. Throws std::runtime_error when the file can't be opened.
    Database(const std::string& path, const char* schema);
    ~Database();
    Database(const Database&) = delete;
    Database& operator=(const Database&) = delete;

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

    bool Run();  // to its end; false when it failed
    bool Next(); // whether there is another row
    std::string GetText(int column) const;
    std::span<const std::uint8_t> GetBytes(int column) const; // until the next row
    std::int64_t GetInt(int column) const;

private:
    sqlite3_stmt* _statement = nullptr;
};

} // namespace server
