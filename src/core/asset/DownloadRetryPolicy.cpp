/*
 * Sets the time limits and retries for one download, and shares what it learns about the server
 * with all others through `assetServer`. Each attempt passes CanBegin(), then IsWithinTimeout()
 * while it runs, and CanRetry() if it fails, with Wait() called every frame in between. Progress
 * clears the file's timeouts, and any response ends the server's silent state. Giving up marks the
 * file as missing, so its next load gets the short timeout.
 */
#include "core/asset/DownloadRetryPolicy.h"

#include "core/asset/AssetInfo.h"
#include "core/http/UrlConnection.h"
#include "engine/app/Time.h"
#include "engine/net/HttpRequest.h"

#include <algorithm>

namespace game {
namespace {

constexpr float kStalled = 5, kShortTimeout = 15, kSilentServer = 60, kMaxRetryDelay = 2; // seconds
constexpr std::int32_t kMaxTimeouts = 2, kRefusals = 3;

// State of the asset server. Times are in unscaled seconds.
struct {
    float lastResponse = 0;
    float lastTimeout = -kShortTimeout; // when an attempt last failed while the server was silent
    bool isSilent = false;
} assetServer;

void RecordResponse() {
    assetServer.lastResponse = engine::Time::GetUnscaled();
    assetServer.isSilent = false;
}

bool IsRefusal(std::int32_t status) {
    // These two don't count as refusals, so they are limited by the waiting time instead of the
    // number of attempts.
    constexpr std::int32_t timeout = 408, tooMany = 429; // temporary errors, worth a retry
    return status >= 400 && status < 500 && status != timeout && status != tooMany;
}

} // namespace

// The last response goes back to 0, so a download given up after the first 60 seconds of game time
// marks the server as silent unless something arrives before.
void DownloadRetryPolicy::Reset() { assetServer = {}; }
void DownloadRetryPolicy::AllowRetry() { assetServer.lastTimeout = -kShortTimeout; }

bool DownloadRetryPolicy::UsesShortTimeout() const { return assetServer.isSilent || _info.isMissing; }
bool DownloadRetryPolicy::IsStalled() const { return _isLate || _waited >= kStalled; }

bool DownloadRetryPolicy::CanBegin() {
    _isProbe = assetServer.isSilent && !_isLate;
    // While the server is silent, downloads begun within 15 seconds of the last failed probe end
    // immediately instead of each waiting in vain.
    return !_isProbe || engine::Time::GetUnscaled() - assetServer.lastTimeout >= kShortTimeout;
}

void DownloadRetryPolicy::Wait() { _waited += engine::Time::GetUnscaledDelta(); }

bool DownloadRetryPolicy::IsWithinTimeout(const engine::HttpRequest& transfer, std::size_t size) {
    if (size > _most) {
        // `_waited` measures the time since the file last grew, so a slow but steady download
        // never runs out of time.
        _most = size;
        _waited = 0;
        _timeouts = 0;
        RecordResponse();
    }
    // The second attempt may stay idle twice as long as the first, in case the server is just
    // slow.
    const auto longest = static_cast<float>(UrlConnection::IdleTimeout * (1 + _timeouts));
    return transfer.GetIdleSeconds() < (UsesShortTimeout() ? kShortTimeout : longest);
}

bool DownloadRetryPolicy::CanRetry(const engine::HttpRequest& transfer) {
    if (IsRefusal(transfer.GetStatus())) {
        RecordResponse();
        // Two refusals are retried, and the third is final. They don't mark the file as missing.
        return ++_refusals < kRefusals;
    }
    _timeouts += !transfer.IsDone();
    // With the short timeout, a single idle attempt is enough to give up, while errors are retried
    // until 15 seconds have passed without progress.
    const bool isOver = UsesShortTimeout() ? _timeouts > 0 || _waited >= kShortTimeout
                                           : _timeouts >= kMaxTimeouts || _waited >= UrlConnection::TotalTimeout;
    if (!isOver)
        return true;
    _info.isMissing = true;
    if (_isLate)
        return false;
    const float now = engine::Time::GetUnscaled();
    if (_isProbe)
        assetServer.lastTimeout = now;
    // Once silent, the server stays so through further failures, and only RecordResponse() or
    // Reset() clears the flag.
    assetServer.isSilent = assetServer.isSilent || now - assetServer.lastResponse >= kSilentServer;
    return false;
}

// The first term keeps a failure without any wait from being retried immediately.
float DownloadRetryPolicy::GetRetryDelay() const { return std::min(0.1f + _waited / 10, kMaxRetryDelay); }

void DownloadRetryPolicy::Succeed() {
    _info.isMissing = false;
    RecordResponse();
}

} // namespace game
