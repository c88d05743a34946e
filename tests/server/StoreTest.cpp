/*
 * Tests the SQLite store of game records and the guard that backs up its file, using real files in
 * temporary folders. Most tests write records, let Copy run a guard for one session, damage the
 * file or a single value, and check what is brought back. A guard's constructor replaces damaged
 * databases, Start hands it the repair of single records, and its destructor makes the closing
 * backup. Of the copies, .copy1 is the newer, .copy2 the older, and .copy one whose backup was cut
 * short.
 */
#include "TempFolder.h"
#include "net/message/ValueRecords.h"
#include "net/message/battle/RaidMessages.h"
#include "server/game/Store.h"
#include "server/game/battle/Raids.h"
#include "server/storage/DatabaseGuard.h"

#include <algorithm>
#include <chrono>
#include <filesystem>
#include <fstream>
#include <functional>
#include <future>
#include <thread>

#include <gtest/gtest.h>

namespace game {
namespace {

// The two numbers after the shelf are an owner and a record number: GetAll reads the records of
// one owner, and the SQL below matches the second in the column number.
constexpr server::Shelf<IntegerParameter> shelf{"test"};

// Web pages read the game server's data on their own threads, so they must wait for its transactions.
TEST(GameStore, WaitsForOtherTransactions) {
    TempFolder folder;
    server::Store store(folder / "characters.db");
    store.Begin();
    store.Put(shelf, 1, 1, IntegerParameter(5));
    std::promise<void> begins;
    const std::future<void> other = std::async(std::launch::async, [&] {
        server::Store second(folder / "characters.db");
        // Signals that the second store is open, so the 100 ms below measure the blocked Put and
        // not a slow start of the thread.
        begins.set_value();
        second.Put(shelf, 1, 2, IntegerParameter(6));
    });
    begins.get_future().wait();
    EXPECT_EQ(other.wait_for(std::chrono::milliseconds(100)), std::future_status::timeout);
    store.End(true);
    other.wait();
    EXPECT_EQ(store.Get(shelf, 1, 1).Value, 5);
    EXPECT_EQ(store.Get(shelf, 1, 2).Value, 6);
}

TEST(GameStore, UnreadableRecordIsAnErrorNotMissing) {
    TempFolder folder;
    const std::string path = folder / "characters.db";
    server::Store store(path);
    store.Put(shelf, 1, 1, IntegerParameter(5));
    server::Database(path, "UPDATE records SET value = x'0102'");
    EXPECT_THROW(store.Find(shelf, 1, 1), server::DatabaseError);
    EXPECT_THROW(store.GetAll(shelf, 1), server::DatabaseError);
    server::Database(path, "PRAGMA user_version = 1000"); // the file comes from a later version
    EXPECT_THROW(server::Store{path}, server::DatabaseError);
}

void Damage(const std::string& path) { // overwrites all pages except the first
    // Opening for both in and out keeps the old content, where out alone would empty the file. The
    // first 4096 bytes hold SQLite's header and stay. A file of 12288 bytes gets 8192 new ones and
    // keeps its size; below 4096 bytes the unsigned subtraction would wrap.
    std::fstream file(path, std::ios::in | std::ios::out | std::ios::binary);
    file.seekp(4096);
    file << std::string(std::filesystem::file_size(path) - 4096, '\x55');
}

// Runs a server's databases during `play`, and backs them up at the end.
void Copy(const TempFolder& folder, const std::function<void()>& play = {}) {
    server::DatabaseGuard guard(folder.Path());
    guard.Start(&server::Store::RestoreRecords);
    if (play)
        play();
}

// Starts a server's databases of which one is damaged.
void Restore(const TempFolder& folder) {
    // The constructor alone replaces the file, so no Start is needed. GoogleTest allows one
    // capture of stderr at a time, so a caller must end its own first.
    testing::internal::CaptureStderr();
    server::DatabaseGuard(folder.Path());
    EXPECT_NE(testing::internal::GetCapturedStderr().find("was replaced by its backup"), std::string::npos);
}

TEST(DatabaseGuard, ReplacesADamagedDatabaseWithTheLatestIntactBackup) {
    TempFolder folder;
    const std::string path = folder / "characters.db";
    // Three sessions leave 3 in .copy1 and 2 in .copy2, so the value read after a restart tells
    // which copy was used.
    for (const std::int32_t value : {1, 2, 3}) {
        {
            server::Store store(path);
            store.AddCharacter("mira", "mira", IntegerParameter());
            store.Put(shelf, 1, 1, IntegerParameter(value));
        }
        Copy(folder);
        for (const char* const copy : {".copy1", ".copy2"}) // dated back a day, since timestamps are coarse
            if (std::filesystem::exists(path + copy))
                std::filesystem::last_write_time(
                    path + copy, std::filesystem::last_write_time(path + copy) - std::chrono::hours(24));
    }
    const auto restart = [&] {
        Restore(folder);
        return server::Store(path).Get(shelf, 1, 1).Value;
    };
    Damage(path);
    EXPECT_EQ(restart(), 3);
    EXPECT_TRUE(std::filesystem::exists(path + ".damaged"));
    EXPECT_TRUE(server::Store(path).FindCharacter("mira"));

    std::filesystem::rename(path + ".copy1", path + ".copy"); // the server was killed during a backup
    Damage(path);
    EXPECT_EQ(restart(), 3);

    Damage(path + ".copy"); // damages the newer copy
    // SQLite opens a file of zero bytes as a new, empty database, so the guard has to recognise
    // this case as damage itself.
    std::filesystem::resize_file(path, 0);
    EXPECT_EQ(restart(), 2);

    for (const char* const end : {"", ".copy2"})
        Damage(path + end);
    // No intact copy is left now. The guard must refuse to start and must not put an empty
    // database in the file's place.
    const auto size = std::filesystem::file_size(path);
    EXPECT_THROW(server::DatabaseGuard(folder.Path()), server::DatabaseError);
    EXPECT_EQ(std::filesystem::file_size(path), size);
}

TEST(DatabaseGuard, BacksUpTheFirstSessionWhenItEnds) {
    TempFolder folder;
    const std::string path = folder / "characters.db";
    // The braces are needed: server::Store(path); would declare a variable named path.
    server::Store{path}; // created by the server's first start
    Copy(folder, [&] { server::Store(path).AddCharacter("mira", "mira", IntegerParameter()); });
    Damage(path);
    Restore(folder);
    EXPECT_TRUE(server::Store(path).FindCharacter("mira"));
}

TEST(DatabaseGuard, KeepsItsBackupIfTheDatabaseIsDamagedInTheMeantime) {
    TempFolder folder;
    const std::string path = folder / "characters.db";
    server::Store(path).Put(shelf, 1, 1, IntegerParameter(5));
    testing::internal::CaptureStderr();
    Copy(folder, [&] {
        // The first backup runs beside this function, so it polls for about a minute before going
        // on. The damage must come afterwards, so that .copy1 holds the 5 when the closing backup
        // fails.
        for (int i = 0; i < 60'000 && !std::filesystem::exists(path + ".copy1"); ++i) // the backup at the start
            std::this_thread::sleep_for(std::chrono::milliseconds(1));
        Damage(path);
    });
    EXPECT_NE(testing::internal::GetCapturedStderr().find("Failed to"), std::string::npos);
    Restore(folder);
    EXPECT_EQ(server::Store(path).Get(shelf, 1, 1).Value, 5);
}

// SQLite would apply the journal of the damaged database to its backup.
TEST(DatabaseGuard, RestoresABackupWithoutTheJournalOfTheDamagedDatabase) {
    TempFolder folder, crashed;
    server::Store store(folder / "characters.db");
    store.Put(shelf, 1, 1, IntegerParameter(5));
    Copy(folder);
    // These 98 records are newer than the backup and are logged in the -wal file, which SQLite
    // would remove if the last connection were closed. The store therefore stays open while the
    // files are copied.
    for (std::int32_t number = 2; number < 100; ++number)
        store.Put(shelf, 1, number, IntegerParameter(6));
    for (const char* const file : {"characters.db", "characters.db-wal", "characters.db.copy1"})
        std::filesystem::copy(folder / file, crashed / file);
    std::filesystem::resize_file(crashed / "characters.db", 0);
    Restore(crashed);
    EXPECT_EQ(server::Store(crashed / "characters.db").GetAll(shelf, 1).size(), 1u);
}

TEST(DatabaseGuard, IgnoresADamagedDatabaseThatWasRenamed) {
    TempFolder folder;
    // The name merely ends like that of the real database. A damaged one without a backup would
    // make the constructor throw, so silence means that it was passed over.
    std::ofstream(folder / "old characters.db") << "not a database";
    EXPECT_NO_THROW(server::DatabaseGuard(folder.Path()));
}

TEST(DatabaseGuard, KeepsAnOlderBackupWhenTheServerIsRestarted) {
    TempFolder folder;
    const std::string path = folder / "characters.db";
    for (const std::int32_t value : {1, 2, 3, 4}) {
        server::Store(path).Put(shelf, 1, 1, IntegerParameter(value));
        Copy(folder);
    }
    // The copies are not dated back here, so quick restarts renew .copy1 but leave the first
    // session's value in .copy2.
    EXPECT_EQ(server::Store(path + ".copy1").Get(shelf, 1, 1).Value, 4);
    EXPECT_EQ(server::Store(path + ".copy2").Get(shelf, 1, 1).Value, 1);
}

TEST(DatabaseGuard, RestoresADamagedRecordBeforeItsBackupsAreReplaced) {
    TempFolder folder;
    const std::string path = folder / "characters.db";
    server::Store store(path);
    store.Put(shelf, 1, 1, IntegerParameter(5));
    Copy(folder);
    // Newer than the backup: reading 6 at the end shows that the whole file was not replaced.
    store.Put(shelf, 1, 2, IntegerParameter(6));
    server::Database(path, "UPDATE records SET value = x'0102' WHERE number = 1");
    testing::internal::CaptureStderr();
    Copy(folder);
    EXPECT_NE(testing::internal::GetCapturedStderr().find("was restored"), std::string::npos);
    EXPECT_EQ(store.Get(shelf, 1, 1).Value, 5);
    EXPECT_EQ(store.Get(shelf, 1, 2).Value, 6);
}

// The server can replace a damaged record while others are restored. A trigger takes its place here.
TEST(DatabaseGuard, RestoresNoRecordThatTheServerHasReplaced) {
    TempFolder folder;
    const std::string path = folder / "characters.db";
    server::Store store(path);
    for (const std::int32_t number : {1, 2, 3})
        store.Put(shelf, 1, number, IntegerParameter(10 * number));
    Copy(folder);
    // The trigger is created after the damaging update, so it first fires when record 1 is
    // restored to 10. It then sets record 2 to 30, and the restore must leave that alone and not
    // write back the 20 from the backup.
    server::Database(path,
                     "UPDATE records SET value = x'0102' WHERE number < 3;"
                     "CREATE TRIGGER server AFTER UPDATE ON records WHEN new.number = 1 BEGIN"
                     " UPDATE records SET value = (SELECT value FROM records WHERE number = 3) WHERE number = 2;"
                     "END");
    testing::internal::CaptureStderr();
    server::Store::RestoreRecords(path);
    testing::internal::GetCapturedStderr();
    EXPECT_EQ(store.Get(shelf, 1, 1).Value, 10);
    EXPECT_EQ(store.Get(shelf, 1, 2).Value, 30);
}

TEST(DatabaseGuard, MakesBackupsEvenIfThePreviousOneIsDamaged) {
    TempFolder folder;
    const std::string path = folder / "characters.db";
    server::Store store(path);
    store.Put(shelf, 1, 1, IntegerParameter(5));
    Copy(folder);
    std::ofstream(path + ".copy1") << "not a database";
    store.Put(shelf, 1, 2, IntegerParameter(6));
    // Record 1 is now unreadable and .copy1 is no database, yet neither may stop the new backup,
    // which must contain record 2.
    server::Database(path, "UPDATE records SET value = x'0102' WHERE number = 1");
    Copy(folder);
    EXPECT_EQ(server::Store(path + ".copy1").Get(shelf, 1, 2).Value, 6);
}

TEST(RaidList, KeepsTheLatestAndThoseWithUnclaimedRewards) {
    constexpr server::Shelf<RaidRankingParameter> raids{"raids"};
    constexpr std::int32_t player = 2, count = 150;
    TempFolder folder;
    server::World world(folder / "characters.db", "");
    world.store.Begin();
    // The first raid is won and gets number 1. It stays although it is the oldest, together with
    // 99 others, which are 52 to 150 if the latest are kept.
    for (int i = 0; i < count; ++i)
        server::KeepRaid(world, player, {.isWon = i == 0});
    world.store.End(true);
    const auto kept = world.store.GetAll(raids, player);
    EXPECT_EQ(kept.size(), 100u);
    EXPECT_TRUE(kept.begin()->second.IsDestroy);
    EXPECT_EQ(kept.rbegin()->first, count);
}

} // namespace
} // namespace game
