/*
 * Implements file access on POSIX descriptors, with std::filesystem for copying, moving and
 * folders. Open takes a lock and stores the descriptor that the other instance methods use; Close
 * gives it up, and the destructor calls Close. Synchronous and asynchronous transfers share the
 * same read and write loops, the asynchronous ones on a duplicated descriptor in a detached
 * thread. System errors are turned into a Result.
 */
#include "core/file/FileIO.h"

#include "core/file/ParallelJob.h"
#include "engine/app/Paths.h"

#include <cerrno>
#include <filesystem>
#include <thread>
#include <utility>

#include <fcntl.h>
#include <sys/file.h>
#include <sys/stat.h>
#include <unistd.h>

namespace game {
namespace {

Result ToResult(bool success) { return success ? ResultCode::Success : ResultCode::Failed; }

bool IsRegularFile(int file) {
    struct stat info;
    return fstat(file, &info) == 0 && S_ISREG(info.st_mode);
}

// One read may return less than requested, so this loops until the buffer is full or the file
// ends. With 10 bytes left and a 16-byte buffer, it gets 10, then 0, and returns true with the
// last 6 bytes untouched.
bool ReadFully(int file, std::span<std::uint8_t> buffer) {
    while (!buffer.empty()) {
        const ssize_t count = read(file, buffer.data(), buffer.size());
        if (count == 0)
            return true;
        if (count > 0)
            buffer = buffer.subspan(count);
        else if (errno != EINTR)
            return false;
    }
    // An empty buffer skips the loop, so this check makes the call fail when no file is open.
    return file >= 0;
}

bool WriteFully(int file, std::span<const std::uint8_t> buffer) {
    while (!buffer.empty()) {
        const ssize_t count = write(file, buffer.data(), buffer.size());
        if (count >= 0)
            buffer = buffer.subspan(count);
        else if (errno != EINTR)
            return false;
    }
    return file >= 0;
}

// Runs `Work` on a thread. The job has a file handle of its own, so the file may be closed before the job ends.
template <class Work>
std::shared_ptr<ParallelJob> StartFileJob(int file, Work work) {
    // The duplicate shares the file position and the lock with the original. Don't read, write or
    // seek on the FileIO while a job runs, and expect the lock to last until both descriptors are
    // closed. With no open file, duplicating -1 fails and the caller gets null.
    const int own = fcntl(file, F_DUPFD_CLOEXEC, 0);
    if (own < 0)
        return nullptr;
    auto job = std::make_shared<ParallelJob>([own, work] {
        work(own);
        close(own);
    });
    // The thread holds its own reference to the job, so the caller may drop the returned pointer
    // early.
    std::thread([job] { job->Run(); }).detach();
    return job;
}

} // namespace

FileIO::~FileIO() { Close(); }

Result FileIO::Open(const std::string& fullpath, FileOpen flags) {
    if (_stream >= 0)
        return ResultCode::Failed;
    const int mode = flags == FileOpen::Read    ? O_RDONLY
                     : flags == FileOpen::Write ? O_WRONLY | O_CREAT
                                                : O_WRONLY | O_CREAT | O_APPEND;
    // O_TRUNC is left out because truncation has to wait for the lock. O_NONBLOCK keeps the open
    // from hanging on a pipe, which the regular file check then rejects.
    const int file = open(fullpath.c_str(), mode | O_CLOEXEC | O_NONBLOCK, 0666);
    if (file < 0)
        return ResultCode::Failed;
    // Another instance of the client may be reading the file. Truncate it only after taking the lock. If the file
    // system doesn't support locks, continue without one.
    const int lock = flags == FileOpen::Read ? LOCK_SH : LOCK_EX;
    // True only if another open file holds a conflicting lock; other flock errors count as not
    // taken.
    const bool taken = flock(file, lock | LOCK_NB) != 0 && errno == EWOULDBLOCK;
    if (taken || !IsRegularFile(file) || (flags == FileOpen::Write && ftruncate(file, 0) != 0)) {
        close(file);
        return ResultCode::Failed;
    }
    _stream = file;
    return ResultCode::Success;
}

Result FileIO::Open(FileDevice device, const std::string& filename, FileOpen flags) {
    return Open(GetDevicePath(device) + filename, flags);
}

Result FileIO::Close() {
    // Cleared before closing, so the object can be reopened even if close reports an error, and a
    // second Close succeeds.
    const int file = std::exchange(_stream, -1);
    return ToResult(file < 0 || close(file) == 0);
}

Result FileIO::Read(std::span<std::uint8_t> buffer) { return ToResult(ReadFully(_stream, buffer)); }

Result FileIO::Write(std::span<const std::uint8_t> buffer) { return ToResult(WriteFully(_stream, buffer)); }

Result FileIO::Seek(std::int64_t offset, FileSeek whence) {
    // Indexed by the value of FileSeek, so the order must match Begin, Current, End.
    static constexpr int kOrigins[] = {SEEK_SET, SEEK_CUR, SEEK_END};
    return ToResult(lseek(_stream, offset, kOrigins[static_cast<int>(whence)]) >= 0);
}

Result FileIO::Flush() { return ToResult(fsync(_stream) == 0); }

std::int64_t FileIO::Size() const {
    struct stat info;
    // Returns 0 for a failure as well as for an empty file.
    return fstat(_stream, &info) == 0 ? info.st_size : 0;
}

std::shared_ptr<ParallelJob> FileIO::ReadAsync(std::span<std::uint8_t> buffer) {
    return StartFileJob(_stream, [buffer](int file) { ReadFully(file, buffer); });
}

std::shared_ptr<ParallelJob> FileIO::WriteAsync(std::span<const std::uint8_t> buffer) {
    return StartFileJob(_stream, [buffer](int file) { WriteFully(file, buffer); });
}

std::string FileIO::GetDevicePath(FileDevice device) {
    switch (device) {
        case FileDevice::Disc:
        case FileDevice::Host:
            return engine::Paths::GetData() + "/";
        case FileDevice::Media:
        case FileDevice::HDD:
            return engine::Paths::GetPersistentData() + "/";
        case FileDevice::Stream:
            return engine::Paths::GetStreamingAssets() + "/";
    }
    // Reached for a value outside the enum; the path is then empty, without a slash.
    return {};
}

Result FileIO::Copy(const std::string& sourceFileName, const std::string& destFileName, bool overwrite) {
    using std::filesystem::copy_options;
    std::error_code error;
    return ToResult(std::filesystem::copy_file(
        sourceFileName, destFileName, overwrite ? copy_options::overwrite_existing : copy_options::none, error));
}

Result FileIO::Move(const std::string& sourceFileName, const std::string& destFileName) {
    std::error_code error;
    // Needed because rename replaces an existing file. symlink_status doesn't follow links, so
    // even a dangling link counts as existing.
    if (std::filesystem::exists(std::filesystem::symlink_status(destFileName, error)))
        return ResultCode::Failed;
    std::filesystem::rename(sourceFileName, destFileName, error);
    return ToResult(!error);
}

Result FileIO::Delete(const std::string& path) { return ToResult(unlink(path.c_str()) == 0 || errno == ENOENT); }

Result FileIO::CreateDirectory(const std::string& path) {
    std::error_code error;
    // Returns false for a folder that already exists, so success is judged by the error code
    // instead.
    std::filesystem::create_directories(path, error);
    if (error == std::errc::permission_denied || error == std::errc::operation_not_permitted ||
        error == std::errc::read_only_file_system)
        return ResultCode::UnauthorizedAccess;
    return ToResult(!error);
}

Result FileIO::DeleteDirectoryRecursive(const std::string& path) {
    std::error_code error;
    // A missing folder is a failure here, unlike in Delete, and so is a path to a plain file,
    // which remove_all would delete.
    if (!std::filesystem::is_directory(path, error))
        return ResultCode::Failed;
    std::filesystem::remove_all(path, error);
    return ToResult(!error);
}

} // namespace game
