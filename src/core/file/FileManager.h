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
// The counts and the position are always 0; only the result tells.
using FileReadCallback = std::function<void(std::int64_t read, Result)>;
using FileWriteCallback = std::function<void(std::int64_t write, Result)>;
using FileSeekCallback = std::function<void(std::int64_t pos, Result)>;

// Works on files by id, one request a frame in the order they came, and answers through the callbacks. Buffers must
// stay until then.
class FileManager {
public:
    static constexpr std::int32_t InvalidFileId = 0;

    static void Initialize();
    static void Terminate();
    static void Update();

    static std::int32_t Open(FileDevice device, const std::string& filename, FileOpen flags, FileOpenCallback callback);
    static std::int32_t Open(const std::string& filename, FileOpen flags, FileOpenCallback callback); // from Disc
    static void Close(std::int32_t fileId, FileCloseCallback callback);
    static void Read(std::int32_t fileId, std::span<std::uint8_t> buffer, FileReadCallback callback);
    static void Write(std::int32_t fileId, std::span<const std::uint8_t> buffer, FileWriteCallback callback);
    static void Seek(std::int32_t fileId, std::int64_t offset, FileSeek whence, FileSeekCallback callback);

    static bool IsValid(std::int32_t fileId); // from Open until its close request has run
    static bool IsBusy(std::int32_t fileId);  // requests for it are waiting

private:
    struct FileInfo;
    struct State;

    static FileInfo* GetFileInfo(std::int32_t fileId);
    static FileIO* GetFile(std::int32_t fileId);
    static void AddRequest(std::int32_t fileId, std::function<void()> execute);

    static std::unique_ptr<State> _state;
};

} // namespace game
