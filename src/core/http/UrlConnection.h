#pragma once

#include "core/file/Result.h"
#include "core/http/HttpConstants.h"
#include "engine/net/HttpRequest.h"

#include <cstdint>
#include <functional>
#include <map>
#include <memory>
#include <span>
#include <string>
#include <string_view>
#include <vector>

namespace game {

struct DateTime;

enum class UrlConnectionType {
    Url = 0,           // GET
    PostAndHeader = 1, // POST a form with header fields
    Movie = 2,         // unused
};

// One HTTP request with retries. Set it up and call Start; it then waits in the queue of UrlConnectionManager. The
// response is only available inside the callbacks. The request can be restarted, and can be destroyed at any time, also
// in its own callback.
class UrlConnection {
public:
    // Default timeouts for all servers, in seconds. An attempt is aborted after IdleTimeout without progress. With a
    // retry limit, retries also end once the idle time of all attempts adds up to TotalTimeout.
    static constexpr std::int32_t IdleTimeout = 30, TotalTimeout = 90;

    UrlConnection(UrlConnectionType type, std::string url);
    ~UrlConnection();
    void Init(UrlConnectionType type, std::string url);

    void Start();
    void Cancel(); // doesn't run a callback
    bool IsFinish() const { return _state == StateId::None; }
    bool IsError() const { return !(_resultCode == ResultCode::Success); }
    bool Update(); // called by the manager; true if the request has finished and this object still exists
    // True between attempts, or if no data has arrived for some seconds: the next request may use its slot.
    bool IsStalled() const;

    void SetUrl(std::string url) { _url = std::move(url); }
    const std::string& GetUrl() const { return _url; }

    // Header fields and the form are for PostAndHeader only. With any other type, these functions throw
    // std::logic_error.
    void AddHeaderField(const std::string& name, std::string value); // throws if the field exists
    void SetHeaderField(const std::string& name, std::string value);
    void SetHeaderField(HttpHeaderFieldType type, std::string value); // only supports CacheControl
    void SetHeaderFields(std::map<std::string, std::string> fields);
    const std::map<std::string, std::string>& GetHeaderFields() const;
    const std::string& GetHeaderValue(const std::string& name) const; // throws if the field doesn't exist
    void AppendData(std::string_view field, std::span<const std::uint8_t> data, std::string_view fileName = "",
                    std::string_view mimeType = "application/octet-stream");
    engine::HttpForm& GetHttpBody();

    void SetTimeoutInterval(std::int32_t seconds) { _timeoutInterval = seconds; } // timeout without progress
    std::int32_t GetTimeoutInterval() const { return _timeoutInterval; }
    void SetRetryCount(std::int32_t count) { _retryCountMax = count; } // negative: no limit

    float GetProgress() const { return _www ? _www->GetProgress() : 0; }
    std::int32_t GetStatusCode() const { return _www && _www->IsDone() ? _www->GetStatus() : 0; }
    bool TryGetResponseDate(DateTime& date) const; // the server's clock, in UTC; false and the earliest date if unknown
    std::string GetText() const { return _www->GetText(); }
    const std::vector<std::uint8_t>& GetData() const { return _www->GetBody(); }

    static std::string EscapeURL(std::string_view text) { return engine::HttpRequest::Escape(text); }
    static std::string UnEscapeURL(std::string_view text) { return engine::HttpRequest::Unescape(text); }

    // Validates the response. If it returns false, the attempt counts as failed, and is retried.
    std::function<bool(UrlConnection&)> isExpectedAnswer;
    std::function<void(UrlConnection&)> connectionDidFinishLoading;
    std::function<void(UrlConnection&)> didFailWithError;

private:
    enum class StateId { None = 0, StartRequest = 1, WaitDownload = 2, RetryWait = 3 };

    void Send();
    bool Poll(); // like Finish(), returns true if the request has finished and this object still exists
    bool Finish();

    StateId _state = StateId::None;
    std::string _url;
    UrlConnectionType _connectionType;
    std::unique_ptr<std::map<std::string, std::string>> _headerFields;
    std::int32_t _timeoutInterval;
    std::unique_ptr<engine::HttpForm> _form;
    std::unique_ptr<engine::HttpRequest> _www;
    std::int32_t _retryCount = 0;
    std::int32_t _retryCountMax = 0;
    float _retryInterval = 0;
    double _silence = 0; // seconds without data from the server, over all failed attempts
    Result _resultCode;
    // Lets Finish() detect that a callback has destroyed this object.
    std::shared_ptr<void> _life = std::make_shared<char>();
};

} // namespace game
