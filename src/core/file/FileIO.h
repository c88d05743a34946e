#pragma once

#include "core/file/Result.h"

#include <cstdint>
#include <memory>
#include <span>
#include <string>

namespace game {

class ParallelJob;

enum class FileDevice : std::int32_t {
    Disc = 0,   // what the application was installed with
    Media = 1,  // settings, saves and the asset cache
    HDD = 2,    // the same
    Host = 3,   // the same as Disc
    Stream = 4, // read-only files that are streamed
};

enum class FileOpen : std::int32_t {
    Read = 0,
    Write = 1,     // starts an empty file
    ReadWrite = 2, // appends, and doesn't read
};

enum class FileSeek : std::int32_t { Begin = 0, Current = 1, End = 2 };

// One open file, and the operations on files and folders as a whole. While a file is open for writing, nobody else can
// open it; while it is read, others can read it, too. Nothing here throws: the result tells. To load or save a whole
// file, use LocalFile.
class FileIO {
public:
    FileIO() = default;
    ~FileIO();
    FileIO(const FileIO&) = delete;
    FileIO& operator=(const FileIO&) = delete;

    Result Open(const std::string& fullpath, FileOpen flags); // fails while a file is open
    Result Open(FileDevice device, const std::string& filename, FileOpen flags);
    Result Close();
    Result Read(std::span<std::uint8_t> buffer); // up to the end of the file, which isn't an error
    Result Write(std::span<const std::uint8_t> buffer);
    Result Seek(std::int64_t offset, FileSeek whence);
    Result Flush(); // returns once what was written is on the disk
    std::int64_t Size() const;

    // In the background; the buffer must stay until the job is done. Empty when no file is open.
    std::shared_ptr<ParallelJob> ReadAsync(std::span<std::uint8_t> buffer);
    std::shared_ptr<ParallelJob> WriteAsync(std::span<const std::uint8_t> buffer);

    static std::string GetDevicePath(FileDevice device); // ends with a slash
    static Result Copy(const std::string& sourceFileName, const std::string& destFileName, bool overwrite);
    static Result Move(const std::string& sourceFileName, const std::string& destFileName); // never overwrites
    static Result Delete(const std::string& path); // one file; that it is missing isn't an error
    static Result CreateDirectory(const std::string& path);
    static Result DeleteDirectoryRecursive(const std::string& path);

private:
    int _stream = -1;
};

} // namespace game
