/*
 * Exercises file handles, path operations and whole-file saves against real files in a temporary
 * folder that each test creates for itself. Handle tests check an operation by reopening the path,
 * since access is fixed when a handle is opened. Tests about interrupted or competing saves fork
 * child processes, so process ids and kills are real, and the parent then judges the files left
 * behind. The persistent data path is shared by the process, so the test that redirects it also
 * puts it back.
 */
#include "FullDisk.h"
#include "TempFolder.h"
#include "core/file/FileIO.h"
#include "core/file/LocalFile.h"
#include "core/file/ParallelJob.h"
#include "engine/app/Paths.h"

#include <csignal>
#include <thread>
#include <vector>

#include <gtest/gtest.h>
#include <sys/wait.h>
#include <unistd.h>

namespace game {
namespace {

using Bytes = std::vector<std::uint8_t>;
constexpr auto kSuccess = ResultCode::Success, kFailed = ResultCode::Failed;

TEST(FileIO, OpenFlagsDetermineAccess) {
    const TempFolder folder;
    const std::string path = folder / "a";
    FileIO file;
    // Closing a handle that was never opened succeeds and its size is 0, but writing to it fails.
    EXPECT_EQ(file.Close(), kSuccess);
    EXPECT_EQ(file.Size(), 0);
    EXPECT_EQ(file.Write(Bytes{1}), kFailed);
    // Opening for reading neither creates a missing file nor accepts a folder.
    EXPECT_EQ(file.Open(path, FileOpen::Read), kFailed);
    EXPECT_FALSE(std::filesystem::exists(path));
    EXPECT_EQ(file.Open(folder.Path(), FileOpen::Read), kFailed);

    EXPECT_EQ(file.Open(path, FileOpen::Write), kSuccess);
    EXPECT_EQ(file.Write(Bytes{1, 2, 3}), kSuccess);
    // An open handle refuses a second Open and keeps its first file, which the size check below
    // relies on.
    EXPECT_EQ(file.Open(folder / "b", FileOpen::Write), kFailed);
    FileIO other;
    EXPECT_EQ(other.Open(path, FileOpen::Write), kFailed) << "a second writer";
    EXPECT_EQ(file.Size(), 3) << "emptied by the writer that was refused";
    EXPECT_EQ(file.Close(), kSuccess);

    // ReadWrite keeps the content, and the write lands behind it: 1, 2, 3 becomes 1, 2, 3, 4.
    EXPECT_EQ(file.Open(path, FileOpen::ReadWrite), kSuccess);
    EXPECT_EQ(file.Write(Bytes{4}), kSuccess);
    file.Close();

    EXPECT_EQ(file.Open(path, FileOpen::Read), kSuccess);
    EXPECT_EQ(file.Seek(-3, FileSeek::End), kSuccess);
    // The buffer is longer than the three bytes left. A short read still succeeds, and the last
    // two bytes keep their 9.
    Bytes rest(5, 9);
    EXPECT_EQ(file.Read(rest), kSuccess);
    EXPECT_EQ(rest, (Bytes{2, 3, 4, 9, 9}));
}

TEST(FileIO, ReadsAndWritesInTheBackground) {
    const TempFolder folder;
    FileIO file;
    // Without an open file there is no job, so callers have to expect null.
    EXPECT_EQ(file.ReadAsync({}), nullptr);
    const Bytes written(1'000'000, 7);
    Bytes read(written.size());
    // The write pass comes first because the read pass loads the file it made.
    for (const bool write : {true, false}) {
        ASSERT_EQ(file.Open(folder / "a", write ? FileOpen::Write : FileOpen::Read), kSuccess);
        const auto job = write ? file.WriteAsync(written) : file.ReadAsync(read);
        // The handle is closed while the job may still be running, so the job can't depend on it
        // staying open. The buffers must live until IsDone.
        file.Close();
        while (!job->IsDone())
            std::this_thread::yield();
    }
    EXPECT_EQ(read, written);
}

TEST(FileIO, MovesCopiesAndDeletes) {
    const TempFolder folder;
    const std::string a = folder / "a", b = folder / "b", deep = folder / "c/d/e";
    ASSERT_EQ(LocalFile::Save(a, Bytes{1}), kSuccess);
    EXPECT_EQ(FileIO::Copy(a, b, false), kSuccess);
    EXPECT_EQ(FileIO::Copy(a, b, false), kFailed);
    EXPECT_EQ(FileIO::Copy(a, b, true), kSuccess);
    // Unlike Copy, Move has no overwrite argument: it fails while the target exists and works once
    // that is deleted.
    EXPECT_EQ(FileIO::Move(a, b), kFailed);
    EXPECT_EQ(FileIO::Delete(b), kSuccess);
    EXPECT_EQ(FileIO::Move(a, b), kSuccess);
    EXPECT_FALSE(std::filesystem::exists(a));

    EXPECT_EQ(FileIO::CreateDirectory(deep), kSuccess);
    // Creating a folder that already exists counts as success, but a path taken by a file doesn't.
    EXPECT_EQ(FileIO::CreateDirectory(deep), kSuccess);
    EXPECT_EQ(FileIO::CreateDirectory(b), kFailed);
    EXPECT_EQ(FileIO::CreateDirectory("/sys/brightmere"), ResultCode::UnauthorizedAccess);
    // Delete refuses folders. The recursive call removes the whole tree, and fails when there is
    // nothing to remove.
    EXPECT_EQ(FileIO::Delete(folder / "c"), kFailed);
    EXPECT_EQ(FileIO::DeleteDirectoryRecursive(folder / "c"), kSuccess);
    EXPECT_EQ(FileIO::DeleteDirectoryRecursive(folder / "c"), kFailed);
}

TEST(LocalFile, RemovesTemporaryFilesOfKilledClients) {
    const TempFolder folder;
    const pid_t killed = fork();
    // _exit skips destructors, so the child can't delete the parent's temporary folder.
    if (killed == 0)
        _exit(0);
    // Until it is reaped, an ended child still occupies its process id and could pass for running.
    waitpid(killed, nullptr, 0);
    // If the ended child had id 4242, `a + others` would be "a.dat.4242.tmp" in the folder.
    const std::string a = folder / "a.dat", b = folder / "c/b", own = a + "." + std::to_string(getpid()) + ".tmp",
                      others = "." + std::to_string(killed) + ".tmp";
    for (const std::string& path : {a, own, a + others, b + others, folder / "notes.tmp"})
        ASSERT_EQ(LocalFile::Save(path, Bytes{1}), kSuccess);
    LocalFile::RemoveTemporaries(folder.Path());
    // One temporary file belongs to this running process and "notes.tmp" carries no process id, so
    // both must stay.
    for (const std::string& path : {a, own, folder / "notes.tmp"})
        EXPECT_TRUE(std::filesystem::exists(path)) << path;
    for (const std::string& path : {a + others, b + others})
        EXPECT_FALSE(std::filesystem::exists(path)) << path;
}

TEST(FileIO, DevicesMapToTheirFolders) {
    const std::string before = engine::Paths::GetPersistentData();
    const TempFolder folder;
    engine::Paths::SetPersistentData(folder.Path());
    FileIO file;
    EXPECT_EQ(file.Open(FileDevice::Media, "a", FileOpen::Write), kSuccess);
    EXPECT_TRUE(std::filesystem::exists(folder / "a"));
    engine::Paths::SetPersistentData(before);
}

TEST(LocalFile, LoadsWhatItSavedAndKeepsTheOldFileWhenTheDiskIsFull) {
    const TempFolder folder;
    const std::string path = folder / "save/config.dat";
    Bytes data = {5};
    // A failed load leaves the caller's data as it was.
    EXPECT_EQ(LocalFile::Load(path, data), kFailed);
    EXPECT_EQ(data, Bytes{5});
    ASSERT_EQ(LocalFile::Save(path, Bytes{1, 2}), kSuccess);

    const auto save = [&] {
        // The guard lives only as long as the lambda, so it is gone before the folder is listed
        // and the old file loaded.
        const FullDisk full(1000);
        return LocalFile::Save(path, Bytes(5000, 3));
    };
    EXPECT_EQ(save(), kFailed);
    EXPECT_EQ(std::distance(std::filesystem::directory_iterator(folder / "save"), {}), 1)
        << "no temporary file is left";
    EXPECT_EQ(LocalFile::Load(path, data), kSuccess);
    EXPECT_EQ(data, (Bytes{1, 2}));
}

TEST(LocalFile, KilledSaveLeavesOldOrNewFileComplete) {
    const TempFolder folder;
    const std::string path = folder / "config.dat";
    // Length and fill both differ, so a mixture such as 200'000 twos followed by 100'000 ones
    // equals neither version.
    const Bytes versions[] = {Bytes(300'000, 1), Bytes(200'000, 2)};
    ASSERT_EQ(LocalFile::Save(path, versions[0]), kSuccess);
    for (int i = 0; i < 20; ++i) {
        const pid_t writer = fork();
        if (writer == 0) {
            // The child saves until it is killed. It exits by itself only when a save fails, which
            // WIFSIGNALED tells apart below.
            for (int turn = 0;; ++turn) {
                if (LocalFile::Save(path, versions[turn % 2]) != kSuccess)
                    _exit(1);
            }
        }
        // The delay grows from 500 to 13'819 microseconds, so the kills land at different moments
        // of a save.
        usleep(500 + 701 * i);
        kill(writer, SIGKILL);
        int status = 0;
        waitpid(writer, &status, 0);
        ASSERT_TRUE(WIFSIGNALED(status)) << "a save failed before the kill";
        Bytes data;
        ASSERT_EQ(LocalFile::Load(path, data), kSuccess);
        EXPECT_TRUE(data == versions[0] || data == versions[1]) << data.size() << " bytes";
    }
}

TEST(LocalFile, ConcurrentSavesNeverMix) {
    const TempFolder folder;
    const std::string path = folder / "config.dat";
    const Bytes versions[] = {Bytes(300'000, 1), Bytes(200'000, 2)};
    ASSERT_EQ(LocalFile::Save(path, versions[0]), kSuccess);
    pid_t games[2];
    for (int game = 0; game < 2; ++game)
        if (games[game] = fork(); games[game] == 0) {
            bool isGood = true;
            for (int turn = 0; turn < 50 && isGood; ++turn) {
                Bytes data;
                // The other process may have saved in between, so either version is right, as long
                // as it is complete.
                isGood = LocalFile::Save(path, versions[game]) == kSuccess && LocalFile::Load(path, data) == kSuccess &&
                         (data == versions[0] || data == versions[1]);
            }
            _exit(isGood ? 0 : 1);
        }
    for (const pid_t game : games) {
        int status = 0;
        waitpid(game, &status, 0);
        EXPECT_EQ(status, 0);
    }
}

} // namespace
} // namespace game
