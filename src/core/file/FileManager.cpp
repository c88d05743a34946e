/*
 * Defers file operations: the calls queue closures, and Update runs the oldest one on its own
 * thread, then lowers the file's count of pending requests. Open hands out the ID at once, so
 * reads, writes and a close can be queued before the file has been opened. The closures look the
 * file up by ID when they run, since an earlier request may have closed it by then. Initialize has
 * to come before calls that queue, run or look up anything, as these dereference the shared state.
 */
#include "core/file/FileManager.h"

#include <deque>
#include <list>

namespace game {

struct FileManager::FileInfo {
    std::int32_t id;
    std::int32_t requestCount = 0;
    std::unique_ptr<FileIO> file = nullptr; // created by the open request
};

struct FileManager::State {
    struct FileRequestAsync {
        std::int32_t fileId;
        std::function<void()> execute;
    };

    std::int32_t fileId = InvalidFileId + 1; // the next ID
    std::list<FileInfo> list;
    std::deque<FileRequestAsync> requestQueue;
};

std::unique_ptr<FileManager::State> FileManager::_state;

void FileManager::Initialize() { _state = std::make_unique<State>(); }

void FileManager::Terminate() { _state.reset(); }

void FileManager::Update() {
    if (_state->requestQueue.empty())
        return;
    // Take the request out of the queue before running it, since its callback may queue more.
    // Those wait for later calls of Update.
    const State::FileRequestAsync request = std::move(_state->requestQueue.front());
    _state->requestQueue.pop_front();
    request.execute();
    // Look the entry up again: a close request has removed it by now.
    if (FileInfo* info = GetFileInfo(request.fileId))
        --info->requestCount;
}

std::int32_t FileManager::Open(FileDevice device, const std::string& filename, FileOpen flags,
                               FileOpenCallback callback) {
    const std::int32_t id = _state->fileId++;
    // The entry has to exist before AddRequest, which counts requests only for known IDs.
    _state->list.push_back({id});
    AddRequest(id, [=] {
        FileInfo* info = GetFileInfo(id);
        info->file = std::make_unique<FileIO>();
        // A failed open keeps its entry, so the ID still has to be closed.
        callback(info->file->Open(device, filename, flags));
    });
    return id;
}

std::int32_t FileManager::Open(const std::string& filename, FileOpen flags, FileOpenCallback callback) {
    return Open(FileDevice::Disc, filename, flags, std::move(callback));
}

void FileManager::Close(std::int32_t fileId, FileCloseCallback callback) {
    AddRequest(fileId, [=] {
        FileIO* file = GetFile(fileId);
        // For an unknown ID, the callback still runs and gets a default Result, which means
        // Failed.
        const Result result = file ? file->Close() : Result();
        // This destroys the FileIO, so `file` is dangling from here on. Requests that are still
        // queued for the ID fail when their turn comes.
        _state->list.remove_if([=](const FileInfo& info) { return info.id == fileId; });
        callback(result);
    });
}

void FileManager::Read(std::int32_t fileId, std::span<std::uint8_t> buffer, FileReadCallback callback) {
    AddRequest(fileId, [=] {
        FileIO* file = GetFile(fileId);
        callback(0, file ? file->Read(buffer) : Result());
    });
}

void FileManager::Write(std::int32_t fileId, std::span<const std::uint8_t> buffer, FileWriteCallback callback) {
    AddRequest(fileId, [=] {
        FileIO* file = GetFile(fileId);
        callback(0, file ? file->Write(buffer) : Result());
    });
}

void FileManager::Seek(std::int32_t fileId, std::int64_t offset, FileSeek whence, FileSeekCallback callback) {
    AddRequest(fileId, [=] {
        FileIO* file = GetFile(fileId);
        callback(0, file ? file->Seek(offset, whence) : Result());
    });
}

bool FileManager::IsValid(std::int32_t fileId) { return GetFileInfo(fileId) != nullptr; }

bool FileManager::IsBusy(std::int32_t fileId) {
    const FileInfo* info = GetFileInfo(fileId);
    return info && info->requestCount > 0;
}

FileManager::FileInfo* FileManager::GetFileInfo(std::int32_t fileId) {
    for (FileInfo& info : _state->list) {
        if (info.id == fileId)
            return &info;
    }
    return nullptr;
}

FileIO* FileManager::GetFile(std::int32_t fileId) {
    const FileInfo* info = GetFileInfo(fileId);
    return info ? info->file.get() : nullptr;
}

void FileManager::AddRequest(std::int32_t fileId, std::function<void()> execute) {
    // After Open and Read, the count is 2, and two calls of Update bring it back to 0. A request
    // for an unknown ID is queued without being counted.
    if (FileInfo* info = GetFileInfo(fileId))
        ++info->requestCount;
    _state->requestQueue.push_back({fileId, std::move(execute)});
}

} // namespace game
