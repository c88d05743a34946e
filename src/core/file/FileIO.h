#pragma once

#include "core/file/Result.h"

#include <cstdint>
#include <memory>
#include <span>
#include <string>

namespace game {

class ParallelJob;

enum class FileDevice : std::int32_t {
    Disc = 0,   // the installation folder
    Media = 1,  // settings, saves and the asset cache
    HDD = 2,    // same as Media
    Host = 3,   // same as Disc
    Stream = 4, // read-only files that are streamed
};

enum class FileOpen : std::int32_t {
    Read = 0,
    Write = 1,     // truncates the file
    ReadWrite = 2, // appends; doesn't allow reading
};

enum class FileSeek : std::int32_t { Begin = 0, Current = 1, End = 2 };

// An open file, and static operations on files and folders. A file that is open for writing is locked exclusively, one
// that is open for reading is shared. Errors are returned as a Result, never thrown. To load or save a whole file, use
// LocalFile.
class FileIO {
public:
    FileIO() = default;
    ~FileIO();
    FileIO(const FileIO&) = delete;
    FileIO& operator=(const FileIO&) = delete;

    Result Open(const std::string& fullpath, FileOpen flags); // fails if this object already has an open file
    Result Open(FileDevice device, const std::string& filename, FileOpen flags);
    Result Close();
    Result Read(std::span<std::uint8_t> buffer); // stops at the end of the file, which isn't an error
    Result Write(std::span<const std::uint8_t> buffer);
    Result Seek(std::int64_t offset, FileSeek whence);
    Result Flush(); // returns after the data has been written to the disk
    std::int64_t Size() const;

    // Asynchronous. The buffer must stay valid until the job is done. Returns null if no file is open.
    std::shared_ptr<ParallelJob> ReadAsync(std::span<std::uint8_t> buffer);
    std::shared_ptr<ParallelJob> WriteAsync(std::span<const std::uint8_t> buffer);

    static std::string GetDevicePath(FileDevice device); // ends with a slash
    static Result Copy(const std::string& sourceFileName, const std::string& destFileName, bool overwrite);
    static Result Move(const std::string& sourceFileName, const std::string& destFileName); // never overwrites
    static Result Delete(const std::string& path); // a single file; succeeds if it doesn't exist
    static Result CreateDirectory(const std::string& path);
    static Result DeleteDirectoryRecursive(const std::string& path);

private:
    int _stream = -1;
};

} // namespace game
