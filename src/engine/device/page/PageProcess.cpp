#include "engine/device/page/PageProcess.h"

#include "engine/app/Paths.h"

#include <algorithm>
#include <csignal>
#include <filesystem>
#include <string>

#include <fcntl.h>
#include <spawn.h>
#include <sys/mman.h>
#include <sys/socket.h>
#include <sys/stat.h>
#include <sys/wait.h>
#include <unistd.h>

namespace engine {
namespace {

// Beside the running program, or one folder up where that is a test. Empty where it wasn't built.
std::string FindPageProgram() {
    std::error_code error;
    const std::filesystem::path folder = std::filesystem::read_symlink("/proc/self/exe", error).parent_path();
    for (const std::filesystem::path& place : {folder, folder.parent_path()})
        if (const std::filesystem::path program = place / "brightmere_page"; std::filesystem::exists(program, error))
            return program.string();
    return {};
}

// The process inherits these two files, and none of the game's own. 0 when it can't be started.
pid_t StartPageProgram(std::string program, int socket, int picture) {
    std::string folder = Paths::GetPersistentData() + "/web";
    Paths::CreatePersistentFolder("web"); // without it, pages forget their cookies
    char* arguments[] = {program.data(), folder.data(), nullptr};
    // Copies with numbers from 10 on, which aren't in the way of the two that the process knows.
    const int from[] = {fcntl(socket, F_DUPFD_CLOEXEC, 10), fcntl(picture, F_DUPFD_CLOEXEC, 10)};
    posix_spawn_file_actions_t actions;
    posix_spawn_file_actions_init(&actions);
    posix_spawn_file_actions_adddup2(&actions, from[0], inheritedPageSocket);
    posix_spawn_file_actions_adddup2(&actions, from[1], inheritedPagePicture);
    posix_spawn_file_actions_addclosefrom_np(&actions, std::max(inheritedPageSocket, inheritedPagePicture) + 1);
    pid_t process = 0;
    const bool started = posix_spawn(&process, program.c_str(), &actions, nullptr, arguments, environ) == 0;
    posix_spawn_file_actions_destroy(&actions);
    close(from[0]);
    close(from[1]);
    return started ? process : 0;
}

} // namespace

PageProcess::PageProcess() : _pictureFile(memfd_create("page", MFD_CLOEXEC | MFD_ALLOW_SEALING)) {
    const std::string program = FindPageProgram();
    int sockets[2];
    if (program.empty() || _pictureFile < 0 || socketpair(AF_UNIX, SOCK_STREAM | SOCK_CLOEXEC, 0, sockets) != 0)
        return;
    fcntl(_pictureFile, F_ADD_SEALS, F_SEAL_SHRINK); // what is mapped here stays there
    _process = StartPageProgram(program, sockets[1], _pictureFile);
    close(sockets[1]);
    _channel.emplace(sockets[0]);
}

PageProcess::~PageProcess() {
    if (_process) {
        kill(_process, SIGKILL);
        waitpid(_process, nullptr, 0);
    }
    if (_picture)
        munmap(_picture, _pictureSize);
    if (_pictureFile >= 0)
        close(_pictureFile);
}

std::span<const std::uint8_t> PageProcess::GetPicture(std::size_t size) {
    if (size > _pictureSize) {
        struct stat file;
        if (fstat(_pictureFile, &file) != 0 || static_cast<std::size_t>(file.st_size) < size)
            return {};
        if (_picture)
            munmap(_picture, _pictureSize);
        _pictureSize = static_cast<std::size_t>(file.st_size);
        _picture = mmap(nullptr, _pictureSize, PROT_READ, MAP_SHARED, _pictureFile, 0);
        if (_picture == MAP_FAILED) {
            _picture = nullptr;
            _pictureSize = 0;
            return {};
        }
    }
    return {static_cast<const std::uint8_t*>(_picture), size};
}

} // namespace engine
