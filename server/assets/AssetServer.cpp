#include "server/assets/AssetServer.h"

#include <chrono>
#include <filesystem>
#include <fstream>
#include <iterator>
#include <mutex>
#include <stdexcept>
#include <string_view>
#include <thread>

#include <arpa/inet.h>
#include <microhttpd.h>

namespace server {
namespace {

struct Answer {
    std::string content;
    std::int64_t breakOffAfter;
};

ssize_t ReadAnswer(void* user, std::uint64_t position, char* buffer, std::size_t size) {
    const auto& answer = *static_cast<Answer*>(user);
    std::uint64_t end = answer.content.size();
    if (answer.breakOffAfter >= 0)
        end = std::min<std::uint64_t>(end, static_cast<std::uint64_t>(answer.breakOffAfter));
    if (position >= end)
        return MHD_CONTENT_READER_END_WITH_ERROR;
    return static_cast<ssize_t>(answer.content.copy(buffer, std::min<std::size_t>(size, end - position), position));
}

// Empty when the path leads out of the folder or to no file.
std::filesystem::path FindFile(const std::filesystem::path& folder, std::string_view path) {
    const std::filesystem::path relative(
        path.substr(path.find_first_not_of('/') == path.npos ? path.size() : path.find_first_not_of('/')));
    for (const auto& part : relative)
        if (part == "..")
            return {};
    std::error_code error;
    const std::filesystem::path file = std::filesystem::canonical(folder / relative, error);
    const bool inside = std::mismatch(folder.begin(), folder.end(), file.begin(), file.end()).first == folder.end();
    return !error && inside && std::filesystem::is_regular_file(file, error) ? file : std::filesystem::path();
}

MHD_Result Send(MHD_Connection* connection, unsigned status, Answer answer) {
    const std::uint64_t size = answer.content.size();
    MHD_Response* response =
        MHD_create_response_from_callback(size, 64 * 1024, &ReadAnswer, new Answer(std::move(answer)),
                                          [](void* user) { delete static_cast<Answer*>(user); });
    const MHD_Result result = MHD_queue_response(connection, status, response);
    MHD_destroy_response(response);
    return result;
}

} // namespace

struct AssetServer::State {
    AssetServer* owner;
    std::filesystem::path folder;
    MHD_Daemon* daemon = nullptr;
    std::uint16_t port = 0;
    mutable std::mutex mutex;
    std::vector<std::string> requests;

    MHD_Result Handle(MHD_Connection* connection, std::string path) {
        path.erase(0, path.starts_with('/')); // a broken request can come without
        {
            const std::lock_guard lock(mutex);
            requests.push_back(path);
        }
        const Misbehaviour wrong = owner->misbehave ? owner->misbehave(path) : Misbehaviour();
        std::this_thread::sleep_for(std::chrono::milliseconds(wrong.delay));
        if (wrong.status)
            return Send(connection, static_cast<unsigned>(wrong.status), {"", -1});
        const std::filesystem::path file = FindFile(folder, path);
        if (file.empty())
            return Send(connection, MHD_HTTP_NOT_FOUND, {"", -1});
        std::ifstream stream(file, std::ios::binary);
        std::string content(std::istreambuf_iterator<char>(stream), {});
        if (wrong.garbled)
            for (char& c : content)
                c ^= 0x55;
        return Send(connection, MHD_HTTP_OK, {std::move(content), wrong.breakOffAfter});
    }
};

AssetServer::AssetServer(std::string folder, std::uint16_t port) : _state(std::make_unique<State>()) {
    _state->owner = this;
    _state->folder = std::filesystem::canonical(folder);
    sockaddr_in address{};
    address.sin_family = AF_INET;
    address.sin_port = htons(port);
    address.sin_addr.s_addr = htonl(INADDR_LOOPBACK);
    const auto handle = [](void* user, MHD_Connection* connection, const char* url, const char* method, const char*,
                           const char*, std::size_t*, void**) -> MHD_Result {
        if (std::string_view(method) != "GET")
            return Send(connection, MHD_HTTP_METHOD_NOT_ALLOWED, {"", -1});
        return static_cast<State*>(user)->Handle(connection, url);
    };
    _state->daemon = MHD_start_daemon(MHD_USE_THREAD_PER_CONNECTION | MHD_USE_INTERNAL_POLLING_THREAD, port, nullptr,
                                      nullptr, +handle, _state.get(), MHD_OPTION_SOCK_ADDR, &address, MHD_OPTION_END);
    if (!_state->daemon)
        throw std::runtime_error("The asset server can't listen on port " + std::to_string(port) + ".");
    _state->port = MHD_get_daemon_info(_state->daemon, MHD_DAEMON_INFO_BIND_PORT)->port;
}

AssetServer::~AssetServer() { MHD_stop_daemon(_state->daemon); }

std::string AssetServer::GetUrl() const { return "http://127.0.0.1:" + std::to_string(_state->port) + "/"; }

std::vector<std::string> AssetServer::GetRequests() const {
    const std::lock_guard lock(_state->mutex);
    return _state->requests;
}

} // namespace server
