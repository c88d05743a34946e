#include "engine/device/page/PageProcess.h"

#include "engine/app/Paths.h"

#include <algorithm>
#include <cerrno>
#include <cstdlib>
#include <filesystem>
#include <string>
#include <vector>

#include <fcntl.h>
#include <seccomp.h>
#include <spawn.h>
#include <sys/mman.h>
#include <sys/socket.h>
#include <sys/stat.h>
#include <sys/wait.h>
#include <unistd.h>

namespace engine {
namespace {

constexpr int inheritedFilter = std::max(inheritedPageSocket, inheritedPagePicture) + 1; // bubblewrap closes it

// Returns the path of the page program: next to the running program, or one folder above for tests. Empty if it wasn't
// built.
std::string FindPageProgram() {
    std::error_code error;
    const std::filesystem::path folder = std::filesystem::read_symlink("/proc/self/exe", error).parent_path();
    for (const std::filesystem::path& place : {folder, folder.parent_path()})
        if (const std::filesystem::path program = place / "brightmere_page"; std::filesystem::exists(program, error))
            return program.string();
    return {};
}

// Returns the command that runs the program in a bubblewrap sandbox, since Debian has no security updates for the
// browser library it uses. The sandbox has access to the operating system's files (read-only), the folder with the
// pages' data and the network, but not to the user's other files or to other processes.
std::vector<std::string> GetPageCommand(const std::string& program) {
    const std::string folder = Paths::GetPersistentData() + "/web";
    Paths::CreatePersistentFolder("web"); // the sandbox requires it
    std::vector<std::string> command{"bwrap", "--unshare-user", "--unshare-pid", "--unshare-ipc", "--unshare-uts",
                                     // Terminates the process when the thread that started it ends, which is the main
                                     // thread.
                                     "--die-with-parent", "--new-session", "--seccomp",
                                     std::to_string(inheritedFilter)};
    const auto add = [&](std::initializer_list<std::string> arguments) {
        command.insert(command.end(), arguments.begin(), arguments.end());
    };
    add({"--ro-bind", "/usr", "/usr", "--ro-bind", "/etc", "/etc"});
    std::error_code error;
    for (const std::string name : {"/bin", "/lib", "/lib64"}) { // symbolic links to /usr on most systems
        const std::filesystem::path target = std::filesystem::read_symlink(name, error);
        if (error)
            add({"--ro-bind-try", name, name});
        else
            add({"--symlink", target.string(), name});
    }
    add({"--proc", "/proc", "--dev", "/dev", "--tmpfs", "/tmp", "--tmpfs", "/run"});
    // The list of name servers is often a link to a file in /run, which the sandbox hides.
    if (const std::string names = std::filesystem::canonical("/etc/resolv.conf", error); names.starts_with("/run/"))
        add({"--ro-bind-try", names, names});
    // The graphics card, and files that its driver reads.
    add({"--dev-bind-try", "/dev/dri", "/dev/dri"});
    for (const std::string name : {"/sys/dev", "/sys/devices", "/var/cache/fontconfig"})
        add({"--ro-bind-try", name, name});
    if (const char* home = std::getenv("HOME")) { // give access to the user's fonts
        add({"--ro-bind-try", std::string(home) + "/.fonts", "/home/.fonts/old"});
        add({"--ro-bind-try", std::string(home) + "/.local/share/fonts", "/home/.fonts/new"});
    }
    add({"--ro-bind", program, "/brightmere_page", "--bind", folder, "/web", "--chdir", "/", "/brightmere_page",
         "/web"});
    return command;
}

// Returns a file with a filter of system calls for bubblewrap, which fails if the file is empty. The filter blocks
// local sockets: sharing the network also shares the desktop's abstract sockets, and an X server lets any program of
// the user read and simulate key presses. WebKit only needs socketpair(), and not for datagrams, whose receiver can be
// changed. SOCK_RAW, the next number, means the same for local sockets. Also blocks io_uring, which can open sockets.
int CreateSocketFilter() {
    const int file = memfd_create("filter", MFD_CLOEXEC);
    const scmp_filter_ctx filter = seccomp_init(SCMP_ACT_ALLOW);
    const scmp_arg_cmp isLocal = SCMP_A0(SCMP_CMP_MASKED_EQ, 0xffffffff, AF_UNIX);
    if (filter && seccomp_rule_add(filter, SCMP_ACT_ERRNO(EACCES), SCMP_SYS(socket), 1, isLocal) == 0 &&
        seccomp_rule_add(filter, SCMP_ACT_ERRNO(EACCES), SCMP_SYS(socketpair), 2, isLocal,
                         SCMP_A1(SCMP_CMP_MASKED_EQ, 0xe, SOCK_DGRAM)) == 0 &&
        seccomp_rule_add(filter, SCMP_ACT_ERRNO(ENOSYS), SCMP_SYS(io_uring_setup), 0) == 0)
        seccomp_export_bpf(filter, file);
    seccomp_release(filter);
    lseek(file, 0, SEEK_SET);
    return file;
}

std::vector<std::string> GetPageEnvironment() {
    std::vector<std::string> environment{"HOME=/home", "PATH=/usr/bin:/bin",
                                         // WebKit's own sandbox can't run inside bubblewrap.
                                         "WEBKIT_DISABLE_SANDBOX_THIS_IS_DANGEROUS=1"};
    for (const char* name : {"LANG", "LANGUAGE", "LC_ALL", "LC_MESSAGES", "TZ", "http_proxy", "https_proxy",
                             "all_proxy", "no_proxy", "HTTP_PROXY", "HTTPS_PROXY", "ALL_PROXY", "NO_PROXY"})
        if (const char* value = std::getenv(name))
            environment.push_back(std::string(name) + "=" + value);
    return environment;
}

std::vector<char*> ListForSpawn(std::vector<std::string>& texts) {
    std::vector<char*> list;
    for (std::string& text : texts)
        list.push_back(text.data());
    list.push_back(nullptr);
    return list;
}

// The process only inherits these file descriptors. Returns 0 or an error code.
int StartPageProgram(const std::string& program, int socket, int picture, int output, pid_t& process) {
    std::vector<std::string> command = GetPageCommand(program), environment = GetPageEnvironment();
    const int filter = CreateSocketFilter();
    // Duplicate to descriptors from 10 on, to avoid a conflict with those that the process expects.
    const int from[] = {fcntl(socket, F_DUPFD_CLOEXEC, 10), fcntl(picture, F_DUPFD_CLOEXEC, 10),
                        fcntl(output, F_DUPFD_CLOEXEC, 10), fcntl(filter, F_DUPFD_CLOEXEC, 10)};
    close(filter);
    posix_spawn_file_actions_t actions;
    posix_spawn_file_actions_init(&actions);
    // The game's own input and output may be a terminal, in which a malicious page could read what the user types.
    posix_spawn_file_actions_addopen(&actions, STDIN_FILENO, "/dev/null", O_RDONLY, 0);
    posix_spawn_file_actions_adddup2(&actions, from[2], STDOUT_FILENO);
    posix_spawn_file_actions_adddup2(&actions, from[2], STDERR_FILENO);
    posix_spawn_file_actions_adddup2(&actions, from[0], inheritedPageSocket);
    posix_spawn_file_actions_adddup2(&actions, from[1], inheritedPagePicture);
    posix_spawn_file_actions_adddup2(&actions, from[3], inheritedFilter);
    posix_spawn_file_actions_addclosefrom_np(&actions, inheritedFilter + 1);
    const int error = posix_spawnp(&process, command[0].c_str(), &actions, nullptr, ListForSpawn(command).data(),
                                   ListForSpawn(environment).data());
    posix_spawn_file_actions_destroy(&actions);
    for (const int file : from)
        close(file);
    return error;
}

constexpr off_t kOutputSize = 1 << 16;

std::vector<pid_t> endingPages; // processes that are still storing their data

} // namespace

PageProcess::PageProcess()
    : _pictureFile(memfd_create("page", MFD_CLOEXEC | MFD_ALLOW_SEALING)),
      _outputFile(memfd_create("page output", MFD_CLOEXEC | MFD_ALLOW_SEALING)) {
    const std::string program = FindPageProgram();
    if (program.empty())
        _fault =
            "the client was built without WPE WebKit. To see them in the game, install the packages in packages.txt "
            "and rebuild";
    int sockets[2];
    if (program.empty() || _pictureFile < 0 || _outputFile < 0 ||
        socketpair(AF_UNIX, SOCK_STREAM | SOCK_CLOEXEC, 0, sockets) != 0)
        return;
    // Unlike a pipe, a file of fixed size never blocks or ends the process, whether the game reads it or not.
    if (ftruncate(_outputFile, kOutputSize) == 0)
        fcntl(_outputFile, F_ADD_SEALS, F_SEAL_SHRINK | F_SEAL_GROW);
    // A truncated file would crash the game when it reads the mapped memory.
    fcntl(_pictureFile, F_ADD_SEALS, F_SEAL_SHRINK);
    if (StartPageProgram(program, sockets[1], _pictureFile, _outputFile, _process) == ENOENT)
        _fault = "their sandbox needs bubblewrap. Install the package bubblewrap";
    close(sockets[1]);
    _channel.emplace(sockets[0]);
}

PageProcess::~PageProcess() {
    _channel.reset(); // the process exits after storing the page's data
    if (_process)
        endingPages.push_back(_process);
    std::erase_if(endingPages, [](pid_t process) { return waitpid(process, nullptr, WNOHANG) != 0; });
    if (_picture)
        munmap(_picture, _pictureSize);
    for (const int file : {_pictureFile, _outputFile})
        if (file >= 0)
            close(file);
}

std::string PageProcess::GetFault() const {
    if (!_fault.empty())
        return _fault;
    std::string line(300, '\0'); // the first line, which is that of bubblewrap
    line.resize(static_cast<std::size_t>(std::max<ssize_t>(pread(_outputFile, line.data(), line.size(), 0), 0)));
    line.resize(std::min(line.find('\n'), line.size()));
    // Remove anything that a terminal could take for a command.
    std::erase_if(line, [](char c) { return c < ' ' || c > '~'; });
    return "their sandboxed process failed to start" + (line.empty() ? "" : ": " + line);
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
