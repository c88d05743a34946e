#include "server/storage/Database.h"

#include <filesystem>
#include <stdexcept>

#include <sqlite3.h>

namespace server {

std::string MakeDataFolder(const std::string& folder) {
    std::filesystem::create_directories(folder);
    std::filesystem::permissions(folder, std::filesystem::perms::owner_all);
    return folder + "/";
}

Database::Database(const std::string& path, const char* schema) {
    constexpr int longestWait = 30'000; // milliseconds for another connection to finish what it writes
    if (sqlite3_open(path.c_str(), &_database) != SQLITE_OK ||
        sqlite3_busy_timeout(_database, longestWait) != SQLITE_OK ||
        sqlite3_exec(_database, schema, nullptr, nullptr, nullptr) != SQLITE_OK) {
        const std::string error = sqlite3_errmsg(_database);
        sqlite3_close(_database);
        throw std::runtime_error("The database can't be opened: " + path + ": " + error);
    }
}
Database::~Database() { sqlite3_close(_database); }

Statement::Statement(const Database& database, const char* sql) {
    sqlite3_prepare_v2(database._database, sql, -1, &_statement, nullptr);
}
Statement::~Statement() { sqlite3_finalize(_statement); }

Statement& Statement::BindText(int index, std::string_view text) {
    sqlite3_bind_text(_statement, index, text.data(), static_cast<int>(text.size()), SQLITE_TRANSIENT);
    return *this;
}
Statement& Statement::BindBytes(int index, std::span<const std::uint8_t> bytes) {
    sqlite3_bind_blob(_statement, index, bytes.data(), static_cast<int>(bytes.size()), SQLITE_TRANSIENT);
    return *this;
}
Statement& Statement::BindInt(int index, std::int64_t value) {
    sqlite3_bind_int64(_statement, index, value);
    return *this;
}

bool Statement::Run() { return sqlite3_step(_statement) == SQLITE_DONE; }
bool Statement::Next() { return sqlite3_step(_statement) == SQLITE_ROW; }

std::string Statement::GetText(int column) const {
    const auto bytes = GetBytes(column);
    return {bytes.begin(), bytes.end()};
}
std::span<const std::uint8_t> Statement::GetBytes(int column) const {
    const auto* const bytes = static_cast<const std::uint8_t*>(sqlite3_column_blob(_statement, column));
    return {bytes, static_cast<std::size_t>(sqlite3_column_bytes(_statement, column))};
}
std::int64_t Statement::GetInt(int column) const { return sqlite3_column_int64(_statement, column); }

} // namespace server
