/*
 * Runs a libmicrohttpd server on the loopback interface that turns requests into HttpQuery objects
 * for a handler. MHD calls State::Take several times per request, and an Exchange, kept in MHD's
 * context pointer, collects the headers, arguments and form between these calls. The final call
 * checks the sender and the size, then Answer runs the handler and Send queues the reply.
 * Connections have their own threads, so the handler and getDate can be called concurrently.
 */
#include "server/http/HttpHost.h"

#include "server/ErrorLog.h"

#include <cstdio>
#include <exception>
#include <functional>
#include <stdexcept>
#include <string_view>

#include <arpa/inet.h>
#include <microhttpd.h>

namespace server {
namespace {

// Limits the raw body, not the decoded fields: 65536 bytes pass, one more gets status 413.
constexpr std::size_t kLargestForm = 64 * 1024;

// A request that is being received.
struct Exchange {
    HttpQuery query;
    std::size_t size = 0;
    MHD_PostProcessor* reader = nullptr;

    // Runs while the query still exists, as ReadField may write to it during the flush.
    ~Exchange() { FinishForm(); }
    // Take calls this before it reads the form, which may lack a buffered value until then.
    // Clearing the pointer makes a second call harmless.
    void FinishForm() {
        if (reader)
            MHD_destroy_post_processor(reader); // parses the last field
        reader = nullptr;
    }
};

// MHD can pass a long value in several pieces with the same name, so each is appended. Assigning
// would keep just the last piece.
MHD_Result ReadField(void* user, MHD_ValueKind, const char* name, const char*, const char*, const char*,
                     const char* data, std::uint64_t, std::size_t size) {
    if (name)
        static_cast<Exchange*>(user)->query.form[name].append(data, size);
    return MHD_YES;
}

// An argument without an equals sign has a null value and becomes an empty string. A repeated
// argument keeps its last value.
MHD_Result ReadArgument(void* user, MHD_ValueKind, const char* name, const char* value) {
    static_cast<Exchange*>(user)->query.form[name] = value ? value : "";
    return MHD_YES;
}

std::string FindHeader(MHD_Connection* connection, const char* name) {
    const char* value = MHD_lookup_connection_value(connection, MHD_HEADER_KIND, name);
    return value ? value : "";
}

// Cuts the content to the requested range. Returns the Content-Range header, or an empty string to send the whole file.
std::string CutToRange(MHD_Connection* connection, const std::string& tag, std::string& bytes) {
    // For 1000 bytes, a matching tag and "bytes=200-", begin becomes 200, the first 200 bytes are
    // erased and the result is "bytes 200-999/1000". Without a matching If-Range, the client's
    // part may belong to other content, so it gets everything.
    std::size_t begin = 0;
    if (FindHeader(connection, MHD_HTTP_HEADER_IF_RANGE) != tag ||
        std::sscanf(FindHeader(connection, MHD_HTTP_HEADER_RANGE).c_str(), "bytes=%zu-", &begin) != 1 ||
        begin >= bytes.size())
        return "";
    // Taken before the cut, as the header states the full size. It is at least 1, being larger
    // than begin, so subtracting 1 can't wrap.
    const std::string size = std::to_string(bytes.size());
    bytes.erase(0, begin);
    return "bytes " + std::to_string(begin) + "-" + std::to_string(std::stoull(size) - 1) + "/" + size;
}

MHD_Result Send(MHD_Connection* connection, std::int32_t status, std::string content = "", const std::string& date = "",
                bool canContinue = false) {
    // The tag must be computed before CutToRange shortens the content, as a resuming client sends
    // back the tag of the whole.
    const std::string tag = '"' + std::to_string(std::hash<std::string>()(content)) + '"',
                      range = canContinue && status == MHD_HTTP_OK ? CutToRange(connection, tag, content) : "";
    // MHD sends the body after this function returns, so the string lives on the heap until the
    // response's callback deletes it.
    auto* sent = new std::string(std::move(content));
    MHD_Response* response = MHD_create_response_from_buffer_with_free_callback_cls(
        sent->size(), sent->data(), [](void* user) { delete static_cast<std::string*>(user); }, sent);
    if (!date.empty())
        MHD_add_response_header(response, MHD_HTTP_HEADER_DATE, date.c_str());
    if (canContinue)
        MHD_add_response_header(response, MHD_HTTP_HEADER_ETAG, tag.c_str());
    if (!range.empty()) {
        MHD_add_response_header(response, MHD_HTTP_HEADER_CONTENT_RANGE, range.c_str());
        status = MHD_HTTP_PARTIAL_CONTENT;
    }
    const MHD_Result result = MHD_queue_response(connection, static_cast<unsigned>(status), response);
    // Drops only this function's reference; a queued response lives on until MHD has sent it.
    MHD_destroy_response(response);
    return result;
}

// Prevents cross-site requests and DNS rebinding: any page in the player's browser can send requests, but the browser
// adds the page's site as Origin, and the rebound name as Host.
bool IsFromTheGame(MHD_Connection* connection) {
    // The Origin must match the Host including its port, so a page from another port of this
    // computer is refused too.
    const std::string host = FindHeader(connection, MHD_HTTP_HEADER_HOST),
                      origin = FindHeader(connection, MHD_HTTP_HEADER_ORIGIN);
    return host.starts_with("127.0.0.1:") && (origin.empty() || origin == "http://" + host);
}

} // namespace

struct HttpHost::State {
    HttpHost* owner;
    Handler handler;
    MHD_Daemon* daemon = nullptr;
    std::uint16_t port = 0;

