/*
 * Reads whole files into memory, and replaces files by renaming a finished temporary file over
 * them. The temporary name contains the process ID, which RemoveTemporaries parses to find out
 * whether the writer still runs, so Save and RemoveTemporaries must agree on the name's format.
 * Unusable files can be moved to a free name instead of being overwritten.
 */
#include "core/file/LocalFile.h"

#include "core/file/FileIO.h"

#include <cerrno>
#include <cstdio>
#include <cstdlib>
#include <filesystem>

#include <signal.h>
#include <unistd.h>

namespace game {

Result LocalFile::Load(const std::string& path, std::vector<std::uint8_t>& data) {
    FileIO file;
    if (file.Open(path, FileOpen::Read) != ResultCode::Success)
        return ResultCode::Failed;
    // A failed read has filled only this buffer; the caller's vector is replaced in one move
    // afterwards.
    std::vector<std::uint8_t> read(file.Size());
    if (file.Read(read) != ResultCode::Success)
        return ResultCode::Failed;
    data = std::move(read);
    return ResultCode::Success;
}

Result LocalFile::Save(const std::string& path, std::span<const std::uint8_t> data) {
    // Use a separate file for each process, since two clients may save at the same time.
    const std::string temporary = path + "." + std::to_string(getpid()) + ".tmp";
    const std::string folder = std::filesystem::path(path).parent_path().string();
    if (!folder.empty())
        FileIO::CreateDirectory(folder); // if this fails, opening the file does as well
    FileIO file;
    if (file.Open(temporary, FileOpen::Write) != ResultCode::Success)
        return ResultCode::Failed;
    // Flush to disk before the rename, or a power failure could leave an empty file.
    const bool written = file.Write(data) == ResultCode::Success && file.Flush() == ResultCode::Success;
    // Close in either case, before the file is renamed or deleted. A failed close counts as a
    // failed save.
    const bool closed = file.Close() == ResultCode::Success;
    std::error_code error;
    if (written && closed) {
        std::filesystem::rename(temporary, path, error);
        if (!error)
            return ResultCode::Success;
    }
    // Reached if writing, closing or renaming has failed.
    FileIO::Delete(temporary);
    return ResultCode::Failed;
}

void LocalFile::RemoveTemporaries(const std::string& folder) {
    std::error_code error;
    // Delete only after the walk, since it is unspecified whether an iterator notices changes to
    // the folder.
    std::vector<std::filesystem::path> abandoned;
    for (std::filesystem::recursive_directory_iterator file(folder, error), end; !error && file != end;
         file.increment(error)) {
        const std::filesystem::path& path = file->path();
        // For "a.dat.1234.tmp", the stem is "a.dat.1234" and its extension ".1234", which gives
        // the ID 1234. "notes.tmp" has no such part and is skipped.
        const std::string process = path.extension() == ".tmp" ? path.stem().extension().string() : ""; // as ".1234"
        const pid_t id = process.empty() ? 0 : std::atoi(process.c_str() + 1);
        // Signal 0 only checks whether the process exists. Other errors than ESRCH, such as a lack
        // of permission, don't prove that it is gone. Zero and negative IDs would address process
        // groups.
        if (id > 0 && kill(id, 0) != 0 && errno == ESRCH)
            abandoned.push_back(path);
    }
    for (const std::filesystem::path& path : abandoned)
        std::filesystem::remove(path, error);
}

std::string LocalFile::GetDamagedPath(const std::string& path) {
    std::string kept = path + ".damaged";
    std::error_code error;
    // Tries "a.dat.damaged", "a.dat.damaged2", "a.dat.damaged3" and so on. If the check itself
    // fails, exists() returns false, which ends the loop.
    for (int number = 2; std::filesystem::exists(kept, error); ++number)
        kept = path + ".damaged" + std::to_string(number);
    return kept;
}

void LocalFile::SetAside(const std::string& path) {
    const std::string kept = GetDamagedPath(path);
    const bool isKept = FileIO::Move(path, kept) == ResultCode::Success;
    std::fprintf(stderr, "%s is damaged or unreadable.%s\n", path.c_str(),
                 isKept ? (" It was renamed to " + kept + ".").c_str() : "");
}

} // namespace game
