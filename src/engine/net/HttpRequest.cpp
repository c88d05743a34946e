/*
 * Runs HTTP transfers on the caller's thread with libcurl's multi interface. A request configures
 * its own easy handle, and Send adds it to the one multi handle that all requests share. Data then
 * moves when Http::Update is called: libcurl calls back into the request's State to store headers
 * and body, and Update records the result and marks the request as done. Http::Initialize has to
 * come before the first request is sent.
 */
#include "engine/net/HttpRequest.h"

#include "engine/app/Time.h"
#include "engine/text/Utf.h"

#include <algorithm>
#include <csignal>
#include <map>

#include <curl/curl.h>
#include <netinet/in.h>
#include <netinet/tcp.h>
#include <sys/socket.h>

namespace engine {
namespace {

// Null before Initialize and after Terminate, which the destructor of a request checks before it
// removes its handle.
CURLM* transfers = nullptr;
int running = 0; // number of active transfers at the last update

// Orders header names without regard to case, so "content-type" finds "Content-Type". The
// characters are unsigned because std::tolower is undefined for negative values.
struct IgnoreCase {
    bool operator()(std::string_view a, std::string_view b) const {
        return std::lexicographical_compare(
            a.begin(), a.end(), b.begin(), b.end(),
            [](unsigned char x, unsigned char y) { return std::tolower(x) < std::tolower(y); });
    }
};

// Servers may respond slowly, but a dead connection, as after a change of network, must fail. Otherwise, the caller
// would wait indefinitely. TCP keep-alive detects this.
constexpr int connectionSeconds = 30, probeSeconds = 10;

// libcurl calls this for a new socket before connecting it. An idle connection is probed after 10
// seconds and then every 10 seconds, while TCP_USER_TIMEOUT, which is in milliseconds, gives up
// after 30 seconds without acknowledgement. Failures of setsockopt are ignored, so a connection
// still works without an option.
int WatchConnection(void*, curl_socket_t connection, curlsocktype) {
    const auto set = [=](int level, int option, int value) {
        setsockopt(connection, level, option, &value, sizeof value);
    };
    set(SOL_SOCKET, SO_KEEPALIVE, 1);
    set(IPPROTO_TCP, TCP_KEEPIDLE, probeSeconds);
    set(IPPROTO_TCP, TCP_KEEPINTVL, probeSeconds);
    set(IPPROTO_TCP, TCP_USER_TIMEOUT, connectionSeconds * 1000);
    return CURL_SOCKOPT_OK;
}

// Text of only whitespace gives an empty view. For " text/html\r\n", the first character kept is
// at 1 and the last at 9, so the length is 9 + 1 - 1 = 9. The result points into the argument, so
// it must not outlive it.
std::string_view TrimHeader(std::string_view text) {
    const std::size_t begin = text.find_first_not_of(" \t\r\n");
    return begin == text.npos ? std::string_view() : text.substr(begin, text.find_last_not_of(" \t\r\n") + 1 - begin);
}

} // namespace

// Lives on the heap because libcurl keeps its address for the callbacks and for Update, so it must
// not move while the handle exists.
struct HttpRequest::State {
    CURL* curl = curl_easy_init();
    curl_slist* headers = nullptr;
    curl_mime* form = nullptr;
    std::string fields; // URL-encoded body; only used for forms without files
    bool sent = false, done = false;
    std::string error;
    std::int32_t status = 0;
    std::map<std::string, std::string, IgnoreCase> responseHeaders;
    std::vector<std::uint8_t> body;
    std::size_t sizeLimit = HttpRequest::DefaultSizeLimit;
    double lastTime = 0; // real time at which data last arrived

