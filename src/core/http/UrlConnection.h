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
    Movie = 2,         // declared, but never asked for
};

// One HTTP request with its retries. Set it up, Start it, and it runs when UrlConnectionManager comes to it; read the
// answer inside the callbacks, as it is gone after them. It can be started again, and destroyed at any time, also in
// its own callback.
class UrlConnection {
public:
    // In seconds, how long the game waits for a server: without any progress until it asks again, and in all.
    static constexpr std::int32_t LongestSilence = 30, LongestWait = 90;

    UrlConnection(UrlConnectionType type, std::string url);
    ~UrlConnection();
    void Init(UrlConnectionType type, std::string url);

    void Start();
    void Cancel(); // without a callback
    bool IsFinish() const { return _state == StateId::None; }
    bool IsError() const { return !(_resultCode == ResultCode::Success); }
    bool Update();         // for the manager; true when it has finished and still exists
    bool IsHeldUp() const; // nothing has come for some seconds, so others may go first

    void SetUrl(std::string url) { _url = std::move(url); }
    const std::string& GetUrl() const { return _url; }

    // Header fields and form belong to PostAndHeader alone; on another type they throw std::logic_error.
    void AddHeaderField(const std::string& name, std::string value); // throws when it is there already
    void SetHeaderField(const std::string& name, std::string value);
    void SetHeaderField(HttpHeaderFieldType type, std::string value); // only CacheControl does anything
    void SetHeaderFields(std::map<std::string, std::string> fields);
    const std::map<std::string, std::string>& GetHeaderFields() const;
    const std::string& GetHeaderValue(const std::string& name) const; // throws when there is none
    void AppendData(std::string_view field, std::span<const std::uint8_t> data, std::string_view fileName = "",
                    std::string_view mimeType = "application/octet-stream");
    engine::HttpForm& GetHttpBody();

    void SetTimeoutInterval(std::int32_t seconds) { _timeoutInterval = seconds; } // without any progress
    std::int32_t GetTimeoutInterval() const { return _timeoutInterval; }
    void SetRetryCount(std::int32_t count) { _retryCountMax = count; } // below zero for ever

    float GetProgress() const { return _www ? _www->GetProgress() : 0; }
    std::int32_t GetStatusCode() const { return _www && _www->IsDone() ? _www->GetStatus() : 0; }
    bool TryGetResponseDate(DateTime& date) const; // the server's clock, in UTC; the earliest date when it doesn't tell
    std::string GetText() const { return _www->GetText(); }
    const std::vector<std::uint8_t>& GetData() const { return _www->GetBody(); }

    static std::string EscapeURL(std::string_view text) { return engine::HttpRequest::Escape(text); }
    static std::string UnEscapeURL(std::string_view text) { return engine::HttpRequest::Unescape(text); }

    // Whether an answer is what was asked for; one that isn't counts as failed, and is asked for again.
    std::function<bool(UrlConnection&)> isExpectedAnswer;
    std::function<void(UrlConnection&)> connectionDidFinishLoading;
    std::function<void(UrlConnection&)> didFailWithError;

private:
    enum class StateId { None = 0, StartRequest = 1, WaitDownload = 2, RetryWait = 3 };

    void Send();
    bool Poll(); // whether the connection has finished, as Finish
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
    double _silence = 0; // seconds without anything from the server, over all tries that have failed
    Result _resultCode;
    std::shared_ptr<void> _life = std::make_shared<char>(); // tells a callback's caller whether this is still there
};

} // namespace game