    // Called for the headers of a request, for each part of its form, and at its end.
    static MHD_Result Take(void* user, MHD_Connection* connection, const char* url, const char* method, const char*,
                           const char* data, std::size_t* size, void** context) {
        // The context is null in a request's first call, when only the headers are known.
        // Returning without a response makes MHD continue with the body.
        auto* exchange = static_cast<Exchange*>(*context);
        if (!exchange) {
            const std::string_view path = url;
            exchange = new Exchange;
            exchange->query.method = method;
            exchange->query.path = path.substr(path.starts_with('/')); // a malformed request may have no slash
            exchange->query.site = "http://" + FindHeader(connection, MHD_HTTP_HEADER_HOST) + "/";
            // The reader stays null if the content type isn't a form encoding; the body is then
            // counted but not parsed.
            if (exchange->query.method == "POST")
                exchange->reader = MHD_create_post_processor(connection, 4096, &ReadField, exchange);
            MHD_get_connection_values(connection, MHD_GET_ARGUMENT_KIND, &ReadArgument, exchange);
            *context = exchange;
            return MHD_YES;
        }
        // An oversized body is still consumed, but no longer parsed, as the refusal is sent in the
        // final call. Setting the size to 0 tells MHD that the whole part was taken.
        if (*size > 0) {
            exchange->size += *size;
            if (exchange->reader && exchange->size <= kLargestForm)
                MHD_post_process(exchange->reader, data, *size);
            *size = 0;
            return MHD_YES;
        }
        exchange->FinishForm();
        if (!IsFromTheGame(connection))
            return Send(connection, MHD_HTTP_FORBIDDEN);
        if (exchange->size > kLargestForm)
            return Send(connection, MHD_HTTP_CONTENT_TOO_LARGE);
        return static_cast<State*>(user)->Answer(connection, exchange->query);
    }

    MHD_Result Answer(MHD_Connection* connection, const HttpQuery& query) {
        // This status is sent, without content, if the handler throws.
        HttpResponse answer{MHD_HTTP_INTERNAL_SERVER_ERROR};
        try {
            answer = handler(query);
        } catch (const std::exception& error) { // exceptions must not pass through the C library that calls this
            ReportError("Failed to handle " + query.method + " " + query.path + ": " + error.what());
        }
        return Send(connection, answer.status, std::move(answer.content), owner->getDate ? owner->getDate() : "", true);
    }
};

HttpHost::HttpHost(std::uint16_t port, Handler handler) : _state(std::make_unique<State>()) {
    _state->owner = this;
    _state->handler = std::move(handler);
    sockaddr_in address{};
    address.sin_family = AF_INET;
    address.sin_port = htons(port);
    address.sin_addr.s_addr = htonl(INADDR_LOOPBACK);
    // MHD calls this for completed and aborted requests alike, so each Exchange is freed here.
    const auto forget = [](void*, MHD_Connection*, void** context, MHD_RequestTerminationCode) {
        delete static_cast<Exchange*>(*context);
    };
    // The socket address takes precedence over the port argument. Take can run before this call
    // returns, so the owner and handler are set earlier. The plus sign turns the lambda into the
    // function pointer that a variadic call needs.
    _state->daemon = MHD_start_daemon(MHD_USE_THREAD_PER_CONNECTION | MHD_USE_INTERNAL_POLLING_THREAD, port, nullptr,
                                      nullptr, &State::Take, _state.get(), MHD_OPTION_SOCK_ADDR, &address,
                                      MHD_OPTION_NOTIFY_COMPLETED, +forget, nullptr, MHD_OPTION_END);
    if (!_state->daemon)
        throw std::runtime_error("The web server can't listen on port " + std::to_string(port) +
                                 ". Choose a free one.");
    // Asks MHD for the actual port, as the system chooses one for port 0.
    _state->port = MHD_get_daemon_info(_state->daemon, MHD_DAEMON_INFO_BIND_PORT)->port;
}

// Stops the threads while _state and getDate, which they use, still exist.
HttpHost::~HttpHost() { MHD_stop_daemon(_state->daemon); }

std::string HttpHost::GetUrl() const { return "http://127.0.0.1:" + std::to_string(_state->port) + "/"; }

} // namespace server
