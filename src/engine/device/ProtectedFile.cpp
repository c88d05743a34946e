/*
 * Keeps small texts in files that only the user can access. Writing fills a temporary file in the
 * same folder, flushes it to the disk and renames it over the real one, so a reader finds the old
 * content or the new, but no mixture. Reading keeps a missing file apart from an unreadable one.
 */
#include "engine/device/ProtectedFile.h"

#include "engine/app/Paths.h"

#include <cerrno>
#include <cstdio>
#include <filesystem>

#include <fcntl.h>
#include <sys/stat.h>
#include <unistd.h>

namespace engine {
namespace {

constexpr mode_t kOnlyTheUser = S_IRUSR | S_IWUSR;

bool WriteAll(int file, std::string_view text) {
    // A single call may accept only part of the text, so the loop drops what was taken and goes on
    // with the rest.
    while (!text.empty()) {
        const ssize_t written = write(file, text.data(), text.size());
        if (written < 0 && errno == EINTR)
            continue;
        if (written <= 0)
            return false;
        text.remove_prefix(static_cast<std::size_t>(written));
    }
    return fsync(file) == 0;
}

} // namespace

std::string ProtectedFile::GetPath(const std::string& name) { return Paths::GetPersistentData() + "/" + name; }

std::optional<std::string> ProtectedFile::Read(const std::string& name) {
    const int file = open(GetPath(name).c_str(), O_RDONLY | O_CLOEXEC);
    if (file < 0)
        return errno == ENOENT ? std::nullopt : std::optional(std::string());
    fchmod(file, kOnlyTheUser); // the user may have restored it with other permissions
    std::string text;
    char buffer[4096];
    ssize_t got;
    while ((got = read(file, buffer, sizeof buffer)) > 0)
        text.append(buffer, static_cast<std::size_t>(got));
    close(file);
    // An error discards the part already read, since half a secret could pass for a whole one.
    return got < 0 ? std::string() : text;
}

bool ProtectedFile::Write(const std::string& name, std::string_view text) {
    const std::string path = GetPath(name);
    Paths::CreatePersistentFolder(); // if this fails, so does creating the file below
    std::string newPath = path + ".XXXXXX";
    const int file = mkostemp(newPath.data(), O_CLOEXEC); // created with access for the user only
    if (file < 0)
        return false;
    const bool written = WriteAll(file, text);
    // Closing comes first in the condition, so that it also happens after a failed write.
    if (close(file) == 0 && written && std::rename(newPath.c_str(), path.c_str()) == 0)
        return true;
    unlink(newPath.c_str());
    return false;
}

} // namespace engine
