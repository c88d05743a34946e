/*
 * Defines functions with the names and signatures of SQLite's own, so that calls from the test
 * program reach these first. Each one asks IsDue whether this call is the one to fail, and
 * otherwise passes its arguments on to the library. One counter serves all functions and threads,
 * so a second FailingDatabase would overwrite the setting of the first.
 */
#include "server/FailingDatabase.h"

#include <atomic>

#include <dlfcn.h>
#include <sqlite3.h>

namespace {

std::atomic<int> callsLeft = -1; // calls that succeed before the one that fails; -1: none fails

// With 2 the counter goes 2, 1, 0, so the third call fails and leaves -1. Threads that race at 0
// can push it below -1, which still means that none fails.
bool IsDue() { return callsLeft >= 0 && callsLeft-- == 0; }

template <class Function>
Function* FindOriginal(const char* name) {
    // RTLD_NEXT skips the definitions below, which would otherwise find and call themselves.
    return reinterpret_cast<Function*>(dlsym(RTLD_NEXT, name));
}

} // namespace

FailingDatabase::FailingDatabase(int callsBefore) { callsLeft = callsBefore; }
FailingDatabase::~FailingDatabase() { callsLeft = -1; }

extern "C" {

int sqlite3_prepare_v2(sqlite3* database, const char* sql, int size, sqlite3_stmt** statement, const char** rest) {
    static auto* const original = FindOriginal<decltype(sqlite3_prepare_v2)>(__func__);
    return IsDue() ? SQLITE_NOMEM : original(database, sql, size, statement, rest);
}
int sqlite3_bind_int64(sqlite3_stmt* statement, int index, sqlite3_int64 value) {
    static auto* const original = FindOriginal<decltype(sqlite3_bind_int64)>(__func__);
    return IsDue() ? SQLITE_NOMEM : original(statement, index, value);
}
int sqlite3_bind_text(sqlite3_stmt* statement, int index, const char* text, int size, void (*destroy)(void*)) {
    static auto* const original = FindOriginal<decltype(sqlite3_bind_text)>(__func__);
    return IsDue() ? SQLITE_NOMEM : original(statement, index, text, size, destroy);
}
int sqlite3_bind_blob(sqlite3_stmt* statement, int index, const void* bytes, int size, void (*destroy)(void*)) {
    static auto* const original = FindOriginal<decltype(sqlite3_bind_blob)>(__func__);
    return IsDue() ? SQLITE_NOMEM : original(statement, index, bytes, size, destroy);
}
int sqlite3_step(sqlite3_stmt* statement) {
    static auto* const original = FindOriginal<decltype(sqlite3_step)>(__func__);
    return IsDue() ? SQLITE_IOERR : original(statement);
}

} // extern "C"