    static std::size_t ReadBody(char* data, std::size_t, std::size_t count, void* user) {
        auto& state = *static_cast<State*>(user);
        state.lastTime = Time::GetRealSinceStart();
        // Compares with the room that is left: with a limit of 10 bytes and 8 received, a chunk of
        // 2 is stored and one of 3 is refused. libcurl treats a return value other than the count
        // as a write error.
        if (count > state.sizeLimit - state.body.size())
            return 0; // aborts the transfer with an error
        state.body.insert(state.body.end(), data, data + count);
        return count;
    }
    // Receives one header line per call, including its line break, which TrimHeader removes. If a
    // name occurs repeatedly in a response, the last value wins.
    static std::size_t ReadHeader(char* data, std::size_t, std::size_t count, void* user) {
        auto& headers = static_cast<State*>(user)->responseHeaders;
        const std::string_view line(data, count);
        const std::size_t colon = line.find(':');
        if (line.starts_with("HTTP/"))
            headers.clear(); // the previous response was a redirect
        else if (colon != line.npos)
            headers[std::string(line.substr(0, colon))] = TrimHeader(line.substr(colon + 1));
        return count;
    }
};

void HttpForm::AddData(std::string_view name, std::span<const std::uint8_t> data, std::string_view fileName,
                       std::string_view type) {
    parts.push_back(
        {std::string(name), std::string(data.begin(), data.end()), true, std::string(fileName), std::string(type)});
}

HttpRequest::HttpRequest(std::string url) : _state(std::make_unique<State>()) {
    CURL* curl = _state->curl;
    curl_easy_setopt(curl, CURLOPT_URL, url.c_str());
    // Lets Update get from a finished handle back to its State.
    curl_easy_setopt(curl, CURLOPT_PRIVATE, _state.get());
    curl_easy_setopt(curl, CURLOPT_PROTOCOLS_STR, "http,https");
    curl_easy_setopt(curl, CURLOPT_REDIR_PROTOCOLS_STR, "http,https");
    curl_easy_setopt(curl, CURLOPT_FOLLOWLOCATION, 1L);
    curl_easy_setopt(curl, CURLOPT_MAXREDIRS, 10L);
    curl_easy_setopt(curl, CURLOPT_NOSIGNAL, 1L);
    curl_easy_setopt(curl, CURLOPT_QUICK_EXIT, 1L); // don't block on name resolution when quitting
    curl_easy_setopt(curl, CURLOPT_CONNECTTIMEOUT, static_cast<long>(connectionSeconds));
    curl_easy_setopt(curl, CURLOPT_SOCKOPTFUNCTION, &WatchConnection);
    // Replaces the list of redirect protocols set above, so it has to come after it.
    if (url.starts_with("https://")) // never redirect to an unencrypted connection
        curl_easy_setopt(curl, CURLOPT_REDIR_PROTOCOLS_STR, "https");
    if (url.starts_with("http://127.0.0.1"))
        curl_easy_setopt(curl, CURLOPT_PROXY, ""); // don't use a proxy for local connections
    curl_easy_setopt(curl, CURLOPT_WRITEFUNCTION, &State::ReadBody);
    curl_easy_setopt(curl, CURLOPT_WRITEDATA, _state.get());
    curl_easy_setopt(curl, CURLOPT_HEADERFUNCTION, &State::ReadHeader);
    curl_easy_setopt(curl, CURLOPT_HEADERDATA, _state.get());
}

HttpRequest::HttpRequest(std::string url, const HttpForm& form) : HttpRequest(std::move(url)) {
    CURL* curl = _state->curl;
    // Also true for a form without parts, which is sent as a POST with an empty body.
    if (std::none_of(form.parts.begin(), form.parts.end(), [](const HttpForm::Part& part) { return part.isFile; })) {
        // The fields a = "1" and b = "x y" become "a=1&b=x%20y".
        for (const HttpForm::Part& part : form.parts)
            _state->fields += (_state->fields.empty() ? "" : "&") + Escape(part.name) + "=" + Escape(part.value);
        // libcurl doesn't copy the data given as POSTFIELDS, so the string belongs to the State
        // and must not change until the transfer is over. The explicit size keeps libcurl from
        // measuring it.
        curl_easy_setopt(curl, CURLOPT_POSTFIELDSIZE_LARGE, static_cast<curl_off_t>(_state->fields.size()));
        curl_easy_setopt(curl, CURLOPT_POSTFIELDS, _state->fields.c_str());
        return;
    }
    _state->form = curl_mime_init(curl);
    for (const HttpForm::Part& part : form.parts) {
        curl_mimepart* added = curl_mime_addpart(_state->form);
        curl_mime_name(added, part.name.c_str());
        curl_mime_data(added, part.value.data(), part.value.size());
        if (part.isFile) {
            // A part with a file name is sent as a file upload, so a missing one is replaced by
            // the name of the field.
            curl_mime_filename(added, part.fileName.empty() ? part.name.c_str() : part.fileName.c_str());
            curl_mime_type(added, part.type.c_str());
        }
    }
    curl_easy_setopt(curl, CURLOPT_MIMEPOST, _state->form);
}

// An active handle has to leave the multi handle before it is cleaned up; Update has already
// removed finished ones. The form and the header list are freed last because the easy handle
// refers to them.
HttpRequest::~HttpRequest() {
    if (_state->sent && !_state->done && transfers)
        curl_multi_remove_handle(transfers, _state->curl);
    curl_easy_cleanup(_state->curl);
    curl_mime_free(_state->form);
    curl_slist_free_all(_state->headers);
}

void HttpRequest::SetHeader(std::string_view name, std::string_view value) {
    // For libcurl, "Name:" without a value would remove a header, whereas "Name;" sends it with an
    // empty value.
    std::string line = std::string(name) + (value.empty() ? ";" : ": " + std::string(value));
    std::erase_if(line, [](char c) { return c == '\r' || c == '\n'; }); // prevents header injection
    _state->headers = curl_slist_append(_state->headers, line.c_str());
}

void HttpRequest::SetTimeout(std::int32_t seconds) {
    curl_easy_setopt(_state->curl, CURLOPT_TIMEOUT, static_cast<long>(seconds));
}

void HttpRequest::SetSizeLimit(std::size_t bytes) { _state->sizeLimit = bytes; }

void HttpRequest::Send() {
    // Set only now because the first append changes the head of the list from null.
    curl_easy_setopt(_state->curl, CURLOPT_HTTPHEADER, _state->headers);
    _state->sent = true;
    // Idle time counts from sending until the first data arrives.
    _state->lastTime = Time::GetRealSinceStart();
    curl_multi_add_handle(transfers, _state->curl);
}

bool HttpRequest::IsDone() const { return _state->done; }

// Success is checked first, because a complete response of unknown size would otherwise stay at 0.
// With 50 of 200 bytes received, the result is 0.25. libcurl reports an unknown size as -1, which
// gives 0.
float HttpRequest::GetProgress() const {
    if (IsSuccess())
        return 1;
    curl_off_t all = 0, got = 0;
    curl_easy_getinfo(_state->curl, CURLINFO_CONTENT_LENGTH_DOWNLOAD_T, &all);
    curl_easy_getinfo(_state->curl, CURLINFO_SIZE_DOWNLOAD_T, &got);
    return all > 0 ? static_cast<float>(got) / static_cast<float>(all) : 0;
}

double HttpRequest::GetIdleSeconds() const { return Time::GetRealSinceStart() - _state->lastTime; }

// An empty error isn't enough: to libcurl, a response with status 404 is a successful transfer.
bool HttpRequest::IsSuccess() const {
    return _state->done && _state->error.empty() && _state->status > 0 && _state->status < 400;
}

const std::string& HttpRequest::GetError() const { return _state->error; }

std::int32_t HttpRequest::GetStatus() const { return _state->status; }

std::string HttpRequest::GetResponseHeader(std::string_view name) const {
    const auto found = _state->responseHeaders.find(std::string(name));
    return found != _state->responseHeaders.end() ? found->second : std::string();
}

const std::vector<std::uint8_t>& HttpRequest::GetBody() const { return _state->body; }

std::string HttpRequest::GetText() const {
    return RepairUtf8({reinterpret_cast<const char*>(_state->body.data()), _state->body.size()});
}

std::string HttpRequest::Escape(std::string_view text) {
    if (text.empty())
        return {}; // with a length of 0, curl expects a null-terminated string
    char* escaped = curl_easy_escape(nullptr, text.data(), static_cast<int>(text.size()));
    const std::string result = escaped;
    curl_free(escaped);
    return result;
}

std::string HttpRequest::Unescape(std::string_view text) {
    if (text.empty())
        return {};
    int length = 0;
    char* plain = curl_easy_unescape(nullptr, text.data(), static_cast<int>(text.size()), &length);
    // Uses the length because the decoded text can contain null characters, as from "%00".
    const std::string result(plain, static_cast<std::size_t>(length));
    curl_free(plain);
    return RepairUtf8(result);
}

void Http::Initialize() {
    std::signal(SIGPIPE, SIG_IGN); // raised by closed TLS connections; libcurl leaves handling it to the application
    curl_global_init(CURL_GLOBAL_DEFAULT);
    transfers = curl_multi_init();
}

void Http::Terminate() {
    curl_multi_cleanup(transfers);
    // Requests destroyed after this point see the null and leave the multi handle alone.
    transfers = nullptr;
    running = 0;
    curl_global_cleanup();
}

// Relies on the count from the last Update. A request sent since then, with no others active,
// isn't counted, so this returns at once and the next Update can start it.
void Http::Wait(float seconds) {
    if (running > 0)
        curl_multi_poll(transfers, nullptr, 0, static_cast<int>(seconds * 1000), nullptr);
}

void Http::Update() {
    curl_multi_perform(transfers, &running);
    int left = 0;
    while (const CURLMsg* message = curl_multi_info_read(transfers, &left)) {
        if (message->msg != CURLMSG_DONE)
            continue;
        // The message is no longer valid once its handle is removed from the multi handle, so
        // everything needed is read first and the removal comes last.
        CURL* curl = message->easy_handle;
        const CURLcode code = message->data.result;
        char* user = nullptr;
        curl_easy_getinfo(curl, CURLINFO_PRIVATE, &user);
        auto& state = *reinterpret_cast<HttpRequest::State*>(user);
        long status = 0;
        curl_easy_getinfo(curl, CURLINFO_RESPONSE_CODE, &status);
        state.status = static_cast<std::int32_t>(status);
        state.error = code == CURLE_OK ? "" : curl_easy_strerror(code);
        // Also tells the destructor that the handle no longer needs to be removed.
        state.done = true;
        curl_multi_remove_handle(transfers, curl);
    }
}

} // namespace engine
