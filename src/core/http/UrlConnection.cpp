/*
 * Runs an HTTP request as a state machine that moves on with each Update: an attempt is sent, then
 * polled, and after a failure it may be followed by a wait and a new attempt. Finish chooses
 * between success, retry and failure, and runs the callback while the response still exists. Since
 * a callback may restart, cancel or destroy the connection, the code after it checks for this
 * before touching members. Start sends nothing itself; it resets the counters and joins the
 * manager's queue.
 */
#include "core/http/UrlConnection.h"

#include "core/http/UrlConnectionManager.h"
#include "core/util/CrashReportingTool.h"
#include "core/util/DateTime.h"
#include "engine/app/Time.h"

#include <algorithm>
#include <ctime>
#include <stdexcept>

namespace game {
namespace {

template <class T>
T& GetPostPart(const std::unique_ptr<T>& part) {
    // Init creates these parts only for PostAndHeader, so they are null for any other type.
    if (!part)
        throw std::logic_error("only a POST has header fields and a form");
    return *part;
}

} // namespace

UrlConnection::UrlConnection(UrlConnectionType type, std::string url) { Init(type, std::move(url)); }

// Removes all entries from the manager's queue, even if the request has finished: restarting it in its own callback
// adds a second entry.
UrlConnection::~UrlConnection() { UrlConnectionManager::Cancel(*this); }

// Discards earlier header fields and form data and resets the timeout, but keeps the callbacks,
// the retry limit and the state.
void UrlConnection::Init(UrlConnectionType type, std::string url) {
    _url = std::move(url);
    _connectionType = type;
    _timeoutInterval = IdleTimeout;
    const bool post = type == UrlConnectionType::PostAndHeader;
    _headerFields = post ? std::make_unique<std::map<std::string, std::string>>() : nullptr;
    _form = post ? std::make_unique<engine::HttpForm>() : nullptr;
}

void UrlConnection::Start() {
    _retryCount = 0;
    _retryInterval = 0;
    _silence = 0;
    // IsError() is therefore true until the request has succeeded.
    _resultCode = ResultCode::Failed;
    _state = StateId::StartRequest;
    UrlConnectionManager::Request(*this);
}

void UrlConnection::Cancel() {
    UrlConnectionManager::Cancel(*this);
    if (_www)
        CrashReportingTool::DebugWWWDestroyCancel(_url);
    _www.reset();
    _resultCode = ResultCode::Cancel;
    _state = StateId::None;
}

bool UrlConnection::Update() {
    switch (_state) {
        case StateId::StartRequest:
            Send();
            break;
        case StateId::WaitDownload:
            return Poll();
        case StateId::RetryWait:
            _retryInterval -= engine::Time::GetUnscaledDelta();
            // The next Update sends the attempt.
            if (_retryInterval <= 0)
                _state = StateId::StartRequest;
            break;
        case StateId::None:
            break;
    }
    return IsFinish();
}

void UrlConnection::Send() {
    // Each attempt needs a new request, since Finish drops the old one before a retry. The URL,
    // form and header fields are kept for this.
    _www = _form ? std::make_unique<engine::HttpRequest>(_url, *_form) : std::make_unique<engine::HttpRequest>(_url);
    if (_headerFields)
        for (const auto& [name, value] : *_headerFields)
            _www->SetHeader(name, value);
    _www->Send();
    _state = StateId::WaitDownload;
}

bool UrlConnection::Poll() {
    if (_www && !_www->IsDone()) {
        // There is no limit on the total duration of an attempt, only on its idle time. Once that
        // is exceeded, the attempt goes to Finish like a completed one.
        if (_www->GetIdleSeconds() <= _timeoutInterval)
            return false;
        CrashReportingTool::DebugWWWDestroyTimeout(_url);
    }
    return Finish();
}

// With the default timeout, an idle attempt gives up its slot after 5 seconds, but isn't aborted
// until it has been idle for more than 30.
bool UrlConnection::IsStalled() const { return _state == StateId::RetryWait || (_www && _www->GetIdleSeconds() >= 5); }

bool UrlConnection::Finish() {
    const bool success = _www && _www->IsSuccess() && (!isExpectedAnswer || isExpectedAnswer(*this));
    if (_www && !success)
        _silence += _www->GetIdleSeconds();
    // Without a retry limit, the idle time doesn't matter. With a limit of 3, three attempts that
    // each time out after 30 seconds add up to 90, so the third is the last although one retry is
    // left.
    const bool canRetry = _retryCountMax < 0 || (_retryCount < _retryCountMax && _silence < TotalTimeout);
    if (_www && !success && canRetry) {
        // A restarting server or a lost network needs some seconds to recover, so back off. Client errors (4xx) won't
        // change, so retry those quickly.
        const bool isRefused = _www->GetStatus() / 100 == 4;
        // The waits are 1, 2 and 4 seconds, and stay at 4 from then on. A status such as 404 gives
        // 404 / 100 = 4, and thus a wait of 0.1 seconds.
        _retryInterval = isRefused ? 0.1f : static_cast<float>(1 << std::min(_retryCount, 2));
        ++_retryCount;
        _state = StateId::RetryWait;
        _www.reset();
        return false;
    }
    // Copy the callback, since it may replace itself.
    const auto callback = success ? connectionDidFinishLoading : didFailWithError;
    const std::weak_ptr<void> life = _life;
    if (_www && callback)
        callback(*this);
    // No member may be read after this, not even the state. The destructor has already removed the
    // connection from the manager's queue.
    if (life.expired())
        return false;
    if (_state == StateId::WaitDownload) { // otherwise, the callback has cancelled or restarted the request
        // This is set only after the callback. Inside it, IsFinish() is still false, and IsError()
        // is true even on success.
        _resultCode = success ? ResultCode::Success : ResultCode::Failed;
        _state = StateId::None;
        _www.reset();
    }
    return IsFinish();
}

void UrlConnection::AddHeaderField(const std::string& name, std::string value) {
    if (!GetPostPart(_headerFields).emplace(name, std::move(value)).second)
        throw std::logic_error("the header field is there already");
}

void UrlConnection::SetHeaderField(const std::string& name, std::string value) {
    GetPostPart(_headerFields)[name] = std::move(value);
}

void UrlConnection::SetHeaderField(HttpHeaderFieldType type, std::string value) {
    if (type == HttpHeaderFieldType::CacheControl)
        SetHeaderField("Cache-Control", std::move(value));
}

void UrlConnection::SetHeaderFields(std::map<std::string, std::string> fields) {
    GetPostPart(_headerFields) = std::move(fields);
}

const std::map<std::string, std::string>& UrlConnection::GetHeaderFields() const { return GetPostPart(_headerFields); }

const std::string& UrlConnection::GetHeaderValue(const std::string& name) const {
    // Throws std::out_of_range for a missing name.
    return GetPostPart(_headerFields).at(name);
}

void UrlConnection::AppendData(std::string_view field, std::span<const std::uint8_t> data, std::string_view fileName,
                               std::string_view mimeType) {
    GetHttpBody().AddData(field, data, fileName, mimeType);
}

engine::HttpForm& UrlConnection::GetHttpBody() { return GetPostPart(_form); }

bool UrlConnection::TryGetResponseDate(DateTime& date) const {
    date = DateTime();
    if (!_www || !_www->IsDone())
        return false;
    std::tm parsed{};
    const std::string text = _www->GetResponseHeader("Date");
    // Text in another format makes strptime() return null. "Sun, 06 Nov 1994 08:49:37 GMT" gives a
    // tm_year of 94 and a tm_mon of 10, hence the offsets below.
    if (!strptime(text.c_str(), "%a, %d %b %Y %H:%M:%S GMT", &parsed))
        return false;
    // Keep the time in UTC: local time is ambiguous in the hour in which the clocks are put back.
    date = DateTime(parsed.tm_year + 1900, parsed.tm_mon + 1, parsed.tm_mday, parsed.tm_hour, parsed.tm_min,
                    parsed.tm_sec, DateTimeKind::Utc);
    return true;
}

} // namespace game
