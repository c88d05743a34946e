#pragma once

#include "core/file/FileIO.h"

#include <cstdint>
#include <functional>
#include <memory>
#include <span>
#include <string>

namespace game {

using FileOpenCallback = std::function<void(Result)>;
using FileCloseCallback = std::function<void(Result)>;
// The byte counts and the position passed to these callbacks are always 0; check only the result.
using FileReadCallback = std::function<void(std::int64_t read, Result)>;
using FileWriteCallback = std::function<void(std::int64_t write, Result)>;
using FileSeekCallback = std::function<void(std::int64_t pos, Result)>;

// Queues operations on files, which are identified by ID. Runs one request per frame in order, and passes the result to
// the callback. Buffers must stay valid until then.
class FileManager {
public:
    static constexpr std::int32_t InvalidFileId = 0;

    static void Initialize();
    static void Terminate();
    static void Update();

    static std::int32_t Open(FileDevice device, const std::string& filename, FileOpen flags, FileOpenCallback callback);
    // Opens a file in the installation folder (FileDevice::Disc).
    static std::int32_t Open(const std::string& filename, FileOpen flags, FileOpenCallback callback);
    static void Close(std::int32_t fileId, FileCloseCallback callback);
    static void Read(std::int32_t fileId, std::span<std::uint8_t> buffer, FileReadCallback callback);
    static void Write(std::int32_t fileId, std::span<const std::uint8_t> buffer, FileWriteCallback callback);
    static void Seek(std::int32_t fileId, std::int64_t offset, FileSeek whence, FileSeekCallback callback);

    static bool IsValid(std::int32_t fileId); // true from Open until the close request has run
    static bool IsBusy(std::int32_t fileId);  // true if requests are pending

private:
    struct FileInfo;
    struct State;

    static FileInfo* GetFileInfo(std::int32_t fileId);
    static FileIO* GetFile(std::int32_t fileId);
    static void AddRequest(std::int32_t fileId, std::function<void()> execute);

    static std::unique_ptr<State> _state;
};

} // namespace game
